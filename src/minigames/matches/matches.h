#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Sandstormghosts {

// A box with one match, which turns with it.
class MgSandstormghostsHexagon final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgSandstormghostsHexagon, (PointerEventsHandler), (), (), (_stick, _typesRotation))

public:
    SceneObject& Stick() const { return *_stick; }
    int GetCurrentType(int numberOfRotations) const { return _typesRotation[numberOfRotations]; }

    void SetUsed(bool isUsed, const Color& color);
    Tween AnimateColor(const Color& color, float duration);

private:
    Ref<SceneObject> _stick;
    List<int> _typesRotation;  // how its match lies after so many turns
};

struct MgSandstormghostsState : IMgStageState {
    List<bool> SticksState;    // which places of the figure are filled
    List<bool> HexagonsState;  // which boxes are empty
    int NumberOfRotations = 0;
};
BOOST_DESCRIBE_STRUCT(MgSandstormghostsState, (), (SticksState, HexagonsState, NumberOfRotations))

// Each match flies into the figure as it lies, and then all boxes turn on. Every one of them is needed.
class MgSandstormghostsStage final : public StageShell<MgSandstormghostsState> {
    BOOST_DESCRIBE_CLASS(MgSandstormghostsStage, (StageShell<MgSandstormghostsState>), (OnHexClick), (),
                         (_angleStep, _unusedStickColor, _usedStickColor, _centerStickColor, _hexagons, _types, _sticks,
                          _centerSticksParent, _resetAudio, _rotateAudio, _isPossibleToOverlaySticks, _wrongChoiceColor,
                          _onFailSteps, _onWrongMoveSteps))

public:
    using State = MgSandstormghostsState;

    void Init() override;
    void OnHexClick(MgSandstormghostsHexagon& hexagon) { Press(IndexOf(_hexagons, &hexagon)); }
    State GetDefaultState() override { return WithAll(false); }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsLost() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    void Judge() override;

private:
    State WithAll(bool isDone) const;
    int TurnsInCircle() const { return 360 / _angleStep; }
    float AngleAfter(int rotations) const { return -static_cast<float>(_angleStep * rotations); }
    int SlotFor(int hexagon) const;  // where its match would go now; -1: the figure has none that lies so
    bool MayLieIn(int slot) const;

    void Press(int hexagon);
    Routine Lay(int hexagon, int slot);
    Routine Refuse(int hexagon, int slot);
    Routine Fail();
    Routine Clear(Callback onComplete);

    AtLeastOne _angleStep = 60;
    Color _unusedStickColor, _usedStickColor, _centerStickColor;
    List<Ref<MgSandstormghostsHexagon>> _hexagons;
    List<int> _types;             // how a match lies in each place of the figure
    List<Ref<Tintable>> _sticks;  // these places
    Ref<SceneObject> _centerSticksParent;
    Asset<AudioClip> _resetAudio, _rotateAudio;
    bool _isPossibleToOverlaySticks = true;
    Color _wrongChoiceColor{1, 0, 0, 1};
    StepList _onFailSteps, _onWrongMoveSteps;

    Ref<SceneObject> _flying;  // a match on its way to the figure
    List<Subscription> _presses;
};

}  // namespace MG::Sandstormghosts
