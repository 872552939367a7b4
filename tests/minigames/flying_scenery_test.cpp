#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(FlyingScenery, IsWonWhenNobodyHangsInFrontOfSomebodyElse) {
    MiniGame game("mg_flying_scenery");
    game.Screenshot("flying_scenery_1_start").Press("shore_small").Settle().Press("sky_small").Settle();
    game.Press("mountains_small").Settle().Screenshot("flying_scenery_2_wrong");

    const float strip = game.Find("strip").LocalPosition().y;
    game.Drag(game.Find("rope").Position(), game.Find("rope").Position() + Vec3{0, 900, 0}).Settle();
    EXPECT_LT(game.Find("strip").LocalPosition().y, strip);
    EXPECT_NEAR(game.Find("rope").LocalPosition().y, 180, 0.1f) << "no further than to its end";
    game.Press("wood_small").Settle().Press("sea_small").Settle();
    EXPECT_FALSE(game.IsWon()) << "all hang there, but the shore is behind the sky";

    game.Press("shore_small").Settle().Restart();
    EXPECT_NEAR(game.Find("rope").LocalPosition().y, 180, 0.1f);
    game.Press("shore_small").Wait(1.4f).Screenshot("flying_scenery_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
