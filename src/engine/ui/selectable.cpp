#include "engine/ui/selectable.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"

#include <array>

bool Selectable::IsInteractable() const {
    return _interactable && IsEnabled() && CanvasGroup::IsInteractable(Object());
}

void Selectable::SetInteractable(bool interactable) { _interactable = interactable; }

Selectable::State Selectable::GetState() const {
    if (!IsInteractable()) return State::Disabled;
    return _isPressed ? State::Pressed : _isHovered ? State::Hovered : State::Normal;
}

Graphic* Selectable::Picture() const { return _picture ? _picture.Get() : Object().Get<Graphic>(); }

// What grows out of nothing as it opens begins at 0.
void Selectable::OnCreated() {
    if (Object().LocalScale().x != 0) _size = Object().LocalScale();
}

// Canvas groups may change the state from afar, so it is looked at in every frame.
void Selectable::OnLateUpdate() {
    const State state = GetState();
    if (_shown == state) return;
    Show(state, !_shown);
    _shown = state;
}

void Selectable::OnDisabled() {
    _isHovered = _isPressed = false;
    Show(IsEnabled() ? State::Normal : State::Disabled, true);
    _shown.reset();
}

void Selectable::Show(State state, bool atOnce) {
    const auto index = static_cast<std::size_t>(state);
    Graphic* picture = Picture();
    if (_look == StateLook::Colors && picture) {
        const std::array colors{_colors.normal, _colors.hovered, _colors.pressed, _colors.disabled};
        if (atOnce || _colors.fadeSeconds <= 0)
            picture->SetStateColor(colors[index]);
        else
            Tween::Value(*picture, &Graphic::StateColor, &Graphic::SetStateColor, colors[index], _colors.fadeSeconds)
                .Unscaled();
    } else if (_look == StateLook::Sprites) {
        const std::array sprites{Asset<Sprite>(), _sprites.hovered, _sprites.pressed, _sprites.disabled};
        if (auto* image = dynamic_cast<Image*>(picture)) image->SetStateSprite(sprites[index]);
    } else if (_look == StateLook::Clips) {
        const std::array names{"Normal", "Hovered", "Pressed", "Disabled"};
        auto* animator = Object().Get<Animator>();
        if (animator && animator->IsActiveAndEnabled()) animator->Play(names[index]);
    }
    if (_pressedScale != 1) Swell(state == State::Pressed, atOnce);
}

void Selectable::Swell(bool isPressed, bool atOnce) {
    constexpr float SwellTime = 0.06f, EaseOffTime = 0.22f;
    const Vec3 size = _size * (isPressed ? _pressedScale : 1);
    if (atOnce)
        Object().SetLocalScale(size);
    else if (Object().LocalScale().x != size.x)
        Tween::Scale(&Object(), size, isPressed ? SwellTime : EaseOffTime)
            .Ease(isPressed ? Ease::QuadOut : Ease::BackOut)
            .Unscaled();
}
