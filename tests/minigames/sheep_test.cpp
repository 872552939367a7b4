#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

static void SetList(std::string& saved, const std::string& name, const std::string& list) {
    const std::size_t from = saved.find('[', saved.find(name));
    saved.replace(from, saved.find(']', from) - from + 1, list);
}

TEST(Sheep, IsWonWhenTheWolvesAreInThePens) {
    MiniGame game("mg_sheep");
    std::string saved = game.Saved();
    SetList(saved, "ExternalSlots", "[3,6,7,8,9,5,4,10]");
    SetList(saved, "InternalSlots", "[0,1,2]");
    game.Load(saved).Settle().Press("tail").Settle().Press("tooth").Settle().Screenshot("sheep_2_found_out");
    EXPECT_TRUE(game.IsShown("tail/wolf"));
    const std::string before = game.Saved();
    game.Press("paws").Settle();
    EXPECT_EQ(game.Saved(), before) << "there is no door";
    game.Press("tail").Settle();
    EXPECT_FALSE(game.IsShown("tail/wolf")) << "it went out again";
    game.Press("tail").Settle().Press("forward").Settle().Press("paws").Settle();
    game.Wait(0.8f).Screenshot("sheep_3_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(Sheep, ASkipBringsInOneWolfAfterAnother) {
    MiniGame game("mg_sheep");
    const auto foundOut = [&] {
        int count = 0;
        for (const char* wolf : {"tail/wolf", "tooth/wolf", "paws/wolf"}) count += game.IsShown(wolf) ? 1 : 0;
        return count;
    };
    game.Manager().SkipMg();
    for (int wolves = 0; wolves < 3; ++wolves) {
        EXPECT_EQ(foundOut(), wolves);
        game.Wait(1.1f);
    }
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

// Plain pictures fade out and in, too.
TEST(Sheep, FadeOverToTheirPlacesInASkip) {
    std::string things;
    for (const auto& [number, more] :
         {std::pair<std::string, std::string>{"1", R"(, "_isWinTile": true)"}, {"2", ""}, {"3", ""}})
        things +=
            R"({ "name": "slot_)" + number + R"(", "at": [)" + number + R"(00, 0] }, { "name": "tile_)" + number +
            R"(", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MG::Clueslocation::MgClueslocationTile")" +
            more + " } ] }, ";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Clueslocation::MgClueslocationStage", "_tiles": ["tile_*"], "_externalSlots": ["slot_1", "slot_2"],
            "_internalSlots": [ { "InternalSlotTransform": "slot_3", "ExternalSlotsIndexes": [0] } ] } ], "children": [ )" +
        things + R"({ "name": "end" } ] } ])");
    const float start = game.Find("tile_1").Position().x;
    game.Manager().SkipMg();
    game.Wait(0.3f);
    EXPECT_EQ(game.Find("tile_1").Position().x, start);
    EXPECT_LT(CanvasGroup::AlphaOf(game.Find("tile_1")), 0.9f);
    game.Wait(0.8f).Settle();
    EXPECT_EQ(game.Find("tile_1").Position().x, 300);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("tile_1")), 1);
    EXPECT_TRUE(game.IsWon());
}
