#include "scenes/waiting_press.h"

#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

static constexpr float AMoment = 0.25f;

// What nobody hears, or what is there for presses beside everything else, won't come.
static bool IsMadeToWait(const SceneObject& hit) {
    const bool isRoomBusy = InputLock::Get().IsHeld() && !Pointer::Get().IsFree(&hit) &&
                            SceneKind::IsRoom(SceneTransition::CurrentSceneName()) &&
                            !InterfaceController::IsLineToBeRead() && !DialogueEvents::IsDialogueActive();
    return isRoomBusy && (hit.GetInParents<IPointerDown>() || hit.GetInParents<IPointerClick>()) &&
           !Pointer::Get().FillsPicture(hit);
}

bool WaitingPress::HasWaited(float seconds) {
    const auto press = UnansweredPresses::Get().Last();
    if (!press || !press->hit) return false;
    const double since = Clock::Get().Now() - press->time;
    return since > seconds && since <= LongestShow && IsMadeToWait(*press->hit);
}

// Between two things that are played the room may be free for a few frames, as before what is said of them.
void WaitingPress::OnUpdate() {
    constexpr float AGlance = 0.1f;
    const bool waitsForLine = _ring->IsActive() && InterfaceController::IsLineToBeRead();  // then it is carried out
    _secondsFree = waitsForLine || HasWaited(AMoment) ? 0 : _secondsFree + Clock::Get().Delta();
    const auto press = UnansweredPresses::Get().Last();
    const bool isSeen = press && press->hit && (_secondsFree == 0 || (_ring->IsActive() && _secondsFree < AGlance));
    if (isSeen == _ring->IsActive()) return;
    _ring->SetActive(isSeen);
    if (!isSeen) return;
    _ring->SetPosition(press->place);
    _ring->SetLocalScale({1.5f, 1.5f, 1});
    Tween::Scale(*_ring, 1, AMoment).TiedTo(*_ring);
}

REGISTER_COMPONENT(WaitingPress);
