#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class TinFish : public testing::Test {
protected:
    void Turn(const std::string& what) {  // l and r: the sea, a number: an arm
        for (const char sign : what)
            game.Press(sign == 'l'   ? "turn_left"
                       : sign == 'r' ? "turn_right"
                                     : "arm_" + std::string(1, sign))
                .Settle()
                .Wait(1.3f);
    }
    float Arm(int number) { return game.Find("arm_" + std::to_string(number)).LocalAngle(); }

    MiniGame game{"mg_tin_fish"};
};

}  // namespace

TEST_F(TinFish, GoesOutToSeaInHisRubberRing) {
    game.Screenshot("tin_fish_1_start");
    Turn("23l");
    game.Screenshot("tin_fish_2_half").Restart();
    Turn("rr");
    EXPECT_FALSE(game.IsWon());
    EXPECT_NE(game.Saved().find("HasCollected\\\":true"), std::string::npos);
    game.Press("turn_left").Settle().Wait(1).Screenshot("tin_fish_3_swims").Wait(2.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(TinFish, IsInTheWayOfAnArm) {
    Turn("l3");
    EXPECT_FLOAT_EQ(Arm(3), 270);
    Turn("3");  // here he lies
    EXPECT_FLOAT_EQ(Arm(3), 270) << "it has turned back";
}

// Two arms, the upper one of which reaches as far as the lower one and has its shape below it. The fish falls through
// what it has to find.
TEST(TwoArms, TurnOnlyWhereNothingIsInTheirWay) {
    const std::string shape = R"({ "type": "BoxCollider2D", "_size": [200, 20], "_offset": [100, 0] })";
    const auto arm = [](const std::string& name, int y, const std::string& shapes, const std::string& below) {
        return R"({ "name": ")" + name + R"(", "at": [0, )" + std::to_string(y) + R"(], "components": [ )" + shapes +
               R"({ "type": "MmgFishmazeObstaclesController" } ], "children": [ )" + below + " ] }, ";
    };
    const auto button = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, -300], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MmgFishmazeButton" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgFishmazeStage", "_maze": "maze", "_fish": "maze/fish", "_obstacles": ["maze/upper", "maze/lower"], "_startObstaclesAngles": [0, 0], "_exit": "maze/exit", "_collectible": "maze/thing",
          "_startPlayerPosition": [-250, 100], "_startCollectiblePosition": [-250, 30], "_obstaclesButtons": ["turn_upper", "turn_lower"], "_mazeButtonUp": "up", "_mazeButtonDown": "down" } ], "children": [ )" +
        button("turn_upper", -200) + button("turn_lower", -50) + button("up", 100) + button("down", 250) +
        R"({ "name": "maze", "children": [ )" +
        arm("upper", 100, "", R"({ "name": "bar", "components": [ )" + shape + " ] }") +
        arm("lower", 0, shape + ", ", "") +
        R"({ "name": "floor", "at": [-250, -60], "components": [ { "type": "BoxCollider2D" } ] },
          { "name": "exit", "at": [-280, 300], "components": [ { "type": "BoxCollider2D" } ] }, { "name": "thing", "components": [ { "type": "BoxCollider2D", "_size": [10, 10], "_isTrigger": true } ] },
          { "name": "fish", "components": [ { "type": "Body2D", "_kind": "Dynamic" }, { "type": "CircleCollider2D", "_radius": 20 }, { "type": "MmgFishmazeFishController" } ] } ] } ] } ])");
    game.Wait(1).Press("turn_upper").Settle();
    EXPECT_EQ(game.Find("upper").LocalAngle(), 0) << "the lower one is in its way";
    EXPECT_NE(game.Saved().find("HasCollected\\\":true"), std::string::npos);
    game.Press("turn_lower").Settle();
    EXPECT_EQ(game.Find("lower").LocalAngle(), 270);
}

// It falls onto what it has to find, and the exit is beside it.
TEST(AnyTinFish, ReachesNothingWhileItsCloseUpOpensOrShuts) {
    const std::string button = R"({ "type": "MmgFishmazeButton" })", solid = R"({ "type": "BoxCollider2D" })";
    GameInCloseUp game(
        Stage(R"({ "type": "MmgFishmazeStage", "_maze": "maze", "_fish": "maze/fish", "_exit": "maze/exit",
                              "_collectible": "maze/thing", "_startPlayerPosition": [0, 60], "_mazeButtonUp": "up",
                              "_mazeButtonDown": "down" })",
              Picture("up", {-300, -300}, button) + "," + Picture("down", {300, -300}, button) + "," +
                  Thing("maze", {}, "",
                        Thing("floor", {0, -100}, solid) + "," + Thing("exit", {120, 0}, solid) + "," +
                            Thing("thing", {}, Area) + "," +
                            Thing("fish", {}, R"({ "type": "CircleCollider2D", "_radius": 20 }, { "type": "Body2D" },
                                          { "type": "MmgFishmazeFishController" })"))));
    game.Wait(3);
    EXPECT_NE(game.Saved().find("HasCollected\\\":true"), std::string::npos);
    game.Shut().Open();
    EXPECT_EQ(game.Saved().find("ReachedExit\\\":true"), std::string::npos);
}
