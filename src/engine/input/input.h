#pragma once

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/base/service.h"

#include <cstdint>
#include <deque>
#include <optional>
#include <string>
#include <vector>

enum class TouchPhase { None, Began, Moved, Stationary, Ended };

enum class Key {
    Other,
    Enter,
    Escape,
    Back,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    A,
    C,
    V,
    X
};

struct KeyPress {
    Key key = Key::Other;
    bool alt = false, control = false, shift = false;
    bool isRepeat = false;  // comes again because the key is still held
    friend bool operator==(const KeyPress&, const KeyPress&) = default;
};

// What the player does with pointer and keyboard, sampled once a frame: nothing here changes within a
// frame. The pointer is the mouse or the first finger. Points of the screen are pixels from the lower
// left corner of the window.
class Input : public Service<Input> {
public:
    // The pointer. After a finger is lifted it stays where it was.
    Vec2 Position() const { return _position; }  // in the world
    Vec2 Delta() const { return _delta; }        // since the last frame, in the world
    Vec2 ScreenPosition() const { return _screenPosition; }
    bool IsHeld() const { return _isHeld; }
    bool WasPressed() const { return _wasPressed; }    // in this frame
    bool WasReleased() const { return _wasReleased; }  // likewise; never both
    bool IsTouch() const { return _isTouch; }
    bool IsPointing() const;  // there is a mouse, or a finger that touches or was lifted in this frame
    TouchPhase Phase() const;
    float Wheel() const { return _wheel; }  // turned in this frame, away from the player

    // The keyboard.
    const std::vector<KeyPress>& Keys() const { return _keys; }  // gone down in this frame
    bool WasPressed(Key key) const;
    bool WasAltEnterPressed() const;
    const std::string& Typed() const { return _typed; }  // text entered in this frame
    void BeginTyping();                                  // shows a phone's keyboard
    void EndTyping();

    // The window.
    bool HasFocus() const { return _hasFocus; }
    bool IsQuitWanted() const { return _isQuitWanted; }
    Event<bool> FocusChanged;

    // How the camera last showed the world.
    void SetView(const Affine& screenToWorld) { _view = screenToWorld; }
    Vec2 ToWorld(Vec2 screen) const { return _view.Point(screen); }
    Vec2 ToScreen(Vec2 world) const { return _view.InversePoint(world); }

    // What happens to the game, told by the window or by a test in the order in which it happened. The
    // next frames hear of it, of one change of the button at a time.
    void MovePointer(Vec2 screen) { _coming.push_back({Happening::Move, screen}); }
    void PressPointer() { _coming.push_back({Happening::Press}); }
    void ReleasePointer() { _coming.push_back({Happening::Release}); }
    void BeginTouch(Vec2 screen) { _coming.push_back({Happening::BeginTouch, screen}); }
    void MoveTouch(Vec2 screen) { _coming.push_back({Happening::MoveTouch, screen}); }
    void EndTouch() { _coming.push_back({Happening::EndTouch}); }
    void TurnWheel(float away) { _coming.push_back({Happening::Wheel, {0, away}}); }
    void PressKey(KeyPress key) { _coming.push_back({.kind = Happening::Key, .key = key}); }
    void Type(std::string text) { _coming.push_back({.kind = Happening::Text, .text = std::move(text)}); }
    void SetFocus(bool focus) { _coming.push_back({.kind = Happening::Focus, .flag = focus}); }
    void WantQuit() { _coming.push_back({Happening::Quit}); }

    void Sample();

    // A drag that came too early happens once more. What the player does meanwhile comes after it.
    void RepeatDrag(Vec2 from, Vec2 to);

private:
    struct Happening {
        enum Kind { Move, Press, Release, BeginTouch, MoveTouch, EndTouch, Wheel, Key, Text, Focus, Quit } kind;
        Vec2 point;
        KeyPress key;
        std::string text;
        bool flag = false;
    };

    void ListenToWindow();
    void Hear(const Happening& happening);
    void SetHeld(bool held, bool byTouch);

    std::deque<Happening> _coming;
    std::deque<Happening> _repeated;      // one of them each frame
    std::optional<std::int64_t> _finger;  // the one that is the pointer

    Affine _view{.origin = {-683, -384}};  // until a camera says otherwise: one pixel is one unit
    Vec2 _screenPosition, _position, _delta;
    bool _isHeld = false, _wasPressed = false, _wasReleased = false;
    bool _isTouch = false, _hasMouse = false;
    float _wheel = 0;
    std::vector<KeyPress> _keys;
    std::string _typed;
    bool _hasFocus = true, _isQuitWanted = false;
};
