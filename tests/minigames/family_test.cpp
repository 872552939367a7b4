#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Family, IsWonAlongTheRibbons) {
    MiniGame game("mg_family");
    const auto trade = [&](const char* first, const char* second) {
        game.Press(first).Settle().Press(second).Settle();
    };
    game.Point({-640, 0}).Screenshot("family_1_start").Press("boy").Settle().Wait(0.2f).Screenshot("family_2_picked");
    EXPECT_FALSE(game.PlaceToPress(game.Find("baker"))) << "no ribbon leads there";
    game.Press("boy").Settle();
    EXPECT_TRUE(game.PlaceToPress(game.Find("baker")));

    trade("sailor", "captain");
    trade("boy", "fisher");
    trade("fisher", "lamplighter");
    trade("sailor", "widow");
    trade("boy", "girl");
    game.Restart();
    trade("lamplighter", "girl");
    trade("captain", "girl");
    game.Press("girl").Settle().Press("baker").Wait(0.4f).Screenshot("family_3_on_their_way").Settle();
    trade("girl", "lady");
    EXPECT_FALSE(game.IsWon());
    trade("baker", "widow");
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.2f).Screenshot("family_4_won");
}

// The light of the link lies over one of them.
TEST(AnyFamily, CanBeWonInAPlainScene) {
    const std::string family = R"({ "type": "MG::Thegrayfamily::MgThegrayfamily)";
    SmallGame game(Stage(
        family + R"(Stage", "_items": ["aunt", "uncle"], "_slots": ["nail_*"],
    "_edges": [ { "Slot1": "nail_1", "Slot2": "nail_2", "SelectLight": "link" } ], "_startState": [1, 0], "_winState": [0, 1] })",
        Thing("nail_1", {-100, 0}, family + R"(Slot" })") + "," + Thing("nail_2", {100, 0}, family + R"(Slot" })") +
            "," + Picture("aunt", {}, family + R"(Item" })") + "," + Picture("uncle", {}, family + R"(Item" })") + "," +
            Picture("link", {100, 0}, R"({ "type": "CanvasGroup" })")));
    game.WinBy({"aunt", "uncle"});
}
