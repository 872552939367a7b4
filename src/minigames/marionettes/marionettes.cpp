#include "minigames/marionettes/marionettes.h"

#include "engine/reflection/register.h"
#include "kits/kept_focus.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Figures {

// ---- the state

void MmgFiguresStage::Init() {
    Swapping::Init();
    ShineByFirstChild(_figures);
    if (_shadows.size() != _figures.size() || _winFiguresOrder.size() != _figures.size())
        Report::Warning("Number of 'Figures', 'Shadows' and 'Win Figures Order' must be equal!");
    for (const auto& shadow : _shadows) _shadowsCoordinates.emplace_back(*shadow);
}

State MmgFiguresStage::GetSolvedState() const {
    State state;
    for (const auto& figure : _figures) state.CurrentOrder.push_back(IndexOf(_winFiguresOrder, figure.Get()));
    return state;
}

bool MmgFiguresStage::IsValid(const State& state) const {
    return state.CurrentOrder.size() == _figures.size() && IsArrangement(state.CurrentOrder);
}

void MmgFiguresStage::Lay(int piece, int place) {
    Swapping::Lay(piece, place);
    if (std::max(piece, place) < std::ssize(_shadows))
        PutOn(*_shadows[piece], _shadowsCoordinates[place].For(*_shadows[piece]));
    Select(piece, false);
}

// ---- play

void MmgFiguresStage::Select(int piece, bool isSelected) { ShowAsPicked(*_figures[piece], isSelected, false); }

Routine MmgFiguresStage::ShowPicked(int piece, bool isPicked) {
    PlayIfSet(_clickAudio);
    Select(piece, isPicked);
    co_return;
}

Routine MmgFiguresStage::Exchange(int first, int second) {
    Select(first, false);
    co_await Swapping::Exchange(first, second);
}

Routine MmgFiguresStage::Travel(const std::vector<Move>& moves) {
    PlayIfSet(_moveAudio);
    for (const auto& [piece, place] : moves)
        if (std::max(piece, place) < std::ssize(_shadows))
            Slide(*_shadows[piece], _shadowsCoordinates[place].For(*_shadows[piece]), TravelTime());
    co_await Swapping::Travel(moves);
}

}  // namespace MG::Figures

REGISTER_COMPONENT(MG::Figures::MmgFiguresStage);
