#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "hidden_objects/classic/ritual/ho_ritual_views.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

class Duel : public HiddenScene {
public:
    Duel() : HiddenScene("ho_signs") {}
    int Hearts(const std::string& side) const {
        return Get<HOSystem::HoRitual::HoRitualHealthView>("duel/" + side).Value();
    }
    Duel& WinSigns() {
        for (const std::string thing : {"fish", "key", "umbrella", "candle", "teapot", "star", "violin", "bell",
                                        "anchor", "crown", "feather", "kite", "snail", "full_moon"})
            Press("things/" + thing).Settle().Wait(0.1f);
        Until("the signs are gone", [&] { return Get<CanvasGroup>("duel/clock").Alpha() == 1; });
        return *this;
    }
};

}  // namespace

TEST(Signs, StrikeTheDarkAndWrongThingsPutCandlesOut) {
    Duel game;
    game.Wait(1)
        .Screenshot("signs_1")
        .Press("things/fish")
        .Wait(0.5f)
        .Screenshot("signs_2_half")
        .Press("things/key")
        .Settle()
        .Wait(1);
    EXPECT_EQ(game.Hearts("dark"), 5);
    EXPECT_EQ(game.Hearts("mine"), 4);
    game.Press("decoys/owl").Wait(0.5f).Press("things/bell").Wait(0.5f);
    EXPECT_EQ(game.Hearts("mine"), 2) << "the bell belongs to a later sign";
    game.Press("things/umbrella").Wait(0.5f).Restart().Wait(1).Screenshot("signs_3_back");
    EXPECT_EQ(game.Hearts("mine"), 2);
    EXPECT_EQ(game.Hearts("dark"), 5);

    game.Press("decoys/owl").Wait(0.5f).Press("decoys/owl").Wait(1).Screenshot("signs_4_lost").HearOut();
    game.Until("it begins anew", [&] { return game.Hearts("mine") == 4; });
    EXPECT_EQ(game.Hearts("dark"), 5) << "signs that are done stay done";
}

TEST(Signs, ADefeatIsNoTimeToRemember) {
    Duel game;
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayHO);
    game.GoTo("rm_quay").GoTo("ho_signs").Wait(1).Press("decoys/owl").Wait(0.5f);
    game.GoTo("rm_quay").GoTo("ho_signs").Wait(1);
    EXPECT_EQ(game.Hearts("mine"), 4) << "each time is a new one";
    for (int heart = 0; heart < 4; ++heart) game.Press("decoys/owl").Wait(0.5f);
    game.Wait(1).HearOut().Until("it begins anew", [&] { return game.Hearts("mine") == 4; });
    EXPECT_FALSE(game.IsShown("message"));
    EXPECT_FALSE(SaverAdapter::CommonPlayerHasKey("replay_timer_ho_signs"));
    EXPECT_TRUE(HOManager::CurrentHO());
}

TEST(Signs, ForgiveASecondPress) {
    Duel game;
    const Vec2 key(game.Wait(1).Find("things/key").Position());
    const Vec2 keyBeforeFlowers = key + Vec2{-30, 0}, flowersBesideKey = key + Vec2{-45, 0};
    game.Press(keyBeforeFlowers).Press(flowersBesideKey).Wait(1);
    EXPECT_EQ(game.Hearts("mine"), 4);
    game.Press(keyBeforeFlowers).Wait(1);
    EXPECT_EQ(game.Hearts("mine"), 4) << "it still lies there, alight";
    EXPECT_FALSE(SaverAdapter::GetBool("ho_signs_missclicked"));
    game.Press(flowersBesideKey).Wait(1);
    EXPECT_EQ(game.Hearts("mine"), 3) << "but much later the flowers were meant";
}

TEST(Signs, ForgiveAPressThatClosesWhatIsSaid) {
    Duel game;
    game.Wait(1);
    InterfaceController::Bbt()->ShowBbt("bbt_default_wrong_drop", "", false);
    game.Wait(1).Press("decoys/lobster").Wait(1);
    EXPECT_FALSE(InterfaceController::Bbt()->IsShown());
    EXPECT_EQ(game.Hearts("mine"), 4);
}

TEST(Signs, TheRaceGoesOnWhereItWasLeft) {
    Duel game;
    game.WinSigns().Press("last/hourglass_done").Wait(2);
    const auto task = [&] { return game.Get<Text>("timeLabelText").GetText(); };
    const std::string left = task();
    EXPECT_TRUE(left.ends_with(" x2")) << left;
    game.Press("last/frog").Wait(1);
    EXPECT_TRUE(game.IsShown("last/frog"));
    EXPECT_EQ(task(), left);
    EXPECT_FALSE(SaverAdapter::GetBool("ho_signs_missclicked")) << "it will be asked for, so it is no miss";
    game.Restart().Wait(2);
    EXPECT_EQ(task(), left);
    EXPECT_FALSE(game.IsShown("decoys/owl")) << "nothing of the duel comes back";
}

TEST(Signs, EndWithARaceAgainstTheClock) {
    Duel game;
    game.WinSigns().Screenshot("signs_5_race");
    EXPECT_EQ(game.Hearts("dark"), 2);
    game.Wait(1);
    EXPECT_EQ(game.Hearts("dark"), 2) << "the last blow of the signs has struck before";
    game.Wait(91).HearOut();
    game.Until("there is time again", [&] { return game.Get<CanvasGroup>("duel/clock").Alpha() == 1; });
    ASSERT_TRUE(game.FindEverything(1));
    game.Wait(2).Press("win/box/ok").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_signs", "win_ho_signs"));
}
