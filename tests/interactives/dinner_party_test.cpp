#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(DinnerParty, GetsUpWhenSomebodySitsWrong) {
    OpenPuzzle game("rm_game_parlour", "dinner_party");
    const auto seat = [&](const std::string& guest, int place) {
        game.Press("guests/" + guest).Press("seats/" + guest + "/seat_" + std::to_string(place)).Settle();
    };
    const auto stands = [&](const std::string& guest) { return game.IsShown("guests/" + guest); };
    seat("fisher", 1);
    seat("captain", 3);
    seat("lady", 4);
    seat("baker", 2);
    game.Screenshot("dinner_party_1_nearly");
    EXPECT_FALSE(stands("captain"));
    seat("girl", 5);
    EXPECT_TRUE(stands("captain")) << "the baker can't stand fish";
    EXPECT_FALSE(game.IsWon());

    seat("lady", 1);
    EXPECT_FALSE(stands("lady"));
    game.Wait(0.4f).Press("seated/lady/on_1").Settle();  // not as the second half of a double click
    EXPECT_TRUE(stands("lady"));
    seat("girl", 1);
    seat("fisher", 5);
    seat("captain", 3);
    seat("baker", 2);
    EXPECT_FALSE(game.IsWon());
    seat("lady", 4);
    game.Wait(1).HearOut();
    EXPECT_TRUE(game.IsWon());
}
