#include "hidden_objects/framework/ho_manager.h"

#include "core/player_info.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "hints/hint_behaviour.h"
#include "interface/interface_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/area_controller.h"
#include "scenes/gate_controllers.h"
#include "scenes/panel_back_button.h"
#include "scenes/zone_controller_base.h"

namespace {

class HoWinHandler final : public InterfaceRequestHandler {
    std::string Execute(UIRequest& request) override {
        HODialogWinController* window = HOManager::Instance ? HOManager::Instance->DialogWin.Get() : nullptr;
        if (!window) return "HoWinHandler: there is no window to show";
        window->ShowWindow(EndingUnderLock(request));
        return "";
    }
};

}  // namespace

bool HOManager::IsComplete() {
    return Instance && Instance->DialogWin && Instance->TaskPanel && Instance->ItemPanel && Instance->MiniTaskPanel;
}

void HOManager::Initialize() {
    if (!Instance) Instance = this;  // the systems are initialized before they are created
    if (DialogWin) DialogWin->Init();
    if (TaskPanel) TaskPanel->Init();
    if (ItemPanel) ItemPanel->Init();
    if (MiniTaskPanel) MiniTaskPanel->Init();
    HOMissClickManager::Init();
    AreaController::IsBarTaken.Add(this, &HOManager::TellWhetherPlaying);
    HintSystem::HintBehaviour::OnCloseNotes.Add(this, &HOManager::CloseOpenNote);
    PanelBackButton::OnGoBack.Add(this, &HOManager::CloseNoteBeforeLeaving);
    if (InterfaceController::Instance)
        InterfaceController::Instance->AddHandler("ShowHOWin", 0, std::make_unique<HoWinHandler>());
    _isInitialized = true;
}

void HOManager::Unload() {
    _currentHO = nullptr;
    CurrentOpenedNote = nullptr;
    _isLoaded = false;
}

// ---- what is played now

HOControllerBase* HOManager::CurrentHO() { return Instance ? Instance->_currentHO.Get() : nullptr; }

void HOManager::SetCurrentHO(HOControllerBase* controller) {
    HOControllerBase* former = CurrentHO();
    if (former && controller && former != controller && !former->IsWholeScene() && !controller->IsWholeScene()) {
        former->StepAside();
        Instance->StartRoutine(GoOnAfter(former, &controller->Object()));
    }
    if (Instance) Instance->_currentHO = controller;
    if (Instance && Executor::Instance)
        Executor::Instance->OnActionExecuteAndSave.Add(Instance.Get(), &HOManager::SeeWhatHasCome);
    InterfaceController::SetSearching(controller != nullptr);
    OnCurrentHoChanged();
}

// What is done beside a search, as with an item, may bring in what it looks for.
void HOManager::SeeWhatHasCome(SceneObject&) {
    UpdateInputs();
    UpdateLockedTaskIndication();
}

// Unless the player leaves its own close-up, too.
Routine HOManager::GoOnAfter(Ref<HOControllerBase> former, Ref<SceneObject> other) {
    co_await Until([&] { return !other || !other->IsActiveInHierarchy(); });
    const ZoneControllerBase* closeUp = PlayerInfo::Instance->ActiveZone().Get();
    if (former && closeUp && former->Object().IsWithin(closeUp->Object()) && !CurrentHO()) former->GoOn();
}

void HOManager::InvokeOnHoClose() {
    OnCurrentHoClosed();
    AreaController::OnBarFree();
}

// That of a closed search would lie over what a hint points at.
void HOManager::CloseOpenNote() {
    if (!CurrentHO() && CurrentOpenedNote) CurrentOpenedNote->CloseNote({}, true);
}

void HOManager::CloseNoteBeforeLeaving(bool& isClosing) {
    if (!CurrentOpenedNote) return;
    isClosing = true;
    CurrentOpenedNote->CloseNote({}, false);
}

void HOManager::TaskFound(SceneObject& sender) {
    if (HOControllerBase* controller = CurrentHO())
        controller->TaskFound(&sender);
    else
        Report::Warning("CurrentHO is null");
}

Component& HOManager::EffectsHost(Component& thing) {
    Component* search = CurrentHO();
    return search ? *search : thing;
}

void HOManager::MarkExecute(const std::string& markName) {
    HOMissClickManager::OnHit();
    if (HOControllerBase* controller = CurrentHO()) controller->MarkExecute(markName);
}

void HOManager::Win() {
    if (HOControllerBase* controller = CurrentHO()) controller->Win();
}

void HOManager::UpdateInputs() {
    if (HOControllerBase* controller = CurrentHO()) controller->UpdateInputs();
}

void HOManager::UpdateLockedTaskIndication() {
    if (HOControllerBase* controller = CurrentHO()) controller->UpdateLockedTaskIndication();
}

void HOManager::UpdateCells() {
    if (!IsComplete()) return;
    if (Instance->ItemPanel->IsShown()) Instance->ItemPanel->UpdateCells(true);
    if (Instance->MiniTaskPanel->IsShown()) Instance->MiniTaskPanel->UpdateCells(true);
}

// ---- close-ups and notes that things lie in

namespace {

std::vector<Ref<HOZoneComponent>> MarkZones(const std::vector<SceneObject*>& openers) {
    std::vector<HOZoneComponent*> markers;
    for (SceneObject* opener : openers) {
        HOZoneComponent* marker = opener->Get<HOZoneComponent>();
        markers.push_back(marker ? marker : &opener->AddComponent<HOZoneComponent>());
    }
    for (HOZoneComponent* marker : markers) marker->Init();
    std::vector<Ref<HOZoneComponent>> outermost;
    for (HOZoneComponent* marker : markers)
        if (!marker->ParentHOZoneComponents()) outermost.emplace_back(marker);
    return outermost;
}

}  // namespace

std::vector<Ref<HOZoneComponent>> HOManager::AddAndInitAndReturnWithounParentHOZones() {
    std::vector<SceneObject*> openers;
    for (const auto* gate : World::Get().FindAll<GateToZzController>(Search::WithInactive))
        openers.push_back(&gate->Object());
    for (const auto* note : World::Get().FindAll<HOSmallNoteController>(Search::WithInactive))
        openers.push_back(&note->Object());
    return MarkZones(openers);
}

std::vector<Ref<HOZoneComponent>> HOManager::AddAndInitAndReturnWithounParentHOZonesMiniHO(const SceneObject& miniHO) {
    const auto* closeUp = miniHO.GetInParents<ZoneControllerBase>(Search::WithInactive);
    if (!closeUp) {
        Report::Error(miniHO.Path() + " lies in no close-up");
        return {};
    }
    std::vector<SceneObject*> openers;
    for (const auto* note : closeUp->Object().GetAllInChildren<HOSmallNoteController>(Search::WithInactive))
        openers.push_back(&note->Object());
    return MarkZones(openers);
}

REGISTER_COMPONENT(HOManager);
