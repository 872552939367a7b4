#include "tests/interactives/open_puzzle.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

TEST(DinnerParty, GetsUpWhenSomebodySitsWrong) {
    OpenPuzzle game("rm_game_parlour", "dinner_party");
    const auto seat = [&](const std::string& guest, int place) {
        game.Press("guests/" + guest).Press("seats/" + guest + "/seat_" + std::to_string(place)).Settle();
    };
    const auto stands = [&](const std::string& guest) { return game.IsShown("guests/" + guest); };
    seat("fisher", 1);
    seat("captain", 3);
    seat("lady", 4);
    seat("baker", 2);
    game.Screenshot("dinner_party_1_nearly");
    EXPECT_FALSE(stands("captain"));
    seat("girl", 5);
    EXPECT_TRUE(stands("captain")) << "the baker can't stand fish";
    EXPECT_FALSE(game.IsWon());

    seat("lady", 1);
    EXPECT_FALSE(stands("lady"));
    game.Wait(0.4f).Press("seated/lady/on_1").Settle();  // not as the second half of a double click
    EXPECT_TRUE(stands("lady"));
    seat("girl", 1);
    seat("fisher", 5);
    seat("captain", 3);
    seat("baker", 2);
    EXPECT_FALSE(game.IsWon());
    seat("lady", 4);
    game.Wait(1).HearOut();
    EXPECT_TRUE(game.IsWon());
}

TEST(DinnerParty, HasOneChairForEach) {
    OpenPuzzle game("rm_game_parlour", "dinner_party");
    const Vec2 chair = game.Find("seats/captain/seat_4").Position();
    for (const std::string guest : {"captain", "lady"}) {
        game.Drag(game.Find("guests/" + guest).Position(), chair).Settle();
        EXPECT_FALSE(game.IsShown("guests/" + guest));
    }
    EXPECT_TRUE(game.IsShown("guests/captain")) << "who sat there gets up";
    EXPECT_TRUE(game.IsShown("seated/lady/on_4"));
    EXPECT_FALSE(game.IsShown("seated/captain/on_4"));
}

TEST(DinnerParty, MovesOnWhoeverSits) {
    OpenPuzzle game("rm_game_parlour", "dinner_party");
    const auto chair = [&](int place) { return game.Find("seats/lady/seat_" + std::to_string(place)).Position(); };
    game.Press("guests/lady").Press("seats/lady/seat_1").Settle().Wait(0.4f);
    game.Drag(chair(1), chair(4)).Settle().Wait(0.4f);
    EXPECT_FALSE(game.IsShown("seated/lady/on_1"));
    EXPECT_TRUE(game.IsShown("seated/lady/on_4"));
    game.Drag(chair(4), game.Find("guests/lady").Position()).Settle();
    EXPECT_TRUE(game.IsShown("guests/lady"));
}

// A place whose steps put away what the others show shows nothing of that before anybody sits there.
TEST(DinnerParty, ShowsOnlyWhoWasSeated) {
    const auto bound = [](const std::string& method) {
        return R"(, { "type": "Button", "OnClick": [ { "target": "/intr_small:InteractiveTimePaxVersion", "method": ")" +
               method + R"(", "argument": "." } ] })";
    };
    const auto place = [&](const std::string& name, float x, const std::string& shown, const std::string& hidden) {
        return Patch(name, {x, 80},
                     bound("SetPosition") +
                         R"(, { "type": "ActionList", "_actionSteps": [ { "PUTONLOCATION": "/intr_small/)" + shown +
                         R"(" }, { "REMOVEFROMLOCATION": "/intr_small/)" + hidden + R"(" } ] })");
    };
    SmallPuzzle game(R"({ "type": "InteractiveTimePaxVersion", "_winAction": "/won_small", "_objectsToSet": ["cup"],
                          "_objectPositionsParents": ["places"], "_correctPositionsIndices": [1] })",
                     Patch("cup", {0, -80}, bound("Select")) + R"(, { "name": "cup_left", "active": false },
                         { "name": "cup_right", "active": false }, { "name": "places", "children": [ )" +
                         place("on_left", -100, "cup_left", "cup_right") + "," +
                         place("on_right", 100, "cup_right", "cup_left") + " ] }");
    const auto seen = [&] {
        return std::string(game.Find("cup_left").IsActive() ? "l" : "") +
               (game.Find("cup_right").IsActive() ? "r" : "");
    };
    EXPECT_EQ(seen(), "");
    game.Tap("cup").Tap("on_left");
    EXPECT_EQ(seen(), "") << "it gets up again";
    game.Tap("cup").Tap("on_right");
    EXPECT_EQ(seen(), "r");
    EXPECT_TRUE(game.IsWon());
}
