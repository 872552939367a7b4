#include "core/player_info.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Shadows, GetTheirThingsBackOneOnEachPlace) {
    HiddenScene game("ho_shadows");
    const auto countRight = [&] { return game.Controller().GetCurrentCorrectClicksCount(); };
    const auto bring = [&](const std::string& thing, int spot) {
        game.Drag(*game.PlaceToPress(game.Find("things/" + thing)),
                  game.Find("spot_" + std::to_string(spot)).Position());
        game.Wait(0.5f);
    };
    const auto isSeen = [&](const std::string& light) { return game.Get<Tintable>(light).GetColor().a == 1; };
    game.Screenshot("shadows_1").Screenshot("shadows_1_phone", 1707, 768);

    bring("mushroom", 1);
    EXPECT_TRUE(isSeen("spot_1/wrong"));
    bring("umbrella", 1);
    EXPECT_EQ(countRight(), 0) << "the mushroom stands there";
    bring("duck", 3);
    EXPECT_EQ(countRight(), 1);
    game.Restart().Wait(1);
    EXPECT_TRUE(isSeen("spot_1/wrong") && isSeen("spot_3/right"));
    game.Screenshot("shadows_2_back");
    game.Drag(*game.PlaceToPress(game.Find("mushroom")), game.Find("spot_2").Position()).Wait(0.5f);
    bring("umbrella", 1);
    EXPECT_EQ(countRight(), 3);
    const auto isLate = [&] { return game.IsShown("late_still/axe_shadow"); };
    ASSERT_TRUE(game.FindEverything(1, isLate)) << "others wake up";
    game.Wait(1).Screenshot("shadows_4_late").Restart().Wait(1);
    EXPECT_TRUE(isLate() && !game.IsShown("still/duck_shadow") && !game.IsShown("spot_3/right"));
    ASSERT_TRUE(game.FindEverything(1));
    game.Wait(1).Screenshot("shadows_3_won").Wait(1).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_shadows", "win_ho_shadows"));
}
