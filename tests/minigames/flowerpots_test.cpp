#include "minigames/flowerpots/flowerpots.h"

#include "core/settings.h"
#include "engine/animation/tintable.h"
#include "engine/input/input_lock.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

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
    for (int i = 0; i < 60 && State().PlayerFloorLevel < 2; ++i) ClimbAFloor(0.2f);
    EXPECT_EQ(State().PlayerFloorLevel, 2);
    game.Screenshot("flowerpots_2_half");
    const float height = Postman().y;
    game.Restart();
    EXPECT_NEAR(Postman().y, height, 1) << "he stands where he was";
    for (int i = 0; i < 80 && !game.IsWon() && State().PlayerFloorLevel < 4; ++i) ClimbAFloor(0.2f);
    game.Until("she has got it", [&] { return game.IsWon(); });
    game.Screenshot("flowerpots_3_won");
}

TEST_F(Flowerpots, ArriveBySlowHands) {
    for (int i = 0; i < 80 && State().PlayerFloorLevel < 4; ++i) ClimbAFloor(1.2f);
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

// The ladder is pressed while it still finds its place.
TEST_F(Flowerpots, SendHimUpAtOnce) {
    Settings::Instance->CurrentGamemode = static_cast<int>(Gamemode::Casual);
    game.Drag(Slot(0) + Vec2{0, 40}, Slot(1) + Vec2{0, 40}).Frames(3).Press(Slot(1) + Vec2{0, 40}).Wait(6);
    EXPECT_EQ(State().PlayerFloorLevel, 1);
}

// The ladder under him is wanted on the next floor.
TEST_F(Flowerpots, KeepWhatIsDraggedWhileHeClimbs) {
    Settings::Instance->CurrentGamemode = static_cast<int>(Gamemode::Casual);
    const float ground = Postman().y;
    game.Press(Slot(0) + Vec2{0, 40}).Until("he climbs", [&] { return Postman().y > ground + 20; });
    const auto before = State().SlotStates;
    int to = 0;
    while (before[to] != -1 || Slot(to).y < ground + 5) ++to;
    game.Drag(Slot(0) + Vec2{0, 40}, Slot(to) + Vec2{0, 40}).Wait(3);
    EXPECT_EQ(State().SlotStates[to], before[0]);
}

// Three of them, and he lies at the foot of the house again; the ladders stand where he has left them.
TEST_F(Flowerpots, HurtWhoeverStandsAbout) {
    for (int i = 0; i < 60 && State().PlayerFloorLevel < 1; ++i) ClimbAFloor(0.2f);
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

// The long way to end it: she walks off, then he does. A banner comes and goes.
TEST(SmallHouse, IsLeftByBothInTheEnd) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgTrespasserStage", "_setPlayer": "thief", "_setEnemy": "guard", "_healthSlot": ["heart"], "_setLadders": ["ladder"], "_ladderSlots": ["slot_1", "slot_2"],
          "_movePoint": "roof", "_stageCompleteOptionals": true, "_playerMovePoint": "left", "_enemyMovePoint": "right" } ], "children": [
        { "name": "heart" }, { "name": "ladder", "active": false, "components": [ { "type": "MgTrespasserLadder" } ] }, { "name": "roof", "at": [0, 300] }, { "name": "left", "at": [-300, 300] }, { "name": "right", "at": [300, 300] },
        { "name": "slot_1", "at": [100, -200], "components": [ { "type": "MgTrespasserLadderSlot", "_ladderSlotSprite": "empty", "_heldLadder": "../ladder" } ], "children": [ { "name": "empty" } ] },
        { "name": "slot_2", "at": [-100, -200], "components": [ { "type": "MgTrespasserLadderSlot", "_ladderSlotSprite": "empty" } ], "children": [ { "name": "empty" } ] },
        { "name": "stone", "components": [ { "type": "MgTrespasserProjectile" } ] },
        { "name": "guard", "at": [0, 300], "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/flowerpots", "_animation": "idle", "_skins": ["gardener"] },
          { "type": "MgTrespasserEnemy", "_leftRangeTransform": "../left", "_rightRangeTransform": "../right", "_setProjectile": "../stone", "_setAnimator": ".", "_winAnimKey": "win" } ] },
        { "name": "thief", "at": [0, -200], "components": [
          { "type": "MgTrespasserPlayer", "_leftRangeTransform": "../left", "_rightRangeTransform": "../right", "_setAnimator": "looks", "_winAnimKey": "win" } ],
          "children": [ { "name": "looks", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/flowerpots", "_animation": "idle", "_skins": ["postman"] } ] } ] },
        { "name": "banner", "components": [ { "type": "CanvasGroup" }, { "type": "MgTrespasserLevelWindow", "_setCanvasGroup": "." } ] } ] } ])");
    EXPECT_FALSE(game.IsShown("slot_1/empty"));
    EXPECT_TRUE(game.IsShown("slot_2/empty"));
    EXPECT_TRUE(game.IsShown("ladder"));
    EXPECT_FALSE(game.IsShown("stone")) << "only copies of it fall";
    EXPECT_TRUE(game.IsShown("banner"));
    game.Wait(2.2f);
    EXPECT_FALSE(game.IsShown("banner"));
    game.Wait(9);
    EXPECT_LT(game.Find("stage").GetAllInChildren<MgTrespasserProjectile>().size(), 5) << "what has fallen goes";
    game.Manager().SkipMg();
    game.Wait(1.1f);
    EXPECT_NEAR(game.Find("thief").Position().y, 300, 1);
    game.Until("she has gone", [&] { return !game.IsShown("guard"); });
    EXPECT_NEAR(game.Find("guard").Position().x, 300, 1);
    EXPECT_TRUE(game.IsShown("thief"));
    game.Until("he has gone, too", [&] { return !game.IsShown("thief"); });
    EXPECT_NEAR(game.Find("thief").Position().x, -300, 1);
    game.Until("that was it", [&] { return game.IsWon(); });
}

namespace {

// Two slots for one ladder, which are their own marks. The guard stays above the thief.
std::string HouseWithLadder() {
    const auto slot = [](const std::string& name, float x, const std::string& more) {
        return Cutout(name, {x, -100}, R"({ "type": "MgTrespasserLadderSlot", "_ladderSlotSprite": ".")" + more + " }");
    };
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },)";
    const auto figure = [&](const std::string& name, float y, const std::string& component) {
        return R"({ "name": ")" + name + R"(", "at": [0, )" + std::to_string(y) + R"(], "components": [ )" + area +
               R"({ "type": "SkeletonAnimator", "_skeleton": "skeletons/flowerpots", "_animation": "idle", "_skins": ["postman"] },
                    { "_setAnimator": ".", "_leftRangeTransform": "../left", "_rightRangeTransform": "../right", )" +
               component + " } ] },";
    };
    return Stage(
        R"({ "type": "MgTrespasserStage", "_setPlayer": "thief", "_setEnemy": "guard", "_healthSlot": ["heart"],
             "_setLadders": ["ladder"], "_ladderSlots": ["full", "free"] })",
        figure("thief", -300, R"("type": "MgTrespasserPlayer")") +
            figure("guard", 300, R"("type": "MgTrespasserEnemy", "_setProjectile": "../stone")") +
            R"({ "name": "heart" }, { "name": "left", "at": [-9, 0] }, { "name": "right", "at": [9, 0] },
                 { "name": "ladder", "components": [ { "type": "MgTrespasserLadder" } ] },
                 { "name": "stone", "active": false, "components": [ )" +
            area + R"({ "type": "MgTrespasserProjectile" } ] },)" +
            slot("full", 50, R"(, "_heldLadder": "../ladder")") + "," + slot("free", -50, ""));
}

}  // namespace

// It goes as a ladder comes, but the ladder is still taken by its slot.
TEST(AnyFlowerpots, MayHaveSlotsThatAreTheirOwnMarks) {
    SmallGame game(HouseWithLadder());
    const auto alpha = [&](const std::string& name) { return game.Find(name).Get<Tintable>()->GetColor().a; };
    EXPECT_EQ(alpha("full"), 0);
    EXPECT_EQ(alpha("free"), 1);
    game.Drag("full", "free").Wait(1);
    EXPECT_EQ(game.Find("ladder").Position().x, -50);
    EXPECT_EQ(alpha("full"), 1);
    EXPECT_EQ(alpha("free"), 0);
}

TEST(AnyFlowerpots, HitWhoeverHasNoDoorwayToStandIn) {
    SmallGame game(HouseWithLadder());
    game.Until("a stone has hit him", [&] { return !game.IsShown("heart"); });
}
