#pragma once

#include "engine/drawing/screen.h"
#include "tests/driver/play.h"

struct ScreenShape {
    const char* name;
    Vec2 size;
};
constexpr ScreenShape Desktop{"1_desktop", {1366, 768}}, Tablet{"2_tablet", {1024, 768}}, Phone{"3_phone", {1707, 768}};

inline void Turn(Play& game, const ScreenShape& shape) {
    Screen::Get().SetSize(shape.size);
    game.Frames(3);
}
