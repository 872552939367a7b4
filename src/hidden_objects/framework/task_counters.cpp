#include "hidden_objects/framework/task_counters.h"

#include "core/localization.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "scenes/actions/late_steps.h"

#include <algorithm>

// ---- the panel's counter

void HOPanelTaskCounterManager::InitCounter(HOPanelTaskCounterMode mode) {
    s_mode = mode;
    if (const auto* controller = HOManager::CurrentHO(); controller && mode != HOPanelTaskCounterMode::OFF)
        s_totalCount = controller->GetTotalValueForCounter(mode == HOPanelTaskCounterMode::ONESTAGE);
    TellAgain();
}

void HOPanelTaskCounterManager::TellAgain() {
    OnInitCounter(s_mode != HOPanelTaskCounterMode::OFF);
    UpdateCounter();
}

void HOPanelTaskCounterManager::UpdateCounter() {
    const auto* controller = HOManager::CurrentHO();
    if (controller && s_mode != HOPanelTaskCounterMode::OFF)
        OnUpdateCounter(controller->GetCurrentValueForCounter(s_mode == HOPanelTaskCounterMode::ONESTAGE),
                        s_totalCount);
}

void HOPanelTaskCounterController::OnCreated() {
    _canvasGroup = Object().Get<CanvasGroup>();
    HOPanelTaskCounterManager::OnInitCounter.Add(this, &HOPanelTaskCounterController::InitCounter);
    HOPanelTaskCounterManager::OnUpdateCounter.Add(this, &HOPanelTaskCounterController::UpdateCounter);
    HOPanelTaskCounterManager::TellAgain();
}

void HOPanelTaskCounterController::InitCounter(bool isVisible) {
    if (!_canvasGroup) return Report::Warning("_canvasGroup is null");
    Tween::Fade(_canvasGroup, isVisible ? 1 : 0, 0);
}

void HOPanelTaskCounterController::UpdateCounter(int currentCount, int totalCount) {
    if (!_counterTextObject) return Report::Warning("_counterTextObject is null");
    _counterTextObject->SetText(std::to_string(currentCount) + "/" + std::to_string(totalCount));
}

// ---- HOActionsByCounter

void HOActionsByCounter::IncrementCount(std::function<void()> functionEnd) {
    ++_count;
    for (const ActionsByCounter& actions : _actionsByCounter)
        if (actions.Count == _count) {
            LateSteps::Run(actions.ActionSteps, Object(), std::move(functionEnd));
            return;
        }
    if (functionEnd) functionEnd();
}

void HOActionsByCounter::IncrementCountInLoad() {
    ++_count;
    for (ActionsByCounter& actions : _actionsByCounter)
        if (actions.Count == _count) LateSteps::Load(actions.ActionSteps, Object());
}

// ---- those that take each sender once

bool CountedOnce::IsNew(const void* sender) {
    if (std::find(_sendersList.begin(), _sendersList.end(), sender) != _sendersList.end()) return false;
    _sendersList.push_back(sender);
    return true;
}

void HOProgressBarController::SetValue(const void* sender, int newValue) {
    if (!IsNew(sender)) return;
    Value = newValue;
    UpdateIndicators();
}

void HOProgressBarController::UpdateIndicators() {
    for (int i = 0; i < static_cast<int>(ProgressBarIndicators.size()); ++i)
        if (ProgressBarIndicators[i]) ProgressBarIndicators[i]->SetActive(i < Value);
}

void HOTextCounter::OnStarted() {
    _textComponent = Object().Get<Text>();
    UpdateText();
}

void HOTextCounter::Change(const void* sender, int by) {
    if (!IsNew(sender)) return;
    Count += by;
    UpdateText();
}

void HOTextCounter::UpdateText() {
    if (!_textComponent) return;
    const std::string text = LocalizationController::GetLocalizedString(LocalizationTable, LocalizationKey);
    _textComponent->SetText(Count > 0 ? text + " x" + std::to_string(Count) : text);
    if (Count == 0) Object().SetActive(false);
}

REGISTER_COMPONENT(HOPanelTaskCounterController);
REGISTER_COMPONENT(HOActionsByCounter);
REGISTER_COMPONENT(HOProgressBarController);
REGISTER_COMPONENT(HOTextCounter);
