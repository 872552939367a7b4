#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/input/input_lock.h"
#include "interface/dialogue_events.h"
#include "story/dialogues/dialogue_state.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

class BigNotesBackscreenController;
class DialogueView;
class RuntimeDialogue;
class TaskManualExecutor;
class TaskQueue;
struct DialogueData;
struct DialogueNode;

// Leads the player through talks, one at a time: from line to line, and after a break on where it was. Every step is
// saved before it is shown.
class DialogueManager final : public Singleton<DialogueManager>, public IGameSystem, public DialogueEvents {
    BOOST_DESCRIBE_CLASS(DialogueManager, (Singleton<DialogueManager>), (), (), ())

public:
    static constexpr const char *STATE_KEY = "Dialogues", *COMMON_FOLDER_NAME = "Common";
    enum class TutorialType { AnswersTutorial, GetEventTutorial, UseEventTutorial };

    DialogueManager();
    ~DialogueManager() override;

    // Of the present place, or one that can be held anywhere. What is over isn't begun again.
    void StartDialogue(const std::string& dialogueId, bool isCommon = false, int startFromNode = -1);
    bool IsDialogueActiveOrComplete(const std::string& dialogueId) const;
    bool IsDialogueCompleted(const std::string& dialogueId, const std::string& sceneName) const;

    SceneObject* GetHintTarget() const;                    // of the present line
    std::vector<SceneObject*> GetTutorialTargets() const;  // likewise
    BigNotesBackscreenController* GetNotesBackScreen() const;
    static void ActivateTutorial(TutorialType tutorialType);

    bool IsInitialized() const override { return _isInitialized; }
    bool IsLoaded() const override { return _isLoaded; }
    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    bool _isInitialized = false, _isLoaded = false;
};
