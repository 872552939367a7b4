#include "engine/drawing/sprite_renderer.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

constexpr std::pair<const char*, const char*> Trades[] = {
    {"game_red", "hat_red"},       {"ring_blue", "ring_green"},    {"hat_blue", "hat_red"},
    {"hat_red", "ring_red"},       {"hat_green", "hat_red"},       {"hat_yellow", "ring_yellow"},
    {"hat_red", "hat_yellow"},     {"game_yellow", "ring_yellow"}, {"game_green", "game_yellow"},
    {"ring_green", "ring_yellow"}, {"game_yellow", "hat_yellow"},  {"game_blue", "game_yellow"},
    {"game_yellow", "ring_yellow"}};

}  // namespace

TEST(Sailors, AreGladToWearTheirOwn) {
    MiniGame game("mg_sailors");
    game.Point({-640, 0}).Press("hat_blue").Wait(0.2f).Screenshot("sailors_1_kin").Press("hat_blue").Settle();
    for (const auto& [first, second] : Trades) {
        EXPECT_FALSE(game.IsWon());
        game.Press(first).Press(second).Settle();
        if (&first == &Trades[9].first) game.CloseAndReopen().Screenshot("sailors_2_some");
    }
    EXPECT_TRUE(game.IsWon());
    for (const char* face : {"face_1/glad", "face_2/glad", "face_3/glad", "face_4/glad"})
        EXPECT_TRUE(game.IsShown(face)) << face;
    game.Screenshot("sailors_3_won");
}

// They lie in the world, and only their slots can be pressed.
TEST(Sprites, TradeSlotsIfTheyShareColourOrKind) {
    const auto slot = [](const std::string& number, const std::string& x, const std::string& held,
                         const std::string& right, const std::string& marks) {
        return R"({ "name": "slot_)" + number + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "MikePieceSlots", "_mikesPieceManager": "../manager",
                "_heldPiece": "../piece_)" +
               held + R"(", "_initialPiece": "../piece_)" + held + R"(", "_correctPiece": "../piece_)" + right +
               "\", " + marks + " } ] }, ";
    };
    const auto piece = [](const std::string& number, const std::string& x, const std::string& marks) {
        return R"({ "name": "piece_)" + number + R"(", "at": [)" + x +
               R"(, 0], "scale": 0.5, "components": [ { "type": "SpriteRenderer", "_sprite": "art/pieces/chosen", "_sortingOrder": 1 }, { "type": "MikePiece",
                "_mainImage": ".", "_highlightRing": "ring", )" +
               marks +
               R"( } ], "children": [ { "name": "ring", "components": [ { "type": "SpriteRenderer", "_sprite": "art/pieces/chosen" } ] } ] }, )";
    };
    const std::string redGame = R"("_setColor": "Red", "_setType": "BoardGames")",
                      redThing = R"("_setColor": "Red", "_setType": "PersonalItem")",
                      blueTool = R"("_setColor": "Blue", "_setType": "SafeguardInventory")";
    const std::string stage =
        R"([ { "name": "stage", "components": [ { "type": "MikesStuffStage", "_pieceSlots": ["slot_*"], "_mikePieces": ["piece_*"] } ], "children": [ )" +
        slot("1", "-200", "2", "1", redGame) + slot("2", "0", "1", "2", redThing) +
        slot("3", "200", "3", "3", blueTool) + piece("1", "0", redGame) + piece("2", "-200", redThing) +
        piece("3", "200", blueTool) +
        R"({ "name": "manager", "components": [ { "type": "MikesPieceManager", "_mikesStuffStage": ".." } ] } ] } ])";
    {
        SmallGame game(stage);
        game.Drag("slot_1", "slot_2").Settle();
        EXPECT_TRUE(game.IsWon()) << "a slot is dragged by what it holds";
    }
    SmallGame game(stage);
    const std::string start = game.Saved();
    game.Point({-200, 10}).Frames(2);
    EXPECT_TRUE(game.IsShown("piece_2/ring") && !game.IsShown("piece_1/ring"));
    game.Press("slot_1").Press("slot_3").Settle();
    EXPECT_EQ(game.Saved(), start) << "they share neither";

    game.Press("slot_1").Press("slot_2").Wait(0.5f);
    EXPECT_EQ(game.Get<SpriteRenderer>("piece_1").SortingOrder(), 2) << "above those that lie still";
    game.Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Get<SpriteRenderer>("piece_1").SortingOrder(), 1);
    EXPECT_FALSE(game.IsShown("piece_1/ring")) << "it has left the slot under the pointer";
    EXPECT_NEAR(game.Find("piece_1").LocalScale().x, 0.5f, 0.01f);
}
