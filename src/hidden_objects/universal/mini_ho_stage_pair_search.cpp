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

void MiniHOStagePairSearch::TaskFound(SceneObject* sprite, Callback functionEnd) {
    PairStage::TaskFound(sprite, std::move(functionEnd));
    ShowWhatIsLeft();
}

// With one picked, only the other helps; else any that is in view.
HOHint MiniHOStagePairSearch::GetHintInfo() {
    HOPagesBase::HintGroups groups;
    const auto addActive = [&](SceneObjects things) {
        std::erase_if(things, [this](const auto& thing) {
            return !thing || !thing->IsActiveInHierarchy() || (PageComponent && PageComponent->Hides({thing}));
        });
        if (!things.empty()) groups.push_back(std::move(things));
    };
    if (const HOPairTask* pair = PairOf(Picked())) {
        const SceneObjects other{pair->Object1 == Picked() ? pair->Object2 : pair->Object1};
        addActive(other);
        if (groups.empty() && PageComponent) groups = PageComponent->GetHintPositionsForObjects(other);
    } else {
        for (const HOToDo& toDo : WhatIsLeft()) addActive(toDo.Objects);
    }
    if (groups.empty() && PageComponent) groups = PageComponent->GetHintPositionsForObjects(PlacesOf(WhatCanBeDone()));
    return HOHint::At(HOManager::GetOneHintVariant(groups, true));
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
