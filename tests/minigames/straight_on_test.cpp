#include "minigames/straight_on/straight_on.h"
#include "engine/input/input_lock.h"

#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const GoesOn straightOn("mg_straight_on");

class StraightOn : public testing::Test {
protected:
    bool IsHome() const { return game.Saved().find("true") != std::string::npos; }
    bool Rides() const { return !game.PlaceToPress(game.Find("view/start")); }
    float WayY(int way) const { return game.Find("way_" + std::to_string(way + 1)).LocalPosition().y; }

    // Whatever comes next, with its distance; several rocks may lie side by side.
    std::pair<float, std::vector<const SceneObject*>> Next() const {
        std::pair<float, std::vector<const SceneObject*>> next{10000, {}};
        for (const SceneObject* thing : game.Find("view/road").Children()) {
            const float far = thing->Position().x - game.Find("view/horse").Position().x;
            if (!thing->IsActive() || !thing->Get<Collider2D>() || far < -40 || far > next.first + 5) continue;
            if (far < next.first - 5) next = {far, {}};
            next.second.push_back(thing);
        }
        return next;
    }

    void Ride(float reaction) {
        if (!Rides()) game.Press("view/start");
        const auto [far, things] = Next();
        if (far > 560 || things.empty()) return void(game.Wait(0.05f));
        game.Wait(reaction);
        if (!Rides() || IsHome() || InputLock::Get().IsHeld()) return;
        if (!things.front()->Name().starts_with("rock")) {
            const char* button = things.front()->Name().starts_with("gnats") ? "stage/swish" : "stage/jump";
            if (const auto place = game.PlaceToPress(game.Find(button))) game.Press(*place);
            const SceneObject* handled = things.front();
            game.Until("it is behind", [&] {
                return !Rides() || IsHome() || Next().second.empty() || Next().second.front() != handled;
            });
            return;
        }
        std::set<int> free = {0, 1, 2};
        int now = 0;
        for (int way = 0; way < 3; ++way) {
            for (const SceneObject* rock : things)
                if (std::abs(rock->LocalPosition().y - WayY(way)) < 5) free.erase(way);
            if (std::abs(game.Find("view/horse").LocalPosition().y - WayY(way)) < 5) now = way;
        }
        if (!free.contains(now)) game.Press("way_" + std::to_string(*free.begin() + 1)).Wait(1);
    }

    mutable MiniGame game{"mg_straight_on"};
};

}  // namespace

TEST_F(StraightOn, LeadsHomeAgain) {
    game.Press("view/start").Wait(9.2f).Screenshot("straight_on_1_fence");
    game.Until(
        "it is at home", [&] { return Ride(0.1f), IsHome(); }, 200);
    game.Wait(1.4f).Screenshot("straight_on_2_home");
    game.Until("it is won", [&] { return game.IsWon(); });
}

TEST_F(StraightOn, IsRiddenBySlowHands) {
    game.Until(
        "it is at home", [&] { return Ride(1), IsHome(); }, 400);
}

// Whoever hammers on both buttons still meets the rocks, on each way.
TEST_F(StraightOn, LeadsNobodyHomeWhoDoesNotLook) {
    for (const int way : {0, 1, 2}) {
        game.Reset();
        for (int i = 0; i < 500 && !IsHome(); ++i) {
            for (const std::string& thing : {std::string("view/start"), "way_" + std::to_string(way + 1),
                                             std::string("stage/swish"), std::string("stage/jump")})
                if (const auto place = game.PlaceToPress(game.Find(thing))) game.Press(*place);
            game.Wait(0.15f);
        }
        EXPECT_FALSE(IsHome()) << "on way " << way;
    }
}

// A rider who is moved by clips, a single life, and nobody waiting at the end of the road.
TEST(ShortRide, RollsBackToItsStartAndLeadsOutOfSight) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgRidingahorseObstaclesWatcher", "_rocks": ["road/rock"] }, { "type": "MgRidingahorseRoadView", "_endOfRide": "end", "_background": "road" },
        { "type": "MgRidingahorseStage", "_isSpineAnimations": false, "_obstaclesWatcher": ".", "_roadView": ".", "_startButton": "start", "_ways": ["ways/way_*"],
          "_characterCollider": "rider", "_characterAnimator": "rider", "_lifesCount": 1, "_failEvent": { "Animators": ["rider", "stars"], "Functions": ["wobbles", "wobbles"] } } ], "children": [
        { "name": "stars", "active": false, "components": [ { "type": "Animator", "_clips": ["clips/wobbles"] } ] },
        { "name": "end", "at": [3000, 0] },
        { "name": "road", "children": [ { "name": "rock", "at": [400, -100], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] } ] },
        { "name": "ways", "at": [-500, -100], "children": [
          { "name": "way_0", "at": [0, 200], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] },
          { "name": "way_1", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] } ] },
        { "name": "rider", "active": false, "at": [-300, -100], "components": [ { "type": "UiRect" }, { "type": "BoxCollider2D", "_isTrigger": true },
          { "type": "Animator", "_clips": ["clips/wobbles"], "_parameters": [ { "name": "IsIdle" } ] } ] },
        { "name": "start", "at": [0, 200], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] } ] } ])");
    const auto road = [&] { return game.Find("road").Position().x; };
    const auto& rider = game.Get<Animator>("rider");
    EXPECT_TRUE(rider.GetBool("IsIdle"));
    EXPECT_TRUE(game.IsShown("rider"));
    game.Press("start").Wait(1);
    EXPECT_LT(road(), -200);
    EXPECT_FALSE(rider.GetBool("IsIdle"));
    EXPECT_TRUE(game.IsShown("way_0"));
    game.Until("he has run into the rock", [&] { return rider.State() == "wobbles"; });
    EXPECT_TRUE(game.IsShown("stars"));
    game.Wait(1).Settle();
    EXPECT_FALSE(game.IsShown("stars"));
    EXPECT_EQ(road(), 0) << "and begins anew";
    EXPECT_TRUE(game.PlaceToPress(game.Find("start")));

    game.Press("start").Press("way_0").Wait(3);
    EXPECT_LT(road(), -800) << "the rock lay on the other way";
    game.Press("way_1").Press("way_0").Wait(1);
    EXPECT_NEAR(game.Find("rider").Position().y, 100, 1) << "he has thought again";
    game.Skip();
    game.Until("he has gone", [&] { return game.IsWon(); });
    EXPECT_GT(game.Find("rider").Position().x, 683);
}

// Gnats, more gnats and a fence, all in sight before he comes to the first.
TEST(ShortRide, TakesOnePressForEachThingInSight) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgRidingahorseObstaclesWatcher", "_mosquitos": ["road/gnats_*"], "_fences": ["road/fence"] },
        { "type": "MgRidingahorseRoadView", "_endOfRide": "end", "_background": "road" },
        { "type": "MgRidingahorseStage", "_obstaclesWatcher": ".", "_roadView": ".", "_startButton": "start", "_ways": ["way"],
          "_characterCollider": "rider", "_characterAnimator": "rider", "_lifesCount": 1, "_difficultObstacles": [ {}, {}, {} ], "_obstacleAdds": [
            { "Type": "MOSQUIT", "Button": "swish", "DialogueWindow": "hint" }, { "Type": "FENCE", "Button": "jump", "DialogueWindow": "hint" } ] } ], "children": [
        { "name": "end", "at": [1500, 0] },
        { "name": "road", "children": [
          { "name": "gnats_1", "at": [500, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
          { "name": "gnats_2", "at": [750, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
          { "name": "fence", "at": [1000, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] } ] },
        { "name": "way", "at": [-500, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] },
        { "name": "rider", "at": [-300, 0], "components": [ { "type": "UiRect" }, { "type": "BoxCollider2D", "_isTrigger": true },
          { "type": "Animator", "_clips": ["clips/wobbles"], "_parameters": [ { "name": "IsIdle" } ] } ] },
        { "name": "hint", "components": [ { "type": "MgRidingahorseDialogueWindow", "_canvasGroup": "." } ] },
        { "name": "swish", "at": [-100, 200], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgRidingahorseIconButton", "_outline": "." , "_type": "MOSQUIT" } ] },
        { "name": "jump", "at": [100, 200], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgRidingahorseIconButton", "_outline": ".", "_type": "FENCE" } ] },
        { "name": "start", "at": [0, -100], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] } ] } ])");
    game.Press("start").Wait(1.2f).Press("swish").Press("swish").Press("jump");
    EXPECT_FALSE(game.PlaceToPress(game.Find("swish"))) << "none is left";
    game.Until("he has gone", [&] { return game.IsWon(); });
}

TEST(AnyStraightOn, IsRiddenWithoutAnAnimation) {
    SmallGame game(Stage(
        R"({ "type": "MgRidingahorseObstaclesWatcher" },
             { "type": "MgRidingahorseRoadView", "_endOfRide": "end", "_background": "road", "_trees": "trees" },
             { "type": "MgRidingahorseStage", "_obstaclesWatcher": ".", "_roadView": ".", "_startButton": "start",
               "_ways": ["way_1", "way_2"], "_characterCollider": "rider", "_speed": 400, "_lifesCount": 1 })",
        Thing("end", {800, 0}, "") + "," + Thing("road", {}, "") + "," + Thing("trees", {}, "") + "," +
            Picture("way_1", {-300, 100}, Listens) + "," + Picture("way_2", {-300, 0}, Listens) + "," +
            Cutout("rider", {-300, 0}, Listens) + "," + Picture("start", {}, Listens)));
    game.Press("start").Wait(1);
    EXPECT_LT(game.Find("road").Position().x, -300);
}
