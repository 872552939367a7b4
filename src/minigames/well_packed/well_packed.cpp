#include "minigames/well_packed/well_packed.h"

#include "engine/reflection/register.h"
#include "scenes/actions/pointer_input.h"

namespace MiniGames::mmg_suitcaselock::Scripts {

void MmgSuitcaseLockSwapItem::SetItemState(bool isInPlay) {
    TakePresses(_image ? *_image : Object(), isInPlay);
    if (_correctLight) SetInputStepMethods::SetInput(*_correctLight, false);
    ShowIfSet(_correctLight, nullptr, !isInPlay);
}

void MmgSuitcaseLockStage::Init() {
    for (const SwapItemContainer& place : _swapItemContainers) _items.push_back(place._swapItem);
    Swapping::Init();
}

State MmgSuitcaseLockStage::GetDefaultState() {
    State state;
    for (int i = 0; i < static_cast<int>(_swapItemContainers.size()); ++i)
        state.SwapItemsInfos.push_back({_swapItemContainers[i]._correctContainerIndex, i, i});
    return state;
}

State MmgSuitcaseLockStage::GetSolvedState() const {
    State state = _state;
    for (SwapItemInfo& item : state.SwapItemsInfos) item.CurrentIndex = item.CorrectIndex;
    return state;
}

bool MmgSuitcaseLockStage::IsValid(const State& state) const {
    std::vector<int> places;
    for (int i = 0; i < static_cast<int>(state.SwapItemsInfos.size()); ++i) {
        const SwapItemInfo& item = state.SwapItemsInfos[i];
        if (item.StartIndex != i || item.CorrectIndex != _swapItemContainers[i]._correctContainerIndex) return false;
        places.push_back(item.CurrentIndex);
    }
    return IsArrangement(places);
}

// The picked one shines until it has come.
Routine MmgSuitcaseLockStage::Exchange(int first, int second) {
    PlayIfSet(_swapSound);
    co_await SwapStage::Exchange(first, second);
    Light(first, false, true);
}

}  // namespace MiniGames::mmg_suitcaselock::Scripts

REGISTER_COMPONENT(MiniGames::mmg_suitcaselock::Scripts::MmgSuitcaseLockSwapItem);
REGISTER_COMPONENT(MiniGames::mmg_suitcaselock::Scripts::MmgSuitcaseLockStage);
