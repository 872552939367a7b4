#include "hidden_objects/classic/ho_stage_highlighted_words.h"

#include "core/localization.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/staged_ho_controller.h"

void HOStageHighlightedWords::LoadStage() {
    WordsStage::LoadStage();
    _panel.Show(StagePanel::Kind::Words);
    UpdateInputs();
    UpdateLockedTaskIndication();
    _voice = {_spineObject, _lipsyncAnimationName, _staticAnimationName, _lipsyncAudioClip};
    _voice.StartVoiceWithLipsync(*_hOController);
}

std::string HOStageHighlightedWords::Text() const {
    return LocalizationController::GetLocalizedString(_isTasksInVoiceovers ? "Voiceovers" : "level_ho_tasks",
                                                      "tsk_" + _hOController->HOName() + "_" + StageName);
}

void HOStageHighlightedWords::WinStage(Callback functionEnd) {
    _voice.StopVoiceWithLipsync();
    WordsStage::WinStage(std::move(functionEnd));
}

void HOStageHighlightedWords::OnHOClose() {
    _voice.StopVoiceWithLipsync();
    WordsStage::OnHOClose();
}

REGISTER_RECORD(HOStageHighlightedWords);
