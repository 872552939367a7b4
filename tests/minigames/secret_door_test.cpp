#include "kits/base_drag_n_drop.h"
#include "tests/minigames/small_game.h"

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

// What was dragged there goes home, and one sees who is in its way. A press sends that one away, whatever is in the
// hand.
TEST(SecretDoor, LetsNobodyBeCaughtBehindAWrongMonster) {
    SecretDoor game;
    game.Lay(6, 5);
    const std::string before = game.Saved();
    game.Drag("carving_5", "tile_5").Wait(0.1f);
    EXPECT_NE(game.Find("tile_5").Angle(), 0);
    game.Settle();
    EXPECT_EQ(game.Saved(), before);
    game.Press("carving_5").Wait(0.3f).Press("tile_5").Settle();
    for (const int tile : {1, 2, 3, 4, 6, 7, 8}) game.Lay(tile, tile);
    EXPECT_TRUE(game.IsWon());
}

// Neither the tiles nor what is printed on them belongs to the interface.
TEST(SmallDoor, IsCarvedInSprites) {
    const auto look = [](const std::string& name, float x, float y, const std::string& kind) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + "," + std::to_string(y) +
               R"(], "components": [ { "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                    { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
                    { "type": "MG::MgSecretpassage::)" +
               kind + " } ] }";
    };
    SmallGame game(
        R"([ { "name": "door", "components": [ { "type": "MG::MgSecretpassage::MgSecretpassage", "_tiles": ["../tile_*"] } ] },)" +
        look("tile_1", -100, 100, R"(TileController", "_right": "../sun")") + "," +
        look("tile_2", 100, 100, R"(TileController", "_right": "../moon")") + "," +
        look("sun", -100, -100, R"(DragObject", "_right": "art/ui/badge", "_wrong": "art/ui/glow")") + "," +
        look("moon", 100, -100, R"(DragObject", "_right": "art/ui/badge", "_wrong": "art/ui/glow")") + "]");
    game.Drag("sun", "tile_2").Wait(1).Press("tile_2").Wait(1.5f);
    game.Drag("sun", "tile_1").Wait(1).Drag("moon", "tile_2").Wait(1);
    EXPECT_TRUE(game.IsWon());
}
