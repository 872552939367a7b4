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

TEST_F(FourHands, AreFollowedWhereverTheyGo) {
    const Vec2 place = game.Find("hand_down_left").Position();
    game.Settle();
    Repeat({"left"}).game.Screenshot("four_hands_1_start");
    Repeat({"right"}).game.Wait(3.7f).Screenshot("four_hands_2_crossing").Settle();
    EXPECT_EQ(Stars(), 1);
    EXPECT_EQ(Vec2(game.Find("hand_down_right").Position()), place);
    Repeat({"right", "down_right"}).game.Wait(0.3f).Screenshot("four_hands_2_wrong").Settle();
    EXPECT_EQ(Stars(), 1) << "the hand that waved there has gone";
    Repeat({"right"}).game.Restart();
    game.Settle();
    Repeat({"right"}).game.Press("again").Settle();
    EXPECT_EQ(Vec2(game.Find("hand_down_right").Position()), place) << "it crosses from its own place again";
    Repeat({"right", "down_left"}).game.Settle();
    EXPECT_EQ(Stars(), 2) << "and what was pressed before doesn't count";
    Repeat({"right", "left", "down_left"}).game.Settle();
    Repeat({"right", "down_right", "left"}).game.Settle().Screenshot("four_hands_3_last");
    EXPECT_FALSE(game.IsWon());
    Repeat({"down_right", "right", "left", "down_left"});
    game.Wait(3.2f).Screenshot("four_hands_5_fifth").Settle().Screenshot("four_hands_4_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}
