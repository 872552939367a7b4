#include "minigames/photographs/photographs.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MiniGames::mg_album_7::Scripts {

State MgAlbumSevenStage::GetDefaultState() {
    State state;
    for (const auto& piece : _puzzlePieces) state.PuzzlePieceInfo.push_back({.CurrentAngle = piece->GetStartAngle()});
    return state;
}

void MgAlbumSevenStage::OnPressed() { PlayIfSet(_clickSound); }

}  // namespace MiniGames::mg_album_7::Scripts

REGISTER_COMPONENT(MiniGames::mg_album_7::Scripts::MgAlbumSevenPuzzlePiece);
REGISTER_COMPONENT(MiniGames::mg_album_7::Scripts::MgAlbumSevenStage);
