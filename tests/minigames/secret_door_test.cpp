#include "kits/base_drag_n_drop.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class SecretDoor : public MiniGame {
public:
    SecretDoor() : MiniGame("mg_secret_door") {}
    void Lay(int carving, int tile) {
        Drag("carving_" + std::to_string(carving), "tile_" + std::to_string(tile)).Settle();
    }
};

}  // namespace

TEST(SecretDoor, OpensWhenItsHalvesMirrorEachOther) {
    SecretDoor game;
    game.Screenshot("secret_door_1_start").Screenshot("secret_door_1_start_phone", 1707, 768);
    const Vec2 home = game.Find("carving_2").Position();
    game.Lay(2, 1);
    EXPECT_EQ(Vec2(game.Find("carving_2").Position()), home) << "it leaves only its print";
    game.Lay(2, 3);
    game.Lay(1, 1);
    game.Screenshot("secret_door_2_wrong").Restart();
    game.Press("tile_1").Settle();  // both are cleared, each for itself
    for (const int tile : {1, 2, 4, 5, 6, 7, 8}) game.Lay(tile, tile);
    EXPECT_FALSE(game.IsWon());
    const std::string before = game.Saved();
    game.Press("tile_2").Settle();
    EXPECT_EQ(game.Saved(), before) << "what is right stays";
    game.Press("tile_3").Settle();
    game.Lay(3, 3);
    EXPECT_TRUE(game.IsWon());
}
