#include "kits/grid.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>

using testing::ElementsAre;

// Walls are '#'.
static constexpr Grid Maze{5, 4, Grid::ByRows};
static const std::string Walls =
    "..#.."
    "..#.."
    "....#"
    ".#...";
static bool IsFree(Cell cell) { return Walls[Maze.IndexOf(cell)] == '.'; }
static std::vector<int> FreeAround(int place) {
    std::vector<int> around = Maze.Neighbours(Maze.CellAt(place), Grid::FourWays);
    std::erase_if(around, [](int next) { return Walls[next] != '.'; });
    return around;
}

TEST(Grid, NumbersItsCellsEitherWay) {
    constexpr Grid columns{3, 4}, rows{3, 4, Grid::ByRows};
    EXPECT_EQ(columns.IndexOf({1, 2}), 6);
    EXPECT_EQ(rows.IndexOf({1, 2}), 7);
    for (int i = 0; i < 12; ++i) {
        EXPECT_EQ(columns.IndexOf(columns.CellAt(i)), i);
        EXPECT_EQ(rows.IndexOf(rows.CellAt(i)), i);
    }
    EXPECT_EQ(rows.Middle({2, 0}, {-30, 80}, {30, 0}), Vec2(20, 70));
}

TEST(Grid, HexagonsHaveSixNeighboursThatKnowEachOther) {
    constexpr Grid board{5, 5};
    for (int from = 0; from < board.Count(); ++from)
        for (const int to : board.Neighbours(board.CellAt(from), Grid::HexagonWays(board.CellAt(from))))
            EXPECT_THAT(board.Neighbours(board.CellAt(to), Grid::HexagonWays(board.CellAt(to))),
                        testing::Contains(from));
    EXPECT_EQ(board.Neighbours({2, 2}, Grid::HexagonWays({2, 2})).size(), 6u);
    EXPECT_EQ(board.Neighbours({1, 4}, Grid::HexagonWays({1, 4})).size(), 3u) << "the lowest one";
}

TEST(Grid, WhatSlidesStopsBeforeWallsAndEdges) {
    EXPECT_EQ(Maze.Slide({0, 2}, {1, 0}, IsFree), (Cell{3, 2}));
    EXPECT_EQ(Maze.Slide({0, 2}, {0, 1}, IsFree), (Cell{0, 3}));
    EXPECT_EQ(Maze.Slide({1, 2}, {0, 1}, IsFree), (Cell{1, 2})) << "it can't move";
}

TEST(Reach, GoesRoundWallsAndNoFartherThanItsLimit) {
    const int from = Maze.IndexOf({1, 0}), to = Maze.IndexOf({3, 0});
    const Reach all(from, Maze.Count(), FreeAround);
    EXPECT_EQ(all.StepsTo(to), 6);
    EXPECT_THAT(all.WayTo(to), ElementsAre(6, 11, 12, 13, 8, 3));
    EXPECT_EQ(all.StepsTo(Maze.IndexOf({2, 0})), -1);
    const Reach near(from, Maze.Count(), FreeAround, 3);
    EXPECT_EQ(near.StepsTo(12), 3);
    EXPECT_EQ(near.StepsTo(13), -1);
    EXPECT_TRUE(near.WayTo(13).empty());
}
