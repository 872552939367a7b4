#include "minigames/sign_rings/sign_rings.h"

#include "engine/drawing/sprite_renderer.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

using MG::Floormosaic2::CircleController;

namespace {

// Where something at this angle lies on a ring: against the clock, from the top.
Vec2 On(float radius, float degrees) {
    const float angle = (degrees + 90) * Pi / 180;
    return Vec2{0, 52} + Vec2{std::cos(angle), std::sin(angle)} * radius;
}

}  // namespace

TEST(SignRings, AreWonWhenEachMoonWakesASign) {
    MiniGame game("mg_sign_rings");
    const auto turn = [&](float radius, float from, float to) { game.Drag(On(radius, from), On(radius, to)).Settle(); };
    game.Screenshot("sign_rings_1_start");
    turn(220, 0, 118);  // nearly there: it comes to rest at 120
    EXPECT_NEAR(game.Find("ring_1").Angle(), 120, 0.01f);
    turn(160, 90, 240);  // taken hold of anywhere, and past the left side
    turn(100, 0, 66);
    game.Restart().Screenshot("sign_rings_2_half");
    EXPECT_NEAR(game.Find("ring_2").Angle(), 150, 0.01f);  // where no sign is
    turn(160, 150, -150);
    EXPECT_FALSE(game.IsWon());
    turn(40, 0, -30);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("sign_rings_3_won");
}

TEST(SignRings, ComeToRestAtTheNearestPositionAndBelowInTheMiddle) {
    MiniGame game("mg_sign_rings");
    auto& ring = game.Get<CircleController>("ring_1");
    for (const auto& [angle, nearest] : std::map<float, float>{
             {0, 0}, {14, 0}, {15, 0}, {16, 30}, {180, 180}, {194, 180}, {196, -150}, {344, -30}, {346, 0}}) {
        ring.Object().SetAngle(angle);
        EXPECT_EQ(ring.NearestAngle(), nearest) << angle;
    }
}

TEST(SignRings, WakeSignsOfAnyKind) {
    SmallGame game(R"([ { "name": "rings", "components": [ { "type": "UiRect", "_sizeDelta": [600, 400] },
        { "type": "MG::Floormosaic2::MgFloormosaic2Controller", "_circles": ["ring"], "_symbols": ["sign"] } ], "children": [
        { "name": "ring", "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" },
          { "type": "MG::Floormosaic2::CircleController", "NumberOfElements": 4 } ] },
        { "name": "sign", "at": [200, 0], "components": [ { "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
          { "type": "MG::Floormosaic2::SymbolController", "_rightAngle": 90 } ] } ] } ])");
    const auto& sign = game.Get<SpriteRenderer>("game/rings/sign");
    EXPECT_EQ(sign.GetColor().a, 0);
    game.Drag(Vec2(80, 0), Vec2(0, 80)).Settle();
    EXPECT_EQ(sign.GetColor().a, 1);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnySignRings, LeanWithTheirBoard) {
    SmallGame game(Stage(
        R"({ "type": "MG::Floormosaic2::MgFloormosaic2Controller", "_circles": ["sky/ring"], "_symbols": ["sign"] })",
        R"({ "name": "sky", "angle": 20, "children": [)" +
            Picture("ring", {}, R"({ "type": "MG::Floormosaic2::CircleController", "NumberOfElements": 4 })") + "] }," +
            Picture("sign", {200, 0}, R"({ "type": "MG::Floormosaic2::SymbolController", "_rightAngle": 90 })")));
    EXPECT_NEAR(game.Find("sky/ring").Angle(), 20, 0.1f);
    game.Drag(Vec2(20, 0), Vec2(0, 20)).Settle();
    EXPECT_NEAR(game.Find("sky/ring").Angle(), 110, 0.1f);
    EXPECT_TRUE(game.IsWon());
}
