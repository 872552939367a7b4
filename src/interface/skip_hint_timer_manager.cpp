#include "interface/skip_hint_timer_manager.h"

#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "interface/hint_controller.h"
#include "interface/interface_controller.h"
#include "interface/skip_hint_window_controller.h"

#include <algorithm>

namespace {

// Both buttons have a skeleton with these. To be filled is drawn for a whole minute, and plays as fast as the
// game mode wants it.
constexpr const char* CHARGE_ANIM_NAME = "hint_charge";
constexpr const char* CHARGE_CHANGE_ANIM_NAME = "hint_charge_change";
constexpr const char* DISCHARGE_ANIM_NAME = "hint_discharge";
constexpr const char* STATIC_ANIM_NAME = "hint_static";
constexpr float ChargeLength = 60;

constexpr float SavedStep = 5;    // percent
constexpr float AlmostFull = 99;  // the rest is up to the animation

}  // namespace

void SkipHintTimerManager::InitAndSubscribe() {
    s_hint.percent = SaverAdapter::CommonPlayerGetFloat(s_hint.key, 100);
    s_skip.percent = SaverAdapter::CommonPlayerGetFloat(s_skip.key, 0);
}

void SkipHintTimerManager::Save(const Charge& charge) {
    SaverAdapter::CommonPlayerSetFloat(charge.key, charge.percent);
    SaverAdapter::Save();
}

float SkipHintTimerManager::Seconds(const Charge& charge) {
    return static_cast<float>(std::max(1, Settings::Instance->IntGamemodeOptions[charge.seconds]));
}

// ---- used

void SkipHintTimerManager::PlayPressedButtonClip(bool isSkip) {
    Charge& charge = isSkip ? s_skip : s_hint;
    Empty(charge);
    if (SkeletonAnimator* figure = Figure(charge)) figure->Play(DISCHARGE_ANIM_NAME, false);
    HandleAdditionalChargeAnimation(isSkip, false);
    MGPanelController* panel = InterfaceController::Instance->Panels().Mg.Get();
    if (!isSkip)
        HintController::Instance->StartRoutine(HintTimer());
    else if (panel && panel->Object().IsActiveInHierarchy())
        panel->StartCharging();
}

void SkipHintTimerManager::RenewSkipPercent() { Empty(s_skip); }

void SkipHintTimerManager::Empty(Charge& charge) {
    charge.percent = 0;
    Save(charge);
}

// ---- filling

Routine SkipHintTimerManager::Fill(Charge& charge) {
    for (float saved = charge.percent; charge.percent < 100; co_await NextFrame()) {
        ShowFilling(charge);
        if (charge.percent >= AlmostFull) continue;
        charge.percent = std::min(AlmostFull, charge.percent + 100 * Clock::Get().Delta() / Seconds(charge));
        if (charge.percent <= saved + SavedStep) continue;
        saved = charge.percent;
        Save(charge);
    }
}

void SkipHintTimerManager::ShowFilling(Charge& charge) {
    SkeletonAnimator* figure = Figure(charge);
    if (!figure) return;
    const SkeletonAnimator::Entry playing = figure->Current();
    const auto plays = [&](const char* name) { return playing && playing->Name() == name; };
    const bool hasEnded = playing && playing->IsComplete();

    if (plays(CHARGE_CHANGE_ANIM_NAME)) {
        if (hasEnded) Complete(charge);
    } else if (plays(CHARGE_ANIM_NAME) && hasEnded) {
        AudioSystem::PlayEffectSound(CommonSounds::hint_open);
        figure->Play(CHARGE_CHANGE_ANIM_NAME, false);
        HandleAdditionalChargeAnimation(&charge == &s_skip, false);
    } else if (plays(CHARGE_ANIM_NAME)) {
        const SkeletonAnimation* change = figure->FindAnimation(CHARGE_CHANGE_ANIM_NAME);
        playing->SetTimeScale(ChargeLength / std::max(0.1f, Seconds(charge) - (change ? change->length : 0)));
    } else if (!plays(DISCHARGE_ANIM_NAME) || hasEnded) {
        if (const auto entry = figure->Play(CHARGE_ANIM_NAME, false))
            entry->SetTime(ChargeLength * std::min(charge.percent, AlmostFull) / 100);
        HandleAdditionalChargeAnimation(&charge == &s_skip, true);
    }
}

void SkipHintTimerManager::Complete(Charge& charge) {
    charge.percent = 100;
    Save(charge);
    Figure(charge)->Play(STATIC_ANIM_NAME, true);
    if (auto* window = InterfaceController::SkipHintChargingWindow()) window->Hide();
}

// ---- what is seen

SkeletonAnimator* SkipHintTimerManager::Figure(const Charge& charge) {
    const SceneObject* object = nullptr;
    if (&charge == &s_hint && HintController::Instance)
        object = HintController::Instance->HintMode().HintAnimationObject.Get();
    else if (&charge == &s_skip && InterfaceController::Instance && InterfaceController::Instance->Panels().Mg)
        object = InterfaceController::Instance->Panels().Mg->SkipAnimationObject();
    return object && object->IsActiveInHierarchy() ? object->Get<SkeletonAnimator>() : nullptr;
}

// Out of sight it is over, too.
bool SkipHintTimerManager::IsSkipPressedAnimationPlaying() {
    const SkeletonAnimator* figure = Figure(s_skip);
    const SkeletonAnimator::Entry playing = figure ? figure->Current() : nullptr;
    return playing && playing->Name() == DISCHARGE_ANIM_NAME && !playing->IsComplete();
}

void SkipHintTimerManager::HandleAdditionalChargeAnimation(bool isForSkip, bool state) {
    const MGPanelController* panel =
        InterfaceController::Instance ? InterfaceController::Instance->Panels().Mg.Get() : nullptr;
    if (isForSkip ? !panel : !HintController::Instance) return;
    for (const auto& object : isForSkip ? panel->SkipAdditionalChargingAnimations()
                                        : HintController::Instance->HintMode().HintAdditionalChargingAnimations)
        if (object) object->SetActive(state);
}
