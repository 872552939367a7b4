#pragma once

#include "engine/assets/assets.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Image;

namespace MiniGames::mmg_portalsetup::Scripts {

struct LensInfo {
    int StartAngle = 0, CurrentAngle = 0;  // 0 to 359
};
BOOST_DESCRIBE_STRUCT(LensInfo, (), (StartAngle, CurrentAngle))

class MmgPortalSetupLens final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupLens, (PointerEventsHandler), (), (),
                         (_rotationPoint, _fallingRay, _reflectedRay, _lightAdd))

public:
    SceneObject& RotationPoint() const { return *_rotationPoint; }
    void ShowLight(bool isLit, bool isLast, float seconds);  // only the last one of the chain is seen searching

private:
    Ref<SceneObject> _rotationPoint;  // what turns
    Ref<Image> _fallingRay;           // from the one before, if there is one
    Ref<Image> _reflectedRay;         // goes wherever it points
    Ref<Image> _lightAdd;
};

struct LensGroup {
    Ref<MmgPortalSetupLens> _lens;
    int _correctAngle = 0;
    Ref<Image> _flowerLit;             // who wakes there
    std::vector<int> _rotationAngles;  // at which it stops, one after the other
};
BOOST_DESCRIBE_STRUCT(LensGroup, (), (_lens, _correctAngle, _flowerLit, _rotationAngles))

struct State : IMgStageState {
    std::vector<LensInfo> LensInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (LensInfos))

// Each lens hands the light on to the next one, if it stands right.
class MmgPortalSetupStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupStage, (StageShell<State>), (), (),
                         (_lensSequence, _goal, _lensClick, _reachedSound))

public:
    static constexpr float TWEEN_TIME = 0.8f;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return CountRight() == static_cast<int>(_lensSequence.size()); }

protected:
    State GetSolvedState() const override;

private:
    Routine MakeRotation(int lens);
    int CountRight() const;  // from the first on
    void ShowChain(float seconds);

    std::vector<LensGroup> _lensSequence;  // in the order in which light passes
    Ref<Image> _goal;                      // the ray from the last one to where it is all meant for
    Asset<AudioClip> _lensClick, _reachedSound;

    std::vector<Ref<MmgPortalSetupLens>> _lenses;
    std::vector<int> _startAngles;  // as the scene lays them out
    std::vector<Subscription> _presses;
};

}  // namespace MiniGames::mmg_portalsetup::Scripts
