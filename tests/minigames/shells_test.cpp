#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

// Only kin trade places.
constexpr std::pair<const char*, const char*> ShellTrades[] = {
    {"snail_ripples", "snail_weed"},      {"cowrie_ripples", "fan_ripples"}, {"horn_pebbles", "horn_ripples"},
    {"horn_pebbles", "snail_pebbles"},    {"cowrie_ripples", "cowrie_weed"}, {"cowrie_ripples", "snail_ripples"},
    {"cowrie_pebbles", "cowrie_ripples"}, {"cowrie_weed", "horn_weed"},      {"fan_pebbles", "fan_weed"},
    {"fan_pebbles", "snail_pebbles"},     {"cowrie_weed", "fan_weed"},       {"cowrie_ripples", "cowrie_weed"},
    {"fan_pebbles", "fan_weed"},          {"cowrie_weed", "fan_weed"}};

}  // namespace

TEST(Shells, HideWhereNobodySeesThem) {
    MiniGame game("mg_shells");
    const auto placeOf = [&](const char* shell) { return Vec2(game.Find(shell).Position()); };
    game.Point({-640, 0}).Screenshot("shells_1_start");

    const std::string start = game.Saved();
    const float angle = game.Find("snail_pebbles").Angle();
    game.Press("fan_weed").Press("snail_pebbles").Wait(0.1f);
    EXPECT_NE(game.Find("snail_pebbles").Angle(), angle) << "it shakes its head";
    game.Settle();
    EXPECT_EQ(game.Saved(), start) << "they share neither shape nor pattern";
    game.Press("fan_weed").Wait(0.2f).Screenshot("shells_2_kin").Press("fan_weed").Settle();

    bool isDragged = false;  // both ways are open
    for (const auto& [first, second] : ShellTrades) {
        const Vec2 place = placeOf(second);
        EXPECT_FALSE(game.IsWon());
        isDragged = !isDragged;
        isDragged ? game.Drag(first, second) : game.Press(first).Press(second);
        game.Wait(1.2f);
        EXPECT_NEAR(placeOf(first).x, place.x, 60);
        if (&first == &ShellTrades[7].first) game.Settle().Screenshot("shells_3_half").Restart();
    }
    game.Wait(0.2f).Screenshot("shells_4_hidden").Wait(0.6f).Screenshot("shells_5_run").Settle();
    EXPECT_TRUE(game.IsWon());
}

// The slots are pictures, too.
TEST(Shells, ShineOnlyUnderThePointer) {
    std::string things;
    for (const std::string number : {"1", "2", "3"}) {
        const std::string at = R"(", "at": [)" + number + "00, 0], ";
        const std::string kind = R"({ "type": "MiniGames::mmg_curiosities::Scripts::)";
        things += R"({ "name": "slot_)" + number + at +
                  R"("components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, )" + kind +
                  R"(Slot", "_heldPiece": "../piece_)" + number + R"(", "_xIndex": 5 } ] }, { "name": "piece_)" +
                  number + at +
                  R"("components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, )" + kind +
                  R"(Piece", "_highlightRing": "ring" } ], "children": [ { "name": "ring", "active": false } ] }, )";
    }
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MmgCuriositiesStage", "_setPieceManager": "manager", "_setSlots": ["slot_*"], "_setPieces": ["piece_*"] } ], "children": [ )" +
        things + R"({ "name": "manager", "components": [ { "type": "PieceManager" } ] } ] } ])");
    const auto shines = [&](const std::string& piece) { return game.Find(piece + "/ring").IsActive(); };
    game.Press("piece_1").Wait(0.4f).Press("piece_2").Wait(1.2f).Settle();
    EXPECT_TRUE(shines("piece_1")) << "it has come to the pointer";
    EXPECT_FALSE(shines("piece_2")) << "it has left";
    game.Point({-300, -200}).Frames(2);
    EXPECT_FALSE(shines("piece_1"));
}

// Two stages that wait switched off.
TEST(Shells, MayHaveStagesThatTakeEachOthersPlace) {
    const auto stage = [](const std::string& name) {
        std::string things;
        for (const auto& [number, other] : {std::pair<std::string, std::string>{"1", "2"}, {"2", "1"}})
            things += R"({ "name": "slot_)" + number + R"(", "at": [)" + number +
                      R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
                          { "type": "MiniGames::mmg_curiosities::Scripts::Slot", "_heldPiece": "../piece_)" +
                      other + R"(", "_xIndex": )" + number + R"( } ] }, { "name": "piece_)" + number +
                      R"(", "components": [ { "type": "MiniGames::mmg_curiosities::Scripts::Piece", "_xIndex": )" +
                      number + " } ] }, ";
        return R"({ "name": ")" + name +
               R"(", "active": false, "components": [ { "type": "CanvasGroup" }, { "type": "MmgCuriositiesStage", "_setPieceManager": "manager", "_setSlots": ["slot_*"], "_setPieces": ["piece_*"] } ], "children": [ )" +
               things + R"({ "name": "manager", "components": [ { "type": "PieceManager" } ] } ] })";
    };
    SmallGame game("[ " + stage("first") + ", " + stage("last") + " ]");
    EXPECT_FALSE(game.IsShown("last/slot_1"));
    game.Press("first/slot_1").Wait(0.4f).Press("first/slot_2");
    game.Until("the last one begins", [&] { return game.IsShown("last/slot_1"); });
    EXPECT_FALSE(game.IsShown("first/slot_1"));
    game.Settle().Press("last/slot_1").Wait(0.4f).Press("last/slot_2").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("last/slot_1")) << "it stays in sight";
}
