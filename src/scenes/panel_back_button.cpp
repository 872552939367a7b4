#include "scenes/panel_back_button.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "scenes/gate_controllers.h"
#include "scenes/location_controller.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/zone_controller_base.h"

namespace {

const std::string GATE_PREFIX = "grm_back";

GateToSceneController* GateOfStory(SceneObject* root) {
    if (!root) return nullptr;
    if (root->Name().starts_with(GATE_PREFIX)) return root->Get<GateToSceneController>();
    for (const SceneObject* gate : root->Children())
        if (gate->Name().starts_with(GATE_PREFIX)) return gate->Get<GateToSceneController>();
    return nullptr;
}

GateToSceneController* GateToBonusRoom() {
    const auto gates = World::Get().FindAll<GateBackToBonusRoomController>(Search::WithInactive);
    return gates.empty() ? nullptr : gates.front();
}

}  // namespace

// ---- life

void PanelBackButton::OnCreated() {
    _btnBack->OnClick.Add(this, &PanelBackButton::GoBack);
    OnForestalled.Add(this, &PanelBackButton::BeForestalled);
    DialogueEvents::OnDialogueStart.Add(this, &PanelBackButton::Hide);
    DialogueEvents::OnDialogueFinish.Add(this, &PanelBackButton::Show);
}

void PanelBackButton::Hide() { Object().SetActive(false); }
void PanelBackButton::Show() { Object().SetActive(true); }

void PanelBackButton::OnEnabled() {
    LocationController::OnLocationLoaded.Add(this, &PanelBackButton::OnLocationLoaded);
    PlayerInfo::OnActiveZoneChanged.Add(this, &PanelBackButton::FindWayBack);
    FindWayBack();
    CameUp(true);
}

void PanelBackButton::OnDisabled() {
    HasGone();
    LocationController::OnLocationLoaded.Remove(this, &PanelBackButton::OnLocationLoaded);
    PlayerInfo::OnActiveZoneChanged.Remove(this, &PanelBackButton::FindWayBack);
    SetGate(nullptr);
}

// ---- the way back

void PanelBackButton::FindWayBack() {
    const PlayerInfo* player = PlayerInfo::Instance.Get();
    const LocationController* location = LocationController::Current.Get();
    _currentZone = player ? player->ActiveZone() : nullptr;
    SetGate(!location || !player  ? nullptr
            : player->IsStoryMode ? GateOfStory(location->GatesRoot())
                                  : GateToBonusRoom());
}

void PanelBackButton::SetGate(GateToSceneController* gate) {
    if (_currentBackGate) _currentBackGate->OnVisibilityChanged.Remove(this, &PanelBackButton::ShowWhetherUsable);
    _currentBackGate = gate;
    if (gate) gate->OnVisibilityChanged.Add(this, &PanelBackButton::ShowWhetherUsable);
    ShowWhetherUsable();
}

bool PanelBackButton::IsGateOpen() const {
    return _currentBackGate && _currentBackGate->Object().IsActiveInHierarchy();
}

void PanelBackButton::ShowWhetherUsable() {
    const bool isUsable = _currentZone || IsGateOpen();
    _btnBack->SetInteractable(isUsable);
    if (_iconActive) _iconActive->SetActive(isUsable);
    if (_iconInactive) _iconInactive->SetActive(!isUsable);
}

// One thing at a time: what is read, the close-up around it, the place.
void PanelBackButton::GoBack() {
    if (SceneTransition::IsLoadingInProgress() || IsTooLate()) return;
    bool isClosing = false;
    OnGoBack(isClosing);
    if (isClosing) return;
    if (const Ref<BigUniversalNoteController> note = PlayerInfo::Instance->ActiveNote)
        note->CloseNote();
    else if (_currentZone)
        PlayerInfo::Instance->ActiveZone()->CloseZone();
    else if (IsGateOpen())
        _currentBackGate->OnPointerDown({});
}

void PanelBackButton::BeForestalled() { _forestalledAt = Clock::Get().Now(); }

bool PanelBackButton::IsTooLate() const {
    constexpr double WayOfAHand = 0.8;
    return _forestalledAt && Clock::Get().Now() - *_forestalledAt < WayOfAHand;
}

bool PanelBackButton::IsAwaited() {
    constexpr double LongestEnd = 8;
    const auto press = UnansweredPresses::Get().Last();
    return press && press->hit && press->hit->GetInParents<PanelBackButton>() &&
           Clock::Get().Now() - press->time <= LongestEnd;
}

bool PanelBackButton::CanBeClosed() const {
    const SceneObject* menu = InterfaceController::SettingsButton();
    return !(menu && menu->IsActive()) && !PlayerInfo::Instance->IsStoryMode && CanBePressed(_btnBack->Object());
}

void PanelBackButton::OnPointerEnter(const PointerEvent&) {
    constexpr Vec2 LabelBelowButton{0, -108};
    if (!_currentZone && IsGateOpen())
        _currentBackGate->OnPointerEnter({.position = Object().Position() + LabelBelowButton});
}

// The gate has let go of it by then, if a film or a talk has hidden it.
void PanelBackButton::OnPointerExit(const PointerEvent&) { InterfaceController::HidePopup(); }

REGISTER_COMPONENT(PanelBackButton);
