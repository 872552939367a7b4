#include "story/dialogue_manager.h"

#include "core/task_queue.h"
#include "engine/reflection/register.h"
#include "story/dialogues/runtime_dialogue.h"

DialogueManager::DialogueManager() = default;
DialogueManager::~DialogueManager() = default;

void DialogueManager::StartDialogue(const std::string&, bool, int) {}
bool DialogueManager::IsDialogueActiveOrComplete(const std::string&) const { return true; }
bool DialogueManager::IsDialogueCompleted(const std::string&, const std::string&) const { return true; }
SceneObject* DialogueManager::GetHintTarget() const { return nullptr; }
std::vector<SceneObject*> DialogueManager::GetTutorialTargets() const { return {}; }
BigNotesBackscreenController* DialogueManager::GetNotesBackScreen() const { return nullptr; }
void DialogueManager::ActivateTutorial(TutorialType) {}
void DialogueManager::Initialize() { _isInitialized = true; }
void DialogueManager::Load() { _isLoaded = true; }
void DialogueManager::Unload() { _isLoaded = false; }

REGISTER_COMPONENT(DialogueManager);
