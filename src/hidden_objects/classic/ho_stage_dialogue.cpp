#include "hidden_objects/classic/ho_stage_dialogue.h"

#include "engine/reflection/register.h"
#include "hidden_objects/framework/staged_ho_controller.h"

void HOStageDialogue::LoadStage() {
    HOStageBase::LoadStage();
    _dialogue.Hold(*_hOController, _dialogueName, _isStoryModeOnly, [this] { _hOController->TaskFound(nullptr); });
}

void HOStageDialogue::TaskFound(SceneObject*, Callback functionEnd) {
    SetEventDone(SAVE_KEY);
    OnTaskComplete();
    functionEnd();
}

REGISTER_RECORD(HOStageDialogue);
