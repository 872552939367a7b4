#include "core/player_info.h"
#include "engine/drawing/sprite_renderer.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Ducks, HideBehindDoorsOfWhichTwoStayOpen) {
    HiddenScene game("ho_ducks");
    const auto isOpen = [&](int door) { return !game.Find("doors/door_" + std::to_string(door)).IsActive(); };
    game.Screenshot("ducks_1").Press("plain_4").Wait(1);
    EXPECT_FALSE(game.PlaceToPress(game.Find("things/bow_1"))) << "its door is shut";
    game.Press("door_1")
        .Settle()
        .Press("door_8")
        .Settle()
        .Screenshot("ducks_2_open")
        .Screenshot("ducks_2_open_phone", 1707, 768);
    game.Press("things/bow_1").Wait(1);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 2);
    game.Press("door_3").Settle();
    EXPECT_TRUE(isOpen(3));
    EXPECT_FALSE(isOpen(1) || isOpen(8));

    game.Press("door_2").Frames(1).Find("cabins").SetActive(false);
    game.Find("cabins").SetActive(true);
    EXPECT_EQ(game.Get<SpriteRenderer>("aside_2").GetColor().a, 1) << "shut on the way, it is open afterwards";
}

TEST(Ducks, AreFoundInAnyOrder) {
    HiddenScene game("ho_ducks");
    ASSERT_TRUE(game.FindEverything(3));
    game.Wait(3).Press("win/shade").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_ducks", "win_ho_ducks"));
}
