#pragma once

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/stage_controller.h"

// What most stages have in common. The board fades out and in as it is reset; a skip shows it solved the same
// way. Whatever the player does is a Routine given to Play:
//
//     Play(Exchange(first, second));    // moves the pieces, changes _state, reports it
//
// The input is locked until it ends, and then the manager is asked whether that was the win. When the close-up
// is closed meanwhile, the routine ends where it is. So change and report _state in one go, and tie tweens to
// the object with TiedTo, so that they end, too.
template <class T>
class StageShell : public AMgStageController<T> {
    BOOST_DESCRIBE_CLASS(StageShell, (AMgStageController<T>), (), (), (_canvasGroup))

public:
    using typename AMgStageControllerBase::Callback;

    void SetVisibleForReset(bool isVisible, Callback onComplete) override {
        if (!_canvasGroup) return onComplete();
        _fade = Tween::Fade(_canvasGroup, isVisible ? 1 : 0, FadeTime()).OnComplete(std::move(onComplete));
    }

    Routine Skip(bool isChained) override {
        if (!isChained) co_await Fade(0);
        this->_state = GetSolvedState();
        this->RaiseStateUpdateEvent();
        this->UpdateState(this->_state);
        co_await Fade(1);
        CompleteIfWon();
    }

protected:
    virtual T GetSolvedState() const = 0;
    virtual float FadeTime() const { return 0.5f; }
    virtual void Complete() { this->OnStageCompleted(); }  // it is solved

    void Play(Routine move) { this->StartRoutine(Run(std::move(move))); }
    void CompleteIfWon() {
        if (this->CheckWin()) Complete();
    }

    void OnDisabled() override {  // the board may have been on its way
        _fade.Kill();
        if (_canvasGroup) _canvasGroup->SetAlpha(1);
    }

    Ref<CanvasGroup> _canvasGroup;

private:
    Routine Run(Routine move) {
        InputLock::Token lock = InputLock::Get().Take(this);
        co_await std::move(move);
        lock.Release();
        CompleteIfWon();
    }
    Tween Fade(float alpha) { return _fade = Tween::Fade(_canvasGroup, alpha, FadeTime()); }

    Tween _fade;
};
