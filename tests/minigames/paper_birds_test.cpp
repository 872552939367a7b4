#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(PaperBirds, AreWonByTheirMoves) {
    PlayToTheWin("paper_birds",
                 "news clock tickets>score stripes chart tickets>chart tickets letter score>squares squares chart "
                 "squares>letter score clock");
}

TEST(PaperBirds, FlyOnlyAlongABranch) {
    MiniGame game("mg_paper_birds");
    const std::string start = game.Saved();
    game.Press("letter").Settle().Press("score").Settle();
    EXPECT_EQ(game.Saved(), start) << "no branch leads there";
    EXPECT_TRUE(game.IsShown("score/chosen")) << "but it is the picked one now";
}

// No way is marked between their places.
TEST(AnyPaperBirds, TakeTheShortWay) {
    const std::string bird = R"({ "type": "MgSecretorderItem" })";
    SmallGame game(Stage(R"({ "type": "MgSecretorderStage", "_items": ["gull", "wren"], "_defaultState": [1, 0],
                              "_relations": [ { "First": 0, "Second": 1 } ] })",
                         Picture("gull", {-100, 0}, bird) + "," + Picture("wren", {100, 0}, bird)));
    game.Press("gull").Settle().Press("wren").Settle();
    EXPECT_NEAR(game.Find("gull").Position().x, -100, 0.1f);
    EXPECT_TRUE(game.IsWon());
}
