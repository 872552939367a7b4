#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

#include <boost/describe/enum.hpp>

namespace MG::Safebreaking {

enum class Direction { Left, Down, Right, Up };  // each a quarter turn on, against the clock
BOOST_DESCRIBE_ENUM(Direction, Left, Down, Right, Up)

// A place on the dial, with a way to some of its neighbours.
class MmgSafebreakingDot final : public Component {
    BOOST_DESCRIBE_CLASS(MmgSafebreakingDot, (Component), (), (), (_directions, _dots))

public:
    const MmgSafebreakingDot* CanBeMovedToDirection(Direction direction) const;  // none: a wall

private:
    List<Direction> _directions;
    List<Ref<MmgSafebreakingDot>> _dots;  // in these directions
};

struct State : IMgStageState {
    int ObjPositionIndex = 0, ObjDirection = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjPositionIndex, ObjDirection))

// Somebody walks over the dial of a safe. At each place he goes on straight, or turns and goes on: never back, and
// never round and round on the spot.
class MmgSafebreakingStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgSafebreakingStage, (StageShell<State>), (RotateDot, MoveDot), (),
                         (_movingObj, _dots, _startDotIndex, _startArrowDirection, _winDotIndex, _winArrowDirection,
                          _buttons, _rotateDotAudio, _moveDotAudio, _wallAudio))

public:
    void Init() override {}
    State GetDefaultState() override { return {{}, _startDotIndex, static_cast<int>(_startArrowDirection)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.ObjPositionIndex == _winDotIndex; }

    void RotateDot(int direction);  // and go on
    void MoveDot();

protected:
    State GetSolvedState() const override { return {{}, _winDotIndex, static_cast<int>(_winArrowDirection)}; }

private:
    std::optional<State> After(const State& state, int turn) const;  // none: a wall
    bool CanArrive(const State& start) const;
    void Go(int turn, const Asset<AudioClip>& sound);
    void Bump(int turn);
    Routine Arrive() { co_await _step; }

    Ref<Image> _movingObj;  // looks to the left when it isn't turned
    List<Ref<MmgSafebreakingDot>> _dots;
    int _startDotIndex = 0, _winDotIndex = 0;
    Direction _startArrowDirection = Direction::Left, _winArrowDirection = Direction::Left;
    List<Ref<Button>> _buttons;
    Asset<AudioClip> _rotateDotAudio, _moveDotAudio, _wallAudio;

    Tween _step, _turn;
};

}  // namespace MG::Safebreaking
