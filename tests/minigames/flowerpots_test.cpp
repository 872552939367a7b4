#include "minigames/flowerpots/flowerpots.h"

#include "core/settings.h"
#include "engine/input/input_lock.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const GoesOn flowerpots("mg_flowerpots");
const BeginsOtherwise ladders("mg_flowerpots");  // ladders stay where they are.

class Flowerpots : public testing::Test {
protected:
    MgTrespasserState State() { return SavedState<MgTrespasserState>(game); }
    Vec2 Slot(int slot) const { return game.Find("slot_" + std::to_string(slot + 1)).Position(); }
    Vec2 Postman() const { return game.Find("postman").Position(); }

    // Takes a ladder to the nearest slot of his floor, and sends the postman there.
    void ClimbAFloor(float reaction) {
        const MgTrespasserState state = State();
        const float height = Postman().y;
        int slot = -1;
        for (int i = 0; i < static_cast<int>(state.SlotStates.size()); ++i)
            if (std::abs(Slot(i).y - height) < 5 &&
                (slot == -1 || std::abs(Slot(i).x - Postman().x) < std::abs(Slot(slot).x - Postman().x)))
                slot = i;
        if (slot == -1) return void(game.Wait(0.5f));  // he lies at the foot of the house again
        if (state.SlotStates[slot] == -1) {
            int from = 0;
            while (state.SlotStates[from] == -1) ++from;
            game.Drag(Slot(from) + Vec2{0, 40}, Slot(slot) + Vec2{0, 40}).Wait(reaction);
        }
        game.Point(Postman() + Vec2{0, 40}).Hold().Frames(2).Point(Slot(slot) + Vec2{0, 40});
        game.Wait(reaction).Release().Wait(4);
    }

    MiniGame game{"mg_flowerpots"};
};

}  // namespace

TEST_F(Flowerpots, AreDeliveredLadderByLadder) {
    game.Wait(2.5f).Screenshot("flowerpots_1_start");
    game.Drag(Postman() + Vec2{0, 40}, Slot(1) + Vec2{0, 40}).Wait(1);
    EXPECT_EQ(State().PlayerFloorLevel, 0) << "there is no ladder";
    for (int i = 0; i < 30 && State().PlayerFloorLevel < 2; ++i) ClimbAFloor(0.2f);
    EXPECT_EQ(State().PlayerFloorLevel, 2);
    game.Screenshot("flowerpots_2_half");
    const float height = Postman().y;
    game.Restart();
    EXPECT_NEAR(Postman().y, height, 1) << "he stands where he was";
    for (int i = 0; i < 40 && !game.IsWon() && State().PlayerFloorLevel < 4; ++i) ClimbAFloor(0.2f);
    game.Until("she has got it", [&] { return game.IsWon(); });
    game.Screenshot("flowerpots_3_won");
}

TEST_F(Flowerpots, ArriveBySlowHands) {
    for (int i = 0; i < 40 && State().PlayerFloorLevel < 4; ++i) ClimbAFloor(1.2f);
    EXPECT_EQ(State().PlayerFloorLevel, 4);
}

// A press on the ground, then on the ladder; in the doorway he is safe until then.
TEST_F(Flowerpots, GoWhereOneOnlyPoints) {
    Settings::Instance->CurrentGamemode = static_cast<int>(Gamemode::Casual);
    game.Wait(20);
    EXPECT_EQ(State().PlayerHealth, 3);
    const float door = Postman().x;
    game.Press({door - 110, Postman().y + 30}).Wait(1);
    EXPECT_NEAR(Postman().x, door - 110, 3);
    game.Press(Slot(0) + Vec2{0, 40}).Wait(4);
    EXPECT_EQ(State().PlayerFloorLevel, 1);
}

// Three of them, and he lies at the foot of the house again; the ladders stand where he has left them.
TEST_F(Flowerpots, HurtWhoeverStandsAbout) {
    for (int i = 0; i < 30 && State().PlayerFloorLevel < 1; ++i) ClimbAFloor(0.2f);
    const auto ladders = State().SlotStates;
    game.Until(
        "he begins anew", [&] { return State().PlayerFloorLevel == 0; }, 900);
    EXPECT_EQ(State().PlayerHealth, 3);
    EXPECT_EQ(State().SlotStates, ladders);
}

TEST_F(Flowerpots, BeginAnewRightAfterAPressOnALadder) {
    game.Press(Slot(0) + Vec2{0, 40}).Frames(3);
    game.Manager().ResetMg();
    game.Wait(4);
    EXPECT_FALSE(InputLock::Get().IsHeld()) << "he has been told to go there, and nobody moves him any more";
}
