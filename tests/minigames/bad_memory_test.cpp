#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn badMemory("mg_bad_memory");

// Press where the keyhole is, wait for the key, press again. Between some of them swings the pendulum.
void Open(MiniGame& game, int keyhole) {
    const Vec2 place = game.Find("keyhole_" + std::to_string(keyhole)).Position();
    if (keyhole == 3) game.Press({160, -215}).Wait(1.8f);
    if (keyhole == 4) game.Press({330, 220}).Wait(1.5f);
    game.Press(place).Wait(4).Press(place).Frames(3);
}

}  // namespace

TEST(BadMemory, IsWonBeforeTheLockForgets) {
    MiniGame game("mg_bad_memory");
    game.Wait(0.5f).Screenshot("bad_memory_1_start");
    for (int keyhole = 1; keyhole <= 2; ++keyhole) Open(game, keyhole);
    game.Wait(0.5f).Screenshot("bad_memory_2_half").Restart();
    EXPECT_TRUE(game.IsShown("keyhole_3"));
    for (int keyhole = 3; keyhole <= 4; ++keyhole) Open(game, keyhole);
    EXPECT_FALSE(game.IsWon());
    Open(game, 5);
    game.Wait(0.5f).Screenshot("bad_memory_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(BadMemory, ForgetsOneKeyholeAfterTheOther) {
    MiniGame game("mg_bad_memory");
    Open(game, 1);
    Open(game, 2);
    game.Point({0, 250}).Wait(18.5f);
    EXPECT_TRUE(game.IsShown("keyhole_2"));
    game.Wait(18.5f);
    EXPECT_TRUE(game.IsShown("keyhole_1"));
    game.Wait(19);
    EXPECT_TRUE(game.IsShown("keyhole_1"));
}

TEST(BadMemory, IsStruckByItsPendulum) {
    MiniGame game("mg_bad_memory");
    Open(game, 1);
    Open(game, 2);
    EXPECT_TRUE(game.IsShown("keyhole_3"));
    game.Press(game.Find("keyhole_3").Position()).Wait(2.5f);
    EXPECT_TRUE(game.IsShown("keyhole_2")) << "whoever goes straight on gets in its way";
}
