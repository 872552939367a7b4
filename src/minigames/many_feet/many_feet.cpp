#include "minigames/many_feet/many_feet.h"

#include "core/own_size.h"
#include "engine/animation/tintable.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/cut_to_length.h"
#include "kits/pictures.h"
#include "scenes/actions/executor.h"

#include <cstdio>

namespace MG::Messagedecoding {

void DropZoneMessagedecoding::ShowPreview(bool isTaken, SceneObject* place) const {
    if (!PreviewObject) return;
    const Vec3 size = OwnSize(*PreviewObject);
    if (SceneObject* holder = place ? place : _home.Get(); PreviewObject->Parent() != holder)
        PreviewObject->SetParent(holder);
    if (place) {
        Appear(*place);
        PreviewObject->SetLocalPosition({});
        PreviewObject->SetLocalAngle(0);
        PreviewObject->SetLocalScale(size);
    }
    ShowIfSet(PreviewObject, {}, isTaken);
}

// ---- the state

void MmgMessagedecodingStage::Init() {
    Base::Init();
    CutToLengthOf(startState, winState);
    for (const auto& slot : _dropZoneMessagedecodings) slot->Init();
    Conceal(_blackScreen);
}

bool MmgMessagedecodingStage::IsValid(const State& state) const {
    std::vector<int> slots = state.MessagedecodingState;
    if (_startPositionMode == StartPositionModeEnum::withNullPositions) std::erase(slots, -1);
    return IsArrangement(slots, static_cast<int>(_dropZoneMessagedecodings.size())) && state.Timer <= _timerStartValue;
}

State MmgMessagedecodingStage::GetSolvedState() const { return {{}, winState, _state.Timer, true}; }

bool MmgMessagedecodingStage::IsViewSlotCorrect(int group) const {
    return std::ranges::all_of(_viewSlots[group].DropZones, [&](const auto& slot) {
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
    UpdateTimerText(state.Timer);
}

void MmgMessagedecodingStage::UpdateViewSlots() const {
    for (int i = 0; i < static_cast<int>(_viewSlots.size()); ++i)
        ShowIfSet(_viewSlots[i].CompleteMark, {}, IsViewSlotCorrect(i));
    for (int slot = 0; slot < static_cast<int>(_dropZoneMessagedecodings.size()); ++slot) {
        const int piece = IndexOf(_state.MessagedecodingState, slot);
        const int group = piece == -1 ? -1 : _dragObjectMessagedecodings[piece]->Group();
        _dropZoneMessagedecodings[slot]->ShowPreview(
            piece != -1, group == -1 ? nullptr : _viewSlots[group].PreviewPositionObject.Get());
    }
}

// The colons blink once a second.
void MmgMessagedecodingStage::UpdateTimerText(float timer) const {
    if (!_isTimerAvailable) return;
    const int seconds = static_cast<int>(timer);
    const char mark = timer - static_cast<float>(seconds) < 0.5f ? ':' : ' ';
    char text[32];
    std::snprintf(text, sizeof text, "%02d%c%02d%c%02d", seconds / 3600, mark, seconds / 60 % 60, mark, seconds % 60);
    Appear(_timerText)->SetText(text);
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

// Whoever is at home already shakes.
Routine MmgMessagedecodingStage::Settle(DragObjectMessagedecoding& piece, int slot) {
    const Vec3 place = PlaceIn(piece, slot).position;
    const bool isThere = (piece.Object().LocalPosition() - place).Length() < 1e-5f;
    if (!isThere) co_return co_await Fly(piece, slot, 0.3f);
    co_await Shake(piece.Object());
    Show(piece, slot);
}

Routine MmgMessagedecodingStage::Shake(SceneObject& piece) {
    const Vec3 place = piece.LocalPosition();
    const Vec3 way{Random::Get().Range(-5.f, 5.f), Random::Get().Range(-5.f, 5.f), 0};
    co_await Sequence()
        .Append(Tween::MoveLocal(piece, place + way, 0.075f))
        .Append(Tween::MoveLocal(piece, place - way, 0.15f))
        .Append(Tween::MoveLocal(piece, place, 0.075f))
        .TiedTo(piece);
}

Routine MmgMessagedecodingStage::SendAll(State state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    RoutineHandle last;
    for (std::size_t i = 0; i < _dragObjectMessagedecodings.size(); ++i) {
        _dragObjectMessagedecodings[i]->Lay();
        last = StartRoutine(Settle(*_dragObjectMessagedecodings[i], state.MessagedecodingState[i]));
    }
    co_await last;
}

// ---- the clock

void MmgMessagedecodingStage::BeginStage(Callback onComplete) {
    if (_isTimerAvailable && _isBeginWithScrollTimerAnimation && !_state.IsBeginWithScrollTimerAnimationPlayed)
        StartRoutine(ScrollTimer(std::move(onComplete)));
    else
        Base::BeginStage(std::move(onComplete));
}

Routine MmgMessagedecodingStage::ScrollTimer(Callback onComplete) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    UpdateTimerText(_scrollTimerAnimationStartValue);
    co_await Seconds(0.5f);
    co_await Tween::Range(this, _scrollTimerAnimationStartValue, _state.Timer, _scrollTimerAnimationTime,
                          [this](float timer) { UpdateTimerText(timer); })
        .Ease(Ease::Linear)
        .TiedTo(Object());
    Base::BeginStage(std::move(onComplete));
}

Routine MmgMessagedecodingStage::Run() {
    constexpr float SavePause = 5;
    if (!_isTimerAvailable) co_return;
    if (!std::exchange(_state.IsBeginWithScrollTimerAnimationPlayed, true)) RaiseStateUpdateEvent();
    for (float sinceSaved = 0; _state.Timer > 0; co_await NextFrame()) {
        const float passed = Clock::Get().Delta();
        _state.Timer = std::max(_state.Timer - passed, 0.0f);
        UpdateTimerText(_state.Timer);
        sinceSaved += passed;
        if (sinceSaved < SavePause) continue;
        sinceSaved = 0;
        RaiseStateUpdateEvent();
    }
    co_await Lose();
}

Routine MmgMessagedecodingStage::Lose() {
    PutBack();
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Executor::Execute(_onLoseActionSteps, Object());
    if (_blackScreen) co_await Tween::Fade(_blackScreen, 1, 0.5f).TiedTo(Object());
    _onLoseActionSteps.Undo();
    _state = GetDefaultState();
    UpdateState(_state);
    if (_blackScreen) co_await Tween::Fade(_blackScreen, 0, 0.5f).TiedTo(Object());
    lock.Release();
    OnStageFailed();
}

REGISTER_COMPONENT(DragObjectMessagedecoding);
REGISTER_COMPONENT(DropZoneMessagedecoding);
REGISTER_COMPONENT(MmgMessagedecodingStage);

}  // namespace MG::Messagedecoding
