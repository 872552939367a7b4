#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class FallenLeaves : public testing::Test {
public:
    // Onto these cells, one after another: column, row.
    void Sweep(const std::string& terrace, const std::vector<std::pair<int, int>>& cells) {
        for (const auto& [column, row] : cells) game.Press(Point(terrace, column, row)).Settle();
    }
    void Follow(const std::string& terrace, int count) {
        for (int i = 1; i <= count; ++i) game.Press(terrace + "/print_" + std::to_string(i));
        game.Settle();
    }
    bool IsOpen(const std::string& terrace, int column, int row) {
        return game.IsShown(Point(terrace, column, row) + "/target");
    }

    MiniGame game{"mg_fallen_leaves"};

private:
    static std::string Point(const std::string& terrace, int column, int row) {
        return terrace + "/board/point_" + std::to_string(column) + "_" + std::to_string(row);
    }
};

}  // namespace

TEST_F(FallenLeaves, AreSweptToOneHeapAboveThePrints) {
    game.Screenshot("fallen_leaves_1_start");
    Sweep("terrace_1", {{2, 0}, {5, 0}, {4, 0}, {4, 3}});
    game.Screenshot("fallen_leaves_2_prints");
    EXPECT_TRUE(game.IsShown("terrace_1/print_1/next")) << "the leaves have gone: this is where it goes on";
    EXPECT_FALSE(game.IsShown("terrace_1/print_2/next"));
    const std::string swept = game.Saved();
    game.Press(game.Find("terrace_1/print_3").Position());
    EXPECT_EQ(game.Saved(), swept) << "one after another";
    game.Restart();
    Follow("terrace_1", 6);

    game.Screenshot("fallen_leaves_3_second");
    EXPECT_FALSE(game.IsWon());
    Sweep("terrace_2", {{1, 0}, {4, 0}, {3, 1}, {3, 2}, {4, 2}});
    game.Screenshot("fallen_leaves_5_cat");
    EXPECT_TRUE(game.IsWon()) << "there the prints lead on by themselves";
}

TEST_F(FallenLeaves, AreNotSweptOntoSleepers) {
    const std::string start = game.Saved();
    EXPECT_FALSE(IsOpen("terrace_1", 4, 1)) << "the frog lies between two heaps";
    Sweep("terrace_1", {{2, 0}, {4, 0}, {5, 0}});
    game.Screenshot("fallen_leaves_4_mouse");
    EXPECT_FALSE(IsOpen("terrace_1", 1, 0)) << "a mouse slept below the leaves";
    EXPECT_NE(game.Saved(), start) << "two heaps without a way stay until the player begins anew";
    game.Reset().Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST_F(FallenLeaves, LieInTheMiddleOnSmallTerracesToo) {
    Sweep("terrace_1", {{2, 0}, {5, 0}, {4, 0}, {4, 3}});
    Follow("terrace_1", 6);
    game.Find("terraces").SetLocalScale({0.5f, 0.5f, 1});
    game.CloseAndReopen();
    EXPECT_LT(Vec2(game.Find("terrace_2").Position()).Length(), 1);
}

TEST(AnyFallenLeaves, CanBeWonInAPlainScene) {
    SmallGame game(
        Stage(R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
              Picture("point", {0, 2000}, R"({ "type": "MgCluesresearchPoint" })") + "," + Picture("leaf", {0, 2000}) +
                  "," + Thing("hill", {}, "") + "," +
                  Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_layout": ["o.o"], "_point": "../point",
                                          "_patterns": { "o": "../leaf" } })") +
                  "," +
                  Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace", "_addSelected": "found" })",
                          Picture("found", {}))));
    game.WinBy({"point_1_0", "print"});
}

// The same board, whose points and leaves lie in the scene.
TEST(AnyFallenLeaves, CanBeWonWhereTheyLieInTheScene) {
    const std::string point = R"({ "type": "MgCluesresearchPoint" })";
    SmallGame game(
        Stage(R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
              Thing("hill", {}, "") + "," +
                  Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_rowsCount": 1, "_columnsCount": 3,
                                 "_points": [["left"], ["middle"], ["right"]], "_trashes": [["leaf"], [], ["other"]] })",
                        Picture("left", {-100, 0}, point) + "," + Picture("middle", {0, 0}, point) + "," +
                            Picture("right", {100, 0}, point) + "," + Picture("leaf", {-100, 0}) + "," +
                            Picture("other", {100, 0})) +
                  "," + Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace" })")));
    game.WinBy({"middle", "print"});
}

TEST(AnyFallenLeaves, HideThePatternsThatWereLeftOn) {
    SmallGame game(Stage(
        R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
        Picture("point", {300, 0}, R"({ "type": "MgCluesresearchPoint" })") + "," + Picture("leaf", {300, 100}) + "," +
            Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace" })") + "," + Thing("hill", {}, "") + "," +
            Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_layout": ["o.o"],
                                    "_point": "../point", "_patterns": { "o": "../leaf" } })")));
    EXPECT_FALSE(game.IsShown("point"));
    EXPECT_FALSE(game.IsShown("leaf"));
    EXPECT_TRUE(game.IsShown("board/leaf_0_0"));
}
