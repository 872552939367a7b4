#include "minigames/boxing/boxing.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/drawing/sprite_renderer.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>
#include <utility>

namespace {

const GoesOn boxing("mg_boxing");

class Boxing : public testing::Test {
protected:
    float LampAt() { return game.Find("lamp").Position().x; }
    float Courage() { return game.Get<Fillable>("courage/full").FillAmount(); }
    float Hearts() { return game.Get<Fillable>("hearts/full").FillAmount(); }

    // As somebody does who looks at the lamp about three times a second.
    void PullLampBack() {
        if (LampAt() > 60) game.Press("pull_left");
        if (LampAt() < -60) game.Press("pull_right");
    }
    void FillUpTo(float courage) {
        game.Until(
            "Tam dares",
            [&] {
                if (Courage() >= courage || !game.IsShown("lamp")) return true;
                PullLampBack();
                game.Wait(0.3f);
                return false;
            },
            200);
    }
    void Strike(bool inTheGold) {
        game.Until("the star is there", [&] { return (std::abs(game.Find("star").Position().y) < 60) == inTheGold; });
        game.Press("strike");
    }

    MiniGame game{"mg_boxing"};
};

}  // namespace

TEST_F(Boxing, IsWonInTheLightAndThenByThreeGoodBlows) {
    game.Wait(1).Screenshot("boxing_1_start");
    FillUpTo(0.3f);
    game.Wait(0.8f).Screenshot("boxing_2_blow").Wait(1.5f);
    EXPECT_NEAR(Hearts(), 5 / 6.0f, 0.01f);
    game.Restart();
    EXPECT_NEAR(Hearts(), 5 / 6.0f, 0.01f);
    EXPECT_GT(Courage(), 0.1f);
    FillUpTo(1);
    game.Settle();
    EXPECT_EQ(Hearts(), 0.5f);

    Strike(false);
    game.Wait(0.5f).Screenshot("boxing_3_missed").Wait(2);
    EXPECT_EQ(Hearts(), 0.5f);
    for (const int left : {2, 1, 0}) {
        Strike(true);
        game.Wait(0.3f).Press("strike").Wait(2);  // whoever presses twice gains nothing
        EXPECT_NEAR(Hearts(), left / 6.0f, 0.01f);
    }
    game.Settle().Wait(1).Screenshot("boxing_4_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Boxing, MovesTheLampAtOnceWhereverItSwings) {
    for (const float way : {-1.0f, 1.0f}) {
        game.Until("it swings the other way", [&, before = LampAt()]() mutable {
            return (LampAt() - std::exchange(before, LampAt())) * way < -1;
        });
        const float before = LampAt();
        game.Press(way < 0 ? "pull_left" : "pull_right").Wait(0.1f);
        EXPECT_GT((LampAt() - before) * way, 20);
    }
}

TEST_F(Boxing, IsNotWonByDoingNothing) {
    game.Wait(60);
    EXPECT_LT(Courage(), 0.25f);
    EXPECT_EQ(Hearts(), 1);
}

// One press a second.
TEST_F(Boxing, IsWonByCalmHands) {
    for (int presses = 0; Hearts() > 0.5f && presses < 60; ++presses) {
        PullLampBack();
        game.Wait(0.9f);
    }
    EXPECT_EQ(Hearts(), 0.5f);
}

TEST_F(Boxing, SwingsAlikeOnFastAndSlowMachines) {
    for (const float frame : {1 / 144.f, 1 / 60.f, 1 / 20.f}) {
        const double begin = Clock::Get().Now();
        while (Courage() < 0.6f && Clock::Get().Now() - begin < 120) {
            PullLampBack();
            game.Frames(static_cast<int>(std::lround(0.3f / frame)), frame);
        }
        EXPECT_NEAR(Clock::Get().Now() - begin, 8.5, 1.5) << "with frames of " << frame;
        game.Reset();
    }
}

// What lies behind the fight needn't belong to the interface, and whoever fights may wait switched off.
TEST(SmallFight, IsWonBeforeAnyScenery) {
    SmallGame game(
        R"([ { "name": "fight", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "FirstStageFightController", "_background": "../scenery", "_beginAnimator": "../scenery", "_beginAnimation": "fades_away", "_needBackgroundMovement": false,
          "_indicatorHolder": "lamp", "_indicatorBounds": 2000, "_moveLeft": "left", "_moveRight": "right", "_timeFill": "bar", "_fillTime": 1, "_animation": "fighters" } ], "children": [
          { "name": "lamp", "active": false },
          { "name": "fighters", "active": false, "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/boxing" }, { "type": "FightSkeletalAnimation", "_setAnimation": ".", "_staticName": "static" } ] },
          { "name": "bar", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image", "_fillMethod": "Horizontal" } ] },
          { "name": "left", "components": [ { "type": "Button" } ] }, { "name": "right", "components": [ { "type": "Button" } ] } ] },
      { "name": "scenery", "components": [ { "type": "SpriteRenderer", "_sprite": "art/grounds/painted_lamp" }, { "type": "Animator", "enabled": false, "_clips": ["clips/fades_away"] } ] } ])");
    EXPECT_EQ(game.Get<Animator>("scenery").State(), "fades_away");
    for (const char* thing : {"fight/lamp", "fight/bar", "fight/fighters"}) EXPECT_TRUE(game.IsShown(thing)) << thing;
    game.Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsWon());
}

// They fight on a small board, and the scenery fills the whole screen behind them.
const char SmallFightInTheLight[] =
    R"([ { "name": "scenery", "scale": 1.3, "components": [ { "type": "SpriteRenderer", "_sprite": "art/grounds/painted_lamp" } ] },
      { "name": "hen", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/hen", "_animation": "idle" },
        { "type": "FightSkeletalAnimation", "_setAnimation": ".", "_staticName": "idle" } ] },
      { "name": "fight", "scale": 0.8, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "FirstStageFightController", "_animation": "../hen", "_enemyHitAnimation": "collide",
          "_background": "../scenery", "_indicatorHolder": "lamp", "_moveLeft": "left",
          "_moveRight": "right", "_timeFill": "bar", "_hitPoints": [0.5] } ], "children": [
          { "name": "lamp" }, { "name": "bar", "components": [ { "type": "UiRect" }, { "type": "Image", "_fillMethod": "Horizontal" } ] },
          { "name": "left", "components": [ { "type": "Button" } ] },
          { "name": "right", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "Button" } ] } ] } ])";

TEST(SmallFight, NeverShowsTheEndOfItsScenery) {
    SmallGame game(SmallFightInTheLight);
    bool isStruck = false;
    for (int i = 0; i < 20; ++i) {
        const Box seen = game.Wait(0.1f).Get<SpriteRenderer>("scenery").Bounds();
        EXPECT_LE(seen.min.x, -682);
        EXPECT_GE(seen.max.x, 682);
        isStruck |= game.Get<SkeletonAnimator>("hen").Current()->Name() == "collide";
    }
    EXPECT_TRUE(isStruck) << "at its end";
}

TEST(SmallFight, StaysPushedUnlessItsSceneForgetsThat) {
    SmallGame game(SmallFightInTheLight);
    game.Press("right").Press("right").Wait(6);
    for (int i = 0; i < 40; ++i) EXPECT_GT(game.Wait(0.1f).Find("lamp").Position().x, -60);
}
