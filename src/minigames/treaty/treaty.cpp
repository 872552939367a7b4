#include "minigames/treaty/treaty.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "kits/base_drag_n_drop.h"
#include "kits/sounds.h"

namespace MG::SecretInformation {

// ---- the state

void MgSecretInformationStage::Init() {
    using Handler = PointerEventsHandler;
    _rotateBtn->OnClick.Add(this, &MgSecretInformationStage::OnRotateBtnClick);
    _backgroundBtn->OnClick.Add(this, &MgSecretInformationStage::OnBackgroundClick);
    Keep(_hears, TellNumbers(_slots, &Handler::OnMouseClick, [this](int slot) { OnSlotClick(slot); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnMouseClick, [this](int item) { OnItemClick(item); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnBeginMouseDrag, [this](int item) { Take(item); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnMouseDrag, [this](int item) { Drag(item); }));
    Keep(_hears, TellNumbers(_items, &Handler::OnEndMouseDrag, [this](int item) { Drop(item); }));
}

void MgSecretInformationStage::UpdateState(const State& state) {
    _selected = _dragged = -1;
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        MgSecretInformationItem& item = *_items[state.Slots[i].ItemIndex];
        item.Object().SetParent(_piecesRoot.Get());
        PutOn(item.Object(), {PlaceOn(_slots[i]->Object(), item.Object()).position, _slots[i]->AngleFor(item)});
    }
    ShowCarried();
}

bool MgSecretInformationStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_slots.size()); ++i)
        if (!IsCorrect(i)) return false;
    return _selected == -1;
}

void MgSecretInformationStage::ShowCarried() {
    _rotateBtn->SetInteractable(_selected != -1);
    _backgroundBtn->SetInteractable(_selected != -1);
}

// ---- play

void MgSecretInformationStage::OnSlotClick(int slot) {
    if (!IsActiveStage()) return;
    if (_selected == -1) {
        if (!IsCorrect(slot)) Play(Lift(slot));
    } else if (slot == _selected || !IsCorrect(slot)) {
        Play(_slots[slot]->IsRotatedCorrectly(*_items[Carried()]) ? Lay(slot) : Refuse());
    }
}

void MgSecretInformationStage::OnBackgroundClick() {
    if (IsActiveStage() && _selected != -1 && _slots[_selected]->IsRotatedCorrectly(*_items[Carried()]))
        Play(Lay(_selected));
}

void MgSecretInformationStage::OnRotateBtnClick() {
    if (IsActiveStage() && _selected != -1) Play(Turn());
}

Tween MgSecretInformationStage::ToTurntable(int item) {
    SceneObject& object = _items[item]->Object();
    object.SetParent(_dragRoot.Get());
    return SendTo(object, {{}, object.LocalAngle()}, 0.35f);
}

Routine MgSecretInformationStage::Lift(int slot) {
    PlayIfSet(_itemUpSfx);
    _selected = slot;
    ShowCarried();
    co_await ToTurntable(Carried());
}

// Into its own slot, and all is quiet again; or into another one, whose piece comes in its stead.
Routine MgSecretInformationStage::Lay(int slot) {
    PlayIfSet(_itemDownSfx);
    SceneObject& item = _items[Carried()]->Object();
    item.SetParent(_piecesRoot.Get());
    item.SetAsLastSibling();
    const Place place{PlaceOn(_slots[slot]->Object(), item).position, item.LocalAngle()};
    if (slot == _selected) {
        _selected = -1;
        ShowCarried();
    } else {
        std::swap(_state.Slots[slot], _state.Slots[_selected]);
        RaiseStateUpdateEvent();
        PlayIfSet(_itemUpSfx);
        ToTurntable(Carried());
    }
    co_await SendTo(item, place, 0.35f);
}

Routine MgSecretInformationStage::Refuse() {
    PlayIfSet(_refusalSfx);
    co_await Tween::PunchAngle(_items[Carried()]->Object(), 9, 0.3f).TiedTo(Object());
}

Routine MgSecretInformationStage::Turn() {
    SceneObject& item = _items[Carried()]->Object();
    co_await Tween::TurnLocal(item, item.LocalAngle() + _deltaRotation, 0.25f).TiedTo(Object());
}

// ---- or it is carried there

void MgSecretInformationStage::Take(int item) {
    const int slot = _state.SlotOf(item);
    if (!IsActiveStage() || (_selected == -1 ? IsCorrect(slot) : slot != _selected)) return;
    if (_selected == -1) PlayIfSet(_itemUpSfx);
    _selected = slot;
    _dragged = item;
    ShowCarried();
    SceneObject& object = _items[item]->Object();
    object.SetParent(_dragRoot.Get());
    _hold = object.Position() - BaseDragNDrop::GetMousePos();
}

void MgSecretInformationStage::Drag(int item) {
    if (item == _dragged) _items[item]->Object().SetPosition(BaseDragNDrop::GetMousePos() + _hold);
}

void MgSecretInformationStage::Drop(int item) {
    if (item != _dragged) return;
    _dragged = -1;
    if (!IsActiveStage()) return;
    const Vec2 place = _items[item]->Object().Position();
    for (int i = 0; i < static_cast<int>(_slots.size()); ++i) {
        const bool isOpen = i == _selected || !IsCorrect(i);
        if (!isOpen || (Vec2(_slots[i]->Object().Position()) - place).Length() > REACH) continue;
        if (_slots[i]->IsRotatedCorrectly(*_items[item])) return Play(Lay(i));
        PlayIfSet(_refusalSfx);
    }
    Play(BackToTurntable());
}

void MgSecretInformationStage::PutBack() {
    if (_dragged == -1) return;
    SceneObject& item = _items[std::exchange(_dragged, -1)]->Object();
    PutOn(item, {{}, item.LocalAngle()});
}

Routine MgSecretInformationStage::BackToTurntable() { co_await ToTurntable(Carried()); }

}  // namespace MG::SecretInformation

REGISTER_COMPONENT(MG::SecretInformation::MgSecretInformationStage);
