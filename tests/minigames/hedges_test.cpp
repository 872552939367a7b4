#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Walk(MiniGame& game, std::initializer_list<const char*> ways) {
    for (const char* way : ways) game.Press("arrows/" + std::string(way)).Settle().Wait(0.5f);
}

}  // namespace

TEST(Hedges, AreLeftOnTheWayWithoutSprinklers) {
    MiniGame game("mg_hedges");
    game.Wait(0.6f).Screenshot("hedges_1_start");
    Walk(game, {"up", "up", "right", "up", "right", "down"});
    game.Screenshot("hedges_2_half").Restart();
    Walk(game, {"down", "right", "right", "up", "up", "left", "up"});
    EXPECT_FALSE(game.IsWon());
    Walk(game, {"right"});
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

TEST(Hedges, RememberASprinklerAlsoWhenThePlayerLeavesAtOnce) {
    MiniGame game("mg_hedges");
    game.Press("arrows/right").Wait(1.2f);
    game.CloseAndReopen();
    Walk(game, {"up"});
    EXPECT_NE(game.Saved().find("TrapX\\\":[1]"), std::string::npos) << game.Saved();
}

TEST(Hedges, AllowOnlySoManySteps) {
    MiniGame game("mg_hedges");
    const std::string start = game.Saved();
    for (int i = 0; i < 9; ++i) Walk(game, {"up", "down"});
    Walk(game, {"up"});
    EXPECT_NE(game.Saved(), start);
    Walk(game, {"down"});
    EXPECT_EQ(game.Saved(), start);
}
