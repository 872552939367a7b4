#include "kits/held_pieces.h"

#include "engine/drawing/draw_order.h"
#include "engine/input/pointer.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

#include <algorithm>
#include <utility>

// ---- pieces, slots and groups

void HeldPiece::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    ShowRing(true);
}

void HeldPiece::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    ShowRing(false);
}

void HeldPiece::ShowRight(bool isRight) {
    _isRight = isRight;
    FillSlot();
}

void HeldPiece::LieIn(float slotSize) {
    if (std::exchange(_slotSize, slotSize) != slotSize) FillSlot();
}

void HeldPiece::FillSlot() {
    _size = _initialScale * _slotSize * (_isRight ? _sizeWhenRight : 1);
    _growing.Kill();
    _growing = GrowTo(_size, 0.3f).TiedTo(Object());
}

void HeldPiece::ScaleEffect() {
    _growing.Kill();
    _growing = Sequence()
                   .Append(GrowTo(0.8f * _size, 0.15f).Ease(Ease::SineInOut))
                   .Append(GrowTo(_size, 0.15f).Ease(Ease::SineInOut))
                   .TiedTo(Object());
}

void HoldingSlot::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    _heldPiece->ShowRing(true);
}

void HoldingSlot::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    _heldPiece->ShowRing(false);
}

namespace MiniGames::mmg_curiosities::Scripts {

void TypeCompleteObserver::CheckSlots(bool isQuiet) {
    const bool isSolved = std::ranges::all_of(_setSlots, [](const auto& slot) { return slot->IsSolved(); });
    if (isSolved && !_highLightObject->IsActive() && !isQuiet) PlayIfSet(_sound);
    if (isSolved || !_blockDisable) ShowIfSet(_highLightObject, {}, isSolved);
}

}  // namespace MiniGames::mmg_curiosities::Scripts

// ---- the state

void HeldPiecesStage::Init() {
    for (const auto& piece : Pieces()) piece->Init();
    for (const auto& slot : Slots()) _start.push_back(IndexOf(Pieces(), slot->Initial()));
    Swapping::Init();
}

bool HeldPiecesStage::IsValid(const PiecePlacement& state) const {
    const auto& pieces = state.piecePlacement;
    return pieces.empty() || (pieces.size() == Pieces().size() && IsArrangement(pieces));
}

int HeldPiecesStage::PlaceIn(const PiecePlacement& state, int piece) const {
    return IndexOf(state.piecePlacement.empty() ? _start : state.piecePlacement, piece);
}

void HeldPiecesStage::Put(int piece, int place) {
    if (_state.piecePlacement.empty()) _state.piecePlacement = _start;
    _state.piecePlacement[place] = piece;
}

bool HeldPiecesStage::CheckWin() {
    return std::ranges::all_of(Slots(), [](const auto& slot) { return slot->IsSolved(); });
}

PiecePlacement HeldPiecesStage::GetSolvedState() const {
    PiecePlacement state;
    List<Ref<HeldPiece>> left = Pieces();  // several may be alike
    for (const auto& slot : Slots()) {
        const auto suits = [&](const auto& piece) {
            return piece && (slot->Correct() ? piece.Get() == slot->Correct() : piece->Marks() == slot->Marks());
        };
        const int piece = static_cast<int>(std::ranges::find_if(left, suits) - left.begin());
        state.piecePlacement.push_back(piece);
        left[piece] = nullptr;
    }
    return state;
}

void HeldPiecesStage::ShowState(const PiecePlacement& state) {
    Swapping::ShowState(state);
    for (const auto& piece : Pieces()) {
        piece->ShowChosen(false);
        piece->ShowRing(false);
    }
    HoldPieces();
    CheckGroups(true);
}

void HeldPiecesStage::HoldPieces() {
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) {
        HoldingSlot& slot = *Slots()[PlaceOf(i)];
        slot.Hold(Pieces()[i]);
        const float first = Slots()[IndexOf(_start, i)]->Object().Scale().x;
        if (first != 0) Pieces()[i]->LieIn(slot.Object().Scale().x / first);
    }
}

void HeldPiecesStage::CheckGroups(bool isQuiet) {
    using Observer = MiniGames::mmg_curiosities::Scripts::TypeCompleteObserver;
    for (auto* observer : World::Get().FindAll<Observer>(Search::WithInactive)) observer->CheckSlots(isQuiet);
}

// ---- play

List<Ref<PointerEventsHandler>> HeldPiecesStage::Handlers() const {
    List<Ref<PointerEventsHandler>> handlers{Slots().begin(), Slots().end()};
    handlers.insert(handlers.end(), Pieces().begin(), Pieces().end());
    return handlers;
}

// Each press is felt, whatever comes of it; ShowPicked shows the first. Two that won't trade places shake their heads.
void HeldPiecesStage::Click(int piece) {
    const int first = Picked();
    const bool isSecond = IsActiveStage() && first != -1;
    const bool isRefused = isSecond && first != piece && !MayExchange(first, piece);
    if (isSecond) Pieces()[piece]->ScaleEffect();
    Swapping::Click(piece);
    if (!isRefused) return;
    for (const int refused : {first, piece})
        Tween::PunchAngle(Pieces()[refused]->Object(), 14, 0.5f).TiedTo(Pieces()[refused]->Object());
}

// They set out as gently as they arrive. A slot under the pointer shines on who comes, not on who leaves.
Routine HeldPiecesStage::Travel(const std::vector<Move>& moves) {
    HoldPieces();
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i)
        Pieces()[i]->ShowRing(Pointer::Get().IsHovered(Slots()[PlaceOf(i)]->Object()));
    Tween last;
    for (const Move& move : moves) {
        SceneObject& piece = Pieces()[move.piece]->Object();
        piece.SetAsLastSibling();
        const Place spot = Spot(move.place, piece);
        last = Sequence()
                   .Append(Tween::MoveLocal(piece, spot.position, TravelTime()).Ease(Ease::SineInOut))
                   .Join(Tween::TurnLocal(piece, spot.angle, TravelTime()).Ease(Ease::SineInOut))
                   .TiedTo(piece)
                   .OnComplete([onTop = std::make_shared<OnTop>(piece)] {});
    }
    co_await last;
}

Routine HeldPiecesStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(SelectSound());
    Pieces()[piece]->ShowChosen(isPicked);
    if (isPicked) Pieces()[piece]->ScaleEffect();
    co_return;
}

Routine HeldPiecesStage::Exchange(int first, int second) {
    PlayIfSet(SwapSound());
    Pieces()[first]->ShowChosen(false);
    co_await Swapping::Exchange(first, second);
    CheckGroups(false);
}

REGISTER_COMPONENT(MiniGames::mmg_curiosities::Scripts::TypeCompleteObserver);
