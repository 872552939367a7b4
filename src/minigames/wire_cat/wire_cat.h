#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "kits/stages/stage_shell.h"

class Tintable;

namespace MG::Getoutofchest {

// Follows the pointer until it is let go.
class MgGetoutofchestDragable final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgGetoutofchestDragable, (Component), (), (), (_startDragSound))

public:
    Event<> OnStartDrag, OnDrag, OnDragDrop;  // OnDrag at every small step of its way

    bool IsDragging() const { return _isDragging; }
    void OnPointerDown(const PointerEvent&) override { OnStartDrag(); }
    void StartDrag();
    void StopDrag();

private:
    void Follow();

    Asset<AudioClip> _startDragSound;

    bool _isDragging = false;
    RoutineHandle _drag;
};

// A part of the way.
class MgGetoutofchestZone final : public Component, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(MgGetoutofchestZone, (Component), (), (), ())

public:
    Event<MgGetoutofchestZone&, const MgGetoutofchestDragable&> OnEnter, OnExit;

    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;
};

struct State : IMgStageState {
    List<bool> Completed;  // the zones that have been passed
};
BOOST_DESCRIBE_STRUCT(State, (), (Completed))

// A thing is led along a way in one go. Each part of it that has been passed lights a lamp; whoever leaves the way or
// lets go begins anew.
class MgGetoutofchestStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgGetoutofchestStage, (StageShell<State>), (), (),
                         (_dragable, _zones, _lights, _startPoint, _winPoint, _winDistance, _lightSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.Completed = std::vector<bool>(_zones.size())}; }
    void UpdateState(const State& state) override;
    void PutBack() override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

private:
    void OnStartDrag();
    void OnDrag();
    void OnDragDrop() { OnStageFailed(); }
    void SaveAsDone();
    void OnColliderEnter(MgGetoutofchestZone& zone, const MgGetoutofchestDragable& dragable);
    void OnColliderExit(MgGetoutofchestZone& zone, const MgGetoutofchestDragable& dragable);
    Routine LightAll(float seconds);

    Ref<MgGetoutofchestDragable> _dragable;
    List<Ref<MgGetoutofchestZone>> _zones;
    List<Ref<Tintable>> _lights;
    Ref<SceneObject> _startPoint, _winPoint;  // without the latter all zones have to be passed
    float _winDistance = 20;
    Asset<AudioClip> _lightSound;

    int _currentZonesCount = 0;
};

}  // namespace MG::Getoutofchest
