/*
 * Plays the puzzle whose pieces are picked up, turned and laid on their places, using presses and
 * drags as a player would. Two tests use the scene mg_acrobats, the others small scenes written
 * out as JSON. A piece that was pressed or dragged stays in the hand until another press puts it
 * down, so a move isn't finished before that press. Settle and Wait let movements end before
 * places are read or the next move begins.
 */
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

constexpr int Turned[] = {3, 2, 1, 1, 2, 3, 0, 2, 3};  // to the right; so many times is one less than four
constexpr Vec2 Beside{0, -250};

std::string Piece(int number) { return "piece_" + std::to_string(number); }

MiniGame& TurnUpright(MiniGame& game, int piece) {
    // Counts up to the next multiple of four: a piece turned 3 times gets one press, one turned
    // once gets three, and one with 0 gets none instead of a full round. Pieces are numbered from
    // 1, the array from 0.
    for (int turns = Turned[piece - 1]; turns % 4 != 0; ++turns) game.Press("turn").Settle();
    return game;
}

// Dragged there, turned, and laid down by a press beside it.
void LayIn(MiniGame& game, int piece) {
    game.Drag(Piece(piece), "place_" + std::to_string(piece)).Settle();
    TurnUpright(game, piece).Press(Beside).Settle();
}

}  // namespace

TEST(Acrobats, HangTogetherOnceNoTeaIsSpilled) {
    MiniGame game("mg_acrobats");
    game.Press("turn").Press("piece_9").Wait(0.3f).Screenshot("acrobats_1_start");
    // While piece_9 is in the hand, no other piece may be taken up.
    EXPECT_FALSE(game.PlaceToPress(game.Find("piece_1"))) << "one at a time";
    const std::string start = game.Saved();
    game.Press(Vec2(game.Find("piece_9").Position())).Settle();
    game.Drag(game.Find("piece_8").Position(), {560, -330}).Settle();
    // The drag ends at a height of -330, but the piece has to stop at -180.
    EXPECT_EQ(game.Find("piece_8").Position().y, -180) << "it would lie below the panel";

    // This piece has 0 turns, so it needs no turning. Only the press that lays it down changes the
    // saved state, which the two comparisons around that press show.
    game.Drag("piece_7", "place_7").Settle();
    const std::string before = game.Saved();
    EXPECT_TRUE(game.PlaceToPress(game.Find("turn"))) << "it lies right, but is still in the hand";
    game.Press(Beside).Settle();
    EXPECT_NE(game.Saved(), before);

    // Who can't hold a piece taps it, and then its place.
    game.Press("piece_1");
    TurnUpright(game, 1).Press(Vec2(game.Find("place_1").Position())).Settle().Wait(0.4f);
    EXPECT_EQ(Vec2(game.Find("piece_1").Position()), Vec2(game.Find("place_1").Position()));
    // Once it lies right, a piece is moved under another parent, so it has to be found by its name
    // and not by its old path.
    EXPECT_EQ(game.Find("piece_1").Parent()->Name(), "together");

    // With 2 turns the piece is upside down, and it is laid on its place without being turned. The
    // restart must bring it back at 180 degrees, still free to be taken up again.
    game.Drag("piece_2", "place_2").Settle().Press(Beside).Settle().Screenshot("acrobats_2_upside_down").Restart();
    EXPECT_EQ(game.Find("piece_2").Angle(), 180) << "where it lies is kept, and how";
    // Pieces 1 and 7 are missing here because they already lie in their places.
    for (const int piece : {2, 3, 4, 5, 6, 8, 9}) LayIn(game, piece);
    game.Wait(0.8f).Screenshot("acrobats_3_together").Wait(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(Acrobats, GoToTheirPlaceOnceTheyHaveTurned) {
    MiniGame game("mg_acrobats");
    game.Press("piece_4").Settle();
    const Vec2 turn = game.Find("turn").Position(), place = game.Find("place_4").Position();
    // Three presses turn piece 4 upright, as it starts with 1 turn. They come 0.05 seconds apart,
    // and the press on its place follows just as quickly, so none of them may be lost while the
    // piece is still turning.
    game.Press(turn).Wait(0.05f).Press(turn).Wait(0.05f).Press(turn).Wait(0.05f).Press(place).Wait(0.1f);
    // The pointer moves away while the piece is under way. If the piece still followed the
    // pointer, it would not end on its place.
    game.Point({0, -300}).Wait(2);
    EXPECT_EQ(Vec2(game.Find("piece_4").Position()), place);
}

// Pieces of plain pictures, without colliders.
TEST(Acrobats, AreBroughtToTheirPlacesByTwoTaps) {
    SmallGame game(R"([
        { "name": "floor", "components": [ { "type": "UiRect", "_sizeDelta": [1200, 600] }, { "type": "Image" }, { "type": "Button" } ] },
        { "name": "turn", "at": [500, -250], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" } ] },
        { "name": "piece", "at": [0, -150], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" },
          { "type": "MG::Organizationformermember::MmgOrganizationformermemberPuzzle" } ] },
        { "name": "place", "at": [200, 100], "components": [ { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true } ] },
        { "name": "loose" }, { "name": "placed" },
        { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Organizationformermember::MmgOrganizationformermemberStage",
          "_puzzles": ["../piece"], "_targets": ["../place"], "_defaultAngles": [3], "_puzzlesGroup": "../loose",
          "_puzzlesInPlaceGroup": "../placed", "_rotateBtn": "../turn", "_backgroundBtn": "../floor" } ] } ])");
    // The scene lists the piece beside "loose", but it is pressed as a child of it, since the
    // stage moves it into that group. Its default angle of 3 needs a single press on the turn
    // button.
    game.Press("game/loose/piece").Settle().Press("game/turn").Settle().Press(Vec2(200, 100)).Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Only their bounds count. What lies under them is the table.
TEST(AnyAcrobats, HavePlacesThatLeaveThePressesToTheTable) {
    const std::string kind = R"({ "type": "MG::Organizationformermember::MmgOrganizationformermember)";
    SmallGame game(Stage(
        kind + R"(Stage", "_puzzles": ["loose/scrap"], "_targets": ["place"], "_defaultAngles": [0],
                  "_rotateBtn": "turn", "_backgroundBtn": "table", "_puzzlesGroup": "loose",
                  "_puzzlesInPlaceGroup": "placed" })",
        With(R"("scale": 10)", Picture("table", {}, R"({ "type": "Button" })")) + "," +
            Picture("turn", {0, 400}, R"({ "type": "Button" })") + "," +
            Thing("place", {200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
            Thing("loose", {}, R"({ "type": "CanvasGroup" })", Picture("scrap", {-200, 0}, kind + R"(Puzzle" })")) +
            "," + Thing("placed", {}, R"({ "type": "CanvasGroup" })")));
    // The default angle is 0, so no turn is needed. The last press is on the place itself and
    // still has to reach the table's button, or the piece would stay in the hand.
    game.Drag({-200, 0}, {200, 0}).Wait(0.5f).Press(Vec2{200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}
