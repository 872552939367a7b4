#include "inventory/icon_controller.h"

#include "core/helpers.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/inventory_panel_controller.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/gate_controllers.h"
#include "scenes/zz_controller.h"

#include <algorithm>

namespace {

constexpr float Carried = 1;  // its scale
constexpr float IconRadius = 55;
constexpr float FlyBackSpeed = 2500;    // units per second
constexpr float WayIntoCloseUp = 0.3f;  // seconds

// The bar stays out from the press until all that follows from it is over.
void KeepBarOut(bool isOut) {
    if (auto* panel = InterfaceController::InventoryPanel()) panel->NotifyAboutAddingToInventory(isOut);
}

// How often it can still be used is kept under its name, so that it may also go and come back.
std::string UsesKey(const std::string& item) { return item + "_usecounter"; }

void CountUse(const std::string& item, int numberOfUses) {
    const int left = SaverAdapter::GetInt(UsesKey(item), numberOfUses) - 1;
    if (left == 0)
        SaverAdapter::DeleteKey(UsesKey(item));
    else
        SaverAdapter::SetInt(UsesKey(item), left);
}

bool CouldReact(const SceneObject& thing) {
    return thing.Get<GateToZzController>() || thing.Get<OnDropEvent>() || thing.Get<OnWrongDropEvent>();
}

bool IsSaid(const SceneObject* hit) {
    const BbtController* speech = InterfaceController::Bbt();
    return hit && speech && hit->IsWithin(speech->Object());
}

// What lies in the location is out of reach while a close-up or a dialogue is open.
template <class DropEvent>
bool IsReachable(const DropEvent& drop) {
    return drop.IsInZoneOrDialogue() || (!DialogueEvents::IsDialogueActive() && !PlayerInfo::Instance->ActiveZone());
}

}  // namespace

void IconController::Init(const InventoryObjectData& item) {
    const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(&item);
    if (!simple) return;
    SetUse(simple->DropBbt(), simple->NumberOfUses());
    if (simple->ItemSprite()) Object().Need<Image>().SetSprite(simple->ItemSprite());
}

void IconController::SetUse(const std::string& dropBbt, int numberOfUses) {
    _dropBbt = dropBbt;
    _numberOfUses = numberOfUses;
}

SceneObject* IconController::Slot() const { return _startParent ? _startParent.Get() : Object().Parent(); }

void IconController::HighlightItem(bool state, SceneObject& requester) {
    if (!_optionalHighlighter) return Report::Warning("the icon " + Object().Name() + " has no highlight");
    Highlight(state, requester);
}

void IconController::Highlight(bool state, SceneObject& requester) {
    auto& requests = _highlightRequests;
    const auto own = std::find(requests.begin(), requests.end(), &requester);
    if (state)
        requests.emplace_back(requester);
    else if (own != requests.end())
        requests.erase(own);
    if (_optionalHighlighter) _optionalHighlighter->SetActive(!requests.empty());
}

// ---- carried

void IconController::OnPointerDown(const PointerEvent& event) {
    const bool canDrag = _isReadyToDrag && !_isDragging;
    if (canDrag) InterfaceController::HidePopup();  // its name doesn't stay behind
    IconControllerBase::OnPointerDown(event);
    if (canDrag) StartDragging();
}

void IconController::StartDragging() {
    CameUp();
    KeepBarOut(true);
    _isDragging = true;
    _startParent = Object().Parent();
    _startParent->Need<CanvasGroup>().SetAlpha(1);  // its picture may still be on its way there
    Object().SetParent(InterfaceController::GetResizableCanvas());
    Object().Get<Collider2D>()->SetEnabled(true);
    Scale(Carried);
    AudioSystem::PlayEffectSound(CommonSounds::take_item_from_inv);
    const bool isTapOver = !Input::Get().IsHeld();  // it had to wait
    _drag = StartRoutine(DragDropHelpMethods::DragCoroutine([this](DRAGTYPE) { UpdateObjectPosition(); },
                                                            [this](DRAGTYPE type) { CheckStopDrag(type); },
                                                            isTapOver ? DRAGTYPE::LAZYDRAG : DRAGTYPE::DEFAULT));
    DragDropHelpMethods::GiveWay([this](Vec2 place) { return OtherItemAt(place) != nullptr; },
                                 [this] { DropToInventory(); });
    DragDropHelpMethods::LeaveToOthers([this](Vec2 place) { return IsOnlyForWords(place); });
    _talk = DialogueEvents::OnDialogueStart.Listen([this] {
        const bool isWaiting = _drag.IsRunning() && !Input::Get().IsHeld();
        if (isWaiting) DropToInventory();  // it was taken for the place
    });
}

// Picked up by a tap it waits where it is, and shines, until the next one tells it where to go.
void IconController::OnPointerUp(const PointerEvent& event) {
    IconControllerBase::OnPointerUp(event);
    if (_isDragging) Highlight(true, Object());
}

const SceneObject* IconController::Below(Vec2 place) const {
    return Pointer::Get().HitAt(place,
                                [this](const SceneObject& hit) { return !hit.IsWithin(Object()) && !IsSaid(&hit); });
}

IconController* IconController::OtherItemAt(Vec2 place) const {
    const SceneObject* hit = Below(place);
    auto* other = hit ? hit->GetInParents<IconController>() : nullptr;
    return other && other->_isReadyToDrag && !other->_isDragging ? other : nullptr;
}

// A press that puts a line away tells it where to go only if something there could want it.
bool IconController::IsOnlyForWords(Vec2 place) const {
    if (!IsSaid(Pointer::Get().Hovered())) return false;
    const bool isOnLine = InterfaceController::Bbt()->Object().Need<UiRect>().Contains(place);
    const auto* wanting = Pointer::Get().HitAt(place, [](const SceneObject& hit) { return CouldReact(hit); });
    return isOnLine || (!wanting && !OtherItemAt(place) && !WayBackAt(place));
}

// Only while it waits for the next press.
bool IconController::CanBeClosed() const { return _drag.IsRunning() && DragDropHelpMethods::IsUnheld(); }

void IconController::UpdateObjectPosition() {
    Highlight(false, Object());
    Object().SetPosition(DragDropHelpMethods::GetPointerPosition());
}

void IconController::OnTriggerEnter(const Contact& contact) {
    SceneObject& other = contact.other.Object();
    const bool isKnown = std::find(_intersections.begin(), _intersections.end(), &other) != _intersections.end();
    if (CouldReact(other) && !isKnown && !PlayerInfo::Instance->ActiveNote) _intersections.emplace_back(other);
}

void IconController::OnTriggerExit(const Contact& contact) {
    std::erase(_intersections, Ref<SceneObject>(contact.other.Object()));
}

// ---- put down

// Else whoever still held an item as the talk began didn't mean it for that.
static bool DoesTalkWantSomething() {
    const auto wants = World::Get().FindAll<OnDropEvent>();
    return std::ranges::any_of(wants, [](const OnDropEvent* drop) { return drop->IsInZoneOrDialogue(); });
}

// What it touched first answers first: it wants the item, leads to where it is wanted, or refuses it. Not while the
// game stands still: then the same press has opened the map or the options, and what the item would set going there
// could never end.
void IconController::CheckStopDrag(DRAGTYPE type) {
    if (TimeManager::Pause()) return DropToInventory();
    const Vec2 here = DragDropHelpMethods::GetPointerPosition();
    if (Button* button = type == DRAGTYPE::LAZYDRAG ? WayBackAt(here) : nullptr) {
        DropToInventory();
        return button->Click();
    }
    if (OpenItemFor()) return;
    Physics::Get().RefreshContacts();  // where it is now, however fast it came
    Ref<OnClickEvent> clicked;
    for (const Ref<SceneObject>& target : std::vector(_intersections)) {
        if (!target) continue;
        if (OpenCloseUpFor(*target)) return;
        if (UseOn(*target) || ReactWrongly(*target)) return;
        const auto* drop = target->Get<OnDropEvent>();
        if (auto* click = drop && IsReachable(*drop) ? target->Get<OnClickEvent>() : nullptr) clicked = click;
    }
    DropToInventory();
    if (!DialogueEvents::IsDialogueActive() || DoesTalkWantSomething()) TellThatItIsOfNoUse(clicked.Get());
    if (type == DRAGTYPE::LAZYDRAG) TakeOtherAt(here);
}

// A tap on another item may have meant only that one. The next press may have come already, and says where to.
void IconController::TakeOtherAt(Vec2 place) const {
    IconController* other = OtherItemAt(place);
    if (!other) return;
    Input& input = Input::Get();
    if (const auto next = UnansweredPresses::Get().Last()) {
        UnansweredPresses::Get().Forget();
        return input.RepeatDrag(input.ToScreen(place), input.ToScreen(next->place));
    }
    other->StartDragging();
    other->Highlight(true, other->Object());
}

// Whoever leaves a place or a close-up with an item in the hand needn't put it down first.
Button* IconController::WayBackAt(Vec2 place) const {
    const SceneObject* hit = Below(place);
    return hit && hit->GetInParents<Closable>() ? hit->GetInParents<Button>() : nullptr;
}

bool IconController::OpenCloseUpFor(SceneObject& target) {
    auto* gate = target.Get<GateToZzController>();
    const bool canOpen = gate && target.IsActiveInHierarchy() && !DialogueEvents::IsDialogueActive();
    ZZController* zone = canOpen ? gate->ZoomZone() : nullptr;
    const bool isWithinReach = zone && (!PlayerInfo::Instance->ActiveZone() || IsGateToInactiveNestedZZ(*zone));
    if (!isWithinReach || !PlaceIn(*zone)) return false;
    gate->Open();
    StartRoutine(ComeAlong(zone));
    return true;
}

// Another item in the bar may be what it belongs to.
bool IconController::OpenItemFor() {
    if (DialogueEvents::IsDialogueActive()) return false;
    const Vec2 here = DragDropHelpMethods::GetPointerPosition();
    for (auto* other : World::Get().FindAll<ComplexIconController>()) {
        const InvZoneController* zone = other->InvZone();
        const bool isHit = (Vec2(other->Object().Position()) - here).Length() < IconRadius;
        if (!isHit || !zone || zone->Object().IsActive() || !PlaceIn(*zone)) continue;
        other->OpenCloseUp();
        StartRoutine(ComeAlong(other->InvZone()));
        return true;
    }
    return false;
}

bool IconController::IsGateToInactiveNestedZZ(const ZZController& zz) const {
    const Ref<ZoneControllerBase> open = ZZController::OnTop();
    return dynamic_cast<const NestedZoneController*>(&zz) && !zz.Object().IsActive() && zz.Gate() &&
           zz.Gate()->IsWithin(open->Object());
}

SceneObject* IconController::PlaceIn(const ZoneControllerBase& closeUp) const {
    for (const Ref<SceneObject>& action : closeUp.ActionsInZone()) {
        const auto* drop = action && action->IsActive() ? action->Get<OnDropEvent>() : nullptr;
        if (drop && drop->InvObj() && drop->InvObj()->FileName() == Object().Name()) return action.Get();
    }
    return nullptr;
}

// Whoever has dropped it on the right thing has said enough: it isn't to be dragged there once more. Only what lies in
// yet another close-up has still to be found.
Routine IconController::ComeAlong(Ref<ZoneControllerBase> closeUp) {
    InputLock::Token lock = InputLock::Get().Take(this);
    bool isOpen = false;
    const Subscription opening = closeUp->OnOpen().Listen([&isOpen] { isOpen = true; });
    while (!isOpen && closeUp && closeUp->Object().IsActive()) co_await NextFrame();
    const Ref<SceneObject> place = isOpen && closeUp ? PlaceIn(*closeUp) : nullptr;
    const bool isInReach = place && place->IsActiveInHierarchy();
    if (isInReach) co_await Tween::Move(Object(), place->Position(), WayIntoCloseUp);
    lock.Release();
    if (!isInReach || !place || !UseOn(*place)) DropToInventory();
}

bool IconController::UseOn(SceneObject& target) {
    auto* drop = target.Get<OnDropEvent>();
    if (!drop || !IsReachable(*drop) || !target.IsActiveInHierarchy()) return false;
    if (!drop->InvObj() || drop->InvObj()->FileName() != Object().Name()) return false;
    const StepList& steps = drop->ActionSteps();
    if (Executor::IsTooEarly(steps)) return Executor::GetIndexOfAvailableStep(steps) != -1 && Answer(steps, target);

    target.SetActive(false);
    if (_numberOfUses == 1)
        Delete(*drop);
    else
        HandleMultipleUses(*drop);
    const auto end = [icon = Ref<IconController>(this), item = Object().Name(), uses = _numberOfUses,
                      isOver = std::make_shared<bool>()](bool isUsed) {
        if (std::exchange(*isOver, true)) return;
        if (icon) --icon->_usesUnderWay;
        if (isUsed && uses != 1) CountUse(item, uses);
    };
    const auto saved = std::make_shared<const Subscription>(
        PlayerInfo::Instance->OnEventSaved.Listen([end, event = target.Name()](const std::string& done) {
            if (done != event) return;
            end(true);
            SaverAdapter::Save();
        }));
    Executor::Execute(steps, target, [used = Ref<OnDropEvent>(drop), end, saved] {
        end(bool(used));
        if (used) used->DropSuccess();
        SaverAdapter::Save();
    });
    KeepBarOut(false);
    return true;
}

bool IconController::ReactWrongly(SceneObject& target) {
    const auto wrongEvents = target.GetAll<OnWrongDropEvent>();
    const auto own = std::find_if(wrongEvents.begin(), wrongEvents.end(), [this](const OnWrongDropEvent* wrong) {
        return wrong->WrongInvObj() && wrong->WrongInvObj()->FileName() == Object().Name();
    });
    const bool isMeant = own != wrongEvents.end() && IsReachable(**own) && target.IsActiveInHierarchy();
    return isMeant && Answer((*own)->ActionSteps(), target);
}

// The player keeps what is wrong there, or comes too early.
bool IconController::Answer(const StepList& steps, SceneObject& target) {
    DropToInventory();
    Executor::Execute(steps, target);
    return true;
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

// ---- used

// A use counts when its event is saved or its steps have run: one that is broken off before can be tried again.
void IconController::HandleMultipleUses(OnDropEvent& drop) {
    const std::string& item = Object().Name();
    const int usesLeft = SaverAdapter::GetInt(UsesKey(item), _numberOfUses) - ++_usesUnderWay;
    if (usesLeft == 0 || drop.DoNotReturnInvToInventoryNow()) return Delete(drop);
    KeepBarOut(true);
    DropToInventory();
}

void IconController::Delete(OnDropEvent& drop) {
    _isDragging = false;
    Object().SetParent(std::exchange(_startParent, nullptr).Get());
    StopAllRoutines();
    Inventory::Instance->DeleteItemFromInventory(Object(), &drop);
}

// ---- back into the bar

void IconController::DropToInventory() {
    _drag.Stop();
    Highlight(false, Object());
    StartRoutine(FlyBack());
}

Routine IconController::FlyBack() {
    auto& image = Object().Need<Image>();
    Scale(DOWNSCALE_VALUE);
    Object().Get<Collider2D>()->SetEnabled(false);
    image.SetRaycastTarget(false);
    while (_startParent && !DragDropHelpMethods::AreVectorsEqual(Object().Position(), _startParent->Position())) {
        const Vec2 place = Object().Position();
        Object().SetPosition(
            Helpers::MoveTowards(place, _startParent->Position(), FlyBackSpeed * Clock::Get().Delta()));
        co_await NextFrame();
    }
    Object().SetParent(std::exchange(_startParent, nullptr).Get());
    Object().SetLocalPosition({});
    image.SetRaycastTarget(true);
    _isDragging = false;
    KeepBarOut(false);
}

void IconController::OnDisabled() {
    IconControllerBase::OnDisabled();
    if (std::exchange(_isDragging, false)) KeepBarOut(false);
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
    if (IsReadyToDrag()) Inventory::Instance->SetPlusActive(Object());
}

void MultiIconController::ShowCounter() {
    const bool isComplete = _counter >= _partCount;
    SetReadyToDrag(isComplete);
    if (!_text) return;
    _text->Object().SetActive(!isComplete);
    _text->SetText(std::to_string(_counter) + "/" + std::to_string(_partCount));
}

REGISTER_COMPONENT(IconController);
REGISTER_COMPONENT(MultiIconController);
