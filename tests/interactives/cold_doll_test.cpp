#include "engine/ui/canvas_group.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

TEST(ColdDoll, IsStillThereWhenOneThingGivesWayToAnother) {
    OpenPuzzle game("rm_wardrobe", "cold_doll");
    game.Wait(1).Press("items/woollen_hat").Wait(0.5f).Drag("items/coat", "doll").Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("intr_cold_doll").Alpha(), 1);
}
