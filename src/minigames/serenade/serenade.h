#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/base_drag_n_drop.h"
#include "kits/value_events.h"
#include "scenes/actions/action_step.h"

class AudioClip;
class Collider2D;

// What a prop is meant for.
class DropZoneUI final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneUI, (DropZoneBase), (), (), (_collider))

public:
    void Init();
    bool IsTouchedBy(const SceneObject& prop) const;

private:
    Collider2D& Area() const;

    Ref<Collider2D> _collider;  // its own if left out
};

namespace MG::MgDifferenberdhouses {

// A prop. Where it belongs it is gone, and something happens.
class DropEventUI final : public DragObjectBase, public IEventBase {
    BOOST_DESCRIBE_CLASS(DropEventUI, (DragObjectBase), (SetInput), (),
                         (_target, _shadow, _onComplete, _resetSteps, _takenSound, _refusers, _refusedSound))

public:
    void Init() override;
    float GetValue() const override { return _value; }
    void SetValue(float newValue, std::function<void()> onComplete, bool isLoading) override;
    void SetInput(bool isOpen) override;

    void OnPointerDown(const PointerEvent& event) override;
    void CheckBehavior() override;
    void PutBack() override;
    bool IsOfUseHere() override;

private:
    void GoHome();
    void Refuse();
    std::vector<SceneObject*> RefusersAt(Vec2 place) const;

    Ref<DropZoneUI> _target;
    Ref<SceneObject> _shadow;  // below it while it lies in its place
    StepList _onComplete, _resetSteps;
    Asset<AudioClip> _takenSound;
    List<Ref<SceneObject>> _refusers;  // shake their heads if it is offered to them; none are needed
    Asset<AudioClip> _refusedSound;

    Tween _refusal;
    Vec3 _home;
    float _value = 0;
};

struct ListenEvent {
    Ref<SceneObject> Event;
    float Value = 1;
};
BOOST_DESCRIBE_STRUCT(ListenEvent, (), (Event, Value))

// Something that happens by itself as soon as others have happened.
class ListenerEventUI final : public Component, public IEventBase {
    BOOST_DESCRIBE_CLASS(ListenerEventUI, (Component), (), (), (_listen, _onComplete, _resetSteps))

public:
    void Init() override;
    float GetValue() const override { return _value; }
    void SetValue(float newValue, std::function<void()> onComplete, bool isLoading) override;
    void OnAllLoaded() override;

private:
    void Check(IEventBase&) { Check(); }
    void Check();

    List<ListenEvent> _listen;
    StepList _onComplete, _resetSteps;

    List<IEventBase*> _listenEvents;
    float _value = 0;
};

}  // namespace MG::MgDifferenberdhouses
