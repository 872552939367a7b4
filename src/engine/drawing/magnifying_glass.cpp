#include "engine/drawing/magnifying_glass.h"

#include "engine/drawing/renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

// About its own middle, so that what is there stays where it is.
void MagnifyingGlass::Draw(Painter& painter) {
    const Vec2 middle = Object().Position();
    if (auto* renderer = dynamic_cast<Renderer*>(&painter))
        renderer->DrawAgain(*this, {{_times, 0}, {0, _times}, middle * (1 - _times)});
}

void OnlyMagnified::Open(Painter& painter) const {
    const auto* renderer = dynamic_cast<const Renderer*>(&painter);
    if (renderer && renderer->IsDrawingAgain())
        painter.PushClip({{-1e6f, -1e6f}, {1e6f, 1e6f}});
    else
        painter.PushClip({});
}

void OnlyMagnified::Close(Painter& painter) const { painter.PopClip(); }

REGISTER_COMPONENT(MagnifyingGlass);
REGISTER_COMPONENT(OnlyMagnified);
