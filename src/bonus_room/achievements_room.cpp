#include "bonus_room/achievements_room.h"

#include "bonus_room/in_rows.h"
#include "core/drag_drop_help_methods.h"
#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/animator.h"
#include "engine/base/clock.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/achievements_controller.h"
#include "interface/pointer_enter_handler.h"

#include <algorithm>

// ---- the label

void AchievementsPopupWindow::Init() {
    _cGroup = Object().Get<CanvasGroup>();
    _cGroup->SetAlpha(0);
}

void AchievementsPopupWindow::Show(const std::string& titleID, const std::string& descriptionID) {
    _title->SetText(LocalizationController::GetLocalizedString("Achievements", titleID));
    _description->SetText(LocalizationController::GetLocalizedString("Achievements", descriptionID));
    Object().SetActive(true);
    _staysUntilPress = false;
    dest = 1;
    if (!_isFading) StartRoutine(ShowHide());
}

void AchievementsPopupWindow::OnUpdate() {
    if (_staysUntilPress && Input::Get().WasPressed()) Hide();
}

void AchievementsPopupWindow::Hide() {
    _staysUntilPress = false;
    dest = 0;
    if (!_isFading && Object().IsActive()) StartRoutine(ShowHide());
}

// Perhaps together with the wall, if it hangs there.
void AchievementsPopupWindow::OnDisabled() {
    _isFading = _staysUntilPress = false;
    if (_cGroup) _cGroup->SetAlpha(0);
    Object().SetActive(false);
}

Routine AchievementsPopupWindow::ShowHide() {
    _isFading = true;
    Object().SetPosition(GetMousePos());
    for (float alpha = _cGroup->GetColor().a; alpha != dest; co_await NextFrame()) {
        const float step = Clock::Get().Delta() * (dest > alpha ? 5 : -10);
        alpha = dest > alpha ? std::min(alpha + step, dest) : std::max(alpha + step, dest);
        _cGroup->SetAlpha(alpha);
    }
    _isFading = false;
    if (dest == 0) Object().SetActive(false);
}

Vec3 AchievementsPopupWindow::GetMousePos() const {
    const Vec2 pointer = DragDropHelpMethods::GetPointerPosition(), half = Object().Need<UiRect>().Size() / 2;
    return {pointer.x < 0 ? pointer.x + half.x : pointer.x - half.x + 20,
            pointer.y < 0 ? pointer.y + half.y : pointer.y - half.y - 20, 0};
}

// ---- one award

void AchievementSlotController::Init() {
    const AchievementData* award = AchievementsController::Instance->Container()[_achievementID];
    for (const auto& sprite : _sprites)
        if (award && !sprite->GetSprite()) sprite->SetSprite(award->Icon());
    _focus = Object().Get<PointerEnterHandler>();
    _animator = Object().Get<Animator>();
}

void AchievementSlotController::SetEarned(bool toSetReplaced) {
    if (_effectsAndAnimation) _effectsAndAnimation->SetActive(true);
    for (const auto& sprite : _sprites) {
        sprite->Object().SetActive(true);
        sprite->SetEnabled(true);
        sprite->SetColor({1, 1, 225 / 255.0f, 1});
    }
    if (toSetReplaced)
        for (const auto& object : _objectsToTurnOffWhenReplaced) object->SetActive(false);
    if (_focus) _focus->SetFocusObject(nullptr);
}

void AchievementSlotController::PlayAnimation() {
    if (_animator) _animator->SetTrigger("NewlyFound");
    SaverAdapter::CommonPlayerSetInt(AchievementsController::KeyOf(_achievementID), 2);
    SaverAdapter::Save();
}

void AchievementSlotController::OnPointerEnter(const PointerEvent&) {
    const AchievementData* award = AchievementsController::Instance->Container()[_achievementID];
    if (award) _popup->Show(award->Name(), award->Description());
}

// By touch it can be read only once the finger is gone.
void AchievementSlotController::OnPointerExit(const PointerEvent& event) {
    if (event.isFingerLifted)
        _popup->StayUntilPress();
    else
        _popup->Hide();
}

// ---- the wall

void AchievementsRoomManager::OnCreated() {
    for (const SceneObject* child : Object().Children())
        if (auto* slot = child->Get<AchievementSlotController>()) {
            _achievements.emplace_back(slot);
            slot->SetPopup(_popup);
            slot->Init();
        }
    _popup->Init();
    if (_wall != Vec2()) HangUp();
}

void AchievementsRoomManager::HangUp() {
    std::vector<SceneObject*> shown;
    for (const auto& slot : _achievements) {
        const bool canBeEarned = AchievementsController::CanBeEarned(slot->AchievementID());
        slot->Object().SetActive(canBeEarned);
        if (canBeEarned) shown.push_back(&slot->Object());
    }
    PlaceInRows(shown, _rows, _wall);
}

void AchievementsRoomManager::OnEnabled() {
    if (_exitButton) _exitButton->SetActive(true);
    ShowEarned();
}

// What a finger has touched is read until the next press, and the Back key is none.
void AchievementsRoomManager::OnDisabled() {
    if (_popup) _popup->Hide();
}

// A lesser award steps back as soon as the greater one hangs there.
void AchievementsRoomManager::ShowEarned() {
    const auto isEarned = [](const auto& slot) { return AchievementsController::IsEarned(slot->AchievementID()); };
    std::vector<const AchievementSlotController*> replaced;
    for (const auto& slot : _achievements) {
        const AchievementSlotController* lesser = slot->AchievementToBeReplaced();
        if (!lesser || !isEarned(slot)) continue;
        replaced.push_back(lesser);
        if (!AchievementsController::CanBeEarned(lesser->AchievementID())) continue;  // all may be fewer than ten
        SaverAdapter::CommonPlayerSetInt(AchievementsController::KeyOf(lesser->AchievementID()), 2);
        SaverAdapter::Save();
    }
    for (const auto& slot : _achievements) {
        if (!isEarned(slot)) continue;
        slot->SetEarned(std::find(replaced.begin(), replaced.end(), slot.Get()) != replaced.end());
        if (SaverAdapter::CommonPlayerGetInt(AchievementsController::KeyOf(slot->AchievementID())) == 1)
            slot->PlayAnimation();
    }
}

REGISTER_COMPONENT(AchievementsPopupWindow);
REGISTER_COMPONENT(AchievementSlotController);
REGISTER_COMPONENT(AchievementsRoomManager);
