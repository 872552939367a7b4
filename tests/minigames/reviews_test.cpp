#include "engine/ui/button.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Reviews, AreMeantAsTheyAreWritten) {
    MiniGame game("mg_reviews");
    const auto stick = [&](const std::string& photo) {
        game.Drag("photos/" + photo, "gap_" + photo).Settle();
        EXPECT_FALSE(game.IsShown("photos/" + photo)) << photo;
    };
    game.Screenshot("reviews_1_start").Drag("slider/way/handle", "down").Settle();
    EXPECT_FALSE(game.Get<Button>("stage/down").IsInteractable()) << "there are no more";
    game.Screenshot("reviews_1_last")
        .Drag("slider/way/handle", "up")
        .Settle()
        .Press("down")
        .Settle()
        .Press("down")
        .Settle();
    game.Drag("photos/tears", "gap_dark").Settle();
    EXPECT_TRUE(game.IsShown("photos/tears"));
    stick("tears");
    stick("dark");
    game.Screenshot("reviews_2_truth").Press("page_on").Settle().Restart().Press("up").Settle();
    stick("air");
    EXPECT_FALSE(game.IsWon());
    stick("show");
    game.Press("page_on").Settle();
    stick("seat");
    game.Drag("photos/house", "gap_house").Wait(1).Screenshot("reviews_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
