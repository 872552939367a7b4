#include "engine/animation/tintable.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <array>

TEST(Photographs, AreWonWhenAllPiecesStandUpright) {
    MiniGame game("mg_photographs");
    const std::array starts = {120, 240, 120, 180, 60, 240, 300, 120, 180, 240};
    game.Screenshot("photographs_1_start");
    for (int turns = 0; turns < 5; ++turns) {
        for (int i = 0; i < 10; ++i)  // one turns on while the next is pressed
            if (starts[i] + 60 * turns < 360) game.Press("piece_" + std::to_string(i + 1));
        game.Wait(0.3f);
        if (turns == 1) game.Screenshot("photographs_2_turning");
        game.Wait(0.3f);
        if (turns == 2) game.Restart();
    }
    game.Wait(0.6f).Settle().Screenshot("photographs_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(Photographs, LetAPieceTurnOnThatWasLeftInTheMiddleOfIt) {
    MiniGame game("mg_photographs");
    game.Press("piece_1").Wait(0.2f).Press("piece_2").Wait(0.4f);  // the first turn is saved while the second goes on
    game.Restart();
    const std::string before = game.Saved();
    game.Press("piece_2").Wait(0.7f);
    EXPECT_NE(game.Saved(), before);
}

// The scene has them upright, as they are in the end.
TEST(AnyPhotographs, AreSeenAsTheyBeginBesideTheFirst) {
    const auto stage = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "MgAlbumSevenStage", "_puzzlePieces": ["photo"] })",
                     Picture("photo", {}, R"({ "type": "MgAlbumSevenPuzzlePiece", "_startAngle": 240 })"));
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    for (const char* photo : {"first/photo", "second/photo"}) EXPECT_NEAR(game.Find(photo).Angle(), 240, 0.1f) << photo;
}

// What was upright from the beginning, too.
TEST(AnyPhotographs, AreAllFastAfterASkip) {
    const auto piece = [](const std::string& name, float x, const std::string& angle) {
        return Picture(name, {x, 0},
                       R"({ "type": "MiniGames::mg_album_7::Scripts::MgAlbumSevenPuzzlePiece", "_correctAdd": "mark",
                            "_startAngle": )" +
                           angle + " }",
                       R"({ "name": "mark", "active": false, "components": [ { "type": "UiRect" },
                            { "type": "Image", "_color": [1, 1, 1, 0] } ] })");
    };
    SmallGame game(Stage(
        R"({ "type": "MiniGames::mg_album_7::Scripts::MgAlbumSevenStage", "_puzzlePieces": ["upright", "turned"] })",
        piece("upright", -100, "0") + "," + piece("turned", 100, "60")));
    game.Skip();
    for (const char* mark : {"upright/mark", "turned/mark"})
        EXPECT_TRUE(game.IsShown(mark) && game.Get<Tintable>(mark).GetColor().a == 1) << mark;
}
