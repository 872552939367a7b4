#include "kits/stages/stage_board.h"

#include "engine/input/input_lock.h"
#include "kits/acting.h"

#include <algorithm>

// ---- moves

bool StageBoard::IsBusy() const { return std::ranges::any_of(_moves, &RoutineHandle::IsRunning); }

void StageBoard::Play(Routine move) {
    if (LocksInput())
        Remember(StartRoutine(PlayLocked(std::move(move))));
    else
        PlayOpen(std::move(move));
}

void StageBoard::PlayOpen(Routine move) { Remember(StartRoutine(PlayAndJudge(std::move(move)))); }

void StageBoard::Remember(RoutineHandle move) {
    std::erase_if(_moves, [](const RoutineHandle& former) { return !former.IsRunning(); });
    _moves.push_back(std::move(move));
}

// Where a scene has left something out, a move may break off. What it has done until then counts.
static Routine Make(const StageBoard* stage, Routine move) {
    try {
        co_await std::move(move);
    } catch (...) {
        ReportFailure(stage, "making a move");
    }
}

Routine StageBoard::PlayLocked(Routine move) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Make(this, std::move(move));
    lock.Release();
    Judge();
}

Routine StageBoard::PlayAndJudge(Routine move) {
    co_await Make(this, std::move(move));
    Judge();
}

void StageBoard::CompleteIfWon() {
    if (CheckWin()) Complete();
}

void StageBoard::CompleteOrFail() {
    if (CheckWin())
        Complete();
    else if (IsLost())
        OnStageFailed();
}

// ---- resets and skips

void StageBoard::SetVisibleForReset(bool isVisible, Callback onComplete) {
    StartRoutine(ShowReset(isVisible, std::move(onComplete)));
}

Routine StageBoard::ShowReset(bool isVisible, Callback onComplete) {
    try {
        if (!isVisible)
            co_await Vanish();
        else if (!std::exchange(_hasTravelled, false))
            co_await Fade(1, FadeTime());
    } catch (...) {
        ReportFailure(this, "being reset");
    }
    onComplete();
}

Routine StageBoard::Vanish() {
    if (std::optional<Routine> journey = JourneyToStart()) {
        _hasTravelled = true;
        co_await std::move(*journey);
    } else {
        co_await Fade(0, FadeTime());
    }
}

Routine StageBoard::ShowChange(std::optional<Routine> journey, std::function<void()> change, bool fadesOut,
                               float pause) {
    const bool hasTravelled = journey.has_value();
    if (hasTravelled)
        co_await std::move(*journey);
    else if (fadesOut)
        co_await Fade(0, SkipFadeTime());
    change();
    if (!hasTravelled) co_await Fade(1, SkipFadeTime());
    if (pause > 0) co_await Seconds(pause);
    CompleteIfWon();
}

Routine StageBoard::Fade(float alpha, float seconds) {
    if (const Fading::Pieces pieces = FadingPieces(); !pieces.empty()) return _fading.To(alpha, seconds, pieces);
    return _fading.To(alpha, seconds, &Board());
}

// ---- the board

CanvasGroup& StageBoard::Board() const { return _canvasGroup ? *_canvasGroup : CanvasGroup::Of(Object()); }

void StageBoard::SetOpen(bool isOpen) {
    if (isOpen) Appear(_canvasGroup);
    Board().SetBlocksRaycasts(isOpen);
}

void StageBoard::OnDisabled() {
    _fading.BreakOff();
    _hasTravelled = false;
}
