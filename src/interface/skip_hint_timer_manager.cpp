#include "interface/skip_hint_timer_manager.h"

#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/ui/button.h"
#include "interface/hint_button.h"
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

constexpr float SavedStep = 5;  // percent

}  // namespace

void SkipHintTimerManager::InitAndSubscribe() {
    s_hint.percent = s_hint.saved = SaverAdapter::CommonPlayerGetFloat(s_hint.key, 100);
    s_skip.percent = s_skip.saved = SaverAdapter::CommonPlayerGetFloat(s_skip.key, 0);
    s_hint.isGettingReady = s_skip.isGettingReady = false;
}

void SkipHintTimerManager::Set(Charge& charge, float percent) {
    charge.percent = charge.saved = percent;
    charge.isGettingReady = false;
    SaverAdapter::CommonPlayerSetFloat(charge.key, percent);
    SaverAdapter::Save();
}

float SkipHintTimerManager::Seconds(const Charge& charge) {
    return static_cast<float>(std::max(1, Settings::Instance->IntGamemodeOptions[charge.seconds]));
}

// ---- used

void SkipHintTimerManager::PlayPressedButtonClip(bool isSkip) {
    Charge& charge = isSkip ? s_skip : s_hint;
    Set(charge, 0);
    if (SkeletonAnimator* figure = Figure(charge)) figure->Play(DISCHARGE_ANIM_NAME, false);
    HandleAdditionalChargeAnimation(isSkip, false);
    MGPanelController* panel = InterfaceController::Instance->Panels().Mg.Get();
    if (!isSkip)
        HintButton::Current->StartRoutine(HintTimer());
    else if (panel && panel->Object().IsActiveInHierarchy())
        panel->StartCharging();
}

void SkipHintTimerManager::Complete(Charge& charge) {
    Set(charge, 100);
    if (auto* window = InterfaceController::SkipHintChargingWindow()) window->Hide();
}

void SkipHintTimerManager::InstantHintLoad() {
    if (!HintButton::Current || !HintButton::Current->Object().IsActiveInHierarchy()) return;
    Complete(s_hint);
    Show(s_hint);
}

void SkipHintTimerManager::InstantSkipLoad() {
    const MGPanelController* panel =
        InterfaceController::Instance ? InterfaceController::Instance->Panels().Mg.Get() : nullptr;
    if (!panel || !panel->MgBtnSkip() || !panel->MgBtnSkip()->Object().IsActiveInHierarchy()) return;
    Complete(s_skip);
    Show(s_skip);
}

// ---- filling

// The last piece is left to the animation of a button that has just been filled.
Routine SkipHintTimerManager::Fill(Charge& charge) {
    while (!Show(charge)) {
        co_await NextFrame();
        const float brim = Brim(charge);
        if (charge.isGettingReady || charge.percent >= brim) continue;
        charge.percent = std::min(brim, charge.percent + 100 * Clock::Get().Delta() / Seconds(charge));
        if (charge.percent > charge.saved + SavedStep) Set(charge, charge.percent);
    }
}

float SkipHintTimerManager::Brim(const Charge& charge) {
    const SkeletonAnimator* figure = Figure(charge);
    const SkeletonAnimation* change = figure ? figure->FindAnimation(CHARGE_CHANGE_ANIM_NAME) : nullptr;
    return change ? std::max(0.0f, 100 - 100 * change->length / Seconds(charge)) : 99;
}

bool SkipHintTimerManager::Show(Charge& charge) {
    SkeletonAnimator* figure = Figure(charge);
    if (!figure) return false;
    const bool isSkip = &charge == &s_skip;
    const SkeletonAnimator::Entry playing = figure->Current();
    const auto plays = [&](const char* name) { return playing && playing->Name() == name; };
    if (plays(DISCHARGE_ANIM_NAME) && !playing->IsComplete()) return false;

    if (const float brim = Brim(charge); charge.percent < brim && !charge.isGettingReady) {
        const auto filling = plays(CHARGE_ANIM_NAME) ? playing : figure->Play(CHARGE_ANIM_NAME, false);
        if (filling) filling->SetTime(ChargeLength * charge.percent / brim);
        HandleAdditionalChargeAnimation(isSkip, true);
        return false;
    }
    HandleAdditionalChargeAnimation(isSkip, false);
    if (charge.percent < 100) {
        if (!plays(CHARGE_CHANGE_ANIM_NAME)) {
            charge.isGettingReady = true;
            AudioSystem::PlayEffectSound(CommonSounds::hint_open);
            if (figure->Play(CHARGE_CHANGE_ANIM_NAME, false)) return false;
        } else if (!playing->IsComplete()) {
            return false;
        }
        Complete(charge);
    }
    if (!plays(STATIC_ANIM_NAME)) figure->Play(STATIC_ANIM_NAME, true);
    return true;
}

// ---- what is seen

SkeletonAnimator* SkipHintTimerManager::Figure(const Charge& charge) {
    const SceneObject* object = nullptr;
    if (&charge == &s_hint && HintButton::Current)
        object = HintButton::Current->HintMode().HintAnimationObject.Get();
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
    if (isForSkip ? !panel : !HintButton::Current) return;
    for (const auto& object : isForSkip ? panel->SkipAdditionalChargingAnimations()
                                        : HintButton::Current->HintMode().HintAdditionalChargingAnimations)
        if (object) object->SetActive(state);
}
