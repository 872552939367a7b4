#include "minigames/shells/shells.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Curiosities {

// ---- pieces and groups

void Piece::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    ShowRing(true);
}

void Piece::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    ShowRing(false);
}

void Piece::ShowRight(bool isRight) {
    _size = isRight ? _sizeWhenRight : 1;
    _growing.Kill();
    _growing = Tween::Scale(Object(), _size, 0.3f).TiedTo(Object());
}

void Piece::ScaleEffect() {
    _growing.Kill();
    _growing = Sequence()
                   .Append(Tween::Scale(Object(), 0.8f * _size, 0.15f).Ease(Ease::SineInOut))
                   .Append(Tween::Scale(Object(), _size, 0.15f).Ease(Ease::SineInOut))
                   .TiedTo(Object());
}

void TypeCompleteObserver::CheckSlots(bool isQuiet) {
    const bool isSolved = std::ranges::all_of(_setSlots, [](const auto& slot) { return slot->IsSolved(); });
    if (isSolved && !_highLightObject->IsActive() && !isQuiet) PlayIfSet(_sound);
    if (isSolved || !_blockDisable) _highLightObject->SetActive(isSolved);
}

// ---- the state

void MmgCuriositiesStage::Init() {
    for (const auto& slot : _setSlots) _start.push_back(IndexOf(_setPieces, slot->HeldPiece()));
    for (auto* observer : Object().GetAllInChildren<TypeCompleteObserver>(Search::WithInactive))
        _observers.emplace_back(observer);
    Swapping::Init();
}

bool MmgCuriositiesStage::IsValid(const State& state) const {
    const auto& pieces = state.piecePlacement;
    return pieces.empty() || (pieces.size() == _setPieces.size() && IsArrangement(pieces));
}

int MmgCuriositiesStage::PlaceIn(const State& state, int piece) const {
    return IndexOf(state.piecePlacement.empty() ? _start : state.piecePlacement, piece);
}

void MmgCuriositiesStage::Put(int piece, int place) {
    if (_state.piecePlacement.empty()) _state.piecePlacement = _start;
    _state.piecePlacement[place] = piece;
}

bool MmgCuriositiesStage::CheckWin() {
    return std::ranges::all_of(_setSlots, [](const auto& slot) { return slot->IsSolved(); });
}

State MmgCuriositiesStage::GetSolvedState() const {
    State state;
    List<Ref<Piece>> left = _setPieces;  // several may be alike
    for (const auto& slot : _setSlots) {
        const auto suits = [&](const auto& piece) { return piece && slot->Suits(*piece); };
        const int piece = static_cast<int>(std::ranges::find_if(left, suits) - left.begin());
        state.piecePlacement.push_back(piece);
        left[piece] = nullptr;
    }
    return state;
}

void MmgCuriositiesStage::ShowState(const State& state) {
    Swapping::ShowState(state);
    for (const auto& piece : _setPieces) {
        piece->ShowChosen(false);
        piece->ShowRing(false);
    }
    HoldPieces();
    CheckGroups(true);
}

void MmgCuriositiesStage::HoldPieces() {
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i) _setSlots[PlaceOf(i)]->SetHeldPiece(_setPieces[i]);
}

void MmgCuriositiesStage::CheckGroups(bool isQuiet) {
    for (const auto& observer : _observers) observer->CheckSlots(isQuiet);
}

// ---- play

void MmgCuriositiesStage::Click(int piece) {
    if (piece != Picked() || _dropsPick)
        Swapping::Click(piece);
    else if (IsActiveStage())
        _setPieces[piece]->ScaleEffect();
}

Routine MmgCuriositiesStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(_selectPiece);
    _setPieces[piece]->ShowChosen(isPicked);
    if (isPicked) _setPieces[piece]->ScaleEffect();
    co_return;
}

Routine MmgCuriositiesStage::Exchange(int first, int second) {
    PlayIfSet(_swapPiece);
    _setPieces[first]->ShowChosen(false);
    co_await Swapping::Exchange(first, second);
    HoldPieces();
    CheckGroups(false);
}

}  // namespace MG::Curiosities

REGISTER_COMPONENT(MG::Curiosities::Piece);
REGISTER_COMPONENT(MG::Curiosities::Slot);
REGISTER_COMPONENT(MG::Curiosities::TypeCompleteObserver);
REGISTER_COMPONENT(MG::Curiosities::MmgCuriositiesStage);
