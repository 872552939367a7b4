#include "services/local_notifications_initializer.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace {

std::time_t Local(int month, int day, int hour, int minute = 0) {
    std::tm parts{.tm_min = minute, .tm_hour = hour, .tm_mday = day, .tm_mon = month - 1, .tm_year = 126};
    parts.tm_isdst = -1;
    return std::mktime(&parts);
}

}  // namespace

TEST(Reminders, ComeInTheEveningWhateverTheClocksDoUntilThen) {
    const char* former = std::getenv("TZ");
    const std::string zone = former ? former : "";
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);  // summer time begins on the 29th of March
    const std::vector<std::time_t> evenings = {Local(3, 27, 19), Local(3, 30, 19), Local(4, 2, 19),
                                               Local(4, 23, 19), Local(5, 23, 19), Local(6, 22, 19)};
    for (const auto now : {Local(3, 24, 0), Local(3, 24, 12, 30), Local(3, 24, 23, 59)})
        EXPECT_EQ(LocalNotificationsInitializer::TimesAfter(now), evenings);
    former ? setenv("TZ", zone.c_str(), 1) : unsetenv("TZ");
    tzset();
}
