#include "hidden_objects/universal/small_stages.h"

#include "core/localization.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "interface/interface_controller.h"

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
    if (!_button) return Report::Error(Object().Path() + " has no button");
    _press = _button->OnClick.Listen([this] { Click(); });
    _button->SetInteractable(false);
}

void UniversalHOStageTemplate::StartStage() {
    if (_button) _button->SetInteractable(true);
    InterfaceController::ShowPanelRequest("hoTaskPanel");
    UpdateLockedTaskIndication();
}

void UniversalHOStageTemplate::Close() { HOManager::Instance->TaskPanel->ClearTaskPanel(); }

void UniversalHOStageTemplate::UpdateLockedTaskIndication() {
    HOManager::Instance->TaskPanel->ShowBigText(LocalizationController::GetLocalizedString("level_ho_tasks", TextKey()),
                                                _renamedPanelTitleKey);
}

void UniversalHOStageTemplate::Click() {
    _state.IsButtonWasPressed = true;
    OnEventComplete();
    _hOController->SaveCurrentStage();
    UpdateLockedTaskIndication();
    _hOController->CheckIsCurrentStageWin();
}

void UniversalHOStageTemplate::WinStage(Callback functionEnd) {
    _button->SetInteractable(false);
    functionEnd();
}

UniversalHOHintAction UniversalHOStageTemplate::GetHintAction() {
    if (!_button || _state.IsButtonWasPressed) return {};
    return {{_button->Object()}, true};
}

REGISTER_COMPONENT(UniversalHOStageDialogue);
REGISTER_COMPONENT(UniversalHOStageTemplate);
