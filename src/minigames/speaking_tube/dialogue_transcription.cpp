#include "minigames/speaking_tube/dialogue_transcription.h"

#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "scenes/actions/pointer_input.h"

namespace MiniGames::mg_vedovurudsstory::Scripts {

void DialogueTranscription::Init() {
    _nextDialogueLineButton->OnMouseClick.Add(this, &DialogueTranscription::PlayNextDialogueLine);
    _previousDialogueLineButton->OnMouseClick.Add(this, &DialogueTranscription::PlayPreviousDialogueLine);
    _nextDialogueLineButton->OnMouseEnter.Add(this, &DialogueTranscription::EnterNext);
    _nextDialogueLineButton->OnMouseExit.Add(this, &DialogueTranscription::ExitNext);
    if (_nextDialogueLineButtonLight) SetInputStepMethods::SetInput(*_nextDialogueLineButtonLight, false);
}

void DialogueTranscription::PlayDialogue() {
    ShowLine(_line);
    _isLightOn = false;
    ShowLight(_isOverNext);
    OnDialogueLineStart(_dialogue);
    const List<Asset<AudioClip>>& voices = _dialogues[_dialogue]._audioClips;
    if (voices.empty()) return;
    AudioSystem::PlayVoice(voices[_line], true);
    _telling = StartRoutine(DialogueLineEndDelayedCall(voices[_line]->Length()));
    _lighting = StartRoutine(HighlightNextDialogueLine(_dialogueLineLockTime));
}

Routine DialogueTranscription::DialogueLineEndDelayedCall(float seconds) {
    co_await Seconds(seconds);
    OnDialogueLineEnd();
}

Routine DialogueTranscription::HighlightNextDialogueLine(float seconds) {
    co_await Seconds(seconds);
    _isLightOn = true;
    ShowLight(_isOverNext);
}

void DialogueTranscription::Stop() {
    _telling.Stop();
    _lighting.Stop();
    AudioSystem::StopAllVoices(false);
    OnDialogueLineEnd();
}

// ---- the buttons

void DialogueTranscription::PlayNextDialogueLine(PointerEventsHandler&) {
    Stop();
    AudioSystem::PlayEffectSound(CommonSounds::click_menu);
    if (_line + 1 == static_cast<int>(_dialogues[_dialogue]._localizationKeys.size())) {
        _previousDialogueLineButton->Object().SetActive(false);
        return OnDialogueEnd(_dialogue);
    }
    ShowLine(_line + 1);
    if (_line <= _lastLine) return;
    _lastLine = _line;
    PlayDialogue();
}

void DialogueTranscription::PlayPreviousDialogueLine(PointerEventsHandler&) {
    Stop();
    AudioSystem::PlayEffectSound(CommonSounds::click_menu);
    ShowLine(_line - 1);
}

void DialogueTranscription::ShowLine(int line) {
    _line = line;
    const std::string& key = _dialogues[_dialogue]._localizationKeys[line];
    Appear(_textField)->SetText(LocalizationController::GetLocalizedString(_localizationTable, key));
    _previousDialogueLineButton->Object().SetActive(line > 0);
}

void DialogueTranscription::ShowLight(bool isOver) {
    if (_nextDialogueLineButtonLight) _nextDialogueLineButtonLight->SetActive(isOver && _isLightOn);
}

}  // namespace MiniGames::mg_vedovurudsstory::Scripts

REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::DialogueTranscription);
