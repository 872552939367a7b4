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
#include "scenes/map/map_manager.h"
#include "scenes/panel_back_button.h"

void MgFarewell::OnCreated() {
    const std::string& game = Object().GetScene().Name();
    const bool isStory = PlayerInfo::IsStory();
    if (isStory && PlayerInfo::IsEventDone(game, "win_" + game)) StartRoutine(Leave());
}

void MgFarewell::Begin() {
    for (SceneObject* child : std::vector(Object().Children())) child->SetActive(true);
    StartRoutine(Leave());
}

// Whoever presses somewhere in the game has seen enough, but not by the last of the presses that have won it.
bool MgFarewell::IsPressedAway(float seconds) {
    constexpr float LastPresses = 0.4f, LeastSeconds = 1;
    const SceneObject* hit = Pointer::Get().Hovered();
    const bool isOnGame = !hit || &hit->GetScene() == &Object().GetScene();
    _isSeen |= Input::Get().WasPressed() && isOnGame && seconds >= LastPresses;
    return _isSeen && seconds >= LeastSeconds;
}

// Unless the player was faster, or has wanted to go since the last move was done.
Routine MgFarewell::Leave() {
    const auto quiet = InterfaceController::KeepQuiet();
    for (float seconds = 0; seconds < _seconds && !IsPressedAway(seconds); seconds += Clock::Get().Delta()) {
        if (PanelBackButton::IsAwaited()) break;
        co_await NextFrame();
    }
    const std::string place = MapManager::Instance ? MapManager::Instance->CurrentLocation() : "";
    if (!place.empty() && !SceneTransition::IsLoadingInProgress()) SceneTransition::SwitchToScene(place);
}

REGISTER_COMPONENT(MgFarewell);
