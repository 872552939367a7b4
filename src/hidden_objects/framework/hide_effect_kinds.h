#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/hide_effects.h"
#include "scenes/actions/action_step.h"

#include <optional>

class CanvasGroup;
class HOActionsByCounter;
class HOProgressBarController;
class HOTextCounter;
class SpriteRenderer;
class Text;
class Tintable;

// Steps a counter that runs actions at certain counts.
class AdditionalHideEffectActionsByCounter final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectActionsByCounter, (AdditionalHideEffectBase), (hOActionsByCounter), (), ())

public:
    Ref<HOActionsByCounter> hOActionsByCounter;
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    bool _hasCounted = false;  // it is shown again whenever the search is opened
};

enum class AlphaAnimationMode { Show, Hide };
BOOST_DESCRIBE_ENUM(AlphaAnimationMode, Show, Hide)

class AdditionalHideEffectAlphaAnimation final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectAlphaAnimation, (AdditionalHideEffectBase), (), (),
                         (_mode, _isWithLock, _animationTime, _images, _texts, _canvasGroups, _spriteRenderers))

public:
    void Prepare() const override;
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    template <class Act>
    void ForEachTarget(Act act) const;
    float TargetAlpha() const { return _mode == AlphaAnimationMode::Show ? 1.0f : 0.0f; }

    AlphaAnimationMode _mode = AlphaAnimationMode::Show;
    bool _isWithLock = true;
    float _animationTime = 0.2f;
    List<Ref<Tintable>> _images;
    List<Ref<Text>> _texts;
    List<Ref<CanvasGroup>> _canvasGroups;
    List<Ref<SpriteRenderer>> _spriteRenderers;
};

class AdditionalHideEffectExecuteSteps final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectExecuteSteps, (AdditionalHideEffectBase), (), (), (_actionSteps))

public:
    StepList& ActionSteps() { return _actionSteps; }
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    StepList _actionSteps;
};

// A picture flies to its task's place in whichever panel is out.
class AdditionalHideEffectFlightToPanel final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectFlightToPanel, (AdditionalHideEffectBase), (), (),
                         (_isWithLock, _flyingObject, _taskName))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    Vec3 TargetPosition() const;

    bool _isWithLock = false;
    Ref<CanvasGroup> _flyingObject;
    std::string _taskName;
};

class AdditionalHideEffectFlyStar final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectFlyStar, (AdditionalHideEffectBase), (StarGameObject, TargetPoint), (), ())

public:
    Ref<SceneObject> StarGameObject, TargetPoint;
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;
};

// Pictures and texts dissolve.
class AdditionalHideEffectHideImagesWithParticles final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectHideImagesWithParticles, (AdditionalHideEffectBase), (), (),
                         (_isWithLock, _images, _texts))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    bool _isWithLock = false;
    List<Ref<SceneObject>> _images;
    List<Ref<Text>> _texts;
};

class AdditionalHideEffectMoveTransform final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectMoveTransform, (AdditionalHideEffectBase), (), (),
                         (_transform, _localMove, _animationTime))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    Ref<SceneObject> _transform;
    Vec3 _localMove;
    float _animationTime = 0.2f;
    std::optional<Vec3> _end;  // once it has moved: what is restored twice moves no further
};

// A task's name floats up and fades.
class AdditionalHideEffectShowTaskTextWithHide final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectShowTaskTextWithHide, (AdditionalHideEffectBase), (), (),
                         (_isWithLock, _spawnPoint, _localizationKey))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override {}

private:
    bool _isWithLock = false;
    Ref<SceneObject> _spawnPoint;
    std::string _localizationKey;
};

enum class UpdateType { Increment, Decrement };
BOOST_DESCRIBE_ENUM(UpdateType, Increment, Decrement)

class AdditionalHideEffectTextCounter final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectTextCounter, (AdditionalHideEffectBase), (), (),
                         (_hoTextCounter, _updateType))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    Ref<HOTextCounter> _hoTextCounter;
    UpdateType _updateType = UpdateType::Increment;
};

class AdditionalHideEffectUpdateProgressBar final : public AdditionalHideEffectBase {
    BOOST_DESCRIBE_CLASS(AdditionalHideEffectUpdateProgressBar, (AdditionalHideEffectBase), (), (),
                         (_hOProgressBarController, _updateType))

public:
    void ShowEffect(Callback endFunction, Callback fullyEndFunction) override;
    void SetLastState() override;

private:
    Ref<HOProgressBarController> _hOProgressBarController;
    UpdateType _updateType = UpdateType::Increment;
};
