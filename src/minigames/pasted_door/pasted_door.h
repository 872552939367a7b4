#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/puzzle_piece.h"
#include "kits/sounds.h"

class CanvasGroup;
class PointerEnterHandler;

namespace MG::WhosNext {

struct State : IMgStageState {
    List<bool> Slots;  // who is placed
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// A torn picture. Only what lies right is remembered.
class MgWhosNextPuzzleStage final : public OwnPlaceStage<State, PuzzleImage, Collider2D> {
    using Base = OwnPlaceStage<State, PuzzleImage, Collider2D>;
    BOOST_DESCRIBE_CLASS(MgWhosNextPuzzleStage, (Base), (), (),
                         (_puzzlesGroup, _puzzlesInPlaceGroup, _puzzles, _startDragSfx, _stopDragSfx, _correctDropSfx))

public:
    void Init() override;
    State GetDefaultState() override { return {.Slots = std::vector<bool>(_puzzles.size())}; }
    Routine Skip(bool) override;

protected:
    Fading::Pieces FadingPieces() const override {
        return {Ref<SceneObject>(_puzzlesGroup->Object()), Ref<SceneObject>(_puzzlesInPlaceGroup->Object())};
    }
    State GetSolvedState() const override { return {.Slots = std::vector<bool>(_puzzles.size(), true)}; }
    const List<Ref<PuzzleImage>>& Pieces() const override { return _puzzles; }
    const List<Ref<Collider2D>>& Slots() const override { return _targets; }
    bool IsPlaced(int piece) const override { return _state.Slots[piece]; }
    void SetPlaced(int piece, bool isPlaced) override { _state.Slots[piece] = isPlaced; }
    int FindSlot(int piece) override { return Around(piece); }
    void OnTaken(PuzzleImage&) override { PlayIfSet(_startDragSfx); }
    void OnDropped(PuzzleImage&) override { PlayIfSet(_stopDragSfx); }
    void Show(PuzzleImage& piece, int slot) override;
    Routine Settle(PuzzleImage& piece, int slot) override;

private:
    Ref<CanvasGroup> _puzzlesGroup, _puzzlesInPlaceGroup;
    List<Ref<PuzzleImage>> _puzzles;
    Asset<AudioClip> _startDragSfx, _stopDragSfx, _correctDropSfx;

    List<Ref<Collider2D>> _targets;
};

// The first press makes it readable, the second one brings about what it asks for.
class MgWhosNextNote final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgWhosNextNote, (Component), (SetClickable), (),
                         (_canvasGroup, _completeStepObject, _pointerEnterHandler))

public:
    void OnPointerClick(const PointerEvent&) override;
    void SetClickable(bool isClickable);

protected:
    void OnCreated() override;

private:
    Routine Appear();

    Ref<CanvasGroup> _canvasGroup;
    Ref<SceneObject> _completeStepObject;
    Ref<PointerEnterHandler> _pointerEnterHandler;

    bool _isVisible = false;
};

}  // namespace MG::WhosNext
