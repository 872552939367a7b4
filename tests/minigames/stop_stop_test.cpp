#include "minigames/stop_stop/stop_stop.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"

#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const GoesOn stopStop("mg_stop_stop");

class StopStop : public testing::Test {
protected:
    bool HasArrived() const { return game.Saved().find("true") != std::string::npos; }

    // Buoys and reefs of the next row ahead, by their lanes beside the boat's own: -2 to 2.
    std::set<int> NextRow() const {
        std::map<int, std::set<int>> rows;
        for (const SceneObject* thing : game.Find("course").Children()) {
            if (!thing->IsActive() || (!thing->Name().starts_with("buoy") && !thing->Name().starts_with("reef")))
                continue;
            const Vec2 place = thing->LocalPosition();
            const float lane = place.x / (55 * (1 - (place.y - 205) / 100));
            if (place.y > -160)
                rows[static_cast<int>(std::lround(place.y / 3))].insert(static_cast<int>(std::lround(lane)));
        }
        return rows.empty() ? std::set<int>{} : rows.begin()->second;
    }

    // Steers towards the nearest free lane, some time after it has been seen.
    void Steer(float reaction) {
        const std::set<int> row = NextRow();
        game.Wait(reaction);
        if (!row.contains(0) || row != NextRow()) return;
        const bool mayGoLeft = game.IsShown("stage/left"), mayGoRight = game.IsShown("stage/right");
        const bool isLeftFree = mayGoLeft && !row.contains(-1), isRightFree = mayGoRight && !row.contains(1);
        const bool goesLeft = isLeftFree || (!isRightFree && mayGoLeft);
        game.Press(goesLeft ? "stage/left" : "stage/right").Wait(0.45f);
    }

    mutable MiniGame game{"mg_stop_stop"};
};

}  // namespace

TEST_F(StopStop, ArrivesPastAllBuoys) {
    game.Wait(5).Screenshot("stop_stop_1_start");
    game.Until(
        "it has arrived", [&] { return Steer(0.1f), HasArrived(); }, 120);
    game.Wait(1.7f).Screenshot("stop_stop_2_lands");
    game.Until("it is won", [&] { return game.IsWon(); });
}

TEST_F(StopStop, ArrivesBySlowHands) {
    game.Until(
        "it has arrived", [&] { return Steer(0.9f), HasArrived(); }, 200);
}

TEST_F(StopStop, ShowsClearlyWhatItCanHit) {
    int near = 0;
    for (int i = 0; i < 500; ++i) {
        game.Wait(0.05f);
        for (SceneObject* thing : game.Find("course").Children()) {
            const float height = thing->LocalPosition().y;  // the boat is rammed between these two
            if (!thing->IsActive() || height < -178 || height > -102) continue;
            ++near;
            EXPECT_EQ(CanvasGroup::Of(*thing).Alpha(), 1) << thing->Name() << height;
        }
    }
    EXPECT_GT(near, 0);
}

// Each lane has too many buoys for that, and so has going from side to side.
TEST_F(StopStop, SinksWithThoseWhoDoNotLook) {
    for (const int way : {0, -1, 1, 2}) {
        game.Reset();
        for (int i = 0; i < 400 && !HasArrived(); ++i) {
            const char* button = way < 0 || (way == 2 && i / 2 % 2) ? "stage/left" : "stage/right";
            if (way != 0 && game.IsShown(button) && !InputLock::Get().IsHeld()) game.Press(button);
            game.Wait(0.45f);
        }
        EXPECT_FALSE(HasArrived()) << "going " << way;
    }
}

// No picture tells of its health, and its one turn takes longer than the rest of the way.
TEST(AnyBoat, SinksOnceAndArrivesWhenItHasTurned) {
    SmallGame game(R"([ { "name": "river", "components": [
        { "type": "UiRect", "_sizeDelta": [900, 600] },
        { "type": "CanvasGroup" },
        { "type": "MgOntheboatStage", "_barriersRoot": "course", "_barriersList": [ { "BarrierPrefab": "rock", "PosHeight": 5, "PosWidth": 1 } ],
          "_startPlayerHealth": 1, "_buttonLeft": "left", "_buttonRight": "right", "_blackScreen": "night", "_wayFillIndicator": "way", "_wayPlayerMovableIndicator": "marker",
          "_actionStepsGoLeft": [ { "WAITFORSECONDS": 13 } ], "_actionStepsOnCrash": [ { "PUTONLOCATION": "hole" } ] } ],
      "children": [
        { "name": "course" },
        { "name": "hole", "active": false }, { "name": "marker", "active": false },
        { "name": "way", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image", "_fillMethod": "Horizontal" } ] },
        { "name": "night", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "rock", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] },
        { "name": "left", "at": [-100, 0], "components": [ { "type": "UiRect", "_sizeDelta": [99, 99] }, { "type": "Image" }, { "type": "Button" } ] },
        { "name": "right", "at": [100, 0], "components": [ { "type": "UiRect", "_sizeDelta": [99, 99] }, { "type": "Image" }, { "type": "Button" } ] }
      ] } ])");
    EXPECT_EQ(game.Get<CanvasGroup>("night").Alpha(), 0) << "nobody has been lost yet";
    game.Wait(3.6f);
    EXPECT_TRUE(game.IsShown("hole"));
    EXPECT_TRUE(game.IsShown("river/way") && game.IsShown("river/marker"));
    game.Wait(2).Settle();
    game.Press("river/left").Wait(11.5f);
    EXPECT_FALSE(game.IsWon());
    game.Wait(3);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyStopStop, HasACoverThatMayWaitSwitchedOff) {
    SmallGame game(Stage(R"({ "type": "MgOntheboatStage", "_backRootGameObject": "shore", "_barriersRoot": "shore",
                              "_buttonLeft": "left", "_buttonRight": "right", "_blackScreen": "dark" })",
                         Thing("shore", {}, "") + "," + Picture("left", {-100, 0}, R"({ "type": "Button" })") + "," +
                             Picture("right", {100, 0}, R"({ "type": "Button" })") +
                             R"(, { "name": "dark", "active": false, "components": [
                                { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
                                { "type": "Image" } ] })"));
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("stage/dark")), 0);
    game.Manager().ResetMg();
    game.Wait(0.4f);
    EXPECT_TRUE(game.IsShown("stage/dark"));
    EXPECT_GT(CanvasGroup::AlphaOf(game.Find("stage/dark")), 0);
}

TEST(AnyStopStop, HasAShoreThatKeepsItsSizeAsItComesNearer) {
    SmallGame game(Stage(R"({ "type": "MgOntheboatStage", "_backRootGameObject": "shore", "_barriersRoot": "course",
                              "_buttonLeft": "left", "_buttonRight": "right" })",
                         R"({ "name": "shore", "scale": 0.5, "active": false }, )" + Thing("course", {}, "") + "," +
                             Picture("left", {-100, 0}, R"({ "type": "Button" })") + "," +
                             Picture("right", {100, 0}, R"({ "type": "Button" })")));
    EXPECT_TRUE(game.Find("stage/shore").IsActive());
    EXPECT_NEAR(game.Find("stage/shore").LocalScale().x, 0.5f, 0.05f);
}
