#include "core/log.h"

#include "engine/base/report.h"
#include "engine/objects/scene_object.h"

#include <charconv>

namespace {

bool IsSilent() {
#ifdef DEVELOPER_LOG
    return false;
#else
    return true;
#endif
}

Log::LogLevel s_level = Log::LogLevel::All;
Log::LogType s_type = Log::LogType::All;

using Teller = void (*)(const std::string&);

void Tell(Log::LogLevel level, Log::LogType type, Teller tell, const std::string& format, const SceneObject* context,
          const Log::Parameters& parameters) {
    if (Log::IsInvalidLogLevel(level, type)) return;
    tell(Log::Format(format, parameters) + (context ? " (" + context->Path() + ")" : ""));
}

const std::vector<Json>& ListOf(const Log::Parameters& parameters) {
    static const std::vector<Json> oneMissing(1);
    return parameters ? *parameters : oneMissing;
}

}  // namespace

// ---- who wants to hear of it

Log::LogLevel Log::Level() { return IsSilent() ? LogLevel::None : s_level; }
void Log::SetLevel(LogLevel level) { s_level = level; }
Log::LogType Log::Type() { return IsSilent() ? LogType::All : s_type; }
void Log::SetType(LogType type) { s_type = type; }

bool Log::IsInvalidLogLevel(LogLevel level, LogType type) {
    return level > Level() || (static_cast<int>(type) & ~static_cast<int>(Type()));
}

void Log::Info(LogType type, const std::string& format, const SceneObject* context, const Parameters& parameters) {
    Tell(LogLevel::Info, type, &Report::Note, format, context, parameters);
}

void Log::Warning(LogType type, const std::string& format, const SceneObject* context, const Parameters& parameters) {
    Tell(LogLevel::Warning, type, &Report::Warning, format, context, parameters);
}

void Log::Error(LogType type, const std::string& format, const SceneObject* context, const Parameters& parameters) {
    Tell(LogLevel::Error, type, &Report::Error, format, context, parameters);
}

// ---- texts

std::string Log::Format(const std::string& format, const Parameters& parameters) {
    const std::vector<Json>& list = ListOf(parameters);
    if (list.empty()) return format;
    std::string text;
    for (std::size_t i = 0; i < format.size(); ++i) {
        std::size_t place = 0;
        const char* const end = format.data() + format.size();
        const auto [closing, problem] = std::from_chars(format.data() + i + 1, end, place);
        const bool isPlace = format[i] == '{' && problem == std::errc() && closing != end && *closing == '}';
        if (isPlace && place < list.size()) {
            text += list[place].ToText();
            i = closing - format.data();
        } else {
            text += format[i];
        }
    }
    return text.substr(0, Length);
}

std::string Log::GetFormattedString(const Parameters& parameters) {
    std::string text;
    for (const Json& parameter : ListOf(parameters)) text += ' ' + parameter.ToText() + ';';
    return text.substr(0, Length);
}

// A function is told as "void Door::Open(int)".
std::string Log::AddCallerName(const std::source_location& caller) {
    std::string name = caller.function_name();
    name.resize(std::min(name.find('('), name.size()));
    name.erase(0, name.rfind(' ') + 1);
    name.resize(std::min(name.rfind("::"), name.size()));
    return "<b>[" + name + "]</b> ";
}
