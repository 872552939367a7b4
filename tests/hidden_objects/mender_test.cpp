#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "kits/draggable_objects_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Mender, PiecesFitWhereThingsBroke) {
    HiddenScene game("ho_mender");
    game.Screenshot("mender_1")
        .Screenshot("mender_1_phone", 1707, 768)
        .Press("ways/to_right")
        .Settle()
        .Screenshot("mender_2");
    game.Press("ways/to_left").Settle();
    ASSERT_TRUE(game.FindEverything(1, [&] { return game.IsShown("saucer"); }));
    game.Wait(0.5f).Screenshot("mender_3_crash").HearOut().Wait(1);
    EXPECT_EQ(game.CountFound(), 12) << "and none of the saucer";
    game.Press("ways/to_left").Settle().Screenshot("mender_4_shards");
    ASSERT_TRUE(game.FindEverything(1, [&] { return game.IsShown("ending"); }));
    game.Wait(1).Screenshot("mender_5_milk");
    ASSERT_TRUE(game.FindEverything(1));
    game.Wait(2).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_mender", "win_ho_mender"));
}

TEST(Mender, HasteWakesTheCat) {
    HiddenScene game("ho_mender");
    SceneObject* piece = nullptr;
    for (SceneObject* one : game.WhatCanBeDragged())
        if (game.PlaceToPress(*one)) piece = one;
    ASSERT_TRUE(piece);
    game.Point(*game.PlaceToPress(*piece)).Hold().Wait(0.3f);
    for (int i = 0; i < 12 && !game.IsShown("awake"); ++i) game.Point({i % 2 ? 500.f : -500.f, 100}).Frames(2);
    game.Wait(0.5f).Screenshot("mender_3_awake");
    EXPECT_TRUE(game.IsShown("awake"));
    EXPECT_FALSE(DraggableObjectsController::IsDraggingNow()) << "it slipped from the hand";
    game.Release().HearOut().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("asleep"));
}
