#include "minigames/ticklish_lock/ticklish_lock.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mmg_breakinglock2::Scripts {

namespace {

constexpr float TWEEN_TIME = 0.5f;
constexpr float Ticklish = 3;       // degrees to each side
constexpr float LongEnough = 0.6f;  // so that nobody wins by sweeping over it

}  // namespace

// ---- the state

void MmgBreakingLock2Stage::Init() {
    _hairClip->OnPressed.Add(this, &MmgBreakingLock2Stage::Take);
    _hairClipStartRotation = _hairClip->Object().LocalAngle();
    _boltezStart = _boltez->LocalPosition().y;
    for (const auto& cell : _cells) _cellsStart.push_back(cell->LocalPosition().x);
}

State MmgBreakingLock2Stage::GetDefaultState() {
    State state{{}, 0, {}, _correctAngles.empty() ? _state.CorrectAngles : _correctAngles};
    while (state.CorrectAngles.size() < _cells.size())  // a reset keeps those of the running game
        state.CorrectAngles.push_back(Random::Get().Range(MIN_ROTATION_ANGLE, MAX_ROTATION_ANGLE));
    for (const float x : _cellsStart) state.CellsXPositions.push_back({x, x});
    return state;
}

State MmgBreakingLock2Stage::GetSolvedState() const {
    State state = _state;
    state.CurrentTurn = static_cast<int>(_cells.size());
    for (CellPosition& cell : state.CellsXPositions) cell.CurrentCellX = cell.StartCellX * _cellXPositionFactor;
    return state;
}

bool MmgBreakingLock2Stage::IsValid(const State& state) const {
    if (state.CurrentTurn < 0 || state.CurrentTurn > static_cast<int>(_cells.size())) return false;
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i) {
        const auto& [start, current] = state.CellsXPositions[i];
        const float now = i < state.CurrentTurn ? start * _cellXPositionFactor : start;
        if (start != _cellsStart[i] || std::abs(current - now) > 0.1f) return false;
    }
    return std::ranges::all_of(state.CorrectAngles,
                               [](int angle) { return angle >= MIN_ROTATION_ANGLE && angle < MAX_ROTATION_ANGLE; });
}

void MmgBreakingLock2Stage::UpdateState(const State& state) {
    _isTurning = _isTickled = _goesOn = _isHeldDown = false;
    Tween::KillAllOf(_brooch);
    _brooch->SetLocalAngle(0);
    _hairClip->Object().SetLocalAngle(_hairClipStartRotation);
    ShowMood(CheckWin() ? 0 : 90);
    for (std::size_t i = 0; i < _cells.size(); ++i)
        _cells[i]->SetLocalPosition({state.CellsXPositions[i].CurrentCellX, _cells[i]->LocalPosition().y});
    _well->SetLocalAngle(CheckWin() ? _wellFinalAngle : 0);
    _boltez->SetLocalPosition({_boltez->LocalPosition().x, CheckWin() ? _boltezFinalYPosition : _boltezStart});
}

// ---- play

void MmgBreakingLock2Stage::Take() {
    if (!IsActiveStage()) return;
    PlayIfSet(_getHairClip);
    _isTurning = true;
    _isTickled = false;
    _tickledFor = 0;
    Hold(0);
}

Routine MmgBreakingLock2Stage::Run() {
    for (;; co_await NextFrame()) {
        if (_goesOn && IsActiveStage()) {
            _goesOn = false;
            if (Input::Get().IsHeld() == _isHeldDown) Take();
        }
        if (!_isTurning) continue;
        if (_isHeldDown && !Input::Get().IsHeld()) {
            _isHeldDown = _isTurning = false;
            HoldStage::PutBack();
            continue;
        }
        const float seconds = Clock::Get().Delta();
        const float before = Away();
        TurnTowards(_pointer, seconds);
        ShowMood(Away());
        if (before > Ticklish && Away() <= Ticklish) PlayIfSet(_giggle);
        _tickledFor = Away() <= Ticklish ? _tickledFor + seconds : 0;
        if (_tickledFor < LongEnough) continue;
        _isTickled = _goesOn = true;
        _isHeldDown = Input::Get().IsHeld();
        HoldStage::PutBack();
        _isTurning = false;
    }
}

void MmgBreakingLock2Stage::TurnTowards(Vec2 pointer, float seconds) {
    SceneObject& clip = _hairClip->Object();
    const Vec2 way = pointer - Vec2(clip.Position());
    constexpr float Middle = (MIN_ROTATION_ANGLE + MAX_ROTATION_ANGLE) / 2.0f;
    const float wanted = std::atan2(way.y, way.x) * 57.29578f - clip.Parent()->Angle() - Middle;
    const float target =
        std::clamp<float>(Middle + std::remainder(wanted, 360.0f), MIN_ROTATION_ANGLE, MAX_ROTATION_ANGLE);
    clip.SetLocalAngle(clip.LocalAngle() + (target - clip.LocalAngle()) * std::min(1.0f, _rotationSpeed * seconds));
}

float MmgBreakingLock2Stage::Away() const {
    if (_state.CurrentTurn == static_cast<int>(_cells.size())) return 90;
    return std::abs(_hairClip->Object().LocalAngle() - static_cast<float>(_state.CorrectAngles[_state.CurrentTurn]));
}

void MmgBreakingLock2Stage::ShowMood(float away) {
    constexpr float Noticed = 18;
    Tween::Fade(_smirk, away < Noticed ? 1 : 0, 0);
    Tween::Fade(_laugh, away <= Ticklish ? 1 : 0, 0);
    const float effort = std::clamp((Noticed - away) / (Noticed - Ticklish), 0.0f, 1.0f);  // not to laugh
    _brooch->SetLocalAngle(_isTurning ? 1.6f * effort * static_cast<float>(std::sin(Clock::Get().Now() * 45)) : 0);
}

Routine MmgBreakingLock2Stage::LetGo(int) {
    _isTurning = false;
    _brooch->SetLocalAngle(0);
    PlayIfSet(_dropHairClip);
    if (!_isTickled) co_return;
    _isTickled = false;
    co_await Laugh();
    if (CheckWin()) co_await OpenLock();
}

Routine MmgBreakingLock2Stage::Laugh() {
    PlayIfSet(_laughter);
    const int turn = _state.CurrentTurn;
    auto& [start, current] = _state.CellsXPositions[turn];
    current = start * _cellXPositionFactor;
    const float x = current;
    ++_state.CurrentTurn;
    RaiseStateUpdateEvent();
    Tween::MoveLocalX(_cells[turn], x, TWEEN_TIME).TiedTo(Object());
    for (const float angle : {5.0f, -5.0f, 5.0f, -5.0f, 5.0f, 0.0f})
        co_await Tween::TurnLocal(_brooch, angle, 0.16f).TiedTo(Object());
    if (CheckWin()) co_return;  // it can't stop now
    Tween::Fade(_laugh, 0, TWEEN_TIME).TiedTo(Object());
    co_await Tween::Fade(_smirk, 0, TWEEN_TIME).TiedTo(Object());
}

Routine MmgBreakingLock2Stage::OpenLock() {
    PlayIfSet(_lockOpening);
    co_await Tween::TurnThrough(_well, _wellFinalAngle, TWEEN_TIME).TiedTo(Object());
    co_await Tween::MoveLocalY(_boltez, _boltezFinalYPosition, TWEEN_TIME).TiedTo(Object());
}

void MmgBreakingLock2Stage::PutBack() {
    _isTurning = _goesOn = false;
    HoldStage::PutBack();
}

}  // namespace MiniGames::mmg_breakinglock2::Scripts

REGISTER_COMPONENT(MiniGames::mmg_breakinglock2::Scripts::HairClip);
REGISTER_COMPONENT(MiniGames::mmg_breakinglock2::Scripts::MmgBreakingLock2Stage);
