#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

struct ClicksState : IMgStageState {
    List<bool> IsClicked;
};
BOOST_DESCRIBE_STRUCT(ClicksState, (), (IsClicked))

// Things are pressed one after another. What follows from each are its own steps; how a mistake is taken differs. Who
// leaves in the middle begins anew.
class ClickSequence : public StageShell<ClicksState> {
    BOOST_DESCRIBE_CLASS(ClickSequence, (StageShell<ClicksState>), (), (),
                         (_objectsToClick, _progressMarks, _wrongClickSteps))

public:
    void Init() override {
        for (auto* thing : Object().GetAllInChildren<PointerEventsHandler>(Search::WithInactive))
            _things.emplace_back(thing);
        _presses = TellNumbers(_things, &PointerEventsHandler::OnMouseClick, [this](int i) { Click(*_things[i]); });
    }
    ClicksState GetDefaultState() override { return {.IsClicked = std::vector<bool>(_objectsToClick.size())}; }
    void UpdateState(const ClicksState&) override {
        for (const auto& thing : _things) thing->Object().SetActive(true);
        ShowMarks();
    }
    bool CheckWin() override { return Next() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_objectsToClick[Next()]->Object()};
    }

protected:
    int Next() const {  // -1: none is left
        const auto next = std::ranges::find(_state.IsClicked, false);
        return next == _state.IsClicked.end() ? -1 : static_cast<int>(next - _state.IsClicked.begin());
    }
    virtual bool IsRight(int index) const { return index == Next(); }

    virtual Routine ClickRight(int index) {
        _state.IsClicked[index] = true;
        ShowMarks();
        Tween::PunchScale(_objectsToClick[index]->Object(), {0.14f, 0.14f, 0}, 0.4f).TiedTo(Object());
        co_await Executor::Execute(StepsOf(*_objectsToClick[index]), Object());
    }
    virtual Routine ClickWrong(PointerEventsHandler& thing) {
        Tween::PunchAngle(thing.Object(), 12, 0.5f).TiedTo(Object());
        co_await Executor::Execute(_wrongClickSteps, Object());
    }

    void ShowMarks() {
        for (std::size_t i = 0; i < _progressMarks.size(); ++i) _progressMarks[i]->SetActive(_state.IsClicked[i]);
    }
    static StepList StepsOf(const Component& thing) {
        const auto* list = thing.Object().Get<ActionList>();
        return list ? list->ActionSteps() : StepList();
    }

    List<Ref<PointerEventsHandler>> _objectsToClick;  // in their order
    List<Ref<SceneObject>> _progressMarks;            // one for each, or none
    StepList _wrongClickSteps;

private:
    void Click(PointerEventsHandler& thing) {
        if (!IsActiveStage()) return;
        const int index = IndexOf(_objectsToClick, &thing);
        if (index == -1 || !_state.IsClicked[index]) Play(IsRight(index) ? ClickRight(index) : ClickWrong(thing));
    }

    List<Ref<PointerEventsHandler>> _things;  // some may be in no order at all
    List<Subscription> _presses;
};

// After a mistake it wants to hear everything again.
class InteractiveOrderedClicksFailable final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveOrderedClicksFailable, (ClickSequence), (), (), ())

protected:
    Routine ClickWrong(PointerEventsHandler& thing) override {
        _state = GetDefaultState();
        ShowMarks();
        return ClickSequence::ClickWrong(thing);
    }
};

// Whoever was right is gone.
class InteractiveButterfliesDeprecated final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveButterfliesDeprecated, (ClickSequence), (), (), ())

protected:
    Routine ClickRight(int index) override {
        co_await ClickSequence::ClickRight(index);
        _objectsToClick[index]->Object().SetActive(false);
    }
};

// It keeps accounts.
class InteractiveRmMikesHousePhone final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveRmMikesHousePhone, (ClickSequence), (), (), ())
};

// After a mistake a red lamp shows what would have been right.
class InteractiveMuseumphoneDeprecated final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveMuseumphoneDeprecated, (ClickSequence), (), (), (_redLamp))

public:
    void UpdateState(const ClicksState& state) override {
        ClickSequence::UpdateState(state);
        _redLamp->SetActive(false);
    }

protected:
    Routine ClickRight(int index) override {
        _redLamp->SetActive(false);
        return ClickSequence::ClickRight(index);
    }
    Routine ClickWrong(PointerEventsHandler& thing) override {
        _redLamp->SetPosition(_progressMarks[Next()]->Position());
        _redLamp->SetActive(true);
        return ClickSequence::ClickWrong(thing);
    }

private:
    Ref<SceneObject> _redLamp;
};

class InteractiveObjectToClick final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveObjectToClick, (PointerEventsHandler), (), (),
                         (_correctClickSteps, _wrongClickSteps))

public:
    const StepList& CorrectClickSteps() const { return _correctClickSteps; }
    const StepList& WrongClickSteps() const { return _wrongClickSteps; }

private:
    StepList _correctClickSteps, _wrongClickSteps;
};

// Everybody answers for themselves. They may leave then, and so may those who were wrong.
class InteractiveOrderedClkWrongOnEachButton final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveOrderedClkWrongOnEachButton, (ClickSequence), (), (),
                         (_disableObjectsOnCorrectClick, _disableWrongClickedObjects))

protected:
    Routine ClickRight(int index) override {
        auto& thing = static_cast<InteractiveObjectToClick&>(*_objectsToClick[index]);
        co_await ClickSequence::ClickRight(index);
        co_await Executor::Execute(thing.CorrectClickSteps(), Object());
        if (_disableObjectsOnCorrectClick) thing.Object().SetActive(false);
    }
    // Who is still needed stays.
    Routine ClickWrong(PointerEventsHandler& thing) override {
        co_await ClickSequence::ClickWrong(thing);
        co_await Executor::Execute(static_cast<InteractiveObjectToClick&>(thing).WrongClickSteps(), Object());
        if (_disableWrongClickedObjects && IndexOf(_objectsToClick, &thing) == -1) thing.Object().SetActive(false);
    }

private:
    bool _disableObjectsOnCorrectClick = true, _disableWrongClickedObjects = false;
};

// Any order will do.
class InteractiveUnordered final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveUnordered, (ClickSequence), (), (), ())

protected:
    bool IsRight(int index) const override { return index != -1; }
};

REGISTER_COMPONENT(InteractiveOrderedClicksFailable);
REGISTER_COMPONENT(InteractiveButterfliesDeprecated);
REGISTER_COMPONENT(InteractiveRmMikesHousePhone);
REGISTER_COMPONENT(InteractiveMuseumphoneDeprecated);
REGISTER_COMPONENT(InteractiveObjectToClick);
REGISTER_COMPONENT(InteractiveOrderedClkWrongOnEachButton);
REGISTER_COMPONENT(InteractiveUnordered);

}  // namespace
