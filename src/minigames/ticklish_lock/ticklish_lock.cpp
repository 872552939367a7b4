#include "minigames/ticklish_lock/ticklish_lock.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mmg_breakinglock2::Scripts {

namespace {
constexpr float TWEEN_TIME = 0.5f;
constexpr float BRUSH_ROTATION_ANGLE = 5;
constexpr int BRUSH_ROTATIONS_COUNT = 3;
}  // namespace

// ---- the state

void MmgBreakingLock2Stage::Init() {
    _hears.push_back(_hairClip->OnMouseClick.Listen([this](PointerEventsHandler&) { Take(Clicked); }));
    _hears.push_back(_hairClip->OnBeginMouseDrag.Listen([this](PointerEventsHandler&) { Take(Dragged); }));
    _hairClipStartRotation = _hairClip->Object().LocalAngle();
    _broochStart = _brooch->LocalAngle();
    _wellStart = _well->LocalAngle();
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

bool MmgBreakingLock2Stage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn <= static_cast<int>(_cells.size()) &&
           std::ranges::all_of(state.CorrectAngles, [this](int angle) {  // the pin comes near enough
               return angle >= MIN_ROTATION_ANGLE - _tolerance && angle <= MAX_ROTATION_ANGLE + _tolerance;
           });
}

void MmgBreakingLock2Stage::UpdateState(const State& state) {
    SetTurning(false);
    _isRight = _goesOn = _isHeldDown = _isDropping = false;
    _shaking.Kill();
    for (const auto& seen : {_brooch, _boltez, _well}) Appear(seen);
    for (const auto& group : {_hairClipGroup, _cellsGroup}) Appear(group);
    Appear(_hairClip)->Object().SetLocalAngle(_hairClipStartRotation);
    ShowMood(CheckWin() ? 0 : 90);
    _brooch->SetLocalAngle(_broochStart);
    ShowIfSet({}, _arrows, !CheckWin());
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i) {
        const float x = i < state.CurrentTurn ? PlaceAside(i) : _cellsStart[i];
        Appear(_cells[i])->SetLocalPosition({x, _cells[i]->LocalPosition().y});
    }
    _well->SetLocalAngle(CheckWin() ? _wellFinalAngle : _wellStart);
    _boltez->SetLocalPosition({_boltez->LocalPosition().x, CheckWin() ? _boltezFinalYPosition : _boltezStart});
}

// ---- the pin

void MmgBreakingLock2Stage::Take(int press) {
    if (!IsActiveStage() || _isDropping) return;
    PlayIfSet(_getHairClip);
    SetTurning(true);
    _isRight = false;
    _rightFor = 0;
    Hold(press);
}

void MmgBreakingLock2Stage::SetTurning(bool isTurning) {
    if (!isTurning)
        _turning.reset();
    else if (!_turning)
        _turning.emplace(_rotateHairClip);
}

Routine MmgBreakingLock2Stage::Run() {
    for (;; co_await NextFrame()) {
        _isDropping &= Input::Get().IsHeld();
        if (_goesOn && IsActiveStage()) {
            _goesOn = false;
            if (Input::Get().IsHeld() == _isHeldDown) Take(_isHeldDown ? Dragged : Clicked);
        }
        if (!_turning) continue;
        const float seconds = Clock::Get().Delta();
        const float before = Off();
        TurnTowards(_pointer, seconds);
        SceneObject& clip = _hairClip->Object();
        if (_patience == 0 && before * Off() < 0) clip.SetLocalAngle(clip.LocalAngle() - Off());  // not past it
        ShowMood(Away());
        if (std::abs(before) > _tolerance && Away() <= _tolerance) PlayIfSet(_giggle);
        _rightFor = Away() <= _tolerance ? _rightFor + seconds : 0;
        if (Away() > _tolerance || _rightFor < _patience) continue;
        _isRight = _goesOn = true;
        _isHeldDown = Input::Get().IsHeld();
        HoldStage::PutBack();
        SetTurning(false);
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

float MmgBreakingLock2Stage::Off() const {
    if (_state.CurrentTurn == static_cast<int>(_cells.size())) return 90;
    return _hairClip->Object().LocalAngle() - static_cast<float>(_state.CorrectAngles[_state.CurrentTurn]);
}

void MmgBreakingLock2Stage::ShowMood(float away) {
    constexpr float Noticed = 34;
    if (_laugh) Tween::Fade(_laugh, away <= _tolerance ? 1 : 0, 0);
    if (_moods.empty()) return;
    const float effort = std::clamp((Noticed - away) / (Noticed - _tolerance), 0.0f, 1.0f);  // not to laugh
    const int count = static_cast<int>(_moods.size());
    const int mood = away < Noticed ? std::min(static_cast<int>(effort * static_cast<float>(count)), count - 1) : -1;
    for (int i = 0; i < count; ++i) Tween::Fade(_moods[i], i == mood ? 1 : 0, 0);
    const float trembling =
        _turning ? 1.6f * effort * effort * static_cast<float>(std::sin(Clock::Get().Now() * 45)) : 0;
    _brooch->SetLocalAngle(_broochStart + trembling);
}

Routine MmgBreakingLock2Stage::LetGo(int) {
    SetTurning(false);
    _brooch->SetLocalAngle(_broochStart);
    PlayIfSet(_dropHairClip);
    _isDropping = !_isRight && Input::Get().IsHeld();
    if (std::exchange(_isRight, false)) co_await EndTurn();
}

// ---- the lock

void MmgBreakingLock2Stage::FadeArrows(float alpha) {
    if (_arrows) Tween::Fade(_arrows, alpha, TWEEN_TIME).TiedTo(Object());
}

void MmgBreakingLock2Stage::RotateBrooch() {
    FadeArrows(0);
    Sequence shaking;
    for (int i = 0; i < BRUSH_ROTATIONS_COUNT; ++i)
        for (const float angle : {BRUSH_ROTATION_ANGLE, -BRUSH_ROTATION_ANGLE})
            shaking.Append(Tween::TurnLocal(_brooch, _broochStart + angle, TWEEN_TIME));
    shaking.OnComplete([this] { _brooch->SetLocalAngle(_broochStart); }).TiedTo(Object());
    _shaking = shaking;
}

Routine MmgBreakingLock2Stage::EndTurn() {
    InputLock::Token lock = InputLock::Get().Take(this);
    const int turn = _state.CurrentTurn;
    if (turn < static_cast<int>(_cellsMoving.size())) PlayIfSet(_cellsMoving[turn]);
    RotateBrooch();
    _state.CellsXPositions[turn].CurrentCellX = PlaceAside(turn);
    ++_state.CurrentTurn;
    RaiseStateUpdateEvent();
    co_await Tween::MoveLocalX(_cells[turn], PlaceAside(turn), TWEEN_TIME).TiedTo(Object());
    if (CheckWin()) {
        co_await OpenLock();
        co_return;
    }
    FadeArrows(1);
    co_await Seconds(TWEEN_TIME);
    lock.Release();
    co_await _shaking;
    if (_laugh) Tween::Fade(_laugh, 0, TWEEN_TIME).TiedTo(Object());
    for (const auto& mood : _moods) Tween::Fade(mood, 0, TWEEN_TIME).TiedTo(Object());
    if (!_moods.empty()) co_await Seconds(TWEEN_TIME);
}

Routine MmgBreakingLock2Stage::OpenLock() {
    PlayIfSet(_lockOpening);
    co_await Tween::TurnThrough(_well, _wellFinalAngle, TWEEN_TIME).TiedTo(Object());
    co_await Tween::MoveLocalY(_boltez, _boltezFinalYPosition, TWEEN_TIME).TiedTo(Object());
}

Routine MmgBreakingLock2Stage::Farewell() {
    FadeArrows(0);
    if (_arrows) co_await Seconds(TWEEN_TIME);
}

// ---- reset, skip and breaks

Fading::Pieces MmgBreakingLock2Stage::FadingPieces() const {
    Fading::Pieces pieces;
    for (const auto& group : {_hairClipGroup, _cellsGroup})
        if (group) pieces.push_back(group->Object());
    return pieces;
}

void MmgBreakingLock2Stage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) PlayIfSet(_reset);
    HoldStage::SetVisibleForReset(isVisible, std::move(onComplete));
}

Routine MmgBreakingLock2Stage::Skip(bool) {
    PlayIfSet(_skip);
    const int next = std::exchange(_state.CurrentTurn, static_cast<int>(_cells.size()));
    for (int i = next; i < _state.CurrentTurn; ++i) _state.CellsXPositions[i].CurrentCellX = PlaceAside(i);
    RaiseStateUpdateEvent();
    ShowMood(0);
    RotateBrooch();
    co_await _shaking;
    for (int i = next; i < _state.CurrentTurn; ++i)
        Tween::MoveLocalX(_cells[i], PlaceAside(i), TWEEN_TIME).TiedTo(Object());
    co_await Seconds(TWEEN_TIME);
    co_await OpenLock();
    CompleteIfWon();
}

void MmgBreakingLock2Stage::PutBack() {
    SetTurning(false);
    _goesOn = false;
    HoldStage::PutBack();
}

void MmgBreakingLock2Stage::OnDisabled() {
    SetTurning(false);
    HoldStage::OnDisabled();
}

}  // namespace MiniGames::mmg_breakinglock2::Scripts

REGISTER_COMPONENT(MiniGames::mmg_breakinglock2::Scripts::MmgBreakingLock2Stage);
