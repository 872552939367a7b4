#include "scenes/waiting_press.h"

#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

void WaitingPress::OnUpdate() {
    const bool wasHeld = std::exchange(_wasHeld, InputLock::Get().IsHeld());
    if (Input::Get().WasPressed()) {
        _seconds = wasHeld && IsMadeToWait() ? 0 : -1;
        _ring->SetActive(false);
        _place = Input::Get().Position();
    }
    if (_seconds < 0) return;

    constexpr float AMoment = 0.25f, LongestShow = 4;
    _seconds += Clock::Get().Delta();
    if (!_wasHeld || _seconds > LongestShow || DialogueEvents::IsDialogueActive()) {
        _seconds = -1;
        _ring->SetActive(false);
    } else if (_seconds > AMoment && !_ring->IsActive()) {
        _ring->SetActive(true);
        _ring->SetPosition(_place);
        _ring->SetLocalScale({1.5f, 1.5f, 1});
        Tween::Scale(*_ring, 1, AMoment).TiedTo(*_ring);
    }
}

bool WaitingPress::IsMadeToWait() const {
    const SceneObject* hit = Pointer::Get().Hovered();
    const bool isAnything = hit && (hit->GetInParents<IPointerDown>() || hit->GetInParents<IPointerClick>());
    return isAnything && SceneKind::IsRoom(SceneTransition::CurrentSceneName()) && !Pointer::Get().IsFree(hit) &&
           !Pointer::Get().FillsPicture(*hit) && !InterfaceController::IsLineToBeRead() &&
           !DialogueEvents::IsDialogueActive();
}

REGISTER_COMPONENT(WaitingPress);
