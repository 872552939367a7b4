#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

// Where two things trade places by presses, dragging one onto the other does the same.
class DraggedOntoEachOther : public testing::TestWithParam<const char*> {};

INSTANTIATE_TEST_SUITE_P(MiniGames, DraggedOntoEachOther,
                         testing::Values("mg_springs", "mg_lamp_figures", "mg_bookshelf", "mg_lantern_picture",
                                         "mg_family", "mg_wax_figures"),
                         [](const auto& game) { return std::string(game.param); });

TEST_P(DraggedOntoEachOther, TheyTradePlacesAsByPresses) {
    MiniGame game(GetParam());
    const std::string start = game.Saved();
    const auto pair = game.Manager().StageControllers().front()->GetHintObject();
    ASSERT_EQ(pair.size(), 2);
    const Vec2 first = *game.PlaceToPress(*pair[0]), second = *game.PlaceToPress(*pair[1]);
    game.Drag(first, second).Wait(1).Settle();
    const std::string dragged = game.Saved();
    EXPECT_NE(dragged, start);
    game.Reset().Settle().Press(first).Settle().Press(second).Settle();
    EXPECT_EQ(game.Saved(), dragged);
}
