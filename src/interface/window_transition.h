#pragma once

#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <functional>

class CanvasGroup;

// How a window comes and goes; several windows may share it.
class FadeTransitionConfig final : public Record {
    BOOST_DESCRIBE_CLASS(FadeTransitionConfig, (Record), (), (),
                         (fadeDuration, startShowScale, targetHideScale, fadeEase, fadeInStartAlpha, fadeOutEndAlpha))

public:
    float AnimationDuration() const { return fadeDuration; }
    float StartShowScale() const { return startShowScale; }
    float TargetHideScale() const { return targetHideScale; }
    ::Ease Ease() const { return fadeEase; }
    float FadeInStartAlpha() const { return fadeInStartAlpha; }
    float FadeOutEndAlpha() const { return fadeOutEndAlpha; }

private:
    float fadeDuration = 0.125f;
    float startShowScale = 0.5f, targetHideScale = 0.5f;
    ::Ease fadeEase = ::Ease::CubicOut;
    float fadeInStartAlpha = 0, fadeOutEndAlpha = 0;
};

class IWindowTransition {
public:
    virtual ~IWindowTransition() = default;
    virtual void Show(std::function<void()> onEnd) = 0;
    virtual void Hide(std::function<void()> onEnd) = 0;
    virtual void Skip() = 0;     // to its end, at once
    virtual void Destroy() = 0;  // which nobody hears of
};

// Grows out of the middle while it appears, and goes back there, in a pause, too.
class FadeWindowTransition final : public IWindowTransition {
public:
    FadeWindowTransition(const Ref<SceneObject>& grows, const Ref<CanvasGroup>& canvasGroup,
                         Asset<FadeTransitionConfig> config);
    ~FadeWindowTransition() override { _tween.Kill(); }

    void Show(std::function<void()> onEnd) override;
    void Hide(std::function<void()> onEnd) override;
    void Skip() override { _tween.Complete(); }
    void Destroy() override { _tween.Kill(); }

private:
    struct Look {
        float alpha, scale;
    };
    void Run(Look from, Look to, std::function<void()> onEnd);

    Ref<SceneObject> _grows;
    Ref<CanvasGroup> _canvasGroup;
    Asset<FadeTransitionConfig> _config;
    Tween _tween;
};
