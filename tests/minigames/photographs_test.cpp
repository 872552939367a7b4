#include "engine/animation/tintable.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>
#include <utility>

namespace {

// Turns each of them until it is upright. One turns on while the next is pressed.
void TurnAll(MiniGame& game, const std::string& pieces, int count, int step) {
    for (bool isTurning = true; std::exchange(isTurning, false);) {
        for (int i = 0; i < count; ++i) {
            const std::string piece = pieces + std::to_string(i + 1);
            const int angle = static_cast<int>(std::lround(game.Find(piece).LocalAngle() / step)) * step % 360;
            if (angle == 0) continue;
            game.Press(piece);
            isTurning = true;
        }
        game.Wait(0.7f);
    }
}

}  // namespace

TEST(Photographs, AreWonWhenTheHorizonIsLevel) {
    MiniGame game("mg_photographs");
    game.Screenshot("photographs_1_start").Press("piece_1").Wait(0.3f).Screenshot("photographs_2_turning").Wait(0.4f);
    game.Restart();
    TurnAll(game, "piece_", 10, 60);
    game.Wait(5).Settle().Screenshot("photographs_3_aboard").Screenshot("photographs_3_aboard_wide", 1600, 720);
    TurnAll(game, "aboard_", 5, 90);
    game.Wait(1).Screenshot("photographs_4_nearly").Restart();
    EXPECT_TRUE(game.IsShown("aboard_5/colours") && !game.IsShown("aboard_6/colours"));
    TurnAll(game, "aboard_", 6, 90);
    for (int i = 5; i < 10; ++i) game.Wait(0.7f).Screenshot("photographs_" + std::to_string(i) + "_goes_round");
    game.Settle();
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
