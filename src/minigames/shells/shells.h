#pragma once

#include "kits/held_pieces.h"

namespace MiniGames::mmg_curiosities::Scripts {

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

// How they trade places.
class PieceManager final : public Component {
    BOOST_DESCRIBE_CLASS(PieceManager, (Component), (), (),
                         (_frontLayer, _pieceLayer, _selectPiece, _swapPiece, _typeSensitive))

public:
    SceneObject* FrontLayer() const { return _frontLayer.Get(); }
    SceneObject* PieceLayer() const { return _pieceLayer.Get(); }
    const Asset<AudioClip>& SelectPiece() const { return _selectPiece; }
    const Asset<AudioClip>& SwapPiece() const { return _swapPiece; }
    bool IsTypeSensitive() const { return _typeSensitive; }

private:
    Ref<SceneObject> _frontLayer, _pieceLayer;  // of the pieces: while they travel, and at rest; may be missing
    Asset<AudioClip> _selectPiece, _swapPiece;
    bool _typeSensitive = false;  // only pieces that share one of their marks trade places
};

class MmgCuriositiesStage final : public HeldPiecesStage {
    BOOST_DESCRIBE_CLASS(MmgCuriositiesStage, (HeldPiecesStage), (), (), (_setPieceManager, _setSlots, _setPieces))

public:
    void SkipFarewell() override;

protected:
    const List<Ref<HoldingSlot>>& Slots() const override { return _setSlots; }
    const List<Ref<HeldPiece>>& Pieces() const override { return _setPieces; }
    const Asset<AudioClip>& SelectSound() const override { return _setPieceManager->SelectPiece(); }
    const Asset<AudioClip>& SwapSound() const override { return _setPieceManager->SwapPiece(); }
    bool MayExchange(int first, int second) const override {
        return !_setPieceManager->IsTypeSensitive() || _setPieces[first]->Marks().IsKin(_setPieces[second]->Marks());
    }
    void Click(int piece) override;
    SceneObject* TravelLayer() const override { return _setPieceManager->FrontLayer(); }
    void Lay(int piece, int place) override;
    Routine Farewell() override;

private:
    Ref<PieceManager> _setPieceManager;
    List<Ref<HoldingSlot>> _setSlots;
    List<Ref<HeldPiece>> _setPieces;
};

}  // namespace MiniGames::mmg_curiosities::Scripts
