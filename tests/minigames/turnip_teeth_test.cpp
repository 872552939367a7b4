#include "engine/animation/tintable.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(TurnipTeeth, EachGetsAsManyCandlesAsItHasTeeth) {
    MiniGame game("mg_turnip_teeth");
    game.Screenshot("turnip_teeth_1_start");
    for (const char* candle : {"candle_1", "candle_2", "candle_3", "candle_6"}) game.Press(candle).Settle();
    EXPECT_TRUE(game.IsShown("turnip_2/cross")) << "it has one tooth, and three candles";
    game.Wait(0.3f).Screenshot("turnip_teeth_2_cross").Restart();
    EXPECT_TRUE(game.IsShown("candle_6/flame"));
    for (const char* candle : {"candle_2", "candle_3", "candle_4", "candle_5", "candle_8"}) game.Press(candle).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("candle_10").Wait(0.8f).Screenshot("turnip_teeth_3_content");
    game.Until("they have laughed", [&] { return game.IsWon(); });
}

TEST(TurnipTeeth, AreContentAfterASkipWhateverBurns) {
    MiniGame game("mg_turnip_teeth");
    for (const char* candle : {"candle_7", "candle_3"}) game.Press(candle).Settle();
    EXPECT_TRUE(game.IsShown("turnip_2/cross"));
    game.Skip();
    const auto expectContent = [&] {
        EXPECT_TRUE(game.IsWon());
        for (int i = 1; i <= 6; ++i) {
            const std::string turnip = "turnip_" + std::to_string(i);
            EXPECT_FALSE(game.IsShown(turnip + "/cross"));
            EXPECT_EQ(game.Get<Tintable>(turnip + "/content").GetColor().a, 1);
        }
    };
    expectContent();
    game.Screenshot("turnip_teeth_4_skipped").Restart().Wait(0.5f);
    expectContent();
}

// Nobody sees them go out when the game is opened.
TEST(AnyTurnipTeeth, AreDarkFromTheBeginning) {
    SmallGame game(Stage(
        R"({ "type": "MG::MmgEvilPumpkinsStageController", "Candles": ["candle"], "Pumpkins": ["lantern"] })",
        Picture("candle", {}, R"({ "type": "MG::MmgEvilPumpkinsToggle" })") + "," +
            Picture("lantern", {0, 200},
                    R"({ "type": "MG::MmgEvilPumpkinsPumkin", "toggles": ["../candle"], "activeTogglesCountToWin": 1,
                         "_addLight": "glow" })",
                    Picture("glow", {}))));
    EXPECT_EQ(game.Get<Tintable>("lantern/glow").GetColor().a, 0);
}

// Whoever comes back to the second stage sees nothing more of the first, which goes by itself at its end.
TEST(AnyTurnipTeeth, AreGoneForWhoeverComesBackToALaterStage) {
    const std::string pumpkins = Stage(
        R"({ "type": "MmgEvilPumpkinsStageController", "Candles": ["candle"], "Pumpkins": ["pumpkin"] })",
        Picture("candle", {}, R"({ "type": "Button" }, { "type": "MmgEvilPumpkinsToggle" })") + "," +
            Picture("pumpkin", {0, 100},
                    R"({ "type": "MmgEvilPumpkinsPumkin", "toggles": ["../candle"], "activeTogglesCountToWin": 1 })"));
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    SmallGame game(pumpkins.substr(0, pumpkins.size() - 1) + "," +
                   Thing("later", {}, kind + R"(Stage", "_clicksInTheRightOrder": [ { "ObjToClick": "door" } ] })",
                         Picture("door", {200, 0}, kind + R"(Object" })")) +
                   "]");
    game.Load(R"({"_serializedStageStates":["","{\"ClicksCounter\":0}"],"CurrentStageIndex":1})").Wait(1);
    EXPECT_EQ(game.Find("stage").Need<CanvasGroup>().Alpha(), 0);
    game.Press("later/door").Wait(1);
    EXPECT_TRUE(game.IsWon());
}
