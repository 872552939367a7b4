#pragma once

#include <string>

namespace TimerMethods {

// "09:41", from an hour on "01:09:41", from a day on "2.01:09:41".
std::string ConvertSecondsToTimeString(int totalSeconds);

}  // namespace TimerMethods
