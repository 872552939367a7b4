#include "core/saving/saver_adapter.h"

#include "core/player_info.h"
#include "core/saving/migration.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"

#include <boost/describe/enum_to_string.hpp>

#include <algorithm>
#include <map>

namespace {

struct Store {
    SaveFileController common{"common.json"};
    std::optional<SaveFileController> player;
    std::map<std::string, SaveFileController> others;  // by name: those that were owed when somebody else was chosen
    SaveFileController nobody{""};
    Subscription untilTheGameEnds, untilAllIsSaved;
};

std::optional<Store> s_store;
bool s_isErased = false;  // all that the player had: nothing may be written any more

std::string PlayerFile(int playerNumber) { return "save" + std::to_string(playerNumber) + ".json"; }

Store& Opened() {
    if (s_store) return *s_store;
    s_store.emplace();
    s_store->untilTheGameEnds = Ports::Get().OnClosed.Listen(&SaverAdapter::Restart);
    s_store->untilAllIsSaved = files::OnLost.Listen([](const std::filesystem::path& file) {
        s_store->common.OnLost(file);
        if (s_store->player) s_store->player->OnLost(file);
        for (auto& [name, other] : s_store->others) other.OnLost(file);
    });
    try {
        s_store->common.Load();
    } catch (const CorruptedSaveException&) {
        Report::Warning("Common save file was corrupted!");
        s_store->common.CreateNew();
    }
    return *s_store;
}

SaveFileController& Common() { return Opened().common; }

SaveFileController& Player() {
    Store& store = Opened();
    if (store.player) return *store.player;
    return store.nobody = SaveFileController("");
}

std::string PrefixOf(LevelMode mode) { return std::string(boost::describe::enum_to_string(mode, "")) + '_'; }

std::string Scoped(const std::string& key, SaverAdapter::Mode mode) {
    return PrefixOf(mode.value_or(PlayerInfo::CurrentLevelMode())) + key;
}

}  // namespace

void SaverAdapter::Restart() {
    s_store.reset();
    s_isErased = false;
}

// What couldn't be saved for want of room, which may turn out only now, lies nowhere else: it outlasts a visit to the
// menu, and other profiles.
void SaverAdapter::LoadPlayerFile(int playerNumber) {
    files::FinishWriting();
    files::TellWhatIsLost();
    const std::string name = PlayerName(playerNumber), fileName = PlayerFile(playerNumber);
    Store& store = Opened();
    if (store.player && store.player->IsOwed())
        store.others.insert_or_assign(store.player->FileName(), std::move(*store.player));
    if (auto known = store.others.extract(fileName))
        store.player = std::move(known.mapped());
    else
        store.player.emplace(fileName).Load();
    SaveFileController& file = *store.player;
    MigrationController().Migrate(file);
    if (!name.empty()) file.SetString(NameKey, name);
    file.Save();
    Report::Note("Player file loaded " + fileName);
}

bool SaverAdapter::IsPlayerFileLoaded() { return Opened().player.has_value(); }
bool SaverAdapter::IsPlayerFileFromCopy() { return IsPlayerFileLoaded() && Player().IsFromCopy(); }

// The common file may be lost, or older than this one. Profiles of earlier versions tell their name only by the
// key of the scene to go on in: "standart_Ines_currentScene".
std::string SaverAdapter::PlayerName(int playerNumber) {
    const std::string listed = CommonGetString("saveSlot" + std::to_string(playerNumber));
    SaveFileController file(PlayerFile(playerNumber));
    if (!file.Peek()) return listed;
    if (file.HasKey(NameKey) || !listed.empty()) return file.GetString(NameKey, listed);
    for (const std::string& key : file.GetAllKeys())
        if (const auto begin = key.find('_') + 1, end = key.rfind("_currentScene"); end != key.npos && begin < end)
            return key.substr(begin, end - begin);
    return "";
}

void SaverAdapter::DeletePlayerFile() {
    Store& store = Opened();
    if (!store.player) return;
    store.player->DeleteFile();
    Report::Note("Player file deleted " + store.player->FileName());
    store.player.reset();
}

bool SaverAdapter::Save() { return !s_isErased && IsPlayerFileLoaded() && Player().Save(); }
void SaverAdapter::DeleteAll() {
    if (IsPlayerFileLoaded()) Player().DeleteAll();
}

void SaverAdapter::ClearLevelProgress(LevelMode levelMode) {
    if (!IsPlayerFileLoaded()) return;
    const std::string prefix = PrefixOf(levelMode);
    for (const std::string& key : Player().GetAllKeys())
        if (key.starts_with(prefix)) Player().DeleteKey(key);
    Player().Save();
    Report::Note("Level progress cleared " + Player().FileName());
}

bool SaverAdapter::CommonSave() { return !s_isErased && Common().Save(); }
void SaverAdapter::CommonDeleteAll() { Common().DeleteAll(); }

bool SaverAdapter::SaveWhatIsOwed() {
    if (s_isErased) return true;
    Store& store = Opened();
    const auto isSaved = [](SaveFileController& file) { return !file.IsOwed() || file.Save(); };
    return isSaved(store.common) && (!store.player || isSaved(*store.player)) &&
           std::ranges::all_of(store.others, [&](auto& other) { return isSaved(other.second); });
}

// Only files that the game writes itself, for the player may have chosen a folder that holds others.
bool SaverAdapter::DeleteAllData() {
    s_isErased = true;
    files::FinishWriting();
    std::vector<std::string> ours = {"common.json", "device_id", "analytics.jsonl", "reminders.json",
                                     "remote_configuration.json"};
    for (int player = 0; player < 7; ++player) ours.push_back(PlayerFile(player));
    const auto isOurs = [&](const std::string& name) {  // their copies and whatever was left half written, too
        return std::any_of(ours.begin(), ours.end(),
                           [&](const std::string& own) { return name == own || name.starts_with(own + '.'); });
    };

    std::error_code problem;
    std::vector<std::filesystem::path> found;
    for (const auto& entry : std::filesystem::directory_iterator(Ports::Get().DataFolder(), problem))
        if (isOurs(entry.path().filename().string())) found.push_back(entry.path());
    bool isDone = !problem || problem == std::errc::no_such_file_or_directory;
    for (const std::filesystem::path& file : found) {
        if (std::filesystem::remove(file, problem)) continue;
        isDone = false;
        Report::Error(file.string() + " couldn't be deleted: " + problem.message());
    }
    if (isDone) Report::Note("Deleted all data");
    return isDone;
}

// Shared by all profiles.

bool SaverAdapter::CommonHasKey(const std::string& key) { return Common().HasKey(key); }
int SaverAdapter::CommonGetInt(const std::string& key, int fallback) { return Common().GetInt(key, fallback); }
float SaverAdapter::CommonGetFloat(const std::string& key, float fallback) { return Common().GetFloat(key, fallback); }
bool SaverAdapter::CommonGetBool(const std::string& key, bool fallback) { return Common().GetBool(key, fallback); }
std::string SaverAdapter::CommonGetString(const std::string& key, const std::string& fallback) {
    return Common().GetString(key, fallback);
}
void SaverAdapter::CommonSetInt(const std::string& key, int value) { Common().SetInt(key, value); }
void SaverAdapter::CommonSetFloat(const std::string& key, float value) { Common().SetFloat(key, value); }
void SaverAdapter::CommonSetBool(const std::string& key, bool value) { Common().SetBool(key, value); }
void SaverAdapter::CommonSetString(const std::string& key, const std::string& value) { Common().SetString(key, value); }
void SaverAdapter::CommonDeleteKey(const std::string& key) { Common().DeleteKey(key); }

// Of the chosen profile.

bool SaverAdapter::CommonPlayerHasKey(const std::string& key) { return Player().HasKey(key); }
int SaverAdapter::CommonPlayerGetInt(const std::string& key, int fallback) { return Player().GetInt(key, fallback); }
float SaverAdapter::CommonPlayerGetFloat(const std::string& key, float fallback) {
    return Player().GetFloat(key, fallback);
}
bool SaverAdapter::CommonPlayerGetBool(const std::string& key, bool fallback) {
    return Player().GetBool(key, fallback);
}
std::string SaverAdapter::CommonPlayerGetString(const std::string& key, const std::string& fallback) {
    return Player().GetString(key, fallback);
}
void SaverAdapter::CommonPlayerSetInt(const std::string& key, int value) { Player().SetInt(key, value); }
void SaverAdapter::CommonPlayerSetFloat(const std::string& key, float value) { Player().SetFloat(key, value); }
void SaverAdapter::CommonPlayerSetBool(const std::string& key, bool value) { Player().SetBool(key, value); }
void SaverAdapter::CommonPlayerSetString(const std::string& key, const std::string& value) {
    Player().SetString(key, value);
}
void SaverAdapter::CommonPlayerDeleteKey(const std::string& key) { Player().DeleteKey(key); }

// Of a level mode.

bool SaverAdapter::HasKey(const std::string& key, Mode mode) { return Player().HasKey(Scoped(key, mode)); }
int SaverAdapter::GetInt(const std::string& key, int fallback, Mode mode) {
    return Player().GetInt(Scoped(key, mode), fallback);
}
float SaverAdapter::GetFloat(const std::string& key, float fallback, Mode mode) {
    return Player().GetFloat(Scoped(key, mode), fallback);
}
bool SaverAdapter::GetBool(const std::string& key, bool fallback, Mode mode) {
    return Player().GetBool(Scoped(key, mode), fallback);
}
std::string SaverAdapter::GetString(const std::string& key, const std::string& fallback, Mode mode) {
    return Player().GetString(Scoped(key, mode), fallback);
}
void SaverAdapter::SetInt(const std::string& key, int value, Mode mode) { Player().SetInt(Scoped(key, mode), value); }
void SaverAdapter::SetFloat(const std::string& key, float value, Mode mode) {
    Player().SetFloat(Scoped(key, mode), value);
}
void SaverAdapter::SetBool(const std::string& key, bool value, Mode mode) {
    Player().SetBool(Scoped(key, mode), value);
}
void SaverAdapter::SetString(const std::string& key, const std::string& value, Mode mode) {
    Player().SetString(Scoped(key, mode), value);
}
void SaverAdapter::DeleteKey(const std::string& key, Mode mode) { Player().DeleteKey(Scoped(key, mode)); }
