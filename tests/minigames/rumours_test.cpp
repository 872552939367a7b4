#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Rumours, GrowAlongTheLineAboveAndBelowWater) {
    MiniGame game("mg_rumours");
    const auto order = [&](const std::string& board, const std::string& kind, const std::string& item) {
        const auto liesAt = [&](int number, int place) {
            const Vec2 way = game.Find(item + std::to_string(number)).Position() -
                             game.Find(board + "/" + kind + std::to_string(place)).Position();
            return way.Length() < 1;
        };
        for (int place = 1; place <= 4; ++place)
            for (int other = place + 1; other <= 5; ++other)
                if (liesAt(other, place)) {
                    EXPECT_FALSE(game.IsWon());
                    game.Drag(item + std::to_string(place), item + std::to_string(other)).Wait(1);
                }
    };
    game.Point({-640, 300}).Screenshot("rumours_1_start");
    game.Press("told_line_5/loupe").Wait(0.5f).Screenshot("rumours_2_large").Press(Vec2{0, 50}).Wait(0.5f);

    order("people", "photo_", "told_picture_");
    game.Screenshot("rumours_3_half").Restart();
    order("people", "words_", "told_line_");
    game.Settle().Wait(2).Point({-640, 300}).Screenshot("rumours_4_below");
    EXPECT_FALSE(game.IsWon());

    order("fish", "photo_", "heard_picture_");
    order("fish", "words_", "heard_line_");
    game.Wait(0.8f).Screenshot("rumours_5_actual_size").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Its second stage waits switched off.
TEST(Clues, AreReadLargeAndPinnedWhereTheyBelong) {
    const auto board = [](const std::string& name, const std::string& stage, const std::string& fields) {
        const auto note = [](const std::string& number, const std::string& x) {
            return R"({ "name": "place_)" + number + R"(", "at": [)" + x +
                   R"(, 0], "angle": 5, "components": [ { "type": "MgInvestigationBoardContainer", "_swapItem": "note" } ], "children": [
                { "name": "note", "angle": 3, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgInvestigationBoardSwapItem", "_greenLight": "green",
                    "_redLight": "red", "_bigNoteGroup": "big" } ], "children": [ { "name": "green" }, { "name": "red" },
                    { "name": "words", "components": [ { "type": "UiRect" }, { "type": "Text", "_text": "note )" +
                   number + R"(", "_isRaycastTarget": false } ] },
                    { "name": "open", "at": [0, -80], "components": [ { "type": "UiRect", "_sizeDelta": [40, 40] }, { "type": "Image" },
                        { "type": "Button", "OnClick": [ { "target": "..:MgInvestigationBoardSwapItem", "method": "ShowBigNote" } ] } ] },
                    { "name": "big", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CanvasGroup" },
                        { "type": "Button", "OnClick": [ { "target": "..:MgInvestigationBoardSwapItem", "method": "CloseBigNote" } ] } ], "children": [
                        { "name": "large", "components": [ { "type": "UiRect" }, { "type": "Text", "_isRaycastTarget": false } ] } ] } ] } ] }, )";
        };
        return R"({ "name": ")" + name + R"(", "scale": 0.6, "components": [ { "type": "CanvasGroup" }, { "type": ")" +
               stage + R"(", "_swapController": "board")" + fields + R"( } ], "children": [
            { "name": "board", "components": [ { "type": "UiRect", "_sizeDelta": [900, 500] }, { "type": "Image" }, { "type": "PointerEventsHandler" },
                { "type": "MgInvestigationBoardSwapController", "_tempParent": "../moving", "_board": ".",
                    "_containersInfo": [ ["../place_1", "../place_2"], ["../place_2", "../place_1"] ] } ] }, )" +
               note("1", "-200") + note("2", "200") + R"({ "name": "moving" } ] })";
    };
    SmallGame game("[ " + board("first", "MgInvestigationBoardFirstStage", "") + R"(, { "active": false, )" +
                   board("second", "MgInvestigationBoardSecondStage",
                         R"(, "_bottleAssy": "/game/bottle", "_bottleAssyPosition": "/game/here")")
                       .substr(1) +
                   R"(, { "name": "bottle", "active": false }, { "name": "here", "at": [50, 60] } ])");
    game.Press("first/place_1/note/open").Wait(0.5f);
    EXPECT_EQ(game.Get<Text>("game/big/large").GetText(), "note 1");
    EXPECT_EQ(game.Find("game/big").Angle(), 0) << "however the small one hangs";
    EXPECT_NEAR(game.Get<UiRect>("game/big").WorldBox().Size().x, 1366, 1) << "however small the board is";
    EXPECT_NEAR(game.Find("first/place_1/note").Angle(), 8, 0.01f);
    game.Press(Vec2(0, 0)).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("game/big"));

    game.Press("first/place_1/note").Press("first/place_2/note").Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("second/place_1/note") && !game.IsWon());
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("bottle"));
    EXPECT_NEAR(game.Find("bottle").Position().x, 50, 1);
}
