#include "hidden_objects/universal/small_stages.h"

#include "core/localization.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/universal/universal_ho_controller.h"

// ---- a talk

void UniversalHOStageDialogue::StartStage() {
    _dialogue.Hold(*_hOController, _dialogueName, _isStoryModeOnly, [this] {
        _state.IsDialogueCompleted = true;
        _hOController->SaveCurrentStage();
        _hOController->CheckIsCurrentStageWin();
    });
}

// ---- a button

void UniversalHOStageTemplate::InitStage() {
    _panel.InitAtEdge(*_hOController, _renamedPanelTitleKey);
    if (!_button) return Report::Error(Object().Path() + " has no button, and counts as won");
    _button->SetInteractable(false);
}

// Other stages may have the same button.
void UniversalHOStageTemplate::StartStage() {
    _press = _button->OnClick.Listen([this] { Click(); });
    _button->SetInteractable(true);
    _panel.Show(StagePanel::Kind::Words);
    UpdateLockedTaskIndication();
}

void UniversalHOStageTemplate::UpdateLockedTaskIndication() {
    _panel.ShowText(LocalizationController::GetLocalizedString("level_ho_tasks", TextKey()));
}

void UniversalHOStageTemplate::Click() {
    _state.IsButtonWasPressed = true;
    OnEventComplete();
    _hOController->SaveCurrentStage();
    UpdateLockedTaskIndication();
    _hOController->CheckIsCurrentStageWin();
}

void UniversalHOStageTemplate::WinStage(Callback functionEnd) {
    _press.End();
    _button->SetInteractable(false);
    _panel.Leave();
    functionEnd();
}

UniversalHOHintAction UniversalHOStageTemplate::GetHintAction() {
    if (IsWin()) return {};
    return {{_button->Object()}, true};
}

REGISTER_COMPONENT(UniversalHOStageDialogue);
REGISTER_COMPONENT(UniversalHOStageTemplate);
