#include "core/saving/saver_adapter.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {
const std::vector<std::string> Snow = {"hare", "sledge", "captain", "duck"},
                               Sand = {"pirate", "turtle", "bicycle", "rooster"},
                               Flour = {"cat", "mouse", "ball", "girl"};
}  // namespace

TEST(Footprints, LeadEverybodyToTheirPage) {
    MiniGame game("mg_footprints");
    const auto bring = [&](const std::string& who) { game.Drag("loose/" + who + "/figure", "board").Settle(); };
    game.Point({-600, -300}).Screenshot("footprints_1_snow");
    const std::string start = game.Saved();
    bring("turtle");
    EXPECT_EQ(game.Saved(), start) << "no turtle in the snow";
    EXPECT_TRUE(game.IsShown("loose/turtle"));
    for (const std::string& who : Snow) bring(who);
    game.Screenshot("footprints_2_sand");
    for (int i = 0; i < 3; ++i) bring(Sand[i]);
    game.Wait(1).Screenshot("footprints_3_almost").Restart();
    EXPECT_FALSE(game.IsShown("loose/turtle"));
    bring(Sand[3]);
    game.Screenshot("footprints_4_flour");
    for (const std::string& who : Flour) {
        bring("snail");
        EXPECT_TRUE(game.IsShown("loose/snail/figure")) << "it is from another book";
        bring(who);
    }
    game.Screenshot("footprints_5_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Footprints, BeginAnewFromWhatCannotBe) {
    MiniGame game("mg_footprints");
    for (const char* saved : {R"({"CurrentLevel":7,"State":[]})", R"({"CurrentLevel":0,"State":[1,1]})",
                              R"({"CurrentLevel":0,"State":[1,2,3,4]})", R"({"CurrentLevel":3,"State":[1]})"}) {
        SaverAdapter::SetString("mg_footprints", saved);
        game.CloseAndReopen();
        game.Drag("loose/duck/figure", "board").Settle();
        EXPECT_EQ(game.Saved(), R"({"CurrentLevel":0,"State":[4]})") << saved;
    }
}

TEST(AnyFootprints, AreAWholeGameByThemselves) {
    SmallGame game(
        "[" + Thing("page", {}, R"({ "type": "BoxCollider2D", "_size": [200, 200] }, { "type": "ActionList" },
                                     { "type": "PaperPendryarchive", "_puzzles": ["../tray/scrap"] })") +
            "," + Thing("tray", {-300, 0}, "", Cutout("scrap", {}, R"({ "type": "PuzzlePendryarchive" })")) + "]",
        R"({ "type": "MmgPendryarchive", "_papers": ["page"] })");
    EXPECT_FALSE(game.IsWon());
    game.Drag({-300, 0}, {0, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}
