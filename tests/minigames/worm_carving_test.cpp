#include "minigames/worm_carving/worm_carving.h"
#include "engine/ui/raw_image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WormCarving, IsWholeAgainWhenEqualBoardsHaveTradedPlaces) {
    MiniGame game("mg_worm_carving");
    const auto board = [](std::size_t number) { return "board_" + std::to_string(number + 1); };
    const auto isBright = [&](std::size_t number) { return game.Get<RawImage>(board(number)).GetColor().r == 1; };
    std::vector<int> places = game.Get<MgCrest>("stage").GetDefaultState().State;
    const auto type = [&](std::size_t number) { return game.Get<PuzzlePiece>(board(number)).Type(); };

    game.Press(board(0)).Settle();
    for (std::size_t i = 0; i < places.size(); ++i) EXPECT_EQ(isBright(i), type(i) == type(0)) << board(i);
    game.Screenshot("worm_carving_1_picked").Press(board(0)).Settle();

    for (std::size_t i = 0; i < places.size(); ++i) {
        EXPECT_TRUE(isBright(i));
        const int own = static_cast<int>(i);
        if (places[i] == own) continue;
        EXPECT_FALSE(game.IsWon());
        const auto other = std::find(places.begin(), places.end(), own) - places.begin();
        game.Press(board(i)).Press(board(other)).Settle();
        std::swap(places[i], places[other]);
    }
    EXPECT_TRUE(game.IsWon());
}
