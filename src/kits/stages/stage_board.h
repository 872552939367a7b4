#pragma once

#include "engine/base/list.h"
#include "kits/stages/fading.h"
#include "kits/stages/stage_controller_base.h"

#include <optional>

// The part of a stage that needn't know its state: the board that fades, and the player's moves. See StageShell.
class StageBoard : public AMgStageControllerBase {
    BOOST_DESCRIBE_CLASS(StageBoard, (AMgStageControllerBase), (), (), (_canvasGroup))

public:
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool IsBusy() const override;

protected:
    // What fades on a reset and on a skip, out and in, and how long each takes.
    virtual Fading::Pieces FadingPieces() const { return {}; }  // none: the whole board
    virtual float FadeTime() const { return 0.5f; }
    virtual float SkipFadeTime() const { return FadeTime(); }

    void Play(Routine move);      // the input is locked until it ends
    void PlayOpen(Routine move);  // map, hint and the way back answer meanwhile, only the stage itself doesn't
    virtual bool LocksInput() const { return true; }  // or all its moves are open ones

    // Asked after each move. Games with a lever or a test button leave this empty and call CompleteIfWon there.
    virtual void Judge() { CompleteIfWon(); }
    void CompleteIfWon();
    void CompleteOrFail();                           // likewise, in games that can be lost: they begin anew
    virtual void Complete() { OnStageCompleted(); }  // it is solved

    void SetOpen(bool isOpen) override;
    void OnDisabled() override;  // the board may have been on its way
    CanvasGroup& Board() const;

    Ref<CanvasGroup> _canvasGroup;  // the stage's own unless another one is named

    // For StageShell: whether pieces travel instead of fading is for the stage to say.
    virtual std::optional<Routine> JourneyToStart() = 0;
    Routine ShowChange(std::optional<Routine> journey, std::function<void()> change, bool fadesOut, float pause);

private:
    void Remember(RoutineHandle move);
    Routine PlayLocked(Routine move);
    Routine PlayAndJudge(Routine move);
    Routine ShowReset(bool isVisible, Callback onComplete);
    Routine Vanish();
    Routine Fade(float alpha, float seconds);

    Fading _fading;
    List<RoutineHandle> _moves;
    bool _hasTravelled = false;
};
