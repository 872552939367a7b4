#include "core/player_info.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Chart, IsGoneIntoAndOutOfAgain) {
    HiddenScene game("ho_chart");
    game.Screenshot("chart_1").Screenshot("chart_1_phone", 1707, 768);
    const Vec3 drum = game.Find("things/drum").Position();
    game.Press("whale_page/go_in").Settle().Screenshot("chart_2_whale_bay").Press("things/drum").Wait(1);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 1);
    EXPECT_FALSE(game.IsShown("whale_page/go_in"));

    game.Press("out/whole").Settle().Wait(0.1f);
    EXPECT_EQ(game.Find("things/drum").Position(), drum);
    const auto bell = game.PlaceToPress(game.Find("things/bell"));
    EXPECT_FALSE(bell) << "it is seen from afar, but too far away to be taken";

    game.Press("whale_page/go_in").Frames(3).Find("loupe").SetActive(false);
    game.Wait(1).Find("loupe").SetActive(true);
    game.Press("things/bell").Press("out/whole").Settle();
    EXPECT_TRUE(game.IsShown("whale_page/go_in")) << "nothing is stuck if it was shut on the way";

    game.Press("whale_page/go_in").Settle().Press("buttons/back").Settle();
    EXPECT_TRUE(game.IsShown("whale_page/go_in")) << "the way back leads out of the island first";
    game.Press("buttons/back").ComeTo("rm_chart_room");
}

TEST(Chart, IsEmptiedAsTheHintsLead) {
    HiddenScene game("ho_chart");
    const auto isCrewMissing = [&] { return game.Controller().GetCurrentCorrectClicksCount() == 16; };
    ASSERT_TRUE(game.FindEverything(5, isCrewMissing));
    game.Wait(2).Screenshot("chart_3_crew");
    ASSERT_TRUE(game.FindEverything(5));
    game.Wait(2).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_chart", "win_ho_chart"));
}
