#include "bonus_room/collectibles_mechanics.h"

#include "bonus_room/bonus_room_interface_controller.h"
#include "bonus_room/collectibles_zone_controller.h"
#include "core/localization.h"
#include "engine/animation/animator.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interface/achievement_data.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/notes/small_universal_note_controller.h"

namespace {

std::string TextOfFind(const std::string& key) {
    return LocalizationController::GetLocalizedString("Collectibles", key);
}

}  // namespace

// ---- what all have in common

void CollectiblesMechanicsBase::Init() {
    if (auto* picture = Object().Get<SpriteRenderer>())
        _look = picture;
    else
        _look = Object().Get<CanvasGroup>();
    _animator = Object().Get<Animator>();
}

void CollectiblesMechanicsBase::SetData(const CollectibleData& data) {
    _name = data.LocalizationKey();
    _description = data.LocalizationKey() + "_text";
    if (auto* picture = Object().Get<SpriteRenderer>()) picture->SetSprite(data.CollectibleIcon());
}

void CollectiblesMechanicsBase::SetAlpha(float newAlphaValue) { _look->SetColor(Color().WithAlpha(newAlphaValue)); }

void CollectiblesMechanicsBase::SetCustomVfxActive(bool isActive) {
    for (const auto& effect : _nonUiVfxToPlayIfCollected)
        if (effect) effect->SetActive(isActive);
}

void CollectiblesMechanicsBase::SetFound() {
    SetAlpha(1);
    SetCustomVfxActive(true);
    if (_pointerEnterHandler) _pointerEnterHandler->SetFocusObject(nullptr);
    PerformAfterSetFoundIterations();
    _isFound = true;
}

void CollectiblesMechanicsBase::SetUnfound() {
    SetAlpha(0);
    SetCustomVfxActive(false);
}

void CollectiblesMechanicsBase::ShowJustFoundAnimation() {
    if (_animator) _animator->SetTrigger("NewlyFound");
}

void CollectiblesMechanicsBase::ShowThatItOpens() {
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(CURSORTYPE::LOUPE);
}

void CollectiblesMechanicsBase::OnPointerEnter(const PointerEvent&) {
    if (_showPopupOnlyForCollected && !_isFound) return;
    const bool isDescribed = _isFound && _mechanicsType == COLLECTIBLESROOMTYPE::POPUP;
    BonusRoomInterfaceController::ShowCollectiblesPopup(TextOfFind(_name), isDescribed ? TextOfFind(_description) : "",
                                                        Object());
}

void CollectiblesMechanicsBase::OnPointerExit(const PointerEvent& event) { InterfaceController::LeavePopup(event); }

// ---- notes

void CollectiblesNotesMechanics::Init() {
    CollectiblesMechanicsBase::Init();
    _collectiblesNoteController = Object().Get<SmallUniversalNoteController>();
    if (_collectiblesNoteController) _collectiblesNoteController->SetEnabled(false);  // until it is found
}

void CollectiblesNotesMechanics::PerformAfterSetFoundIterations() {
    ShowThatItOpens();
    if (_collectiblesNoteController) _collectiblesNoteController->SetEnabled(true);
}

// ---- close-ups

void CollectiblesZonesMechanics::OnPointerDown(const PointerEvent&) {
    if (!IsFound()) return;
    BonusRoomInterfaceController::HideCollectiblesPopup();
    if (_customZone) return OpenCustomZone();
    const auto* picture = Object().Get<SpriteRenderer>();
    BonusRoomInterfaceController::Instance->ShowCollectiblesZone(
        TextOfFind(Name()), TextOfFind(Description()), _bigImage || !picture ? _bigImage : picture->GetSprite(), *this);
}

void CollectiblesZonesMechanics::OpenCustomZone() {
    if (!_customZoneController) {
        const SceneObject& shared = BonusRoomInterfaceController::Instance->CollectiblesZones()->Object();
        SceneObject& zone = Instantiate(*_customZone, shared.Parent());
        zone.SetSiblingIndex(shared.SiblingIndex());
        _customZoneController = zone.Get<CollectiblesZoneController>();
        _customZoneController->Init();
    }
    _customZoneController->OpenCustomPrefab(*this);
}

REGISTER_COMPONENT(CollectiblesPopupMechanics);
REGISTER_COMPONENT(CollectiblesNotesMechanics);
REGISTER_COMPONENT(CollectiblesZonesMechanics);
