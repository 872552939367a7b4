#pragma once

#include "engine/objects/component.h"

class Painter;

// Whatever can be seen: sprites, pictures of the interface, texts, lines, particles.
class Drawable : public Component {
public:
    virtual void Draw(Painter& painter) = 0;
    bool BelongsToLooks() const override { return true; }
    virtual bool IsMasked() const { return true; }     // by the masks it lies below in the tree
    virtual bool HasLetters() const { return false; }  // which are painted when they are first drawn
};

// A component that limits what is seen of everything below its object.
struct IMask {
    virtual void Open(Painter& painter) const = 0;   // before the first of it is drawn
    virtual void Close(Painter& painter) const = 0;  // behind the last

protected:
    ~IMask() = default;
};

// A component that fades its object and everything below it. Faders inside faders multiply. It may do so with all of
// it as one picture, on a layer between Open and Close; it has no opacity of its own then.
struct IFader : IMask {
    virtual float Opacity() const = 0;
    virtual bool FadesAlone() const = 0;  // whether those above it do not count

protected:
    ~IFader() = default;
};
