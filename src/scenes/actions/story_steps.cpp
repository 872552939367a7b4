#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"
#include "interface/show_tutorial_handler.h"
#include "interface/tutorial_canvas.h"
#include "scenes/actions/step_executors.h"
#include "scenes/scene_transition.h"
#include "story/characters_info_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/diary_manager.h"

// The steps that hand the story over to the interface, and may wait until the player has seen it.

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
     [](const ActionStep& step) { return DiaryManager::Instance && (!step.Bool || step.Obj); },
     "provide a diary, a note, and what flies there if something does",
     [](const ActionStep& step) {
         DiaryManager::Instance->AddNote(step.String1, step.String2);
         if (step.Bool) DiaryManager::Instance->MoveToDiary(*step.Obj);
     }},
};

class StepShowBbtExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (!Settings::IsOn(BOOLOPTIONS::TEXTS)) return;
        if (step.String1.empty()) return Report::Warning("StepShowBbtExecutor: provide a bbt localization key.");
        if (!step.Bool || SceneTransition::IsCovered()) return InterfaceController::ShowBbtRequest(step.String1);
        progress.LockInput(this);
        progress.EndWhenCovered();
        InterfaceController::ShowBbtRequest(step.String1, "", false, [progress] { progress.End(); });
    }
};

class StepShowNewGlobalTaskExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (step.String1.empty())
            return Report::Warning("StepShowNewGlobalTaskExecutor: provide an localization ID to show");
        if (!step.Bool) return InterfaceController::ShowNewTaskRequest(step.String1);
        progress.EndWhenCovered();
        InterfaceController::ShowNewTaskRequest(step.String1, [progress] { progress.End(); });
    }
};

class StepShowTutorialExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        const TutorialCanvas* tutorials = InterfaceController::Tutorials();
        if (step.String1.empty() || !tutorials || !tutorials->FindTutorial(step.String1))
            return Report::Warning("TutorialCanvas does not contain tutorial with name " + step.String1);
        progress.EndOn(ShowTutorialHandler::OnDone);
        progress.EndWhenCovered();
        InterfaceController::ShowTutorialRequest(step.String1);
    }
};

class StepPlayVideoExecutor final : public IStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        progress.EndWhenCovered();
        InterfaceController::PlayVideoRequest(
            step.String1, [progress] { progress.End(); }, step.Bool, step.Float1, step.Float2);
    }
};

class StepShowCutsceneExecutor final : public IStepExecutor {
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

}  // namespace

void AddStorySteps(StepExecutors& executors) {
    Add(executors, InstantSteps);
    executors[STEPTYPE::SHOWBBT] = std::make_unique<StepShowBbtExecutor>();
    executors[STEPTYPE::SHOWNEWGLOBALTASK] = std::make_unique<StepShowNewGlobalTaskExecutor>();
    executors[STEPTYPE::SHOWTUTORIAL] = std::make_unique<StepShowTutorialExecutor>();
    executors[STEPTYPE::SHOWVIDEO] = std::make_unique<StepPlayVideoExecutor>();
    executors[STEPTYPE::SHOWCUTSCENE] = std::make_unique<StepShowCutsceneExecutor>();
}
