#pragma once

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/base/service.h"

#include <memory>
#include <optional>

struct Sprite;

// What the game is shown on: the window's inside, or a whole screen. Without any it is a picture of the
// design's size, so that places can be reckoned in tests.
class Screen : public Service<Screen> {
public:
    Vec2 Size() const { return _size; }  // in pixels
    float Aspect() const { return _size.x / _size.y; }
    void SetSize(Vec2 size);  // by whoever shows it
    Event<> OnResized;        // or safe elsewhere

    int RefreshRate() const { return _refreshRate; }  // pictures a second
    void SetRefreshRate(int rate) { _refreshRate = rate; }

    // The part, in pixels from the lower left, that no notch or rounded corner hides.
    Box SafeArea() const { return _safeArea.value_or(Box{{}, _size}); }
    void SetSafeArea(const Box& area);

    bool IsFull() const { return _isFull; }
    void SetFull(bool full) { _isFull = full; }  // the window follows with the next frame

    float Brightness() const { return _brightness; }  // of everything; 1: as drawn, 2: twice as bright
    void SetBrightness(float brightness) { _brightness = brightness; }

    // The mouse pointer's picture and the point of it, from the upper left, that points. None: the system's own.
    struct Cursor {
        std::shared_ptr<Sprite> picture;
        Vec2 hotspot;
        friend bool operator==(const Cursor&, const Cursor&) = default;
    };
    const Cursor& GetCursor() const { return _cursor; }
    void SetCursor(std::shared_ptr<Sprite> picture, Vec2 hotspot) { _cursor = {std::move(picture), hotspot}; }
    bool IsCursorHidden() const { return _isCursorHidden; }
    void SetCursorHidden(bool isHidden) { _isCursorHidden = isHidden; }

private:
    Vec2 _size{1366, 768};
    int _refreshRate = 60;
    std::optional<Box> _safeArea;
    bool _isFull = false;
    float _brightness = 1;
    Cursor _cursor;
    bool _isCursorHidden = false;
};
