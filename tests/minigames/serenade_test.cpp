#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Serenade, IsSungByWhoeverCouldNotResist) {
    MiniGame game("mg_serenade");
    game.Screenshot("serenade_1_start").Drag("bone", "hole").Settle();
    EXPECT_TRUE(game.IsShown("bone")) << "no mouse eats that";
    game.Drag("cheese", "hole").Settle().Drag("yarn", "basket").Settle();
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
    game.Restart()
        .Screenshot("serenade_3_thrown")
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
