#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "interface/dialogue_events.h"
#include "interface/open_paper.h"
#include "story/dialogues/dialogue_state.h"

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class BigNotesBackscreenController;
class DialogueView;
class IDialogueNodeTransitionExecutor;
class RuntimeDialogue;
class TaskManualExecutor;
class TaskQueue;
struct DialogueData;
struct DialogueNode;

// Leads the player through talks, one at a time: from line to line, and after a break on where it was. Every step is
// saved before it is shown.
class DialogueManager final : public Singleton<DialogueManager>,
                              public IGameSystem,
                              public IDialogueLeader,
                              public DialogueEvents {
    BOOST_DESCRIBE_CLASS(DialogueManager, (Singleton<DialogueManager>), (), (), ())

public:
    static constexpr const char *STATE_KEY = "Dialogues", *COMMON_FOLDER_NAME = "Common";
    enum class TutorialType { AnswersTutorial, GetEventTutorial, UseEventTutorial };

    DialogueManager();
    ~DialogueManager() override;

    void StartDialogue(const std::string& dialogueId, bool isCommon = false, int startFromNode = -1) override;
    bool IsDialogueActiveOrComplete(const std::string& dialogueId) const override;
    bool IsDialogueCompleted(const std::string& dialogueId, const std::string& sceneName) const override;
    std::string DialogueLeftIn(const std::string& sceneName) const override;
    std::string ActiveDialogueId() const;  // or about to begin, or to go on; empty if nobody talks

    SceneObject* GetHintTarget() const;                    // of the present line
    std::vector<SceneObject*> GetTutorialTargets() const;  // likewise
    BigNotesBackscreenController* GetNotesBackScreen() const;
    static void ActivateTutorial(TutorialType tutorialType);
    static void FindOut(TutorialType tutorialType);  // the player has, without being told

    void Initialize() override;
    void Load() override;
    void Unload() override;

protected:
    void OnUpdate() override;

private:
    using Talks = std::map<std::string, std::string>;  // their keys by their ids

    void OnLocationPreLoad(const std::string& sceneName);
    void OnSceneLoadBegun(const std::string& sceneName);
    void BreakOff();
    void GoOn(const Talks& talks, bool isCommon);  // where the player has left one of these

    Routine MakeUpFor(std::string dialogueId, bool isCommon, bool isAskedFor);  // what it should have brought about
    void BeginAwaited();  // by somebody who wanted to speak while others did
    static Routine StartNext(std::string dialogueId, bool isCommon, int startFromNode);
    Routine StartWhenLoaded(std::string dialogueId, bool isCommon, int startFromNode);
    Routine Start(std::string dialogueId, bool isCommon, int startFromNode);
    void Open(const DialogueNode& node);
    void LoadCompletedNodes();

    void StartNode(const DialogueNode& node);
    void ProcessNode(const DialogueNode& node);
    void OnNextNodeRequested(int nextNodeIndex);
    void OnSkipClicked();
    void FinalizeNodeAndCheckFinish();
    bool TryFinalizeNodeAndCheckFinish();
    void OnDialogueCompleted();
    void FinalizeActiveDialogue();
    IDialogueNodeTransitionExecutor* CurrentTransition() const;

    void SaveState() const;
    void SaveDialogueStartedNode(const std::string& dialogueId, int nodeIndex);
    void SaveDialogueRequestedNode(int nodeIndex);
    void SaveCompletedNode(int nodeIndex);
    void SaveDialogueCompleted(const std::string& sceneName);

    DialogueState _state;
    Ref<DialogueView> _view;
    Talks _commonDialogues, _currentLocationDialogues;
    std::unique_ptr<RuntimeDialogue> _activeDialogue;
    const DialogueNode* _currentNode = nullptr;
    int _passing = 0;  // nodes left at once, one out of the other, since the player last did something
    List<std::shared_ptr<DialogueData>> _dataHandles;  // stay loaded as long as the game is played
    std::unique_ptr<TaskManualExecutor> _nodeTransitionExecutor;
    std::unique_ptr<TaskQueue> _nodeTasksQueue;

    RoutineHandle _waitingRequest, _loadingRoutine;
    InputLock::Token _loadingLock;
    std::optional<OpenPaper> _paper;  // what they say is read in peace, too
    bool _isEnding = false;           // the present talk is over, and does what is left to do
};
