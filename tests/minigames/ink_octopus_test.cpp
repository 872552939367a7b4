#include "minigames/ink_octopus/ink_octopus.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/bursting_board.h"

#include <gtest/gtest.h>

TEST(InkOctopus, IsWonByWhoGivesAirToTheDiver) {
    MiniGame game("mg_ink_octopus");
    game.Screenshot("ink_octopus_1_start");
    PlayFor(game, FallDirection::Up, 2);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("ink_octopus_2_won");
}

TEST(InkOctopus, SpitsAtTheWindowUntilAirOrAHandWipesItClean) {
    MiniGame game("mg_ink_octopus");
    const auto isSeen = [&](const char* what) { return game.Find(what).Get<CanvasGroup>()->Alpha() > 0.5f; };
    const auto names = {"blot_1", "blot_2", "blot_3", "blot_4", "blot_5"};
    const auto blots = [&] { return std::ranges::count_if(names, isSeen); };
    const auto play = [&](bool isAir) {
        PlayBestSwap(game, FallDirection::Up, [isAir](const PieceBoard&, const std::vector<int>& burst) {
            const auto air = std::ranges::count_if(burst, [](int kind) { return kind <= 2; });
            return static_cast<double>((isAir ? 2 : -2) * air) + (isAir ? -1 : 1) * std::ssize(burst);
        });
        game.Wait(0.6f);
    };
    EXPECT_EQ(blots(), 0);
    for (int move = 0; move < 4 && blots() == 0; ++move) play(false);
    const auto most = blots();
    EXPECT_GT(most, 0);
    game.Screenshot("ink_octopus_3_ink");
    EXPECT_FALSE(isSeen("line_1"));
    const Vec2 blot = game.Find(*std::ranges::find_if(names, isSeen)).Position();
    const Vec2 inwards = Vec2(game.Find("window").Position()) - blot;
    for (int stroke = 0; stroke < 2; ++stroke) game.Drag(blot, blot + inwards * (130 / inwards.Length()));
    game.Wait(0.6f).Screenshot("ink_octopus_4_wiped");
    EXPECT_EQ(blots(), most - 1);
    EXPECT_TRUE(isSeen("line_1")) << "it was a letter";
    for (int move = 0; move < 8 && blots() >= most - 1; ++move) play(true);
    EXPECT_LT(blots(), most - 1);
    game.Reset();
    EXPECT_EQ(blots(), 0);
}

TEST(InkOctopus, LetsOneStrokeOfTheHandWipeSeveralBlots) {
    MiniGame game("mg_ink_octopus");
    auto& glass = game.Get<MG::GhostFight::SpatteredGlass>("window");
    const Vec2 middle = game.Find("window").Position();
    for (const float x : {-150.f, 0.f, 150.f}) glass.Spatter(middle + Vec2{x, 0});
    game.Wait(0.5f).Point(middle - Vec2{210, 0}).Hold();
    for (float x = -210; x <= 210; x += 15) game.Point(middle + Vec2{x, 0});
    game.Release().Wait(0.6f);
    for (const char* blot : {"blot_1", "blot_2", "blot_3"}) EXPECT_EQ(game.Find(blot).Get<CanvasGroup>()->Alpha(), 0);
}
