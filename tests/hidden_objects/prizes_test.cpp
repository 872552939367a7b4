#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Prizes, ThreeSmallThingsBuyALargeOne) {
    HiddenScene game("ho_prizes");
    game.Screenshot("prizes_1").Screenshot("prizes_1_phone", 1707, 768);
    game.Press("covers/pull_bottle_clothClickZone").Settle().Wait(0.5f);
    for (const std::string thing : {"candy", "ring", "cherries"}) game.Press("things/" + thing);
    game.Wait(2).Screenshot("prizes_2_bought").Drag("girl/prize/item", "zones/sailor").Wait(0.3f);
    EXPECT_FALSE(game.Get<SpriteRenderer>("girl_glad").IsEnabled()) << "he wants a boat";
    game.Drag("girl/prize/item", "zones/girl").Wait(1).Screenshot("prizes_3_glad");
    EXPECT_TRUE(game.Get<SpriteRenderer>("girl_glad").IsEnabled());
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 2);

    game.Restart().Wait(1);
    ASSERT_TRUE(game.FindEverything(4));
    game.Wait(2).Press("win/box/ok").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_prizes", "win_ho_prizes"));
}
