#include "minigames/sailors/sailors.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/reflection/register.h"

void MikePiece::MoveSortingOrder(bool increase) {
    if (!_mainImage || _isRaised == increase) return;
    _isRaised = increase;
    _mainImage->SetSortingOrder(_mainImage->SortingOrder() + (increase ? 1 : -1));
}

void MikesPieceManager::SwapPieces(const MikePieceSlots& slot) const { _mikesStuffStage->Press(slot); }

void MikesStuffStage::Lay(int piece, int place) {
    HeldPiecesStage::Lay(piece, place);
    _mikePieces[piece]->Object().Need<MikePiece>().MoveSortingOrder(false);
}

Routine MikesStuffStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) _mikePieces[move.piece]->Object().Need<MikePiece>().MoveSortingOrder(true);
    co_await HeldPiecesStage::Travel(moves);
    for (const Move& move : moves) Lay(move.piece, move.place);
}

REGISTER_COMPONENT(MikePiece);
REGISTER_COMPONENT(MikesPieceManager);
REGISTER_COMPONENT(MikePieceSlots);
REGISTER_COMPONENT(MikesStuffStage);
