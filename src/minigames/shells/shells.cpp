#include "minigames/shells/shells.h"

#include "engine/reflection/register.h"

namespace MG::Curiosities {

// The chosen one stays chosen.
void MmgCuriositiesStage::Click(int piece) {
    if (piece != Picked())
        HeldPiecesStage::Click(piece);
    else if (IsActiveStage())
        _setPieces[piece]->ScaleEffect();
}

}  // namespace MG::Curiosities

REGISTER_COMPONENT(MG::Curiosities::Piece);
REGISTER_COMPONENT(MG::Curiosities::Slot);
REGISTER_COMPONENT(MG::Curiosities::MmgCuriositiesStage);
