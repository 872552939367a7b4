#include "core/player_info.h"
#include "engine/input/input_lock.h"
#include "tests/driver/give.h"
#include "tests/interactives/by_hand.h"
#include "tests/interactives/small_puzzle.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

TEST(ClockHands, AreSetToTheHourOfAllTheOthers) {
    Play game("rm_workshop");
    game.HearOut();
    Give(game, "inv_clockhand");
    game.Press("into_cuckoo").Settle().Wait(1).Drag("items/inv_clockhand_slot", "use_clockhand_cuckoo").Wait(1);
    game.HearOut().Screenshot("cuckoo_1_goes").Screenshot("cuckoo_1_goes_wide", 1707, 768);
    const auto tip = [&](const char* hand) { return Vec2(game.Find(std::string(hand) + "/tip").Position()); };
    game.Drag(tip("intr_cuckoo/hour"), tip("intr_cuckoo/minute")).Wait(0.5f);
    TurnHand(game, "hour");
    game.Restart().Press("into_cuckoo").Settle().Wait(1).Screenshot("cuckoo_2_hour");
    game.Press(Vec2(game.Find("intr_cuckoo/minute_there").Position()));  // on the dial: it needn't be led
    game.Wait(3).HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "use_clockhand"));
    EXPECT_TRUE(game.IsShown("zz_cuckoo/bird"));
    game.Restart().Press("into_cuckoo").Settle().Wait(1).Screenshot("cuckoo_3_later");
    EXPECT_FALSE(game.IsShown("intr_cuckoo"));
    EXPECT_TRUE(game.IsShown("zz_cuckoo/minute"));
}

// Whoever has set the hour and led the minute hand over it means that one.
TEST(ClockHands, LetTheOneBeTakenThatIsStillToBeSet) {
    Play game("rm_workshop");
    game.HearOut();
    Give(game, "inv_clockhand");
    game.Press("into_cuckoo").Settle().Wait(1).Drag("items/inv_clockhand_slot", "use_clockhand_cuckoo").Wait(1);
    game.HearOut();
    TurnHand(game, "hour");
    const Vec2 middle = game.Find("intr_cuckoo").Position();
    game.Drag(Vec2(game.Find("intr_cuckoo/minute/tip").Position()), middle + Vec2{-80, 0}).Wait(0.5f);
    ASSERT_NEAR(game.Find("intr_cuckoo/minute").LocalAngle(), 90, 1);
    game.Drag(middle + Vec2{-64, 0}, Vec2(game.Find("intr_cuckoo/minute_there").Position())).Wait(3);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "use_clockhand"));
}

// Wherever the first press took hold of a hand, the next one is where it points.
TEST(ClockHands, PointWhereTheDialIsPressed) {
    struct Case {
        const char* what;
        std::vector<Vec2> touches;  // from the middle of the dial
        bool isSomethingSaid = false;
    };
    for (const auto& [what, touches, isSomethingSaid] : {
             Case{"on the nine", {{-90, 0}}},
             Case{"above the nine's line, as near to the minute hand", {{-54, 14}}},
             Case{"the hour hand beside its pivot, then the nine", {{5, -30}, {-54, 0}}},
             Case{"the hour hand at its side, then the nine", {{50, -24}, {-90, 0}}},
             Case{"on the nine, and beside the clock", {{-54, 0}, {200, 0}}, true},
         }) {
        SCOPED_TRACE(what);
        Play game("rm_workshop");
        game.HearOut();
        Give(game, "inv_clockhand");
        game.Press("into_cuckoo").Settle().Wait(1).Drag("items/inv_clockhand_slot", "use_clockhand_cuckoo").Wait(1);
        if (!isSomethingSaid) game.HearOut();
        const Vec2 middle = game.Find("intr_cuckoo").Position();
        for (const Vec2 place : touches) {
            Input::Get().BeginTouch(Input::Get().ToScreen(middle + place));  // shorter than a frame
            Input::Get().EndTouch();
            game.Wait(0.8f);
        }
        EXPECT_NEAR(game.Find("intr_cuckoo/hour").LocalAngle(), 90, 0.1f);
        EXPECT_NEAR(game.Find("intr_cuckoo/minute").LocalAngle(), 0, 0.1f);
    }
}

// Whoever drops it on the clock in the room has said where it belongs.
TEST(ClockHands, AreSetInFromTheRoom) {
    Play game("rm_workshop");
    game.HearOut();
    Give(game, "inv_clockhand");
    game.Drag("items/inv_clockhand_slot", "into_cuckoo")
        .Wait(0.6f)
        .Screenshot("cuckoo_0_comes_along")
        .Wait(1)
        .HearOut();
    EXPECT_TRUE(game.IsShown("intr_cuckoo"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "use_clockhand_cuckoo"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// It used to need nothing but its hand.
TEST(ClockHands, AreSetInOldSaves) {
    Play game("rm_workshop");
    game.HearOut();
    for (const char* event : {"use_clockhand", "get_winder"}) PlayerInfo::Instance->SetEventDone(event);
    game.Restart().HearOut();
    EXPECT_FALSE(game.IsShown("into_cuckoo/light"));
    EXPECT_FALSE(game.Find("use_clockhand_cuckoo").IsActive());
    EXPECT_FALSE(game.Find("intr_cuckoo").IsActive());
}

TEST(TideGauge, SaysWhereTheFloatFloats) {
    Play game("rm_quay");
    game.HearOut();
    Give(game, "inv_crank");
    game.Press("into_gauge").Settle().Wait(1).Screenshot("gauge_1_still");
    game.Drag("items/inv_crank_slot", "use_crank_gauge").Wait(1).Screenshot("gauge_2_winds").Wait(3);
    game.Screenshot("gauge_3_wound").Screenshot("gauge_3_wound_wide", 1600, 720);
    const Vec2 dial = Vec2(game.Find("intr_gauge").Position());
    EXPECT_TRUE(game.IsShown("bubble"));  // and the needle can be pulled already
    game.Point(dial + Vec2{0, 90}).Hold();
    for (const Vec2 place : {Vec2{-40, 80}, Vec2{-80, 40}, Vec2{-100, 0}})
        game.Frames(3).Point(dial + place);  // the sun
    game.Frames(3).Release().Wait(1);
    EXPECT_NEAR(game.Find("intr_gauge/signs/needle").Angle(), 90, 0.1f);
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_quay", "float_falls"));
    game.Restart().Press("into_gauge").Settle().Wait(1);
    EXPECT_NEAR(game.Find("intr_gauge/signs/needle").Angle(), 90, 0.1f);

    game.Press(Vec2(game.Find("intr_gauge/needle_there").Position())).Wait(1.6f).Screenshot("gauge_4_falls").Wait(3);
    game.Screenshot("gauge_5_floats").Screenshot("gauge_5_floats_wide", 1600, 720).HearOut();
    game.Press(dial + Vec2{50, 88}).Frames(12).Screenshot("gauge_6_not_the_waves").Wait(2);
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_quay", "use_crank"));
    game.Restart().Press("into_gauge").Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("zz_gauge/afloat"));
    EXPECT_NEAR(game.Find("intr_low_water/signs/needle").Angle(), 330, 0.1f);
    game.Press(Vec2(game.Find("intr_low_water/needle_there").Position())).Wait(1.5f).Screenshot("gauge_7_weed");
    game.Wait(3.5f);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_quay", "use_crank"));
    game.Screenshot("gauge_8_opens").Press("get_gear").Wait(2);
    EXPECT_TRUE(game.IsShown("zz_gauge")) << "the crab is still to be seen";
    game.HearOut();
    game.Restart().Screenshot("gauge_9_later");
    EXPECT_TRUE(game.IsShown("tide_gauge_set"));
    EXPECT_FALSE(game.IsShown("into_gauge/sparkles")) << "there is nothing left to do";
}

// Whoever has seen who holds the float, or where the water is, needn't believe the float first.
TEST(TideGauge, LetsNobodyBeRightTooEarly) {
    for (const char* place : {"held/eyes", "intr_low_water/needle_there"}) {
        SCOPED_TRACE(place);
        Play game("rm_quay");
        game.HearOut();
        Give(game, "inv_crank");
        game.Press("into_gauge").Settle().Wait(1).Drag("items/inv_crank_slot", "use_crank_gauge").Wait(4).HearOut();
        game.Press(Vec2(game.Find(place).Position())).Wait(5).HearOut();
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_quay", "float_falls"));
        game.Press(Vec2(game.Find("intr_low_water/needle_there").Position())).Wait(5);
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_quay", "use_crank"));
    }
}

// The crank used to be enough.
TEST(TideGauge, HasNothingLeftToDoInOldSaves) {
    Play game("rm_quay");
    game.HearOut();
    for (const char* event : {"use_crank_gauge", "use_crank", "get_gear"}) PlayerInfo::Instance->SetEventDone(event);
    game.Restart().HearOut();
    EXPECT_FALSE(game.IsShown("into_gauge/sparkles"));
}

TEST(TideGauge, StaysOpenInOldSaves) {
    Play game("rm_quay");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("use_crank");
    game.Restart().HearOut().Press("into_gauge").Settle().Wait(1);
    for (const char* gone : {"intr_gauge", "intr_low_water", "zz_gauge/hatch", "zz_gauge/held", "zz_gauge/weed"})
        EXPECT_FALSE(game.IsShown(gone)) << gone;
    game.Press("get_gear").Wait(2).HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_quay", "get_gear"));
}

TEST(AnyClockHands, AreTurnedUnderTheirLights) {
    SmallPuzzle game(R"({ "type": "InteractiveCardinalDirections", "_items": ["needle"] })",
                     Patch("needle", {}, R"(, { "type": "InteractiveCardinalDirectionsItem", "_minCorrectAngle": 340,
                               "_maxCorrectAngle": 20, "_correctLights": ["../light"] })") +
                         "," + Patch("light", {}));
    game.Drag(Vec2{0, 30}, Vec2{30, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyClockHands, AreTurnedUnderThoseThatWait) {
    const std::string disc = R"(, { "type": "InteractiveCardinalDirectionsItem", "_minCorrectAngle": 340,
                                    "_maxCorrectAngle": 20 })";
    SmallPuzzle game(R"({ "type": "InteractiveCardinalDirections", "_items": ["first", "next"] })",
                     Patch("first", {}, disc) + "," + Patch("next", {}, disc));
    for (int turn = 0; turn < 2; ++turn) game.Drag(Vec2{0, 30}, Vec2{30, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyClockHands, MayBeginAtAnyAngle) {
    const auto hand = [](const std::string& name, float x, const std::string& angle) {
        return Patch(name, {x, 0},
                     R"(, { "type": "InteractiveCardinalDirectionsItem", "_startAngle": )" + angle +
                         R"(, "_minCorrectAngle": 170, "_maxCorrectAngle": 190 })");
    };
    SmallPuzzle game(R"({ "type": "InteractiveCardinalDirections", "_items": ["a", "b"] })",
                     hand("a", -200, "90") + "," + hand("b", 200, "-45"));
    EXPECT_EQ(game.Find("b").LocalAngle(), 315);
    game.Drag(Vec2(-200, 30), Vec2(-230, 0)).Wait(0.5f).Settle();
    EXPECT_NEAR(game.Find("a").LocalAngle(), 180, 1);
    game.Reopen();
    EXPECT_NEAR(game.Find("a").LocalAngle(), 180, 1) << "as it was left";
}
