#include "hidden_objects/framework/stage_dialogue.h"

#include "core/scene_transition.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/whole_scene.h"
#include "interface/dialogue_events.h"

namespace {

// Whether there is anything to wait for.
bool Begin(const std::string& dialogue) {
    const Ref<IDialogues>& dialogues = IDialogues::Current;
    if (!dialogues) return false;
    if (!dialogues->IsDialogueActiveOrComplete(dialogue)) dialogues->StartDialogue(dialogue);
    return dialogues->IsDialogueActiveOrComplete(dialogue) &&
           !dialogues->IsDialogueCompleted(dialogue, SceneTransition::CurrentSceneName());
}

}  // namespace

void StageDialogue::Hold(Component& scene, const std::string& dialogue, bool isStoryModeOnly,
                         std::function<void()> goOn) {
    const auto end = [this, &scene, goOn = std::move(goOn)] {
        _dialogueFinish.End();
        scene.StartRoutine(GoOn(goOn));
    };
    _dialogueFinish = DialogueEvents::OnDialogueFinish.Listen(end);
    const bool isHeld = WholeScene::IsStory() || !isStoryModeOnly;
    if (!isHeld || !Begin(dialogue)) end();
}

Routine StageDialogue::GoOn(std::function<void()> goOn) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Seconds(0.001f);
    lock.Release();
    goOn();
}
