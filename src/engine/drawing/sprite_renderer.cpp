#include "engine/drawing/sprite_renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void SpriteRenderer::SetFlip(bool x, bool y) {
    _flipX = x;
    _flipY = y;
}

void SpriteRenderer::SetFill(SpriteFill fill, Vec2 size) {
    _fill = fill;
    _size = size;
}

Box SpriteRenderer::LocalBounds() const {
    if (!_sprite) return {};
    const Vec2 own = _sprite->Size();
    return _sprite->BoundsOf({_size.x > 0 ? _size.x : own.x, _size.y > 0 ? _size.y : own.y});
}

Affine SpriteRenderer::Place() const {
    return Object().ToWorld() * Affine{{_flipX ? -1.0f : 1.0f, 0}, {0, _flipY ? -1.0f : 1.0f}};
}

Box SpriteRenderer::Bounds() const { return Place().BoundsOf(LocalBounds()); }

bool SpriteRenderer::IsOpaqueAt(Vec2 world) const {
    if (!_sprite) return false;
    const Vec2 place = Place().InversePoint(world);
    if (_fill != SpriteFill::Stretched) return LocalBounds().Contains(place);
    return _sprite->AlphaAt(place, LocalBounds()) > 0.1f;
}

void SpriteRenderer::Draw(Painter& painter) {
    if (!_sprite || _color.a <= 0) return;
    Mesh& mesh = Mesh::Scratch();
    _sprite->AddTo(mesh, LocalBounds(), _color, _fill);
    if (_effect) _effect(mesh);
    mesh.MoveTo(Place());
    painter.Triangles(_sprite->texture.get(), mesh.vertices, mesh.indices,
                      _isAdditive ? Blend::Additive : Blend::Normal);
}

REGISTER_COMPONENT(SpriteRenderer);
