#include "minigames/photographs/photographs.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MiniGames::mg_album_7::Scripts {

void MgAlbumSevenPuzzlePiece::ShowLocked(bool isLocked) {
    UprightPiece::ShowLocked(isLocked);
    if (_correctAdd) ShowIfSet({}, LookOfMark(*_correctAdd), isLocked);
}

State MgAlbumSevenStage::GetDefaultState() {
    State state;
    for (const auto& piece : _puzzlePieces) state.PuzzlePieceInfo.push_back({.CurrentAngle = piece->GetStartAngle()});
    return state;
}

void MgAlbumSevenStage::OnPressed() { PlayIfSet(_clickSound); }

}  // namespace MiniGames::mg_album_7::Scripts

REGISTER_COMPONENT(MiniGames::mg_album_7::Scripts::MgAlbumSevenPuzzlePiece);
REGISTER_COMPONENT(MiniGames::mg_album_7::Scripts::MgAlbumSevenStage);
