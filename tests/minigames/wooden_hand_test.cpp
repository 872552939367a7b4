#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(WoodenHand, SpellsItsWordAndSaysGoodNight) {
    MiniGame game("mg_wooden_hand");
    const auto bend = [&](const std::string& finger, int times) {
        for (int i = 0; i < times; ++i) game.Press("hand/" + finger).Settle();
    };
    game.Screenshot("wooden_hand_1_start").Press("note").Settle().Screenshot("wooden_hand_2_note");
    bend("middle", 2);
    game.Press("note_open").Settle();
    EXPECT_FALSE(game.IsShown("note_open"));
    game.Press("note").Settle();
    bend("ring", 2);  // S: thumb, index and little finger are straight
    game.Settle().Restart();
    EXPECT_TRUE(game.IsShown("plate_1/lit"));
    EXPECT_FALSE(game.IsShown("note_open"));

    bend("thumb", 2);
    for (const char* finger : {"index", "little"}) bend(finger, 1);
    for (const char* finger : {"middle", "ring"}) bend(finger, 2);  // E
    game.Settle().Screenshot("wooden_hand_3_last_letter");
    for (const char* finger : {"thumb", "index", "middle", "ring"}) bend(finger, 1);
    bend("little", 1);  // A
    game.Settle().Screenshot("wooden_hand_4_shadow").Restart();

    const auto turn = [&](const std::string& finger, int times) {
        for (int i = 0; i < times; ++i) game.Press("screen/" + finger).Settle();
    };
    turn("thumb", 3);
    turn("index", 2);
    EXPECT_TRUE(game.IsShown("screen/index/right"));
    EXPECT_FALSE(game.IsShown("screen/ring/right"));
    for (const char* finger : {"middle", "ring"}) turn(finger, 1);
    EXPECT_FALSE(game.IsWon());
    turn("little", 1);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("wooden_hand_5_won");
}
