#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(NightOut, IsWonByNineTracesOnEitherHalf) {
    MiniGame game("mg_night_out");
    const auto counter = [&] { return game.Get<Text>("stage/counter/number").GetText(); };
    const std::string start = game.Saved();
    game.Screenshot("night_out_1_start").Screenshot("night_out_1_start_phone", 1707, 768);
    game.Point(Vec2{-296, -60}).Hold().Release().Frames(2).Screenshot("night_out_2_missed").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Press("feather_out").Press("button_home").Press("sweet_home").Settle();
    EXPECT_EQ(counter(), "3/9");
    EXPECT_TRUE(game.IsShown("feather_home/found")) << "it is marked on both";
    game.Restart();
    EXPECT_EQ(counter(), "3/9");
    for (const char* trace : {"eye_out", "crumbs_out", "ticket_home", "leaf_out", "paw_out"})
        game.Press(trace).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("sign_home").Wait(0.5f).Screenshot("night_out_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Where something differs nothing needs to be seen before it is found.
TEST(NightOut, FindsWhatHasNoPicture) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgInvitationStage", "_zoneGroups": [ { "_zones": ["trace"] } ], "_differencesLeft": "count", "_redSparkle": "spark", "_back": "back" } ], "children": [
          { "name": "back", "components": [ { "type": "UiRect", "_sizeDelta": [900, 500] }, { "type": "EmptyGraphic" }, { "type": "PointerEventsHandler" } ] },
          { "name": "trace", "components": [ { "type": "UiRect" }, { "type": "EmptyGraphic" }, { "type": "MgInvitationZone", "_emptyGraphic": ".", "_correctImage": "found" } ], "children": [
            { "name": "found", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] } ] },
          { "name": "count", "components": [ { "type": "UiRect" }, { "type": "Text", "_isRaycastTarget": false } ] }, { "name": "spark" } ] } ])");
    EXPECT_FALSE(game.IsShown("found"));
    game.Press("trace").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// The group doesn't lie below the stage. While it can't be seen, or is no longer played with, it is deaf.
TEST(AnyNightOut, FadesWithTheGroupThatItsStageNames) {
    SmallGame game("[" +
                   Thing("stage", {}, R"({ "type": "UiRect" }, { "type": "MgInvitationStage", "_gameGroup": "../both",
                                          "_back": "../both/back", "_zoneGroups": [ { "_zones": ["../both/zone"] } ] })") +
                   "," +
                   Thing("both", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" })",
                         Picture("back", {200, 0}, Listens) + "," +
                             Picture("zone", {},
                                     R"({ "type": "MgInvitationZone", "_emptyGraphic": ".", "_correctImage": "mark" })",
                                     Picture("mark", {}))) +
                   "]");
    game.Manager().ResetMg();
    game.Wait(0.3f);
    EXPECT_LT(game.Get<CanvasGroup>("both").Alpha(), 0.7f);
    game.Settle().Press("both/zone").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.PlaceToPress(game.Find("both/back")));
}
