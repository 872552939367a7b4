#include "tests/minigames/mini_game.h"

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
