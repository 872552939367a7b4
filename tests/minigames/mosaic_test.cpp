#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Mosaic, IsWonWhenBothStreamsRunThrough) {
    MiniGame game("mg_mosaic");
    const std::string start = game.Saved();
    game.Screenshot("mosaic_1_start").Press("crab").Wait(0.2f).Screenshot("mosaic_2_picked").Press("crab").Settle();
    EXPECT_EQ(game.Saved(), start) << "pressed again, it is let go";

    const std::pair<const char*, const char*> trades[] = {
        {"angelfish", "octopus"}, {"crab", "dolphin"},  {"squid", "turtle"},      {"crab", "squid"},
        {"jellyfish", "shell"},   {"lobster", "whale"}, {"jellyfish", "lobster"}, {"seal", "fish"}};
    for (const auto& [first, second] : trades) game.Press(first).Settle().Press(second).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("mosaic_3_nearly").Restart();
    game.Press("jellyfish").Settle().Press("seal").Wait(0.3f).Screenshot("mosaic_4_travel").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Mosaic, WaitsForNobodyWhoKnowsTheNextTwo) {
    const char* stones[] = {"angelfish", "octopus", "crab", "dolphin"};
    std::string wanted;
    for (const float pause : {1.f, 0.2f}) {
        MiniGame game("mg_mosaic");
        std::vector<Vec2> places;
        for (const char* stone : stones) places.push_back(*game.PlaceToPress(game.Find(stone)));
        for (const Vec2 place : places) game.Touch(place).Wait(pause - 0.1f);
        game.Wait(2);
        if (pause == 1) wanted = game.Saved();
        EXPECT_EQ(game.Saved(), wanted);
    }
}
