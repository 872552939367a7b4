#include "interface/icon_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "interface/inventory.h"
#include "interface/inventory_panel_controller.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/gate_controllers.h"

#include <algorithm>

namespace {

constexpr float Carried = 1;
constexpr float FlyBackSpeed = 2500;  // units per second

void KeepBarOut(bool isOut) {
    if (auto* panel = InterfaceController::InventoryPanel()) panel->NotifyAboutAddingToInventory(isOut);
}

}  // namespace

void IconController::Init(const InventoryObjectData& item) {
    const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(&item);
    if (!simple) return;
    SetUse(simple->DropBbt(), simple->NumberOfUses());
    Object().Get<Image>()->SetSprite(simple->ItemSprite());
}

void IconController::SetUse(const std::string& dropBbt, int numberOfUses) {
    _dropBbt = dropBbt;
    _numberOfUses = numberOfUses;
}

SceneObject* IconController::Slot() const { return _startParent ? _startParent.Get() : Object().Parent(); }

// ---- carried

void IconController::OnPointerDown(const PointerEvent& event) {
    IconControllerBase::OnPointerDown(event);
    if (_isReadyToDrag && !_isDragging) StartDragging();
}

void IconController::StartDragging() {
    InterfaceController::HidePopup();
    KeepBarOut(true);
    _isDragging = true;
    _intersections.clear();
    _startParent = Object().Parent();
    Object().Get<Image>()->SetMaskable(false);
    Object().SetParent(InterfaceController::GetResizableCanvas());
    Object().Get<Collider2D>()->SetEnabled(true);
    Scale(Carried);
    AudioSystem::PlayEffectSound(CommonSounds::take_item_from_inv);
    StartRoutine(DragDropHelpMethods::DragCoroutine([this](DRAGTYPE) { UpdateObjectPosition(); },
                                                    [this](DRAGTYPE type) { CheckStopDrag(type); }));
}

void IconController::UpdateObjectPosition() { Object().SetPosition(DragDropHelpMethods::GetPointerPosition()); }

void IconController::OnTriggerEnter(const Contact& contact) {
    SceneObject& other = contact.other.Object();
    const bool couldReact =
        other.Get<OnDropEvent>() || other.Get<OnWrongDropEvent>() || other.Get<GateToZzController>();
    if (couldReact && !PlayerInfo::Instance->ActiveNote) _intersections.push_back(&other);
}

void IconController::OnTriggerExit(const Contact& contact) {
    std::erase(_intersections, Ref<SceneObject>(contact.other.Object()));
}

// ---- put down

void IconController::CheckStopDrag(DRAGTYPE dragType) {
    Physics::Get().RefreshContacts();  // where it is now, however fast it came
    OnClickEvent* clicked = nullptr;
    for (const Ref<SceneObject>& target : std::vector(_intersections)) {
        if (!target) continue;
        const bool isWayCloser = target->Get<GateToZzController>() && !PlayerInfo::Instance->ActiveZone();
        if (dragType == DRAGTYPE::LAZYDRAG && isWayCloser && !target->Get<OnDropEvent>()) return DropToInventory();
        if (TryUseOn(*target, clicked)) return;
    }
    DropToInventory();
    TellThatItIsOfNoUse(clicked);
}

bool IconController::TryUseOn(SceneObject& target, OnClickEvent*& clicked) {
    const bool isPlaceFree = !PlayerInfo::Instance->ActiveZone();
    if (auto* drop = target.Get<OnDropEvent>(); drop && (isPlaceFree || drop->IsInZoneOrDialogue())) {
        if (drop->InvObj() && drop->InvObj()->FileName() == Object().Name() && target.IsActiveInHierarchy()) {
            Use(*drop);
            return true;
        }
        if (auto* click = target.Get<OnClickEvent>()) clicked = click;
    }
    for (OnWrongDropEvent* wrong : target.GetAll<OnWrongDropEvent>()) {
        if (!wrong->WrongInvObj() || wrong->WrongInvObj()->FileName() != Object().Name()) continue;
        if (!target.IsActiveInHierarchy() || !(isPlaceFree || wrong->IsInZoneOrDialogue())) break;
        DropToInventory();
        Executor::Execute(wrong->ActionSteps(), target);
        return true;
    }
    return false;
}

void IconController::Use(OnDropEvent& drop) {
    drop.Object().SetActive(false);
    if (_numberOfUses == 1)
        Delete(drop);
    else
        HandleMultipleUses(drop);
    const Ref<OnDropEvent> used = drop;
    Executor::Execute(drop.ActionSteps(), drop.Object(), [used] {
        if (used) used->DropSuccess();
    });
    KeepBarOut(false);
}

// How often it can still be used is kept under its name, so that it may also go and come back.
void IconController::HandleMultipleUses(OnDropEvent& drop) {
    const std::string key = Object().Name() + "_usecounter";
    const int usesLeft = SaverAdapter::GetInt(key, _numberOfUses) - 1;
    if (usesLeft == 0) {
        SaverAdapter::DeleteKey(key);
        return Delete(drop);
    }
    SaverAdapter::SetInt(key, usesLeft);
    SaverAdapter::Save();
    if (drop.DoNotReturnInvToInventoryNow()) return Delete(drop);
    KeepBarOut(true);
    DropToInventory();
}

void IconController::Delete(OnDropEvent& drop) {
    Object().SetParent(_startParent.Get());
    Inventory::Instance->DeleteItemFromInventory(Object(), &drop);
}

// Its own words come in place of the first ones that a press there would bring.
void IconController::TellThatItIsOfNoUse(OnClickEvent* clicked) {
    StepList steps;
    if (clicked)
        steps = clicked->ActionSteps();
    else
        AudioSystem::PlayEffectSound(CommonSounds::wrong_apply);
    const auto isBubble = [](const ActionStep& step) { return step.Steptype == STEPTYPE::SHOWBBT; };
    if (const auto bubble = std::find_if(steps.begin(), steps.end(), isBubble); bubble != steps.end())
        steps.erase(bubble);
    ActionStep own;
    own.Steptype = STEPTYPE::SHOWBBT;
    own.String1 = _dropBbt;
    steps.insert(steps.begin(), own);
    Executor::Execute(steps, clicked ? Ref<SceneObject>(clicked->Object()) : nullptr);
}

Routine IconController::FlyBack() {
    Object().Get<Collider2D>()->SetEnabled(false);
    Object().Get<Image>()->SetRaycastTarget(false);
    Scale(DOWNSCALE_VALUE);
    while (_startParent) {
        const Vec2 way = Vec2(_startParent->Position()) - Vec2(Object().Position());
        const float step = FlyBackSpeed * Clock::Get().Delta();
        if (way.Length() <= std::max(step, 1.0f)) break;
        Object().SetPosition(Vec2(Object().Position()) + way * (step / way.Length()));
        co_await NextFrame();
    }
    Rest();
    KeepBarOut(false);
}

void IconController::Rest() {
    Object().SetParent(std::exchange(_startParent, nullptr).Get());
    Object().SetLocalPosition({});
    Object().Get<Image>()->SetMaskable(true);
    Object().Get<Image>()->SetRaycastTarget(true);
    _isDragging = false;
}

// ---- of several parts

void MultiIconController::Init(const InventoryObjectData& item) {
    const auto& multi = dynamic_cast<const DefaultMultiInventoryObjectData&>(item);
    SetUse(multi.DropBbt(), multi.NumberOfUses());
    _partCount = static_cast<int>(multi.Icons().size());
    ShowCounter();
}

void MultiIconController::IncrementCounter() {
    ++_counter;
    ShowCounter();
    Inventory::Instance->SetPlusActive(Object());
}

void MultiIconController::ShowCounter() {
    const bool isComplete = _counter >= _partCount;
    SetReadyToDrag(isComplete);
    if (!_counterText) return;
    _counterText->Object().SetActive(!isComplete);
    _counterText->SetText(std::to_string(_counter) + "/" + std::to_string(_partCount));
}

REGISTER_COMPONENT(IconController);
REGISTER_COMPONENT(MultiIconController);
