#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/fade_look.h"
#include "kits/groups.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_list.h"
#include "scenes/pointer_events_handler.h"

namespace {

struct InteractiveGazeClickObjectVariant {
    Ref<SceneObject> NormalColor, WrongColor;
};
BOOST_DESCRIBE_STRUCT(InteractiveGazeClickObjectVariant, (), (NormalColor, WrongColor))

// It comes with its turn and goes with it.
class InteractiveGazeClickObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveGazeClickObject, (PointerEventsHandler), (), (),
                         (_variant, _canvasGroup, _actionList))

public:
    StepList GetActionSteps() const {  // what else its press brings about
        const ActionList* list = _actionList ? _actionList.Get() : Object().Get<ActionList>();
        return list ? list->ActionSteps() : StepList();
    }
    void SetClickObjectState(bool isShown, float seconds) {
        _fade.Kill();
        if (isShown) Object().SetActive(true);
        CanvasGroup& group = _canvasGroup ? *_canvasGroup : CanvasGroup::Of(Object());
        group.SetBlocksRaycasts(isShown);
        _fade = Tween::Fade(group, isShown ? 1 : 0, seconds);
        if (!isShown && seconds > 0)
            _fade.OnComplete([this] { Object().SetActive(false); });
        else
            Object().SetActive(isShown);
    }
    void SetWrongImage(bool isWrong) {
        const auto& [normal, wrong] = _variant;
        ShowLook(isWrong ? wrong : normal, isWrong ? normal : wrong);
    }

private:
    InteractiveGazeClickObjectVariant _variant;
    Ref<CanvasGroup> _canvasGroup;
    Ref<ActionList> _actionList;  // the one beside it if it isn't set
    Tween _fade;
};

struct InteractiveGazeTurn {
    List<Ref<InteractiveGazeClickObject>> ClickObjects;  // of this turn alone
    Ref<InteractiveGazeClickObject> CorrectObject;
};
BOOST_DESCRIBE_STRUCT(InteractiveGazeTurn, (), (ClickObjects, CorrectObject))

struct GazeState : IMgStageState {
    int CurrentTurn = 0;
};
BOOST_DESCRIBE_STRUCT(GazeState, (), (CurrentTurn))

// One of several is pressed, then others come. Who was pressed in vain takes it amiss until then.
class InteractiveGaze final : public StageShell<GazeState> {
    BOOST_DESCRIBE_CLASS(InteractiveGaze, (StageShell<GazeState>), (), (), (_turns, _wrongClickSteps))

public:
    void Init() override {
        for (const InteractiveGazeTurn& turn : _turns)
            Keep(_presses, TellNumbers(turn.ClickObjects, &PointerEventsHandler::OnMouseClick, [this, &turn](int i) {
                     if (IsActiveStage() && &turn == &_turns[_state.CurrentTurn]) CheckClick(*turn.ClickObjects[i]);
                 }));
    }
    GazeState GetDefaultState() override { return {}; }
    bool IsValid(const GazeState& state) const override {
        return state.CurrentTurn >= 0 && state.CurrentTurn <= static_cast<int>(_turns.size());
    }
    void UpdateState(const GazeState& state) override {
        const auto isDone = [&](int turn, const auto& object) {
            return turn < state.CurrentTurn && _turns[turn].CorrectObject == object;
        };
        for (int i = 0; i < std::ssize(_turns); ++i)
            for (const auto& object : _turns[i].ClickObjects)
                if (!isDone(i, object)) object->GetActionSteps().Undo();
        for (int i = 0; i < state.CurrentTurn; ++i) _turns[i].CorrectObject->GetActionSteps().Show();
        for (const InteractiveGazeTurn& turn : _turns)
            for (const auto& object : turn.ClickObjects) {
                object->SetWrongImage(false);
                object->SetClickObjectState(false, 0);
            }
        if (!CheckWin()) ShowTurn();
    }
    bool CheckWin() override { return _state.CurrentTurn == static_cast<int>(_turns.size()); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_turns[_state.CurrentTurn].CorrectObject->Object()};
    }

private:
    static constexpr float TWEEN_TIME = 0.5f;

    void CheckClick(InteractiveGazeClickObject& clicked) {
        RunSteps(clicked.GetActionSteps());
        if (&clicked == _turns[_state.CurrentTurn].CorrectObject.Get()) {
            StartNextTurn();
        } else {
            clicked.SetWrongImage(true);
            RunSteps(_wrongClickSteps);
        }
    }

    void StartNextTurn() {
        const int finished = _state.CurrentTurn++;
        RaiseStateUpdateEvent();
        for (const auto& object : _turns[finished].ClickObjects) object->SetClickObjectState(false, TWEEN_TIME);
        if (CheckWin()) return Complete();
        ShowTurn();
    }

    void ShowTurn() {
        for (const auto& object : _turns[_state.CurrentTurn].ClickObjects) {
            ShowGroupsOf(object->Object(), Object());
            object->SetClickObjectState(true, TWEEN_TIME);
        }
    }

    List<InteractiveGazeTurn> _turns;
    StepList _wrongClickSteps;

    List<Subscription> _presses;
};

REGISTER_COMPONENT(InteractiveGazeClickObject);
REGISTER_COMPONENT(InteractiveGaze);

}  // namespace
