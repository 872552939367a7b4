#include "engine/text/text.h"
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
