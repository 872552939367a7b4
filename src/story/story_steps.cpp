#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "scenes/actions/step_executors.h"
#include "story/characters_info_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_manager.h"

// The steps with which a place tells its story.

namespace {

const std::vector<InstantStep> InstantSteps = {
    {STEPTYPE::STARTDIALOGUE, "StepStartDialogueExecutor",
     [](const ActionStep& step) { return DialogueManager::Instance && !step.String1.empty(); },
     "provide a dialogue name",
     [](const ActionStep& step) { DialogueManager::Instance->StartDialogue(step.String1, false, -1); }},
    {STEPTYPE::CHANGETRAITS, "StepChangeTraitsExecutor",
     [](const ActionStep& step) {
         return CharactersInfoController::Instance && !step.String1.empty() && !step.String2.empty();
     },
     "provide character name, info to change and a number",
     [](const ActionStep& step) {
         CharactersInfoController::Instance->ChangeCharacterInfo(step.String1, step.String2, step.Int);
     }},
    {STEPTYPE::DIARYNOTE, "StepAddDiaryNoteExecutor",
     [](const ActionStep& step) { return DiaryManager::Instance && !step.String2.empty(); }, "provide a note",
     [](const ActionStep& step) {
         DiaryManager::Instance->AddNote(DiaryNamed(step.String1), step.String2);
         if (step.Bool) DiaryManager::Instance->MoveToDiary(step.Obj.Get());
     }},
};

class StepShowCutsceneExecutor final : public LastingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (CutsceneController* cutscene = FindCutscene(step)) cutscene->Show([progress] { progress.End(); });
    }
    void Load(const ActionStep& step) override {
        if (CutsceneController* cutscene = FindCutscene(step)) cutscene->LoadTasks();
    }
    static CutsceneController* FindCutscene(const ActionStep& step) {
        auto* cutscene = step.Obj ? step.Obj->Get<CutsceneController>() : nullptr;
        if (!cutscene) Report::Warning("StepShowCutsceneExecutor: provide an object with a cut-scene");
        return cutscene;
    }
};

void AddStorySteps(StepExecutors& executors) {
    Add(executors, InstantSteps);
    executors[STEPTYPE::SHOWCUTSCENE] = std::make_unique<StepShowCutsceneExecutor>();
}

const StepKinds StorySteps(&AddStorySteps);

}  // namespace
