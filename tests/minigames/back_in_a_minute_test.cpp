#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(BackInAMinute, IsWonByWhoeverReadsAndConcludes) {
    MiniGame game("mg_back_in_a_minute");
    const auto lay = [&](const std::string& note) {
        game.Press(note).Wait(0.6f).Press(note + "_sheet/choose").Wait(0.6f);
    };
    game.Screenshot("back_in_a_minute_1_start").Screenshot("back_in_a_minute_1_start_phone", 1707, 768);
    game.Press("coal")
        .Wait(0.5f)
        .Screenshot("back_in_a_minute_2_read")
        .Screenshot("back_in_a_minute_2_read_phone", 1707, 768);
    game.Press("coal_sheet/paper").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("coal_sheet")) << "only a press beside it closes it";
    game.Press("coal_sheet/choose").Wait(0.6f);
    EXPECT_FALSE(game.Get<Button>("compare").IsInteractable());
    lay("die");
    game.Press("compare").Wait(0.6f).Screenshot("back_in_a_minute_3_wrong");
    EXPECT_GT(CanvasGroup::AlphaOf(game.Find("so_nothing")), 0.9f) << "a wrong pair is answered";
    EXPECT_TRUE(game.Get<Button>("compare").IsInteractable()) << "both stay where they are";
    game.Press("rolls").Wait(0.6f);
    EXPECT_FALSE(game.IsShown("rolls_sheet/choose")) << "there is no room for a third";
    game.Press(Vec2{-500, 0}).Wait(0.6f);

    game.Press("die").Wait(0.6f).Press("die_sheet/put_back").Wait(0.6f);
    game.Restart();
    EXPECT_EQ(game.Find("coal").Position().x, -250) << "the first place is still taken";
    lay("rolls");
    game.Press("compare").Settle().Screenshot("back_in_a_minute_4_found");
    EXPECT_TRUE(game.IsShown("coal/known"));
    for (const auto& [one, other] :
         {std::pair("four", "die"), std::pair("herring", "tails"), std::pair("fine", "ferry")}) {
        EXPECT_FALSE(game.IsWon());
        lay(one);
        lay(other);
        game.Press("compare").Wait(1.5f).Screenshot("back_in_a_minute_5_concluded");
    }
    game.Until("the cat shows her cards", [&] { return game.IsShown("winner"); });
    game.Wait(1).Screenshot("back_in_a_minute_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
