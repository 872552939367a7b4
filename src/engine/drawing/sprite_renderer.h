#pragma once

#include "engine/animation/pictured.h"
#include "engine/animation/tintable.h"
#include "engine/assets/assets.h"
#include "engine/drawing/fill.h"
#include "engine/drawing/sorted_drawable.h"
#include "engine/drawing/sprite.h"

// A picture at its object's place.
class SpriteRenderer : public SortedDrawable, public Tintable, public Pictured, public Fillable {
    BOOST_DESCRIBE_CLASS(SpriteRenderer, (SortedDrawable, Fillable), (SetSprite), (),
                         (_sprite, _color, _fill, _size, _isAdditive))

public:
    const Asset<Sprite>& GetSprite() const override { return _sprite; }
    void SetSprite(const Asset<Sprite>& sprite) override { _sprite = sprite; }
    Color GetColor() const override { return _color; }
    void SetColor(const Color& color) override { _color = color; }
    void SetFill(SpriteFill fill, Vec2 size);  // a size of 0 is the sprite's own
    void SetSize(Vec2 size) { _size = size; }
    void SetAdditive(bool additive) { _isAdditive = additive; }
    void SetEffect(MeshEffect effect) { _effect = std::move(effect); }

    Box LocalBounds() const;
    Box Bounds() const;  // in the world

    void Draw(Painter& painter) override;

private:
    Asset<Sprite> _sprite;
    Color _color;
    SpriteFill _fill = SpriteFill::Stretched;
    Vec2 _size;
    bool _isAdditive = false;
    MeshEffect _effect;
};
