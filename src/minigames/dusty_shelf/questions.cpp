#include "minigames/dusty_shelf/questions.h"

#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

// ---- an answer and a question

void AccidentPictureAnswer::OnCreated() { _setButton->OnClick.Add(this, &AccidentPictureAnswer::Answer); }

void AccidentPictureAnswer::Answer() { setPictureQuestionManager->MoveNextQuestion(_isTruth); }

void AccidentPictureQuestion::OnEnabled() {
    if (_stage) StartRoutine(Ask());
}

Routine AccidentPictureQuestion::Ask() {
    AudioSystem::StopAllVoices(false);
    if (_questionAudio) AudioSystem::PlayVoice(_questionAudio, true);
    const float length = _stage->PlayAnimation(_animationName, false);
    co_await Seconds(std::max(length, 0.0f));
    _stage->PlayAnimation("start_static", false);
}

// ---- the stage

void AccidentPictureFirstStage::Init() {
    for (const auto& question : _questions) question->SetStage(*this);
}

bool AccidentPictureFirstStage::IsValid(const State& state) const {
    return state.correctQuestions >= 0 && state.correctQuestions <= state.lastPassedQuestion &&
           (state.lastPassedQuestion < Count() || (state.lastPassedQuestion == Count() && state.correctQuestions > 1));
}

void AccidentPictureFirstStage::UpdateState(const State&) {
    ActivateQuestion(-1);
    FillBar(IsUnderWay() ? 0.5f : 0);
}

void AccidentPictureFirstStage::BeginStage(Callback onComplete) {
    Object().SetActive(true);
    RoundsStage::BeginStage(std::move(onComplete));
}

void AccidentPictureFirstStage::ActivateQuestion(int index) {
    for (int i = 0; i < Count(); ++i) _questions[i]->Object().SetActive(i == index);
}

void AccidentPictureFirstStage::FillBar(float seconds) {
    if (!_fillImage) return;
    const float filled = std::min(0.5f * static_cast<float>(_state.correctQuestions), 1.0f);
    FillTo(_fillImage, filled, seconds);
}

float AccidentPictureFirstStage::PlayAnimation(const std::string& animationName, bool loop) {
    if (!_setSkeletonAnimation) return -1;
    if (!SpineUtils::TryPlayAnimation(Appear(_setSkeletonAnimation), animationName, loop, &Object())) return -1;
    return SpineUtils::FindAnimation(_setSkeletonAnimation, animationName)->length;
}

// ---- play

Routine AccidentPictureFirstStage::Ask() {
    ActivateQuestion(_state.lastPassedQuestion);
    co_return;
}

Routine AccidentPictureFirstStage::Reply(int isTruth) {
    PlayIfSet(isTruth ? _trueSound : _falseSound);
    _state.correctQuestions += isTruth;
    ++_state.lastPassedQuestion;
    const bool isOver = _state.lastPassedQuestion == Count();
    if (isOver && !CheckWin()) _state = {};
    RaiseStateUpdateEvent();
    FillBar(0.5f);
    if (isOver) ActivateQuestion(-1);
    if (isOver) co_await Seconds(1);
}

Routine AccidentPictureFirstStage::Farewell() {
    Object().SetActive(false);
    co_return;
}

REGISTER_COMPONENT(AccidentPictureAnswer);
REGISTER_COMPONENT(AccidentPictureQuestion);
REGISTER_COMPONENT(AccidentPictureFirstStage);
