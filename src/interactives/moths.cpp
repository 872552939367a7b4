#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/flight.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/raised.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace Interactive::Butterflies {

struct ObjectToClick {
    Ref<SceneObject> GameObject;
    Ref<SceneObject> FliesTo;  // may be left out
    StepList OnCorrectOrderClickSteps;
};
BOOST_DESCRIBE_STRUCT(ObjectToClick, (), (GameObject, FliesTo, OnCorrectOrderClickSteps))

struct State : IMgStageState {
    int NextObjectIndexToClick = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (NextObjectIndexToClick))

// Things are pressed in their order, each when the one before has done what follows from that. Some fly to another
// place first.
class InteractiveButterflies final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(InteractiveButterflies, (StageShell<State>), (OnObjectClick), (),
                         (_objectsToClick, _wrongClickSteps, _gatherings))

public:
    void Init() override {
        List<Ref<PointerEventsHandler>> objects;
        for (const ObjectToClick& object : _objectsToClick) {
            objects.emplace_back(PointerEventsHandler::Of(*object.GameObject));
            _homes.push_back(PlaceOf(*object.GameObject));
        }
        const auto press = [this](int object) { OnObjectClick(*_objectsToClick[object].GameObject); };
        _presses = TellNumbers(objects, &PointerEventsHandler::OnMouseClick, press);
        Keep(_presses, TellNumbers(objects, &PointerEventsHandler::OnBeginMouseDrag, press));  // it knows its way
    }
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.NextObjectIndexToClick >= 0 && state.NextObjectIndexToClick <= Count();
    }
    void UpdateState(const State& state) override {
        for (int i = state.NextObjectIndexToClick; i < Count(); ++i) _objectsToClick[i].OnCorrectOrderClickSteps.Undo();
        for (int i = 0; i < Count(); ++i) {
            const ObjectToClick& object = _objectsToClick[i];
            const bool isDone = i < state.NextObjectIndexToClick;
            PutOn(*object.GameObject, isDone ? TargetOf(i) : _homes[i]);
            Hear(object, !isDone);
            if (isDone) object.OnCorrectOrderClickSteps.Show();
        }
    }
    bool CheckWin() override { return _state.NextObjectIndexToClick == Count(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {_objectsToClick[_state.NextObjectIndexToClick].GameObject.Get()};
    }

    void OnObjectClick(SceneObject& clickedObj) {
        if (!IsUnderWay() || CheckWin() || !_clicks.IsNew(&clickedObj)) return;
        if (IsActiveStage() && _objectsToClick[_state.NextObjectIndexToClick].GameObject == &clickedObj)
            return PlayOpen(DoNext());
        if (!IsBusy()) Tween::PunchPosition(clickedObj, {0, 16, 0}, 0.6f).TiedTo(Object());  // it has a look round
        RunSteps(_wrongClickSteps);
    }

private:
    int Count() const { return static_cast<int>(_objectsToClick.size()); }
    Place TargetOf(int index) const {
        const ObjectToClick& object = _objectsToClick[index];
        return object.FliesTo ? PlaceOn(*object.FliesTo, *object.GameObject) : _homes[index];
    }
    static void Hear(const ObjectToClick& object, bool isHeard) { TakePresses(*object.GameObject, isHeard); }
    Tween FlyTo(SceneObject& object, const Place& place, float seconds) const {
        RaiseAmong(object, [this](const SceneObject& other) {
            return std::ranges::any_of(_objectsToClick, [&](const auto& each) { return each.GameObject == &other; });
        });
        const Place from = PlaceOf(object);
        const Vec2 over = (Vec2(from.position) + Vec2(place.position)) / 2 + Vec2(0, 70);
        return Fly(object, from, over, place, 50, seconds);
    }

    Routine DoNext() {
        const int next = _state.NextObjectIndexToClick;
        const ObjectToClick& object = _objectsToClick[next];
        Hear(object, false);
        if (object.FliesTo) co_await FlyTo(*object.GameObject, TargetOf(next), 1.1f);
        ++_state.NextObjectIndexToClick;  // also for whoever leaves before the steps end
        RaiseStateUpdateEvent();
        co_await RunSteps(object.OnCorrectOrderClickSteps);
        if (!CheckWin() || _gatherings.empty()) co_return;
        co_await Seconds(0.6f);
        Tween last;  // now that each has its own place, there is something better
        for (int i = 0; i < Count(); ++i) {
            SceneObject& flies = *_objectsToClick[i].GameObject;
            last = FlyTo(flies, PlaceOn(*_gatherings[i], flies), 1.0f + 0.15f * static_cast<float>(i));
        }
        co_await last;
    }

    List<ObjectToClick> _objectsToClick;  // in their order
    StepList _wrongClickSteps;
    List<Ref<SceneObject>> _gatherings;  // where all of them fly in the end, or nowhere

    List<Place> _homes;
    List<Subscription> _presses;
    Clicks _clicks;
};

REGISTER_COMPONENT(InteractiveButterflies);

}  // namespace Interactive::Butterflies
