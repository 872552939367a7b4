#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Penetration {

struct State : IMgStageState {
    List<int> SticksPositions;  // steps up from where each stood
    int CurrentStick = 0;
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (SticksPositions, CurrentStick, IsWon))

// Tall houses are lifted and lowered, one at a time, until there is a ray behind every window.
class MmgPenetrationStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgPenetrationStage, (StageShell<State>), (MoveStick, MoveGear), (),
                         (_sticks, _bars, _gear, _step, _reach, _stepsForEachStickWin, _arrowUpAudio, _arrowDownAudio,
                          _moveGearAudio, _stuckAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_sticks.size()), 0, false}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

    void MoveStick(int direction);
    void MoveGear() { Choose((_state.CurrentStick + 1) % static_cast<int>(_sticks.size())); }

protected:
    State GetSolvedState() const override { return {{}, _stepsForEachStickWin, _state.CurrentStick, true}; }

private:
    void Choose(int stick);
    Vec2 PlaceOf(int stick, int steps) const { return _starts[stick] + Vec2{0, _step * static_cast<float>(steps)}; }
    bool IsLit(int stick) const;
    void Rattle(int stick);  // it can't go farther, or the next one can't
    Routine Arrive();

    List<Ref<PointerEventsHandler>> _sticks;  // their children are holes
    List<Ref<SceneObject>> _bars;             // rays
    Ref<SceneObject> _gear;                   // below the house that moves
    float _step = 0;
    int _reach = 3;  // steps that a house can go up or down
    List<int> _stepsForEachStickWin;
    Asset<AudioClip> _arrowUpAudio, _arrowDownAudio, _moveGearAudio, _stuckAudio;

    List<Vec2> _starts;
    Tween _rattle;
    List<Subscription> _presses;
};

}  // namespace MG::Penetration
