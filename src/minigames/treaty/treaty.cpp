#include "minigames/treaty/treaty.h"

#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::SecretInformation {

// ---- the state

void MgSecretInformationStage::Init() {
    const auto isItem = [](const SceneObject& other) { return other.Get<MgSecretInformationItem>() != nullptr; };
    for (const auto& item : _items) _covers.emplace_back(CoverOf(item->Object(), isItem));
    using Handler = PointerEventsHandler;
    if (_rotateBtn) _rotateBtn->OnClick.Add(this, &MgSecretInformationStage::OnRotateBtnClick);
    if (_backgroundBtn) _backgroundBtn->OnClick.Add(this, &MgSecretInformationStage::OnBackgroundClick);
    Keep(_hears, TellNumbers(_slots, &Handler::OnMouseClick, [this](int slot) { OnSlotClick(slot); }));
    Keep(_hears, TellNumbers(_slots, &Handler::OnBeginMouseDrag, [this](int slot) { BeginDrag(slot); }));
    Keep(_hears, TellNumbers(_slots, &Handler::OnEndMouseDrag, [this](int) { EndDrag(); }));
    // A piece may lie over its slot.
    Keep(_hears, TellNumbers(_items, &Handler::OnMouseClick, [this](int item) { OnSlotClick(_state.SlotOf(item)); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnBeginMouseDrag, [this](int item) { BeginDrag(_state.SlotOf(item)); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnEndMouseDrag, [this](int) { EndDrag(); }));
}

void MgSecretInformationStage::UpdateState(const State&) {
    for (int i = 0; i < std::ssize(_slots); ++i) {
        MgSecretInformationItem& item = ItemIn(i);
        item.Object().SetLocalAngle(_slots[i]->AngleFor(item));
        LayDown(item, i);
    }
    _selected = -1;
    ShowSelected();
}

bool MgSecretInformationStage::CheckWin() {
    for (int i = 0; i < std::ssize(_slots); ++i)
        if (!IsCorrect(i)) return false;
    return _selected == -1;
}

void MgSecretInformationStage::ShowSelected() {
    const bool isCarrying = _selected != -1;
    for (const auto& button : {_rotateBtn, _backgroundBtn})
        if (button) Appear(button)->SetInteractable(isCarrying);
    for (int i = 0; i < std::ssize(_slots); ++i) _slots[i]->SetCorrectState(i != _selected && IsCorrect(i));
    if (!isCarrying)
        _hidden.reset();
    else if (!_hidden)
        _hidden.emplace();
}

void MgSecretInformationStage::OnReset() {
    if (_selected != -1) PlayIfSet(_itemDownSfx);
}

void MgSecretInformationStage::OnDisabled() {
    StageShell::OnDisabled();
    _hidden.reset();
}

// ---- play

void MgSecretInformationStage::OnSlotClick(int slot) {
    if (!IsActiveStage()) return;
    if (_selected == -1) {
        if (IsCorrect(slot)) return;
        PlayIfSet(_itemUpSfx);
        _selected = slot;
        TakeUp(ItemIn(slot));
        ShowSelected();
    } else if (!_slots[slot]->IsRotatedCorrectly(ItemIn(_selected)) || (slot != _selected && IsCorrect(slot))) {
        Play(Refuse());
    } else if (slot == _selected) {
        LayBack();
    } else {
        Exchange(slot);
    }
}

void MgSecretInformationStage::OnBackgroundClick() {
    if (_selected != -1) OnSlotClick(_selected);
}

void MgSecretInformationStage::OnRotateBtnClick() {
    if (IsActiveStage() && _selected != -1) Play(Turn());
}

Routine MgSecretInformationStage::Turn() {
    SceneObject& item = ItemIn(_selected).Object();
    co_await Tween::TurnLocal(item, item.LocalAngle() + _deltaRotation, 0.25f).TiedTo(Object());
}

// It lies neither there nor so.
Routine MgSecretInformationStage::Refuse() {
    PlayIfSet(_refusalSfx);
    co_await Tween::PunchAngle(ItemIn(_selected).Object(), 12, 0.35f).TiedTo(Object());
}

// Its piece is carried next.
void MgSecretInformationStage::Exchange(int slot) {
    LayDown(ItemIn(_selected), slot);
    std::swap(_state.Slots[slot], _state.Slots[_selected]);
    RaiseStateUpdateEvent();
    PlayIfSet(_itemDownSfx);
    PlayIfSet(_itemUpSfx);
    TakeUp(ItemIn(_selected));
    ShowSelected();
}

void MgSecretInformationStage::LayBackAsBefore() {
    ItemIn(_selected).Object().SetLocalAngle(_slots[_selected]->AngleFor(ItemIn(_selected)));
    LayBack();
}

void MgSecretInformationStage::LayBack() {
    PlayIfSet(_itemDownSfx);
    LayDown(ItemIn(_selected), _selected);
    _selected = -1;
    ShowSelected();
    CompleteIfWon();
}

// ---- what is carried, as large as its parent says

// Otherwise nothing below it could be pressed.
static void LetThePointerThrough(SceneObject& piece, bool isCarried) {
    auto* group = piece.Get<CanvasGroup>();
    (group ? *group : piece.AddComponent<CanvasGroup>()).SetBlocksRaycasts(!isCarried);
}

void MgSecretInformationStage::TakeUp(MgSecretInformationItem& item) {
    _behind = Vec2(item.Object().Position()) - Input::Get().Position();
    item.Object().SetParent(Appear(_dragRoot).Get(), Keep::LocalPlace);
    LetThePointerThrough(item.Object(), true);
}

void MgSecretInformationStage::LayDown(MgSecretInformationItem& item, int slot) {
    SceneObject& object = item.Object();
    object.SetParent(Appear(_piecesRoot).Get(), Keep::LocalPlace);
    if (const auto& cover = _covers[IndexOf(_items, &item)]) LieBelow(object, *cover);
    LetThePointerThrough(object, false);
    PutOn(object, {PlaceOn(_slots[slot]->Object(), object).position, object.LocalAngle()});
}

void MgSecretInformationStage::OnLateUpdate() {
    constexpr float CatchesUp = 0.06f;     // seconds
    constexpr Vec2 BesideAFinger{26, 44};  // or it would hide what was just laid there
    if (_selected == -1 || TimeManager::Pause()) return;
    _behind = _behind * std::max(0.0f, 1 - Clock::Get().Delta() / CatchesUp);
    const Vec2 hand = Input::Get().Position() + (Input::Get().IsTouch() ? BesideAFinger : Vec2());
    ItemIn(_selected).Object().SetPosition(hand + _behind);
}

// It can also be led there with the button held. A hand that isn't steady only takes it up. Whoever drags another one
// than the finger has left in the air means that.
void MgSecretInformationStage::BeginDrag(int slot) {
    if (_selected != -1) {
        if (!_isPressedApart || slot == _selected || IsCorrect(slot) || !IsActiveStage()) return;
        LayBackAsBefore();
    }
    _takenAt = Input::Get().Position();
    OnSlotClick(slot);
}

void MgSecretInformationStage::EndDrag() {
    constexpr float Steady = 40;
    const std::optional<Vec2> taken = std::exchange(_takenAt, {});
    const bool isOnlyTaken = taken && (Input::Get().Position() - *taken).Length() < Steady;
    if (_selected == -1 || isOnlyTaken || !IsActiveStage()) return;
    const int slot = SlotUnderPointer();
    if (slot == _selected) return LayBackAsBefore();
    if (slot != -1) return OnSlotClick(slot);
    if (!_isTurnPressed && IsTurnUnderPointer()) OnRotateBtnClick();  // else it is a click
}

// The way may begin where it has been turned, too.
void MgSecretInformationStage::OnUpdate() {
    if (Input::Get().WasPressed()) {
        _isLedFromBeside = _selected != -1 && SlotUnderPointer() == -1;
        _isPressedApart = _selected != -1 && !IsCarriedAt(Input::Get().Position());
        _isTurnPressed = IsTurnUnderPointer();
    }
    if (Input::Get().WasReleased() && std::exchange(_isLedFromBeside, false)) EndDrag();
}

bool MgSecretInformationStage::IsCarriedAt(Vec2 place) const {
    const auto* picture = ItemIn(_selected).Object().GetInChildren<UiRect>();
    return !picture || picture->WorldBox().Contains(place);
}

bool MgSecretInformationStage::IsTurnUnderPointer() const {
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    return hit && _rotateBtn && hit->IsWithin(_rotateBtn->Object());
}

int MgSecretInformationStage::SlotUnderPointer() const {
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    for (int i = 0; hit && i < std::ssize(_slots); ++i)
        if (hit->IsWithin(_slots[i]->Object()) || hit->IsWithin(ItemIn(i).Object())) return i;
    return -1;
}

}  // namespace MG::SecretInformation

REGISTER_COMPONENT(MG::SecretInformation::MgSecretInformationStage);
