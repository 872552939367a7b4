#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

namespace MiniGames::mmg_sunrays::Scripts {

struct MmgSunraysLensInfo {
    int StartAngle = 0;  // 0 to 359, as the next one
    bool IsBlockedAtStart = false;
    int CurrentAngle = 0;
    bool IsBlocked = false;  // no light comes here
};
BOOST_DESCRIBE_STRUCT(MmgSunraysLensInfo, (), (StartAngle, IsBlockedAtStart, CurrentAngle, IsBlocked))

// Where it sends light at one of its angles.
struct LensRotation {
    int Angle = 0;
    Ref<SceneObject> _coreRay;  // shown in place of the lens's own; may be missing
    Ref<SceneObject> _reflectedRay;
};
BOOST_DESCRIBE_STRUCT(LensRotation, (), (Angle, _coreRay, _reflectedRay))

class MmgSunraysLens final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgSunraysLens, (PointerEventsHandler), (), (),
                         (_rotationPoint, _lensInfo, _lensRotations, _coreRay))

public:
    const MmgSunraysLensInfo& GetLensInfo() const { return _lensInfo; }  // at the start
    void Show(const MmgSunraysLensInfo& info, float seconds);

private:
    Ref<SceneObject> _rotationPoint;  // its middle; wherever that lies, it turns in its place
    MmgSunraysLensInfo _lensInfo;
    List<LensRotation> _lensRotations;
    Ref<SceneObject> _coreRay;  // the light in the lens itself; may be missing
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
    Ref<SceneObject> Yawn;  // it is its turn; may be missing
};
BOOST_DESCRIBE_STRUCT(TurnSequence, (), (Lens, CorrectAngles, FlowerDim, FlowerLit, Yawn))

// Where light goes on, and which flower is next.
class MmgSunraysLensRotationController final : public Component {
    BOOST_DESCRIBE_CLASS(MmgSunraysLensRotationController, (Component), (), (), (_lensConditions, _turnSequences))

public:
    const List<LensCondition>& LensConditions() const { return _lensConditions; }
    const List<TurnSequence>& TurnSequences() const { return _turnSequences; }

private:
    List<LensCondition> _lensConditions;
    List<TurnSequence> _turnSequences;
};

struct State : IMgStageState {
    List<MmgSunraysLensInfo> LensInfos;
    int CurrentTurn = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (LensInfos, CurrentTurn))

// Lenses are turned so that sunlight comes to one flower after another, in their order. An open one stays open.
class MmgSunraysStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgSunraysStage, (StageShell<State>), (), (),
                         (_rotationController, _lenses, _lensClick, _flowerOpens, _tooEarly, _turnsOver))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentTurn == CountTurns(); }
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }  // all is simply back
    Routine Skip(bool isChained) override;

private:
    static constexpr int _rotationAngle = 90;
    static constexpr float _flowerFadeTime = 0.8f;

    const List<TurnSequence>& Turns() const { return _rotationController->TurnSequences(); }
    int CountTurns() const { return static_cast<int>(Turns().size()); }
    void DoRotation(int lens);
    void Block(State& state) const;  // those that no light comes to
    bool IsLitBy(const State& state, const TurnSequence& turn) const;
    void ShowFlower(int turn, float seconds);
    SceneObject& LayDown(int turn);
    void ShowYawn();
    Routine WaitForTheAnimationEnd();

    Ref<MmgSunraysLensRotationController> _rotationController;
    List<Ref<MmgSunraysLens>> _lenses;
    Asset<AudioClip> _lensClick, _flowerOpens, _tooEarly;
    float _turnsOver = 0;  // whoever is woken too early, by so many degrees

    List<float> _restAngles;  // at which each one sleeps
    List<Subscription> _presses;
};

}  // namespace MiniGames::mmg_sunrays::Scripts
