#include "core/player_info.h"
#include "core/time_manager.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "interface/video_controller.h"
#include "scenes/replay.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/frontend/newcomer.h"

#include <gtest/gtest.h>

// Escape and a phone's Back key close one thing after another, the topmost first.

TEST(BackKey, ClosesWhatLiesOnTopAndOpensTheMenuAtLast) {
    Play game("rm_quay");
    const auto press = [&](Key key) { game.PressKey(key).Wait(0.7f); };
    game.Press("into_crate").Wait(1);
    ASSERT_TRUE(game.IsShown("zz_crate"));
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1);
    InterfaceController::OpenMessageWindow("Shall we?", false);
    game.Wait(1);

    press(Key::Escape);
    EXPECT_FALSE(game.IsShown("message"));
    EXPECT_TRUE(game.IsShown("bubble"));
    press(Key::Back);
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_TRUE(game.IsShown("zz_crate"));
    press(Key::Escape);
    EXPECT_FALSE(game.IsShown("zz_crate"));
    EXPECT_FALSE(game.IsShown("options"));
    press(Key::Back);
    EXPECT_TRUE(game.IsShown("options"));
    EXPECT_TRUE(TimeManager::Pause());

    game.Press("panel/mode").Wait(0.5f);
    press(Key::Escape);
    EXPECT_FALSE(game.IsShown("options/modes"));
    EXPECT_TRUE(game.IsShown("options"));
    press(Key::Escape);
    EXPECT_FALSE(game.IsShown("options"));
    EXPECT_FALSE(TimeManager::Pause());
}

TEST(BackKey, PutsAnItemInTheHandBackIntoTheBar) {
    Play game("rm_workshop");
    game.Wait(2).HearOut();
    Give(game, "inv_crank");
    game.Wait(1).Press("inv_crank").Wait(0.5f);
    ASSERT_NE(game.Find("inv_crank").Parent()->Name(), "inv_crank_slot");
    game.PressKey(Key::Back).Wait(0.7f);
    EXPECT_EQ(game.Find("inv_crank").Parent()->Name(), "inv_crank_slot");
    EXPECT_FALSE(TimeManager::Pause());
    game.PressKey(Key::Back).Wait(0.7f);
    EXPECT_TRUE(TimeManager::Pause()) << "the menu comes after it";
}

// Time stands still meanwhile, so whoever holds the input can't let go of it.
TEST(BackKey, ClosesWhatStopsTimeThoughTheInputIsHeld) {
    for (const char* window : {"buttons/map", "hud/menu"})
        for (const bool byKey : {false, true}) {
            Play game("rm_quay");
            game.Press(window).Wait(0.7f);
            const InputLock::Token lock = InputLock::Get().Take(&game);
            const char* button = window == std::string("hud/menu") ? "panel/close" : "view/close";
            byKey ? game.PressKey(Key::Escape) : game.Press(button);
            game.Wait(0.7f);
            EXPECT_FALSE(TimeManager::Pause()) << window << (byKey ? " by key" : "");
            game.PressKey(Key::Escape).Wait(0.7f);
            EXPECT_FALSE(TimeManager::Pause()) << "the game itself is still deaf";
        }
}

TEST(BackKey, WorksInGamesSearchesAndCloseUpsOfItems) {
    for (const char* scene : {"mg_mosaic", "ho_storehouse"}) {
        Play game(scene);
        game.PressKey(Key::Back).Wait(0.7f);
        EXPECT_TRUE(game.IsShown("options")) << scene;
        game.PressKey(Key::Back).Wait(0.7f);
        EXPECT_FALSE(game.IsShown("options")) << scene;
    }
}

TEST(BackKey, LeadsThroughTheWayInAndAsksInTheMenuWhetherToLeave) {
    Newcomer game;
    game.Wait(0.5f).PressKey(Key::Escape).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("consent")) << "that needs an answer";
    const SceneObject& story = game.Find("logos/story");
    game.Press("consent/box/accept").Until("the story begins", [&] { return story.FindChild("page") != nullptr; });
    game.Wait(0.6f).PressKey(Key::Escape);
    game.LeaveTheNews().ComeTo("MainMenuPort").Settle();
    if (VideoController::Instance->IsPlaying()) {  // once in a run of the program, which may be another test's, too
        game.Until("the film can be skipped", [&] { return game.IsShown("story_film/screen/skip"); });
        game.PressKey(Key::Escape).Wait(1);
        EXPECT_FALSE(VideoController::Instance->IsPlaying());
    }
    game.PressKey(Key::Escape).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("message")) << "a name is asked for";
    game.Press("create/box/name").Type("Mara").Wait(0.2f).Press("create/box/ok").Wait(0.6f);

    const auto isOpen = [&](const char* window) { return game.Get<CanvasGroup>(window).BlocksRaycasts(); };
    game.Press("corners/player").Wait(0.5f).Press("slots/slot_2").Wait(0.5f).PressKey(Key::Back).Wait(0.5f);
    EXPECT_FALSE(isOpen("players/create"));
    EXPECT_TRUE(isOpen("players/choose"));
    game.PressKey(Key::Back).Wait(0.5f);
    EXPECT_FALSE(isOpen("players/choose"));
    EXPECT_FALSE(game.IsShown("message"));

    game.PressKey(Key::Back).Wait(0.7f);
    EXPECT_TRUE(game.IsShown("message"));
    game.PressKey(Key::Back).Wait(0.7f);
    EXPECT_FALSE(game.IsShown("message"));
}

// What is played again has no menu.
TEST(BackKey, LeadsOutOfWhatIsPlayedAgain) {
    Play game("BonusRoom");
    PlayerInfo::Instance->IsStoryMode = false;
    game.Wait(1);
    Replay::Begin("mg_mosaic");
    game.ComeTo("mg_mosaic").Settle().Wait(1).PressKey(Key::Back).Wait(0.7f);
    EXPECT_TRUE(game.IsShown("interface/windows/message"));
    game.PressKey(Key::Back).Wait(0.7f);
    EXPECT_FALSE(game.IsShown("interface/windows/message"));
    game.PressKey(Key::Escape).Wait(0.7f).Press("interface/windows/message/box/yes").ComeTo("BonusRoom");
}
