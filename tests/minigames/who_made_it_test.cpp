#include "interface/pointer_enter_handler.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WhoMadeIt, IsWonWhenEverybodyStandsAboveTheirWork) {
    MiniGame game("mg_who_made_it");
    const std::string start = game.Saved();
    game.Screenshot("who_made_it_1_start").Screenshot("who_made_it_1_start_phone", 1707, 768);
    game.Press("gap_hen").Press("half_cat").Screenshot("who_made_it_2_chosen").Press("gap_hen").Settle();
    game.Press("half_hen").Press("half_bee").Settle().Press("gap_bee").Settle();
    EXPECT_EQ(game.Saved(), start) << "a cat lays no eggs, and another half lets go of the first";

    game.Press("half_hen").Press("gap_hen").Settle();
    EXPECT_TRUE(game.IsShown("finished/hen"));
    EXPECT_EQ(game.Get<PointerEnterHandler>("gap_hen").CursorType(), CURSORTYPE::DEFAULT) << "nothing to do here";
    EXPECT_EQ(game.Get<PointerEnterHandler>("gap_bee").CursorType(), CURSORTYPE::FINGER);
    game.Drag("half_bee/picture", "gap_bee").Settle();
    EXPECT_TRUE(game.IsShown("finished/bee")) << "or it is carried there";
    game.Restart();
    EXPECT_TRUE(game.IsShown("finished/hen"));
    EXPECT_FALSE(game.IsShown("half_hen/picture"));
    for (const std::string who : {"spider", "sheep", "cow", "beaver", "cock"})
        game.Press("half_" + who).Press("gap_" + who).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("half_cat").Press("gap_cat").Wait(1.2f).Screenshot("who_made_it_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("finished/hen")) << "to be looked at";
    game.Screenshot("who_made_it_4_finished");
}
