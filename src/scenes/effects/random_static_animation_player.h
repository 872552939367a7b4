#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Animator;
class AudioClip;
class SkeletonAnimator;

// Lets a figure live: every few seconds it plays one of its animations, and rests in between.
class IdlePlayer : public Component {
    BOOST_DESCRIBE_CLASS(IdlePlayer, (Component), (), (),
                         (_minTime, _maxTime, _animationsNames, _animationsAudios, _returnToBaseStatic,
                          _baseStaticAnimName, _baseStaticAnimAudio))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

    virtual SceneObject* Figure() const = 0;                          // none if it is missing
    virtual bool Begin(const std::string& name, bool isResting) = 0;  // false if there is no such animation
    virtual Routine WaitForEnd() = 0;

private:
    Routine Live();
    bool Rest();
    bool PlayRandom();
    void Play(const Asset<AudioClip>& sound, bool isLooping);

    float _minTime = 3, _maxTime = 6;
    List<std::string> _animationsNames;
    List<Asset<AudioClip>> _animationsAudios;  // each for the name at its place
    bool _returnToBaseStatic = false;
    std::string _baseStaticAnimName;
    Asset<AudioClip> _baseStaticAnimAudio;

    std::vector<Asset<AudioClip>> _playedAudios;  // some may still be heard
};

// A skeleton.
class RandomStaticAnimationPlayer final : public IdlePlayer {
    BOOST_DESCRIBE_CLASS(RandomStaticAnimationPlayer, (IdlePlayer), (), (),
                         (_isUISpine, _skeletonGraphic, _skeletonAnimation))

protected:
    SceneObject* Figure() const override;
    bool Begin(const std::string& name, bool isResting) override;
    Routine WaitForEnd() override;

private:
    const Ref<SkeletonAnimator>& Skeleton() const { return _isUISpine ? _skeletonGraphic : _skeletonAnimation; }

    bool _isUISpine = false;  // which of the two it is
    Ref<SkeletonAnimator> _skeletonGraphic, _skeletonAnimation;
};

// Something moved by clips.
class RandomStaticClipAnimationPlayer final : public IdlePlayer {
    BOOST_DESCRIBE_CLASS(RandomStaticClipAnimationPlayer, (IdlePlayer), (), (), (_animator))

protected:
    void OnDisabled() override;
    SceneObject* Figure() const override;
    bool Begin(const std::string& name, bool isResting) override;
    Routine WaitForEnd() override;

private:
    Ref<Animator> _animator;
    float _length = 0;
};
