#include "hidden_objects/framework/ho_controller_base.h"

#include "core/analytics.h"
#include "core/program_animations.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/interface_controller.h"

std::shared_ptr<const bool> HOControllerBase::HoldNextStage() {
    auto hold = _holdOfNextStage.lock();
    if (!hold) _holdOfNextStage = hold = std::make_shared<const bool>(true);
    return hold;
}

void HOControllerBase::Win() {
    AudioSystem::PlayEffectSound(CommonSounds::win_ho);
    if (WinType == HOWINTYPE::WithoutDialogWindow) return PressWinOkButton();

    HOManager::Instance->DialogWin->CurrentHOController = this;
    const Ref<HOControllerBase> self = this;
    ProgramAnimationsManager::StartTimer(0.5f, [self, lock = InputLock::Get().Take(this)]() mutable {
        lock.Release();
        if (self) self->ShowHOWin();
    });
}

void HOControllerBase::ShowHOWin() { InterfaceController::ShowHOWinRequest(); }

void HOControllerBase::PressWinOkButton() {
    if (WinObject)
        WinObject->SetActive(true);
    else
        Report::Error(Object().Path() + " has no win object");
    SendCompleteHoReport();
}

void HOControllerBase::SendCompleteHoReport() const {
    const int level = SaverAdapter::CommonPlayerGetInt("dtd_level_mg_ho") + 1;
    SaverAdapter::CommonPlayerSetInt("dtd_level_mg_ho", level);
    SaverAdapter::Save();
    Analytics::ReportOnly("LevelUp", {{"level", std::to_string(level)}});
    Analytics::ReportOnly("FinishProgression", {{"name", _hOName}});
    Analytics::Report("CompleteHO", {{"ho_name", _hOName}});
}
