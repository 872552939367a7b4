#include "minigames/automaton/match.h"

#include <algorithm>

namespace MG::Battlewithtrickster {

namespace {

// Rows before columns. Of moves equally good the first one counts.
constexpr std::array<Cell, 8> Near = {{{-1, -1}, {0, -1}, {1, -1}, {-1, 0}, {1, 0}, {-1, 1}, {0, 1}, {1, 1}}};
constexpr std::array<Cell, 16> Far = {{{-2, -2},
                                       {-1, -2},
                                       {0, -2},
                                       {1, -2},
                                       {2, -2},
                                       {-2, -1},
                                       {2, -1},
                                       {-2, 0},
                                       {2, 0},
                                       {-2, 1},
                                       {2, 1},
                                       {-2, 2},
                                       {-1, 2},
                                       {0, 2},
                                       {1, 2},
                                       {2, 2}}};

}  // namespace

int Match::Count(Side side) const { return static_cast<int>(std::count(_cells.begin(), _cells.end(), side)); }

std::vector<Step> Match::StepsFrom(int cell) const {
    std::vector<Step> steps;
    const Cell from = _grid.CellAt(cell);
    for (const int to : _grid.Neighbours(from, Near))
        if (_cells[to] == Nobody) steps.push_back({cell, to, false});
    for (const int to : _grid.Neighbours(from, Far))
        if (_cells[to] == Nobody) steps.push_back({cell, to, true});
    return steps;
}

std::vector<Step> Match::Steps(Side side) const {
    std::vector<Step> all;
    for (int i = 0; i < _grid.Count(); ++i) {
        if (_cells[i] != side) continue;
        const std::vector<Step> steps = StepsFrom(i);
        all.insert(all.end(), steps.begin(), steps.end());
    }
    return all;
}

std::vector<int> Match::TakenBy(int to, Side side) const {
    std::vector<int> taken;
    for (const int cell : _grid.Neighbours(_grid.CellAt(to), Near))
        if (_cells[cell] != Nobody && _cells[cell] != side) taken.push_back(cell);
    return taken;
}

void Match::Make(const Step& step) {
    const Side side = static_cast<Side>(_cells[step.from]);
    if (step.isLeap) _cells[step.from] = Nobody;
    for (const int cell : TakenBy(step.to, side)) _cells[cell] = side;
    _cells[step.to] = side;
}

Step Match::GetBestStep(Side side) const {
    Step best;
    int bestScore = -999;
    for (const Step& step : Steps(side)) {
        const int score = 2 * static_cast<int>(TakenBy(step.to, side).size()) + (step.isLeap ? 0 : 1);
        if (score <= bestScore) continue;
        best = step;
        bestScore = score;
    }
    return best;
}

gameResult Match::GetResultGame(Side next) const {
    const int player = Count(Player), computer = Count(Computer);
    if (player + computer == _grid.Count() || Steps(next).empty()) return player > computer ? winGame : loseGame;
    return player == 0 ? loseGame : computer == 0 ? winGame : continueGame;
}

}  // namespace MG::Battlewithtrickster
