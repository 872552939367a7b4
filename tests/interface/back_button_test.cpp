#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/world.h"
#include "interface/interface_controller.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/location_controller.h"
#include "scenes/zz_controller.h"
#include "story/dialogue_manager.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(BackButton, ClosesTheCloseUpFirstAndThenLeavesThePlace) {
    Play game("rm_workshop");
    game.Point(game.Find("buttons/back").Position())
        .Wait(0.6f)
        .Screenshot("back_button")
        .Press("into_stove")
        .Settle()
        .Wait(0.6f)
        .Screenshot("back_button_zoom");
    ASSERT_TRUE(game.IsShown("zz_stove"));
    game.Press("buttons/back").Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("zz_stove"));
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop");

    game.Press("buttons/back").ComeTo("rm_quay");
    game.Settle().Screenshot("back_button_no_way");
    EXPECT_FALSE(game.IsShown("buttons/back/usable")) << "here the story began";
    game.Press("into_boat").Settle();
    EXPECT_TRUE(game.IsShown("buttons/back/usable")) << "out of the close-up";
}

TEST(BackButton, PutsAwayWhatIsReadBeforeAnythingElse) {
    Play game("rm_harbour_office");
    game.Wait(1).HearOut();
    for (const char* way : {"buttons/back", "open_log/paper/close"}) {
        game.Press("log_book").Settle().Wait(0.5f).Screenshot("back_button_log");
        ASSERT_TRUE(game.IsShown("open_log"));
        game.Press(way).Settle().Wait(1);
        EXPECT_FALSE(game.IsShown("open_log")) << way;
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_harbour_office");
    }
    game.Press("into_keys").Settle().Wait(0.6f).Press("key_note").Settle().Press("buttons/back").Settle().Wait(1);
    EXPECT_FALSE(game.IsShown("house_rules"));
    EXPECT_TRUE(game.IsShown("zz_keys"));
}

TEST(BackButton, KnowsAtOnceWhenTheWayIsClosed) {
    Play game("rm_workshop");
    EXPECT_TRUE(game.IsShown("buttons/back/usable"));
    LocationController::Current->SetActiveGatesRoot(false);
    EXPECT_FALSE(game.IsShown("buttons/back/usable"));
    DialogueManager::OnDialogueStart();
    EXPECT_FALSE(game.IsShown("buttons/back"));
    LocationController::Current->SetActiveGatesRoot(true);
    DialogueManager::OnDialogueFinish();
    EXPECT_TRUE(game.IsShown("buttons/back/usable"));
}

TEST(BackButton, TakesItsLabelAlong) {
    Play game("rm_workshop");
    game.Point(game.Find("buttons/back").Position()).Wait(0.6f);
    ASSERT_TRUE(InterfaceController::IsPopupShowing());
    DialogueManager::OnDialogueStart();
    game.Wait(0.3f);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
    DialogueManager::OnDialogueFinish();
}

TEST(BackButton, LeadsOutOfWhatIsPlayedAgain) {
    Play game("rm_glasshouse");
    InterfaceController::Instance->Unload();
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayMG);
    InterfaceController::Instance->Load();
    SceneTransition::SwitchToScene("mg_mosaic");
    game.Until("the game is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle().Wait(1);
    game.Screenshot("back_button_replay");
    game.Press("buttons/back").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("message/box/no"));
}

// The hand was on its way to a board that has closed by itself.
TEST(BackButton, DoesNotLeaveThePlaceBehindAGameThatHasJustEnded) {
    Play game("rm_hall_of_switches");
    game.Wait(1).HearOut().Press("gmg_door_knobs").ComeTo("mg_door_knobs");
    const Vec2 back = game.Settle().Find("buttons/back").Position();
    World::Get().FindAll<MgStagedManager>().front()->SkipMg();
    game.Until("the board has closed", [] {
        return SceneTransition::CurrentSceneName() == "rm_hall_of_switches" && !SceneTransition::IsLoadingInProgress();
    });
    game.Wait(0.6f).Touch(back).Wait(3);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_hall_of_switches");
    game.HearOut().Press("buttons/back").ComeTo("rm_museum_hall");
}

TEST(BackButton, DoesNotLeaveThePlaceBehindACloseUpThatHasJustClosed) {
    Play game("rm_workshop");
    const Vec2 back = game.Find("buttons/back").Position();
    game.Press("into_stove").Settle().Wait(0.6f);
    auto& closeUp = game.Find("zz_stove").Need<ZZController>();
    for (const Ref<SceneObject>& done : std::vector(closeUp.ActionsInZone()))
        if (done) closeUp.RemoveActionFromList(*done, true);
    game.Wait(0.6f);
    ASSERT_FALSE(game.IsShown("zz_stove"));
    game.Touch(back).Wait(3);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop");
}
