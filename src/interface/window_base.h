#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>

class CanvasGroup;

struct FadeTransitionConfig {
    float fadeDuration = 0.125f;
    float startShowScale = 0.5f, targetHideScale = 0.5f;
    float fadeInStartAlpha = 0, fadeOutEndAlpha = 0;
};
BOOST_DESCRIBE_STRUCT(FadeTransitionConfig, (),
                      (fadeDuration, startShowScale, targetHideScale, fadeInStartAlpha, fadeOutEndAlpha))

// A window that stands for itself, outside the interface's queue: it comes growing out of the middle and goes
// back there, in a pause, too.
class WindowBase final : public Component {
    BOOST_DESCRIBE_CLASS(WindowBase, (Component), (Show, Hide), (), (animatedRectTransform, fadeTransitionConfig))

public:
    void Show();
    void Hide();

private:
    struct Look {
        float alpha, scale;
    };
    void Transit(Look from, Look to, std::function<void()> onEnd);

    Ref<SceneObject> animatedRectTransform;  // what grows: without it all of the window
    FadeTransitionConfig fadeTransitionConfig;

    Tween _transition;
};
