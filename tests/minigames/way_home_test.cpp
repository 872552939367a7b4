#include "minigames/way_home/way_home.h"

#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class WayHome : public testing::Test {
public:
    void TakeOut(const std::vector<int>& photos) {
        for (const int photo : photos) game.Press("photo_" + std::to_string(photo));
    }
    void Walk(const std::vector<int>& tiles) {
        for (const int tile : tiles) game.Press("tile_" + std::to_string(tile)).Frames(2);
    }
    std::vector<int> Steps() { return SavedState<MgAlbum1StageState>(game).Steps; }
    float Look(const std::string& picture) { return game.Get<Tintable>(picture).GetColor().a; }

    MiniGame game{"mg_way_home"};
};

}  // namespace

TEST_F(WayHome, LeadsPastTheSignsInTheirOrder) {
    game.Screenshot("way_home_1_album");
    TakeOut({4, 1});
    game.Restart();
    EXPECT_EQ(Steps(), (std::vector{1, 0, 0, 1, 0}));
    game.Wait(0.6f);
    EXPECT_EQ(Look("task_4"), 1);
    TakeOut({2, 3, 5});
    game.Wait(0.6f).Settle().Wait(0.5f).Screenshot("way_home_2_map");

    Walk({18, 19, 27});
    Walk({40});
    EXPECT_EQ(Steps(), (std::vector{17, 18, 26})) << "only neighbours can be reached";
    Walk({26, 25, 33, 34, 35, 36});
    game.Restart();
    EXPECT_EQ(Steps().size(), 9u);
    EXPECT_TRUE(game.IsShown("all")) << "the order of the signs";
    EXPECT_EQ(game.Find("next").LocalPosition().x, game.Find("task_5").LocalPosition().x);
    game.Wait(0.6f).Screenshot("way_home_3_half", 1707, 768);
    Walk({37, 38, 39, 31, 23, 15, 7, 8, 16, 24});
    EXPECT_FALSE(game.IsWon());
    Walk({32});
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(WayHome, ShowsAWrongTurnOnlyAtTheEdge) {
    TakeOut({1, 2, 3, 4, 5});
    game.Wait(0.6f).Settle();
    Walk({18, 10, 11});
    EXPECT_EQ(Steps().size(), 3u) << "nobody has noticed yet";
    Walk({3});
    game.Restart();
    game.Settle();
    EXPECT_TRUE(game.IsShown("place_3")) << "the way begins anew, although the game was left in that moment";
    Walk({18, 10, 2});
    game.Settle().Wait(0.1f);
    EXPECT_EQ(Steps(), std::vector<int>());
    EXPECT_EQ(game.Manager().State().CurrentStageIndex, 1);
}

// Its marks lie on the tiles.
TEST(AnyWayHome, CanBeWonInAPlainScene) {
    SmallGame game(
        Stage(R"({ "type": "MgAlbum1Stage2Controller", "_columnsCount": 2, "_mapTiles": ["tile_*"],
                   "_correctOrder": ["tile_1", "tile_2", "tile_4"], "_tileHighlightersGroup": "next",
                   "_tileHighlighters": ["next/*"], "_targetHighlight": "home", "_road": "road" })",
              Picture("tile_1", {-50, 50}, Listens) + "," + Picture("tile_2", {50, 50}, Listens) + "," +
                  Picture("tile_3", {-50, -50}, Listens) + "," + Picture("tile_4", {50, -50}, Listens) + "," +
                  Mark("home", {50, -50}) + "," + Mark("road", {0, 2000}) + "," +
                  Thing("next", {}, R"({ "type": "CanvasGroup" })", Mark("mark_1", {}) + "," + Mark("mark_2", {}))));
    game.WinBy({"tile_2", "tile_4"});
}
