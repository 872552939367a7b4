#include "hidden_objects/framework/hide_effect_kinds.h"

#include "core/localization.h"
#include "core/program_animations.h"
#include "core/sound/audio_system.h"
#include "engine/animation/tween.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_counters.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "kits/pictures.h"
#include "scenes/actions/late_steps.h"

namespace {

using Callback = std::function<void()>;

void Call(const Callback& callback) {
    if (callback) callback();
}

Callback Both(Callback end, Callback fullyEnd) {
    return [end = std::move(end), fullyEnd = std::move(fullyEnd)] {
        Call(end);
        Call(fullyEnd);
    };
}

// The end comes at once or with the full end, until which the next stage is held back.
void EndAfter(float seconds, bool isWithLock, const Callback& end, const Callback& fullyEnd) {
    HOControllerBase* scene = HOManager::CurrentHO();
    const Callback last = [hold = scene ? scene->HoldNextStage() : nullptr, fullyEnd]() mutable {
        hold.reset();
        Call(fullyEnd);
    };
    if (isWithLock) return ProgramAnimationsManager::StartTimer(seconds, Both(end, last));
    ProgramAnimationsManager::StartTimer(seconds, last);
    Call(end);
}

}  // namespace

// ---- counters

void AdditionalHideEffectActionsByCounter::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    const Callback end = Both(std::move(endFunction), std::move(fullyEndFunction));
    _hasCounted = true;
    if (hOActionsByCounter)
        hOActionsByCounter->IncrementCount(end);
    else
        end();
}

void AdditionalHideEffectActionsByCounter::SetLastState() {
    if (hOActionsByCounter && !std::exchange(_hasCounted, true)) hOActionsByCounter->IncrementCountInLoad();
}

void AdditionalHideEffectTextCounter::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    SetLastState();
    Both(std::move(endFunction), std::move(fullyEndFunction))();
}

void AdditionalHideEffectTextCounter::SetLastState() {
    if (!_hoTextCounter) return;
    if (_updateType == UpdateType::Increment)
        _hoTextCounter->IncrementValue(this);
    else
        _hoTextCounter->DecrementValue(this);
}

void AdditionalHideEffectUpdateProgressBar::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    SetLastState();
    Both(std::move(endFunction), std::move(fullyEndFunction))();
}

void AdditionalHideEffectUpdateProgressBar::SetLastState() {
    if (!_hOProgressBarController) return;
    if (_updateType == UpdateType::Increment)
        _hOProgressBarController->IncrementValue(this);
    else
        _hOProgressBarController->DecrementValue(this);
}

// ---- action steps

void AdditionalHideEffectExecuteSteps::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    LateSteps::Run(_actionSteps, nullptr, Both(std::move(endFunction), std::move(fullyEndFunction)));
}

void AdditionalHideEffectExecuteSteps::SetLastState() { LateSteps::Load(_actionSteps, nullptr); }

// ---- fades

template <class Act>
void AdditionalHideEffectAlphaAnimation::ForEachTarget(Act act) const {
    const auto all = [&](const auto& targets) {
        for (const auto& target : targets)
            if (target) act(Ref<Tintable>(target.Get()));
    };
    all(_images);
    all(_texts);
    all(_canvasGroups);
    all(_spriteRenderers);
}

void AdditionalHideEffectAlphaAnimation::Prepare() const {
    if (_mode == AlphaAnimationMode::Hide) return;
    ForEachTarget([](const Ref<Tintable>& target) { LeavePresses(ObjectWith(*target)); });
}

void AdditionalHideEffectAlphaAnimation::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    ForEachTarget([&](const Ref<Tintable>& target) { Tween::Fade(target, TargetAlpha(), _animationTime); });
    const Callback end = Both(std::move(endFunction), std::move(fullyEndFunction));
    if (_isWithLock)
        ProgramAnimationsManager::StartTimer(_animationTime, end);
    else
        end();
}

void AdditionalHideEffectAlphaAnimation::SetLastState() {
    ForEachTarget([&](const Ref<Tintable>& target) { Tween::Fade(target, TargetAlpha(), 0); });
}

void AdditionalHideEffectHideImagesWithParticles::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    constexpr float HideTime = 0.3f;
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    const auto fade = [](SceneObject& object) {
        TakePresses(object, false);
        const Ref<Tintable> look = OwnPicture(object);
        ProgramAnimationsManager::AnimateImageAlpha(look, look->GetColor().a, 0, HideTime,
                                                    [seen = Ref(object.Need<Drawable>())] { seen->SetEnabled(false); });
    };
    for (const auto& image : _images) {
        if (!image) continue;
        fade(*image);
        HOManager::BurstInto(*image, image->Need<Pictured>().GetSprite(), image->Position().z);
    }
    for (const auto& text : _texts)
        if (text) fade(text->Object());
    EndAfter(HideTime, _isWithLock, endFunction, fullyEndFunction);
}

void AdditionalHideEffectHideImagesWithParticles::SetLastState() {
    const auto hide = [](SceneObject& object) {
        TakePresses(object, false);
        Tween::Fade(OwnPicture(object), 0, 0);
        object.Need<Drawable>().SetEnabled(false);
    };
    for (const auto& image : _images)
        if (image) hide(*image);
    for (const auto& text : _texts)
        if (text) hide(text->Object());
}

// ---- moves

void AdditionalHideEffectFlightToPanel::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    constexpr float FlightSeconds = 1;
    AudioSystem::PlayEffectSound(CommonSounds::hide_sfx);
    if (_flyingObject) {
        _flyingObject->SetInteractable(false);
        _flyingObject->SetBlocksRaycasts(false);
        HOManager::HideFlightToPanel(_flyingObject->Object(), TargetPosition());
        SetLastState();
    }
    EndAfter(FlightSeconds, _isWithLock, endFunction, fullyEndFunction);
}

Vec3 AdditionalHideEffectFlightToPanel::TargetPosition() const {
    if (!HOManager::IsComplete()) return {};
    const HOManager& manager = *HOManager::Instance;
    for (const IHOTaskPanel* panel : std::initializer_list<const IHOTaskPanel*>{
             manager.TaskPanel.Get(), manager.ItemPanel.Get(), manager.MiniTaskPanel.Get()})
        if (panel->IsShown()) return panel->GetTaskPositionInPanel(_taskName);
    return {};
}

void AdditionalHideEffectFlightToPanel::SetLastState() {
    if (_flyingObject) HOManager::SetVisibleGameObject(&_flyingObject->Object(), false);
}

void AdditionalHideEffectFlyStar::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    const Callback end = Both(std::move(endFunction), std::move(fullyEndFunction));
    if (!StarGameObject || !TargetPoint) return end();
    HOManager::Reveal(StarGameObject.Get());
    ProgramAnimationsManager::AnimatePosition(StarGameObject, StarGameObject->Position(), TargetPoint->Position(), 1,
                                              end);
}

void AdditionalHideEffectFlyStar::SetLastState() {
    if (!StarGameObject || !TargetPoint) return;
    HOManager::Reveal(StarGameObject.Get());
    StarGameObject->SetPosition(TargetPoint->Position());
}

void AdditionalHideEffectMoveTransform::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    const Callback end = Both(std::move(endFunction), std::move(fullyEndFunction));
    if (!_transform) return end();
    _end = _transform->LocalPosition() + _localMove;
    Tween::MoveLocal(_transform, *_end, _animationTime).OnComplete(end);
}

void AdditionalHideEffectMoveTransform::SetLastState() {
    if (!_transform) return;
    if (!_end) _end = _transform->LocalPosition() + _localMove;
    _transform->SetLocalPosition(*_end);
}

void AdditionalHideEffectShowTaskTextWithHide::ShowEffect(Callback endFunction, Callback fullyEndFunction) {
    if (_spawnPoint)
        HOManager::ShowTaskTextWithHide(*_spawnPoint,
                                        LocalizationController::GetLocalizedString("level_ho_tasks", _localizationKey));
    const Callback end = Both(std::move(endFunction), std::move(fullyEndFunction));
    if (_isWithLock)
        ProgramAnimationsManager::StartTimer(2, end);
    else
        end();
}

REGISTER_RECORD(AdditionalHideEffectActionsByCounter);
REGISTER_RECORD(AdditionalHideEffectAlphaAnimation);
REGISTER_RECORD(AdditionalHideEffectExecuteSteps);
REGISTER_RECORD(AdditionalHideEffectFlightToPanel);
REGISTER_RECORD(AdditionalHideEffectFlyStar);
REGISTER_RECORD(AdditionalHideEffectHideImagesWithParticles);
REGISTER_RECORD(AdditionalHideEffectMoveTransform);
REGISTER_RECORD(AdditionalHideEffectShowTaskTextWithHide);
REGISTER_RECORD(AdditionalHideEffectTextCounter);
REGISTER_RECORD(AdditionalHideEffectUpdateProgressBar);
