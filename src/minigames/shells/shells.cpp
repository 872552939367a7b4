#include "minigames/shells/shells.h"

#include "engine/reflection/register.h"
#include "minigames/framework/staged_manager.h"

namespace MiniGames::mmg_curiosities::Scripts {

// The last one stays in sight.
void MmgCuriositiesStage::SkipFarewell() {
    const auto* game = Object().GetInParents<MgStagedManager>();
    if (game && game->StageControllers().back() != this) Object().SetActive(false);
}

Routine MmgCuriositiesStage::Farewell() {
    SkipFarewell();
    co_return;
}

// The chosen one stays chosen.
void MmgCuriositiesStage::Click(int piece) {
    if (piece != Picked())
        HeldPiecesStage::Click(piece);
    else if (IsActiveStage())
        _setPieces[piece]->ScaleEffect();
}

void MmgCuriositiesStage::Lay(int piece, int place) {
    HeldPiecesStage::Lay(piece, place);
    if (SceneObject* layer = _setPieceManager->PieceLayer()) _setPieces[piece]->Object().SetParent(layer);
}

}  // namespace MiniGames::mmg_curiosities::Scripts

REGISTER_COMPONENT(MiniGames::mmg_curiosities::Scripts::Piece);
REGISTER_COMPONENT(MiniGames::mmg_curiosities::Scripts::Slot);
REGISTER_COMPONENT(MiniGames::mmg_curiosities::Scripts::PieceManager);
REGISTER_COMPONENT(MiniGames::mmg_curiosities::Scripts::MmgCuriositiesStage);
