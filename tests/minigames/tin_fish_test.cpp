#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class TinFish : public testing::Test {
protected:
    void Turn(const std::string& what) {  // l and r: the sea, a number: an arm
        for (const char sign : what)
            game.Press(sign == 'l'   ? "turn_left"
                       : sign == 'r' ? "turn_right"
                                     : "arm_" + std::string(1, sign))
                .Settle()
                .Wait(1.3f);
    }
    float Arm(int number) { return game.Find("arm_" + std::to_string(number)).LocalAngle(); }

    MiniGame game{"mg_tin_fish"};
};

}  // namespace

TEST_F(TinFish, GoesOutToSeaInHisRubberRing) {
    game.Screenshot("tin_fish_1_start");
    Turn("1123l");
    game.Screenshot("tin_fish_2_half").Restart();
    Turn("rr");
    EXPECT_FALSE(game.IsWon());
    EXPECT_NE(game.Saved().find("HasCollected\\\":true"), std::string::npos);
    game.Press("turn_left").Settle().Wait(1).Screenshot("tin_fish_3_swims").Wait(1.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(TinFish, IsInTheWayOfAnArm) {
    Turn("l3");
    EXPECT_FLOAT_EQ(Arm(3), 270);
    Turn("3");  // here he lies
    EXPECT_FLOAT_EQ(Arm(3), 270) << "it has turned back";
}
