#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/stages/fading.h"
#include "kits/stages/stage_controller.h"

#include <algorithm>
#include <optional>

// What most stages have in common. The board fades out and in as it is reset; a skip shows it solved the same
// way. Where only pieces fade, name them (FadingPieces); where they travel, say how (JourneyTo). Whatever the player
// does is a Routine given to Play:
//
//     Play(Exchange(first, second));    // moves the pieces, changes _state, reports it
//
// The input is locked until it ends, and then the stage is judged. When the close-up is closed meanwhile, the
// routine ends where it is. So change and report _state in one go, and tie tweens to the object with TiedTo, so
// that they end, too.
template <class T>
class StageShell : public AMgStageController<T> {
    BOOST_DESCRIBE_CLASS(StageShell, (AMgStageController<T>), (), (), (_canvasGroup))

public:
    using typename AMgStageControllerBase::Callback;

    void SetVisibleForReset(bool isVisible, Callback onComplete) override {
        this->StartRoutine(ShowReset(isVisible, std::move(onComplete)));
    }
    std::string GetSerializedDefaultState() final { return ToJson(_start ? *_start : this->GetDefaultState()); }
    Routine Skip(bool /*isChained*/) override { return ShowSolved(); }
    bool IsBusy() const override { return std::ranges::any_of(_moves, &RoutineHandle::IsRunning); }

protected:
    // What fades on a reset and on a skip, out and in, and how long each takes.
    virtual Fading::Pieces FadingPieces() const { return {}; }  // none: the whole board
    virtual float FadeTime() const { return 0.5f; }
    virtual float SkipFadeTime() const { return FadeTime(); }

    // For skips that show the solved board. Others play their moves and end with CompleteIfWon.
    virtual T GetSolvedState() const { return this->_state; }
    Routine ShowSolved(bool fadesOut = true, float pause = 0) {
        const T solved = GetSolvedState();
        std::optional<Routine> journey = JourneyTo(solved);
        if (journey)
            co_await std::move(*journey);
        else if (fadesOut)
            co_await Fade(0, SkipFadeTime());
        ChangeTo(solved);
        if (!journey) co_await Fade(1, SkipFadeTime());
        if (pause > 0) co_await Seconds(pause);
        CompleteIfWon();
    }

    void ChangeTo(const T& state) {  // it is saved and shown at once
        this->_state = state;
        this->RaiseStateUpdateEvent();
        this->UpdateState(this->_state);
    }

    // How the pieces travel to a state, for boards that don't fade when they are reset or skipped. It only shows it.
    virtual std::optional<Routine> JourneyTo(const T& /*state*/) { return {}; }

    void Play(Routine move) {
        if (LocksInput())
            Remember(this->StartRoutine(PlayLocked(std::move(move))));
        else
            PlayOpen(std::move(move));
    }
    // With the input open: map, hint and the way back answer, only the stage itself doesn't.
    void PlayOpen(Routine move) { Remember(this->StartRoutine(PlayAndJudge(std::move(move)))); }
    virtual bool LocksInput() const { return true; }  // or all its moves are open ones

    // Asked after each move. Games with a lever or a test button leave this empty and call CompleteIfWon there.
    virtual void Judge() { CompleteIfWon(); }
    void CompleteIfWon() {
        if (this->CheckWin()) Complete();
    }
    void CompleteOrFail() {  // likewise, in games that can be lost: they begin anew
        if (this->CheckWin())
            Complete();
        else if (this->IsLost())
            this->OnStageFailed();
    }
    virtual void Complete() { this->OnStageCompleted(); }  // it is solved

    void SetOpen(bool isOpen) override {
        if (CanvasGroup* board = Board()) board->SetBlocksRaycasts(isOpen);
    }

    void OnDisabled() override {  // the board may have been on its way
        _fading.BreakOff();
        _start.reset();
        if (CanvasGroup* board = Board()) board->SetAlpha(1);
    }

    CanvasGroup* Board() const {
        return _canvasGroup ? _canvasGroup.Get() : this->Object().template Get<CanvasGroup>();
    }

    Ref<CanvasGroup> _canvasGroup;  // the stage's own unless another one is named

private:
    void Remember(RoutineHandle move) {
        std::erase_if(_moves, [](const RoutineHandle& former) { return !former.IsRunning(); });
        _moves.push_back(std::move(move));
    }
    Routine PlayLocked(Routine move) {
        InputLock::Token lock = InputLock::Get().Take(this);
        co_await std::move(move);
        lock.Release();
        Judge();
    }
    Routine PlayAndJudge(Routine move) {
        co_await std::move(move);
        Judge();
    }
    Routine ShowReset(bool isVisible, Callback onComplete) {
        Routine change = isVisible ? Appear() : Vanish();
        try {
            co_await std::move(change);
        } catch (...) {
            ReportFailure(this, "being reset");
        }
        onComplete();
    }
    Routine Vanish() {
        const T start = this->GetDefaultState();
        if (std::optional<Routine> journey = JourneyTo(start)) {
            co_await std::move(*journey);
            _start = start;
        } else {
            co_await Fade(0, FadeTime());
        }
    }
    Routine Appear() {
        if (!std::exchange(_start, {})) co_await Fade(1, FadeTime());
    }
    Routine Fade(float alpha, float seconds) {
        const Fading::Pieces pieces = FadingPieces();
        return pieces.empty() ? _fading.To(alpha, seconds, Board()) : _fading.To(alpha, seconds, pieces);
    }

    Fading _fading;
    List<RoutineHandle> _moves;
    std::optional<T> _start;  // to which the pieces have travelled
};
