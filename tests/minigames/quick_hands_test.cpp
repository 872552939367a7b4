#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

// Whoever drags the next piece while the last one still travels has dragged both.
TEST(QuickHands, AreFollowed) {
    const struct {
        const char *scene, *first, *onto, *second, *ontoOther;
    } cases[] = {
        {"mg_masks", "mask_3", "peg_3", "mask_8", "peg_8"},
        {"mg_marionettes", "clock", "hat", "umbrella", "boot"},
        {"mg_lamp_figures", "figure_1", "figure_2", "figure_3", "figure_4"},
        {"mg_rumours", "told_picture_3", "told_picture_5", "told_picture_2", "told_picture_4"},
    };
    for (const auto& one : cases) {
        MiniGame game(one.scene);
        const auto drag = [&](float pause) {
            const Vec2 from = game.Find(one.second).Position(), to = game.Find(one.ontoOther).Position();
            game.Drag(one.first, one.onto).Wait(pause).Drag(from, to).Settle().Wait(1.5f);
            return game.Saved();
        };
        const std::string start = game.Saved(), slowly = drag(2);
        EXPECT_NE(slowly, start) << one.scene;
        for (const float pause : {0.05f, 0.2f}) {
            game.Reset();
            EXPECT_EQ(drag(pause), slowly) << one.scene << " after " << pause;
        }
    }
}
