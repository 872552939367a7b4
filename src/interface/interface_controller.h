#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "interface/open_paper.h"
#include "interface/panels.h"
#include "interface/request_queue.h"

class AchievementsViewController;
class BbtController;
class BigNotesBackscreenController;
class Button;
class ButtonsViewController;
class GameTaskController;
class MessageWindowController;
class PopupController;
class SecretRoomSlotController;
class ShowHidePanelHandler;
class SkipHintWindowController;
class TutorialCanvas;
struct PointerEvent;

// Everything that lies over the game. What must not overlap waits in one queue, ordered by how urgent it is,
// and is carried out one at a time: panels, buttons, bubbles, tasks, tutorials, films, changes of scene.
// Windows and popups open at once. While no game is loaded, as in the main menu, a request ends at once and
// nothing is shown.
class InterfaceController final : public StaticInstance<InterfaceController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(InterfaceController, (StaticInstance<InterfaceController>),
                         (OnMenuButton, OnHintButton, OnTaskButton, OnStrategyGuideButton), (),
                         (_interfaceCanvases, _panels, _bbtController, _notesBackScreen, _popupWindow, _messageWindow,
                          _buttonsView, _settingsButton, _gameTask, _achievementController, _secretRoomSlotController,
                          _skipHintChargingWindow, _tutorials, _mobileOffset, _buttonBack, _strategyGuideController))

public:
    using Callback = std::function<void()>;

    InterfaceController();
    ~InterfaceController() override;

    // ---- in the queue

    static void ShowBbtRequest(const std::string& localizationKey, const std::string& table = "",
                               bool isVoiceBbt = false, const Callback& onGone = {}, const std::string& face = "",
                               const Ref<SceneObject>& about = {}, int papersBefore = OpenPaper::CountOpened());
    static void ShowPanelRequest(const std::string& panelName, const Callback& onComplete = {});
    static void HidePanelRequest(const Callback& onComplete = {});
    static void ShowPanelWithButtonsRequest(const std::string& panelName, const std::vector<std::string>& buttonNames,
                                            SetButtonMode mode, bool buttonsState);
    static void SetInterfaceVisibleRequest(bool state, const std::string& panelName = "");  // "": as it was
    static void SwitchInterfaceButtonRequest(const std::string& name, bool state);
    static void SetButtonsVisibleRequest(bool state);
    static void HideImmediately();
    static void ShowNewTaskRequest(const std::string& taskId, const Callback& onComplete = {});
    static void ShowHOWinRequest();
    static void ShowTutorialRequest(const std::string& tutorialName);  // the first whose name begins like this
    static void ShowAchievementRequest(const std::shared_ptr<const AchievementDataSlot>& data);
    static void PlayVideoRequest(const std::string& videoKey, const Callback& onComplete = {},
                                 bool isFadeOverrided = false, float fadeInTime = 0, float fadeOutTime = 0);
    static void GoToSceneRequest(const std::string& locationName);
    static void AddRequest(UIRequests requests);

    // For requests that others carry out. The lower the priority, the more urgent.
    void AddHandler(const std::string& requestId, int priority, std::unique_ptr<InterfaceRequestHandler> handler);

    static int GetQueueSize();  // that wait
    static bool IsRequestPerforming();

    // ---- at once

    static void ForcedShowPanel(const std::string& panelName, bool show, const Callback& onComplete = {});
    static void HideBbt();
    static void SetSearching(bool isSearching);  // a search has begun or ended

    // Short labels, at the pointer if nothing else is said.
    static void ShowPopup(const std::string& popupText, bool waitBeforeShow = false,
                          const Callback& onShowComplete = {});
    static void ShowPopup(const std::string& popupText, const SceneObject& at, bool waitBeforeShow = false,
                          const Callback& onShowComplete = {});
    static void ShowPopup(const std::string& popupText, Vec2 position, bool waitBeforeShow = false,
                          const Callback& onShowComplete = {});
    static void HidePopup();
    static void LeavePopup(const PointerEvent& exit);  // a lifted finger leaves it there until the next press
    static bool IsPopupShowing();

    // With a callback, the window stays open until that closes it.
    static void OpenMessageWindow(const std::string& message, bool toShowOnlyOkButton,
                                  const Callback& buttonOkYesListener = {}, const Callback& buttonNoListener = {});
    static void CloseMessageWindow();
    static bool IsMessageWindowOpen();
    static void ShowPuzzlePanel(int previousCounterNumber);

    // What is out now, kept while a dialogue or the like has the screen for itself.
    static void MemoryzeState();
    static void RestoreState();

    // ---- payoffs

    // What was won is seen and read undisturbed: awards wait until nobody holds this any more, every line is read and
    // no task is told, or until the player's second press.
    static std::shared_ptr<void> KeepQuiet();
    static bool IsQuiet();
    static bool IsLineToBeRead();
    static bool IsTaskTold();  // or soon will be
    static bool ArePiecesCounted();
    static void HideTaskBanner();  // it makes room for people, films and the notebook

    // ---- its parts; none where it has none

    static BbtController* Bbt();
    static GameTaskController* GameTask();
    static TutorialCanvas* Tutorials();
    static InventoryPanelController* InventoryPanel();
    static BigNotesBackscreenController* NotesBackScreen();
    static SkipHintWindowController* SkipHintChargingWindow();
    static SceneObject* SettingsButton();
    static SceneObject* GetResizableCanvas();  // what is dragged lies there

    const struct Panels& Panels() const { return _panels; }
    static std::string GetActivePanel();  // its name
    static bool IsPanelActive(const std::string& panelName);
    static UIController* GetPanel(const std::string& panelName);
    static std::vector<std::string> GetActiveButtons();
    static SceneObject* GetButton(const std::string& buttonName);

    // ---- buttons

    void OnMenuButton();
    void OnHintButton();
    void OnTaskButton();
    void OnStrategyGuideButton();

    // ---- as one of the game's systems

    void Initialize() override;
    void Load() override;
    void Unload() override;

protected:
    void OnCreated() override {}  // counts from Initialize on
    void OnUpdate() override;

private:
    struct InterfaceState {
        std::string Panel;
        List<std::string> Buttons;
        bool MenuButton = false, IsSaved = false, IsOfStory = false, IsButtonsActive = false;
    };

    void InitHandlers();
    void LoadMenuState();
    void OnVideoReqested();
    void OnSceneLoaded(const std::string& sceneName);
    void TellThatNothingIsSaved();
    void DropQuestion() { CloseMessageWindow(); }  // the player leaves what it is about
    void BackPanel();

    List<Ref<SceneObject>> _interfaceCanvases;
    struct Panels _panels;
    Ref<BbtController> _bbtController;
    Ref<BigNotesBackscreenController> _notesBackScreen;
    Ref<PopupController> _popupWindow;
    Ref<MessageWindowController> _messageWindow;
    Ref<ButtonsViewController> _buttonsView;
    Ref<SceneObject> _settingsButton;
    Ref<GameTaskController> _gameTask;
    Ref<AchievementsViewController> _achievementController;
    Ref<SecretRoomSlotController> _secretRoomSlotController;
    Ref<SkipHintWindowController> _skipHintChargingWindow;
    Ref<TutorialCanvas> _tutorials;
    float _mobileOffset = 15;  // by which everything lies higher
    Ref<Button> _buttonBack;   // out of an expedition
    Ref<SceneObject> _strategyGuideController;

    RequestQueue _queue{*this};
    ShowHidePanelHandler* _panelHandler = nullptr;
    InterfaceState _state;
    std::weak_ptr<void> _quiet;
    bool _isLossTold = false;
};
