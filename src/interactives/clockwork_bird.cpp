#include "core/drag_drop_help_methods.h"
#include "core/hidden_pointer.h"
#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/own_steps.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/begins_anew.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

namespace {

// The tool that is carried over the puzzle. It has another picture for each thing that is to be touched next.
class InteractiveCursorController final : public Component {
    BOOST_DESCRIBE_CLASS(InteractiveCursorController, (Component), (), (), (_cursoreOrder, _image))

public:
    void SetCursor(int index) {
        SceneObject& tool = _image ? *_image : Object();
        TakePresses(tool, false);  // it lies between the pointer and what is to be touched
        TakePressesBelow(Object(), false);
        if (index >= static_cast<int>(_cursoreOrder.size()))
            return Report::Warning("Index " + std::to_string(index) + " out of range. Check corsore list.");
        tool.Need<Pictured>().SetSprite(_cursoreOrder[index]);
        if (auto* image = tool.Get<Image>()) image->SetNativeSize();
    }

private:
    List<Asset<Sprite>> _cursoreOrder;
    Ref<SceneObject> _image;  // its own if it isn't set
};

// Something that ticks in its own time. Who holds the tool over it hears it, too.
class Heartbeat final : public Component {
    BOOST_DESCRIBE_CLASS(Heartbeat, (Component), (), (), (_seconds, _hand, _ring, _sound))

protected:
    void OnCreated() override { FadeLight(_ring, false, 0); }
    void OnUpdate() override {
        _left -= Clock::Get().Delta();
        if (_left > 0) return;
        _left += _seconds;
        _isLeft = !_isLeft;
        Tween::TurnLocal(_hand, _isLeft ? 32 : -32, 0.14f).TiedTo(Object());
        constexpr float Near = 80;
        if ((Input::Get().Position() - Vec2(Object().Position())).Length() > Near * Object().Scale().y) return;
        PlayIfSet(_sound);
        SceneObject& ring = ObjectWith(*_ring);
        const Vec3 size = OwnSize(ring);
        ring.SetLocalScale(size * 0.7f);
        _ring->SetColor(_ring->GetColor().WithAlpha(0.9f));
        Tween::Scale(ring, size * 1.3f, 0.4f).TiedTo(Object());
        Tween::Fade(_ring, 0, 0.4f).TiedTo(Object());
    }

private:
    float _seconds = 1;
    Ref<SceneObject> _hand;
    Ref<Tintable> _ring;
    Asset<AudioClip> _sound;

    float _left = 0;
    bool _isLeft = false;
};

struct CheckPulseState : IMgStageState {
    int Next = 0;
};
BOOST_DESCRIBE_STRUCT(CheckPulseState, (), (Next))

// Things are touched with a tool, one after another. What follows from each touch are the thing's own steps. Some may
// only be there to be touched in vain.
class InteractiveCheckPulse final : public StageShell<CheckPulseState>,
                                    public IMgBeginsAnew,
                                    public IPointerEnter,
                                    public IPointerExit {
    BOOST_DESCRIBE_CLASS(InteractiveCheckPulse, (StageShell<CheckPulseState>), (ClickNumber, SkipInteractive, StopDrag),
                         (), (_cursor, _clickOrder, _wrongClickSteps, _resetClickSteps, _resetOnWrongClick))

public:
    void Init() override {
        List<Ref<PointerEventsHandler>> things;
        for (auto& thing : _clickOrder) {
            thing = OwnSteps(thing->Object());
            things.emplace_back(PointerEventsHandler::Of(thing->Object()));
        }
        _presses = TellNumbers(things, &PointerEventsHandler::OnMouseClick,
                               [this](int thing) { ClickNumber(*_clickOrder[thing]); });
    }
    CheckPulseState GetDefaultState() override { return {}; }
    bool IsValid(const CheckPulseState& state) const override { return state.Next >= 0 && state.Next <= Count(); }
    void UpdateState(const CheckPulseState& state) override {
        const int next = state.Next == Count() ? 0 : state.Next;  // all of them are back once it is over
        _cursor->SetCursor(next);
        for (int i = 0; i < Count(); ++i) {
            const StepList& steps = _clickOrder[i]->ActionSteps();
            i < state.Next ? steps.Show() : steps.Undo();
            _clickOrder[i]->Object().SetActive(i >= next);
        }
    }
    bool CheckWin() override { return _state.Next == Count(); }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_clickOrder[_state.Next]->Object()};
    }

    void OnPointerEnter(const PointerEvent&) override {
        if (!_following.IsRunning()) _following = StartRoutine(Follow());
    }
    void OnPointerExit(const PointerEvent&) override { StopDrag(); }
    void StopDrag() {
        _following.Stop();
        _skipping.Stop();
    }

    void ClickNumber(ActionList& event) {
        ActionList& thing = *OwnSteps(event.Object());
        if (!IsActiveStage() || !_clicks.IsNew(&thing)) return;
        if (&thing == _clickOrder[_state.Next].Get())
            Play(TouchRight(thing));
        else
            TouchWrong();
    }
    void SkipInteractive() { _skipping = StartRoutine(PlayAllLeft()); }

private:
    int Count() const { return static_cast<int>(_clickOrder.size()); }

    Routine Follow() {
        const HiddenPointer hidden;
        _cursor->Object().SetActive(true);
        for (;; co_await NextFrame()) _cursor->Object().SetPosition(DragDropHelpMethods::GetPointerPosition());
    }

    Routine TouchRight(ActionList& thing) {
        thing.Object().SetActive(false);
        ++_state.Next;
        RaiseStateUpdateEvent();
        co_await RunSteps(thing.ActionSteps());
        if (CheckWin())
            Leave();
        else
            _cursor->SetCursor(_state.Next);
    }
    void Leave() {
        StopDrag();
        UpdateState(_state);
    }
    void TouchWrong() {
        RunSteps(_wrongClickSteps);
        if (!_resetOnWrongClick) return;
        RunSteps(_resetClickSteps);
        _state.Next = 0;
        RaiseStateUpdateEvent();
        UpdateState(_state);
    }
    Routine PlayAllLeft() {  // without a win
        for (int i = _state.Next; i < Count(); ++i) co_await RunSteps(_clickOrder[i]->ActionSteps());
    }

    Ref<InteractiveCursorController> _cursor;
    List<Ref<ActionList>> _clickOrder;
    StepList _wrongClickSteps, _resetClickSteps;
    bool _resetOnWrongClick = false;

    List<Subscription> _presses;
    Clicks _clicks;
    RoutineHandle _following, _skipping;
};

REGISTER_COMPONENT(InteractiveCursorController);
REGISTER_COMPONENT(Heartbeat);
REGISTER_COMPONENT(InteractiveCheckPulse);

}  // namespace
