#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/text/text.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Paintings, AreMadeWholeInAnyOrder) {
    HiddenScene game("ho_paintings");
    game.Screenshot("paintings_1").Screenshot("paintings_1_phone", 1707, 768);
    for (unsigned seed = 0; seed < 6; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed)) << seed;
        game.Wait(4).Press("win/box/ok").Settle();
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_paintings", "win_ho_paintings"));
        game.BeginAnew("ho_paintings");
    }
}

TEST(Paintings, TakeBackOnlyWhatFellOutOfThem) {
    HiddenScene game("ho_paintings");
    game.Drag("things/yarn", "whale_hole").Wait(0.5f);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 0);
    game.Drag("things/yarn", "yarn_hole").Drag("things/whale", "whale_hole").Wait(1).Screenshot("paintings_2_half");
    EXPECT_TRUE(game.Get<SpriteRenderer>("yarn_there").IsEnabled());

    game.Restart().Wait(1);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 2);
    EXPECT_FALSE(game.Get<SpriteRenderer>("things/yarn").IsEnabled());
    EXPECT_TRUE(game.Get<SpriteRenderer>("yarn_there").IsEnabled());
}
