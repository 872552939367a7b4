#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class CanvasGroup;

// A window that comes and goes by fading, or as the WindowBase beside it has it.
class FadingWindow : public Component {
    BOOST_DESCRIBE_CLASS(FadingWindow, (Component), (), (), (_canvasGroup))

protected:
    void Fade(bool isVisible, float seconds = 0.25f);

private:
    Ref<CanvasGroup> _canvasGroup;
    Tween _showHideTween;
};
