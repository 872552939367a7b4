#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(Serenade, IsSungByWhoeverCouldNotResist) {
    MiniGame game("mg_serenade");
    game.Screenshot("serenade_1_start").Drag("bone", "hole").Settle();
    EXPECT_TRUE(game.IsShown("bone")) << "no mouse eats that";
    game.Drag("cheese", "hole").Settle();
    for (const char* tapped : {"bone", "yarn", "basket"}) game.Press(tapped).Wait(0.5f);  // the bone wasn't meant
    game.Settle();
    EXPECT_TRUE(game.IsShown("cat"));
    EXPECT_FALSE(game.IsShown("bone") && game.IsShown("cat_up"));
    game.Drag("bone", "kennel").Settle();
    EXPECT_TRUE(game.IsShown("mouse_up")) << "one climbs on the other";
    game.Restart().Screenshot("serenade_2_three");
    game.Reset();
    EXPECT_FALSE(game.IsShown("dog"));
    for (const auto& [prop, place] : {std::pair("corn", "fence"), {"yarn", "basket"}, {"bone", "kennel"}})
        game.Drag(prop, place).Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag("cheese", "hole").Settle();
    EXPECT_FALSE(game.IsWon()) << "she has thrown something, and it has to fit";
    game.Restart().Screenshot("serenade_3_thrown").Drag("slipper", "lady").Wait(0.1f);
    EXPECT_GT(std::abs(game.Find("lady/herself").Angle()), 1) << "she won't have it back";
    game.Screenshot("serenade_5_refused")
        .Settle()
        .Drag("slipper", "foot")
        .Wait(1)
        .Screenshot("serenade_4_won")
        .Settle();
    EXPECT_TRUE(game.IsWon());
}

// Two props, and somebody who only comes for the first one.
TEST(ValueEvents, ListenForWhatIsntThereYet) {
    const auto prop = [](const std::string& name, int x) {
        const std::string at = R"(", "at": [)" + std::to_string(x);
        return R"({ "name": "place_of_)" + name + at +
               R"(, -200], "components": [ { "type": "BoxCollider2D", "_size": [60, 60] },
                   { "type": "DropZoneUI", "_collider": "." } ] }, { "name": ")" +
               name + at +
               R"(, 200], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" },
                   { "type": "BoxCollider2D", "_size": [60, 60] },
                   { "type": "MG::MgDifferenberdhouses::DropEventUI", "_target": "../place_of_)" +
               name + R"(" } ] }, )";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["bone", "yarn", "dog"] } ], "children": [ )" +
        prop("bone", -200) + prop("yarn", 200) +
        R"({ "name": "dog", "components": [ { "type": "MG::MgDifferenberdhouses::ListenerEventUI",
            "_listen": [ { "Event": "../bone", "Value": 1 }, { "Event": "../yarn", "Value": 0 } ],
            "_onComplete": [ { "PUTONLOCATION": "../barks" } ], "_resetSteps": [ { "REMOVEFROMLOCATION": "../barks" } ] } ] },
        { "name": "barks", "active": false } ] } ])");
    game.Drag("yarn", "place_of_yarn").Settle().Drag("bone", "place_of_bone").Settle();
    EXPECT_FALSE(game.IsShown("barks") || game.IsWon()) << "the yarn came first";
    game.Reset().Settle();
    game.Drag("bone", "place_of_bone").Settle();
    EXPECT_TRUE(game.IsShown("barks"));
    game.Drag("yarn", "place_of_yarn").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Who waits for a handle to be pushed back doesn't think so before it was ever touched.
TEST(ValueEvents, ListenForWhatIsUndone) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["bolt", "dog"] } ], "children": [
        { "name": "bolt", "at": [-200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "SlideEvent", "_start": [-200, 0], "_end": [200, 0] } ] },
        { "name": "dog", "components": [ { "type": "MG::MgDifferenberdhouses::ListenerEventUI", "_listen": [ { "Event": "../bolt", "Value": 0 } ], "_onComplete": [ { "PUTONLOCATION": "../barks" } ] } ] },
        { "name": "barks", "active": false } ] } ])");
    EXPECT_FALSE(game.IsShown("barks"));
    game.Press("bolt").Wait(0.6f).Press("bolt").Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsShown("barks"));
}

TEST(ValueEvents, ComeBackFromTheLayerAboveAll) {
    SmallGame game(Stage(
        R"({ "type": "MgDifferenberdhouses", "_eventObjects": ["shelf/key"] })",
        R"({ "name": "above", "active": false },)" + Thing("lock", {200, 0}, Area + R"(, { "type": "DropZoneUI" })") +
            "," +
            Thing("shelf", {0, -100}, "",
                  Picture(
                      "key", {-200, 0},
                      Area + R"(, { "type": "DropEventUI", "_target": "../../lock", "_dragLayer": "../../above" })"))));
    game.Drag({-200, -100}, {0, 100}).Wait(1);
    EXPECT_EQ(Vec2(game.Find("key").Position()), Vec2(-200, -100));
}

TEST(ValueEvents, WaitUntilAnotherOneBringsThem) {
    const std::string kind = R"({ "type": "MG::MgDifferenberdhouses::DropEventUI", "_target": "../)";
    SmallGame game(
        Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["box", "key"] })",
              Thing("lid", {200, 0}, Area + R"(, { "type": "DropZoneUI" })") + "," +
                  Picture("box", {-200, 0},
                          Area + "," + kind + R"(lid", "_onComplete": [ { "PUTONLOCATION": "../key" } ] })") +
                  "," + Off(Picture("key", {0, 200}, Area + "," + kind + R"(lid" })"))));
    EXPECT_FALSE(game.IsShown("stage/key"));
    game.Drag("stage/box", "stage/lid").Settle();
    EXPECT_TRUE(game.IsShown("stage/key"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/key"));
}

TEST(ValueEvents, BelongOnAnAreaBelowTheirPlace) {
    SmallGame game(
        Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["box"] })",
              Thing("chest", {200, 0}, R"({ "type": "DropZoneUI" })", Thing("lid", {}, Area)) + "," +
                  Picture("box", {-200, 0},
                          Area + R"(, { "type": "MG::MgDifferenberdhouses::DropEventUI", "_target": "../chest" })")));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(ValueEvents, GoOnWhenTheGameIsClosed) {
    const std::string kind = R"({ "type": "MG::MgDifferenberdhouses::)";
    SmallGame game(
        Stage(R"({ "type": "MgDifferenberdhouses", "_eventObjects": ["bird", "other"] })",
              Picture("home", {200, 0}, Area + R"(, { "type": "DropZoneUI" })") + "," +
                  Picture("bird", {-200, 0}, Area + "," + kind + R"(DropEventUI", "_target": "../home", "_onComplete": [
                                          { "PUTONLOCATION": "../song" }, { "WAITFORSECONDS": 1, "locked": false } ] })") +
                  "," + Picture("other", {0, 200}, Area + "," + kind + R"(DropEventUI", "_target": "../home" })") +
                  "," + Off(Picture("song", {0, 200}))));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.2f);
    game.Reopen().Wait(2);
    EXPECT_TRUE(game.IsShown("stage/song"));
    EXPECT_FALSE(game.IsShown("stage/bird"));
}

TEST(ValueEvents, TakeBackWhatTheEndOfTheirWayHasShown) {
    const auto handle = [](const std::string& name, float x) {
        const std::string from = std::to_string(x);
        return Picture(name, {x, 0},
                       R"({ "type": "SlideEvent", "_start": [)" + from + R"(, 0], "_end": [)" + from +
                           R"(, 100], "_onSlideToEnd": [ { "PUTONLOCATION": "../moon" } ] })");
    };
    SmallGame game(Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["a", "b"] })",
                         handle("a", -200) + "," + handle("b", 200) + "," + Off(Picture("moon", {0, 200}))));
    game.Press("stage/a").Wait(1);
    EXPECT_TRUE(game.IsShown("moon"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("moon"));
}
