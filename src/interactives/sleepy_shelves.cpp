#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/lit_swap_stage.h"
#include "scenes/actions/executor.h"

namespace {

struct RowState : IMgStageState {
    List<int> Places;  // of each object
};
BOOST_DESCRIBE_STRUCT(RowState, (), (Places))

// Two of a row trade places, until each stands on its own. Who does looks different, and stays there.
class InteractiveBasicSwapper : public LitSwapStage<RowState> {
    using Swapping = LitSwapStage<RowState>;
    BOOST_DESCRIBE_CLASS(InteractiveBasicSwapper, (Swapping), (), (),
                         (_activeObjects, _order, _incorrectSprite, _correctSprite, _selectSound, _swapSound))

public:
    void Init() override {
        Swapping::Init();
        _state = GetDefaultState();  // it is seen before its turn comes
        UpdateState(_state);
    }
    RowState GetDefaultState() override {
        RowState state{.Places = std::vector<int>(_order.size())};
        for (int place = 0; place < static_cast<int>(_order.size()); ++place) state.Places[_order[place]] = place;
        return state;
    }
    bool IsValid(const RowState& state) const override { return IsArrangement(state.Places); }

protected:
    const List<Ref<PointerEventsHandler>>& Pieces() const override { return _activeObjects; }
    int PlaceIn(const RowState& state, int object) const override { return state.Places[object]; }
    void Put(int object, int place) override { _state.Places[object] = place; }
    bool IsFixed(int object) const override { return IsRight(object); }
    void ShowRight(int object, bool isRight) override {
        _activeObjects[object]->Object().Need<Image>().SetSprite((isRight ? _correctSprite : _incorrectSprite)[object]);
    }
    const Asset<AudioClip>& PickSound() const override { return _selectSound; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSound; }

    List<Ref<PointerEventsHandler>> _activeObjects;  // each belongs on the place of its number

private:
    List<int> _order;  // who stands on each place at the start
    List<Asset<Sprite>> _incorrectSprite, _correctSprite;
    Asset<AudioClip> _selectSound, _swapSound;
};

// A swap that helps nobody is remarked upon.
class InteractiveBasicSwapperWithWrongSteps final : public InteractiveBasicSwapper {
    BOOST_DESCRIBE_CLASS(InteractiveBasicSwapperWithWrongSteps, (InteractiveBasicSwapper), (), (), (_wrongOrderSteps))

protected:
    Routine Exchange(int first, int second) override {
        co_await InteractiveBasicSwapper::Exchange(first, second);
        if (IsRight(first) || IsRight(second)) co_return;
        for (const int object : {first, second})
            Tween::PunchAngle(_activeObjects[object]->Object(), 8, 0.5f).TiedTo(Object());
        co_await Executor::Execute(_wrongOrderSteps, Object());
    }

private:
    StepList _wrongOrderSteps;
};

// These can still be moved once they stand right, and both shine on their way.
class InteractiveCreatures final : public InteractiveBasicSwapper {
    BOOST_DESCRIBE_CLASS(InteractiveCreatures, (InteractiveBasicSwapper), (), (), ())

protected:
    bool IsFixed(int) const override { return false; }
    Routine Travel(const std::vector<Move>& moves) override {
        for (const Move& move : moves) Shine(move.piece, true);
        co_await InteractiveBasicSwapper::Travel(moves);
        for (const Move& move : moves) Shine(move.piece, false);
    }

private:
    void Shine(int object, bool isOn) {
        _activeObjects[object]->Object().Need<MG::SelectionController>().SetSelected(isOn, true);
    }
};

REGISTER_COMPONENT(InteractiveBasicSwapper);
REGISTER_COMPONENT(InteractiveBasicSwapperWithWrongSteps);
REGISTER_COMPONENT(InteractiveCreatures);

}  // namespace
