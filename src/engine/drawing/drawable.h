#pragma once

#include "engine/objects/component.h"

class Painter;

// Whatever can be seen: sprites, pictures of the interface, texts, lines, particles.
class Drawable : public Component {
public:
    virtual void Draw(Painter& painter) = 0;
};
