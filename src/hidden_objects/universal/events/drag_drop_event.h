#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "hidden_objects/framework/lifted_thing.h"
#include "hidden_objects/universal/events/classic_event.h"
#include "kits/draggable_objects_controller.h"

class UniversalHOStageClassicEventDragDropObject;
class UniversalHOStageClassicEventDragDropZone;

// A thing is brought to its place. It may belong to several places, a place may take several things: an event for each.
class UniversalHOStageClassicEventDragDrop final : public AUniversalHOStageClassicEvent {
public:
    enum class DragDropMode { Standart, FromPanelToScene, FromSceneToPanel };
    BOOST_DESCRIBE_NESTED_ENUM(DragDropMode, Standart, FromPanelToScene, FromSceneToPanel)

private:
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventDragDrop, (AUniversalHOStageClassicEvent), (), (),
                         (_dragObject, _dropZone, _dragDropMode))

public:
    UniversalHOStageClassicEventDragDropObject* DragObject() const { return _dragObject.Get(); }
    UniversalHOStageClassicEventDragDropZone* DropZone() const { return _dropZone.Get(); }
    bool IsActivatedEvent() const { return _isActivatedEvent; }

    bool IsLocked() const override;
    void Init() override;
    void Lock(const void* locker) override;
    void Unlock(const void* locker) override;
    void SetCompletedInRuntime() override;
    void SetCompletedInLoad() override;

    HOHint GetHintAction() const override;
    Parts GetUniversalHOLockedObjectsForChecking() const override;

protected:
    Parts AllParts() const override;

private:
    Ref<UniversalHOStageClassicEventDragDropObject> _dragObject;
    Ref<UniversalHOStageClassicEventDragDropZone> _dropZone;
    DragDropMode _dragDropMode = DragDropMode::Standart;
    bool _isActivatedEvent = false;
};

// What the thing and the place have in common: they serve several events, and are used up at some time.
class AUniversalHODragDropPart : public AUniversalHOLockedObject {
    BOOST_DESCRIBE_CLASS(AUniversalHODragDropPart, (AUniversalHOLockedObject), (), (), (_completeEffectsList))

public:
    void Init(UniversalHOStageClassicEventDragDrop& event) {
        _universalHOStageClassicEventDragDrops.emplace_back(event);
        _completeEffectsList.Prepare();
    }
    void UpdateInput() override;
    virtual bool IsUsedUp() const { return CountCompleted() == _universalHOStageClassicEventDragDrops.size(); }

    void ShowCompleteEffects(std::function<void()> then);  // at once if it isn't used up yet
    void LoadCompleteEffects() const;

protected:
    std::size_t CountCompleted() const;

    List<Ref<UniversalHOStageClassicEventDragDrop>> _universalHOStageClassicEventDragDrops;

private:
    AdditionalHideEffectsList _completeEffectsList;
};

class UniversalHOStageClassicEventDragDropObject final : public AUniversalHODragDropPart,
                                                         public DraggableObjectBase,
                                                         public IPointerDown {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventDragDropObject, (AUniversalHODragDropPart), (), (),
                         (_isChangeScaleAndRotationWhileDrag, _whileDragLocalScale, _whileDragLocalRotation,
                          _disableWhileDraggingObjects, _enableWhileDraggingObjects, _isCustomMaxUsageCount,
                          _maxUsageCount, _startDragSound, _wrongDropSound, _correctDropSound))

public:
    bool IsUsedUp() const override;

    void OnPointerDown(const PointerEvent&) override;
    void SetPosition(const Vec3& position) override { Object().SetPosition(position); }
    void StopDrag() override;
    void GoBack() override;

private:
    UniversalHOStageClassicEventDragDrop* FindEventBelow() const;

    bool _isChangeScaleAndRotationWhileDrag = false;
    Vec3 _whileDragLocalScale{1, 1, 1};
    float _whileDragLocalRotation = 0;
    SceneObjects _disableWhileDraggingObjects, _enableWhileDraggingObjects;
    bool _isCustomMaxUsageCount = false;  // else it is used up when all its events are done
    int _maxUsageCount = 1;
    Asset<AudioClip> _startDragSound, _wrongDropSound, _correctDropSound;  // none: the usual ones, if there are

    LiftedThing _lifted;
    Vec3 _startLocalPosition;
};

class UniversalHOStageClassicEventDragDropZone final : public AUniversalHODragDropPart {
    BOOST_DESCRIBE_CLASS(UniversalHOStageClassicEventDragDropZone, (AUniversalHODragDropPart), (), (), ())
};
