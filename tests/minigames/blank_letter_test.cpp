#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(BlankLetter, CanBeReadAgainstTheLight) {
    constexpr int Turned[] = {180, 90, 270, 180, 90, 180, 0, 270};  // to the left, as a tap turns
    MiniGame game("mg_blank_letter");
    const auto join = [&](int scrap) {
        const std::string name = "scrap_" + std::to_string(scrap);
        for (int angle = Turned[scrap - 1]; angle % 360 != 0; angle += 90) game.Press(name).Settle();
        game.Drag(name, "place_" + std::to_string(scrap)).Settle();
    };
    game.Point({-600, -300}).Screenshot("blank_letter_1_start");
    const std::string start = game.Saved();
    for (int taps = 0; taps < 4; ++taps) game.Press("scrap_7");
    game.Drag("scrap_2", "place_2").Settle().Drag("scrap_4", "place_8").Settle().Screenshot("blank_letter_2_light");
    EXPECT_EQ(game.Saved(), start) << "one is turned, and one isn't in its place";
    const Vec2 left = game.Find("scrap_2").Position();
    game.Point(game.Find("scrap_5").Position()).Hold().Wait(0.3f).Point({-300, 0}).PressKey(Key::Escape).Wait(0.5f);
    game.Release().PressKey(Key::Escape).Wait(0.5f);
    EXPECT_EQ(Vec2(game.Find("scrap_2").Position()), left) << "only the one that was held goes back";
    join(7);
    EXPECT_NE(game.Saved(), start) << "four taps are none";
    game.Restart();
    for (const int scrap : {1, 2, 3, 4, 5, 6, 8}) join(scrap);
    game.Screenshot("blank_letter_3_words").Until("it has been read", [&] { return game.IsWon(); });
}

TEST(BlankLetter, HasScrapsThatAreCarriedAboveTheirPlaces) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] },
        { "type": "MG::SnatchyNote::MmgSnatchyNotesStage", "PuzzlePieces": ["scrap"], "PuzzleSlots": ["place"] } ], "children": [
        { "name": "scrap", "scale": 0.5, "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
          { "type": "MG::SnatchyNote::DragObjectPuzzleMG", "_startCoordinates": [-300, 0], "startRotation": 270, "_dragLayer": "../hand", "_currentLayer": "../table" } ] },
        { "name": "place", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true },
          { "type": "MG::SnatchyNote::DropZonePuzzleMG", "_objectToWaitingFor": "../scrap" } ] },
        { "name": "table" }, { "name": "hand" } ] } ])");
    const SceneObject& scrap = game.Find("scrap");
    game.Point({-300, 0}).Hold().Point({-100, 0}).Point({200, 0}).Frames(2);
    EXPECT_EQ(scrap.Parent(), &game.Find("hand"));
    game.Release().Settle();
    EXPECT_FALSE(game.IsWon()) << "it lies askew";
    game.Press("scrap").Settle().Drag(Vec2{200, 0}, Vec2{210, 0}).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(scrap.Scale().x, 1) << "as large as its place";
}

TEST(AnyBlankLetter, HasScrapsThatLieOnPlacesDrawnLater) {
    SmallGame game(Stage(
        R"({ "type": "MG::SnatchyNote::MmgSnatchyNotesStage", "PuzzlePieces": ["scraps/scrap"], "PuzzleSlots": ["place"] })",
        Thing("scraps", {}, "",
              Picture("scrap", {-200, 0}, Area + R"(, { "type": "MG::SnatchyNote::DragObjectPuzzleMG" })")) +
            "," +
            Picture(
                "place", {200, 0},
                Area +
                    R"(, { "type": "MG::SnatchyNote::DropZonePuzzleMG", "_objectToWaitingFor": "../scraps/scrap" })")));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_GT(game.Find("scraps").SiblingIndex(), game.Find("place").SiblingIndex());
}
