#include "scenes/effects/hover_effects.h"

#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/toggle.h"

void AdditiveOnHover::Show(bool isShown) {
    if (AdditiveGO) AdditiveGO->SetActive(isShown);
}

// ---- on toggles

void AdditiveOnHoverToggle::OnCreated() {
    auto* toggle = Object().Get<Toggle>();
    if (toggle) toggle->OnValueChanged.Add(this, &AdditiveOnHoverToggle::OnValueChanged);
    _currentAdditiveGO = toggle && toggle->IsOn() ? AdditiveGOChecked : AdditiveGOUnchecked;
}

void AdditiveOnHoverToggle::OnValueChanged(bool value) {
    Show(false);
    _currentAdditiveGO = value ? AdditiveGOChecked : AdditiveGOUnchecked;
    Show(true);
}

void AdditiveOnHoverToggle::Show(bool isShown) {
    if (_currentAdditiveGO) _currentAdditiveGO->SetActive(isShown);
}

// ---- while pressed

bool ObjectHighlightOnPress::HasTarget() const {
    if (!_targetObject) Report::Warning("Target Object is Null: " + Object().Path());
    return bool(_targetObject);
}

Tintable* ObjectHighlightOnPress::Graphic() const {
    if (_spriteRenderer) return _spriteRenderer.Get();
    return _uiImage ? _uiImage.Get() : _targetObject->Get<Tintable>();
}

void ObjectHighlightOnPress::OnPointerDown(const PointerEvent&) {
    if (!HasTarget()) return;
    _targetObject->SetActive(true);
    _fade.Kill();  // the light may still be going out
    if (Tintable* graphic = Graphic(); graphic && _animateFade) _fade = Tween::Fade(graphic, 1, _fadeInDuration);
}

void ObjectHighlightOnPress::OnPointerUp(const PointerEvent&) {
    if (!HasTarget()) return;
    if (!_animateFade) return _targetObject->SetActive(false);
    _fade.Kill();
    if (Tintable* graphic = Graphic())
        _fade = Tween::Fade(graphic, 0, _fadeOutDuration).OnComplete([target = _targetObject] {
            if (target) target->SetActive(false);
        });
}

REGISTER_COMPONENT(AdditiveOnHover);
REGISTER_COMPONENT(AdditiveOnHoverToggle);
REGISTER_COMPONENT(ObjectHighlightOnPress);
