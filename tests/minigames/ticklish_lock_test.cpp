#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

class TicklishLock : public testing::Test {
protected:
    static constexpr float Laughs = 3.7f;  // so long

    Vec2 At(float degrees) {
        const float angle = (degrees + game.Find("pin_in_lock").Angle()) / 57.29578f;
        return Vec2(game.Find("hairpin").Position()) + Vec2{std::cos(angle), std::sin(angle)} * 260;
    }
    void Tickle(float degrees, float seconds) {
        game.Point(game.Find("hairpin/pin").Position()).Hold().Frames(2);
        game.Point(At(degrees)).Wait(seconds).Release().Wait(Laughs).Settle();
    }

    MiniGame game{"mg_ticklish_lock"};
};

}  // namespace

TEST_F(TicklishLock, LaughsItsBoltsOpen) {
    game.Screenshot("ticklish_lock_1_start");
    Tickle(52, 2.5f);
    game.Point(game.Find("hairpin/pin").Position()).Hold().Frames(2);
    game.Point(At(30)).Wait(2.5f).Screenshot("ticklish_lock_2_laughs").Release().Wait(Laughs).Restart();
    Tickle(68, 1);  // the pin is only just there
    game.Screenshot("ticklish_lock_2_half");
    Tickle(68, 2.5f);
    EXPECT_FALSE(game.IsWon());
    Tickle(41, 2.5f);
    game.Screenshot("ticklish_lock_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(TicklishLock, TellsByItsFaceHowNearThePinIs) {
    game.Point(game.Find("hairpin/pin").Position()).Hold().Frames(2);
    std::string former = "stern";
    for (const float degrees : {22.0f, 28.0f, 34.0f, 39.0f, 46.0f}) {  // 52 would be right
        game.Point(At(degrees)).Wait(1.5f).Screenshot("ticklish_lock_4_at_" + std::to_string(std::lround(degrees)));
        std::string face;
        for (int i = 1; i <= 5; ++i)
            if (game.Get<Tintable>("mood_" + std::to_string(i)).GetColor().a > 0) face += std::to_string(i);
        EXPECT_EQ(face.size(), 1u) << degrees;
        EXPECT_NE(face, former) << degrees;
        former = face;
    }
}

TEST_F(TicklishLock, DoesntMindWhoeverSweepsOverIt) {
    const std::string start = game.Saved();
    game.Point(game.Find("hairpin/pin").Position()).Hold();
    for (int i = 0; i < 12; ++i) game.Point(At(i % 2 == 0 ? 74 : 16)).Wait(0.7f);
    game.Release().Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST_F(TicklishLock, KeepsThePinWhereItLaughs) {
    game.Point(game.Find("hairpin/pin").Position()).Hold().Frames(2);
    for (const float degrees : {52, 30, 68, 41}) game.Point(At(degrees)).Wait(2.5f + Laughs);
    game.Release().Settle();
    EXPECT_TRUE(game.IsWon()) << "the button was held down all the time";
}

TEST_F(TicklishLock, CanBeTickledWithoutHoldingTheButton) {
    const std::string start = game.Saved();
    game.Press(game.Find("hairpin/pin").Position()).Point(At(70)).Wait(1);
    game.Press(At(70)).Point(At(52)).Wait(4);
    EXPECT_EQ(game.Saved(), start) << "it was let go by the second press";
    game.Press(game.Find("hairpin/pin").Position()).Point(At(52)).Wait(4).Settle();
    EXPECT_NE(game.Saved(), start);
}

// A lock without a face: the pin only has to come by.
TEST(PickedLock, OpensAtTheRightAngle) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MiniGames::mmg_breakinglock2::Scripts::MmgBreakingLock2Stage", "_hairClip": "pin", "_cells": ["cell_1", "cell_2"], "_brooch": "lock", "_boltez": "bolt", "_well": "well",
          "_correctAngles": [75, 45], "_cellXPositionFactor": 2, "_boltezFinalYPosition": 90 } ], "children": [
        { "name": "lock" }, { "name": "well", "angle": 30 }, { "name": "bolt", "at": [0, 50] }, { "name": "cell_1", "at": [30, 0] }, { "name": "cell_2", "at": [40, 0] },
        { "name": "pin", "angle": 40, "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] }
    ] } ])");
    EXPECT_EQ(game.Find("well").LocalAngle(), 30);
    game.Point({0, 0}).Hold().Frames(2).Point({10, 300}).Wait(2);
    EXPECT_NEAR(game.Find("cell_1").LocalPosition().x, 60, 0.1f);
    game.Release().Wait(3);
    EXPECT_FALSE(game.IsWon());
    game.Point({0, 0}).Hold().Frames(2).Point({300, 0}).Wait(1.2f).Release().Wait(2);
    EXPECT_NEAR(game.Find("bolt").LocalPosition().y, 90, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTicklishLock, HasArrowsThatMayWaitSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MiniGames::mmg_breakinglock2::Scripts::MmgBreakingLock2Stage", "_hairClip": "pin",
             "_cells": ["cell"], "_brooch": "cell", "_boltez": "cell", "_well": "cell", "_arrows": "arrows" })",
        Picture("pin", {}, Listens) + "," + Picture("cell", {}) + "," +
            Off(Picture("arrows", {}, R"({ "type": "CanvasGroup" })"))));
    EXPECT_TRUE(game.IsShown("arrows"));
}
