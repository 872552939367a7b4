#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

// Sweeps wherever it is possible, until all leaves lie on one heap.
void Sweep(MiniGame& game, const std::string& terrace) {
    for (bool isSwept = true; isSwept;) {
        isSwept = false;
        for (SceneObject* point : std::vector(game.Find(terrace + "/board").Children())) {
            const SceneObject* target = point->FindChild("target");
            if (!target || !target->IsActiveInHierarchy()) continue;
            game.Press(point->Position()).Settle();
            isSwept = true;
        }
    }
}

}  // namespace

TEST(FallenLeaves, AreSweptToOneHeapAboveThePrints) {
    MiniGame game("mg_fallen_leaves");
    const auto follow = [&](const std::string& terrace, int count) {
        for (int i = 1; i <= count; ++i) game.Press(terrace + "/print_" + std::to_string(i));
        game.Settle();
    };
    game.Screenshot("fallen_leaves_1_start");
    Sweep(game, "terrace_1");
    game.Screenshot("fallen_leaves_2_prints");
    const std::string swept = game.Saved();
    game.Press(game.Find("terrace_1/print_3").Position());
    EXPECT_EQ(game.Saved(), swept) << "one after another";
    game.Restart();
    follow("terrace_1", 6);

    game.Screenshot("fallen_leaves_3_second");
    EXPECT_FALSE(game.IsWon());
    Sweep(game, "terrace_2");
    EXPECT_TRUE(game.IsWon()) << "there the prints lead on by themselves";
}
