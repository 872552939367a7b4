#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <set>

namespace {

constexpr const char* Kinds[] = {"round", "square", "cone", "jug"};

// Which jar stands in a cell, from the upper left.
std::string JarAt(MiniGame& game, int column, int row) {
    const Vec2 first = game.Find("lamp_5").Position(), next = game.Find("lamp_6").Position();
    const Vec2 cell{first.x + (next.x - first.x) * static_cast<float>(column),
                    game.Find("lamp_" + std::to_string(row + 1)).Position().y};
    for (const std::string kind : Kinds)
        for (const char* number : {"_1", "_2", "_3", "_4"})
            if ((Vec2(game.Find(kind + number).Position()) - cell).Length() < 20) return kind + number;
    return "nobody";
}

}  // namespace

TEST(InkTwins, CalmDownOnceNoneSeesItsTwin) {
    MiniGame game("mg_ink_twins");
    game.Point({-640, 0}).Screenshot("ink_twins_1_start");
    for (int cell = 0; cell < 16; ++cell) {
        const std::string kind = Kinds[(cell / 4 + cell % 4) % 4], here = JarAt(game, cell % 4, cell / 4);
        if (here.starts_with(kind)) continue;
        EXPECT_FALSE(game.IsWon());
        int other = cell + 1;
        while (!JarAt(game, other % 4, other / 4).starts_with(kind)) ++other;
        game.Press(here).Settle().Press(JarAt(game, other % 4, other / 4)).Wait(0.7f);
        if (cell == 5) game.Settle().Screenshot("ink_twins_2_half").Restart();
        if (!game.IsWon()) game.Settle();
    }
    game.Wait(1).Screenshot("ink_twins_3_solved").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("lamp_1/flame"));
}

// What a scene says in units is meant in those of its board.
TEST(AnyInkTwins, LieAsFarApartAsTheirBoardIsLarge) {
    const std::string kind = R"({ "type": "MG::Oscarssupplies::MgOscarssupplies)";
    SmallGame game(R"([ { "name": "half", "scale": 0.5, "children": )" +
                   Stage(kind + R"(Stage", "_itemsPrefabs": ["ink", "milk"], "_mainRoot": "jars", "_pivot": "jars",
                                   "_offsetX": 100, "_offsetY": 100,
                                   "_winPositions": [ { "WinPositions": [0, 1] }, { "WinPositions": [1, 0] } ] })",
                         Picture("ink", {}, kind + R"(Item" })") + "," + Picture("milk", {}, kind + R"(Item" })") +
                             "," + Thing("jars", {}, "")) +
                   "} ]");
    std::set<float> columns;
    for (const char* jar : {"ink_1", "ink_2", "milk_1", "milk_2"}) columns.insert(game.Find(jar).Position().x);
    EXPECT_EQ(columns, (std::set<float>{0, 50}));
}
