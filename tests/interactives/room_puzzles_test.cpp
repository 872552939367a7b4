#include "core/saving/saver_adapter.h"
#include "engine/ui/image.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(CrossedWires, HangWithoutACrossingOnlyWhereTheyBelong) {
    OpenPuzzle game("rm_hall_of_switches", "crossed_wires");
    const auto plug = [&](int wire, int socket) {
        game.Drag("plugs/plug_" + std::to_string(wire), "sockets/socket_" + std::to_string(socket)).Settle().Wait(1);
    };
    const auto isIn = [&](int wire, int socket) {
        const Vec2 place = game.Find("plug_" + std::to_string(wire)).Position();
        return (place - game.Find("socket_" + std::to_string(socket)).Position()).Length() < 1;
    };
    EXPECT_FALSE(game.IsShown("bell_1/glad"));
    plug(1, 1);
    EXPECT_TRUE(isIn(1, 6)) << "a round plug in a square socket";
    plug(1, 2);
    EXPECT_TRUE(isIn(1, 6)) << "another one is plugged in there";
    plug(2, 4);
    plug(6, 7);
    plug(1, 2);
    EXPECT_TRUE(isIn(1, 2) && isIn(6, 7));
    plug(5, 8);
    EXPECT_TRUE(game.IsShown("bell_1/glad"));
    plug(3, 1);
    plug(4, 5);
    EXPECT_FALSE(game.IsWon());
    plug(3, 3);
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(LateComet, ComesOnlyWhereTheWaysCross) {
    OpenPuzzle game("rm_observatory", "late_comet");
    const auto join = [&](const char* first, const char* second) { game.Press(first).Settle().Press(second).Settle(); };
    const auto isJoined = [&](const char* line) { return game.Get<Fillable>(line).FillAmount() == 1; };
    join("frog", "crown");
    EXPECT_TRUE(isJoined("line_frog")) << "which is nice for both, and leads nowhere";
    join("hook", "mouse_face");
    game.Press("cheese_wedge").Settle();
    EXPECT_TRUE(isJoined("line_mouse_face")) << "who was tried in vain is chosen now";
    EXPECT_FALSE(isJoined("line_hook"));
    join("fish", "hook");
    join("bone", "dog_face");
    join("locked", "key");
    EXPECT_FALSE(game.IsWon());
    join("umbrella", "sweat_droplets");
    game.Wait(3).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(Gazes, TurnToTheWallWhenTheyAreWronged) {
    OpenPuzzle game("rm_crooked_gallery", "gazes");
    game.Press("captain_1").Settle();
    EXPECT_TRUE(game.IsShown("captain_1/back"));
    EXPECT_TRUE(game.IsShown("boy_1")) << "nothing has happened yet";
    game.Press("boy_1").Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("captain_1"));
    EXPECT_TRUE(game.IsShown("captain_2/picture"));
}

TEST(SleepyShelves, StayAwakeOnceTheyAre) {
    OpenPuzzle game("rm_toy_loft", "sleepy_shelves");
    const auto place = [&](const char* toy) { return Vec2(game.Find(toy).Position()); };
    const Vec2 first = place("shelf_1/bear");
    game.Press("shelf_1/bear").Settle().Press("shelf_1/rabbit").Settle();
    EXPECT_EQ(place("shelf_1/rabbit"), first);
    game.Press("shelf_1/cat").Settle().Press("shelf_1/rabbit").Settle();
    EXPECT_EQ(place("shelf_1/rabbit"), first) << "it is where it belongs";
    game.Press("shelf_1/bear").Settle().Press("shelf_1/elephant").Settle();
    game.Press("shelf_1/bear").Settle().Press("shelf_1/cat").Settle().Wait(1);
    game.Press("shelf_2/mouse").Settle().Press("shelf_2/penguin").Settle();

    game.Restart("rm_toy_loft");
    game.Open();
    EXPECT_EQ(place("shelf_1/rabbit"), first) << "the first shelf is awake";
    EXPECT_FALSE(game.IsShown("dark_2"));
    EXPECT_TRUE(game.IsShown("dark_3"));
}

TEST(SleepyShelves, HearAPressOnWhoeverIsJustPassed) {
    OpenPuzzle game("rm_toy_loft", "sleepy_shelves");
    const auto place = [&](const char* toy) { return Vec2(game.Find(toy).Position()); };
    game.Touch(place("shelf_1/rabbit")).Settle().Touch(place("shelf_1/elephant")).Wait(0.7f);
    game.Touch(place("shelf_1/cat")).Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("shelf_1/cat/chosen"));
}

// While its close-up shrinks, the shelves pass below the flask in the player's hand.
TEST(HeavyLight, TakesNoFlaskWhileItIsShut) {
    OpenPuzzle game("rm_apothecary", "heavy_light");
    const std::string before = SaverAdapter::GetString("intr_heavy_light");
    for (int frames = 9; frames <= 13; ++frames) {
        const Vec2 place = *game.PlaceToPress(game.Find("smoke"));
        game.Point(place).Hold().Frames(5).Point(place + Vec2{70, 50}).Frames(3);
        game.PressKey(Key::Escape).Frames(frames).Release().Settle();
        EXPECT_EQ(SaverAdapter::GetString("intr_heavy_light"), before);
        game.Open();
    }
}

TEST(ClockworkBird, BeginsAnewAfterAWrongTouch) {
    OpenPuzzle game("rm_menders_studio", "clockwork_bird");
    for (const char* part : {"belly", "wing", "tail"}) game.Press(part).Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsShown("intr_clockwork_bird/belly")) << "it is to be wound up once more";
    for (const char* part : {"belly", "wing", "neck", "tail", "breast"}) game.Press(part).Settle().Wait(0.6f);
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(MouseScales, AreLoadedByPressesToo) {
    OpenPuzzle game("rm_paper_cabinet", "mouse_scales");
    const auto lay = [&](const char* thing, const char* pan) {
        game.Press(thing).Wait(0.3f).Press(Vec2(game.Find(pan).Position())).Settle().Wait(0.8f);
        return game.Find(thing).Parent()->Parent()->Name();
    };
    EXPECT_EQ(lay("seal", "right"), "right");
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(lay("blanket", "left"), "left");
    game.Wait(2).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(LemonInk, TakesItsTimeToDarken) {
    OpenPuzzle game("rm_room_of_signs", "lemon_ink");
    const Vec2 candle = game.Find("intr_lemon_ink/candle").Position(), moon = game.Find("spot_moon").Position();
    const std::string begun = SaverAdapter::GetString("intr_lemon_ink");
    game.Point(candle).Hold().Frames(3).Point(moon).Frames(5).Point({0, 0}).Frames(5);
    EXPECT_EQ(SaverAdapter::GetString("intr_lemon_ink"), begun) << "only passed over";
    game.Point(moon).Wait(4);
    EXPECT_NE(SaverAdapter::GetString("intr_lemon_ink"), begun);
}

TEST(Organs, AnswerAMistakeEachInItsWay) {
    OpenPuzzle game("rm_carousel_room", "organs");
    const auto play = [&](const std::string& organ, std::initializer_list<const char*> keys) {
        for (const std::string key : keys) game.Press(organ + "/" + key).Settle();
    };
    game.Press("asleep_2").Wait(0.1f);
    EXPECT_NE(game.Find("label_2").LocalAngle(), 0) << "its turn hasn't come";
    play("strict", {"short", "long", "middle", "long"});
    EXPECT_FALSE(game.IsShown("lit_short") || game.IsShown("plays_1")) << "it wants to hear everything again";
    play("strict", {"short", "middle", "long"});
    EXPECT_TRUE(game.IsShown("plays_1"));
    play("shy", {"rooster", "owl", "parrot", "owl"});
    EXPECT_TRUE(game.IsShown("plays_2"));
    play("accounts", {"one", "three", "two", "three"});
    EXPECT_TRUE(game.IsShown("plays_3")) << "what was right stays so";
}

TEST(TwoGrabs, FollowTheMouseFromCaseToCase) {
    OpenPuzzle game("rm_penny_arcade", "two_grabs");
    const auto shadow = [&](const char* grab) { return Vec2(game.Find(grab).Position()); };
    game.Press("left_case/left_boot").Settle().Wait(1.5f);
    EXPECT_TRUE(game.IsShown("won_left_boot"));
    const Vec2 glove = game.Find("right_case/right_glove").Position(), left = shadow("left_case/tool");
    game.Point(glove).Frames(3);
    const Vec2 right = shadow("right_case/tool");
    EXPECT_LT(std::abs(right.x - glove.x), 5) << "nobody needs to press for that";
    game.Point(glove + Vec2(0, 150)).Frames(3);
    EXPECT_GE(shadow("right_case/tool").y, right.y) << "who points further up means further back";
    game.Point(glove).Frames(3);
    game.Press(Vec2(game.Find("won_left_boot").Position())).Settle().Wait(1.5f);
    EXPECT_EQ(shadow("right_case/tool"), right) << "that is the tray of the other one";
    EXPECT_NE(shadow("left_case/tool"), left);
}

TEST(TwoGrabs, LiftWhatTheyTouchFromItsMiddle) {
    OpenPuzzle game("rm_penny_arcade", "two_grabs");
    const float boot = game.Find("left_case/left_boot").Position().x;
    game.Press(Vec2(game.Find("left_case/left_boot").Position()) - Vec2(36, 0)).Wait(0.6f);
    EXPECT_NEAR(game.Find("left_case/tool").Position().x, boot, 1);
    EXPECT_FALSE(game.IsShown("left_case/tool/hangs/grab/open"));
}
