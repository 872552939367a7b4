#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "interactives/interactive_lens.h"
#include "interactives/lens_controller.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

namespace {

constexpr char Gallery[] = "rm_crooked_gallery";
constexpr std::array Painted = {"goat", "pedal_boat", "neighbour", "paws", "marks"};

Vec2 PlaceOf(const Play& game, const char* object) { return Vec2(game.Find(object).Position()); }

void TakeLens(Play& game) { game.HearOut().Press("get_lens").Wait(2).HearOut().Wait(2).Settle(); }
void LookThroughIt(Play& game) { game.Press("tool/lens/icon").Wait(2).Settle(); }

}  // namespace

TEST(Lens, ShowsWhatWasPaintedOver) {
    Play game(Gallery);
    game.HearOut();
    EXPECT_FALSE(game.IsShown("tool/lens")) << "nobody is offered what they don't have";
    TakeLens(game);
    game.Screenshot("lens_1_found");
    LookThroughIt(game);
    game.Point(PlaceOf(game, "neighbour")).Wait(1).Screenshot("lens_2_neighbour");
    game.Press(PlaceOf(game, "neighbour")).Wait(0.2f).Screenshot("lens_3_not_yet");
    EXPECT_EQ(SaverAdapter::GetInt("get_painted"), 0) << "it isn't what is looked for";
    game.Press(PlaceOf(game, "goat")).Wait(1).HearOut();

    game.Press("lens_task/close").Wait(1).Settle();
    EXPECT_TRUE(game.IsShown("buttons/map")) << "everything is as before";
    EXPECT_FALSE(game.IsShown("get_painted"));
    game.Restart(Gallery).HearOut();
    LookThroughIt(game);
    for (std::size_t i = 1; i < Painted.size(); ++i)
        game.Press(PlaceOf(game, Painted[i])).Wait(i + 1 < Painted.size() ? 0.5f : 0).HearOut();
    game.Wait(2).HearOut().Settle().Wait(1);
    EXPECT_TRUE(PlayerInfo::IsEventDone(Gallery, "win_painted"));
    EXPECT_FALSE(game.IsShown("get_painted")) << "then it goes back by itself";

    LookThroughIt(game);
    game.Press(PlaceOf(game, "pedal_boat")).Wait(0.5f).Screenshot("lens_4_again");
    EXPECT_TRUE(game.IsShown("speech/bubble")) << "a good joke can be heard twice";
}

TEST(Lens, IsMovedByAFingerThatNeednTCoverWhatItShows) {
    Play game(Gallery);
    TakeLens(game);
    LookThroughIt(game);
    game.Screenshot("lens_5_phone", 1707, 768).Screenshot("lens_5_tablet", 1024, 768);
    const Vec2 goat = PlaceOf(game, "goat");
    game.Touch(goat).Wait(1);
    EXPECT_EQ(SaverAdapter::GetInt("get_painted"), 0) << "the first touch only brings the lens there";
    game.Screenshot("lens_6_touched");
    game.Touch(goat + Vec2{10, 5}).Wait(1).HearOut();
    EXPECT_EQ(SaverAdapter::GetInt("get_painted"), 1);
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
