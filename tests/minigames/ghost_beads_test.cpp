#include "minigames/ghost_beads/ghost_beads.h"

#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Push(MiniGame& game, const std::string& letters) {
    for (const char letter : letters) game.Press(std::string("key_") + letter).Settle();
}

}  // namespace

TEST(GhostBeads, CanBeReadWhenTheLastLetterGoesFirst) {
    MiniGame game("mg_ghost_beads");
    game.Screenshot("ghost_beads_1_start");
    Push(game, "TSO");
    game.Screenshot("ghost_beads_2_half").Restart();
    Push(game, "H");
    EXPECT_NEAR(game.Find("bead_1").Position().x, game.Find("place_4").Position().x, 1);
    Push(game, "G");
    game.Wait(1).Screenshot("ghost_beads_3_rolled_up");
    EXPECT_FALSE(game.IsWon());
    for (const char letter : std::string("OTOSB")) game.Press("stage_2/key_" + std::string(1, letter)).Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("ghost_beads_4_won");
}

TEST(GhostBeads, SayWhatIsWrongUntilTheWireIsShaken) {
    MiniGame game("mg_ghost_beads");
    const std::string start = game.Saved();
    Push(game, "GHOST");
    const std::string full = game.Saved();
    game.Screenshot("ghost_beads_5_wrong").HearOut();
    Push(game, "T");
    EXPECT_EQ(game.Saved(), full);
    game.HearOut();
    const Vec3 wire = game.Find("place_3").Position();
    game.Drag(wire, wire + Vec3{90, 0, 0}).Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsShown("shake"));
}

// Letters on a wire, of which only those are seen that have been pressed.
TEST(AnyGhostBeads, MayWaitUntilTheyArePressed) {
    const auto letter = [](const std::string& name) {
        return Off(Picture(name, {-200, 0}, "", Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })")));
    };
    SmallGame game(Stage(
        R"({ "type": "MmgAuthordreamStage", "_lettersInPressOrder": "AB", "_movingLetters": ["wire/letter_*"],
     "_movingLettersParentCanvas": "wire", "_positions": [ { "Waypoints": ["first"] }, { "Waypoints": ["second"] } ] })",
        Thing("first", {}, "") + "," + Thing("second", {200, 0}, "") + "," +
            Thing("wire", {}, R"({ "type": "CanvasGroup" })", letter("letter_1") + "," + letter("letter_2")) + "," +
            Picture("a", {0, 200}, Bound("MmgAuthordreamStage", "OnButtonClick", R"("name:Text")"),
                    Thing("name", {}, R"({ "type": "UiRect" }, { "type": "Text", "_text": "A" })"))));
    EXPECT_FALSE(game.IsShown("letter_1"));
    game.Press("stage/a").Wait(1);
    EXPECT_TRUE(game.IsShown("letter_1") && !game.IsShown("letter_2"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("letter_1"));
}

TEST(AnyGhostBeads, TellOfALossAsLongAsTheWrongWordStands) {
    const auto letter = [](const std::string& name) {
        return Picture(name, {-200, 0}, "", Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })"));
    };
    SmallGame game(Stage(
        R"({ "type": "MmgAuthordreamStage", "_lettersInPressOrder": "AB", "_movingLetters": ["wire/letter_*"],
        "_movingLettersParentCanvas": "wire", "_positions": [ { "Waypoints": ["first"] }, { "Waypoints": ["second"] } ],
        "_stepsOnFail": [ { "PUTONLOCATION": "alas" } ] })",
        Thing("first", {}, "") + "," + Thing("second", {200, 0}, "") + "," + Off(Picture("alas", {0, 200})) + "," +
            Thing("wire", {}, R"({ "type": "CanvasGroup" })", letter("letter_1") + "," + letter("letter_2"))));
    const MmgAuthordreamState wrong{.Letters = "BA"};
    LoadState(game, wrong);
    EXPECT_TRUE(game.IsShown("alas"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("alas"));
    LoadState(game, wrong);
    game.Skip();
    EXPECT_FALSE(game.IsShown("alas"));
}
