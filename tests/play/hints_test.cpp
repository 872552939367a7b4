#include "tests/play/beginner.h"

#include <gtest/gtest.h>

TEST(Hints, LeadFromTheFirstEveningToTheEnd) {
    Beginner game;
    game.FollowHintsToTheEnd();
}

TEST(Hints, LeadToTheSameEndThroughThirtySuddenDeaths) {
    Beginner game(30);
    game.FollowHintsToTheEnd();
    EXPECT_EQ(game.KillsLeft(), 0);
}
