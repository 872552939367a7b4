#pragma once

#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"

// Something on a board that is done to some degree, from 0 to 1.
class IEventBase {
public:
    static constexpr float Done = 0.9f;

    Event<IEventBase&> OnChangeValue;  // through play

    virtual void Init() = 0;
    virtual float GetValue() const = 0;
    virtual void SetValue(float newValue, std::function<void()> onComplete, bool isLoading) = 0;
    virtual void OnAllLoaded() {}  // each has its value
    virtual void SetInput(bool /*isOpen*/) {}
    virtual List<Ref<SceneObject>> GetDependencies() const { return {}; }  // what it depends on

protected:
    ~IEventBase() = default;
};

// A handle that is led along a straight track. An animation follows it, and either end has its steps.
class SlideEvent final : public Component,
                         public IEventBase,
                         public IPointerDown,
                         public IPointerUp,
                         public IPointerDrag {
    BOOST_DESCRIBE_CLASS(SlideEvent, (Component), (SetInput), (),
                         (_start, _end, _animator, _onSlideToEnd, _onSlideToStart, _dependences))

public:
    void Init() override {}
    float GetValue() const override { return _value; }
    void SetValue(float newValue, std::function<void()> onComplete, bool isLoading) override;
    void SetInput(bool isOpen) override;
    List<Ref<SceneObject>> GetDependencies() const override { return _dependences; }

    void OnPointerDown(const PointerEvent&) override;
    void OnBeginDrag(const PointerEvent& event) override { OnDrag(event); }
    void OnDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent&) override {}
    void OnPointerUp(const PointerEvent&) override;

protected:
    void OnDisabled() override { _isSliding = false; }

private:
    static constexpr float NearEnd = 0.15f, AtEnd = 0.99f;

    float MoveTo(Vec2 place);
    void TellChange();
    void OnValueChange(std::function<void()> onComplete);

    Vec2 _start, _end;        // in the world
    Ref<Animator> _animator;  // its clip "slide" is as far as the handle
    StepList _onSlideToEnd, _onSlideToStart;
    List<Ref<SceneObject>> _dependences;

    float _value = 0, _told = 0;  // what others know of
    bool _isSliding = false, _hasSlid = false;
    Tween _travel;
};

namespace MG::MgDifferenberdhouses {

struct State : IMgStageState {
    List<float> Events;
};
BOOST_DESCRIBE_STRUCT(State, (), (Events))

// Is won when all its events are done, in whatever order.
class MgDifferenberdhouses final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgDifferenberdhouses, (StageShell<State>), (), (), (_eventObjects))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<float>(_eventObjects.size())}; }
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

private:
    void OnUpdateState(IEventBase& current);
    Routine SetValue(std::size_t event, float value, bool isLoading);
    Routine LoadRoutine();
    Routine ResetRoutine(Callback onComplete);

    List<Ref<SceneObject>> _eventObjects;

    List<IEventBase*> _events;
    RoutineHandle _loadRoutine;
};

}  // namespace MG::MgDifferenberdhouses
