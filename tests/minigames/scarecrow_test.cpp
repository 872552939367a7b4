#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn scarecrow("mg_scarecrow");

}  // namespace

TEST(Scarecrow, RunsWhenNoCrowIsLooking) {
    MiniGame game("mg_scarecrow");
    game.Screenshot("scarecrow_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("post_5"))) << "no path leads there from here";
    int seen = 0;
    const auto place = [&] { return Vec2(game.Find("stands").Position()); };
    for (const int post : {3, 5, 7, 8, 9}) {
        const std::string name = "post_" + std::to_string(post);
        const Vec2 goal = game.Find(name).Position(), before = place();
        for (int tries = 0; tries < 60 && !game.IsWon() && place() != goal; ++tries) {
            game.Press(name).Settle();
            if (place() == goal) break;
            if (!seen++) game.Screenshot("scarecrow_2_seen");
            EXPECT_EQ(place(), before) << "back to where he stood";
            game.Wait(0.3f);
        }
        if (post == 5) game.Restart();
    }
    EXPECT_GT(seen, 0);
    game.Wait(0.8f).Screenshot("scarecrow_3_date").Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Scarecrow, LeavesNoPlaceLitAfterASkip) {
    MiniGame game("mg_scarecrow");
    const auto isLit = [&] { return game.Get<CanvasGroup>("post_3/mark").Alpha() > 0; };
    EXPECT_TRUE(isLit());
    game.Manager().SkipMg();
    game.Wait(1);
    EXPECT_FALSE(isLit());
}

TEST(Scarecrow, StandsStillWhereHeIsSeen) {
    MiniGame game("mg_scarecrow");
    const std::string start = game.Saved();
    game.Until("a crow crosses the path", [&] { return game.Find("crow_1").Position().y < 60; });
    game.Press("post_3");
    game.Until("it has seen him", [&] { return game.Get<CanvasGroup>("crow_1/alarm").Alpha() == 1; });
    game.Screenshot("scarecrow_4_stands", 1600, 720).Settle();
    EXPECT_EQ(game.Saved(), start);
}
