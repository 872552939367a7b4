#pragma once

#include "engine/animation/tintable.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

enum class MorphingMode { Single, Swap };
BOOST_DESCRIBE_ENUM(MorphingMode, Single, Swap)
enum class StartStateMode { ShownFirst, HiddenFirst, Random };
BOOST_DESCRIBE_ENUM(StartStateMode, ShownFirst, HiddenFirst, Random)

// What can be seen of an object and what is below it.
struct MorphingGameObjectComponents {
    void Init(const SceneObject* object);
    void SetAlpha(float alpha) const;
    void Fade(float alpha, float seconds) const;
    void StopFading() const;

    List<Ref<Tintable>> graphics;
};

// Lets an object come and go at its own times, or change places with a second one.
class AnimMorphing final : public Component {
    BOOST_DESCRIBE_CLASS(AnimMorphing, (Component), (StopAnimAndReset), (),
                         (_mode, _gameObject1, _gameObject2, _startStateMode, _minShowTime, _maxShowTime, _minHideTime,
                          _maxHideTime, _changeAnimTime, _firstShowSteps, _firstHideSteps))

public:
    void StopAnimAndReset();

protected:
    void OnCreated() override;
    void OnEnabled() override { StartRoutine(Morph()); }

private:
    Routine Morph();
    void RunOnce(StepList& steps);

    MorphingMode _mode = MorphingMode::Single;
    Ref<SceneObject> _gameObject1, _gameObject2;
    StartStateMode _startStateMode = StartStateMode::Random;
    float _minShowTime = 4, _maxShowTime = 6, _minHideTime = 4, _maxHideTime = 6, _changeAnimTime = 1;
    StepList _firstShowSteps, _firstHideSteps;  // once, the first time that it has come or gone

    MorphingGameObjectComponents _components1, _components2;
    float _showTime = 0, _hideTime = 0;
    bool _isShown = false;
};
