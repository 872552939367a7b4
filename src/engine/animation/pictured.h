#pragma once

#include "engine/assets/assets.h"

struct Sprite;

// Whatever shows one sprite that can be exchanged.
class Pictured {
public:
    virtual ~Pictured() = default;
    virtual const Asset<Sprite>& GetSprite() const = 0;
    virtual void SetSprite(const Asset<Sprite>& sprite) = 0;
};
