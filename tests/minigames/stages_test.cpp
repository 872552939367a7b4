#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

// They would be won at once, and nobody would know why.
TEST(Stages, SayWhatTheyLackIfNothingIsToBeDone) {
    SmallGame game(Stage(R"({ "type": "MgFloormosaicStage" })", ""));
    EXPECT_TRUE(
        game.Warned("is solved before it is played; MgFloormosaicStage of mg_tin_hearts:game/stage has no _items"));
}

TEST(Stages, StaySkippedIfTheGameIsClosedAtThatMoment) {
    SmallGame game(
        Stage(R"({ "type": "MgCCTVRecordingStage", "_tiles": ["left", "right"], "_tilesDefaultIndexes": [1, 0] })",
              Picture("left", {-100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                  Picture("right", {100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })")),
        "MgSingleStageManager");
    const std::string start = game.Saved();
    game.Manager().SkipMg();
    game.Frames(2);
    game.CloseAndReopen().Wait(2);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Saved().size(), start.size()) << "only its state, as ever";
}

// No skip would solve it once more: the board would wait, locked, for a win that has been.
TEST(Stages, GoOnAtOnceIfTheGameIsClosedWhenASkipHasJustSolvedOne) {
    MiniGame game("mg_mole");
    game.Manager().SkipMg();
    game.Until("he has come home", [&] { return !game.Manager().StageControllers().front()->IsUnderWay(); });
    game.Reopen().Wait(2);
    EXPECT_FALSE(game.IsShown("breakfast"));
}

// The second board lies over the first.
TEST(Stages, WaitUnseenForTheirFadingIn) {
    const auto stage = [](const std::string& name) {
        return Thing(
            name, {},
            R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgPursuitStage", "_puzzles": ["field/piece"], "_startRotations": [1], "_puzzleField": "field", "_fader": "cover" })",
            Thing("field", {}, R"({ "type": "UiRect" })", Picture("piece", {}, R"({ "type": "MgPursuitPuzzle" })")) +
                "," + Picture("cover", {}, R"({ "type": "CanvasGroup" })"));
    };
    SmallGame game("[" + stage("stage_1") + "," + stage("stage_2") + "]");
    game.Wait(0.6f);
    EXPECT_TRUE(game.IsShown("stage_1/field/piece"));
    const auto& second = *game.Find("stage_2").Get<CanvasGroup>();
    EXPECT_EQ(second.Alpha(), 0);
    game.Manager().SkipMg();
    game.Wait(5).Settle();
    EXPECT_EQ(second.Alpha(), 1);
}

TEST(Restarts, TakeBackTheStepsOfAllStages) {
    const auto trap = [](const std::string& name, const std::string& more) {
        return Thing(name, {},
                     R"({ "type": "CanvasGroup" }, { "type": "MG::Traps::MgTrapDragDropStage", "_speed": 2000,
                          "_dragables": [ { "Dragable": "net", "Zones": [ { "Zone": "path", "OnCorrectDropSteps": [ {
                          "PUTONLOCATION": "laid" } ] }, { "Zone": "door" } ] } ], )" +
                         more + "}",
                     Picture("path", {-200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
                         Picture("door", {200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
                         Picture("net", {0, -200}, Area + R"(, { "type": "MG::Traps::MgTrapsDragable" })") + "," +
                         Off(Picture("laid", {0, 200})));
    };
    SmallGame game("[" + trap("evening", R"("_endTasks": [ { "type": "MgStageTaskFade", "_canvasGroup": "." },
                                         { "type": "MgStageTaskSteps", "_steps": [ { "REMOVEFROMLOCATION": "." } ] } ])") +
                       "," + trap("night", R"("_beginTasks": [ { "type": "MgStageTaskSteps", "_steps": [
                                              { "PUTONLOCATION": "../moon" } ] } ])") +
                       "," + Off(Picture("moon", {0, 200})) + "]",
                   "MgStagedManagerResettable");
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Settle();
    game.Drag(Vec2(0, -200), Vec2(200, 0)).Wait(2);
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Settle();
    EXPECT_TRUE(game.IsShown("night/laid"));
    EXPECT_TRUE(game.IsShown("moon"));
    game.Reset().Wait(1);
    EXPECT_FALSE(game.IsShown("night/laid"));
    EXPECT_FALSE(game.IsShown("moon"));
    EXPECT_TRUE(game.IsShown("evening/net"));
    EXPECT_FALSE(game.IsShown("evening/laid"));
}

// However the former stages were solved, a skip included.
TEST(Restarts, BeginWithTheFirstStageUnsolved) {
    const auto picture = [](const std::string& name) {
        return Thing(name, {},
                     R"({ "type": "MgCCTVRecordingStage", "_tiles": ["left", "right"], "_tilesDefaultIndexes": [1, 0],
                          "_stageCompleteSteps": [ { "PUTONLOCATION": "lamp" } ] })",
                     Picture("left", {-100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                         Picture("right", {100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                         Off(Picture("lamp", {0, 200})));
    };
    SmallGame game("[" +
                       Thing("bolts", {}, R"({ "type": "MmgBreakinglockStage", "_objects": ["bolt"], "_target": "bolt",
                                               "_winPosition": "far" })",
                             Picture("far", {300, 0}) + "," +
                                 Picture("bolt", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] },
                                                          { "type": "Body2D" }, { "type": "MmgBreakinglockObject" })")) +
                       "," + picture("day") + "," + Off(picture("night")) + "]",
                   "MgStagedManagerResettable");
    game.Skip().Wait(1);
    game.Skip().Wait(1);
    EXPECT_TRUE(game.IsShown("day/lamp"));
    EXPECT_TRUE(game.IsShown("night"));
    game.Reset().Wait(1);
    EXPECT_FALSE(game.IsShown("day/lamp"));
    EXPECT_FALSE(game.IsShown("night")) << "it waits again";
    EXPECT_NE(game.Saved().find(R"("CurrentStageIndex":0)"), std::string::npos) << game.Saved();
}

// No task has faded it, so none takes that back.
TEST(Restarts, ShowABoardThatWentByItself) {
    const auto bell = [](const std::string& name) {
        const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
        return Thing(name, {}, kind + R"(Stage", "_clicksInTheRightOrder": [ { "ObjToClick": "bell" } ] })",
                     Picture("bell", {}, kind + R"(Object" })"));
    };
    const std::string kind = R"({ "type": "MgStoryOfSorrow)";
    SmallGame game("[" + bell("day") + "," +
                       Thing("stair", {}, kind + R"(Stage", "_groups": [ { "_item": "doll" } ], "_slots": ["step"] })",
                             Picture("step", {200, 0}, kind + R"(Slot" })") + "," +
                                 Picture("doll", {-200, 0}, kind + R"(Item" })")) +
                       "," + bell("night") + "]",
                   "MgStagedManagerResettable");
    game.Skip().Wait(1);
    game.Skip().Wait(1);
    game.Reset().Wait(1);
    game.Skip().Wait(1);
    EXPECT_TRUE(game.IsShown("stair/doll"));
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("stair/doll")), 1);
}

TEST(Restarts, DoWhatTheResetOfAStageDoes) {
    const std::string kind = "Cleansingsnakesandyourself";
    SmallGame game(Stage(R"({ "type": "MG::)" + kind + "::Mmg" + kind + R"(Stage", "_clickObject)" + kind +
                             R"(s": ["box"], "_resetSteps": [ { "PUTONLOCATION": "flag" } ] })",
                         Picture("box", {}, R"({ "type": "MG::)" + kind + "::ClickObject" + kind + R"(" })") + "," +
                             Off(Picture("flag", {0, 200}))),
                   "MgStagedManagerResettable");
    EXPECT_FALSE(game.IsShown("flag"));
    EXPECT_TRUE(game.Reset().IsShown("flag"));
}

TEST(Stages, ThatFadeInMayAlsoWaitForABeginTask) {
    SmallGame game(Stage(R"({ "type": "MmgBarbedwireStage", "Wires": ["strand"], "_beginTasks": [
                              { "type": "MgStageTaskSetActive", "_target": ".", "_isActive": true } ] })",
                         Thing("strand", {}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["cut"] })",
                               Picture("cut", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })"))));
    game.Wait(1).Press("strand/cut").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// Stages of a later block may wait switched off, and those of a former one are gone if they went by themselves.
TEST(Stages, OfABlockAreSeenInTheirTurn) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    const auto clicks = [&](const std::string& name) {
        return Thing(name, {}, kind + R"(Stage", "_clicksInTheRightOrder": [ { "ObjToClick": "bell" } ] })",
                     Picture("bell", {}, kind + R"(Object" })"));
    };
    SmallGame game("[" + clicks("day") + "," + Off(clicks("night")) + "]",
                   R"({ "type": "MgParallelStagedManager", "_parallelStagesBlocks": [
                        { "_parallelStagesLines": [ { "_stageControllers": ["day"] } ] },
                        { "_parallelStagesLines": [ { "_stageControllers": ["night"] } ] } ] })");
    game.Wait(0.5f);
    EXPECT_FALSE(game.IsShown("night"));
    game.Press("day/bell").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("night"));
    game.Press("night/bell").Wait(0.5f);
}
