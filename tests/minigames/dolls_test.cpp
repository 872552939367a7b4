#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Dolls : public MiniGame {
public:
    Dolls() : MiniGame("mg_dolls") {}
    void Send(int doll, int step) { Drag("doll_" + std::to_string(doll), "step_" + std::to_string(step)).Wait(0.2f); }
};

}  // namespace

TEST(Dolls, ClimbTheStairInTheirOrder) {
    Dolls game;
    game.Screenshot("dolls_1_start").Screenshot("dolls_1_start_phone", 1707, 768);
    for (const int doll : {1, 2, 3, 5, 6}) game.Send(doll, doll);
    game.Send(4, 7);
    EXPECT_TRUE(game.IsShown("step_7/wrong"));
    game.Screenshot("dolls_2_one_wrong").Restart();
    game.Send(4, 4);
    EXPECT_FALSE(game.IsShown("step_7/wrong"));
    EXPECT_FALSE(game.IsWon());
    game.Send(7, 7);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Dolls, BeginAnewWhenAllStandAndOneIsWrong) {
    Dolls game;
    const std::string start = game.Saved();
    for (const int doll : {1, 2, 3, 4, 5}) game.Send(doll, doll);
    game.Send(6, 7);
    game.Drag("doll_6", "doll_7").Wait(0.2f);
    EXPECT_FALSE(game.IsShown("step_7/wrong")) << "back on the floor";
    game.Send(6, 7);
    game.Send(7, 6);
    game.Settle().Screenshot("dolls_3_lost");
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
