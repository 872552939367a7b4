#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/loose_stage.h"

class Button;
class Collider2D;
class Tintable;
class UiRect;

namespace MG::Organizationformermember {

class MmgOrganizationformermemberPuzzle final : public LoosePiece {
    BOOST_DESCRIBE_CLASS(MmgOrganizationformermemberPuzzle, (LoosePiece), (), (), (_focusImage, _pickedImage))

public:
    void SetPicked(bool isPicked);
    void SetClickable(bool isClickable);

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

private:
    void Swell(bool isSwelling);

    Ref<Tintable> _focusImage, _pickedImage;  // under the pointer, and while it is picked; each may be missing
    Tween _swelling;                          // in place of the latter
    bool _isSwelling = false;
};

// Knows where it was pressed, for by the time a press is answered the pointer may have moved on.
class PressedTable final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(PressedTable, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent& event) override { place = event.position; }

    Vec2 place;
};

struct Position {
    float x = 0, y = 0;  // as seen from its parent
    int angle = 0;       // quarter turns to the right
};
BOOST_DESCRIBE_STRUCT(Position, (), (x, y, angle))

struct State : IMgStageState {
    List<Position> Positions;
    List<bool> Slots;  // who is placed
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions, Slots))

// Pieces lie scattered and turned. One at a time is picked and brought to its place, and a button turns it. It counts
// once a press beside it lays it down.
class MmgOrganizationformermemberStage final : public LooseStage<State, MmgOrganizationformermemberPuzzle> {
    using Base = LooseStage<State, MmgOrganizationformermemberPuzzle>;
    BOOST_DESCRIBE_CLASS(MmgOrganizationformermemberStage, (Base), (), (),
                         (_puzzles, _targets, _defaultAngles, _rotateBtn, _backgroundBtn, _avalibleRect, _rectToReturn,
                          _puzzlesGroup, _puzzlesInPlaceGroup, _stageCanvasGroup, _startDragSfx, _correctDropSfx,
                          _uncorrectSfx, _rotateSfx))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool) override;

protected:
    const List<Ref<MmgOrganizationformermemberPuzzle>>& Pieces() const override { return _puzzles; }
    bool IsPlaced(int piece) const override { return _state.Slots[piece]; }
    void Tap(int piece) override;
    void OnTaken(int piece) override;
    bool MayFollowTo(int piece, Vec2 pointer) const override;
    void OnLeftBehind(int piece) override { EndDrag(piece, true); }
    void Drop(int piece) override {  // what was dragged there stays picked
        if (_isOnlyTapped) EndDrag(piece, false);
    }

private:
    void Pick(int piece);  // -1: none
    void OnRotateBtnClick();
    void OnBackgroundClick();
    Routine Turn(int piece);
    Routine BringTo(int piece, Vec2 place);
    void EndDrag(int piece, bool isForced);
    bool IsRight(int piece) const;
    Routine Return(int piece);
    void Keep(int piece);  // where it lies
    void Place(int piece);
    Routine SetCorrectPuzzle(int piece);

    List<Ref<MmgOrganizationformermemberPuzzle>> _puzzles;
    List<Ref<Collider2D>> _targets;
    List<int> _defaultAngles;  // who has none begins upright
    Ref<Button> _rotateBtn, _backgroundBtn;
    Ref<UiRect> _avalibleRect,
        _rectToReturn;  // who is let go outside the one comes back into the other; may be missing
    Ref<SceneObject> _puzzlesGroup, _puzzlesInPlaceGroup;
    Ref<CanvasGroup> _stageCanvasGroup;  // its own unless another one is named
    SoundList _startDragSfx, _correctDropSfx, _uncorrectSfx, _rotateSfx;

    Ref<PressedTable> _table;
    int _current = -1;
    bool _isOnlyTapped = false;  // and lies where it was
    List<Position> _puzzlesDefaultPosition;
};

}  // namespace MG::Organizationformermember
