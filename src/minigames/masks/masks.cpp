#include "minigames/masks/masks.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"

// ---- a mask

void MgMilvertonsFearsPiece::SetCorrect(bool isCorrect) {
    if (_addCorrectImage) _addCorrectImage->SetActive(isCorrect);
    if (auto* hover = Object().Get<PointerEnterHandler>()) hover->SetEnabled(!isCorrect);
    Object().Get<Image>()->SetRaycastTarget(!isCorrect);
}

// ---- the state

MgMilvertonsFearsState MgMilvertonsFearsFirstStage::GetDefaultState() {
    State state;
    for (const auto& piece : _setPieces) state.PiecePointIndexes.push_back(IndexOf(_setPoints, piece->CurrentPoint()));
    return state;
}

MgMilvertonsFearsState MgMilvertonsFearsFirstStage::GetSolvedState() const {
    State state;
    for (const auto& piece : _setPieces) state.PiecePointIndexes.push_back(IndexOf(_setPoints, piece->CorrectPoint()));
    return state;
}

bool MgMilvertonsFearsFirstStage::IsCorrect(int piece) const {
    return _setPoints[SlotOf(piece)].Get() == _setPieces[piece]->CorrectPoint();
}

bool MgMilvertonsFearsFirstStage::CheckWin() { return _state.PiecePointIndexes == GetSolvedState().PiecePointIndexes; }

// ---- play

void MgMilvertonsFearsFirstStage::Show(MgMilvertonsFearsPiece& piece, int slot) {
    Base::Show(piece, slot);
    piece.SetCorrect(IsCorrect(IndexOf(_setPieces, &piece)));
}

REGISTER_COMPONENT(MgMilvertonsFearsPoint);
REGISTER_COMPONENT(MgMilvertonsFearsPiece);
REGISTER_COMPONENT(MgMilvertonsFearsFirstStage);
