#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Find(MiniGame& game, std::initializer_list<const char*> names) {
    for (const char* name : names) game.Press(std::string("bed_") + name).Settle();
}

}  // namespace

TEST(ColdFeet, TellWhoseBedItIs) {
    MiniGame game("mg_cold_feet");
    game.Screenshot("cold_feet_1_start");
    Find(game, {"octopus", "duck", "pirate"});
    game.Screenshot("cold_feet_2_half").Restart();
    Find(game, {"elephant", "rooster", "cat", "mermaid"});
    EXPECT_FALSE(game.IsWon());
    game.Press("bed_snail").Wait(2).Screenshot("cold_feet_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ColdFeet, LieElsewhereAfterAWrongOneWasWoken) {
    MiniGame game("mg_cold_feet");
    Find(game, {"octopus"});
    const Vec2 before = game.Find("bed_duck").Position();
    Find(game, {"elephant"});
    EXPECT_GT((Vec2(game.Find("bed_duck").Position()) - before).Length(), 100);
    EXPECT_TRUE(game.Find("bed_octopus").IsActive());
    const std::string turned = game.Saved();
    game.Press(Vec2(game.Find("bed_octopus").Position())).Settle();  // who is found can't be woken again
    EXPECT_EQ(game.Saved(), turned);
    for (int i = 0; i < 3; ++i) Find(game, {"snail"});
    EXPECT_NEAR(game.Find("bed_duck").Position().x, before.x, 1);
}
