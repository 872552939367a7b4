#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

// Letters are ways: U, D, L, R.
void Lead(MiniGame& game, const std::string& ways, int& column, int& row) {
    for (const char way : ways) {
        column += way == 'R' ? 1 : way == 'L' ? -1 : 0;
        row += way == 'D' ? 1 : way == 'U' ? -1 : 0;
        game.Press(game.Find("tuft_" + std::to_string(column) + "_" + std::to_string(row)).Position()).Settle();
    }
}

}  // namespace

TEST(GlowWorms, AreGatheredToTheFigureInTheGrass) {
    MiniGame game("mg_glow_worms");
    int column = 2, row = 3;
    game.Screenshot("glow_worms_1_start");
    Lead(game, "ULURLDDR", column, row);
    game.Screenshot("glow_worms_2_half").Restart();
    Lead(game, "DRRRUUDLL", column, row);
    EXPECT_FALSE(game.IsWon());
    Lead(game, "L", column, row);
    EXPECT_TRUE(game.IsWon());
}

TEST(GlowWorms, GoHomeWhenTheyHaveFormedSomethingElse) {
    MiniGame game("mg_glow_worms");
    const std::string start = game.Saved();
    int column = 2, row = 3;
    game.Find("lost").Need<CanvasGroup>().SetBlocksRaycasts(false);  // as it may wait in a scene
    Lead(game, "ULRRRD", column, row);
    EXPECT_NE(game.Saved(), start);
    game.Wait(0.4f).Screenshot("glow_worms_3_lost").Press(Vec2{0, 48}).Wait(0.4f).Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(GlowWorms, MakeALantern) {
    MiniGame game("mg_glow_worms");
    const auto& lantern = game.Get<CanvasGroup>("lamp");
    EXPECT_EQ(lantern.Alpha(), 0);
    game.Skip();
    EXPECT_EQ(lantern.Alpha(), 1);
}

// They meet in the wrong figure first, and say so.
TEST(AnyGlowWorms, CanBeWonInAPlainScene) {
    SmallGame game(Stage(
        R"({ "type": "MgPoweroflightStage", "_board": "board", "_mainRoot": "board/together", "_window": "lost" })",
        Picture("tile", {0, 2000}, R"({ "type": "MgPoweroflightTile" })") + "," +
            Thing("first", {}, R"({ "type": "MgPoweroflightFigure" })") + "," +
            Thing("other", {}, R"({ "type": "MgPoweroflightFigure", "Type": 1 })") + "," +
            Thing("board", {}, R"({ "type": "MgPoweroflightBoard", "_layout": ["0..", "..1"],
               "WinPositions": ["01.", "..."], "_tile": "../tile", "_patterns": { "0": "../first", "1": "../other" } })",
                  Thing("together", {}, "")) +
            R"(, { "name": "lost", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] },
               { "type": "EmptyGraphic" }, { "type": "MgPoweroflightWindow" } ] })"));
    game.WinBy({"tile_1_0", "tile_2_0", "lost", "tile_0_1", "tile_1_1", "tile_1_0", "tile_0_0"});
}

namespace {

// It waits switched off. Its glow-worms are patterns in tables, column by column. The last tile to press has one on it.
std::string Meadow() {
    const auto worm = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "MgPoweroflightFigure", "Type": )" + std::to_string(type) + " }") + ",";
    };
    return Stage(R"({ "type": "MgPoweroflightStage", "_board": "turf", "_mainRoot": "turf/together" })",
                 R"({ "name": "patterns", "active": false, "children": [ )" + worm("first", 0) + worm("other", 1) +
                     Picture("tile", {}, R"({ "type": "MgPoweroflightTile" })") + " ] }," +
                     Off(Thing("turf", {},
                               R"({ "type": "MgPoweroflightBoard", "_tile": "../patterns/tile", "DefaultPosition": [
                             [null, null], ["../patterns/first", null], [null, "../patterns/other"] ], "WinPositions": [
                             [null, null], ["../patterns/first", null], ["../patterns/other", null] ] })",
                               Thing("together", {}, ""))));
}

}  // namespace

TEST(AnyGlowWorms, CanBeWonOnATableOfPatterns) {
    SmallGame(Meadow()).WinBy({"tile_1_1", "tile_0_1", "tile_0_0", "tile_1_0"});
}

// What carries them together waits switched off.
TEST(AnyGlowWorms, AreSeenWhenTheyAreCarried) {
    std::string stages = Meadow();
    const std::string carrier = R"("name": "together")";
    stages.replace(stages.find(carrier), carrier.size(), carrier + R"(, "active": false)");
    SmallGame game(stages);
    game.Press("tile_1_1").Settle();
    EXPECT_TRUE(game.IsShown("turf/together"));
}
