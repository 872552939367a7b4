#pragma once

#include <string>

namespace TimerMethods {

// "09:41", from an hour on "01:09:41", from a day on "2.01:09:41".
std::string ConvertSecondsToTimeString(int totalSeconds);

// As `format` says: d, h, m and s are the days, hours, minutes and seconds, with as many digits at least as letters
// stand in a row; what follows a "\" stands for itself. "mm\:ss" gives "09:41".
std::string Format(int totalSeconds, const std::string& format);

}  // namespace TimerMethods
