#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class OwlWorks : public testing::Test {
protected:
    void Turn(const std::string& ways) {  // l and r
        for (const char way : ways) game.Press(way == 'l' ? "turn_left" : "turn_right").Settle();
    }
    Vec2 Eye() { return game.Find("eye").LocalPosition(); }

    MiniGame game{"mg_owl_works"};
};

}  // namespace

TEST_F(OwlWorks, SheGetsHerEyeBack) {
    game.Screenshot("owl_works_1_start");
    Turn("rrlr");
    game.Screenshot("owl_works_2_turned").Restart();
    Turn("rllr");
    EXPECT_FALSE(game.IsWon());
    Turn("l");
    game.Screenshot("owl_works_3_sees");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(OwlWorks, FourTurnsBringHerRoundButNotTheEye) {
    const std::string start = game.Saved();
    const Vec2 eye = Eye();
    Turn("llll");
    EXPECT_EQ(std::remainder(game.Find("maze").Angle(), 360), 0);
    EXPECT_GT((Eye() - eye).Length(), 50);
    EXPECT_EQ(game.Reset().Saved(), start);
    EXPECT_LT((Eye() - eye).Length(), 1);
}

// The second hole only lets things out, as far as the stage knows; left alone it swallows them all the same.
TEST(FallingBall, FallsThroughAnyHole) {
    const auto wall = [](const char* place, const char* size) {
        return std::string(R"({ "name": "wall", "at": )") + place +
               R"(, "components": [ { "type": "BoxCollider2D", "_friction": 0, "_size": )" + size + " } ] },";
    };
    const auto hole = [](const char* name, const char* place, const char* end) {
        return std::string(R"({ "name": ")") + name + R"(", "at": )" + place +
               R"(, "components": [ { "type": "CircleCollider2D", "_radius": 6, "_isTrigger": true },
            { "type": "MG::StartingMechanism::MmgStartingMechanismHole", "_endHole": "../)" +
               end + R"(" } ] },)";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::StartingMechanism::MmgStartingMechanismStage", "_maze": "maze", "_ball": "maze/ball", "_holes": ["maze/first"], "_exitCollider": "maze/exit" } ], "children": [
        { "name": "turn", "at": [400, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
          { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::StartingMechanism::MmgStartingMechanismStage", "method": "RotateTheMaze", "argument": 1 } ] } ] },
        { "name": "maze", "children": [ )" +
        wall("[-200, 0]", "[20, 420]") + wall("[200, 0]", "[20, 420]") + wall("[0, -200]", "[420, 20]") +
        wall("[0, 200]", "[420, 20]") + hole("first", "[0, 0]", "second") + hole("second", "[50, 160]", "first") +
        R"({ "name": "exit", "at": [170, 0], "components": [ { "type": "CircleCollider2D", "_radius": 14, "_isTrigger": true } ] },
          { "name": "ball", "at": [100, 0], "components": [ { "type": "Body2D", "_kind": "Dynamic" }, { "type": "CircleCollider2D", "_radius": 20, "_friction": 0 },
            { "type": "MG::StartingMechanism::MmgStartingMechanismBall", "_clearance": 5 } ] } ] } ] } ])");
    const auto ball = [&] { return game.Find("stage/maze/ball").LocalPosition(); };
    game.Press("stage/turn").Settle();  // to the left, through the first one
    EXPECT_NEAR(ball().x, -170, 3);
    EXPECT_NEAR(ball().y, 160, 3);
    game.Press("stage/turn").Settle();  // up
    EXPECT_FALSE(game.IsWon());
    game.Press("stage/turn").Settle();  // to the right, through the second one
    EXPECT_TRUE(game.IsWon());
}
