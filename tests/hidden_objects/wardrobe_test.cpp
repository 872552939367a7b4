#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

float LightOf(HiddenScene& game, const std::string& thing) {
    return game.Get<SpriteRenderer>("things/" + thing + "/light").GetColor().a;
}

}  // namespace

TEST(Wardrobe, PairsOfOnePatternLeaveTogether) {
    HiddenScene game("ho_wardrobe");
    game.Screenshot("wardrobe_1").Screenshot("wardrobe_1_phone", 1707, 768);
    game.Press("stripes_1").Settle().Screenshot("wardrobe_2_picked");
    EXPECT_EQ(LightOf(game, "stripes_1"), 1);
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    EXPECT_EQ(hint, SceneObjects{game.Find("stripes_2")});

    game.Press("dots_1").Settle();
    EXPECT_EQ(LightOf(game, "stripes_1") + LightOf(game, "dots_1"), 0) << "they aren't a pair, and both are let go";
    game.Press("dots_1").Settle().Press("dots_1").Settle();
    EXPECT_EQ(LightOf(game, "dots_1"), 0) << "pressed twice, it is let go";
    EXPECT_EQ(game.CountFound(), 0);

    game.Press("dots_1").Settle().Press("dots_2").Settle();
    EXPECT_EQ(game.CountFound(), 1);
    game.Press("stripes_1").Settle().Restart().Wait(1).Screenshot("wardrobe_3_back");
    EXPECT_EQ(game.CountFound(), 1);
    EXPECT_FALSE(game.Get<SpriteRenderer>("things/dots_1").IsEnabled());
    EXPECT_EQ(LightOf(game, "stripes_1"), 0);

    for (const std::string cover : {"gown", "shawl", "cover"}) game.Press("take_" + cover + "ClickZone").Wait(0.6f);
    for (const std::string pair : {"stripes", "diamonds", "waves", "stars", "leaves", "checks", "moons"})
        game.Press(pair + "_2").Settle().Press(pair + "_1").Settle();
    game.Wait(2);
    ASSERT_TRUE(game.FindEverything(1)) << "only moths are left";
    game.Wait(4).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_wardrobe", "win_ho_wardrobe"));
}
