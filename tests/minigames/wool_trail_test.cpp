#include "engine/ui/canvas_group.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Follow(MiniGame& game, std::initializer_list<int> nails) {
    for (const int nail : nails) game.Press("fish_" + std::to_string(nail)).Wait(0.3f);
}

}  // namespace

TEST(WoolTrail, LeadsThroughAFish) {
    MiniGame game("mg_wool_trail");
    game.Screenshot("wool_trail_1_start");
    Follow(game, {1, 2, 3, 4});
    game.Screenshot("wool_trail_2_half").Restart();
    Follow(game, {5, 6});
    EXPECT_FALSE(game.IsWon());
    game.Press("fish_7").Wait(1.6f).Screenshot("wool_trail_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(WoolTrail, CanBeFollowedFromItsOtherEndToo) {
    MiniGame game("mg_wool_trail");
    Follow(game, {7, 6, 5});
    game.Restart();
    game.CloseAndReopen();
    Follow(game, {4, 3, 2, 1});
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(WoolTrail, IsLostAtAWrongNail) {
    MiniGame game("mg_wool_trail");
    const std::string start = game.Saved();
    for (const char* wrong : {"left_3", "fish_3"}) {  // of another thread, or too far on
        Follow(game, {1});
        EXPECT_NE(game.Saved(), start);
        game.Press(wrong).Settle();
        EXPECT_EQ(game.Saved(), start) << wrong;
    }
}

// Past other threads' nails, which lie nearer to the finger on a small board.
TEST(WoolTrail, CanBeFollowedInOneGo) {
    for (const float size : {1.0f, 0.4f}) {
        MiniGame game("mg_wool_trail");
        game.Find("game").SetLocalScale({size, size, 1});
        game.Point(game.Find("fish_1").Position()).Hold();
        for (int nail = 2; nail <= 7; ++nail) {
            const Vec2 from = game.Find("fish_" + std::to_string(nail - 1)).Position(),
                       to = game.Find("fish_" + std::to_string(nail)).Position();
            for (const float way : {0.3f, 0.7f, 1.f}) game.Point(Lerp(from, to, way));
        }
        game.Release().Settle();
        EXPECT_TRUE(game.IsWon()) << size;
    }
}

// The steps that tell of a mistake go on while nobody is there.
TEST(AnyWoolTrail, IsSeenByWhoeverLeftWhileItFailed) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "mark" })", Picture("mark", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFightStage", "_allPoints": ["nail_*"], "_strokesInOrderToAppear": ["thread"],
                              "_pointsInOrderToClick": ["nail_1", "nail_2"],
                              "_onSymbolFail": [ { "WAITFORSECONDS": 1 } ] })",
                         nail("nail_1", -200) + "," + nail("nail_2", 0) + "," + nail("nail_3", 200) + "," +
                             Picture("thread", {-100, 0})));
    game.Press("nail_3").Wait(0.2f);
    game.CloseAndReopen().Wait(2);
    EXPECT_EQ(game.Get<CanvasGroup>("stage").Alpha(), 1);
}

// The press that ends the first attempt is none of the next one, though nothing on the board can fade.
TEST(AnyWoolTrail, BeginsAnewOnce) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "thread" })",
                       Picture("thread", {}));
    };
    SmallGame game("[" +
                   Thing("stage", {}, R"({ "type": "MmgFightStage", "_allPoints": ["nail_*"],
                               "_pointsInOrderToClick": ["nail_1", "nail_2"], "_strokesInOrderToAppear": ["between"] })",
                         nail("nail_1", -100) + "," + nail("nail_2", 0) + "," + nail("nail_3", 100) + "," +
                             Picture("between", {-50, 0})) +
                   "]");
    const std::string start = game.Saved();
    game.Press("nail_1").Wait(0.4f);
    EXPECT_NE(game.Saved(), start);
    game.Press("nail_3").Wait(1.5f).Settle();
    EXPECT_EQ(game.Saved(), start);
}

// Nor is the press that ends a thread meant for the next one, whose nails may lie in the same places.
TEST(AnyWoolTrail, LeavesTheNextThreadUntouched) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "mark" })", Picture("mark", {}));
    };
    const auto thread = [&](const std::string& name, const std::string& isActive, const std::string& tasks) {
        return R"({ "name": ")" + name + R"(", "active": )" + isActive + R"(, "components": [
                    { "type": "MmgFightStage", "_allPoints": ["nail_*"], "_pointsInOrderToClick": ["nail_*"],
                      "_strokesInOrderToAppear": ["thread"], )" +
               tasks + R"( } ], "children": [ )" + nail("nail_1", -200) + "," + nail("nail_2", 0) + "," +
               Picture("thread", {-100, 0}) + " ] }";
    };
    SmallGame game(
        "[" +
        thread("first", "true",
               R"("_endTasks": [ { "type": "MgStageTaskSetActive", "_target": ".", "_isActive": false } ])") +
        "," +
        thread("second", "false",
               R"("_beginTasks": [ { "type": "MgStageTaskSetActive", "_target": ".", "_isActive": true } ])") +
        "]");
    game.WinBy({"first/nail_1", "first/nail_2", "second/nail_1", "second/nail_2"});
}

// The hand may rest on the first nail until the game is open, or be on its way by then.
TEST(AnyWoolTrail, IsLedOnFromAPressThatCameTooEarly) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "mark" })", Picture("mark", {}));
    };
    for (const int rest : {25, 2}) {
        SmallGame game(
            Stage(R"({ "type": "MmgFightStage", "_allPoints": ["nail_*"], "_pointsInOrderToClick": ["nail_*"],
                                  "_strokesInOrderToAppear": ["thread"], "_beginTasks": [ { "type": "MgStageTaskSteps",
                                  "_steps": [ { "WAITFORSECONDS": 0.5, "locked": true } ] } ] })",
                  nail("nail_1", -200) + "," + nail("nail_2", 0) + "," + Picture("thread", {-100, 0})));
        game.Point({-200, 0});
        game.Reopen().Frames(2).Hold().Frames(rest);
        for (float x = -180; x <= 0; x += 20) game.Point({x, 0});
        game.Release().Wait(1).Settle();
        EXPECT_TRUE(game.IsWon()) << rest;
    }
}
