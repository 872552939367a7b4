#include "minigames/tin_knight/tin_knight.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/strand.h"

namespace MG::Breakingtheironmaiden {

namespace {

constexpr float TWEEN_TIME = 0.3f;

Cell StepOf(CellType direction) {
    switch (direction) {
        case CellType::Up:
            return {0, -1};
        case CellType::Right:
            return {1, 0};
        case CellType::Down:
            return {0, 1};
        default:
            return {-1, 0};
    }
}

CellType GetOppositeDirection(CellType direction) {
    switch (direction) {
        case CellType::Up:
            return CellType::Down;
        case CellType::Right:
            return CellType::Left;
        case CellType::Down:
            return CellType::Up;
        default:
            return CellType::Right;
    }
}

}  // namespace

CellType MmgBreakingtheironmaidenScheme::TypeAt(Cell cell) const {
    switch (At(cell)) {
        case '.':
            return CellType::Empty;
        case '^':
            return CellType::Up;
        case '>':
            return CellType::Right;
        case 'v':
            return CellType::Down;
        case '<':
            return CellType::Left;
        case 'S':
            return StartDirection;
        case 'F':
            return CellType::Finish;
        default:
            return CellType::Unavailable;
    }
}

// ---- the state

void MmgBreakingtheironmaidenStage::Init() {
    if (_chain) Strand::Of(*Appear(_chain)).Tie(*_movingObject, *_arrow);
    for (int i = 0; i < static_cast<int>(_numbers.size()); ++i)
        _presses.push_back(
            _numbers[i].NumberObject->OnMouseClick.Listen([this, i](PointerEventsHandler&) { OnNumberClick(i); }));
}

State MmgBreakingtheironmaidenStage::GetDefaultState() {
    const Cell start = _board->Find('S');
    return {.Position = {start.column, start.row}, .Direction = _board->StartDirection};
}

bool MmgBreakingtheironmaidenStage::IsValid(const State& state) const {
    return _board->TypeAt({state.Position[0], state.Position[1]}) != CellType::Unavailable &&
           state.Direction >= CellType::Up && state.Direction <= CellType::Left;
}

void MmgBreakingtheironmaidenStage::UpdateState(const State& state) {
    _arrow->SetLocalAngle(ArrowAngleFor(state.CurrentSelectedNumber));
    for (const auto& seen : {_arrow, _movingObject, _nextWay}) Appear(seen);
    for (const Number& number : _numbers) Appear(number.NumberObject);
    Appear(_board);
    _movingObject->SetLocalPosition(_board->PlaceOf(Position(), *_movingObject));
    _movingObject->SetLocalScale(OwnSize(*_movingObject));
    ShowNextWay();
}

void MmgBreakingtheironmaidenStage::ShowNextWay() {
    if (!_nextWay) return;
    const Cell step = StepOf(_state.Direction);
    _nextWay->SetLocalAngle(step.column ? 90.0f - 90.0f * static_cast<float>(step.column)
                                        : -90.0f * static_cast<float>(step.row));
}

float MmgBreakingtheironmaidenStage::ArrowAngleFor(int number) const {
    for (const Number& each : _numbers)
        if (each.Value == number) return each.ArrowAngle;
    return _startingArrowAngle;
}

// ---- play

void MmgBreakingtheironmaidenStage::OnNumberClick(int index) {
    if (IsActiveStage()) Play(MoveRoutine(_numbers[index]));
}

Routine MmgBreakingtheironmaidenStage::MoveRoutine(Number number) {
    if (number.Value != _state.CurrentSelectedNumber) {
        _turnArrowSounds.PlayRandomClip();
        co_await Tween::TurnLocal(_arrow, number.ArrowAngle, TWEEN_TIME).TiedTo(Object());
    }
    CellType direction = _state.Direction;
    for (int step = 0; step < number.Value && !CheckWin(); ++step) {
        _stepSounds.PlayRandomClip();
        direction = SetNewPosition(direction);
        co_await Tween::MoveLocal(_movingObject, _board->PlaceOf(Position(), *_movingObject), TWEEN_TIME)
            .TiedTo(Object());
    }
    _state.CurrentSelectedNumber = number.Value;
    const CellType below = _board->TypeAt(Position());  // turning back at a wall is soon forgotten
    if (below != CellType::Empty && below != CellType::Finish) _state.Direction = below;
    ShowNextWay();
    RaiseStateUpdateEvent();
}

CellType MmgBreakingtheironmaidenStage::SetNewPosition(CellType direction) {
    for (const CellType way : {direction, GetOppositeDirection(direction)}) {
        const Cell next = Position() + StepOf(way);
        if (_board->TypeAt(next) == CellType::Unavailable) continue;
        _state.Position = {next.column, next.row};
        return way;
    }
    Report::Warning("Invalid board scheme! Check the current dead end!");
    return GetOppositeDirection(direction);
}

// ---- reset and skip: he hops and goes straight there

Routine MmgBreakingtheironmaidenStage::GoStraight(State state) {
    Tween::TurnLocal(_arrow, ArrowAngleFor(state.CurrentSelectedNumber), TWEEN_TIME).TiedTo(Object());
    Sequence()
        .Append(Tween::Scale(_movingObject, OwnSize(*_movingObject) * 1.5f, TWEEN_TIME / 2))
        .Append(Tween::Scale(_movingObject, OwnSize(*_movingObject), TWEEN_TIME / 2))
        .TiedTo(Object());
    co_await Tween::MoveLocal(_movingObject, _board->PlaceOf({state.Position[0], state.Position[1]}, *_movingObject),
                              TWEEN_TIME)
        .TiedTo(Object());
}

Routine MmgBreakingtheironmaidenStage::Skip(bool /*isChained*/) {
    const Cell finish = _board->Find('F');
    _state.Position = {finish.column, finish.row};
    RaiseStateUpdateEvent();
    co_await GoStraight(_state);
    CompleteIfWon();
}

}  // namespace MG::Breakingtheironmaiden

REGISTER_COMPONENT(MG::Breakingtheironmaiden::MmgBreakingtheironmaidenScheme);
REGISTER_COMPONENT(MG::Breakingtheironmaiden::MmgBreakingtheironmaidenNumber);
REGISTER_COMPONENT(MG::Breakingtheironmaiden::MmgBreakingtheironmaidenStage);
