#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

const GoesOn pigeonPost("mg_pigeon_post", GoesOn::AtOurPace);

TEST(PigeonPost, FindsShipsInTheFogAndTurnsBackFromGulls) {
    MiniGame game("mg_pigeon_post");
    game.Screenshot("pigeon_post_1_start").Screenshot("pigeon_post_1_start_phone", 1707, 768);
    // A pigeon whose row no gull comes near meanwhile gets through; others are sent again.
    for (int tries = 0; tries < 60 && !game.IsWon(); ++tries) {
        game.Press("loft_" + std::to_string(tries % 5 + 1)).Wait(1.2f);
        if (tries == 1) game.Screenshot("pigeon_post_2_under_way");
        game.Settle();
        if (tries == 6) game.Restart().Screenshot("pigeon_post_3_half");
    }
    EXPECT_TRUE(game.IsWon());
}
