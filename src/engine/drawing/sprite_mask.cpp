#include "engine/drawing/sprite_mask.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void SpriteMask::Open(Painter& painter) const { painter.BeginLayer(); }

void SpriteMask::Close(Painter& painter) const {
    painter.BeginLayer();
    if (_sprite) {
        Mesh& mesh = Mesh::Scratch();
        const Vec2 own = _sprite->Size();
        _sprite->AddTo(mesh, _sprite->BoundsOf({_size.x > 0 ? _size.x : own.x, _size.y > 0 ? _size.y : own.y}), {});
        mesh.MoveTo((_place ? *_place : Object()).ToWorld());
        painter.Triangles(_sprite->texture.get(), mesh.vertices, mesh.indices);
    }
    painter.EndLayer(1, _isHole ? Blend::Erase : Blend::Mask);
    painter.EndLayer();
}

REGISTER_COMPONENT(SpriteMask);
