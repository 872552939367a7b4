#include "core/scene_transition.h"
#include "engine/base/clock.h"
#include "scenes/map/map_manager.h"
#include "scenes/map/map_view.h"
#include "story/diary/diary_manager.h"
#include "tests/driver/wind_vanes.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

// When the vanes are set, a kite rises for two seconds. Then the game is seen a little longer.
static double SecondsToLeave(float pressedAfter) {
    MiniGame game("mg_wind_vanes");
    const auto press = [&game](int vane) { game.Press("vane_" + std::to_string(vane)); };
    for (const auto& [first, second] :
         {std::pair{1, 11}, {2, 12}, {3, 11}, {4, 12}, {5, 10}, {6, 12}, {7, 10}, {8, 11}}) {
        press(first);
        press(second);
        game.Settle();
    }
    press(9);
    press(10);
    const double set = Clock::Get().Now();
    if (pressedAfter > 0) game.Wait(pressedAfter).Press(Vec2{0, 0});
    game.Until("the game is left", [] { return SceneTransition::IsLoadingInProgress(); });
    return Clock::Get().Now() - set;
}

TEST(Farewell, IsShorterForWhoeverPressesOn) {
    const double unhurried = SecondsToLeave(0);
    EXPECT_NEAR(SecondsToLeave(0.1f), unhurried, 0.3) << "that may have been meant for the vanes";
    for (const float pressedAfter : {1.5f, 2.5f, 4.f}) {
        const double seconds = SecondsToLeave(pressedAfter);
        EXPECT_LT(seconds, unhurried - 2) << "pressed after " << pressedAfter;
        EXPECT_GT(seconds, 3) << "the kite is seen all the same";
    }
}

TEST(Farewell, WaitsForWhoeverReadsOrLooksAtTheMap) {
    MiniGame game("rm_garden_of_steps");
    game.HearOut().Restart("mg_wind_vanes").Wait(1);
    SolveWindVanes(game);
    game.Wait(2.5f);  // the kite rises
    DiaryManager::Instance->SetDiaryState(true);
    game.Wait(8);
    EXPECT_TRUE(DiaryManager::Instance->IsOpen());
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "mg_wind_vanes");
    DiaryManager::Instance->SetDiaryState(false);

    const auto isMapOpen = [] { return MapManager::Instance->View()->IsOpened(); };
    game.Press("buttons/map").Wait(1).Press("kept/shop").ComeTo("ShopScreen").Wait(1);
    game.Press("way_out/back").ComeTo("mg_wind_vanes").Wait(1);
    EXPECT_TRUE(isMapOpen()) << "from where the shop was opened";
    game.PressKey(Key::Escape).ComeTo("rm_garden_of_steps").Wait(1);
    EXPECT_FALSE(isMapOpen()) << "nobody has asked for it there";
}
