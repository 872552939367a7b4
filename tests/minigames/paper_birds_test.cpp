#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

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
