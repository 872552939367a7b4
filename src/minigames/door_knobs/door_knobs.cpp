#include "minigames/door_knobs/door_knobs.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MG::Openingbrothersdoor {

// ---- a knob

void MmgOpeningbrothersdoorObject::Init(int id, MmgOpeningbrothersdoorStage* stage) {
    _id = id;
    _mgManager = stage;
}

void MmgOpeningbrothersdoorObject::OnPointerClick(const PointerEvent&) {
    if (_mgManager) _mgManager->OnObjectClick(*this);
}

// ---- the state

std::vector<int> MmgOpeningbrothersdoorStage::All(int RotatingObjectInfo::*angle) const {
    std::vector<int> angles;
    for (const RotatingObjectInfo& info : _objectsInfo) angles.push_back(info.*angle);
    return angles;
}

void MmgOpeningbrothersdoorStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_objectsInfo.size()); ++i) {
        MmgOpeningbrothersdoorObject& knob = *_objectsInfo[i].RotatingObject;
        knob.Init(i, this);  // the former stage may have set it to another code
        knob.Object().SetLocalAngle(static_cast<float>(state.Angles[i]));
    }
}

// ---- play

void MmgOpeningbrothersdoorStage::OnObjectClick(const MmgOpeningbrothersdoorObject& object) {
    if (IsActiveStage()) PlayIfSet(_rotationSound);
    Press(object.Id(), _angleStep);
}

std::vector<int> MmgOpeningbrothersdoorStage::Linked(int knob) const {
    std::vector<int> linked;
    for (const auto& object : _objectsInfo[knob].ConnectedObjects) linked.push_back(object->Id());
    return linked;
}

Routine MmgOpeningbrothersdoorStage::ShowTurn(int knob, int way) {
    co_await TurnTo(knob, StepOver(knob, Value(knob), way));
}

Tween MmgOpeningbrothersdoorStage::TurnTo(int knob, int angle) {
    SceneObject& object = _objectsInfo[knob].RotatingObject->Object();
    return Tween::TurnLocal(&object, static_cast<float>(angle), TWEEN_TIME).TiedTo(Object());
}

// A skip and a reset turn all of them at once.
Routine MmgOpeningbrothersdoorStage::TurnTo(std::vector<int> angles) {
    if (angles == _state.Angles) co_return;
    PlayIfSet(_rotationSound);
    for (int i = 0; i < static_cast<int>(angles.size()); ++i) TurnTo(i, angles[i]);
    co_await Seconds(TWEEN_TIME);
}

}  // namespace MG::Openingbrothersdoor

REGISTER_COMPONENT(MG::Openingbrothersdoor::MmgOpeningbrothersdoorObject);
REGISTER_COMPONENT(MG::Openingbrothersdoor::MmgOpeningbrothersdoorStage);
