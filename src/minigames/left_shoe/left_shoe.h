#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/button.h"
#include "kits/stages/stage_shell.h"
#include "kits/wishes.h"
#include "minigames/left_shoe/stethoscope.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

namespace MG::Safebreaking {

enum class Direction { Left, Down, Right, Up };  // each a quarter turn on, against the clock
BOOST_DESCRIBE_ENUM(Direction, Left, Down, Right, Up)

// A place on the dial, with ways to others. Where one doesn't lead back, it can only be gone in that direction.
class MmgSafebreakingDot final : public Component {
    BOOST_DESCRIBE_CLASS(MmgSafebreakingDot, (Component), (), (), (_directions, _dots, _onArrival))

public:
    const MmgSafebreakingDot* CanBeMovedToDirection(Direction direction) const;  // none: a wall
    const StepList& OnArrival() const { return _onArrival; }

private:
    List<Direction> _directions;
    List<Ref<MmgSafebreakingDot>> _dots;  // in these directions
    StepList _onArrival;                  // what he comes upon there
};

struct State : IMgStageState {
    int ObjPositionIndex = 0, ObjDirection = 0;

    State Turned(int direction) const;  // 1: to the left, -1: to the right
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjPositionIndex, ObjDirection))

// Somebody on the dial of a safe turns on the spot, or goes on to the next place in the direction he looks in. Or he
// walks on until he can choose between straight on and left, and turns back where neither is open.
class MmgSafebreakingStage final : public WishStage<StageShell<State>> {
    BOOST_DESCRIBE_CLASS(MmgSafebreakingStage, (WishStage<StageShell<State>>), (RotateDot, MoveDot), (),
                         (_stethoscope, _movingObj, _dots, _startDotIndex, _startArrowDirection, _winDotIndex,
                          _winArrowDirection, _buttons, _rotateDotAudio, _moveDotAudio, _onWall, _walksOn))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _startDotIndex, static_cast<int>(_startArrowDirection)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.ObjPositionIndex == _winDotIndex; }
    void OnReset() override;

    void RotateDot(int direction);  // likewise
    void MoveDot();

protected:
    State GetSolvedState() const override { return {{}, _winDotIndex, static_cast<int>(_winArrowDirection)}; }
    Fading::Pieces FadingPieces() const override { return {_movingObj}; }
    Routine Farewell() override;
    bool LocksInput() const override { return _walksOn; }  // else presses ahead of him would be lost, not wait

private:
    Vec3 PlaceAt(const MmgSafebreakingDot& dot) const;  // of the one who walks
    void SetButtonsInput(bool newValue);
    Routine Turn(int direction);
    Routine Move();
    Routine Bump(int direction);

    const MmgSafebreakingDot* Ahead(const State& standing) const;
    bool MayChoose(const State& standing) const;
    std::vector<State> WayOn(int turn) const;  // each turn and each step of it
    Routine Walk(int turn);

    Ref<MmgSafebreakingDragObjectController> _stethoscope;  // may be missing
    Ref<SceneObject> _movingObj;                            // looks to the left when it isn't turned
    List<Ref<MmgSafebreakingDot>> _dots;
    int _startDotIndex = 0, _winDotIndex = 0;
    Direction _startArrowDirection = Direction::Left, _winArrowDirection = Direction::Left;
    List<Ref<Button>> _buttons;
    Asset<AudioClip> _rotateDotAudio, _moveDotAudio;
    StepList _onWall;       // he runs against it; none: nothing happens there
    bool _walksOn = false;  // the buttons are only there while he can choose
};

}  // namespace MG::Safebreaking
