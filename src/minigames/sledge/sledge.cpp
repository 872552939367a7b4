#include "minigames/sledge/sledge.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <cstdlib>

namespace MG::Trip {

namespace {

constexpr float TWEEN_TIME = 0.3f;  // for each cell
constexpr std::array<Cell, 4> Ways = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
constexpr std::array<int, 4> Angles = {90, 0, -90, 180};

}  // namespace

// ---- the board and the sledge

CellType MmgTripScheme::TypeAt(Cell cell) const {
    switch (At(cell)) {
        case '.':
            return CellType::Empty;
        case 'S':
            return CellType::Start;
        case 'F':
            return CellType::Finish;
        default:
            return CellType::Unavailable;
    }
}

void MmgTripObject::Init() {
    _presses = TellNumbers<PointerEventsHandler>(_arrows, &PointerEventsHandler::OnMouseClick,
                                                 [this](int direction) { OnArrowClick(direction); });
    HideTraces();
}

void MmgTripObject::ShowArrows(const std::vector<int>& directions) {
    for (int i = 0; i < static_cast<int>(_arrows.size()); ++i)
        _arrows[i]->Object().SetActive(std::find(directions.begin(), directions.end(), i) != directions.end());
}

void MmgTripObject::HideTraces() { FadeLight(_optionalTraces, false, 0); }

void MmgTripObject::HideAndShowTraces(float delay) {
    HideTraces();
    FadeLight(_optionalTraces, true, TWEEN_TIME).Delay(delay).TiedTo(Object());
}

// ---- the state

void MmgTripStage::Init() {
    _movingObject->Init();
    _movingObject->OnArrowClick.Add(this, &MmgTripStage::Press);
}

State MmgTripStage::GetDefaultState() {
    const Cell start = _board->Find('S');
    return {.Position = {start.column, start.row}};
}

State MmgTripStage::GetSolvedState() const {
    const Cell finish = _board->Find('F');
    return {.Position = {finish.column, finish.row}, .Angle = _finishAngleOfMovingObject};
}

bool MmgTripStage::IsValid(const State& state) const { return IsOpen({state.Position[0], state.Position[1]}); }

void MmgTripStage::UpdateState(const State& state) {
    Appear(_board);
    Appear(_movingObject)->HideTraces();
    Appear(_arrowsParent);
    _movingObject->Object().SetLocalPosition(_board->PlaceOf(Position(), _movingObject->Object()));
    Turn(state.Angle);
    RefreshTargets(0);
}

bool MmgTripStage::CheckWin() { return _board->TypeAt(Position()) == CellType::Finish; }

void MmgTripStage::Turn(int angle) {
    if (!_isRotationEnabled) return;
    _movingObject->Object().SetLocalAngle(static_cast<float>(angle));
    if (_arrowsParent) _arrowsParent->SetLocalAngle(static_cast<float>(-angle));
}

// ---- play

std::vector<int> MmgTripStage::FindTargets() const {
    std::vector<int> directions;
    if (_board->TypeAt(Position()) != CellType::Finish)
        for (int i = 0; i < 4; ++i)
            if (IsOpen(Position() + Ways[i])) directions.push_back(i);
    return directions;
}

void MmgTripStage::ShowTargets(const std::vector<int>& directions, float) { _movingObject->ShowArrows(directions); }

Routine MmgTripStage::GoTo(int direction) {
    const Cell from = Position();
    const Cell onto = _board->Size().Slide(from, Ways[direction], [this](Cell cell) { return IsOpen(cell); });
    const int steps = std::abs(onto.column - from.column) + std::abs(onto.row - from.row);

    _movingObject->ShowArrows({});
    _movingObject->HideAndShowTraces(static_cast<float>(steps - 1) * TWEEN_TIME);
    Turn(Angles[direction]);
    PlayIfSet(_movementSound);
    co_await Tween::MoveLocal(_movingObject->Object(), _board->PlaceOf(onto, _movingObject->Object()),
                              static_cast<float>(steps) * TWEEN_TIME)
        .TiedTo(Object());

    _state = {.Position = {onto.column, onto.row}, .Angle = Angles[direction]};
}

}  // namespace MG::Trip

REGISTER_COMPONENT(MG::Trip::MmgTripScheme);
REGISTER_COMPONENT(MG::Trip::MmgTripObject);
REGISTER_COMPONENT(MG::Trip::MmgTripStage);
