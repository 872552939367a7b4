#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

// Two pictures that lie over their slots; the second slot wants what lies in it turned by a quarter.
TEST(Treaty, PiecesMayLieOverTheirSlots) {
    const auto slot = [](int number, int x, const char* wants) {
        return R"({ "name": "slot_)" + std::to_string(number) + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
                  { "type": "MgSecretInformationSlot", "_targetItem": "../pieces/)" +
               wants + R"(", "_targetRotation": )" + std::to_string(number == 2 ? 90 : 0) + " } ] }, ";
    };
    const auto piece = [](const char* name) {
        return R"({ "name": ")" + std::string(name) +
               R"(", "components": [ { "type": "MgSecretInformationItem" } ], "children": [
                  { "name": "picture", "components": [ { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image" } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::SecretInformation::MgSecretInformationStage", "_backgroundBtn": "beside", "_items": ["pieces/cup", "pieces/hat"],
          "_slots": ["slot_1", "slot_2"], "_rotateBtn": "turn", "_deltaRotation": 90, "_dragRoot": "hand", "_piecesRoot": "pieces" } ], "children": [
        { "name": "beside", "components": [ { "type": "UiRect", "_sizeDelta": [900, 500] }, { "type": "Image" }, { "type": "Button", "_interactable": false } ] }, )" +
        slot(1, -200, "hat") + slot(2, 200, "cup") + R"({ "name": "pieces", "children": [ )" + piece("cup") + ", " +
        piece("hat") + R"( ] },
        { "name": "turn", "at": [0, 150], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "Button", "_interactable": false } ] },
        { "name": "hand" } ] } ])");
    const std::string start = game.Saved();
    game.Press("cup").Press("hat").Settle();
    EXPECT_EQ(game.Saved(), start) << "it isn't turned yet";
    game.Press("turn").Settle().Press("hat").Settle();
    EXPECT_NE(game.Saved(), start);
    game.Press(Vec2{0, -150}).Settle();
    EXPECT_FALSE(game.IsWon()) << "the hat is still turned";
    for (int i = 0; i < 3; ++i) game.Press("turn").Settle();
    game.Press(Vec2{0, -150}).Settle();
    EXPECT_TRUE(game.IsWon());
}
