#pragma once

#include "engine/animation/pictured.h"
#include "engine/drawing/fill.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/graphic.h"

// A picture of the interface. Without a sprite it is an area of its colour.
class Image : public Graphic, public Pictured, public Fillable {
    BOOST_DESCRIBE_CLASS(Image, (Graphic, Fillable), (SetSprite), (),
                         (_sprite, _type, _preserveAspect, _pixelsPerUnitMultiplier))

public:
    const Asset<Sprite>& GetSprite() const override { return _sprite; }
    void SetSprite(const Asset<Sprite>& sprite) override { _sprite = sprite; }
    void SetStateSprite(const Asset<Sprite>& sprite) { _stateSprite = sprite; }  // shown instead, until it is none
    SpriteFill Type() const { return _type; }                                    // stretched, sliced or tiled
    void SetType(SpriteFill type) { _type = type; }
    void SetPreserveAspect(bool preserve) { _preserveAspect = preserve; }
    float PixelsPerUnitMultiplier() const { return _pixelsPerUnitMultiplier; }
    void SetEffect(MeshEffect effect) { _effect = std::move(effect); }

    Vec2 NativeSize() const override { return _sprite ? _sprite->Size() : Vec2{}; }
    Box PictureBox() const;  // what it takes of its rectangle

protected:
    void Paint(Painter& painter) const override;

private:
    Asset<Sprite> _sprite, _stateSprite;
    SpriteFill _type = SpriteFill::Stretched;
    bool _preserveAspect = false;
    float _pixelsPerUnitMultiplier = 1;  // a larger one makes borders and tiles smaller
    MeshEffect _effect;
};
