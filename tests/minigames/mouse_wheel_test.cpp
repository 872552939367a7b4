#include "engine/drawing/sprite_renderer.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(MouseWheel, IsWonWhenEveryRideIsHappy) {
    MiniGame game("mg_mouse_wheel");
    const auto isHappy = [&](const char* car) {
        return game.Get<Tintable>("wheel/" + std::string(car) + "/happy").GetColor().a > 0.5f;
    };
    game.Screenshot("mouse_wheel_1_start").Screenshot("mouse_wheel_1_start_phone", 1707, 768);
    game.Press("fair/left").Settle();  // for all to be happy somebody has to wait
    EXPECT_FALSE(isHappy("car_7"));
    for (const char* handle : {"fair/left", "fair/right"}) game.Press(handle).Settle();
    EXPECT_TRUE(isHappy("car_6") && isHappy("car_7"));
    const float angle = game.Find("wheel").LocalAngle();
    game.Screenshot("mouse_wheel_2_half").Restart();
    EXPECT_NEAR(game.Find("wheel").LocalAngle(), angle, 0.1f) << "it stands where it was left";
    for (int i = 0; i < 2; ++i) game.Press("fair/right").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("fair/right").Wait(2.6f).Screenshot("mouse_wheel_3_goes_round");
    game.Until("they all ride", [&] { return game.IsWon(); });
}

TEST(MouseWheel, TurnsBackForWhoeverSkips) {
    MiniGame game("mg_mouse_wheel");
    game.Press("fair/left").Settle().Wait(0.6f);
    game.Manager().SkipMg();
    game.Wait(0.9f);
    EXPECT_NE(game.Saved().find("BulbArrowPointsTo\\\":0"), std::string::npos) << game.Saved();
}

// Lamps on a ring that lies on the disk: what is lit is the one that comes to the top.
TEST(LampDisk, TakesItsLampsAlong) {
    std::string lamps;
    for (const char* place : {"0, 150", "-150, 0", "0, -150", "150, 0"})
        lamps += std::string(lamps.empty() ? "" : ", ") + R"({ "name": "lamp", "at": [)" + place +
                 R"(], "components": [ { "type": "SpriteRenderer" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::LightBulbs::MmgLightBulbsStage", "_disk": "disk", "_angleStep": 90, "_doBulbsRotateWithDisk": true, "_bulbs": ["disk/ring/lamp*"], "_bulbsDefaultValues": [0, 0, 0, 0] } ], "children": [
        { "name": "arrow", "at": [400, 0], "components": [ { "type": "UiRect" }, { "type": "Image" },
          { "type": "Button", "OnClick": [ { "target": "..:MG::LightBulbs::MmgLightBulbsStage", "method": "OnArrowClick", "argument": 1 } ] } ] },
        { "name": "disk", "children": [ { "name": "ring", "children": [ )" +
        lamps + " ] } ] } ] } ]");
    game.Press("arrow").Settle();
    for (const SceneObject* lamp : game.Find("disk/ring").Children())
        EXPECT_EQ(lamp->Need<SpriteRenderer>().GetColor().a, lamp->Position().y > 100 ? 1 : 0);
}
