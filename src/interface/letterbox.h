#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class UiRect;

// Frames what a screen has left above and below a picture that keeps its width. Each piece is one for the sides,
// turned, with its inner edge as pivot. Switched off, it leaves the whole screen free.
class Letterbox final : public Component {
    BOOST_DESCRIBE_CLASS(Letterbox, (Component), (), (), (_above, _below, _within, _picture))

protected:
    void OnUpdate() override;
    void OnDisabled() override { Frame(0); }

private:
    float Room() const;  // above as below
    void Frame(float room);

    Ref<UiRect> _above, _below;
    Ref<UiRect> _within;   // holds what is said of the picture, and ends where that does
    Ref<UiRect> _picture;  // one that lies before the camera, which then has no say
};
