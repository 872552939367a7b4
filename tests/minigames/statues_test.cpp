#include "tests/minigames/small_game.h"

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

// It lies beside the figure, and its corners are marked on it.
TEST(AnyStatues, MayStandOnAFloorBesideThem) {
    const std::string type = "MmgBloodyaltarStage";
    const auto corner = [](const std::string& name, Vec2 at) { return Thing(name, at, ""); };
    SmallGame game(Stage(R"({ "type": ")" + type + R"(", "_columnsCount": 2, "_rowsCount": 1, "_figures": ["owl"],
                                          "_figuresStartPositions": [[0, 0]], "_destinations": [[1, 0]],
                                          "_bottomLeftCorner": "floor/corner_1", "_bottomRightCorner": "floor/corner_2",
                                          "_topLeftCorner": "floor/corner_3", "_topRightCorner": "floor/corner_4" })",
                         Picture("floor", {100, 0}, "",
                                 corner("corner_1", {-100, -50}) + "," + corner("corner_2", {100, -50}) + "," +
                                     corner("corner_3", {-100, 50}) + "," + corner("corner_4", {100, 50})) +
                             "," + Picture("owl", {}) + "," +
                             Picture("arrow", {-200, 0}, Bound(type, "OnArrowClick", R"("right")"))));
    EXPECT_GT(game.Find("owl").SiblingIndex(), game.Find("floor").SiblingIndex());
    EXPECT_NEAR(game.Find("owl").Position().x, 50, 1);
    game.Press("arrow").Wait(0.6f);
    EXPECT_NEAR(game.Find("owl").Position().x, 150, 1);
    EXPECT_TRUE(game.IsWon());
}
