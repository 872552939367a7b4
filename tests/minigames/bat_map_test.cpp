#include "engine/objects/scene_object.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(BatMap, IsWonWhenEveryRoomIsInItsPlace) {
    MiniGame game("mg_bat_map");
    EXPECT_NEAR(game.Find("parlour").Angle(), 0, 0.1f) << "the bat's rooms stand on their heads among the mouse's";
    for (const int pin : {1, 2, 3, 6, 8, 7, 6, 5}) {
        EXPECT_FALSE(game.IsWon());
        game.Press("pin_" + std::to_string(pin)).Settle();
    }
    EXPECT_NEAR(game.Find("parlour").Angle(), 180, 0.1f);
    game.Wait(1).Screenshot("bat_map_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}
