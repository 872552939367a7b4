#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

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
