#include "engine/input/input.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

struct Pair {
    std::string game, first, second;
};
void PrintTo(const Pair& pair, std::ostream* out) { *out << pair.game; }

struct Way {
    std::string game, tapped, dragged;
    Vec2 way;
};
void PrintTo(const Way& way, std::ostream* out) { *out << way.game; }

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

// A tap may have picked something up, which a finger doesn't see at its tip.
class DraggedAfterATap : public testing::TestWithParam<Way> {};

INSTANTIATE_TEST_SUITE_P(
    MiniGames, DraggedAfterATap,
    testing::Values(Way{"long_dogs", "dog_1", "dog_2", {0, -110}}, Way{"long_dogs", "dog_2", "dog_2", {0, -110}},
                    Way{"trays", "mushrooms", "tulips", {110, 0}}, Way{"tin_hearts", "slot_8", "slot_3", {-480, -242}},
                    Way{"treaty", "piece_5", "place_11", {-164, 164}}, Way{"mooring", "boat_6", "boat_2", {0, -110}},
                    Way{"mooring", "boat_2", "boat_2", {0, -110}}),
    [](const auto& way) { return way.param.game + "_" + way.param.tapped + "_" + way.param.dragged; });

TEST_P(DraggedAfterATap, ThingsGoWhereTheyWouldHaveGoneWithoutIt) {
    MiniGame game("mg_" + GetParam().game);
    const auto drag = [&] {
        Input& input = Input::Get();
        const Vec2 from = *game.PlaceToPress(game.Find(GetParam().dragged));
        input.BeginTouch(input.ToScreen(from));
        game.Frames(2);
        for (const float share : {0.1f, 0.4f, 0.7f, 1.f}) {
            input.MoveTouch(input.ToScreen(from + GetParam().way * share));
            game.Frames(2);
        }
        input.EndTouch();
        game.Wait(2.5f);
        return game.Saved();
    };
    const std::string start = game.Saved(), wanted = drag();
    EXPECT_NE(wanted, start);
    game.Load(start).Touch(*game.PlaceToPress(game.Find(GetParam().tapped))).Wait(0.6f);
    EXPECT_EQ(drag(), wanted);
}
