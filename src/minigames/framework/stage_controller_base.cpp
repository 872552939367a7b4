#include "minigames/framework/stage_controller_base.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "scenes/zone_controller_base.h"

std::string AMgStageControllerBase::InfoString() const {
    return _infoString.IsEmpty() ? "" : LocalizationController::GetLocalizedString(_infoString);
}

void AMgStageControllerBase::LoadSteps() {
    MgStageTasksSequence::LoadTasks(_beginTasks);
    MgStageTasksSequence::LoadTasks(_endTasks);
}

void AMgStageControllerBase::BeginStage(Callback onComplete) {
    _isActiveStage = true;
    _beginTasksSequence.Run(_beginTasks, std::move(onComplete));
}

// A skip can end the stage while it still begins.
void AMgStageControllerBase::EndStage(Callback onComplete) {
    _isActiveStage = false;
    if (_beginTasksSequence.IsActive()) {
        _beginTasksSequence.Kill();
        MgStageTasksSequence::LoadTasks(_beginTasks);
    }
    _endTasksSequence.Run(_endTasks, std::move(onComplete));
}

void AMgStageControllerBase::OnManagerDisabled() {
    _isActiveStage = false;
    _beginTasksSequence.Kill();
    _endTasksSequence.Kill();
}

bool AMgStageControllerBase::IsWithinActiveZone() const {
    const ZoneControllerBase* zone = PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr;
    return zone && Object().IsWithin(zone->Object());
}
