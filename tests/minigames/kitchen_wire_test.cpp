#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>

TEST(KitchenWire, HoldsWhenEachThingHooksIntoTheNext) {
    MiniGame game("mg_kitchen_wire");
    game.Screenshot("kitchen_wire_1_start");
    const std::string start = game.Saved();
    game.Press("thing_6").Settle().Press("thing_6").Settle();
    EXPECT_EQ(game.Saved(), start) << "it was only looked at";

    // By presses and by hand: each comes to where the wanted one hangs.
    std::vector<int> wall{6, 3, 8, 1, 4, 7, 2, 5};
    const std::vector<int> wanted{1, 2, 3, 4, 5, 6, 7, 8};
    for (int slot = 0; slot < 7; ++slot) {
        if (slot == 5) {
            game.Press("wall/button").Wait(0.9f).Screenshot("kitchen_wire_2_half");
            EXPECT_GT(game.Get<Image>("lamp_1/lit").GetColor().a, 0.9f);
            EXPECT_LT(game.Get<Image>("lamp_2/lit").GetColor().a, 0.1f);
            game.Settle().Restart();
            EXPECT_FALSE(game.IsWon());
        }
        if (wall[slot] == wanted[slot]) continue;
        const auto other = std::ranges::find(wall, wanted[slot]);
        const std::string first = "thing_" + std::to_string(wall[slot]), second = "thing_" + std::to_string(*other);
        if (slot % 2 == 0)
            game.Drag(first, second).Settle();
        else
            game.Press(first).Settle().Press(second).Settle();
        std::swap(wall[slot], *other);
    }
    EXPECT_FALSE(game.IsWon()) << "nobody has pressed the button";
    game.Press("wall/button").Wait(1.8f).Screenshot("kitchen_wire_3_burns");
    game.Until("both lamps burn", [&] { return game.IsWon(); });
}
