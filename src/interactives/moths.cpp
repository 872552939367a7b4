#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/flight.h"
#include "kits/ordered_stage.h"
#include "kits/presses.h"
#include "scenes/actions/executor.h"
#include "scenes/pointer_events_handler.h"

namespace Interactive::Butterflies {

struct ObjectToClick {
    Ref<PointerEventsHandler> GameObject;
    Ref<SceneObject> FliesTo;
    StepList OnCorrectOrderClickSteps;
};
BOOST_DESCRIBE_STRUCT(ObjectToClick, (), (GameObject, FliesTo, OnCorrectOrderClickSteps))

struct State : IMgStageState {
    int NextObjectIndexToClick = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (NextObjectIndexToClick))

// They fly one after another, each to the place that the one before has left.
class InteractiveButterflies final : public OrderedStage<State> {
    BOOST_DESCRIBE_CLASS(InteractiveButterflies, (OrderedStage<State>), (), (),
                         (_objectsToClick, _wrongClickSteps, _gatherings))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> objects;
        for (const ObjectToClick& object : _objectsToClick) {
            objects.push_back(object.GameObject);
            _homes.push_back(PlaceOf(object.GameObject->Object()));
        }
        _presses = TellNumbers(objects, &PointerEventsHandler::OnMouseClick, [this](int object) {
            if (object >= _state.NextObjectIndexToClick) Press(*_objectsToClick[object].GameObject);
        });
    }
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.NextObjectIndexToClick >= 0 && state.NextObjectIndexToClick <= Count();
    }
    void UpdateState(const State& state) override {
        for (int i = 0; i < Count(); ++i) {
            ObjectToClick& object = _objectsToClick[i];
            const bool hasFlown = i < state.NextObjectIndexToClick;
            PutOn(object.GameObject->Object(), hasFlown ? TargetOf(object) : _homes[i]);
            if (hasFlown) Executor::Load(object.OnCorrectOrderClickSteps, Object());
        }
    }
    bool CheckWin() override { return _state.NextObjectIndexToClick == Count(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_objectsToClick[_state.NextObjectIndexToClick].GameObject->Object()};
    }

protected:
    bool IsNext(const Component& object) const override {
        return _objectsToClick[_state.NextObjectIndexToClick].GameObject.Get() == &object;
    }
    Routine DoNext(const Component&) override {
        const ObjectToClick& object = _objectsToClick[_state.NextObjectIndexToClick];
        co_await FlyTo(object.GameObject->Object(), TargetOf(object), 1.1f);
        co_await Executor::Execute(object.OnCorrectOrderClickSteps, Object());
        ++_state.NextObjectIndexToClick;
        RaiseStateUpdateEvent();
        if (!CheckWin() || _gatherings.empty()) co_return;
        co_await Seconds(0.6f);
        Tween last;  // now that each has its own place, there is something better
        for (int i = 0; i < Count(); ++i) {
            SceneObject& flies = _objectsToClick[i].GameObject->Object();
            last = FlyTo(flies, PlaceOn(*_gatherings[i], flies), 1.0f + 0.15f * static_cast<float>(i));
        }
        co_await last;
    }
    Routine Miss(const Component& object) override {  // it has a look round, and sits down again
        Tween::PunchPosition(object.Object(), {0, 16, 0}, 0.6f).TiedTo(Object());
        co_await Executor::Execute(_wrongClickSteps, Object());
        co_await Seconds(0.6f);
    }

private:
    int Count() const { return static_cast<int>(_objectsToClick.size()); }
    static Place TargetOf(const ObjectToClick& object) { return PlaceOn(*object.FliesTo, object.GameObject->Object()); }
    static Tween FlyTo(SceneObject& object, const Place& place, float seconds) {
        object.SetAsLastSibling();
        const Place from = PlaceOf(object);
        const Vec2 over = (Vec2(from.position) + Vec2(place.position)) / 2 + Vec2(0, 70);
        return Fly(object, from, over, place, 50, seconds);
    }

    List<ObjectToClick> _objectsToClick;  // in their order
    StepList _wrongClickSteps;
    List<Ref<SceneObject>> _gatherings;  // where all of them fly in the end, or nowhere

    List<Place> _homes;
    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveButterflies);

}  // namespace Interactive::Butterflies
