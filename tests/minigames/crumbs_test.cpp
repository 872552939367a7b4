#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Crumbs, LeadToTheKennelWhenEachDoesWhatItCan) {
    MiniGame game("mg_crumbs");
    const auto clear = [&](const char* who, const char* spot, const char* action) {
        game.Press(who).Press(spot).Settle().Press(action).Settle();
        EXPECT_FALSE(game.IsShown("trail/window"));
    };
    game.Wait(0.5f).Screenshot("crumbs_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("spot_3"))) << "the gate is closed";
    const std::string start = game.Saved();
    game.Press("spot_2").Wait(0.7f).Screenshot("crumbs_2_gate").Press("action_1").Settle();
    EXPECT_TRUE(game.IsShown("trail/window")) << "dogs can't fly";
    game.Press("trail/window/close").Settle();
    EXPECT_FALSE(game.IsShown("trail/window"));
    EXPECT_EQ(game.Saved(), start);

    clear("owl", "spot_2", "action_1");
    clear("dog", "spot_4", "action_1");
    clear("mouse", "spot_6", "action_1");
    game.Screenshot("crumbs_3_half").Restart();
    game.Press("dog").Press("spot_8").Settle().Press("action_3").Wait(1);
    EXPECT_TRUE(game.IsShown("sleeps_on")) << "barked at";
    game.Screenshot("crumbs_4_barked_at").Press("trail/window/close").Settle();
    clear("mouse", "spot_8", "action_2");
    clear("dog", "spot_10", "action_2");
    game.Press("owl")
        .Press("spot_12")
        .Settle()
        .Wait(0.5f)
        .Press("action_2")
        .Wait(1)
        .Screenshot("crumbs_5_tunnel")
        .Settle();
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("crumbs_6_open").Press("board/dog").Press("spot_13").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("crumbs_7_won");
}

// A boulder on the trail, which an action list breaks in the close view.
TEST(ClearedTrail, IsBlockedAgainAfterAReset) {
    const auto spot = [](const std::string& name, int x, const std::string& obstacle) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "EmptyGraphic" }, { "type": "MgFollowTracesSpot")" +
               obstacle + " } ] },";
    };
    const auto button = [](const std::string& name, int x, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, -200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "EmptyGraphic" }, )" +
               more + " } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgFollowTracesStageController", "_spots": ["first", "second", "third"], "_actors": ["walker"], "_window": "close_view" } ], "children": [)" +
        spot("first", -300, "") +
        spot(
            "second", 0,
            R"(, "_spotViewForWindow": "../rocks", "_removeObstacleAnimation": "../stone", "_correctActor": "../walker")") +
        spot("third", 300, "") +
        button("walker", -300,
               R"({ "type": "MgFollowTracesActor", "_actionIcons": ["art/minigames/four_hands/cell"])") +
        R"(,
        { "name": "stone", "components": [ { "type": "CanvasGroup" }, { "type": "ClipPlayer", "_clips": ["clips/fades_away"] } ] },
        { "name": "rocks", "components": [ { "type": "MgFollowTracesView" },
            { "type": "ActionList", "_actionSteps": [ { "REMOVEFROMLOCATION": "/game/stage/rocks/boulder" } ] } ], "children": [ { "name": "boulder" } ] },
        { "name": "close_view", "active": false, "components": [ { "type": "CanvasGroup" },
            { "type": "MgFollowTracesSpotWindow", "_canvasGroup": ".", "_closeBtn": "leave", "_actions": [ { "Button": "strike" }, { "Button": "shout" } ],
              "_incorrectClickSteps": [ { "PUTONLOCATION": "/game/stage/echo" } ] } ], "children": [)" +
        button("leave", 300, R"({ "type": "PointerEventsHandler")") + "," +
        button("strike", 100, R"({ "type": "PointerEventsHandler")") + "," +
        button("shout", -100, R"({ "type": "PointerEventsHandler")") +
        R"( ] }, { "name": "echo", "active": false } ] } ])");
    for (const bool isReset : {false, true}) {
        if (isReset) game.Reset();
        EXPECT_FALSE(game.IsShown("rocks"));
        EXPECT_EQ(game.Find("stone").Get<CanvasGroup>()->Alpha(), 1);
        game.Press("second").Settle().Wait(0.6f);
        EXPECT_TRUE(game.IsShown("boulder"));
        EXPECT_FALSE(game.IsShown("echo"));
        game.Press("shout").Settle();
        EXPECT_TRUE(game.IsShown("echo"));
        game.Press("strike").Settle().Wait(0.6f);
        EXPECT_EQ(game.Find("walker").Position().x, 0);
        EXPECT_EQ(game.Find("stone").Get<CanvasGroup>()->Alpha(), 0);
    }
    game.Press("third").Settle().Wait(0.3f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyCrumbs, CanBeWonInAPlainScene) {
    SmallGame game(Stage(
        R"({ "type": "MgFollowTracesStageController", "_spots": ["start", "end"], "_actors": ["dog"], "_window": "window" })",
        Picture("start", {-200, 0}, R"({ "type": "MgFollowTracesSpot" })") + "," +
            Picture("end", {200, 0}, R"({ "type": "MgFollowTracesSpot", "_spotViewForWindow": "cat",
                                          "_correctActor": "../dog", "_removeObstacleAnimation": "../rock" })",
                    Picture("cat", {})) +
            "," + Picture("rock", {200, 0}, R"({ "type": "Animator", "_clips": ["clips/fades_away"] })") + "," +
            Picture("dog", {-200, 80}, R"({ "type": "MgFollowTracesActor", "_actionIcons": ["art/ui/glow"] })") + "," +
            Thing("window", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" },
                               { "type": "MgFollowTracesSpotWindow", "_canvasGroup": ".", "_closeBtn": "close",
                                 "_actions": [ { "Button": "bark", "Icon": "bark/icon" } ], "_spotViewRoot": "frame" })",
                  Thing("frame", {}, "") + "," + Picture("close", {0, 200}, Listens) + "," +
                      Picture("bark", {0, -200}, Listens, Picture("icon", {})))));
    game.WinBy({"end", "bark"});
}

TEST(AnyCrumbs, MayLieOnATrailThatIsSmallerThanTheDog) {
    const std::string kind = R"({ "type": "MgFollowTraces)", spot = kind + R"(Spot" })";
    SmallGame game(
        Stage(kind + R"(StageController", "_spots": ["hill/spot_*"], "_actors": ["dog"], "_window": "window" })",
              R"({ "name": "hill", "scale": 0.5, "children": [ )" + Picture("spot_1", {-200, 0}, spot) + "," +
                  Picture("spot_2", {}, spot) + "," + Picture("spot_3", {200, 0}, spot) + "] }," +
                  Picture("dog", {-100, 80}, kind + R"(Actor" })") + "," +
                  Picture("window", {0, 2000}, kind + R"(SpotWindow", "_closeBtn": "." })")));
    game.Press("spot_2").Wait(1);
    EXPECT_EQ(Vec2(game.Find("dog").Position()), Vec2(0, 80));
}
