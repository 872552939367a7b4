#pragma once

#include "engine/animation/clip_player.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "engine/ui/mask.h"
#include "kits/spawner.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

class MgSettingtrapStage;

// Presses for one kind of thing.
class MgSettingtrapClickObject final : public Component {
    BOOST_DESCRIBE_CLASS(MgSettingtrapClickObject, (Component), (OnClick), (),
                         (_correctClickFocusImages, _wrongClickFocusImages))

public:
    void Init(int id, MgSettingtrapStage& mgManager);
    void OnClick();

private:
    List<Ref<Tintable>> _correctClickFocusImages, _wrongClickFocusImages;  // flash

    int _id = 0;
    Ref<MgSettingtrapStage> _mgManager;
};

class MgSettingtrapFallingObject final : public Component {
    BOOST_DESCRIBE_CLASS(MgSettingtrapFallingObject, (Component), (), (),
                         (_startPosition, _endPosition, _duration, _distanceFromStartToBecomeRemovable))

public:
    Tween Fall();
    Tween Drop();  // the rest of its way, at once
    void Wait(bool isWaiting);
    bool IsReadyToRemove() const;
    void ShakeHead();  // it isn't

private:
    Vec2 _startPosition, _endPosition;  // below its parent
    float _duration = 2, _distanceFromStartToBecomeRemovable = 0;

    Tween _way;
};

// Done when so many have been caught, undone when there are fewer again.
struct ProgressEvent {
    int NumberOfCorrectClicks = 0;
    StepList Steps, ResetSteps;
};
BOOST_DESCRIBE_STRUCT(ProgressEvent, (), (NumberOfCorrectClicks, Steps, ResetSteps))

struct MgSettingtrapState : IMgStageState {
    int ClicksCounter = 0;       // what has been caught
    int WrongClicksCounter = 0;  // since they last cost something
};
BOOST_DESCRIBE_STRUCT(MgSettingtrapState, (), (ClicksCounter, WrongClicksCounter))

// Things of several kinds keep falling. One kind is asked for, and caught by its own button once it has come far
// enough.
class MgSettingtrapStage final : public StageShell<MgSettingtrapState> {
    BOOST_DESCRIBE_CLASS(MgSettingtrapStage, (StageShell<MgSettingtrapState>), (), (),
                         (_taskImages, _clickCircles, _numberOfNeededClicks, _minTimeBetweenSpawning, _progressBar,
                          _fallingObjectPrefabs, _fallingObjectsParent, _clickAudio, _addProgressEvents,
                          _progressEvents, _stepsOnEachWrongClick, _numberOfWrongClicks, _clicksToMinusFromProgress,
                          _endsEmpty, _wishIsOnItsWay, _wishesTakeTurns, _objectsPlayAlong, _stepsOnEarlyClick,
                          _lostPieces))

public:
    using State = MgSettingtrapState;

    bool IsCorrectClick(int id);
    void OnCorrectClick(int id);
    void OnWrongClick();
    void DropObjects(int id);  // its button was the wrong one

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.ClicksCounter == _numberOfNeededClicks; }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State&) override { return Empty(); }
    void OnEnabled() override;
    Routine Run() override;
    Routine Farewell() override;

private:
    using Falling = Spawner<MgSettingtrapFallingObject>;

    int NextKind() const;
    void SendObject(int kind);
    void LetObjectsWait(bool areWaiting);
    void SetNewTask();
    void DrawWish();
    bool IsWished(int kind) { return kind == _currentTaskId && !CheckWin(); }
    void LosePieces(int before);
    void ExecuteProgressEvent();
    Routine ResetProgressEvents(bool forceResetAll);
    Routine Empty();
    Tween MoveProgressBar(int clicks);
    void ShowProgressBar(float topInset);
    float TopInset() const { return _progressBar->Padding().w; }
    float TopInsetOf(int clicks) const;

    List<Ref<Tintable>> _taskImages;  // this and the following have an entry for each kind
    List<Ref<MgSettingtrapClickObject>> _clickCircles;
    int _numberOfNeededClicks = 10;
    float _minTimeBetweenSpawning = 1;
    Ref<RectMask> _progressBar;
    List<Ref<MgSettingtrapFallingObject>> _fallingObjectPrefabs;
    Ref<SceneObject> _fallingObjectsParent;
    Asset<AudioClip> _clickAudio;
    bool _addProgressEvents = false;
    List<ProgressEvent> _progressEvents;
    StepList _stepsOnEachWrongClick;
    int _numberOfWrongClicks = 3, _clicksToMinusFromProgress = 1;
    bool _endsEmpty = false;            // whatever is still in the air is gone with the win
    bool _wishIsOnItsWay = false;       // chance alone may let the player wait for long
    bool _wishesTakeTurns = false;      // no kind comes again before two others; there are three at least
    bool _objectsPlayAlong = false;     // answer wrong and early presses, and wait while progress is shown
    StepList _stepsOnEarlyClick;        // the right button, but nothing is far enough
    List<Ref<ClipPlayer>> _lostPieces;  // of the progress, from the first: how each is seen to go; may be empty

    int _currentTaskId = 0, _nextTaskId = 0;
    bool _areObjectsWaiting = false;
    List<Falling> _instantiatedObjects;  // of each kind
    float _progressBarStartValue = 0;    // empty
    List<bool> _isProgressEventExecuted;
    Tween _barMotion, _taskChange;
};
