#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class GettingUp : public testing::Test {
protected:
    void Push(int bed, int times = 1) {
        for (; _hand > bed; --_hand) game.Press("stage/left").Wait(0.4f);
        for (; _hand < bed; ++_hand) game.Press("stage/right").Wait(0.4f);
        for (int i = 0; i < times; ++i) game.Press("push").Wait(0.7f);
    }

    MiniGame game{"mg_getting_up"};

private:
    int _hand = 5;
};

}  // namespace

TEST_F(GettingUp, IsDoneByWhoHearsTheExcuses) {
    Push(5);
    game.Screenshot("getting_up_1_excuse");
    Push(3);
    Push(1);
    game.Screenshot("getting_up_2_half").Restart();
    Push(4, 2);
    Push(2, 3);
    Push(5, 2);
    EXPECT_FALSE(game.IsWon());
    Push(5);
    game.Wait(1).Screenshot("getting_up_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(GettingUp, EndsInBedAgainOutOfTurn) {
    Push(3);
    const std::string mouseIsUp = game.Saved();
    Push(3, 2);
    EXPECT_EQ(game.Saved(), mouseIsUp) << "she is up already";
    Push(5);
    EXPECT_NE(game.Saved().find("[0,0,0,0,0]"), std::string::npos) << game.Saved();
}

TEST_F(GettingUp, LiesDownUntilItWasPushedOften) {
    Push(3);
    Push(1);
    Push(4);
    EXPECT_FALSE(game.IsShown("bed_elephant/awake"));
    EXPECT_TRUE(game.IsShown("bed_dog/awake")) << "whoever is up stays up";
    EXPECT_TRUE(game.IsShown("again_elephant"));
    game.Screenshot("getting_up_4_again");
    Push(4);
    EXPECT_FALSE(game.IsShown("again_elephant")) << "he is up by now";
    EXPECT_TRUE(game.IsShown("bed_elephant/awake"));
    game.Restart();
    EXPECT_TRUE(game.IsShown("bed_elephant/awake"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("bed_elephant/awake"));
}

TEST_F(GettingUp, TakesUpWhatIsPressedMeanwhile) {
    game.Press("bed_mouse").Press("bed_dog").Wait(2);
    EXPECT_NE(game.Saved().find("[1,0,1,0,0]"), std::string::npos) << game.Saved();
}

// A lock whose parts are scratched by each vain touch.
TEST(NewLock, IsScratchedOnlyWhereItWasTouched) {
    const auto part = [](const std::string& number) {
        return R"({ "NumberOfNeededTouches": 2, "ClickOrderIndex": )" + number +
               R"(, "ResetSteps": [ { "PUTONLOCATION": "scratch_)" + number + R"(" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgBreakinglock3Stage", "_picklock": "pick", "_picklockPositions": [[-100, 0], [100, 0]], "_lockparts": [ )" +
        part("0") + ", " + part("1") + R"( ] } ], "children": [
        { "name": "pick", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "..:MmgBreakinglock3Stage", "method": "TryLockpart" } ] } ] },
        { "name": "scratch_0", "active": false }, { "name": "scratch_1", "active": false } ] } ])");
    EXPECT_FALSE(game.IsShown("scratch_0") || game.IsShown("scratch_1"));
    game.Press("pick").Settle();
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("scratch_0"));
    EXPECT_TRUE(game.IsShown("scratch_1"));
}

TEST(NewLock, SpringsBackWithoutBeingToldHow) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgBreakinglock3Stage", "_picklock": "pick", "_picklockPositions": [[-100, 0], [100, 0]], "_lockparts": [
          {}, { "ClickOrderIndex": 1, "OnPicklockTouchSteps": [ { "PUTONLOCATION": "up" }, { "WAITFORSECONDS": 0.3 } ] } ] } ], "children": [
        { "name": "pick", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "..:MmgBreakinglock3Stage", "method": "TryLockpart" } ] } ] },
        { "name": "up", "active": false } ] } ])");
    game.Press("pick").Wait(0.1f);
    EXPECT_TRUE(game.IsShown("up"));
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("up")) << "it wasn't its turn";
}
