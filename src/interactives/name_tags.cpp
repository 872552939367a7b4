#include "core/own_size.h"
#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/raised.h"
#include "kits/sounds.h"
#include "kits/stages/asks_for_win.h"
#include "kits/stages/begins_anew.h"
#include "kits/swap_stage.h"

#include <algorithm>

namespace Interacitve {

// It grows a little while it is chosen.
class InteractiveSwapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveSwapItem, (PointerEventsHandler), (), (), (_rightPosition, _currentPosition))

public:
    int RightPosition() const { return _rightPosition; }
    int CurrentPosition() const { return _currentPosition; }  // at the start
    Tween Swell(bool isSelected) {
        return Tween::Scale(Object(), OwnSize(Object()) * (isSelected ? 1.1f : 1), 0.1f).TiedTo(Object());
    }

private:
    int _rightPosition = 0, _currentPosition = 0;
};

struct SwapState : IMgStageState {
    List<int> Positions;  // of each item
};
BOOST_DESCRIBE_STRUCT(SwapState, (), (Positions))

// Two items fade out, and come back in each other's place. Meanwhile another one can be chosen. It is won by a swap, at
// once.
class InteractiveSwap final : public SwapStage<SwapState, InteractiveSwapItem>,
                              public IMgAsksForWin,
                              public IMgBeginsAnew {
    using Swapping = SwapStage<SwapState, InteractiveSwapItem>;
    BOOST_DESCRIBE_CLASS(InteractiveSwap, (Swapping), (OnClickObject), (), (_activeObjects, _selectSound, _swapSound))

public:
    void Init() override {  // those that don't say where they stand are listed so
        std::ranges::stable_sort(_activeObjects, {}, [](const auto& item) { return item->CurrentPosition(); });
        Swapping::Init();
    }
    SwapState GetDefaultState() override { return {.Positions = InOrder(_activeObjects.size())}; }
    bool IsValid(const SwapState& state) const override { return IsArrangement(state.Positions); }

    void OnClickObject(InteractiveSwapItem& item) { ClickOnce(IndexOf(_activeObjects, &item)); }

protected:
    bool LocksInput() const override { return false; }
    Routine Run() override {  // the game may have ended before what its last swap brought was saved
        if (CheckWin() && _state.Positions != GetDefaultState().Positions) Complete();
        co_return;
    }
    void Click(int item) override {
        if (!_isSwapping) return Swapping::Click(item);
        if (Picked() != -1 && Picked() != item) return;
        const bool isPicked = Picked() == -1;
        Pick(isPicked ? item : -1);
        StartRoutine(ShowPicked(item, isPicked));
    }

    const List<Ref<InteractiveSwapItem>>& Pieces() const override { return _activeObjects; }
    int PlaceIn(const SwapState& state, int item) const override { return state.Positions[item]; }
    void Put(int item, int position) override { _state.Positions[item] = position; }
    bool IsRight(int item) const override { return PlaceOf(item) == _activeObjects[item]->RightPosition(); }

    void ShowState(const SwapState& state) override {
        Swapping::ShowState(state);
        _isSwapping = false;
        for (const auto& item : _activeObjects) item->Object().SetLocalScale(OwnSize(item->Object()));
    }
    Routine ShowPicked(int item, bool isPicked) override {  // nobody has to wait for that
        PlayIfSet(_selectSound);
        _activeObjects[item]->Swell(isPicked);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(_swapSound);
        _activeObjects[first]->Swell(false);
        _isSwapping = true;
        co_await Swapping::Exchange(first, second);
        _isSwapping = false;
    }
    Routine Travel(const std::vector<Move>& moves) override {
        if (_isSwapping) CompleteIfWon();
        return FadeOver(moves, 0.2f);
    }
    void Lay(int item, int position) override {
        Swapping::Lay(item, position);
        const auto isItem = [](const SceneObject& other) { return other.Get<InteractiveSwapItem>() != nullptr; };
        for (int i = static_cast<int>(_activeObjects.size()) - 1; i >= 0; --i)  // the first position is on top
            if (const int there = PieceOn(i); there != -1) RaiseAmong(_activeObjects[there]->Object(), isItem);
    }

private:
    List<Ref<InteractiveSwapItem>> _activeObjects;  // by the positions on which they stand in the scene
    Asset<AudioClip> _selectSound, _swapSound;

    bool _isSwapping = false;
};

REGISTER_COMPONENT(InteractiveSwapItem);
REGISTER_COMPONENT(InteractiveSwap);

}  // namespace Interacitve
