#include "hidden_objects/classic/ho_stage_highlighted_words.h"

#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "interface/interface_controller.h"

IHOTaskPanel* HOStageHighlightedWords::Panel() const { return HOManager::Instance->TaskPanel.Get(); }

void HOStageHighlightedWords::LoadStage() {
    HOStageBase::LoadStage();
    InterfaceController::ShowPanelRequest("hoTaskPanel");
    UpdateInputs();
    UpdateLockedTaskIndication();
    StartVoiceWithLipsync();
}

std::string HOStageHighlightedWords::Text() const {
    return LocalizationController::GetLocalizedString(_isTasksInVoiceovers ? "Voiceovers" : "level_ho_tasks",
                                                      "tsk_" + _hOController->HOName() + "_" + StageName);
}

void HOStageHighlightedWords::ShowText(const std::string& text) {
    HOManager::Instance->TaskPanel->ShowBigText(text, _renamedPanelTitleKey);
}

void HOStageHighlightedWords::WinStage(Callback functionEnd) {
    StopVoiceWithLipsync();
    WordsStage::WinStage(std::move(functionEnd));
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
    if (_lipsyncAudioClip && AudioSystem::Instance) AudioSystem::Instance->StopVoice(_lipsyncAudioClip);
}

void HOStageHighlightedWords::StopVoiceWithLipsync() {
    if (_speaking.IsRunning()) {
        _speaking.Stop();
        SpineUtils::TryPlayAnimation(_spineObject, _staticAnimationName, true);
    }
    if (_lipsyncAudioClip && AudioSystem::Instance) AudioSystem::Instance->StopVoice(_lipsyncAudioClip);
}

REGISTER_RECORD(HOStageHighlightedWords);
