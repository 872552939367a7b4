#include "engine/ui/raw_image.h"

#include "engine/drawing/mesh.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void RawImage::Paint(Painter& painter) const {
    Mesh& mesh = Mesh::Scratch();
    mesh.AddQuad(LocalBox(), _uvRect, ShownColor());
    mesh.MoveTo(Object().ToWorld());
    painter.Triangles(_texture.get(), mesh.vertices, mesh.indices);
}

REGISTER_COMPONENT(RawImage);
REGISTER_COMPONENT(EmptyGraphic);
