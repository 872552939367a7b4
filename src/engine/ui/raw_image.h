#pragma once

#include "engine/assets/assets.h"
#include "engine/drawing/texture.h"
#include "engine/ui/graphic.h"

// Shows any texture, whole or in part: photos made in play, films.
class RawImage final : public Graphic {
    BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (), (), (_texture, _uvRect))

public:
    void SetTexture(const Asset<Texture>& texture) { _texture = texture; }
    void SetUvRect(const Box& part) { _uvRect = part; }
    Vec2 NativeSize() const override { return _texture ? _texture->Size() * _uvRect.Size() : Vec2{}; }

protected:
    void Paint(Painter& painter) const override;

private:
    Asset<Texture> _texture;
    Box _uvRect{{0, 0}, {1, 1}};
};

// An invisible area that catches the pointer.
class EmptyGraphic final : public Graphic {
    BOOST_DESCRIBE_CLASS(EmptyGraphic, (Graphic), (), (), ())

protected:
    void Paint(Painter&) const override {}
};
