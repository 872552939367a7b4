#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Image;

namespace MiniGames::mmg_sunrays::Scripts {

struct MmgSunraysLensInfo {
    int StartAngle = 0, CurrentAngle = 0;  // 0 to 359
    bool IsBlocked = false;                // no light comes here
};
BOOST_DESCRIBE_STRUCT(MmgSunraysLensInfo, (), (StartAngle, CurrentAngle, IsBlocked))

// Where it sends light at one of its angles.
struct LensRotation {
    int Angle = 0;
    Ref<Image> _reflectedRay;
};
BOOST_DESCRIBE_STRUCT(LensRotation, (), (Angle, _reflectedRay))

class MmgSunraysLens final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgSunraysLens, (PointerEventsHandler), (), (),
                         (_rotationPoint, _startAngle, _lensRotations, _coreRay))

public:
    int StartAngle() const { return _startAngle; }
    void Show(const MmgSunraysLensInfo& info, float seconds);

private:
    Ref<SceneObject> _rotationPoint;  // what turns
    int _startAngle = 0;
    List<LensRotation> _lensRotations;
    Ref<Image> _coreRay;  // it is lit itself
};

// A lens that gets its light from another one, while that stands at one of these angles.
struct LensCondition {
    Ref<MmgSunraysLens> DependentLens, DependsOfLens;
    List<int> DependsOfLensAngles;
};
BOOST_DESCRIBE_STRUCT(LensCondition, (), (DependentLens, DependsOfLens, DependsOfLensAngles))

struct TurnSequence {
    Ref<MmgSunraysLens> Lens;
    List<int> CorrectAngles;
    Ref<CanvasGroup> FlowerDim, FlowerLit;
    Ref<SceneObject> Yawn;  // it is its turn
};
BOOST_DESCRIBE_STRUCT(TurnSequence, (), (Lens, CorrectAngles, FlowerDim, FlowerLit, Yawn))

struct State : IMgStageState {
    List<MmgSunraysLensInfo> LensInfos;
    int CurrentTurn = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (LensInfos, CurrentTurn))

// Lenses are turned so that sunlight comes to one flower after another, in their order. An open one stays open.
class MmgSunraysStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgSunraysStage, (StageShell<State>), (), (),
                         (_lenses, _lensConditions, _turnSequences, _lensClick, _flowerOpens, _tooEarly))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentTurn == static_cast<int>(_turnSequences.size()); }
    Routine Skip(bool isChained) override;

private:
    static constexpr int _rotationAngle = 90;
    static constexpr float _flowerFadeTime = 0.8f;

    void DoRotation(int lens);
    void Block(State& state) const;  // those that no light comes to
    bool IsLitBy(const State& state, const TurnSequence& turn) const;
    void ShowFlower(int turn, float seconds);
    SceneObject& LayDown(int turn);
    void ShowYawn();
    Routine WaitForTheAnimationEnd();

    List<Ref<MmgSunraysLens>> _lenses;
    List<LensCondition> _lensConditions;
    List<TurnSequence> _turnSequences;
    Asset<AudioClip> _lensClick, _flowerOpens, _tooEarly;

    List<Subscription> _presses;
};

}  // namespace MiniGames::mmg_sunrays::Scripts
