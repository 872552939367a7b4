#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/ui/graphic.h"

#include <boost/describe/enum.hpp>

#include <optional>

// How a control shows its state: not at all, by colours laid over its picture, by other sprites, or by the
// clips "Normal", "Hovered", "Pressed" and "Disabled" of the Animator on its object.
enum class StateLook { None, Colors, Sprites, Clips };
BOOST_DESCRIBE_ENUM(StateLook, None, Colors, Sprites, Clips)

struct StateColors {
    Color normal, hovered{0.94f, 0.94f, 0.94f, 1}, pressed{0.78f, 0.78f, 0.78f, 1}, disabled{0.78f, 0.78f, 0.78f, 0.5f};
    float fadeSeconds = 0.1f;
};
BOOST_DESCRIBE_STRUCT(StateColors, (), (normal, hovered, pressed, disabled, fadeSeconds))

struct StateSprites {  // the normal one is the picture's own; missing ones change nothing
    Asset<Sprite> hovered, pressed, disabled;
};
BOOST_DESCRIBE_STRUCT(StateSprites, (), (hovered, pressed, disabled))

// The base of all controls: knows whether it can be used now and shows how the player touches it.
class Selectable : public Component, public IPointerEnter, public IPointerExit, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(Selectable, (Component), (SetInteractable), (),
                         (_interactable, _look, _picture, _colors, _sprites, _pressedScale))

public:
    enum class State { Normal, Hovered, Pressed, Disabled };

    bool IsInteractable() const;  // together with the canvas groups above it
    void SetInteractable(bool interactable);
    State GetState() const;

    void OnPointerEnter(const PointerEvent&) override { _isHovered = true; }
    void OnPointerExit(const PointerEvent&) override { _isHovered = false; }
    void OnPointerDown(const PointerEvent&) override { _isPressed = true; }
    void OnPointerUp(const PointerEvent&) override { _isPressed = false; }

protected:
    void OnCreated() override;
    void OnLateUpdate() override;
    void OnDisabled() override;
    bool IsPressed() const { return _isPressed; }

private:
    void Show(State state, bool atOnce);
    void Swell(bool isPressed, bool atOnce);
    Graphic* Picture() const;

    bool _interactable = true;
    StateLook _look = StateLook::Colors;
    Ref<Graphic> _picture;  // none: the one on its object
    StateColors _colors;
    StateSprites _sprites;
    float _pressedScale = 1;  // of its object. Not below 1: the finger would slip off the edge

    bool _isHovered = false, _isPressed = false;
    std::optional<State> _shown;
    Vec3 _size{1, 1, 1};  // when it isn't pressed
};
