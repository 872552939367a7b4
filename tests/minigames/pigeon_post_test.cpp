#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <map>

const GoesOn pigeonPost("mg_pigeon_post");

namespace {

// Whether a pigeon that sets off now comes to its ship, by where the gulls will be as she passes them.
bool IsSafe(MiniGame& game, int row, const std::map<std::string, float>& before, float seconds) {
    constexpr float Speed = 650, Top = 300, Foot = -200;
    const float y = game.Find("loft_" + std::to_string(row)).Position().y;
    const float ship = std::map<int, float>{{1, 352}, {2, 240}, {3, 464}, {4, 352}, {5, 464}}.at(row);
    for (const auto& [gull, then] : before) {
        const Vec2 place = game.Find(gull).Position();
        const float pace = (place.y - then) / seconds;
        for (float x = -480; x < ship; x += 10) {
            float at = place.y + pace * (x + 480) / Speed;
            at = at > Top ? 2 * Top - at : at < Foot ? 2 * Foot - at : at;
            if ((Vec2{x, y} - Vec2{place.x, at}).Length() < 110) return false;
        }
    }
    return true;
}

std::map<std::string, float> Gulls(MiniGame& game) {
    std::map<std::string, float> gulls;
    for (int i = 1; i <= 4; ++i)
        gulls["gull_" + std::to_string(i)] = game.Find("gull_" + std::to_string(i)).Position().y;
    return gulls;
}

void WaitUntil(MiniGame& game, int row, bool isSafe) {
    for (int i = 0; i < 600; ++i) {
        const auto before = Gulls(game);
        game.Wait(0.1f);
        if (IsSafe(game, row, before, 0.1f) == isSafe) return;
    }
    ADD_FAILURE() << "there is no such moment";
}

}  // namespace

TEST(PigeonPost, GetsPastGullsIfSheSetsOffInTime) {
    MiniGame game("mg_pigeon_post");
    game.Screenshot("pigeon_post_1_start").Screenshot("pigeon_post_1_start_phone", 1707, 768);
    for (int row = 1; row <= 5; ++row) {
        WaitUntil(game, row, true);
        game.Press("loft_" + std::to_string(row)).Wait(0.8f);
        if (row == 2) game.Screenshot("pigeon_post_2_under_way");
        game.Settle();
        EXPECT_EQ(game.IsWon(), row == 5);
        if (row == 3) game.Restart().Screenshot("pigeon_post_3_half");
    }
}

TEST(PigeonPost, FliesHomeFromAGullAndMayTryAgain) {
    MiniGame game("mg_pigeon_post");
    const std::string start = game.Saved();
    game.Wait(1.5f).Press("loft_3").Wait(0.2f).Press(Vec2(game.Find("loft_4").Position())).Wait(0.1f);
    EXPECT_NE(game.Find("loft_4/ready").Angle(), 0) << "she has to wait, and says so";
    game.Settle();
    const std::string half = game.Saved();
    EXPECT_NE(half, start) << "what she has passed stays clear";
    EXPECT_FALSE(game.IsShown("ship_5"));
    EXPECT_LT(game.Find("pigeon_3").Position().x, -470);
    WaitUntil(game, 3, true);
    game.Press("loft_3").Settle();
    EXPECT_TRUE(game.IsShown("ship_5"));
}

// Its one drone comes from the right.
TEST(Drones, ClearTheirRowFromEitherSide) {
    const std::string face = R"("components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Scanningbarrier::MgScanningbarrierStage", "_buttons": ["send"], "_ourDrones": ["drone"], "_pivot": "pivot", "_columnsCount": 2,
          "_droneAppearanceX": 300, "_droneDisppearanceX": -300, "_sources": [ { "SourceGO": "found", "Position": [0, 0] } ],
          "_redTile": "red", "_greenTile": "green", "_tilesRoot": "tiles" } ], "children": [
        { "name": "pivot", "at": [-100, 0] }, { "name": "drone" }, { "name": "found" }, { "name": "red" }, { "name": "green" }, { "name": "tiles" },
        { "name": "send", "at": [400, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "EmptyGraphic" },
            { "type": "MG::Scanningbarrier::MgScanningbarrierButton", "_complited": "done", "_uncomplited": "ready" } ], "children": [
            { "name": "done", )" +
        face + R"(, { "name": "ready", )" + face + " ] } ] } ]");
    game.Press("send").Wait(0.6f);
    EXPECT_FALSE(game.IsShown("found")) << "it is over the other cell";
    game.Settle();
    EXPECT_TRUE(game.IsShown("found"));
    EXPECT_TRUE(game.IsWon());
}
