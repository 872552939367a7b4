#pragma once

#include "engine/animation/skeleton_animator.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/stages/of_the_moment.h"
#include "kits/stages/stage_shell.h"

#include <optional>

// Sweeps between where it lies and its target. The middle of its way is the middle of its parent.
class MgFightWithRaccoonArrow final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithRaccoonArrow, (Component), (), (), (_target))

public:
    void StartMovement(float tweenTime);
    void ReturnToInitialPosition(float tweenTime);
    bool IsInZone(float maxCorrectZoneDistance) const;

private:
    Ref<SceneObject> _target;
    std::optional<Vec2> _initialPosition;  // from the beginning on: it may wait switched off until then
    Tween _moveTween;
};

struct ActionGroup {
    bool _isAttack = false;  // or it is a defence
    Ref<Button> _button;
    Ref<MgFightWithRaccoonArrow> _arrow;
};
BOOST_DESCRIBE_STRUCT(ActionGroup, (), (_isAttack, _button, _arrow))

struct AnimationNames {
    std::string _static, _donalAttack, _racoonAttackHit, _racoonAttackMiss;
};
BOOST_DESCRIBE_STRUCT(AnimationNames, (), (_static, _donalAttack, _racoonAttackHit, _racoonAttackMiss))

struct MgFightWithRaccoonState : IMgStageState {
    float Health = 0;
    int CurrentActionGroup = 0;
};
BOOST_DESCRIBE_STRUCT(MgFightWithRaccoonState, (), (Health, CurrentActionGroup))

// Attack and defence take turns. Each has a button, to be pressed while its arrow passes the middle.
class MgFightWithRaccoonStage final : public StageShell<MgFightWithRaccoonState>, public IMgOfTheMoment {
    BOOST_DESCRIBE_CLASS(MgFightWithRaccoonStage, (StageShell<MgFightWithRaccoonState>), (), (),
                         (_actionGroups, _maxHealth, _arrowMovementTime, _maxCorrectZoneDistance, _healthBar, _main,
                          _animationNames, _buttonClick, _defend, _attack, _takeDamage))

public:
    using State = MgFightWithRaccoonState;

    void Init() override;
    State GetDefaultState() override { return {.Health = _maxHealth / 2}; }
    bool IsValid(const State& state) const override;
    bool IsLost() override { return _state.Health <= 0; }
    void UpdateState(const State&) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.Health >= _maxHealth; }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    const ActionGroup& Current() const { return _actionGroups[_state.CurrentActionGroup]; }

    Routine CheckButtonClick(int group);
    Routine PlayAnimation(const std::string& name);
    void StartNextArrowMovement();
    void UpdateHealthBar();

    List<ActionGroup> _actionGroups;
    float _maxHealth = 10, _arrowMovementTime = 2.5f, _maxCorrectZoneDistance = 20;
    Ref<Fillable> _healthBar;
    Ref<SkeletonAnimator> _main;
    AnimationNames _animationNames;
    Asset<AudioClip> _buttonClick, _defend, _attack, _takeDamage;

    List<Subscription> _presses;
};
