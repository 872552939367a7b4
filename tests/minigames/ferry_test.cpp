#include "engine/animation/tintable.h"
#include "engine/drawing/drawable.h"
#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Ferry, GetsOutWhenEverybodyElseHasMadeRoom) {
    MiniGame game("mg_ferry");
    game.Press("canoe").Wait(0.6f).Screenshot("ferry_1_start").Press("canoe");
    const Vec2 place = game.Find("speedboat").Position();
    const std::string start = game.Saved();
    game.Press("speedboat").Wait(0.3f).Screenshot("ferry_2_barred");
    EXPECT_TRUE(game.IsShown("buoy_10/mark/barred"));
    EXPECT_TRUE(game.IsShown("buoy_2/mark/free"));
    game.Press("buoy_10").Wait(0.3f).Screenshot("ferry_2_blocked").Settle();
    EXPECT_EQ(Vec2(game.Find("speedboat").Position()), place) << "an arm would swing against the sailboat";
    EXPECT_EQ(game.Saved(), start);

    const std::pair<const char*, int> way[] = {{"speedboat", 2}, {"sailboat", 9},  {"sailboat", 10}, {"canoe", 5},
                                               {"ferry", 4},     {"ferry", 0},     {"canoe", 4},     {"speedboat", 6},
                                               {"duck", 7},      {"motorboat", 5}, {"ferry", 1},     {"ferry", 2}};
    for (const auto& [ship, buoy] : way) {
        game.Press(ship).Press("buoy_" + std::to_string(buoy)).Settle();
        EXPECT_EQ(Vec2(game.Find(ship).Position()), Vec2(game.Find("buoy_" + std::to_string(buoy)).Position()))
            << ship << buoy;
        if (buoy == 0) game.Screenshot("ferry_3_half").Restart();
        EXPECT_FALSE(game.IsWon());
    }
    game.Drag("ferry", "buoy_3").Settle();
    EXPECT_TRUE(game.IsWon());
}

// It has come under the resting pointer, which lights up what can be chosen.
TEST(Ferry, LooksChosenNoMoreOnceItHasMoved) {
    MiniGame game("mg_ferry");
    game.Press("motorboat").Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsShown("motorboat/light"));
    game.Press("buoy_0").Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("motorboat/light"));
    game.Point({0, 0}).Wait(0.6f).Point(game.Find("motorboat").Position()).Wait(0.6f);
    EXPECT_TRUE(game.IsShown("motorboat/light"));
}

namespace {

// The scene tells of presses on the ship, too. The buoys wait in a colour that can't be seen.
std::string Harbour() {
    const auto buoy = [](const std::string& name, float x, const std::string& next) {
        return Thing(name, {x, 0},
                     R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image", "_color": [1, 1, 1, 0] },
                          { "type": "MmgShipsDotController", "_adjacentDots": ["../)" +
                         next + R"("] })");
    };
    return Stage(R"({ "type": "MmgShipsStage", "_dots": ["buoy_*"], "_movingObjects": ["ship"] })",
                 buoy("buoy_1", -100, "buoy_2") + "," + buoy("buoy_2", 100, "buoy_1") + "," +
                     Picture("ship", {},
                             R"({ "type": "MmgShipsMovingObjController", "_isWinObj": true,
                                  "_startPosition": "../buoy_1", "_winPosition": "../buoy_2" }, )" +
                                 Bound("MmgShipsStage", "OnMovingObjClick", R"(".")")));
}

}  // namespace

TEST(AnyFerry, CanBeWonInAPlainScene) { SmallGame(Harbour()).WinBy({"ship", "buoy_2"}); }

TEST(AnyFerry, ShowsItsPlacesOnlyWhileOneCanGoThere) {
    SmallGame game(Harbour());
    const auto isSeen = [&] {
        return CanvasGroup::AlphaOf(game.Find("buoy_2")) > 0 && game.Get<Tintable>("buoy_2").GetColor().a > 0;
    };
    EXPECT_FALSE(isSeen());
    game.Press("ship").Wait(0.5f);
    EXPECT_TRUE(isSeen());
}

TEST(AnyFerry, FadesOnAReset) {
    SmallGame game(Harbour());
    game.Manager().ResetMg();
    game.Wait(0.2f);
    const auto* fading = game.Find("ship").Get<IFader>();
    ASSERT_TRUE(fading);
    EXPECT_LT(fading->Opacity(), 1);
}
