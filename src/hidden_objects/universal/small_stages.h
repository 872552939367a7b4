#pragma once

#include "engine/ui/button.h"
#include "hidden_objects/framework/stage_dialogue.h"
#include "hidden_objects/framework/stage_panel.h"
#include "hidden_objects/universal/universal_ho_stage.h"

struct DialogueStageState : IHoStageState {
    bool IsDialogueCompleted = false;
};
BOOST_DESCRIBE_STRUCT(DialogueStageState, (), (IsDialogueCompleted))

// People talk, and when they have ended, the search goes on.
class UniversalHOStageDialogue final : public AUniversalHOStage<DialogueStageState> {
    BOOST_DESCRIBE_CLASS(UniversalHOStageDialogue, (AUniversalHOStage<DialogueStageState>), (), (),
                         (_isStoryModeOnly, _dialogueName))

public:
    void Close() override { _dialogue.Leave(); }
    bool IsWin() const override { return _state.IsDialogueCompleted; }
    UniversalHOHintAction GetHintAction() override { return {}; }
    int GetTotalValueForCounter() const override { return 1; }
    int GetCurrentValueForCounter() const override { return _state.IsDialogueCompleted; }

protected:
    void InitStage() override {}
    void StartStage() override;
    DialogueStageState GetDefaultState() const override { return {}; }

private:
    bool _isStoryModeOnly = true;
    std::string _dialogueName;
    StageDialogue _dialogue;
};

struct ButtonStageState : IHoStageState {
    bool IsButtonWasPressed = false;
};
BOOST_DESCRIBE_STRUCT(ButtonStageState, (), (IsButtonWasPressed))

// A single thing is left to do: to press a button.
class UniversalHOStageTemplate final : public AUniversalHOStage<ButtonStageState> {
    BOOST_DESCRIBE_CLASS(UniversalHOStageTemplate, (AUniversalHOStage<ButtonStageState>), (), (), (_button))

public:
    void Close() override { _panel.Leave(); }
    bool IsWin() const override { return !_button || _state.IsButtonWasPressed; }
    void UpdateLockedTaskIndication() override;
    UniversalHOHintAction GetHintAction() override;
    int GetTotalValueForCounter() const override { return 1; }
    int GetCurrentValueForCounter() const override { return IsWin(); }

protected:
    void InitStage() override;
    void StartStage() override;
    void WinStage(Callback functionEnd) override;
    ButtonStageState GetDefaultState() const override { return {}; }

private:
    void Click();

    Ref<Button> _button;
    StagePanel _panel;
    Subscription _press;
};
