#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"
#include "minigames/framework/manager_with_stage.h"

class MgCrest;

class PuzzlePiece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(PuzzlePiece, (PointerEventsHandler), (), (),
                         (_type, _id, _miniGameManager, _pointerEnterAudio))

public:
    int Type() const { return _type; }
    int Id() const { return _id; }
    const MgCrest* MiniGameManager() const { return _miniGameManager.Get(); }

    void OnPointerEnter(const PointerEvent& event) override;

private:
    int _type = 0;
    int _id = -1;                   // its own place; -1: the one where it lies in the scene
    Ref<MgCrest> _miniGameManager;  // needn't be said of what lies below it
    Asset<AudioClip> _pointerEnterAudio;
};

struct MgCrestStateController : IMgStageState {
    List<int> State;  // the place of each piece
};
BOOST_DESCRIBE_STRUCT(MgCrestStateController, (), (State))

// Pieces of one type trade places. Another type's piece is picked instead. In the scene each lies in its own place.
class MgCrestBoard final : public LitSwapStage<MgCrestStateController, PuzzlePiece> {
    using Swapping = LitSwapStage<MgCrestStateController, PuzzlePiece>;
    BOOST_DESCRIBE_CLASS(MgCrestBoard, (Swapping), (), (), (_darkensOthers, _pickAudio))

public:
    void Init() override;
    MgCrestStateController GetDefaultState() override;
    bool IsValid(const MgCrestStateController& state) const override;
    Routine Skip(bool isChained) override;

protected:
    MgCrestStateController GetSolvedState() const override { return {.State = InOrder(_pieces.size())}; }
    const List<Ref<PuzzlePiece>>& Pieces() const override { return _pieces; }
    Place Spot(int place, const SceneObject& piece) const override {
        return {_places[place].For(piece).position, OwnAngle(piece)};
    }
    int PlaceIn(const MgCrestStateController& state, int piece) const override { return state.State[piece]; }
    void Put(int piece, int place) override { _state.State[piece] = place; }
    bool MayExchange(int first, int second) const override { return _pieces[first]->Type() == _pieces[second]->Type(); }
    bool MovesPick() const override { return true; }
    float TravelTime() const override { return _isGoingHome ? 1 : 0.5f; }
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const MgCrestStateController& state) override;
    void ShowState(const MgCrestStateController& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    const Asset<AudioClip>& PickSound() const override { return _pickAudio; }
    const Asset<AudioClip>& SwapSound() const override;

private:
    void ShowPartners(int picked, float seconds);  // the others are darker; of -1 all are

    bool _darkensOthers = false;  // those that won't trade with the picked one
    Asset<AudioClip> _pickAudio;

    Ref<MgCrest> _game;
    List<Ref<PuzzlePiece>> _pieces;
    List<Home> _places;
    bool _isGoingHome = false;  // by a reset or a skip
};

class MgCrest final : public ManagerWithStage<MgCrestBoard> {
    BOOST_DESCRIBE_CLASS(MgCrest, (ManagerWithStage<MgCrestBoard>), (), (), (_defaultState, _swapObjectsAudio))

public:
    const List<int>& DefaultState() const { return _defaultState; }
    const Asset<AudioClip>& SwapObjectsAudio() const { return _swapObjectsAudio; }

private:
    List<int> _defaultState;
    Asset<AudioClip> _swapObjectsAudio;
};
