#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

constexpr std::pair<const char*, const char*> Trades[] = {
    {"game_red", "hat_red"},       {"ring_blue", "ring_green"},    {"hat_blue", "hat_red"},
    {"hat_red", "ring_red"},       {"hat_green", "hat_red"},       {"hat_yellow", "ring_yellow"},
    {"hat_red", "hat_yellow"},     {"game_yellow", "ring_yellow"}, {"game_green", "game_yellow"},
    {"ring_green", "ring_yellow"}, {"game_yellow", "hat_yellow"},  {"game_blue", "game_yellow"},
    {"game_yellow", "ring_yellow"}};

}  // namespace

TEST(Sailors, AreGladToWearTheirOwn) {
    MiniGame game("mg_sailors");
    game.Point({-640, 0}).Press("hat_blue").Wait(0.2f).Screenshot("sailors_1_kin").Press("hat_blue").Settle();
    for (const auto& [first, second] : Trades) {
        EXPECT_FALSE(game.IsWon());
        game.Press(first).Press(second).Settle();
        if (&first == &Trades[9].first) game.CloseAndReopen().Screenshot("sailors_2_some");
    }
    EXPECT_TRUE(game.IsWon());
    for (const char* face : {"face_1/glad", "face_2/glad", "face_3/glad", "face_4/glad"})
        EXPECT_TRUE(game.IsShown(face)) << face;
    game.Screenshot("sailors_3_won");
}
