#include "minigames/sad_clown/sad_clown.h"

#include "core/collections.h"
#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/puppet.h"

void MgConversationWithDonalIndicator::FillTill(int value) {
    for (int i = 0; i < value && i < static_cast<int>(_indicatorBars.size()); ++i)
        ShowIfSet(_indicatorBars[i], {}, true);
}

void MgConversationWithDonalIndicator::Reset() {
    Appear(Object());
    for (const auto& bar : _indicatorBars) bar->SetActive(false);
}

void MgConversationWithDonalQuestion::OnCreated() { Appear(_textField); }

void MgConversationWithDonalQuestion::Show(bool isJoy, int index, const std::string& key) {
    _isJoy = isJoy;
    QuestionIndex = index;
    Appear(_textField)->SetLocalizedText({"Mg_info", key});
}

// ---- the state

void MgConversationWithDonalFirstStage::Init() {
    _presses =
        TellNumbers(_setQuestions, &MgConversationWithDonalQuestion::OnSelected, [this](int box) { Answer(box); });
}

bool MgConversationWithDonalFirstStage::IsValid(const State& state) const {
    return IsArrangement(state.selectedJoyQuestions, static_cast<int>(_joyQuestions.size())) &&
           IsArrangement(state.selectedGriefQuestions, static_cast<int>(_griefQuestions.size()));
}

void MgConversationWithDonalFirstStage::UpdateState(const State& state) {
    Appear(_setSkeletonAnimation);
    Appear(_replies);
    _joyIndicator->Reset();
    _joyIndicator->FillTill(static_cast<int>(state.selectedJoyQuestions.size()));
    _griefIndicator->Reset();
    _griefIndicator->FillTill(static_cast<int>(state.selectedGriefQuestions.size()));
    Tween::Fade(_setCanvasGroup, 1, 0);
}

bool MgConversationWithDonalFirstStage::CheckWin() {
    return _state.selectedJoyQuestions.size() >= _joyIndicator->IndicatorBars().size();
}

bool MgConversationWithDonalFirstStage::IsLost() {
    return _state.selectedGriefQuestions.size() >= _griefIndicator->IndicatorBars().size();
}

// ---- play

void MgConversationWithDonalFirstStage::LockQuestions(bool isLocked) {
    for (const auto& box : _setQuestions) box->IsLocked = isLocked;
}

Routine MgConversationWithDonalFirstStage::Ask() {
    if (_keepsFirstAnswers && _state.selectedJoyQuestions.empty() && _state.selectedGriefQuestions.empty()) co_return;
    LockQuestions(true);
    co_await Tween::Fade(_setCanvasGroup, 0, 0.5f).TiedTo(Object());
    Deal();
    co_await Tween::Fade(_setCanvasGroup, 1, 1).TiedTo(Object());
    LockQuestions(false);
}

void MgConversationWithDonalFirstStage::Deal() {
    const auto joyful = CollectionExtensions::GetRandomElement(_setQuestions);
    std::vector<int> used = _state.selectedGriefQuestions;
    for (const auto& box : _setQuestions) {
        const bool isJoy = box == joyful;
        const auto& keys = isJoy ? _joyQuestions : _griefQuestions;
        const int index = CollectionExtensions::GetRandomElementExcept(InOrder(keys.size()),
                                                                       isJoy ? _state.selectedJoyQuestions : used);
        if (!isJoy) used.push_back(index);
        box->Show(isJoy, index, keys[index]);
    }
}

Routine MgConversationWithDonalFirstStage::Reply(int answer) {
    const MgConversationWithDonalQuestion& box = *_setQuestions[answer];
    if (box.Voice() && !box.AnimationName().empty())
        StartRoutine(
            SpineUtils::PlayLipsyncRoutine(_setSkeletonAnimation, box.AnimationName(), _staticAnimation, box.Voice()));
    if (_replies) _replies->Say((box.IsJoy() ? _joyQuestions : _griefQuestions)[box.QuestionIndex] + "_reply");

    (box.IsJoy() ? _state.selectedJoyQuestions : _state.selectedGriefQuestions).push_back(box.QuestionIndex);
    RaiseStateUpdateEvent();
    UpdateState(_state);
    if (IsLost()) co_await Seconds(1);
}

// ---- reset and skip

void MgConversationWithDonalFirstStage::SetVisibleForReset(bool, Callback onComplete) {
    _keepsFirstAnswers = false;
    onComplete();
}

Routine MgConversationWithDonalFirstStage::Skip(bool) {
    LockQuestions(true);
    _state.selectedJoyQuestions = InOrder(_joyQuestions.size());
    RaiseStateUpdateEvent();
    UpdateState(_state);
    co_await Seconds(1);
    OnStageCompleted();
}

REGISTER_COMPONENT(MgConversationWithDonalIndicator);
REGISTER_COMPONENT(MgConversationWithDonalQuestion);
REGISTER_COMPONENT(MgConversationWithDonalFirstStage);
