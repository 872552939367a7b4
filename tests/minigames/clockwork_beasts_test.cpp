#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class ClockworkBeasts : public MiniGame {
public:
    ClockworkBeasts() : MiniGame("mg_clockwork_beasts") {}
    void Give(const std::string& tool, const std::string& beast) { Drag(tool, beast).Wait(0.1f); }
    bool IsTold(const std::string& what) const { return IsShown("meets_" + what); }
};

}  // namespace

TEST(ClockworkBeasts, AreTriedByTheLeverUpToTheFirstWrongTool) {
    ClockworkBeasts game;
    game.Screenshot("clockwork_beasts_1_start").Screenshot("clockwork_beasts_1_start_phone", 1707, 768);
    game.Give("bucket", "dragon");
    game.Give("hammer", "octopus");
    game.Give("oil", "elephant");
    game.Give("umbrella", "elephant");  // who has one already
    const std::string placed = game.Saved();
    game.Press("lever").Wait(0.2f).Press("lever").Wait(1.5f).Screenshot("clockwork_beasts_2_right");
    EXPECT_TRUE(game.IsTold("dragon/healed"));
    game.Settle();
    EXPECT_TRUE(game.IsTold("octopus/wrong"));
    EXPECT_FALSE(game.IsTold("elephant/healed"));
    EXPECT_EQ(game.Saved(), placed);

    game.Press("lever");
    game.Give("oil", "hedgehog");
    EXPECT_NE(game.Saved(), placed) << "nothing is checked yet";
    game.Settle();

    game.Restart();
    game.Give("oil", "elephant");
    game.Give("hammer", "lever");
    game.Give("scissors", "octopus");
    game.Press("lever").Wait(0.6f).Settle();
    EXPECT_FALSE(game.IsWon()) << "nobody has looked after the hedgehog";
    game.Give("magnet", "hedgehog");
    game.Restart();
    game.Settle();
    EXPECT_FALSE(game.IsWon()) << "the lever decides, also after a return";
    game.Press("lever").Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsWon());
}
