#include "core/player_info.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "interface/interface_controller.h"
#include "interface/popup_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

void OpenCabinet(HiddenScene& game) {
    game.Find("into_cabinet").SetActive(true);  // as the code wheels do
    game.Press("into_cabinet").Settle().Wait(1);
}

}  // namespace

TEST(Cabinet, CanBeWonInAnyOrder) {
    HiddenScene game("rm_workshop");
    for (unsigned seed = 0; seed < 34; ++seed) {
        OpenCabinet(game);
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle().Wait(2);
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_workshop", "win_ho_cabinet"));
        EXPECT_FALSE(game.IsShown("zz_cabinet")) << "there is nothing left to do in it";
        EXPECT_FALSE(HOManager::CurrentHO());
        game.BeginAnew("rm_workshop");
    }
}

// Leaving the close-up in the middle, coming back, and starting the whole game anew.
TEST(Cabinet, GoesOnWhereItWasLeft) {
    HiddenScene game("rm_workshop");
    OpenCabinet(game);
    game.Screenshot("cabinet_1").Press("egg").Frames(1).Press("watch").Wait(0.2f).Screenshot("cabinet_2");
    game.Press("zz_cabinet/close").Settle().Wait(1);
    EXPECT_FALSE(HOManager::CurrentHO());
    game.Press("into_cabinet").Settle().Wait(1).Screenshot("cabinet_3");
    for (int start = 0; start < 2; ++start) {
        ASSERT_TRUE(HOManager::CurrentHO());
        EXPECT_FALSE(game.PlaceToPress(game.Find("egg")));
        EXPECT_FALSE(game.PlaceToPress(game.Find("watch")));
        EXPECT_TRUE(game.PlaceToPress(game.Find("magnet")));
        EXPECT_TRUE(game.PlaceToPress(game.Find("set_square"))) << "its picture has come into view";
        EXPECT_FALSE(game.PlaceToPress(game.Find("test_tube"))) << "its picture waits";
        if (start > 0) break;
        game.Restart();
        OpenCabinet(game);
    }
}

// Nothing of what the panel showed before stays behind, or it would be taken for the scene's own pictures.
TEST(Cabinet, GoesOnAfterAWalk) {
    HiddenScene game("rm_workshop");
    OpenCabinet(game);
    game.Press("egg").Wait(1).Press("watch").Wait(1.5f).Press("zz_cabinet/close").Settle().Wait(1);
    game.GoTo("rm_quay").GoTo("rm_workshop");
    OpenCabinet(game);
    game.Screenshot("cabinet_7_back");
    EXPECT_EQ(HOManager::Instance->MiniTaskPanel->GetAvailableTaskList().front(), "magnet");
    for (const char* task : {"egg", "magnet"})
        EXPECT_FALSE(game.Get<Image>(std::string("pictures/") + task + "ItemPanelObject").IsEnabled()) << task;
    ASSERT_TRUE(game.FindEverything(5));
}

// What lies under something is marked with a lock in the list until that something is opened, and stays open.
TEST(Cabinet, IsOpenedBitByBit) {
    HiddenScene game("rm_workshop");
    OpenCabinet(game);
    const SceneObject& lock = game.Find("alarm_clockLockSprite");
    EXPECT_TRUE(lock.IsActiveInHierarchy());
    EXPECT_GT(lock.Scale().x, 0.9f);
    EXPECT_FALSE(game.PlaceToPress(game.Find("alarm_clock")));
    game.Press("lift_clothClickZone").Settle().Wait(0.5f).Screenshot("cabinet_5_mouse");
    EXPECT_FALSE(lock.IsActiveInHierarchy());
    game.Press("alarm_clock").Wait(1).Press("egg").Wait(1).Press("pull_drawerClickZone").Settle().Wait(1);
    game.Restart();
    OpenCabinet(game);
    EXPECT_FALSE(game.IsShown("lift_clothClickZone"));
    EXPECT_TRUE(game.PlaceToPress(game.Find("bone"))) << "the drawer is still open";
    game.Press("bone")
        .Wait(1)
        .Press("open_doorsClickZone")
        .Settle()
        .Wait(1)
        .Press("test_tube")
        .Wait(1)
        .Screenshot("cabinet_6_open");
    EXPECT_FALSE(game.PlaceToPress(game.Find("test_tube")));
}

TEST(Cabinet, EndsWithANote) {
    HiddenScene game("rm_workshop");
    OpenCabinet(game);
    const Text& note = game.Get<Text>("small_note");
    ASSERT_TRUE(game.FindEverything(1, [&] { return note.IsEnabled(); }));
    EXPECT_NE(note.GetText().find("all that glitters (x3)</color>"), std::string::npos) << note.GetText();
    game.Settle().Wait(1).Press("coin").Wait(0.2f).Screenshot("cabinet_4_note").Wait(1);
    EXPECT_NE(note.GetText().find("all that glitters (x2)</color>"), std::string::npos) << note.GetText();
}

// Beside the list, for as long as it takes to read.
TEST(Cabinet, SaysWhySomethingCantBeTakenYet) {
    HiddenScene game("rm_workshop");
    OpenCabinet(game);
    game.Press(Vec2(game.Find("alarm_clockLockSprite").Position())).Wait(5).Screenshot("cabinet_8_why");
    const auto labels = World::Get().FindAll<PopupView>();
    ASSERT_EQ(labels.size(), 1);
    const Box list = game.Get<UiRect>("panel_place").WorldBox();
    EXPECT_FALSE(labels.front()->Object().Need<UiRect>().WorldBox().Overlaps(list));
    game.Press("egg").Wait(1);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
}
