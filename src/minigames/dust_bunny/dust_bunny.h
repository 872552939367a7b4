#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/open_place.h"
#include "kits/places.h"
#include "kits/stages/fades_in.h"
#include "kits/target_stage.h"

class AudioClip;

namespace MG::MgChest {

using CellList = List<Ref<SceneObject>>;

// A cell that lies in the scene. The second one of its pictures shows that a step may lead there.
class CellController final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(CellController, (OpenPlace), (), (), ())

public:
    void SetOpen(bool isOpen, float seconds) override;
};

// It turns by a quarter with each step of the token, and sweeps three of its cells, two further on each time.
class HammerController final : public Component {
    BOOST_DESCRIBE_CLASS(HammerController, (Component), (), (),
                         (IsClockWise, cells, bladesGO, player, _cell, _startSide, _next))

public:
    void Init();
    void TakeRing(const Grid& grid, const CellList& all);
    bool Reaches(const SceneObject& cell) const { return IndexOf(cells, &cell) != -1; }
    bool IsSweeping(const SceneObject& cell, int turns) const;
    void RotateHammer(int turns, float seconds);
    Cell At() const { return {_cell[0], _cell[1]}; }
    int Round() const { return std::max(1, static_cast<int>(cells.size()) / 2); }  // turns until it begins again

private:
    float AngleAfter(int turns) const;

    bool IsClockWise = true;
    CellList cells;              // in their order round it; on a drawn board they are found
    Ref<SceneObject> bladesGO;   // shows where it sweeps
    Ref<SceneObject> player;     // for the author
    std::array<int, 2> _cell{};  // on a drawn board: column and row
    int _startSide = 0;          // likewise: above, on the right, below, on the left
    Ref<SceneObject> _next;      // shows where it will sweep, if anything does

    float _startAngle = 0;
};

// On the token.
class PlayerController final : public Component {
    BOOST_DESCRIBE_CLASS(PlayerController, (Component), (), (), (killedImage, hammers))

public:
    SceneObject* KilledImage() const { return killedImage.Get(); }

private:
    Ref<SceneObject> killedImage;
    List<Ref<HammerController>> hammers;  // for the author
};

// An area that the token carries: a step may lead to the cells that it touches. Without any it is the four neighbours
// on a drawn board.
class MovePointController final : public Component {
    BOOST_DESCRIBE_CLASS(MovePointController, (Component), (), (), ())

public:
    bool Touches(const SceneObject& cell) const;
};

struct State : IMgStageState {
    int CurrentCell = 0, Turns = 0;  // -1: still beside them all
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentCell, Turns))

// From cell to cell, past everything that turns meanwhile.
class MgChestStage final : public TargetStage<State>, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(MgChestStage, (TargetStage<State>), (), (),
                         (_board, cells, finalCell, hammers, player, canvasGroup, _stepSound, _killedSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _start, 0}; }
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.CurrentCell == IndexOf(cells, &*finalCell); }
    bool IsLost() override { return _isKilled; }
    void WaitUnseen() override { Board().SetAlpha(0); }
    void SkipFarewell() override {
        if (canvasGroup) canvasGroup->SetAlpha(0);
    }

protected:
    State GetSolvedState() const override;
    Routine Run() override;
    Routine Farewell() override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& open, float seconds) override;
    Routine GoTo(int cell) override;

private:
    void TakeDrawnBoard();
    int FindStart() const;
    Vec3 PlaceOfPlayer() const;
    bool IsSwept(int cell) const;
    int TurnsAfter(int turns) const;
    Routine KillPlayer();

    Ref<DrawnBoard> _board;  // "." floor, "S" the start, "F" the end; in place of the next two
    CellList cells;
    Ref<SceneObject> finalCell;
    List<Ref<HammerController>> hammers;
    Ref<SceneObject> player;
    Ref<CanvasGroup> canvasGroup;  // fades out at the end; its own, which stays, unless one is named
    Asset<AudioClip> _stepSound, _killedSound;

    List<Ref<OpenPlace>> _places;  // what can be pressed of the cells
    List<Subscription> _presses;
    Vec3 _home;
    int _start = -1;
    bool _isKilled = false;
};

}  // namespace MG::MgChest
