#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "interface/interface_controller.h"
#include "interface/show_tutorial_handler.h"
#include "interface/tutorial_canvas.h"
#include "scenes/actions/step_executors.h"

// The steps that hand something over to the interface, and may wait until the player has seen it.

namespace {

class StepShowBbtExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (!Settings::IsOn(BOOLOPTIONS::TEXTS)) return;
        if (step.String1.empty()) return Report::Warning("StepShowBbtExecutor: provide a bbt localization key.");
        const auto say = [&](const InterfaceController::Callback& onGone) {
            InterfaceController::ShowBbtRequest(step.String1, "", false, onGone, step.String2, step.Obj,
                                                progress.PapersBefore());
        };
        if (!step.Bool || SceneTransition::IsCovered()) return say({});
        progress.LockInput();
        progress.EndWhenCovered();
        say([progress] { progress.End(); });
    }
};

class StepShowNewGlobalTaskExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        if (step.String1.empty())
            return Report::Warning("StepShowNewGlobalTaskExecutor: provide an localization ID to show");
        const bool isDone =
            !step.String2.empty() && PlayerInfo::HasHappened(SceneTransition::CurrentSceneName(), step.String2);
        if (isDone) return;
        if (!step.Bool) return InterfaceController::ShowNewTaskRequest(step.String1);
        progress.EndWhenCovered();
        InterfaceController::ShowNewTaskRequest(step.String1, [progress] { progress.End(); });
    }
};

class StepShowTutorialExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        const TutorialCanvas* tutorials = InterfaceController::Tutorials();
        if (step.String1.empty() || !tutorials || !tutorials->FindTutorial(step.String1))
            return Report::Warning("TutorialCanvas does not contain tutorial with name " + step.String1);
        progress.EndOn(ShowTutorialHandler::OnDone);
        progress.EndWhenCovered();
        InterfaceController::ShowTutorialRequest(step.String1);
    }
};

class StepPlayVideoExecutor final : public PassingStepExecutor {
    void Execute(const ActionStep& step, StepInProgress progress) override {
        progress.EndWhenCovered();
        InterfaceController::PlayVideoRequest(
            step.String1, [progress] { progress.End(); }, step.Bool, step.Float1, step.Float2);
    }
};

void AddInterfaceSteps(StepExecutors& executors) {
    executors[STEPTYPE::SHOWBBT] = std::make_unique<StepShowBbtExecutor>();
    executors[STEPTYPE::SHOWNEWGLOBALTASK] = std::make_unique<StepShowNewGlobalTaskExecutor>();
    executors[STEPTYPE::SHOWTUTORIAL] = std::make_unique<StepShowTutorialExecutor>();
    executors[STEPTYPE::SHOWVIDEO] = std::make_unique<StepPlayVideoExecutor>();
}

const StepKinds InterfaceSteps(&AddInterfaceSteps);

}  // namespace
