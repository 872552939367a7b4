#include "minigames/bargain/bargain.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Bargain : public testing::Test {
public:
    Bargain& Say(const std::vector<int>& answers, int from = 1) {
        for (const int answer : answers)
            game.Press("answer_" + std::to_string(from++) + "_" + std::to_string(answer)).Settle();
        return *this;
    }
    bool IsTold(const std::string& answer) { return game.Find(answer + "/hint").IsActiveInHierarchy(); }

    MiniGame game{"mg_bargain"};
};

}  // namespace

TEST_F(Bargain, IsStruckByTheRules) {
    game.Screenshot("bargain_1_start");
    Say({3, 3});
    game.Restart();
    EXPECT_FALSE(game.IsShown("answer_1_1")) << "what was said stays said";
    Say({2}, 3);
    EXPECT_FALSE(game.IsWon());
    Say({2}, 4);
    game.Screenshot("bargain_3_won").Until("it is won", [&] { return game.IsWon(); });
}

TEST_F(Bargain, IsJudgedOnlyAtItsEnd) {
    Say({3, 1, 2, 3});
    game.Screenshot("bargain_2_failed", 1707, 768);
    EXPECT_TRUE(IsTold("answer_2_1") && IsTold("answer_4_3"));
    EXPECT_FALSE(IsTold("answer_1_3") || IsTold("answer_3_2"));

    game.Restart();
    game.Settle();
    EXPECT_TRUE(IsTold("answer_2_1")) << "told again";
    game.Press("again").Settle();
    EXPECT_TRUE(game.IsShown("answer_1_1"));
    EXPECT_FALSE(IsTold("answer_2_1"));
}

TEST(AnyBargain, IsTriedAgainThoughAHintLiesOverTheButton) {
    const std::string looks = R"({ "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" },
        { "type": "MgNegotiationsStage", "_dialogues": ["../talk"], "_winAnswers": [1], "_tryAgainBtn": "../again" } ] },
        { "name": "talk", "components": [ { "type": "CanvasGroup" }, { "type": "MgNegotiationsDialogue", "answers": ["yes", "no"] } ], "children": [
          { "name": "yes", "components": [ )" +
        looks +
        R"({ "type": "MgNegotiationsAnswer", "_hintCanvasGroup": "/game/hint" } ] }, { "name": "no", "at": [100, 0], "components": [ )" +
        looks + R"({ "type": "MgNegotiationsAnswer" } ] } ] }, { "name": "again", "at": [0, 100], "components": [ )" +
        looks +
        R"({ "type": "CanvasGroup" }, { "type": "Button" } ] }, { "name": "hint", "at": [0, 100], "components": [ )" +
        looks + R"({ "type": "CanvasGroup" } ] } ])");
    game.Press("talk/yes").Settle().Press("game/again").Settle().Press("talk/no").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Nothing but the hints has a group.
TEST(AnyBargain, CanBeWonInAPlainScene) {
    const auto remark = [](const std::string& name, const std::string& answer, float y) {
        return Thing(name, {0, y}, R"({ "type": "MgNegotiationsDialogue", "answers": [")" + answer + R"("] })",
                     Picture(answer, {}, R"({ "type": "MgNegotiationsAnswer", "_hintCanvasGroup": "hint" })",
                             Thing("hint", {}, R"({ "type": "CanvasGroup" })")));
    };
    SmallGame game(Stage(R"({ "type": "MgNegotiationsStage", "_dialogues": ["offer", "parting"], "_winAnswers": [0, 0],
                              "_tryAgainBtn": "again" })",
                         remark("offer", "too_dear", 100) + "," + remark("parting", "well_then", -100) + "," +
                             Picture("again", {0, 200}, R"({ "type": "Button" })")));
    game.WinBy({"too_dear", "well_then"});
}

TEST(AnyBargain, IsTriedAgainThoughNothingTellsWhatWasWrong) {
    const std::string answer = R"({ "type": "MgNegotiationsAnswer" })";
    SmallGame game(Stage(
        R"({ "type": "MgNegotiationsStage", "_dialogues": ["offer"], "_winAnswers": [1], "_tryAgainBtn": "again" })",
        Thing("offer", {}, R"({ "type": "MgNegotiationsDialogue", "answers": ["no", "yes"] })",
              Picture("no", {}, answer) + "," + Picture("yes", {100, 0}, answer)) +
            "," + Picture("again", {0, 200}, R"({ "type": "Button" })")));
    game.Press("no").Settle().Press("again").Settle();
    game.WinBy({"yes"});
}
