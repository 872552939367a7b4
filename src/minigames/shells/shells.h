#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/swap_stage.h"

class AudioClip;

namespace MG::Curiosities {

class Piece final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(Piece, (PointerEventsHandler), (), (),
                         (_highlightRing, _chosen, _sizeWhenRight, _xIndex, _yIndex))

public:
    int XIndex() const { return _xIndex; }
    int YIndex() const { return _yIndex; }
    bool IsKin(const Piece& other) const { return _xIndex == other._xIndex || _yIndex == other._yIndex; }

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    void ShowRing(bool isShown) const { ShowIfSet(_highlightRing, {}, isShown); }
    void ShowChosen(bool isChosen) const { ShowIfSet(_chosen, {}, isChosen); }
    void ShowRight(bool isRight);
    void ScaleEffect();

private:
    Ref<SceneObject> _highlightRing;  // shown while the pointer is over it
    Ref<SceneObject> _chosen;         // may mark the chosen one
    float _sizeWhenRight = 1;         // it may fill its place
    int _xIndex = 0, _yIndex = 0;

    float _size = 1;
    Tween _growing;
};

class Slot final : public Component {
    BOOST_DESCRIBE_CLASS(Slot, (Component), (), (), (_heldPiece, _xIndex, _yIndex))

public:
    const Piece* HeldPiece() const { return _heldPiece.Get(); }
    void SetHeldPiece(const Ref<Piece>& piece) { _heldPiece = piece; }
    bool Suits(const Piece& piece) const { return piece.XIndex() == _xIndex && piece.YIndex() == _yIndex; }
    bool IsSolved() const { return Suits(*_heldPiece); }

private:
    Ref<Piece> _heldPiece;  // in the scene: at first
    int _xIndex = 0, _yIndex = 0;
};

// Shows something while every slot of its group is solved. It lies below the stage.
class TypeCompleteObserver final : public Component {
    BOOST_DESCRIBE_CLASS(TypeCompleteObserver, (Component), (), (),
                         (_setSlots, _highLightObject, _blockDisable, _sound))

public:
    void CheckSlots(bool isQuiet);

private:
    List<Ref<Slot>> _setSlots;
    Ref<SceneObject> _highLightObject;
    bool _blockDisable = false;  // what was shown once stays
    Asset<AudioClip> _sound;
};

struct State : IMgStageState {
    List<int> piecePlacement;  // the piece on each slot; empty: as at first
};
BOOST_DESCRIBE_STRUCT(State, (), (piecePlacement))

// Every slot and every piece has two marks, X and Y, which have to agree. If types matter, only pieces that share one
// of them trade places.
class MmgCuriositiesStage final : public SwapStage<State, Piece> {
    using Swapping = SwapStage<State, Piece>;
    BOOST_DESCRIBE_CLASS(MmgCuriositiesStage, (Swapping), (), (),
                         (_setSlots, _setPieces, _typeSensitive, _dropsPick, _selectPiece, _swapPiece))

public:
    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    const List<Ref<Piece>>& Pieces() const override { return _setPieces; }
    Place Spot(int place, const SceneObject& piece) const override {
        return PlaceOn(_setSlots[place]->Object(), piece);
    }
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override { return _setSlots[PlaceOf(piece)]->Suits(*_setPieces[piece]); }
    bool MayExchange(int first, int second) const override {
        return !_typeSensitive || _setPieces[first]->IsKin(*_setPieces[second]);
    }
    void Click(int piece) override;
    void ShowRight(int piece, bool isRight) override { _setPieces[piece]->ShowRight(isRight); }
    float TravelTime() const override { return 1; }

    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void HoldPieces();
    void CheckGroups(bool isQuiet);

    List<Ref<Slot>> _setSlots;
    List<Ref<Piece>> _setPieces;
    bool _typeSensitive = false;
    bool _dropsPick = false;  // a second press lets go of the chosen one
    Asset<AudioClip> _selectPiece, _swapPiece;

    List<int> _start;  // the piece on each slot
    List<Ref<TypeCompleteObserver>> _observers;
};

}  // namespace MG::Curiosities
