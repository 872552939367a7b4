#include "hidden_objects/framework/stage_dialogue.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/whole_scene.h"
#include "interface/dialogue_events.h"

namespace {

// Whether there is anything to wait for. Another talk counts, too.
bool Begin(const std::string& dialogue) {
    const Ref<IDialogueLeader>& talks = IDialogueLeader::Current;
    if (!talks || talks->IsDialogueCompleted(dialogue, SceneTransition::CurrentSceneName())) return false;
    if (!talks->IsDialogueActiveOrComplete(dialogue)) talks->StartDialogue(dialogue);
    return talks->IsDialogueActiveOrComplete(dialogue) || DialogueEvents::IsDialogueActive();
}

}  // namespace

void StageDialogue::Hold(Component& scene, const std::string& dialogue, bool isStoryModeOnly,
                         std::function<void()> goOn) {
    const auto end = [this, &scene, goOn = std::move(goOn)] {
        _dialogueFinish.End();
        scene.StartRoutine(GoOn(goOn));
    };
    _dialogueFinish = DialogueEvents::OnDialogueFinish.Listen(end);
    const bool isHeld = PlayerInfo::IsStory() || !isStoryModeOnly;
    if (!isHeld || !Begin(dialogue)) end();
}

Routine StageDialogue::GoOn(std::function<void()> goOn) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Seconds(0.001f);
    lock.Release();
    goOn();
}
