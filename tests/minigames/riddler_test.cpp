#include "minigames/riddler/riddler.h"

#include "engine/text/text.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Riddler : public testing::Test {
protected:
    Riddler() { HearOut(); }
    void HearOut() { game.Settle().Wait(0.6f); }
    int Turn() const { return SavedState<MiniGames::mg_unknownvillain::Scripts::State>(game).CurrentTurn; }
    std::string Riddle() const { return game.Get<Text>("paper/words").GetText(); }
    std::string Ring(int ring) const {
        return "riddles/riddle_" + std::to_string(Turn() + 1) + "/ring_" + std::to_string(ring);
    }
    void Answer(std::initializer_list<int> rings) {
        for (const int ring : rings) game.Press(Ring(ring));
    }

    MiniGame game{"mg_riddler"};
};

}  // namespace

TEST_F(Riddler, HasThreeRiddlesAndWantsTheirAnswersInOrder) {
    game.Screenshot("riddler_1_asks");
    const std::string riddle = Riddle();
    Answer({2});
    EXPECT_TRUE(game.IsShown(Ring(2) + "/wrong")) << "it isn't its turn yet";
    Answer({7});
    EXPECT_TRUE(game.IsShown(Ring(7) + "/right")) << "nobody waits until the ink is gone";
    game.Wait(0.1f).Screenshot("riddler_2_wrong").Wait(1);
    EXPECT_FALSE(game.IsShown(Ring(2) + "/wrong"));
    game.Reset();
    EXPECT_FALSE(game.IsShown(Ring(7) + "/right"));
    EXPECT_EQ(Riddle(), riddle) << "it stands there again at once";

    Answer({7, 2, 4});
    game.Wait(1).Screenshot("riddler_3_speaks").Settle().Restart();
    HearOut();
    EXPECT_EQ(Turn(), 1);
    Answer({4, 6});
    game.Reset();
    EXPECT_EQ(Turn(), 1) << "what was answered stays so";
    Answer({4, 6, 1});
    HearOut();
    Answer({5, 3, 8});
    EXPECT_FALSE(game.IsWon());
    Answer({2});
    game.Settle().Wait(1).Screenshot("riddler_4_beaten");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Riddler, IsSkippedTurnByTurn) {
    Answer({7});
    game.Skip();
    EXPECT_EQ(Turn(), 1);
    HearOut();
    EXPECT_TRUE(game.IsShown(Ring(1))) << "the next riddle can be answered";
    game.Skip();
    EXPECT_FALSE(game.IsWon());
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

TEST(SmallRiddle, NeedsNoWords) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MiniGames::mg_unknownvillain::Scripts::MgUnknownVillainStage", "_screens": ".", "_turns": [
            { "_turnSequence": ["answers/answer"], "_dialogueSequences": [ {} ], "_containersPack": "answers" } ] } ], "children": [
          { "name": "answers", "components": [ { "type": "CanvasGroup" } ], "children": [
            { "name": "answer", "components": [ { "type": "UiRect" }, { "type": "EmptyGraphic" },
                { "type": "MiniGames::mg_unknownvillain::Scripts::MgUnknownVillainContainer", "_correctLight": "right", "_wrongLight": "wrong", "_innerCircle": "inner", "_outerCircle": "outer" } ],
              "children": [ { "name": "right" }, { "name": "wrong" }, { "name": "inner" }, { "name": "outer" } ] } ] } ] } ])");
    game.Wait(0.6f).Press("answers/answer").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Its light may lie above all that is pressed.
TEST(SmallRiddle, CanBeAnsweredWhileAWrongAnswerShines) {
    const std::string ring = R"("components": [ { "type": "UiRect" }, { "type": "EmptyGraphic" },
        { "type": "MiniGames::mg_unknownvillain::Scripts::MgUnknownVillainContainer", "_wrongLight": "/game/stage/wrong", "_innerCircle": "inner", "_outerCircle": "outer" } ],
          "children": [ { "name": "inner" }, { "name": "outer" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MiniGames::mg_unknownvillain::Scripts::MgUnknownVillainStage", "_screens": ".", "_turns": [
            { "_turnSequence": ["rings/first", "rings/last"], "_correctAnswersCount": 2, "_dialogueSequences": [ {} ], "_containersPack": "rings" } ] } ], "children": [
          { "name": "rings", "components": [ { "type": "CanvasGroup" } ], "children": [ { "name": "first", "at": [-200, 0], )" +
        ring + R"(, { "name": "last", "at": [200, 0], )" + ring + R"( ] },
          { "name": "wrong", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [600, 200] }, { "type": "Image" } ] } ] } ])");
    game.Wait(0.6f).Press("rings/last").Wait(0.2f).Press("rings/first").Press("rings/last").Settle();
    EXPECT_TRUE(game.IsWon());
}
