#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "kits/slot_stage.h"

namespace MG::Powersupply {

// Two tins with a string of some length between them.
class MgPowersupplyDragable final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgPowersupplyDragable, (SlotPiece), (), (), (_length, _leftWire, _body))

public:
    int Length() const { return _length; }  // in columns, with both ends
    const SceneObject& LeftWire() const { return *_leftWire; }

    // With a body it is carried by where it was gripped.
    void GripAt(Vec2 place) {
        if (_body) _body->SetLocalPosition(Vec3() - Vec3(Object().ToWorld().InversePoint(place)));
    }
    void LetGo();

private:
    int _length = 2;
    Ref<SceneObject> _leftWire, _body;
};

class MgPowersupplyBoard final : public Component {
    BOOST_DESCRIBE_CLASS(MgPowersupplyBoard, (Component), (), (),
                         (_pivot, _offset, _rowsCount, _columnsCount, _sockets))

public:
    int ColumnsCount() const { return _columnsCount; }
    std::vector<Ref<SceneObject>> Sockets() const;  // row by row

private:
    Ref<SceneObject> _pivot;  // the place of the first socket, and how far apart they were laid: for the author
    float _offset = 0;
    AtLeastOne _rowsCount = 1, _columnsCount = 1;
    List<List<Ref<SceneObject>>> _sockets;
};

// A neighbour, who listens or is bored.
class MgPowersupplyLight final : public Component {
    BOOST_DESCRIBE_CLASS(MgPowersupplyLight, (Component), (), (), (_correct, _unCorrect))

public:
    void SetCorrect(bool isCorrect, float time);

private:
    Ref<CanvasGroup> _correct, _unCorrect;
};

struct Position {
    int X = -1, Y = -1;  // column and row of the left end; -1: beside the board
    bool operator==(const Position&) const = default;
};
BOOST_DESCRIBE_STRUCT(Position, (), (X, Y))

struct State : IMgStageState {
    List<Position> Positions;  // of each piece
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

enum class GameModeEnum { Standart, WithPanel };  // what is dropped far from the board comes to it, or goes home
BOOST_DESCRIBE_ENUM(GameModeEnum, Standart, WithPanel)

// Every column wants to have exactly one end in it, in whatever row.
class MgPowersupplyStage final : public SlotStage<State, MgPowersupplyDragable, SceneObject> {
    using Base = SlotStage<State, MgPowersupplyDragable, SceneObject>;
    BOOST_DESCRIBE_CLASS(MgPowersupplyStage, (Base), (), (),
                         (_gameMode, _speed, _lightsCanvasGroup, _defaultPositions, _skipPositions, _avalibleRect,
                          _board, _dragables, _lights, _maxDropOnBoardDistance, _startDragAudio, _dropAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _defaultPositions}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool) override { return ShowSolved(true, 1); }  // their lights are to be seen

protected:
    void OnDisabled() override;
    State GetSolvedState() const override { return {{}, _skipPositions}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state.Positions); }

    const List<Ref<MgPowersupplyDragable>>& Pieces() const override { return _dragables; }
    const List<Ref<SceneObject>>& Slots() const override { return _sockets; }
    int SlotOf(int piece) const override { return SlotAt(_state.Positions[piece]); }
    void Put(int piece, int slot) override;
    int FindSlot(int piece) override;
    int SlotOnMiss(int) const override { return -1; }
    void OnTaken(MgPowersupplyDragable& piece) override;
    void OnDropped(MgPowersupplyDragable& piece) override;
    void Show(MgPowersupplyDragable& piece, int slot) override;
    Routine Settle(MgPowersupplyDragable& piece, int slot) override;

private:
    int SlotAt(Position position) const { return position.X == -1 ? -1 : position.Y * _columnsCount + position.X; }
    Place PlaceFor(const MgPowersupplyDragable& piece, int slot) const;
    std::vector<int> Ends(const std::vector<Position>& positions, int without = -1) const;  // the slots they are in
    std::vector<int> EndsInColumns(int without = -1) const;
    void SetLights(bool animate, int disabled = -1) const;
    Routine Travel(std::vector<Position> positions);
    Routine ShowLights(Callback onComplete);

    GameModeEnum _gameMode = GameModeEnum::Standart;
    float _speed = 300;
    Ref<CanvasGroup> _lightsCanvasGroup;  // gone while a reset brings the pieces home; may be missing
    List<Position> _defaultPositions, _skipPositions;
    Ref<UiRect> _avalibleRect;  // in which pieces can be carried
    Ref<MgPowersupplyBoard> _board;
    List<Ref<MgPowersupplyDragable>> _dragables;
    List<Ref<MgPowersupplyLight>> _lights;  // one above each column
    float _maxDropOnBoardDistance = 50;
    SoundList _startDragAudio, _dropAudio;

    int _columnsCount = 1;
    List<Ref<SceneObject>> _sockets;
};

}  // namespace MG::Powersupply
