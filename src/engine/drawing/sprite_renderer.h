#pragma once

#include "engine/animation/tintable.h"
#include "engine/assets/assets.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/sorting.h"
#include "engine/drawing/sprite.h"

#include <boost/describe/class.hpp>

// A picture at its object's place.
class SpriteRenderer : public Drawable, public Tintable, public ISorted {
    BOOST_DESCRIBE_CLASS(SpriteRenderer, (Drawable), (SetSprite, SetSortingOrder), (),
                         (_sprite, _color, _flipX, _flipY, _fill, _size, _isAdditive, _sortingLayer, _sortingOrder))

public:
    const Asset<Sprite>& GetSprite() const { return _sprite; }
    void SetSprite(const Asset<Sprite>& sprite) { _sprite = sprite; }
    Color GetColor() const override { return _color; }
    void SetColor(const Color& color) override { _color = color; }
    void SetFlip(bool x, bool y);
    void SetFill(SpriteFill fill, Vec2 size);  // a size of 0 is the sprite's own
    void SetAdditive(bool additive) { _isAdditive = additive; }
    void SetEffect(MeshEffect effect) { _effect = std::move(effect); }

    int SortingLayer() const { return _sortingLayer; }
    void SetSortingLayer(int layer);
    int SortingOrder() const { return _sortingOrder; }
    void SetSortingOrder(int order);

    Box Bounds() const;                 // in the world
    bool IsOpaqueAt(Vec2 world) const;  // whether the picture covers this point

    void Draw(Painter& painter) override;
    Sorting GetSorting() const override { return {_sortingLayer, _sortingOrder}; }

private:
    Box LocalBounds() const;  // before it is flipped
    Affine Place() const;

    Asset<Sprite> _sprite;
    Color _color;
    bool _flipX = false, _flipY = false;
    SpriteFill _fill = SpriteFill::Stretched;
    Vec2 _size;
    bool _isAdditive = false;
    int _sortingLayer = 0, _sortingOrder = 0;
    MeshEffect _effect;
};
