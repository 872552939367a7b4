#include "minigames/bath_boat/bath_boat.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::GhostFight {

void MgDodgeCarStage::Init() {
    _match3Board->Init();
    _match3Board->OnStabilized.Add(this, &MgDodgeCarStage::OnStabilized);
}

bool MgDodgeCarStage::IsValid(const State& state) const {
    const bool hasBoat = IndexOf(state.Board, Target()) != -1;
    return state.Board == _match3Board->GetStart() || (hasBoat && _match3Board->CanLoad(state.Board));
}

void MgDodgeCarStage::UpdateState(const State& state) {
    _match3Board->LoadBoard(state.Board);
    ShowIfSet({}, _lostWords, false);
    const bool isMoored = CheckWin();
    for (const auto& neighbour : _neighbours) neighbour->SetLocalScale(OwnSize(*neighbour) * (isMoored ? 1 : 0));
    if (!isMoored || !_harbour) return;
    Boat().SetParent(&Object());
    Boat().SetPosition(_harbour->Position());
}

void MgDodgeCarStage::OnStabilized() {
    _state.Board = _match3Board->GetState();
    RaiseStateUpdateEvent();
}

List<int> MgDodgeCarStage::CellsOf(char sign) const {
    const Grid& grid = _match3Board->Cells();
    List<int> cells;
    if (const auto* board = dynamic_cast<const BoardCustom*>(_match3Board.Get())) {
        for (const auto& tile : sign == 'o' ? _targetTiles : _failTiles)
            cells.push_back(board->GetStateTileIndex(*tile));
        return cells;
    }
    for (int cell = 0; cell < grid.Count(); ++cell)
        if (_tiles[grid.rows - 1 - grid.CellAt(cell).row][grid.CellAt(cell).column] == sign) cells.push_back(cell);
    return cells;
}

bool MgDodgeCarStage::StandsOn(char sign) const {
    return std::ranges::any_of(CellsOf(sign), [this](int cell) { return _state.Board[cell] == Target(); });
}

// It trades places with whatever lies there.
DodgeCarState MgDodgeCarStage::GetSolvedState() const {
    State state{.Board = _match3Board->GetState()};
    const List<int> targets = CellsOf('o');
    const int target = targets[Random::Get().Range(0, static_cast<int>(targets.size()))];
    std::swap(state.Board[std::ranges::find(state.Board, Target()) - state.Board.begin()], state.Board[target]);
    return state;
}

Routine MgDodgeCarStage::Run() {
    for (;; co_await NextFrame())
        if (IsActiveStage()) _match3Board->Follow([this](int source, int target) { Play(Move(source, target)); });
}

// A lost one goes out with the stream, and that is said.
Routine MgDodgeCarStage::Move(int source, int target) {
    co_await _match3Board->SwapTiles(source, target);
    if (!IsLost()) co_return;
    PlayIfSet(_lostSound);
    if (_lostWay != Vec2()) {
        SceneObject& boat = Boat();
        Tween::TurnThrough(boat, 70, 0.7f).TiedTo(Object());
        co_await Tween::MoveLocal(boat, boat.LocalPosition() + _lostWay, 0.7f).Ease(Ease::QuadIn).TiedTo(Object());
    }
    if (!_lostWords) co_return;
    co_await Tween::Fade(_lostWords, 1, 0.2f).TiedTo(Object());
    co_await Seconds(2);
    co_await Tween::Fade(_lostWords, 0, 0.2f).TiedTo(Object());
}

// It leaves the stream and moors, and everybody wants to see it.
void MgDodgeCarStage::Complete() {
    if (_harbour) {
        SceneObject& boat = Boat();
        boat.SetParent(&Object());
        Tween::Jump(boat, _harbour->Position(), 26 * Object().Scale().y, 2, 0.9f).TiedTo(Object());
        Tween::PunchAngle(boat, 16, 1.9f).TiedTo(Object());
    }
    for (int i = 0; i < static_cast<int>(_neighbours.size()); ++i)
        Tween::Scale(_neighbours[i], OwnSize(*_neighbours[i]), 0.35f)
            .Ease(Ease::BackOut)
            .Delay(0.9f + 0.2f * static_cast<float>(i))
            .TiedTo(Object());
    StageShell::Complete();
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::MgDodgeCarStage);
