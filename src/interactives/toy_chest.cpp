#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/once_stage.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

struct FindCluesState : IMgStageState {
    List<int> ObjectsState;  // 1: found
};
BOOST_DESCRIBE_STRUCT(FindCluesState, (), (ObjectsState))

// Clues are found in any order. What each tells are its own steps.
class InteractiveFindClues final : public OnceStage<FindCluesState, &FindCluesState::ObjectsState> {
    using Finding = OnceStage<FindCluesState, &FindCluesState::ObjectsState>;
    BOOST_DESCRIBE_CLASS(InteractiveFindClues, (Finding), (), (),
                         (_objectsToClick, _wrongClickSteps, _objectsToFindNumberTextOjbect))

public:
    void Init() override {
        for (auto* thing : Object().GetAllInChildren<PointerEventsHandler>(Search::WithInactive))
            _things.emplace_back(thing);
        _presses = TellNumbers(_things, &PointerEventsHandler::OnMouseClick, [this](int i) { Click(*_things[i]); });
    }
    void UpdateState(const FindCluesState& state) override {
        Finding::UpdateState(state);
        UpdateObjectsToFindAmount();
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (int i = 0; i < Count(); ++i)
            if (!IsDone(i)) return {&_objectsToClick[i]->Object()};
        return {};
    }

protected:
    int Count() const override { return static_cast<int>(_objectsToClick.size()); }
    Routine Do(int clue) override {
        SetDone(clue);
        UpdateObjectsToFindAmount();
        co_await Executor::Execute(_objectsToClick[clue]->ActionSteps(), Object());
    }
    void ShowDone(int clue, bool isDone) override {
        if (isDone) Executor::Load(_objectsToClick[clue]->ActionSteps(), Object());
    }

private:
    void Click(const PointerEventsHandler& thing) {
        const int clue = IndexOf(_objectsToClick, thing.Object().Get<ActionList>());
        if (clue != -1)
            Press(clue);
        else if (IsUnderWay())
            Executor::Execute(_wrongClickSteps, Object());
    }
    void UpdateObjectsToFindAmount() const {
        const auto left = std::ranges::count(_state.ObjectsState, 0);
        _objectsToFindNumberTextOjbect->SetText(std::to_string(left));
    }

    List<Ref<ActionList>> _objectsToClick;
    StepList _wrongClickSteps;
    Ref<Text> _objectsToFindNumberTextOjbect;

    List<Ref<PointerEventsHandler>> _things;  // also those that tell nothing
    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveFindClues);

}  // namespace
