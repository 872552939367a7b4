#include "minigames/postcard/postcard.h"

#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

namespace MiniGames::mg_listmatching::Scripts {

// By chance, but a reset goes back to where the pieces stood when this game began.
State MgListMatchingStage::GetDefaultState() {
    State state;
    for (int i = 0; i < PieceCount(); ++i) {
        const int start = _reset ? _state.PuzzlePieceInfo[i].StartAngle : 90 * Random::Get().Range(1, 4);
        state.PuzzlePieceInfo.push_back({{.CurrentAngle = start}, start});
    }
    return state;
}

void MgListMatchingStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    _reset = !isVisible;
    Base::SetVisibleForReset(isVisible, std::move(onComplete));
}

void MgListMatchingStage::OnRotationStart() { PlayIfSet(_rotateSound); }

}  // namespace MiniGames::mg_listmatching::Scripts

REGISTER_COMPONENT(MiniGames::mg_listmatching::Scripts::MgListMatchingPuzzlePiece);
REGISTER_COMPONENT(MiniGames::mg_listmatching::Scripts::MgListMatchingStage);
