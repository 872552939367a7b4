#include "minigames/bargain/bargain.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"

// ---- what is said

void MgNegotiationsAnswer::HideHint() {
    if (!_hintCanvasGroup) return;
    _hintCanvasGroup->SetBlocksRaycasts(false);  // it may lie over the button
    _hintCanvasGroup->Object().SetActive(false);
    _hintCanvasGroup->SetAlpha(0);
}

Tween MgNegotiationsAnswer::ShowHint() {
    if (!_hintCanvasGroup) return {};
    _hintCanvasGroup->Object().SetActive(true);
    return Tween::Fade(_hintCanvasGroup, 1, 0.5f).TiedTo(Object());
}

void MgNegotiationsDialogue::SetVisible(bool isVisible, bool isOpen) {
    Group().SetBlocksRaycasts(isOpen);
    Tween::Fade(&Group(), isVisible ? 1 : 0, 0);
}

Tween MgNegotiationsDialogue::FadeIn(bool isOpen) {
    Group().SetBlocksRaycasts(isOpen);
    return Tween::Fade(&Group(), 1, 0.5f).TiedTo(Object());
}

void MgNegotiationsDialogue::LeaveOnly(int answer) {
    for (int i = 0; i < static_cast<int>(answers.size()); ++i) answers[i]->SetVisible(answer == -1 || answer == i);
}

// ---- the state

void MgNegotiationsStage::Init() {
    for (const auto& dialogue : _dialogues)
        Keep(_presses, TellNumbers(dialogue->answers, &MgNegotiationsAnswer::OnClick, [this](int i) { Answer(i); }));
    _presses.push_back(_tryAgainBtn->OnClick.Listen([this] { OnStageFailed(); }));
}

bool MgNegotiationsStage::IsValid(const State& state) const {
    for (int i = 0; i < static_cast<int>(_dialogues.size()); ++i) {
        const int answer = state.Answers[i], count = static_cast<int>(_dialogues[i]->answers.size());
        if (answer < -1 || answer >= count || (answer == -1) != (i >= state.CurDialogue)) return false;
    }
    return state.CurDialogue >= 0 && state.CurDialogue <= static_cast<int>(_dialogues.size());
}

void MgNegotiationsStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_dialogues.size()); ++i) {
        _dialogues[i]->SetVisible(i <= state.CurDialogue, i == state.CurDialogue);
        _dialogues[i]->LeaveOnly(state.Answers[i]);
        for (const auto& answer : _dialogues[i]->answers) answer->HideHint();
    }
    TryAgainGroup().SetAlpha(0);
    TryAgainGroup().SetBlocksRaycasts(false);
}

// ---- play

Routine MgNegotiationsStage::Ask() {
    if (IsAnswered()) {
        co_await ShowFailHints();
    } else if (MgNegotiationsDialogue& next = *_dialogues[_state.CurDialogue]; !next.IsVisible()) {
        co_await next.FadeIn(true);
    }
}

Routine MgNegotiationsStage::Reply(int answer) {
    ProcessAnswerClick(answer);
    co_return;
}

void MgNegotiationsStage::ProcessAnswerClick(int answer) {
    MgNegotiationsDialogue& dialogue = *_dialogues[_state.CurDialogue];
    _state.Answers[_state.CurDialogue++] = answer;
    RaiseStateUpdateEvent();
    dialogue.SetVisible(true, false);
    dialogue.LeaveOnly(answer);
}

Routine MgNegotiationsStage::ShowFailHints() {
    for (std::size_t i = 0; i < _dialogues.size(); ++i)
        if (_state.Answers[i] != _winAnswers[i]) co_await _dialogues[i]->answers[_state.Answers[i]]->ShowHint();
    TryAgainGroup().SetBlocksRaycasts(true);
    co_await Tween::Fade(&TryAgainGroup(), 1, 0.5f).TiedTo(Object());
}

// The bargain is struck as it should be, line by line.
Routine MgNegotiationsStage::Skip(bool) {
    CanvasGroup& board = Board();
    co_await Tween::Fade(board, 0, FadeTime()).TiedTo(Object());
    _state = GetDefaultState();
    UpdateState(_state);
    Tween::Fade(board, 1, FadeTime()).TiedTo(Object());
    for (std::size_t i = 0; i < _dialogues.size(); ++i) {
        ProcessAnswerClick(_winAnswers[i]);
        _dialogues[i]->SetVisible(false, false);
        co_await _dialogues[i]->FadeIn(false);
    }
    co_await Seconds(1);
    OnStageCompleted();
}

REGISTER_COMPONENT(MgNegotiationsAnswer);
REGISTER_COMPONENT(MgNegotiationsDialogue);
REGISTER_COMPONENT(MgNegotiationsStage);
