#include "minigames/framework/progress_bar.h"

#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

void ProgressBarForMgStagedManager::Init(int current, int /*total*/) {
    Appear(Object());
    for (int i = 0; i < static_cast<int>(_progressItems.size()); ++i) FadeLight(_progressItems[i], i < current, 0);
}

void ProgressBarForMgStagedManager::UpdateProgress(int value) {
    if (value >= 1 && value <= static_cast<int>(_progressItems.size()))
        Tween::Fade(_progressItems[value - 1], 1, 0.5f).TiedTo(Object());
}

void MgStagedManagerWithProgressBar::LoadGame() {
    MgStagedManager::LoadGame();
    _progressBar->Init(IsMgWon() ? Total() : State().CurrentStageIndex, Total());
}

void MgStagedManagerWithProgressBar::GoToNextStage() {
    MgStagedManager::GoToNextStage();
    _progressBar->UpdateProgress(State().CurrentStageIndex);
}

void MgStagedManagerWithProgressBar::Win() {
    MgStagedManager::Win();
    _progressBar->UpdateProgress(Total());
}

REGISTER_COMPONENT(ProgressBarForMgStagedManager);
REGISTER_COMPONENT(MgStagedManagerWithProgressBar);
