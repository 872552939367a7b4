#include "minigames/suspects/suspects.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace {

constexpr int Windows = 3;      // of each suspect
constexpr float LastWords = 4;  // are read before the game is won

}  // namespace

// ---- answers

void AnswerManager::ShowDialogueAnswer(const std::string& key) {
    Hide();
    Appear(_answerText);
    _answerText->SetLocalizedText({"Additional", key});
    _alphaSequence = Sequence();
    _alphaSequence.Append(Tween::Fade(_answerGroup, 1, 0.5f)).Interval(4).Append(Tween::Fade(_answerGroup, 0, 0.5f));
    _alphaSequence.TiedTo(Object());
}

void AnswerManager::Hide() {
    _alphaSequence.Kill();
    _answerGroup->SetAlpha(0);
    _answerGroup->SetBlocksRaycasts(false);  // it may lie over the next questions
}

void SuspectDialogueLines::Init(SuspectDialogueManager& manager) {
    _dialogueManager = manager;
    _dialogueButton->OnClick.Add(this, &SuspectDialogueLines::LineSelected);
}

void SuspectDialogueLines::LineSelected() {
    if (_isTruth) _dialogueManager->Suspect().FillTruthBar();
    _dialogueManager->NextDialogueWindow();
    _answerManager->ShowDialogueAnswer(_setAnswerKey);
    AudioSystem::StopAllVoices(false);
    if (_setVoice) AudioSystem::PlayVoice(_setVoice, true);
    PlayIfSet(_clickSound);
}

// ---- a suspect

void SuspectInfo::Init() {
    FillTo(_suspectFillBar, 0, 0);  // it fills up to what is known, though the scene may show it full
    _suspectButton->OnClick.Add(this, &SuspectInfo::SuspectButtonAction);
    _dialogueManager->Init(*this);
}

void SuspectInfo::Fill(float share) {
    _filling.Kill();
    _filling = FillTo(_suspectFillBar, share, 1);
}

void SuspectInfo::SetProgress(int correctCount, int lastDialogue) {
    CorrectAnswersCount = correctCount;
    Fill(static_cast<float>(correctCount) / Windows);
    _dialogueManager->LastDialoguePassed = lastDialogue;
    _dialogueManager->HideWindows();
}

void SuspectInfo::Skip() { SetProgress(Windows, Windows); }

void SuspectInfo::FillTruthBar() {
    PlayIfSet(_correctSound);
    ++CorrectAnswersCount;
    Fill(CorrectAnswersCount >= Windows ? 1 : static_cast<float>(CorrectAnswersCount) * 0.3f);
}

void SuspectInfo::SuspectButtonAction() {
    if (CorrectAnswersCount > 0 || !_dialogueManager->MayOpen()) return;
    PlayIfSet(_clickSound);
    _dialogueManager->Open();
    _dialogueManager->NextDialogueWindow();
}

// ---- the talk

void SuspectDialogueManager::Init(SuspectInfo& suspect) {
    _suspect = suspect;
    for (const auto& window : _suspectDialogues)
        for (const auto& line : window->Lines()) line->Init(*this);
}

bool SuspectDialogueManager::MayOpen() const { return _interrogationManager->MayAsk(); }

void SuspectDialogueManager::Open() {
    Object().SetActive(true);
    _dialogueFrame->SetActive(true);
}

void SuspectDialogueManager::Close() {
    Object().SetActive(false);
    _dialogueFrame->SetActive(false);
}

void SuspectDialogueManager::HideWindows() {
    for (const auto& window : _suspectDialogues) window->Object().SetActive(false);
}

void SuspectDialogueManager::HideAnswers() {
    for (const auto& window : _suspectDialogues)
        for (const auto& line : window->Lines()) line->HideAnswer();
}

// The last one stays until all is over.
void SuspectDialogueManager::NextDialogueWindow() {
    if (LastDialoguePassed == Windows) {
        StartRoutine(WindowHideWait());
        return;
    }
    HideWindows();
    _suspectDialogues[LastDialoguePassed++]->Object().SetActive(true);
}

Routine SuspectDialogueManager::WindowHideWait() {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Seconds(2);
    lock.Release();
    const int correct = _suspect->CorrectAnswersCount;
    if (correct == 0)
        _suspect->SetProgress(0, 0);
    else
        _interrogationManager->SetState(_suspectNumber, LastDialoguePassed, correct);
    Close();
}

// ---- the state

void MGAcquaintanceInterrogationManager::Init() {
    for (const auto& suspect : _suspectInfos) suspect->Init();
}

MGAcquaintanceInterrogationController MGAcquaintanceInterrogationManager::GetDefaultState() {
    const std::vector<int> none(_suspectInfos.size());
    return {.lastDialogues = none, .correctAnswers = none};
}

MGAcquaintanceInterrogationController MGAcquaintanceInterrogationManager::GetSolvedState() const {
    const std::vector<int> all(_suspectInfos.size(), Windows);
    return {.lastDialogues = all, .correctAnswers = all};
}

bool MGAcquaintanceInterrogationManager::IsValid(const State& state) const {
    const auto isCount = [](int count) { return count >= 0 && count <= Windows; };
    return std::all_of(state.lastDialogues.begin(), state.lastDialogues.end(), isCount) &&
           std::all_of(state.correctAnswers.begin(), state.correctAnswers.end(), isCount);
}

// A talk that was left open begins anew.
void MGAcquaintanceInterrogationManager::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _suspectInfos.size(); ++i) {
        _suspectInfos[i]->SetProgress(state.correctAnswers[i], state.lastDialogues[i]);
        _suspectInfos[i]->DialogueManager().Close();
        _suspectInfos[i]->DialogueManager().HideAnswers();
    }
}

bool MGAcquaintanceInterrogationManager::CheckWin() {
    return std::find(_state.correctAnswers.begin(), _state.correctAnswers.end(), 0) == _state.correctAnswers.end();
}

// ---- play

bool MGAcquaintanceInterrogationManager::MayAsk() const {
    return IsActiveStage() && std::none_of(_suspectInfos.begin(), _suspectInfos.end(), [](const auto& suspect) {
               return suspect->DialogueManager().Object().IsActive();
           });
}

void MGAcquaintanceInterrogationManager::SetState(int interrogationNumber, int passedDialogueNumber,
                                                  int completedCorrectNumber) {
    _state.lastDialogues[interrogationNumber] = passedDialogueNumber;
    _state.correctAnswers[interrogationNumber] = completedCorrectNumber;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MGAcquaintanceInterrogationManager::Win() {
    co_await Seconds(LastWords);
    OnStageCompleted();
}

// ---- reset and skip

void MGAcquaintanceInterrogationManager::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        Tween::After(this, 1, std::move(onComplete)).TiedTo(Object());
    else
        onComplete();
}

Routine MGAcquaintanceInterrogationManager::Skip(bool) {
    ChangeTo(GetSolvedState());
    co_await Win();
}

REGISTER_COMPONENT(AnswerManager);
REGISTER_COMPONENT(SuspectDialogueLines);
REGISTER_COMPONENT(SuspectDialogue);
REGISTER_COMPONENT(SuspectInfo);
REGISTER_COMPONENT(SuspectDialogueManager);
REGISTER_COMPONENT(MGAcquaintanceInterrogationManager);
