#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/puzzle_piece.h"
#include "kits/sounds.h"

class CanvasGroup;
class UiRect;

namespace MG::Paulsstory {

class MgPaulsstoryPuzzle final : public PuzzleImage, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MgPaulsstoryPuzzle, (PuzzleImage), (), (),
                         (_focusImage, _isPuzzlesReturns, _avalibleRect, _rectForGrmBlock))

public:
    bool Returns() const { return _isPuzzlesReturns; }
    void StayInside();  // the area in which pieces may lie about
    void SetCarried(bool isCarried);

    void OnPointerEnter(const PointerEvent&) override { Focus(!_isCarried); }
    void OnPointerExit(const PointerEvent&) override { Focus(false); }
    void Focus(bool isOn, float seconds = 0.2f);

protected:
    void OnUpdate() override;

private:
    Ref<Tintable> _focusImage;      // under the pointer; may be missing
    bool _isPuzzlesReturns = true;  // or it stays where it was let go
    Ref<UiRect> _avalibleRect;
    Ref<UiRect> _rectForGrmBlock;  // beyond which it can't be carried; may be missing

    bool _isCarried = false;
};

struct Position {
    float x = 0, y = 0;
};
BOOST_DESCRIBE_STRUCT(Position, (), (x, y))

struct State : IMgStageState {
    List<Position> Positions;  // in the world, of those that lie about
    List<bool> Slots;          // who is placed
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions, Slots))

struct PuzzleData {
    Ref<MgPaulsstoryPuzzle> Puzzle;
    Ref<CanvasGroup> OnDropAppearingCanvasGroup;  // may be missing
    bool IsHideOnCorrectDrop = false;
};
BOOST_DESCRIBE_STRUCT(PuzzleData, (), (Puzzle, OnDropAppearingCanvasGroup, IsHideOnCorrectDrop))

// A story in pieces. In a chain each has to wait for its turn, and only the place of the next one can be seen.
class MgPaulsstoryStage final : public OwnPlaceStage<State, MgPaulsstoryPuzzle, Collider2D> {
    using Base = OwnPlaceStage<State, MgPaulsstoryPuzzle, Collider2D>;
    BOOST_DESCRIBE_CLASS(MgPaulsstoryStage, (Base), (), (),
                         (_StageCanvasGroup, _puzzlesGroup, _puzzlesInPlaceGroup, _inOrderAppearingCanvasGroups,
                          _puzzlesData, _isInChain, _isDisableNotCurrent, _startDragSfx, _stopDragSfx))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    void PutBack() override;
    Routine Skip(bool) override;

protected:
    State GetSolvedState() const override;
    const List<Ref<MgPaulsstoryPuzzle>>& Pieces() const override { return _puzzles; }
    const List<Ref<Collider2D>>& Slots() const override { return _targets; }
    bool IsPlaced(int piece) const override { return _state.Slots[piece]; }
    void SetPlaced(int piece, bool isPlaced) override;
    int FindSlot(int piece) override { return Around(piece); }
    bool IsOpen(int slot, int piece) const override;
    void OnTaken(MgPaulsstoryPuzzle& piece) override;
    void OnDropped(MgPaulsstoryPuzzle& piece) override;
    void Show(MgPaulsstoryPuzzle& piece, int slot) override;
    Routine Settle(MgPaulsstoryPuzzle& piece, int slot) override;
    void OnPlaced(MgPaulsstoryPuzzle&) override { ShowStory(0.2f); }

private:
    void ShowStory(float seconds);
    void ShowGroups(float seconds);

    Ref<CanvasGroup> _StageCanvasGroup;  // its own unless another one is named
    Ref<CanvasGroup> _puzzlesGroup, _puzzlesInPlaceGroup;
    List<Ref<CanvasGroup>> _inOrderAppearingCanvasGroups;  // one more with each piece, whichever it is
    List<PuzzleData> _puzzlesData;
    bool _isInChain = false, _isDisableNotCurrent = false;
    Asset<AudioClip> _startDragSfx, _stopDragSfx;

    List<Ref<MgPaulsstoryPuzzle>> _puzzles;
    List<Ref<Collider2D>> _targets;
    List<Position> _puzzlesDefaultPosition, _letGo;  // the latter are saved with the next piece that is placed
};

}  // namespace MG::Paulsstory
