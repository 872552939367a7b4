#include "scenes/waiting_press.h"

#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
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
    const auto& press = Pointer::Get().Early();
    const double since = Clock::Get().Now() - press.time;
    return press.hit && since > seconds && since <= LongestShow && IsMadeToWait(*press.hit);
}

void WaitingPress::OnUpdate() {
    const bool waitsForLine = _ring->IsActive() && Pointer::Get().Early().hit && InterfaceController::IsLineToBeRead();
    const bool isSeen = waitsForLine || HasWaited(AMoment);  // once that is read it is carried out
    if (isSeen == _ring->IsActive()) return;
    _ring->SetActive(isSeen);
    if (!isSeen) return;
    _ring->SetPosition(Pointer::Get().Early().place);
    _ring->SetLocalScale({1.5f, 1.5f, 1});
    Tween::Scale(*_ring, 1, AMoment).TiedTo(*_ring);
}

REGISTER_COMPONENT(WaitingPress);
