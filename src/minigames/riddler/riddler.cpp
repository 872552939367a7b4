#include "minigames/riddler/riddler.h"

#include "core/spine_utils.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/sounds.h"

// ---- answers

void MgUnknownVillainContainer::SetCorrectState(bool isCorrect) {
    _wrong.Kill();
    _wrongLight->SetActive(false);
    _correctLight->SetActive(isCorrect);
}

void MgUnknownVillainContainer::ActivateWrongLight() {
    _wrong.Kill();
    _wrongLight->SetActive(true);
    _wrong = Tween::After(&Object(), 1, [this] { _wrongLight->SetActive(false); });
}

// ---- the state

void MgUnknownVillainStage::Init() {
    for (const auto& container : _turnSequence)
        container->OnMouseClick.Add(this, &MgUnknownVillainStage::CheckContainerSelection);
}

void MgUnknownVillainStage::UpdateState(const State& state) {
    _answers = 0;
    for (int i = 0; i < static_cast<int>(_turnSequence.size()); ++i)
        _turnSequence[i]->SetCorrectState(state.IsAnswered && i < _correctAnswersCount);
    SpineUtils::TryPlayAnimation(_skeleton, _static, true);  // he may have been interrupted
    _containersPack->Object().SetActive(state.IsAnswered);
    _containersPack->SetAlpha(state.IsAnswered ? 1 : 0);
}

// ---- the riddle

Routine MgUnknownVillainStage::Run() {
    if (_isAsked)
        Write(_startDialogue.back());
    else
        co_await PlayDialogueSequence(_startDialogue);
    _isAsked = true;
    _containersPack->Object().SetActive(true);
    co_await Tween::Fade(_containersPack, 1, 0.5f).TiedTo(Object());
}

Routine MgUnknownVillainStage::PlayDialogueSequence(const std::vector<RiddleLine>& lines) {
    const InputLock::Token lock = InputLock::Get().Take(&_conversation);
    for (const RiddleLine& line : lines) {
        Write(line);
        AudioSystem::PlayVoice(line.LineVoice, true);
        SpineUtils::TryPlayAnimation(_skeleton, _lipsync, true);
        co_await Seconds(line.LineVoice->Length());
        SpineUtils::TryPlayAnimation(_skeleton, _static, true);
    }
}

void MgUnknownVillainStage::Write(const RiddleLine& line) { _text->SetLocalizedText({_table, line.LineBbt}); }

// ---- the answers

Routine MgUnknownVillainStage::DoNext(const Component&) {
    PlayIfSet(_rightSound);
    _turnSequence[_answers]->SetCorrectState(true);
    if (++_answers < _correctAnswersCount) co_return;
    _state.IsAnswered = true;
    RaiseStateUpdateEvent();
    co_await Seconds(0.8f);
}

Routine MgUnknownVillainStage::Miss(const Component& container) {
    PlayIfSet(_wrongSound);
    container.Object().Need<MgUnknownVillainContainer>().ActivateWrongLight();
    SpineUtils::TryPlayAnimation(_skeleton, _laugh);
    SpineUtils::TryAddAnimation(_skeleton, _static, true);
    co_await Seconds(0.9f);  // he takes no answer while he laughs
}

REGISTER_COMPONENT(MgUnknownVillainContainer);
REGISTER_COMPONENT(MgUnknownVillainStage);
