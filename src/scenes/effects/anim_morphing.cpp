#include "scenes/effects/anim_morphing.h"

#include "core/program_animations.h"
#include "engine/animation/tween.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "scenes/actions/executor.h"

// ---- what is seen

void MorphingGameObjectComponents::Init(const SceneObject* object) {
    graphics.clear();
    if (!object) return;
    for (Tintable* graphic : object->GetAllInChildren<Tintable>())
        if (!dynamic_cast<CanvasGroup*>(graphic)) graphics.emplace_back(graphic);
}

void MorphingGameObjectComponents::SetAlpha(float alpha) const {
    for (const auto& graphic : graphics)
        if (graphic) graphic->SetColor(graphic->GetColor().WithAlpha(alpha));
}

void MorphingGameObjectComponents::Fade(float alpha, float seconds) const {
    for (const auto& graphic : graphics) Tween::Fade(graphic, alpha, seconds);
}

void MorphingGameObjectComponents::StopFading() const {
    for (const auto& graphic : graphics)
        if (graphic) Tween::KillAllOf(dynamic_cast<const Mortal*>(graphic.Get()));
}

// ---- coming and going

void AnimMorphing::OnCreated() {
    if (!_gameObject1) Report::Warning("_gameObject1 is null! " + Object().Path());
    _components1.Init(_gameObject1.Get());
    if (_mode == MorphingMode::Swap) {
        if (!_gameObject2) Report::Warning("_gameObject2 is null! " + Object().Path());
        _components2.Init(_gameObject2.Get());
    }
    _isShown = _startStateMode == StartStateMode::ShownFirst ||
               (_startStateMode == StartStateMode::Random && Random::Get().Range(0, 2) == 1);
    _showTime = Random::Get().Range(_minShowTime, _maxShowTime);
    _hideTime = Random::Get().Range(_minHideTime, _maxHideTime);
    _components1.SetAlpha(_isShown ? 1 : 0);
    _components2.SetAlpha(_isShown ? 0 : 1);
}

Routine AnimMorphing::Morph() {
    co_await Seconds(Random::Get().Range(0.0f, _isShown ? _showTime : _hideTime));
    while (true) {
        _isShown = !_isShown;
        _components1.Fade(_isShown ? 1 : 0, _changeAnimTime);
        _components2.Fade(_isShown ? 0 : 1, _changeAnimTime);
        RunOnce(_isShown ? _firstShowSteps : _firstHideSteps);
        co_await Seconds((_isShown ? _showTime : _hideTime) + _changeAnimTime);
    }
}

void AnimMorphing::RunOnce(StepList& steps) {
    if (steps.empty()) return;
    const auto run = [steps = std::exchange(steps, {}), object = Ref<SceneObject>(Object())] {
        if (object) Executor::Execute(steps, object);  // nobody has left meanwhile
    };
    ProgramAnimationsManager::StartTimer(_changeAnimTime, run);
}

void AnimMorphing::StopAnimAndReset() {
    SetEnabled(false);
    StopAllRoutines();
    _components1.StopFading();
    _components2.StopFading();
    _components1.SetAlpha(1);
    _components2.SetAlpha(0);
}

REGISTER_COMPONENT(AnimMorphing);
