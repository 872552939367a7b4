#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Tintable;

namespace MiniGames::mmg_portalsetup::Scripts {

struct LensInfo {
    int StartAngle = 0, CurrentAngle = 0;  // 0 to 359
};
BOOST_DESCRIBE_STRUCT(LensInfo, (), (StartAngle, CurrentAngle))

// The ray that leaves a lens while it stands at this angle.
struct RayGroup {
    int _angle = 0;
    Ref<SceneObject> _reflectedRay;
};
BOOST_DESCRIBE_STRUCT(RayGroup, (), (_angle, _reflectedRay))

// All its lights may be missing.
class MmgPortalSetupLens final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupLens, (PointerEventsHandler), (), (),
                         (_rotationPoint, _fallingRay, _reflectedRay, _dark, _lightAdd, _rayGroups))

public:
    void SetAngle(int angle, float seconds);
    void ShowLight(bool isLit, bool isLast);  // the last one that is lit sends the light on

private:
    Ref<SceneObject> _rotationPoint;  // its middle; wherever that lies, it turns in its place
    Ref<SceneObject> _fallingRay, _reflectedRay;
    Ref<SceneObject> _dark, _lightAdd;  // how it looks without light, and with it
    List<RayGroup> _rayGroups;          // they wait for the falling ray, if there is one

    int _angle = 0;
};

struct LensGroup {
    Ref<MmgPortalSetupLens> _lens;
    int _correctAngle = 0;
    Ref<Tintable> _flowerLit;             // opens in its light, and stays open; may be missing
    List<int> _rotationAngles;            // at which it stops, one after the other
    List<Ref<MmgPortalSetupLens>> _sees;  // whom it looks at there; it may be none
};
BOOST_DESCRIBE_STRUCT(LensGroup, (), (_lens, _correctAngle, _flowerLit, _rotationAngles, _sees))

struct State : IMgStageState {
    List<LensInfo> LensInfos;
};
BOOST_DESCRIBE_STRUCT(State, (), (LensInfos))

// Light passes from lens to lens, up to the first one that stands wrong. Lenses that see others hand it on to whomever
// they look at.
class MmgPortalSetupStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgPortalSetupStage, (StageShell<State>), (), (),
                         (_lensSequence, _says, _lensClick, _litSound, _rotationAngle, _turnTime))

public:
    static constexpr float TWEEN_TIME = 0.8f;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return CountRight() == static_cast<int>(_lensSequence.size()); }
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // all is simply back
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;

private:
    Routine MakeRotation(int lens);
    int NextAngle(int lens) const;
    int CountRight() const;        // up to the first one that stands wrong
    std::vector<int> Lit() const;  // as the light comes to them
    void ShowChain();
    Routine OpenFlowers();

    List<LensGroup> _lensSequence;  // as the light passes them
    List<Ref<SceneObject>> _says;   // what the first, the second… that is lit has to say; they may be missing
    Asset<AudioClip> _lensClick, _litSound;
    int _rotationAngle = 0;  // of each click; 0: each lens has angles of its own
    float _turnTime = 0;

    List<Ref<MmgPortalSetupLens>> _lenses;
    List<int> _startAngles;  // as the scene lays them out
    List<Subscription> _presses;
};

}  // namespace MiniGames::mmg_portalsetup::Scripts
