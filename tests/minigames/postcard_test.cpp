#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

int TurnsToHome(const MiniGame& game, const std::string& piece) {
    return (4 - static_cast<int>(std::lround(game.Find(piece).LocalAngle() / 90))) % 4;
}

}  // namespace

TEST(Postcard, IsWonWhenAllPiecesStandUprightAtOnce) {
    MiniGame game("mg_postcard");
    const auto turn = [&](const std::string& piece, int times) {
        for (int i = 0; i < times; ++i) game.Press(piece).Wait(0.6f);
    };
    game.Screenshot("postcard_1_start");
    for (int i = 1; i <= 12; ++i) {
        const std::string piece = "piece_" + std::to_string(i);
        EXPECT_NE(TurnsToHome(game, piece), 0) << piece << " begins upright";
        turn(piece, TurnsToHome(game, piece));
        if (i == 6) game.Screenshot("postcard_2_half").Restart();
        if (i == 11) turn("piece_1", 1);  // an upright one can be turned away again
    }
    game.Wait(0.6f);
    EXPECT_FALSE(game.IsWon());
    turn("piece_1", 3);
    game.Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("postcard_3_won");
}

TEST(Postcard, IsNotWonWhileAPieceIsTurningAwayAgain) {
    MiniGame game("mg_postcard");
    for (int i = 1; i <= 12; ++i) {
        const std::string piece = "piece_" + std::to_string(i);
        for (int left = TurnsToHome(game, piece); left > 0; --left)
            game.Press(piece).Wait(i < 12 || left > 1 ? 0.6f : 0.52f);
    }
    game.Press("piece_1").Wait(0.7f);
    EXPECT_FALSE(game.IsWon());
    for (int i = 0; i < 3; ++i) game.Press("piece_1").Wait(0.6f);
    game.Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsWon());
}
