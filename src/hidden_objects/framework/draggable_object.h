#pragma once

#include "engine/assets/assets.h"
#include "engine/input/pointer_events.h"
#include "engine/reflection/bound_event.h"
#include "engine/sound/audio_clip.h"
#include "hidden_objects/framework/ho_task.h"
#include "hidden_objects/framework/lifted_thing.h"
#include "kits/draggable_objects_controller.h"

// A thing, in the scene or on a panel, that belongs onto another one. Dropped there, it disappears, and its DropEvent
// does the rest; dropped elsewhere, it goes back, and that was a press in vain.
class DraggableObject final : public Component, public DraggableObjectBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(DraggableObject, (Component), (DropEvent, disableWhileDraggingObjects, FallBack), (),
                         (_dropZone, _isChangeScaleAndRotationWhileDrag, _whileDragLocalScale, _whileDragLocalRotation,
                          _startDragSound, _wrongDropSound, _correctDropSound))

public:
    BoundEvent<> DropEvent;
    SceneObjects disableWhileDraggingObjects;  // what can't be seen while it is away

    SceneObject* DropZone() const { return _dropZone.Get(); }

    void OnPointerDown(const PointerEvent& event) override;
    void SetPosition(const Vec3& position) override { Object().SetPosition(position); }
    void StopDrag() override;
    void GoBack() override;
    void FallBack();     // for a DropEvent: it looks as if it belonged there, but doesn't
    void LoadDropped();  // it was dropped where it belongs before
    static void LoadDroppedOn(const SceneObject& dropZone);

private:
    void Lift();
    void Drop();
    void ShowOthers(bool areVisible) const;

    Ref<SceneObject> _dropZone;
    bool _isChangeScaleAndRotationWhileDrag = false;
    Vec3 _whileDragLocalScale{1, 1, 1};
    float _whileDragLocalRotation = 0;
    Asset<AudioClip> _startDragSound, _wrongDropSound, _correctDropSound;  // none: the usual ones

    // Before the drag.
    LiftedThing _lifted;
    Vec3 _startLocalPosition;
};
