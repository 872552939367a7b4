#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/looks_stage.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace InteractivesLibrary::InteractiveCode {

struct State : IMgStageState {
    List<int> Positions;  // the variant that each wheel shows
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

// Wheels side by side, each with its variants as children. A press brings the next one: it slides down into sight, or
// fades in over the last. They can still be turned once the lock is open.
class InteractiveCode final : public LooksStage<State, &State::Positions> {
    using Looks = LooksStage<State, &State::Positions>;
    BOOST_DESCRIBE_CLASS(InteractiveCode, (Looks), (), (),
                         (_objectsToClick, _rightOrder, _defaultOrder, _scrollTime, _isAlphaMode, _scrollSound))

public:
    void Init() override {
        for (const auto& wheel : _objectsToClick) {  // now: a hint hangs its pointer on the wheel, too
            const auto& variants = wheel->Object().Children();
            _variants.emplace_back(variants.begin(), variants.end());
        }
        Looks::Init();
        for (int wheel = 0; wheel < std::ssize(_objectsToClick); ++wheel)
            _homes.push_back(LookOf(wheel, _defaultOrder[wheel]).LocalPosition());
    }
    State GetDefaultState() override { return {.Positions = _defaultOrder}; }
    void UpdateState(const State& state) override {
        for (int wheel = 0; wheel < std::ssize(_objectsToClick); ++wheel)
            for (int variant = 0; variant < Count(wheel); ++variant) {
                SceneObject& look = LookOf(wheel, variant);
                const bool isShown = variant == state.Positions[wheel];
                look.SetActive(isShown);
                if (_isAlphaMode)
                    CanvasGroup::Of(look).SetAlpha(isShown ? 1 : 0);
                else if (isShown)
                    look.SetLocalPosition(_homes[wheel]);
            }
    }
    bool StaysOpen() const override { return true; }

protected:
    void OnClicked(int wheel) override {
        if (IsUnderWay())
            Press(wheel, 1);
        else if (!IsBusy())
            Play(Turn(wheel, 1));
    }
    std::vector<Ref<PointerEventsHandler>> Dials() const override { return _objectsToClick; }
    std::vector<Ref<SceneObject>> LooksOf(int wheel) const override { return _variants[wheel]; }
    std::vector<int> Targets() const override { return _rightOrder; }

    Routine ShowTurn(int wheel, int steps) override {
        PlayIfSet(_scrollSound);
        SceneObject &leaves = LookOf(wheel, Value(wheel)), &comes = LookOf(wheel, StepOver(wheel, Value(wheel), steps));
        comes.SetActive(true);
        if (_isAlphaMode)
            co_await CrossFade(leaves, comes);
        else
            co_await Slide(leaves, comes, _homes[wheel]);
        leaves.SetActive(false);
    }

private:
    SceneObject& LookOf(int wheel, int variant) const { return *_variants[wheel].at(variant); }
    Routine CrossFade(SceneObject& leaves, SceneObject& comes) {
        Tween::Fade(CanvasGroup::Of(leaves), 0, _scrollTime).TiedTo(Object());
        co_await Tween::Fade(CanvasGroup::Of(comes), 1, _scrollTime).TiedTo(Object());
    }
    Routine Slide(SceneObject& leaves, SceneObject& comes, Vec3 home) {  // askew, from upper right to lower right
        const Vec2 size = SizeOf(_objectsToClick[0]->Object());
        const Vec3 aside(size.x / 4, 0), up(0, size.y + 5);
        comes.SetLocalPosition(home + aside + up);
        Tween::MoveLocal(leaves, home + aside - up, _scrollTime).TiedTo(Object());
        co_await Tween::MoveLocal(comes, home, _scrollTime).TiedTo(Object());
    }

    List<Ref<PointerEventsHandler>> _objectsToClick;  // the wheels
    List<int> _rightOrder, _defaultOrder;             // the variant of each
    float _scrollTime = 0.3f;
    bool _isAlphaMode = false;
    Asset<AudioClip> _scrollSound;

    List<std::vector<Ref<SceneObject>>> _variants;
    List<Vec3> _homes;  // where the variant that is seen lies, unless they fade
};

REGISTER_COMPONENT(InteractiveCode);

}  // namespace InteractivesLibrary::InteractiveCode
