#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/hold_stage.h"
#include "kits/looped_sound.h"
#include "scenes/pointer_events_handler.h"

#include <cmath>
#include <optional>

namespace MiniGames::mmg_breakinglock2::Scripts {

struct CellPosition {
    float StartCellX = 0, CurrentCellX = 0;
};
BOOST_DESCRIBE_STRUCT(CellPosition, (), (StartCellX, CurrentCellX))

struct State : IMgStageState {
    int CurrentTurn = 0;
    List<CellPosition> CellsXPositions;
    List<int> CorrectAngles;  // of the pin, one after another
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentTurn, CellsXPositions, CorrectAngles))

// A hairpin is turned in a lock until it has the right angle. Then the lock shakes and a cell of it gives way; after
// the last one it opens. Whoever still holds the pin then turns it on.
//
// The lock may have a face: the nearer the pin, the harder it tries not to laugh.
class MmgBreakingLock2Stage final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MmgBreakingLock2Stage, (HoldStage<State>), (), (),
                         (_hairClip, _cells, _brooch, _boltez, _well, _hairClipGroup, _arrows, _cellsGroup,
                          _correctAngles, _rotationSpeed, _wellFinalAngle, _cellXPositionFactor, _boltezFinalYPosition,
                          _getHairClip, _dropHairClip, _rotateHairClip, _lockOpening, _cellsMoving, _skip, _reset,
                          _tolerance, _patience, _moods, _laugh, _giggle))

public:
    static constexpr int MIN_ROTATION_ANGLE = 15, MAX_ROTATION_ANGLE = 75;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentTurn == static_cast<int>(_cells.size()); }
    void PutBack() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    Fading::Pieces FadingPieces() const override;
    bool IsOnlyPointedAt(int press) const override { return press == Dragged; }
    void Follow(int, Vec2 pointer) override { _pointer = pointer; }
    Routine LetGo(int) override;
    Routine Run() override;
    Routine Farewell() override;
    void OnDisabled() override;

private:
    enum { Clicked, Dragged };  // how the pin was taken

    void Take(int press);
    void SetTurning(bool isTurning);
    void TurnTowards(Vec2 pointer, float seconds);
    float Off() const;  // degrees from the right angle on to the pin
    float Away() const { return std::abs(Off()); }
    void ShowMood(float away);
    void FadeArrows(float alpha);
    void RotateBrooch();
    float PlaceAside(int cell) const { return _cellsStart[cell] * _cellXPositionFactor; }
    Routine EndTurn();
    Routine OpenLock();

    Ref<PointerEventsHandler> _hairClip;  // its middle is in the keyhole, and its parent says where 0 degrees are
    List<Ref<SceneObject>> _cells;
    Ref<SceneObject> _brooch, _boltez, _well;               // what shakes, the shackle, the keyhole
    Ref<CanvasGroup> _hairClipGroup, _arrows, _cellsGroup;  // each may be missing
    List<int> _correctAngles;                               // none: anywhere
    float _rotationSpeed = 5, _wellFinalAngle = -90, _cellXPositionFactor = 1, _boltezFinalYPosition = 0;
    Asset<AudioClip> _getHairClip, _dropHairClip, _rotateHairClip, _lockOpening, _skip, _reset;
    List<Asset<AudioClip>> _cellsMoving;
    float _tolerance = 1;        // degrees to each side
    float _patience = 0;         // seconds for which the pin has to stay there, or a sweep would do
    List<Ref<Tintable>> _moods;  // from a first twitch to hardly holding it in
    Ref<Tintable> _laugh;
    Asset<AudioClip> _giggle;

    float _hairClipStartRotation = 0, _boltezStart = 0, _broochStart = 0, _wellStart = 0;
    List<float> _cellsStart;
    Vec2 _pointer;
    std::optional<LoopedSound> _turning;  // while the pin is
    bool _isRight = false;
    bool _goesOn = false, _isHeldDown = false;  // after the shaking; with the button still down
    bool _isDropping = false;                   // by a press that is no new one on the pin
    float _rightFor = 0;
    Tween _shaking;
    List<Subscription> _hears;
};

}  // namespace MiniGames::mmg_breakinglock2::Scripts
