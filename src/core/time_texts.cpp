/*
 * Splits a count of seconds into days, hours, minutes and seconds and writes them in a fixed
 * layout or as a format string asks.
 */
#include "core/time_texts.h"

#include <algorithm>
#include <cstdio>

std::string TimerMethods::ConvertSecondsToTimeString(int totalSeconds) {
    const int days = totalSeconds / 86400, hours = totalSeconds / 3600 % 24;
    char text[32];
    std::snprintf(text, sizeof(text), "%02d:%02d", totalSeconds / 60 % 60, totalSeconds % 60);
    if (totalSeconds < 3600) return text;
    const std::string minutesAndSeconds = text;
    // With no days, %.0d prints nothing for the value 0, so both layouts take the same two
    // arguments: 4181 seconds give "01:" and then "09:41".
    std::snprintf(text, sizeof(text), days ? "%d.%02d:" : "%.0d%02d:", days, hours);
    return text + minutesAndSeconds;
}

std::string TimerMethods::Format(int totalSeconds, const std::string& format) {
    std::string text;
    for (std::size_t i = 0; i < format.size();) {
        const char unit = format[i];
        const std::size_t end = std::min(format.find_first_not_of(unit, i), format.size());
        const int value = unit == 'd'   ? totalSeconds / 86400
                          : unit == 'h' ? totalSeconds / 3600 % 24
                          : unit == 'm' ? totalSeconds / 60 % 60
                          : unit == 's' ? totalSeconds % 60
                                        : -1;
        if (value < 0) {
            // The backslash is dropped and the next character copied, even a unit letter; at the
            // very end it adds nothing.
            if (unit == '\\') ++i;
            if (i < format.size()) text += format[i++];
            continue;
        }
        const std::string digits = std::to_string(value);
        // 9 under "mm" gets one zero; for 41 under "m" the min keeps the unsigned difference at 0.
        text.append(end - i - std::min(end - i, digits.size()), '0').append(digits);
        i = end;
    }
    return text;
}
