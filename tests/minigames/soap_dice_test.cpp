#include "minigames/soap_dice/soap_dice.h"

#include "engine/base/random.h"
#include "engine/text/text.h"
#include "tests/minigames/small_game.h"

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
    game.Point(first[0]).Hold().Frames(2).Point(first[1]).Frames(2).Point(first[2]).Frames(2).Point(first[1]).Frames(2);
    game.Release().Settle();
    EXPECT_EQ(game.Saved(), start) << "whoever goes back lets go of the last";
    for (int move = 0; move < 80 && !game.IsWon(); ++move) {
        const auto chain = FindChain(board);
        ASSERT_EQ(chain.size(), 3u) << "a board is never without a chain";
        if (move % 2)  // pressed one by one, or in one go
            for (const int die : {0, 1, 2, 2}) game.Press(chain[die]).Frames(2);
        else
            game.Point(chain[0]).Hold().Frames(2).Point(chain[1]).Frames(2).Point(chain[2]).Frames(2).Release();
        game.Settle();
        const std::string left = game.Get<Text>("goal_1/left").GetText();
        EXPECT_EQ(game.IsShown("goal_1/wanted_6/washed"), left == "0") << "the dish is full when none is missing";
        if (move == 6) game.Screenshot("soap_dice_2_half");
    }
    EXPECT_TRUE(game.IsWon());
}

// Dice of one value only, which go when they melt, and a goal that has nothing but its number, which waits switched
// off.
TEST(DiceGoals, AreTalkedOfBeforeAndAfterwards) {
    const std::string say = R"([ { "type": "MgStageTaskSteps", "_steps": [ { "PUTONLOCATION": )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Chain::MgChainStageController", "_gameManager": "dice",
            "_diceGoals": [ { "Level": 1, "Count": 6, "View": "goal" } ], "_startDialogueSequence": )" +
        say + R"("hello" } ] } ], "_endDialogueSequence": )" + say + R"("farewell" } ] } ] } ], "children": [
        { "name": "hello", "active": false }, { "name": "farewell", "active": false },
        { "name": "goal", "components": [ { "type": "MG::Chain::MgChainGoalView", "_txtCounter": "left" } ], "children": [
            { "name": "left", "active": false, "components": [ { "type": "UiRect" }, { "type": "Text", "_isRaycastTarget": false } ] } ] },
        { "name": "dice", "components": [ { "type": "UiRect", "_sizeDelta": [300, 300] }, { "type": "MG::Chain::DiceBoard", "_pieces": ["die"], "_layout": ["...", "...", "..."] } ], "children": [
            { "name": "die", "prefab": "minigames/bursting_piece", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "GamePiece", "_setPieceType": 1 } ] } ] }
    ] } ])");
    const auto& board = *World::Get().FindAll<MG::Chain::DiceBoard>().front();
    const auto melt = [&] {
        const auto chain = FindChain(board);
        game.Point(chain[0]).Hold().Frames(2).Point(chain[1]).Frames(2).Point(chain[2]).Frames(2).Release().Settle();
    };
    EXPECT_TRUE(game.IsShown("stage/hello"));
    EXPECT_TRUE(game.IsShown("stage/goal/left"));
    game.Find("stage/hello").SetActive(false);
    melt();
    EXPECT_EQ(game.Get<Text>("stage/goal/left").GetText(), "3");
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("stage/hello")) << "it was said before";
    melt();
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("stage/farewell"));
    EXPECT_TRUE(game.IsWon());
}
