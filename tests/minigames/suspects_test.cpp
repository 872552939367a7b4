#include "minigames/suspects/suspects.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Suspects : public testing::Test {
public:
    Suspects& Ask(const std::string& who, const std::vector<int>& lines) {
        game.Press(who);
        for (int window = 1; const int line : lines)  // the next question comes up where the last one was
            game.Press(who + "_" + std::to_string(window++) + "_" + std::to_string(line)).Wait(0.3f);
        return *this;
    }
    float Truth(const std::string& who) { return game.Get<Fillable>(who + "/slices/truth").FillAmount(); }

    MiniGame game{"mg_suspects"};
};

}  // namespace

TEST_F(Suspects, AreDoneWhenTheyHaveSaidSomethingTrue) {
    game.Screenshot("suspects_1_start");
    Ask("berta", {2, 1, 1}).game.Settle().Wait(1);
    EXPECT_EQ(Truth("berta"), 0);
    Ask("berta", {1, 2}).game.Wait(1).Press("admiral").Screenshot("suspects_2_talk");
    EXPECT_FALSE(game.IsShown("admiral_1_1")) << "one after another";
    EXPECT_NEAR(Truth("berta"), 0.6f, 0.01f);
    game.Press("berta_3_3").Wait(1.1f);
    EXPECT_TRUE(game.IsShown("berta_3_3")) << "until she has answered";
    EXPECT_EQ(Truth("berta"), 1);
    game.Settle();

    Ask("admiral", {3, 2, 1}).game.Settle();
    Ask("ottilie", {2}).game.Restart();
    game.Wait(1.1f);
    EXPECT_NEAR(Truth("admiral"), 1 / 3.0f, 0.01f);
    EXPECT_EQ(Truth("ottilie"), 0) << "what wasn't finished is asked again";
    game.Press("berta");
    EXPECT_FALSE(game.IsShown("berta_1_1")) << "she has said enough";
    Ask("ottilie", {2, 1, 2}).game.Settle();
    Ask("snap", {3, 2, 1}).game.Settle().Wait(3);
    EXPECT_FALSE(game.IsWon()) << "the last answer can be read";
    game.Wait(1.5f).Screenshot("suspects_3_won", 1707, 768).Settle();
    EXPECT_TRUE(game.IsWon());
}

// It may be written there for the first time, and stays a while.
TEST(AnySuspects, HaveAnswersThatLeaveThePressesToTheNextQuestions) {
    const auto window = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "active": false, "components": [ { "type": "SuspectDialogue", "_dialogueLines": ["line"] } ],
                  "children": [)" +
               Picture("line", {}, R"({ "type": "Button" }, { "type": "SuspectDialogueLines", "_isTruth": true,
                                        "_dialogueButton": ".", "_answerManager": "/game/answer" })") +
               "] }";
    };
    SmallGame game(
        "[" +
            Picture("clown", {0, 200}, R"({ "type": "Button" }, { "type": "SuspectInfo", "_suspectButton": ".",
                                            "_dialogueManager": "../talk", "_suspectFillBar": "bar" })",
                    Picture("bar", {0, 50})) +
            R"(, { "name": "frame" }, )" +
            Thing("talk", {}, R"({ "type": "SuspectDialogueManager", "_suspectDialogues": ["first", "second", "third"],
                                   "_dialogueFrame": "../frame", "_interrogationManager": ".." })",
                  window("first") + "," + window("second") + "," + window("third")) +
            "," +
            Thing(
                "answer", {},
                R"({ "type": "UiRect", "_sizeDelta": [400, 100] }, { "type": "Image" }, { "type": "CanvasGroup" },
                     { "type": "AnswerManager", "_answerGroup": ".", "_answerText": "words" })",
                R"({ "name": "words", "active": false, "components": [ { "type": "UiRect" }, { "type": "Text" } ] })") +
            "]",
        R"({ "type": "MGAcquaintanceInterrogationManager", "_suspectInfos": ["clown"] })");
    game.Press("clown").Settle().Press("first/line").Wait(0.6f);
    EXPECT_TRUE(game.Find("words").IsActive());
    game.Press("second/line").Wait(0.6f).Press("third/line").Wait(7);
    EXPECT_TRUE(game.IsWon());
}
