#include "minigames/wooden_hand/alphabet_note.h"

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

namespace {

// The input is locked until it has faded, however that ends.
void FadeNote(Component& note, bool isVisible, float seconds) {
    const Ref<SceneObject> object = &note.Object();
    const Ref<CanvasGroup> group = CanvasGroup::Of(*object);
    Tween::KillAllOf(group);
    object->SetActive(true);
    if (seconds > 0) {
        const InputLock::Token lock = InputLock::Get().Take(&note);
        Tween::Fade(group, isVisible ? 1 : 0, seconds).OnComplete([object, isVisible, lock] {
            object->SetActive(isVisible);
        });
    } else {
        group->SetAlpha(isVisible ? 1 : 0);
        object->SetActive(isVisible);
    }
}

}  // namespace

// ---- open

void MmgFingerpositionBigAlphaNote::Init(MmgFingerpositionSmallAlphaNote* smallAlphaNote, float animationTime) {
    _smallAlphaNote = smallAlphaNote;
    _animationTime = animationTime;
}

void MmgFingerpositionBigAlphaNote::SetVisible(bool isVisible, bool isWithAnimation) {
    FadeNote(*this, isVisible, isWithAnimation ? _animationTime : 0);
}

void MmgFingerpositionBigAlphaNote::OnPointerDown(const PointerEvent&) {
    if (_smallAlphaNote) _smallAlphaNote->Close(true);
}

// ---- folded

void MmgFingerpositionSmallAlphaNote::OnCreated() {
    _bigAlphaNote->Init(this, _animationTime);
    _bigAlphaNote->SetVisible(false, false);  // the scene may have left it open
}

void MmgFingerpositionSmallAlphaNote::SetVisible(bool isVisible, bool isWithAnimation) {
    FadeNote(*this, isVisible, isWithAnimation ? _animationTime : 0);
}

void MmgFingerpositionSmallAlphaNote::Open(bool isWithAnimation) {
    if (!isOpened) Show(true, isWithAnimation);
}

void MmgFingerpositionSmallAlphaNote::Close(bool isWithAnimation) {
    if (isOpened) Show(false, isWithAnimation);
}

void MmgFingerpositionSmallAlphaNote::Show(bool isOpen, bool isWithAnimation) {
    isOpened = isOpen;
    SetVisible(!isOpen, isWithAnimation);
    _bigAlphaNote->SetVisible(isOpen, isWithAnimation);
    (isOpen ? _openSound : _closeSound).PlayRandomClip();
}

REGISTER_COMPONENT(MmgFingerpositionBigAlphaNote);
REGISTER_COMPONENT(MmgFingerpositionSmallAlphaNote);
