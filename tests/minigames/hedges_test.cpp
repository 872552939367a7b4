#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void PressArrows(MiniGame& game, std::initializer_list<const char*> ways) {
    for (const char* way : ways) game.Press("arrows/" + std::string(way)).Settle().Wait(0.5f);
}

}  // namespace

TEST(Hedges, AreLeftOnTheWayWithoutSprinklers) {
    MiniGame game("mg_hedges");
    game.Wait(0.6f).Screenshot("hedges_1_start");
    PressArrows(game, {"up", "up", "right", "up", "right", "down"});
    game.Screenshot("hedges_2_half").Restart();
    PressArrows(game, {"down", "right", "right", "up", "up", "left", "up"});
    EXPECT_FALSE(game.IsWon());
    PressArrows(game, {"right"});
    EXPECT_TRUE(game.IsWon());
}

TEST(Hedges, KeepASprinklerInSightOnceItWasFound) {
    MiniGame game("mg_hedges");
    game.Press("arrows/right").Wait(1.3f).Screenshot("hedges_3_wet").Settle();
    const std::string known = game.Saved();
    EXPECT_NE(known.find("[0,6,0,20]"), std::string::npos) << "it begins anew: " << known;
    EXPECT_NE(known.find("TrapX\\\":[1]"), std::string::npos) << known;
    game.Reset().Restart().Screenshot("hedges_4_known");
    EXPECT_EQ(game.Saved(), known);
}

TEST(Hedges, SprinkleAgainWhoeverLeftWhileItWasWet) {
    MiniGame game("mg_hedges");
    game.Press("arrows/right").Wait(1.2f);
    const std::string wet = game.Saved();
    game.Reopen().Wait(0.3f);
    EXPECT_EQ(game.Saved(), wet) << "it is seen once more";
    game.Wait(2).Settle();
    EXPECT_NE(game.Saved(), wet);
    EXPECT_NE(game.Saved().find("TrapX\\\":[1]"), std::string::npos) << game.Saved();
    PressArrows(game, {"up"});
    EXPECT_FALSE(game.IsWon());
}

TEST(Hedges, AllowOnlySoManySteps) {
    MiniGame game("mg_hedges");
    const std::string start = game.Saved();
    for (int i = 0; i < 9; ++i) PressArrows(game, {"up", "down"});
    PressArrows(game, {"up"});
    EXPECT_NE(game.Saved(), start);
    PressArrows(game, {"down"});
    EXPECT_EQ(game.Saved(), start);
}
