#pragma once

#include "engine/base/list.h"
#include "kits/table_board.h"
#include "kits/target_stage.h"
#include "scenes/pointer_events_handler.h"

class Tintable;

namespace MG::Trip {

enum class CellType { Unavailable, Empty, Start, Finish };

// The snow: "." free, "S" the start, "F" the finish, anything else is in the way.
class MmgTripScheme final : public TableBoard {
    BOOST_DESCRIBE_CLASS(MmgTripScheme, (TableBoard), (), (), ())

public:
    CellType TypeAt(Cell cell) const;

protected:
    char SignOf(int kind) const override { return std::string(" .SF").at(kind); }
};

// The sledge with an arrow for each way that is open to it.
class MmgTripObject final : public Component {
    BOOST_DESCRIBE_CLASS(MmgTripObject, (Component), (), (), (_arrows, _optionalTraces))

public:
    Event<int> OnArrowClick;  // by its direction

    void Init();
    void ShowArrows(const std::vector<int>& directions);
    void HideTraces();
    void HideAndShowTraces(float delay);

private:
    List<Ref<PointerEventsHandler>> _arrows;  // up, right, down, left
    Ref<Tintable> _optionalTraces;

    List<Subscription> _presses;
};

struct State : IMgStageState {
    std::array<int, 2> Position{};  // column and row
    int Angle = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (Position, Angle))

// A sledge on ice goes on until something stops it. It has to come to rest on the finish.
class MmgTripStage final : public TargetStage<State> {
    BOOST_DESCRIBE_CLASS(MmgTripStage, (TargetStage<State>), (), (),
                         (_movingObject, _board, _isRotationEnabled, _finishAngleOfMovingObject, _arrowsParent,
                          _movementSound))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    Fading::Pieces FadingPieces() const override { return {Ref<SceneObject>(_movingObject->Object())}; }
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& directions, float seconds) override;
    Routine GoTo(int direction) override;

private:
    Cell Position() const { return {_state.Position[0], _state.Position[1]}; }
    bool IsOpen(Cell cell) const { return _board->TypeAt(cell) != CellType::Unavailable; }
    void Turn(int angle);

    Ref<MmgTripObject> _movingObject;
    Ref<MmgTripScheme> _board;
    bool _isRotationEnabled = false;
    int _finishAngleOfMovingObject = 0;
    Ref<SceneObject> _arrowsParent;  // keeps upright while the sledge turns
    Asset<AudioClip> _movementSound;
};

}  // namespace MG::Trip
