#pragma once

#include "engine/base/list.h"
#include "kits/dials_stage.h"

class AudioClip;
class PointerEventsHandler;

namespace MG::Cctvcameras {

// A window with all that can be seen in it.
struct CellVariables {
    Ref<PointerEventsHandler> IncrementClickZone, DecrementClickZone;  // either may be missing
    List<Ref<CanvasGroup>> Variables;
};
BOOST_DESCRIBE_STRUCT(CellVariables, (), (IncrementClickZone, DecrementClickZone, Variables))

struct State : IMgStageState {
    List<int> CellsState;
};
BOOST_DESCRIBE_STRUCT(State, (), (CellsState))

// Each window in a row shows one of its pictures, until all show the right one.
class MmgCctvcamerasStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MmgCctvcamerasStage, (DialsStage<State>), (), (),
                         (cellVariablesInfos, startState, winState, updateCellTime, _clickSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, startState}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    Routine Skip(bool isChained) override;
    std::vector<SceneObject*> GetHintObject() override;

protected:
    std::vector<int> Targets() const override { return winState; }
    int Value(int cell) const override { return _state.CellsState[cell]; }
    void SetValue(int cell, int picture) override { _state.CellsState[cell] = picture; }
    int Count(int cell) const override { return static_cast<int>(cellVariablesInfos[cell].Variables.size()); }
    bool SavesFirst() const override { return true; }
    Routine ShowTurn(int cell, int steps) override;

private:
    void OnZoneClick(int cell, int changeValue);
    void Show(int cell, int picture, float seconds);

    List<CellVariables> cellVariablesInfos;
    List<int> startState{0, 0, 0, 0}, winState{1, 1, 1, 1};
    float updateCellTime = 0.2f;
    Asset<AudioClip> _clickSound;

    List<Subscription> _clicks;
};

}  // namespace MG::Cctvcameras
