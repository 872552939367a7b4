#include "tests/minigames/small_game.h"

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

// Nothing says of the flash that it waits for a press.
TEST(AnyCostumeBook, HasTabsThatFlashOnlyWhenTheyArePressed) {
    const std::string kind = R"({ "type": "MiniGames::mmg_proof::Scripts::MmgProof)";
    SmallGame game(
        Stage(kind + R"(Stage", "_puzzleGroups": [ { "_piece": "hat", "_slot": "head", "_page": "." } ] })",
              Picture("hat", {-200, 0}, kind + R"(Piece" })") + "," + Picture("head", {200, 0}, kind + R"(Slot" })") +
                  "," + Picture("tab", {0, 200}, kind + R"(PhoneButton", "_add": "flash" })", Picture("flash", {}))));
    EXPECT_FALSE(game.IsShown("tab/flash"));
    game.Press("tab").Frames(2);
    EXPECT_TRUE(game.IsShown("tab/flash"));
}
