#include "minigames/garden_path/garden_path.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"

namespace {
constexpr float TURN_TIME = 0.3f, FADER_TIME = 0.3f, FIELD_TIME = 0.5f, LIGHT_TIME = 0.5f;
}

void MgPursuitPuzzle::SelectPuzzle(bool value) { ShowIfSet(_add, {}, value); }

// ---- the state

void MgPursuitStage::Init() {
    LetPressesThrough(_fader);
    for (const auto& light : {_path, _progressBarCell}) FadeLight(light, false, 0);
}

bool MgPursuitStage::IsValid(const State& state) const {
    const auto isTurn = [](int turns) { return turns >= 0 && turns < 3; };
    return state.Puzzles.size() == _puzzles.size() && std::ranges::all_of(state.Puzzles, isTurn);
}

void MgPursuitStage::UpdateState(const State& state) {
    _selectedPuzzle = nullptr;
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i) {
        _puzzles[i]->SelectPuzzle(false);
        TurnTo(i, state.Puzzles[i], 0);
    }
    for (const auto& light : {_path, _progressBarCell}) FadeLight(light, CheckWin(), 0);
}

Tween MgPursuitStage::TurnTo(int piece, int turns, float seconds) {
    const float angle = -120.0f * static_cast<float>(turns);
    return Tween::TurnLocal(&_puzzles[piece]->Object(), angle, seconds).TiedTo(Object());
}

// ---- from its begin to its end

void MgPursuitStage::BeginStage(Callback onComplete) {
    _puzzleField->SetActive(true);
    ShowField(true).OnComplete(
        [this, onComplete, lock = InputLock::Get().Take(this)] { DialsStage::BeginStage(onComplete); });
}

Routine MgPursuitStage::Farewell() {
    co_await ShowField(false);
    _puzzleField->SetActive(false);
}

void MgPursuitStage::SkipFarewell() {
    Board().SetAlpha(0);
    _puzzleField->SetActive(false);
    Tween::Fade(_fader, 1, 0);
}

void MgPursuitStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    ShowField(isVisible).OnComplete(std::move(onComplete));
}

Tween MgPursuitStage::ShowField(bool isShown) {
    Tween::Fade(_fader, isShown ? 0 : 1, FADER_TIME);
    return Tween::Fade(Board(), isShown ? 1 : 0, FIELD_TIME).TiedTo(Object());
}

// ---- play

void MgPursuitStage::SelectPuzzle(int index) {
    if (!IsActiveStage()) return;
    MgPursuitPuzzle* puzzle = _puzzles[index].Get();
    if (_selectedPuzzle) _selectedPuzzle->SelectPuzzle(false);
    _selectedPuzzle = _selectedPuzzle.Get() == puzzle ? nullptr : puzzle;
    if (_selectedPuzzle) _selectedPuzzle->SelectPuzzle(true);
}

void MgPursuitStage::RotatePuzzle() {
    if (_selectedPuzzle) Press(IndexOf(_puzzles, _selectedPuzzle.Get()), 1);
}

Routine MgPursuitStage::ShowTurn(int piece, int steps) { co_await TurnTo(piece, Value(piece) + steps, TURN_TIME); }

// All turn home, one after another.
Routine MgPursuitStage::Skip(bool /*isChained*/) {
    for (int i = 0; i < static_cast<int>(_puzzles.size()); ++i) {
        _state.Puzzles[i] = 0;
        co_await TurnTo(i, 0, TURN_TIME);
    }
    RaiseStateUpdateEvent();
    co_await PlayWinAnim();
}

Routine MgPursuitStage::PlayWinAnim() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    for (const auto& light : {_path, _progressBarCell}) co_await FadeLight(light, true, LIGHT_TIME).TiedTo(Object());
    co_await Seconds(LIGHT_TIME);
    OnStageCompleted();
}

REGISTER_COMPONENT(MgPursuitPuzzle);
REGISTER_COMPONENT(MgPursuitStage);
