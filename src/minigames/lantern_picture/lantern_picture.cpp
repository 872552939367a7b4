#include "minigames/lantern_picture/lantern_picture.h"

#include "core/helpers.h"
#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/sounds.h"

namespace MG::CCTVRecording {

// ---- the state

void MgCCTVRecordingStage::Init() {
    if (_gridRoot)
        for (const auto& tile : _tiles) tile->Object().SetParent(Appear(_gridRoot).Get());
    Arranging::Init();
    for (const auto& tile : _tiles) tile->OnMouseClick.Add(this, &MgCCTVRecordingStage::OnTileClick);
}

bool MgCCTVRecordingStage::IsValid(const State& state) const {
    return state.Tiles.size() == _tiles.size() && IsArrangement(state.Tiles);
}

void MgCCTVRecordingStage::ShowState(const State& state) {
    Arranging::ShowState(state);
    for (int i = 0; i < static_cast<int>(_tiles.size()); ++i) {
        _tiles[i]->Object().SetLocalScale(OwnSize(_tiles[i]->Object()));
        _tiles[i]->SetSelected(false, false);
        SetInPlay(i, !IsRight(i), false);
    }
    if (CheckWin() && !IsUnderWay()) ShowSteps(_stageCompleteSteps);
}

void MgCCTVRecordingStage::SetInPlay(int tile, bool isInPlay, bool useAnim) {
    if (_hideCorrectTiles)
        _tiles[tile]->SetVisible(isInPlay, useAnim);
    else
        _tiles[tile]->SetInteractive(isInPlay);
}

// ---- play

Routine MgCCTVRecordingStage::ShowPicked(int piece, bool isPicked) {
    if (isPicked) PlayIfSet(_tileFirstClickSfx);
    _tiles[piece]->SetSelected(isPicked, true);
    co_return;
}

Routine MgCCTVRecordingStage::Exchange(int first, int second) {
    PlayIfSet(_tileSecondClickSfx);
    _tiles[first]->SetSelected(false, true);
    co_await Arranging::Exchange(first, second);
}

Routine MgCCTVRecordingStage::Travel(const std::vector<Move>& moves) {
    SceneObject &a = _tiles[moves[0].piece]->Object(), &b = _tiles[moves[1].piece]->Object();
    a.SetAsLastSibling();
    b.SetAsLastSibling();
    co_await CommonAnimations::GetSwapItemsSequence(a, b, TravelTime()).TiedTo(Object());
}

}  // namespace MG::CCTVRecording

REGISTER_COMPONENT(MG::CCTVRecording::MgCCTVRecordingItem);
REGISTER_COMPONENT(MG::CCTVRecording::MgCCTVRecordingStage);
