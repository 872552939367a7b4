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
    BOOST_DESCRIBE_CLASS(MgCrest, (Swapping), (), (),
                         (_pieces, _defaultState, _darkensOthers, _pointerEnterAudio, _pickAudio, _swapObjectsAudio))

public:
    void Init() override;
    MgCrestStateController GetDefaultState() override { return {.State = _defaultState}; }
    bool IsValid(const MgCrestStateController& state) const override;
    Routine Skip(bool isChained) override;

protected:
    MgCrestStateController GetSolvedState() const override { return {.State = InOrder(_pieces.size())}; }
    const List<Ref<PuzzlePiece>>& Pieces() const override { return _pieces; }
    int PlaceIn(const MgCrestStateController& state, int piece) const override { return state.State[piece]; }
    void Put(int piece, int place) override { _state.State[piece] = place; }
    bool MayExchange(int first, int second) const override { return _pieces[first]->Type() == _pieces[second]->Type(); }
    bool MovesPick() const override { return true; }
    float TravelTime() const override { return _isGoingHome ? 1 : 0.5f; }
    std::optional<Routine> JourneyTo(const MgCrestStateController& state) override;
    void ShowState(const MgCrestStateController& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    const Asset<AudioClip>& PickSound() const override { return _pickAudio; }
    const Asset<AudioClip>& SwapSound() const override { return _swapObjectsAudio; }

private:
    void ShowPartners(int picked, float seconds);  // the others are darker; of -1 all are

    List<Ref<PuzzlePiece>> _pieces;
    List<int> _defaultState;
    bool _darkensOthers = false;  // those that won't trade with the picked one
    Asset<AudioClip> _pointerEnterAudio, _pickAudio, _swapObjectsAudio;

    bool _isGoingHome = false;  // by a reset or a skip
    List<Subscription> _enters;
};
