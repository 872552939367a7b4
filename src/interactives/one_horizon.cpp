#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/lit_swap_stage.h"

#include <algorithm>

namespace Interactive::Swapper {

namespace {

struct SwapperState : IMgStageState {
    List<int> ObjectsState;  // the slot in which each stands
};
BOOST_DESCRIBE_STRUCT(SwapperState, (), (ObjectsState))

class InteractiveSwapperObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveSwapperObject, (PointerEventsHandler), (), (), ())
};

// Each object has its own slot, where the close-up shows it. Two of them trade places, until all are at home.
class InteractiveSwapper final : public LitSwapStage<SwapperState> {
    using Swapping = LitSwapStage<SwapperState>;
    BOOST_DESCRIBE_CLASS(InteractiveSwapper, (Swapping), (), (),
                         (_winOrder, _defaultOrder, _selectSound, _deSelectSound, _swapSound))

public:
    SwapperState GetDefaultState() override {
        SwapperState state;
        for (const auto& object : _winOrder) state.ObjectsState.push_back(IndexOf(_defaultOrder, object.Get()));
        return state;
    }
    bool IsValid(const SwapperState& state) const override { return IsArrangement(state.ObjectsState); }

    // Who is chosen already only needs the one in its place.
    std::vector<SceneObject*> GetHintObject() override {
        if (Picked() == -1 || IsRight(Picked())) return Swapping::GetHintObject();
        return {&_winOrder[PieceOn(Picked())]->Object()};
    }

protected:
    const List<Ref<PointerEventsHandler>>& Pieces() const override { return _winOrder; }
    int PlaceIn(const SwapperState& state, int object) const override { return state.ObjectsState[object]; }
    void Put(int object, int slot) override { _state.ObjectsState[object] = slot; }
    const Asset<AudioClip>& PickSound() const override { return Picked() == -1 ? _deSelectSound : _selectSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }

private:
    List<Ref<PointerEventsHandler>> _winOrder, _defaultOrder;  // by slots, solved and at the start
    Asset<AudioClip> _selectSound, _deSelectSound, _swapSound;
};

REGISTER_COMPONENT(InteractiveSwapperObject);
REGISTER_COMPONENT(InteractiveSwapper);

}  // namespace

}  // namespace Interactive::Swapper
