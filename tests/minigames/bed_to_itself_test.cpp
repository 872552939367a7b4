#include "tests/minigames/mini_game.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <regex>

TEST(BedToItself, IsWonWhenOnlyTheCatIsLeftOver) {
    MiniGame game("mg_bed_to_itself");
    const auto look = [&](std::initializer_list<int> beds) {
        for (const int bed : beds) game.Press("bed_" + std::to_string(bed)).Settle();
    };
    game.Screenshot("bed_to_itself_1_start").Screenshot("bed_to_itself_1_start_phone", 1707, 768);
    const std::string start = game.Saved();
    game.Press("bed_1").Settle().Press("bed_2").Wait(1.6f);
    for (const char* blanket : {"bed_1/blanket", "bed_2/blanket"})
        EXPECT_NEAR(game.Find(blanket).LocalScale().y, 0.5, 0.01) << "both can be looked at for a while";
    game.Settle();
    EXPECT_EQ(game.Saved(), start) << "a frog and a cow";
    look({3, 3});
    EXPECT_EQ(game.Saved(), start) << "put back";
    look({7, 1, 12});
    const std::string left = game.Saved();
    EXPECT_NE(left, start);
    game.Restart();
    EXPECT_EQ(game.Saved(), left) << "the cow still waits for hers";
    const std::string leftLongAgo = std::regex_replace(left, std::regex(R"(,""\])"), "]");
    ASSERT_NE(leftLongAgo, left);
    game.Load(leftLongAgo);  // when the couples didn't wish for anything yet
    look({2});
    game.Screenshot("bed_to_itself_2_half");
    look({3, 11, 4, 9, 5, 13, 8, 6});
    EXPECT_FALSE(game.IsWon());
    look({6, 10});

    const std::string together = game.Saved();
    game.Screenshot("bed_to_itself_3_together");
    game.Press("couple_lion").Settle().Press("free_crown").Wait(1.2f).Screenshot("bed_to_itself_4_no").Settle();
    EXPECT_EQ(game.Saved(), together) << "he would rather have a comb";
    for (const auto& [who, what] :
         {std::pair("lion", "comb"), {"frog", "crown"}, {"rabbit", "hat"}, {"cow", "bell"}, {"bear", "honey"}})
        game.Press("free_" + std::string(what)).Settle().Press("couple_" + std::string(who)).Settle();
    game.Restart();
    EXPECT_FALSE(game.IsWon());
    game.Press("couple_chicken").Settle().Press("free_egg").Settle().Screenshot("bed_to_itself_5_won");
    EXPECT_TRUE(game.IsWon());
}

// Two pairs whose steps only show a picture, and a bar that counts them.
TEST(TwoPairs, LieOpenForAMomentAndCloseAgain) {
    std::string things;
    for (const auto& [name, pair, x] :
         {std::tuple("a", "b", -300), std::tuple("b", "a", -100), std::tuple("c", "d", 100), std::tuple("d", "c", 300)})
        things +=
            R"(, { "name": ")" + std::string(name) + R"(", "at": [)" + std::to_string(x) +
            R"(, 0], "components": [ { "type": "UiRect" }, { "type": "Image" },
            { "type": "Button", "OnClick": [ { "target": "..:MgLastpageStage", "method": "OnObjectClick", "argument": "." } ] },
            { "type": "MgLastpageObject", "_pair": "../)" +
            pair +
            R"(", "_clickSteps": [ { "PUTONLOCATION": "open" } ], "_onPairFoundSteps": [ { "PUTONLOCATION": "mark" } ],
              "_onWrongPairFoundSteps": [ { "REMOVEFROMLOCATION": "open" } ], "_resetSteps": [ { "REMOVEFROMLOCATION": "open" }, { "REMOVEFROMLOCATION": "mark" } ] } ],
            "children": [ { "name": "open" }, { "name": "mark" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgLastpageStage", "_objectsToClick": ["a", "b", "c", "d"], "_progressBar": "bar" } ], "children": [
        { "name": "bar", "components": [ { "type": "MgProgressBar", "_marks": ["1", "2", "3", "4"] } ], "children": [ { "name": "1" }, { "name": "2" }, { "name": "3" }, { "name": "4" } ] })" +
        things + "] } ]");
    EXPECT_FALSE(game.IsShown("a/open"));
    const std::string start = game.Saved();
    game.Load(std::regex_replace(start, std::regex("0,0,0,0"), "1,1,0,0"));
    EXPECT_TRUE(game.IsShown("a/open") && game.IsShown("a/mark")) << "whoever comes back finds them as they were";
    game.Load(start);

    EXPECT_FALSE(game.IsShown("a/open"));
    game.Press("a").Press("c").Wait(0.4f);
    EXPECT_TRUE(game.IsShown("a/open") && game.IsShown("c/open"));
    game.Settle();
    EXPECT_FALSE(game.IsShown("a/open") || game.IsShown("c/open"));
    game.Press("a").Press("b").Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsShown("a/open") && game.IsShown("b/open"));
    EXPECT_TRUE(game.IsShown("bar/2") && !game.IsShown("bar/3"));
    EXPECT_FALSE(game.PlaceToPress(game.Find("a"))) << "it is found";

    game.Press("c").Settle();
    game.Reset().Settle();
    EXPECT_FALSE(game.IsShown("a/open") || game.IsShown("c/open") || game.IsShown("bar/1"));
    game.Skip().Settle();
    EXPECT_TRUE(game.IsShown("d/open"));
    game.Until("all are found", [&] { return game.IsWon(); });
}
