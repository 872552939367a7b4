#include "engine/input/input.h"

#include <algorithm>

void Input::Sample() {
    ListenToWindow();

    _wasPressed = _wasReleased = false;
    _wheel = 0;
    _keys.clear();
    _typed.clear();
    const bool isRepeating = !_repeated.empty();
    std::deque<Happening>& happenings = isRepeating ? _repeated : _coming;
    while (!happenings.empty() && !_wasPressed && !_wasReleased) {
        const Happening happening = std::move(happenings.front());
        happenings.pop_front();
        const bool isPress = happening.kind == Happening::Press || happening.kind == Happening::BeginTouch;
        if (isRepeating && isPress) _isHeld = false;  // it may still be, and begins anew
        Hear(happening);
        if (isRepeating) break;
    }

    const Vec2 former = _position;
    _position = ToWorld(_screenPosition);
    const bool isNewTouch = _isTouch && _wasPressed;  // it did not travel here from the last one
    _delta = isNewTouch ? Vec2{} : _position - former;
}

void Input::RepeatDrag(Vec2 from, Vec2 to) {
    const bool byTouch = _isTouch;
    if (!byTouch) _repeated.push_back({Happening::Move, from});
    _repeated.push_back({byTouch ? Happening::BeginTouch : Happening::Press, from});
    const bool isTap = from == to;
    for (const float way : {0.f, 0.f, 0.1f, 0.4f, 0.7f, 1.f, 1.f, 1.f})  // nobody sets out at once
        if (!isTap) _repeated.push_back({byTouch ? Happening::MoveTouch : Happening::Move, Lerp(from, to, way)});
    if (!_isHeld) _repeated.push_back({byTouch ? Happening::EndTouch : Happening::Release});
}

void Input::Hear(const Happening& happening) {
    switch (happening.kind) {
        case Happening::Move:
            _screenPosition = happening.point;
            _isTouch = false;
            _hasMouse = true;
            break;
        case Happening::Press:
            SetHeld(true, false);
            break;
        case Happening::Release:
            SetHeld(false, false);
            break;
        case Happening::BeginTouch:
            _screenPosition = happening.point;
            SetHeld(true, true);
            break;
        case Happening::MoveTouch:
            _screenPosition = happening.point;
            break;
        case Happening::EndTouch:
            SetHeld(false, true);
            break;
        case Happening::Wheel:
            _wheel += happening.point.y;
            break;
        case Happening::Key:
            _keys.push_back(happening.key);
            break;
        case Happening::Text:
            _typed += happening.text;
            break;
        case Happening::Quit:
            _isQuitWanted = true;
            break;
        case Happening::Focus:
            if (_hasFocus == happening.flag) break;
            _hasFocus = happening.flag;
            if (!_hasFocus && _isHeld) SetHeld(false, _isTouch);  // nobody would tell of the release
            FocusChanged(_hasFocus);
            break;
    }
}

void Input::SetHeld(bool held, bool byTouch) {
    _isTouch = byTouch;
    if (_isHeld == held) return;
    _isHeld = held;
    (held ? _wasPressed : _wasReleased) = true;
}

bool Input::IsPointing() const { return _isTouch ? _isHeld || _wasReleased : _hasMouse; }

TouchPhase Input::Phase() const {
    if (!_isTouch) return TouchPhase::None;
    if (_wasPressed) return TouchPhase::Began;
    if (_wasReleased) return TouchPhase::Ended;
    if (!_isHeld) return TouchPhase::None;
    return _delta == Vec2{} ? TouchPhase::Stationary : TouchPhase::Moved;
}

bool Input::WasPressed(Key key) const {
    return std::any_of(_keys.begin(), _keys.end(), [&](const KeyPress& k) { return k.key == key && !k.isRepeat; });
}

bool Input::WasAltEnterPressed() const {
    return std::any_of(_keys.begin(), _keys.end(),
                       [](const KeyPress& k) { return k.key == Key::Enter && k.alt && !k.isRepeat; });
}
