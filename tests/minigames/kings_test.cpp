#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Kings, StopEachOtherOnTheWaxedFloor) {
    MiniGame game("mg_kings");
    game.Press("king_star").Wait(0.3f).Screenshot("kings_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("ways/down"))) << "there is the wall";
    const std::pair<const char*, const char*> way[] = {
        {"king_sun", "up"},   {"king_moon", "right"}, {"king_moon", "up"}, {"king_moon", "left"},
        {"cat", "up"},        {"king_sun", "left"},   {"king_star", "up"}, {"king_sun", "right"},
        {"king_sun", "down"}, {"king_sun", "left"}};
    for (const auto& [who, where] : way) {
        EXPECT_FALSE(game.IsWon());
        if (std::string(who) == "cat") game.Screenshot("kings_2_half").Restart();
        game.Press(who).Press("ways/" + std::string(where)).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(Kings, CanBePushedAlong) {
    MiniGame game("mg_kings");
    const std::string start = game.Saved();
    const Vec2 place = game.Find("king_moon").Position();
    game.Drag(place, place + Vec2{70, 8}).Settle();
    EXPECT_EQ(game.Find("king_moon").Position().x, game.Find("king_moon").Parent()->Position().x + 180);
    EXPECT_NE(game.Saved(), start);
}

TEST(Kings, AreWhereTheyWereGoingForWhoLeftMeanwhile) {
    MiniGame game("mg_kings");
    game.Press("king_moon").Wait(0.3f).Press("ways/right").Wait(0.2f);
    const float underWay = game.Find("king_moon").Position().x;
    game.Restart();
    EXPECT_GT(game.Find("king_moon").Position().x, underWay);
}

// The king has arrows of his own.
TEST(AnyKings, CanBeWonInAPlainScene) {
    const std::string arrow = R"({ "type": "DirectionButton" })", kind = R"({ "type": "MG::Criminalsymbols::)";
    SmallGame game(
        Stage(kind + R"(CriminalsymbolsController", "_board": "board", "_figurines": ["king"] })",
              Thing("board", {}, R"({ "type": "DrawnBoard", "_layout": ["..", "#."] })") + "," +
                  Picture("king", {}, kind + R"(FigurineController", "_winX": 1, "_winY": 1, "_moveDown": "arrow_down",
                                                "_moveRight": "arrow_right" })",
                          Picture("arrow_down", {0, -60}, arrow) + "," + Picture("arrow_right", {60, 0}, arrow))));
    game.WinBy({"king", "arrow_right", "king", "arrow_down"});
}

// With a hole among them.
TEST(AnyKings, CanBeWonOnSquaresThatLieInTheScene) {
    const std::string kind = R"({ "type": "MG::Criminalsymbols::)", arrow = kind + R"(DirectionButton" })";
    SmallGame game(
        Stage(kind + R"(CriminalsymbolsController", "_map": [["square_1", "square_2"], [null, "square_3"]],
                        "_figurines": ["king"] })",
              Picture("square_1", {-100, 0}) + "," + Picture("square_2", {0, 0}) + "," +
                  Picture("square_3", {0, -100}) + "," +
                  Picture("king", {}, kind + R"(FigurineController", "_winX": 1, "_winY": 1, "_moveDown": "arrow_down",
                                                "_moveRight": "arrow_right" })",
                          Picture("arrow_down", {0, -60}, arrow) + "," + Picture("arrow_right", {60, 0}, arrow))));
    game.WinBy({"king", "arrow_right", "king", "arrow_down"});
}
