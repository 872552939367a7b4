#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <set>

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
