#include "engine/objects/world.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(Silkworms, EatTwigsUnderWhichNobodyIsMissing) {
    MiniGame game("mg_silkworms");
    game.Screenshot("silkworms_1_start_phone", 1707, 768).Screenshot("silkworms_1_start");
    const auto drop = [&](char twig, int column, int row) -> Play& {
        const Vec2 size = twig == 'a' ? Vec2{2, 2} : twig == 'b' ? Vec2{3, 1} : Vec2{2, 3};
        const Vec2 corner = game.Find("tray").Position();
        const Vec2 place{corner.x + (static_cast<float>(column) + size.x / 2) * 80,
                         corner.y - (static_cast<float>(row) + size.y / 2) * 80};
        const Vec2 leaf{(size.x - 1) * 40, (size.y - 1) * 40};  // a mouse holds the twig where it has taken it
        return game.Drag(Vec2(game.Find(std::string("twig_") + twig).Position()) + leaf, place + leaf);
    };
    const auto lay = [&](char twig, int column, int row) { drop(twig, column, row).Settle(); };
    const std::string start = game.Saved();

    Input& input = Input::Get();
    const Vec2 twig = game.Find("twig_b").Position(), finger{0, -100};
    const Vec2 above{0, 65};  // so that nobody's thumb hides what is under it
    input.BeginTouch(input.ToScreen(twig));
    game.Frames(3);
    input.MoveTouch(input.ToScreen(finger));
    game.Wait(0.4f).Screenshot("silkworms_1_touched");
    EXPECT_EQ(Vec2(game.Find("twig_b").Position()), finger + above);
    input.MoveTouch(input.ToScreen(Vec2(game.Find("tray").Position()) + Vec2{440, -360} - above));
    game.Wait(0.3f).Screenshot("silkworms_1_looked_forward_to");
    EXPECT_TRUE(game.Find("shade_b").IsActive());
    EXPECT_FALSE(game.Find("shade_a").IsActive());
    EXPECT_EQ(Vec2(game.Find("shade_b").Position()), Vec2(game.Find("tray").Position()) + Vec2(440, -360));
    EXPECT_GT(game.Find("worm_5_4").LocalScale().x, 1.1f) << "it looks forward to a leaf";
    EXPECT_EQ(game.Find("worm_3_4").LocalScale().x, 1) << "and this one has no reason to";
    input.EndTouch();
    game.Frames(2).Settle();
    EXPECT_NE(game.Saved(), start) << "it counts where the twig is seen";
    EXPECT_FALSE(game.Find("shade_b").IsActive());
    game.Reset();

    game.Drag(game.Find("twig_c").Position(), Vec2(game.Find("tray").Position()) + Vec2{160, -120}).Wait(0.25f);
    game.Screenshot("silkworms_1_refused").Settle();
    game.Drag(game.Find("twig_b").Position(), Vec2(game.Find("tray").Position()) + Vec2{-30, -40}).Wait(0.2f);
    EXPECT_LT(game.Get<Tintable>("twig_b").GetColor().g, 0.95f) << "half beside the tray it is refused as well";
    game.Settle();
    lay('b', 2, 0);
    EXPECT_EQ(game.Saved(), start) << "a leaf would have been left over";

    struct Twig {
        char name;
        int column, row;
    };
    const Twig greedy[] = {{'a', 1, 0}, {'b', 3, 3}, {'b', 4, 4}};
    for (const auto& [twig, column, row] : greedy) lay(twig, column, row);
    drop('c', 4, 0).Wait(1.3f).Screenshot("silkworms_1_hungry");
    EXPECT_GT(game.Find("worm_6_0").LocalScale().x, 1.1f) << "it tells who is hungry";
    game.Wait(2).Settle();
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(game.Saved(), start) << "somebody stayed hungry, so they begin anew";

    const Twig way[] = {{'a', 2, 3}, {'c', 3, 1}, {'c', 0, 1}, {'b', 4, 0}, {'c', 5, 2}, {'b', 0, 0}, {'b', 3, 4}};
    for (const auto& [twig, column, row] : way) lay(twig, column, row);
    game.Screenshot("silkworms_2_nearly").Restart();
    EXPECT_FALSE(game.IsWon());
    game.Drag(game.Find("twig_a").Position(), Vec2{2, 102}).Wait(0.25f);
    game.Screenshot("silkworms_2_eaten").Wait(2.2f);
    game.Screenshot("silkworms_3_moths").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Silkworms, EatFromASmallTrayToo) {
    MiniGame game("mg_silkworms");
    game.Find("stage").SetLocalScale({0.5f, 0.5f, 1});
    const std::string start = game.Saved();
    const Vec2 cell{40, -40}, middle{5.5f, 4.5f};
    game.Drag(game.Find("twig_b").Position(), game.Find("tray").Position() + cell * middle).Settle();
    EXPECT_NE(game.Saved(), start) << "at the far end of it";
}

TEST(Silkworms, KeepATwigWithoutAGripAsNearToThePointerIfItLiesByItsCorner) {
    MiniGame game("mg_silkworms");
    World::Get().DestroyNow(game.Find("twig_b/grip"));
    UiRect& twig = game.Get<UiRect>("twig_b");
    twig.SetPivot({1, 0});
    game.Point(twig.WorldBox().Middle()).Hold();
    game.Point({0, -100}).Wait(0.5f);
    EXPECT_NEAR(twig.WorldBox().max.x, -60, 1);
    EXPECT_NEAR(twig.WorldBox().min.y, -80, 1);
}
