#include "minigames/lamp_figures/lamp_figures.h"

#include "engine/reflection/register.h"
#include "kits/kept_focus.h"
#include "kits/objects_of.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::SkeletonArms {

// ---- lamps and places

bool MmgSkeletonarmsChain::Likes(const SceneObject& item) const { return IndexOf(_targetItems, &item) != -1; }

void MmgSkeletonarmsChain::ConnectNewItem(const SceneObject& item) {
    const bool isRight = Likes(item);
    if (_isRightItemConnected == isRight) return;
    Tween::Fade(OwnPicture(Object()), isRight ? 1 : 0, _isRightItemConnected ? 0.5f : 0);
    _isRightItemConnected = isRight;
}

bool MmgSkeletonarmsSlot::IsRightFor(const SceneObject& item) const {
    return std::all_of(_connectedChains.begin(), _connectedChains.end(),
                       [&](const auto& chain) { return chain->Likes(item); });
}

void MmgSkeletonarmsSlot::PlaceNewItem(SceneObject& item) const {
    PutOn(item, Object());
    for (const auto& chain : _connectedChains) chain->ConnectNewItem(item);
}

// ---- the state

void MmgSkeletonarmsStage::Init() {
    Arranging::Init();
    ShineByFirstChild(_items);
    _liveInSlots = std::ranges::all_of(_items, [this](const auto& item) {
        return std::ranges::any_of(_slots, [&](const auto& slot) { return item->Parent() == &slot->Object(); });
    });
    _slotsDifferInSize = DifferInSize(ObjectsOf(_slots));
    _presses = TellNumbers(HandlersOfPieces(), &PointerEventsHandler::OnMouseClick, [this](int item) { Click(item); });
}

// Whoever has to make room goes where the other one comes from.
State MmgSkeletonarmsStage::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < std::ssize(_slots); ++i)
        if (const SceneObject* item = _slots[i]->GetWinItem())
            std::swap(state.Slots[IndexOf(_items, item)], state.Slots[IndexOf(state.Slots, i)]);
    return state;
}

bool MmgSkeletonarmsStage::IsValid(const State& state) const {
    return state.Slots.size() == _items.size() && IsArrangement(state.Slots);
}

void MmgSkeletonarmsStage::Lay(int piece, int place) {
    if (_liveInSlots) _items[piece]->SetParent(&_slots[place]->Object());
    _slots[place]->PlaceNewItem(*_items[piece]);
    if (_slotsDifferInSize) _items[piece]->SetLocalScale(SizeIn(_slots[place]->Object(), *_items[piece]));
    Select(piece, false);
}

// ---- play

void MmgSkeletonarmsStage::Click(int piece) {
    if (_clicks.IsNew(_items[piece].Get())) Press(piece);
}

void MmgSkeletonarmsStage::Select(int piece, bool isSelected) { ShowAsPicked(*_items[piece], isSelected, true); }

Routine MmgSkeletonarmsStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(_clickAudio);
    Select(piece, isPicked);
    co_return;
}

Routine MmgSkeletonarmsStage::Exchange(int first, int second) {
    PlayIfSet(_clickAudio);
    PlayIfSet(_swapAudio);
    Select(first, false);
    co_await Arranging::Exchange(first, second);
}

}  // namespace MG::SkeletonArms

REGISTER_COMPONENT(MG::SkeletonArms::MmgSkeletonarmsChain);
REGISTER_COMPONENT(MG::SkeletonArms::MmgSkeletonarmsSlot);
REGISTER_COMPONENT(MG::SkeletonArms::MmgSkeletonarmsStage);
