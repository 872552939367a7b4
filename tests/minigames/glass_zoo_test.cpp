#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(GlassZoo, SlidesByItselfWhereItIsPulled) {
    MiniGame game("mg_glass_zoo");
    const auto place = [&](const std::string& what) { return Vec2(game.Find("board/" + what).Position()); };
    const auto pull = [&](const std::string& who, const std::string& where) { game.Drag(place(who), place(where)); };
    const std::string start = game.Saved();
    game.Press("bird").Wait(0.6f).Screenshot("glass_zoo_1_start");
    pull("bird", "cushion");
    game.Wait(0.2f);
    EXPECT_NE(place("bird"), place("bowl"));
    game.Settle();
    EXPECT_EQ(place("bird"), place("bowl")) << "the mouse lies there, so it comes back";
    EXPECT_EQ(game.Saved(), start);

    game.Drag(place("bird"), place("bird") + Vec2{-30, 90}).Wait(0.1f);
    EXPECT_NE(place("bird"), place("bowl"));
    game.Wait(1);
    EXPECT_EQ(place("bird"), place("bowl")) << "let go of too early";

    const Vec2 edge = place("bird") + Vec2{-40, 0};
    game.Drag(edge, edge + Vec2{-30, 90}).Wait(0.1f);
    const Vec2 slid = place("bird") - place("bowl");
    EXPECT_GT(slid.y, -2 * slid.x) << "upwards, though it was taken at its edge";
    game.Wait(1);
    EXPECT_EQ(place("bird"), place("bowl"));

    const std::pair<const char*, const char*> way[] = {{"bird", "top"},     {"mouse", "bowl"},  {"fish", "cushion"},
                                                       {"mouse", "middle"}, {"fish", "bowl"},   {"cat", "nest"},
                                                       {"bird", "cheese"},  {"cat", "cushion"}, {"bird", "nest"}};
    for (const auto& [who, where] : way) {
        pull(who, where);
        if (who == std::string("cat")) game.Settle().Screenshot("glass_zoo_2_half").Restart();
        game.Settle();
        EXPECT_EQ(place(who), place(where));
        EXPECT_FALSE(game.IsWon());
    }
    game.Press("mouse").Press("cheese").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("glass_zoo_3_won");
}
