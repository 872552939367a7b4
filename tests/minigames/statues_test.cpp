#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Statues, AllTakeTheSameStepUnlessSomethingIsInTheWay) {
    MiniGame game("mg_statues");
    const auto step = [&](std::initializer_list<const char*> ways) {
        for (const char* way : ways) game.Press("arrows/" + std::string(way)).Settle();
    };
    game.Screenshot("statues_1_start");
    step({"up", "left"});
    EXPECT_NE(game.Saved().find("[4,4,0,4,1,4]"), std::string::npos) << game.Saved();
    step({"down", "left", "right"});
    game.Screenshot("statues_2_half").Restart();
    step({"down", "down", "down", "left", "left"});
    EXPECT_FALSE(game.IsWon());
    step({"left"});
    EXPECT_TRUE(game.IsWon());
}
