#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/ordered_stage.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

namespace Interactive::Phone {

// What a press on it brings about, what one out of turn does, and what takes a right one back.
class InteractivePhoneClickObj final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractivePhoneClickObj, (PointerEventsHandler), (), (),
                         (_onClickSteps, _onWrongOrderClickSteps, _resetSteps))

public:
    const StepList& OnClickSteps() const { return _onClickSteps; }
    const StepList& OnWrongOrderClickSteps() const { return _onWrongOrderClickSteps; }
    const StepList& ResetSteps() const { return _resetSteps; }

private:
    StepList _onClickSteps, _onWrongOrderClickSteps, _resetSteps;
};

struct InteractivePhoneState : IMgStageState {
    int NextObjectIndexToClick = 0;
};
BOOST_DESCRIBE_STRUCT(InteractivePhoneState, (), (NextObjectIndexToClick))

// Things are pressed in a sequence, in which one may come twice. After a mistake everything is taken back, the newest
// first.
class InteractivePhone final : public OrderedStage<InteractivePhoneState> {
    using Ordered = OrderedStage<InteractivePhoneState>;
    BOOST_DESCRIBE_CLASS(InteractivePhone, (Ordered), (OnObjectClick), (),
                         (_allObjectsToClick, _winObjectsToClick, _letters))

public:
    void Init() override {
        _presses = TellNumbers(_allObjectsToClick, &PointerEventsHandler::OnMouseClick,
                               [this](int object) { OnObjectClick(*_allObjectsToClick[object]); });
    }
    InteractivePhoneState GetDefaultState() override { return {}; }
    bool IsValid(const InteractivePhoneState& state) const override {
        return state.NextObjectIndexToClick >= 0 && state.NextObjectIndexToClick <= Length();
    }
    void UpdateState(const InteractivePhoneState& state) override {
        for (const auto& object : _allObjectsToClick) object->OnClickSteps().Undo();
        for (int i = 0; i < Length(); ++i) {
            if (i < state.NextObjectIndexToClick) _winObjectsToClick[i]->OnClickSteps().Show();
            ShowLetter(i, i < state.NextObjectIndexToClick);
        }
    }
    bool CheckWin() override { return _state.NextObjectIndexToClick == Length(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_winObjectsToClick[_state.NextObjectIndexToClick]->Object()};
    }

    void OnObjectClick(InteractivePhoneClickObj& clickedObj) { Press(clickedObj); }

protected:
    bool IsNext(const Component& object) const override {
        return &object == _winObjectsToClick[_state.NextObjectIndexToClick].Get();
    }
    Routine DoNext(const Component& object) override {
        ShowLetter(_state.NextObjectIndexToClick, true);
        ++_state.NextObjectIndexToClick;
        RaiseStateUpdateEvent();
        co_await RunSteps(static_cast<const InteractivePhoneClickObj&>(object).OnClickSteps());
    }
    Routine Miss(const Component& object) override {
        const auto& wrong = static_cast<const InteractivePhoneClickObj&>(object);
        const bool isOfSequence = IndexOf(_winObjectsToClick, &wrong) != -1;
        co_await RunSteps(isOfSequence ? wrong.OnWrongOrderClickSteps() : wrong.OnClickSteps());
        const int right = std::exchange(_state.NextObjectIndexToClick, 0);
        RaiseStateUpdateEvent();
        for (int i = right - 1; i >= 0; --i) {
            ShowLetter(i, false);
            if (_winObjectsToClick[i] != &wrong) co_await RunSteps(_winObjectsToClick[i]->ResetSteps());
            _winObjectsToClick[i]->OnClickSteps().Undo();  // unless those have seen to it
        }
    }

private:
    int Length() const { return static_cast<int>(_winObjectsToClick.size()); }
    void ShowLetter(int index, bool isShown) const {
        if (!_letters.empty()) ShowIfSet(_letters[index], {}, isShown);
    }

    List<Ref<InteractivePhoneClickObj>> _allObjectsToClick;
    List<Ref<InteractivePhoneClickObj>> _winObjectsToClick;  // in their order
    List<Ref<SceneObject>> _letters;                         // one for each step that is right, or none

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractivePhoneClickObj);
REGISTER_COMPONENT(InteractivePhone);

}  // namespace Interactive::Phone
