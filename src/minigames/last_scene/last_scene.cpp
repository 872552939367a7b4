#include "minigames/last_scene/last_scene.h"

#include "core/saving/saver_adapter.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "scenes/actions/executor.h"

namespace MG::Playersfinal {

// ---- the state

void MgPlayersfinalQuestionStage::Init() {
    for (int i = 0; i < static_cast<int>(_buttons.size()); ++i) {
        const AnswerButton& answer = _buttons[i];
        const bool isKnown = SaverAdapter::CommonPlayerHasKey(answer.CheckSaveKey);
        _presses.push_back(answer.Button->OnClick.Listen([this, i] { ButtonClick(i); }));
        answer.Button->SetInteractable(isKnown);
        for (const auto& image : answer.ButtonImages) {
            Appear(ObjectWith(*image));
            image->SetColor(isKnown ? Color{1, 1, 1, 1} : Color{0.5f, 0.5f, 0.5f, 1});
        }
    }
}

bool MgPlayersfinalQuestionStage::IsValid(const State& state) const {
    return state.PlayersfinalQuestionState >= -1 && state.PlayersfinalQuestionState < static_cast<int>(_buttons.size());
}

void MgPlayersfinalQuestionStage::UpdateState(const State&) {
    if (CheckWin()) Executor::Load(_buttons[_state.PlayersfinalQuestionState].OnClick, nullptr);
}

// ---- play

void MgPlayersfinalQuestionStage::ButtonClick(int answer) {
    if (CheckWin()) return;
    _state.PlayersfinalQuestionState = answer;
    RaiseStateUpdateEvent();
    CompleteAfter(_buttons[answer].OnClick);
}

// ---- reset and skip

void MgPlayersfinalQuestionStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        Executor::Execute(_onReset, Object(), std::move(onComplete));
}

// It is up to the steps to choose an answer. If they don't, play goes on.
Routine MgPlayersfinalQuestionStage::Skip(bool) {
    Executor::Execute(_onSkip, nullptr, [self = Ref<MgPlayersfinalQuestionStage>(this)] {
        if (self && !self->CheckWin()) self->OnSkipEnded();
    });
    co_await NextFrame();
}

// ---- for those who try it out

void MgPlayersfinalQuestionDebugButton::OnStarted() {
    _press = Object().Need<Button>().OnClick.Listen([this] { Switch(); });
    ShowKey();
}

void MgPlayersfinalQuestionDebugButton::Switch() {
    if (SaverAdapter::CommonPlayerHasKey(SaveKey))
        SaverAdapter::CommonPlayerDeleteKey(SaveKey);
    else
        SaverAdapter::CommonPlayerSetInt(SaveKey, 1);
    ShowKey();
}

void MgPlayersfinalQuestionDebugButton::ShowKey() {
    OwnPicture(Object())->SetColor(SaverAdapter::CommonPlayerHasKey(SaveKey) ? Color{0, 1, 0, 1} : Color{1, 0, 0, 1});
}

REGISTER_COMPONENT(MgPlayersfinalQuestionStage);
REGISTER_COMPONENT(MgPlayersfinalQuestionDebugButton);

}  // namespace MG::Playersfinal
