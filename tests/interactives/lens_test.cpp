#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

namespace {

constexpr char Gallery[] = "rm_crooked_gallery";

void TakeLens(Play& game) { game.HearOut().Press("get_lens").Wait(2).HearOut().Wait(2).Settle().Wait(1); }
void LookThroughIt(Play& game) { game.Press(Vec2(game.Find("tool/lens/icon").Position())).Wait(2).Settle(); }
int Found() { return SaverAdapter::GetInt("get_painted"); }

}  // namespace

TEST(Lens, ShowsWhatWasPaintedOver) {
    Play game(Gallery);
    game.HearOut();
    EXPECT_FALSE(game.IsShown("tool/lens") || game.IsShown("lens_lock")) << "nobody is offered what they don't have";
    TakeLens(game);
    game.Screenshot("lens_1_offered").Press(Vec2(300, 0)).Wait(0.6f).Screenshot("lens_2_first_that");
    EXPECT_TRUE(game.IsShown("speech/bubble"));
    game.HearOut();
    LookThroughIt(game);
    EXPECT_FALSE(game.IsShown("lens_lock"));
    game.Wait(1).Screenshot("lens_3_open").Screenshot("lens_3_phone", 1600, 720).Screenshot("lens_3_tablet", 1024, 768);
    game.Press("get_painted/hedgehog").Wait(0.3f).Screenshot("lens_4_wrong").Press("get_painted/neighbour").Wait(1);
    EXPECT_EQ(Found(), 0);
    game.Press("get_painted/goat").Wait(1).HearOut();
    game.Press(Vec2(game.Find("get_painted/goat").Position())).Wait(0.5f);
    EXPECT_EQ(Found(), 1) << "it can't be found twice";

    game.Restart(Gallery).HearOut().Wait(2).Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("get_painted")) << "what was begun comes by itself";
    for (const char* thing : {"pedal_boat", "neighbour", "paws", "marks"})
        game.Press(std::string("get_painted/") + thing).Wait(1).HearOut();
    game.Wait(3).HearOut().Settle().Wait(1);
    EXPECT_TRUE(PlayerInfo::IsEventDone(Gallery, "win_painted"));
    EXPECT_FALSE(game.IsShown("get_painted") || game.IsShown("hud_canvas/lens"));
    EXPECT_TRUE(game.IsShown("buttons/map")) << "everything is as before";
    game.Press("tool/lens/icon").Wait(0.5f).Screenshot("lens_5_nothing_more");
    EXPECT_TRUE(game.IsShown("speech/bubble"));
}

TEST(Lens, BarsNoWayOutWhileItIsOut) {
    Play game(Gallery);
    TakeLens(game);
    LookThroughIt(game);
    game.Press("buttons/back").Wait(3).HearOut();
    EXPECT_EQ(PlayerInfo::Instance->GetCurrentScene(), "rm_museum_hall");
    EXPECT_TRUE(game.IsShown("buttons/map"));
    EXPECT_FALSE(game.IsShown("hud_canvas/lens"));
    game.Press("tool/lens/icon").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("speech/bubble")) << "there is nothing under the paint here";
}
