#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Cut(MiniGame& game, int strand, int ties) {
    for (int tie = 1; tie <= ties; ++tie)
        game.Press("strand_" + std::to_string(strand) + "/tie_" + std::to_string(tie));
}

}  // namespace

TEST(Brambles, OnlyTheTopmostCanBeCut) {
    MiniGame game("mg_brambles");
    game.Wait(0.6f).Screenshot("brambles_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("strand_2/tie_1")));
    Cut(game, 1, 3);
    game.Screenshot("brambles_2_cut");
    EXPECT_TRUE(game.IsShown("strand_1/tie_3/cut"));
    EXPECT_FALSE(game.IsShown("butterfly"));
    game.Press("strand_1/tie_4").Wait(0.1f);
    EXPECT_TRUE(game.IsShown("butterfly"));
    Cut(game, 2, 3);
    game.Wait(1).Press("strand_3/tie_1");

    game.Restart().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("strand_2"));
    EXPECT_TRUE(game.IsShown("snail"));
    EXPECT_FALSE(game.IsShown("strand_3/tie_1/cut")) << "only whole strands are saved";

    game.Reset().Settle();
    EXPECT_TRUE(game.IsShown("strand_1"));
    EXPECT_FALSE(game.IsShown("butterfly"));
    Cut(game, 1, 4);
    Cut(game, 2, 3);
    Cut(game, 3, 4);
    game.Wait(1).Screenshot("brambles_3_half", 1707, 768);
    Cut(game, 4, 3);
    Cut(game, 5, 3);
    EXPECT_FALSE(game.IsWon());
    Cut(game, 6, 3);
    game.Wait(0.5f).Settle().Screenshot("brambles_4_won");
    EXPECT_TRUE(game.IsWon());
}

// They come into view together.
TEST(AnyBrambles, CanBeWonInAPlainScene) {
    const std::string zone = Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone",
                                                      "completeGO": "../../../cut" })");
    SmallGame game(Stage(R"({ "type": "MmgBarbedwireStage", "Wires": ["view/wire"], "canvasGroup": "view" })",
                         Thing("view", {}, R"({ "type": "CanvasGroup", "_alpha": 0 })",
                               Thing("wire", {}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"] })", zone)) +
                             "," + Picture("cut", {0, 200})));
    game.WinBy({"zone"});
}

TEST(AnyBrambles, TakeBackWhatTheyHaveShown) {
    SmallGame game(Stage(
        R"({ "type": "MmgBarbedwireStage", "Wires": ["thorns", "ivy"] })",
        Thing("thorns", {},
              R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"], "onEnableEventAfterComplete": "../bloom" })",
              Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })")) +
            "," +
            Thing("ivy", {0, 100}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"] })",
                  Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })")) +
            R"(, { "name": "rose", "active": false }, { "name": "bloom", "active": false, "components": [
               { "type": "OnEnableEvent", "_actionSteps": [ { "PUTONLOCATION": "../rose" } ] } ] })"));
    game.Press("thorns/zone").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("rose"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("rose"));
}
