/*
 * Works out each frame how much height the picture leaves free, then places the edges, shrinks the
 * area within and scales the picture to match.
 */
#include "interface/letterbox.h"

#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

#include <algorithm>

void Letterbox::OnUpdate() { Frame(Room()); }

float Letterbox::Room() const {
    const Camera* camera = Camera::Main();
    if (!_picture && !(camera && camera->KeepsWidth())) return 0;
    const Vec2 screen = Object().Need<UiRect>().Size();
    // If Widest were 2, a screen of 1000 by 700 would leave (700 - 500) / 2 = 100 above and below.
    return std::max((screen.y - screen.x / View::Widest) / 2, 0.f);
}

void Letterbox::Frame(float room) {
    const Vec2 screen = Object().Need<UiRect>().Size();
    for (const auto& [edge, direction] : {std::pair{_above, -1}, {_below, 1}}) {
        if (!edge) continue;
        edge->Object().SetActive(room >= 1);
        edge->SetAnchoredPosition({0, room * static_cast<float>(direction)});
        // The piece is turned, so its height has to span the screen's width.
        const float scale = screen.x / edge->Size().y;
        edge->Object().SetLocalScale({scale, scale, 1});
    }
    if (_within) _within->SetSizeDelta({0, -2 * room});
    const float scale = 1 - 2 * room / screen.y;
    if (_picture) _picture->Object().SetLocalScale({scale, scale, 1});
}

REGISTER_COMPONENT(Letterbox);
