#include "interface/interface_controller.h"

#include "core/analytics.h"
#include "core/helpers.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/save_file.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/achievements_view_controller.h"
#include "interface/bbt_controller.h"
#include "interface/big_notes_backscreen_controller.h"
#include "interface/buttons_view_controller.h"
#include "interface/closable.h"
#include "interface/game_task_controller.h"
#include "interface/hint_button.h"
#include "interface/interface_of_place.h"
#include "interface/message_window_controller.h"
#include "interface/message_window_with_queue_controller.h"
#include "interface/popup_controller.h"
#include "interface/request_handlers.h"
#include "interface/secret_room_slot_controller.h"
#include "interface/show_hide_panel_handler.h"
#include "interface/show_tutorial_handler.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/skip_hint_window_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "interface/video_controller.h"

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
    if (auto* hints = hint ? hint->Get<HintButton>() : nullptr) hints->Init();
    if (_secretRoomSlotController) _secretRoomSlotController->Init();
    if (_notesBackScreen) _notesBackScreen->Init();
    if (_messageWindow) _messageWindow->Init();
    InitHandlers();
    LoadMenuState();
    PlayerInfo::OnCloseAllOpen.Add(this, &InterfaceController::DropQuestion);
    SaveFileController::OnSavingFailed.Add(this, &InterfaceController::TellThatNothingIsSaved);
    _isInitialized = true;
}

// Once is enough, and no other question is pushed aside for it. The start would go on before it is read, so the menu
// tells.
void InterfaceController::TellThatNothingIsSaved() {
    if (_isLossTold || !_messageWindow || _messageWindow->Object().IsActive()) return;
    _isLossTold = true;
    const std::string message = LocalizationController::GetLocalizedString("Interface", "nothing_is_saved");
    if (_isLoaded)
        OpenMessageWindow(message, true);
    else
        MessageWindowWithQueueController::AddMessageInQueue(message, true);
}

void InterfaceController::InitHandlers() {
    auto panelHandler = std::make_unique<ShowHidePanelHandler>(_panels);
    _panelHandler = panelHandler.get();
    _queue.Add("PlayVideo", 0, std::make_unique<PlayVideoHandler>());
    _queue.Add("GoToScene", 0, std::make_unique<GoToSceneHandler>(*this));
    _queue.Add("Panel", 1, std::move(panelHandler));
    _queue.Add("ShowBbt", 1, std::make_unique<ShowBbtHandler>(_bbtController));
    _queue.Add("ShowNewTask", 1, std::make_unique<GlobalTaskHandler>(_gameTask));
    _queue.Add("ShowTutorial", 1, std::make_unique<ShowTutorialHandler>(*this, _tutorials));
    _queue.Add("SwitchButton", 1, std::make_unique<SwitchButtonHandler>(_buttonsView));
    _queue.Add("SetMenuButton", 1, std::make_unique<MenuButtonVisibleHandler>(_settingsButton));
    _queue.Add("ShowHideButtons", 1, std::make_unique<ButtonsVisibleHandler>(_buttonsView));
    _queue.Add("ShowAchievement", 2, std::make_unique<AchievementHandler>(_achievementController));
}

void InterfaceController::AddHandler(const std::string& requestId, int priority,
                                     std::unique_ptr<InterfaceRequestHandler> handler) {
    _queue.Add(requestId, priority, std::move(handler));
}

void InterfaceController::Load() {
    _isLoaded = true;
    if (_tutorials) _tutorials->Init();
    SkipHintTimerManager::InitAndSubscribe();
    if (PlayerInfo::IsStory())
        ShowInterfaceOf(PlayerInfo::Instance->GetCurrentScene());
    else
        LoadMenuState();
    if (_panels.Mg) _panels.Mg->Subscribe();
    if (HintButton::Current) HintButton::Current->Load();
    if (_gameTask) _gameTask->Load();
    SceneTransition::OnSceneLoaded.Add(this, &InterfaceController::OnSceneLoaded);
}

// From here on nothing is shown any more, whatever what goes on its way out may still ask for.
void InterfaceController::Unload() {
    _isLoaded = false;
    _queue.Clear();
    _panels.Reset();
    if (_tutorials) _tutorials->Reset();
    if (_buttonsView) _buttonsView->Reset();
    if (_achievementController) _achievementController->HideImmediately();
    if (_secretRoomSlotController) _secretRoomSlotController->HideImmediately();
    SceneTransition::OnSceneLoaded.Remove(this, &InterfaceController::OnSceneLoaded);
    if (HintButton::Current) HintButton::Current->UnLoad();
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
    if (ShowHidePanelHandler::IsWithoutPanels(sceneName)) {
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

// As if the gate itself was pressed, which knows what it leads out of.
void InterfaceController::BackPanel() {
    const SceneObject* way = World::Get().Find("grm_back_to_bonus_room", Search::WithInactive);
    if (auto* gate = way ? way->Get<IPointerDown>() : nullptr) gate->OnPointerDown({});
}

// ---- at once

void InterfaceController::HideBbt() {
    if (Bbt()) Bbt()->HideBbt();
}

void InterfaceController::SetSearching(bool isSearching) {
    if (Instance && Instance->_achievementController) Instance->_achievementController->SetSearching(isSearching);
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

void InterfaceController::LeavePopup(const PointerEvent& exit) {
    if (!exit.isFingerLifted) return HidePopup();
    if (Instance && Instance->_popupWindow) Instance->_popupWindow->StayUntilPress();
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
    if (IsMessageWindowOpen()) Instance->_messageWindow->Close();
}

bool InterfaceController::IsMessageWindowOpen() {
    return Instance && Instance->_messageWindow && Instance->_messageWindow->Object().IsActiveInHierarchy();
}

void InterfaceController::ShowPuzzlePanel(int previousCounterNumber) {
    if (Instance && Instance->_secretRoomSlotController)
        Instance->_secretRoomSlotController->ShowSlot(previousCounterNumber);
}

// ---- payoffs

std::shared_ptr<void> InterfaceController::KeepQuiet() {
    if (!Instance) return nullptr;
    std::shared_ptr<void> quiet = Instance->_quiet.lock();
    if (!quiet) Instance->_quiet = quiet = std::make_shared<char>();
    return quiet;
}

bool InterfaceController::IsQuiet() {
    return (Instance && !Instance->_quiet.expired()) || IsTaskTold() || IsLineToBeRead() ||
           SceneTransition::IsLoadingInProgress();
}

bool InterfaceController::IsTaskTold() { return GameTask() && GameTask()->Object().IsActive(); }
bool InterfaceController::ArePiecesCounted() {
    return Instance && Instance->_secretRoomSlotController && Instance->_secretRoomSlotController->Object().IsActive();
}
void InterfaceController::HideTaskBanner() {
    if (GameTask()) GameTask()->Object().SetActive(false);
}

bool InterfaceController::IsLineToBeRead() { return Bbt() && Bbt()->Object().IsActive(); }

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
    const auto* change = Instance ? dynamic_cast<const UIRequestPanel*>(Instance->_queue.Current()) : nullptr;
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

// ---- keys and buttons

void InterfaceController::OnUpdate() {
    if (Input::Get().WasPressed(Key::Escape) || Input::Get().WasPressed(Key::Back)) Closable::CloseTopmost();
}

void InterfaceController::OnMenuButton() {
    if (Settings::Instance) Settings::Instance->ShowOptions(true, false);
}

void InterfaceController::OnHintButton() {
    const bool isHintOn = Settings::IsOn(BOOLOPTIONS::HINT) || PlayerInfo::CurrentLevelMode() == LevelMode::expedition;
    if (isHintOn && SkipHintTimerManager::IsHintLoaded()) {
        if (HintButton::Current && HintButton::Current->ShowHint()) {
            SkipHintTimerManager::PlayPressedButtonClip(false);
            for (const char* tip : {"HintTutorial", "HOhintTutorial"}) TutorialCanvas::FindOut(tip);
        }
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
