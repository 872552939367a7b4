#include "interface/window_fade.h"

#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"

Routine FadeWindow(SceneObject& window, bool isOpening, float seconds) {
    auto* const group = window.Get<CanvasGroup>();
    if (!group) co_return;
    for (float progress = 0; progress < 1; progress += Clock::Get().RealDelta() / seconds) {
        group->SetAlpha(isOpening ? progress : 1 - progress);
        co_await NextFrame();
    }
    group->SetAlpha(isOpening ? 1 : 0);
}
