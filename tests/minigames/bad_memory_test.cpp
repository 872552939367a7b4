#include "engine/animation/tintable.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn badMemory("mg_bad_memory");

int OpenKeyhole(const MiniGame& game) {
    int keyhole = 1;
    while (keyhole <= 5 && !game.IsShown("keyhole_" + std::to_string(keyhole))) ++keyhole;
    return keyhole;
}

// The pendulum may meet the key on its way, and the lock forget one meanwhile.
void Open(MiniGame& game, int keyhole) {
    for (int i = 0; i < 60 && OpenKeyhole(game) <= keyhole; ++i)
        game.Press(game.Find("keyhole_" + std::to_string(OpenKeyhole(game))).Position()).Wait(0.5f);
}

}  // namespace

TEST(BadMemory, IsWonBeforeTheLockForgets) {
    MiniGame game("mg_bad_memory");
    game.Wait(0.5f).Screenshot("bad_memory_1_start");
    for (int keyhole = 1; keyhole <= 2; ++keyhole) Open(game, keyhole);
    game.Wait(0.5f).Screenshot("bad_memory_2_half").Restart();
    EXPECT_TRUE(game.IsShown("keyhole_3"));
    for (int keyhole = 3; keyhole <= 4; ++keyhole) Open(game, keyhole);
    EXPECT_FALSE(game.IsWon());
    Open(game, 5);
    game.Wait(0.5f).Screenshot("bad_memory_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(BadMemory, ForgetsOneKeyholeAfterTheOther) {
    MiniGame game("mg_bad_memory");
    Open(game, 1);
    Open(game, 2);
    game.Point({0, 250}).Wait(6.5f);
    EXPECT_TRUE(game.IsShown("keyhole_2"));
    game.Wait(6.5f);
    EXPECT_TRUE(game.IsShown("keyhole_1"));
    game.Wait(7);
    EXPECT_TRUE(game.IsShown("keyhole_1"));
}

TEST(BadMemory, PressCountsWhenTheKeyIsThere) {
    MiniGame game("mg_bad_memory");
    const Vec2 place = game.Find("keyhole_1").Position();
    game.Point({-400, -150}).Wait(3).Press(Vec2{-400, -150}).Frames(3);
    EXPECT_NE(game.Find("key").LocalAngle(), 0) << "it has heard the press";
    game.Wait(0.9f);
    EXPECT_NE(game.Find("keyhole_1").LocalAngle(), 0) << "it says no";
    game.Press(place).Wait(0.9f);
    EXPECT_TRUE(game.IsShown("keyhole_1")) << "the key is still on its way";
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("keyhole_2")) << "the press has waited for it";
}

TEST(BadMemory, KeyTremblesInAKeyhole) {
    MiniGame game("mg_bad_memory");
    const Vec2 place = game.Find("keyhole_1").Position();
    game.Point(place).Wait(3);
    float way = 0;
    for (int i = 0; i < 20; ++i) {
        const Vec2 key = game.Find("key").Position();
        EXPECT_LT((key - place).Length(), 60);
        way += (Vec2(game.Frames(1).Find("key").Position()) - key).Length();
    }
    EXPECT_GT(way, 15);
    EXPECT_TRUE(game.IsShown("keyhole_1")) << "nobody has pressed";
}

TEST(BadMemory, KeyForgetsItsWayWhereThePendulumTouchesIt) {
    MiniGame game("mg_bad_memory");
    const auto& key = game.Find("key");
    const auto isAtALoss = [&] { return game.Find("loss").Get<Tintable>()->GetColor().a > 0.5f; };
    game.Point(game.Find("pendulum/memory").Position());
    for (int i = 0; i < 200 && !isAtALoss(); ++i) game.Frames(1);
    ASSERT_TRUE(isAtALoss());
    const Vec2 magnet = game.Find("keyhole_2").Position();
    const float way = (Vec2(key.Position()) - magnet).Length();
    EXPECT_GT((Vec2(game.Point(magnet).Wait(0.4f).Find("key").Position()) - magnet).Length(), way - 60);
    EXPECT_LT((Vec2(game.Wait(6).Find("key").Position()) - magnet).Length(), 20);
    EXPECT_FALSE(isAtALoss());
}

TEST(BadMemory, FingerMayLeadTheMagnetAndLetGo) {
    MiniGame game("mg_bad_memory");
    const Vec2 place = game.Find("keyhole_1").Position();
    Input& input = Input::Get();
    input.BeginTouch(input.ToScreen({-400, -150}));
    game.Wait(2);
    input.MoveTouch(input.ToScreen(place));
    game.Wait(3);
    EXPECT_TRUE(game.IsShown("keyhole_1"));
    input.EndTouch();
    game.Frames(3);
    EXPECT_TRUE(game.IsShown("keyhole_2"));
}

// A pin that is pressed itself, though the follower lies over it, and two zones that are seen only while that is in
// them.
TEST(BadMemory, PinMayBePressedItself) {
    const auto zone = [](int number, int x) {
        return R"({ "name": "zone_)" + std::to_string(number) + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "BoxCollider2D", "_isTrigger": true }, { "type": "Trigger" } ] }, )";
    };
    std::string knots;
    for (const char* number : {"1", "2", "3", "4", "5"})
        knots += R"(, { "name": "knot_)" + std::string(number) + R"(" })";
    knots += R"(, { "name": "doubt" })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "Animator", "_clips": ["clips/bad_memory/increment_1", "clips/bad_memory/increment_2", "clips/bad_memory/decrement_1", "clips/bad_memory/decrement_2"] },
        { "type": "MgLockController", "_pin": "pin", "_follower": "follower", "_time": 30, "_triggers": ["zone_*"] } ], "children": [ )" +
        zone(1, -100) + zone(2, 100) +
        R"({ "name": "pin", "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "PinController" } ] },
        { "name": "follower", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CircleCollider2D", "_radius": 10 },
          { "type": "Body2D", "_gravityScale": 0 }, { "type": "PinFollower", "_leader": "../pin", "_startPosition": [0, 200] } ] })" +
        knots + " ] } ]");
    EXPECT_NEAR(game.Find("follower").Position().y, 200, 10);
    game.Point({-100, 0}).Wait(4).Press(Vec2{-100, 0}).Frames(3);
    EXPECT_TRUE(game.IsShown("zone_2"));
    game.Point({100, 0}).Wait(4).Press(Vec2{100, 0}).Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("pin"));
}

// The close-up isn't there yet when the key is put into it.
TEST(AnyBadMemory, HasItsKeyWithinReachInACloseUp) {
    GameInCloseUp game(
        Stage(R"({ "type": "MgLockController", "_pin": "pin", "_follower": "key", "_triggers": ["keyhole"] })",
              Picture("keyhole", {}, Area + R"(, { "type": "Trigger" })") + "," +
                  Picture("pin", {}, R"({ "type": "PinController" })") + "," +
                  Picture("key", {}, Area + R"(, { "type": "Body2D", "_gravityScale": 0 },
                                { "type": "PinFollower", "_leader": "../pin", "_startPosition": [0, 200] })")));
    game.Point(game.Find("keyhole").Position()).Wait(3).Press(game.Find("keyhole").Position()).Wait(1);
    EXPECT_TRUE(game.IsWon());
}
