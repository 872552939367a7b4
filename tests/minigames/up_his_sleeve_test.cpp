#include "engine/base/clock.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(UpHisSleeve, IsWonByFollowingTheCatAndThenTheTail) {
    MiniGame game("mg_up_his_sleeve");
    game.Screenshot("up_his_sleeve_1_start");
    const std::string start = game.Saved();
    game.Press("card_1").Wait(4).Screenshot("up_his_sleeve_2_wrong").Settle();
    EXPECT_EQ(game.Saved(), start) << "she isn't there, and nothing is lost";
    double slower = 1000;
    for (int stage = 0; stage < 3; ++stage) {
        EXPECT_FALSE(game.IsShown("peeking_card"));
        const double pressed = Clock::Get().Now();
        game.Press("card_4");
        if (stage == 0) game.Wait(1.5f).Screenshot("up_his_sleeve_3_right");
        game.Settle();
        const double shuffled = Clock::Get().Now() - pressed;
        EXPECT_LT(shuffled, slower) << "he gets faster";
        slower = shuffled;
        if (stage != 0) continue;
        const std::string left = game.Saved();
        game.Restart();
        EXPECT_EQ(game.Saved(), left);
    }
    const std::string last = game.Saved();
    game.Press("card_4").Wait(4).Screenshot("up_his_sleeve_4_cheats").HearOut();
    EXPECT_EQ(game.Saved(), last) << "no card on the table is right any more";
    game.Screenshot("up_his_sleeve_5_last").Screenshot("up_his_sleeve_5_last_phone", 1707, 768);
    game.Press("peeking_card").Wait(1.4f).Screenshot("up_his_sleeve_6_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

// A single stage, which waits switched off and is the trick at once. The last card always looks the same.
TEST(OneTrick, IsSeenThroughByTheCardBesideTheTable) {
    const auto card = [](const std::string& name, int x, const std::string& fields) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "scale": 0.6, "components": [ { "type": "UiRect" }, { "type": "Image" }, )" + fields + " ] }, ";
    };
    const std::string hand =
        R"( "active": false, "components": [ { "type": "MmgGameWithGhostsHand", "_setHandOpen": "open", "_setHandClosed": "closed" } ], "children": [ { "name": "open" }, { "name": "closed" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" }, { "type": "MmgGameWithGhostStageIndicator" },
        { "type": "MmgGameWithGhostsStage", "_stageIndicator": "." },
        { "type": "MmgGameWithGhostsManager", "_setStageManager": ".", "_lHand": "left", "_rHand": "right", "_correctCard": "card_1", "_finalCard": "last", "_swapTime": 0.2, "_finalStageBbtKey": "info", "_setCards": ["card_1", "card_2"] } ],
        "children": [ )" +
        card("card_1", -200, R"({ "type": "MmgGameWithGhostsCard", "_setRenderer": ".", "_isCorrect": true })") +
        card("card_2", 0, R"({ "type": "MmgGameWithGhostsCard", "_setRenderer": "." })") +
        card("last", 300, R"({ "type": "MmgGameWithGhostsFinalCard", "_setManager": ".." })") +
        R"({ "name": "left", )" + hand + R"(, { "name": "right", )" + hand + " ] } ]");
    EXPECT_TRUE(game.IsShown("stage/left")) << "the hands waited for the game";
    const std::string start = game.Saved();
    game.Press("card_1").Settle();
    EXPECT_EQ(game.Saved(), start) << "none on the table is right any more";
    EXPECT_FLOAT_EQ(game.Find("card_1").LocalScale().x, 0.6f);
    game.Press("last").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(game.Find("last").LocalPosition().y, 50) << "it only slides out";
    EXPECT_FLOAT_EQ(game.Find("last").LocalScale().x, 0.6f);
}
