#include "core/player_info.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(TornCard, IsMendedByItsTears) {
    Play game("rm_card_room");
    game.HearOut().Press("into_torn_card").Wait(1.5f).HearOut();
    const auto carry = [&](int scrap, Vec2 by) {
        const Vec2 place = game.Find("scraps/place_" + std::to_string(scrap)).Position();
        game.Drag(game.Find("scraps/scrap_" + std::to_string(scrap)).Position(), place + by).Wait(0.6f);
    };
    const Vec3 home = game.Find("scrap_1").Position();
    carry(1, {120, 0});
    EXPECT_EQ(game.Find("scrap_1").Position(), home) << "not its place";
    for (int scrap = 1; scrap <= 6; ++scrap) carry(scrap, {30, 10});
    game.Screenshot("torn_card_1_nearly");
    EXPECT_EQ(game.Find("scrap_1").Position(), game.Find("place_1").Position());
    carry(7, {});
    game.Wait(1.2f).Screenshot("torn_card_2_turned").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_card_room", "win_torn_card"));
}
