#include "minigames/many_feet/many_feet.h"

#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "scenes/actions/executor.h"

#include <cstdio>

namespace MG::Messagedecoding {

// ---- the state

bool MmgMessagedecodingStage::IsValid(const State& state) const {
    std::vector<int> slots = state.MessagedecodingState;
    if (_startPositionMode == StartPositionModeEnum::withNullPositions) std::erase(slots, -1);
    return IsArrangement(slots, static_cast<int>(_dropZoneMessagedecodings.size())) && state.Timer <= _timerStartValue;
}

bool MmgMessagedecodingStage::IsViewSlotCorrect(int group) const {
    return std::ranges::all_of(_viewSlots[group].DropZones, [&](const Ref<DropZoneBase>& slot) {
        const int piece = IndexOf(_state.MessagedecodingState, IndexOf(_dropZoneMessagedecodings, slot.Get()));
        return piece != -1 && _dragObjectMessagedecodings[piece]->Group() == group;
    });
}

bool MmgMessagedecodingStage::CheckWin() {
    const std::vector<int> groups = InOrder(_viewSlots.size());
    return std::ranges::all_of(groups, [this](int group) { return IsViewSlotCorrect(group); });
}

// ---- what is seen

void MmgMessagedecodingStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    UpdateViewSlots();
    UpdateTimerText();
}

void MmgMessagedecodingStage::UpdateViewSlots() const {
    for (int i = 0; i < static_cast<int>(_viewSlots.size()); ++i)
        _viewSlots[i].CompleteMark->SetActive(IsViewSlotCorrect(i));
}

// The colons blink once a second.
void MmgMessagedecodingStage::UpdateTimerText() const {
    if (!_isTimerAvailable) return;
    const int seconds = static_cast<int>(_state.Timer);
    const char mark = _state.Timer - static_cast<float>(seconds) < 0.5f ? ':' : ' ';
    char text[32];
    std::snprintf(text, sizeof text, "%02d%c%02d%c%02d", seconds / 3600, mark, seconds / 60 % 60, mark, seconds % 60);
    _timerText->SetText(text);
}

void MmgMessagedecodingStage::Show(DragObjectMessagedecoding& piece, int slot) {
    if (slot == -1 && _startPositionMode == StartPositionModeEnum::withoutNullPositions)
        Report::Error("Null position is not available in this StartPositionMode!");
    Base::Show(piece, slot);
    UpdateViewSlots();
}

// ---- play

int MmgMessagedecodingStage::SlotOnMiss(int piece) const {
    return _startPositionMode == StartPositionModeEnum::withNullPositions ? OwnIfTouched(piece) : SlotOf(piece);
}

Routine MmgMessagedecodingStage::Settle(DragObjectMessagedecoding& piece, int slot) {
    return Fly(piece, slot, FLIGHT_TIME);
}

Routine MmgMessagedecodingStage::Run() {
    constexpr float SavePause = 5;
    if (!_isTimerAvailable) co_return;
    for (float sinceSaved = 0; _state.Timer > 0; co_await NextFrame()) {
        const float passed = Clock::Get().Delta();
        _state.Timer = std::max(_state.Timer - passed, 0.0f);
        UpdateTimerText();
        sinceSaved += passed;
        if (sinceSaved < SavePause) continue;
        sinceSaved = 0;
        RaiseStateUpdateEvent();
    }
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_onLoseActionSteps, Object());
    lock.Release();
    OnStageFailed();
}

REGISTER_COMPONENT(DragObjectMessagedecoding);
REGISTER_COMPONENT(MmgMessagedecodingStage);

}  // namespace MG::Messagedecoding
