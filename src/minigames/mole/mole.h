#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "kits/hold_stage.h"

#include <optional>

class Body2D;
class BoxCollider2D;
class Tintable;

struct CrossAngle {
    int CurrentAngle = 0;   // to which it was turned
    int GetStartAngle = 0;  // in a new game
};
BOOST_DESCRIBE_STRUCT(CrossAngle, (), (CurrentAngle, GetStartAngle))

struct CrossStart {
    int _startAngle = 0;
};
BOOST_DESCRIBE_STRUCT(CrossStart, (), (_startAngle))

// A turning door. Whoever has gone through it leaves it a quarter turn further; it lets nobody through on two sides.
class MgToKoalasCross final : public Component {
    BOOST_DESCRIBE_CLASS(MgToKoalasCross, (Component), (), (), (_crossAngle, _collider))

public:
    Event<> OnRotation;

    CrossAngle GetCrossAngle() const { return {_currentAngle, StartAngle()}; }
    int StartAngle() const { return _crossAngle._startAngle; }
    void SetRotation(int angle);

    void Enter(Vec2 position) { _enterPosition = _enterPosition.value_or(position); }
    void Exit(Vec2 position);

private:
    CrossStart _crossAngle;
    Ref<BoxCollider2D> _collider;

    int _currentAngle = 0;
    std::optional<Vec2> _enterPosition;
};

class MgToKoalasMazeEnd final : public Component {
    BOOST_DESCRIBE_CLASS(MgToKoalasMazeEnd, (Component), (), (), ())
};

// Is pulled to the pointer, as far as walls let it.
class MgToKoalasMovingCharacter final : public Component,
                                        public IPointerDown,
                                        public ITriggerEnter,
                                        public ITriggerExit {
    BOOST_DESCRIBE_CLASS(MgToKoalasMovingCharacter, (Component), (), (), (_rigidbody, _image, _speed))

public:
    Event<> OnTaken, OnMazeEnd;
    Event<MgToKoalasCross&> OnSaveCrossEnter, OnSaveCrossExit;

    void SetPosition(Vec2 position);
    void PullTo(Vec2 pointer);
    void Stop();
    Tween Fade(bool isVisible, float seconds);

    void OnPointerDown(const PointerEvent&) override { OnTaken(); }
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void OnEnabled() override { StandFast(); }
    void OnUpdate() override { StandFast(); }

private:
    void StandFast();

    Ref<Body2D> _rigidbody;
    Ref<Tintable> _image;
    float _speed = 1.5f;
};

struct MgToKoalasState : IMgStageState {
    List<CrossAngle> CrossAngles;
    float CurrentCharacterPositionX = 0, CurrentCharacterPositionY = 0;
    bool StageEnd = false;
    int CrossEnterID = -1;  // the door in which it is, and where it came in
    float CrossEnterPositionX = 0, CrossEnterPositionY = 0;
};
BOOST_DESCRIBE_STRUCT(MgToKoalasState, (),
                      (CrossAngles, CurrentCharacterPositionX, CurrentCharacterPositionY, StageEnd, CrossEnterID,
                       CrossEnterPositionX, CrossEnterPositionY))

// A maze whose ways change behind whoever goes through it. He is led by the nose, or sent by a press on the ground.
class MgToKoalasStage : public HoldStage<MgToKoalasState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgToKoalasStage, (HoldStage<MgToKoalasState>), (), (),
                         (_character, _crossesGroup, _mazeStart, _mazeEnd, _crosses, _turnSound))

public:
    using State = MgToKoalasState;

    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.StageEnd; }
    Routine Skip(bool isChained) override;
    void PutBack() override;

    void OnPointerDown(const PointerEvent&) override { Take(); }

protected:
    Fading::Pieces FadingPieces() const override;
    void Follow(int, Vec2 pointer) override;
    bool IsOnlyPointedAt(int) const override { return true; }
    Routine LetGo(int) override;
    void Judge() override {}  // the end of the maze does

private:
    void Take() {
        _isOnHisWay = true;
        Hold(0);
    }
    Routine Go(Vec2 aim);  // as far as he can, or to wherever is pressed meanwhile
    void CheckMazeEnd();
    void SaveCharacterPosition();
    void SaveCrossRotation();
    void CrossEnter(MgToKoalasCross& cross);
    void CrossExit(MgToKoalasCross& cross);

    Ref<MgToKoalasMovingCharacter> _character;
    Ref<CanvasGroup> _crossesGroup;
    Ref<SceneObject> _mazeStart, _mazeEnd;
    List<Ref<MgToKoalasCross>> _crosses;
    Asset<AudioClip> _turnSound;

    bool _isOnHisWay = false;  // from a press on, until he is put back
};

// Makes way for the second one, whose ways its walls would bar.
class MgToKoalasFirstStage final : public MgToKoalasStage {
    BOOST_DESCRIBE_CLASS(MgToKoalasFirstStage, (MgToKoalasStage), (), (), (_maze))

public:
    void SkipFarewell() override { Object().SetActive(false); }

protected:
    Routine Farewell() override;

private:
    Ref<CanvasGroup> _maze;
};

class MgToKoalasSecondStage final : public MgToKoalasStage {
    BOOST_DESCRIBE_CLASS(MgToKoalasSecondStage, (MgToKoalasStage), (), (), ())
};
