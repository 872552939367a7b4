#include "core/player_info.h"
#include "core/scene_transition.h"
#include "interface/video_controller.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

class Films : public testing::Test {
protected:
    // The player is taken there from the cave, as the last riddle does.
    Films() : _game("rm_sea_cave") { SeeTheEnd(); }

    void SeeTheEnd() {
        _game.HearOut();
        SceneTransition::SwitchToScene("rm_outro");
        _game.Until("the film begins", [] { return VideoController::Instance->IsPlaying(); });
    }

    Play _game;
};

bool IsCredits() { return SceneTransition::CurrentSceneName() == "rm_credits"; }

}  // namespace

TEST_F(Films, TheTideReturns) {
    _game.Wait(2).Screenshot("film_1").Wait(8).Screenshot("film_2").Screenshot("film_2_wide", 1707, 768);
    _game.Wait(7).Screenshot("film_3").Wait(7).Screenshot("film_4").Wait(5).Screenshot("film_5");
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    _game.Until("the story ends", IsCredits);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    EXPECT_FALSE(VideoController::Instance->IsSkipClicked());
}

TEST_F(Films, CanBeSkippedAndSeenAgainAfterABreak) {
    _game.Wait(2).Restart();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    SeeTheEnd();
    EXPECT_FALSE(_game.IsShown("film/screen/skip"));
    _game.Wait(3.2f).Press("film/screen/skip").Until("the story ends", IsCredits);
    EXPECT_TRUE(VideoController::Instance->IsSkipClicked());
    EXPECT_FALSE(VideoController::Instance->IsPlaying());
}
