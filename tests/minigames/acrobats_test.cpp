#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

constexpr int Turned[] = {3, 2, 1, 1, 2, 3, 0, 2, 3};  // to the right; so many times is one less than four

void LayIn(MiniGame& game, int piece) {
    const std::string name = "piece_" + std::to_string(piece);
    for (int turns = Turned[piece - 1]; turns % 4 != 0; ++turns) game.Press(name).Press("turn");
    game.Drag(name, "place_" + std::to_string(piece)).Settle();
}

}  // namespace

TEST(Acrobats, HangTogetherOnceNoTeaIsSpilled) {
    MiniGame game("mg_acrobats");
    game.Press("turn").Press("piece_9").Wait(0.3f).Screenshot("acrobats_1_start");
    game.Drag(game.Find("piece_8").Position(), {560, -330}).Settle();
    EXPECT_EQ(Vec2(game.Find("piece_8").Position()), Vec2(560, -180)) << "it would lie below the panel";
    for (const int piece : {1, 7, 5}) LayIn(game, piece);
    const std::string before = game.Saved();
    game.Press("piece_3").Press("turn").Drag("piece_2", "place_2").Settle();
    EXPECT_NE(game.Saved(), before) << "where it lies is kept";
    game.Screenshot("acrobats_2_upside_down").Restart();
    EXPECT_EQ(game.Find("piece_3").Angle(), 360 - 90 * (Turned[2] + 1)) << "so is how another one was turned";
    game.Press("piece_3");
    for (int i = 0; i < 3; ++i) game.Press("turn");
    game.Press("piece_2").Press("turn").Press("turn").Wait(0.4f).Settle();
    EXPECT_FALSE(game.PlaceToPress(game.Find("piece_2"))) << "it only had to be turned";
    for (const int piece : {3, 4, 6, 8, 9}) LayIn(game, piece);
    game.Wait(0.8f).Screenshot("acrobats_3_together").Wait(3);
    EXPECT_TRUE(game.IsWon());
}
