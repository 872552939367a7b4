#include "hidden_objects/universal/mini_ho_stage_pair_search.h"

#include "core/localization.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"

void MiniHOStagePairSearch::LoadStage() {
    PairStage::LoadStage();
    _panel.Show(StagePanel::Kind::Words);
    ShowWhatIsLeft();
    UpdateInputs();
}

void MiniHOStagePairSearch::ShowWhatIsLeft() {
    const std::string text = LocalizationController::GetLocalizedString(
        "level_ho_tasks", "tsk_" + _hOController->HOName() + "_" + StageName);
    _panel.ShowText(text + " x" + std::to_string(GetTotalValueForCounter() - CountDone()));
}

void MiniHOStagePairSearch::Vanish(SceneObject& object) {
    if (TaskFoundDisappearMode == TaskFoundDisappearModeEnum::HideWithFx) return PairStage::Vanish(object);
    HOManager::SetVisibleGameObject(&object, false);
    SetInput(&object, false);
}

void MiniHOStagePairSearch::OnHOClose() {
    PutLightsOut();
    PairStage::OnHOClose();
}

REGISTER_RECORD(MiniHOStagePairSearch);
