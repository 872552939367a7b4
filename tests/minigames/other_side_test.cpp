#include "minigames/other_side/other_side.h"

#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const GoesOn otherSide("mg_other_side");

class OtherSide : public testing::Test {
protected:
    // How far the next obstacle is from her.
    float Ahead() const {
        float nearest = 10000;
        for (const SceneObject* thing : game.Find("view/ground").Children())
            if (const float far = thing->Position().x - game.Find("hen").Position().x;
                thing->IsActive() && thing->Get<BoxCollider2D>() && far > 0)
                nearest = std::min(nearest, far);
        return nearest;
    }
    bool Runs() const {
        const float before = game.Find("view/ground").LocalPosition().x;
        return game.Frames(2), game.Find("view/ground").LocalPosition().x != before;
    }

    bool HasArrived() const { return game.Saved().find("true") != std::string::npos; }

    // Lets her jump somewhat too early or too late, until she has arrived or run into something.
    void Cross(float error) {
        game.Press("play").Frames(2);
        while (Runs()) {
            constexpr float HalfAJump = 103;
            const float late = Random::Get().Range(-error, error) * HalfAJump;
            while (Runs() && Ahead() > HalfAJump - late) {
            }
            if (!HasArrived()) game.Press("stick").Wait(0.2f);
            while (Runs() && game.Find("hen").LocalPosition().y > -90) {
            }
        }
    }

    mutable MiniGame game{"mg_other_side"};
};

}  // namespace

TEST_F(OtherSide, IsReachedByJumpingInTime) {
    game.Press("stick").Wait(1);
    EXPECT_FALSE(Runs()) << "she waits for the other button";
    game.Press("play").Wait(1.4f).Press("stick").Wait(0.4f).Screenshot("other_side_1_jump");
    game.Until("she has run into something", [&] { return !Runs(); });
    game.Screenshot("other_side_2_hit");
    for (int i = 0; i < 5 && !HasArrived(); ++i) Cross(0.05f);
    game.Until("she is there", [&] { return game.IsWon(); });
    game.Screenshot("other_side_3_won");
}

TEST_F(OtherSide, IsReachedBySlowHands) {
    for (int i = 0; i < 8 && !HasArrived(); ++i) Cross(0.25f);
    EXPECT_TRUE(HasArrived());
}

// Whoever only hammers on the joystick, or on the screen.
TEST_F(OtherSide, StaysFarForThoseWhoDoNotLook) {
    for (const char* thing : {"stick", "stage/screen"})
        for (int i = 0; i < 900 && !HasArrived(); ++i) {
            if (i % 10 == 0) game.Press("play");
            game.Press(thing).Wait(0.15f);
        }
    EXPECT_FALSE(HasArrived());
}

// A machine whose buttons are bound by the scene, and all that moves is moved by triggers.
TEST(SmallMachine, FollowsItsOwnButtons) {
    const std::string button =
        R"({ "type": "UiRect" }, { "type": "Image" }, { "type": "Animator", "_clips": ["clips/wobbles"], )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgOldarcadeStage", "_character": "runner", "_parentForInstantiatedGroundTiles": "ground", "_parentForInstantiatedBackTiles": "far", "_startGroundTile": "ground/start",
          "_finishGroundTile": "ground/finish", "_groundPrototype": "ground/tile", "_movingBack": "far/back", "_obstaclesPrototypes": ["stone"], "_winImage": "won",
          "_joystickAnimator": "stick", "_playButtonAnimator": "play", "_numberOfGroundTiles": 8, "_groundSpeed": 100, "_backSpeed": 20,
          "_minDistanceBetweenObstacles": 5000, "_maxDistanceBetweenObstacles": 5000, "_jumpHeight": 150, "_jumpTime": 1 } ], "children": [
        { "name": "far", "at": [-100, 80], "children": [ { "name": "back", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 300] } ] } ] },
        { "name": "ground", "at": [-200, -120], "children": [
          { "name": "start", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [600, 60] } ] }, { "name": "finish", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [400, 60] } ] },
          { "name": "tile", "components": [ { "type": "UiRect", "_sizeDelta": [400, 60] } ] } ] },
        { "name": "stone", "active": false, "at": [0, 300], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
        { "name": "runner", "at": [-500, -120], "components": [ { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true }, { "type": "MmgOldarcadeCharacter" },
          { "type": "Animator", "_clips": ["clips/hops", "clips/wobbles"],
            "_parameters": [ { "name": "idle", "isTrigger": true }, { "name": "run", "isTrigger": true }, { "name": "jump", "isTrigger": true }, { "name": "collide", "isTrigger": true }, { "name": "win", "isTrigger": true } ],
            "_transitions": [ { "to": "hops", "parameter": "jump" }, { "to": "wobbles", "parameter": "collide" } ] } ] },
        { "name": "won", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },
        { "name": "play", "at": [-200, -250], "components": [ )" +
        button +
        R"("_parameters": [ { "name": "onPlayButton", "isTrigger": true } ], "_transitions": [ { "to": "wobbles", "parameter": "onPlayButton" } ] },
          { "type": "Button", "OnClick": [ { "target": "..:MmgOldarcadeStage", "method": "OnPlayButtonClick" } ] } ] },
        { "name": "stick", "at": [200, -250], "components": [ )" +
        button +
        R"("_parameters": [ { "name": "onJoystick", "isTrigger": true } ], "_transitions": [ { "to": "wobbles", "parameter": "onJoystick" } ] },
          { "type": "Button", "OnClick": [ { "target": "..:MmgOldarcadeStage", "method": "OnJoystickClick" } ] } ] } ] } ])");
    EXPECT_EQ(game.Find("finish").Position().x, -200 + 600 + 6 * 400);
    EXPECT_TRUE(game.IsShown("start") && game.IsShown("finish"));
    EXPECT_EQ(Vec2(game.Find("far").Position()), Vec2(-100, 80));
    const auto state = [&](const char* thing) { return game.Get<Animator>(thing).State(); };
    game.Press("play").Frames(2);
    EXPECT_EQ(state("play"), "wobbles");
    game.Until("the runner has hit the stone", [&] { return state("runner") == "wobbles"; });
    const float way = game.Find("ground").Position().x;
    game.Wait(0.5f);
    EXPECT_EQ(game.Find("ground").Position().x, way);

    game.Press("play").Wait(1).Press("stick").Frames(2);
    EXPECT_EQ(state("stick"), "wobbles");
    EXPECT_EQ(state("runner"), "hops");
    game.Wait(1.2f);
    EXPECT_LT(game.Find("ground").Position().x, way - 100) << "it has been jumped over";
    game.Reset();
    EXPECT_EQ(Vec2(game.Find("ground").Position()), Vec2(-200, -120));
    game.Press("play").Wait(1);
    EXPECT_NEAR(game.Find("ground").Position().x, -200 - 3000 / 8.0f, 20) << "a second for each tile";
    game.Manager().SkipMg();
    game.Until("the other end is reached", [&] { return game.IsWon(); });
}
