#pragma once

#include "engine/base/geometry.h"

// Whatever has a colour that can be faded: sprites, pictures of the interface, texts.
// A canvas group is one too; it has only the alpha.
class Tintable {
public:
    virtual ~Tintable() = default;
    virtual Color GetColor() const = 0;
    virtual void SetColor(const Color& color) = 0;
};
