#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "minigames/pepper_mill/gears.h"

#include <boost/describe/enum.hpp>

class Tintable;

namespace MG::Elevatorstart {

// An axle. While a cog is carried it shows whether that has room here.
class DropZoneElevatorstart final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneElevatorstart, (DropZoneBase), (), (), (_availableLight, _blockedLight))

public:
    void ShowLights(bool isAvailable, bool isBlocked, bool isWithAnimation) const;

private:
    List<Ref<Tintable>> _availableLight, _blockedLight;
};

class DragObjectElevatorstart final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectElevatorstart, (SlotPiece), (), (),
                         (_isStatic, _diameter, _startDropZone, _winDropZones, _isAlwaysRotating, _alwaysRotatingSpeed,
                          _startDragSound, _endDragSounds))

public:
    bool IsStatic() const { return _isStatic; }
    const DropZoneElevatorstart* StartDropZone() const { return _startDropZone.Get(); }
    const List<Ref<DropZoneElevatorstart>>& WinDropZones() const { return _winDropZones; }
    Gear AsGear(const SceneObject& board) const;  // in whose measure it is as large as it says
    void SetInHand(bool isInHand) { _isDragging = isInHand; }
    void Rotate(float speed) { _speed = speed; }  // degrees a second
    void PlayStart() const { _startDragSound.PlayRandomClip(); }
    void PlayDrop() const { _endDragSounds.PlayRandomClip(); }

protected:
    void OnUpdate() override;

private:
    bool _isStatic = false;
    float _diameter = 100;
    Ref<DropZoneElevatorstart> _startDropZone;
    List<Ref<DropZoneElevatorstart>> _winDropZones;
    bool _isAlwaysRotating = false;
    float _alwaysRotatingSpeed = 90;
    SoundList _startDragSound, _endDragSounds;

    bool _isDragging = false;
    float _speed = 0;
};

enum class FreeSpaceDropTypeEnum { MoveToDefaultPosition, MoveToLastPosition };
BOOST_DESCRIBE_ENUM(FreeSpaceDropTypeEnum, MoveToDefaultPosition, MoveToLastPosition)

struct State : IMgStageState {
    List<int> ElevatorstartState;  // the axle of each cog, or -1
};
BOOST_DESCRIBE_STRUCT(State, (), (ElevatorstartState))

// Cogs are put on axles until the turning reaches the last of them.
class MmgElevatorstartStage final : public SlotStage<State, DragObjectElevatorstart, DropZoneElevatorstart> {
    using Base = SlotStage<State, DragObjectElevatorstart, DropZoneElevatorstart>;
    BOOST_DESCRIBE_CLASS(MmgElevatorstartStage, (Base), (StartCheckWin), (),
                         (_dragObjects, _dropZones, _freeSpaceDropType, _maxDeltaDistance))

public:
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void StartCheckWin() { CompleteIfWon(); }  // for steps of the scene

protected:
    State GetSolvedState() const override;
    const List<Ref<DragObjectElevatorstart>>& Pieces() const override { return _dragObjects; }
    const List<Ref<DropZoneElevatorstart>>& Slots() const override { return _dropZones; }
    int SlotOf(int piece) const override { return _state.ElevatorstartState[piece]; }
    void Put(int piece, int slot) override { _state.ElevatorstartState[piece] = slot; }
    bool MayTake(int piece) const override { return !_dragObjects[piece]->IsStatic(); }
    bool IsOpen(int slot, int piece) const override { return !IsBlocked(slot, piece); }
    int SlotOnMiss(int piece) const override;
    void OnTaken(DragObjectElevatorstart& piece) override;
    void OnDropped(DragObjectElevatorstart& piece) override;
    Routine Settle(DragObjectElevatorstart& piece, int slot) override;

private:
    Gear GearAt(int piece) const { return _dragObjects[piece]->AsGear(Object()); }
    bool IsBlocked(int zone, int piece) const;
    void ShowRoomFor(int piece) const;  // -1: for none
    void UpdateGearsRotationState() const;

    List<Ref<DragObjectElevatorstart>> _dragObjects;
    List<Ref<DropZoneElevatorstart>> _dropZones;
    FreeSpaceDropTypeEnum _freeSpaceDropType = FreeSpaceDropTypeEnum::MoveToLastPosition;
    float _maxDeltaDistance = 10;
};

}  // namespace MG::Elevatorstart
