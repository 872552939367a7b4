#include "scenes/late_answers.h"

#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/ui/selectable.h"
#include "interface/achievements_view_controller.h"
#include "interface/bbt_controller.h"
#include "interface/closable.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/mg_panel_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/gate_controllers.h"
#include "scenes/panel_back_button.h"
#include "scenes/waiting_press.h"
#include "scenes/zone_controller_base.h"

#include <utility>

namespace {

Vec2 s_wayHere;  // where the door lay that led here

bool LiesAtTheDoor(const SceneObject& object) { return Pointer::Get().HitAt(s_wayHere) == &object; }

// The window that it lay in has closed since.
bool HasGoneWithWindow(const SceneObject& hit) { return hit.Parent() && !hit.Parent()->IsActiveInHierarchy(); }

bool IsCross(const SceneObject& hit) { return hit.GetInParents<PressedByBackKey>(Search::WithInactive); }

bool IsWay(const SceneObject& hit) {
    return hit.GetInParents<GateToSceneController>() || hit.GetInParents<GateToZzController>();
}

bool IsDeed(const SceneObject& hit) {
    const auto* event = hit.GetInParents<OnClickEvent>();
    return event && HasSaveAction(event->ActionSteps());
}

}  // namespace

void LateAnswers::Leave() {
    UnansweredPresses::Get().Forget();
    s_wayHere = Input::Get().Position();
}

void LateAnswers::Update(const SceneObject& place) {
    _place = &place;
    const double now = Clock::Get().Now();
    const BbtController* line = InterfaceController::Bbt();
    if (line && line->IsToBeRead()) UnansweredPresses::Get().Excuse(Clock::Get().Delta());
    if (_seenSince < 0 && !SceneTransition::IsLoadingInProgress()) _seenSince = now;
    const bool wasFree = std::exchange(_isFree, !InputLock::Get().IsHeld());
    if (!_isFree || !wasFree) return;  // what follows may begin only just now
    if (_freeSince < 0) _freeSince = now;
    UnansweredPresses::Get().TakeUp(WaitingPress::LongestShow, [this](const UnansweredPress& press) {
        SceneObject* hit = WhatIsMeant(press);
        return hit && MayAnswer(*hit, press) ? hit : nullptr;
    });
}

// Who pressed a button, or something in a window that has closed since, didn't see what lies behind. But whoever had
// just closed the window meant that.
SceneObject* LateAnswers::WhatIsMeant(const UnansweredPress& press) const {
    SceneObject* former = press.hit.Get();
    SceneObject* present = Pointer::Get().HitAt(press.place);
    if (!present || present == former) return former;
    const SceneObject* before = press.before.Get();
    const bool hasGone = former && HasGoneWithWindow(*former);
    if (hasGone && before && HasGoneWithWindow(*before) && IsCross(*before)) return present;
    if (hasGone || (former && former->GetInParents<Selectable>(Search::WithInactive))) return former;
    return IsMeantInstead(former, *present, press.time < _freeSince) ? present : former;
}

// A door that has opened where somebody tried it, a drawer that was only talked of until it was oiled, or what a flower
// lets go of. And whoever knows a place presses there before it can be seen.
bool LateAnswers::IsMeantInstead(const SceneObject* former, const SceneObject& present, bool isFromOutside) const {
    const bool isControl = &present.GetScene() != &_place->GetScene() && present.GetInParents<Selectable>();
    if (!former && isFromOutside) return !isControl && !LiesAtTheDoor(present);
    return IsWay(present) || (IsDeed(present) && !(former && IsDeed(*former)));
}

// The menu always does. Games know themselves of their board and panel. What fills the picture is there for
// presses beside everything else.
bool LateAnswers::MayAnswer(const SceneObject& hit, const UnansweredPress& press) const {
    if (Pointer::IsPressedMeanwhile(hit)) return true;
    const auto* award = hit.GetInParents<AchievementsViewSlot>();
    if (award && !award->WasShown(press.time)) return false;
    const bool isWayBack = hit.GetInParents<PanelBackButton>();
    const bool isHere = &hit.GetScene() == &_place->GetScene();
    const bool isControl = hit.GetInParents<Selectable>();
    if (SceneKind::IsGame(_place->GetScene().Name()))
        return isWayBack || (!isHere && isControl && WasSeen(press) && !hit.GetInParents<MGPanelController>());
    const bool isToBeRead = InterfaceController::IsLineToBeRead(), isTalk = DialogueEvents::IsDialogueActive();
    if (Pointer::Get().FillsPicture(hit) || (isWayBack && isToBeRead)) return false;
    if (press.IsDrag() && (isToBeRead || isTalk)) return false;  // its press would close that unread
    if (!isHere)
        return (!isControl || WasSeen(press)) &&
               (hit.GetInParents<IPointerDown>() || hit.GetInParents<IPointerClick>());
    if (!WasSeen(press) && LiesAtTheDoor(hit)) return false;
    const auto& zone = PlayerInfo::Instance->ActiveZone();
    if (isTalk || (zone && !hit.IsWithin(zone->Object()))) return false;
    return !isToBeRead ||
           (!hit.GetInParents<GateToSceneController>() && (!hit.GetInParents<OnClickEvent>() || IsDeed(hit)));
}

bool LateAnswers::WasSeen(const UnansweredPress& press) const {
    constexpr float AGlance = 0.3f;
    return press.time >= _freeSince || press.time > _seenSince + AGlance;
}
