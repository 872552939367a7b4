#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/hold_stage.h"
#include "kits/sounds.h"
#include "kits/track.h"

#include <algorithm>
#include <cmath>

namespace {

// Something that is turned by hand: a clock's hand, a needle.
class InteractiveCardinalDirectionsItem final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveCardinalDirectionsItem, (Component), (), (),
                         (_startAngle, _minCorrectAngle, _maxCorrectAngle, _hintGameObject1, _hintGameObject2))

public:
    Event<InteractiveCardinalDirectionsItem&> OnPressed;

    float StartAngle() const { return _startAngle; }
    bool IsCorrect(float angle) const {  // the range may lead across 0
        return _minCorrectAngle <= _maxCorrectAngle ? _minCorrectAngle <= angle && angle <= _maxCorrectAngle
                                                    : angle >= _minCorrectAngle || angle <= _maxCorrectAngle;
    }
    std::vector<SceneObject*> Hint() const { return {_hintGameObject1.Get(), _hintGameObject2.Get()}; }

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    float _startAngle = 90;  // degrees against the clock
    float _minCorrectAngle = 0, _maxCorrectAngle = 0;
    Ref<SceneObject> _hintGameObject1, _hintGameObject2;  // where to take it, and where that belongs
};

struct InteractiveCardinalDirectionsState : IMgStageState {
    List<float> Values;
};
BOOST_DESCRIBE_STRUCT(InteractiveCardinalDirectionsState, (), (Values))

// Each has to point in its direction, one after another: only the first that doesn't can be turned.
class InteractiveCardinalDirections final : public HoldStage<InteractiveCardinalDirectionsState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveCardinalDirections, (HoldStage<InteractiveCardinalDirectionsState>), (), (),
                         (_items, _turnSound))

public:
    void Init() override {
        for (const auto& item : _items) item->OnPressed.Add(this, &InteractiveCardinalDirections::Turn);
    }
    InteractiveCardinalDirectionsState GetDefaultState() override {
        InteractiveCardinalDirectionsState state;
        for (const auto& item : _items) state.Values.push_back(item->StartAngle());
        return state;
    }
    bool IsValid(const InteractiveCardinalDirectionsState& state) const override {
        return std::ranges::all_of(state.Values, [](float angle) { return angle >= 0 && angle < 360; });
    }
    void UpdateState(const InteractiveCardinalDirectionsState& state) override {
        for (std::size_t i = 0; i < _items.size(); ++i) {
            _items[i]->Object().SetLocalAngle(state.Values[i]);
        }
    }
    void OnPointerDown(const PointerEvent&) override {  // beside them
        if (!CheckWin()) Turn(*_items[Next()]);
    }
    bool CheckWin() override { return Next() == std::ssize(_items); }
    std::vector<SceneObject*> GetHintObject() override {
        return CheckWin() ? std::vector<SceneObject*>() : _items[Next()]->Hint();
    }

private:
    int Next() const {
        int next = 0;
        while (next < std::ssize(_items) && _items[next]->IsCorrect(_state.Values[next])) ++next;
        return next;
    }

    // Another may lie over it, where hands are close together.
    static bool IsUnderThumb(const InteractiveCardinalDirectionsItem& item) {
        constexpr float Thumb = 45;
        const SceneObject* tip = item.Hint().front();
        return tip && (Vec2(tip->Position()) - Input::Get().Position()).Length() < Thumb;
    }

    void Turn(InteractiveCardinalDirectionsItem& item) {
        if (!IsActiveStage() || CheckWin()) return;
        const int next = Next();
        SceneObject& first = _items[next]->Object();
        if (_items[next].Get() != &item && !IsUnderThumb(*_items[next])) {  // the one before it first
            Tween::PunchAngle(first, 8, 0.4f).TiedTo(Object());
            return;
        }
        _grip = first.LocalAngle() - DirectionOf(Input::Get().Position() - Vec2(first.Position()));
        Hold(next);
    }
    void Follow(int item, Vec2 pointer) override {
        const Vec2 way = pointer - Vec2(_items[item]->Object().Position());
        if (way != Vec2()) _items[item]->Object().SetLocalAngle(DirectionOf(way) + _grip);
    }
    Routine LetGo(int item) override {
        _state.Values[item] = _items[item]->Object().LocalAngle();
        RaiseStateUpdateEvent();
        PlayIfSet(_turnSound);
        co_await Seconds(0.1f);
    }

    List<Ref<InteractiveCardinalDirectionsItem>> _items;  // in the order in which they are set
    Asset<AudioClip> _turnSound;
    float _grip = 0;
};

REGISTER_COMPONENT(InteractiveCardinalDirectionsItem);
REGISTER_COMPONENT(InteractiveCardinalDirections);

}  // namespace
