#include "engine/ui/button.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Night, CanBeWonInAnyOrder) {
    HiddenScene game("ho_night");
    for (unsigned seed = 0; seed < 34; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle();
        game.BeginAnew("ho_night");
    }
}

// Only what is in view on the panel can be found.
TEST(Night, PagingThePanelChangesWhatCanBeFound) {
    HiddenScene game("ho_night");
    const auto canBeFound = [&](const char* thing) { return game.PlaceToPress(game.Find(thing)).has_value(); };
    EXPECT_TRUE(canBeFound("globe"));
    EXPECT_TRUE(canBeFound("banjo"));
    EXPECT_FALSE(canBeFound("boot"));
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/left").IsInteractable());
    game.Screenshot("night_1").Press("hoItemPanel/root/right").Settle();
    EXPECT_FALSE(canBeFound("globe"));
    EXPECT_TRUE(canBeFound("boot"));
    game.Press("banjo").Wait(0.4f).Screenshot("night_2_flight").Wait(1).Press("boot").Wait(1.5f).Screenshot("night_3");
    game.Press("hoItemPanel/root/right").Settle().Press("hoItemPanel/root/right").Settle();
    game.Press("hoItemPanel/root/right").Settle().Press("teapot").Wait(1.5f);
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/right").IsInteractable()) << "the row has no holes";
    EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
    for (const bool isNewStart : {false, true}) {
        if (isNewStart)
            game.Restart();
        else
            game.GoTo("rm_quay").GoTo("ho_night").HearOut().Wait(4).Screenshot("night_4_back");
        EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 3);
        EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
        EXPECT_TRUE(game.IsShown("globeItemPanelObject"));
        EXPECT_FALSE(World::Get().Find("bootItemPanelObject"));
    }
}
