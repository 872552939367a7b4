#pragma once

#include "engine/base/list.h"
#include "kits/grid.h"

#include <array>
#include <vector>

namespace MG::Battlewithtrickster {

enum gameResult { continueGame, loseGame, winGame };
enum Side { Nobody, Player, Computer };

struct Step {
    int from = -1, to = -1;
    bool isLeap = false;  // two cells far; otherwise the piece stays where it was, too
};

// The rules of the match. Whatever of the other side touches the cell that is moved to changes sides.
class Match {
public:
    Match(Grid grid, std::vector<int> cells) : _grid(grid), _cells(std::move(cells)) {}

    int At(int cell) const { return _cells[cell]; }
    int Count(Side side) const;
    std::vector<Step> StepsFrom(int cell) const;
    std::vector<Step> Steps(Side side) const;
    std::vector<int> TakenBy(int to, Side side) const;
    void Make(const Step& step);

    // The automaton's way to think: what takes most right now. It never asks what comes after.
    Step GetBestStep(Side side) const;
    gameResult GetResultGame(Side next) const;

private:
    Grid _grid;
    List<int> _cells;
};

}  // namespace MG::Battlewithtrickster
