#include "minigames/riddler/riddler.h"

#include "core/own_size.h"
#include "core/spine_utils.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MiniGames::mg_unknownvillain::Scripts {

namespace {

constexpr float TWEEN_TIME = 0.5f;

}  // namespace

// ---- answers

void MgUnknownVillainContainer::StartRotation() {
    StopRotation();
    Object().SetActive(true);
    const auto turn = [this](const Ref<SceneObject>& ring, float angle) {
        ring->SetActive(true);
        ring->SetLocalAngle(AuthoredAngle(*ring));
        Tween rotation = Tween::TurnThrough(ring, angle, rotationDuration);
        return rotation.Ease(Ease::SineInOut).Endless(Loop::PingPong).TiedTo(Object());
    };
    _innerRotation = turn(_innerCircle, targetAngle);
    _outerRotation = turn(_outerCircle, -targetAngle);
}

void MgUnknownVillainContainer::StopRotation() {
    _innerRotation.Kill();
    _outerRotation.Kill();
}

void MgUnknownVillainContainer::SetCorrectState(bool state) {
    _wrong.Kill();
    ShowIfSet(_wrongLight, {}, false);
    ShowIfSet(_correctLight, {}, state);
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(state ? CURSORTYPE::DEFAULT : CURSORTYPE::FINGER);
}

void MgUnknownVillainContainer::ActivateWrongLight() {
    _wrong.Kill();
    ShowIfSet(_wrongLight, {}, true);
    Tween::PunchAngle(Object(), 14, 0.6f).TiedTo(Object());
    _wrong = Tween::After(this, 1, [this] { ShowIfSet(_wrongLight, {}, false); }).Unscaled();
}

// ---- the state

void MgUnknownVillainStage::Init() {
    for (const Turn& turn : _turns)
        for (const auto& container : turn._turnSequence)
            container->OnMouseClick.Add(this, &MgUnknownVillainStage::CheckContainerSelection);
}

bool MgUnknownVillainStage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn < static_cast<int>(_turns.size());
}

void MgUnknownVillainStage::UpdateState(const State&) {
    _answers = 0;
    for (const Turn& turn : _turns) {
        for (const auto& container : turn._turnSequence) container->SetCorrectState(false);
        Tween::KillAllOf(turn._containersPack);
        turn._containersPack->Object().SetActive(false);
    }
    _screens->Object().SetActive(true);
    _screens->SetAlpha(0);
    Tween::Fade(_screens, 1, TWEEN_TIME);
    Rest();  // he may have been interrupted
    if (_question) _question->SetText("");
    if (_isAsked && !CheckWin()) ShowContainers();
}

void MgUnknownVillainStage::ShowContainers() {
    const List<CharacterLine>& riddle = Now()._dialogueSequences.front()._charactersLines;
    if (!riddle.empty()) Write(riddle.back());
    Now()._containersPack->Object().SetActive(true);
    Now()._containersPack->Restore();
    for (const auto& container : Now()._turnSequence) container->StartRotation();
}

// Whoever comes back hears the question again.
void MgUnknownVillainStage::OnDisabled() {
    StageShell::OnDisabled();
    _isAsked = false;
}

// ---- a turn

Routine MgUnknownVillainStage::Run() {
    if (_isAsked) co_return;
    InputLock::Token lock = InputLock::Get().Take(&_isAsked);
    co_await PlayDialogueSequence(Now()._dialogueSequences.front());
    lock.Release();
    _isAsked = true;
    ShowContainers();
    Now()._containersPack->SetAlpha(0);
    co_await Tween::Fade(Now()._containersPack, Now()._containersPack->OwnAlpha(), TWEEN_TIME).TiedTo(Object());
}

Routine MgUnknownVillainStage::PlayDialogueSequence(const DialogueSequence& sequence) {
    constexpr float TimeToRead = 2;
    for (const CharacterLine& line : sequence._charactersLines) {
        if (line._lineVoice) AudioSystem::PlayVoice(line._lineVoice, true);
        const Ref<SceneObject> speaker = _skeleton ? Ref<SceneObject>(_skeleton->Object()) : nullptr;
        InterfaceController::ShowBbtRequest(line._lineBbT, "", true, {}, "", speaker);  // beside his face
        if (_skeleton && !line._lipsingAnimationName.empty())
            SpineUtils::TryPlayAnimation(Appear(_skeleton), line._lipsingAnimationName, !_static.empty());
        co_await Seconds(line._lineVoice ? line._lineVoice->Length() : TimeToRead);
        Rest();
    }
    InterfaceController::HideBbt();
    if (_question) _question->SetText("");
}

void MgUnknownVillainStage::Write(const CharacterLine& line) {
    if (_question) _question->SetLocalizedText({"Voiceovers", line._lineBbT});
}

void MgUnknownVillainStage::Rest() {
    if (_skeleton && !_static.empty()) SpineUtils::TryPlayAnimation(Appear(_skeleton), _static, true);
}

void MgUnknownVillainStage::CheckContainerSelection(PointerEventsHandler& pressed) {
    if (!IsActiveStage() || !_isAsked) return;
    auto& container = static_cast<MgUnknownVillainContainer&>(pressed);
    if (Now()._turnSequence[_answers] == &container) {
        PlayIfSet(_rightSound);
        container.SetCorrectState(true);
        if (++_answers == Now()._correctAnswersCount) Play(EndTurn());
        return;
    }
    PlayIfSet(_wrongSound);
    container.ActivateWrongLight();
    if (!_skeleton || _laugh.empty()) return;
    SpineUtils::TryPlayAnimation(Appear(_skeleton), _laugh);
    SpineUtils::TryAddAnimation(_skeleton, _static, true);
}

// What was to be pressed goes while somebody speaks already.
Routine MgUnknownVillainStage::EndTurn() {
    const Turn& turn = Now();
    Tween::Fade(turn._containersPack, 0, TWEEN_TIME).TiedTo(turn._containersPack).OnComplete([&turn] {
        for (const auto& container : turn._turnSequence) container->StopRotation();
        turn._containersPack->Object().SetActive(false);
    });
    if (_question) _question->SetText("");
    _answers = 0;
    if (&turn == &_turns.back()) {
        co_await PlayDialogueSequence(turn._dialogueSequences.back());
        _state.IsLastConversationMade = true;
    } else {
        ++_state.CurrentTurn;
        _isAsked = false;
    }
    RaiseStateUpdateEvent();
}

void MgUnknownVillainStage::Judge() {
    if (CheckWin())
        Complete();
    else
        StartRun();
}

Routine MgUnknownVillainStage::Skip(bool) {
    for (int i = 0; i < Now()._correctAnswersCount; ++i) Now()._turnSequence[i]->SetCorrectState(true);
    co_await Seconds(TWEEN_TIME);
    co_await EndTurn();
    if (CheckWin())
        Complete();
    else
        OnSkipEnded();
}

REGISTER_COMPONENT(MgUnknownVillainContainer);
REGISTER_COMPONENT(MgUnknownVillainStage);

}  // namespace MiniGames::mg_unknownvillain::Scripts
