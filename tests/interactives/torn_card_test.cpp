#include "core/player_info.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

TEST(TornCard, IsMendedByItsTears) {
    Play game("rm_card_room");
    game.HearOut().Press("into_torn_card").Wait(1.5f).HearOut();
    const auto carry = [&](int scrap, Vec2 by) {
        const Vec2 place = game.Find("scraps/place_" + std::to_string(scrap)).Position();
        game.Drag(game.Find("scraps/scrap_" + std::to_string(scrap)).Position(), place + by).Wait(0.6f);
    };
    const Vec3 home = game.Find("scrap_1").Position();
    carry(1, {120, 0});
    EXPECT_EQ(game.Find("scrap_1").Position(), home) << "not its place";
    for (int scrap = 1; scrap <= 6; ++scrap) carry(scrap, {30, 10});
    game.Screenshot("torn_card_1_nearly");
    EXPECT_EQ(game.Find("scrap_1").Position(), game.Find("place_1").Position());
    carry(7, {});
    game.Wait(1.2f).Screenshot("torn_card_2_turned").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_card_room", "win_torn_card"));
}

TEST(AnyTornCard, HasScrapsOnTheirSlotsAndBelowAllOthers) {
    SmallPuzzle game(
        R"({ "type": "InteractivePuzzle", "_puzzlePices": ["a", "b"], "_puzzleSlots": ["slot_a", "slot_b"] })",
        Patch("slot_a", {200, 0}, Touched(80) + R"(, { "type": "DropZonePuzzle" })") + "," +
            Patch("slot_b", {200, 200}, Touched(80) + R"(, { "type": "DropZonePuzzle" })") + "," +
            Patch("a", {-200, 0}, Touched(80) + R"(, { "type": "DragObjectPuzzle" })") + "," +
            Patch("b", {-200, 200}, Touched(80) + R"(, { "type": "DragObjectPuzzle" })"));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.5f).Settle();
    EXPECT_GT(game.Find("a").SiblingIndex(), game.Find("slot_b").SiblingIndex());
    EXPECT_LT(game.Find("a").SiblingIndex(), game.Find("b").SiblingIndex());
}

TEST(AnyTornCard, HasSlotsWithTheirCollidersBelowThem) {
    SmallPuzzle game(R"({ "type": "InteractivePuzzle", "_puzzlePices": ["a"], "_puzzleSlots": ["slot"] })",
                     Patch("slot", {200, 0}, R"(, { "type": "DropZonePuzzle" })", Patch("touched", {}, Touched(80))) +
                         "," + Patch("a", {-200, 0}, Touched(80) + R"(, { "type": "DragObjectPuzzle" })"));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTornCard, HasScrapsThatBeginAndBelongWhereTheySay) {
    const auto slot = [](const std::string& name, float y, const std::string& piece) {
        return Patch(name, {200, y},
                     Touched(80) + R"(, { "type": "DropZonePuzzle", "_objectToWaitingFor": "../)" + piece + "\" }") +
               ",";
    };
    SmallPuzzle game(
        R"({ "type": "InteractivePuzzle", "_puzzlePices": ["a", "b"], "_puzzleSlots": ["of_b", "of_a"] })",
        slot("of_a", 0, "a") + slot("of_b", 200, "b") +
            Patch("a", {}, Touched(80) + R"(, { "type": "DragObjectPuzzle", "_startCoordinates": [-200, 0, 0] })") +
            "," + Patch("b", {-200, 200}, Touched(80) + R"(, { "type": "DragObjectPuzzle" })"));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.5f).Drag(Vec2(-200, 200), Vec2(200, 200)).Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTornCard, HasScrapsThatStayAskewInTheHand) {
    SmallPuzzle game(R"({ "type": "InteractivePuzzle", "_puzzlePices": ["a"], "_puzzleSlots": ["slot"] })",
                     Patch("slot", {200, 0}, Touched(80) + R"(, { "type": "DropZonePuzzle" })") +
                         R"(, { "angle": 30, )" +
                         Patch("a", {-200, 0}, Touched(80) + R"(, { "type": "DragObjectPuzzle" })").substr(1));
    game.Point(Vec2(-200, 0)).Hold().Point(Vec2(0, 0)).Wait(0.3f);
    EXPECT_NEAR(game.Find("intr_small/a").LocalAngle(), 30, 0.1f);
    game.Release();
}
