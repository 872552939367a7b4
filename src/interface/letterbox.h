#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class UiRect;

// Frames what a screen has left above and below a picture that keeps its width. The inner edge of each piece is its
// pivot.
class Letterbox final : public Component {
    BOOST_DESCRIBE_CLASS(Letterbox, (Component), (), (), (_above, _below))

protected:
    void OnUpdate() override;

private:
    Ref<UiRect> _above, _below;
};
