#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

namespace MG::Lockfitting {

struct StepsList {
    StepList Steps;
};
BOOST_DESCRIBE_STRUCT(StepsList, (), (Steps))

struct State : IMgStageState {
    List<int> ClicksCount;  // what each part has been given
    bool IsLockerTryingToOpen = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (ClicksCount, IsLockerTryingToOpen))

// Each part of a lock is given so many bulbs, and then it is tried. If only one of them has too many or too few, all
// give theirs back.
class MmgLockfittingStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MmgLockfittingStage, (StageShell<State>),
                         (OnRightButtonClick, OnLeftButtonClick, OnTryOpenClick), (),
                         (_bulbsParents, _greenBulbSprite, _redBulbSprite, _checkWinSteps, _failCheckWinSteps,
                          _checkwinWaitTime, _winStepsForEachPart, _failStepsForEachPart, _winState, _arrowRightAudio,
                          _arrowLeftAudio, _springMoveAudio, _guests, _wrongAudio))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_winState.size()), false}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsLockerTryingToOpen && _state.ClicksCount == _winState; }
    Routine Skip(bool isChained) override;

    void OnRightButtonClick(int index) { Turn(index, 1, _arrowRightAudio); }
    void OnLeftButtonClick(int index) { Turn(index, -1, _arrowLeftAudio); }
    void OnTryOpenClick();

protected:
    void Judge() override {}  // only whoever tries is answered
    Fading::Pieces FadingPieces() const override;
    float FadeTime() const override { return BULB_FADE_DURATION; }

private:
    static constexpr float BULB_FADE_DURATION = 0.3f;

    int Count() const { return static_cast<int>(_winState.size()); }
    bool IsRight(int index) const { return _state.ClicksCount[index] == _winState[index]; }
    void Turn(int index, int step, const Asset<AudioClip>& sound);
    void SetBulbsState();
    void ShowBulbs(int index, int lit, float seconds);
    void PaintBulbs(int index, const Asset<Sprite>& sprite);
    Routine Shake(int index);
    Routine TryOpen();
    Routine GiveBack();
    void UndoUntold();  // what a trial has shown, if no steps of its failure take it back

    List<Ref<SceneObject>> _bulbsParents;            // their children are the bulbs
    Asset<Sprite> _greenBulbSprite, _redBulbSprite;  // as given, and as given wrongly
    StepList _checkWinSteps, _failCheckWinSteps;     // it is tried; it stays shut
    float _checkwinWaitTime = 1;
    List<StepsList> _winStepsForEachPart, _failStepsForEachPart;  // this one is right; that is taken back
    List<int> _winState;
    Asset<AudioClip> _arrowRightAudio, _arrowLeftAudio, _springMoveAudio;
    List<Ref<SceneObject>> _guests;  // shake if their part is wrong, or can't be given more; none: nobody does
    Asset<AudioClip> _wrongAudio;

    List<List<Ref<SceneObject>>> _bulbImages;
    List<std::vector<Asset<Sprite>>> _ownPictures;  // of the bulbs, where none are told
    bool _isBeingTried = false;                     // if that is broken off, it has failed
};

}  // namespace MG::Lockfitting
