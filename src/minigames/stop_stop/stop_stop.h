#pragma once

#include "core/collections.h"
#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

class AudioClip;

// Something in the water: in a lane, or beside them all.
struct Barrier {
    Ref<SceneObject> BarrierPrefab;
    float PosHeight = 0, PosWidth = 0;  // along the course, and its lane
    Ref<CanvasGroup> GameGameObject;    // the copy that is seen
};
BOOST_DESCRIBE_STRUCT(Barrier, (), (BarrierPrefab, PosHeight, PosWidth))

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
                         (_boat, _harbourLight, _backRootGameObject, _backRootScaleMultiply, _movableBacks,
                          _barriersRoot, _barriersList, _forestPrefabs, _forestFrequency, _buttonLeft, _buttonRight,
                          _moveFrontSpeed, _timeForChangeLine, _fieldHeight, _fieldWidth, _startPlayerPositionWidth,
                          _barriersPositionA, _barriersPositionB, _barriersPositionC, _barriersPositionD,
                          _healthIndicators, _badHealthScreen, _wayPlayerMovableIndicator,
                          _wayPlayerMovableIndicatorStartPosition, _wayPlayerMovableIndicatorFinishPosition,
                          _crashSound, _turnSound))

public:
    using State = MgOntheboatState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsOntheboatStageCompleted; }

protected:
    State GetSolvedState() const override { return {.IsOntheboatStageCompleted = true}; }
    Routine Run() override;
    Routine Farewell() override { return Land(); }

private:
    void PlantForest();
    void PressButtonLeft() { ChangeLine(-1); }
    void PressButtonRight() { ChangeLine(1); }
    void ChangeLine(float way);

    void Advance(float seconds);
    void UpdateField();
    void Place(const Barrier& barrier) const;
    void UpdateButtons();
    void WayPointUpdate();
    bool IsCrash() const;
    void Crash();
    void UpdateHealthIndicators(bool isWithAnim);
    Routine Land();

    Ref<SceneObject> _boat;
    Ref<SceneObject> _harbourLight;        // goes on when the boat has come there
    Ref<SceneObject> _backRootGameObject;  // the shore, which comes nearer
    float _backRootScaleMultiply = 1.07f;
    List<MovableBack> _movableBacks;
    Ref<SceneObject> _barriersRoot;
    List<Barrier> _barriersList;
    List<Ref<SceneObject>> _forestPrefabs;
    float _forestFrequency = 1;
    Ref<Button> _buttonLeft, _buttonRight;
    float _moveFrontSpeed = 1, _timeForChangeLine = 0.4f;
    float _fieldHeight = 40;
    int _fieldWidth = 3;
    float _startPlayerPositionWidth = 1;
    // How far apart the lanes are, how that grows with nearness, how high the water reaches, and where it begins.
    float _barriersPositionA = 350, _barriersPositionB = 400, _barriersPositionC = 80, _barriersPositionD = 0;
    List<Ref<Image>> _healthIndicators;
    Ref<CanvasGroup> _badHealthScreen;
    Ref<SceneObject> _wayPlayerMovableIndicator;
    Vec2 _wayPlayerMovableIndicatorStartPosition, _wayPlayerMovableIndicatorFinishPosition;
    Asset<AudioClip> _crashSound, _turnSound;

    Vec3 _boatPlace;
    float _currentPlayerPositionWidth = 1, _currentPlayerPositionHeight = 0;
    float _wantedWidth = 1;
    int _currentPlayerHealth = 0;
    float _uncrashable = 0;  // seconds
};
