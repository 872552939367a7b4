#include "minigames/speaking_tube/dialogue_transcription.h"

#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

void DialogueTranscription::Init() {
    _nextDialogueLineButton->OnMouseClick.Add(this, &DialogueTranscription::PlayNextDialogueLine);
    _previousDialogueLineButton->OnMouseClick.Add(this, &DialogueTranscription::PlayPreviousDialogueLine);
}

void DialogueTranscription::PlayDialogue() {
    _lastLine = 0;
    ShowLine(0);
    _telling = StartRoutine(Tell());
}

void DialogueTranscription::Stop() {
    if (!_telling.IsRunning()) return;
    _telling.Stop();
    AudioSystem::StopAllVoices(false);
    OnDialogueLineEnd();
}

void DialogueTranscription::PlayNextDialogueLine(PointerEventsHandler&) {
    Stop();
    AudioSystem::PlayEffectSound(CommonSounds::click_menu);
    if (_line + 1 == static_cast<int>(_localizationKeys.size())) return OnDialogueEnd();
    ShowLine(_line + 1);
    if (_line <= _lastLine) return;
    _lastLine = _line;
    _telling = StartRoutine(Tell());
}

void DialogueTranscription::PlayPreviousDialogueLine(PointerEventsHandler&) {
    Stop();
    AudioSystem::PlayEffectSound(CommonSounds::click_menu);
    ShowLine(_line - 1);
}

void DialogueTranscription::ShowLine(int line) {
    _line = line;
    _textField->SetText(LocalizationController::GetLocalizedString(_localizationTable, _localizationKeys[line]));
    _previousDialogueLineButton->Object().SetActive(line > 0);
    _nextDialogueLineButtonLight->SetActive(line <= _lastLine);
}

Routine DialogueTranscription::Tell() {
    _nextDialogueLineButtonLight->SetActive(false);
    OnDialogueLineStart();
    if (!_audioClips.empty()) {
        const Asset<AudioClip>& voice = _audioClips[_line];
        AudioSystem::PlayVoice(voice, true);
        co_await Seconds(voice->Length());
    }
    _nextDialogueLineButtonLight->SetActive(true);
    OnDialogueLineEnd();
}

REGISTER_COMPONENT(DialogueTranscription);
