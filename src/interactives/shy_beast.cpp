#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interactives/looks_stage.h"
#include "kits/sounds.h"

namespace InteractivesLibrary::InteractiveCode {

struct State : IMgStageState {
    List<int> Positions;  // the variant that each wheel shows
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Wheels side by side, each with its variants as children. A press rolls the next one down into sight.
class InteractiveCode final : public LooksStage<State, &State::Positions> {
    using Looks = LooksStage<State, &State::Positions>;
    BOOST_DESCRIBE_CLASS(InteractiveCode, (Looks), (), (),
                         (_objectsToClick, _rightOrder, _defaultOrder, _scrollTime, _scrollSound))

public:
    State GetDefaultState() override { return {.Positions = _defaultOrder}; }
    void UpdateState(const State& state) override {
        for (int wheel = 0; wheel < static_cast<int>(_objectsToClick.size()); ++wheel)
            for (int variant = 0; variant < Count(wheel); ++variant) {
                SceneObject& look = *LooksOf(wheel)[variant];
                look.SetLocalPosition({});
                look.SetActive(variant == state.Positions[wheel]);
            }
    }

protected:
    std::vector<Ref<PointerEventsHandler>> Dials() const override { return _objectsToClick; }
    std::vector<Ref<SceneObject>> LooksOf(int wheel) const override {
        const auto& variants = _objectsToClick[wheel]->Object().Children();
        return {variants.begin(), variants.end()};
    }
    std::vector<int> Targets() const override { return _rightOrder; }
    Routine ShowTurn(int wheel, int steps) override {
        PlayIfSet(_scrollSound);
        const float height = _objectsToClick[wheel]->Object().Need<UiRect>().Size().y;
        SceneObject &leaves = *LooksOf(wheel)[Value(wheel)],
                    &comes = *LooksOf(wheel)[StepOver(wheel, Value(wheel), steps)];
        comes.SetActive(true);
        comes.SetLocalPosition({0, height});
        Tween::MoveLocalY(leaves, -height, _scrollTime).TiedTo(Object());
        co_await Tween::MoveLocalY(comes, 0, _scrollTime).TiedTo(Object());
        leaves.SetActive(false);
    }

private:
    List<Ref<PointerEventsHandler>> _objectsToClick;  // the wheels
    List<int> _rightOrder, _defaultOrder;             // the variant of each
    float _scrollTime = 0.3f;
    Asset<AudioClip> _scrollSound;
};

REGISTER_COMPONENT(InteractiveCode);

}  // namespace InteractivesLibrary::InteractiveCode
