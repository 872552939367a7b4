#pragma once

#include "engine/base/list.h"
#include "kits/landing_stage.h"
#include "minigames/speaking_tube/dialogue_transcription.h"

class SkeletonAnimator;

struct MgVedovurudsStoryState : IMgStageState {
    int CorrectChoicesCount = 0;
    List<SwapItemInfo> SwapItemPositions;
    bool IsSwapItemSet = false;  // the items have come out of the tube
    bool IsStoryTold = false;
};
BOOST_DESCRIBE_STRUCT(MgVedovurudsStoryState, (), (CorrectChoicesCount, SwapItemPositions, IsSwapItemSet, IsStoryTold))

// A tale is told first. Then what it was about falls into a picture, and has to be put right.
class MgVedovurudsStoryStage final : public LandingStage<MgVedovurudsStoryState> {
    using Landing = LandingStage<MgVedovurudsStoryState>;
    BOOST_DESCRIBE_CLASS(MgVedovurudsStoryStage, (Landing), (), (),
                         (_swapElements, _dialoguePanel, _dialogueTranscription, _main, _vedovurudStatic,
                          _vedovurudLipSync, _giveRing, _mouth, _fallSound))

public:
    using State = MgVedovurudsStoryState;

    void Init() override;
    State GetDefaultState() override;

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    Routine Run() override;
    void Complete() override { StartRoutine(HangUp()); }

private:
    void PlayStoryAnimation();
    void StopStoryAnimation();
    void SetStoryTold();
    Routine LockWhileItBegins();
    Routine SetUpSwapItems();
    Routine MoveToStartPositions();
    Routine HangUp();

    Ref<CanvasGroup> _swapElements, _dialoguePanel;
    Ref<DialogueTranscription> _dialogueTranscription;
    Ref<SkeletonAnimator> _main;                      // who tells it
    std::string _vedovurudStatic, _vedovurudLipSync;  // at rest, and speaking
    std::string _giveRing;                            // at the end; may be empty
    Ref<SceneObject> _mouth;                          // where the items come from
    Asset<AudioClip> _fallSound;

    char _listening = 0;  // holds the lock while a line begins
};
