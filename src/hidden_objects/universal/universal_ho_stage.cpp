#include "hidden_objects/universal/universal_ho_stage.h"

#include "hidden_objects/framework/task_counters.h"
#include "hidden_objects/universal/universal_ho_controller.h"

void AUniversalHOStageBase::InitStageBase(UniversalHOController& hOController) {
    _hOController = hOController;
    _winEffectsList.Prepare();
    InitStage();
    if (IsWin()) LoadWinEffects();
}

void AUniversalHOStageBase::StartStageBase() {
    Object().SetActive(true);
    HOPanelTaskCounterManager::InitCounter(_hOController->IsCounterCommonForAllStages()
                                               ? HOPanelTaskCounterMode::ALLSTAGES
                                           : _isTaskCounterVisible ? HOPanelTaskCounterMode::ONESTAGE
                                                                   : HOPanelTaskCounterMode::OFF);
    StartStage();
}

void AUniversalHOStageBase::OnEventComplete() const {
    _hOController->CheckFastItemFoundHOAchievements();
    HOPanelTaskCounterManager::UpdateCounter();
}

std::string AUniversalHOStageBase::TextKey() const { return "tsk_" + _hOController->HOName() + "_" + _stageName; }

// ---- the end

void AUniversalHOStageBase::WinStageBase(Callback functionEnd) {
    const bool isLast = _hOController->Stages().back() == this;
    WinStage([this, isLast, functionEnd = std::move(functionEnd)] {
        _hOController->StartRoutine(ShowHOWinSequence(*_hOController, _isCloseNotesAndZZOnWin || isLast,
                                                      _isCloseNotesAndZZOnWin, _winEffectsList, functionEnd));
    });
}

// The search shows the effects, since the stage may lie in what is closed.
Routine ShowHOWinSequence(UniversalHOController& scene, bool isNoteClosed, bool isCloseUpClosed,
                          const AdditionalHideEffectsList& effects, std::function<void()> functionEnd) {
    while (scene.IsNextStageHeld()) co_await NextFrame();
    scene.CloseZones(isNoteClosed, isCloseUpClosed,
                     [&scene, &effects, functionEnd] { effects.Show(scene, {}, true, functionEnd); });
}
