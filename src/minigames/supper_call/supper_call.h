#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Image;

namespace MiniGames::mmg_portalsetup::Scripts {

struct LensInfo {
    int StartAngle = 0, CurrentAngle = 0;  // 0 to 359
};
BOOST_DESCRIBE_STRUCT(LensInfo, (), (StartAngle, CurrentAngle))

class MmgPortalSetupLens final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupLens, (PointerEventsHandler), (), (), (_rotationPoint, _reflectedRay, _lightAdd))

public:
    SceneObject& RotationPoint() const { return *_rotationPoint; }
    void ShowLight(bool isLit, float seconds);

private:
    Ref<SceneObject> _rotationPoint;  // what turns
    Ref<Image> _reflectedRay;         // goes wherever it points
    Ref<Image> _lightAdd;
};

struct LensGroup {
    Ref<MmgPortalSetupLens> _lens;
    int _correctAngle = 0;
    List<int> _rotationAngles;  // at which it stops, one after the other
    List<int> _sees;            // which lens at each of them; beyond the last one: the goal
};
BOOST_DESCRIBE_STRUCT(LensGroup, (), (_lens, _correctAngle, _rotationAngles, _sees))

struct State : IMgStageState {
    List<LensInfo> LensInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (LensInfos))

// Each lens hands the light on to the one that it sees. It has to pass them all, none twice, before it comes to the
// goal.
class MmgPortalSetupStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupStage, (StageShell<State>), (), (),
                         (_lensSequence, _says, _sayOffset, _goal, _lensClick, _reachedSound))

public:
    static constexpr float TWEEN_TIME = 0.8f;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return Chain().back() == static_cast<int>(_lensSequence.size()); }

protected:
    State GetSolvedState() const override;

private:
    Routine MakeRotation(int lens);
    std::vector<int> Chain() const;  // those whom the light has come to, the goal last
    void ShowChain(float seconds);

    List<LensGroup> _lensSequence;  // it begins at the first one
    List<Ref<Image>> _says;         // what the first, the second… of the chain has heard
    Vec2 _sayOffset;
    Ref<Image> _goal;  // the ray from the last one to where it is all meant for
    Asset<AudioClip> _lensClick, _reachedSound;

    List<Ref<MmgPortalSetupLens>> _lenses;
    List<int> _startAngles;  // as the scene lays them out
    List<Subscription> _presses;
};

}  // namespace MiniGames::mmg_portalsetup::Scripts
