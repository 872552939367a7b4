#include "minigames/draught/draught.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

using namespace MG::Snakecatch;

namespace {

void Put(MiniGame& game, int column, int row) {
    game.Press("cell_" + std::to_string(column) + "_" + std::to_string(row)).Settle();
}

}  // namespace

TEST(Draught, IsKeptOutByWhoeverFindsNoNearerDoor) {
    MiniGame game("mg_draught");
    game.Screenshot("draught_1_start");
    const std::vector<Cell> things = {{9, 4}, {9, 5}, {7, 5}, {6, 5}, {5, 5}};
    for (const auto [column, row] : things) Put(game, column, row);
    game.Screenshot("draught_2_half").Restart();
    for (int column = 1; column <= 4 && !game.IsWon(); ++column) Put(game, column, 1);
    game.Screenshot("draught_3_lies").Wait(1).Screenshot("draught_4_won", 1600, 720).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Draught, BeginsAnewWhenHeIsTickledOrOutside) {
    MiniGame game("mg_draught");
    const std::string start = game.Saved();
    game.Press("cell_7_2").Wait(3).Settle();
    EXPECT_EQ(game.Saved(), start);
    for (int column = 1; column <= 5 && (column == 1 || game.Saved() != start); ++column) Put(game, column, 1);
    game.Wait(3).Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(Draught, KeepsADoorBlocked) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Snakecatch::SnakecatchController", "_board": "board" } ], "children": [
          { "name": "cell", "at": [0, 2000], "components": [ { "type": "UiRect", "_sizeDelta": [80, 70] }, { "type": "EmptyGraphic" },
            { "type": "MG::Snakecatch::ActiveCellController", "_things": ["crate"] } ],
            "children": [ { "name": "crate", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] },
          { "name": "board", "components": [ { "type": "DrawnBoard", "_layout": ["W...S..L"], "_pivot": [-300, 0],
            "_patterns": { ".": "../cell", "S": "../cell", "W": "../cell", "L": "../cell" } } ] } ] } ])");
    const std::string start = game.Saved();
    game.Press("cell_7_0").Settle();
    EXPECT_TRUE(game.IsShown("cell_7_0/crate"));
    const std::string blocked = game.Saved();
    EXPECT_NE(blocked, start);
    EXPECT_EQ(game.CloseAndReopen().Saved(), blocked);
}

TEST(Draught, GoesForTheNearestDoorByAFixedOrder) {
    const auto wayIn = [](const std::string& signs, int columns) {
        std::vector<cellType> map;
        for (const char sign : signs)
            map.push_back(sign == 'W'   ? cellType::win
                          : sign == 'L' ? cellType::lose
                          : sign == '.' ? cellType::empty
                                        : cellType::obstacle);
        return GetBestWay(map, columns, static_cast<int>(signs.find('S')));
    };
    EXPECT_EQ(wayIn("#####"
                    "#LSW#"
                    "#####",
                    5),
              (std::vector{7, 6}))
        << "left before right";
    EXPECT_EQ(wayIn("######"
                    "#S..W#"
                    "######",
                    6),
              (std::vector{7, 8, 9, 10}));
    EXPECT_TRUE(wayIn("######"
                      "#S.#W#"
                      "######",
                      6)
                    .empty())
        << "shut in";
}

// Cells of the scene, two rows within a wall. The wrong door on the left is nearer until it is blocked.
TEST(Draught, ComesThroughCellsThatLieInTheScene) {
    const std::string kind = "MG::Snakecatch::";
    const std::map<char, std::string> types = {
        {'#', "obstacle"}, {'.', "empty"}, {'S', "figurine"}, {'W', "win"}, {'L', "lose"}};
    std::string cells;
    for (const char sign : std::string("#######L.S.###..W#######")) {
        const auto i = std::ranges::count(cells, '@');
        cells +=
            (i ? ", " : "") + std::string(R"({ "name": "@)") + std::to_string(10 + i) + R"(", "at": [)" +
            std::to_string(100 * (i % 6) - 50 * (i / 6 % 2)) + ", " + std::to_string(-80 * (i / 6)) +
            R"(], "components": [ { "type": "UiRect", "_sizeDelta": [80, 70] }, { "type": "Image" }, { "type": ")" +
            kind + (sign == '#' ? "" : "Active") + R"(CellController", "_type": ")" + types.at(sign) + R"(" } ] })";
    }
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect" }, { "type": ")" + kind +
        R"(SnakecatchController", "_map": ["@*"], "_columns": 6, "_winCells": ["@26"], "_loseCells": ["@17"] } ],
                        "children": [)" +
        cells + "] } ]");
    game.Press("@18").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("@24").Settle();
    EXPECT_TRUE(game.IsWon());
}
