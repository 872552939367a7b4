#include "engine/objects/scene_object.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class ShootingGallery : public testing::Test {
protected:
    void Hit(std::initializer_list<const char*> targets) {
        for (const char* target : targets) game.Press(target).Settle();
    }

    MiniGame game{"mg_shooting_gallery"};
};

}  // namespace

TEST_F(ShootingGallery, WakesTheOddDucksAndGrowsABoat) {
    game.Screenshot("shooting_gallery_1_start");
    Hit({"duck_1"});
    EXPECT_TRUE(game.IsShown("cork_1/full")) << "nothing to take back yet";
    Hit({"odd_1", "odd_2", "duck_1"});
    EXPECT_TRUE(game.IsShown("hit_1/awake"));
    EXPECT_TRUE(game.IsShown("odd_2")) << "the last one sleeps again";
    EXPECT_TRUE(game.IsShown("cork_2/full"));
    Hit({"odd_2", "odd_3", "odd_4"});
    game.Restart();
    EXPECT_TRUE(game.IsShown("hit_4/awake"));
    game.Wait(0.5f).Screenshot("shooting_gallery_2_half");
    Hit({"odd_5", "odd_6", "odd_7"});

    game.Wait(1).Screenshot("shooting_gallery_3_tree");
    Hit({"chestnut", "seedling", "tree"});
    game.Restart().Screenshot("shooting_gallery_4_tree");
    EXPECT_FALSE(game.PlaceToPress(game.Find("seedling"))) << "the way goes on from the last hit";
    Hit({"wood", "boat"});
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("shooting_gallery_5_won");
}

TEST_F(ShootingGallery, BeginsAnewWhereAWayEnds) {
    Hit({"odd_1", "odd_2", "odd_3", "odd_4", "odd_5", "odd_6", "odd_7"});
    game.Wait(1);
    Hit({"chestnut", "chipmunk"});
    EXPECT_TRUE(game.IsShown("nuts")) << "a wrong way may still go on";
    Hit({"nuts"});
    game.Wait(3).Settle();
    EXPECT_FALSE(game.IsShown("chipmunk"));
    Hit({"chestnut"});
    EXPECT_TRUE(game.IsShown("seedling"));
}

// A skip hits the right ones alone, also where the way to them begins with another.
TEST(SmallTree, StaysAsASkipHasLeftIt) {
    const auto target = [](const std::string& name, float x, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "active": false, "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgMarksmenshipTarget", "_image": ".")" +
               more + " } ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgMarksmanshipMultipleWaysStage", "_targets": ["root", "branch", "leaf"] } ], "children": [ )" +
        target("root", -200, R"(, "_childTargets": ["../branch"])") + "," +
        target("branch", 0, R"(, "_isCorrect": true, "_childTargets": ["../leaf"])") + "," +
        target("leaf", 200, R"(, "_isCorrect": true)") + " ] } ]");
    EXPECT_TRUE(game.IsShown("root"));
    EXPECT_FALSE(game.IsShown("leaf"));
    game.Skip().Settle();
    EXPECT_TRUE(game.IsShown("leaf"));
    game.Reopen();
    EXPECT_TRUE(game.IsShown("leaf"));
}

// The hole lies in the very duck that it replaces.
TEST(SmallWall, ShowsTheHoleInPlaceOfTheDuck) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgMarksmanshipFirstStage", "_crackCount": 1, "_setBombs": ["shot"], "_setCracks": ["duck/hole"],
          "_setTargets": ["duck"], "_bombStepsContainers": [ {} ] } ], "children": [
          { "name": "shot", "components": [ { "type": "MgMarksmenshipBomb", "_fullBomb": "full", "_emptyBomb": "empty" } ],
            "children": [ { "name": "full" }, { "name": "empty" } ] },
          { "name": "duck", "components": [ { "type": "UiRect" }, { "type": "Image" },
              { "type": "MgMarksmenshipTarget", "_isCorrect": true } ], "children": [
            { "name": "hole", "active": false, "components": [ { "type": "MgMarksmenshipCrack", "_crackTarget": ".." } ] } ] } ] } ])");
    game.Press("duck").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("hole"));
    EXPECT_FALSE(game.IsShown("duck"));
}

TEST(AnyShootingGallery, MayHaveMoreOrFewerShotsThanCracks) {
    const auto shot = [](const std::string& name, float x) {
        return Thing(name, {x, -200}, R"({ "type": "MgMarksmenshipBomb", "_fullBomb": "full", "_emptyBomb": "empty" })",
                     Picture("full", {}) + "," + Picture("empty", {}));
    };
    const auto crack = [](const std::string& name, float x) {
        return Picture(name, {x, 100}, R"({ "type": "MgMarksmenshipCrack" })");
    };
    const auto gallery = [&](const std::string& things) {
        return Stage(R"({ "type": "MgMarksmanshipFirstStage", "_crackCount": 1, "_setBombs": ["shot_*"],
                          "_setCracks": ["crack_*"], "_setTargets": ["duck"], "_bombStepsContainers": [ {} ] })",
                     Picture("duck", {}, R"({ "type": "MgMarksmenshipTarget", "_isCorrect": true })") + "," + things);
    };
    {
        SmallGame more(gallery(shot("shot_1", 0) + "," + shot("shot_2", 100) + "," + crack("crack_1", 0)));
        EXPECT_TRUE(more.IsShown("shot_2/full"));
        EXPECT_FALSE(more.IsShown("shot_2/empty"));
    }
    SmallGame fewer(gallery(shot("shot_1", 0) + "," + crack("crack_1", 0) + "," + crack("crack_2", 100)));
    EXPECT_FALSE(fewer.IsShown("crack_2"));
    fewer.Press("duck").Settle();
    EXPECT_TRUE(fewer.IsWon());
}

// Who leaves a lost game before its reset finds it begun anew, and nothing of the loss.
TEST(AnyShootingGallery, IsBegunAnewForWhoeverComesBackAfterALoss) {
    const auto target = [](const std::string& name, float y, const std::string& more) {
        return Picture(name, {0, y}, R"({ "type": "MgMarksmenshipTarget", "_image": ".", )" + more + " }");
    };
    SmallGame game(Stage(R"({ "type": "MgMarksmanshipMultipleWaysStage", "_targets": ["first", "dead_end", "last"],
                              "_wrongClickSteps": [ { "PUTONLOCATION": "fog" }, { "WAITFORSECONDS": 1 } ] })",
                         target("first", -100, R"("_isCorrect": true, "_childTargets": ["../dead_end", "../last"])") +
                             "," + target("dead_end", 0, R"("_isCorrect": false)") + "," +
                             target("last", 100, R"("_isCorrect": true)") + "," + Off(Picture("fog", {0, 200}))));
    game.Press("first").Settle().Press("dead_end").Wait(0.3f);
    EXPECT_TRUE(game.IsShown("fog"));
    game.CloseAndReopen().Wait(1);
    EXPECT_FALSE(game.IsShown("fog"));
    EXPECT_FALSE(game.IsShown("last"));
}

TEST(AnyShootingGallery, ForgetsItsShotsOnAResetThoughTheirStepsStillRun) {
    SmallGame game(
        Stage(R"({ "type": "MgMarksmanshipFirstStage", "_crackCount": 2, "_setTargets": ["frog"],
                   "_setCracks": ["first", "second"], "_bombStepsContainers": [ { "Steps": [
                   { "WAITFORSECONDS": 1 }, { "PUTONLOCATION": "flag" } ] }, {} ] })",
              Picture("frog", {}, R"({ "type": "MgMarksmenshipTarget", "_isCorrect": true, "_image": "." })") + "," +
                  Thing("first", {}, R"({ "type": "MgMarksmenshipCrack" })") + "," +
                  Thing("second", {}, R"({ "type": "MgMarksmenshipCrack" })") + "," + Off(Picture("flag", {0, 200}))));
    game.Press("frog").Wait(0.2f);
    game.Reset().Wait(2);
    EXPECT_FALSE(game.IsShown("flag"));
    game.Press("frog").Wait(2);
    EXPECT_TRUE(game.IsShown("flag"));
}
