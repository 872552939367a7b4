#include "inventory/inv_zone_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/settings.h"
#include "engine/animation/animator.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/early_search.h"
#include "scenes/notes/small_universal_note_controller.h"

#include <algorithm>

void InvZoneController::SetFaderAndCloseButton(SceneObject& fader, Button& closeButton) {
    _fader = fader;
    _btnClose = closeButton;
}

void InvZoneController::Init() {
    _isTransitioning = false;
    if (auto* group = Object().Get<CanvasGroup>()) group->SetAlpha(0);
    _itemsToUseInZone.clear();
    for (const auto& object : _actionsInZone)
        if (const auto* drop = object ? object->Get<OnDropEvent>() : nullptr)
            _itemsToUseInZone.push_back(drop->InvObj());
    _actionsInExecution.clear();
    _wasInited = true;
    PlayerInfo::OnCloseAllOpen.Add(this, &InvZoneController::CloseIfOpen);
    AddHintables(_actionsInZone);
    AddHintables(_extraZoneEvents);
    for (const auto& object : _extraZoneEvents)
        if (object && object->Tag() == "mho")
            if (auto* hiddenObjects = object->Get<IEarlySearch>()) hiddenObjects->InitHO();
}

// ---- opening and closing

void InvZoneController::OpenZone() {
    HoldInput();
    _isTransitioning = true;
    if (_fader) {
        CloseOnClick(_fader->Get<Button>());
        _fader->SetActive(true);
    }
    if (_btnClose) {
        CloseOnClick(BtnClose());
        _btnClose->Object().SetActive(true);
    }
    Animate(true);
}

void InvZoneController::CloseZone() {
    if (_isTransitioning) return;
    HoldInput();
    if (IsOnlyTakingLeft()) Executor::Host(TakeWhatIsLeft(this));
    _isTransitioning = true;
    CloseActiveNote();
    Animate(false);
}

void InvZoneController::Animate(bool isOpening) {
    Executor::Repeat(isOpening ? _onPreOpen : _onPreClose);
    const float shown = isOpening ? 1 : 0;
    Sequence animation;
    const auto fade = [&](const Ref<Tintable>& what, float alpha) {
        if (what) animation.Insert(0, Tween::Fade(what, alpha, TWEEN_DURATION));
    };
    fade(Object().Get<CanvasGroup>(), shown);
    if (_fader) fade(_fader->Get<Image>(), shown * TARGET_FADER_ALPHA);
    if (_btnClose) fade(_btnClose->Object().Get<Image>(), shown);
    Transit(std::move(animation), [this, isOpening] { isOpening ? Executor::Repeat(_onOpen) : HasClosed(); });
}

void InvZoneController::HasClosed() {
    if (_fader) _fader->SetActive(false);
    if (_btnClose) _btnClose->Object().SetActive(false);
    Object().SetActive(false);
    ZoneControllerBase* active = ActiveZone();
    if (active && active != this)
        active->OpenZone();
    else if (PlayerInfo::Instance)
        PlayerInfo::Instance->SetActiveZone(nullptr);
    Executor::Repeat(_onClose);
}

void InvZoneController::CloseIfOpen() {
    if (ActiveZone() == this) InstantClose();
}

void InvZoneController::InstantClose() {
    if (PlayerInfo::Instance) PlayerInfo::Instance->SetActiveZone(nullptr);
    const auto hide = [](SceneObject& object, const Color& color) {
        object.SetActive(false);
        if (auto* image = object.Get<Image>()) image->SetColor(color);
    };
    if (_fader) hide(*_fader, {0, 0, 0, 0});
    if (_btnClose) hide(_btnClose->Object(), {1, 1, 1, 0});
    Object().SetActive(false);
    if (auto* group = Object().Get<CanvasGroup>()) group->SetAlpha(0);
    BreakOffTransition();
}

// ---- what is done in it

void InvZoneController::RemoveActionFromList(SceneObject& action, bool /*forceRemove*/) {
    if (!_wasInited) Init();
    std::erase(_actionsInExecution, Ref<SceneObject>(action));
    if (!Contains(action)) return;
    if (action.Tag() == "Action") {
        TakeOut(action);
        if (!DoesContainUndoneActions() && !IsNoteLeft()) return DeleteItem();
    }
    if (action.Tag() == "Action" || action.Tag() == "Note") UpdatePlusActivity();
}

void InvZoneController::RemoveActionFromListInLoadingMode(SceneObject& action, bool /*forceRemove*/) {
    if (!_wasInited) Init();
    if (action.Tag() == "Action") TakeOut(action);
}

void InvZoneController::DeleteItem() {
    if (_isItCurrentlyGate || !Inventory::Instance) return;
    if (SceneObject* icon = Inventory::Instance->FindObjectInInventory(Object().Name()))
        Inventory::Instance->DeleteItemFromInventory(*icon);
}

// Whoever closes the zone with nothing but things to take in it gets them all the same.
bool InvZoneController::IsOnlyTakingLeft() const {
    return !IsNoteLeft() && std::none_of(_actionsInZone.begin(), _actionsInZone.end(), [](const auto& object) {
        return object && !object->Name().starts_with("get") && object->Tag() != "Note";
    });
}

// What a note gives isn't lost with the item: that stays until the note has been read.
bool InvZoneController::IsNoteLeft() const {
    return std::any_of(_actionsInZone.begin(), _actionsInZone.end(),
                       [](const auto& object) { return object && object->IsActive() && IsToBeRead(*object); });
}

bool InvZoneController::IsToBeRead(const SceneObject& object) {
    auto* note = object.Get<SmallUniversalNoteController>();
    return object.Tag() == "Note" && note && note->ShouldPlusBeActive();
}

Routine InvZoneController::TakeWhatIsLeft(Ref<InvZoneController> zone) {
    const std::vector<Ref<SceneObject>> left = zone->_actionsInZone;
    for (const auto& object : left) {
        if (!zone || !object || object->Tag() == "Note" || zone->IsEventInExecution(*object)) continue;
        if (const auto* click = object->Get<OnClickEvent>()) co_await Executor::Execute(click->ActionSteps());
    }
    if (!zone) co_return;
    zone->_actionsInZone.clear();
    zone->DeleteItem();
}

void InvZoneController::NotifyAboutEventExecution(SceneObject& action) {
    if (std::find(_actionsInExecution.begin(), _actionsInExecution.end(), Ref<SceneObject>(action)) ==
        _actionsInExecution.end())
        _actionsInExecution.emplace_back(action);
}

bool InvZoneController::IsEventInExecution(SceneObject& object) {
    for (const auto& action : std::vector(_actionsInExecution))
        if (const auto* list = action ? action->Get<ActionList>() : nullptr)
            for (const ActionStep& step : list->ActionSteps())
                if (step.Steptype == STEPTYPE::AUTOGET && step.Obj) NotifyAboutEventExecution(*step.Obj);
    return std::find(_actionsInExecution.begin(), _actionsInExecution.end(), Ref<SceneObject>(object)) !=
           _actionsInExecution.end();
}

// ---- the mark on the icon

void InvZoneController::GetInvAnimatorAndCheckGate(ComplexIconController& iconController) {
    _animator = iconController.Object().Get<Animator>();
    const std::string key = Object().Name() + "_gate";
    if (!SaverAdapter::HasKey(key)) return;
    iconController.SetGateToScene(SaverAdapter::GetString(key));
    _isItCurrentlyGate = true;
}

void InvZoneController::ResetPlusTrigger(const std::string& trigger) {
    if (!_animator) return;
    for (const char* other : {"activePlus", "inactivePlus", "activeLoupe", "inactiveLoupe"})
        _animator->ResetTrigger(other);
    _animator->SetTrigger(trigger);
}

void InvZoneController::UpdatePlusActivity() {
    const bool isWanted = Settings::IsOn(BOOLOPTIONS::PLUSITEMS);
    ResetPlusTrigger(_isItCurrentlyGate                ? "activeLoupe"
                     : isWanted && CanAnythingBeDone() ? "activePlus"
                                                       : "inactivePlus");
}

void InvZoneController::CheckItemToUseAndUpdatePlus(const std::string& invItemName) {
    if (!_wasInited) Init();
    if (std::any_of(_itemsToUseInZone.begin(), _itemsToUseInZone.end(),
                    [&](const auto& item) { return item && item->FileName() == invItemName; }))
        UpdatePlusActivity();
}

bool InvZoneController::CanAnythingBeDone() const {
    if (_actionsInZone.empty()) return false;
    if (const auto& first = _actionsInZone.front()) {
        std::string name = first->Name().substr(0, 4);
        std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::tolower(c); });
        if (name == "win_" || (first->IsActive() && first->Get<OnEnableEvent>())) return true;
    }
    return std::any_of(_actionsInZone.begin(), _actionsInZone.end(),
                       [](const auto& object) { return object && object->IsActive() && CanBeDone(*object); });
}

bool InvZoneController::CanBeDone(const SceneObject& object) {
    if (IsToBeRead(object)) return true;
    for (const ActionList* list : object.GetAll<ActionList>()) {
        if (!HasSaveAction(list->ActionSteps())) continue;
        if (const auto* click = dynamic_cast<const OnClickEvent*>(list); click && click->IsInputActive()) return true;
        const auto* drop = dynamic_cast<const OnDropEvent*>(list);
        if (drop && drop->IsInputActive() && drop->InvObj() && Inventory::Instance &&
            Inventory::Instance->FindCompleteObjectInInventory(drop->InvObj()->FileName()))
            return true;
    }
    return false;
}

REGISTER_COMPONENT(InvZoneController);
