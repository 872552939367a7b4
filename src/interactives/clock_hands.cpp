#include "engine/base/list.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/hold_stage.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/track.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <optional>

namespace {

// Something that is turned by hand: a clock's hand, a needle.
class InteractiveCardinalDirectionsItem final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveCardinalDirectionsItem, (Component), (), (),
                         (_startAngle, _minCorrectAngle, _maxCorrectAngle, _correctLights, _hintGameObject1,
                          _hintGameObject2, _stepAngle))

public:
    Event<InteractiveCardinalDirectionsItem&> OnPressed;

    float StartAngle() const { return _startAngle - 360 * std::floor(_startAngle / 360); }  // 0 to 360
    bool IsCorrect(float angle) const {  // the range may lead across 0
        return _minCorrectAngle <= _maxCorrectAngle ? _minCorrectAngle <= angle && angle <= _maxCorrectAngle
                                                    : angle >= _minCorrectAngle || angle <= _maxCorrectAngle;
    }
    float Stepped(float angle) const {
        if (_stepAngle <= 0) return angle;
        return std::fmod(std::round(angle / _stepAngle) * _stepAngle, 360.0f);
    }
    void SetCorrectLightsState(bool isVisible, float seconds) {
        for (const auto& light : _correctLights) FadeLight(light, isVisible, seconds);
    }
    std::optional<Vec2> Tip() const {  // none if it has no end that could be shown
        const bool isOnHand = _hintGameObject1 && _hintGameObject1 != &Object() && _hintGameObject1->IsWithin(Object());
        if (!isOnHand) return {};
        return Vec2(_hintGameObject1->Position());
    }
    std::vector<SceneObject*> Hint() const {
        std::vector<SceneObject*> hint;
        for (const auto& object : {_hintGameObject1, _hintGameObject2})
            if (object) hint.push_back(object.Get());
        return hint;
    }

    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }

private:
    float _startAngle = 90;  // degrees against the clock
    float _minCorrectAngle = 0, _maxCorrectAngle = 0;
    List<Ref<Tintable>> _correctLights;                   // shine while it points there
    Ref<SceneObject> _hintGameObject1, _hintGameObject2;  // where to take it, and where that belongs
    float _stepAngle = 0;                                 // it comes to rest at a multiple of it; 0: anywhere
};

struct InteractiveCardinalDirectionsState : IMgStageState {
    List<float> Values;
};
BOOST_DESCRIBE_STRUCT(InteractiveCardinalDirectionsState, (), (Values))

// Each has to point in its direction, one after another: only the first that doesn't can be turned. Or they are turned
// in any order, as on a clock.
class InteractiveCardinalDirections final : public HoldStage<InteractiveCardinalDirectionsState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveCardinalDirections, (HoldStage<InteractiveCardinalDirectionsState>), (), (),
                         (_items, _isInAnyOrder, _turnSound))

public:
    void Init() override {
        for (const auto& item : _items) item->OnPressed.Add(this, &InteractiveCardinalDirections::Take);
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
            _items[i]->SetCorrectLightsState(_items[i]->IsCorrect(state.Values[i]), 0);
        }
    }
    void OnPointerDown(const PointerEvent&) override {  // beside them
        if (!CheckWin()) Turn(*_items[_isInAnyOrder ? Touched() : Next()], true);
    }
    bool CheckWin() override { return Next() == std::ssize(_items); }
    std::vector<SceneObject*> GetHintObject() override {
        return CheckWin() ? std::vector<SceneObject*>() : _items[Next()]->Hint();
    }

private:
    static constexpr float LIGHTS_ANIMATION_TIME = 0.1f;

    int Next() const {
        int next = 0;
        while (next < std::ssize(_items) && _items[next]->IsCorrect(_state.Values[next])) ++next;
        return next;
    }

    // Others may lie over it: where hands are close together, or discs on each other.
    static bool IsUnderThumb(const InteractiveCardinalDirectionsItem& item) {
        constexpr float Thumb = 45;
        const Vec2 pointer = Input::Get().Position();
        const auto isPartOfIt = [&item](const SceneObject& hit) { return hit.IsWithin(item.Object()); };
        return (item.Tip() && (*item.Tip() - pointer).Length() < Thumb) || Pointer::Get().HitAt(pointer, isPartOfIt);
    }

    // The one that lies nearest; the shorter one where both do, more or less: opposite them each is as far away. What
    // points right already gives way to what lies under it.
    int Touched() const {
        constexpr float Thumb = 22, GivesWay = 1.5f;
        const Vec2 pointer = Input::Get().Position();
        int touched = 0;
        float least = std::numeric_limits<float>::max();
        for (int i = 0; i < std::ssize(_items); ++i) {
            const Vec2 from = _items[i]->Object().Position(), to = _items[i]->Tip().value_or(from);
            const float way = (Lerp(from, to, ShareNear(from, to, pointer)) - pointer).Length();
            const float rank = std::max(way, Thumb) * (300 + (to - from).Length()) *
                               (_items[i]->IsCorrect(_state.Values[i]) ? GivesWay : 1);
            if (rank < least) touched = i;
            least = std::min(least, rank);
        }
        return touched;
    }

    void Take(InteractiveCardinalDirectionsItem& item) { Turn(item, false); }
    // Pressed beside them, the next one points there at once, and needn't be led.
    void Turn(InteractiveCardinalDirectionsItem& item, bool isBeside) {
        if (!IsActiveStage() || CheckWin()) return;
        const int next = _isInAnyOrder ? Touched() : Next();
        SceneObject& first = _items[next]->Object();
        if (!_isInAnyOrder && _items[next].Get() != &item && !IsUnderThumb(*_items[next])) {  // the one before it first
            Tween::PunchAngle(first, 8, 0.4f).TiedTo(Object());
            return;
        }
        _isPointedTo = isBeside;
        TakeAt(next, isBeside ? _items[next]->Tip().value_or(Input::Get().Position()) : Input::Get().Position());
        Hold(next);
    }
    void TakeAt(int item, Vec2 place) {
        const SceneObject& hand = _items[item]->Object();
        _grip = hand.LocalAngle() - DirectionOf(place - Vec2(hand.Position()));
    }
    // Taken up by a quick press, it then points at the next one, wherever it was touched.
    void Follow(int item, Vec2 pointer) override {
        const bool isPickedUp = !Input::Get().IsHeld() && !Input::Get().WasReleased();
        if (isPickedUp && _items[item]->Tip()) TakeAt(item, *_items[item]->Tip());
        const Vec2 way = pointer - Vec2(_items[item]->Object().Position());
        if (way != Vec2()) _items[item]->Object().SetLocalAngle(DirectionOf(way) + _grip);
    }
    bool IsOnlyPointedAt(int) const override { return _isPointedTo; }
    Routine LetGo(int item) override {
        InteractiveCardinalDirectionsItem& turned = *_items[item];
        _state.Values[item] = turned.Stepped(turned.Object().LocalAngle());
        RaiseStateUpdateEvent();
        PlayIfSet(_turnSound);
        turned.SetCorrectLightsState(turned.IsCorrect(_state.Values[item]), LIGHTS_ANIMATION_TIME);
        co_await Tween::TurnLocal(turned.Object(), _state.Values[item], LIGHTS_ANIMATION_TIME).TiedTo(Object());
    }

    List<Ref<InteractiveCardinalDirectionsItem>> _items;  // in the order in which they are set
    bool _isInAnyOrder = false;
    Asset<AudioClip> _turnSound;
    float _grip = 0;
    bool _isPointedTo = false;
};

REGISTER_COMPONENT(InteractiveCardinalDirectionsItem);
REGISTER_COMPONENT(InteractiveCardinalDirections);

}  // namespace
