#pragma once

#include "engine/base/list.h"
#include "kits/once_stage.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"

namespace MG::Sandstormghosts {

// A patch with its place beside the picture and its place on it.
class MgBreakWitchsProtectionHexagon final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgBreakWitchsProtectionHexagon, (PointerEventsHandler), (), (), (_startPos, _centerPos))

public:
    Vec2 StartPos() const { return _startPos; }
    Vec2 CenterPos() const { return _centerPos; }
    void SetUsed(bool isUsed);

private:
    Vec2 _startPos, _centerPos;
};

struct MgBreakWitchsProtectionState : IMgStageState {
    List<bool> HexagonsState;  // which of them lie on the picture
};
BOOST_DESCRIBE_STRUCT(MgBreakWitchsProtectionState, (), (HexagonsState))

// Patches are laid on a picture for good. Exactly the right ones must lie there; one too many spoils it until the
// player begins anew.
class MgBreakWitchsProtectionStage final
    : public OnceStage<MgBreakWitchsProtectionState, &MgBreakWitchsProtectionState::HexagonsState> {
    using Once = OnceStage<MgBreakWitchsProtectionState, &MgBreakWitchsProtectionState::HexagonsState>;
    BOOST_DESCRIBE_CLASS(MgBreakWitchsProtectionStage, (Once), (), (), (_hexagons, _winHexagons, _spoilt, _hexClickSfx))

public:
    using State = MgBreakWitchsProtectionState;

    void Init() override;
    bool CheckWin() override { return _state.HexagonsState == GetSolvedState().HexagonsState; }
    Routine Skip(bool isChained) override;

protected:
    int Count() const override { return static_cast<int>(_hexagons.size()); }
    Routine Do(int hexagon) override;
    void ShowDone(int hexagon, bool isDone) override;
    void ShowOpen(int hexagon, bool isOpen) override;
    State GetSolvedState() const override;

private:
    bool IsSpoilt() const;

    List<Ref<MgBreakWitchsProtectionHexagon>> _hexagons;
    List<int> _winHexagons;
    Ref<SceneObject> _spoilt;  // shown while one too many lies there
    List<Asset<AudioClip>> _hexClickSfx;

    List<Subscription> _presses;
};

}  // namespace MG::Sandstormghosts
