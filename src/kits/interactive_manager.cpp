#include "kits/interactive_manager.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/input/pressed_through.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "scenes/actions/hint_way.h"
#include "scenes/zone_controller_base.h"

#include <utility>

ZoneControllerBase* InteractiveManager::HintableRoot() const { return HintWay(Object()).Zone(); }

bool InteractiveManager::IsInteractiveWon() const { return _winAction && PlayerInfo::IsEventDone(*_winAction); }

// ---- the one that is open

void InteractiveManager::OnEnabled() {
    PressedThrough::Make(Object());
    if (!PlayerInfo::Instance || IsInteractiveWon()) return;
    LeaveLine();  // it may have been opened twice
    _before = PlayerInfo::Instance->ActiveInteractive;
    PlayerInfo::Instance->ActiveInteractive = this;
}

void InteractiveManager::OnDisabled() {
    if (PlayerInfo::Instance) LeaveLine();
}

// Those that are open stand in a line, the last one in front. They may close in any order.
void InteractiveManager::LeaveLine() {
    Ref<InteractiveManager>* place = &PlayerInfo::Instance->ActiveInteractive;
    while (*place && *place != this) place = &(*place)->_before;
    if (*place) *place = std::exchange(_before, nullptr);
}

InteractiveManager* InteractiveManager::OpenAndUnsolved() {
    InteractiveManager* puzzle = PlayerInfo::Instance->ActiveInteractive.Get();
    while (puzzle && puzzle->IsInteractiveWon()) puzzle = puzzle->_before.Get();
    return puzzle;
}

// ---- the way to it

bool InteractiveManager::IsHintable() {
    const HintWay way(Object());
    const bool isClosed = way.Zone() && !way.Zone()->Object().IsActiveInHierarchy();
    if (isClosed && !way.IsOpen(HintWay::Item::Found)) return false;
    return Object().IsActive() && !IsInteractiveWon();
}

std::vector<SceneObject*> InteractiveManager::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    const HintWay way(Object());
    if (!way.Zone()) Report::Warning(Object().Path() + " lies in no close-up: there is no way to point at");
    return way.Zone() ? way.NextThing(HintWay::Item::Found) : std::vector<SceneObject*>();
}

// ---- without a puzzle

void InteractiveDummy::OnEnabled() {
    InteractiveManager::OnEnabled();
    if (_winAction) _winAction->SetActive(true);
}

REGISTER_COMPONENT(InteractiveDummy);
