#include "interface/window_transition.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"

FadeWindowTransition::FadeWindowTransition(const Ref<SceneObject>& grows, const Ref<CanvasGroup>& canvasGroup,
                                           Asset<FadeTransitionConfig> config)
    : _grows(grows),
      _canvasGroup(canvasGroup),
      _config(config ? std::move(config) : std::make_shared<FadeTransitionConfig>()) {}

void FadeWindowTransition::Show(std::function<void()> onEnd) {
    Run({_config->FadeInStartAlpha(), _config->StartShowScale()}, {1, 1}, std::move(onEnd));
}

void FadeWindowTransition::Hide(std::function<void()> onEnd) {
    Run({1, 1}, {_config->FadeOutEndAlpha(), _config->TargetHideScale()}, std::move(onEnd));
}

void FadeWindowTransition::Run(Look from, Look to, std::function<void()> onEnd) {
    const auto show = [group = _canvasGroup, grows = _grows, from, to](float part) {
        const float scale = Lerp(from.scale, to.scale, part);
        if (group) group->SetAlpha(Lerp(from.alpha, to.alpha, part));
        if (grows) grows->SetLocalScale({scale, scale, 1});
    };
    _tween.Kill();
    show(0);
    _tween = Tween::Range(*_grows, 0.0f, 1.0f, _config->AnimationDuration(), show)
                 .Ease(_config->Ease())
                 .Unscaled()
                 .OnComplete(std::move(onEnd));
}

REGISTER_RECORD(FadeTransitionConfig);
