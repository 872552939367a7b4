#include "core/saving/save_file.h"

#include "core/application.h"
#include "core/editions.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"
#include "engine/text/unicode.h"

#include <charconv>
#include <cmath>
#include <limits>
#include <utility>

namespace {

constexpr double SecondsBetweenCopies = 60;

const std::string VERSION_KEY = "save_version", EDITION_KEY = "save_edition";

template <class T>
std::optional<T> Parsed(const std::string& text) {
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

int Rounded(double value) {  // halves go to the even number
    constexpr std::numeric_limits<int> limits;
    if (std::isnan(value)) return 0;
    return static_cast<int>(std::nearbyint(std::clamp<double>(value, limits.min(), limits.max())));
}

}  // namespace

SaveFileController::SaveFileController(std::string fileName)
    : _projectFolder(Ports::Get().DataFolder()), _fileName(std::move(fileName)) {}

std::filesystem::path SaveFileController::Path(const char* ending) const {
    return _projectFolder / (_fileName + ending);
}

bool SaveFileController::Peek() {
    const auto canRead = [this](const char* ending) {
        const std::optional<std::string> content = files::Read(Path(ending));
        return content && Read(*content);
    };
    return canRead("") || canRead(".copy");
}

bool SaveFileController::TryLoad() {
    _copiedAt = Clock::Get().RealNow();
    const std::filesystem::path file = Path(), copy = Path(".copy");
    const bool isThere = files::Exists(file);
    const std::optional<std::string> content = files::Read(file), copied = files::Read(copy);
    if (content && Read(*content)) {
        if (content != copied) files::Write(copy, *content);
        return true;
    }
    _isDamaged = isThere;
    if (copied && Read(*copied)) {
        SetDamagedAside();
        Report::Warning("Save file " + _fileName + " goes on from its copy");
        _isChanged = _isFromCopy = true;
        Save();
        return true;
    }
    if (isThere) throw CorruptedSaveException();
    return false;
}

void SaveFileController::SetDamagedAside() {
    if (!std::exchange(_isDamaged, false)) return;
    Report::Error("Save file " + _fileName + " is damaged. It's kept as " + Path(".damaged").filename().string());
    files::Rename(Path(), Path(".damaged"));
}

// The first line is the whole object; what may stand below it doesn't count.
bool SaveFileController::Read(const std::string& content) {
    std::string problem;
    const Json json = Json::Parse(std::string_view(content).substr(0, content.find('\n')), problem);
    const Json::Object* members = json.AsObject();
    if (!members) return false;
    _saveDictionary.clear();
    for (const auto& [key, value] : *members) _saveDictionary.insert_or_assign(key, value);
    _isChanged = false;
    return true;
}

void SaveFileController::Load() {
    if (!TryLoad()) CreateNew();
}

bool SaveFileController::CreateNew() {
    SetDamagedAside();
    UpdateVersion();
    UpdateEdition();
    return Save();
}

bool SaveFileController::Save() {
    if (!_isChanged) return true;
    if (_isDamaged) return false;
    const Json::Object members(_saveDictionary.begin(), _saveDictionary.end());
    const std::string content = Json(members).ToText() + '\n';
    _isChanged = _isOwed = !files::WriteSoon(Path(), content);
    if (_isOwed)
        OnSavingFailed();
    else if (Clock::Get().RealNow() - _copiedAt > SecondsBetweenCopies)
        Copy(content);
    return !_isChanged;
}

void SaveFileController::Copy(const std::string& content) {
    _copiedAt = Clock::Get().RealNow();
    files::WriteSoon(Path(".copy"), content);
}

void SaveFileController::OnLost(const std::filesystem::path& file) {
    if (file != Path()) return;
    _isChanged = _isOwed = true;
    OnSavingFailed();
}

void SaveFileController::DeleteAll() {
    _saveDictionary.clear();
    _isChanged = true;
    files::Remove(Path(".copy"));
    Save();
}

void SaveFileController::DeleteFile() {
    SetDamagedAside();
    files::Remove(Path(".copy"));
    files::Remove(Path());
    _isChanged = true;
}

const Json* SaveFileController::Find(const std::string& key) const {
    const auto entry = _saveDictionary.find(key);
    return entry == _saveDictionary.end() ? nullptr : &entry->second;
}

Json SaveFileController::GetValue(const std::string& key, Json fallback) const {
    const Json* value = Find(key);
    return value ? *value : fallback;
}

int SaveFileController::GetInt(const std::string& key, int fallback) const {
    const Json* value = Find(key);
    if (!value) return fallback;
    if (const std::int64_t* number = value->AsInt()) return static_cast<int>(*number);
    if (const double* number = value->AsFloat()) return Rounded(*number);
    if (const bool* truth = value->AsBool()) return *truth;
    if (const std::string* text = value->AsText()) return Parsed<int>(*text).value_or(fallback);
    return fallback;
}

float SaveFileController::GetFloat(const std::string& key, float fallback) const {
    const Json* value = Find(key);
    if (!value) return fallback;
    if (const std::int64_t* number = value->AsInt()) return static_cast<float>(*number);
    if (const double* number = value->AsFloat()) return static_cast<float>(*number);
    if (const bool* truth = value->AsBool()) return *truth;
    if (const std::string* text = value->AsText()) return Parsed<float>(*text).value_or(fallback);
    return fallback;
}

bool SaveFileController::GetBool(const std::string& key, bool fallback) const {
    const Json* value = Find(key);
    if (!value) return fallback;
    if (const std::int64_t* number = value->AsInt()) return *number != 0;
    if (const double* number = value->AsFloat()) return *number != 0;
    if (const bool* truth = value->AsBool()) return *truth;
    if (const std::string* text = value->AsText()) {
        if (unicode::EqualIgnoringCase(*text, "true")) return true;
        if (unicode::EqualIgnoringCase(*text, "false")) return false;
    }
    return fallback;
}

std::string SaveFileController::GetString(const std::string& key, const std::string& fallback) const {
    const Json* value = Find(key);
    if (!value) return fallback;
    if (const std::string* text = value->AsText()) return *text;
    if (const bool* truth = value->AsBool()) return *truth ? "True" : "False";
    return value->IsNull() ? "" : value->ToText();
}

void SaveFileController::SetValue(const std::string& key, Json value) {
    Json& place = _saveDictionary[key];
    if (place == value) return;
    place = std::move(value);
    _isChanged = true;
}

void SaveFileController::DeleteKey(const std::string& key) {
    if (_saveDictionary.erase(key))
        _isChanged = true;
    else
        Report::Warning("Key \"" + key + "\" not found in save file \"" + _fileName + "\"!");
}

std::vector<std::string> SaveFileController::GetAllKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, value] : _saveDictionary) keys.push_back(key);
    return keys;
}

::Version SaveFileController::Version() const { return ::Version(GetString(VERSION_KEY, "0.0.0.0")); }

int SaveFileController::Edition() const {
    return GetInt(EDITION_KEY, static_cast<int>(EditionManager::CurrentEdition()));
}

void SaveFileController::UpdateVersion() { SetString(VERSION_KEY, ::Version(Application::Version()).ToString()); }

void SaveFileController::UpdateEdition() { SetInt(EDITION_KEY, static_cast<int>(EditionManager::CurrentEdition())); }
