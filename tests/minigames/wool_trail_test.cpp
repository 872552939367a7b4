#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Follow(MiniGame& game, std::initializer_list<int> nails) {
    for (const int nail : nails) game.Press("fish_" + std::to_string(nail)).Wait(0.3f);
}

}  // namespace

TEST(WoolTrail, LeadsThroughAFish) {
    MiniGame game("mg_wool_trail");
    game.Screenshot("wool_trail_1_start");
    Follow(game, {1, 2, 3, 4});
    game.Screenshot("wool_trail_2_half").Restart();
    Follow(game, {5, 6});
    EXPECT_FALSE(game.IsWon());
    game.Press("fish_7").Wait(1.6f).Screenshot("wool_trail_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(WoolTrail, CanBeFollowedFromItsOtherEndToo) {
    MiniGame game("mg_wool_trail");
    Follow(game, {7, 6, 5});
    game.Restart();
    game.CloseAndReopen();
    Follow(game, {4, 3, 2, 1});
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(WoolTrail, IsLostAtAWrongNail) {
    MiniGame game("mg_wool_trail");
    const std::string start = game.Saved();
    for (const char* wrong : {"left_3", "fish_3"}) {  // of another thread, or too far on
        Follow(game, {1});
        EXPECT_NE(game.Saved(), start);
        game.Press(wrong).Settle();
        EXPECT_EQ(game.Saved(), start) << wrong;
    }
}

// Past other threads' nails, which lie nearer to the finger on a small board.
TEST(WoolTrail, CanBeFollowedInOneGo) {
    for (const float size : {1.0f, 0.4f}) {
        MiniGame game("mg_wool_trail");
        game.Find("game").SetLocalScale({size, size, 1});
        game.Point(game.Find("fish_1").Position()).Hold();
        for (int nail = 2; nail <= 7; ++nail) {
            const Vec2 from = game.Find("fish_" + std::to_string(nail - 1)).Position(),
                       to = game.Find("fish_" + std::to_string(nail)).Position();
            for (const float way : {0.3f, 0.7f, 1.f}) game.Point(Lerp(from, to, way));
        }
        game.Release().Settle();
        EXPECT_TRUE(game.IsWon()) << size;
    }
}
