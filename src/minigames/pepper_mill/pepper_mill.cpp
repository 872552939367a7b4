#include "minigames/pepper_mill/pepper_mill.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::Elevatorstart {

// ---- an axle

void DropZoneElevatorstart::ShowLights(bool isAvailable, bool isBlocked, bool isWithAnimation) const {
    const float seconds = isWithAnimation ? 0.1f : 0;
    for (const auto& light : _availableLight) FadeLight(light, isAvailable, seconds);
    for (const auto& light : _blockedLight) FadeLight(light, isBlocked, seconds);
}

// ---- a cog

Gear DragObjectElevatorstart::AsGear(const SceneObject& board) const {
    return {.position = board.ToWorld().InversePoint(Object().Position()),
            .diameter = _diameter,
            .ownSpeed = _isAlwaysRotating ? _alwaysRotatingSpeed : 0,
            .isInHand = _isDragging};
}

void DragObjectElevatorstart::OnUpdate() {
    if (_speed != 0) Object().SetAngle(Object().Angle() + _speed * Clock::Get().Delta());
}

// ---- the state

State MmgElevatorstartStage::GetDefaultState() {
    State state;
    for (const auto& gear : _dragObjects)
        state.ElevatorstartState.push_back(IndexOf(_dropZones, gear->StartDropZone()));
    return state;
}

State MmgElevatorstartStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _dragObjects.size(); ++i)
        if (const auto& zones = _dragObjects[i]->WinDropZones(); !zones.empty())
            state.ElevatorstartState[i] = IndexOf(_dropZones, zones.front().Get());
        else
            Report::Error(_dragObjects[i]->Object().Path() + " belongs on no axle: name one in _winDropZones");
    return state;
}

bool MmgElevatorstartStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < _dragObjects.size(); ++i)
        if (_dragObjects[i]->IsStatic() &&
            state.ElevatorstartState[i] != IndexOf(_dropZones, _dragObjects[i]->StartDropZone()))
            return false;
    std::vector<int> zones = state.ElevatorstartState;
    std::erase(zones, -1);
    return IsArrangement(zones, static_cast<int>(_dropZones.size()));
}

bool MmgElevatorstartStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_dragObjects.size()); ++i) {
        const int zone = SlotOf(i);
        if (zone == -1 || IndexOf(_dragObjects[i]->WinDropZones(), _dropZones[zone].Get()) == -1) return false;
    }
    return true;
}

void MmgElevatorstartStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (const auto& gear : _dragObjects) {
        gear->SetInHand(false);
        gear->Object().SetLocalAngle(gear->Home().angle);
    }
    for (const auto& zone : _dropZones) zone->ShowLights(false, false, false);
    UpdateGearsRotationState();
}

void MmgElevatorstartStage::UpdateGearsRotationState() const {
    std::vector<Gear> gears;
    for (int i = 0; i < std::ssize(_dragObjects); ++i) gears.push_back(GearAt(i));
    const std::vector<float> speeds = Speeds(gears, _maxDeltaDistance);
    for (std::size_t i = 0; i < speeds.size(); ++i) _dragObjects[i]->Rotate(speeds[i]);
}

// ---- play

bool MmgElevatorstartStage::IsBlocked(int zone, int piece) const {
    Gear gear = GearAt(piece);
    gear.position = Object().ToWorld().InversePoint(_dropZones[zone]->Object().Position());
    for (int i = 0; i < std::ssize(_dragObjects); ++i)
        if (i != piece && Overlap(gear, GearAt(i), _maxDeltaDistance)) return true;
    return false;
}

void MmgElevatorstartStage::ShowRoomFor(int piece) const {
    for (int zone = 0; zone < static_cast<int>(_dropZones.size()); ++zone) {
        const int other = IndexOf(_state.ElevatorstartState, zone);
        const bool isFree = piece != -1 && (other == -1 || other == piece);
        const bool isBlocked = isFree && IsBlocked(zone, piece);
        _dropZones[zone]->ShowLights(isFree && !isBlocked, isBlocked, true);
    }
}

int MmgElevatorstartStage::SlotOnMiss(int piece) const {
    if (_freeSpaceDropType == FreeSpaceDropTypeEnum::MoveToLastPosition) return SlotOf(piece);
    const int own = OwnIfTouched(piece);
    return own == -1 ? FreeAtHome(piece) : own;
}

void MmgElevatorstartStage::OnTaken(DragObjectElevatorstart& piece) {
    piece.PlayStart();
    piece.SetInHand(true);
    ShowRoomFor(IndexOf(_dragObjects, &piece));
    UpdateGearsRotationState();
}

void MmgElevatorstartStage::OnDropped(DragObjectElevatorstart& piece) {
    piece.PlayDrop();
    piece.SetInHand(false);
}

Routine MmgElevatorstartStage::Settle(DragObjectElevatorstart& piece, int slot) {
    Show(piece, slot);
    ShowRoomFor(-1);
    UpdateGearsRotationState();
    if (CheckWin()) co_await Seconds(1.5f);  // to be seen at work
}

}  // namespace MG::Elevatorstart

REGISTER_COMPONENT(MG::Elevatorstart::DropZoneElevatorstart);
REGISTER_COMPONENT(MG::Elevatorstart::DragObjectElevatorstart);
REGISTER_COMPONENT(MG::Elevatorstart::MmgElevatorstartStage);
