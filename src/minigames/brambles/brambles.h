#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "kits/fading_stage.h"
#include "kits/once_stage.h"
#include "scenes/actions/on_enable_event.h"

class MmgBarbedwireClickZone final : public Component {
    BOOST_DESCRIBE_CLASS(MmgBarbedwireClickZone, (Component), (), (), (completeGO))

public:
    Event<> OnClicked;

    bool IsComplete() const { return _isComplete; }
    void Init();
    void Restore();  // as if nobody had cut it

private:
    void OnClick();

    Ref<SceneObject> completeGO;  // how it looks when it is cut
    bool _isComplete = false;
};

class MmgBarbedwireWire final : public Component {
    BOOST_DESCRIBE_CLASS(MmgBarbedwireWire, (Component), (), (), (clickZones, onEnableEventAfterComplete, _canvasGroup))

public:
    Event<MmgBarbedwireWire&> OnComplete;

    void Init();
    void Restore();
    void SetInteractable(bool isInteractable);
    Tween SetWireCompleted();

private:
    void OnZoneClicked();
    CanvasGroup& Group() const { return _canvasGroup ? *_canvasGroup : CanvasGroup::Of(Object()); }

    List<Ref<MmgBarbedwireClickZone>> clickZones;
    Ref<OnEnableEvent> onEnableEventAfterComplete;  // none is needed
    Ref<CanvasGroup> _canvasGroup;                  // its own unless another one is named
};

struct MmgBarbedwireState : IMgStageState {
    List<bool> WireStates;  // which are gone
};
BOOST_DESCRIBE_STRUCT(MmgBarbedwireState, (), (WireStates))

// Strands lie over each other and are cut one after another, each in several places.
class MmgBarbedwireStage final : public FadingStage<OnceStage<MmgBarbedwireState, &MmgBarbedwireState::WireStates>> {
    BOOST_DESCRIBE_CLASS(MmgBarbedwireStage, (FadingStage), (), (), (Wires, canvasGroup))

public:
    void Init() override;
    Routine Skip(bool isChained) override;

protected:
    int Count() const override { return static_cast<int>(Wires.size()); }
    bool WaitsFor(int wire, int other) const override { return other < wire; }
    Routine Do(int wire) override;
    void ShowDone(int wire, bool isDone) override;
    void ShowOpen(int wire, bool isOpen) override { Wires[wire]->SetInteractable(isOpen); }
    Routine Farewell() override;

private:
    List<Ref<MmgBarbedwireWire>> Wires;  // from the topmost down
    Ref<CanvasGroup> canvasGroup;        // its own unless another one is named

    List<Subscription> _cuts;
};
