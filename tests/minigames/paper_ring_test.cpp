#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PaperRing, IsWonByItsMoves) {
    PlayToTheWin("paper_ring", "letter seedling log>cards/tree boat log boat>cards/sheet scraps letter");
}

// The pieces let the pointer through. They fly above all else.
TEST(PaperRing, IsPlayedByItsSlots) {
    const auto slot = [](const char* number, const char* x, const char* wants) {
        return R"({ "name": "slot_)" + std::string(number) + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "MG::SelectionController", "_selectionAdd": "light" },
                  { "type": "MgSecretInformationSlot", "_selectionController": ".", "_targetItem": "../pieces/)" +
               wants +
               R"(" } ], "children": [ { "name": "light", "components": [ { "type": "UiRect" }, { "type": "Image", "_color": [1, 1, 1, 0] } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::MgInCatalogueStage::MgInCatalogueStage", "_items": ["pieces/cup", "pieces/hat"], "_slots": ["slot_1", "slot_2"], "_swapRoot": "above", "_piecesRoot": "pieces" } ], "children": [ )" +
        slot("1", "-200", "hat") + ", " + slot("2", "200", "cup") +
        R"(, { "name": "pieces", "children": [ { "name": "cup", "components": [ { "type": "MgSecretInformationItem" } ] }, { "name": "hat", "components": [ { "type": "MgSecretInformationItem" } ] } ] }, { "name": "above" } ] } ])");
    game.Press("slot_1").Point({0, -300}).Wait(0.7f);
    EXPECT_TRUE(game.IsShown("slot_1/light"));
    game.Press("slot_2").Wait(0.2f);
    EXPECT_EQ(game.Find("cup").Parent()->Name(), "above");
    game.Wait(1).Settle();
    EXPECT_EQ(game.Find("cup").Parent()->Name(), "pieces");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}
