#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(SupperCall, ComesToTheBoatWhenEachKeeperHasHeardIt) {
    MiniGame game("mg_supper_call");
    const auto heard = [&] {
        int count = 0;
        for (int i = 1; i <= 7; ++i) count += game.Get<Image>("says_" + std::to_string(i)).GetColor().a > 0.9f;
        return count;
    };
    game.Screenshot("supper_call_1_start");
    const std::vector<int> way{1, 2, 4, 3, 5, 6, 7};
    for (std::size_t told = 1; told <= way.size(); ++told) {
        const SceneObject& keeper = game.Find("tower_" + std::to_string(way[told - 1]));
        const Vec2 next = told < way.size() ? game.Find("tower_" + std::to_string(way[told])).Position()
                                            : game.Find("boat").Position();
        const auto looksThere = [&] {
            const Vec2 from = keeper.Position();
            const float wanted = std::atan2(next.y - from.y, next.x - from.x) * 57.29578f;
            return std::abs(std::remainder(wanted - game.Find(keeper.Name() + "/lantern").LocalAngle(), 360.0f)) < 2;
        };
        for (int press = 0; press < 4 && !looksThere(); ++press) {
            EXPECT_FALSE(game.IsWon());
            game.Press(keeper.Name()).Wait(0.6f);
        }
        EXPECT_TRUE(looksThere());
        EXPECT_GT(heard(), static_cast<int>(std::min<std::size_t>(told, 6)));
        if (told == 4) game.Screenshot("supper_call_2_half").Restart();
    }
    game.Wait(1).Screenshot("supper_call_3_boat");
    game.Until("she turns round", [&] { return game.IsWon(); });
}
