#pragma once

#include "kits/held_pieces.h"

namespace MG::Curiosities {

class Piece final : public HeldPiece {
    BOOST_DESCRIBE_CLASS(Piece, (HeldPiece), (), (), (_xIndex, _yIndex))

public:
    PieceMarks Marks() const override { return {_xIndex, _yIndex}; }

private:
    int _xIndex = 0, _yIndex = 0;
};

class Slot final : public HoldingSlot {
    BOOST_DESCRIBE_CLASS(Slot, (HoldingSlot), (), (), (_xIndex, _yIndex))

public:
    PieceMarks Marks() const override { return {_xIndex, _yIndex}; }

private:
    int _xIndex = 0, _yIndex = 0;
};

// If types matter, only pieces that share one of their marks trade places.
class MmgCuriositiesStage final : public HeldPiecesStage {
    BOOST_DESCRIBE_CLASS(MmgCuriositiesStage, (HeldPiecesStage), (), (),
                         (_setSlots, _setPieces, _typeSensitive, _selectPiece, _swapPiece))

protected:
    const List<Ref<HoldingSlot>>& Slots() const override { return _setSlots; }
    const List<Ref<HeldPiece>>& Pieces() const override { return _setPieces; }
    const Asset<AudioClip>& SelectSound() const override { return _selectPiece; }
    const Asset<AudioClip>& SwapSound() const override { return _swapPiece; }
    bool MayExchange(int first, int second) const override {
        return !_typeSensitive || _setPieces[first]->Marks().IsKin(_setPieces[second]->Marks());
    }
    void Click(int piece) override;

private:
    List<Ref<HoldingSlot>> _setSlots;
    List<Ref<HeldPiece>> _setPieces;
    bool _typeSensitive = false;
    Asset<AudioClip> _selectPiece, _swapPiece;
};

}  // namespace MG::Curiosities
