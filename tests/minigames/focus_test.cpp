#include "engine/objects/scene_object.h"
#include "kits/track.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

Vec2 Towards(float degrees) { return {std::cos(degrees * Pi / 180), std::sin(degrees * Pi / 180)}; }

class Focus : public testing::Test {
protected:
    Vec2 At(const std::string& name) const { return game.Find(name).Position(); }

    // Along its slot, as a hand does.
    void LeadKnob(const std::string& stage, float from, float to) {
        const Track slot({At("slot_1"), At("slot_2"), At("slot_3"), At("slot_4"), At("slot_5")});
        game.Point(At(stage + "/knob")).Hold();
        for (int i = 1; i <= 20; ++i) game.Point(slot.At(Lerp(from, to, static_cast<float>(i) / 20)));
        game.Release().Settle();
    }
    void LeadRing(const std::string& stage, float to) {
        game.Drag(At(stage + "/ring"), At("eye") + Towards(Lerp(112, 248, to)) * 150).Settle();
    }
    void TurnLever(const std::string& stage, float to) {
        const float most = std::sin(26 * Pi / 180), lean = 2 * std::asin(Lerp(-most, most, to)) * 180 / Pi;
        const Vec2 pivot = At(stage + "/lever");
        const float now = game.Find(stage + "/lever").Angle();
        game.Drag(pivot + Towards(90 + now) * 140, pivot + Towards(90 - lean) * 120).Settle();
    }

    MiniGame game{"mg_focus"};
};

}  // namespace

TEST_F(Focus, IsSharpWhenAllLayersLieOnEachOther) {
    game.Screenshot("focus_1_start");
    LeadKnob("stage_1", 0, 0.64f);
    LeadRing("stage_1", 0.3f);
    game.Restart().Screenshot("focus_2_nearly");
    TurnLever("stage_1", 0.2f);
    TurnLever("stage_1", 0.72f);
    EXPECT_EQ(game.Find("stage_1/lens/layer_2").LocalScale().x, 1) << "near enough is made quite sharp";
    game.Screenshot("focus_2_sharp").Wait(2).Settle();

    LeadKnob("stage_2", 0, 0.28f);
    LeadRing("stage_2", 0.72f);
    TurnLever("stage_2", 0.35f);
    game.Wait(2).Settle();

    TurnLever("stage_3", 0.82f);
    LeadKnob("stage_3", 0, 0.85f);
    EXPECT_FALSE(game.IsWon());
    LeadRing("stage_3", 0.5f);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("focus_3_won");
}

TEST_F(Focus, IsLetGoOfAfterTheFinestPull) {
    const Vec2 start = At("stage_1/ring");
    game.Point(start)
        .Hold()
        .Wait(0.3f)
        .Point(start + Vec2{3, 3})
        .Wait(0.3f)
        .Point(start + Vec2{5, 5})
        .Release()
        .Frames(2);
    const Vec2 end = At("stage_1/ring");
    game.Point(start + Vec2{150, 150}).Frames(2);
    EXPECT_EQ(Vec2(At("stage_1/ring")), end);
}

TEST_F(Focus, IsJudgedOnlyWhereAHandleIsLetGo) {
    LeadKnob("stage_1", 0, 0.62f);
    TurnLever("stage_1", 0.7f);
    const Vec2 eye = At("eye");
    game.Point(At("stage_1/ring")).Hold();
    for (float angle = 248; angle >= 112; angle -= 8) game.Point(eye + Towards(angle) * 118);
    const Vec2 end = At("stage_1/ring");
    game.Point(eye + Towards(60) * 118);  // beyond its arc it stays where it is
    EXPECT_EQ(Vec2(At("stage_1/ring")), end);
    game.Release().Wait(2).Settle();
    EXPECT_NE(game.Find("stage_1/lens/layer_2").LocalScale().x, 1);
}

TEST_F(Focus, ShowsWhichHandleAFingerHasPickedUp) {
    const SceneObject& knob = game.Find("stage_1/knob");
    game.Touch(At("stage_1/knob")).Wait(0.3f);
    EXPECT_GT(knob.LocalScale().x, 1);
    game.Touch(At("slot_3")).Settle().Wait(0.1f);
    EXPECT_EQ(knob.LocalScale().x, 1);
}

// A mouse has it at its tip until then.
TEST_F(Focus, HandleThatWasOnlyPickedUpGoesBackWhenAnotherOneIsDragged) {
    const Vec2 ring = At("stage_1/ring"), knob = At("stage_1/knob");
    game.Press(ring).Wait(0.5f);
    LeadKnob("stage_1", 0, 0.5f);
    game.Wait(1);
    EXPECT_LT((At("stage_1/ring") - ring).Length(), 1);
    EXPECT_GT((At("stage_1/knob") - knob).Length(), 50);
}

// The slot lies beside the stage, which is smaller.
TEST(AnyTelescope, HasItsKnobInItsSlot) {
    SmallGame game(
        R"([ { "name": "slot", "at": [100, -50], "children": [ { "name": "near" }, { "name": "far", "at": [200, 0] } ] },
        { "name": "stage", "at": [30, 20], "scale": 0.5, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
          { "type": "MgTrackerStage", "_dragables": [ { "Dragable": "knob", "CurvePositions": ["../slot/near", "../slot/far"] } ], "_images": [ { "ImageT": "picture", "XDelta": 1 } ],
            "_winValues": [1], "_winDelta": 0.1 } ], "children": [ { "name": "picture" },
          { "name": "knob", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MgTrackerDragableWithCurve" } ] } ] } ])");
    EXPECT_LT((game.Find("knob").Position() - game.Find("near").Position()).Length(), 1);
    game.Drag("knob", "far").Settle();
    EXPECT_TRUE(game.IsWon());
}

// A ring without a pupil.
TEST(AnyTelescope, CanBeTurnedByARing) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
          { "type": "MgTrackerStage", "_dragables": [ { "Dragable": "ring", "BottomPosition": "right", "TopPosition": "left" } ],
            "_images": [ { "ImageT": "picture", "XDelta": 1 } ], "_winValues": [1] } ], "children": [
          { "name": "picture" }, { "name": "middle" }, { "name": "right", "at": [100, 0] }, { "name": "left", "at": [-100, 0] },
          { "name": "ring", "at": [100, 0], "components": [ { "type": "UiRect" }, { "type": "Image" },
            { "type": "MgTrackerDragableWithEyes", "_center": "../middle" } ] } ] } ])");
    game.Drag(Vec2{100, 0}, Vec2{-100, 5}).Settle();
    EXPECT_TRUE(game.IsWon());
}
