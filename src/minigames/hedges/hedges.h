#pragma once

#include "engine/base/list.h"
#include "kits/direction_button.h"
#include "kits/drawn_board.h"
#include "kits/target_stage.h"
#include "scenes/actions/action_step.h"

class Text;

namespace MG::Escape {

enum class CellType { empty, trap };
BOOST_DESCRIBE_ENUM(CellType, empty, trap)

// Something that waits in the hedge. It is hard to see until somebody has met it.
class EventCell final : public Component {
    BOOST_DESCRIBE_CLASS(EventCell, (Component), (), (), (_type, _animationName, _sprite, _triggerSound))

public:
    CellType Type() const { return _type; }
    void SetInteracted();
    Routine PlayAnimation();

private:
    CellType _type = CellType::empty;  // of a cell that lies in the scene
    std::string _animationName;        // of its own animator or skeleton
    Ref<Tintable> _sprite;
    Asset<AudioClip> _triggerSound;
};

// The paths between the hedges: "." free, "x" a trap, "S" the start, "W" the way out.
class EscapeScheme final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(EscapeScheme, (DrawnBoard), (), (), ())

public:
    std::vector<SceneObject*> Generate();  // by the cell's index
    bool IsOpen(Cell cell) const;
    CellType TypeAt(Cell cell) const { return At(cell) == 'x' ? CellType::trap : CellType::empty; }
    EventCell* TrapAt(Cell cell) const { return Size().Contains(cell) ? _traps[Size().IndexOf(cell)].Get() : nullptr; }
    bool HasSideOpening(Cell cell, Cell way) const;

private:
    List<Ref<EventCell>> _traps;  // by the cell's index
};

// How many moves are left.
class Counter final : public Component {
    BOOST_DESCRIBE_CLASS(Counter, (Component), (), (), (_start, _loseAnimationName, _text))

public:
    int Start() const { return _start; }
    void SetCurrent(int num);
    Routine PlayAnimation();

private:
    int _start = 0;
    std::string _loseAnimationName;
    Ref<Text> _text;
};

// Whoever walks there, with an arrow for each way that is open.
class FigurineController final : public Component {
    BOOST_DESCRIBE_CLASS(FigurineController, (Component), (), (),
                         (_moveUp, _moveDown, _moveLeft, _moveRight, _spritesTransform, _sprites, _startX, _startY,
                          _startDirection, _winX, _winY))

public:
    Event<int> MoveObject;  // by the Direction

    void Init();
    Direction StartDirection() const { return _startDirection; }
    Cell Start() const { return {_startX, _startY}; }  // these two where no drawing says it
    Cell WinCell() const { return {_winX, _winY}; }
    void ShowAvalibleDirection(const std::vector<int>& directions, float seconds);
    void Stand(Direction side);
    void TurnTo(Direction side);
    Tween SetVisible(bool isVisible);

private:
    bool HasTurned(Direction side) { return _hasTurned |= side != Direction::UP; }
    void Show(float alpha);

    Ref<DirectionButton> _moveUp, _moveDown, _moveLeft, _moveRight;
    Ref<SceneObject> _spritesTransform;  // faces where it goes, if anything does
    List<Ref<Tintable>> _sprites;        // what fades
    int _startX = 0, _startY = 0;
    Direction _startDirection = Direction::RIGHT;
    int _winX = 0, _winY = 0;

    bool _hasTurned = false;              // before, whoever faces up lies as the scene has it
    List<Ref<DirectionButton>> _buttons;  // by their Direction
    List<Subscription> _presses;
};

struct State : IMgStageState {
    std::array<int, 4> FigurineInfo{};           // column, row, Direction, moves left
    List<int> InteractedTrapX, InteractedTrapY;  // traps that have been met, for good
};
BOOST_DESCRIBE_STRUCT(State, (), (FigurineInfo, InteractedTrapX, InteractedTrapY))

// A walk through a maze: straight on to the next place where one could turn. Some paths hold a trap, and only so
// many moves are allowed. Either begins it anew, but the traps that were met stay in sight.
class EscapeController final : public TargetStage<State> {
    BOOST_DESCRIBE_CLASS(EscapeController, (TargetStage<State>), (), (),
                         (_player, _map, _cellsInfo, _onFailSteps, _counter, _figurineSlideSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _map->At(Position()) == 'W' && !HasFailed(); }
    bool IsLost() override { return HasFailed(); }
    void FailAgain() override { Lose(); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    bool HasGrowingLists() const override { return true; }
    bool ShowsItsLoss() const override { return true; }
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& directions, float seconds) override;
    Routine GoTo(int direction) override;
    void Lose() override;

private:
    Cell Position() const { return {_state.FigurineInfo[0], _state.FigurineInfo[1]}; }
    bool HasFailed() const;  // in a trap, or out of moves
    std::vector<int> WaysFrom(Cell cell) const;
    Cell EndOf(Cell from, Cell way) const;
    void ShowKnownTraps();
    Routine Fail();

    Ref<FigurineController> _player;
    Ref<EscapeScheme> _map;
    CellRows _cellsInfo;  // in place of it
    StepList _onFailSteps;
    Ref<Counter> _counter;
    Asset<AudioClip> _figurineSlideSound;
};

}  // namespace MG::Escape
