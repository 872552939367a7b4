#include "scenes/notes/small_universal_note_controller.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interface/cursor_manager.h"
#include "scenes/actions/executor.h"
#include "scenes/zz_controller.h"

void SmallUniversalNoteController::Load() {
    if (!_wasInited) Init();
}

void SmallUniversalNoteController::Init() {
    _wasInited = true;
    _canvasGroup = CanvasGroup::Of(Object());
    _look = _canvasGroup;
    if (_bigNote) _bigNote->Init();
    if (_bigNote && !_bigNote->SmallNote()) _bigNote->SetSmallNote(this);
    if (_replaceSmallNoteAfterFirstRead) _replaceSmallNoteAfterFirstRead->Load();
    CheckAndHandleRemoveOrReplacement();
}

void SmallUniversalNoteController::CheckAndHandleRemoveOrReplacement() {
    const bool isEverTaken = _bigNote && _bigNote->ConvertToGetAfterReading();
    const bool isGone = _replaceSmallNoteAfterFirstRead || (isEverTaken && !_bigNote->IsStillToGive());
    if (!isGone || !PlayerInfo::IsEventDone(Object())) {
        if (_replaceSmallNoteAfterFirstRead) _replaceSmallNoteAfterFirstRead->WaitForOther();
        return;
    }
    Object().SetActive(false);
    if (auto* zone = Object().GetInParents<ZZController>(Search::WithInactive))
        zone->RemoveActionFromListInLoadingMode(Object(), true);
    if (!_replaceSmallNoteAfterFirstRead) return;
    _replaceSmallNoteAfterFirstRead->_hasReplacedOther = true;
    _replaceSmallNoteAfterFirstRead->Object().SetActive(true);
    if (_bigNote) _bigNote->SetSmallNote(_replaceSmallNoteAfterFirstRead);
    _replaceSmallNoteAfterFirstRead->CheckAndHandleRemoveOrReplacement();  // it may have been read, too
}

// A scene may have left it on beside the one whose place it will take.
void SmallUniversalNoteController::WaitForOther() {
    if (!_hasReplacedOther) Object().SetActive(false);
}

// ---- opening

// One of several hasty presses may only be answered when a letter already lies open over this one.
void SmallUniversalNoteController::OnPointerDown(const PointerEvent&) {
    const Ref<BigUniversalNoteController>& open = PlayerInfo::Instance->ActiveNote;
    if (!open || Object().IsWithin(open->Object())) AutoOpen();
}

void SmallUniversalNoteController::AutoOpen() {
    if (!_bigNote || IsInTransition() || _bigNote->IsInTransition()) return;
    _bigNote->SetSmallNote(this);
    if (AddCustomHideAnimation() || _bigNote->AddCustomShowAnimation()) {
        ChangeSmallNoteState(false, [this] { _bigNote->ChangeBigNoteState(true); });
    } else {
        ChangeSmallNoteState(false);
        _bigNote->ChangeBigNoteState(true);
    }
}

void SmallUniversalNoteController::ChangeSmallNoteState(bool toShow, std::function<void()> onComplete) {
    if (toShow) {
        UndoHiding();
        SetAlpha(1);  // an animation of its own may leave that alone
    }
    if (Object().IsActiveInHierarchy()) Transit(toShow, std::move(onComplete));
}

void SmallUniversalNoteController::PerformStandardTransition(bool toShow, std::function<void()> onComplete) {
    SetAlpha(toShow ? 0 : 1);
    Tween::Fade(_look, toShow ? 1 : 0, TWEEN_DURATION)
        .TiedTo(Ref<const SceneObject>(Object()))
        .OnComplete(std::move(onComplete));
}

void SmallUniversalNoteController::SetAlpha(float alpha) {
    if (_look) _look->SetColor(_look->GetColor().WithAlpha(alpha));
}

void SmallUniversalNoteController::OnDisabled() {
    NotePart::OnDisabled();
    SetAlpha(1);
}

void SmallUniversalNoteController::OnPointerEnter(const PointerEvent&) {
    if (CursorManager::Instance) CursorManager::Instance->ShowCursor(CURSORTYPE::LOUPE, false);
}

void SmallUniversalNoteController::OnPointerExit(const PointerEvent&) {
    if (CursorManager::Instance) CursorManager::Instance->ShowCursor(CURSORTYPE::DEFAULT, false);
}

// ---- when it has been read or taken

void SmallUniversalNoteController::SaveRemovement() {
    Object().SetActive(false);
    PlayerInfo::Instance->SetEventDone(Object());
    if (auto* zone = Object().GetInParents<ZZController>(Search::WithInactive))
        zone->RemoveActionFromList(Object(), true);
    if (auto* zone = Object().GetInParents<ZoneControllerBase>(Search::WithInactive)) zone->UpdatePlusActivity();
}

// What it gives is the player's from now on, even if the place is left before it has gone.
void SmallUniversalNoteController::Autoget(const std::function<void()>& onComplete) {
    Load();
    const OnEnableEvent* get = _bigNote ? _bigNote->OnNoteGetAction() : nullptr;
    if (!get || !Object().IsActive()) {
        if (onComplete) onComplete();
        return;
    }
    _canvasGroup->SetBlocksRaycasts(false);
    PlayerInfo::Instance->SetEventDone(Object());
    Tween::Scale(Object(), 0, 0.15f).OnComplete([this] { SaveRemovement(); });
    Executor::Execute(get->ActionSteps(), nullptr, onComplete);
}

// ---- what there is left to do with it

bool SmallUniversalNoteController::HasActions() {
    Load();
    if (!Object().IsActive() || !_canvasGroup->BlocksRaycasts()) return false;
    return _replaceSmallNoteAfterFirstRead || (_bigNote && _bigNote->HasActions());
}

bool SmallUniversalNoteController::ShouldPlusBeActive() {
    return HasActions() || (_bigNote && _bigNote->Object().IsActive() && _bigNote->HasActions());
}

bool SmallUniversalNoteController::MustBeAddedToLocationController() const {
    if (_replaceSmallNoteAfterFirstRead) return true;
    return _bigNote && (_bigNote->ConvertToGetAfterReading() || !_bigNote->ContainedGetEvents().empty() ||
                        BigUniversalNoteController::DoesHaveUndoneActionsInBoundEvents(_bigNote->BoundEvents(), false));
}

// What lies open has been read: the hint button leads on.
bool SmallUniversalNoteController::IsHintable() {
    const HintWay way(Object());
    const bool isHere = way.Zone() ? way.Zone()->Object().IsActiveInHierarchy() : Object().IsActiveInHierarchy();
    if (!isHere && !(way.Zone() && way.IsOpen(HintWay::Item::Found))) return false;
    const bool isBeingRead =
        _bigNote && _bigNote->Object().IsActive() && _bigNote->SmallNote() == this && !_bigNote->HasActions();
    return !isBeingRead && HasActions();
}

std::vector<SceneObject*> SmallUniversalNoteController::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    const HintWay way(Object());
    if (!way.Zone() || Object().IsActiveInHierarchy()) return {&Object()};
    return way.NextThing(HintWay::Item::Complete);
}

REGISTER_COMPONENT(SmallUniversalNoteController);
