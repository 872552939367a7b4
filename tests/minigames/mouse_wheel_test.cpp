#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

TEST(MouseWheel, IsWonWhenEachCarHasItsMouse) {
    MiniGame game("mg_mouse_wheel");
    game.Screenshot("mouse_wheel_1_start");
    for (const char* handle : {"fair/two", "fair/one", "fair/two", "fair/two"}) game.Press(handle).Settle();
    const float angle = game.Find("wheel").LocalAngle();
    game.Screenshot("mouse_wheel_2_half").Restart();
    EXPECT_NEAR(game.Find("wheel").LocalAngle(), angle, 0.1f) << "it stands where it was left";
    game.Press("fair/two").Wait(0.7f).Press("fair/one").Wait(1.5f).Settle();  // a moment too early counts, too
    EXPECT_FALSE(game.IsWon());
    game.Press("fair/two").Wait(2.4f).Screenshot("mouse_wheel_3_full");
    game.Until("they all ride", [&] { return game.IsWon(); });
}

TEST(MouseWheel, TurnsBackForWhoeverSkips) {
    MiniGame game("mg_mouse_wheel");
    game.Press("fair/one").Settle().Wait(0.6f);
    game.Manager().SkipMg();
    game.Wait(0.9f);
    EXPECT_NE(game.Saved().find("BulbArrowPointsTo\\\":0"), std::string::npos) << game.Saved();
}
