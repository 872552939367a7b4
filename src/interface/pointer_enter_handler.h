#pragma once

#include "engine/animation/tintable.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "interface/cursor_manager.h"
#include "interface/resting_pointer.h"

class ParticleSystem;

// What the player sees and hears when the pointer comes over something: a highlight, sparks, a sound.
class PointerEnterHandler final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(PointerEnterHandler, (Component), (), (),
                         (_cursorType, _isInterface, _focusObject, _focusParticles, _playSound, _pointerEnterSound))

public:
    static PointerEnterHandler& Of(SceneObject& object);  // which gets one if it has none

    CURSORTYPE CursorType() const { return _cursorType; }
    void SetCursorType(CURSORTYPE type) { _cursorType = type; }
    SceneObject* FocusObject() const { return _focusObject.Get(); }
    void SetFocusObject(const Ref<SceneObject>& object) { _focusObject = object; }

    void LetGo();  // what was chosen or carried; its light goes out, though the pointer may rest there

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void ShowCursor(CURSORTYPE type, bool isOverInterface) const;
    void FadeFocus(bool isIn);
    Routine Fade(Ref<Tintable> picture, bool isIn);

    CURSORTYPE _cursorType = CURSORTYPE::DEFAULT;
    bool _isInterface = false;
    Ref<SceneObject> _focusObject;
    List<Ref<ParticleSystem>> _focusParticles;
    bool _playSound = false;
    Asset<AudioClip> _pointerEnterSound;  // the usual one if it isn't set

    bool _isCursorInside = false;
    RestingPointer _letGo;
};
