#pragma once

#include "core/singleton.h"
#include "engine/animation/tween.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"

// What covers the screen while scenes change. It lives in a scene of its own.
class SceneTransitionFader final : public StaticInstance<SceneTransitionFader> {
    BOOST_DESCRIBE_CLASS(SceneTransitionFader, (StaticInstance<SceneTransitionFader>), (), (), (canvas, canvasGroup))

public:
    static constexpr char SceneName[] = "SceneTransitionFader";
    static constexpr float FADE_TIME = 0.25f;

    Routine SetFaderVisible(bool isVisible);  // until it is; in a pause it stays as it is
    Tween SetFaderVisible(bool isVisible, float time);
    void SetSortingOrder(int order);

private:
    Ref<Canvas> canvas;
    Ref<CanvasGroup> canvasGroup;
    Tween _currentTween;
};
