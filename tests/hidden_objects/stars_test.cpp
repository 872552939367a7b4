#include "core/player_info.h"
#include "engine/ui/button.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

class NightSky : public HiddenScene {
public:
    NightSky() : HiddenScene("ho_stars") {}

    void AimAt(const std::string& sign) {  // the handles' ways are 670 and 370 long, the sky's 1800 and 900
        const Vec2 way = Find(sign + "/star").Position() - Find("cross").Position();
        Push("across", {way.x * 670 / 1800, 0});
        Push("upright", {0, way.y * 370 / 900});
    }

private:
    void Push(const std::string& handle, Vec2 by) {
        const Vec2 grip = Find("handles/" + handle + "/way/grip").Position();
        Drag(grip, grip + by).Settle();
    }
};

}  // namespace

TEST(Stars, EverythingIsFoundAmongThem) {
    NightSky game;
    ASSERT_TRUE(game.FindEverything(1, [&] { return game.IsShown("bubble"); }));
    game.Wait(0.5f).Screenshot("stars_4_new_sign").HearOut().Wait(2).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_stars", "win_ho_stars"));
}

// Both handles together lead the cross to a sign's star. Only there its things are seen.
TEST(Stars, ShowThingsWhereTheCrossMeetsThem) {
    NightSky game;
    game.Screenshot("stars_1").Screenshot("stars_1_phone", 1707, 768);
    EXPECT_TRUE(game.WhatCanBePressed().empty());
    game.AimAt("kite");
    EXPECT_TRUE(game.IsShown("kite/lit"));
    game.Screenshot("stars_2_kite").Screenshot("stars_2_kite_phone", 1707, 768).Press("bell_1").Wait(1.5f);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 1);
    game.AimAt("swan");
    EXPECT_FALSE(game.IsShown("kite/lit"));
    EXPECT_TRUE(game.IsShown("swan/lit"));
    game.Screenshot("stars_3_swan");
}

// Only what is in view on the panel can be found.
TEST(Stars, PagingThePanelChangesWhatCanBeFound) {
    NightSky game;
    const auto canBeFound = [&](const char* thing) { return game.PlaceToPress(game.Find(thing)).has_value(); };
    game.AimAt("boot");
    EXPECT_TRUE(canBeFound("socks_2"));
    EXPECT_TRUE(canBeFound("feather_2"));
    EXPECT_FALSE(canBeFound("candle_1"));
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/left").IsInteractable());
    game.Press("hoItemPanel/root/right").Settle();
    EXPECT_FALSE(canBeFound("socks_2"));
    EXPECT_TRUE(canBeFound("candle_1"));
    game.Press("candle_1").Wait(0.4f).Screenshot("stars_5_flight").Wait(1);
    game.AimAt("rabbit");
    game.Press("candle_2").Wait(1).Press("watch_1").Wait(1.5f);
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/right").IsInteractable()) << "the row has no holes";
    EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
    for (const bool isNewStart : {false, true}) {
        if (isNewStart)
            game.Restart();
        else
            game.GoTo("rm_observatory").GoTo("ho_stars").HearOut().Wait(4);
        EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 3);
        EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
        EXPECT_TRUE(game.IsShown("socksItemPanelObject"));
        EXPECT_FALSE(World::Get().Find("candleItemPanelObject"));
    }
}
