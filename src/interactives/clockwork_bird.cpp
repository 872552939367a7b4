#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "scenes/pointer_events_handler.h"

namespace {

// The tool that is carried over the puzzle. It has another picture for each thing that is to be touched next.
class InteractiveCursorController final : public Component {
    BOOST_DESCRIBE_CLASS(InteractiveCursorController, (Component), (), (), (_cursoreOrder, _image))

public:
    void SetCursor(int index) {
        if (index >= static_cast<int>(_cursoreOrder.size())) return;
        _image->SetSprite(_cursoreOrder[index]);
    }

private:
    List<Asset<Sprite>> _cursoreOrder;
    Ref<Image> _image;
};

// Something that ticks in its own time. Who holds the tool over it hears it, too.
class Heartbeat final : public Component {
    BOOST_DESCRIBE_CLASS(Heartbeat, (Component), (), (), (_seconds, _hand, _ring, _sound))

protected:
    void OnUpdate() override {
        _left -= Clock::Get().Delta();
        if (_left > 0) return;
        _left += _seconds;
        _isLeft = !_isLeft;
        Tween::TurnLocal(_hand, _isLeft ? 32 : -32, 0.14f).TiedTo(Object());
        constexpr float Near = 80;
        if ((Input::Get().Position() - Vec2(Object().Position())).Length() > Near) return;
        PlayIfSet(_sound);
        _ring->Object().SetLocalScale({0.7f, 0.7f, 1});
        _ring->SetColor({1, 1, 1, 0.9f});
        Tween::Scale(_ring->Object(), 1.3f, 0.4f).TiedTo(Object());
        Tween::Fade(_ring, 0, 0.4f).TiedTo(Object());
    }

private:
    float _seconds = 1;
    Ref<SceneObject> _hand;
    Ref<Image> _ring;
    Asset<AudioClip> _sound;

    float _left = 0;
    bool _isLeft = false;
};

struct CheckPulseState : IMgStageState {
    int Next = 0;
};
BOOST_DESCRIBE_STRUCT(CheckPulseState, (), (Next))

// Things are touched with a tool, one after another. What follows from each touch are the thing's own steps.
class InteractiveCheckPulse final : public StageShell<CheckPulseState>, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(InteractiveCheckPulse, (StageShell<CheckPulseState>), (), (),
                         (_cursor, _clickOrder, _wrongClickSteps, _resetClickSteps, _resetOnWrongClick))

public:
    void Init() override {
        std::vector<Ref<PointerEventsHandler>> things;
        for (const auto& thing : _clickOrder) things.emplace_back(thing->Object().Get<PointerEventsHandler>());
        _presses = TellNumbers(things, &PointerEventsHandler::OnMouseClick, [this](int thing) { ClickNumber(thing); });
    }
    CheckPulseState GetDefaultState() override { return {}; }
    bool IsValid(const CheckPulseState& state) const override { return state.Next >= 0 && state.Next <= Count(); }
    void UpdateState(const CheckPulseState& state) override {
        _cursor->SetCursor(state.Next);
        for (int i = 0; i < Count(); ++i) _clickOrder[i]->Object().SetActive(i >= state.Next);
    }
    bool CheckWin() override { return _state.Next == Count(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_clickOrder[_state.Next]->Object()};
    }

    void OnPointerEnter(const PointerEvent&) override {
        if (!_following.IsRunning()) _following = StartRoutine(Follow());
    }
    void OnPointerExit(const PointerEvent&) override { _following.Stop(); }

private:
    int Count() const { return static_cast<int>(_clickOrder.size()); }

    Routine Follow() {
        for (;; co_await NextFrame()) _cursor->Object().SetPosition(Input::Get().Position());
    }

    void ClickNumber(int thing) {
        if (IsActiveStage()) Play(thing == _state.Next ? TouchRight(thing) : TouchWrong());
    }
    Routine TouchRight(int thing) {
        _clickOrder[thing]->Object().SetActive(false);
        co_await Executor::Execute(_clickOrder[thing]->ActionSteps(), Object());
        ++_state.Next;
        RaiseStateUpdateEvent();
        _cursor->SetCursor(_state.Next);
    }
    Routine TouchWrong() {
        co_await Executor::Execute(_wrongClickSteps, Object());
        if (!_resetOnWrongClick || _state.Next == 0) co_return;
        co_await Executor::Execute(_resetClickSteps, Object());
        _state.Next = 0;
        RaiseStateUpdateEvent();
        UpdateState(_state);
    }

    Ref<InteractiveCursorController> _cursor;
    List<Ref<ActionList>> _clickOrder;
    StepList _wrongClickSteps, _resetClickSteps;
    bool _resetOnWrongClick = false;

    List<Subscription> _presses;
    RoutineHandle _following;
};

REGISTER_COMPONENT(InteractiveCursorController);
REGISTER_COMPONENT(Heartbeat);
REGISTER_COMPONENT(InteractiveCheckPulse);

}  // namespace
