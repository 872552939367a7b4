#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Walk(MiniGame& game, std::initializer_list<int> fireworks) {
    for (const int number : fireworks) game.Press("firework_" + std::to_string(number)).Settle();
}

}  // namespace

TEST(QuietRocket, IsReachedByTheOneWayThatLeavesAFuse) {
    MiniGame game("mg_quiet_rocket");
    game.Screenshot("quiet_rocket_1_start");
    Walk(game, {4, 6, 2, 3});
    game.Screenshot("quiet_rocket_2_half").Restart();
    Walk(game, {5, 7});
    EXPECT_FALSE(game.IsWon());
    game.Press("firework_11").Wait(2.2f).Screenshot("quiet_rocket_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(QuietRocket, BeginsAnewWhereNoFuseIsLeft) {
    MiniGame game("mg_quiet_rocket");
    const std::string start = game.Saved();
    Walk(game, {11});  // too far away
    EXPECT_EQ(game.Saved(), start);
    Walk(game, {2});
    const std::string second = game.Saved();
    Walk(game, {3});
    EXPECT_EQ(game.Saved(), second) << "fuses of the same colour have burnt with the first one";
    for (int step = 0; step < 12; ++step) {
        for (int number = 1; number <= 10 && game.Saved() == start; ++number) Walk(game, {number});
        const std::string before = game.Saved();
        for (int number = 1; number <= 10 && game.Saved() == before; ++number) Walk(game, {number});
        game.Wait(2).Settle();
        if (game.Saved() == start) return;
    }
    FAIL() << "whoever doesn't think ahead gets stuck";
}

TEST(QuietRocket, GivesUpBeginningAnewWhereNoFuseEverLeadsOn) {
    const auto firework = [](const char* name) {
        return R"({ "name": ")" + std::string(name) +
               R"(", "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "MgPerformingritualCrystal" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgPerformingritualStage", "_crystals": ["a", "b", "c"], "_lines": ["fuse"], "_startCrystal": "a", "_endCrystal": "c", "_energy": "spark" } ], "children": [ )" +
        firework("a") + firework("b") + firework("c") +
        R"({ "name": "fuse", "components": [ { "type": "UiRect", "_sizeDelta": [90, 9] }, { "type": "Image" }, { "type": "MgPerformingritualLine", "_crystals": ["../b", "../c"] } ] },
        { "name": "spark", "components": [ { "type": "UiRect", "_sizeDelta": [9, 9] }, { "type": "Image", "_isRaycastTarget": false } ] } ] } ])");
    game.Skip().Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyQuietRocket, HasASparkThatMayWaitSwitchedOff) {
    const std::string kind = R"({ "type": "MgPerformingritual)";
    SmallGame game(Stage(kind + R"(Stage", "_crystals": ["rocket_*"], "_lines": ["fuse"], "_startCrystal": "rocket_1",
                                   "_endCrystal": "rocket_2", "_energy": "spark" })",
                         Picture("rocket_1", {-100, 0}, kind + R"(Crystal" })") + "," +
                             Picture("rocket_2", {100, 0}, kind + R"(Crystal" })") + "," +
                             Picture("fuse", {}, kind + R"(Line", "_crystals": ["../rocket_1", "../rocket_2"] })") +
                             "," +
                             Off(Thing("spark", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })"))));
    EXPECT_TRUE(game.IsShown("stage/spark"));
}
