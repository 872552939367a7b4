#include "engine/drawing/mesh_renderer.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

void MeshRenderer::Draw(Painter& painter) {
    Mesh& mesh = Mesh::Scratch();
    mesh.vertices = _mesh.vertices;
    mesh.MoveTo(Object().ToWorld());
    painter.Triangles(_texture.get(), mesh.vertices, _mesh.indices, _blend);
}

REGISTER_COMPONENT(MeshRenderer);
