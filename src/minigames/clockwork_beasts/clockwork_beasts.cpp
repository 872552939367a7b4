#include "minigames/clockwork_beasts/clockwork_beasts.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"

#include <algorithm>

// ---- the state

void MmgEvilPrincessStage::Init() {
    Base::Init();
    for (const auto& tool : _draggableObjects) tool->Init();
    _leverBtn->OnClick.Add(this, &MmgEvilPrincessStage::OnLeverClick);
}

bool MmgEvilPrincessStage::IsValid(const State& state) const {
    std::vector<int> tools = state.Selected;
    std::erase(tools, 0);
    for (int& tool : tools) --tool;
    return IsArrangement(tools, static_cast<int>(_draggableObjects.size()));
}

void MmgEvilPrincessStage::Put(int piece, int slot) {
    std::replace(_state.Selected.begin(), _state.Selected.end(), piece + 1, 0);
    if (slot != -1) _state.Selected[slot] = piece + 1;
}

void MmgEvilPrincessStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (const auto* pictures : {&_weapons, &_enemies})
        for (const auto& picture : *pictures) picture->SetAlpha(0);
}

// It goes wherever the beast goes, and is as large there as the beast is.
void MmgEvilPrincessStage::Show(MmgEvilPrincessDraggableObject& tool, int slot) {
    const Vec3 size = OwnSize(tool.Object());
    tool.UpdateParent(slot == -1 ? nullptr : &_dropZones[slot]->Object());
    tool.Object().SetLocalScale(size);
    Base::Show(tool, slot);
}

// ---- the lever

void MmgEvilPrincessStage::OnLeverClick() {
    if (IsActiveStage() && !_lever.IsRunning()) _lever = StartRoutine(PullLever());
}

// While it moves, tools may still be given to others.
Routine MmgEvilPrincessStage::PullLever() {
    co_await RunSteps(_onLeverClickSteps);
    co_await Until([this] { return !IsBusy() && !BaseDragNDrop::IsDragging(); });
    if (IsActiveStage()) Play(CheckAll());
}

Routine MmgEvilPrincessStage::CheckAll() {
    for (int zone = 0; zone < static_cast<int>(_dropZones.size()); ++zone) {
        const int chosen = _state.Selected[zone];
        if (chosen == 0) co_return;
        const bool isCorrect = chosen == _winSelection[zone];
        co_await ShowPair(zone, chosen - 1, 1);
        co_await RunSteps(_dropZones[zone]->Steps(isCorrect));
        co_await ShowPair(zone, chosen - 1, 0);
        if (isCorrect) continue;
        co_await RunSteps(_onLeverClickEndSteps);
        co_return;
    }
    Complete();
}

Routine MmgEvilPrincessStage::ShowPair(int zone, int weapon, float alpha) {
    if (zone < std::ssize(_enemies)) Tween::Fade(_enemies[zone], alpha, 0.5f).TiedTo(Object());
    if (weapon < std::ssize(_weapons)) Tween::Fade(_weapons[weapon], alpha, 0.5f).TiedTo(Object());
    co_await Seconds(0.5f);
}

Routine MmgEvilPrincessStage::Skip(bool) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    _state.Selected = _winSelection;
    RaiseStateUpdateEvent();
    co_await CheckAll();
}

REGISTER_COMPONENT(MmgEvilPrincessDraggableObject);
REGISTER_COMPONENT(MmgEvilPrincessDropZone);
REGISTER_COMPONENT(MmgEvilPrincessStage);
