#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace InteractivesLibrary::InteractiveClicks {

struct ClickObject {
    Ref<PointerEventsHandler> Handler;
    StepList StepsOnWrongClick;
};
BOOST_DESCRIBE_STRUCT(ClickObject, (), (Handler, StepsOnWrongClick))

struct TrueClickObject : ClickObject {
    StepList StepsOnRightClick;
};
BOOST_DESCRIBE_STRUCT(TrueClickObject, (ClickObject), (StepsOnRightClick))

struct State : IMgStageState {
    List<bool> IsClicked;
    int CurrentId = 0;  // how many
};
BOOST_DESCRIBE_STRUCT(State, (), (IsClicked, CurrentId))

// Things are pressed, in their order if that matters. One thing may be meant several times.
class InteractiveClicks final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(InteractiveClicks, (StageShell<State>), (), (),
                         (_isDisableCorrectClicks, _isClicksInOrder, _isResettable, _stepsOnWrongClick, _stepsOnReset,
                          _objectsToClick, _fakeObjects))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> things, fakes;
        for (const TrueClickObject& object : _objectsToClick)
            if (IndexOf(things, object.Handler.Get()) == -1) things.push_back(object.Handler);
        for (const ClickObject& fake : _fakeObjects) fakes.push_back(fake.Handler);
        _presses = TellNumbers(things, &PointerEventsHandler::OnMouseClick, [this, things](int i) {
            if (IsActiveStage()) OnClick(*things[i]);
        });
        Keep(_presses, TellNumbers(fakes, &PointerEventsHandler::OnMouseClick, [this](int i) {
                 if (IsActiveStage()) Play(ClickWrong(_fakeObjects[i], _isResettable));
             }));
    }
    State GetDefaultState() override { return {.IsClicked = std::vector<bool>(_objectsToClick.size())}; }
    bool IsValid(const State& state) const override {
        return state.CurrentId == std::ranges::count(state.IsClicked, true) &&
               (!_isClicksInOrder || std::ranges::is_sorted(state.IsClicked, std::greater()));
    }
    void UpdateState(const State& state) override {
        UndoOthers(state);
        for (std::size_t i = 0; i < _objectsToClick.size(); ++i) {
            if (state.IsClicked[i]) _objectsToClick[i].StepsOnRightClick.Show();
            Listen(_objectsToClick[i], !state.IsClicked[i]);
        }
    }
    bool CheckWin() override { return _state.CurrentId == std::ssize(_objectsToClick); }
    std::vector<SceneObject*> GetHintObject() override {
        const auto next = std::ranges::find(_state.IsClicked, false);
        if (next == _state.IsClicked.end()) return {};
        return {&_objectsToClick[next - _state.IsClicked.begin()].Handler->Object()};
    }

private:
    void OnClick(const PointerEventsHandler& thing) {
        int first = -1, open = -1;  // what it is meant for, at all and still
        for (int i = static_cast<int>(_objectsToClick.size()) - 1; i >= 0; --i)
            if (_objectsToClick[i].Handler.Get() == &thing) {
                first = i;
                if (!_state.IsClicked[i]) open = i;
            }
        const bool isRight = open != -1 && (!_isClicksInOrder || open == _state.CurrentId);
        Play(isRight ? ClickRight(open)
                     : ClickWrong(_objectsToClick[open != -1 ? open : first], _isResettable && _isClicksInOrder));
    }
    void Listen(const ClickObject& thing, bool isHeard) const {
        if (_isDisableCorrectClicks) TakePresses(thing.Handler->Object(), isHeard);
    }
    Routine ClickRight(int index) {
        Listen(_objectsToClick[index], false);
        _state.IsClicked[index] = true;
        ++_state.CurrentId;
        RaiseStateUpdateEvent();
        co_await RunSteps(_objectsToClick[index].StepsOnRightClick);
    }
    Routine ClickWrong(const ClickObject& thing, bool isReset) {
        co_await RunSteps(thing.StepsOnWrongClick.empty() ? _stepsOnWrongClick : thing.StepsOnWrongClick);
        if (!isReset) co_return;
        co_await RunSteps(_stepsOnReset);
        _state = GetDefaultState();
        RaiseStateUpdateEvent();
        UndoOthers(_state);
        for (const TrueClickObject& object : _objectsToClick) Listen(object, true);
    }
    void UndoOthers(const State& state) const {
        for (std::size_t i = 0; i < _objectsToClick.size(); ++i)
            if (!state.IsClicked[i]) _objectsToClick[i].StepsOnRightClick.Undo();
    }

    bool _isDisableCorrectClicks = false;                  // what was right can't be pressed any more
    bool _isClicksInOrder = false, _isResettable = false;  // by a mistake
    StepList _stepsOnWrongClick;                           // of things without their own
    StepList _stepsOnReset;
    List<TrueClickObject> _objectsToClick;
    List<ClickObject> _fakeObjects;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveClicks);

}  // namespace InteractivesLibrary::InteractiveClicks
