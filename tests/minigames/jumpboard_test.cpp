#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Jumpboard, TheCaptainMustBeTheLastOnTheBoard) {
    MiniGame game("mg_jumpboard");
    const std::string start = game.Saved();
    const auto leap = [&](int column, int row) {
        game.Press(game.Find("hole_" + std::to_string(column) + "_" + std::to_string(row)).Position()).Settle();
    };
    game.Screenshot("jumpboard_1_start");
    leap(4, 5);
    EXPECT_EQ(game.Saved(), start) << "no way leads there";

    game.Press(game.Find("hole_2_0").Position()).Wait(0.15f).Screenshot("jumpboard_2_leaps").Settle();
    leap(4, 0);
    leap(2, 2);
    leap(4, 4);
    game.Screenshot("jumpboard_3_half").Restart();
    leap(4, 2);
    leap(6, 0);
    leap(6, 2);
    leap(4, 2);
    EXPECT_FALSE(game.IsWon());
    leap(6, 4);
    EXPECT_TRUE(game.IsWon());
}

TEST(Jumpboard, ADeadEndBeginsAnew) {
    MiniGame game("mg_jumpboard");
    const std::string start = game.Saved();
    for (const char* hole : {"hole_2_0", "hole_4_2", "hole_2_4"}) game.Press(game.Find(hole).Position()).Settle();
    EXPECT_EQ(game.Saved(), start);
}

// All that stands on it lies in the scene, and nothing of it in a group.
TEST(AnyJumpboard, CanBeWonInAPlainScene) {
    const auto tile = [](const std::string& name, float x, const std::string& value) {
        return Picture(name, {x, 0}, R"({ "type": "MmgGamblingTile", "Value": ")" + value + "\" }") + ",";
    };
    SmallGame game(
        Stage(R"({ "type": "MmgGamblingStage", "_board": "board" })",
              Thing("board", {}, R"({ "type": "MmgGamblingBoard", "_tiles": [["start"], ["middle"], ["end"]],
                                      "_enemies": ["foe"], "_main": "hero" })",
                    tile("start", -90, "Main") + tile("middle", 0, "Enemy") + tile("end", 90, "Empty") +
                        Thing("foe", {}, R"({ "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false },
                                              { "type": "MmgGamblingEnemy" })") +
                        "," + Picture("hero", {}))));
    game.WinBy({"end"});
}
