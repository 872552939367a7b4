#include "minigames/four_hands/four_hands.h"

#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class FourHands : public testing::Test {
public:
    FourHands& Repeat(const std::vector<std::string>& hands) {
        for (const std::string& hand : hands) game.Press("arrow_" + hand);
        return *this;
    }
    float Stars() { return game.Get<Slider>("stars").Value(); }

    MiniGame game{"mg_four_hands"};
};

}  // namespace

TEST_F(FourHands, AreRepeatedALittleMoreEachTime) {
    game.Settle();
    Repeat({"left"}).game.Screenshot("four_hands_1_start");
    Repeat({"right"}).game.Settle();
    EXPECT_EQ(Stars(), 1);
    Repeat({"right", "down_left", "left"}).game.Wait(0.3f).Screenshot("four_hands_2_wrong").Settle();
    EXPECT_EQ(Stars(), 1) << "it is shown again";
    Repeat({"right", "down_left"}).game.Restart();
    game.Settle();
    Repeat({"right", "down_left", "down_right"}).game.Wait(3.5f).Screenshot("four_hands_3_shown").Settle();
    Repeat({"down_left", "left", "left", "right"}).game.Settle();
    Repeat({"right", "down_right", "left", "down_left", "left"}).game.Settle();
    EXPECT_FALSE(game.IsWon());
    Repeat({"down_right", "down_right", "left", "right", "down_left", "right"});
    game.Wait(3.2f).Screenshot("four_hands_5_fifth").Settle().Screenshot("four_hands_4_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}
