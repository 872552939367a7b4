#include "minigames/beach_finds/beach_finds.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

void DragObjectEvidence::ShowLights(bool isPlaced, bool isCorrect) const {
    for (const auto& light : _correctLights) ShowIfSet(light, {}, isPlaced && isCorrect);
    for (const auto& light : _wrongLights) ShowIfSet(light, {}, isPlaced && !isCorrect);
}

void DropZoneEvidence::ShowLights(bool isTaken, bool isCorrect) {
    ShowIfSet(_currectLight, {}, isTaken && isCorrect);
    ShowIfSet(_wrongLight, {}, isTaken && !isCorrect);
}

// ---- the state

bool MmgEvidenceStage::IsValid(const State& state) const {
    std::vector<int> pieces = state.EvidenceState;
    std::erase(pieces, -1);
    return IsArrangement(pieces, static_cast<int>(dragObjectEvidences.size()));
}

bool MmgEvidenceStage::IsCorrect(int piece) const {
    const int slot = SlotOf(piece);
    return slot != -1 && winState[slot] == piece;
}

void MmgEvidenceStage::UpdateState(const State& state) {
    for (const auto& zone : dropZoneEvidences) zone->ShowLights(false, false);
    Base::UpdateState(state);
}

void MmgEvidenceStage::LoadInLastState() {
    SkipFarewell();
    _state = GetSolvedState();
    UpdateState(_state);
}

// ---- play

void MmgEvidenceStage::OnTaken(DragObjectEvidence& piece) {
    piece.PlayStart();
    piece.ShowLights(false, false);
    const int slot = SlotOf(IndexOf(dragObjectEvidences, &piece));
    if (slot == -1) return;
    dropZoneEvidences[slot]->ShowLights(false, false);
    if (piece.Object().Parent() == &dropZoneEvidences[slot]->Object()) piece.Lay();  // it isn't on the zone any more
}

void MmgEvidenceStage::Show(DragObjectEvidence& piece, int slot) {
    const bool isCorrect = IsCorrect(IndexOf(dragObjectEvidences, &piece));
    if (slot != -1) {
        SceneObject& zone = dropZoneEvidences[slot]->Object();
        piece.Object().SetParent(_dragObjectDropType == ObjectDropType::AttachToDropZone ? &zone : zone.Parent());
    }
    Base::Show(piece, slot);
    piece.ShowLights(slot != -1, isCorrect);
    TakePressesBelow(piece.Object(), MayTake(IndexOf(dragObjectEvidences, &piece)));
    if (slot != -1) dropZoneEvidences[slot]->ShowLights(true, isCorrect);
}

Routine MmgEvidenceStage::Settle(DragObjectEvidence& piece, int slot) {
    const bool isCorrect = IsCorrect(IndexOf(dragObjectEvidences, &piece));
    piece.PlayDrop(isCorrect);
    Show(piece, slot);
    if (slot != -1 && !isCorrect) RunSteps(_wrongDropSteps);
    co_return;
}

void MmgEvidenceStage::SkipFarewell() { ShowIfSet(_progressBarObject, {}, true); }

Routine MmgEvidenceStage::Farewell() {
    SkipFarewell();
    co_return;
}

// ---- the whole game

void MmgEvidenceManager::LoadGame() {
    MgStagedManager::LoadGame();
    ShowIfSet(_panelCanvasGroup->Object(), {}, !IsMgWon());
    for (int i = 0; i < State().CurrentStageIndex; ++i)
        if (auto* stage = dynamic_cast<MmgEvidenceStage*>(StageControllers()[i].Get())) stage->LoadInLastState();
}

void MmgEvidenceManager::Win() {
    MgStagedManager::Win();
    _panelCanvasGroup->Object().SetActive(false);
}

void MmgEvidenceManager::OnPreCloseZone() {
    MgStagedManager::OnPreCloseZone();
    _panelCanvasGroup->Object().SetActive(false);
}

void MmgEvidenceRotatingObject::OnUpdate() {
    const auto holds = [](const ParentCondition& one) { return one.Child->Parent() == one.Parent.Get(); };
    if (std::ranges::all_of(_parentConditions, holds) != _isRotatingWithConditions) return;
    Object().SetLocalAngle(Object().LocalAngle() + Clock::Get().Delta() * _angleSpeed);
}

REGISTER_COMPONENT(DragObjectEvidence);
REGISTER_COMPONENT(DropZoneEvidence);
REGISTER_COMPONENT(MmgEvidenceStage);
REGISTER_COMPONENT(MmgEvidenceManager);
REGISTER_COMPONENT(MmgEvidenceRotatingObject);
