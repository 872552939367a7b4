#include "scenes/map/map_location.h"

#include "core/bits.h"
#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "core/settings.h"
#include "engine/animation/pictured.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/interface_controller.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/map/map_manager.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

const std::string Prefix = "map_", OpenedSuffix = "_isOpened";

}  // namespace

void MapLocationStatus::SetActive(bool active) {
    isActive = active;
    SetIconVisible(active);
}

void MapLocationStatus::SetIconVisible(bool isVisible) const {
    if (_statusImage) _statusImage->SetActive(isVisible);
}

// ---- what is saved of it

std::string MapLocation::Key() const { return Prefix + std::to_string(_levelIndex) + "_" + _sceneID; }

// Of the 32 bits it needs five that follow each other, from the last one on to the first.
int MapLocation::BitOf(LocationStatus status) const {
    return Bits::GetBit((static_cast<int>(status) + _locationIndex) % 32);
}

void MapLocation::Load(int levelIndex, int locationIndex) {
    _levelIndex = levelIndex;
    _locationIndex = locationIndex;
    if (!SaverAdapter::HasKey(Key())) {
        SaverAdapter::SetInt(Key(), BitOf(LocationStatus::Unexplored));
        SaverAdapter::Save();
    }
    using enum LocationStatus;
    for (const LocationStatus status : {Completed, Uncompleted, Unexplored, Blocked, Collectibles})  // symbol or not
        if (std::ranges::find(_statuses, status, &MapLocationStatus::_statusName) == _statuses.end())
            _statuses.push_back({nullptr, status});
    const int flags = SaverAdapter::GetInt(Key());
    for (MapLocationStatus& status : _statuses)
        status.SetActive(BitOperations::Contains(flags, BitOf(status._statusName)));
    UpdateHoverable();
    _isOpenedByScenario = SaverAdapter::GetBool(Key() + OpenedSuffix);
}

bool MapLocation::IsStatusActive(LocationStatus status) const {
    return std::any_of(_statuses.begin(), _statuses.end(),
                       [&](const MapLocationStatus& one) { return one._statusName == status && one.isActive; });
}

void MapLocation::SetSymbolActive(LocationStatus status, bool isActive) {
    for (MapLocationStatus& one : _statuses)
        if (one._statusName == status) one.SetActive(isActive);
    const int flags = SaverAdapter::GetInt(Key());
    SaverAdapter::SetInt(
        Key(), isActive ? BitOperations::Add(flags, BitOf(status)) : BitOperations::Remove(flags, BitOf(status)));
    SaverAdapter::Save();
    UpdateHoverable();
}

void MapLocation::SetIsOpenedByScenarioStatus(bool isOpenedByScenario) {
    _isOpenedByScenario = isOpenedByScenario;
    SaverAdapter::SetBool(Key() + OpenedSuffix, isOpenedByScenario);
    SaverAdapter::Save();
}

// ---- what is seen of it

void MapLocation::UpdateIconsVisibility() {
    const bool isBlocked = IsStatusActive(LocationStatus::Blocked);
    for (const MapLocationStatus& status : _statuses)
        status.SetIconVisible(status.isActive && (!isBlocked || status._statusName == LocationStatus::Blocked));
    if (!Settings::IsOn(BOOLOPTIONS::MAPICONS)) HideGameModeStatuses();
}

void MapLocation::HideGameModeStatuses() {
    for (const MapLocationStatus& status : _statuses)
        if (status._statusName != LocationStatus::Unexplored && status._statusName != LocationStatus::Blocked)
            status.SetIconVisible(false);
}

void MapLocation::SetPlayerImage(const Asset<Sprite>& playerImage) {
    if (_playerImage) _playerImage->Need<Pictured>().SetSprite(playerImage);
}

void MapLocation::SetPlayerImageActive(bool isActive) {
    if (_playerImage) _playerImage->SetActive(isActive);
}

void MapLocation::SetAlphaOnUnexploredLocation(float targetAlpha) {
    const float alpha = IsStatusActive(LocationStatus::Unexplored) ? targetAlpha : 1;
    if (_innerLocationimage) _innerLocationimage->SetColor(_innerLocationimage->GetColor().WithAlpha(alpha));
}

void MapLocation::ResetAlpha() {
    if (_innerLocationimage) _innerLocationimage->SetColor(_innerLocationimage->GetColor().WithAlpha(1));
}

// ---- under the pointer

void MapLocation::OnCreated() {
    if (_locationClickButton) _locationClickButton->OnClick.Add(this, &MapLocation::CloseMap);
    if (!_gateToScene) return;
    _gateToScene->OnMouseClick.Add(this, &MapLocation::OnGateClick);
    _gateToScene->OnMouseEnter.Add(this, &MapLocation::OnGateEnter);
    _gateToScene->OnMouseExit.Add(this, &MapLocation::OnGateExit);
}

void MapLocation::CloseMap() {
    if (MapManager::Instance) MapManager::Instance->CloseMap();
}

bool MapLocation::IsHoverable() const {
    return _sceneID.starts_with("rm") && !IsStatusActive(LocationStatus::Blocked) &&
           !IsStatusActive(LocationStatus::Unexplored);
}

// What lights up there lights up only where one can go.
void MapLocation::UpdateHoverable() {
    auto* light = _gateToScene ? _gateToScene->Object().Get<PointerEnterHandler>() : nullptr;
    if (light) light->SetEnabled(IsHoverable());
}

void MapLocation::ShowName() const {
    if (IsHoverable())
        InterfaceController::ShowPopup(LocalizationController::GetLocalizedString("Locations", _sceneID), true);
}

void MapLocation::OnGateExit(PointerEventsHandler&) {
    InterfaceController::LeavePopup({.isFingerLifted = Input::Get().IsTouch()});
}

void MapLocation::OnPointerClick(const PointerEvent&) {
    if (!_gateToScene) OnClick(*this);
}

void MapLocation::OnPointerEnter(const PointerEvent&) {
    if (!_gateToScene) ShowName();
}

void MapLocation::OnPointerExit(const PointerEvent& event) {
    if (!_gateToScene) InterfaceController::LeavePopup(event);
}

void MapLocation::OnDisabled() { InterfaceController::HidePopup(); }

REGISTER_COMPONENT(MapLocation);
