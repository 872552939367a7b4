#include "engine/drawing/sprite_renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void SpriteRenderer::SetFill(SpriteFill fill, Vec2 size) {
    _fill = fill;
    _size = size;
}

Box SpriteRenderer::LocalBounds() const {
    if (!_sprite) return {};
    const Vec2 own = _sprite->Size();
    return _sprite->BoundsOf({_size.x > 0 ? _size.x : own.x, _size.y > 0 ? _size.y : own.y});
}

Box SpriteRenderer::Bounds() const { return Object().ToWorld().BoundsOf(LocalBounds()); }

void SpriteRenderer::Draw(Painter& painter) {
    if (!_sprite || _color.a <= 0) return;
    Mesh& mesh = Mesh::Scratch();
    _sprite->AddTo(mesh, LocalBounds(), _color, _fill);
    Cut(mesh, LocalBounds());
    if (_effect) _effect(mesh);
    mesh.MoveTo(Object().ToWorld());
    painter.Triangles(_sprite->texture.get(), mesh.vertices, mesh.indices,
                      _isAdditive ? Blend::Additive : Blend::Normal);
}

REGISTER_COMPONENT(SpriteRenderer);
