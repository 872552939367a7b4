#include "kits/interactive_manager.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

TEST(DinnerParty, GetsUpWhenSomebodySitsWrong) {
    Beginner game(0, "rm_game_parlour");
    game.HearOut().Press("into_dinner_party").Settle().Wait(2);
    const auto seat = [&](const std::string& guest, int place) {
        game.Press("guests/" + guest).Press("intr_dinner_party/seat_" + std::to_string(place)).Settle();
    };
    const Vec2 standing = game.Find("guests/captain").Position();
    const auto isWon = [&] { return game.Find("intr_dinner_party").Get<InteractiveManager>()->IsInteractiveWon(); };
    seat("fisher", 1);
    seat("captain", 3);
    seat("lady", 4);
    seat("baker", 2);
    game.Screenshot("dinner_party_1_nearly");
    EXPECT_NE(Vec2(game.Find("guests/captain").Position()), standing);
    seat("girl", 5);
    EXPECT_EQ(Vec2(game.Find("guests/captain").Position()), standing) << "the baker can't stand fish";
    EXPECT_FALSE(isWon());

    seat("lady", 1);
    seat("girl", 1);  // the lady gets up again
    seat("fisher", 5);
    seat("captain", 3);
    seat("baker", 2);
    EXPECT_FALSE(isWon());
    seat("lady", 4);
    game.HearOut();
    EXPECT_TRUE(isWon());
}
