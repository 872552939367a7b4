#include "engine/drawing/camera.h"

#include "engine/drawing/draw_order.h"
#include "engine/drawing/screen.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <vector>

namespace {

std::vector<Ref<Camera>> s_cameras;  // the one switched on last at the end

}  // namespace

// ---- views

View View::Current() {
    if (const Camera* camera = Camera::Main()) return camera->GetView();
    return {.viewport = ViewportFor(Screen::Get().Aspect())};
}

Box View::ViewportFor(float aspect) {
    const float width = std::min(1.0f, Widest / aspect), height = std::min(1.0f, aspect / Narrowest);
    return Box::Around({0.5f, 0.5f}, {width, height});
}

Box View::OnScreen() const {
    const Vec2 screen = Screen::Get().Size();
    return {viewport.min * screen, viewport.max * screen};
}

Box View::World() const {
    const Vec2 pixels = OnScreen().Size();
    return Box::Around(middle, {2 * size * pixels.x / pixels.y, 2 * size});
}

Box View::WorldOnScreen() const { return ToWorld().BoundsOf({{}, Screen::Get().Size()}); }

Affine View::ToScreen() const {
    const Box pixels = OnScreen();
    const float scale = pixels.Size().y / (2 * size);
    return {{scale, 0}, {0, scale}, pixels.Middle() - middle * scale};
}

Affine View::ToWorld() const {
    const Box pixels = OnScreen();
    const float scale = 2 * size / pixels.Size().y;
    return {{scale, 0}, {0, scale}, middle - pixels.Middle() * scale};
}

// ---- the camera

Camera* Camera::Main() {
    std::erase_if(s_cameras, [](const Ref<Camera>& camera) { return !camera || !camera->IsActiveAndEnabled(); });
    return s_cameras.empty() ? nullptr : s_cameras.back().Get();
}

void Camera::OnEnabled() {
    std::erase(s_cameras, Ref<Camera>(this));
    s_cameras.push_back(this);
    SetSort(_sortMode, _sortAxis);
}

View Camera::GetView() const {
    Box viewport = _viewport.value_or(View::ViewportFor(Screen::Get().Aspect()));
    viewport.min = {std::max(viewport.min.x, 0.0f), std::max(viewport.min.y, 0.0f)};
    viewport.max = {std::min(viewport.max.x, 1.0f), std::min(viewport.max.y, 1.0f)};
    const Vec2 size = viewport.Size();
    if (size.x <= 0 || size.y <= 0) viewport = {{0, 0}, {1, 1}};  // nothing of it lies on the screen
    const Vec2 pixels = viewport.Size() * Screen::Get().Size();
    const float missing = _keepsWidth ? std::max(View::Widest * pixels.y / pixels.x, 1.0f) : 1;
    return {Object().Position(), std::max(_size, 1.0f) * missing, viewport};
}

void Camera::SetSort(TransparencySort mode, const Vec3& axis) {
    _sortMode = mode;
    _sortAxis = axis;
    if (Main() == this) DrawOrder::Get().SetDepthAxis(mode == TransparencySort::CustomAxis ? axis : Vec3{0, 0, 1});
}

REGISTER_COMPONENT(Camera);
