#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Runaways, IsWonWhenEverybodyRunsFromWhoeverIsBehind) {
    MiniGame game("mg_runaways");
    game.Screenshot("runaways_1_start").Screenshot("runaways_1_wide", 1600, 720);
    const std::string start = game.Saved();
    game.Press("tub").Settle();
    EXPECT_NE(game.Saved(), start) << "all can go to the centre";
    const std::string moved = game.Saved();
    game.Press("dog").Settle();
    EXPECT_EQ(game.Saved(), moved) << "two places away";
    game.Reset();
    for (const char* rider : {"mouse", "tub", "cat", "mouse", "dog", "elephant", "tub", "dog"})
        game.Press(rider).Settle();
    game.Wait(1.5f).Screenshot("runaways_2_won").Wait(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(Runaways, MayBeMereButtons) {
    const auto button = [](const char* name, const char* x) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "CanvasGroup" },
                  { "type": "Button", "OnClick": [ { "target": "..:MG::Teamsthings::MmgTeamsthingsStage", "method": "OnObjectClick", "argument": "." } ] } ],
                  "children": [ { "name": "light", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Teamsthings::MmgTeamsthingsStage", "_objectsToMove": ["red", "blue"], "_winState": ["blue", "red"], "_centerPosition": "centre" } ], "children": [ )" +
        button("red", "-200") + button("blue", "200") + R"({ "name": "centre" } ] } ])");
    for (const char* object : {"red", "blue", "red"}) game.Press(object).Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
