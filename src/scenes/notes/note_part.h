#pragma once

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/sound/audio_clip.h"

#include <functional>

// A way of its own for something to come or go.
struct CustomAnimation {
    Ref<::Animator> Animator;
    std::string Clip;
    Asset<AudioClip> Sound;
};
BOOST_DESCRIBE_STRUCT(CustomAnimation, (), (Animator, Clip, Sound))

// What the small note, which lies about, and the sheet that it opens as have in common: each comes and goes in its
// usual way or by an animation of its own, and meanwhile nothing can be pressed.
class NotePart : public Component {
    BOOST_DESCRIBE_CLASS(NotePart, (Component), (), (),
                         (_addCustomHideAnimation, _hideAnimation, _addCustomShowAnimation, _showAnimation))

public:
    bool AddCustomHideAnimation() const { return _addCustomHideAnimation; }
    bool AddCustomShowAnimation() const { return _addCustomShowAnimation; }
    bool IsInTransition() const { return _isInTransition; }

protected:
    void OnDisabled() override;  // breaks it off; whatever was to follow doesn't

    void ForgetMissingAnimations();  // to come and go in its usual way instead
    void UndoHiding();               // which an animation that shows it needn't do
    void HoldInput();                // until the present or next transition is over
    void Transit(bool toShow, std::function<void()> onEnd);
    void Transit(Tween movement, std::function<void()> onEnd);
    virtual void PerformStandardTransition(bool toShow, std::function<void()> onComplete) = 0;
    virtual Asset<AudioClip> SoundOf(const CustomAnimation& animation, bool /*toShow*/) const {
        return animation.Sound;
    }

    bool _isInTransition = false;

private:
    Routine PlayOwn(CustomAnimation animation, Asset<AudioClip> sound, std::function<void()> onEnd);
    std::function<void()> Ending(std::function<void()> onEnd);

    bool _addCustomHideAnimation = false, _addCustomShowAnimation = false;
    CustomAnimation _hideAnimation, _showAnimation;

    InputLock::Token _inputLock;
};
