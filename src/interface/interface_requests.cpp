#include "core/player_info.h"
#include "core/settings.h"
#include "engine/base/report.h"
#include "interface/achievement_data.h"
#include "interface/buttons_view_controller.h"
#include "interface/interface_controller.h"
#include "interface/show_hide_panel_handler.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "interface/video_controller.h"

#include <algorithm>

// What waits for its turn in the interface's queue.

namespace {

template <class Kind, class... Fields>
std::shared_ptr<UIRequest> Make(const std::string& id, Fields&&... fields) {
    return std::make_shared<Kind>(id, std::forward<Fields>(fields)...);
}

std::shared_ptr<UIRequest> MakePanel(const std::string& name, bool state,
                                     const InterfaceController::Callback& onComplete = {}) {
    return Make<UIRequestPanel>("Panel", name, state, onComplete);
}

// Until they are carried out, they say how things will be.
std::vector<std::weak_ptr<UIRequest>> s_awaited;

void Await(const std::shared_ptr<UIRequest>& request) {
    std::erase_if(s_awaited, [](const auto& one) { return one.expired() || one.lock()->IsDone; });
    if (request) s_awaited.push_back(request);
}

template <class Kind>
std::vector<std::shared_ptr<Kind>> Awaited(const std::string& id) {
    std::vector<std::shared_ptr<Kind>> awaited;
    for (const auto& one : s_awaited)
        if (const auto request = one.lock(); request && !request->IsDone && request->Id == id)
            awaited.push_back(std::static_pointer_cast<Kind>(request));
    return awaited;
}

void Switch(std::vector<std::string>& buttons, const UIRequestSetButtons& change) {
    if (change.Mode == SetButtonMode::Override) {
        buttons = change.ActiveButtons;
        return;
    }
    for (const std::string& name : change.ActiveButtons) {
        std::erase(buttons, name);
        if (change.State) buttons.push_back(name);
    }
}

bool WillBeShown(const std::string& id, const SceneObject* part) {
    const auto changes = Awaited<UIRequestBool>(id);
    return changes.empty() ? part && part->IsActive() : changes.back()->BoolParam;
}

}  // namespace

void InterfaceController::AddRequest(UIRequests requests) {
    std::ranges::for_each(requests, Await);
    if (Instance && Instance->_isLoaded) return Instance->_queue.Push(std::move(requests));
    for (const auto& request : requests)
        if (request) request->Complete();
}

void InterfaceController::ShowBbtRequest(const std::string& localizationKey, const std::string& table, bool isVoiceBbt,
                                         const Callback& onGone, const std::string& face, const Ref<SceneObject>& about,
                                         int papersBefore) {
    if (isVoiceBbt || Settings::IsOn(BOOLOPTIONS::TEXTS))
        AddRequest({Make<UIRequestBbt>("ShowBbt", localizationKey, table, true, isVoiceBbt, onGone, face, about,
                                       papersBefore)});
    else if (onGone)
        onGone();
}

void InterfaceController::ShowPanelRequest(const std::string& panelName, const Callback& onComplete) {
    if (Tutorials()) Tutorials()->ExpectTips(panelName);
    AddRequest({MakePanel(panelName, true, onComplete)});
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

// Whoever had hidden it before a talk or the like began may show it again before that is over. Then it is put back
// shown.
void InterfaceController::SetInterfaceVisibleRequest(bool state, const std::string& panelName) {
    if (state && Instance && Instance->_state.IsSaved) {
        InterfaceState& later = Instance->_state;
        later.MenuButton = later.IsButtonsActive = true;
        if (later.Panel.empty()) later.Panel = panelName.empty() ? Instance->_panelHandler->NameOfLast() : panelName;
    }
    AddRequest({Make<UIRequestBool>("SetMenuButton", state), Make<UIRequestBool>("ShowHideButtons", state),
                MakePanel(panelName, state)});
}

// For good: if the buttons are put back later as they were, then with this one.
void InterfaceController::SwitchInterfaceButtonRequest(const std::string& name, bool state) {
    const auto request =
        std::make_shared<UIRequestSetButtons>("SwitchButton", SetButtonMode::Additive, state, std::vector{name});
    if (Instance && Instance->_state.IsSaved) Switch(Instance->_state.Buttons, *request);
    AddRequest({request});
}

void InterfaceController::SetButtonsVisibleRequest(bool state) {
    AddRequest({Make<UIRequestBool>("ShowHideButtons", state)});
}

void InterfaceController::HideImmediately() {
    const auto buttons = [] {
        return UIRequests{Make<UIRequestBool>("SetMenuButton", false), Make<UIRequestBool>("ShowHideButtons", false)};
    };
    if (Instance) {
        Instance->_panelHandler->HideImmediately();
        for (const auto& request : buttons()) Instance->_queue.ExecuteNow(request);  // a film may be next
    }
    AddRequest(buttons());  // what still waits may show them
}

void InterfaceController::ShowNewTaskRequest(const std::string& taskId, const Callback& onComplete) {
    AddRequest({Make<UIRequestString>("ShowNewTask", taskId, onComplete)});
}

void InterfaceController::ShowHOWinRequest() {
    AddRequest({MakePanel("inventoryPanel", true), Make<UIRequest>("ShowHOWin")});
}

void InterfaceController::ShowTutorialRequest(const std::string& tutorialName) {
    TutorialController* tutorial = Tutorials() ? Tutorials()->FindTutorial(tutorialName) : nullptr;
    if (!tutorial) return Report::Warning("TutorialCanvas does not contain tutorial with name " + tutorialName);
    const auto request = Make<UIRequestGO>("ShowTutorial", tutorial->Object());
    if (tutorial->IgnorePause && Instance->_isLoaded)
        Instance->_queue.ExecuteNow(request);
    else
        AddRequest({request});
}

void InterfaceController::ShowAchievementRequest(const std::shared_ptr<const AchievementDataSlot>& data) {
    AddRequest({Make<UIRequestAchievementData>("ShowAchievement", data)});
}

void InterfaceController::PlayVideoRequest(const std::string& videoKey, const Callback& onComplete,
                                           bool isFadeOverrided, float fadeInTime, float fadeOutTime) {
    if (Instance) Instance->OnVideoReqested();
    AddRequest({Make<UIRequestVideo>("PlayVideo", videoKey, isFadeOverrided, fadeInTime, fadeOutTime, onComplete)});
}

// What goes on until the film begins is not to be seen.
void InterfaceController::OnVideoReqested() {
    const UIRequest* current = _queue.Current();
    const bool isChanging = current && (current->Id == "Panel" || current->Id == "GoToScene");
    if (isChanging && !_queue.HasMostUrgent() && VideoController::Instance) VideoController::Instance->SetFaderActive();
}

void InterfaceController::GoToSceneRequest(const std::string& locationName) {
    AddRequest({Make<UIRequestGoToScene>("GoToScene", locationName)});
}

void InterfaceController::ForcedShowPanel(const std::string& panelName, bool show, const Callback& onComplete) {
    const auto request = MakePanel(panelName, show, onComplete);
    Await(request);
    if (Instance && Instance->_isLoaded)
        Instance->_queue.ExecuteNow(request);
    else
        request->Complete();
}

int InterfaceController::GetQueueSize() { return Instance ? Instance->_queue.Size() : 0; }
bool InterfaceController::IsRequestPerforming() { return Instance && Instance->_queue.Current(); }

// ---- what is out now

// What is only on its way counts as there, or one film after another would leave the buttons off.
void InterfaceController::MemoryzeState() {
    if (!Instance || Instance->_state.IsSaved) return;
    std::string panel = GetActivePanel();
    for (const auto& change : Awaited<UIRequestPanel>("Panel"))
        panel = !change->State               ? ""
                : !change->PanelName.empty() ? change->PanelName
                : panel.empty()              ? Instance->_panelHandler->NameOfLast()
                                             : panel;
    std::vector<std::string> buttons = GetActiveButtons();
    for (const auto& change : Awaited<UIRequestSetButtons>("SwitchButton")) Switch(buttons, *change);
    // The games' panel has "skip" in place of "hint" only once it is out, and until it has gone.
    const std::string hint = "hint", skip = "skip";
    const auto& games = Instance->_panels.Mg;
    if (!games || panel != games->Object().Name())
        std::replace(buttons.begin(), buttons.end(), skip, hint);
    else if (PlayerInfo::IsStory())
        std::replace(buttons.begin(), buttons.end(), hint, skip);
    const SceneObject* row = Instance->_buttonsView ? &Instance->_buttonsView->Object() : nullptr;
    Instance->_state = {.Panel = panel,
                        .Buttons = buttons,
                        .MenuButton = WillBeShown("SetMenuButton", SettingsButton()),
                        .IsSaved = true,
                        .IsOfStory = PlayerInfo::IsStory(),
                        .IsButtonsActive = WillBeShown("ShowHideButtons", row)};
}

// What the story had out waits for it while a game is played again.
void InterfaceController::RestoreState() {
    const bool isKept = Instance && Instance->_state.IsSaved;
    if (!isKept || (Instance->_state.IsOfStory && !PlayerInfo::IsStory())) return SetInterfaceVisibleRequest(true);
    const InterfaceState state = std::exchange(Instance->_state, {});
    AddRequest({Make<UIRequestBool>("SetMenuButton", state.MenuButton),
                Make<UIRequestSetButtons>("SwitchButton", SetButtonMode::Override, true, state.Buttons),
                Make<UIRequestBool>("ShowHideButtons", state.IsButtonsActive),
                MakePanel(state.Panel, !state.Panel.empty())});
}
