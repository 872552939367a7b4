/*
 * Fades the cover over the screen in or out; the routine waits for the tween that the other
 * overload starts.
 */
#include "core/scene_transition_fader.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"

Routine SceneTransitionFader::SetFaderVisible(bool isVisible) {
    if (Clock::Get().Scale() == 0) co_return;
    const Tween fade = SetFaderVisible(isVisible, FADE_TIME);
    co_await fade;
}

Tween SceneTransitionFader::SetFaderVisible(bool isVisible, float time) {
    // Otherwise two fades would pull at the same alpha.
    _currentTween.Kill();
    if (!canvasGroup) return {};
    // Presses are blocked during both directions; after fading out they get through only at the
    // end.
    canvasGroup->SetBlocksRaycasts(true);
    canvasGroup->SetAlpha(isVisible ? 0 : 1);
    _currentTween = Tween::Fade(canvasGroup, isVisible ? 1 : 0, time).OnComplete([this, isVisible] {
        canvasGroup->SetBlocksRaycasts(isVisible);
    });
    return _currentTween;
}

void SceneTransitionFader::SetSortingOrder(int order) {
    if (canvas) canvas->SetSortingOrder(order);
}

REGISTER_COMPONENT(SceneTransitionFader);
