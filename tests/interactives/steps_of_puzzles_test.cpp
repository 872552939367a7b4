#include "core/saving/saver_adapter.h"
#include "engine/reflection/register.h"
#include "kits/stages/begins_anew.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

// What authors' steps have shown: whoever comes back sees it as long as it is done, and no longer.

namespace {

std::string Shows(const std::string& mark) { return R"([ { "PUTONLOCATION": ")" + mark + R"(" } ])"; }
std::string Unseen(const std::string& name) { return R"(, { "name": ")" + name + R"(", "active": false })"; }
std::string Part(const std::string& type, const std::string& fields = "") {
    return R"(, { "type": ")" + type + "\"" + fields + " }";
}
const std::string CanBePressed = Part("PointerEventsHandler");
const std::string AllMarks = Unseen("mark") + Unseen("other_mark") + Unseen("wrong");
std::string Tells(const std::string& mark) {
    return Part("ActionList", R"(, "_actionSteps": )" + Shows("/intr_small/" + mark));
}

struct Steps {
    std::string name, stage, objects;
    std::vector<std::string> presses;
    friend std::ostream& operator<<(std::ostream& out, const Steps& steps) { return out << steps.name; }
};
std::string NameOfSteps(const testing::TestParamInfo<Steps>& steps) { return steps.param.name; }

class StepsOfPuzzles : public testing::TestWithParam<Steps> {};
class StepsBeforeAMistake : public testing::TestWithParam<Steps> {};

std::string GazeThing(const std::string& name, float x, const std::string& mark) {
    return Patch(name, {x, 0}, Part("InteractiveGazeClickObject") + Tells(mark));
}
std::string PhoneKey(const std::string& name, float x, const std::string& mark) {
    return Patch(
        name, {x, 0},
        Part("Interactive::Phone::InteractivePhoneClickObj", R"(, "_onClickSteps": )" + Shows("/intr_small/" + mark)));
}
std::string Card(const std::string& name, float x) {  // with a card behind it
    return Patch(name, {x, -200}, Part("InteractiveThinkingOverClickItem", R"(, "_image": ".")")) + "," +
           Patch("slot_" + name, {x, 0}) + "," +
           Patch("card_" + name, {x, 200},
                 Part("InteractiveThinkingOverSwapItem",
                      R"(, "_emptyGraphic": ".", "_text": "words", "_itemOnBack": "picture", "_item": "picture",
                              "_itemEndPosition": ".", "_textBack": ".")"),
                 R"({ "name": "words", "components": [ { "type": "UiRect" }, { "type": "Text" } ] },)" +
                     Patch("picture", {}));
}
std::string Dependency(const std::string& name, int place) {
    return R"({ "_clickDependency": { "_clickItem": ")" + name + R"(", "_slot": "slot_)" + name +
           R"(", "_correctImage": "art/ui/glow" }, "_swapDependency": { "_swapItem": "card_)" + name +
           R"(", "_correctIndex": )" + std::to_string(place) + " } }";
}

}  // namespace

INSTANTIATE_TEST_SUITE_P(
    Puzzles, StepsOfPuzzles,
    testing::Values(
        Steps{"gazes",
              R"({ "type": "InteractiveGaze", "_turns": [ { "ClickObjects": ["a", "b"], "CorrectObject": "a" },
                                                          { "ClickObjects": ["c"], "CorrectObject": "c" } ] })",
              GazeThing("a", -100, "mark") + "," + GazeThing("b", 100, "wrong") + "," + GazeThing("c", 0, "other_mark"),
              {"a"}},
        Steps{"thinking_over",
              R"({ "type": "InteractiveThinkingOver", "_clickTurn": "finding", "_swapTurn": "swapping",
                   "_swapTurnStartSteps": )" +
                  Shows("mark") + R"(, "_clickSwapDependencies": [ )" + Dependency("a", 1) + "," + Dependency("b", 0) +
                  " ] }",
              R"({ "name": "finding" }, { "name": "swapping" }, )" + Card("a", -100) + "," + Card("b", 100),
              {"a", "b"}}),
    NameOfSteps);

TEST_P(StepsOfPuzzles, AreSeenByWhoeverComesBack) {
    SmallPuzzle game(GetParam().stage, GetParam().objects + AllMarks);
    for (const std::string& press : GetParam().presses) game.Tap(press).Wait(1);
    ASSERT_TRUE(game.Find("intr_small/mark").IsActive());
    game.Find("intr_small/mark").SetActive(false);  // as the scene has it
    game.Reopen();
    EXPECT_TRUE(game.Find("intr_small/mark").IsActive());
    EXPECT_FALSE(game.Find("intr_small/other_mark").IsActive());
}

INSTANTIATE_TEST_SUITE_P(
    Puzzles, StepsBeforeAMistake,
    testing::Values(
        Steps{"ordered_clicks",
              R"({ "type": "InteractiveOrderedClicksFailable", "_objectsToClick": ["a", "b"], "_wrongClickSteps": )" +
                  Shows("wrong") + " }",
              Patch("a", {-100, 0}, CanBePressed + Tells("mark")) + "," + Patch("b", {100, 0}, CanBePressed),
              {"a", "a"}},
        Steps{"phone",
              R"({ "type": "Interactive::Phone::InteractivePhone", "_allObjectsToClick": ["a", "b", "c"],
                   "_winObjectsToClick": ["a", "b"] })",
              PhoneKey("a", -100, "mark") + "," + PhoneKey("b", 0, "other_mark") + "," + PhoneKey("c", 100, "wrong"),
              {"a", "c"}},
        Steps{"clicks",
              R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks", "_isResettable": true,
                   "_stepsOnWrongClick": )" +
                  Shows("wrong") + R"(, "_fakeObjects": [ { "Handler": "c" } ],
                   "_objectsToClick": [ { "Handler": "a", "StepsOnRightClick": )" +
                  Shows("mark") + R"( }, { "Handler": "b" } ] })",
              Patch("a", {-100, 0}, CanBePressed) + "," + Patch("b", {0, 0}, CanBePressed) + "," +
                  Patch("c", {100, 0}, CanBePressed),
              {"a", "c"}}),
    NameOfSteps);

TEST_P(StepsBeforeAMistake, AreTakenBackByIt) {
    SmallPuzzle game(GetParam().stage, GetParam().objects + AllMarks);
    game.Tap(GetParam().presses[0]);
    ASSERT_TRUE(game.Find("intr_small/mark").IsActive());
    game.Wait(0.5f).Press(GetParam().presses[1]).Settle();
    EXPECT_FALSE(game.Find("intr_small/mark").IsActive());
    EXPECT_TRUE(game.Find("intr_small/wrong").IsActive());
}

// Beside any stage it lets that begin anew.
struct ForgottenStage : Component, IMgBeginsAnew {
    BOOST_DESCRIBE_CLASS(ForgottenStage, (Component), (), (), ())
};
REGISTER_COMPONENT(ForgottenStage);

TEST(ForgottenPuzzle, LeavesNothingOfItsSteps) {
    const std::string slow = R"([ { "WAITFORSECONDS": 0.5 }, { "PUTONLOCATION": "/intr_small/wrong" } ])";
    SmallPuzzle game(R"({ "type": "InteractiveWithState", "_winAction": "/won_small" }, { "type": "ForgottenStage" })",
                     R"({ "name": "stage", "components": [
                          { "type": "Interactive::Butterflies::InteractiveButterflies", "_wrongClickSteps": )" +
                         slow + R"(, "_objectsToClick": [ { "GameObject": "a" }, { "GameObject": "b" } ] } ],
                          "children": [ )" +
                         Patch("a", {-100, 0}) + "," + Patch("b", {100, 0}) + " ] }" + AllMarks);
    const auto isShown = [&] { return game.Find("intr_small/wrong").IsActive(); };
    game.Tap("stage/b").Wait(1);
    ASSERT_TRUE(isShown());
    game.Reopen();
    EXPECT_FALSE(isShown());
    game.Press("stage/b");
    game.Reopen().Wait(1);
    EXPECT_FALSE(isShown()) << "they had begun before";
}

// The small scene has no place that would list its events.
static void ListEvents() { SaverAdapter::CommonPlayerSetString("small_events", R"(["get_find","win_small"])"); }
static std::string Happening(const std::string& type, const std::string& name, const std::string& taken) {
    return R"(, { "name": ")" + name + R"(", "active": false, "tag": "Action", "at": [0, 200], "components": [
              { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": ")" +
           type + R"(", "_actionSteps": [ { "REMOVEFROMLOCATION": ")" + taken + R"(" }, { "SAVEACTION": ")" + name +
           R"(", "location": "small" } ] } ] })";
}

TEST(StepsShownAgain, BringNothingBackThatWasTakenSince) {
    SmallPuzzle game(R"({ "type": "InteractiveFindClues", "_winAction": "win_small", "_objectsToClick": ["a", "b"],
                          "_wonInteractiveSteps": )" +
                         Shows("other_mark") + " }",
                     Patch("a", {-100, 0}, Tells("get_find")) + "," + Patch("b", {100, 0}, Tells("mark")) + AllMarks +
                         Happening("OnClickEvent", "get_find", ".") +
                         Happening("OnEnableEvent", "win_small", "../mark"));
    ListEvents();
    game.Tap("a").Tap("get_find");
    game.Reopen();
    EXPECT_FALSE(game.Find("get_find").IsActive()) << "it lay below the first one";
    game.Tap("b");
    game.Find("intr_small/other_mark").SetActive(false);
    game.Reopen();
    EXPECT_FALSE(game.Find("intr_small/mark").IsActive()) << "the win has cleared it away";
    EXPECT_TRUE(game.Find("intr_small/other_mark").IsActive());
}

TEST(ClickSequence, StaysAsItWasWon) {
    SmallPuzzle game(R"({ "type": "InteractiveButterfliesDeprecated", "_winAction": "win_small",
                          "_objectsToClick": ["a", "b"] })",
                     Patch("a", {-100, 0}, CanBePressed + Tells("mark")) + "," + Patch("b", {100, 0}, CanBePressed) +
                         AllMarks + Happening("OnEnableEvent", "win_small", "../wrong"));
    ListEvents();
    game.Tap("a").Tap("b").Reopen();
    EXPECT_TRUE(game.Find("intr_small/mark").IsActive());
    EXPECT_FALSE(game.Find("intr_small/a").IsActive());
}

TEST(ForgottenPuzzle, StaysAsItWasWon) {
    const std::string puzzle =
        R"({ "type": "InteractiveWithState", "_winAction": "win_small" }, { "type": "ForgottenStage" })";
    SmallPuzzle game(puzzle + R"(, { "type": "InteractiveFindClues", "_objectsToClick": ["a", "b"] })",
                     Patch("a", {-100, 0}, Tells("mark")) + "," + Patch("b", {100, 0}, Tells("other_mark")) + AllMarks +
                         Happening("OnEnableEvent", "win_small", "../wrong"));
    ListEvents();
    game.Tap("a").Reopen();
    EXPECT_FALSE(game.Find("intr_small/mark").IsActive());
    game.Tap("a").Tap("b").Reopen();
    EXPECT_TRUE(game.Find("intr_small/mark").IsActive());
}
