#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

class AudioClip;

using AnyOfSounds = List<Asset<AudioClip>>;  // one of them, if there are any

// Something on the course: in a lane, or beside them all.
struct Barrier {
    Ref<SceneObject> BarrierPrefab;
    float PosHeight = 0, PosWidth = 0;  // along the course, and its lane
    AnyOfSounds _appearanceSound;
    Ref<CanvasGroup> GameGameObject;  // the copy that is seen
};
BOOST_DESCRIBE_STRUCT(Barrier, (), (BarrierPrefab, PosHeight, PosWidth, _appearanceSound))

// What lies far away moves against the boat.
struct MovableBack {
    Ref<SceneObject> BackGameObject;
    float MoveMultiply = 1;
    Vec3 StartPos;
};
BOOST_DESCRIBE_STRUCT(MovableBack, (), (BackGameObject, MoveMultiply))

struct MgOntheboatState : IMgStageState {
    bool IsOntheboatStageCompleted = false;
};
BOOST_DESCRIBE_STRUCT(MgOntheboatState, (), (IsOntheboatStageCompleted))

// A boat that goes by itself, and can only change its lane. It bears some crashes; then it begins at the start again.
class MgOntheboatStage final : public StageShell<MgOntheboatState> {
    BOOST_DESCRIBE_CLASS(MgOntheboatStage, (StageShell<MgOntheboatState>), (), (),
                         (_backRootGameObject, _backRootScaleMultiply, _movableBacks, _blackScreen,
                          _isBarriersHorizontalStatic, _barriersRoot, _barriersList, _forestPrefabs, _forestFrequency,
                          _buttonLeft, _buttonRight, _actionStepsGoLeft, _actionStepsGoRight, _actionStepsOnCrash,
                          _moveFrontSpeed, _timeForChangeLine, _fieldHeight, _fieldWidth, _startPlayerPositionWidth,
                          _startPlayerHealth, _barriersPositionA, _barriersPositionB, _barriersPositionC,
                          _barriersPositionD, _barriersAlphaA, _barriersAlphaB, _barriersAlphaC, _barriersAlphaD,
                          _healthIndicators, _badHealthScreen, _wayFillIndicator, _wayPlayerMovableIndicator,
                          _wayPlayerMovableIndicatorStartPosition, _wayPlayerMovableIndicatorFinishPosition, _loopSound,
                          _crashSound, _turnSound, _resetSound))

public:
    using State = MgOntheboatState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.IsOntheboatStageCompleted; }
    void SkipFarewell() override { ShowButtons(false, false); }

protected:
    State GetSolvedState() const override { return {.IsOntheboatStageCompleted = true}; }
    Routine Run() override;
    Routine Farewell() override;
    void OnDisabled() override;

private:
    void PlantForest();
    void PressButtonLeft() { ChangeLine(-1, _actionStepsGoLeft); }
    void PressButtonRight() { ChangeLine(1, _actionStepsGoRight); }
    void ChangeLine(float way, const StepList& steps);

    bool IsStageWin() const;
    void Advance(float seconds);
    void UpdateField();
    void Place(const Barrier& barrier) const;
    void UpdateButtons();
    void ShowButtons(bool left, bool right);
    void WayPointUpdate();
    bool IsCrash() const;
    void Crash();
    void UpdateHealthIndicators(bool isWithAnim);

    Ref<SceneObject> _backRootGameObject;  // the shore, which comes nearer
    float _backRootScaleMultiply = 1.07f;
    List<MovableBack> _movableBacks;
    Ref<CanvasGroup> _blackScreen;             // while the course begins anew; without it the board fades
    bool _isBarriersHorizontalStatic = false;  // seen from the lane of the start, not from the boat's
    Ref<SceneObject> _barriersRoot;
    List<Barrier> _barriersList;
    List<Ref<SceneObject>> _forestPrefabs;
    float _forestFrequency = 0.2f;
    Ref<Button> _buttonLeft, _buttonRight;
    StepList _actionStepsGoLeft, _actionStepsGoRight, _actionStepsOnCrash;
    float _moveFrontSpeed = 1, _timeForChangeLine = 1;
    float _fieldHeight = 10;
    int _fieldWidth = 3;
    float _startPlayerPositionWidth = 1;
    int _startPlayerHealth = 3;
    // How far apart the lanes are, how that grows with nearness, how high the water reaches, and where it begins.
    float _barriersPositionA = 350, _barriersPositionB = 400, _barriersPositionC = 80, _barriersPositionD = 0;
    // How far ahead things are when they have vanished, begin to, are clear and come in sight.
    float _barriersAlphaA = 0, _barriersAlphaB = 1, _barriersAlphaC = 9, _barriersAlphaD = 13;
    List<Ref<Tintable>> _healthIndicators;
    Ref<CanvasGroup> _badHealthScreen;
    Ref<Fillable> _wayFillIndicator;
    Ref<SceneObject> _wayPlayerMovableIndicator;
    Vec2 _wayPlayerMovableIndicatorStartPosition, _wayPlayerMovableIndicatorFinishPosition;
    Asset<AudioClip> _loopSound;
    AnyOfSounds _crashSound, _turnSound;
    Asset<AudioClip> _resetSound;

    float _currentPlayerPositionWidth = 1, _currentPlayerPositionHeight = 0;
    float _wantedWidth = 1;
    int _currentPlayerHealth = 0;
    float _uncrashable = 0;            // seconds
    RoutineHandle _turning, _reeling;  // the steps of a turn and of a crash, for which the end of the course waits
};
