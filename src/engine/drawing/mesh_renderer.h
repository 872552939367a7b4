#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/sorted_drawable.h"
#include "engine/drawing/texture.h"

// Triangles of any form, relative to its object.
class MeshRenderer : public SortedDrawable {
    BOOST_DESCRIBE_CLASS(MeshRenderer, (SortedDrawable), (), (), (_texture))

public:
    Mesh& Content() { return _mesh; }  // free to be changed at any time
    void SetTexture(const Asset<Texture>& texture) { _texture = texture; }
    void SetBlend(Blend blend) { _blend = blend; }

    void Draw(Painter& painter) override;

private:
    Mesh _mesh;
    Asset<Texture> _texture;
    Blend _blend = Blend::Normal;
};
