#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(WaxFigures, IsWonWhenTheyStandAsInThePhotograph) {
    MiniGame game("mg_wax_figures");
    const auto trade = [&](const std::string& first, const std::string& second) {
        game.Press("figures/" + first).Press("figures/" + second).Settle();
    };
    const std::string start = game.Saved();
    game.Point({-640, 0}).Screenshot("wax_figures_1_start").Press("baker").Screenshot("wax_figures_2_picked");
    game.Wait(0.4f).Press("baker");  // not by a double click
    EXPECT_EQ(game.Saved(), start) << "pressed again, it is let go";

    trade("captain", "girl");
    trade("baker", "sailor");
    trade("fisher", "widow");
    game.Press("lady").Press("girl").Wait(0.2f).Screenshot("wax_figures_3_on_their_way").Settle().Restart();
    trade("lamplighter", "sailor");
    trade("girl", "widow");
    EXPECT_FALSE(game.IsWon());
    trade("sailor", "widow");
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.2f).Screenshot("wax_figures_4_won");
}

TEST(AnyFigures, StayTurnedAsTheyAreAndBehindTheirRailing) {
    const std::string looks = R"({ "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, )";
    const std::string figure =
        looks + R"({ "type": "MmgMainCharactersFigure", "_addObj": "mark" } ], "children": [ { "name": "mark" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" },
        { "type": "MmgMainCharactersStage", "_figures": ["../first", "../second"], "_points": [[-100, 0], [100, 0]], "_startPositions": [1, 0], "_winPositions": [0, 1] } ] },
        { "name": "first", "angle": 12, "components": [ )" +
        figure + R"(, { "name": "second", "components": [ )" + figure + R"(, { "name": "railing" } ])");
    game.Press("first").Press("second").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(game.Find("first").Position().x, -100);
    EXPECT_FLOAT_EQ(game.Find("first").LocalAngle(), 12);
    EXPECT_LT(game.Find("first").SiblingIndex(), game.Find("railing").SiblingIndex());
}
