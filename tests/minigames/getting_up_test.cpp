#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class GettingUp : public testing::Test {
protected:
    void Push(int bed, int times = 1) {
        for (; _hand > bed; --_hand) game.Press("stage/left");
        for (; _hand < bed; ++_hand) game.Press("stage/right");
        for (int i = 0; i < times; ++i) game.Press("push").Settle();
    }

    MiniGame game{"mg_getting_up"};

private:
    int _hand = 5;
};

}  // namespace

TEST_F(GettingUp, GoesFromTheMouseToTheElephant) {
    Push(3);
    Push(5, 2);
    game.Screenshot("getting_up_1_half").Restart();
    Push(5);
    Push(1);
    Push(2, 3);
    Push(4);
    EXPECT_FALSE(game.IsWon());
    Push(4);
    game.Screenshot("getting_up_2_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(GettingUp, EndsInBedAgainOutOfTurn) {
    Push(3);
    const std::string mouseIsUp = game.Saved();
    Push(3, 2);
    EXPECT_EQ(game.Saved(), mouseIsUp) << "she is up already";
    Push(5);
    Push(4);
    EXPECT_NE(game.Saved().find("[0,0,0,0,0]"), std::string::npos) << game.Saved();
}
