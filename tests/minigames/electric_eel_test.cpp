#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(ElectricEel, IsHomeWhenItHasPassedAllFriends) {
    MiniGame game("mg_electric_eel");
    const auto countLit = [&] {
        int count = 0;
        for (int i = 1; i <= 6; ++i)
            count += game.Get<Tintable>("friend_" + std::to_string(i) + "/lit").GetColor().a > 0.9f ? 1 : 0;
        return count;
    };
    EXPECT_EQ(countLit(), 1);
    game.Screenshot("electric_eel_1_start");
    for (const char* plate : {"plate_4", "plate_5", "plate_8"}) game.Press(plate).Settle().Wait(0.4f);
    const int lit = countLit();
    game.Screenshot("electric_eel_2_half").Restart();
    EXPECT_EQ(countLit(), lit);
    for (const char* plate : {"plate_9", "plate_10", "plate_11"}) game.Press(plate).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("plate_12").Wait(1.2f).Screenshot("electric_eel_3_long_way");
    game.Until("it is home", [&] { return game.IsWon(); });
    EXPECT_EQ(countLit(), 6);
}
