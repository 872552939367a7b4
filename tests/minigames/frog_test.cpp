#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Hop(MiniGame& game, const std::vector<std::string>& leaves) {
    for (const std::string& leaf : leaves) game.Press(game.Find(leaf).Position()).Settle();
}

}  // namespace

TEST(Frog, UsesEveryLeafAndEndsOnTheFlower) {
    MiniGame game("mg_frog");
    const std::string start = game.Saved();
    game.Screenshot("frog_1_start");
    Hop(game, {"leaf_5_1"});
    EXPECT_EQ(game.Saved(), start) << "that is too far";

    game.Press(game.Find("leaf_1_0").Position()).Wait(0.4f).Screenshot("frog_2_hops").Settle();
    Hop(game, {"leaf_0_0", "leaf_0_1", "leaf_0_2", "leaf_0_3", "leaf_2_3", "leaf_2_2"});
    game.Screenshot("frog_3_half").Restart();
    Hop(game, {"leaf_1_2", "leaf_1_1", "leaf_3_1", "leaf_5_1", "leaf_5_2"});
    EXPECT_FALSE(game.IsWon());
    Hop(game, {"flower_5_3"});
    EXPECT_TRUE(game.IsWon());
}

TEST(Frog, BeginsAnewWhenNoLeafIsLeft) {
    MiniGame game("mg_frog");
    const std::string start = game.Saved();
    Hop(game, {"leaf_1_0", "leaf_1_2", "leaf_0_2", "leaf_0_3", "leaf_0_1", "leaf_0_0"});
    EXPECT_EQ(game.Saved(), start);
}

// The leaves lie in the scene, and say where they belong. All of it waits switched off.
TEST(AnyFrog, CanBeWonInAPlainScene) {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }") +
               ",";
    };
    SmallGame game(
        Stage(R"({ "type": "MmgToadonleavesStage", "_board": "ditch", "_character": "ditch/toad" })",
              Off(Thing("ditch", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] })",
                        leaf("leaf_3", 3, 1) + leaf("leaf_1", 0, 2) + leaf("leaf_2", 1, 0) +
                            Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })")))));
    game.WinBy({"leaf_2", "leaf_3"});
}

// They are patterns in it, column by column.
TEST(AnyFrog, CanBeWonOnATableOfLeaves) {
    const auto leaf = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "MmgToadonleavesTile", "Type": )" + std::to_string(type) + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MmgToadonleavesStage", "_board": "brook", "_character": "toad" })",
              R"({ "name": "patterns", "active": false, "children": [ )" + leaf("shore", 2) + "," + leaf("leaf", 0) +
                  "," + leaf("flower", 1) + " ] }," +
                  Thing("brook", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_offset": 90, "Positions": [
                                           ["../patterns/shore", null], ["../patterns/leaf", "../patterns/flower"] ] })") +
                  "," + Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })")));
    game.WinBy({"leaf_1_0", "flower_1_1"});
}

TEST(AnyFrog, MayLiveBesideThePond) {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }");
    };
    SmallGame game(Stage(R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "toad" })",
                         R"({ "name": "pond", "at": [50, 80], "scale": 0.6, "components": [
                              { "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] } ], "children": [)" +
                             leaf("leaf_1", 0, 2) + "," + leaf("leaf_2", 1, 0) + "," + leaf("leaf_3", 2, 1) + "] }," +
                             Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })")));
    EXPECT_EQ(game.Find("toad").Position(), game.Find("leaf_1").Position());
    game.Press("leaf_2").Wait(0.5f).Settle();
    EXPECT_EQ(game.Find("toad").Position(), game.Find("leaf_2").Position());
}

TEST(AnyFrog, StaysBelowWhatLiesOverThePond) {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }") +
               ",";
    };
    SmallGame pond(
        Stage(R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "pond/toad" })",
              Thing("pond", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] })",
                    Picture("toad", {}) + "," + leaf("leaf_1", 0, 2) + leaf("leaf_2", 1, 1) + Picture("reeds", {}))));
    pond.Press("leaf_2").Settle();
    EXPECT_GT(pond.Find("toad").SiblingIndex(), pond.Find("leaf_2").SiblingIndex());
    EXPECT_LT(pond.Find("toad").SiblingIndex(), pond.Find("reeds").SiblingIndex());
}

// The second frog might lie over the first pond.
TEST(AnyFrog, WaitsForItsTurnIfItIsSwitchedOff) {
    const auto pond = [](const std::string& name, const std::string& frog) {
        const std::string leaf = R"({ "type": "MmgToadonleavesTile", )";
        return Thing(name, {}, R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "frog" })",
                     Thing("pond", {}, R"({ "type": "MmgToadonleavesBoard", "_pivot": ".", "_offset": 100,
                                            "_rowsCount": 1, "_columnsCount": 2, "_tiles": ["first", "last"] })",
                           Picture("first", {}, leaf + R"("Type": 2 })") + "," +
                               Picture("last", {100, 0}, leaf + R"("X": 1, "Type": 1 })")) +
                         "," + frog);
    };
    SmallGame game("[" + pond("one", Picture("frog", {})) + "," + pond("two", Off(Picture("frog", {0, 200}))) + "]");
    EXPECT_FALSE(game.IsShown("two/frog"));
    game.Skip().Wait(1);
    EXPECT_TRUE(game.IsShown("two/frog"));
}
