#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

struct Pair {
    std::string game, first, second;
};
void PrintTo(const Pair& pair, std::ostream* out) { *out << pair.game; }

}  // namespace

// Where two things trade places by presses, dragging one onto the other does the same.
class DraggedOntoEachOther : public testing::TestWithParam<Pair> {};

INSTANTIATE_TEST_SUITE_P(MiniGames, DraggedOntoEachOther,
                         testing::Values(Pair{"springs", "whale", "duck"}, Pair{"mosaic", "crab", "dolphin"},
                                         Pair{"lamp_figures", "figures/figure_1", "figures/figure_2"},
                                         Pair{"bookshelf", "book_1", "book_2"},
                                         Pair{"lantern_picture", "tile_1", "tile_2"},
                                         Pair{"wax_figures", "captain", "baker"}, Pair{"tiles", "tile_1", "tile_2"}),
                         [](const auto& pair) { return pair.param.game; });

TEST_P(DraggedOntoEachOther, TheyTradePlacesAsByPresses) {
    MiniGame game("mg_" + GetParam().game);
    const std::string start = game.Saved();
    game.Drag(GetParam().first, GetParam().second).Wait(1).Settle();
    const std::string dragged = game.Saved();
    EXPECT_NE(dragged, start);
    game.Reset().Settle().Press(GetParam().first).Settle().Press(GetParam().second).Settle();
    EXPECT_EQ(game.Saved(), dragged);
}

TEST_P(DraggedOntoEachOther, TheyDoSoIfTheFirstOneWasPickedBefore) {
    MiniGame game("mg_" + GetParam().game);
    game.Drag(GetParam().first, GetParam().second).Wait(1).Settle();
    const std::string dragged = game.Saved();
    game.Reset().Settle().Press(GetParam().first).Settle();
    game.Drag(GetParam().first, GetParam().second).Wait(1).Settle();
    EXPECT_EQ(game.Saved(), dragged);
}
