#include "interface/letterbox.h"

#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"

void Letterbox::OnUpdate() {
    const Camera* camera = Camera::Main();
    const Vec2 screen = Object().Need<UiRect>().Size();
    const float room = camera && camera->KeepsWidth() ? (screen.y - screen.x / View::Widest) / 2 : 0;
    for (const auto& [edge, direction] : {std::pair{_above, -1}, {_below, 1}}) {
        edge->Object().SetActive(room >= 1);
        edge->SetAnchoredPosition({0, room * static_cast<float>(direction)});
        const float scale = screen.x / edge->Size().y;
        edge->Object().SetLocalScale({scale, scale, 1});
    }
}

REGISTER_COMPONENT(Letterbox);
