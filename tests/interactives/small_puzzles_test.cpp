#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "engine/drawing/drawable.h"
#include "engine/drawing/painter.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/interface_controller.h"
#include "kits/interactive_manager.h"
#include "tests/interactives/small_puzzle.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

#include <cmath>

// What authors can ask of the puzzles although no place does so yet.

namespace {

const std::string Pressed = R"(, { "type": "PointerEventsHandler" })";

std::string Mark(const std::string& name) { return R"(, { "name": ")" + name + R"(", "active": false })"; }
std::string Show(const std::string& mark) { return R"([ { "PUTONLOCATION": ")" + mark + R"(" } ])"; }
std::string Says(const std::string& mark) {  // a thing that shows a mark beside it
    return Pressed + R"(, { "type": "ActionList", "_actionSteps": )" + Show("../" + mark) + " }";
}

}  // namespace

TEST(ThingsToPress, NeedNothingButToBeNamed) {
    const std::string steps = R"(, { "type": "ActionList" })";
    for (const char* puzzle : {R"({ "type": "InteractiveFindClues", "_objectsToClick": ["hat", "glove"] })",
                               R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                                    "_objectsToClick": [ { "GameObject": "hat" }, { "GameObject": "glove" } ] })"}) {
        SmallPuzzle game(puzzle, Patch("hat", {-100, 0}, steps) + "," + Patch("glove", {100, 0}, steps));
        game.Tap("hat").Tap("glove");
        EXPECT_TRUE(game.IsWon()) << puzzle;
    }
}

// Whoever pulls at what moves by itself has pressed it.
TEST(ThingsToPress, AnswerToADrag) {
    for (const char* puzzle : {R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                                    "_objectsToClick": [ { "GameObject": "thing" } ] })",
                               R"({ "type": "InteractiveCorrectCode", "_rotationAngle": 90,
                                    "_clickObjects": [ { "_correctAngle": 90, "_clickObject": "thing" } ] })"}) {
        SmallPuzzle game(puzzle, Patch("thing", {-100, 0}));
        game.Drag(Vec2{-100, 0}, Vec2{100, 0}).Settle().Wait(0.5f);
        EXPECT_TRUE(game.IsWon()) << puzzle;
    }
}

TEST(ThingsToPress, AnswerBelowTheBoxOfACounter) {
    SmallPuzzle game(R"({ "type": "InteractiveFindClues", "_objectsToClick": ["hat"],
                          "_objectsToFindNumberTextOjbect": "left" })",
                     Patch("hat", {}, R"(, { "type": "ActionList" })") + R"(, { "name": "left", "components": [
                         { "type": "UiRect", "_sizeDelta": [300, 100] }, { "type": "Text" } ] })");
    game.Tap("hat");
    EXPECT_TRUE(game.IsWon());
}

TEST(ThingsToPress, TellTheirOwnStepsAlthoughAnEventPassesThePressOn) {
    const std::string hammer = R"({ "name": "hammer", "components": [ { "type": "UiRect" }, { "type": "Image" },
        { "type": "InteractiveCursorController", "_image": ".", "_cursoreOrder": ["art/ui/ring", "art/ui/ring"] } ] })";
    for (const auto& [type, fields] : std::vector<std::pair<std::string, std::string>>{
             {"InteractiveFindClues", R"("_objectsToClick": ["a", "b"])"},
             {"InteractiveCheckPulse", R"("_cursor": "hammer", "_clickOrder": ["a", "b"])"},
             {"InteractiveOrderedClicksFailable", R"("_objectsToClick": ["a", "b"])"}}) {
        SCOPED_TRACE(type);
        const auto thing = [&type](const std::string& name, float x) {
            return Patch(name, {x, 0},
                         R"(, { "type": "OnClickEvent", "_actionSteps": [ { "BOUNDEVENT": [
                             { "target": "..:)" +
                             type + R"(", "method": "ClickNumber", "argument": "." } ] } ] },
                             { "type": "ActionList", "_actionSteps": )" +
                             Show("../did_" + name) + " }");
        };
        SmallPuzzle game(R"({ "type": ")" + type + R"(", )" + fields + " }",
                         thing("a", -100) + "," + thing("b", 100) + "," + hammer + Mark("did_a") + Mark("did_b"));
        game.Tap("a");
        EXPECT_TRUE(game.IsShown("did_a"));
        EXPECT_FALSE(game.IsShown("did_b"));
        game.Tap("b");
        EXPECT_TRUE(game.IsWon());
    }
}

TEST(OneComponent, IsAWholePuzzle) {
    SmallPuzzle game(
        R"({ "type": "InteractiveFindClues", "_winAction": "/won_small", "_objectsToClick": ["hat", "glove"] })",
        Patch("hat", {-100, 0}, Says("found")) + "," + Patch("glove", {100, 0}, Says("found")) + Mark("found"));
    game.Tap("hat").Reopen().Tap("glove");
    EXPECT_EQ(game.Saved(), R"({"ObjectsState":[1,1]})");
    EXPECT_TRUE(game.IsWon());
}

TEST(OrderedButtons, BeginAnewWithNothingToBeSeenOfBefore) {
    const auto button = [](const std::string& name, float x, const std::string& steps) {
        return Patch(name, {x, 0}, R"(, { "type": "InteractiveObjectToClick", )" + steps + " }");
    };
    SmallPuzzle game(R"({ "type": "InteractiveOrderedClkWrongOnEachButton", "_objectsToClick": ["drum", "horn"],
                          "_disableObjectsOnCorrectClick": false })",
                     button("drum", -100, R"("_correctClickSteps": )" + Show("../right_mark")) + "," +
                         button("horn", 100, R"("_wrongClickSteps": )" + Show("../wrong_mark")) + Mark("right_mark") +
                         Mark("wrong_mark"));
    game.Tap("horn").Tap("drum");
    EXPECT_TRUE(game.Find("right_mark").IsActive() && game.Find("wrong_mark").IsActive());
    game.Reopen();
    EXPECT_FALSE(game.Find("right_mark").IsActive() || game.Find("wrong_mark").IsActive());
}

TEST(CodeLock, TurnsToLooksThatWereSwitchedOff) {
    const auto look = [](const std::string& name, const std::string& more) {
        return R"({ "name": ")" + name + "\"" + more +
               R"(, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
    };
    const std::string off = R"(, "active": false)";
    SmallPuzzle game(R"({ "type": "InteractiveCodeLock", "_buttonsOfLock": [ { "ClickZone": "knob", "WinValue": 2,
                          "StatesGameObject": ["knob/hare", "knob/duck", "knob/crab"] } ] })",
                     Patch("knob", {}, R"(, { "type": "Button", "OnClick": [
                               { "target": "..:InteractiveCodeLock", "method": "OnClickZone", "argument": 0 } ] })",
                           look("hare", "") + "," + look("duck", off) + "," + look("crab", off)));
    game.Tap("knob");
    EXPECT_TRUE(game.IsShown("knob/duck"));
    EXPECT_FALSE(game.IsWon());
    game.Tap("knob");
    EXPECT_TRUE(game.IsWon());
}

TEST(CodeLock, IsTurnedUnderItsLooks) {
    SmallPuzzle game(R"({ "type": "InteractiveCodeLock", "_buttonsOfLock": [ { "ClickZone": "knob", "WinValue": 1,
                          "StatesGameObject": ["hare", "duck", "hare"] } ] })",
                     Patch("knob", {}) + "," + Patch("hare", {}) + "," + Patch("duck", {}));
    EXPECT_EQ(game.Get<Image>("hare").GetColor().a, 1) << "though it comes twice";
    game.Tap("knob");
    EXPECT_TRUE(game.IsWon());
}

TEST(SwapInARow, IsRemarkedUponWhenItHelpsNobody) {
    const auto toy = [](const std::string& name, float x) {
        return Patch(name, {x, 100}, Pressed, R"({ "name": "picture" }, { "name": "light", "active": false })");
    };
    SmallPuzzle game(R"({ "type": "InteractiveBasicSwapperWithWrongSteps", "_activeObjects": ["a", "b", "c", "d"],
                          "_order": [1, 0, 3, 2], "_wrongOrderSteps": )" +
                         Show("sigh") + "}",
                     toy("a", -300) + "," + toy("b", -100) + "," + toy("c", 100) + "," + toy("d", 300) + Mark("sigh"));
    game.Tap("a");
    EXPECT_TRUE(game.IsShown("a/light"));
    game.Tap("c");
    EXPECT_FALSE(game.IsShown("a/light"));
    EXPECT_TRUE(game.IsShown("sigh"));
    game.Find("sigh").SetActive(false);
    game.Tap("b").Tap("c");
    EXPECT_FALSE(game.IsShown("sigh")) << "one of them is right now";
    game.Tap("d").Tap("c").Tap("d").Tap("a");
    EXPECT_TRUE(game.IsWon());
}

TEST(SwapInARow, LeansAfterASwapAsAfterAReturn) {
    const std::string toys = Patch("a", {-100, 0}, Pressed) + "," + Patch("b", {100, 0}, Pressed);
    SmallPuzzle game(
        R"({ "type": "InteractiveBasicSwapper", "_activeObjects": ["a", "shelf/c", "b"], "_order": [1, 2, 0] })",
        toys + R"(, { "name": "shelf", "angle": 20, "components": [ { "type": "UiRect" } ], "children": [ )" +
            Patch("c", {0, 200}, Pressed) + " ] }");
    game.Tap("a").Tap("shelf/c");
    const float angle = game.Find("a").Angle();
    game.Reopen();
    EXPECT_NEAR(game.Find("a").Angle(), angle, 0.1f);
}

TEST(SwapInARow, CountsAPressOnceThatIsHeardAsItBegins) {
    const auto toy = [](const std::string& name, float x) {
        return Patch(name, {x, 0}, R"(, { "type": "OnClickExecuteBoundEvent", "ExecutedBoundEvent": [
                         { "target": "..:InteractiveBasicSwapper", "method": "OnClickObject", "argument": "." } ] })");
    };
    SmallPuzzle game(R"({ "type": "InteractiveBasicSwapper", "_activeObjects": ["a", "b"], "_order": [1, 0] })",
                     toy("a", -100) + "," + toy("b", 100));
    game.Tap("a").Tap("b");
    EXPECT_TRUE(game.IsWon());
}

TEST(SwapInARow, ChangesThePictureAndNotWhatItLiesOn) {
    const auto toy = [](const std::string& name, float x) {
        const std::string look = R"(, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
        return Patch(name, {x, 0}, Pressed,
                     R"({ "name": "picture")" + look + R"(, { "name": "light", "active": false)" + look);
    };
    SmallPuzzle game(R"({ "type": "InteractiveBasicSwapper", "_activeObjects": ["a", "b"], "_order": [1, 0],
                          "_areSpritesChangingOnCorrectSwap": true, "_incorrectSprite": ["art/ui/lock", "art/ui/lock"],
                          "_correctSprite": ["art/items/lens", "art/items/rope"] })",
                     toy("a", -100) + "," + toy("b", 100));
    const auto picture = [&] { return game.Get<Image>("a/picture").GetSprite(); };
    const auto before = picture();
    game.Tap("a").Tap("b");
    EXPECT_NE(picture(), before);
    EXPECT_FALSE(game.Get<Image>("a").GetSprite());
}

TEST(PulseCheck, BeginsAnewWhenADecoyIsTouched) {
    const std::string decoy = R"(, { "type": "ActionList" }, { "type": "Button", "_look": "None", "OnClick": [
        { "target": "..:InteractiveCheckPulse", "method": "ClickNumber", "argument": "." } ] })";
    SmallPuzzle game(R"({ "type": "InteractiveCheckPulse", "_cursor": "hammer", "_clickOrder": ["a", "b"],
                          "_resetOnWrongClick": true, "_wrongClickSteps": )" +
                         Show("wrong") + R"(, "_resetClickSteps": )" + Show("anew") + "}",
                     Patch("a", {-200, 0}, Says("did_a")) + "," + Patch("b", {0, 0}, Says("did_b")) + "," +
                         Patch("decoy", {200, 0}, decoy) + R"(, { "name": "hammer", "active": false, "components": [
                             { "type": "UiRect" }, { "type": "Image" },
                             { "type": "InteractiveCursorController", "_image": ".", "_cursoreOrder": ["art/ui/ring"] } ] })" +
                         Mark("wrong") + Mark("anew") + Mark("did_a") + Mark("did_b"));
    game.Tap("decoy");
    EXPECT_TRUE(game.IsShown("hammer"));
    EXPECT_TRUE(game.IsShown("wrong") && game.IsShown("anew")) << "also before anything was right";
    game.Tap("a");
    EXPECT_TRUE(game.IsShown("did_a"));
    EXPECT_FALSE(game.IsShown("a"));
    EXPECT_TRUE(game.Warned("out of range. Check corsore list.")) << "one picture for two targets";
    game.Tap("decoy");
    EXPECT_TRUE(game.IsShown("a"));
    game.Tap("a").Tap("b");
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("a") && game.IsShown("b")) << "all are back";
}

TEST(PulseCheck, BeginsAnewWhenItIsOpened) {
    SmallPuzzle game(
        R"({ "type": "InteractiveCheckPulse", "_cursor": "hammer", "_clickOrder": ["a", "b", "c"],
                          "_resetOnWrongClick": true })",
        Patch("a", {-100, 0}, Says("ticks")) + "," + Patch("b", {}, Says("ticks")) + "," +
            Patch("c", {100, 0}, Says("ticks")) + Mark("ticks") + "," +
            Patch(
                "hammer", {300, 0},
                R"(, { "type": "InteractiveCursorController", "_cursoreOrder": ["art/ui/glow", "art/ui/glow", "art/ui/glow"] })"));
    game.Tap("a").Tap("c");
    EXPECT_TRUE(game.IsShown("a"));
    EXPECT_FALSE(game.IsShown("ticks")) << "that was wrong";
    game.Tap("a").Reopen();
    EXPECT_TRUE(game.IsShown("a"));
    EXPECT_FALSE(game.IsShown("ticks"));
}

TEST(ThinkingOver, ShowsWhatWasFoundInASlotThatCouldNotBeSeen) {
    const auto card = [](const std::string& name, float x) {
        return Patch(name, {x, 100},
                     R"(, { "type": "InteractiveThinkingOverSwapItem", "_emptyGraphic": ".", "_text": "words",
                            "_itemOnBack": "picture", "_item": "picture", "_itemEndPosition": ".", "_textBack": "." })",
                     R"({ "name": "words", "components": [ { "type": "UiRect" }, { "type": "Text" } ] },)" +
                         Patch("picture", {}));
    };
    const std::string item = R"(, { "type": "InteractiveThinkingOverClickItem", "_image": "." })";
    SmallPuzzle game(
        R"({ "type": "InteractiveThinkingOver", "_clickTurn": "finding", "_swapTurn": "cards", "_clickSwapDependencies": [
             { "_clickDependency": { "_clickItem": "finding/hat", "_slot": "finding/first", "_correctImage": "art/ui/glow" },
               "_swapDependency": { "_swapItem": "cards/a", "_correctIndex": 1 } },
             { "_clickDependency": { "_clickItem": "finding/boot", "_slot": "finding/second", "_correctImage": "art/ui/glow" },
               "_swapDependency": { "_swapItem": "cards/b", "_correctIndex": 0 } },
             { "_clickDependency": { "_clickItem": "finding/sock", "_slot": "finding/third", "_correctImage": "art/ui/glow" },
               "_swapDependency": { "_swapItem": "cards/c", "_correctIndex": 2 } } ] })",
        R"({ "name": "finding", "children": [ )" + Patch("hat", {-200, -200}, item) + "," +
            Patch("boot", {200, -200}, item) + "," + Patch("sock", {0, -200}, item) + "," + Patch("first", {-100, 0}) +
            "," + Patch("second", {100, 0}) + "," + Patch("third", {300, 0}) +
            R"( ] }, { "name": "cards", "active": false, "children": [ )" + card("a", -100) + "," + card("b", 100) +
            "," + card("c", 300) + " ] }");
    game.Tap("finding/hat");
    EXPECT_EQ(game.Get<Image>("finding/first").GetColor(), Color());
    EXPECT_EQ(game.Get<Image>("finding/second").GetColor().a, 0);
    game.Tap("finding/boot").Tap("finding/sock").Wait(1);
    EXPECT_FALSE(game.IsShown("finding")) << "what has stayed where it lay would lie behind the cards";
    game.Tap("cards/a").Tap("cards/c").Tap("cards/b").Wait(2);
    EXPECT_TRUE(game.IsWon()) << "a card that lies right isn't even touched, though its picture takes the press";
}

TEST(ClickSequence, NeedsNoRedLamp) {
    const auto lamp = [](const std::string& name) {
        return R"(, { "name": ")" + name + R"(", "components": [ { "type": "ActionList", "_actionSteps": )" +
               Show("../lit_" + name) + "} ] }" + Mark("lit_" + name);
    };
    SmallPuzzle game(R"({ "type": "InteractiveMuseumphoneDeprecated", "_objectsToClick": ["a", "b"],
                          "_greenLamps": ["green_a", "green_b"] })",
                     Patch("a", {-100, 0}, Says("did_a")) + "," + Patch("b", {100, 0}, Says("did_b")) +
                         lamp("green_a") + lamp("green_b") + Mark("did_a") + Mark("did_b"));
    game.Tap("b");
    EXPECT_TRUE(game.IsShown("did_b"));
    EXPECT_FALSE(game.IsShown("lit_green_b")) << "it was too early";
    game.Tap("a");
    EXPECT_TRUE(game.IsShown("did_a") && game.IsShown("lit_green_a"));
    game.Tap("b");
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("lit_green_b")) << "the last one wins and does nothing else";
}

TEST(ClickSequence, MayWantOneThingMoreThanOnce) {
    const std::string objects = Patch("a", {-100, 0}, Pressed) + "," + Patch("b", {100, 0}, Pressed) + Mark("did_1") +
                                Mark("did_2") + Mark("did_3");
    SmallPuzzle number(R"({ "type": "InteractiveRmMikesHousePhone", "_objectsToClick": ["a", "b", "a"],
                            "_progressMarks": ["did_1", "did_2", "did_3"] })",
                       objects);
    number.Tap("a").Tap("a");
    EXPECT_FALSE(number.IsShown("did_3")) << "not before its turn";
    number.Tap("b").Tap("a");
    EXPECT_TRUE(number.IsShown("did_3") && number.IsWon());
}

TEST(SmallCatsEye, LeavesNoShadeOnceItIsWon) {
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })",
                     R"({ "name": "murk", "components": [ { "type": "Image" } ] }, { "name": "cave", "active": false,
                          "components": [ { "type": "CatsEyeRud::CatsEyeInteractive", "_winAction": "/won_small",
                                            "_shadow": "../murk" } ] })");
    EXPECT_TRUE(game.Warned("has no stages"));
    SaverAdapter::CommonPlayerSetString("small_events", R"(["won_small"])");
    PlayerInfo::Instance->SetEventDone(game.Find("won_small"));
    game.Find("cave").SetActive(true);
    EXPECT_EQ(game.Get<Image>("murk").GetColor().a, 0);
}

TEST(ClickSequence, ShowsNothingLateOnceItBeginsAnew) {
    const std::string steps = R"(, { "type": "ActionList",
        "_actionSteps": [ { "WAITFORSECONDS": 0.5 }, { "PUTONLOCATION": "../answer" } ] })";
    SmallPuzzle game(R"({ "type": "InteractiveRmMikesHousePhone", "_objectsToClick": ["a", "b"] })",
                     Patch("a", {-100, 0}, Pressed + steps) + "," + Patch("b", {100, 0}, Pressed) + Mark("answer"));
    game.Press("intr_small/a").Wait(0.2f);
    game.Reopen().Wait(1);
    EXPECT_FALSE(game.IsShown("answer"));
}

TEST(ClickSequence, BringsBackWhoeverHadLeft) {
    const std::string bound = R"(, { "type": "Button", "OnClick": [
        { "target": "..:InteractiveButterfliesDeprecated", "method": "ClickNumber", "argument": "." } ] })";
    SmallPuzzle game(R"({ "type": "InteractiveButterfliesDeprecated", "_objectsToClick": ["a", "b"] })",
                     Patch("a", {-100, 0}, bound) + "," + Patch("b", {100, 0}, bound));
    game.Tap("intr_small/a");
    EXPECT_FALSE(game.IsShown("intr_small/a"));
    game.Reopen().Tap("intr_small/a").Tap("intr_small/b");
    EXPECT_TRUE(game.IsWon());
}

TEST(ClickSequence, BringsBackWhoeverLayBesideIt) {
    SmallPuzzle game(
        R"({ "type": "InteractiveButterfliesDeprecated", "_objectsToClick": ["/shelf/a", "/shelf/b"] })",
        R"( ] }, { "name": "shelf", "components": [ { "type": "Canvas", "_sortingOrder": 61 } ], "children": [ )" +
            Patch("a", {-100, 0}) + "," + Patch("b", {100, 0}));
    game.Tap("shelf/a").Reopen().Tap("shelf/a").Tap("shelf/b");
    EXPECT_TRUE(game.IsWon());
}

TEST(ClickSequence, MayWaitForWhomOthersBring) {
    SmallPuzzle game(R"({ "type": "InteractiveOrderedClicksFailable", "_objectsToClick": ["casket", "pearl"] })",
                     Patch("casket", {-100, 0}, Says("pearl")) + R"(, { "active": false, )" +
                         Patch("pearl", {100, 0}, Pressed).substr(1));
    EXPECT_FALSE(game.IsShown("pearl")) << "it lies in there";
    game.Tap("casket").Tap("pearl");
    EXPECT_TRUE(game.IsWon());
}

TEST(CorrectCode, HoldsADiscFastThatStandsRight) {
    const auto disc = [](const std::string& name, float x, int angle) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 0], "angle": )" +
               std::to_string(angle) + R"(, "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] },
                   { "type": "Image", "_color": "#00000000" }, { "type": "PointerEventsHandler" } ] })";
    };
    SmallPuzzle game(R"({ "type": "InteractiveCorrectCode", "_isCorrectAngleBlocked": true, "_rotationAngle": 90,
                          "_clickObjects": [ { "_correctAngle": 90, "_clickObject": "a" },
                                             { "_correctAngle": 180, "_clickObject": "b" } ] })",
                     disc("a", -100, 90) + "," + disc("b", 100, 0));
    game.Press(Vec2(game.Find("a").Position())).Wait(0.5f);
    EXPECT_EQ(game.Find("a").LocalAngle(), 90) << "from the start on";
    game.Tap("b");
    EXPECT_FALSE(game.IsWon());
    game.Tap("b");
    EXPECT_TRUE(game.IsWon());
}

TEST(CodeWheels, CrossFadeAndTurnOnOnceTheLockIsOpen) {
    const auto variant = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "CanvasGroup" } ] })";
    };
    SmallPuzzle game(
        R"({ "type": "InteractivesLibrary::InteractiveCode::InteractiveCode", "_objectsToClick": ["wheel"],
                          "_rightOrder": [1], "_defaultOrder": [0], "_isAlphaMode": true })",
        Patch("wheel", {}, Pressed,
              variant("digit_1", -9) + "," + variant("digit_2", 0) + "," + variant("digit_3", 9)));
    game.Press("wheel").Wait(0.1f);
    EXPECT_TRUE(game.IsShown("digit_1") && game.IsShown("digit_2"));
    EXPECT_LT(game.Get<CanvasGroup>("digit_1").Alpha(), 1);
    game.Settle();
    EXPECT_FALSE(game.IsShown("digit_1"));
    EXPECT_TRUE(game.IsWon());
    const std::string won = game.Saved();
    game.Tap("wheel");
    EXPECT_TRUE(game.IsShown("digit_3"));
    EXPECT_EQ(game.Find("digit_3").LocalPosition().x, 9) << "each fades where it was drawn";
    EXPECT_NE(game.Saved(), won);
}

TEST(CodeWheels, NeedNothingThatHearsThem) {
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveCode::InteractiveCode", "_objectsToClick": ["wheel"],
                          "_rightOrder": [1], "_defaultOrder": [0] })",
                     Patch("wheel", {}, "", R"({ "name": "one" }, { "name": "two" })"));
    game.Tap("wheel");
    EXPECT_TRUE(game.IsWon());
}

// The pointer of a hint hangs on what it points at.
TEST(CodeWheels, TurnOverUnderAHint) {
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveCode::InteractiveCode", "_objectsToClick": ["wheel"],
                          "_rightOrder": [0], "_defaultOrder": [1] })",
                     Patch("wheel", {}, "", R"({ "name": "one" }, { "name": "two" })"));
    game.Press("buttons/hint").Wait(0.5f);
    game.Tap("wheel");
    EXPECT_TRUE(game.IsWon());
}

TEST(Clicks, BeginAnewAtAFakeOne) {
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks", "_isResettable": true,
                          "_stepsOnWrongClick": )" +
                         Show("wrong") + R"(, "_fakeObjects": [ { "Handler": "fake" } ],
                          "_objectsToClick": [ { "Handler": "a" }, { "Handler": "a" }, { "Handler": "b" } ] })",
                     Patch("a", {-200, 0}, Pressed) + "," + Patch("b", {0, 0}, Pressed) + "," +
                         Patch("fake", {200, 0}, Pressed) + Mark("wrong"));
    const std::string start = game.Saved();
    game.Tap("b").Tap("a").Tap("fake");
    EXPECT_TRUE(game.IsShown("wrong")) << "it has no steps of its own";
    EXPECT_EQ(game.Saved(), start);
    game.Tap("b").Tap("a").Tap("b");
    EXPECT_FALSE(game.IsWon()) << "b was meant only once";
    game.Tap("a");
    EXPECT_TRUE(game.IsWon());
}

TEST(StageDialogue, WaitsUntilATutorialHasBeenRead) {
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks",
                          "_objectsToClick": [ { "Handler": "a" } ], "_beginTasks": [
                            { "type": "MgStageTaskCharacterDialogue", "_dialogueLines": [
                              { "SpeechText": { "table": "Voiceovers", "entry": "finn_after_end" }, "AutoPlayNext": false } ] } ] })",
                     Patch("a", {}, Pressed), Play::Player::New);
    game.HearOut();
    InterfaceController::ShowTutorialRequest("LensTutorial");
    game.Find("intr_small").SetActive(false);
    game.Frames(2).Find("intr_small").SetActive(true);
    game.Wait(2);
    EXPECT_FALSE(game.IsShown("speech/bubble"));
    game.Press("box/accept").Wait(2);
    EXPECT_TRUE(game.IsShown("speech/bubble")) << "that press was meant for the tutorial";
    game.HearOut();
    EXPECT_FALSE(game.IsShown("speech/bubble"));
}

TEST(OpenPuzzles, CloseInAnyOrder) {
    const auto other = [](const std::string& name) {
        return R"(, { "name": ")" + name + R"(", "active": false, "components": [ { "type": "InteractiveDummy" } ] })";
    };
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks",
                          "_objectsToClick": [ { "Handler": "a" } ] })",
                     Patch("a", {}, Pressed) + other("one") + other("two"));
    const auto open = [&](const char* name, bool isOpen) { game.Find(name).SetActive(isOpen); };
    open("one", true);
    open("two", true);
    open("one", false);
    open("one", true);
    open("two", false);
    open("one", false);
    EXPECT_EQ(PlayerInfo::Instance->ActiveInteractive->Object().Name(), "intr_small");
}

// Two may lie in one room. Hints are for the one that is still to be solved.
TEST(OpenPuzzles, StepBackOnceTheyAreSolved) {
    SmallPuzzle game(R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks",
                          "_objectsToClick": [ { "Handler": "a" } ] })",
                     Patch("a", {}, Pressed) + Mark("won_other") + R"(, { "name": "other", "active": false,
                         "components": [ { "type": "InteractiveDummy", "_winAction": "../won_other" } ] })");
    game.Find("other").SetActive(true);
    EXPECT_EQ(InteractiveManager::OpenAndUnsolved()->Object().Name(), "other");
    SavedLists::Add("small_events", {"won_small", "won_other"});
    PlayerInfo::Instance->SetEventDone(game.Find("won_other"));
    EXPECT_EQ(InteractiveManager::OpenAndUnsolved()->Object().Name(), "intr_small");
}

// ---- with a tool or a thing in the hand

namespace {

const std::string Targets =
    R"("_dragObject": "hammer", "_areasToClick": ["a", "b"], "onEnableWithWinSteps": ["hit_a", "hit_b"])";

std::string Target(const std::string& name, float x) {
    return Patch(name, {x, 0}, Touched(80)) + R"(, { "name": "hit_)" + name +
           R"(", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": )" +
           Show("../fell_" + name) + "} ] }" + Mark("fell_" + name);
}
const std::string Tool = R"(, { "name": "hammer", "active": false, "components": [
    { "type": "CircleCollider2D", "_radius": 10, "_isTrigger": true } ] })";
std::string Board(const std::string& more = "") {
    return R"({ "name": "board", "components": [ { "type": "UiRect", "_sizeDelta": [600, 300] },
                  { "type": "Image", "_color": "#00000000" })" +
           more + " ] }, ";
}

}  // namespace

TEST(Shooting, HitsNothingForWhoHasLeftTheBoard) {
    SmallPuzzle game(R"({ "type": "Interactive::Shooting::InteractiveShooting", "_dragBackscreen": "board",
                          "_bottomDragObject": "marksman", )" +
                         Targets + "}",
                     Board() + Target("a", -200) + "," + Target("b", 200) + Tool +
                         R"(, { "name": "marksman", "components": [ { "type": "Body2D" } ] })");
    const Vec2 a = game.Find("a").Position();
    game.Point({0, 100}).Frames(2);
    EXPECT_TRUE(game.IsShown("hammer"));
    game.Hold().Frames(4).Point({0, 250}).Frames(4);
    EXPECT_FALSE(game.IsShown("hammer"));
    game.Point(a).Frames(4).Release().Settle();
    EXPECT_FALSE(game.IsShown("fell_a"));
    EXPECT_EQ(game.Find("marksman").Position().y, 0);
    game.Point({0, 250}).Frames(2).Point({0, 100}).Frames(2).Press(a).Settle();
    EXPECT_TRUE(game.IsShown("fell_a"));
    EXPECT_FALSE(game.IsWon());
    game.Press(Vec2(game.Find("b").Position())).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("board") || game.IsShown("marksman") || game.IsShown("hammer"));
    EXPECT_FALSE(game.Reopen().IsShown("board")) << "it remembers the last one, too";
}

TEST(Shooting, NeedsNoMarksmanAndNothingThatFollows) {
    SmallPuzzle game(R"({ "type": "Interactive::Shooting::InteractiveShooting", "_dragBackscreen": "board",
                          "_dragObject": "hammer", "_areasToClick": ["a"] })",
                     Board() + Patch("a", {}, Touched(80)) + Tool);
    game.Point({100, 100}).Frames(2).Press(Vec2()).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(DragAndClick, MayKeepItsToolToABoard) {
    const std::string tells = R"(, { "type": "MmgSecretsignsPointerEnterExit", "onPointerExit": [
        { "target": "..:InteractiveDragAndClickDeprecated", "method": "OnExitFromBackscreen" } ] })";
    SmallPuzzle game(R"({ "type": "InteractiveDragAndClickDeprecated", "_dragBackscreen": "board", )" + Targets + "}",
                     Board(tells) + Target("a", -200) + "," + Target("b", 200) + Tool);
    game.Point({0, 250}).Frames(2);
    EXPECT_FALSE(game.IsShown("hammer"));
    game.Point({0, 100}).Frames(2);
    EXPECT_TRUE(game.IsShown("hammer"));
    game.Point(Vec2(game.Find("a").Position())).Frames(2);
    EXPECT_TRUE(game.IsShown("hammer")) << "what lies on the board belongs to it";
    game.Press(Vec2(game.Find("a").Position())).Wait(0.5f).Point({-200, 250}).Frames(2);
    EXPECT_FALSE(game.IsShown("hammer")) << "what lies on the board may lie at its edge";
    game.Press(Vec2(game.Find("b").Position())).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(DragAndClick, NeedsNothingThatItsPressesMeet) {
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies", "_objectsToClick": [
                          { "GameObject": "duck", "OnCorrectOrderClickSteps": )" +
                         Show("quack") + R"( }, { "GameObject": "goose" } ] })",
                     Patch("duck", {0, 300}, Pressed) + Mark("goose") + Mark("quack") +
                         R"(, { "name": "grab", "components": [
                         { "type": "Interactive::DragAndClick::InteractiveDragAndClick", "_winAction": "/won_small", )" +
                         Targets + R"( } ], "children": [ )" + Target("a", -200) + "," + Target("b", 200) + Tool +
                         " ] }");
    game.Point({0, 300}).Frames(3).Press(Vec2{0, 300}).Settle();
    EXPECT_TRUE(game.IsShown("quack")) << "its tool lies there, too";
    for (const char* area : {"grab/a", "grab/b"}) game.Press(Vec2(game.Find(area).Position())).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(Scales, WeighFractions) {
    const auto weight = [](const std::string& name, const std::string& value) {
        return R"({ "Collider": "at_)" + name + "/" + name + R"(", "Value": )" + value + R"(, "Shadow": "shadow_)" +
               name + R"(", "InitialParent": "at_)" + name + R"(", "LeftScaleParent": "balance/pan_left/pan_left_)" +
               name + R"(", "RightScaleParent": "balance/pan_right/pan_right_)" + name + R"(" })";
    };
    const auto thing = [](const std::string& name, float x) {
        const std::string bound = R"(, { "type": "Button", "OnClick": [
            { "target": "/intr_small:Interactive::Scales::InteractiveScales", "method": "OnWeightClick", "argument": "." } ] })";
        return R"(, { "name": "at_)" + name + R"(", "at": [)" + std::to_string(x) + R"(, -150], "children": [ )" +
               Patch(name, {}, Touched(80) + bound) + R"( ] }, { "name": "shadow_)" + name + R"(" })";
    };
    const auto pan = [](const std::string& side, float x) {
        return R"({ "name": ")" + side + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [
            { "type": "BoxCollider2D", "_size": [200, 60], "_isTrigger": true } ], "children": [ { "name": ")" +
               side + R"(_a", "at": [-80, 0] }, { "name": ")" + side + R"(_b" }, { "name": ")" + side +
               R"(_c", "at": [80, 0] } ] })";
    };
    SmallPuzzle game(
        R"({ "type": "Interactive::Scales::InteractiveScales", "_crossBar": "balance", "_dragLayer": "hand",
                          "_leftScale": { "DropCollider": "balance/pan_left" }, "_rightScale": { "DropCollider": "balance/pan_right" },
                          "_weights": [ )" +
            weight("a", "0.1") + "," + weight("b", "0.2") + "," + weight("c", "0.3") + "] }",
        R"({ "name": "balance", "active": false, "at": [0, 100], "children": [ )" + pan("pan_left", -300) + "," +
            pan("pan_right", 300) + " ] }" + thing("a", -200) + thing("b", 0) + thing("c", 200) + Mark("hand"));
    game.Wait(2);
    game.Drag("a", "pan_left").Wait(1);
    EXPECT_FALSE(game.IsShown("shadow_a"));
    EXPECT_NE(game.Find("balance").LocalAngle(), 0);
    game.Drag("c", "pan_right").Wait(1).Drag("b", "pan_left").Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Find("balance").LocalAngle(), 0);
}

TEST(OrderedClicks, AreOutOfTurnWhileTheLastStillWorks) {
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies", "_wrongClickSteps": )" +
                         Show("wrong") +
                         R"(, "_objectsToClick": [
                              { "GameObject": "a", "OnCorrectOrderClickSteps": [ { "WAITFORSECONDS": 1 } ] },
                              { "GameObject": "b" } ] })",
                     Patch("a", {-100, 0}, Pressed) + "," + Patch("b", {100, 0}, Pressed) + Mark("wrong"));
    game.Press("a").Wait(0.2f).Press("b").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("wrong"));
    game.Wait(1).Press("b").Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

// Whoever leaves in the middle of what a press brings about needn't press again.
TEST(OrderedClicks, CountAtOnce) {
    const std::string steps = R"([ { "WAITFORSECONDS": 1 } ])";
    for (
        const std::string& puzzle :
        {R"({ "type": "Interactive::Butterflies::InteractiveButterflies", "_objectsToClick": [
                 { "GameObject": "a", "OnCorrectOrderClickSteps": )" +
             steps + R"( }, { "GameObject": "b" } ] })",
         R"({ "type": "InteractivesLibrary::InteractiveClicks::InteractiveClicks", "_isClicksInOrder": true, "_objectsToClick": [
                 { "Handler": "a", "StepsOnRightClick": )" +
             steps + R"( }, { "Handler": "b" } ] })"}) {
        SmallPuzzle game(puzzle, Patch("a", {-100, 0}, Pressed) + "," + Patch("b", {100, 0}, Pressed));
        game.Press("a").Wait(0.2f);
        game.Reopen().Press("b").Wait(0.5f);
        EXPECT_TRUE(game.IsWon()) << puzzle;
    }
}

TEST(SequentialDragAndDrop, AnswersForEachStage) {
    const auto stage = [](const std::string& number) {
        const std::string type =
            R"(, { "type": "DropZoneSequentialPuzzle", "_actionSteps": )" + Show("../../did_" + number) + "}";
        return R"({ "name": "stage_)" + number + R"(", "components": [ { "type": "SequentialDragAndDropStage",
            "_stageNumber": )" +
               number + R"(, "_puzzlePiece": "piece", "_puzzleSlot": "slot", "_wrongDragStepForStage": )" +
               Show("../wrong_" + number) + R"( } ], "children": [ )" + Patch("slot", {200, 0}, Touched(80) + type) +
               "," + Patch("piece", {-200, 0}, Touched(80) + R"(, { "type": "DragObjectSequentialPuzzle" })") + " ] }" +
               Mark("did_" + number) + Mark("wrong_" + number);
    };
    SmallPuzzle game(R"({ "type": "InteractiveSequentialDragAndDrop", "_interactiveStages": ["stage_1", "stage_2"],
                          "_areWrongStepsOnEachStage": true })",
                     stage("1") + "," + stage("2"));
    const auto drag = [&](const std::string& piece, Vec2 to) {
        game.Drag(Vec2(game.Find(piece).Position()), to).Wait(0.5f).Settle();
    };
    drag("stage_1/piece", {0, 150});
    EXPECT_TRUE(game.IsShown("wrong_1"));
    drag("stage_1/piece", {200, 0});
    EXPECT_TRUE(game.IsShown("did_1") && game.IsShown("stage_2"));
    game.Reopen();
    EXPECT_TRUE(game.IsShown("did_1") && game.IsShown("stage_2"));
    drag("stage_2/piece", {0, 150});
    EXPECT_TRUE(game.IsShown("wrong_2"));
    drag("stage_2/piece", {200, 0});
    EXPECT_TRUE(game.IsWon());
}

namespace {

const std::string Wires = "InteractivesLibrary::InteractiveDragWithWires::InteractiveDragWithWires";

std::string Plug(const std::string& name, float x) {
    return R"(, { "name": "wire_)" + name +
           R"(", "active": false, "components": [ { "type": "LineRenderer" }, { "type": ")" + Wires +
           R"(Line", "_point0": "../end", "_point2": "../)" + name + R"(" } ] }, { "angle": 20, )" +
           Patch(name, {x, 0},
                 R"(, { "type": ")" + Wires + R"(Dot", "_lines": ["../wire_)" + name + R"("], "_shadow": "../shadow_)" +
                     name + R"(" })")
               .substr(1) +
           Mark("shadow_" + name);
}

const std::string Picture = R"("components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" } ])";

// One of them sits right once it is plugged in the middle, the other one on the right.
struct TwoPlugs : SmallPuzzle {
    explicit TwoPlugs(const std::string& mode, const std::string& win = R"("two", "three")")
        : SmallPuzzle(
              R"({ "type": ")" + Wires +
                  R"(", "_dots": ["a", "b"], "_lines": ["wire_a", "wire_b"], "_allDropZones": ["one", "two", "three"],
              "_dropZonesForEveryDot": [ { "DropZonesT": ["one", "two", "three"] }, { "DropZonesT": ["two", "three"] } ],
              "_defaultState": ["one", "two"], "_winState": [)" +
                  win + R"(], "_dotWinObjects": ["right_a", "right_b"],
              "_topLeftCorner": "first", "_bottomRightCorner": "last", "_isSwapMode": )" +
                  mode + "}",
              R"({ "name": "one", "at": [-200, 0] }, { "name": "two" }, { "name": "three", "at": [200, 0] },
                         { "name": "first", "at": [-300, 150] }, { "name": "last", "at": [300, -150] },
                         { "name": "end", "at": [0, 200] })" +
                  Plug("a", -200) + Plug("b", 0) + R"(, { "name": "right_a", "active": false, )" + Picture +
                  R"( }, { "name": "right_b", "active": false, )" + Picture + " }") {}
};

}  // namespace

TEST(Wires, HandOverWhoeverSatThere) {
    TwoPlugs game("true");
    EXPECT_TRUE(game.IsShown("wire_a"));
    game.Drag(Vec2(-200, 0), Vec2(0, 0)).Wait(1);
    game.Point({50, 80}).Frames(5);
    EXPECT_EQ(Vec2(game.Find("a").Position()), Vec2(0, 0));
    EXPECT_NEAR(game.Find("a").LocalAngle(), 20, 0.01f) << "as it was drawn";
    EXPECT_EQ(Vec2(game.Find("b").Position()), Vec2(50, 80));
    EXPECT_FALSE(game.IsWon());
    game.Press(Vec2(200, 0)).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(Wires, GoWithTheMouseAfterAClick) {
    TwoPlugs game("false");
    game.Press(Vec2(0, 0)).Wait(0.3f).Point({50, 80}).Frames(5);
    EXPECT_EQ(Vec2(game.Find("b").Position()), Vec2(50, 80));
    game.Press(Vec2(200, 0)).Settle();
    EXPECT_TRUE(game.IsShown("right_b"));
}

TEST(Wires, DropWherePlugsMayntBeCarried) {
    TwoPlugs game("false");
    const auto drag = [&](const char* name, Vec2 to) {
        game.Drag(Vec2(game.Find(name).Position()), to).Wait(1).Settle();
        return Vec2(game.Find(name).Position());
    };
    EXPECT_EQ(drag("a", {0, 0}), Vec2(-200, 0)) << "it is taken";
    EXPECT_EQ(drag("b", {140, 0}), Vec2(0, 0)) << "nothing is near";
    game.Point({0, 0}).Hold().Frames(5).Point({100, 100}).Frames(3);
    EXPECT_FALSE(game.IsShown("shadow_b"));
    game.Point({100, 190}).Frames(3).Point({200, 0}).Wait(1);
    EXPECT_EQ(Vec2(game.Find("b").Position()), Vec2(0, 0)) << "it has slipped out of the hand";
    game.Release().Settle();
    EXPECT_TRUE(game.IsShown("shadow_b"));
    EXPECT_EQ(drag("b", {180, 10}), Vec2(200, 0));
    EXPECT_TRUE(game.IsShown("right_b"));
    EXPECT_FALSE(game.IsWon());
    drag("a", {0, 0});
    EXPECT_TRUE(game.IsWon());
}

TEST(Wires, CanBeTakenFromUnderTheMarkThatTheyAreRight) {
    TwoPlugs game("false", R"("three", "two")");
    EXPECT_TRUE(game.IsShown("right_b"));
    game.Drag(Vec2(0, 0), Vec2(200, 0)).Wait(1);
    EXPECT_EQ(Vec2(game.Find("b").Position()), Vec2(200, 0));
}

TEST(DialogueDragAndDrop, GoesOnWhenAVoiceHasEnded) {
    const std::string item =
        "InteractivesLibrary::InteractiveDialogueDragDrop::Scripts::InteractiveDialogueDragDropItem";
    const auto turn = [&](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
               Patch(
                   "item_" + name, {-200, 0},
                   R"(, { "type": ")" + item + R"(", "_targetRect": "../../slot", "_highLight": "light" })",
                   R"({ "name": "light", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })") +
               " ] }";
    };
    const auto asked = [](const std::string& name) {
        return R"({ "Items": [")" + name + "/item_" + name + R"("], "Slots": [ { "Slot": "slot", "Item": ")" + name +
               "/item_" + name + R"(" } ], "ItemsGroup": ")" + name + R"(", "CharacterLines": [
                 { "_lineVoice": "sound/reward", "_localizationKey": "finn_after_end", "_lipSyncAnimationName": " " } ] })";
    };
    SmallPuzzle game(
        R"({ "type": "InteractivesLibrary::InteractiveDialogueDragDrop::Scripts::InteractiveDialogueDragDrop",
                          "_turns": [ )" +
            asked("turn_1") + "," + asked("turn_2") + " ] }",
        R"({ "name": "slot", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] } ] }, )" +
            turn("turn_1") + "," + turn("turn_2"));
    const auto drag = [&](const char* name, Vec2 to) { game.Drag(Vec2(game.Find(name).Position()), to).Wait(0.3f); };
    drag("item_turn_1", {140, 0});
    EXPECT_FALSE(game.IsShown("item_turn_1/light")) << "half its width away and a little more";
    game.Settle();
    drag("item_turn_1", {160, 0});
    EXPECT_TRUE(game.Find("item_turn_1/light").IsActive());
    game.Until(
        "the voice has ended", [&] { return game.IsShown("turn_2"); }, 8);
    game.Settle();
    drag("item_turn_2", {200, 0});
    game.Until(
        "it has ended again", [&] { return game.IsWon(); }, 8);
}

// Each turn offers the same, and asks for another one.
TEST(DialogueDragAndDrop, MayOfferTheSameAgain) {
    const std::string kind = R"({ "type": "InteractivesLibrary::InteractiveDialogueDragDrop::Scripts::Interactive)";
    const auto item = [&](const std::string& name, float y) {
        return Patch(name, {-200, y}, ", " + kind + R"(DialogueDragDropItem", "_targetRect": "../../slot" })");
    };
    const auto turn = [](const std::string& right) {
        return R"({ "_items": ["all/a", "all/b"], "_itemsGroup": "all", "_slots": [ { "Slot": "slot", "Item": "all/)" +
               right + R"(" } ], "_actionSteps": )" + Show("told_" + right) + " }";
    };
    SmallPuzzle game(
        kind + R"(DialogueDragDropWithSteps", "_turns": [ )" + turn("b") + "," + turn("a") + " ] }",
        R"({ "name": "slot", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] } ] },
           { "name": "all", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
            item("a", 100) + "," + item("b", -100) + " ] }" + Mark("told_a") + Mark("told_b"));
    const auto drag = [&](const char* name) {
        game.Drag(Vec2(game.Find(name).Position()), Vec2(200, 0)).Wait(1).Settle();
        return game.Find(name).Position().x;
    };
    EXPECT_EQ(drag("a"), -200) << "it is asked for later";
    EXPECT_EQ(drag("b"), 200);
    game.Find("told_b").SetActive(false);  // as whoever comes back finds it
    game.Reopen();
    EXPECT_TRUE(game.Find("told_b").IsActive());
    EXPECT_FALSE(game.Find("told_a").IsActive());
    EXPECT_EQ(drag("a"), 200);
    EXPECT_TRUE(game.IsWon());
}

// ---- pressed one after another

namespace {

// What is pressed may tell its puzzle of it by itself, by a button that the scene binds, or both.
struct Presses {
    std::string name, stage, objects;
    std::vector<std::string> presses;
    friend std::ostream& operator<<(std::ostream& out, const Presses& presses) { return out << presses.name; }
};

std::string Bound(const std::string& stage, const std::string& method) {
    return R"(, { "type": "Button", "_look": "None", "OnClick": [ { "target": ")" + stage + R"(", "method": ")" +
           method + R"(", "argument": "." } ] })";
}
const std::string Unbound = R"(, { "type": "Button", "_look": "None" })";
const std::string Focus = R"({ "name": "picture" }, { "name": "light", "active": false })";

// It says CAT in the end, and TCA at the start.
Presses Row() {
    const auto letter = [](const std::string& name, float x) {
        return Patch(name, {x, 0}, Bound("..:InteractiveBasicSwapper", "OnClickObject"), Focus);
    };
    return {"Row",
            R"({ "type": "InteractiveBasicSwapper", "_activeObjects": ["c", "a", "t"], "_order": [2, 0, 1] })",
            letter("t", -200) + "," + letter("c", 0) + "," + letter("a", 200),
            {"c", "t", "a", "t"}};
}

Presses Keys() {
    const auto key = [](const std::string& name, float x) {
        return Patch(name, {x, 0},
                     R"(, { "type": "InteractivePhoneClickObj" })" + Bound("..:InteractivePhone", "OnObjectClick"));
    };
    return {"Keys",
            R"({ "type": "InteractivePhone", "_allObjectsToClick": ["a", "b"], "_winObjectsToClick": ["b", "a"] })",
            key("a", -200) + "," + key("b", 200),
            {"b", "a"}};
}

Presses Guests() {
    const auto guest = [](const std::string& name, float x, const std::string& focus) {
        return Patch(name, {x, -200}, Bound("..:InteractiveTimePaxVersion", "Select"), focus);
    };
    const auto chairs = [](const std::string& name, float x) {
        const std::string sits =
            R"(, { "type": "ActionList" })" + Bound("../..:InteractiveTimePaxVersion", "SetPosition");
        return R"({ "name": ")" + name + R"(", "children": [ )" + Patch("left", {x - 50, 0}, sits) + "," +
               Patch("right", {x + 50, 0}, sits) + " ] }";
    };
    return {"Guests",
            R"({ "type": "InteractiveTimePaxVersion", "_objectsToSet": ["a", "b"],
                          "_objectPositionsParents": ["of_a", "of_b"], "_correctPositionsIndices": [1, 0],
                          "_winAction": "dinner" })",
            R"({ "name": "dinner", "active": false, "components": [
             { "type": "ActionList", "_actionSteps": [ { "PUTONLOCATION": "/won_small" } ] } ] },)" +
                guest("a", -200, Focus) + "," + guest("b", 200, "") + "," + chairs("of_a", -200) + "," +
                chairs("of_b", 200),
            {"a", "of_a/right", "b", "of_b/left"}};
}

Presses Shadows() {
    const auto looks = [](const std::string& name) {
        const auto look = [&](const std::pair<std::string, float>& place) {
            return "," + Patch(name + place.first, {place.second, 0}, R"(, { "type": "CanvasGroup" })");
        };
        return look({"_left", -200}) + look({"_right", 200});  // over the buttons
    };
    return {"Shadows",
            R"({ "type": "Interacitve::BasicSwapperThroughAlpha::InteractiveBasicSwapperThroughAlpha",
                           "_items": [ { "_visibleByState": ["a_left", "a_right"] }, { "_visibleByState": ["b_left", "b_right"] } ],
                           "_positionButtons": [ { "_button": "left" }, { "_button": "right" } ],
                           "_defaultState": [0, 1], "_winState": [1, 0] })",
            Patch("left", {-200, 0}, Unbound) + "," + Patch("right", {200, 0}, Unbound) + looks("a") + looks("b"),
            {"left", "right"}};
}

// Two of them belong in one place.
Presses Flasks() {
    const std::string stage = "..:InteractiveRequiredFlask";
    const auto flask = [&](const std::string& name, float x) {
        return Patch(name, {x, -200}, Bound(stage, "CheckItemClick"), Focus) + ",";
    };
    return {"Flasks",
            R"({ "type": "InteractiveRequiredFlask", "_positions": ["shelf", "box"], "_clickGroups": [
                          { "_item": "a", "_itemFocus": "a/light" }, { "_item": "b" } ] })",
            flask("a", -200) + flask("b", 200) + Patch("shelf", {-200, 0}, Bound(stage, "CheckPositionClick")) + "," +
                Patch("box", {200, 0}, Unbound),
            {"a", "box", "a", "shelf", "b", "shelf"}};
}

// Nobody sits beyond the last one of an even number.
Presses Pairs() {
    const std::string type = "InteractivesLibrary::InteractiveSkullsOnSuitcase::Scripts::InteractiveSkullsOnSuitcase";
    const auto piece = [&](const std::string& name, float x) {
        return Patch(name, {x, 0}, R"(, { "type": ")" + type + R"(Piece", "_transforms": ["left", "right"] })",
                     R"({ "name": "left", "at": [-40, 0] }, { "name": "right", "at": [40, 0] })");
    };
    return {"Pairs",
            R"({ "type": ")" + type + R"(", "_items": ["one", "two", "three"], "_pieceGroups": [
                        { "_piece": "a", "_pieceInfo": { "CorrectItemIds": [0, 2] } }, { "_piece": "b" } ] })",
            piece("a", -50) + "," + piece("b", 50) + R"(, { "name": "one" }, { "name": "two" }, { "name": "three" })",
            {"b"}};
}

// The line and the comet lie over them.
Presses Signs() {
    const std::string type = "Interactive::Connector::InteractiveConnector", press = Bound("..:" + type, "OnSignClick");
    return {"Signs",
            R"({ "type": ")" + type + R"(", "_pairs": [ { "Part_1": "sun", "Part_2": "moon", "Line": "line" } ],
                 "_intersectionDot": "comet", "_winPairsIndexes": [0] })",
            Patch("sun", {-200, 0}, press) + "," + Patch("moon", {200, 0}, press) + "," + Patch("line", {-200, 0}) +
                "," + Patch("comet", {200, 0}, R"(, { "type": "CanvasGroup" })"),
            {"sun", "moon"}};
}

Presses Tags() {
    const auto tag = [&](const std::string& name, float x, int right) {
        return Patch(name, {x, 0},
                     R"(, { "type": "Interacitve::InteractiveSwapItem", "_rightPosition": )" + std::to_string(right) +
                         " }" + Bound("..:Interacitve::InteractiveSwap", "OnClickObject"));
    };
    return {"Tags",
            R"({ "type": "Interacitve::InteractiveSwap", "_activeObjects": ["a", "b", "c"] })",
            tag("a", -200, 1) + "," + tag("b", 0, 2) + "," + tag("c", 200, 0),
            {"a", "b", "b", "c"}};
}

Presses Horizon() {
    const std::string ship = R"(, { "type": "Interactive::Swapper::InteractiveSwapperObject" })";
    return {
        "Horizon",
        R"({ "type": "Interactive::Swapper::InteractiveSwapper", "_winOrder": ["a", "b"], "_defaultOrder": ["b", "a"] })",
        Patch("a", {-200, 0}, ship) + "," + Patch("b", {200, 0}, ship),
        {"a", "b"}};
}

Presses DiscThatTurnsBack() {
    const std::string disc =
        R"(, { "type": "ElementController", "_root": "ring", "_rotateStep": -90, "_rightAngle": 180 })";
    return {
        "DiscThatTurnsBack",
        R"({ "type": "InteractiveBreacking", "_elements": ["disc"], "_stickRoot": "stick", "_stickAngles": [0, 30] })",
        Patch("disc", {}, disc, R"({ "name": "ring" })") + "," + Patch("stick", {0, -200}),
        {"disc", "disc"}};
}

// They wait switched off.
Presses Variants() {
    const auto variant = [](const std::string& name, float y) {
        return Patch(name, {0, y}, Pressed,
                     R"({ "name": "says", "components": [ { "type": "UiRect" }, { "type": "Text" } ] })");
    };
    return {"Variants",
            R"({ "type": "Interactive::TextVariants::InteractiveTextVariants", "_interactiveFields": [
                 { "BlurImage": "blur", "TextField": "word", "VariantsParent": "variants", "WinIndex": 1 } ] })",
            Patch("blur", {-200, 0}, Pressed) +
                R"(, { "name": "word", "components": [ { "type": "UiRect" }, { "type": "Text" } ] },
                { "name": "variants", "at": [200, 0], "active": false, "children": [ )" +
                variant("no", 50) + "," + variant("yes", -50) + " ] }",
            {"blur", "variants/no", "blur", "variants/yes"}};
}

class SmallPuzzles : public testing::TestWithParam<Presses> {};

INSTANTIATE_TEST_SUITE_P(Interactives, SmallPuzzles,
                         testing::Values(Row(), Keys(), Guests(), Shadows(), Flasks(), Pairs(), Signs(), Tags(),
                                         Horizon(), DiscThatTurnsBack(), Variants()),
                         [](const auto& presses) { return presses.param.name; });

}  // namespace

TEST_P(SmallPuzzles, AreWonByTheRightPresses) {
    const auto& [name, stage, objects, presses] = GetParam();
    SmallPuzzle game(stage, objects + R"(, { "name": "strap" })");
    for (const std::string& pressed : presses) {
        EXPECT_FALSE(game.IsWon());
        game.Press(Vec2(game.Find("intr_small/" + pressed).Position())).Wait(1).Settle();
        EXPECT_EQ(game.Find("intr_small").Children().back()->Name(), "strap") << "it lies over them all";
    }
    EXPECT_TRUE(game.IsWon());
}

// The second key is pressed while the first still works, the third as soon as it has.
TEST(Keys, CountInTheOrderInWhichTheyArePressed) {
    const auto key = [](const std::string& name, float x) {
        return Patch(name, {x, 0},
                     R"(, { "type": "InteractivePhoneClickObj", "_onClickSteps": [ { "WAITFORSECONDS": 0.5 } ] })");
    };
    SmallPuzzle game(
        R"({ "type": "InteractivePhone", "_allObjectsToClick": ["a", "b", "c"], "_winObjectsToClick": ["a", "b", "c"] })",
        key("a", -200) + "," + key("b", 0) + "," + key("c", 200));
    game.Press("a").Press("b").Point({200, 0});
    while (InputLock::Get().IsHeld()) game.Frames(1);
    game.Hold().Release().Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Tags, TradePlacesHoweverQuicklyTheyArePressed) {
    const auto& [name, stage, objects, presses] = Tags();
    SmallPuzzle game(stage, objects);
    game.Press("a").Press("b").Wait(1);
    EXPECT_NEAR(game.Find("a").Position().x, 0, 1);
}

TEST(Variants, AreDraggedToTheFieldThatAsks) {
    const auto& [name, stage, objects, presses] = Variants();
    SmallPuzzle game(stage, objects);
    const Vec2 answer{200, -50}, field{-200, 0};
    game.Press(field).Wait(1).Drag(answer, Vec2{0, 200}).Wait(1).Settle();
    EXPECT_FALSE(game.IsWon()) << "let go elsewhere";
    EXPECT_NEAR(game.Find("variants/yes").Position().x, answer.x, 1) << "it goes back";
    game.Drag(answer, field).Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Variants, LieInTheirPlacesForWhoLeftWhileOneFlewBack) {
    const auto& [name, stage, objects, presses] = Variants();
    SmallPuzzle game(stage, objects);
    const Vec2 answer{200, -50}, field{-200, 0};
    game.Press(field).Wait(1).Drag(answer, Vec2{0, 200});
    game.Reopen().Press(field).Wait(1);
    EXPECT_NEAR(game.Find("variants/yes").Position().x, answer.x, 1);
}

TEST(Signs, TakeNoPressesOnceTheyAreJoined) {
    SmallPuzzle game(
        R"({ "type": "Interactive::Connector::InteractiveConnector", "_winPairsIndexes": [0],
                          "_pairs": [ { "Part_1": "sun", "Part_2": "moon" }, { "Part_1": "hook", "Part_2": "fish", "Line": "line" } ] })",
        Patch("sun", {-200, 0}) + "," + Patch("moon", {200, 0}) + "," + Patch("hook", {-200, 200}) + "," +
            Patch("fish", {200, 200}) +
            R"(, { "name": "line", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })");
    const auto takesPresses = [&](const char* sign) { return game.PlaceToPress(game.Find(sign)).has_value(); };
    game.Tap("hook").Tap("fish").Wait(1);
    EXPECT_TRUE(!takesPresses("hook") && !takesPresses("fish") && takesPresses("sun"));
    EXPECT_TRUE(game.IsShown("intr_small/line"));
    game.Reopen();
    EXPECT_TRUE(!takesPresses("hook") && takesPresses("sun"));
    game.Tap("sun").Tap("moon").Wait(1);
    EXPECT_TRUE(game.IsWon() && !takesPresses("sun"));
}

// ---- turned

TEST(Discs, MayTurnByAnyAngle) {
    SmallPuzzle game(R"({ "type": "InteractiveCorrectCode", "_rotationAngle": 100,
                          "_clickObjects": [ { "_correctAngle": 180, "_clickObject": "a" } ] })",
                     Patch("a", {}, Unbound));
    for (int turns = 0; turns < 4; ++turns) game.Tap("a");
    EXPECT_NEAR(game.Find("a").LocalAngle(), 40, 1);
    game.Reopen();
    EXPECT_NEAR(game.Find("a").LocalAngle(), 40, 1) << "as it was left";
}

TEST(Discs, OpenThoughTheirStickKnowsNoWayOut) {
    const std::string disc = R"(, { "type": "ElementController", "_root": "ring", "_rightAngle": 90 })";
    SmallPuzzle game(
        R"({ "type": "InteractiveBreacking", "_elements": ["disc"], "_stickRoot": "stick", "_stickAngles": [0] })",
        Patch("disc", {}, disc, R"({ "name": "ring" })") + "," + Patch("stick", {0, -200}));
    game.Tap("disc").Wait(1);
    EXPECT_TRUE(game.Warned("_stickAngles[1]"));
    EXPECT_TRUE(game.IsWon());
}

TEST(Blurs, AreAsDenseAsTheyWereLaidOut) {
    Presses variants = Variants();
    variants.objects.replace(variants.objects.find("#00000000"), 9, "#8090a080");  // the first thing is the blur
    variants.objects.insert(variants.objects.find("\"Text\"") + 6, R"(, "_text": "smudged")");
    SmallPuzzle game(variants.stage, variants.objects);
    EXPECT_NEAR(game.Get<Image>("blur").GetColor().a, 0.5f, 0.01f);
    EXPECT_EQ(game.Get<Text>("word").GetText(), "smudged") << "until something is chosen";
}

TEST(ScalesOfATalk, AreSeenThoughTheyWaitedSwitchedOff) {
    SmallPuzzle game(R"({ "type": "DialogueInteractive", "_dialogName": "talk", "_winActionOnEnable": "/won_small",
                          "_defaultState": [1], "_maxValue": 1, "_scales": ["scale"] })",
                     R"({ "name": "scale", "active": false, "components": [ { "type": "UiRect" },
                          { "type": "DialogueInteractiveScale", "_images": ["mark"] } ], "children": [ )" +
                         Patch("mark", {}) + "] }");
    EXPECT_TRUE(game.IsShown("scale/mark"));
}

TEST(ScalesOfATalk, CountWhatIsSaidBeforeTheyAreSeen) {
    const std::string says = R"(, { "type": "Button", "OnClick": [
        { "target": "../scales:DialogueInteractive", "method": "UpdateState" } ] })";
    SmallPuzzle game(
        R"({ "type": "DialogueInteractive", "_dialogName": "another", "_winActionOnEnable": "/won_small" })",
        R"({ "name": "scales", "active": false, "components": [ { "type": "CanvasGroup" },
                          { "type": "DialogueInteractive", "_dialogName": "talk", "_defaultState": [1], "_maxValue": 3,
                            "_scales": ["scale"] } ], "children": [
                            { "name": "scale", "components": [ { "type": "DialogueInteractiveScale",
                              "_images": ["mark_*"] } ], "children": [ )" +
            Patch("mark_1", {}) + "," + Patch("mark_2", {}) + "," + Patch("mark_3", {}) + "] } ] }, " +
            Patch("answer", {0, -200}, says));
    SaverAdapter::SetInt("talk_interactive_1", 1);
    game.Tap("answer").Wait(0.5f);
    game.Find("scales").SetActive(true);
    game.Wait(0.5f);
    EXPECT_EQ(game.Get<Image>("scales/scale/mark_2").GetColor().a, 1);
    EXPECT_EQ(game.Get<Image>("scales/scale/mark_3").GetColor().a, 0);
}

TEST(Guests, AreOfferedChairsWhenTheyArePicked) {
    const Presses guests = Guests();
    SmallPuzzle game(guests.stage, guests.objects);
    EXPECT_FALSE(game.IsShown("of_a"));
    game.Tap("a");
    EXPECT_TRUE(game.IsShown("of_a"));
}

TEST(Guests, CanBeCarriedToTheirChairs) {
    const Presses guests = Guests();
    SmallPuzzle game(guests.stage, guests.objects);
    for (const char* guest : {"a", "b"}) {
        const Vec2 chair{guest[0] == 'a' ? -150.0f : 150.0f, 0};
        game.Drag(Vec2(game.Find(guest).Position()), chair).Wait(1).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(Torches, CutAHoleIntoTheDark) {
    SmallPuzzle game(
        R"({ "type": "TorchController", "_mask": "follows", "_darkness": "pitch_dark",
                          "_darknessHole": "follows/torch_hole" })",
        Patch("pitch_dark", {}) + R"(, { "name": "follows", "children": [)" + Patch("torch_hole", {}) + "] }");
    EXPECT_TRUE(game.Warned("has no stages")) << "it needs none";
    struct Holes : Painter {
        void Triangles(const Texture*, std::span<const Vertex>, std::span<const int>, Blend) override {}
        const Affine& ToPixels() const override { return toPixels; }
        void PushClip(const Box&) override {}
        void PopClip() override {}
        void EndLayer(float, Blend blend) override { count += blend == Blend::Erase; }
        Affine toPixels;
        int count = 0;
    } holes;
    for (const std::string name : {"pitch_dark", "torch_hole"})
        for (Component* component : game.Find(name).Components())
            if (auto* seen = dynamic_cast<Drawable*>(component); seen && seen->IsEnabled()) {
                EXPECT_EQ(name, "pitch_dark") << "a hole isn't seen itself";
                seen->Draw(holes);
            }
    EXPECT_EQ(holes.count, 1);
}

TEST_F(AuthoredPlace, IsTouchedByTorchlight) {
    AddAll("[" + Patch("coin", {}) + "," + Patch("pitch_dark", {}) + "," + Patch("torchlight", {}) + R"(,
        { "name": "torch", "components": [ { "type": "TorchController", "_mask": "../torchlight",
                                             "_light": "../torchlight", "_darkness": "../pitch_dark" } ] } ])");
    Wake();
    Input::Get().MovePointer(Input::Get().ToScreen({}));
    Wait(0.1f);
    EXPECT_EQ(Pointer::Get().HitAt({}), &Find("coin"));
}

TEST(Looks, MayWaitInAGroupUntilTheirTurn) {
    const std::string look = R"(, { "type": "InteractiveGazeClickObject" })";
    SmallPuzzle game(R"({ "type": "InteractiveGaze", "_turns": [
                            { "ClickObjects": ["kitten", "puppy"], "CorrectObject": "kitten" },
                            { "ClickObjects": ["later/owlet"], "CorrectObject": "later/owlet" } ] })",
                     Patch("kitten", {-100, 0}, look) + "," + Patch("puppy", {100, 0}, look) +
                         R"(, { "name": "later", "active": false, "children": [ )" + Patch("owlet", {0, 0}, look) +
                         "] }");
    game.Wait(1);
    game.Tap("kitten").Wait(1);
    game.Tap("owlet").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(Things, ArePickedNoMoreOnceTheyArePlaced) {
    SmallPuzzle game(R"({ "type": "InteractiveRequiredFlask", "_positions": ["shelf", "hook"], "_clickGroups": [
                            { "_item": "jug", "_itemFocus": "chosen_jug", "_correctPositionIndex": 0 },
                            { "_item": "coat", "_correctPositionIndex": 1 } ] })",
                     Patch("jug", {-100, -100}) + "," + Patch("coat", {100, -100}) + "," + Patch("shelf", {-100, 100}) +
                         "," + Patch("hook", {100, 100}) + Mark("chosen_jug"));
    game.Tap("jug");
    EXPECT_TRUE(game.IsShown("chosen_jug"));
    game.Tap("shelf").Tap("jug");
    EXPECT_FALSE(game.IsShown("chosen_jug"));
    game.Tap("coat").Tap("hook");
    EXPECT_TRUE(game.IsWon());
}

TEST(Rows, LeanAsTheyWereLaidOut) {
    const Presses pairs = Pairs();
    SmallPuzzle game(pairs.stage, R"({ "angle": 20, )" + pairs.objects.substr(1));
    for (const char* opened : {"first", "again"}) {
        EXPECT_NEAR(game.Find("intr_small/a").LocalAngle(), 20, 0.1f) << opened;
        game.Press(Vec2(game.Find("intr_small/a").Position())).Wait(1).Settle();
        const float turned = game.Find("one").Angle();
        game.Reopen();
        EXPECT_NEAR(std::remainder(game.Find("one").Angle() - turned, 360.0f), 0, 0.1f) << opened;
    }
}

// ---- carried

namespace {

// In a puzzle that nobody touches.
std::string Beside(const std::string& object) {
    return Patch("slot", {600, 300}, Touched(9, 9) + R"(, { "type": "DropZonePuzzle" })") + "," +
           Patch("piece", {-600, 300}, Touched(9, 9) + R"(, { "type": "DragObjectPuzzle" })") + "," + object;
}
const std::string Untouched = R"({ "type": "InteractivePuzzle", "_puzzlePices": ["piece"], "_puzzleSlots": ["slot"] })";

}  // namespace

// Its buttons can't be pressed yet, and the bars on them wait switched off. A tip explains them first.
TEST(Choices, BeginWithTheirCountdown) {
    const std::string bar =
        R"({ "name": "time", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
    const std::string button = R"(, { "type": "Button", "_interactable": false })";
    SmallPuzzle game(Untouched,
                     Beside(R"({ "active": false, )" +
                            Patch("choice", {}, R"(, { "type": "CanvasGroup" }, { "type": "ChoiceController",
        "_choices": [ {}, {} ], "_canvasGroup": ".", "_progressBars": ["go/time", "stay/time"] })",
                                  Patch("go", {-100, 0}, button, bar) + "," + Patch("stay", {100, 0}, button, bar))
                                .substr(1)),
                     Play::Player::New);
    game.HearOut().Find("intr_small/choice").SetActive(true);
    game.Wait(2);
    EXPECT_TRUE(game.Warned("does not contain 'choice' event"));
    EXPECT_TRUE(game.IsShown("go/time"));
    EXPECT_EQ(game.Get<Image>("go/time").FillAmount(), 0);
    game.Press("box/accept").Wait(2);
    EXPECT_GT(game.Get<Image>("go/time").FillAmount(), 0);
    game.Press("choice/go").Wait(1);
    EXPECT_FALSE(game.IsShown("intr_small/choice"));
}

// The looks of each choice lie there on top of each other.
TEST(Choices, HaveOneLookEach) {
    const std::string looks = R"({ "name": "chosen" }, { "name": "seen" }, { "name": "unseen", "active": false })";
    SmallPuzzle game(Untouched, Beside(Patch("wall", {}, R"(, { "type": "ChoicesChamber", "_elements": ["go"] })",
                                             Patch("go", {}, R"(, { "type": "ChoiceElementView", "_Chosen": "chosen",
        "_Seen": "seen", "_Unseen": "unseen", "ChoiceSaverKey": "went" })",
                                                   looks))));
    EXPECT_TRUE(game.Find("go/unseen").IsActive());
    EXPECT_FALSE(game.Find("go/chosen").IsActive() || game.Find("go/seen").IsActive());
}

// Those of another level may still be open, and lie in the same place.
TEST(Choices, AreThoseOfTheLevelThatIsPressed) {
    const auto button = [](const std::string& level, float x) {
        return Patch("level_" + level, {x, 0},
                     R"(, { "type": "Button", "OnClick": [
                         { "target": "..:ChoicesLevels", "method": "OnLevelClick", "argument": )" +
                         level + " } ] }");
    };
    SmallPuzzle game(Untouched,
                     Beside(Patch("view_0", {}) + "," + Patch("view_1", {}) + "," +
                            Patch("levels", {0, 200}, R"(, { "type": "ChoicesLevels", "_levelUI": ["../view_*"] })",
                                  button("0", -200) + "," + button("1", 200))));
    for (const std::string level : {"1", "0", "1"}) {
        game.Tap("levels/level_" + level);
        EXPECT_EQ(Pointer::Get().HitAt({0, 0}), &game.Find("view_" + level));
    }
}

TEST(Clothes, MayBelongNowhere) {
    const auto item = [](const std::string& name, float y, const std::string& target) {
        return R"({ "scale": 1.5, )" +
               Patch(name, {-200, y},
                     R"(, { "type": "Interactives::DragDropToSlot::InteractiveDragDropItem", "_targetRect": ")" +
                         target + R"(" })")
                   .substr(1);
    };
    SmallPuzzle game(R"({ "type": "Interactives::DragDropToSlot::InteractiveDragDrop", "_items": ["hat", "fish"],
                          "_figure": "doubts", "_incorrect": "doubts", "_slots": [ { "Slot": "head", "Item": "hat" } ] })",
                     R"({ "scale": 2, )" + Patch("head", {200, 0}).substr(1) + "," + Patch("bin", {200, 200}) + "," +
                         item("hat", 0, "../head") + "," + item("fish", 200, "../bin") +
                         R"(, { "name": "doubts", "components": [ { "type": "CanvasGroup" } ] }, { "name": "strap" })");
    game.Wait(1).Drag(Vec2(-200, 200), Vec2(200, 200)).Wait(0.4f);
    EXPECT_GT(game.Get<CanvasGroup>("doubts").Alpha(), 0.5f);
    game.Settle();
    EXPECT_EQ(Vec2(game.Find("fish").Position()), Vec2(-200, 200));
    EXPECT_EQ(game.Find("fish").LocalScale().x, 1.5f);
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.5f);
    EXPECT_EQ(game.Find("hat").LocalScale().x, 1.5f) << "its own size";
    EXPECT_EQ(game.Find("intr_small").Children().back()->Name(), "strap") << "it lies over them all";
    game.Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(HiddenPictures, AreFoundAsLargeAsTheyWereLaidOut) {
    SmallPuzzle game(
        R"({ "type": "InteractiveDragAndHold", "_mask": "spot", "_dragObject": "hand", "_shadowObject": "spot/shade",
             "_areasToHold": ["sheet/area"], "_waitOverZoneTime": 0.5 })",
        R"({ "active": false, )" +
            Patch("spot", {}, "", R"({ "name": "shade", "components": [ { "type": "UiRect" } ] })").substr(1) + "," +
            Patch("hand", {}, Touched(20, 20)) + R"(, { "name": "sheet", "scale": 0.5, "children": [ )" +
            Patch("area", {200, 0}, Touched(80) + R"(, { "type": "InteractiveDragAndHoldArea" })",
                  R"({ "name": "ink", "active": false, "components": [ { "type": "UiRect" },
                       { "type": "Image", "_color": "#ff8800" } ] })") +
            "] }");
    game.Point({100, 0}).Hold().Wait(1).Release();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("shade/ink"));
    EXPECT_FALSE(game.Get<Image>("spot").IsEnabled());
    EXPECT_EQ(game.Find("shade/ink").LocalScale().x, 0.5f);
    EXPECT_EQ(game.Get<Tintable>("shade/ink").GetColor(), Color(1, 0x88 / 255.0f, 0));
}
