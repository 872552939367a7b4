#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/open_place.h"
#include "kits/target_stage.h"

class AudioClip;

namespace MG::MgChest {

// It turns by a quarter with each step of the token, and sweeps three cells: of the eight round it, or of a list of its
// own, two further on each time.
class HammerController final : public Component {
    BOOST_DESCRIBE_CLASS(HammerController, (Component), (), (),
                         (IsClockWise, _cell, _startSide, cells, _bladesGO, _next))

public:
    bool IsSweeping(Cell cell, int turns) const;
    void RotateHammer(int turns, float seconds);
    Cell At() const { return {_cell[0], _cell[1]}; }
    int Round() const { return cells.empty() ? 4 : static_cast<int>(cells.size()) / 2; }  // turns until it begins again

private:
    int SideAfter(int turns) const { return (_startSide + (IsClockWise ? turns : 3 * turns)) % 4; }

    bool IsClockWise = true;
    std::array<int, 2> _cell{};         // column and row
    int _startSide = 0;                 // above, on the right, below, on the left
    List<std::array<int, 2>> cells;     // in order; left out, it is the ring round it
    Ref<SceneObject> _bladesGO, _next;  // they show where it sweeps, and may show where it will
};

// An area that the token carries: a step may lead to the cells that it touches. Without any it is the four neighbours.
class MovePointController final : public Component {
    BOOST_DESCRIBE_CLASS(MovePointController, (Component), (), (), ())

public:
    bool Touches(const SceneObject& cell) const;
};

struct State : IMgStageState {
    int CurrentCell = 0, Turns = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentCell, Turns))

// From cell to cell, past everything that turns meanwhile.
class MgChestStage final : public TargetStage<State> {
    BOOST_DESCRIBE_CLASS(MgChestStage, (TargetStage<State>), (), (),
                         (_board, _hammers, _player, _killedImage, _stepSound, _killedSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return CellNow() == _board->Find('F'); }
    bool IsLost() override { return _isKilled; }

protected:
    State GetSolvedState() const override;
    Routine Run() override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& cells, float seconds) override;
    Routine GoTo(int cell) override;

private:
    Cell CellNow() const { return _board->Size().CellAt(_state.CurrentCell); }
    int TurnsAfter(int turns) const;
    Routine KillPlayer();

    Ref<DrawnBoard> _board;  // "." floor, "S" the start, "F" the end
    List<Ref<HammerController>> _hammers;
    Ref<CanvasGroup> _player, _killedImage;
    Asset<AudioClip> _stepSound, _killedSound;

    List<Ref<OpenPlace>> _cells;
    List<Subscription> _presses;
    bool _isKilled = false;
};

}  // namespace MG::MgChest
