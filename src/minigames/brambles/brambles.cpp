#include "minigames/brambles/brambles.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/presses.h"

// ---- where it is cut

void MmgBarbedwireClickZone::Init() { Object().Need<Button>().OnClick.Add(this, &MmgBarbedwireClickZone::OnClick); }

void MmgBarbedwireClickZone::Restore() {
    ShowIfSet(completeGO, {}, false);
    _isComplete = false;
}

void MmgBarbedwireClickZone::OnClick() {
    if (std::exchange(_isComplete, true)) return;
    ShowIfSet(completeGO, {}, true);
    OnClicked();
}

// ---- a strand

void MmgBarbedwireWire::Init() {
    for (const auto& zone : clickZones) {
        zone->Init();
        zone->OnClicked.Add(this, &MmgBarbedwireWire::OnZoneClicked);
    }
}

void MmgBarbedwireWire::Restore() {
    for (const auto& zone : clickZones) zone->Restore();
    if (onEnableEventAfterComplete && onEnableEventAfterComplete->Object().IsActive()) {
        onEnableEventAfterComplete->ActionSteps().Undo();
        onEnableEventAfterComplete->Object().SetActive(false);
    }
    Object().SetActive(true);
    Group().Restore();
}

void MmgBarbedwireWire::SetInteractable(bool isInteractable) { Group().SetBlocksRaycasts(isInteractable); }

void MmgBarbedwireWire::OnZoneClicked() {
    if (std::all_of(clickZones.begin(), clickZones.end(), [](const auto& zone) { return zone->IsComplete(); }))
        OnComplete(*this);
}

Tween MmgBarbedwireWire::SetWireCompleted() {
    if (onEnableEventAfterComplete) onEnableEventAfterComplete->Object().SetActive(true);
    SetInteractable(false);
    return Tween::Fade(&Group(), 0, 0.25f).OnComplete([this] { Object().SetActive(false); });
}

// ---- the stage

void MmgBarbedwireStage::Init() {
    if (canvasGroup) _canvasGroup = canvasGroup;
    for (const auto& wire : Wires) wire->Init();
    _cuts = TellNumbers(Wires, &MmgBarbedwireWire::OnComplete, [this](int wire) { Press(wire); });
}

void MmgBarbedwireStage::ShowDone(int wire, bool isDone) {
    Wires[wire]->Restore();
    if (isDone) Wires[wire]->SetWireCompleted().Complete();
}

Routine MmgBarbedwireStage::Do(int wire) {
    SetDone(wire);
    co_await Wires[wire]->SetWireCompleted();
}

Routine MmgBarbedwireStage::Farewell() { co_await Tween::Fade(Board(), 0, 1).TiedTo(Object()); }

Routine MmgBarbedwireStage::Skip(bool) {
    for (int i = 0; i < Count(); ++i)
        if (!IsDone(i)) Wires[i]->SetWireCompleted();
    co_await Seconds(0.5f);
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgBarbedwireClickZone);
REGISTER_COMPONENT(MmgBarbedwireWire);
REGISTER_COMPONENT(MmgBarbedwireStage);
