#include "hidden_objects/classic/ho_stage_highlighted_words.h"

#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/staged_ho_controller.h"

void HOStageHighlightedWords::LoadStage() {
    WordsStage::LoadStage();
    _panel.Show(StagePanel::Kind::Words);
    UpdateInputs();
    UpdateLockedTaskIndication();
    StartVoiceWithLipsync();
}

std::string HOStageHighlightedWords::Text() const {
    return LocalizationController::GetLocalizedString(_isTasksInVoiceovers ? "Voiceovers" : "level_ho_tasks",
                                                      "tsk_" + _hOController->HOName() + "_" + StageName);
}

void HOStageHighlightedWords::WinStage(Callback functionEnd) {
    StopVoiceWithLipsync();
    WordsStage::WinStage(std::move(functionEnd));
}

void HOStageHighlightedWords::OnHOClose() {
    StopVoiceWithLipsync();
    WordsStage::OnHOClose();
}

// ---- the voice, which ends with the speaking figure

void HOStageHighlightedWords::StartVoiceWithLipsync() {
    if (_spineObject && !_lipsyncAnimationName.empty() && !_staticAnimationName.empty())
        _speaking = _hOController->StartRoutine(Speak());
    else if (_lipsyncAudioClip)
        AudioSystem::PlayVoice(_lipsyncAudioClip, true);
}

Routine HOStageHighlightedWords::Speak() {
    Routine speech =
        SpineUtils::PlayLipsyncRoutine(_spineObject, _lipsyncAnimationName, _staticAnimationName, _lipsyncAudioClip);
    co_await std::move(speech);
    const bool hasSpoken =
        _spineObject && _spineObject->FindAnimation(_lipsyncAnimationName);  // else only the voice does
    if (hasSpoken && _lipsyncAudioClip && AudioSystem::Instance) AudioSystem::Instance->StopVoice(_lipsyncAudioClip);
}

void HOStageHighlightedWords::StopVoiceWithLipsync() {
    if (_speaking.IsRunning()) {
        _speaking.Stop();
        SpineUtils::TryPlayAnimation(_spineObject, _staticAnimationName, true);
    }
    if (_lipsyncAudioClip && AudioSystem::Instance) AudioSystem::Instance->StopVoice(_lipsyncAudioClip);
}

REGISTER_RECORD(HOStageHighlightedWords);
