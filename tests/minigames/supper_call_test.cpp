#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(SupperCall, ComesToTheBoatWhenEachKeeperHasPassedItOn) {
    MiniGame game("mg_supper_call");
    const auto hears = [&](int keeper) {
        return game.Get<Image>("says_" + std::to_string(keeper)).GetColor().a > 0.9f;
    };
    game.Screenshot("supper_call_1_start");
    for (int keeper = 1; keeper <= 7; ++keeper) {
        ASSERT_TRUE(hears(keeper)) << keeper;
        EXPECT_FALSE(game.IsWon());
        const std::string tower = "tower_" + std::to_string(keeper);
        const auto isPassedOn = [&] {
            return keeper < 7 ? hears(keeper + 1) : game.Get<Image>("ray_7").GetColor().a > 0.9f;
        };
        for (int press = 0; press < 4 && !isPassedOn(); ++press) game.Press(tower).Wait(0.6f);
        if (keeper == 4) game.Screenshot("supper_call_2_half").Restart();
    }
    game.Wait(1).Screenshot("supper_call_3_boat");
    game.Until("she turns round", [&] { return game.IsWon(); });
}
