#pragma once

#include "engine/animation/animated.h"
#include "engine/animation/playing_clip.h"
#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "engine/reflection/record.h"

class Animator;

// A switch that leads an animator from clip to clip. A trigger falls back as soon as it has led somewhere.
struct AnimatorParameter {
    std::string name;
    bool value = false, isTrigger = false;
};
BOOST_DESCRIBE_STRUCT(AnimatorParameter, (), (name, value, isTrigger))

struct AnimatorTransition {
    std::string from, to;   // from "": whatever plays
    std::string parameter;  // "": none is needed
    bool value = true;
    bool waitsForEnd = false;
};
BOOST_DESCRIBE_STRUCT(AnimatorTransition, (), (from, to, parameter, value, waitsForEnd))

// Acts whenever its state is entered: the base of records that scenes give to an animator.
class StateBehaviour : public Record {
    BOOST_DESCRIBE_CLASS(StateBehaviour, (), (), (), (_state))

public:
    const std::string& State() const { return _state; }
    virtual void OnStateEntered(Animator& animator) = 0;

private:
    std::string _state;
};

// Plays clips on its object. Each clip is a state of the clip's name; the authored parameters and
// transitions lead from one to another.
//
// Switched off, it forgets what played and how its parameters stood, and begins again as authored when
// it is switched on. While it is off, only sampling a clip changes anything.
class Animator : public Component, public Animated {
    BOOST_DESCRIBE_CLASS(Animator, (Component), (Play, SetTrigger, ResetTrigger, ResetToDefaults), (),
                         (_clips, _start, _parameters, _transitions, _behaviours, _speed))

public:
    const std::vector<Asset<AnimationClip>>& Clips() const { return _clips; }
    Asset<AnimationClip> FindClip(const std::string& name) const;  // none if it has no such clip

    void Play(const std::string& name) { PlayFrom(name, 0); }
    void PlayFrom(const std::string& name, float place);  // 0 is the clip's start, 1 its end
    const std::string& State() const { return _state; }   // "" when nothing was played
    float Place() const;
    void Advance(float seconds) override;  // by hand: shows at once; 0 shows the present moment

    bool HasParameter(const std::string& name) const;
    bool GetBool(const std::string& name) const;
    void SetBool(const std::string& name, bool value);
    void SetTrigger(const std::string& name) { SetBool(name, true); }
    void ResetTrigger(const std::string& name) { SetBool(name, false); }

    float Speed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    void ResetToDefaults();  // all it has moved goes back, and it begins again as authored

    Event<const std::string&> onStateEntered;

protected:
    void OnCreated() override { Forget(); }
    void OnEnabled() override;
    void OnDisabled() override;
    int CreationOrder() const override { return -100; }  // others may set parameters as soon as they exist

private:
    void Forget();
    void FollowTransitions();
    bool Allows(const AnimatorTransition& transition) const;
    AnimatorParameter* FindParameter(const std::string& name);

    std::vector<Asset<AnimationClip>> _clips;
    std::string _start;  // plays from the beginning; "": nothing does
    std::vector<AnimatorParameter> _parameters;
    std::vector<AnimatorTransition> _transitions;
    std::vector<std::unique_ptr<StateBehaviour>> _behaviours;
    float _speed = 1;

    std::string _state;
    PlayingClip _playing;
    std::vector<AnimatorParameter> _values;  // the parameters as they stand
    std::vector<std::pair<ClipTarget, ClipValue>> _defaults;
};
