#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/won_before.h"
#include "kits/acting.h"
#include "kits/once_stage.h"
#include "kits/own_steps.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/words.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

namespace {

struct FindCluesState : IMgStageState {
    List<int> ObjectsState;  // 1: found
};
BOOST_DESCRIBE_STRUCT(FindCluesState, (), (ObjectsState))

// Clues are found in any order. What each tells are its own steps; when all have spoken, something may follow.
class InteractiveFindClues final : public OnceStage<FindCluesState, &FindCluesState::ObjectsState> {
    using Finding = OnceStage<FindCluesState, &FindCluesState::ObjectsState>;
    BOOST_DESCRIBE_CLASS(InteractiveFindClues, (Finding), (ClickNumber), (),
                         (_objectsToClick, _wrongClickSteps, _wonInteractiveSteps, _objectsToFindNumberTextOjbect))

public:
    void Init() override {
        for (auto& clue : _objectsToClick) {
            clue = OwnSteps(clue->Object());
            _things.emplace_back(PointerEventsHandler::Of(clue->Object()));
        }
        for (auto* thing : Object().GetAllInChildren<PointerEventsHandler>(Search::WithInactive))
            if (IndexOf(_things, thing) == -1) _things.emplace_back(thing);
        _presses = TellNumbers(_things, &PointerEventsHandler::OnMouseClick,
                               [this](int i) { ClickNumber(_things[i]->Object()); });
    }
    void UpdateState(const FindCluesState& state) override {
        Finding::UpdateState(state);
        for (int clue = Count() - 1; clue >= 0; --clue)
            if (IsDone(clue)) _objectsToClick[clue]->ActionSteps().Show();
        if (WonBefore(*this)) _wonInteractiveSteps.Show();
        UpdateObjectsToFindAmount();
    }
    void ClickNumber(SceneObject& thing) {
        if (!_clicks.IsNew(&thing)) return;
        const int clue = IndexOf(_objectsToClick, OwnSteps(thing));
        if (clue != -1)
            Press(clue);
        else if (IsUnderWay())
            RunSteps(_wrongClickSteps);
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
        co_await RunSteps(_objectsToClick[clue]->ActionSteps());
    }
    void ShowDone(int clue, bool isDone) override {  // the others from the last to the first, when they are shown
        if (!isDone) _objectsToClick[clue]->ActionSteps().Undo();
    }
    Routine Farewell() override { co_await RunSteps(_wonInteractiveSteps); }

private:
    void UpdateObjectsToFindAmount() const {
        if (!_objectsToFindNumberTextOjbect) return;
        const auto left = std::ranges::count(_state.ObjectsState, 0);
        ShowWords(_objectsToFindNumberTextOjbect, std::to_string(left));
    }

    List<Ref<ActionList>> _objectsToClick;
    StepList _wrongClickSteps, _wonInteractiveSteps;
    Ref<Text> _objectsToFindNumberTextOjbect;  // may be left out

    List<Ref<PointerEventsHandler>> _things;  // also those that tell nothing
    List<Subscription> _presses;
    Clicks _clicks;
};

REGISTER_COMPONENT(InteractiveFindClues);

}  // namespace
