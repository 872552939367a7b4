#include "interface/window_fade.h"

#include "engine/animation/ease.h"
#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/canvas_group.h"

Routine FadeWindow(SceneObject& window, bool isOpening) {
    constexpr float Speed = 2.5f;
    auto* const group = window.Get<CanvasGroup>();
    if (!group) co_return;
    const Ref<SceneObject> box = window.FindChild("box");  // what stands before the shade comes nearer
    const auto showBox = [&](float nearness) {
        const float scale = Lerp(0.9f, 1.0f, nearness);
        if (box) box->SetLocalScale({scale, scale, 1});
    };
    for (float progress = 0; progress < 1; progress += Speed * Clock::Get().RealDelta()) {
        group->SetAlpha(isOpening ? progress : 1 - progress);
        showBox(isOpening ? Eased(Ease::CubicOut, progress) : 1 - Eased(Ease::QuadIn, progress));
        co_await NextFrame();
    }
    showBox(1);
    group->SetAlpha(isOpening ? 1 : 0);
}
