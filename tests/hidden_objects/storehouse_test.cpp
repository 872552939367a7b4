#include "core/player_info.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Storehouse, CanBeWonInAnyOrder) {
    for (unsigned seed = 0; seed < 10; ++seed) {
        HiddenScene game("ho_storehouse");
        ASSERT_TRUE(game.FindEverything(seed)) << "seed " << seed;
        if (seed == 0) game.Wait(3).Screenshot("store_5_win");
        game.Wait(2).Press("win/box/ok").Settle();
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_storehouse", "win_ho_storehouse"));
    }
}
