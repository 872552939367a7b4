#include "minigames/jester/jester.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Jester : public testing::Test {
public:
    // Whichever card bears the face in the mirror, or one that doesn't.
    void PressCard(bool isRight) {
        const auto faceOn = [this](const std::string& what) { return game.Get<Pictured>(what + "/face").GetSprite(); };
        for (int i = 1; i <= 5; ++i) {
            const std::string card = "card_" + std::to_string(i);
            if ((faceOn(card) == faceOn("mirror")) != isRight) continue;
            game.Press(card);
            return;
        }
    }
    float Candles(const char* whose) { return game.Get<Fillable>(whose + std::string("_candles/lit")).FillAmount(); }

    MiniGame game{"mg_jester"};
};

}  // namespace

TEST_F(Jester, IsWonByFindingEightFaces) {
    game.Screenshot("jester_1_start");
    PressCard(true);
    game.Wait(0.4f).Screenshot("jester_2_hurt").Settle();
    PressCard(false);
    game.Wait(0.4f).Screenshot("jester_3_glad");
    game.Restart();
    EXPECT_EQ(Candles("his"), 7 / 8.0f);
    EXPECT_EQ(Candles("your"), 7 / 8.0f);
    for (int i = 0; i < 7; ++i) {
        EXPECT_FALSE(game.IsWon());
        PressCard(true);
        game.Settle();
    }
    game.Screenshot("jester_4_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Jester, IsLostInTheDarkAndBeginsAnew) {
    PressCard(true);
    game.Settle();
    for (int i = 0; i < 8; ++i) {
        PressCard(false);
        game.Settle();
    }
    EXPECT_EQ(Candles("his"), 1);
    EXPECT_EQ(Candles("your"), 1);
}

TEST(AnyJester, ShowsHisTaskThoughItWaitsSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MgFightWithJesterStage", "_clickSequence": [ { "_task": "art/ui/glow" } ], "_task": "task",
             "_clickItems": ["item"], "_playerProgressBar": "bar", "_enemyProgressBar": "bar" })",
        Picture("item", {}, R"({ "type": "MgFightWithJesterClickItem", "_image": "." })") + "," + Picture("bar", {}) +
            "," + Off(Picture("task", {}, R"({ "type": "CanvasGroup" })"))));
    EXPECT_TRUE(game.IsShown("stage/task"));
}
