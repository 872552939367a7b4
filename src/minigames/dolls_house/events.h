#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/draggable_objects_controller.h"
#include "scenes/actions/action_step.h"

#include <optional>

// Something to be done in the house, once. Its steps show what comes of it.
class AMgLabyrinthEvent : public Component {
    BOOST_DESCRIBE_CLASS(AMgLabyrinthEvent, (Component), (), (), (_blockEvents, _completeSteps))

public:
    Event<AMgLabyrinthEvent&> OnPlayed;  // the player has done their part

    const List<Ref<AMgLabyrinthEvent>>& BlockEvents() const { return _blockEvents; }  // wait for this one
    RoutineHandle ExecuteCompleteSteps();
    void LoadCompleteSteps();
    void UndoCompleteSteps();

    virtual void Init() = 0;
    virtual void SetInput(bool isOpen) = 0;

private:
    List<Ref<AMgLabyrinthEvent>> _blockEvents;
    StepList _completeSteps;
    RoutineHandle _running;
};

// ---- a click

class MgLabyrinthEventClickObject final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgLabyrinthEventClickObject, (Component), (), (), ())

public:
    void Init(AMgLabyrinthEvent& event) { _eventClick = event; }
    void SetInput(bool isOpen);
    void OnPointerDown(const PointerEvent& event) override;

private:
    Ref<AMgLabyrinthEvent> _eventClick;
};

class MgLabyrinthEventClick final : public AMgLabyrinthEvent {
    BOOST_DESCRIBE_CLASS(MgLabyrinthEventClick, (AMgLabyrinthEvent), (), (), (_clickObject))

public:
    void Init() override { _clickObject->Init(*this); }
    void SetInput(bool isOpen) override { _clickObject->SetInput(isOpen); }

private:
    Ref<MgLabyrinthEventClickObject> _clickObject;
};

// ---- a thing that belongs somewhere

class MgLabyrinthEventDragDropZone final : public Component {
    BOOST_DESCRIBE_CLASS(MgLabyrinthEventDragDropZone, (Component), (), (), ())

public:
    void SetInput(bool isOpen);
};

class MgLabyrinthEventDragDrop;

class MgLabyrinthEventDragDropObject final : public Component, public DraggableObjectBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgLabyrinthEventDragDropObject, (Component), (), (),
                         (_isChangeScaleAndRotationWhileDrag, _whileDragLocalScale, _whileDragLocalRotation,
                          _disableWhileDraggingObjects, _startDragSound, _wrongDropSound, _correctDropSound))

public:
    void Init(MgLabyrinthEventDragDrop& event);
    void SetInput(bool isOpen);
    void OnPointerDown(const PointerEvent& event) override;
    void SetPosition(const Vec3& position) override { Object().SetPosition(position); }
    void StopDrag() override;
    void GoBack() override;

private:
    void ShowOthers(bool areVisible) const;

    bool _isChangeScaleAndRotationWhileDrag = false;
    Vec3 _whileDragLocalScale{1, 1, 1};
    float _whileDragLocalRotation = 0;
    List<Ref<SceneObject>> _disableWhileDraggingObjects;
    Asset<AudioClip> _startDragSound, _wrongDropSound, _correctDropSound;  // none: the usual ones

    Ref<MgLabyrinthEventDragDrop> _eventDragDrop;
    Vec3 _startLocalPosition, _startLocalScale;
    float _startLocalRotation = 0;
    std::optional<OnTop> _onTop;  // while it is carried
};

class MgLabyrinthEventDragDrop final : public AMgLabyrinthEvent {
    BOOST_DESCRIBE_CLASS(MgLabyrinthEventDragDrop, (AMgLabyrinthEvent), (), (), (_dragObject, _dropZone))

public:
    const MgLabyrinthEventDragDropZone& DropZone() const { return *_dropZone; }
    void Init() override { _dragObject->Init(*this); }
    void SetInput(bool isOpen) override;

private:
    Ref<MgLabyrinthEventDragDropObject> _dragObject;
    Ref<MgLabyrinthEventDragDropZone> _dropZone;
};
