#include "kits/stages/staged_state.h"

#include "engine/reflection/saved_record.h"

MgStagedState MgStagedState::OfSingleStage(std::string text) {
    MgStagedState whole;
    FromJson(text, whole);
    return whole.Fits(1) ? whole : MgStagedState({std::move(text)}, 0, -1);
}

std::string MgStagedState::AsSingleStage() const {
    return SkippingStageIndex == -1 ? GetSerializedCurrentStageState() : ToJson(*this);
}

void MgStagedState::Initialize(int stagesCount) {
    SkippingStageIndex = -1;
    CurrentStageIndex = 0;
    _serializedStageStates.assign(stagesCount, "");
}

void MgStagedState::GrowTo(int stagesCount) {
    if (std::ssize(_serializedStageStates) < stagesCount) _serializedStageStates.resize(stagesCount);
}

bool MgStagedState::Fits(int stagesCount) const {
    return CurrentStageIndex >= 0 && CurrentStageIndex < stagesCount &&
           static_cast<int>(_serializedStageStates.size()) == stagesCount && !GetSerializedCurrentStageState().empty();
}
