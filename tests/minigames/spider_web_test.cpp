#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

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

TEST(AnySpiderWeb, CanBeWonInAPlainScene) {
    SmallGame game(Stage(R"({ "type": "MmgMushroomsStage", "_dots": ["dot_*"], "_character": "girl", "_speed": 300,
                              "_relations": [ { "Dots": ["dot_1", "dot_2"] }, { "Dots": ["dot_3", "dot_2"] } ] })",
                         Picture("dot_1", {-200, 0}, Listens) + "," + Picture("dot_2", {0, 0}, Listens) + "," +
                             Picture("dot_3", {200, 0}, Listens) + "," + Picture("girl", {-200, 0})));
    game.WinBy({"dot_2", "dot_3"});
}

// The figure doesn't lie on the board, which is smaller, and what closes its knots waits switched off.
TEST(AnySpiderWeb, MayBeSmallerThanWhoWalksThere) {
    const std::string closes = R"("active": false, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
    SmallGame game(
        Stage(R"({ "type": "MgKnotsStage", "_dots": ["net/knot_*"], "_dotsAdd": ["net/closes_*"], "_character": "girl",
                "_relations": [ { "Dots": ["net/knot_1", "net/knot_2"] }, { "Dots": ["net/knot_2", "net/knot_3"] } ] })",
              R"({ "name": "net", "at": [50, 0], "scale": 0.6, "children": [)" + Picture("knot_1", {-200, 0}, Listens) +
                  "," + Picture("knot_2", {0, 0}, Listens) + "," + Picture("knot_3", {200, 0}, Listens) +
                  R"(, { "name": "closes_1", )" + closes + R"(, { "name": "closes_2", )" + closes +
                  R"(, { "name": "closes_3", )" + closes + "] }," + Picture("girl", {})));
    EXPECT_NEAR(game.Find("girl").Position().x, game.Find("knot_1").Position().x, 0.1f);
    EXPECT_FALSE(game.IsShown("closes_1"));
    game.Press("knot_2").Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsShown("closes_1"));
    EXPECT_FALSE(game.IsShown("closes_2"));
}

TEST(AnySpiderWeb, IsWalkedWithOpenEyesWhereItLeans) {
    SmallGame game(
        Stage(R"({ "type": "MmgMushroomsStage", "_dots": ["net/dot_*"], "_character": "net/girl", "_speed": 300,
                   "_facesItsWay": true, "_relations": [ { "Dots": ["net/dot_1", "net/dot_2"] },
                                                         { "Dots": ["net/dot_2", "net/dot_3"] } ] })",
              R"({ "name": "net", "angle": 20, "children": [)" + Picture("dot_1", {-200, 0}, Listens) + "," +
                  Picture("dot_2", {0, 0}, Listens) + "," + Picture("dot_3", {200, 0}, Listens) + "," +
                  Picture("girl", {}) + "] }"));
    game.Press("dot_2").Settle();
    EXPECT_NEAR(std::remainder(game.Find("girl").LocalAngle() + 90, 360), 0, 0.1f);
}
