#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/hold_stage.h"

namespace MiniGames::mmg_breakinglock2::Scripts {

class HairClip final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(HairClip, (Component), (), (), ())

public:
    Event<> OnPressed;
    void OnPointerDown(const PointerEvent&) override { OnPressed(); }
};

struct CellPosition {
    float StartCellX = 0, CurrentCellX = 0;
};
BOOST_DESCRIBE_STRUCT(CellPosition, (), (StartCellX, CurrentCellX))

struct State : IMgStageState {
    int CurrentTurn = 0;
    List<CellPosition> CellsXPositions;
    List<int> CorrectAngles;  // where it is ticklish, one after another
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentTurn, CellsXPositions, CorrectAngles))

// A hairpin is turned in a lock that is ticklish somewhere. The nearer the pin, the harder it tries not to laugh; when
// it has been tickled there for a moment, a bolt gives way. Whoever still holds the pin then turns it on.
class MmgBreakingLock2Stage final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MmgBreakingLock2Stage, (HoldStage<State>), (), (),
                         (_hairClip, _cells, _brooch, _boltez, _well, _smirk, _laugh, _correctAngles, _rotationSpeed,
                          _wellFinalAngle, _cellXPositionFactor, _boltezFinalYPosition, _getHairClip, _dropHairClip,
                          _giggle, _laughter, _lockOpening))

public:
    static constexpr int MIN_ROTATION_ANGLE = 15, MAX_ROTATION_ANGLE = 75;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentTurn == static_cast<int>(_cells.size()); }
    void PutBack() override;

protected:
    State GetSolvedState() const override;
    void Follow(int, Vec2 pointer) override { _pointer = pointer; }
    Routine LetGo(int) override;
    Routine Run() override;

private:
    void Take();
    void TurnTowards(Vec2 pointer, float seconds);
    float Away() const;  // degrees between the pin and where it tickles
    void ShowMood(float away);
    Routine Laugh();
    Routine OpenLock();

    Ref<HairClip> _hairClip;  // its middle is in the keyhole, and its parent says where 0 degrees are
    List<Ref<SceneObject>> _cells;
    Ref<SceneObject> _brooch, _boltez, _well;  // the face, the shackle, the keyhole
    Ref<Image> _smirk, _laugh;
    List<int> _correctAngles;  // none: anywhere
    float _rotationSpeed = 5, _wellFinalAngle = -90, _cellXPositionFactor = 1, _boltezFinalYPosition = 0;
    Asset<AudioClip> _getHairClip, _dropHairClip, _giggle, _laughter, _lockOpening;

    float _hairClipStartRotation = 0, _boltezStart = 0;
    List<float> _cellsStart;
    Vec2 _pointer;
    bool _isTurning = false, _isTickled = false;
    bool _goesOn = false, _isHeldDown = false;  // after the laughter; with the button still down
    float _tickledFor = 0;
};

}  // namespace MiniGames::mmg_breakinglock2::Scripts
