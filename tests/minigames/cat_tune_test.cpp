#include "engine/input/input_lock.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void PlayKeys(MiniGame& game, std::initializer_list<int> keys, const std::string& stage = "stage_1") {
    for (const int key : keys) game.Press(stage + "/key_" + std::to_string(key)).Frames(2);
}

}  // namespace

TEST(CatTune, IsPlayedWhereTheJamRunsOut) {
    MiniGame game("mg_cat_tune");
    game.Screenshot("cat_tune_1_start");
    PlayKeys(game, {3, 1, 2, 4});  // as fast as a hand can
    game.Wait(0.5f).Screenshot("cat_tune_2_half").Restart();
    PlayKeys(game, {3, 5});
    EXPECT_FALSE(game.IsWon());
    PlayKeys(game, {6});
    EXPECT_FALSE(game.IsWon());
}

TEST(CatTune, BeginsAnewAfterAWrongKey) {
    MiniGame game("mg_cat_tune");
    const std::string start = game.Saved();
    PlayKeys(game, {3, 1});
    EXPECT_NE(game.Saved(), start);
    game.Press("stage_1/key_6").Wait(0.2f).Screenshot("cat_tune_3_wrong").Settle();
    EXPECT_EQ(game.Saved(), start);
    game.Wait(1);
    PlayKeys(game, {3, 1, 2, 4, 3, 6, 5});
    game.Wait(2).Screenshot("cat_tune_4_open").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Wait(1).Screenshot("cat_tune_5_mouse");
    PlayKeys(game, {5, 3, 6, 2, 1, 4, 2, 6, 3}, "stage_2");
    game.Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}

// Three lamps are lit in the order 3, 1, 2. A wrong button rings a bell, and all begins anew.
TEST(Code, IsShownByTheStepsOfItsPlaces) {
    std::string code, parts;
    for (const char* value : {"3", "1", "2"}) {
        const std::string lamp = std::string("lamp_") + value;
        code += (code.empty() ? "" : ", ") + (R"({ "Value": )" + std::string(value)) +
                R"(, "EnteredSteps": [ { "PUTONLOCATION": ")" + lamp +
                R"(" }, { "WAITFORSECONDS": 0.5 } ], "ResetSteps": [ { "REMOVEFROMLOCATION": ")" + lamp + R"(" } ] })";
        parts +=
            R"({ "name": ")" + lamp + R"(", "active": false }, { "name": "button_)" + value + R"(", "at": [)" + value +
            R"(00, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "MG::Entercode::MgEntercodeButton", "_value": )" +
            value + R"(, "_onWrongClickSteps": [ { "PUTONLOCATION": "../bell" } ] } ] }, )";
    }
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "MG::Entercode::MgEntercodeStage", "_isFailResets": false, "_buttons": ["button_*"], "_codeElements": [)" +
        code + R"(] } ], "children": [ )" + parts + R"({ "name": "bell", "active": false } ] } ])");
    const auto lamps = [&] {
        std::string lit;
        for (const char* value : {"1", "2", "3"})
            if (game.IsShown(std::string("stage/lamp_") + value)) lit += value;
        return lit;
    };
    const std::string start = game.Saved();
    game.Press("button_3").Frames(2).Press("button_1").Frames(2);
    EXPECT_EQ(lamps(), "13") << "nobody waits for the steps of the first";
    game.CloseAndReopen();
    EXPECT_EQ(lamps(), "13");
    EXPECT_FALSE(game.IsShown("stage/bell"));
    game.Press("button_3").Wait(1).Settle();
    EXPECT_TRUE(game.IsShown("stage/bell"));
    EXPECT_EQ(lamps(), "");
    EXPECT_EQ(game.Saved(), start);
    game.Press("button_3").Frames(2);
    game.Skip().Wait(1);
    EXPECT_EQ(lamps(), "123");
    EXPECT_TRUE(game.IsWon());
}

// Nothing else puts out what has been lit.
TEST(AnyCatTune, TakesBackAllMovesAfterAWrongOne) {
    const auto key = [](const std::string& name, float x, int value) {
        return Picture(name, {x, 0}, R"({ "type": "MgEntercodeButton", "_value": )" + std::to_string(value) + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MgEntercodeStage", "_buttons": ["key_*"], "_isFailResets": false, "_codeElements": [
                   { "Value": 1, "EnteredSteps": [ { "PUTONLOCATION": "/game/stage/shine" } ] }, { "Value": 2 } ] })",
              key("key_1", -100, 1) + "," + key("key_2", 0, 2) + "," + key("key_3", 100, 3) + "," +
                  Off(Picture("shine", {0, 100}))));
    game.Press("key_1").Settle();
    EXPECT_TRUE(game.IsShown("stage/shine"));
    game.Press("key_3").Settle();
    EXPECT_FALSE(game.IsShown("stage/shine"));
    game.Press("key_1").Settle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/shine"));
}

// The last press counts, although its steps are cut short.
TEST(AnyCatTune, LeavesTheInputFreeAfterAHastyResetOrSkip) {
    for (const auto press : {&MgManager::ResetMg, &MgManager::SkipMg}) {
        SmallGame game(Stage(R"({ "type": "MgEntercodeStage", "_buttons": ["key"], "_codeElements": [ { "Value": 1,
                                  "EnteredSteps": [ { "WAITFORSECONDS": 1 }, { "PUTONLOCATION": "flag" } ] } ] })",
                             Picture("key", {}, R"({ "type": "MgEntercodeButton", "_value": 1 })") + "," +
                                 Off(Picture("flag", {0, 200}))));
        game.Press("key").Wait(0.2f);
        (game.Manager().*press)();
        game.Wait(1);
        EXPECT_TRUE(game.IsWon());
        EXPECT_TRUE(game.IsShown("flag"));
        EXPECT_FALSE(InputLock::Get().IsHeld());
    }
}
