#include "minigames/way_to_bath/way_to_bath.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(WayToBath, IsShortOnceEveryDetourIsFoldedAway) {
    MiniGame game("mg_way_to_bath");
    game.Point({-600, -300}).Screenshot("way_to_bath_1_start").Screenshot("way_to_bath_1_start_phone", 1600, 720);
    game.Press("column_2").Settle();
    EXPECT_TRUE(game.IsShown("pair")) << "the pointer is still there";
    game.Point({-600, -300}).Frames(2);
    EXPECT_FALSE(game.IsShown("pair"));
    game.Press("column_2").Settle().Restart().Press("row_3/peg").Settle();
    game.Point(game.Find("column_5/peg").Position()).Frames(4).Screenshot("way_to_bath_2_pair");
    game.Press("column_5").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("column_5").Settle();
    game.Screenshot("way_to_bath_3_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(WayToBath, UnfoldsItselfWhenNothingIsLeftToFold) {
    MiniGame game("mg_way_to_bath");
    const std::string start = game.Saved();
    for (const char* fold : {"row_2/peg", "row_2/peg", "column_5", "column_5", "column_5", "column_5"})
        game.Press(fold).Settle();
    const std::string almost = game.Saved();
    EXPECT_NE(almost, start) << "there is one more fold, though the road is gone";
    game.Press("column_5").Wait(0.4f);
    const std::string lost = game.Saved();
    EXPECT_NE(lost, almost);
    game.Reopen().Wait(0.5f).Screenshot("way_to_bath_4_lost");
    EXPECT_EQ(game.Saved(), lost) << "whoever left it so sees why it begins anew";
    game.Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

TEST(WayToBath, BeginsAnewOnAMapOfAnotherSize) {
    MiniGame game("mg_way_to_bath");
    auto former = SavedState<MG::RoadMap::State>(game);
    former.ColsState = {false, false, false, true, true, false, true, true, false, false};
    LoadState(game, former);
    EXPECT_TRUE(game.IsShown("tile_4") && game.IsShown("tile_12"));
    game.Press("column_2").Settle();
    EXPECT_FALSE(game.IsShown("tile_4"));
}

// What carries its parts as they slide waits switched off, and so does what moves in the end.
TEST(AnyWayToBath, CanBeFoldedWithoutStages) {
    std::string tiles;
    for (int i = 0; i < 8; ++i) tiles += (i ? "," : "") + Picture("tile_" + std::to_string(i), {});
    const auto place = [](const std::string& name) { return R"({ "active": false, "name": ")" + name + "\" },"; };
    for (const std::string marks : {"", R"("_selectorCursor": "hand", "_selectorRect": "frame",)"}) {
        SmallGame game(
            "[" +
                Thing("map", {},
                      R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgRoadMapController", )" + marks +
                          R"(
                             "_tiles": ["whole/tile_*"], "_columnsCount": 2, "_targetRemoveRows": [1, 2],
                             "_rowsHandlers": ["fold"], "_mainRoot": "whole", "_backgroundRoot": "below",
                             "_moveFirstRoot": "upper", "_moveSecondRoot": "lower",
                             "_animation": "flag", "_animWinClipName": "grows" })",
                      Thing("whole", {}, "", tiles) + "," + place("below") + place("upper") + place("lower") +
                          place("hand") + Picture("frame", {}) + "," + Picture("fold", {}, Listens) +
                          R"(, { "name": "flag", "active": false, "components": [
                             { "type": "ClipPlayer", "_clips": ["clips/grows"] } ] })") +
                "]",
            "MgRoadManager");
        game.Press("fold").Wait(0.1f);
        EXPECT_TRUE(game.IsShown("upper/tile_0"));
        game.Wait(2).Settle();
        EXPECT_TRUE(game.IsWon());
    }
}

TEST(AnyWayToBath, IsAsBeforeAfterALoss) {
    std::string tiles;
    for (int i = 0; i < 8; ++i) tiles += (i ? "," : "") + Picture("tile_" + std::to_string(i), {});
    SmallGame game(
        "[" +
            Thing("map", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgRoadMapController",
                                  "_tiles": ["whole/tile_*"], "_columnsCount": 2, "_targetRemoveRows": [2],
                                  "_rowsHandlers": ["fold"], "_mainRoot": "whole", "_backgroundRoot": "below",
                                  "_moveFirstRoot": "upper", "_moveSecondRoot": "lower", "_selectorCursor": "hand",
                                  "_selectorRect": "frame", "_failTasks": [ { "type": "MgStageTaskSteps", "_steps": [
                                      { "PUTONLOCATION": "rain" }, { "WAITFORSECONDS": 1 } ] } ] })",
                  Thing("whole", {}, "", tiles) + "," + Thing("below", {}, "") + "," + Thing("upper", {}, "") + "," +
                      Thing("lower", {}, "") + "," + Thing("hand", {}, "") + "," + Picture("frame", {}) + "," +
                      Picture("fold", {}, Listens) + "," + Off(Picture("rain", {0, 200}))) +
            "]",
        "MgRoadManager");
    game.Press("fold").Wait(0.8f);
    EXPECT_TRUE(game.IsShown("rain"));
    game.Wait(2).Settle();
    EXPECT_FALSE(game.IsShown("rain"));
}
