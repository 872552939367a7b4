#pragma once

#include "core/collections.h"
#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"

class Button;
class SkeletonAnimator;

// Two fighters on one skeleton. After each blow they dance on.
class FightSkeletalAnimation final : public Component {
    BOOST_DESCRIBE_CLASS(FightSkeletalAnimation, (Component), (SetAnimation, ForcePlayAnimation, Rest), (),
                         (_setAnimation, _staticName))

public:
    bool IsAnimationPlaying = false;

    float PlayAnimation(const std::string& name);  // how long it takes; 0 if another blow is still seen
    void SetAnimation(const std::string& name);
    void ForcePlayAnimation(const std::string& name);  // whatever is still seen
    void Rest(const std::string& name);                // what they do between blows, from now on

protected:
    void OnEnabled() override;

private:
    Routine AnimationRoutine(std::string name, float timeToSwitch);

    Ref<SkeletonAnimator> _setAnimation;
    std::string _staticName;

    RoutineHandle _blow;
};

// What both halves of the fight share. Each empties the enemy's one bar from its largest to its smallest fill.
template <class T>
class FightStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(FightStage, (StageShell<T>), (), (),
                         (_animation, _enemyHealth, _minHealth, _maxHealth, _playerHitAnimation, _enemyHitAnimation,
                          _playerHitSounds, _enemyHit, _clickSound))

public:
    void SkipFarewell() override { this->Object().SetActive(false); }

protected:
    FightStage(float minHealth, float maxHealth) : _minHealth(minHealth), _maxHealth(maxHealth) {}

    void BeginStage(typename StageShell<T>::Callback onComplete) override {  // they may have waited for this
        if (_animation) _animation->Object().SetActive(true);
        StageShell<T>::BeginStage(std::move(onComplete));
    }

    static void PlayOpening(const Ref<Animator>& animator, const std::string& animation, bool isOver) {
        if (!animator) return;
        animator->SetEnabled(true);  // it may have waited for this
        animator->PlayFrom(animation, isOver ? 1 : 0);
    }

    Routine Farewell() override {
        this->Object().SetActive(false);
        co_return;
    }
    virtual int BlowsToLand() const = 0;

    // From the stage: the board may be small, and lie anywhere.
    Vec2 Seen(const SceneObject& thing) const { return this->Object().ToWorld().InversePoint(thing.Position()); }
    void Put(SceneObject& thing, Vec2 place) const {
        thing.SetPosition({this->Object().ToWorld().Point(place), thing.Position().z});
    }

    void SetEnemyHealth(int hits, float time) {
        _healthBar.Kill();
        if (!_enemyHealth) return;
        const float left = 1 - static_cast<float>(hits) / static_cast<float>(std::max(1, BlowsToLand()));
        _healthBar = FillTo(_enemyHealth, Lerp(_minHealth, _maxHealth, left), time);
    }

    Routine Hit() {  // it counts already, and is felt when it has been seen
        if (!_animation->IsAnimationPlaying && !_playerHitSounds.empty())
            this->StartRoutine(SoundDelay(CollectionExtensions::GetRandomElement(_playerHitSounds), 0.8f));
        co_await Seconds(_animation->PlayAnimation(_playerHitAnimation));
        SetEnemyHealth(this->_state.HitCount, 0.4f);
    }
    void TakeHit() {
        if (!_animation->IsAnimationPlaying) this->StartRoutine(SoundDelay(_enemyHit, 0.5f));
        _animation->PlayAnimation(_enemyHitAnimation);
    }

    Ref<FightSkeletalAnimation> _animation;
    Asset<AudioClip> _clickSound;

private:
    static Routine SoundDelay(Asset<AudioClip> clip, float delay) {
        co_await Seconds(delay);
        PlayIfSet(clip);
    }

    Ref<Fillable> _enemyHealth;
    float _minHealth, _maxHealth;
    std::string _playerHitAnimation, _enemyHitAnimation;
    List<Asset<AudioClip>> _playerHitSounds;
    Asset<AudioClip> _enemyHit;
    Tween _healthBar;
};

struct FirstStageFightState : IMgStageState {
    float FillAmount = 0;
    int HitCount = 0;
};
BOOST_DESCRIBE_STRUCT(FirstStageFightState, (), (FillAmount, HitCount))

// An indicator drifts from side to side, and the player pushes it back. While it is in the middle a bar fills, which
// lands a blow at each of its marks. What lies behind moves against it; at its edge the enemy strikes.
class FirstStageFightController final : public FightStage<FirstStageFightState> {
    BOOST_DESCRIBE_CLASS(FirstStageFightController, (FightStage<FirstStageFightState>), (), (),
                         (_needBackgroundMovement, _background, _indicatorHolder, _beginAnimator, _beginAnimation,
                          _cursorMovementSmoothing, _backgroundMovementSmoothing, _indicatorBounds, _indicatorSwings,
                          _pushFades, _moveLeft, _moveRight, _timeFill, _fillTime, _emptyTime, _hitPoints))

public:
    using State = FirstStageFightState;

    FirstStageFightController() : FightStage(0.5f, 1) {}

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    bool CheckWin() override { return _state.FillAmount >= 1; }
    Routine Skip(bool isChained) override;

protected:
    int BlowsToLand() const override { return static_cast<int>(_hitPoints.size()); }
    Routine Run() override;

private:
    float EdgeDistance() const;
    void Push(float way);
    void Movement(float seconds);
    void TouchEdge();
    void FillTimer(float seconds);
    bool CheckHit();
    void StageComplete();

    bool _needBackgroundMovement = true;
    Ref<Drawable> _background;  // of the interface or not
    Ref<SceneObject> _indicatorHolder;
    Ref<Animator> _beginAnimator;
    std::string _beginAnimation;
    float _cursorMovementSmoothing = 3, _backgroundMovementSmoothing = 2;
    float _indicatorBounds = 80;    // the middle, to either side
    bool _indicatorSwings = false;  // at each press, which tugs at it, as a lamp does that hangs
    float _pushFades = 1;           // each second: where it lasts, slow hands push against themselves
    Ref<Button> _moveLeft, _moveRight;
    Ref<Fillable> _timeFill;
    float _fillTime = 5, _emptyTime = 0;  // it falls as fast as it rises unless another time is given
    List<float> _hitPoints;

    float _drift = 0, _push = 0;  // where the indicator is drawn to, and by how much the player corrects that
    float _tug = 0;               // what is left of the jerk that answers a press
    Tween _swing;
    int _damageCount = 0;
    List<Subscription> _presses;
};

struct SecondStageFightState : IMgStageState {
    int HitCount = 0;
};
BOOST_DESCRIBE_STRUCT(SecondStageFightState, (), (HitCount))

// A mark goes up and down. Whoever strikes while it is in the middle hits; otherwise the enemy does.
class SecondStageFightController final : public FightStage<SecondStageFightState> {
    BOOST_DESCRIBE_CLASS(SecondStageFightController, (FightStage<SecondStageFightState>), (), (),
                         (_targetPoint, _clickArea, _hitsToWin, _yClickBounds, _secondStageStart,
                          _animatorFromFirstStage, _animationFromFirstStage))

public:
    using State = SecondStageFightState;

    SecondStageFightController() : FightStage(0, 0.5f) {}

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.HitCount >= 0; }
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.HitCount >= _hitsToWin; }
    Routine Skip(bool isChained) override;

protected:
    int BlowsToLand() const override { return _hitsToWin; }
    Routine Run() override;

private:
    void PointCatch();

    Ref<SceneObject> _targetPoint;
    Ref<Button> _clickArea;
    int _hitsToWin = 3;
    float _yClickBounds = 100;
    Asset<AudioClip> _secondStageStart;
    Ref<Animator> _animatorFromFirstStage;
    std::string _animationFromFirstStage;

    Subscription _press;
    float _highest = 0;
};
