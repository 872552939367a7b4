#pragma once

#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Image;
class SpriteRenderer;
class Toggle;

// Shows an object, a light perhaps, while the pointer is over this one.
class AdditiveOnHover final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(AdditiveOnHover, (Component), (), (), (AdditiveGO))

public:
    void OnPointerEnter(const PointerEvent&) override { Show(true); }
    void OnPointerExit(const PointerEvent&) override { Show(false); }

protected:
    void OnDisabled() override { Show(false); }

private:
    void Show(bool isShown);

    Ref<SceneObject> AdditiveGO;
};

// The same for the toggle on its object, which has one for each of its states.
class AdditiveOnHoverToggle final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(AdditiveOnHoverToggle, (Component), (OnValueChanged), (),
                         (AdditiveGOChecked, AdditiveGOUnchecked))

public:
    void OnValueChanged(bool value);
    void OnPointerEnter(const PointerEvent&) override { Show(true); }
    void OnPointerExit(const PointerEvent&) override { Show(false); }

protected:
    void OnCreated() override;

private:
    void Show(bool isShown);

    Ref<SceneObject> AdditiveGOChecked, AdditiveGOUnchecked, _currentAdditiveGO;
};

// Shows an object while this one is pressed.
class ObjectHighlightOnPress final : public Component, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(ObjectHighlightOnPress, (Component), (), (),
                         (_targetObject, _animateFade, _fadeInDuration, _fadeOutDuration, _spriteRenderer, _uiImage))

public:
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

private:
    bool HasTarget() const;
    Tintable* Graphic() const;

    Ref<SceneObject> _targetObject;
    bool _animateFade = false;
    float _fadeInDuration = 0.5f, _fadeOutDuration = 0.5f;
    Ref<SpriteRenderer> _spriteRenderer;  // what fades; without either it is the target's own picture
    Ref<Image> _uiImage;
    Tween _fade;
};
