#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"

class PuzzlePiece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(PuzzlePiece, (PointerEventsHandler), (), (), (_type))

public:
    int Type() const { return _type; }

private:
    int _type = 0;
};

struct MgCrestStateController : IMgStageState {
    List<int> State;  // the place of each piece
};
BOOST_DESCRIBE_STRUCT(MgCrestStateController, (), (State))

// Pieces of one type trade places. Another type's piece is picked instead. In the scene each lies in its own place.
class MgCrest final : public LitSwapStage<MgCrestStateController, PuzzlePiece> {
    using Swapping = LitSwapStage<MgCrestStateController, PuzzlePiece>;
    BOOST_DESCRIBE_CLASS(MgCrest, (Swapping), (), (), (_pieces, _defaultState, _pickAudio, _swapObjectsAudio))

public:
    MgCrestStateController GetDefaultState() override { return {.State = _defaultState}; }
    bool IsValid(const MgCrestStateController& state) const override;

protected:
    MgCrestStateController GetSolvedState() const override { return {.State = InOrder(_pieces.size())}; }
    const List<Ref<PuzzlePiece>>& Pieces() const override { return _pieces; }
    int PlaceIn(const MgCrestStateController& state, int piece) const override { return state.State[piece]; }
    void Put(int piece, int place) override { _state.State[piece] = place; }
    bool MayExchange(int first, int second) const override { return _pieces[first]->Type() == _pieces[second]->Type(); }
    bool MovesPick() const override { return true; }
    void ShowState(const MgCrestStateController& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    const Asset<AudioClip>& PickSound() const override { return _pickAudio; }
    const Asset<AudioClip>& SwapSound() const override { return _swapObjectsAudio; }

private:
    void ShowPartners(int picked, float seconds);  // the others are darker; of -1 all are

    List<Ref<PuzzlePiece>> _pieces;
    List<int> _defaultState;
    Asset<AudioClip> _pickAudio, _swapObjectsAudio;
};
