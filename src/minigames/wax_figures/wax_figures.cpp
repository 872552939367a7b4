#include "minigames/wax_figures/wax_figures.h"

#include "engine/reflection/register.h"
#include "kits/sounds.h"

void MmgMainCharactersStage::Init() {
    Arranging::Init();
    for (const auto& figure : _figures) figure->OnFigureClick.Add(this, &MmgMainCharactersStage::OnFigureClick);
}

bool MmgMainCharactersStage::IsValid(const State& state) const {
    return state.Positions.size() == _figures.size() && _winPositions.size() == _figures.size() &&
           IsArrangement(state.Positions, static_cast<int>(_points.size()));
}

void MmgMainCharactersStage::Lay(int piece, int place) {
    Arranging::Lay(piece, place);
    _figures[piece]->SetSelected(false);
}

void MmgMainCharactersStage::OnFigureClick(MmgMainCharactersFigure& figure) { Press(IndexOf(_figures, &figure)); }

Routine MmgMainCharactersStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(isPicked ? _selectAudio : _unselectAudiu);
    _figures[piece]->SetSelected(isPicked);
    co_return;
}

Routine MmgMainCharactersStage::Exchange(int first, int second) {
    PlayIfSet(_swapAudio);
    _figures[second]->SetSelected(true);
    co_await Arranging::Exchange(first, second);
    for (const int figure : {first, second}) _figures[figure]->SetSelected(false);
}

REGISTER_COMPONENT(MmgMainCharactersFigure);
REGISTER_COMPONENT(MmgMainCharactersStage);
