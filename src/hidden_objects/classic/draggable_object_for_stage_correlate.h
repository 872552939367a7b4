#pragma once

#include "engine/assets/assets.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "hidden_objects/framework/lifted_thing.h"
#include "kits/draggable_objects_controller.h"

// A thing that can be laid on any of several places. Its stage decides what that means.
class DraggableObjectForStageCorrelate final : public Component, public DraggableObjectBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(DraggableObjectForStageCorrelate, (Component), (), (), (_startDragSound, _dropSound))

public:
    std::function<void()> OnStart, OnDrop;  // set by the stage
    std::function<void()> OnBack;           // the drag was broken off; it lies where it lay at first

    void StartDrag();
    void OnPointerDown(const PointerEvent&) override;
    void SetPosition(const Vec3& position) override { Object().SetPosition(position); }
    void StopDrag() override;
    void GoBack() override;

    // Onto a place, or to where it lay at first.
    void EndDragAndMoveToPosition(const SceneObject* place, std::function<void()> then = {});

protected:
    void OnCreated() override { _startPosition = Object().LocalPosition(); }

private:
    Asset<AudioClip> _startDragSound, _dropSound;  // none: the usual ones

    LiftedThing _lifted;
    Vec3 _startPosition;  // seen from its parent, which may lie in a close-up
};
