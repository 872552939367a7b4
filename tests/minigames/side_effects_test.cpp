#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <utility>

TEST(SideEffects, EachRemedyBringsTheNextUntilAPillHolds) {
    MiniGame game("mg_side_effects");
    game.Screenshot("side_effects_1_start").Screenshot("side_effects_1_start_phone", 1707, 768);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("salts")), 0) << "the pill has to wait";
    const std::string start = game.Saved();
    game.Press("pepper").Settle();
    EXPECT_TRUE(game.IsShown("look_1"));
    game.Press("lemon").Settle();
    EXPECT_EQ(game.Saved(), start) << "he is frozen again";
    EXPECT_TRUE(game.IsShown("look_0") && game.IsShown("pepper") && game.IsShown("lemon"));

    int look = 0;
    for (const char* remedy : {"pepper", "bucket", "scissors", "hat", "carrot"}) {
        if (look == 2) game.Restart();
        game.Press(remedy).Wait(1.3f).Screenshot("side_effects_2_look_" + std::to_string(++look)).Settle();
    }
    game.Wait(1).Settle().Screenshot("side_effects_3_pill");
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("patient")), 0);
    const std::pair<const char*, const char*> moves[] = {
        {"cell_4_1", "cell_5_0"}, {"cell_2_2", "cell_4_1"}, {"cell_3_1", "cell_1_1"}, {"cell_2_1", "cell_3_1"},
        {"cell_4_0", "cell_2_1"}, {"cell_5_1", "cell_4_2"}, {"cell_1_0", "cell_5_1"}};
    for (const auto& [from, to] : moves) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(from, to).Settle();
    }
    game.Screenshot("side_effects_4_won");
    EXPECT_TRUE(game.IsWon());
}

namespace {

// Something to press, a bottle to be put on a shelf, and something else to press. Each lights its lamp.
class ThreeTriggers : public SmallGame {
public:
    explicit ThreeTriggers(const std::string& rules)
        : SmallGame(
              R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
            { "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["button", "shelf", "bell"], "_winEvent": "prize", )" +
              rules + R"( } ], "children": [
            { "name": "button", "at": [-400, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
                { "type": "ClickZone", "_actionSteps": [ { "PUTONLOCATION": "/game/stage/lamp_1" } ] } ] },
            { "name": "shelf", "at": [0, 0], "components": [ { "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true },
                { "type": "DropZone", "_objectToWaitingFor": "../bottle", "_actionSteps": [ { "PUTONLOCATION": "/game/stage/lamp_2" } ] } ] },
            { "name": "bell", "at": [400, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
                { "type": "ClickZone", "_actionSteps": [ { "PUTONLOCATION": "/game/stage/lamp_3" } ] } ] },
            { "name": "bottle", "at": [0, 200], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" },
                { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "DragObject" } ] },
            { "name": "lamp_1", "active": false }, { "name": "lamp_2", "active": false }, { "name": "lamp_3", "active": false },
            { "name": "prize", "active": false }
        ] } ])") {}

    ThreeTriggers& Do(int trigger) {
        if (trigger == 2)
            Drag("bottle", "shelf");
        else
            Press(trigger == 1 ? "button" : "bell");
        Settle().Wait(1.5f);
        return *this;
    }
    std::string Lamps() const {
        std::string lit;
        for (const char* lamp : {"1", "2", "3"})
            if (IsShown(std::string("lamp_") + lamp)) lit += lamp;
        return lit;
    }
};

}  // namespace

TEST(PotionStage, ResetsAtOnceWhereTheOrderIsStrict) {
    ThreeTriggers game(R"("_resetOnWrongAction": true)");
    EXPECT_EQ(game.Do(1).Lamps(), "1");
    EXPECT_EQ(game.Do(3).Lamps(), "") << "the second one is missing";
    EXPECT_FALSE(game.IsShown("prize"));
    game.Do(1).Do(2).CloseAndReopen();
    EXPECT_EQ(game.Lamps(), "12");
    game.Do(3);
    EXPECT_TRUE(game.IsShown("prize") && game.IsWon());
}

TEST(PotionStage, ElseAsksOnlyAtTheLastOne) {
    ThreeTriggers game(R"("_loseSteps": [ { "WAITFORSECONDS": 0.2 } ])");
    EXPECT_EQ(game.Do(2).Lamps(), "2");
    EXPECT_EQ(game.Do(3).Lamps(), "") << "the first one is missing";
    game.Do(2).Do(1);
    EXPECT_FALSE(game.IsWon());
    game.Do(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(PotionStage, MayAskAtOthers) {
    ThreeTriggers game(R"("_eventsAfterShouldCheck": ["shelf"])");
    EXPECT_EQ(game.Do(2).Lamps(), "") << "it needs the first one";
    EXPECT_EQ(game.Do(1).Lamps(), "1");
    game.Skip().Wait(1);
    EXPECT_EQ(game.Lamps(), "123") << "a skip does the rest";
    EXPECT_TRUE(game.IsWon());
}

TEST(PotionStage, DoesWhatIsOnFromTheStartOnceItBegins) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["drip", "button"], "_resetOnWrongAction": true } ], "children": [
        { "name": "drip", "components": [ { "type": "EnableZone", "_actionSteps": [ { "PUTONLOCATION": "/game/stage/drop" } ] } ] },
        { "name": "drop", "active": false },
        { "name": "button", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "ClickZone" } ] }
    ] } ])");
    EXPECT_TRUE(game.IsShown("drop"));
    game.Reset().Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("drop")) << "it happens again";
    game.CloseAndReopen().Press("button").Settle().Wait(1);
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(PotionStage, GoesByWhatWasDoneFirstAndNotByWhatEndsFirst) {
    const auto button = [](const std::string& name, int x, const std::string& seconds) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
            { "type": "ClickZone", "_actionSteps": [ { "WAITFORSECONDS": )" +
               seconds + " } ] } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["slow", "quick", "last"], "_resetOnWrongAction": true } ],
        "children": [)" +
        button("slow", -300, "1") + "," + button("quick", 0, "0.1") + "," + button("last", 300, "0.1") + "] } ]");
    game.Press("slow").Press("last").Wait(2).Settle();
    EXPECT_EQ(game.Saved().find("true"), std::string::npos) << "one was left out";
    game.Press("slow").Press("quick").Wait(2).Settle();
    game.Press("last").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(PotionStage, IsOnlySeenWhileItIsItsTurn) {
    const auto stage = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
            { "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["button"] } ], "children": [
            { "name": "button", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "ClickZone" } ] } ] })";
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]",
                   R"({ "type": "MgPotions", "_stages": ["first", "second"] })");
    EXPECT_TRUE(game.IsShown("first") && !game.IsShown("second"));
    game.Press("first/button").Settle().Wait(1);
    EXPECT_TRUE(!game.IsShown("first") && game.IsShown("second"));
    game.CloseAndReopen();
    EXPECT_TRUE(!game.IsShown("first") && game.IsShown("second"));
    game.Press("second/button").Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// The second stage waits switched off.
TEST(AnySideEffects, CanBeWonInAPlainScene) {
    const auto remedy = [](const std::string& name, float x) {
        return R"("components": [ { "type": "MgAntidotepreparationPotionStage", "_rightOrder": [")" + name +
               R"("] } ], "children": [)" + Picture(name, {x, 0}, R"({ "type": "ClickZone" })") + "]";
    };
    SmallGame game(R"([ { "name": "morning", )" + remedy("pill", -100) +
                   R"( }, { "name": "evening", "active": false, )" + remedy("drops", 100) + " } ]");
    game.WinBy({"pill", "drops"});
}

// None of them takes part in the order, and no steps of the scene take anything back.
TEST(AnySideEffects, AreGoneAfterAReset) {
    SmallGame game(Stage(R"({ "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["cure"] })",
                         Picture("cure", {-200, 0}, R"({ "type": "ClickZone" })") + "," +
                             Picture("lemon", {200, 0},
                                     R"({ "type": "ClickZone", "_actionSteps": [ { "PUTONLOCATION": "../face" } ] })") +
                             "," + Off(Picture("face", {0, 200}))));
    game.Press("lemon").Settle();
    EXPECT_TRUE(game.IsShown("face"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("face"));
}
