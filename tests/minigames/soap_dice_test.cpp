#include "minigames/soap_dice/soap_dice.h"

#include "engine/base/random.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

// Three dice alike that touch, of the highest value there is.
std::vector<Vec2> FindChain(const MG::Chain::DiceBoard& board) {
    const std::vector<int> kinds = board.GetState();
    std::vector<int> best;
    for (int middle = 0; middle < board.Cells().Count(); ++middle) {
        std::vector<int> alike;
        for (const int near : board.Cells().Neighbours(board.Cells().CellAt(middle), Grid::EightWays))
            if (kinds[near] == kinds[middle]) alike.push_back(near);
        if (alike.size() >= 2 && (best.empty() || kinds[middle] > kinds[best.front()]))
            best = {alike[0], middle, alike[1]};
    }
    std::vector<Vec2> places;
    for (const int cell : best) places.emplace_back(board.Pieces()[cell]->Object().Position());
    return places;
}

}  // namespace

TEST(SoapDice, MeltTogetherUntilThereAreEnough) {
    MiniGame game("mg_soap_dice");
    const auto& board = *World::Get().FindAll<MG::Chain::DiceBoard>().front();
    game.Screenshot("soap_dice_1_start");
    const auto first = FindChain(board);
    const std::string start = game.Saved();
    game.Drag(first[0], first[1]).Settle();
    EXPECT_EQ(game.Saved(), start) << "two are too few";
    for (int move = 0; move < 80 && !game.IsWon(); ++move) {
        const auto chain = FindChain(board);
        ASSERT_EQ(chain.size(), 3u) << "a board is never without a chain";
        if (move % 2)  // pressed one by one, or in one go
            for (const int die : {0, 1, 2, 2}) game.Press(chain[die]).Frames(2);
        else
            game.Point(chain[0]).Hold().Frames(2).Point(chain[1]).Frames(2).Point(chain[2]).Frames(2).Release();
        game.Settle();
        if (move == 6) game.Screenshot("soap_dice_2_half");
    }
    EXPECT_TRUE(game.IsWon());
}
