#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TwoPlayers, AreOneBeastOnceTheirLabelIsRead) {
    MiniGame game("mg_two_players");
    game.Screenshot("two_players_1_start").Drag("pieces/horse", "halves/dog").Settle();
    EXPECT_TRUE(game.IsShown("pieces/horse"));
    game.Drag("pieces/horse", "halves/horse").Settle();
    for (const char* tapped : {"pieces/cat", "pieces/fish", "halves/fish"})
        game.Press(tapped).Wait(0.5f);  // not the cat
    game.Settle();
    EXPECT_FALSE(game.IsShown("beast_1/alive")) << "nobody has read yet what it is";
    game.Press("beast_1/label").Settle().Screenshot("two_players_2_first");
    EXPECT_TRUE(game.IsShown("beast_1/alive"));
    game.Restart();
    EXPECT_TRUE(game.IsShown("beast_1/alive"));

    const std::vector<std::pair<std::string, std::string>> others{
        {"rabbit", "snail"}, {"elephant", "rooster"}, {"cat", "dog"}};
    for (std::size_t i = 0; i < others.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        game.Press("beast_" + std::to_string(i + 2) + "/label").Settle();
        for (const std::string& end : {others[i].first, others[i].second})
            game.Drag("pieces/" + end, "halves/" + end).Wait(1);
    }
    game.Screenshot("two_players_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Conditions, AreNotMetByStepsThatAResetHasBrokenOff) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Studylegends::StudylegendsController", "_cellsObjects": ["ornament", "button"] } ], "children": [
        { "name": "ornament" },
        { "name": "button", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
            { "type": "MG::Studylegends::Button", "_steps": [ { "WAITFORSECONDS": 1 }, { "PUTONLOCATION": "/game/stage/lamp" } ] } ] },
        { "name": "lamp", "active": false }
    ] } ])");
    game.Press("button").Wait(0.5f);
    game.Reset().Wait(2);
    EXPECT_FALSE(game.IsShown("lamp") || game.IsWon());
    game.Press("button").Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTwoPlayers, TakeBackWhatTheyHaveShown) {
    SmallGame game(
        Stage(R"({ "type": "MG::Studylegends::StudylegendsController", "_cellsObjects": ["switch", "other"] })",
              Picture("switch", {}, R"({ "type": "MG::Studylegends::Button", "_steps": [
                                         { "PUTONLOCATION": "../legend" } ] })") +
                  "," + Picture("other", {200, 0}, R"({ "type": "MG::Studylegends::Button" })") + "," +
                  Off(Picture("legend", {0, 200}))));
    game.Press("stage/switch").Settle();
    EXPECT_TRUE(game.IsShown("stage/legend"));
    game.CloseAndReopen();
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/legend"));
}
