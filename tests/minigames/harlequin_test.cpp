#include "minigames/harlequin/harlequin.h"

#include "engine/ui/image.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"

#include <gtest/gtest.h>

#include <algorithm>

static int Sewn(const MiniGame& game) {
    return static_cast<int>(
        std::ranges::count(SavedState<MG::Mansionowner::MmgMansionownerState>(game).PicturePartsState, 1));
}

TEST(Harlequin, WantsEachPatchUnlikeItsNeighbours) {
    MiniGame game("mg_harlequin");
    game.Screenshot("harlequin_1_start");
    const std::vector<int> cloths{2, 1, 0, 2, 1, 1, 1, 0, 0, 2};
    const Asset<Sprite> thread = game.Get<Image>("needle").GetSprite();
    game.Press("bale_2").Settle();
    EXPECT_NE(game.Get<Image>("needle").GetSprite(), thread) << "it is sewn on with its own colour";
    game.Press("patch_1").Wait(0.9f).Screenshot("harlequin_2_hurt").Settle();
    EXPECT_EQ(Sewn(game), 0) << "his neighbour wears the same";
    for (int cloth = 0; cloth < 3; ++cloth) {
        game.Press("bale_" + std::to_string(cloth + 1)).Settle();
        for (int i = 0; i < 10; ++i)
            if (cloths[i] == cloth) game.Press("patch_" + std::to_string(i + 1)).Settle();
        if (cloth == 1) game.Restart().Screenshot("harlequin_3_half");
    }
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("harlequin_4_won");
}
