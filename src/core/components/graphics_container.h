#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/image.h"

// A picture that may stand in the scene or in the interface. If both are given, the interface's counts.
struct GraphicsContainer {
    Ref<SpriteRenderer> _setSpriteRenderer;
    Ref<Image> _setImage;

    bool IsSpriteRenderer() const { return bool(_setSpriteRenderer); }
    bool IsImage() const { return bool(_setImage); }

    Color GetColor() const { return Graphic() ? Graphic()->GetColor() : Color{}; }
    void SetColor(const Color& color) const {
        if (Tintable* graphic = Graphic()) graphic->SetColor(color);
    }
    Asset<::Sprite> GetSprite() const { return Picture() ? Picture()->GetSprite() : nullptr; }
    void SetSprite(const Asset<::Sprite>& sprite) const {
        if (Pictured* picture = Picture()) picture->SetSprite(sprite);
    }

    // In front of so many others.
    void MoveOrder(int increment) const {
        if (_setImage)
            _setImage->Object().SetSiblingIndex(_setImage->Object().SiblingIndex() + increment);
        else if (_setSpriteRenderer)
            _setSpriteRenderer->SetSortingOrder(_setSpriteRenderer->SortingOrder() + increment);
    }
    void MoveUp() const { MoveOrder(1); }
    void MoveDown() const { MoveOrder(-1); }

private:
    Tintable* Graphic() const { return _setImage ? _setImage.Get() : static_cast<Tintable*>(_setSpriteRenderer.Get()); }
    Pictured* Picture() const { return _setImage ? _setImage.Get() : static_cast<Pictured*>(_setSpriteRenderer.Get()); }
};
BOOST_DESCRIBE_STRUCT(GraphicsContainer, (), (_setSpriteRenderer, _setImage))
