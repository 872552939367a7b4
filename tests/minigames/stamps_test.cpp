#include "tests/minigames/listed_moves.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Stamps, AreWonByTheirMoves) {
    PlayToTheWin("stamps",
                 "balloon_1 ship_6 wheel_2 wheel_2 wheel_2 balloon_1 rider_5 wheel_1 wheel_1 rider_1 ship_5 wheel_3 "
                 "wheel_3 wheel_3 wheel_3 wheel_2 balloon_2>rider_6");
}

TEST(Stamps, TradeOnlyWhereWheelsTouch) {
    MiniGame game("mg_stamps");
    const std::string start = game.Saved();
    game.Drag("ship_1", "rider_2").Settle();
    EXPECT_EQ(game.Saved(), start) << "they are far from each other";
    game.Press("ship_1").Wait(0.4f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen")) << "no bridge leads to it, and the pointer rests on it";
    game.Press("ship_1").Press("rider_2").Settle().Wait(0.3f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen") || game.IsShown("rider_2/chosen"));
    for (int i = 0; i < 6; ++i) game.Press("wheel_2").Settle();
    EXPECT_EQ(game.Saved(), start) << "once round";
    game.Press("balloon_1").Settle().Press("wheel_2").Settle();
    const std::string turned = game.Saved();
    game.Press("balloon_2").Settle();
    EXPECT_NE(game.Saved(), turned) << "it stays picked while another one comes to the bridge";
    game.Drag("balloon_2", "balloon_1").Settle();
    EXPECT_EQ(game.Saved(), turned);
}

TEST(Stamps, TradeByOnePressOnTheirBridge) {
    MiniGame game("mg_stamps");
    const std::string start = game.Saved();
    game.Press("ship_1").Settle().Press("bridge_1/trade").Settle().Wait(0.3f);
    EXPECT_FALSE(game.IsShown("ship_1/chosen")) << "whoever was picked stays where it is";
    const std::string traded = game.Saved();
    game.Press("balloon_1").Settle().Press("ship_6").Settle();
    EXPECT_EQ(game.Saved(), start) << "both lay on the bridge";
    game.Press("wheel_1").Settle().Press("bridge_1/trade").Settle();
    EXPECT_NE(game.Saved(), traded) << "now another one lies there";
}

// Two rings that carry their small circles themselves, two each.
TEST(Stamps, StayUprightOnRingsThatCarryThem) {
    const auto small = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" },
                  { "type": "MG::Shamanvillage::MmgShamanvillageCircle", "_correctPlaceAdd": "mark" } ],
                  "children": [ { "name": "mark" } ] })";
    };
    const auto ring = [&](const std::string& name, int x) {
        return R"({ "name": "ring_)" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [300, 300] }, { "type": "CanvasGroup" }, { "type": "Image" },
                  { "type": "Button", "OnClick": [ { "target": "..:MG::Shamanvillage::MmgShamanvillageStage", "method": "OnBigCircleClick", "argument": "." } ] } ],
                  "children": [ )" +
               small(name + "_right", 100) + ", " + small(name + "_left", -100) + " ] }";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Shamanvillage::MmgShamanvillageStage", "_bigCircleRotationStep": 180, "_bigCircles": [
            { "CircleTransform": "ring_a", "BigCircleType": 0, "SmallCircles": ["ring_a/a_right", "ring_a/a_left"], "SmallCirclesTypes": [0, 1] },
            { "CircleTransform": "ring_b", "BigCircleType": 1, "SmallCircles": ["ring_b/b_right", "ring_b/b_left"], "SmallCirclesTypes": [1, 0] } ],
          "_connections": [ { "PointABigCircleIndex": 0, "PointASmallCircleIndex": 0, "PointBBigCircleIndex": 1, "PointBSmallCircleIndex": 1 } ] } ],
        "children": [ )" +
        ring("a", -200) + ", " + ring("b", 200) + " ] } ]");
    game.Press("ring_a").Settle();
    EXPECT_FLOAT_EQ(game.Find("ring_a").Angle(), 180) << "what else lies on it doesn't jump back";
    game.Press("ring_a").Wait(0.2f);
    EXPECT_NEAR(game.Find("a_left").Angle(), 0, 0.1f) << "also on its way";
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("ring_a").Angle(), 0) << "it was left in the middle of its turn";
    game.Press("ring_a").Settle();
    EXPECT_LT((Vec2(game.Find("a_left").Position()) - Vec2{-100, 0}).Length(), 1);
    game.Press("a_left").Press("b_left").Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_LT((Vec2(game.Find("ring_b/a_left").Position()) - Vec2{100, 0}).Length(), 1) << "it rides on that one now";
    EXPECT_LT((Vec2(game.Find("ring_a/b_left").Position()) - Vec2{-100, 0}).Length(), 1);
    EXPECT_NEAR(game.Find("b_left").Angle(), 0, 0.1f);
}
