#include "scenes/hit_shapes.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "scenes/zz_controller.h"

// ---- by the picture

namespace {

float AlphaAt(const Sprite& sprite, const Box& bounds, Vec2 place) {
    const Vec2 size = bounds.Size();
    if (!bounds.Contains(place) || size.x == 0 || size.y == 0) return 0;
    const Vec2 part{(place.x - bounds.min.x) / size.x, (bounds.max.y - place.y) / size.y};
    const Box uv = sprite.Uv();
    return sprite.texture->AlphaAt(uv.min + uv.Size() * part);
}

}  // namespace

void UIRaycastHandler::OnEnabled() {
    if (_image) return;
    auto* image = Object().Get<Image>();
    if (!image) return Report::Error("Required image component not found! " + Object().Path());
    if (!image->GetSprite()) return Report::Error("Image component has no sprite! " + Object().Path());
    _image = image;
}

bool UIRaycastHandler::TakesHit(Vec2 world) const {
    constexpr float Visible = 0.1f;
    if (!_image || !_image->GetSprite()) return true;
    return AlphaAt(*_image->GetSprite(), _image->LocalBox(), Object().ToWorld().InversePoint(world)) > Visible;
}

// ---- by a collider

namespace {

Vec2 SizeOf(const SceneObject& object) {
    const auto* rect = object.Get<UiRect>();
    return rect ? rect->SizeDelta() : Vec2{};
}

bool IsInTriangle(Vec2 p, Vec2 a, Vec2 b, Vec2 c) {
    const auto side = [&](Vec2 from, Vec2 to) {
        return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x);
    };
    const float ab = side(a, b), bc = side(b, c), ca = side(c, a);
    return (ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0);
}

}  // namespace

// While its close-up still grows, the shape would be too small.
void UIRaycastHandlerCollider2D::OnStarted() {
    auto* zone = PlayerInfo::Instance ? dynamic_cast<ZZController*>(PlayerInfo::Instance->ActiveZone().Get()) : nullptr;
    if (!zone || !zone->IsTransitioning()) return Capture();
    _waitingForZone = zone->OnOpen().Listen([this] {
        _waitingForZone.End();
        Capture();
    });
}

void UIRaycastHandlerCollider2D::Capture() {
    _cachedSize = SizeOf(Object());
    auto* collider = Object().Get<Collider2D>();
    if (!collider) return Report::Error("Not found collider component! " + Object().Path());
    _cachedMesh = collider->Triangles();
    for (Vec2& corner : _cachedMesh) corner = Object().ToWorld().InversePoint(corner);
    if (_autoDestroyCollider) World::Get().Destroy(*collider);
}

bool UIRaycastHandlerCollider2D::TakesHit(Vec2 world) const {
    if (_cachedMesh.empty()) return true;
    Vec2 place = Object().ToWorld().InversePoint(world);
    const Vec2 size = SizeOf(Object());
    if (size.x != 0 && size.y != 0) place = place * _cachedSize / size;
    for (std::size_t i = 0; i + 2 < _cachedMesh.size(); i += 3)
        if (IsInTriangle(place, _cachedMesh[i], _cachedMesh[i + 1], _cachedMesh[i + 2])) return true;
    return false;
}

REGISTER_COMPONENT(UIRaycastHandler);
REGISTER_COMPONENT(UIRaycastHandlerCollider2D);
