#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/landing_stage.h"
#include "minigames/framework/staged_manager.h"
#include "minigames/speaking_tube/dialogue_transcription.h"

class OnEnableEvent;
class SkeletonAnimator;

namespace MiniGames::mg_vedovurudsstory::Scripts {

// What the tale was about: drawn otherwise once it lies right.
class MgVedovurudsStorySwapItem final : public LandingItem {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStorySwapItem, (LandingItem), (), (),
                         (_outLine, _light, _correctOutLine, _correctLight, _clickLight))

public:
    void ShowPicked(bool isPicked) override;

private:
    void ShowRight(bool isRight) override;

    Ref<SceneObject> _outLine, _light, _correctOutLine, _correctLight, _clickLight;  // each may be missing
};

class MgVedovurudsStoryContainer final : public LandingContainer {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStoryContainer, (LandingContainer), (), (), ())
};

class MgVedovurudsStorySwapController final : public LandingController {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStorySwapController, (LandingController), (), (),
                         (_wrongZone, _firstClickSound, _secondClickSound))

public:
    MgVedovurudsStorySwapController() : LandingController(1) {}

    Sounds ClickSounds() const override { return {_firstClickSound, _secondClickSound}; }
    List<Ref<PointerEventsHandler>> Boards() const override { return {_wrongZone}; }

private:
    Ref<PointerEventsHandler> _wrongZone;
    Asset<AudioClip> _firstClickSound, _secondClickSound;
};

struct MgVedovurudsStoryState : IMgStageState {
    int CorrectChoicesCount = 0;
    List<SwapItemInfo> SwapItemPositions;
    bool IsSwapItemSet = false;  // the items have flown to their places
    bool IsStoryTold = false;
    int ItemsCount = 0;  // for whoever reads a save without its scene
};
BOOST_DESCRIBE_STRUCT(MgVedovurudsStoryState, (),
                      (CorrectChoicesCount, SwapItemPositions, IsSwapItemSet, IsStoryTold, ItemsCount))

struct FirstStageAnimationNames {
    std::string vedovurudStatic;
    List<std::string> VedovurudLipSyncs;  // of each dialogue
};
BOOST_DESCRIBE_STRUCT(FirstStageAnimationNames, (), (vedovurudStatic, VedovurudLipSyncs))

struct SecondStageAnimationNames : FirstStageAnimationNames {
    std::string give_queenssignetring;
};
BOOST_DESCRIBE_STRUCT(SecondStageAnimationNames, (FirstStageAnimationNames), (give_queenssignetring))

// A tale is told first. Then what it was about flies into a picture, and has to be put right.
class MgVedovurudsStoryStage : public LandingStage<MgVedovurudsStoryState> {
    using Landing = LandingStage<MgVedovurudsStoryState>;
    BOOST_DESCRIBE_CLASS(MgVedovurudsStoryStage, (Landing), (), (),
                         (_swapController, _containersInfo, _swapElements, _dialoguePanel, _dialogueTranscription,
                          _main, _blockSkipBbtKey, _isSkippableOnDialog, _flySound))

public:
    using State = MgVedovurudsStoryState;

    void Init() override;
    State GetDefaultState() override;
    Routine Skip(bool isChained) override;

    bool IsTelling() const { return !_state.IsStoryTold; }
    bool AsksToBeHeardOut() const;  // says so, if it can't be skipped yet

protected:
    const LandingController& Controller() const override { return *_swapController; }
    const List<ContainersInfo>& Containers() const override { return _containersInfo; }
    State GetSolvedState() const override;
    void Click(int item) override {  // one that is fixed lets go of the picked one
        IsFixed(item) ? DropSelection() : Landing::Click(item);
    }
    void ShowState(const State& state) override;
    Routine Run() override;

    virtual const FirstStageAnimationNames& AnimationNames() const = 0;
    void StopStoryAnimation();
    Routine FadeItems();

    Ref<SkeletonAnimator> _main;  // who tells it

private:
    void PlayStoryAnimation(int dialogue);
    Routine Speak(std::string animation);
    Routine LockWithDelayedUnlock();
    void SetStoryTold(int dialogue);
    Routine SetUpSwapItems();
    Routine MoveToStartPositions();

    Ref<MgVedovurudsStorySwapController> _swapController;
    List<ContainersInfo> _containersInfo;
    Ref<CanvasGroup> _swapElements, _dialoguePanel;
    Ref<DialogueTranscription> _dialogueTranscription;
    std::string _blockSkipBbtKey;
    bool _isSkippableOnDialog = false;
    Asset<AudioClip> _flySound;

    List<Place> _flyFrom;  // where the scene has put the items, seen from their containers
    RoutineHandle _speaking;
    char _listening = 0;  // holds the lock while a line begins
};

class MgVedovurudsStoryFirstStage final : public MgVedovurudsStoryStage {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStoryFirstStage, (MgVedovurudsStoryStage), (), (),
                         (_firstStageAnimationNames, _lookTime))

protected:
    const FirstStageAnimationNames& AnimationNames() const override { return _firstStageAnimationNames; }
    Routine Farewell() override;

private:
    FirstStageAnimationNames _firstStageAnimationNames;
    float _lookTime = 0;  // how long the picture stays once it is right
};

// At its end whoever has told it gives the player something.
class MgVedovurudsStorySecondStage final : public MgVedovurudsStoryStage {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStorySecondStage, (MgVedovurudsStoryStage), (), (),
                         (_secondStageAnimationNames, _onEnableEvent))

public:
    void Init() override;

protected:
    const FirstStageAnimationNames& AnimationNames() const override { return _secondStageAnimationNames; }
    void Complete() override { StartRoutine(PlayGiveRingAnimation()); }
    void OnDisabled() override;

private:
    Routine PlayGiveRingAnimation();
    void UnLock() { _lock.Release(); }

    SecondStageAnimationNames _secondStageAnimationNames;
    Ref<OnEnableEvent> _onEnableEvent;  // in the story nothing can be pressed before it has ended; may be missing
    InputLock::Token _lock;
};

// Each tale is skipped by itself, and only once it has been heard out.
class MgVedovurudsStoryStagedManager final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgVedovurudsStoryStagedManager, (MgStagedManager), (), (), ())

public:
    void SkipMg() override;
    void ResetMg() override;

protected:
    void LoadGame() override;
    bool RefusesSkip() override { return Tale() && Tale()->AsksToBeHeardOut(); }
    void GoToNextStage() override;

private:
    MgVedovurudsStoryStage* Tale() const { return dynamic_cast<MgVedovurudsStoryStage*>(&_stages.Current()); }
};

}  // namespace MiniGames::mg_vedovurudsstory::Scripts
