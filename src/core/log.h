#pragma once

#include "engine/reflection/json.h"

#include <optional>
#include <source_location>
#include <string>
#include <vector>

class SceneObject;

// What developers want to know of a running game, sorted by who wants to know it. In the builds that players get it's
// silent: CMake's option DEVELOPER_LOG makes it speak. What went wrong is told by Report, in every build.
class Log {
public:
    enum class LogType { TechDesign = 2, Developer = 4, Analytic = 8, All = 14 };
    enum class LogLevel { None = 0, Error = 2, Warning = 4, Info = 8, All = 14 };
    using Parameters = std::optional<std::vector<Json>>;

    static constexpr std::size_t Length = 1000;  // of a message with parameters

    static LogLevel Level();
    static void SetLevel(LogLevel level);  // without effect where the log is silent, as the next one
    static LogType Type();
    static void SetType(LogType type);

    // `format` has places for the parameters, "{0}" and so on; `context` is what the message is about.
    static void Info(LogType type, const std::string& format, const SceneObject* context = nullptr,
                     const Parameters& parameters = std::vector<Json>());
    static void Warning(LogType type, const std::string& format, const SceneObject* context = nullptr,
                        const Parameters& parameters = std::vector<Json>());
    static void Error(LogType type, const std::string& format, const SceneObject* context = nullptr,
                      const Parameters& parameters = std::vector<Json>());

    static bool IsInvalidLogLevel(LogLevel level, LogType type);  // nobody wants to hear of it

    // Parameters are written as JSON; without a list there is one, which is null.
    static std::string Format(const std::string& format, const Parameters& parameters = {});
    static std::string GetFormattedString(const Parameters& parameters = {});  // " 1; "two"; null;"
    static std::string AddCallerName(const std::source_location& caller = std::source_location::current());
};
