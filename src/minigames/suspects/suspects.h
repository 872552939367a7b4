#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "minigames/framework/whole_game.h"

class MGAcquaintanceInterrogationManager;
class SuspectDialogueManager;
class Text;

// What was answered, for a few seconds.
class AnswerManager final : public Component {
    BOOST_DESCRIBE_CLASS(AnswerManager, (Component), (), (), (_answerGroup, _answerText))

public:
    void ShowDialogueAnswer(const std::string& key);
    void Hide();

private:
    Ref<CanvasGroup> _answerGroup;
    Ref<Text> _answerText;
    Sequence _alphaSequence;
};

// Something to say to a suspect.
class SuspectDialogueLines final : public Component {
    BOOST_DESCRIBE_CLASS(SuspectDialogueLines, (Component), (), (),
                         (_isTruth, _dialogueButton, _setAnswerKey, _answerManager, _clickSound, _setVoice))

public:
    void Init(SuspectDialogueManager& manager);
    void HideAnswer() { _answerManager->Hide(); }

private:
    void LineSelected();

    bool _isTruth = false;  // it is answered truthfully
    Ref<Button> _dialogueButton;
    std::string _setAnswerKey;  // in the table "Additional"
    Ref<AnswerManager> _answerManager;
    Asset<AudioClip> _clickSound, _setVoice;
    Ref<SuspectDialogueManager> _dialogueManager;
};

// One round of questions: a window with several lines.
class SuspectDialogue final : public Component {
    BOOST_DESCRIBE_CLASS(SuspectDialogue, (Component), (), (), (_dialogueLines))

public:
    const List<Ref<SuspectDialogueLines>>& Lines() const { return _dialogueLines; }

private:
    List<Ref<SuspectDialogueLines>> _dialogueLines;
};

// A suspect, who can be pressed until something true was said.
class SuspectInfo final : public Component {
    BOOST_DESCRIBE_CLASS(SuspectInfo, (Component), (SuspectButtonAction, Skip, ResetProgress), (),
                         (_suspectButton, _dialogueManager, _suspectFillBar, _clickSound, _correctSound))

public:
    int CorrectAnswersCount = 0;

    SuspectDialogueManager& DialogueManager() const { return *_dialogueManager; }
    void Init();
    void SuspectButtonAction();
    void SetProgress(int correctCount, int lastDialogue);
    void Skip();
    void ResetProgress() { SetProgress(0, 0); }
    void FillTruthBar();

private:
    void Fill(float share);

    Ref<Button> _suspectButton;
    Ref<SuspectDialogueManager> _dialogueManager;
    Ref<Fillable> _suspectFillBar;
    Asset<AudioClip> _clickSound, _correctSound;
    Tween _filling;
};

// The talk with one suspect, from window to window.
class SuspectDialogueManager final : public Component {
    BOOST_DESCRIBE_CLASS(SuspectDialogueManager, (Component), (), (),
                         (_suspectNumber, _suspectDialogues, _dialogueFrame, _interrogationManager))

public:
    int LastDialoguePassed = 0;  // windows opened so far

    void Init(SuspectInfo& suspect);
    bool MayOpen() const;
    void Open();
    void Close();
    void HideWindows();
    void HideAnswers();
    void NextDialogueWindow();
    SuspectInfo& Suspect() const { return *_suspect; }

private:
    Routine WindowHideWait();

    int _suspectNumber = 0;
    List<Ref<SuspectDialogue>> _suspectDialogues;
    Ref<SceneObject> _dialogueFrame;
    Ref<MGAcquaintanceInterrogationManager> _interrogationManager;
    Ref<SuspectInfo> _suspect;
};

// The JSON of a save has these names.
struct MGAcquaintanceInterrogationController : IMgStageState {
    List<int> lastDialogues, correctAnswers;  // of each suspect who is done
};
BOOST_DESCRIBE_STRUCT(MGAcquaintanceInterrogationController, (), (lastDialogues, correctAnswers))

// Four suspects are questioned. Whoever has said something true is done; the others are asked again.
class MGAcquaintanceInterrogationManager final : public WholeGame<StageShell<MGAcquaintanceInterrogationController>> {
    BOOST_DESCRIBE_CLASS(MGAcquaintanceInterrogationManager,
                         (WholeGame<StageShell<MGAcquaintanceInterrogationController>>), (), (), (_suspectInfos))

public:
    using State = MGAcquaintanceInterrogationController;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

    bool MayAsk() const;  // one after another
    void SetState(int interrogationNumber, int passedDialogueNumber, int completedCorrectNumber);

protected:
    State GetSolvedState() const override;
    void Complete() override { StartRoutine(Win()); }

private:
    Routine Win();

    List<Ref<SuspectInfo>> _suspectInfos;
};
