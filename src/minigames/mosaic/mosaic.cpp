#include "minigames/mosaic/mosaic.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/raised.h"

void MgFloormosaicItem::OnPointerDown(const PointerEvent&) {
    if (_stage) _stage->OnItemClick(*this);
}

void MgFloormosaicItem::UpdateSelectLights(bool isVisible, bool isWithAnimation) {
    const bool isLit = isVisible != _isInversedSelectLights;
    for (const auto& light : _selectLights) FadeLight(light, isLit, isWithAnimation ? LIGHTS_ANIMATION_TIME : 0);
}

// ---- the state

void MgFloormosaicStage::Init() {
    for (const auto& item : _items) item->Init(*this);
}

MgFloormosaicState MgFloormosaicStage::StateBy(const Ref<MgFloormosaicSlot>& (MgFloormosaicItem::*slot)() const) const {
    State state;
    for (const auto& item : _items) state.FloormosaicState.push_back(IndexOf(_slots, ((*item).*slot)().Get()));
    return state;
}

MgFloormosaicState MgFloormosaicStage::GetDefaultState() { return StateBy(&MgFloormosaicItem::StartSlot); }

MgFloormosaicState MgFloormosaicStage::GetSolvedState() const { return StateBy(&MgFloormosaicItem::WinSlotForSkip); }

bool MgFloormosaicStage::IsValid(const State& state) const {
    return state.FloormosaicState.size() == _items.size() &&
           IsArrangement(state.FloormosaicState, static_cast<int>(_slots.size()));
}

void MgFloormosaicStage::ShowState(const State&) {
    for (std::size_t i = 0; i < _items.size(); ++i) {
        PutOn(_items[i]->Object(), PlaceOf(i));
        _items[i]->UpdateSelectLights(false, false);
    }
}

bool MgFloormosaicStage::CheckWin() {
    for (std::size_t i = 0; i < _items.size(); ++i) {
        const int color = _items[i]->ColorID();
        if (color == -1 || color != _slots[_state.FloormosaicState[i]]->ColorID()) return false;
    }
    return true;
}

// ---- play

void MgFloormosaicStage::OnItemClick(const MgFloormosaicItem& item) { BeginPress(IndexOf(_items, &item)); }

Routine MgFloormosaicStage::ShowPicked(int piece, bool isPicked) {
    _items[piece]->UpdateSelectLights(isPicked, true);
    co_await Seconds(MgFloormosaicItem::LIGHTS_ANIMATION_TIME);
}

Routine MgFloormosaicStage::Exchange(int first, int second) {
    co_await ShowPicked(second, true);
    std::swap(_state.FloormosaicState[first], _state.FloormosaicState[second]);
    RaiseStateUpdateEvent();
    const auto isItem = [](const SceneObject& object) { return object.Get<MgFloormosaicItem>() != nullptr; };
    for (const int item : {first, second}) {  // the one pressed last travels on top
        RaiseAmong(_items[item]->Object(), isItem);
        _items[item]->UpdateSelectLights(false, true);
        SendTo(_items[item]->Object(), PlaceOf(item), MgFloormosaicItem::MOVE_ANIMATION_TIME);
    }
    co_await Seconds(MgFloormosaicItem::MOVE_ANIMATION_TIME);
}

REGISTER_COMPONENT(MgFloormosaicSlot);
REGISTER_COMPONENT(MgFloormosaicItem);
REGISTER_COMPONENT(MgFloormosaicStage);
