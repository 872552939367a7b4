#include "minigames/framework/mg_farewell.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/map/map_manager.h"
#include "scenes/panel_back_button.h"

#include <algorithm>

void MgFarewell::OnCreated() {
    _solved = MgStagedManager::OnSolved.Listen([this] { _solvedAt = Clock::Get().Now(); });
    const std::string& game = Object().GetScene().Name();
    const bool isStory = PlayerInfo::IsStory();
    if (isStory && PlayerInfo::IsEventDone(game, "win_" + game)) StartRoutine(Leave());
}

void MgFarewell::Begin() {
    for (SceneObject* child : std::vector(Object().Children())) child->SetActive(true);
    StartRoutine(Leave());
}

// Whoever presses somewhere in the game has seen enough, but not by the last of the presses that have won it. What the
// game itself still shows is seen to its end all the same, and so is what answers to the press.
void MgFarewell::OnUpdate() {
    constexpr float LastPresses = 0.4f, LeastSeconds = 1, LeastAfterGame = 2;
    if (!Input::Get().WasPressed() || !_solvedAt || Clock::Get().Now() - *_solvedAt < LastPresses) return;
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    const bool isOnGame = !hit || (&hit->GetScene() == &Object().GetScene() && !hit->Get<OnClickEvent>());
    if (isOnGame) _seconds = std::min(_seconds, _isLeaving ? LeastSeconds : LeastAfterGame);
}

// Unless the player was faster, or has wanted to go since the last move was done. Nobody is taken away from what they
// read.
Routine MgFarewell::Leave() {
    const auto quiet = InterfaceController::KeepQuiet();
    _isLeaving = true;
    if (!_solvedAt) _solvedAt = Clock::Get().Now();
    const auto isReading = [] { return OpenPaper::HasComeSince(0); };
    for (float seconds = 0; isReading() || (seconds < _seconds && !PanelBackButton::IsAwaited()); co_await NextFrame())
        if (!isReading()) seconds += Clock::Get().Delta();
    const std::string place = MapManager::Instance ? MapManager::Instance->CurrentLocation() : "";
    if (place.empty() || SceneTransition::IsLoadingInProgress()) co_return;
    const bool isWanted = PanelBackButton::IsAwaited();
    SceneTransition::SwitchToScene(place, [isWanted] {
        if (!isWanted) PanelBackButton::OnForestalled();
    });
}

REGISTER_COMPONENT(MgFarewell);
