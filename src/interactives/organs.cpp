#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/won_before.h"
#include "kits/own_steps.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

struct ClicksState : IMgStageState {
    List<bool> IsClicked;
};
BOOST_DESCRIBE_STRUCT(ClicksState, (), (IsClicked))

StepList operator+(StepList first, const StepList& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// Things are pressed one after another. What follows from each are its own steps, and nobody waits for them but the
// win; how a mistake is taken differs. Who leaves in the middle begins anew.
class ClickSequence : public StageShell<ClicksState> {
    BOOST_DESCRIBE_CLASS(ClickSequence, (StageShell<ClicksState>), (ClickNumber), (),
                         (_objectsToClick, _progressMarks, _wrongClickSteps))

public:
    void Init() override {
        for (const auto& mark : _progressMarks) ShowIfSet(mark, {}, false);  // it may be seen before its turn
        for (const auto& thing : _objectsToClick)  // it may lie beside the puzzle, and the scene only bind its press
            _things.emplace_back(PointerEventsHandler::Of(*thing));
        for (auto* thing : Object().GetAllInChildren<PointerEventsHandler>(Search::WithInactive))
            if (IndexOf(_things, thing) == -1) _things.emplace_back(thing);
        for (const auto& thing : _things) _areThere.push_back(thing->Object().IsActive());
        _presses = TellNumbers(_things, &PointerEventsHandler::OnMouseClick,
                               [this](int i) { ClickNumber(_things[i]->Object()); });
    }
    ClicksState GetDefaultState() override { return {.IsClicked = List<bool>(_objectsToClick.size())}; }
    void UpdateState(const ClicksState&) override {
        if (const auto* puzzle = WonBefore(*this)) return ShowWon(puzzle->WinAction());
        UndoSteps();  // some may still go on
        for (const auto& thing : _things) TakeBack(thing->Object());
        _wrongClickSteps.Undo();
        for (std::size_t i = 0; i < _things.size(); ++i) _things[i]->Object().SetActive(_areThere[i]);
        ShowMarks();
    }
    bool CheckWin() override { return Next() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {_objectsToClick[Next()].Get()};
    }

    void ClickNumber(SceneObject& thing) {
        if (!IsActiveStage() || !_clicks.IsNew(&thing)) return;
        const int index = TurnOf(thing);
        if (index == -1 || !IsRight(index)) return ClickWrong(thing);
        _state.IsClicked[index] = true;
        ShowMarks();
        Tween::PunchScale(thing, {0.14f, 0.14f, 0}, 0.4f).TiedTo(Object());
        if (CheckWin())
            Play(End(StepsOfRight(index)));
        else
            RunSteps(StepsOfRight(index));
        if (IsGoneWhenRight()) thing.SetActive(false);
    }

protected:
    int Next() const {  // -1: none is left
        const auto next = std::ranges::find(_state.IsClicked, false);
        return next == _state.IsClicked.end() ? -1 : static_cast<int>(next - _state.IsClicked.begin());
    }
    // Where it is still wanted, -1: nowhere. It may come more than once, as a digit does in a telephone number.
    int TurnOf(const SceneObject& thing) const {
        for (std::size_t i = 0; i < _objectsToClick.size(); ++i)
            if (_objectsToClick[i].Get() == &thing && !_state.IsClicked[i]) return static_cast<int>(i);
        return -1;
    }
    static StepList StepsOf(const SceneObject& thing) {
        const auto* list = OwnSteps(thing);
        return list ? list->ActionSteps() : StepList();
    }

    virtual bool IsRight(int index) const { return index == Next(); }
    virtual bool IsGoneWhenRight() const { return false; }
    virtual StepList StepsOfRight(int index) { return StepsOf(*_objectsToClick[index]); }  // it is clicked already
    virtual StepList StepsOfWrong(SceneObject&) { return _wrongClickSteps; }
    virtual void TakeBack(const SceneObject& thing) { StepsOf(thing).Undo(); }
    virtual void ClickWrong(SceneObject& thing) {
        Tween::PunchAngle(thing, 12, 0.5f).TiedTo(Object());
        RunSteps(StepsOfWrong(thing));
    }

    void ShowMarks() {
        for (std::size_t i = 0; i < _progressMarks.size(); ++i) ShowIfSet(_progressMarks[i], {}, _state.IsClicked[i]);
    }

    List<Ref<SceneObject>> _objectsToClick;  // in their order
    List<Ref<SceneObject>> _progressMarks;   // one for each, or none

private:
    Routine End(StepList steps) { co_await RunSteps(steps); }
    void ShowWon(const SceneObject* winAction) {  // the last steps may be what begins that
        for (int i = 0; i < std::ssize(_objectsToClick); ++i) {
            _state.IsClicked[i] = true;
            StepList steps = StepsOfRight(i);
            std::erase_if(steps, [winAction](const ActionStep& step) { return step.Obj.Get() == winAction; });
            steps.Show();
            if (IsGoneWhenRight()) _objectsToClick[i]->SetActive(false);
        }
        ShowMarks();
    }

    StepList _wrongClickSteps;

    List<Ref<PointerEventsHandler>> _things;  // some may be in no order at all
    List<bool> _areThere;                     // at the start; others come by somebody's steps
    List<Subscription> _presses;
    Clicks _clicks;
};

// After a mistake it wants to hear everything again.
class InteractiveOrderedClicksFailable final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveOrderedClicksFailable, (ClickSequence), (), (), ())

protected:
    void ClickWrong(SceneObject& thing) override {
        _state = GetDefaultState();
        ShowMarks();
        UndoSteps();
        ClickSequence::ClickWrong(thing);
    }
};

// Whoever was right is gone.
class InteractiveButterfliesDeprecated final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveButterfliesDeprecated, (ClickSequence), (), (), ())

protected:
    bool IsGoneWhenRight() const override { return true; }
};

// It keeps accounts.
class InteractiveRmMikesHousePhone final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveRmMikesHousePhone, (ClickSequence), (), (), ())
};

// Everything is answered by a lamp: a green one for each thing that was right, and a red one, which may show what would
// have been. The last press needs no answer.
class InteractiveMuseumphoneDeprecated final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveMuseumphoneDeprecated, (ClickSequence), (), (),
                         (_greenLamps, _redLamp, _shouldRedLampAdjustPosition))

public:
    void UpdateState(const ClicksState& state) override {
        for (const auto& lamp : _greenLamps) lamp->ActionSteps().Undo();
        if (_redLamp) _redLamp->ActionSteps().Undo();
        ClickSequence::UpdateState(state);
    }

protected:
    StepList StepsOfRight(int index) override {
        if (CheckWin()) return {};
        return ClickSequence::StepsOfRight(index) + _greenLamps[index]->ActionSteps();
    }
    StepList StepsOfWrong(SceneObject& thing) override {
        if (!_redLamp) return StepsOf(thing);
        if (_shouldRedLampAdjustPosition) _redLamp->Object().SetPosition(_greenLamps[Next()]->Object().Position());
        return StepsOf(thing) + _redLamp->ActionSteps();
    }

private:
    List<Ref<ActionList>> _greenLamps;
    Ref<ActionList> _redLamp;
    bool _shouldRedLampAdjustPosition = false;  // to the green one of the thing whose turn it is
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
    BOOST_DESCRIBE_CLASS(InteractiveOrderedClkWrongOnEachButton, (ClickSequence), (ClickObject), (),
                         (_disableObjectsOnCorrectClick, _disableWrongClickedObjects))

public:
    void ClickObject(InteractiveObjectToClick& clickedObject) { ClickNumber(clickedObject.Object()); }

protected:
    bool IsGoneWhenRight() const override { return _disableObjectsOnCorrectClick; }
    StepList StepsOfRight(int index) override {
        return _objectsToClick[index]->Need<InteractiveObjectToClick>().CorrectClickSteps();
    }
    StepList StepsOfWrong(SceneObject& thing) override {
        return thing.Need<InteractiveObjectToClick>().WrongClickSteps();
    }
    void TakeBack(const SceneObject& thing) override {
        const auto* own = thing.Get<InteractiveObjectToClick>();
        if (!own) return;
        own->CorrectClickSteps().Undo();
        own->WrongClickSteps().Undo();
    }
    void ClickWrong(SceneObject& thing) override {
        ClickSequence::ClickWrong(thing);
        if (_disableWrongClickedObjects && TurnOf(thing) == -1) thing.SetActive(false);
    }

private:
    bool _disableObjectsOnCorrectClick = true, _disableWrongClickedObjects = false;
};

// Any order will do.
class InteractiveUnordered final : public ClickSequence {
    BOOST_DESCRIBE_CLASS(InteractiveUnordered, (ClickSequence), (), (), (_wonInteractiveSteps))

protected:
    bool IsRight(int) const override { return true; }
    StepList StepsOfRight(int index) override {
        const StepList steps = ClickSequence::StepsOfRight(index);
        return CheckWin() ? steps + _wonInteractiveSteps : steps;
    }

private:
    StepList _wonInteractiveSteps;
};

REGISTER_COMPONENT(InteractiveOrderedClicksFailable);
REGISTER_COMPONENT(InteractiveButterfliesDeprecated);
REGISTER_COMPONENT(InteractiveRmMikesHousePhone);
REGISTER_COMPONENT(InteractiveMuseumphoneDeprecated);
REGISTER_COMPONENT(InteractiveObjectToClick);
REGISTER_COMPONENT(InteractiveOrderedClkWrongOnEachButton);
REGISTER_COMPONENT(InteractiveUnordered);

}  // namespace
