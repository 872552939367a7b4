#include "minigames/party_line/party_line.h"

#include "engine/base/report.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/edge.h"
#include "kits/needed.h"
#include "kits/pictures.h"

#include <limits>

namespace MG::Powersupply {

void MgPowersupplyDragable::LetGo() {
    if (!_body) return;
    Object().SetPosition(_body->Position());
    _body->SetLocalPosition({});
}

std::vector<Ref<SceneObject>> MgPowersupplyBoard::Sockets() const {
    std::vector<Ref<SceneObject>> sockets;
    for (const auto& row : Needed(_sockets)) sockets.insert(sockets.end(), row.begin(), row.end());
    return sockets;
}

void MgPowersupplyLight::SetCorrect(bool isCorrect, float time) {
    FadeLight(_correct, isCorrect, time).TiedTo(Object());
    FadeLight(_unCorrect, !isCorrect, time).TiedTo(Object());
}

// ---- the state

std::vector<int> MgPowersupplyStage::Ends(const std::vector<Position>& positions, int without) const {
    std::vector<int> ends;
    for (int i = 0; i < static_cast<int>(positions.size()); ++i) {
        if (i == without || positions[i].X == -1) continue;
        ends.push_back(SlotAt(positions[i]));
        ends.push_back(ends.back() + _dragables[i]->Length() - 1);
    }
    return ends;
}

std::vector<int> MgPowersupplyStage::EndsInColumns(int without) const {
    List<int> ends(_columnsCount);
    for (const int slot : Ends(_state.Positions, without)) ++ends[slot % _columnsCount];
    return ends;
}

bool MgPowersupplyStage::IsValid(const State& state) const {
    const int rows = static_cast<int>(_sockets.size()) / _columnsCount;
    for (std::size_t i = 0; i < state.Positions.size(); ++i) {
        const auto [x, y] = state.Positions[i];
        const bool isAtHome = x == -1 && y == -1, isOnBoard = x >= 0 && x + _dragables[i]->Length() <= _columnsCount;
        if (!isAtHome && (!isOnBoard || y < 0 || y >= rows)) return false;
    }
    return IsArrangement(Ends(state.Positions), static_cast<int>(_sockets.size()));
}

bool MgPowersupplyStage::CheckWin() { return EndsInColumns() == std::vector<int>(_columnsCount, 1); }

void MgPowersupplyStage::Put(int piece, int slot) {
    _state.Positions[piece] = slot == -1 ? Position() : Position{slot % _columnsCount, slot / _columnsCount};
}

// ---- what is seen

Place MgPowersupplyStage::PlaceFor(const MgPowersupplyDragable& piece, int slot) const {
    Place place = PlaceIn(piece, slot);
    if (slot == -1) return place;
    const Affine look = Affine::FromPlace({}, place.angle, Vec2(piece.Object().LocalScale()));
    place.position -= Vec3(look.Direction(Vec2(piece.LeftWire().LocalPosition())));
    return place;
}

void MgPowersupplyStage::Show(MgPowersupplyDragable& piece, int slot) {
    piece.LetGo();
    PutOn(piece.Object(), PlaceFor(piece, slot));
}

void MgPowersupplyStage::Init() {
    _columnsCount = _board->ColumnsCount();
    _sockets = _board->Sockets();
    if (static_cast<int>(_lights.size()) != _columnsCount)
        Report::Warning("Lights count not equals board Columns Count!!!!!!!!!!!!!!!!!!!!!");
    Base::Init();
}

void MgPowersupplyStage::UpdateState(const State& state) {
    Appear(_board);
    Base::UpdateState(state);
    SetLights(false);
}

void MgPowersupplyStage::SetLights(bool animate, int disabled) const {
    const std::vector<int> ends = EndsInColumns(disabled);
    for (std::size_t i = 0; i < std::min(_lights.size(), ends.size()); ++i)
        _lights[i]->SetCorrect(ends[i] == 1, animate ? 0.4f : 0);
}

// ---- play

void MgPowersupplyStage::OnTaken(MgPowersupplyDragable& piece) {
    _startDragAudio.PlayRandomClip();
    piece.GripAt(BaseDragNDrop::GetMousePos());
    SetLights(true, IndexOf(_dragables, &piece));
    StartRoutine(DropBeyond(_avalibleRect->WorldBox(), piece));
}

void MgPowersupplyStage::OnDropped(MgPowersupplyDragable& piece) {
    _dropAudio.PlayRandomClip();
    piece.LetGo();
}

// Only ends need room: strings may hang across others.
int MgPowersupplyStage::FindSlot(int piece) {
    const int length = _dragables[piece]->Length();
    const std::vector<int> taken = Ends(_state.Positions, piece);
    const Vec2 place(_dragables[piece]->LeftWire().Position());
    const bool isAnywhere = _gameMode == GameModeEnum::Standart;
    float best = isAnywhere ? std::numeric_limits<float>::max() : _maxDropOnBoardDistance * Object().Scale().y;
    int found = -1;
    for (int slot = 0; slot < static_cast<int>(_sockets.size()); ++slot) {
        const float distance = (Vec2(_sockets[slot]->Position()) - place).Length();
        const bool fits = slot % _columnsCount + length <= _columnsCount && IndexOf(taken, slot) == -1 &&
                          IndexOf(taken, slot + length - 1) == -1;
        if (!fits || distance >= best) continue;
        best = distance;
        found = slot;
    }
    return found;
}

Routine MgPowersupplyStage::Settle(MgPowersupplyDragable& piece, int slot) {
    const Place place = PlaceFor(piece, slot);
    co_await SendTo(piece.Object(), place, (place.position - piece.Object().LocalPosition()).Length() / _speed);
    SetLights(true);
}

Routine MgPowersupplyStage::Travel(std::vector<Position> positions) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    Tween last;
    for (std::size_t i = 0; i < positions.size(); ++i) {
        _dragables[i]->Lay();
        _dragables[i]->LetGo();
        last = SendTo(_dragables[i]->Object(), PlaceFor(*_dragables[i], SlotAt(positions[i])), 0.5f).TiedTo(Object());
    }
    co_await last;
}

// ---- reset

void MgPowersupplyStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible && _lightsCanvasGroup) {
        StartRoutine(ShowLights(std::move(onComplete)));
        return;
    }
    if (_lightsCanvasGroup) Tween::Fade(_lightsCanvasGroup, 0, 0.5f).TiedTo(Object());
    Base::SetVisibleForReset(isVisible, std::move(onComplete));
}

Routine MgPowersupplyStage::ShowLights(Callback onComplete) {
    co_await Tween::Fade(_lightsCanvasGroup, 1, 0.5f).TiedTo(Object());
    Base::SetVisibleForReset(true, std::move(onComplete));
}

void MgPowersupplyStage::OnDisabled() {
    Base::OnDisabled();
    if (_lightsCanvasGroup) Tween::Fade(_lightsCanvasGroup, 1, 0);
}

REGISTER_COMPONENT(MgPowersupplyBoard);
REGISTER_COMPONENT(MgPowersupplyDragable);
REGISTER_COMPONENT(MgPowersupplyLight);
REGISTER_COMPONENT(MgPowersupplyStage);

}  // namespace MG::Powersupply
