#include "minigames/worm_carving/worm_carving.h"
#include "engine/ui/raw_image.h"
#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(WormCarving, IsWonByItsMoves) {
    PlayToTheWin("worm_carving",
                 "board_7 board_1 board_11>board_2 board_12 board_3 board_10>board_4 board_9 board_5 board_8>board_6 "
                 "board_13 board_7 board_10>board_9");
}

TEST(WormCarving, IsWholeAgainWhenEqualBoardsHaveTradedPlaces) {
    MiniGame game("mg_worm_carving");
    const auto board = [](std::size_t number) { return "board_" + std::to_string(number + 1); };
    const auto isBright = [&](std::size_t number) { return game.Get<RawImage>(board(number)).GetColor().r == 1; };
    std::vector<int> places = game.Get<MgCrestBoard>("stage").GetDefaultState().State;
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

// A manager and its pieces are all there is of it.
TEST(Crest, IsPlayedWithSpritesRightBelowItsManager) {
    const auto piece = [](const std::string& id, const std::string& x, const std::string& type) {
        return R"({ "name": "piece_)" + id + R"(", "at": [)" + x +
               R"(, 0], "components": [ { "type": "SpriteRenderer", "_sprite": "art/pieces/chosen", "_sortingOrder": 3 }, { "type": "PolygonCollider2D", "_points": [[-40, -40], [40, -40], [40, 40], [-40, 40]], "_isTrigger": true },
                { "type": "PointerEnterHandler", "_focusObject": "light" }, { "type": "PuzzlePiece", "_miniGameManager": "..", "_id": )" +
               id + R"(, "_type": )" + type +
               R"( } ], "children": [ { "name": "light", "active": false, "components": [ { "type": "SpriteRenderer", "_sprite": "art/pieces/chosen" } ] } ] })";
    };
    SmallGame game("[ " + piece("0", "-300", "0") + ", " + piece("1", "-100", "0") + ", " + piece("2", "100", "1") +
                       ", " + piece("3", "300", "1") + " ]",
                   R"({ "type": "MgCrest", "_defaultState": [1, 0, 3, 2] })");
    const std::string start = game.Saved();
    EXPECT_EQ(start, R"({"State":[1,0,3,2]})");
    EXPECT_NEAR(game.Find("piece_0").Position().x, -100, 1);

    game.Press("piece_0").Point({0, 200}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("piece_0/light")) << "it stays without the pointer";
    game.Press("piece_2").Point({0, 200}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("piece_2/light") && !game.IsShown("piece_0/light")) << "of another type";
    game.Press("piece_3").Settle();
    EXPECT_EQ(game.Saved(), R"({"State":[1,0,2,3]})");
    game.CloseAndReopen().Reset();
    EXPECT_EQ(game.Saved(), start);
    game.Press("piece_2").Press("piece_3").Settle().Press("piece_1").Press("piece_0").Settle();
    EXPECT_TRUE(game.IsWon());
}
