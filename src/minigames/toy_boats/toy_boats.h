#pragma once

#include "core/simple_pool.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/close_up.h"
#include "kits/grid.h"
#include "kits/stages/stage_shell.h"

class Animator;

// A boat or a rock, and the cell where it begins. Rows go up from the bottom.
class MgGetKeyFieldObject final : public Component {
    BOOST_DESCRIBE_CLASS(MgGetKeyFieldObject, (Component), (), (), (_defaultCell))

public:
    Cell DefaultCell() const { return {_defaultCell[0], _defaultCell[1]}; }

private:
    std::array<int, 2> _defaultCell{};
};

struct MgGetKeyState : IMgStageState {
    List<int> ObjectsInCells;  // by the cell's index: -1 nothing, -2 a rock, else the boat
};
BOOST_DESCRIBE_STRUCT(MgGetKeyState, (), (ObjectsInCells))

// Pebbles are thrown into a pond, and their waves push toy boats away. One of them has to reach its landing.
class MgGetKeyStage final : public StageShell<MgGetKeyState>, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgGetKeyStage, (StageShell<MgGetKeyState>), (), (),
                         (_fieldObjects, _fieldObstacleObjects, _fieldSize, _cellSize, _fieldOffset, _winObject,
                          _winCells, _throwObject, _throwStartPoint, _throwCompleteEffect, _throwAudio, _landAudio))

public:
    using State = MgGetKeyState;

    // What a pebble does to the boats around the cell where it lands.
    static State Landed(State state, const Grid& field, Cell cell);

    void Init() override;
    State GetDefaultState() override { return {{}, _defaultState}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void OnPointerClick(const PointerEvent& event) override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return Push(state); }

private:
    Cell WinObjectCell() const;
    bool IsStuck();  // out of a corner no wave carries it
    Grid Field() const { return {_fieldSize[0], _fieldSize[1], Grid::ByRows}; }
    Affine FirstCell() const {
        return AuthoredWorld(Object()) * Affine::FromPlace(_fieldOffset, Object().Angle(), {1, 1});
    }
    Vec3 PlaceOf(Cell cell) const;
    Cell CellAt(Vec2 place) const;
    Routine Throw(Vec2 to);
    Routine Push(State state);
    void ShowLanding(Cell cell);
    Animator& MakeEffect();

    List<Ref<MgGetKeyFieldObject>> _fieldObjects, _fieldObstacleObjects;
    std::array<int, 2> _fieldSize{};
    Vec2 _cellSize;
    Vec2 _fieldOffset;  // the middle of the first cell, in the world
    Ref<MgGetKeyFieldObject> _winObject;
    List<std::array<int, 2>> _winCells;
    Ref<SceneObject> _throwObject, _throwStartPoint;
    Ref<Animator> _throwCompleteEffect;  // is copied for each pebble; may be missing
    Asset<AudioClip> _throwAudio, _landAudio;

    std::vector<int> _defaultState;
    SimplePool<Animator> _throwCompleteEffectPool{[this]() -> Animator& { return MakeEffect(); }};
};
