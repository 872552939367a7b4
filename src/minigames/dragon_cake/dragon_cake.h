#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"

namespace MG::LightBulbs {

struct State : IMgStageState {
    int BulbArrowPointsTo = 0;
    List<int> BulbsState;  // 1: lit
};
BOOST_DESCRIBE_STRUCT(State, (), (BulbArrowPointsTo, BulbsState))

// A disk is turned by so many steps. Where it comes to rest a bulb lights up, or goes out if it was lit. Either the
// pointer rides on the disk or the bulbs do.
class MmgLightBulbsStage : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgLightBulbsStage, (StageShell<State>), (OnArrowClick), (),
                         (_disk, _angleStep, _doBulbsRotateWithDisk, _doHoldersHang, _bulbs, _bulbsDefaultValues,
                          _turnTime, _lights, _putsOut, _bulbTurnsOnAudio, _bulbTurnsOffAudio, _onArrowClickAudio))

public:
    static constexpr float TWEEN_DURATION = 0.5f;

    void OnArrowClick(int bulbsToSkip);  // negative: with the clock

    void Init() override {}
    State GetDefaultState() override { return {{}, 0, _bulbsDefaultValues}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    void OnLateUpdate() override;

    Routine Turn(int bulbsToSkip);
    Routine Travel(State state);
    float DiskAngle(const State& state) const;

    Ref<SceneObject> _disk;
    float _angleStep = 45;
    bool _doBulbsRotateWithDisk = false;
    bool _doHoldersHang = false;  // upright on the disk, whatever carries a bulb there
    List<Ref<Tintable>> _bulbs;   // against the clock
    List<int> _bulbsDefaultValues;
    float _turnTime = TWEEN_DURATION;
    Ref<Tintable> _lights, _putsOut;  // how it is done, seen for a moment; either may be missing
    Asset<AudioClip> _bulbTurnsOnAudio, _bulbTurnsOffAudio, _onArrowClickAudio;
};

}  // namespace MG::LightBulbs
