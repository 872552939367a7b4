#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "kits/trace.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Fight {

// A nail that threads run round.
class PointController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(PointController, (PointerEventsHandler), (), (), (_passedImage))

public:
    void SetPassed(bool isPassed, float time);

private:
    Ref<Tintable> _passedImage;
};

struct MmgFightState : IMgStageState {
    int NextPointId = 0;            // so many nails are passed
    bool IsSymbolReversed = false;  // the player began at the other end
};
BOOST_DESCRIBE_STRUCT(MmgFightState, (), (NextPointId, IsSymbolReversed))

// A thread is followed from nail to nail, from either end, by presses or with the pointer held down. One wrong nail,
// and it is lost again.
class MmgFightStage final : public StageShell<MmgFightState> {
    BOOST_DESCRIBE_CLASS(MmgFightStage, (StageShell<MmgFightState>), (), (),
                         (_allPoints, _pointsInOrderToClick, _strokesInOrderToAppear, _onSymbolFail, _onClickSound))

public:
    using State = MmgFightState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override { Show(state, 0); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.NextPointId == Count(); }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_pointsInOrderToClick.size()); }
    int PointAt(int turn) const { return _state.IsSymbolReversed ? Count() - 1 - turn : turn; }
    void Show(const State& state, float time);

    bool IsPassed(int point) const;
    void OnPointClick(int point);
    Routine Lose(Callback onComplete);

    List<Ref<PointController>> _allPoints, _pointsInOrderToClick;
    List<Ref<Tintable>> _strokesInOrderToAppear;  // from each point to the next one
    StepList _onSymbolFail;
    List<Asset<AudioClip>> _onClickSound;

    Trace _finger;
};

}  // namespace MG::Fight
