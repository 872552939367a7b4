#include "minigames/masks/masks.h"

#include "engine/reflection/register.h"
#include "interface/pointer_enter_handler.h"
#include "kits/pictures.h"

#include <algorithm>

// ---- a mask

void MgMilvertonsFearsPiece::SetCorrect(bool isCorrect) {
    ShowIfSet(_addCorrectImage, {}, isCorrect);
    if (auto* hover = Object().Get<PointerEnterHandler>()) hover->SetEnabled(!isCorrect);
    TakePresses(Object(), !isCorrect);
}

// ---- the state

void MgMilvertonsFearsFirstStage::Init() {
    if (_dragPieceRoot)
        for (const auto& piece : _setPieces) piece->SetDragLayer(_dragPieceRoot);
    Base::Init();
}

MgMilvertonsFearsState MgMilvertonsFearsFirstStage::GetDefaultState() {
    State state;
    for (const auto& piece : _setPieces) state.PiecePointIndexes.push_back(FirstPointOf(*piece));
    return state;
}

// Who is in the way changes places.
MgMilvertonsFearsState MgMilvertonsFearsFirstStage::GetSolvedState() const {
    State state = _state;
    auto& points = state.PiecePointIndexes;
    for (std::size_t i = 0; i < _setPieces.size(); ++i) {
        if (!_setPieces[i]->CorrectPoint()) continue;
        const int correct = IndexOf(_setPoints, _setPieces[i]->CorrectPoint());
        std::replace(points.begin(), points.end(), correct, points[i]);
        points[i] = correct;
    }
    return state;
}

bool MgMilvertonsFearsFirstStage::IsValid(const State& state) const {
    std::vector<int> points = state.PiecePointIndexes;
    std::erase(points, -1);
    return IsArrangement(points, static_cast<int>(_setPoints.size()));
}

bool MgMilvertonsFearsFirstStage::IsCorrect(int piece) const {
    const int point = SlotOf(piece);
    return point != -1 && _setPoints[point].Get() == _setPieces[piece]->CorrectPoint();
}

bool MgMilvertonsFearsFirstStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i)
        if (_setPieces[i]->CorrectPoint() && !IsCorrect(i)) return false;
    return true;
}

// ---- play

// Only the nearest one counts, whoever hangs there.
int MgMilvertonsFearsFirstStage::FindSlot(int piece) {
    const Vec2 place = _setPieces[piece]->Object().Position();
    float best = _setPieces[piece]->MinPlaceDistance() * Object().Scale().x;
    int nearest = -1;
    for (int i = 0; i < static_cast<int>(_setPoints.size()); ++i) {
        const float distance = (Vec2(_setPoints[i]->Object().Position()) - place).Length();
        if (!_setPoints[i]->IsSelectable() || distance >= best) continue;
        best = distance;
        nearest = i;
    }
    const int other = nearest == -1 ? -1 : IndexOf(_state.PiecePointIndexes, nearest);
    return other != -1 && other != piece && IsCorrect(other) ? -1 : nearest;
}

int MgMilvertonsFearsFirstStage::SlotOnMiss(int piece) const {
    const int first = FirstPointOf(*_setPieces[piece]);
    const bool isFree = first == -1 || IndexOf(_state.PiecePointIndexes, first) == -1;
    return _setPieces[piece]->BeginsAnewOnMiss() && isFree ? first : SlotOf(piece);
}

void MgMilvertonsFearsFirstStage::StageEndSequence() {
    PutBack();
    OnStageCompleted();
}

void MgMilvertonsFearsFirstStage::OnTaken(MgMilvertonsFearsPiece&) {
    DragDropHelpMethods::GoWithMouse();
    PlayIfSet(_beginDragSfx);
}

// It hangs as its peg is turned. Who has lost its first peg to one that hung on none lies where that one lay.
Place MgMilvertonsFearsFirstStage::PlaceIn(const MgMilvertonsFearsPiece& piece, int slot) const {
    if (slot != -1) return PlaceOn(_setPoints[slot]->Object(), piece.Object());
    const MgMilvertonsFearsPiece* owner = &piece;
    for (std::size_t i = 0; i < _setPieces.size(); ++i) {  // not for ever where two are said to begin on one peg
        const int peg = FirstPointOf(*owner), taker = peg == -1 ? -1 : IndexOf(_state.PiecePointIndexes, peg);
        if (taker == -1) break;
        owner = _setPieces[taker].Get();
    }
    return Home(owner->Home(), owner->Object().Parent()).For(piece.Object());
}

void MgMilvertonsFearsFirstStage::Show(MgMilvertonsFearsPiece& piece, int slot) {
    Base::Show(piece, slot);
    piece.SetCorrect(IsCorrect(IndexOf(_setPieces, &piece)));
}

REGISTER_COMPONENT(MgMilvertonsFearsPoint);
REGISTER_COMPONENT(MgMilvertonsFearsPiece);
REGISTER_COMPONENT(MgMilvertonsFearsFirstStage);
