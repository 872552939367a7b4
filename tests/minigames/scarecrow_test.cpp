#include "engine/ui/canvas_group.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn scarecrow("mg_scarecrow");

}  // namespace

TEST(Scarecrow, RunsWhenNoCrowIsLooking) {
    MiniGame game("mg_scarecrow");
    game.Screenshot("scarecrow_1_start");
    EXPECT_FALSE(game.PlaceToPress(game.Find("post_5"))) << "no path leads there from here";
    int seen = 0;
    const auto place = [&] { return Vec2(game.Find("stands").Position()); };
    for (const int post : {3, 5, 7, 8, 9}) {
        const std::string name = "post_" + std::to_string(post);
        const Vec2 goal = game.Find(name).Position(), before = place();
        for (int tries = 0; tries < 60 && !game.IsWon() && place() != goal; ++tries) {
            game.Press(name).Settle();
            if (place() == goal) break;
            if (!seen++) game.Screenshot("scarecrow_2_seen");
            EXPECT_EQ(place(), before) << "back to where he stood";
            game.Wait(0.3f);
        }
        if (post == 5) game.Restart();
    }
    EXPECT_GT(seen, 0);
    game.Wait(0.8f).Screenshot("scarecrow_3_date").Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(Scarecrow, LeavesNoPlaceLitAfterASkip) {
    MiniGame game("mg_scarecrow");
    const auto isLit = [&] { return game.Get<CanvasGroup>("post_3/mark").Alpha() > 0; };
    EXPECT_TRUE(isLit());
    game.Manager().SkipMg();
    game.Wait(1);
    EXPECT_FALSE(isLit());
}

TEST(Scarecrow, StandsStillWhereHeIsSeen) {
    MiniGame game("mg_scarecrow");
    const std::string start = game.Saved();
    game.Until("a crow crosses the path", [&] { return game.Find("crow_1").Position().y < 60; });
    game.Press("post_3");
    game.Until("it has seen him", [&] { return game.Get<CanvasGroup>("crow_1/alarm").Alpha() == 1; });
    game.Screenshot("scarecrow_4_stands", 1600, 720).Settle();
    EXPECT_EQ(game.Saved(), start);
}

// One that takes presses like any picture.
TEST(Orchard, LetsTreesBePressedBehindADog) {
    const auto picture = [](const std::string& name, const std::string& more, const std::string& children = "") {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect" }, { "type": "Image" })" + more +
               R"( ], "children": [ )" + children + " ] }";
    };
    const std::string tree = R"(, { "type": "MgRunawayTree" })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgRunawayStage", "_trees": ["start/tree_0", "tree_1"], "_character": "thief", "_enemies": ["dog"], "_dangerousDistance": 0, "_steps": ["print"],
          "_relations": [ { "TreeIds": [0, 1], "Waypoints": ["tree_1"] } ] } ], "children": [ { "name": "start", "at": [-300, 0], "children": [ )" +
        picture("tree_0", tree) + " ] }, " + picture("tree_1", tree) + ", " + picture("thief", "") + ", " +
        picture("print", "") + ", " + picture("dog", R"(, { "type": "MgRunawayEnemy", "_points": ["../tree_1"] })") +
        " ] } ]");
    EXPECT_FALSE(game.IsShown("stage/print")) << "only copies of it are seen";
    game.Press("tree_1").Wait(2).Settle();
    EXPECT_TRUE(game.IsWon());
}

// Somebody who looks alike standing and running, and a dog that lies in one of the ways.
TEST(Orchard, IsCrossedByTheLongestWaysThatAreLeft) {
    std::string trees;
    for (const auto& [name, place] :
         {std::pair("0", "[-300, 100]"), std::pair("1", "[300, 100]"), std::pair("2", "[-300, -150]"),
          std::pair("3", "[0, 250]"), std::pair("4", "[300, -150]")})
        trees += R"({ "name": "tree_)" + std::string(name) + R"(", "at": )" + place +
                 R"(, "components": [ { "type": "UiRect" }, { "type": "Image" },
            { "type": "MgRunawayTree", "_activeImage": "here" } ], "children": [ { "name": "here", "components": [ { "type": "CanvasGroup" } ] } ] }, )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgRunawayStage", "_trees": ["tree_*"], "_character": "thief", "_characterSpeed": 400, "_enemies": ["dog"], "_dangerousDistance": 60, "_steps": ["left", "prefab:minigames/beacon_content"],
          "_relations": [ { "TreeIds": [0, 1], "Waypoints": ["near_*", "tree_1"] }, { "TreeIds": [2, 0], "Waypoints": ["bend", "tree_0"] }, { "TreeIds": [2, 4], "Waypoints": ["tree_4"] }, { "TreeIds": [0, 3], "Waypoints": ["tree_3"] } ] } ], "children": [ )" +
        trees + R"(
        { "name": "near_1", "at": [-250, 100] }, { "name": "near_2", "at": [-200, 100] }, { "name": "near_3", "at": [-150, 100] }, { "name": "near_4", "at": [-100, 100] },
        { "name": "bend", "at": [-400, 0] }, { "name": "left", "at": [0, 2000], "components": [ { "type": "UiRect" }, { "type": "Image", "_color": [1, 1, 1, 0] } ] },
        { "name": "post", "at": [0, 100] },
        { "name": "dog", "components": [ { "type": "MgRunawayEnemy", "_points": ["../post"] } ] }, { "name": "thief" } ] } ])");
    const auto thief = [&] { return Vec2(game.Find("thief").Position()); };
    const auto things = [&] { return game.Find("stage").Children().size(); };
    const std::size_t withoutPrints = things();
    game.Press("tree_1").Wait(0.5f);
    EXPECT_GT(thief().x, -280);
    EXPECT_GT(things(), withoutPrints + 1) << "of both feet, also on a way with many bends";
    EXPECT_LT((Vec2(game.Find("stage").Children().at(withoutPrints)->Position()) - Vec2(-250, 100)).Length(), 60)
        << "where he has run, wherever their pattern lies";
    game.Settle();
    EXPECT_EQ(thief(), Vec2(-300, 100)) << "the dog has seen him";
    game.Press("tree_4").Wait(0.3f);
    EXPECT_EQ(thief(), Vec2(-300, 100)) << "no way leads there";
    game.Press("tree_2").Wait(0.2f);
    EXPECT_LT(thief().x, -320) << "round the bend";
    game.Settle();
    game.Reset();
    EXPECT_EQ(thief(), Vec2(-300, 100));

    game.Manager().SkipMg();
    game.Until("he comes by the second tree, since the third one leads nowhere",
               [&] { return (thief() - Vec2(-300, -150)).Length() < 30; });
    game.Until("he is there", [&] { return game.IsWon(); });
    EXPECT_EQ(thief(), Vec2(300, -150));
}
