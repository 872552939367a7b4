#include "minigames/peep_show/peep_show.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/around.h"
#include "kits/cut_to_length.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Cctvcameras {

// ---- the state

void MmgCctvcamerasStage::Init() {
    CutToLengthOf(startState, winState, cellVariablesInfos.size());
    for (int i = 0; i < static_cast<int>(cellVariablesInfos.size()); ++i) {
        const auto listen = [&](const Ref<PointerEventsHandler>& zone, int changeValue) {
            if (!zone) return;
            _clicks.push_back(zone->OnMouseClick.Listen(
                [this, i, changeValue](PointerEventsHandler&) { OnZoneClick(i, changeValue); }));
        };
        listen(cellVariablesInfos[i].IncrementClickZone, 1);
        listen(cellVariablesInfos[i].DecrementClickZone, -1);
    }
}

bool MmgCctvcamerasStage::IsValid(const State& state) const {
    if (state.CellsState.size() != cellVariablesInfos.size()) return false;
    for (int i = 0; i < static_cast<int>(state.CellsState.size()); ++i)
        if (state.CellsState[i] < 0 || state.CellsState[i] >= Count(i)) return false;
    return true;
}

void MmgCctvcamerasStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(cellVariablesInfos.size()); ++i) {
        for (const auto& arrow : {cellVariablesInfos[i].IncrementClickZone, cellVariablesInfos[i].DecrementClickZone})
            Appear(arrow);
        Show(i, state.CellsState[i], 0);
    }
}

// ---- play

void MmgCctvcamerasStage::OnZoneClick(int cell, int changeValue) {
    if (IsActiveStage()) PlayIfSet(_clickSound);
    Press(cell, changeValue);
}

Routine MmgCctvcamerasStage::ShowTurn(int cell, int steps) {
    Show(cell, StepOver(cell, Value(cell), steps), updateCellTime);
    co_await Seconds(updateCellTime);
}

void MmgCctvcamerasStage::Show(int cell, int picture, float seconds) {
    const auto& pictures = cellVariablesInfos[cell].Variables;
    for (const auto& other : pictures)  // two may look alike
        Tween::Fade(other, other == pictures[picture] ? 1 : 0, seconds);
}

Routine MmgCctvcamerasStage::Skip(bool /*isChained*/) {
    _state.CellsState = winState;
    RaiseStateUpdateEvent();
    UpdateState(_state);
    co_await NextFrame();
    CompleteIfWon();
}

// The arrow of the first wrong window that leads there sooner.
std::vector<SceneObject*> MmgCctvcamerasStage::GetHintObject() {
    for (int i = 0; i < static_cast<int>(cellVariablesInfos.size()); ++i) {
        const int steps = Around(cellVariablesInfos[i].Variables, winState[i] - Value(i));
        const auto& [next, back, pictures] = cellVariablesInfos[i];
        const auto& arrow = next && (2 * steps <= Count(i) || !back) ? next : back;
        if (steps > 0 && arrow) return {&arrow->Object()};
    }
    return {};
}

}  // namespace MG::Cctvcameras

REGISTER_COMPONENT(MG::Cctvcameras::MmgCctvcamerasStage);
