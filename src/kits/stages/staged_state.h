#pragma once

#include "engine/base/list.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// How far a mini-game of several stages is: the JSON of each stage's state, or an empty text.
class MgStagedState {
    BOOST_DESCRIBE_CLASS(MgStagedState, (), (), (), (_serializedStageStates, CurrentStageIndex, SkippingStageIndex))

public:
    MgStagedState() = default;
    MgStagedState(std::vector<std::string> stageStates, int currentStageIndex, int skippingStageIndex)
        : CurrentStageIndex(currentStageIndex),
          SkippingStageIndex(skippingStageIndex),
          _serializedStageStates(std::move(stageStates)) {}

    // What is saved of a single stage is its state alone; only while it is skipped it is all of this, so that the skip
    // isn't lost if the game is closed meanwhile.
    static MgStagedState OfSingleStage(std::string text);
    std::string AsSingleStage() const;

    int CurrentStageIndex = 0;
    int SkippingStageIndex = 0;  // whose skip is under way, -1 for none

    void Initialize(int stagesCount);
    void GrowTo(int stagesCount);  // a game may have got further stages since it was saved
    bool Fits(int stagesCount) const;

    void SerializeStageState(int stageIndex, std::string state) {
        _serializedStageStates[stageIndex] = std::move(state);
    }
    void SerializeCurrentStageState(std::string state) { SerializeStageState(CurrentStageIndex, std::move(state)); }
    void ClearStageState(int stageIndex) { _serializedStageStates[stageIndex].clear(); }
    const std::string& GetSerializedStageState(int stageIndex) const { return _serializedStageStates[stageIndex]; }
    const std::string& GetSerializedCurrentStageState() const { return GetSerializedStageState(CurrentStageIndex); }

    const List<std::string>& StageStates() const { return _serializedStageStates; }

private:
    List<std::string> _serializedStageStates;
};
