#include "engine/ui/image.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

// The part of its rectangle that a picture with its own proportions takes.
Box Image::PictureBox() const {
    const Box box = LocalBox();
    const Vec2 own = NativeSize(), room = box.Size();
    if (!_preserveAspect || own.x <= 0 || own.y <= 0) return box;
    return Box::Around(box.Middle(), own * std::min(room.x / own.x, room.y / own.y));
}

void Image::Paint(Painter& painter) const {
    const Box box = PictureBox();
    const Sprite* sprite = _stateSprite ? _stateSprite.get() : _sprite.get();
    Mesh& mesh = Mesh::Scratch();
    if (sprite)
        sprite->AddTo(mesh, box, ShownColor(), _type, 1 / std::max(_pixelsPerUnitMultiplier, 0.01f));
    else
        mesh.AddQuad(box, {}, ShownColor());
    Cut(mesh, box);
    if (_effect) _effect(mesh);
    mesh.MoveTo(Object().ToWorld());
    painter.Triangles(sprite ? sprite->texture.get() : nullptr, mesh.vertices, mesh.indices);
}

REGISTER_COMPONENT(Image);
