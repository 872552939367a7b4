#include "engine/drawing/screen.h"
#include "engine/ui/ui_rect.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

// Screens of phones with a notch on one side, and where the corners of the interface end up. Units are those
// of the design, from the middle of the screen.
TEST(SafeArea, KeepsTheInterfaceClearOfANotch) {
    struct Phone {
        const char* name;
        Vec2 size;
        Box safe;
        float left, right, top;
    };
    const Phone phones[] = {
        {"plain", {1366, 768}, {{0, 0}, {1366, 768}}, -683, 683, 384},
        {"notch_left", {1366, 768}, {{80, 0}, {1366, 768}}, -603, 683, 384},
        {"notch_right", {1366, 768}, {{0, 60}, {1286, 768}}, -683, 603, 384},
        {"notch_above", {1366, 768}, {{0, 0}, {1366, 730}}, -683, 683, 364},
        {"long", {2400, 1080}, {{120, 0}, {2400, 1080}}, -768, 853, 384},  // its notch lies beside the picture
    };
    Play game("rm_workshop");
    for (const Phone& phone : phones) {
        Screen::Get().SetSize(phone.size);
        Screen::Get().SetSafeArea(phone.safe);
        game.Frames(2);
        const Box hud = game.Get<UiRect>("hud").WorldBox();
        EXPECT_NEAR(hud.min.x, phone.left, 1) << phone.name;
        EXPECT_NEAR(hud.max.x, phone.right, 1) << phone.name;
        EXPECT_NEAR(hud.max.y, phone.top, 1) << phone.name;
        EXPECT_NEAR(hud.min.y, -384, 1) << phone.name;
        game.Screenshot(std::string("safe_") + phone.name, static_cast<int>(phone.size.x),
                        static_cast<int>(phone.size.y));
    }
}

TEST(SafeArea, KeepsTheCornersOfTheMenuInReach) {
    Play game("MainMenuPort");
    Screen::Get().SetSafeArea({{80, 0}, {1286, 730}});
    game.Frames(2).Wait(1).Screenshot("safe_menu");
    EXPECT_GE(game.Get<UiRect>("corners/player").WorldBox().min.x, -603);
    EXPECT_LE(game.Get<UiRect>("corners/quit").WorldBox().max.x, 603);
}
