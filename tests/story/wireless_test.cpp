#include "core/player_info.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "story/dialogue_manager.h"
#include "story/phone/vesk_phone_manager.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(Wireless, Look) {
    Play game("rm_harbour_office", Play::Player::New);
    InterfaceController::Tutorials()->SkipAll();
    game.Wait(4).HearOut().Wait(2).HearOut().Screenshot("wl_0_office");
    DialogueManager::Instance->StartDialogue("light");
    game.Wait(2).HearOut().Wait(3).Screenshot("wl_1_rings").Screenshot("wl_1_rings_wide", 1707, 768);
    game.HearOut().Press("buttons/phone").Wait(2).Screenshot("wl_2_call").Screenshot("wl_2_call_wide", 1707, 768);
    game.HearOut().Wait(2);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "win_wireless"));
    game.HearOut().Press("buttons/phone").Wait(1).Screenshot("wl_3_contacts").Screenshot("wl_3_contacts_wide", 1707, 768);
    game.Press("list/content/tobias").Wait(2).Screenshot("wl_4_own_call").HearOut().Wait(1);

    game.Restart("rm_lighthouse");
    PlayerInfo::Instance->SetEventDone("use_lens");
    game.Restart().Wait(4).HearOut().Wait(2).HearOut().Screenshot("wl_5_lamp");
    game.Press("buttons/phone").Wait(2).HearOut().Wait(2).HearOut().Press("buttons/phone").Wait(1).Screenshot("wl_6_lens").Screenshot("wl_6_lens_wide", 1707, 768);
    game.Press("lens/shutter").Wait(2).HearOut().Press("buttons/phone").Wait(1).Screenshot("wl_7_home");
    game.Press("home/strip").Wait(1).Press("strip_1/read").Wait(1).Press("strip_2/read").Wait(1).Screenshot("wl_8_strips").Press("strip_3/read").Wait(2);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "win_wireless"));

    game.Restart("rm_quay");
    PlayerInfo::Instance->SetEventDone("use_lantern");
    game.Restart().Wait(4).HearOut().Wait(2).HearOut().Screenshot("wl_9_quay").Press("buttons/phone").Wait(1).Screenshot("wl_10_weather").Press("list/content/weather").Wait(2).HearOut();

    game.Restart("rm_sea_cave").Wait(12).HearOut().Wait(8).HearOut().Wait(2).HearOut().Screenshot("wl_11_cave");
    game.Press("buttons/phone").Wait(2).HearOut().Press("buttons/phone").Wait(1).Screenshot("wl_12_compares").Screenshot("wl_12_compares_wide", 1707, 768);
    game.Press("frame/close").Wait(2).Screenshot("wl_13_compared").HearOut().Wait(2).HearOut().Press("buttons/phone").Wait(1).Screenshot("wl_14_recording");
    game.Press("keeps_voice/record").Wait(2).Screenshot("wl_15_finn").HearOut().Wait(2);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "win_wireless"));
}
