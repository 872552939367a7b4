#include "minigames/framework/mg_farewell.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/map/map_manager.h"
#include "scenes/panel_back_button.h"

static constexpr float LastPresses = 0.4f;  // they come so quickly after the one that wins

void MgFarewell::OnCreated() {
    const std::string& game = Object().GetScene().Name();
    const bool isStory = PlayerInfo::IsStory();
    if (isStory && PlayerInfo::IsEventDone(game, "win_" + game)) StartRoutine(Leave());
}

void MgFarewell::Begin() {
    _hasBegun = true;
    for (SceneObject* child : std::vector(Object().Children())) child->SetActive(true);
    StartRoutine(Leave());
}

// But not what has something to answer: whoever presses that wants to see it.
bool MgFarewell::IsGamePressed(const SceneObject& farewell) {
    const SceneObject* hit = Pointer::Get().Hovered();
    const bool isOnGame = !hit || (&hit->GetScene() == &farewell.GetScene() && !hit->Get<OnClickEvent>());
    return Input::Get().WasPressed() && isOnGame;
}

// What a game still shows when it is won keeps the input. Whoever presses meanwhile sees all of that, and then less of
// what follows.
void MgFarewell::OnUpdate() {
    constexpr float AMoment = 0.5f;  // until it begins
    if (_hasBegun) return;
    const bool isLocked = InputLock::Get().IsHeld();
    const bool isNext = isLocked && _secondsFree > 0;  // another move
    _secondsFree = isLocked ? 0 : _secondsFree + Clock::Get().Delta();
    if (isNext || _secondsFree > AMoment) {
        _secondsLocked = 0;
        _isHurried = false;
    }
    if (!isLocked) return;
    _secondsLocked += Clock::Get().Delta();
    _isHurried |= IsGamePressed(Object()) && _secondsLocked >= LastPresses;
}

// Whoever presses somewhere in the game has seen enough, but not by the last of the presses that have won it.
bool MgFarewell::IsPressedAway(float seconds) {
    constexpr float LeastSeconds = 1, LeastIfHurried = 2;
    _isSeen |= IsGamePressed(Object()) && _secondsLocked + seconds >= LastPresses;
    return (_isSeen && seconds >= LeastSeconds) || (_isHurried && seconds >= LeastIfHurried);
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
