#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class OwlWorks : public testing::Test {
protected:
    void Turn(const std::string& ways) {  // l and r
        for (const char way : ways) game.Press(way == 'l' ? "turn_left" : "turn_right").Settle();
    }
    Vec2 Eye() { return game.Find("eye").LocalPosition(); }

    MiniGame game{"mg_owl_works"};
};

}  // namespace

TEST_F(OwlWorks, SheGetsHerEyeBack) {
    game.Screenshot("owl_works_1_start");
    Turn("rrlr");
    game.Screenshot("owl_works_2_turned").Restart();
    Turn("rllr");
    EXPECT_FALSE(game.IsWon());
    Turn("l");
    game.Screenshot("owl_works_3_sees");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(OwlWorks, FourTurnsBringHerRoundButNotTheEye) {
    const std::string start = game.Saved();
    const Vec2 eye = Eye();
    Turn("llll");
    EXPECT_EQ(std::remainder(game.Find("maze").Angle(), 360), 0);
    EXPECT_GT((Eye() - eye).Length(), 50);
    EXPECT_EQ(game.Reset().Saved(), start);
    EXPECT_LT((Eye() - eye).Length(), 1);
}
