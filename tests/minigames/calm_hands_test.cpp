#include "core/settings.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

// Who trembles, lingers, or can't keep a button down.

TEST(CalmHands, PickUpByATapThatLastsAndTrembles) {
    for (const Gamemode mode : {Gamemode::Casual, Gamemode::Advanced}) {
        MiniGame game("mg_canal");
        Settings::Instance->CurrentGamemode = static_cast<int>(mode);
        const std::string start = game.Saved();
        const Vec2 place = Input::Get().ToScreen(*game.PlaceToPress(game.Find("en")));
        Input::Get().BeginTouch(place);
        for (int i = 0; i < 12; ++i) {
            Input::Get().MoveTouch(place + Vec2(i % 2 ? 7 : -7, 0));
            game.Frames(1);
        }
        Input::Get().EndTouch();
        game.Frames(3);
        EXPECT_EQ(InputLock::Get().IsHeld(), mode == Gamemode::Casual);
        game.Touch(game.Find("zone_en").Position()).Wait(0.6f);
        EXPECT_EQ(game.Saved() != start, mode == Gamemode::Casual);
    }
}

TEST(CalmHands, LeadWithoutHoldingTheButton) {
    MiniGame rings("mg_sign_rings");
    const Vec2 middle = rings.Find("ring_1").Position();
    rings.Press(middle + Vec2{0, 220}).Point(middle + Vec2{-156, 156}).Point(middle + Vec2{-220, 0});
    EXPECT_NEAR(rings.Find("ring_1").Angle(), 90, 1) << "it follows";
    rings.Press(middle + Vec2{-220, 0}).Settle().Point(middle + Vec2{0, 220}).Frames(3);
    EXPECT_NEAR(rings.Find("ring_1").Angle(), 90, 0.1f) << "until the next press";
}

TEST(CalmHands, SendAHandleToItsOtherEndByAPress) {
    MiniGame game("mg_last_scene");
    const SceneObject& handle = game.Find("light/handle");
    const float down = handle.Position().y;
    game.Press("light/handle").Wait(0.6f).Settle();
    EXPECT_GT(handle.Position().y, down + 100);
    const std::string moved = game.Saved();
    game.Press("light/handle").Wait(0.6f).Settle();
    EXPECT_NEAR(handle.Position().y, down, 1);
    EXPECT_NE(game.Saved(), moved);
}
