#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Rumours, GrowAlongTheLineAboveAndBelowWater) {
    MiniGame game("mg_rumours");
    const auto order = [&](const std::string& board, const std::string& kind, const std::string& item) {
        const auto liesAt = [&](int number, int place) {
            const Vec2 way = game.Find(item + std::to_string(number)).Position() -
                             game.Find(board + "/" + kind + std::to_string(place)).Position();
            return way.Length() < 1;
        };
        for (int place = 1; place <= 4; ++place)
            for (int other = place + 1; other <= 5; ++other)
                if (liesAt(other, place)) {
                    EXPECT_FALSE(game.IsWon());
                    game.Drag(item + std::to_string(place), item + std::to_string(other)).Wait(1);
                }
    };
    game.Point({-640, 300}).Screenshot("rumours_1_start");
    game.Press("told_line_5/loupe").Wait(0.5f).Screenshot("rumours_2_large").Press(Vec2{0, 50}).Wait(0.5f);

    order("people", "photo_", "told_picture_");
    game.Screenshot("rumours_3_half").Restart();
    order("people", "words_", "told_line_");
    game.Settle().Wait(2).Point({-640, 300}).Screenshot("rumours_4_below");
    EXPECT_FALSE(game.IsWon());

    order("fish", "photo_", "heard_picture_");
    order("fish", "words_", "heard_line_");
    game.Wait(0.8f).Screenshot("rumours_5_actual_size").Settle();
    EXPECT_TRUE(game.IsWon());
}
