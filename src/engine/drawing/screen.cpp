#include "engine/drawing/screen.h"

void Screen::SetSize(Vec2 size) {
    if (size == _size || size.x < 1 || size.y < 1) return;  // a hidden window has no size
    _size = size;
    OnResized();
}

void Screen::SetSafeArea(const Box& area) {
    if (area == SafeArea()) return;
    _safeArea = area;
    OnResized();
}
