#include "scenes/location_controller.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/camera.h"
#include "engine/reflection/register.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/actions/pointer_input.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "scenes/early_search.h"
#include "scenes/location_events.h"
#include "scenes/map/map_manager.h"
#include "scenes/notes/small_universal_note_controller.h"

#include <algorithm>

bool LocationController::IsReady() {
    return Current && !Current->IsLoading() && Current->AreaName() == SceneTransition::CurrentSceneName();
}

LocationController::Objects LocationController::GetAllActiveObjects() const {
    Objects all;
    for (const Objects* some : {&_areaEvents, &_areaMmgs, &_areaMhos, &_areaInteractives})
        all.insert(all.end(), some->begin(), some->end());
    return all;
}

// ---- arrival

void LocationController::OnCreated() {
    Current = this;
    SceneTransition::OnLeaving.Add(this, &LocationController::SaveWhatIsLeft);
    _areaName = Object().GetScene().Name();
    for (Objects* some : {&_areaEvents, &_areaMmgs, &_areaMhos, &_areaInteractives, &_locationCollectibles})
        if (std::erase(*some, nullptr) > 0) Report::Warning(Object().Path() + " lists objects that aren't there");
    if (_locationCollectibles.empty())
        for (const auto* piece : World::Get().FindAll<CollectiblesPuzzlesController>(Search::WithInactive))
            if (&piece->Object().GetScene() == &Object().GetScene())
                _locationCollectibles.emplace_back(piece->Object());
    for (const auto& object : GetAllActiveObjects())
        if (IHintable* hintable = LocationEvents::GetPriorityIHintable(*object, object->GetAll<IHintable>()))
            _allHintableObjects.emplace_back(hintable);

    if (Camera* camera = Camera::Main()) camera->SetKeepsWidth(true);
    OnLocationPreLoad(_areaName);
    const LevelMode mode = PlayerInfo::CurrentLevelMode();
    if (PlayerInfo::IsStory())
        StoryLoad();
    else if (mode == LevelMode::replayHO || mode == LevelMode::replayMG)
        ReplayLoad();
    else if (mode == LevelMode::expedition)
        ExpeditionLoad();
    InitHOs();
    OnLocationLoaded(_areaName);
}

void LocationController::OnUpdate() { _lateAnswers.Update(Object()); }

void LocationController::StoryLoad() {
    PlayerInfo::Instance->SetCurrentScene(_areaName);
    SaveEventList();
    LoadArea();
    if (MapManager::Instance) MapManager::Instance->OnOpenLocationByScenario(_areaName);
}

void LocationController::LoadAreaSpecific(std::function<void()> onComplete) {
    if (SceneKind::IsRoom(_areaName) && MayShowInventory())
        InterfaceController::ForcedShowPanel("inventoryPanel", true);
    LoadEvents(_areaEvents, _areaName);
    if (onComplete) onComplete();
}

void LocationController::InitHOs() {
    for (const auto& object : _areaMhos)
        if (auto* controller = object->Get<IEarlySearch>()) controller->InitHO();
}

// ---- as the player leaves

void LocationController::SaveWhatIsLeft() {
    if (Current != this) return;
    LateAnswers::Leave();
    SaveActiveCollectibles();
    if (PlayerInfo::IsStory()) SaveActiveEvents();
}

// ---- playing a part of the story again

namespace {

// And the one that leads back, which is always there.
void ShowOnlyButtons(const std::vector<std::string>& names) {
    InterfaceController::ShowPanelWithButtonsRequest("", names, SetButtonMode::Override, true);
}

}  // namespace

void LocationController::AddWayBackToBonusRoom() {
    const Ref<SceneObject> gate = PlayerInfo::Instance ? PlayerInfo::Instance->BonusRoomGate : nullptr;
    if (gate) Instantiate(*gate, Object().GetScene());
}

void LocationController::ReplayLoad() {
    const LevelMode mode = PlayerInfo::CurrentLevelMode();
    SetActiveGatesRoot(false);
    AddWayBackToBonusRoom();
    SaveEventList();

    const std::string win = mode == LevelMode::replayHO ? "win_ho_" : "win_mg_";
    const auto last = std::find_if(_areaEvents.begin(), _areaEvents.end(),
                                   [&](const auto& event) { return event->Name().starts_with(win); });
    if (last != _areaEvents.end())
        for (auto event = _areaEvents.begin(); event != last; ++event)
            PlayerInfo::Instance->SetEventDone((*event)->Name(), _areaName);
    LoadArea();
    ShowOnlyButtons(mode == LevelMode::replayHO ? std::vector<std::string>{"hint"} : std::vector<std::string>{});
}

// ---- expeditions: only the pieces to collect can be touched

void LocationController::ExpeditionLoad() {
    if (SceneKind::IsRoom(_areaName)) {
        for (const auto& object : _locationCollectibles)
            if (auto* piece = object->Get<CollectiblesPuzzlesController>())
                _collectibleClicks.push_back(piece->onClicked.Listen([this, piece] {
                    OnGetCollectible();
                    OnCollectibleGet(*piece);
                }));
        ShowOnlyButtons({"hint"});
    }
    for (const auto& object : GetAllActiveObjects())
        if (object->Get<OnEnableEvent>())
            object->SetActive(false);
        else
            SetInputStepMethods::SetInput(*object, false);
    SetActiveGatesRoot(false);
    if (_videoFader) _videoFader->SetActive(false);
    AddWayBackToBonusRoom();

    const Ref<LocationController> self = this;
    const auto end = [self] {
        if (!self) return;
        self->_isLoading = false;
        if (SceneKind::IsRoom(self->_areaName)) self->OnGetCollectible();  // the steps may have uncovered the last one
    };
    if (_executeForExpedition.empty())
        end();
    else
        Executor::Execute(_executeForExpedition, nullptr, end);
}

void LocationController::OnGetCollectible() {
    SaveActiveCollectibles();
    if (HasCollectibles()) return;
    const Ref<LocationController> self = this;
    InterfaceController::OpenMessageWindow(
        LocalizationController::GetLocalizedString("BonusRoom", "expedition_get_last_collectible"), true, [self] {
            if (self) self->LeaveReplay();
        });
}

void LocationController::LeaveReplay() {
    InterfaceController::CloseMessageWindow();
    BonusRoomDoor::Mode = PlayerInfo::CurrentLevelMode();
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonusRoom);
    SceneTransition::SwitchToScene("BonusRoom");
}

// ---- questions

// A find in a close-up goes only when that is opened, however long ago it was found.
LocationController::Objects LocationController::GetCollectibleObjects() const {
    Objects present;
    for (const auto& piece : _locationCollectibles) {
        if (!piece || !piece->IsActive()) continue;
        const auto* find = piece->Get<CollectiblesPuzzlesController>();
        if (piece->IsActiveInHierarchy() || !find || !find->IsFound()) present.push_back(piece);
    }
    return present;
}

bool LocationController::IsGatesRootActive() const { return _gatesRoot && _gatesRoot->IsActive(); }

void LocationController::SetActiveGatesRoot(bool isActive) {
    if (_gatesRoot) _gatesRoot->SetActive(isActive);
}

bool LocationController::IsActionActive(const SceneObject& action) {
    IHintable* hintable = LocationEvents::GetPriorityIHintable(action, action.GetAll<IHintable>());
    if (const auto* drop = dynamic_cast<OnDropEvent*>(hintable)) return drop->IsHintableActive();
    return hintable && hintable->IsHintable();
}

SceneObject* LocationController::GetObject(const std::string& objectName) const {
    Objects candidates = GetAllActiveObjects();
    candidates.insert(candidates.end(), _locationCollectibles.begin(), _locationCollectibles.end());
    candidates.insert(candidates.end(), {_gatesRoot, _videoFader});
    if (_gatesRoot) candidates.insert(candidates.end(), _gatesRoot->Children().begin(), _gatesRoot->Children().end());

    const auto found = std::find_if(candidates.begin(), candidates.end(),
                                    [&](const auto& one) { return one && one->Name() == objectName; });
    if (found == candidates.end()) {
        Report::Warning("LocationController does not have object " + objectName);
        return nullptr;
    }
    const auto* note = (*found)->Get<SmallUniversalNoteController>();
    const bool isOpen =
        note && note->BigNote() && PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote == note->BigNote();
    return isOpen ? &note->BigNote()->Object() : found->Get();
}

REGISTER_COMPONENT(LocationController);
