#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(CostumeBook, TakesEachPropOnItsOwnPage) {
    MiniGame game("mg_costume_book");
    game.Screenshot("costume_book_1_start").Drag("umbrella", "page_1/gap").Settle();
    EXPECT_TRUE(game.IsShown("umbrella"));
    const std::vector<std::string> props{"balloon", "umbrella", "chair", "ladder", "fishing_pole", "magnet"};
    for (std::size_t i = 0; i < props.size(); ++i) {
        const std::string page = std::to_string(i + 1);
        game.Press("tab_" + page).Settle().Screenshot("costume_book_2_page_" + page);
        EXPECT_FALSE(game.IsWon());
        game.Drag(props[i], "page_" + page + "/gap").Settle();
        EXPECT_FALSE(game.IsShown(props[i]));
        if (i == 2) game.Restart();
    }
    game.Screenshot("costume_book_3_won");
    EXPECT_TRUE(game.IsWon());
}
