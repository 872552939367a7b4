#include "engine/text/text.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(BookTitles, IsWonWhenEachBookHasItsOwn) {
    MiniGame game("mg_book_titles");
    const auto press = [&](const std::string& book, int times) {
        for (int i = 0; i < times; ++i) game.Press(book).Settle();
    };
    game.Screenshot("book_titles_1_start");
    const std::string before = game.Get<Text>("book_4/title").GetText();
    press("book_3", 1);
    game.Wait(0.5f);
    EXPECT_NE(game.Get<Text>("book_4/title").GetText(), before) << "it has been told";
    press("book_3", 1);
    press("book_1", 2);
    game.Screenshot("book_titles_2_half").Restart();
    press("book_2", 1);
    press("book_4", 2);
    press("book_5", 2);
    EXPECT_FALSE(game.IsWon());
    press("book_5", 1);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("book_titles_3_won");
}
