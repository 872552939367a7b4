#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(MidnightCake, IsFoundOutByWhatSticksToWhoeverAteIt) {
    MiniGame game("mg_midnight_cake");
    const auto isLaid = [&](const std::string& place) { return game.IsShown("laid/" + place); };
    game.Screenshot("midnight_cake_1_night").Drag("flour", "handle").Settle();
    EXPECT_FALSE(isLaid("handle")) << "nobody steps on a handle";
    game.Drag("flour", "mat").Settle();
    EXPECT_TRUE(game.IsShown("flour")) << "there is some left";
    game.Drag("flour", "rug").Settle().Restart();
    EXPECT_FALSE(game.IsShown("flour"));
    game.Reset();
    EXPECT_TRUE(game.IsShown("flour") && !isLaid("mat") && !isLaid("rug"));
    game.Drag("flour", "mat").Settle().Drag("flour", "rug").Settle();
    game.Drag("paint", "bell").Settle().Drag("paint", "handle").Settle().Screenshot("midnight_cake_2_laid");
    game.Drag("glue", "chair")
        .Wait(2)
        .Screenshot("midnight_cake_2_visited")
        .Settle()
        .Wait(2)
        .Screenshot("midnight_cake_3_morning");

    const auto guest = [&] { return game.Find("chair_4/guest").Children().front()->Name(); };
    for (int morning = 0; morning < 6; ++morning) {
        const std::string former = guest();
        const Vec2 innocent = game.Find("chair_1").Position();
        game.Press("chair_1").Settle().Restart();
        EXPECT_FALSE(game.IsWon());
        EXPECT_NE(guest(), former) << "somebody else was hungry";
        EXPECT_NE(Vec2(game.Find("chair_4").Position()), innocent)
            << "pressing one place again and again never finds him";
    }
    game.Screenshot("midnight_cake_4_another_morning").Press("chair_4").Wait(0.7f).Screenshot("midnight_cake_5_chair");
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

// Without guests a choice is a simple one.
TEST(InterimStage, LetsWrongButtonsGo) {
    const auto button = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Traps::MgTrapsInterimStage", "_correctButtonId": 1, "_buttons": ["button_1", "button_2", "button_3"],
          "FailSteps": [ { "PUTONLOCATION": "blame" } ] } ], "children": [ )" +
        button("button_1", -300) + ", " + button("button_2", 0) + ", " + button("button_3", 300) +
        R"(, { "name": "blame", "active": false } ] } ])");
    game.Press("button_1").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("blame") && !game.IsShown("button_1"));
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("button_1"));
    EXPECT_TRUE(game.IsShown("button_3"));
    game.Reset();
    EXPECT_TRUE(game.IsShown("button_1"));
    EXPECT_FALSE(game.IsWon());
    game.Press("button_2").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(InterimStage, HasAnotherMorningForTwoGuests) {
    const auto chair = [](const std::string& number, int x) {
        return R"({ "name": "chair_)" + number + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [
            { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "CanvasGroup" }, { "type": "Image" }, { "type": "PointerEventsHandler" }
        ], "children": [ { "name": "seat", "children": [ { "name": "guest_)" +
               number + R"(" } ] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Traps::MgTrapsInterimStage", "_buttons": ["chair_1", "chair_2"],
          "_guests": ["chair_1/seat/guest_1", "chair_2/seat/guest_2"] } ], "children": [ )" +
        chair("1", -300) + ", " + chair("2", 300) + " ] } ]");
    game.Press("chair_2").Settle().Wait(1).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("chair_1").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}
