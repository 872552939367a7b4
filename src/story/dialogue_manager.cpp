#include "story/dialogue_manager.h"

#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "core/task_queue.h"
#include "core/time_manager.h"
#include "engine/base/report.h"
#include "engine/content/prefabs.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/late_steps.h"
#include "scenes/location_controller.h"
#include "story/dialogues/dialogue_view.h"
#include "story/dialogues/runtime_dialogue.h"
#include "story/dialogues/task_executors.h"
#include "story/dialogues/transition_executors.h"

#include <algorithm>
#include <utility>

namespace {

// The patterns of those who talk. They go with the talk: one puppet alone holds the pictures of all.
std::vector<Ref<SceneObject>> s_people;

Routine Invite(std::string characterId) {
    const std::string key = "characters/" + characterId;
    co_await Prefabs::Get().Prepare(key);
    s_people.emplace_back(Prefabs::Get().Find(key));
}

void SendPeopleHome() {
    for (const auto& person : std::exchange(s_people, {}))
        if (person) World::Get().Destroy(*person);
}

const char* Flag(bool value) { return value ? "True" : "False"; }

// A talk remembers what it finds on the screen, so that has to have come to rest.
bool IsAnythingComing() {
    const auto systems = GameSystemsManager::Instance;
    return (systems && !systems->IsLoaded()) || SceneTransition::IsLoadingInProgress() ||
           (LocationController::Current && !LocationController::IsReady()) ||
           InterfaceController::IsRequestPerforming() || InterfaceController::GetQueueSize() > 0;
}

// Which lines were said in a talk that is over nobody knows, but what they have begun.
TaskList OwedEvents(const DialogueTasks& tasks, bool isAskedFor, bool onlyBegun) {
    TaskList owed;
    for (const auto& task : tasks) {
        const auto* event = dynamic_cast<const TaskEnableEventObjectData*>(task.get());
        if (event && (!onlyBegun || TaskEnableEventObjectExecutor::HasBegun(*event)) && LocationController::Current &&
            LateSteps::IsOwed(LocationController::Current->GetObject(event->ObjectName), isAskedFor))
            owed.push_back(event);
    }
    return owed;
}

const char* NameOf(DialogueManager::TutorialType tutorial) {
    static constexpr std::array Names = {"DialogueOptionsTutorial", "DialogueGetTutorial", "DialogueUseTutorial"};
    return Names[static_cast<std::size_t>(tutorial)];
}

}  // namespace

DialogueManager::DialogueManager() = default;
DialogueManager::~DialogueManager() = default;

// ---- as one of the game's systems

void DialogueManager::Initialize() {
    _view = Object().GetInChildren<DialogueView>(Search::WithInactive);
    if (!_view) return Report::Error(Object().Path() + ": DialogueManager: there is no DialogueView below it");
    _view->Initialize();
    _view->OnNextNodeRequested.Add(this, &DialogueManager::OnNextNodeRequested);
    _view->OnSkipClicked.Add(this, &DialogueManager::OnSkipClicked);
    TaskManualExecutor::Executors tasks = {std::make_shared<TaskEnableEventObjectExecutor>()};
    for (const auto& executor : _view->GetViewTasksExecutors()) tasks.push_back(executor);
    _nodeTasksQueue = std::make_unique<TaskQueue>(std::move(tasks));
    _nodeTransitionExecutor = std::make_unique<TaskManualExecutor>(_view->GetNodeTransitionExecutors());
    IDialogueLeader::Current = this;
    s_isActive = false;  // a game before this one may have been killed in the middle of a talk
    _isInitialized = true;
}

// What can't be read is begun anew.
void DialogueManager::Load() {
    _state = {};
    if (SaverAdapter::HasKey(STATE_KEY)) {
        for (const std::string& problem : FromJson(SaverAdapter::GetString(STATE_KEY), _state))
            Report::Warning("the saved talks: " + problem);
    } else {
        SaveState();
    }
    _commonDialogues = GetDialoguesFromDirectory(COMMON_FOLDER_NAME);
    GoOn(_commonDialogues, true);
    LocationController::OnLocationPreLoad.Add(this, &DialogueManager::OnLocationPreLoad);
    SceneTransition::OnSceneLoadBegun.Add(this, &DialogueManager::OnSceneLoadBegun);
    _isLoaded = true;
}

void DialogueManager::OnLocationPreLoad(const std::string& sceneName) {
    if (!PlayerInfo::IsStory()) return;
    _currentLocationDialogues = GetDialoguesFromDirectory(sceneName);
    if (ActiveDialogueId().empty()) _state.GoBackTo(sceneName);
    GoOn(_currentLocationDialogues, false);
    BeginAwaited();
    for (const auto& [dialogueId, key] : _currentLocationDialogues)
        if (_state.IsCompleted(sceneName, dialogueId)) Executor::Host(MakeUpFor(dialogueId, false, false));
}

void DialogueManager::GoOn(const Talks& talks, bool isCommon) {
    const std::string left = _state.ActiveDialogueId.value_or(""), place = GetDialogueSceneName(isCommon);
    if (!talks.contains(left) || !_state.IsPresent(place, left)) return;
    _state.Place = place;
    StartDialogue(left, isCommon, _state.CurrentNodeIndex);
}

// Whom the player talks to stays behind.
void DialogueManager::OnSceneLoadBegun(const std::string&) {
    if (ActiveDialogueId().empty() || _state.Place == COMMON_FOLDER_NAME) return;
    const bool hasBegun = s_isActive;
    BreakOff();
    if (!hasBegun) return;
    InterfaceController::RestoreState();
    InterfaceController::SetInterfaceVisibleRequest(true);
    OnDialogueFinish();
}

// The save stays as it is: the talk goes on there next time.
void DialogueManager::BreakOff() {
    _waitingRequest.Stop();
    _loadingRoutine.Stop();
    _loadingLock.Release();
    if (!_activeDialogue) return;
    _nodeTasksQueue->InterruptActive();
    if (_currentNode) _nodeTransitionExecutor->FinalizeTaskExecutor(*_currentNode->Transition);
    FinalizeActiveDialogue();
    _view->ForceHide();
}

void DialogueManager::Unload() {
    BreakOff();
    _dataHandles.clear();
    _commonDialogues.clear();
    _currentLocationDialogues.clear();
    LocationController::OnLocationPreLoad.Remove(this, &DialogueManager::OnLocationPreLoad);
    SceneTransition::OnSceneLoadBegun.Remove(this, &DialogueManager::OnSceneLoadBegun);
    _isLoaded = false;
}

// ---- beginning a talk

void DialogueManager::StartDialogue(const std::string& dialogueId, bool isCommon, int startFromNode) {
    if (_isEnding) return void(Executor::Host(StartNext(dialogueId, isCommon, startFromNode)));
    const std::string place = GetDialogueSceneName(isCommon);
    const bool isGoingOn = _state.IsPresent(place, dialogueId);
    if (_activeDialogue || _waitingRequest.IsRunning()) {
        if (isGoingOn || _state.IsCompleted(place, dialogueId)) return;
        Report::Note(std::string("Tried to start new dialogue while another dialogue is ") +
                     (_activeDialogue ? "active! " : "requested! ") + dialogueId);
        _state.Await(place, dialogueId);
        return SaveState();
    }
    if (_state.IsCompleted(place, dialogueId)) return void(Executor::Host(MakeUpFor(dialogueId, isCommon, true)));
    if (!(isCommon ? _commonDialogues : _currentLocationDialogues).contains(dialogueId))
        return Report::Error("Dialogue " + dialogueId + " not found! IsCommon: " + Flag(isCommon));
    if (!isGoingOn) {
        _state.BeginIn(place);
        SaveDialogueStartedNode(dialogueId, startFromNode);
    }
    InterfaceController::HideTaskBanner();
    if (IsAnythingComing()) {
        Report::Note("Requested to start dialogue " + dialogueId);
        _waitingRequest = Executor::Host(StartWhenLoaded(dialogueId, isCommon, startFromNode));
    } else {
        _loadingRoutine = Executor::Host(Start(dialogueId, isCommon, startFromNode));
    }
}

// An event that it has begun may have been broken off before it saved anything. Nothing else leads there.
Routine DialogueManager::MakeUpFor(std::string dialogueId, bool isCommon, bool isAskedFor) {
    const std::string place = SceneTransition::CurrentSceneName();
    co_await Until{[] { return !SceneTransition::IsLoadingInProgress(); }};
    const Talks& talks = isCommon ? _commonDialogues : _currentLocationDialogues;
    const auto key = talks.find(dialogueId);
    if (key == talks.end()) co_return;
    RuntimeDialogue talk(key->second, isCommon);
    co_await talk.LoadAsset();
    if (!talk.IsValid() || SceneTransition::CurrentSceneName() != place) co_return;
    _nodeTasksQueue->Load(OwedEvents(talk.FinishTasks(), isAskedFor, false));
    for (int line = 0; line < talk.NodesCount(); ++line)
        for (const DialogueTasks* tasks : {&talk.GetNodeByIndex(line)->Tasks, &talk.GetNodeByIndex(line)->FinishTasks})
            _nodeTasksQueue->Load(OwedEvents(*tasks, isAskedFor, true));
}

// What began it has been saved meanwhile, and nothing else leads there. One that has been held since is passed over.
void DialogueManager::BeginAwaited() {
    for (const bool isCommon : {false, true})
        while (ActiveDialogueId().empty()) {
            const std::string next = _state.NextAwaited(GetDialogueSceneName(isCommon));
            if (next.empty()) break;
            StartDialogue(next, isCommon);
        }
}

// What ends one talk may begin another one.
Routine DialogueManager::StartNext(std::string dialogueId, bool isCommon, int startFromNode) {
    co_await NextFrame();
    if (Instance) Instance->StartDialogue(dialogueId, isCommon, startFromNode);
}

Routine DialogueManager::StartWhenLoaded(std::string dialogueId, bool isCommon, int startFromNode) {
    co_await Until{[] {
        InterfaceController::HideTaskBanner();
        return !IsAnythingComing();
    }};
    _loadingRoutine = std::exchange(_waitingRequest, {});  // what begins now may end at once, and others wait for that
    co_await Start(std::move(dialogueId), isCommon, startFromNode);
}

Routine DialogueManager::Start(std::string dialogueId, bool isCommon, int startFromNode) {
    const Talks& talks = isCommon ? _commonDialogues : _currentLocationDialogues;
    const auto key = talks.find(dialogueId);
    if (key == talks.end()) {
        Report::Error("Dialogue " + dialogueId + " not found! IsCommon: " + Flag(isCommon));
        co_return;
    }
    _activeDialogue = std::make_unique<RuntimeDialogue>(key->second, isCommon);
    _loadingLock = InputLock::Get().Take(this);
    co_await _activeDialogue->LoadAsset();
    if (_activeDialogue->IsValid()) {
        for (const auto& task : _activeDialogue->StartTasks())
            if (const auto* person = dynamic_cast<const TaskCharacterAddData*>(task.get()))
                co_await Invite(person->CharacterId);
    }
    // The map may have been opened meanwhile, and lead elsewhere.
    co_await Until{[] { return !TimeManager::Pause() && !SceneTransition::IsLoadingInProgress(); }};
    _loadingLock.Release();
    if (!_activeDialogue->IsValid()) {
        Report::Error("Dialogue " + dialogueId + " not loaded! IsCommon: " + Flag(isCommon));
        FinalizeActiveDialogue();
        _state.ClearActiveDialogueState();
        SaveState();
        co_return;
    }
    if (std::find(_dataHandles.begin(), _dataHandles.end(), _activeDialogue->Handle()) == _dataHandles.end())
        _dataHandles.push_back(_activeDialogue->Handle());
    Report::Note("Started dialogue: " + dialogueId);
    s_isActive = true;
    if (_state.NodesCount != 0 && _state.NodesCount != _activeDialogue->NodesCount()) {
        _state.ClearActiveDialogueState();  // it has other lines since a new version, and begins anew
        SaveDialogueStartedNode(dialogueId, startFromNode = -1);
    }
    if (startFromNode == -1) startFromNode = _activeDialogue->StartNodeIndex();
    if (_state.RequestedNextNodeIndex != DialogueState::RequestedNextNodeIndexNone) {
        startFromNode = _state.RequestedNextNodeIndex;
        const DialogueNode* left = _activeDialogue->GetNodeByIndex(_state.CurrentNodeIndex);
        if (left && startFromNode == -1)  // nobody comes back to what the last line was still to begin
            _nodeTasksQueue->Load(OwedEvents(left->FinishTasks, true, false));
        if (TryFinalizeNodeAndCheckFinish()) co_return;
    }
    if (const DialogueNode* node = _activeDialogue->GetNodeByIndexOrNextChecked(startFromNode))
        Open(*node);
    else
        OnDialogueCompleted();
}

// As it stood when the player left it.
void DialogueManager::Open(const DialogueNode& node) {
    _passing = 0;
    InterfaceController::MemoryzeState();
    InterfaceController::SetInterfaceVisibleRequest(false);
    InterfaceController::HideBbt();
    _paper.emplace();
    _view->SetVisible(true);
    OnDialogueStart();
    _nodeTasksQueue->Load(TasksOf(_activeDialogue->StartTasks()));
    LoadCompletedNodes();
    StartNode(node);
}

void DialogueManager::LoadCompletedNodes() {
    for (const int index : _state.CompletedNodes) {
        const DialogueNode* node = _activeDialogue->GetNodeByIndex(index);
        if (!node) continue;
        _nodeTasksQueue->Load(TasksOf(node->Tasks));
        _nodeTasksQueue->Load(TasksOf(node->FinishTasks));
    }
}

// ---- from line to line

// The first line may stand while something still holds the input.
void DialogueManager::OnUpdate() {
    constexpr float AMoment = 0.6f;
    if (s_isActive)
        UnansweredPresses::Get().TakeUp(AMoment, [this](const UnansweredPress& press) {
            return press.hit && press.hit->IsWithin(_view->Object()) ? press.hit.Get() : nullptr;
        });
}

void DialogueManager::StartNode(const DialogueNode& node) {
    _state.NodesCount = _activeDialogue->NodesCount();
    SaveDialogueStartedNode(_activeDialogue->ID(), _activeDialogue->GetIndexOfNode(node));
    if (AudioSystem::Instance) AudioSystem::Instance->StopAllVoices(false);
    _view->SetSkipButtonState(node.IsSkippable());
    _currentNode = &node;
    ProcessNode(node);
}

void DialogueManager::ProcessNode(const DialogueNode& node) {
    node.Transition->Tasks.clear();
    for (const auto& task : node.Tasks) {
        task->WasExecuted = false;
        node.Transition->Tasks.push_back(task.get());
    }
    _nodeTasksQueue->Execute(TasksOf(node.Tasks));
    ++_passing;
    _nodeTransitionExecutor->Execute(*node.Transition, {});
    --_passing;
}

void DialogueManager::OnNextNodeRequested(int nextNodeIndex) {
    if (!_currentNode) return;
    _view->SetSkipButtonState(false);  // the line is over
    SaveDialogueRequestedNode(nextNodeIndex);
    _nodeTasksQueue->ForceCompleteActive();
    _nodeTasksQueue->Execute(TasksOf(_currentNode->FinishTasks), [this] { FinalizeNodeAndCheckFinish(); });
}

void DialogueManager::OnSkipClicked() {
    if (!_currentNode) return;
    if (auto* transition = CurrentTransition()) transition->OnNodeSkipped();
    _nodeTasksQueue->Load(TasksOf(_currentNode->FinishTasks));
    const std::vector<int> skipped = _activeDialogue->GetSkipNextNode(*_currentNode);
    for (std::size_t i = 0; i + 1 < skipped.size(); ++i) {
        const DialogueNode& node = *_activeDialogue->GetNodeByIndex(skipped[i]);
        _nodeTasksQueue->Load(TasksOf(node.Tasks));
        _nodeTasksQueue->Load(TasksOf(node.FinishTasks));
        SaveCompletedNode(skipped[i]);
    }
    OnNextNodeRequested(skipped.empty() ? -1 : skipped.back());
}

void DialogueManager::FinalizeNodeAndCheckFinish() {
    if (TryFinalizeNodeAndCheckFinish()) return;
    const DialogueNode* node = _activeDialogue->GetNodeByIndexOrNextChecked(_state.RequestedNextNodeIndex);
    const bool isCircle = _passing > _activeDialogue->NodesCount();
    if (isCircle) Report::Error("The talk " + _activeDialogue->ID() + " goes round in a circle without a line");
    if (node && !isCircle)
        StartNode(*node);
    else
        OnDialogueCompleted();
}

bool DialogueManager::TryFinalizeNodeAndCheckFinish() {
    if (_state.RequestedNextNodeIndex == -1) {
        OnDialogueCompleted();
        return true;
    }
    SaveCompletedNode(_state.CurrentNodeIndex);
    return false;
}

// ---- the end of a talk

void DialogueManager::OnDialogueCompleted() {
    const std::string id = _activeDialogue->ID();
    s_isActive = false;
    _isEnding = true;
    if (AudioSystem::Instance) AudioSystem::Instance->StopAllVoices(false);
    InterfaceController::RestoreState();
    InterfaceController::SetInterfaceVisibleRequest(true);
    _nodeTasksQueue->Load(TasksOf(_activeDialogue->FinishTasks()));
    _view->SetVisible(false);
    SaveDialogueCompleted(GetDialogueSceneName(_activeDialogue->IsCommon()));
    Report::Note("Finished dialogue: " + id);
    FinalizeActiveDialogue();
    OnDialogueFinish();
    BeginAwaited();
}

void DialogueManager::FinalizeActiveDialogue() {
    _currentNode = nullptr;
    _activeDialogue.reset();
    SendPeopleHome();
    _paper.reset();
    s_isActive = _isEnding = false;
}

// ---- what others ask

bool DialogueManager::IsDialogueActiveOrComplete(const std::string& dialogueId) const {
    const std::string place = GetDialogueSceneName(_commonDialogues.contains(dialogueId));
    return _state.IsPresent(place, dialogueId) || IsDialogueCompleted(dialogueId, place);
}

bool DialogueManager::IsDialogueCompleted(const std::string& dialogueId, const std::string& sceneName) const {
    return _state.IsCompleted(sceneName, dialogueId);
}

std::string DialogueManager::DialogueLeftIn(const std::string& sceneName) const {
    const auto earlier = _state.LeftDialogues.find(sceneName);
    const auto& left =
        earlier == _state.LeftDialogues.end() ? _state.ActiveDialogueId : earlier->second.ActiveDialogueId;
    const bool isThere = earlier != _state.LeftDialogues.end() || (left && _state.IsPresent(sceneName, *left));
    return isThere && GetDialoguesFromDirectory(sceneName).contains(*left) ? *left : "";
}

std::string DialogueManager::ActiveDialogueId() const {
    return _activeDialogue || _waitingRequest.IsRunning() ? _state.ActiveDialogueId.value_or("") : "";
}

IDialogueNodeTransitionExecutor* DialogueManager::CurrentTransition() const {
    if (!_currentNode) return nullptr;
    const ATaskData& transition = *_currentNode->Transition;
    return dynamic_cast<IDialogueNodeTransitionExecutor*>(_nodeTransitionExecutor->GetExecutor(typeid(transition)));
}

SceneObject* DialogueManager::GetHintTarget() const {
    const auto* transition = CurrentTransition();
    return transition ? transition->GetHintTarget() : nullptr;
}

std::vector<SceneObject*> DialogueManager::GetTutorialTargets() const {
    const auto* transition = CurrentTransition();
    return transition ? transition->GetTutorialTargets() : std::vector<SceneObject*>{};
}

BigNotesBackscreenController* DialogueManager::GetNotesBackScreen() const {
    return _view ? _view->NotesBackScreen() : nullptr;
}

void DialogueManager::ActivateTutorial(TutorialType tutorialType) {
    InterfaceController::ShowTutorialRequest(NameOf(tutorialType));
}

void DialogueManager::FindOut(TutorialType tutorialType) { TutorialCanvas::FindOut(NameOf(tutorialType)); }

// ---- every step is kept at once

void DialogueManager::SaveState() const {
    SaverAdapter::SetString(STATE_KEY, ToJson(_state));
    SaverAdapter::Save();
}

void DialogueManager::SaveDialogueStartedNode(const std::string& dialogueId, int nodeIndex) {
    _state.ActiveDialogueId = dialogueId;
    _state.CurrentNodeIndex = nodeIndex;
    _state.RequestedNextNodeIndex = DialogueState::RequestedNextNodeIndexNone;
    SaveState();
}

void DialogueManager::SaveDialogueRequestedNode(int nodeIndex) {
    _state.RequestedNextNodeIndex = nodeIndex;
    SaveState();
}

void DialogueManager::SaveCompletedNode(int nodeIndex) {
    auto& completed = _state.CompletedNodes;
    if (std::find(completed.begin(), completed.end(), nodeIndex) == completed.end()) completed.push_back(nodeIndex);
    SaveState();
}

void DialogueManager::SaveDialogueCompleted(const std::string& sceneName) {
    _state.CompleteActiveDialogue(sceneName);
    SaveState();
}

REGISTER_COMPONENT(DialogueManager);
