#pragma once

#include "engine/ui/canvas_group.h"
#include "kits/swapped_pieces.h"
#include "tests/minigames/mini_game.h"

#include <algorithm>
#include <functional>
#include <numeric>

// Plays on a board whose pieces trade places, as somebody does who looks what a move brings: what bursts, and what
// falls together then. `worth` tells how good the board that it leaves is, and the pieces that have burst.
inline void BeginBestSwap(MiniGame& game, FallDirection falls,
                          const std::function<double(const PieceBoard&, const std::vector<int>& burst)>& worth) {
    const auto boards = World::Get().FindAll<MG::GhostFight::ABoard>();
    auto& board = **std::ranges::find_if(boards, [](const auto* each) {  // those of other stages have faded
        const auto* stage = each->Object().template GetInParents<CanvasGroup>();
        return !stage || stage->Alpha() > 0;
    });
    const PieceBoard now{board.Cells(), board.GetState(), board.Holes()};
    std::pair<int, int> best;
    double most = -1e9;
    for (const auto& [source, target] : FindMoves(now)) {
        PieceBoard then = now;
        std::vector<int> burst, matches = FindMatchesOfSwap(then, source, target);
        std::swap(then.Kinds[source], then.Kinds[target]);
        for (; !matches.empty(); matches = FindAllMatches(then)) {
            for (const int cell : matches) burst.push_back(std::exchange(then.Kinds[cell], 0));
            LetFall(then, falls);
        }
        if (const double value = worth(then, burst); value > most) most = value, best = {source, target};
    }
    const auto place = [&](int cell) { return Vec2(board.Pieces()[cell]->Object().Position()); };
    game.Drag(place(best.first), place(best.second));
}

inline void PlayBestSwap(MiniGame& game, FallDirection falls,
                         const std::function<double(const PieceBoard&, const std::vector<int>& burst)>& worth) {
    BeginBestSwap(game, falls, worth);
    game.Settle();
}

// Fills the glasses of one side and holds those of the other back.
inline void PlayFor(MiniGame& game, FallDirection falls, int own) {
    for (int move = 0; move < 90 && !game.IsWon(); ++move)
        PlayBestSwap(game, falls, [own](const PieceBoard&, const std::vector<int>& burst) {
            return std::accumulate(burst.begin(), burst.end(), 0.0,
                                   [own](double worth, int kind) { return worth + (kind <= own ? 1 : -1); });
        });
}
