#include "hidden_objects/classic/draggable_object_for_stage_correlate.h"

#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

void DraggableObjectForStageCorrelate::OnPointerDown(const PointerEvent&) {
    const bool isListed = static_cast<bool>(OnDrop);  // else it is no part of the search
    if (isListed && !DraggableObjectsController::IsDraggingNow()) StartDrag();
}

void DraggableObjectForStageCorrelate::StartDrag() {
    constexpr int Higher = 121;
    _lifted.Lift(Object(), Higher);
    PlayOwnOr(_startDragSound, CommonSounds::ho_drag_start);
    if (OnStart) OnStart();
    DraggableObjectsController::StartDrag(*this);
}

void DraggableObjectForStageCorrelate::StopDrag() { OnDrop(); }

void DraggableObjectForStageCorrelate::GoBack() {
    _lifted.PutDown();
    Object().SetLocalPosition(_startPosition);
    if (OnBack) OnBack();
}

void DraggableObjectForStageCorrelate::EndDragAndMoveToPosition(const SceneObject* place, std::function<void()> then) {
    constexpr float Time = 0.1f;
    _lifted.PutDown();
    Vec3 target = _startPosition;
    if (place) {
        const SceneObject* parent = Object().Parent();
        const Vec2 there(place->Position());
        target = Vec3(parent ? parent->ToWorld().InversePoint(there) : there, _startPosition.z);
    }
    PlayOwnOr(_dropSound, CommonSounds::wrong_apply);
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
    Tween::MoveLocal(Object(), target, Time).TiedTo(Object()).OnComplete([lock, then] {
        lock->Release();
        if (then) then();
    });
}

REGISTER_COMPONENT(DraggableObjectForStageCorrelate);
