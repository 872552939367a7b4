#include "minigames/secret_door/secret_door.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "kits/pictures.h"

namespace MG::MgSecretpassage {

void DragObject::SetInput(bool state) {
    TakePresses(Object(), state);
    if (_usedAlpha != 1) Tween::Fade(&Object().Need<Tintable>(), state ? 1 : _usedAlpha, 0);
}

// ---- a tile

Tintable& TileController::Picture() const { return Object().Need<Tintable>(); }

void TileController::SetPicture(const DragObject& piece) {
    if (!_empty) _empty = {Object().Need<Pictured>().GetSprite(), SizeOf(Object()), Picture().GetColor().a};
    Object().Need<Pictured>().SetSprite(&piece == Right() ? piece.Right() : piece.Wrong());
    if (auto* image = Object().Get<Image>()) image->SetNativeSize();
}

void TileController::SetEmpty(float alpha) {
    Object().Need<Pictured>().SetSprite(_empty->picture);
    if (auto* rect = Object().Get<UiRect>()) rect->SetSize(_empty->size);
    Picture().SetColor(Picture().GetColor().WithAlpha(alpha));
}

void TileController::Show(const DragObject* piece) {
    if (piece) {
        SetPicture(*piece);
        Picture().SetColor(Picture().GetColor().WithAlpha(1));
    } else if (_empty) {
        SetEmpty(_empty->alpha);
    }
}

Routine TileController::SetImage(const DragObject& piece) {
    SetPicture(piece);
    co_await Tween::Fade(&Picture(), 1, 0.5f).TiedTo(Object());
}

void TileController::Growl() { Tween::PunchAngle(Object(), 12, 0.7f).TiedTo(Object()); }

// It blinks before it goes. What lies below it is seen again.
Routine TileController::ClearCell() {
    PlayIfSet(_clearSound);
    for (const float alpha : {0.0f, 0.7f, 0.0f}) co_await Tween::Fade(&Picture(), alpha, 0.3f).TiedTo(Object());
    if (!_empty) co_return;
    SetEmpty(0);
    if (_empty->alpha > 0) co_await Tween::Fade(&Picture(), _empty->alpha, 0.3f).TiedTo(Object());
}

// ---- the state

void MgSecretpassage::Init() {
    for (const auto& tile : _tiles) {
        _pieces.emplace_back(tile->Right());
        tile->OnPressed.Add(this, &MgSecretpassage::Press);
    }
    Base::Init();
}

MgSecretpassageState MgSecretpassage::GetSolvedState() const {
    State state;
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) state.Map.push_back(i);
    return state;
}

bool MgSecretpassage::IsValid(const State& state) const {
    const int count = static_cast<int>(_pieces.size());
    return std::all_of(state.Map.begin(), state.Map.end(), [=](int piece) { return piece >= -1 && piece < count; });
}

void MgSecretpassage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        _tiles[i]->Show(state.Map[i] == -1 ? nullptr : _pieces[state.Map[i]].Get());
        _pieces[i]->SetInput(MayTake(i));
    }
}

// ---- play

// A press clears what is wrong, also with a carving in the hand, which then takes its place.
bool MgSecretpassage::IsOpen(int slot, int /*piece*/) const {
    return _state.Map[slot] == -1 || (BaseDragNDrop::WasUnheld() && IsWrong(slot));
}

Routine MgSecretpassage::Settle(DragObject& piece, int slot) {
    piece.PlayDrop(slot != -1);
    if (slot == -1) ShowWhoIsInTheWay(piece);
    Base::Show(piece, -1);
    if (slot == -1) co_return;
    piece.SetInput(MayTake(IndexOf(_pieces, &piece)));
    co_await _tiles[slot]->SetImage(piece);
}

void MgSecretpassage::ShowWhoIsInTheWay(const DragObject& piece) const {
    slots::Objects tiles;
    for (const auto& tile : _tiles) tiles.push_back(&tile->Object());
    const int nearest = slots::NearestTouched(tiles, piece, [this](int tile) { return IsWrong(tile); });
    if (nearest != -1) _tiles[nearest]->Growl();
}

void MgSecretpassage::Press(TileController& tile) {
    const int index = IndexOf(_tiles, &tile);
    if (IsActiveStage() && IsWrong(index)) Play(Clear(index));
}

Routine MgSecretpassage::Clear(int tile) {
    _state.Map[tile] = -1;
    RaiseStateUpdateEvent();
    return _tiles[tile]->ClearCell();
}

std::optional<Routine> MgSecretpassage::JourneyTo(const State&) { return ClearAll(); }

Routine MgSecretpassage::ClearAll() {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    RoutineHandle last;
    for (std::size_t i = 0; i < _tiles.size(); ++i)
        if (_state.Map[i] != -1) last = StartRoutine(_tiles[i]->ClearCell());
    co_await last;
}

Routine MgSecretpassage::Skip(bool) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    RoutineHandle last;
    for (std::size_t i = 0; i < _tiles.size(); ++i) {
        _pieces[i]->SetInput(false);
        last = StartRoutine(_tiles[i]->SetImage(*_pieces[i]));
    }
    co_await last;
    CompleteIfWon();
}

}  // namespace MG::MgSecretpassage

REGISTER_COMPONENT(MG::MgSecretpassage::DragObject);
REGISTER_COMPONENT(MG::MgSecretpassage::TileController);
REGISTER_COMPONENT(MG::MgSecretpassage::MgSecretpassage);
