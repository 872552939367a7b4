#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/lifted_thing.h"
#include "hidden_objects/universal/places_stage.h"
#include "kits/draggable_objects_controller.h"

class UniversalHOStageCorrelateDragObject;
class UniversalHOStageCorrelateDropZone;

// Things are dragged from place to place until each lies where it belongs. A place takes one at a time.
class UniversalHOStageCorrelate final : public AUniversalHOPlacesStage {
    BOOST_DESCRIBE_CLASS(UniversalHOStageCorrelate, (AUniversalHOPlacesStage), (), (), (_dragObjects, _dropZones))

public:
    using DragObject = UniversalHOStageCorrelateDragObject;
    using DropZone = UniversalHOStageCorrelateDropZone;

    void ForgetWhatIsMissing() override { ForgetPairsWithGaps(_dragObjects, _dropZones); }
    UniversalHOHintAction GetHintAction() override;

    // For the things.
    DropZone* GetCurrentDropZoneForDragObject(const DragObject& dragObject) const;
    DropZone* FindFreeZoneBelow(const DragObject& dragObject) const;
    void SetDragObjectInDropZone(const DragObject& dragObject, const DropZone* dropZone);

protected:
    void InitStage() override;
    void StartStage() override;
    void WinStage(Callback functionEnd) override;
    PlacesState GetDefaultState() const override;
    int CountPlaces() const override { return static_cast<int>(_dropZones.size()); }
    bool CanLieNowhere() const override { return true; }

private:
    int IndexOf(const DragObject& dragObject) const;
    int IndexOf(const DropZone* dropZone) const;

    List<Ref<DragObject>> _dragObjects;
    List<Ref<DropZone>> _dropZones;  // those behind the last thing's belong to none
};

class UniversalHOStageCorrelateDropZone final : public AUniversalHOPlacePart {
    BOOST_DESCRIBE_CLASS(UniversalHOStageCorrelateDropZone, (AUniversalHOPlacePart), (), (), ())
};

class UniversalHOStageCorrelateDragObject final : public AUniversalHOPlacePart,
                                                  public DraggableObjectBase,
                                                  public IPointerDown {
    BOOST_DESCRIBE_CLASS(UniversalHOStageCorrelateDragObject, (AUniversalHOPlacePart), (), (),
                         (_startDropZone, _winDropZone, _startDragSound, _wrongDropSound, _correctDropSound))

public:
    using DropZone = UniversalHOStageCorrelateDropZone;

    DropZone* StartDropZone() const { return _startDropZone.Get(); }
    DropZone* WinDropZone() const { return _winDropZone.Get(); }

    void Init(UniversalHOStageCorrelate& stage, DropZone& winDropZone);
    void SetInput(bool isInput) const;
    bool TakesInput() const;
    void LieAtOnce(DropZone* dropZone);

    void OnPointerDown(const PointerEvent&) override;
    void SetPosition(const Vec3& position) override { Object().SetPosition(position); }
    void StopDrag() override;
    void GoBack() override;

private:
    void SetPositionInDropZone(const DropZone* dropZone, float seconds, const std::function<void()>& endFunction);

    Ref<DropZone> _startDropZone, _winDropZone;                            // none: where it was authored
    Asset<AudioClip> _startDragSound, _wrongDropSound, _correctDropSound;  // none: the usual ones, if there are

    Ref<UniversalHOStageCorrelate> _universalHOStageCorrelate;
    Ref<SceneObject> _startParent;
    Vec3 _startLocalPosition;
    LiftedThing _lifted;
};
