#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class CanvasGroup;
class Image;

namespace MG::Applymakeup {

// A part of the face. A tool knows the one that it is made for.
class DropZoneApplymakeup final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneApplymakeup, (DropZoneBase), (), (), ())
};

// Something of the make-up table, and what it does to the face.
class DragObjectApplymakeup final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectApplymakeup, (SlotPiece), (), (),
                         (_dropZone, _isRequiredForCompleteStage, _look, _resetOnCorectDragObjects, _blockDragObject,
                          _backImages, _startDragSound, _correctDropSound))

public:
    const Ref<DropZoneApplymakeup>& DropZone() const { return _dropZone; }
    bool IsRequiredForCompleteStage() const { return _isRequiredForCompleteStage; }
    const List<Ref<DragObjectApplymakeup>>& Undoes() const { return _resetOnCorectDragObjects; }
    const List<Ref<DragObjectApplymakeup>>& BlockDragObject() const { return _blockDragObject; }

    void Init();
    void ShowLook(bool isOn) const;
    Tween PutOnLook() const;
    Tween BlowOffLook() const;
    void SetUsable(bool isUsable) const;
    void PlayStart() const;
    void PlayCorrectDrop() const;

private:
    Ref<DropZoneApplymakeup> _dropZone;
    bool _isRequiredForCompleteStage = true;
    Ref<CanvasGroup> _look;                                      // on the face; may be missing
    List<Ref<DragObjectApplymakeup>> _resetOnCorectDragObjects;  // what doesn't survive it
    List<Ref<DragObjectApplymakeup>> _blockDragObject;           // what has to wait for it
    List<Ref<Image>> _backImages;                                // dark while it is of no use
    Asset<AudioClip> _startDragSound, _correctDropSound;

    Vec3 _lookPlace;
};

// A drawer from which tools slide out, each further than the one before it.
class MmgApplymakeupDropDownMenu final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgApplymakeupDropDownMenu, (PointerEventsHandler), (), (),
                         (_movableObjectsCanvasGroup, _movableObjects, _distance))

public:
    void Init();
    bool IsOpened() const { return _isOpened; }
    Tween SetOpened(bool isOpened, float seconds = 0.4f);

private:
    Ref<CanvasGroup> _movableObjectsCanvasGroup;
    List<Ref<SceneObject>> _movableObjects;
    float _distance = 100;

    List<Vec3> _movableObjectsStartLocalPositions;
    bool _isOpened = false;
};

struct MmgApplymakeupState : IMgStageState {
    List<bool> ApplymakeupState;  // what is on the face
};
BOOST_DESCRIBE_STRUCT(MmgApplymakeupState, (), (ApplymakeupState))

// A face is made up, by somebody whose nose is easily tickled: what was put on too early is sneezed off.
class MmgApplymakeupStage final
    : public OwnPlaceStage<MmgApplymakeupState, DragObjectApplymakeup, DropZoneApplymakeup> {
    using Base = OwnPlaceStage<MmgApplymakeupState, DragObjectApplymakeup, DropZoneApplymakeup>;
    BOOST_DESCRIBE_CLASS(MmgApplymakeupStage, (Base), (), (),
                         (_dragObjectApplymakeups, _menus, _head, _sneeze, _sneezeSound, _wrongSound))

public:
    using State = MmgApplymakeupState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<bool>(_dragObjectApplymakeups.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    const List<Ref<DragObjectApplymakeup>>& Pieces() const override { return _dragObjectApplymakeups; }
    const List<Ref<DropZoneApplymakeup>>& Slots() const override { return _zones; }
    bool IsPlaced(int tool) const override { return _state.ApplymakeupState[tool]; }
    void SetPlaced(int tool, bool isDone) override;
    bool MayTake(int tool) const override { return !IsPlaced(tool) && !IsDragObjectBlocked(tool); }
    void OnTaken(DragObjectApplymakeup& tool) override { tool.PlayStart(); }
    void Show(DragObjectApplymakeup& tool, int zone) override;
    Routine Settle(DragObjectApplymakeup& tool, int zone) override;

private:
    bool IsDragObjectBlocked(int tool) const;
    void ShowUsable() const;
    Routine Sneeze();
    Routine Press(int menu);

    List<Ref<DragObjectApplymakeup>> _dragObjectApplymakeups;
    List<Ref<MmgApplymakeupDropDownMenu>> _menus;
    Ref<SceneObject> _head;
    Ref<Image> _sneeze;
    Asset<AudioClip> _sneezeSound, _wrongSound;

    List<Ref<DropZoneApplymakeup>> _zones;  // of each tool
    List<int> _blownOff;                    // by the present one
    List<Subscription> _presses;
};

}  // namespace MG::Applymakeup
