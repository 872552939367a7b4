#include "core/saving/saver_adapter.h"
#include "engine/ui/canvas_group.h"
#include "tests/interactives/open_puzzle.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

class ColdDoll : public testing::Test {
protected:
    static bool IsWorn(const OpenPuzzle& game, const std::string& thing) {
        return game.Find("items/" + thing).Position().x < game.Find("places/body").Position().x + 50;
    }
};

}  // namespace

TEST_F(ColdDoll, TakesOffOnlyWhatDoesNotGoWithTheRest) {
    OpenPuzzle game("rm_wardrobe", "cold_doll");
    const auto wear = [&game](const std::string& thing, const std::string& place) {
        game.Drag("items/" + thing, "places/" + place).Settle();
    };
    const auto expectWorn = [&game](std::vector<std::string> worn) {
        for (const char* thing : {"hat_1", "hat_2", "scarf_1", "scarf_3", "coat_2", "coat_3", "boots_2", "boots_3"})
            EXPECT_EQ(IsWorn(game, thing), std::ranges::count(worn, thing) == 1) << thing;
    };
    game.Screenshot("cold_doll_1_start");
    wear("hat_1", "head");
    wear("coat_2", "body");
    wear("scarf_3", "neck");
    expectWorn({"hat_1", "coat_2", "scarf_3"});
    game.Screenshot("cold_doll_2_three_things").Drag("items/boots_3", "places/feet").Wait(1.2f);
    game.Screenshot("cold_doll_3_no_hen").Settle();
    game.Screenshot("cold_doll_4_said").HearOut();
    expectWorn({"hat_1", "scarf_3", "boots_3"});

    wear("coat_3", "body");
    game.HearOut();
    expectWorn({"hat_1", "scarf_3", "boots_3"});  // nothing goes with these three
    wear("hat_2", "head");
    expectWorn({"hat_2", "scarf_3", "boots_3"});  // in place of the other hat
    wear("scarf_1", "neck");
    wear("coat_3", "body");
    game.HearOut();
    expectWorn({"hat_2", "scarf_1", "coat_3"});
    EXPECT_FALSE(game.IsWon());
    game.Drag("items/boots_2", "places/feet").Wait(2).Screenshot("cold_doll_5_warm").Settle().HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(ColdDoll, GivesBackWhatIsTakenFromHer) {
    OpenPuzzle game("rm_wardrobe", "cold_doll");
    game.Drag("items/hat_1", "places/head").Settle();
    ASSERT_TRUE(IsWorn(game, "hat_1"));
    game.Drag("items/hat_1", "items/scarf_2").Settle();
    EXPECT_FALSE(IsWorn(game, "hat_1"));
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
