#include "core/time_texts.h"

#include <cstdio>

std::string TimerMethods::ConvertSecondsToTimeString(int totalSeconds) {
    const int days = totalSeconds / 86400, hours = totalSeconds / 3600 % 24;
    char text[32];
    std::snprintf(text, sizeof(text), "%02d:%02d", totalSeconds / 60 % 60, totalSeconds % 60);
    if (totalSeconds < 3600) return text;
    const std::string minutesAndSeconds = text;
    std::snprintf(text, sizeof(text), days ? "%d.%02d:" : "%.0d%02d:", days, hours);
    return text + minutesAndSeconds;
}
