#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(LostGloves, AreGladUprightHoweverOftenTheyWereTurned) {
    OpenPuzzle game("rm_lost_property", "lost_gloves");
    int glad = 0;
    for (const int buckle : {2, 1, 5, 4, 3, 2, 5, 4, 3}) {
        game.Press("buckle_" + std::to_string(buckle)).Settle().Wait(0.1f);
        for (const std::string pair : {"buckle_1", "buckle_3", "buckle_5"})
            if (const SceneObject& heart = game.Find(pair + "/together"); heart.IsActiveInHierarchy()) {
                EXPECT_NEAR(heart.Angle(), 0, 0.1f) << pair;
                ++glad;
            }
    }
    EXPECT_GT(glad, 2);
}
