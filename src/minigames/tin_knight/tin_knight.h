#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "kits/table_board.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Breakingtheironmaiden {

enum class CellType { Unavailable, Empty, Up, Right, Down, Left, Start, Finish };
BOOST_DESCRIBE_ENUM(CellType, Unavailable, Empty, Up, Right, Down, Left, Start, Finish)

// The floor: "." free, "^>v<" arrows, "S" the start, "F" the finish, anything else is a wall.
class MmgBreakingtheironmaidenScheme final : public TableBoard {
    BOOST_DESCRIBE_CLASS(MmgBreakingtheironmaidenScheme, (TableBoard), (), (), (StartDirection))

public:
    CellType TypeAt(Cell cell) const;  // the start is an arrow, too

    CellType StartDirection = CellType::Left;

protected:
    char SignOf(int kind) const override { return std::string(" .^>v<SF").at(kind); }
};

class MmgBreakingtheironmaidenNumber final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgBreakingtheironmaidenNumber, (PointerEventsHandler), (), (), ())
};

struct Number {
    Ref<MmgBreakingtheironmaidenNumber> NumberObject;
    int Value = 0;
    float ArrowAngle = 0;  // of the hand that points at it
};
BOOST_DESCRIBE_STRUCT(Number, (), (NumberObject, Value, ArrowAngle))

struct State : IMgStageState {
    std::array<int, 2> Position{};  // column and row
    int CurrentSelectedNumber = -1;
    CellType Direction = CellType::Left;  // in which the next walk begins
};
BOOST_DESCRIBE_STRUCT(State, (), (Position, CurrentSelectedNumber, Direction))

// A tin knight on a chain walks as many steps as he is told to, and turns back at walls. Where he comes to rest on
// an arrow, he will go that way next.
class MmgBreakingtheironmaidenStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgBreakingtheironmaidenStage, (StageShell<State>), (), (),
                         (_numbers, _arrow, _chain, _startingArrowAngle, _movingObject, _nextWay, _board,
                          _turnArrowSounds, _stepSounds))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _board->TypeAt(Position()) == CellType::Finish; }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return GoStraight(state); }

private:
    void OnNumberClick(int index);
    Routine MoveRoutine(Number number);
    CellType SetNewPosition(CellType direction);  // gives the one that was really taken
    Routine GoStraight(State state);
    Cell Position() const { return {_state.Position[0], _state.Position[1]}; }
    float ArrowAngleFor(int number) const;
    void ShowNextWay();

    List<Number> _numbers;
    Ref<SceneObject> _arrow;
    Ref<SceneObject> _chain;  // from him to the arrow; may be left out
    float _startingArrowAngle = 0;
    Ref<SceneObject> _movingObject;
    Ref<SceneObject> _nextWay;  // may go with it and points right, since it hides the arrow that it stands on
    Ref<MmgBreakingtheironmaidenScheme> _board;
    SoundList _turnArrowSounds, _stepSounds;

    List<Subscription> _presses;
};

}  // namespace MG::Breakingtheironmaiden
