#include "interface/fading_window.h"

#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"
#include "interface/window_base.h"

// A fade that is under way turns round where it is.
void FadingWindow::Fade(bool isVisible, float seconds) {
    if (auto* window = Object().Get<WindowBase>()) return isVisible ? window->Show() : window->Hide();
    if (!_canvasGroup) _canvasGroup = CanvasGroup::Of(Object());
    if (!Object().IsActive()) _canvasGroup->SetAlpha(0);
    Object().SetActive(true);
    _canvasGroup->SetBlocksRaycasts(isVisible);
    _showHideTween.Kill();
    _showHideTween =
        Tween::Fade(_canvasGroup, isVisible ? 1 : 0, seconds).Ease(Ease::Linear).OnComplete([this, isVisible] {
            Object().SetActive(isVisible);
        });
}
