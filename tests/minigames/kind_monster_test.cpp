#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(KindMonster, IsACatWhenAllElseIsCovered) {
    MiniGame game("mg_kind_monster");
    game.Screenshot("kind_monster_1_start");
    for (const char* patch : {"patch_5", "patch_6", "patch_1", "patch_9"}) game.Press(patch);  // they fly together
    game.Wait(0.6f).Screenshot("kind_monster_2_half").Restart();
    game.Press("patch_8").Wait(0.6f).Press("patch_4").Wait(0.6f);
    EXPECT_FALSE(game.IsWon());
    game.Press("patch_3").Wait(2).Screenshot("kind_monster_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(KindMonster, GrowlsUntilItIsBegunAnewWhenACatsEarIsCovered) {
    MiniGame game("mg_kind_monster");
    const std::string start = game.Saved();
    game.Press("patch_2").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("growl"));
    for (const int patch : {1, 3, 4, 5, 6, 8, 9}) game.Press("patch_" + std::to_string(patch)).Wait(0.6f);
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("kind_monster_4_spoilt");
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsShown("growl"));
}

TEST(AnyPatches, SlideBelowWhatLiesOverThem) {
    const std::string patch = R"({ "type": "MgBreakWitchsProtectionHexagon", "_startPos": )";
    SmallGame game(
        Stage(R"({ "type": "MgBreakWitchsProtectionStage", "_hexagons": ["first", "second"], "_winHexagons": [0] })",
              Picture("first", {}, patch + R"([-200, 0], "_centerPos": [0, 0] })") + "," +
                  Picture("second", {}, patch + "[200, 0] }") + "," + Picture("frame", {})));
    game.WinBy({"first"});
    EXPECT_GT(game.Find("first").SiblingIndex(), game.Find("second").SiblingIndex());
    EXPECT_LT(game.Find("first").SiblingIndex(), game.Find("frame").SiblingIndex());
}
