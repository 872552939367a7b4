#include "engine/base/files.h"
#include "engine/base/package.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"
#include "engine/reflection/json.h"

#include <SDL2/SDL_misc.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>
#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <random>

namespace ports {
namespace {

std::filesystem::path DataFile(const char* name) { return Ports::Get().DataFolder() / name; }

Json::Object ReadObject(const std::filesystem::path& file) {
    const std::optional<std::string> text = files::Read(file);
    if (!text) return {};
    std::string problem;
    Json json = Json::Parse(*text, problem);
    if (json.AsObject()) return std::move(*json.AsObject());
    Report::Warning(file.string() + " is damaged and counts as empty" + (problem.empty() ? "" : ": " + problem));
    return {};
}

class LocalLinks final : public Links {
    bool Open(const std::string& address) override {
        const bool isWeb =
            address.starts_with("https://") || address.starts_with("http://") || address.starts_with("mailto:");
        const bool isClean = std::none_of(address.begin(), address.end(), [](unsigned char c) { return c <= ' '; });
        if (isWeb && isClean) return SDL_OpenURL(address.c_str()) == 0;
        Report::Warning("Not a web address, so it wasn't opened: " + address);
        return false;
    }
};

// Keeps what was planned; nothing on a desktop rings while the game is closed.
class LocalReminders final : public Reminders {
    bool Plan(const ReminderChannel& channel, const std::vector<Reminder>& reminders) override {
        const std::filesystem::path file = DataFile("reminders.json");
        Json::List entries;
        for (const Reminder& reminder : reminders)
            entries.push_back(Json::Object{{"title", reminder.title},
                                           {"text", reminder.text},
                                           {"time", std::int64_t{reminder.time}},
                                           {"icon", reminder.icon}});
        Json::Object plan = ReadObject(file);
        std::erase_if(plan, [&](const Json::Member& member) { return member.first == channel.id; });
        plan.emplace_back(channel.id, Json::Object{{"name", channel.name},
                                                   {"description", channel.description},
                                                   {"reminders", std::move(entries)}});
        return files::Write(file, Json(std::move(plan)).ToIndentedText());
    }
};

class LocalPermissions final : public Permissions {
    Grant State(Permission) override { return Grant::Granted; }
    void Ask(Permission, std::function<void(Grant)> then) override { then(Grant::Granted); }
    void OpenSettings() override {}
};

class LocalGallery final : public Gallery {
    void Keep(Media media, const std::string& fileName, const std::string& bytes,
              std::function<void(const std::filesystem::path&)> then) override {
        const std::filesystem::path file = Unused(FolderOf(media) / Package::Title / Clean(fileName));
        then(files::Write(file, bytes) ? file : std::filesystem::path());
    }

    // A desktop in another language calls them otherwise, and says so in a file of lines like
    // XDG_PICTURES_DIR="$HOME/Bilder".
    static std::filesystem::path FolderOf(Media media) {
        const char* const variable = std::getenv("HOME");
        const std::filesystem::path home = variable ? variable : Ports::Get().DataFolder();
        const char* const settings = std::getenv("XDG_CONFIG_HOME");
        const std::string list =
            files::Read((settings && *settings ? settings : home / ".config") / "user-dirs.dirs").value_or("");
        const std::string key = media == Media::Picture ? "\nXDG_PICTURES_DIR=\"" : "\nXDG_MUSIC_DIR=\"";
        if (const std::size_t line = ("\n" + list).find(key); line != std::string::npos) {
            const std::size_t begin = line + key.size() - 1;
            const std::string folder = list.substr(begin, list.find('"', begin) - begin);
            if (folder.starts_with("$HOME/")) return home / folder.substr(6);
            if (folder.starts_with('/')) return folder;
        }
        return home / (media == Media::Picture ? "Pictures" : "Music");
    }

    static std::string Clean(const std::string& text) {
        constexpr std::size_t Longest = 100;
        std::string name;
        for (const char c : text)
            if (static_cast<unsigned char>(c) >= ' ' && !std::strchr("/\\:*?\"<>|\x7f", c)) name += c;
        name.erase(0, name.find_first_not_of(". "));
        const std::string ending = std::filesystem::path(name).extension();
        std::string stem = name.substr(0, name.size() - ending.size());
        if (stem.size() > Longest) {
            std::size_t end = Longest;
            while (end > 0 && (stem[end] & 0xC0) == 0x80) --end;  // not within a character
            stem.resize(end);
        }
        return (stem.empty() ? Package::Title : stem) + ending.substr(0, 10);
    }

    // In a folder that can't be entered any name will do: writing there tells what is wrong.
    static std::filesystem::path Unused(const std::filesystem::path& wanted) {
        std::filesystem::path file = wanted;
        std::error_code ignored;
        for (int number = 2; std::filesystem::exists(file, ignored); ++number)
            file.replace_filename(wanted.stem().string() + " (" + std::to_string(number) + ")" +
                                  wanted.extension().string());
        return file;
    }
};

class LocalStoreReview final : public StoreReview {  // a computer has none
    bool IsAvailable() override { return false; }
    void Ask(std::function<void(bool)> then) override { then(false); }
};

class LocalAnalytics final : public Analytics {
    void SetConsent(bool given) override { _hasConsent = given; }
    void Report(const std::string& event, const Properties& properties) override {
        if (!_hasConsent) return;
        Json::Object details;
        for (const auto& [key, value] : properties) details.emplace_back(key, value);
        const Json line = Json::Object{{"event", event}, {"properties", std::move(details)}};
        std::error_code ignored;
        std::filesystem::create_directories(Ports::Get().DataFolder(), ignored);
        std::ofstream(DataFile("analytics.jsonl"), std::ios::app) << line.ToText() << '\n';
    }
    bool _hasConsent = false;
};

class LocalEventLog final : public EventLog {  // a computer has one notebook for all
    void Start(const std::string&, const Properties&) override {}
    void Report(const std::string& event, const Properties& parameters) override {
        Ports::Get().analytics->Report(event, parameters);
    }
};

class LocalSocialNetwork final : public SocialNetwork {  // none here, and so nothing to tell it
    void Activate(std::function<void(bool)> then) override { then(false); }
    void Report(const std::string&) override {}
};

class LocalAttribution final : public Attribution {  // no advertisement leads to a program on a computer
    void Ask(std::function<void(const Properties&)> then) override { then({{"af_status", "Organic"}}); }
};

class LocalConfiguration final : public RemoteConfiguration {
    void Fetch(std::function<void(bool)> then) override {
        _values = ReadObject(DataFile("remote_configuration.json"));
        then(true);
    }
    std::string Text(const std::string& key) override {
        const Json* value = _values.Find(key);
        if (!value) return "";
        return value->AsText() ? *value->AsText() : value->ToText();
    }
    Json _values;
};

class LocalPush final : public Push {
    void Register(std::function<void(const std::string&)> then) override { then(""); }
};

class LocalDevice final : public Device {
    std::string Id() override {
        if (_id.empty()) _id = files::Read(DataFile("device_id")).value_or("");
        if (_id.empty()) {
            std::random_device chance;
            for (int i = 0; i < 32; ++i) _id += "0123456789abcdef"[chance() % 16];
            files::Write(DataFile("device_id"), _id);
        }
        return _id;
    }
    std::string Model() override {
        std::string model = files::Read("/sys/devices/virtual/dmi/id/product_name").value_or("");
        model.erase(std::min(model.size(), model.find('\n')));
        return model.empty() ? "Computer" : model;
    }
    std::string System() override {
        utsname names;
        return uname(&names) == 0 ? std::string(names.sysname) + " " + names.release : "Linux";
    }
    bool IsOnline() override {
        ifaddrs* first = nullptr;
        if (getifaddrs(&first) != 0) return false;
        bool isOnline = false;
        for (const ifaddrs* entry = first; entry; entry = entry->ifa_next) {
            const bool hasAddress =
                entry->ifa_addr && (entry->ifa_addr->sa_family == AF_INET || entry->ifa_addr->sa_family == AF_INET6);
            isOnline |= hasAddress && (entry->ifa_flags & IFF_RUNNING) && !(entry->ifa_flags & IFF_LOOPBACK);
        }
        freeifaddrs(first);
        return isOnline;
    }
    std::string _id;
};

// Wherever the game is started from.
std::filesystem::path UsualDataFolder() {
    for (const auto& [variable, folder] : {std::pair{"XDG_DATA_HOME", ""}, {"HOME", ".local/share"}}) {
        const char* value = std::getenv(variable);
        const std::filesystem::path base = value ? value : "";
        if (base.is_absolute()) return base / folder / Package::Id;
    }
    return std::filesystem::temp_directory_path() / Package::Id;
}

}  // namespace
}  // namespace ports

Ports::Ports()
    : links(std::make_unique<ports::LocalLinks>()),
      reminders(std::make_unique<ports::LocalReminders>()),
      permissions(std::make_unique<ports::LocalPermissions>()),
      gallery(std::make_unique<ports::LocalGallery>()),
      review(std::make_unique<ports::LocalStoreReview>()),
      analytics(std::make_unique<ports::LocalAnalytics>()),
      eventLog(std::make_unique<ports::LocalEventLog>()),
      attribution(std::make_unique<ports::LocalAttribution>()),
      socialNetwork(std::make_unique<ports::LocalSocialNetwork>()),
      configuration(std::make_unique<ports::LocalConfiguration>()),
      push(std::make_unique<ports::LocalPush>()),
      messaging(std::make_unique<ports::LocalPush>()),
      device(std::make_unique<ports::LocalDevice>()),
      _dataFolder(ports::UsualDataFolder()) {}

Ports::~Ports() { OnClosed(); }
