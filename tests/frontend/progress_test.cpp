#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "engine/input/input.h"
#include "engine/text/text.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "scenes/location_controller.h"
#include "tests/core/failing_disk.h"
#include "tests/driver/give.h"
#include "tests/frontend/newcomer.h"
#include "tests/interface/readable.h"

#include <gtest/gtest.h>

#include <fstream>

// What has been done stays done.

TEST(Progress, OutlastsTheLossOfTheCommonFile) {
    Newcomer game("Ines");
    game.BeginToPlay();
    Give(game, "inv_oil");
    game.Quit();
    for (const char* file : {"common.json", "common.json.copy"}) std::filesystem::remove(game.SaveFolder() / file);

    game.Restart();
    game.ComeToTheMenu();
    EXPECT_EQ(game.Get<Text>("corners/player/name").GetText(), "Ines");
    game.Press("corners/player").Wait(0.5f).Press("slots/slot_2").Wait(0.5f);
    game.AddPlayer("Odile");
    game.Press("slots/slot_1").Wait(0.5f).Press("choose/box/accept").Wait(0.5f);
    game.GoOn();
    EXPECT_FALSE(Inventory::Instance->InventoryList().empty());
}

TEST(Progress, OfADamagedSaveGoesOnFromItsCopyAndThatIsTold) {
    Newcomer game("Ines");
    game.BeginToPlay().StartAgain().GoOn().Quit();
    std::ofstream(game.SaveFolder() / "save0.json") << "{ half a fi";
    game.StartAgain().Screenshot("save_from_copy");
    ExpectReadable(game.Find("messages/box"));
    game.Press("messages/box/ok").Wait(1);
    game.GoOn();
    EXPECT_TRUE(game.Warned("save0.json is damaged"));
    EXPECT_TRUE(game.Warned("save0.json goes on from its copy"));
}

TEST(Progress, IsSavedAgainAfterADiskHasFailed) {
    Newcomer game("Ines");
    game.BeginToPlay();
    files::FinishWriting();
    const std::filesystem::path file = game.SaveFolder() / "save0.json";
    std::filesystem::remove(file);
    std::filesystem::create_directories(file / "in the way");
    Give(game, "inv_oil");
    SaverAdapter::Save();
    files::FinishWriting();
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("message/box")) << "the player is told";
    std::filesystem::remove_all(file);
    SaverAdapter::Save();
    files::FinishWriting();
    EXPECT_TRUE(std::filesystem::is_regular_file(file));
    EXPECT_TRUE(game.Warned("Can't save file save0.json"));
}

TEST(Progress, GoesOnWhereThereIsNoRoomToSaveAndThatIsToldOnce) {
    Newcomer game("Ines");
    game.BeginToPlay().Quit();
    FailingDisk disk;
    disk.isFull = true;
    game.StartAgain().Press("messages/box/ok").Wait(1);
    game.GoOn().Wait(1);
    EXPECT_FALSE(game.IsShown("message/box"));
    EXPECT_TRUE(game.Warned("No space left on device"));
    EXPECT_TRUE(game.Warned("The reminders couldn't be planned"));
}

TEST(Progress, GoesOnElsewhereWhereAPlaceIsGone) {
    Newcomer game("Ines");
    game.BeginToPlay();
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop").Settle();
    PlayerInfo::Instance->SetCurrentScene("rm_of_another_version");
    game.StartAgain().GoOn("rm_workshop");
    EXPECT_TRUE(game.Warned("There is no scene 'rm_of_another_version'"));
}

TEST(Progress, InAGameGoesOnWithoutTheBarOfItems) {
    Newcomer game("Ines");
    game.BeginToPlay();
    SceneTransition::SwitchToScene("mg_tiles");
    game.ComeTo("mg_tiles").Settle();
    const auto comeBack = [&] {
        game.Until("its own panel is out", [&] {
            EXPECT_NE(InterfaceController::GetActivePanel(), "inventoryPanel");
            return InterfaceController::IsPanelActive("mgPanel");
        });
        EXPECT_TRUE(game.IsShown("buttons/skip"));
        EXPECT_FALSE(game.IsShown("buttons/hint")) << "which could only point elsewhere";
    };
    game.StartAgain().Press("main_menu/play").Wait(0.6f).Press("play_choice/story/continue");
    comeBack();
    BonusRoomDoor::Open(BONUSROOMMODE::ACHIEVEMENTS);
    game.ComeTo("BonusRoom").Settle().Press("way_out/back");
    comeBack();
}

TEST(Progress, InAWonSearchGoesOnWithTheBarOfItems) {
    for (const std::string search : {"ho_hats", "ho_seasons"}) {
        Play game(search);
        PlayerInfo::Instance->SetEventDone("win_" + search);
        SaverAdapter::Save();
        game.Restart();
        EXPECT_EQ(InterfaceController::GetActivePanel(), "inventoryPanel") << search;
    }
}

TEST(Progress, IsKeptWhenThePlayerLeavesInTheMiddleOfSomething) {
    Newcomer game("Ines");
    game.BeginToPlay();
    const std::string event = LocationController::Current->AreaEvents().front()->Name();
    ASSERT_FALSE(PlayerInfo::IsEventDone("rm_quay", event));
    ActionStep wait, save;
    wait.Steptype = STEPTYPE::WAITFORSECONDS;
    wait.Float1 = 3;
    save.Steptype = STEPTYPE::SAVEACTION;
    save.String1 = event;
    game.Press("hud/menu").Wait(0.6f);
    Executor::Execute({wait, save});
    game.Press("panel/menu");
    game.ComeTo("MainMenuPort").Settle();
    EXPECT_FALSE(GameSystemsManager::Instance->IsLoaded());
    game.StartAgain().GoOn();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_quay", event));
    EXPECT_TRUE(game.Warned("gho_storehouse"));
}

TEST(Progress, IsErasedOnlyByTheGamesOwnWindow) {
    Newcomer game("Ines");
    game.BeginToPlay();
    game.Restart("RestartGame").Wait(2);
    EXPECT_TRUE(Input::Get().IsQuitWanted());
    game.StartAgain().GoOn();
    game.Restart("MainMenuPort").Wait(1);
    EXPECT_EQ(PlayerInfo::Instance->PlayerName(), "Ines");
    EXPECT_TRUE(game.Warned("Nothing was erased"));
}
