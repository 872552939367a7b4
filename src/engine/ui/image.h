#pragma once

#include "engine/animation/pictured.h"
#include "engine/drawing/sprite.h"
#include "engine/ui/fill.h"
#include "engine/ui/graphic.h"

// A picture of the interface. Without a sprite it is an area of its colour.
class Image : public Graphic, public Pictured {
    BOOST_DESCRIBE_CLASS(Image, (Graphic), (SetSprite, SetFillAmount), (),
                         (_sprite, _type, _preserveAspect, _pixelsPerUnitMultiplier, _fillMethod, _fillOrigin,
                          _fillAmount, _fillClockwise))

public:
    const Asset<Sprite>& GetSprite() const override { return _sprite; }
    void SetSprite(const Asset<Sprite>& sprite) override { _sprite = sprite; }
    void SetStateSprite(const Asset<Sprite>& sprite) { _stateSprite = sprite; }  // shown instead, until it is none
    SpriteFill Type() const { return _type; }                                    // stretched, sliced or tiled
    void SetType(SpriteFill type) { _type = type; }
    void SetPreserveAspect(bool preserve) { _preserveAspect = preserve; }
    float PixelsPerUnitMultiplier() const { return _pixelsPerUnitMultiplier; }
    void SetEffect(MeshEffect effect) { _effect = std::move(effect); }

    // Appears bit by bit, see fill.h.
    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { _fillAmount = std::clamp(amount, 0.0f, 1.0f); }
    FillMethod GetFillMethod() const { return _fillMethod; }
    void SetFillOrigin(int origin) { _fillOrigin = origin; }
    void SetFill(FillMethod method, int origin = 0, bool isClockwise = true);

    Vec2 NativeSize() const override { return _sprite ? _sprite->Size() : Vec2{}; }
    Box PictureBox() const;  // what it takes of its rectangle

protected:
    void Paint(Painter& painter) const override;

private:
    Asset<Sprite> _sprite, _stateSprite;
    SpriteFill _type = SpriteFill::Stretched;
    bool _preserveAspect = false;
    float _pixelsPerUnitMultiplier = 1;  // a larger one makes borders and tiles smaller
    FillMethod _fillMethod = FillMethod::None;
    int _fillOrigin = 0;
    float _fillAmount = 1;
    bool _fillClockwise = true;
    MeshEffect _effect;
};
