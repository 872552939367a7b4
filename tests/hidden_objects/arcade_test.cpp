#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

const std::map<std::string, std::vector<std::string>> Machines{{"sea", {"anchor", "spiral_shell", "fish"}},
                                                               {"sky", {"bird", "full_moon", "balloon"}},
                                                               {"garden", {"mushroom", "red_apple", "lady_beetle"}},
                                                               {"ball", {"violin", "top_hat", "bouquet"}}};

class Arcade : public HiddenScene {
public:
    Arcade() : HiddenScene("ho_arcade") {}
    bool IsOpen(const std::string& thing) const { return Get<Collider2D>(thing).IsEnabled(); }
    bool IsSeen(const std::string& thing) const { return Get<SpriteRenderer>(thing).IsEnabled(); }
    Arcade& Pay(const std::string& penny, const std::string& machine) {
        Drag("pennies/" + penny, "zones/" + machine + "_slot").Wait(0.6f);
        return *this;
    }
    Arcade& Crown(const std::string& machine) {
        Drag("columns/" + machine + "/figure/item", "zones/" + machine + "_top").Wait(0.6f);
        return *this;
    }
};

}  // namespace

TEST(Arcade, APennyWakesAMachineWhichThenNamesWhatItLost) {
    Arcade game;
    game.Screenshot("arcade_1").Screenshot("arcade_1_phone", 1707, 768);
    EXPECT_FALSE(game.IsOpen("things/bird"));
    game.Pay("penny_1", "sky").Screenshot("arcade_2_awake").Screenshot("arcade_2_awake_phone", 1707, 768);
    EXPECT_TRUE(game.IsOpen("things/bird")) << "any penny will do";
    EXPECT_FALSE(game.IsOpen("things/anchor"));

    const float before = game.Find("columns/sky/names").LocalPosition().y;
    game.Press("things/bird").Press("things/full_moon").Press("things/balloon").Wait(2).Screenshot("arcade_3_figure");
    EXPECT_EQ(game.Find("columns/sky/names").LocalPosition().y, before - 125) << "two finds at once, but one slot";
    game.Crown("sky").Restart().Wait(1).Screenshot("arcade_4_back");
    EXPECT_TRUE(game.IsSeen("sky_whole"));
    EXPECT_FALSE(game.IsSeen("pennies/penny_1"));
}

TEST(Arcade, IsWonWhenEachMachineHasItsFigure) {
    Arcade game;
    int penny = 0;
    for (const auto& [machine, things] : Machines) {
        game.Pay("penny_" + std::to_string(++penny), machine);
        for (const std::string& thing : things) game.Press("things/" + thing);
        game.Wait(2);
        game.Crown(machine);
    }
    game.Wait(2).Screenshot("arcade_5_won").Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_arcade", "win_ho_arcade"));
}
