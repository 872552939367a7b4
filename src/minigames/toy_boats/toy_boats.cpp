#include "minigames/toy_boats/toy_boats.h"

#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int EMPTY_CELL_ID = -1, OBSTACLE_CELL_ID = -2;
constexpr float ThrowTime = 0.25f, PushTime = 0.5f;

// In this order, since one that has moved may be in the way of the next.
constexpr std::array<Cell, 8> _pushOneArea = {{{0, 2}, {2, 0}, {0, -2}, {-2, 0}, {1, 1}, {1, -1}, {-1, -1}, {-1, 1}}};
constexpr std::array<Cell, 4> _pushTwoArea = {{{0, 1}, {1, 0}, {0, -1}, {-1, 0}}};

// Up to so many cells, until something is in the way. One that is pushed askew against a side slides along it.
void PushOne(std::vector<int>& cells, const Grid& field, Cell from, Cell way, int steps) {
    if (!field.Contains(from) || cells[field.IndexOf(from)] < 0) return;
    Cell last = from;
    for (int i = 1; i <= steps; ++i) {
        const Cell next{std::clamp(from.column + i * way.column, 0, field.columns - 1),
                        std::clamp(from.row + i * way.row, 0, field.rows - 1)};
        if (next == last || cells[field.IndexOf(next)] != EMPTY_CELL_ID) break;
        last = next;
    }
    std::swap(cells[field.IndexOf(from)], cells[field.IndexOf(last)]);
}

}  // namespace

MgGetKeyState MgGetKeyStage::Landed(State state, const Grid& field, Cell cell) {
    std::vector<int>& cells = state.ObjectsInCells;
    for (const Cell far : _pushOneArea) {
        const Cell way{std::clamp(far.column, -1, 1), std::clamp(far.row, -1, 1)};
        if (!field.Contains(cell + far)) continue;
        const bool isBehindRock = far != way && cells[field.IndexOf(cell + way)] == OBSTACLE_CELL_ID;
        if (!isBehindRock) PushOne(cells, field, cell + far, way, 1);
    }
    for (const Cell way : _pushTwoArea) PushOne(cells, field, cell + way, way, 2);
    return state;
}

// ---- the state

void MgGetKeyStage::Init() {
    _throwObject->SetActive(false);
    if (_throwCompleteEffect) _throwCompleteEffect->Object().SetActive(false);  // only its copies are seen
    _defaultState.assign(Field().Count(), EMPTY_CELL_ID);
    for (std::size_t i = 0; i < _fieldObjects.size(); ++i)
        _defaultState[Field().IndexOf(_fieldObjects[i]->DefaultCell())] = static_cast<int>(i);
    for (const auto& rock : _fieldObstacleObjects)
        _defaultState[Field().IndexOf(rock->DefaultCell())] = OBSTACLE_CELL_ID;
}

// Whatever lay on the landing makes room.
MgGetKeyState MgGetKeyStage::GetSolvedState() const {
    State state = _state;
    const std::array<int, 2>& landing = _winCells[Random::Get().Range(0, static_cast<int>(_winCells.size()))];
    std::swap(state.ObjectsInCells[IndexOf(state.ObjectsInCells, IndexOf(_fieldObjects, _winObject.Get()))],
              state.ObjectsInCells[Field().IndexOf({landing[0], landing[1]})]);
    return state;
}

// A boat that lies under a rock isn't in play.
bool MgGetKeyStage::IsValid(const State& state) const {
    return std::ranges::is_permutation(state.ObjectsInCells, _defaultState);
}

void MgGetKeyStage::UpdateState(const State& state) {
    _throwObject->SetActive(false);
    for (int i = 0; i < Field().Count(); ++i)
        if (const int boat = state.ObjectsInCells[i]; boat >= 0)
            Appear(_fieldObjects[boat])->Object().SetPosition(PlaceOf(Field().CellAt(i)));
}

bool MgGetKeyStage::CheckWin() {
    const Cell boat = WinObjectCell();
    return std::ranges::count(_winCells, std::array{boat.column, boat.row}) > 0;
}

bool MgGetKeyStage::IsStuck() {
    const Cell boat = WinObjectCell();
    const bool isInCorner =
        (boat.column == 0 || boat.column == _fieldSize[0] - 1) && (boat.row == 0 || boat.row == _fieldSize[1] - 1);
    return isInCorner && !CheckWin();
}

Cell MgGetKeyStage::WinObjectCell() const {
    return Field().CellAt(IndexOf(_state.ObjectsInCells, IndexOf(_fieldObjects, _winObject.Get())));
}

// ---- play

Vec3 MgGetKeyStage::PlaceOf(Cell cell) const {
    return FirstCell().Point(_cellSize * Vec2{static_cast<float>(cell.column), static_cast<float>(cell.row)});
}

Cell MgGetKeyStage::CellAt(Vec2 place) const {
    const Vec2 cell = FirstCell().InversePoint(place) / _cellSize;
    return {static_cast<int>(std::floor(cell.x + 0.5f)), static_cast<int>(std::floor(cell.y + 0.5f))};
}

void MgGetKeyStage::OnPointerClick(const PointerEvent& event) {
    const Cell cell = CellAt(event.position);
    const bool isFree = Field().Contains(cell) && _state.ObjectsInCells[Field().IndexOf(cell)] == EMPTY_CELL_ID;
    if (IsActiveStage() && isFree) Play(Throw(event.position));
}

Routine MgGetKeyStage::Throw(Vec2 to) {
    PlayIfSet(_throwAudio);
    _throwObject->SetPosition(_throwStartPoint->Position());
    _throwObject->SetActive(true);
    co_await Tween::Move(_throwObject, to, ThrowTime).TiedTo(Object());
    _throwObject->SetActive(false);

    PlayIfSet(_landAudio);
    ShowLanding(CellAt(to));
    const State state = Landed(_state, Field(), CellAt(to));
    if (state.ObjectsInCells == _state.ObjectsInCells) co_return;
    _state = state;
    RaiseStateUpdateEvent();
    co_await Push(_state);
    if (IsStuck()) co_await Tween::PunchAngle(_winObject->Object(), 25, 0.9f).TiedTo(Object());
}

// The next pebble may fall while this one's rings still spread.
void MgGetKeyStage::ShowLanding(Cell cell) {
    if (!_throwCompleteEffect) return;
    Animator& effect = _throwCompleteEffectPool.Pop();
    effect.Object().SetPosition(PlaceOf(cell));
    const float length = effect.Clips().empty() ? 0 : effect.Clips()[0]->length;
    Tween::After(effect, length, [this, &effect] { _throwCompleteEffectPool.Push(effect); });
}

Animator& MgGetKeyStage::MakeEffect() {
    return Instantiate(*_throwCompleteEffect, &LayerOfCopies(_throwCompleteEffect->Object(), Object()));
}

Routine MgGetKeyStage::Push(State state) {
    for (int i = 0; i < Field().Count(); ++i)
        if (const int boat = state.ObjectsInCells[i]; boat >= 0)
            Tween::Move(_fieldObjects[boat]->Object(), PlaceOf(Field().CellAt(i)), PushTime).TiedTo(Object());
    co_await Seconds(PushTime);
}

REGISTER_COMPONENT(MgGetKeyFieldObject);
REGISTER_COMPONENT(MgGetKeyStage);
