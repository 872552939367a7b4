#include "scenes/notes/note_part.h"

#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"

void NotePart::ForgetMissingAnimations() {
    const auto check = [this](bool& isSwitchedOn, const CustomAnimation& own) {
        if (!isSwitchedOn || (own.Animator && own.Animator->FindClip(own.Clip))) return;
        Report::Warning(Object().Path() + ": animation clip " + own.Clip + " not found!");
        isSwitchedOn = false;
    };
    check(_addCustomHideAnimation, _hideAnimation);
    check(_addCustomShowAnimation, _showAnimation);
}

void NotePart::UndoHiding() {
    if (_addCustomHideAnimation && _hideAnimation.Animator) _hideAnimation.Animator->ResetToDefaults();
}

void NotePart::HoldInput() {
    _isInTransition = true;
    _inputLock = InputLock::Get().Take(this);
}

std::function<void()> NotePart::Ending(std::function<void()> onEnd) {
    return [this, onEnd = std::move(onEnd)] {
        _isInTransition = false;
        _inputLock.Release();
        if (onEnd) onEnd();
    };
}

// What lies on a sheet that has gone, or in a folder that is switched off, has nobody to watch it and would never end.
void NotePart::Transit(bool toShow, std::function<void()> onEnd) {
    if (!Object().IsActiveInHierarchy()) {
        if (onEnd) onEnd();
        return;
    }
    HoldInput();
    const CustomAnimation& own = toShow ? _showAnimation : _hideAnimation;
    if (toShow ? _addCustomShowAnimation : _addCustomHideAnimation)
        StartRoutine(PlayOwn(own, SoundOf(own, toShow), Ending(std::move(onEnd))));
    else
        PerformStandardTransition(toShow, Ending(std::move(onEnd)));
}

void NotePart::Transit(Tween movement, std::function<void()> onEnd) {
    HoldInput();
    movement.TiedTo(Ref<const SceneObject>(Object())).OnComplete(Ending(std::move(onEnd)));
}

Routine NotePart::PlayOwn(CustomAnimation animation, Asset<AudioClip> sound, std::function<void()> onEnd) {
    if (sound) AudioSystem::PlayEffectSound(sound);
    const Asset<AnimationClip> clip = animation.Animator ? animation.Animator->FindClip(animation.Clip) : nullptr;
    if (clip) {
        animation.Animator->Play(animation.Clip);
        co_await Seconds(clip->length);
    } else {
        Report::Warning(Object().Path() + ": there is no clip '" + animation.Clip + "' to come or go by");
    }
    onEnd();
}

void NotePart::OnDisabled() {
    for (const CustomAnimation* own : {&_hideAnimation, &_showAnimation})
        if (own->Animator) own->Animator->ResetToDefaults();
    _isInTransition = false;
    _inputLock.Release();
}
