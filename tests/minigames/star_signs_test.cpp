#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Join(Play& game, const std::vector<std::pair<int, int>>& stars) {
    for (const auto& [a, b] : stars)
        game.Press("star_" + std::to_string(a)).Press("star_" + std::to_string(b)).Settle();
}

long CountLines(Play& game) {
    return std::ranges::count_if(game.Find("lines").Children(),
                                 [](const SceneObject* line) { return line->IsActive(); });
}

const std::vector<std::pair<int, int>> Kite = {{1, 2}, {1, 3}, {2, 4}, {3, 4}, {4, 5}};

}  // namespace

TEST(StarSigns, AreFoundInTheSkyAndDrawn) {
    MiniGame game("mg_star_signs");
    game.Screenshot("star_signs_1_start").Press("arrow_up").Settle();
    Join(game, {{1, 2}, {1, 3}, {2, 4}});
    game.Screenshot("star_signs_2_kite");
    game.Restart();
    Join(game, {{4, 3}, {5, 4}});
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1) << "whichever star comes first";
    game.Press("arrow_up").Settle().Press("arrow_right").Settle();
    const Vec3 sky = game.Find("sky").Position();
    game.Press(Vec2(game.Find("arrow_right").Position())).Settle();
    EXPECT_EQ(game.Find("sky").Position(), sky) << "there it ends";
    Join(game, {{6, 7}, {7, 9}, {9, 8}, {8, 6}, {9, 10}, {10, 11}, {11, 9}});
    game.Press("arrow_right").Settle();
    Join(game, {{12, 13}, {13, 14}, {14, 15}, {15, 16}, {16, 12}, {16, 17}});
    game.Screenshot("star_signs_3_boat");
    Join(game, {{17, 15}});
    game.Screenshot("star_signs_4_won", 1600, 720);
    EXPECT_TRUE(game.IsWon());
}

TEST(StarSigns, BeginAnewWhenTheLightIsUsedUp) {
    MiniGame game("mg_star_signs");
    game.Press("arrow_up").Settle();
    Join(game, {{1, 4}, {4, 1}, {2, 3}});  // one is taken back
    Join(game, {Kite[0], Kite[1], Kite[2]});
    EXPECT_EQ(CountLines(game), 4);
    Join(game, {Kite[3]});
    EXPECT_EQ(CountLines(game), 0);
    Join(game, Kite);
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1);
}

TEST(StarSigns, AreAlsoDrawnInOneGo) {
    MiniGame game("mg_star_signs");
    game.Press("arrow_up").Settle();
    const auto draw = [&game](const std::vector<int>& stars) {
        for (const int star : stars) {
            game.Point(game.Find("star_" + std::to_string(star)).Position());
            if (star == stars.front()) game.Hold();
        }
        game.Release().Wait(2).Settle();
    };
    draw({1, 2, 4, 3, 1});
    EXPECT_EQ(CountLines(game), 4);
    game.Screenshot("star_signs_5_drawn").Press("star_2").Settle();
    draw({5, 4});
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1) << "whatever was picked before";
}
