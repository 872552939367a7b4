#include "minigames/dolls/dolls.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

void MgStoryOfSorrowSlot::SetState(bool isBusy, bool isItemCorrect) {
    ShowIfSet(_slot, {}, !isBusy || !isItemCorrect);
    ShowIfSet(_wrongLight, {}, isBusy && !isItemCorrect);
}

// ---- the state

void MgStoryOfSorrowStage::Init() {
    for (const Group& group : _groups) _dolls.push_back(group._item);
    Base::Init();
}

MgStoryOfSorrowState MgStoryOfSorrowStage::GetDefaultState() {
    State state;
    for (const Group& group : _groups) state.ItemInfos.push_back({-1, group._correctSlotId});
    return state;
}

MgStoryOfSorrowState MgStoryOfSorrowStage::GetSolvedState() const {
    State state = _state;
    for (State::ItemInfo& item : state.ItemInfos) item.CurrentSlotId = item.CorrectSlotId;
    return state;
}

bool MgStoryOfSorrowStage::IsValid(const State& state) const {
    std::vector<int> taken;
    for (std::size_t i = 0; i < state.ItemInfos.size(); ++i) {
        if (state.ItemInfos[i].CorrectSlotId != _groups[i]._correctSlotId) return false;
        if (state.ItemInfos[i].CurrentSlotId != -1) taken.push_back(state.ItemInfos[i].CurrentSlotId);
    }
    return IsArrangement(taken, static_cast<int>(_slots.size()));
}

bool MgStoryOfSorrowStage::IsRight(int piece) const { return SlotOf(piece) == _groups[piece]._correctSlotId; }

bool MgStoryOfSorrowStage::AllStand() const {
    const auto stands = [](const State::ItemInfo& item) { return item.CurrentSlotId != -1; };
    return std::all_of(_state.ItemInfos.begin(), _state.ItemInfos.end(), stands);
}

bool MgStoryOfSorrowStage::CheckWin() {
    const auto isRight = [](const State::ItemInfo& item) { return item.CurrentSlotId == item.CorrectSlotId; };
    return std::all_of(_state.ItemInfos.begin(), _state.ItemInfos.end(), isRight);
}

void MgStoryOfSorrowStage::UpdateState(const State& state) {
    for (const auto& slot : _slots) slot->SetState(false, false);
    for (const auto& doll : _dolls) doll->Object().SetActive(true);
    Base::UpdateState(state);
}

// Its end tasks show something else.
void MgStoryOfSorrowStage::SkipFarewell() {
    for (const auto& doll : _dolls) doll->Object().SetActive(false);
    Board().SetAlpha(0);
}

Routine MgStoryOfSorrowStage::Farewell() {
    SkipFarewell();
    co_return;
}

// ---- play

void MgStoryOfSorrowStage::OnTaken(MgStoryOfSorrowItem& piece) {
    DragDropHelpMethods::ShowPointer();
    PlayIfSet(_firstClick);
    if (const int slot = SlotOf(IndexOf(_dolls, &piece)); slot != -1) _slots[slot]->SetState(false, false);
}

int MgStoryOfSorrowStage::SlotOnMiss(int piece) const {
    const bool isSentHome = slots::UnderPointer({_baseZone.Get()}, [](int) { return true; }) != -1;
    return isSentHome ? -1 : SlotOf(piece);
}

void MgStoryOfSorrowStage::Show(MgStoryOfSorrowItem& piece, int slot) {
    Base::Show(piece, slot);
    const bool isRight = IsRight(IndexOf(_dolls, &piece));
    piece.SetTakable(!isRight);
    if (slot != -1) _slots[slot]->SetState(true, isRight);
}

Routine MgStoryOfSorrowStage::Settle(MgStoryOfSorrowItem& piece, int slot) {
    Show(piece, slot);
    if (slot == -1) co_return;
    PlayIfSet(_secondClick);
    if (!IsRight(IndexOf(_dolls, &piece))) RunSteps(_wrongPlacement);
}

void MgStoryOfSorrowStage::Judge() {
    CompleteIfWon();
    if (!IsLost()) return;
    RunSteps(_loseSteps);
    OnStageFailed();
}

REGISTER_COMPONENT(MgStoryOfSorrowItem);
REGISTER_COMPONENT(MgStoryOfSorrowSlot);
REGISTER_COMPONENT(MgStoryOfSorrowStage);
