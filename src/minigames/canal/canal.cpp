#include "minigames/canal/canal.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

void DragObjectRoad2::PlayStart() const { PlayIfSet(_startDragSound); }

void DragObjectRoad2::PlayEnd() const { PlayIfSet(_endDragSound); }

void DragObjectRoad2::SetFixed(bool isFixed) {
    if (_frame) _frame->SetActive(!isFixed);
    TakePressesBelow(Object(), !isFixed);
}

MmgRoad2State MmgRoad2Stage::GetDefaultState() {
    State state{{}, startState};
    DealIntoTray(state);
    return state;
}

// No piece lies in two places.
bool MmgRoad2Stage::IsValid(const State& state) const {
    if (state.Road2State.size() != dropZoneRoad2s.size()) return false;
    std::vector<int> pieces = state.Road2State;
    std::erase(pieces, -1);
    std::sort(pieces.begin(), pieces.end());
    return std::adjacent_find(pieces.begin(), pieces.end()) == pieces.end() &&
           (pieces.empty() || (pieces.front() >= 0 && pieces.back() < static_cast<int>(dragObjectRoad2s.size())));
}

void MmgRoad2Stage::DealIntoTray(State& state) const {
    auto& pieceOn = state.Road2State;
    int next = 0;
    for (const auto& zone : panelPositions) {
        int& place = pieceOn[IndexOf(dropZoneRoad2s, zone.Get())];
        if (place != -1) continue;
        while (std::find(pieceOn.begin(), pieceOn.end(), next) != pieceOn.end()) ++next;
        if (next < static_cast<int>(dragObjectRoad2s.size())) place = next;
    }
}

void MmgRoad2Stage::Show(DragObjectRoad2& piece, int slot) {
    piece.Object().SetActive(slot != -1);
    if (slot == -1) return;
    Base::Show(piece, slot);
    piece.SetFixed(winState[slot] == IndexOf(dragObjectRoad2s, &piece));
}

REGISTER_COMPONENT(DropZoneRoad2);
REGISTER_COMPONENT(DragObjectRoad2);
REGISTER_COMPONENT(MmgRoad2Stage);
