#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class UiRect;

// Frames what a screen has left above and below a picture that keeps its width. Each piece is one for the sides,
// turned, with its inner edge as pivot.
class Letterbox final : public Component {
    BOOST_DESCRIBE_CLASS(Letterbox, (Component), (), (), (_above, _below))

protected:
    void OnUpdate() override;

private:
    Ref<UiRect> _above, _below;
};
