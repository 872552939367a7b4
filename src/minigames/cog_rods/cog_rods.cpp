#include "minigames/cog_rods/cog_rods.h"

#include "core/own_size.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

namespace MG::Enigmadeciphering {

void MgEnigmadecipheringGear::Fade(float value, bool isLoading) {
    FadeLight(_correctPositionImage, value > 0, isLoading ? 0 : 0.3f);
}

// ---- the state

void MgEnigmadecipheringStage::Init() {
    if (_canvasGroupForResetAndSkip) _canvasGroup = _canvasGroupForResetAndSkip;
    const Vec2 size = FieldBetween(*_topLeftCorner, *_bottomRightCorner).Size();
    _wireHome = PlaceOf(*_wire);
    _isWireSeen = _wire->IsActive();
    SetInputStepMethods::SetInput(*_wire, false);  // it comes to rest on a button
    _cell = {size.x / static_cast<float>(_columnsCounter), size.y / static_cast<float>(_rowsCounter)};
}

Vec2 MgEnigmadecipheringStage::GetCellPosition(int cell) const {
    const auto column = static_cast<float>(cell % _columnsCounter), row = static_cast<float>(cell / _columnsCounter);
    return Field().Point(_topLeftCorner->LocalPosition() + Vec2{_cell.x * (column + 0.5f), -_cell.y * (row + 0.5f)});
}

bool MgEnigmadecipheringStage::IsWinCell(int cell) const { return IndexOf(_winCellIndexes, cell) != -1; }

void MgEnigmadecipheringStage::UpdateState(const State& state) {
    PutOn(*_wire, _wireHome);
    _wire->SetActive(_isWireSeen);
    for (std::size_t i = 0; i < _gears.size(); ++i) {
        _gears[i]->Object().SetPosition(GetCellPosition(state.GearsPositions[i]));
        _gears[i]->Fade(IsWinCell(state.GearsPositions[i]) ? 1 : 0, true);
    }
}

// There may be more cogs than the train needs: they make way.
State MgEnigmadecipheringStage::GetSolvedState() const {
    State state = _state;
    List<int>& cells = state.GearsPositions;
    for (std::size_t i = 0; i < _winCellIndexes.size(); ++i) cells[i] = _winCellIndexes[i];
    for (std::size_t i = _winCellIndexes.size(); i < cells.size(); ++i)
        for (int free = 0; IsWinCell(cells[i]); ++free)
            if (IndexOf(cells, free) == -1) cells[i] = free;
    return state;
}

bool MgEnigmadecipheringStage::IsValid(const State& state) const {
    return state.GearsPositions.size() == _gears.size() &&
           IsArrangement(state.GearsPositions, _rowsCounter * _columnsCounter);
}

bool MgEnigmadecipheringStage::CheckWin() {
    return std::ranges::all_of(_winCellIndexes,
                               [this](int cell) { return IndexOf(_state.GearsPositions, cell) != -1; });
}

// ---- play

// The buttons may lie beside what fades, and wait for their turn, too: another stage may lie below them.
void MgEnigmadecipheringStage::SetOpen(bool isOpen) {
    StageShell::SetOpen(isOpen);
    CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen);
}

void MgEnigmadecipheringStage::OnButtonClick(const Ref<MgEnigmadecipheringButton>& data) {
    if (IsActiveStage()) Play(PushCogs(data->Object().Position(), data->GetRod()));
}

Vec2 MgEnigmadecipheringStage::Way(const Rod& rod) const {
    switch (rod.type) {
        case MovementType::TopToBottom:
            return Field().Direction({0, -_cell.y});
        case MovementType::BottomToTop:
            return Field().Direction({0, _cell.y});
        case MovementType::LeftToRight:
            return Field().Direction({_cell.x, 0});
        case MovementType::RightToLeft:
            return Field().Direction({-_cell.x, 0});
    }
    return {};
}

// In and back again.
Routine MgEnigmadecipheringStage::PushCogs(Vec2 button, Rod rod) {
    Push push = PushInto({_rowsCounter, _columnsCounter}, _state.GearsPositions, rod);
    const Vec2 way = Way(rod), edge = GetCellPosition(rod.firstCell) - way * 0.5f;
    _wire->SetAngle(std::atan2(-way.x, way.y) * 180 / Pi);
    _wire->SetPosition(button);
    _wire->SetActive(true);
    _isReturning = false;
    PlayIfSet(_pushSound);

    std::ranges::sort(push.moved, {}, [&](int gear) { return (_gears[gear]->Object().Position() - button).Length(); });
    const RoutineHandle cogs = StartRoutine(PushGears(push.moved, push.cogs, way.Length()));
    co_await Go(*_wire, edge + way * static_cast<float>(push.length));
    _isReturning = true;
    co_await Go(*_wire, button);
    _wire->SetActive(_isWireSeen);
    co_await cogs;
    _state.GearsPositions = push.cogs;
    RaiseStateUpdateEvent();
}

// Each sets off when the rod, or the cog before it, has reached it. Some it doesn't reach: they follow.
Routine MgEnigmadecipheringStage::PushGears(std::vector<int> gears, std::vector<int> cells, float cellLength) {
    const SceneObject* pusher = _wire.Get();
    float reach = cellLength / 2;
    std::vector<RoutineHandle> moves;
    for (const int gear : gears) {
        const SceneObject& pushed = _gears[gear]->Object();
        while (!_isReturning && Vec2(pusher->Position() - pushed.Position()).Length() > reach + 1) co_await NextFrame();
        moves.push_back(StartRoutine(MoveGear(gear, cells[gear])));
        pusher = &pushed;
        reach = cellLength;
    }
    for (const RoutineHandle& move : moves) co_await move;
}

Routine MgEnigmadecipheringStage::MoveGear(int gear, int cell) {
    co_await Go(_gears[gear]->Object(), GetCellPosition(cell));
    _gears[gear]->Fade(IsWinCell(cell) ? 1 : 0, false);
}

Tween MgEnigmadecipheringStage::Go(SceneObject& object, Vec2 to) {
    const float way = (to - object.Position()).Length();
    return Tween::Move(object, to, way / (_speed * Object().Scale().y)).Ease(Ease::Linear).TiedTo(Object());
}

// Now they turn, each against its neighbours.
Routine MgEnigmadecipheringStage::Farewell() {
    for (std::size_t i = 0; i < _gears.size(); ++i) {
        const int cell = _state.GearsPositions[i];
        const bool isOdd = (cell / _columnsCounter + cell % _columnsCounter) % 2 != 0;
        SceneObject& cog = _gears[i]->Object();
        const float angle = AuthoredAngle(cog) + (isOdd ? _farewellAngle : -_farewellAngle);
        Tween::TurnThrough(cog, angle, 3).Ease(Ease::Linear).TiedTo(Object());
    }
    co_return;
}

}  // namespace MG::Enigmadeciphering

REGISTER_COMPONENT(MG::Enigmadeciphering::MgEnigmadecipheringButton);
REGISTER_COMPONENT(MG::Enigmadeciphering::MgEnigmadecipheringGear);
REGISTER_COMPONENT(MG::Enigmadeciphering::MgEnigmadecipheringStage);
