#include "interface/interface_controller.h"

#include "core/helpers.h"
#include "core/player_info.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "frontend/achievements_view_controller.h"
#include "frontend/secret_room_slot_controller.h"
#include "interface/bbt_controller.h"
#include "interface/buttons_view_controller.h"
#include "interface/game_task_controller.h"
#include "interface/hint_controller.h"
#include "interface/message_window_controller.h"
#include "interface/popup_controller.h"
#include "interface/request_handlers.h"
#include "interface/show_hide_panel_handler.h"
#include "interface/show_tutorial_handler.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/skip_hint_window_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "scenes/gate_controllers.h"
#include "scenes/scene_transition.h"
#include "services/analytics.h"
#include "story/big_notes_backscreen_controller.h"
#include "story/video_controller.h"

#include <algorithm>

InterfaceController::InterfaceController() = default;
InterfaceController::~InterfaceController() = default;

// ---- life

void InterfaceController::Initialize() {
    if (Instance) return;
    Instance = this;
    SceneObject *skip = nullptr, *hint = nullptr;
    if (_buttonsView) {
        _buttonsView->Init(_mobileOffset);
        skip = _buttonsView->Find("skip");
        hint = _buttonsView->Find("hint");
    }
    _panels.Init(skip, hint, _mobileOffset);
    if (_bbtController) _bbtController->Init();
    if (_gameTask) _gameTask->Init();
    if (_achievementController) _achievementController->Init();
    if (HintController::Instance) HintController::Instance->Init();
    if (_secretRoomSlotController) _secretRoomSlotController->Init();
    if (_notesBackScreen) _notesBackScreen->Init();
    if (_messageWindow) _messageWindow->Init();
    InitHandlers();
    LoadMenuState();
    _isInitialized = true;
}

void InterfaceController::InitHandlers() {
    const auto add = [this](const std::string& id, int priority, std::unique_ptr<InterfaceRequestHandler> handler) {
        _container[id] = {priority, std::move(handler)};
    };
    auto panelHandler = std::make_unique<ShowHidePanelHandler>(_panels);
    _panelHandler = panelHandler.get();
    add("PlayVideo", 0, std::make_unique<PlayVideoHandler>());
    add("GoToScene", 0, std::make_unique<GoToSceneHandler>());
    add("ShowHOWin", 0, std::make_unique<HoWinHandler>());
    add("Panel", 1, std::move(panelHandler));
    add("ShowBbt", 1, std::make_unique<ShowBbtHandler>(_bbtController));
    add("ShowNewTask", 1, std::make_unique<GlobalTaskHandler>(_gameTask));
    add("ShowTutorial", 1, std::make_unique<ShowTutorialHandler>(*this, _tutorials));
    add("SwitchButton", 1, std::make_unique<SwitchButtonHandler>(_buttonsView));
    add("SetMenuButton", 1, std::make_unique<MenuButtonVisibleHandler>(_settingsButton));
    add("ShowHideButtons", 1, std::make_unique<ButtonsVisibleHandler>(_buttonsView));
    add("ShowAchievement", 2, std::make_unique<AchievementHandler>(_achievementController));
}

void InterfaceController::Load() {
    _isLoaded = true;
    if (_tutorials) _tutorials->Init();
    SkipHintTimerManager::InitAndSubscribe();
    if (PlayerInfo::Instance && PlayerInfo::Instance->IsStoryMode) {
        const bool isInRoom = PlayerInfo::Instance->GetCurrentScene().starts_with("rm_");
        SetInterfaceVisibleRequest(true, isInRoom ? "inventoryPanel" : "");
    } else {
        LoadMenuState();
    }
    if (_panels.Mg) _panels.Mg->Subscribe();
    if (HintController::Instance) HintController::Instance->Load();
    if (_gameTask) _gameTask->Load();
    SceneTransition::OnSceneLoaded.Add(this, &InterfaceController::OnSceneLoaded);
}

// From here on nothing is shown any more, whatever what goes on its way out may still ask for.
void InterfaceController::Unload() {
    _isLoaded = false;
    ClearQueue();
    _panels.Reset();
    if (_tutorials) _tutorials->Reset();
    if (_buttonsView) _buttonsView->Reset();
    if (_achievementController) _achievementController->HideImmediately();
    if (_secretRoomSlotController) _secretRoomSlotController->HideImmediately();
    SceneTransition::OnSceneLoaded.Remove(this, &InterfaceController::OnSceneLoaded);
    if (HintController::Instance) HintController::Instance->UnLoad();
    if (_notesBackScreen) _notesBackScreen->Unload();
    if (_gameTask) _gameTask->Object().SetActive(false);
    HidePopup();
    CloseMessageWindow();
    LoadMenuState();
    _state = {};
}

void InterfaceController::LoadMenuState() {
    HideBbt();
    if (_settingsButton) _settingsButton->SetActive(false);
    if (_buttonsView) _buttonsView->SetButtonsView(false, {});
    _panelHandler->HideImmediately();
}

void InterfaceController::OnSceneLoaded(const std::string& sceneName) {
    if (sceneName == "BonusRoom" || sceneName == "rm_outro" || sceneName == "rm_credits") {
        HideImmediately();
        if (_buttonBack) {
            _buttonBack->OnClick.Clear();
            _buttonBack->Object().SetActive(false);
        }
    }
    if (_buttonBack && PlayerInfo::CurrentLevelMode() == LevelMode::expedition && sceneName != "BonusRoom") {
        _buttonBack->Object().SetActive(true);
        _buttonBack->OnClick.Add(this, &InterfaceController::BackPanel);
    }
}

void InterfaceController::BackPanel() {
    const SceneObject* way = World::Get().Find("grm_back_to_bonus_room", Search::WithInactive);
    const auto* gate = way ? way->Get<GateToSceneController>() : nullptr;
    if (gate && !gate->SceneName().empty()) SceneTransition::SwitchToScene(gate->SceneName());
}

// ---- the queue

int InterfaceController::PriorityOf(const UIRequest& request) const {
    const auto way = _container.find(request.Id);
    return way == _container.end() ? 0 : way->second.priority;
}

// A batch stays together. It comes before the first request that is less urgent than its own first one.
void InterfaceController::PushRequestToQueue(UIRequests storage) {
    std::erase(storage, nullptr);
    if (storage.empty()) return;
    const int priority = PriorityOf(*storage.front());
    const auto place = std::find_if(_requests.begin(), _requests.end(),
                                    [&](const auto& waiting) { return PriorityOf(*waiting) > priority; });
    _requests.insert(place, storage.begin(), storage.end());
    if (_running.expired()) StartRoutine(ExecuteRequests());
}

Routine InterfaceController::ExecuteRequests() {
    const auto running = std::make_shared<char>();
    _running = running;
    while (!_requests.empty()) {
        const std::shared_ptr<UIRequest> request = _requests.front();
        _currentRequest = request;
        Execute(request);
        std::erase(_requests, request);  // by now, others may stand before it
        co_await NextFrame();
        co_await WatchOver(request);
    }
    _currentRequest = nullptr;
}

void InterfaceController::Execute(const std::shared_ptr<UIRequest>& request) {
    const auto way = _container.find(request->Id);
    if (way == _container.end()) {
        Report::Error("the interface knows no request called '" + request->Id + "'");
        return request->Complete();
    }
    try {
        const std::string problem = way->second.handler->Execute(*request);
        if (!problem.empty()) Report::Warning(problem);
    } catch (const std::exception& e) {
        Report::Error("the interface failed on the request '" + request->Id + "': " + e.what());
    }
}

Routine InterfaceController::WatchOver(std::shared_ptr<UIRequest> request) {
    while (!request->IsDone && !request->IsLost()) co_await NextFrame();
    if (!request->IsDone) request->Complete();
}

// Those who asked are gone or about to go: nobody is told.
void InterfaceController::ClearQueue() {
    StopAllRoutines();
    _running.reset();
    if (_currentRequest) _currentRequest->SetDone();
    _currentRequest = nullptr;
    for (const auto& request : std::exchange(_requests, {})) request->SetDone();
}

int InterfaceController::GetQueueSize() { return Instance ? static_cast<int>(Instance->_requests.size()) : 0; }
bool InterfaceController::IsRequestPerforming() { return Instance && Instance->_currentRequest; }

// ---- requests

namespace {

template <class Kind, class... Fields>
std::shared_ptr<UIRequest> Make(const std::string& id, Fields&&... fields) {
    return std::make_shared<Kind>(id, std::forward<Fields>(fields)...);
}

std::shared_ptr<UIRequest> MakePanel(const std::string& name, bool state,
                                     const InterfaceController::Callback& onComplete = {}) {
    return Make<UIRequestPanel>("Panel", name, state, onComplete);
}

void Append(UIRequests& requests, UIRequests others) { requests.insert(requests.end(), others.begin(), others.end()); }

bool IsOn(BOOLOPTIONS option) { return !Settings::Instance || Settings::Instance->BoolGamemodeOptions[option]; }

}  // namespace

void InterfaceController::AddRequest(UIRequests requests) {
    if (Instance && Instance->_isLoaded) return Instance->PushRequestToQueue(std::move(requests));
    for (const auto& request : requests)
        if (request) request->Complete();
}

void InterfaceController::ShowBbtRequest(const std::string& localizationKey, const std::string& table,
                                         bool isVoiceBbt) {
    if (isVoiceBbt || IsOn(BOOLOPTIONS::TEXTS))
        AddRequest({Make<UIRequestBbt>("ShowBbt", localizationKey, table, true, isVoiceBbt)});
}

void InterfaceController::ShowPanelRequest(const std::string& panelName, const Callback& onComplete) {
    UIRequests requests = {MakePanel(panelName, true, onComplete)};
    if (Tutorials()) Append(requests, Tutorials()->CheckForTutorial(panelName));
    AddRequest(std::move(requests));
}

void InterfaceController::HidePanelRequest(const Callback& onComplete) {
    AddRequest({MakePanel("", false, onComplete)});
}

void InterfaceController::ShowPanelWithButtonsRequest(const std::string& panelName,
                                                      const std::vector<std::string>& buttonNames, SetButtonMode mode,
                                                      bool buttonsState) {
    AddRequest({Make<UIRequestSetButtons>("SwitchButton", mode, true, buttonNames),
                Make<UIRequestBool>("ShowHideButtons", buttonsState), MakePanel(panelName, !panelName.empty())});
}

void InterfaceController::SetInterfaceVisibleRequest(bool state, const std::string& panelName) {
    AddRequest({Make<UIRequestBool>("SetMenuButton", state), Make<UIRequestBool>("ShowHideButtons", state),
                MakePanel(panelName, state)});
}

void InterfaceController::SwitchInterfaceButtonRequest(const std::string& name, bool state) {
    AddRequest({Make<UIRequestSetButtons>("SwitchButton", SetButtonMode::Additive, state, std::vector{name})});
}

void InterfaceController::SetButtonsVisibleRequest(bool state) {
    AddRequest({Make<UIRequestBool>("ShowHideButtons", state)});
}

void InterfaceController::HideImmediately() {
    if (Instance) Instance->_panelHandler->HideImmediately();
    AddRequest({Make<UIRequestBool>("SetMenuButton", false), Make<UIRequestBool>("ShowHideButtons", false)});
}

void InterfaceController::ShowNewTaskRequest(const std::string& taskId) {
    AddRequest({Make<UIRequestString>("ShowNewTask", taskId)});
}

void InterfaceController::ShowHOWinRequest() {
    AddRequest({MakePanel("inventoryPanel", true), Make<UIRequest>("ShowHOWin")});
}

void InterfaceController::ShowTutorialRequest(const std::string& tutorialName) {
    TutorialController* tutorial = Tutorials() ? Tutorials()->FindTutorial(tutorialName) : nullptr;
    if (!tutorial) return Report::Warning("TutorialCanvas does not contain tutorial with name " + tutorialName);
    const auto request = Make<UIRequestGO>("ShowTutorial", tutorial->Object());
    if (!tutorial->IgnorePause || !Instance->_isLoaded) return AddRequest({request});
    Instance->Execute(request);
    Instance->StartRoutine(Instance->WatchOver(request));
}

void InterfaceController::ShowAchievementRequest(const std::shared_ptr<const AchievementDataSlot>& data) {
    UIRequests requests = {Make<UIRequestAchievementData>("ShowAchievement", data)};
    if (Tutorials() && dynamic_cast<const AchievementData*>(data.get()))
        Append(requests, Tutorials()->CheckForTutorial("Achievement"));
    AddRequest(std::move(requests));
}

void InterfaceController::PlayVideoRequest(const std::string& videoKey, const Callback& onComplete,
                                           bool isFadeOverrided, float fadeInTime, float fadeOutTime) {
    if (Instance) Instance->OnVideoReqested();
    AddRequest({Make<UIRequestVideo>("PlayVideo", videoKey, isFadeOverrided, fadeInTime, fadeOutTime, onComplete)});
}

// What goes on until the film begins is not to be seen.
void InterfaceController::OnVideoReqested() {
    if (!_currentRequest || !VideoController::Instance) return;
    const bool isUrgentWaiting = std::any_of(_requests.begin(), _requests.end(),
                                             [this](const auto& request) { return PriorityOf(*request) == 0; });
    if (!isUrgentWaiting && (_currentRequest->Id == "Panel" || _currentRequest->Id == "GoToScene"))
        VideoController::Instance->SetFaderActive();
}

void InterfaceController::GoToSceneRequest(const std::string& locationName) {
    AddRequest({Make<UIRequestString>("GoToScene", locationName)});
}

// ---- at once

void InterfaceController::ForcedShowPanel(const std::string& panelName, bool show, const Callback& onComplete) {
    const auto request = MakePanel(panelName, show, onComplete);
    if (!Instance || !Instance->_isLoaded) return request->Complete();
    Instance->Execute(request);
    if (!request->IsDone) Instance->StartRoutine(Instance->WatchOver(request));
}

void InterfaceController::HideBbt() {
    if (Bbt()) Bbt()->HideBbt();
}

void InterfaceController::ShowPopup(const std::string& popupText, bool waitBeforeShow, const Callback& onShowComplete) {
    ShowPopup(popupText, Helpers::GetMouseWorldPosition2D(), waitBeforeShow, onShowComplete);
}

void InterfaceController::ShowPopup(const std::string& popupText, const SceneObject& at, bool waitBeforeShow,
                                    const Callback& onShowComplete) {
    ShowPopup(popupText, Vec2(at.Position()), waitBeforeShow, onShowComplete);
}

void InterfaceController::ShowPopup(const std::string& popupText, Vec2 position, bool waitBeforeShow,
                                    const Callback& onShowComplete) {
    if (Instance && Instance->_popupWindow)
        Instance->_popupWindow->Show(popupText, waitBeforeShow, position, onShowComplete);
    else if (onShowComplete)
        onShowComplete();
}

void InterfaceController::HidePopup() {
    if (Instance && Instance->_popupWindow) Instance->_popupWindow->Hide();
}

bool InterfaceController::IsPopupShowing() {
    return Instance && Instance->_popupWindow && Instance->_popupWindow->IsPopupVisible();
}

void InterfaceController::OpenMessageWindow(const std::string& message, bool toShowOnlyOkButton,
                                            const Callback& buttonOkYesListener, const Callback& buttonNoListener) {
    if (Instance && Instance->_messageWindow)
        Instance->_messageWindow->Open(message, toShowOnlyOkButton, buttonOkYesListener, buttonNoListener);
    else if (buttonOkYesListener)
        buttonOkYesListener();
}

void InterfaceController::CloseMessageWindow() {
    if (Instance && Instance->_messageWindow && Instance->_messageWindow->Object().IsActiveInHierarchy())
        Instance->_messageWindow->Close();
}

void InterfaceController::ShowPuzzlePanel(int previousCounterNumber) {
    if (Instance && Instance->_secretRoomSlotController)
        Instance->_secretRoomSlotController->ShowSlot(previousCounterNumber);
}

void InterfaceController::MemoryzeState() {
    if (!Instance || Instance->_state.IsSaved) return;
    Instance->_state = {.Panel = GetActivePanel(),
                        .Buttons = GetActiveButtons(),
                        .MenuButton = SettingsButton() && SettingsButton()->IsActive(),
                        .IsSaved = true,
                        .IsButtonsActive = Instance->_buttonsView && Instance->_buttonsView->Object().IsActive()};
}

void InterfaceController::RestoreState() {
    if (!Instance || !Instance->_state.IsSaved) return SetInterfaceVisibleRequest(true);
    const InterfaceState state = std::exchange(Instance->_state, {});
    AddRequest({Make<UIRequestBool>("SetMenuButton", state.MenuButton),
                Make<UIRequestSetButtons>("SwitchButton", SetButtonMode::Override, true, state.Buttons),
                Make<UIRequestBool>("ShowHideButtons", state.IsButtonsActive),
                MakePanel(state.Panel, !state.Panel.empty())});
}

// ---- parts

BbtController* InterfaceController::Bbt() { return Instance ? Instance->_bbtController.Get() : nullptr; }
GameTaskController* InterfaceController::GameTask() { return Instance ? Instance->_gameTask.Get() : nullptr; }
TutorialCanvas* InterfaceController::Tutorials() { return Instance ? Instance->_tutorials.Get() : nullptr; }
InventoryPanelController* InterfaceController::InventoryPanel() {
    return Instance ? Instance->_panels.Inventory.Get() : nullptr;
}
BigNotesBackscreenController* InterfaceController::NotesBackScreen() {
    return Instance ? Instance->_notesBackScreen.Get() : nullptr;
}
SkipHintWindowController* InterfaceController::SkipHintChargingWindow() {
    return Instance ? Instance->_skipHintChargingWindow.Get() : nullptr;
}
SceneObject* InterfaceController::SettingsButton() { return Instance ? Instance->_settingsButton.Get() : nullptr; }

SceneObject* InterfaceController::GetResizableCanvas() {
    if (Instance)
        for (const auto& canvas : Instance->_interfaceCanvases)
            if (canvas && canvas->Name() == "Resizable") return canvas.Get();
    return nullptr;
}

std::string InterfaceController::GetActivePanel() {
    const UIController* panel = Instance ? Instance->_panelHandler->GetActivePanel() : nullptr;
    return panel ? panel->Object().Name() : "";
}

// Not while it is still on its way.
bool InterfaceController::IsPanelActive(const std::string& panelName) {
    if (GetActivePanel() != panelName) return false;
    const auto* change = Instance ? dynamic_cast<UIRequestPanel*>(Instance->_currentRequest.get()) : nullptr;
    return !change || change->PanelName != panelName;
}

UIController* InterfaceController::GetPanel(const std::string& panelName) {
    UIController* panel = Instance ? Instance->_panels.GetPanelByName(panelName) : nullptr;
    if (!panel) Report::Warning("InterfaceController does not have panel " + panelName);
    return panel;
}

std::vector<std::string> InterfaceController::GetActiveButtons() {
    std::vector<std::string> names;
    if (Instance && Instance->_buttonsView)
        for (const auto& button : Instance->_buttonsView->Buttons())
            if (button && button->IsActive()) names.push_back(button->Name());
    return names;
}

SceneObject* InterfaceController::GetButton(const std::string& buttonName) {
    if (Instance) {
        const auto& achievements = Instance->_achievementController;
        Button* back = InventoryPanel() ? InventoryPanel()->BtnBack() : nullptr;
        for (SceneObject* candidate :
             {SettingsButton(), achievements ? &achievements->Object() : nullptr, back ? &back->Object() : nullptr,
              Instance->_buttonsView ? Instance->_buttonsView->Find(buttonName) : nullptr})
            if (candidate && candidate->Name() == buttonName) return candidate;
    }
    Report::Warning("InterfaceController does not have button " + buttonName);
    return nullptr;
}

// ---- buttons

void InterfaceController::OnMenuButton() {
    if (Settings::Instance) Settings::Instance->ShowOptions(true, false);
}

void InterfaceController::OnHintButton() {
    const bool isHintOn = IsOn(BOOLOPTIONS::HINT) || PlayerInfo::CurrentLevelMode() == LevelMode::expedition;
    if (isHintOn && SkipHintTimerManager::IsHintLoaded()) {
        if (HintController::Instance && HintController::Instance->ShowHint())
            SkipHintTimerManager::PlayPressedButtonClip(false);
    } else if (_skipHintChargingWindow) {
        _skipHintChargingWindow->SetText(isHintOn ? "skipHintChargingText" : "hintDiasbledText");
        _skipHintChargingWindow->SetShown(false);
        _skipHintChargingWindow->Show();
    }
    Analytics::Report("ClickHint",
                      {{"progress_name", PlayerInfo::Instance ? PlayerInfo::Instance->LastCompletedEventName : ""}});
}

void InterfaceController::OnTaskButton() {
    if (_gameTask) _gameTask->OnButtonClick();
    Analytics::Report("ClickTask");
}

void InterfaceController::OnStrategyGuideButton() {
    if (_strategyGuideController) _strategyGuideController->SetActive(true);
    Analytics::Report("OpenStrategyGuide");
}

REGISTER_COMPONENT(InterfaceController);
