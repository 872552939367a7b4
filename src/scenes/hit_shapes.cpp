#include "scenes/hit_shapes.h"

#include "core/helpers.h"
#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/physics/collider.h"
#include "engine/reflection/json.h"
#include "engine/reflection/reading.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "scenes/zz_controller.h"

#include <algorithm>

// ---- by the picture

namespace {

float AlphaAt(const Sprite& sprite, const Box& bounds, Vec2 place) {
    const Vec2 size = bounds.Size();
    if (!bounds.Contains(place) || size.x == 0 || size.y == 0) return 0;
    const Vec2 part{(place.x - bounds.min.x) / size.x, (bounds.max.y - place.y) / size.y};
    const Box uv = sprite.Uv();
    return sprite.texture->AlphaAt(uv.min + uv.Size() * part);
}

class OutlineReading final : public Reading {
public:
    explicit OutlineReading(const std::string& picture) : _picture(picture) {}

private:
    void Tell(const std::string& place, const std::string& problem) override {
        Report::Error(_picture + ".json: outlines" + place + ": " + problem);
    }

    std::string _picture;
};

// An odd number of edges lies to the right of it.
bool IsPointInPolygon(const std::vector<Vec2>& polygon, Vec2 p) {
    bool isInside = false;
    for (std::size_t i = 0, former = polygon.size() - 1; i < polygon.size(); former = i++) {
        const Vec2 to = polygon[i], from = polygon[former];
        if ((to.y > p.y) != (from.y > p.y) && p.x < to.x + (from.x - to.x) * (p.y - to.y) / (from.y - to.y))
            isInside = !isInside;
    }
    return isInside;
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
    const Sprite& sprite = *_image->GetSprite();
    const Box bounds = _image->PictureBox();
    const Vec2 place = Object().ToWorld().InversePoint(world), size = bounds.Size();
    if (_outlined != _image->GetSprite()) ReadOutlines(_image->GetSprite());
    if (_outlines.empty()) return AlphaAt(sprite, bounds, place) > Visible;
    if (size.x == 0 || size.y == 0) return false;
    const Vec2 fromPivot = ((place - bounds.min) / size - sprite.pivot) * sprite.Size();
    return std::any_of(_outlines.begin(), _outlines.end(),
                       [&](const Outline& outline) { return IsPointInPolygon(outline, fromPivot); });
}

// A picture that comes later brings its own.
void UIRaycastHandler::ReadOutlines(const Asset<Sprite>& sprite) const {
    _outlined = sprite;
    _outlines.clear();
    std::string none;
    const std::string key = Assets::Get().KeyOf(sprite.get());
    const Asset<Json> notes = key.empty() ? nullptr : Assets::Get().Load<Json>(key, none);
    const Json* outlines = notes ? notes->Find("outlines") : nullptr;
    if (!outlines) return;
    OutlineReading reading(key);
    reflection::TypeOf<std::vector<Outline>>().Read(&_outlines, *outlines, reading);
}

// ---- by a collider

namespace {

Vec2 SizeOf(const SceneObject& object) {
    const auto* rect = object.Get<UiRect>();
    return rect ? rect->SizeDelta() : Vec2{};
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
    for (const Vec2 corner : collider->Triangles()) {
        _cachedMesh.indices.push_back(static_cast<int>(_cachedMesh.vertices.size()));
        _cachedMesh.vertices.push_back({.position = Object().ToWorld().InversePoint(corner)});
    }
    if (_autoDestroyCollider) World::Get().Destroy(*collider);
}

bool UIRaycastHandlerCollider2D::TakesHit(Vec2 world) const {
    if (_cachedMesh.vertices.empty()) return true;
    Vec2 place = Object().ToWorld().InversePoint(world);
    const Vec2 size = SizeOf(Object());
    if (size.x != 0 && size.y != 0) place = place * _cachedSize / size;
    return MeshExtensions::IsContainsPoint(_cachedMesh, place);
}

REGISTER_COMPONENT(UIRaycastHandler);
REGISTER_COMPONENT(UIRaycastHandlerCollider2D);
