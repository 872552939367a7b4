#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Give(MiniGame& game, int guest, int slippers, const std::string& stage = "stage_1") {
    for (int i = 0; i < slippers; ++i) game.Press(stage + "/give_" + std::to_string(guest));
}

// Its parts show that they are right, and take it back when another one was wrong.
const char* const FittedLock =
    R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Lockfitting::MmgLockfittingStage", "_bulbsParents": ["row_1", "row_2"], "_winState": [0, 1], "_checkwinWaitTime": 0.5,
          "_checkWinSteps": [ { "WAITFORSECONDS": 0.5 } ], "_failCheckWinSteps": [ { "PUTONLOCATION": "shut" } ],
          "_winStepsForEachPart": [ { "Steps": [ { "PUTONLOCATION": "right" } ] } ], "_failStepsForEachPart": [ { "Steps": [ { "REMOVEFROMLOCATION": "right" } ] } ] } ], "children": [
        { "name": "right", "active": false }, { "name": "shut", "active": false },
        { "name": "row_1", "children": [ { "name": "bulb", "components": [ { "type": "Image", "_sprite": "art/ui/glow", "_isRaycastTarget": false } ] } ] },
        { "name": "row_2", "children": [ { "name": "bulb", "components": [ { "type": "Image", "_sprite": "art/ui/glow", "_isRaycastTarget": false } ] } ] },
        { "name": "more", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Lockfitting::MmgLockfittingStage", "method": "OnRightButtonClick", "argument": 1 } ] } ] },
        { "name": "open", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Lockfitting::MmgLockfittingStage", "method": "OnTryOpenClick" } ] } ] }
    ] } ])";

}  // namespace

TEST(Slippers, OneForEachFoot) {
    MiniGame game("mg_slippers");
    Give(game, 1, 4);
    Give(game, 3, 3);
    game.Restart();
    Give(game, 4, 1);
    game.Press("stage_1/take_3").Screenshot("slippers_1_given");
    EXPECT_FALSE(game.IsWon()) << "nobody has rung";
    game.Press("stage_1/ring").Wait(3.2f).Screenshot("slippers_2_rung").Settle();
    EXPECT_FALSE(game.IsWon());
    Give(game, 1, 1, "stage_2");
    Give(game, 3, 4, "stage_2");
    Give(game, 4, 2, "stage_2");
    game.Wait(0.5f)
        .Screenshot("slippers_4_late")
        .Press("stage_2/ring")
        .Wait(5.4f)
        .Screenshot("slippers_4_come_in")
        .Settle();
    EXPECT_FALSE(game.IsWon());
    EXPECT_EQ(game.Get<CanvasGroup>("stage_2").Alpha(), 0) << "its guests have gone, with their slippers";
    Give(game, 1, 2, "stage_3");
    Give(game, 2, 4, "stage_3");
    Give(game, 3, 1, "stage_3");
    game.Wait(0.5f).Screenshot("slippers_5_dressed_up").Press("stage_3/ring").Settle();
    game.Screenshot("slippers_6_come_in");
    EXPECT_TRUE(game.IsWon());
}

TEST(Slippers, AreAllGivenBackIfAFlamingoHasOnlyOne) {
    MiniGame game("mg_slippers");
    const std::string start = game.Saved();
    Give(game, 1, 9);  // there are no more than five
    game.Press("stage_1/take_1");
    Give(game, 3, 1);
    Give(game, 4, 1);
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/ring").Wait(2).Screenshot("slippers_3_wrong").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

TEST(Slippers, AreAllGivenOutByASkip) {
    for (const int givenBefore : {0, 1}) {
        MiniGame game("mg_slippers");
        Give(game, 1, givenBefore);
        game.Manager().SkipMg();
        game.Wait(0.5f);
        EXPECT_EQ(game.Get<Tintable>("stage_1/row_1/slipper_4").GetColor().a, 1) << givenBefore;
    }
}

TEST(FittedLock, TakesBackWhatItHasShown) {
    SmallGame game(FittedLock);
    game.Press("stage/open").Wait(0.7f);
    EXPECT_TRUE(game.IsShown("stage/right"));
    game.Settle();
    EXPECT_TRUE(game.IsShown("stage/shut"));
    EXPECT_FALSE(game.IsShown("stage/right"));
    game.Press("stage/more").Press("stage/open").Settle();
    EXPECT_TRUE(game.IsShown("stage/right"));
    EXPECT_TRUE(game.IsWon());
}

TEST(FittedLock, IsTriedByASkip) {
    SmallGame game(FittedLock);
    game.Manager().SkipMg();
    game.Wait(0.3f);
    EXPECT_EQ(game.Get<Tintable>("stage/row_2/bulb").GetColor().a, 1);
    EXPECT_FALSE(game.IsShown("stage/right")) << "it is only just tried";
    game.Settle();
    EXPECT_TRUE(game.IsShown("stage/right"));
    EXPECT_TRUE(game.IsWon());
}

TEST(FittedLock, KeepsThePicturesOfItsBulbs) {
    SmallGame game(FittedLock);
    EXPECT_TRUE(game.Find("stage/row_2/bulb").Need<Image>().GetSprite());
    game.Press("stage/open").Settle();  // in vain
    EXPECT_TRUE(game.Find("stage/row_2/bulb").Need<Image>().GetSprite());
}

// The right part has shown it, but nobody has come to know of it.
TEST(AnySlippers, HaveFailedIfTheirTrialIsBrokenOff) {
    const std::string stage = "MG::Lockfitting::MmgLockfittingStage";
    SmallGame game(Stage(R"({ "type": ")" + stage + R"(", "_bulbsParents": ["first", "last"], "_winState": [0, 1],
                                       "_winStepsForEachPart": [ { "Steps": [ { "PUTONLOCATION": "lid" } ] } ],
                                       "_failStepsForEachPart": [ { "Steps": [ { "REMOVEFROMLOCATION": "lid" } ] } ] })",
                         Thing("first", {}, "") + "," + Thing("last", {}, "", Picture("bulb", {})) + "," +
                             Picture("more", {200, 0}, Bound(stage, "OnRightButtonClick", "1")) + "," +
                             Picture("try", {0, 100}, Bound(stage, "OnTryOpenClick")) +
                             R"(, { "name": "lid", "active": false })"));
    game.Press("try").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lid"));
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("lid"));

    game.Press("more").Press("try").Settle();
    EXPECT_TRUE(game.IsWon());
    game.CloseAndReopen();
    EXPECT_TRUE(game.IsShown("lid")) << "it is open for good";
}

TEST(AnySlippers, TakeBackWhatAVainTrialHasShown) {
    const std::string stage = "MG::Lockfitting::MmgLockfittingStage";
    SmallGame game(
        Stage(R"({ "type": ")" + stage + R"(", "_bulbsParents": ["first", "last"], "_winState": [0, 2],
                                            "_checkWinSteps": [ { "PUTONLOCATION": "key" } ],
                                            "_winStepsForEachPart": [ { "Steps": [ { "PUTONLOCATION": "lid" } ] } ] })",
              Thing("first", {}, "") + "," +
                  Thing("last", {}, "", Cutout("bulb", {}, Listens) + "," + Cutout("other", {50, 0}, Listens)) + "," +
                  Picture("more", {200, 0}, Bound(stage, "OnRightButtonClick", "1")) + "," +
                  Picture("try", {0, 100}, Bound(stage, "OnTryOpenClick")) + "," + Off(Picture("key", {0, 200})) + "," +
                  Off(Picture("lid", {0, 200}))));
    game.Press("more").Press("try").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lid"));
    game.Settle();
    EXPECT_FALSE(game.IsShown("lid"));
    EXPECT_FALSE(game.IsShown("key"));
}
