#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

class TicklishLock : public testing::Test {
protected:
    Vec2 At(float degrees) {
        const float angle = (degrees + game.Find("pin_in_lock").Angle()) / 57.29578f;
        return Vec2(game.Find("hairpin").Position()) + Vec2{std::cos(angle), std::sin(angle)} * 260;
    }
    void Tickle(float degrees, float seconds) {
        game.Point(game.Find("hairpin/pin").Position()).Hold().Frames(2);
        game.Point(At(degrees)).Wait(seconds).Release().Settle();
    }

    MiniGame game{"mg_ticklish_lock"};
};

}  // namespace

TEST_F(TicklishLock, LaughsItsBoltsOpen) {
    game.Screenshot("ticklish_lock_1_start");
    Tickle(52, 4);
    Tickle(30, 4);
    game.Restart();
    Tickle(68, 1);  // the pin is only just there
    game.Screenshot("ticklish_lock_2_half");
    Tickle(68, 4);
    EXPECT_FALSE(game.IsWon());
    Tickle(41, 4);
    game.Screenshot("ticklish_lock_3_won");
    EXPECT_TRUE(game.IsWon());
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
    for (const float degrees : {52, 30, 68, 41}) game.Point(At(degrees)).Wait(4);
    game.Release().Settle();
    EXPECT_TRUE(game.IsWon()) << "the button was held down all the time";
}

TEST_F(TicklishLock, CanBeTickledWithoutHoldingTheButton) {
    const std::string start = game.Saved();
    game.Press(game.Find("hairpin/pin").Position()).Point(At(52)).Wait(4).Settle();
    EXPECT_NE(game.Saved(), start);
}
