#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

namespace MG::Playersfinal {

// An answer that not everybody can give.
struct AnswerButton {
    Ref<::Button> Button;
    List<Ref<Tintable>> ButtonImages;  // dimmed while it can't be chosen
    std::string CheckSaveKey;          // which the player has earned elsewhere
    StepList OnClick;
};
BOOST_DESCRIBE_STRUCT(AnswerButton, (), (Button, ButtonImages, CheckSaveKey, OnClick))

struct MgPlayersfinalQuestionState : IMgStageState {
    int PlayersfinalQuestionState = -1;  // the answer that was chosen
};
BOOST_DESCRIBE_STRUCT(MgPlayersfinalQuestionState, (), (PlayersfinalQuestionState))

// A last question. Every answer that can be given is right, and shows what comes of it.
class MgPlayersfinalQuestionStage final : public StageShell<MgPlayersfinalQuestionState> {
    BOOST_DESCRIBE_CLASS(MgPlayersfinalQuestionStage, (StageShell<MgPlayersfinalQuestionState>), (), (),
                         (_buttons, _onReset, _onSkip))

public:
    using State = MgPlayersfinalQuestionState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.PlayersfinalQuestionState != -1; }
    Routine Skip(bool isChained) override;

private:
    void ButtonClick(int answer);

    List<AnswerButton> _buttons;
    StepList _onReset, _onSkip;

    List<Subscription> _presses;
};

// Gives a player the key of an answer, or takes it away: for those who try the game out, with
// ./play --show minigames/last_scene_keys
class MgPlayersfinalQuestionDebugButton final : public Component {
    BOOST_DESCRIBE_CLASS(MgPlayersfinalQuestionDebugButton, (Component), (), (), (SaveKey))

protected:
    void OnStarted() override;

private:
    void Switch();
    void ShowKey();

    std::string SaveKey;
    Subscription _press;
};

}  // namespace MG::Playersfinal
