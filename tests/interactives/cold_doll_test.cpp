#include "core/saving/saver_adapter.h"
#include "engine/ui/canvas_group.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

namespace {

class ColdDoll : public testing::Test {
protected:
    static bool IsWorn(const OpenPuzzle& game, const std::string& thing) {
        return game.Find("items/" + thing).Position().x < game.Find("items/hat_1").Position().x - 50;
    }
};

}  // namespace

TEST_F(ColdDoll, TakesEverythingOffIfOneOfTheFriendsIsMissing) {
    OpenPuzzle game("rm_wardrobe", "cold_doll");
    game.Screenshot("cold_doll_1_start")
        .Drag("items/hat_2", "places/head")
        .Settle()
        .Drag("items/coat_3", "places/body")
        .Settle();
    EXPECT_TRUE(IsWorn(game, "hat_2"));
    EXPECT_TRUE(IsWorn(game, "coat_3"));
    game.Drag("items/scarf_3", "places/body").Wait(0.9f).Screenshot("cold_doll_2_no_hare").Settle().HearOut();
    for (const char* thing : {"hat_2", "coat_3", "scarf_3"}) EXPECT_FALSE(IsWorn(game, thing)) << thing;
    game.Drag("items/hat_2", "places/head").Settle().Drag("items/scarf_1", "places/neck").Settle();
    game.Drag("items/coat_3", "places/body").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("items/boots_2", "places/feet").Wait(2).Screenshot("cold_doll_3_warm").Settle().HearOut();
    EXPECT_TRUE(game.IsWon());
}

// Whoever had begun to dress her when there were eight things still finds her in her hat and coat.
TEST_F(ColdDoll, KeepsOnWhatSheWoreBefore) {
    OpenPuzzle game("rm_wardrobe", "cold_doll", [] {
        SaverAdapter::SetString("intr_cold_doll", R"({ "Slots": [ -1, -1, 2, -1, -1, -1, 0, -1 ] })");
        SaverAdapter::Save();
    });
    EXPECT_TRUE(IsWorn(game, "hat_2"));
    EXPECT_TRUE(IsWorn(game, "coat_3"));
    EXPECT_FALSE(IsWorn(game, "scarf_1"));
}

TEST_F(ColdDoll, IsStillThereWhenOneThingGivesWayToAnother) {
    OpenPuzzle game("rm_wardrobe", "cold_doll");
    game.Wait(1).Press("items/hat_2").Wait(0.5f).Drag("items/coat_3", "places/body").Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("intr_cold_doll").Alpha(), 1);
}
