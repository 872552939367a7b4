#include "minigames/late_ghosts/late_ghosts.h"

#include "core/collections.h"
#include "core/spine_utils.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace {

constexpr float TWEEN_TIME = 0.5f;

}  // namespace

// ---- the state

void MgFightWithGhostsStage::Init() {
    _gameController->OnBallHit.Add(this, &MgFightWithGhostsStage::CheckBallHit);
    _gameController->OnMeeting.Add(this, &MgFightWithGhostsStage::HitCurrentEnemy);
    _gameController->OnPathEnd.Add(this, &MgFightWithGhostsStage::OnPathEnd);
    for (const auto& mark : _progressBarTotalHps) _ownBalls.push_back(mark->GetSprite());
}

bool MgFightWithGhostsStage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn <= static_cast<int>(_turns.size());
}

void MgFightWithGhostsStage::UpdateState(const State& state) {
    _gameController->Clear();
    ShowIfSet(_dangerScreen, nullptr, false);
    _onPathEnd.Undo();
    _onShotsSpent.Undo();
    _balls->Object().SetActive(true);
    _balls->SetAlpha(CheckWin() ? 0 : 1);
    for (int i = 0; i < static_cast<int>(_turns.size()); ++i) {
        _turns[i].CanvasGroup->Object().SetActive(i == state.CurrentTurn);
        _turns[i].CanvasGroup->Restore();
    }
    Refill();
    ReadyGun();
}

// A marble may still have been in the air.
void MgFightWithGhostsStage::ReadyGun() {
    if (CheckWin())
        _shootingController->StopShooting();
    else
        _shootingController->Init(_clickSound);
}

void MgFightWithGhostsStage::Refill() {
    _currentPlayerShoutCount = 0;
    _currentEnemyHealthPointsCount = CheckWin() ? 0 : Now().HealthPoints;
    UpdateProgressBar();
}

void MgFightWithGhostsStage::UpdateProgressBar() {
    const int health = _currentEnemyHealthPointsCount, marks = static_cast<int>(_progressBarHpFills.size());
    for (int i = 0; i < marks; ++i) ShowIfSet(_progressBarHpFills[i], {}, i >= marks - health);
    for (int i = 0; i < static_cast<int>(_progressBarTotalHps.size()); ++i) {
        ShowIfSet(ObjectWith(*_progressBarTotalHps[i]), {}, true);  // it may have waited for this
        _progressBarTotalHps[i]->SetSprite(_greenBall && i < _state.CurrentTurn ? _greenBall : _ownBalls[i]);
    }
    for (int i = 0; i < static_cast<int>(_turns.size()); ++i) {
        const int burning = i < _state.CurrentTurn ? 0 : i > _state.CurrentTurn ? _turns[i].HealthPoints : health;
        for (int k = 0; k < static_cast<int>(_turns[i].Flames.size()); ++k)
            ShowIfSet(_turns[i].Flames[k], {}, k < burning);
    }
    for (int i = 0; i < static_cast<int>(_shotMarks.size()); ++i)
        ShowIfSet(_shotMarks[i], {}, i < _maxPlayerShotCount - _currentPlayerShoutCount);
}

// ---- the ghosts

void MgFightWithGhostsStage::Play(const SkeletonAnimations& ghost, std::string GhostAnimations::*what) {
    const auto names = std::ranges::find(_animations, ghost.Skeleton, &GhostAnimations::Skeleton);
    if (names == _animations.end()) return;
    const bool waits = what == &GhostAnimations::Static;
    const auto entry = SpineUtils::TryPlayAnimation(ghost.Skeleton, (*names).*what, waits, &Object());
    if (what == &GhostAnimations::EndAnimation && !ghost.IsActiveAfterEnd)
        Tween::After(ghost.Skeleton, entry ? entry->Animation().length : 0, [skeleton = ghost.Skeleton] {
            skeleton->Object().SetActive(false);
        }).TiedTo(Object());
    else if (!waits)
        SpineUtils::TryAddAnimation(ghost.Skeleton, names->Static, true, 0, &Object());
}

float MgFightWithGhostsStage::LengthOf(std::string GhostAnimations::*what) const {
    if (_animations.empty()) return 0;
    const GhostAnimations& first = _animations.front();
    const SkeletonAnimation* animation = SpineUtils::FindAnimation(first.Skeleton, first.*what, &Object());
    return animation ? animation->length : 0;
}

// ---- play

Routine MgFightWithGhostsStage::Run() {
    while (!CheckWin()) {
        co_await PlayTurn();
        if (_currentEnemyHealthPointsCount == 0)
            co_await DefeatGhost();
        else
            co_await ResetTurn();
    }
    CompleteIfWon();
}

Routine MgFightWithGhostsStage::PlayTurn() {
    _isPathEnded = false;
    _fright = 0;
    Now().CanvasGroup->Object().SetActive(true);
    for (const SkeletonAnimations& ghost : Now().SkeletonAnimations) {
        ghost.Skeleton->Object().SetActive(true);
        Play(ghost, &GhostAnimations::Static);
    }
    Tween::Fade(Now().CanvasGroup, Now().CanvasGroup->OwnAlpha(), TWEEN_TIME).TiedTo(Object());
    Tween::Fade(_balls, 1, TWEEN_TIME).TiedTo(Object());
    _gameController->StartNewTurn(_state.CurrentTurn);

    const auto hasShots = [this] { return _currentPlayerShoutCount < _maxPlayerShotCount; };
    while (_currentEnemyHealthPointsCount > 0 && !_isPathEnded &&
           (hasShots() || _gameController->IsClosingGap())) {  // which may burst more
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        _fright = std::max(0.0f, _fright - seconds);
        _gameController->Step(seconds, _fright == 0 && hasShots());
    }
}

void MgFightWithGhostsStage::CheckBallHit(bool isCorrectHit) {
    ++_currentPlayerShoutCount;
    UpdateProgressBar();
    isCorrectHit ? HitCurrentEnemy() : PlayAttackAnimation();
}

void MgFightWithGhostsStage::HitCurrentEnemy() {
    _currentEnemyHealthPointsCount = std::max(0, _currentEnemyHealthPointsCount - 1);
    PlayIfSet(_hitSound);
    UpdateProgressBar();
}

void MgFightWithGhostsStage::PlayAttackAnimation() {
    _fright = LengthOf(&GhostAnimations::Attack);
    if (!_attackSounds.empty()) PlayIfSet(CollectionExtensions::GetRandomElement(_attackSounds));
    for (const SkeletonAnimations& ghost : Now().SkeletonAnimations) Play(ghost, &GhostAnimations::Attack);
    if (!_dangerScreen) return;
    ShowIfSet(_dangerScreen, nullptr, true);
    Tween::After(_dangerScreen, _fright, [this] { _dangerScreen->SetActive(false); }).TiedTo(_dangerScreen);
}

Routine MgFightWithGhostsStage::ResetTurn() {
    RunSteps(_isPathEnded ? _onPathEnd : _onShotsSpent);
    if (_isPathEnded) PlayAttackAnimation();
    for (float left = LengthOf(&GhostAnimations::Attack); left > 0 && !_isPathEnded; left -= Clock::Get().Delta()) {
        co_await NextFrame();
        _gameController->Step(Clock::Get().Delta(), false);
    }
    Refill();
    co_await FadeOut(Now());
    ReadyGun();
}

Routine MgFightWithGhostsStage::DefeatGhost() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    const Turn& won = Now();
    PlayIfSet(_ghostDissapearSound);
    Play(won.SkeletonAnimations.front(), &GhostAnimations::EndAnimation);
    ++_state.CurrentTurn;
    Refill();
    RaiseStateUpdateEvent();
    ReadyGun();
    co_await Seconds(LengthOf(&GhostAnimations::EndAnimation));
    co_await FadeOut(won);
    won.CanvasGroup->Object().SetActive(false);
}

Routine MgFightWithGhostsStage::FadeOut(const Turn& turn) {
    Tween::Fade(_balls, 0, TWEEN_TIME).TiedTo(Object());
    co_await Tween::Fade(turn.CanvasGroup, 0, TWEEN_TIME).TiedTo(Object());
    _gameController->Clear();
}

// ---- reset and skip

Fading::Pieces MgFightWithGhostsStage::FadingPieces() const {
    return {_balls->Object(), _turns[_state.CurrentTurn].CanvasGroup->Object()};
}

// Who is defeated doesn't come back.
void MgFightWithGhostsStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) {
        _state.CurrentTurn = _turnBeforeReset;
        RaiseStateUpdateEvent();
        UpdateState(_state);
    } else {
        _turnBeforeReset = _state.CurrentTurn;
    }
    StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
}

Routine MgFightWithGhostsStage::Skip(bool) {
    _shootingController->StopShooting();
    for (const SkeletonAnimations& ghost : Now().SkeletonAnimations) Play(ghost, &GhostAnimations::EndAnimation);
    Tween::Fade(_balls, 0, TWEEN_TIME).TiedTo(Object());
    co_await Seconds(LengthOf(&GhostAnimations::EndAnimation));
    co_await FadeOut(Now());
    ChangeTo(GetSolvedState());
    CompleteIfWon();
}

REGISTER_COMPONENT(MgFightWithGhostsStage);
