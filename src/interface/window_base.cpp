#include "interface/window_base.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

void WindowBase::Show() {
    const FadeTransitionConfig& config = fadeTransitionConfig;
    Object().SetActive(true);
    Transit({config.fadeInStartAlpha, config.startShowScale}, {1, 1},
            [this] { Object().Need<CanvasGroup>().SetInteractable(true); });
}

void WindowBase::Hide() {
    const FadeTransitionConfig& config = fadeTransitionConfig;
    Object().Need<CanvasGroup>().SetInteractable(false);
    Transit({1, 1}, {config.fadeOutEndAlpha, config.targetHideScale}, [this] { Object().SetActive(false); });
}

void WindowBase::Transit(Look from, Look to, std::function<void()> onEnd) {
    const auto show = [this, from, to](float part) {
        Object().Need<CanvasGroup>().SetAlpha(Lerp(from.alpha, to.alpha, part));
        const float scale = Lerp(from.scale, to.scale, part);
        (animatedRectTransform ? *animatedRectTransform : Object()).SetLocalScale({scale, scale, 1});
    };
    _transition.Kill();
    show(0);
    _transition = Tween::Range(this, 0.0f, 1.0f, fadeTransitionConfig.fadeDuration, show)
                      .Ease(Ease::CubicOut)
                      .Unscaled()
                      .OnComplete(std::move(onEnd));
}

REGISTER_COMPONENT(WindowBase);
