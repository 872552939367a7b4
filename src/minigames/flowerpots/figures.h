#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/canvas_group.h"
#include "kits/places.h"
#include "kits/spawner.h"

#include <optional>

// What falls. It hits whoever's collider meets its own.
class MgTrespasserProjectile final : public Component {
    BOOST_DESCRIBE_CLASS(MgTrespasserProjectile, (Component), (), (), ())
};

// Climbs the house. He is led, or walks where he is sent.
class MgTrespasserPlayer final : public Component, public IPointerDown, public ITriggerEnter {
    BOOST_DESCRIBE_CLASS(MgTrespasserPlayer, (Component), (SkipMove), (),
                         (_leftRangeTransform, _rightRangeTransform, _moveDistance, _setAnimator, _winAnimKey,
                          _loseAnimKey, _walkSpeed, _doorway))

public:
    Event<> OnPressed;
    Event<MgTrespasserProjectile&> OnHit;

    void Init() { _initialPosition = Object().Position(); }
    float MoveDistance() const { return _moveDistance * BoardScale(); }  // of a floor
    Vec2 PlaceOn(int floor) const;
    bool IsOnFloorOf(Vec2 foot) const;  // that of a ladder
    bool IsInDoorway() const;

    void StandOn(int floor);    // at once
    void LeadTo(Vec2 pointer);  // at once, within his range
    void SendTo(Vec2 place);
    void StopWalking() { _wantedX.reset(); }
    bool IsOnHisWay() const { return _wantedX.has_value(); }
    void Walk(float seconds);  // a bit of the way
    Routine ClimbFrom(Vec2 foot);
    void Climb();  // on the spot
    void Rest();

    void BeHit();  // nothing else hurts him for a second
    void Win();
    void Lose();
    void SkipMove(SceneObject& movePoint);

    void OnPointerDown(const PointerEvent&) override { OnPressed(); }
    void OnTriggerEnter(const Contact& contact) override;

private:
    float BoardScale() const { return BoardScaleOf(Object()); }
    float WithinRange(Vec2 place) const;  // along his floor, which leans with the house
    void PutAt(float x);
    void Look(float way, float seconds);  // as his steps lead
    SceneObject& Figure() const { return _setAnimator ? *_setAnimator : Object(); }

    Ref<SceneObject> _leftRangeTransform, _rightRangeTransform;
    float _moveDistance = 100;      // the height of a floor, in the board's own measure
    Ref<SceneObject> _setAnimator;  // itself unless another one is named
    std::string _winAnimKey, _loseAnimKey;
    float _walkSpeed = 280;  // where he is sent
    float _doorway = 0;      // so near to his start nothing hits him, so that one can look at the house first

    Vec2 _initialPosition;
    std::optional<float> _wantedX;  // where he has been sent
    float _lastX = 0, _stoodFor = 0;
    std::string _walks;  // how he is seen to
    bool _isClimbing = false;
    float _safe = 0;  // seconds in which nothing hurts him
};

// Walks to and fro above, and throws something after each walk.
class MgTrespasserEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MgTrespasserEnemy, (Component), (StartEnemy, StopEnemy), (),
                         (_movementTime, _leftRangeTransform, _rightRangeTransform, _setProjectile, _setAnimator,
                          _winAnimKey, _loseAnimKey, _swingTime, _ground, _throwSfx))

public:
    void StartEnemy();
    void StopEnemy();
    void StandStill();  // likewise, whatever he looks like
    void Remove(MgTrespasserProjectile& stone) { _stones.FadeOut(stone, 0.15f); }
    void Win();   // the trespasser has lost
    void Lose();  // and here he has won

protected:
    void OnCreated() override;
    void OnEnabled() override { _stones.Clear(); }  // they stopped in the air when the close-up was shut

private:
    Routine MovementRoutine();
    void ThrowStone();
    SceneObject& Figure() const { return _setAnimator ? *_setAnimator : Object(); }

    float _movementTime = 1.5f;
    Ref<SceneObject> _leftRangeTransform, _rightRangeTransform;
    Ref<MgTrespasserProjectile> _setProjectile;
    Ref<SceneObject> _setAnimator;
    std::string _winAnimKey, _loseAnimKey;  // named after the player's luck
    float _swingTime = 0;                   // before it leaves the hand
    Ref<SceneObject> _ground;               // none: it falls out of sight
    Asset<AudioClip> _throwSfx;

    RoutineHandle _walk;
    Spawner<MgTrespasserProjectile> _stones;
};

// A banner: whenever it is switched on it comes, and goes again.
class MgTrespasserLevelWindow final : public Component {
    BOOST_DESCRIBE_CLASS(MgTrespasserLevelWindow, (Component), (), (), (_setCanvasGroup))

protected:
    void OnEnabled() override;

private:
    Ref<CanvasGroup> _setCanvasGroup;
};
