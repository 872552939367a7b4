#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TownCrest, IsWonByItsMoves) {
    PlayToTheWin("town_crest",
                 "gull_tail herring_tail goat_tail>cat_tail rooster_tail goat_tail rooster_tail>snail_tail snail_body "
                 "herring_body cat_body>gull_body rooster_body cat_body snail_body>goat_body rooster_body snail_body "
                 "rooster_head>herring_head rooster_head gull_head snail_head>cat_head rooster_head goat_head "
                 "rooster_head>snail_head");
}
