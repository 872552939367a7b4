#include "story/phone/vesk_phone_manager.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "engine/ui/button.h"
#include "interface/gives_way.h"
#include "interface/interface_controller.h"
#include "kits/sounds.h"
#include "scenes/map/map_manager.h"
#include "scenes/zone_controller_base.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/dialogues/runtime_dialogue.h"
#include "story/diary/diary_manager.h"
#include "story/phone/vesk_phone_interactive.h"
#include "story/phone/vesk_phone_view.h"

#include <algorithm>
#include <utility>

namespace {

constexpr const char* Texts = "Vesk-Phone";

void Say(const std::string& key) { InterfaceController::ShowBbtRequest(key, Texts); }

bool IsNobodyBusy() {
    return !InterfaceController::IsQuiet() && !InterfaceController::IsRequestPerforming() &&
           InterfaceController::GetQueueSize() == 0 && DialogueManager::Instance->ActiveDialogueId().empty() &&
           !CutsceneController::IsAnyShown() && !SceneTransition::IsPlayGoingOn();
}

}  // namespace

// ---- what is to be done

void VeskPhoneManager::AddTasks(const std::vector<Task>& tasks, VeskPhoneInteractive& forWhom) {
    const bool isBusy = !_tasks.empty();
    _interactives.emplace_back(forWhom);
    for (const Task& task : tasks) {
        const auto isIt = [&](const Task& other) { return other.Id == task.Id; };
        const auto& done = _state.CompletedTasks;
        if (std::find(done.begin(), done.end(), task.Id) == done.end() &&
            std::none_of(_tasks.begin(), _tasks.end(), isIt))
            _tasks.push_back(task);
    }
    if (!isBusy) TryStartNextTask();
}

void VeskPhoneManager::TakeBackTasks(const VeskPhoneInteractive& ofWhom) {
    if (std::erase(_interactives, &ofWhom) > 0 && _interactives.empty()) DropTasks();
}

void VeskPhoneManager::TryStartNextTask() {
    if (_tasks.empty()) return FinishInteractive();
    if (IsTalkOver(_tasks.front())) return EndCurrentTask();
    StopRinging();
    if (IsOwned()) _ringing = StartRoutine(Ring());
}

// As soon as others have finished for a moment: people, the notebook, whatever happens or is told. It can be left
// ringing: nobody has begun anything yet.
Routine VeskPhoneManager::Ring() {
    if (MapManager::Instance) MapManager::Instance->UnblockTemporarilyBlockedLocations();
    constexpr float Moment = 1;
    for (float calm = 0; calm < Moment; co_await NextFrame())
        calm = IsNobodyBusy() && !IsInOtherCloseUp() ? calm + Clock::Get().Delta() : 0;
    ShowTaskBBT();
    _phoneView->SetBackButtonClick([this] { ShowTaskBBT(); });
    _fxObject->SetActive(true);
    if (_activatePhoneSfx) AudioSystem::PlayEffectSound(_activatePhoneSfx, true);
}

// Whoever ties a knot there is called afterwards.
bool VeskPhoneManager::IsInOtherCloseUp() const {
    const Ref<ZoneControllerBase> closeUp = PresentCloseUp();
    return closeUp && std::ranges::none_of(_interactives, [&](const auto& interactive) {
               return interactive && interactive->Object().IsWithin(closeUp->Object());
           });
}

void VeskPhoneManager::ShowTaskBBT() const { Say("bbt_task_" + _tasks.front().Id); }

void VeskPhoneManager::StopRinging() {
    _ringing.Stop();
    _fxObject->SetActive(false);
    AudioSystem::StopEffect(_activatePhoneSfx);
}

void VeskPhoneManager::OnButtonClick() {
    if (_phoneView->IsOpened() || !DialogueManager::Instance->ActiveDialogueId().empty()) return;
    if (DiaryManager::Instance && !DiaryManager::Instance->TryClose()) return;  // it would lie over the wireless
    StopRinging();
    if (_tasks.empty()) return Say("bbt_no_tasks");
    if (_tasks.front().Type == ActionType::ClickPhoneButton) return EndCurrentTask();
    OpenPhone();
}

void VeskPhoneManager::OpenPhone() {
    if (MapManager::Instance) MapManager::Instance->BlockAllLocations();
    const Task& task = _tasks.front();
    const auto call = [this] { StartCallDialogue(); };
    const auto end = [this] { EndCurrentTask(); };
    const auto place = [&] { return Vec2(task.Transform->Position()); };
    PlayIfSet(task.Type == ActionType::Photography ? _openPhonePhotoSfx : _openPhoneSfx);
    switch (task.Type) {
        case ActionType::Recording:
            return _phoneView->ShowRecording(task.String1, call);
        case ActionType::Photography:
            return _phoneView->ShowPhotography(place(), end);
        case ActionType::Comparison:
            return _phoneView->ShowComparison(task.String1, place(), end);
        case ActionType::CallOutcoming:
        case ActionType::VideoCallOutcoming:
            return _phoneView->ShowContacts(task.String1, call);
        case ActionType::CallIncoming:
        case ActionType::VideoCallIncoming:
            return call();
        case ActionType::MessageIncoming:
            return _phoneView->ShowHome([this, end] {
                const Task& message = _tasks.front();
                _phoneView->ShowMessage(message.String1, *message.Transform, end);
            });
        case ActionType::MessageOutcoming:
            return _phoneView->ShowMessage(task.String1, *task.Transform, end);
        case ActionType::ClickPhoneButton:
            return;
    }
}

// ---- calls

void VeskPhoneManager::StartCallDialogue() { DialogueManager::Instance->StartDialogue(_tasks.front().String2); }

// Also where it was broken off.
void VeskPhoneManager::OnTalkBegun() {
    StopRinging();
    const bool isCall = !_tasks.empty() && _tasks.front().String2 == DialogueManager::Instance->ActiveDialogueId();
    if (!isCall) return;  // people talk who need no wireless
    const Task& task = _tasks.front();
    if (task.Type == ActionType::Recording) _recordingIcon->SetActive(true);
    if (task.Type == ActionType::CallIncoming || task.Type == ActionType::CallOutcoming)
        _phoneView->ShowCall(task.String1);
}

void VeskPhoneManager::OnTalkFinished() {
    UpdateButtonState(SceneTransition::CurrentSceneName());
    if (_tasks.empty()) return;
    if (!IsTalkOver(_tasks.front())) return TryStartNextTask();
    _recordingIcon->SetActive(false);
    _phoneView->HideCall();
    EndCurrentTask();
}

bool VeskPhoneManager::IsTalkOver(const Task& task) {
    return !task.String2.empty() &&
           DialogueManager::Instance->IsDialogueCompleted(task.String2, GetDialogueSceneName(false));
}

// ---- what was done

void VeskPhoneManager::EndCurrentTask() {
    PlayIfSet(_closePhoneSfx);
    if (_tasks.empty()) return Report::Warning("Strange behaviour");
    _state.CompletedTasks.push_back(_tasks.front().Id);
    SaveState();
    _tasks.pop_front();
    TryStartNextTask();
}

void VeskPhoneManager::FinishInteractive() {
    _phoneView->SetBackButtonClick({});
    if (MapManager::Instance) MapManager::Instance->UnblockTemporarilyBlockedLocations();
    for (const auto& interactive : std::exchange(_interactives, {}))
        if (interactive) interactive->Win();
}

// What isn't done yet is asked for again when the player comes back.
void VeskPhoneManager::OnSceneLoadBegun(const std::string& sceneName) {
    DropTasks();
    UpdateButtonState(sceneName);
}

void VeskPhoneManager::DropTasks() {
    if (!_tasks.empty()) {
        InterfaceController::HideBbt();
        if (MapManager::Instance) MapManager::Instance->UnblockTemporarilyBlockedLocations();
    }
    _tasks.clear();
    _interactives.clear();
    _recordingIcon->SetActive(false);
    StopRinging();
    _phoneView->ForceClose();
    _phoneView->SetBackButtonClick({});
}

// ---- what others ask

bool VeskPhoneManager::IsActive() const { return (IsOwned() && !_tasks.empty()) || _phoneView->IsOpened(); }

std::vector<SceneObject*> VeskPhoneManager::GetHintObject() const {
    SceneObject* target = _phoneView->IsOpened() ? _phoneView->GetHintObject() : &_phoneButton->Object();
    return target ? std::vector{target} : std::vector<SceneObject*>{};
}

SceneObject* VeskPhoneManager::GetTutorialTarget() const { return _phoneView->GetTutorialTarget(); }

std::string VeskPhoneManager::GetLocalizedString(const std::string& key) {
    return LocalizationController::GetLocalizedString(Texts, key);
}

// ---- whether the player has it

// What was asked for before waits for it.
void VeskPhoneManager::SetButtonState(ButtonState state) {
    const bool isNew = std::exchange(_state.ButtonState, state) != state;
    SaveState();
    UpdateButtonState(SceneTransition::CurrentSceneName());
    if (isNew && !_tasks.empty()) TryStartNextTask();
}

// Nobody calls in the middle of a game or a search.
void VeskPhoneManager::UpdateButtonState(const std::string& sceneName) const {
    const bool isVisible = IsOwned() && SceneKind::IsRoom(sceneName) && PlayerInfo::Instance->IsStoryMode;
    if (_phoneButton->Object().IsActive() != isVisible)
        InterfaceController::SwitchInterfaceButtonRequest("phone", isVisible);
}

void VeskPhoneManager::SaveState() const {
    SaverAdapter::SetString(PHONE_STATE_KEY, ToJson(_state));
    SaverAdapter::Save();
}

// ---- as one of the game's systems

void VeskPhoneManager::Initialize() {
    _phoneView->Initialize();
    _isInitialized = true;
}

void VeskPhoneManager::Load() {
    _state = {};
    if (SaverAdapter::HasKey(PHONE_STATE_KEY)) {
        for (const std::string& problem : FromJson(SaverAdapter::GetString(PHONE_STATE_KEY), _state))
            Report::Warning("the wireless: " + problem);
    } else {
        _state.ButtonState = ButtonState::NotAvailable;
        SaveState();
    }
    _phoneButton->OnClick.Add(this, &VeskPhoneManager::OnButtonClick);
    SceneTransition::OnSceneLoadBegun.Add(this, &VeskPhoneManager::OnSceneLoadBegun);
    DialogueManager::OnDialogueStart.Add(this, &VeskPhoneManager::OnTalkBegun);
    DialogueManager::OnDialogueFinish.Add(this, &VeskPhoneManager::OnTalkFinished);
    UpdateButtonState(SceneTransition::CurrentSceneName());
    _isLoaded = true;
}

void VeskPhoneManager::Unload() {
    DropTasks();
    _phoneButton->OnClick.Remove(this, &VeskPhoneManager::OnButtonClick);
    SceneTransition::OnSceneLoadBegun.Remove(this, &VeskPhoneManager::OnSceneLoadBegun);
    DialogueManager::OnDialogueStart.Remove(this, &VeskPhoneManager::OnTalkBegun);
    DialogueManager::OnDialogueFinish.Remove(this, &VeskPhoneManager::OnTalkFinished);
    _isLoaded = false;
}

REGISTER_COMPONENT(VeskPhoneManager);
