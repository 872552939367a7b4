#include "core/camera_controller.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "interface/interface_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_manager.h"
#include "scenes/map/map_view.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// What the story does while the player, or the story itself, is on the way to another place.

namespace {

ActionStep Waiting(float seconds) {
    ActionStep step;
    step.Steptype = STEPTYPE::WAITFORSECONDS;
    step.Float1 = seconds;
    return step;
}

}  // namespace

// A search may still be about to begin anew when the player has had enough of it.
TEST(Journeys, CallNobodyBackWhoHasLeft) {
    Play game("rm_quay");
    SceneTransition::SwitchToScene("rm_workshop");
    InterfaceController::GoToSceneRequest("rm_glasshouse");
    game.Wait(6).HearOut();
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop");
    InterfaceController::GoToSceneRequest("rm_glasshouse");
    game.ComeTo("rm_glasshouse");
}

// Something may still be shown, and the game be killed before the journey begins.
TEST(Journeys, AreWrittenDownBeforeTheyBegin) {
    Play game("ho_storehouse");
    game.Wait(2).HearOut();
    InterfaceController::ShowNewTaskRequest("row_out", [] {});
    game.Frames(3);
    game.Find("win_ho_storehouse").SetActive(true);
    game.Frames(3);
    ASSERT_FALSE(SceneTransition::IsLoadingInProgress());
    ASSERT_TRUE(PlayerInfo::IsEventDone("ho_storehouse", "win_ho_storehouse"));
    EXPECT_EQ(PlayerInfo::Instance->GetCurrentScene(), "rm_quay");
}

TEST(Journeys, NeitherMapNorOptionsHoldThemUp) {
    Play game("rm_quay");
    Executor::Execute({Waiting(2)});
    game.Press("buttons/map").Wait(1);
    ASSERT_TRUE(TimeManager::Pause());
    InterfaceController::GoToSceneRequest("rm_workshop");
    game.ComeTo("rm_workshop");
    EXPECT_FALSE(TimeManager::Pause());
    EXPECT_FALSE(MapManager::Instance->View()->IsOpened());

    Executor::Execute({Waiting(2)});
    game.HearOut().Press("hud/menu").Wait(1);
    ASSERT_TRUE(TimeManager::Pause());
    InterfaceController::GoToSceneRequest("rm_quay");
    game.ComeTo("rm_quay");
    EXPECT_FALSE(TimeManager::Pause());
    EXPECT_FALSE(game.IsShown("options"));
}

TEST(Journeys, EveryPlaceIsSeenWholeAtFirst) {
    Play game("rm_quay");
    ActionStep zoom;
    zoom.Steptype = STEPTYPE::ZOOMCAMERA;
    zoom.PositionVector = {100, 50, 200};
    zoom.Float1 = zoom.Float2 = 0.5f;
    const StepList steps = {zoom};
    steps.Run();
    game.Wait(1);
    const Camera& camera = *CameraController::Instance->GetCamera();
    ASSERT_EQ(camera.Size(), 200);
    steps.Undo();
    EXPECT_EQ(camera.Size(), CameraController::DEFAULT_SIZE);
    steps.Run();
    game.Wait(1);
    ASSERT_EQ(camera.Size(), 200);
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop");
    EXPECT_EQ(camera.Size(), CameraController::DEFAULT_SIZE);
    EXPECT_EQ(Vec2(camera.Object().Position()), Vec2());
}

TEST(Journeys, WhatIsToldOnArrivalWaitsToBeRead) {
    Play game("rm_quay");
    bool isOver = false;
    const auto arrival = LocationController::OnLocationLoaded.Listen([&](const std::string&) {
        ActionStep line;
        line.Steptype = STEPTYPE::SHOWBBT;
        line.String1 = "telescope_1";
        line.Bool = true;
        Executor::Execute({line}, nullptr, [&] { isOver = true; });
    });
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop");
    game.Wait(1);
    EXPECT_FALSE(isOver);
    EXPECT_TRUE(game.IsShown("bubble"));
    game.Press(Vec2{-300, 300}).Wait(1);
    EXPECT_TRUE(isOver);
}

// What still runs where the player was comes to its end, but nobody waits in the dark for it.
TEST(Journeys, DoNotWaitForWhatNobodySees) {
    Play game("rm_quay");
    bool isOver = false;
    Executor::Execute({Waiting(30)}, nullptr, [&] { isOver = true; });
    game.Press("hud/menu").Wait(1).Press("panel/menu").Wait(4);
    EXPECT_TRUE(isOver);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "MainMenuPort");
    EXPECT_EQ(Clock::Get().Scale(), 1);
}

TEST(Journeys, ComeToTheirEndWhateverIsPressedOnTheWay) {
    for (int frames = 0; frames < 12; frames += 2) {
        Play game("rm_quay");
        game.Press("hud/menu").Wait(1);
        const Vec2 menu = *game.PlaceToPress(game.Find("panel/menu")),
                   guide = *game.PlaceToPress(game.Find("panel/guide"));
        game.Press(menu).Frames(frames).Press(guide);
        game.Until("the menu is there", [] { return SceneTransition::CurrentSceneName() == "MainMenuPort"; });
        EXPECT_FALSE(game.IsShown("guide/book")) << "what closes takes no more presses";
    }
}

// A phone may ring.
TEST(Journeys, LetNobodyStopTheTime) {
    Play game("rm_quay");
    SceneTransition::SwitchToScene("rm_workshop");
    game.Frames(4);
    TimeManager::SetPause(true);
    game.Until("the place is there", [] { return !SceneTransition::IsLoadingInProgress(); });
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop");
    EXPECT_EQ(Clock::Get().Scale(), 0) << "now it may stand still";
}
