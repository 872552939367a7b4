#include "kits/stages/staged_state.h"

MgStagedState MgStagedState::OfSingleStage(std::string state) { return {{std::move(state)}, 0, -1}; }

void MgStagedState::Initialize(int stagesCount) {
    SkippingStageIndex = -1;
    CurrentStageIndex = 0;
    _serializedStageStates.assign(stagesCount, "");
}

bool MgStagedState::Fits(int stagesCount) const {
    return CurrentStageIndex >= 0 && CurrentStageIndex < stagesCount &&
           static_cast<int>(_serializedStageStates.size()) == stagesCount && !GetSerializedCurrentStageState().empty();
}
