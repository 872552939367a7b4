#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

void Walk(MiniGame& game, const std::string& stage, const std::vector<int>& knots) {
    for (const int knot : knots) game.Press(stage + "/knot_" + std::to_string(knot + 1)).Settle();
}

// Through each of the three webs, and over to the next one.
std::vector<int> MendingWay() {
    std::vector<int> way;
    for (const int web : {0, 5, 10})
        for (const int knot : {4, 3, 0, 1, 4, 2, 1, 5}) way.push_back(web + knot);
    return way;
}

}  // namespace

TEST(SpiderWeb, IsMendedWithoutWalkingOverAThreadTwice) {
    MiniGame game("mg_spider_web");
    game.Screenshot("spider_web_1_start");
    Walk(game, "stage_1", {1});
    EXPECT_FALSE(game.PlaceToPress(game.Find("stage_1/knot_1"))) << "that thread is whole";
    Walk(game, "stage_1", {5, 6});
    game.Restart().Wait(0.3f).Screenshot("spider_web_2_half");
    game.Reset();
    Walk(game, "stage_1", MendingWay());
    game.Wait(0.6f).Screenshot("spider_web_3_mended").Wait(2).Settle();

    Walk(game, "stage_2", {3, 6, 7, 4});
    game.Screenshot("spider_web_4_dew", 1600, 720);
    Walk(game, "stage_2", {5, 8});
    EXPECT_FALSE(game.IsWon());
    game.Reset();
    Walk(game, "stage_2", {1, 2, 5, 4, 3, 6, 7, 8, 10, 9, 12, 13, 14, 11});
    game.Wait(1).Screenshot("spider_web_5_morning").Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SpiderWeb, BeginsAnewWhereNoThreadLeadsOn) {
    MiniGame game("mg_spider_web");
    const std::string start = game.Saved();
    Walk(game, "stage_1", {4, 3, 0, 1, 5, 6, 10, 11});
    game.Press("stage_1/knot_16").Wait(3).Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(SpiderWeb, BeginsAnewOnlyOnceWhenAskedAtADeadEnd) {
    MiniGame game("mg_spider_web");
    Walk(game, "stage_1", {4, 3, 0, 1, 5, 6, 10, 11});
    const auto isFree = [] { return !InputLock::Get().IsHeld(); };
    game.Press("stage_1/knot_16").Wait(0.2f).Until("she looks about", isFree);
    game.Manager().ResetMg();
    game.Until("it begins", isFree);
    EXPECT_EQ(game.Find("stage_1").Get<CanvasGroup>()->Alpha(), 1) << "her loss is told while the board fades";
}
