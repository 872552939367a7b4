#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/animation/tweens.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "hints/dialog_go_to_location_controller.h"
#include "interface/bbt_controller.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"
#include "scenes/map/map_location.h"
#include "scenes/map/map_manager.h"
#include "scenes/map/map_view.h"
#include "scenes/replay.h"
#include "scenes/zz_controller.h"
#include "tests/driver/play.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

namespace {

void OpenWays(Play& game);

// Presses, and presses again while the first press still works on.
void PressTwice(Play& game, const char* object) {
    const auto place = game.PlaceToPress(game.Find(object));
    ASSERT_TRUE(place) << object;
    game.Press(*place).Press(*place).Wait(0.2f).Press(*place).Settle();
}

void GoThrough(Play& game, const char* gate, const std::string& scene) {
    OpenWays(game);
    const auto place = game.PlaceToPress(game.Find(gate));
    ASSERT_TRUE(place) << gate;
    game.Press(*place).Press(*place);
    game.ComeTo(scene).Settle();
}

// The ways between the places, as if their riddles were solved.
void OpenWays(Play& game) {
    for (const char* gate : {"to_workshop", "to_glasshouse", "to_lighthouse", "gho_storehouse", "gmg_canal",
                             "gmg_bells", "gmg_tiles", "gmg_jumpboard", "to_cave", "into_chart"})
        if (SceneObject* way = World::Get().Find(gate, Search::WithInactive)) way->SetActive(true);
    game.Frames(1);
}

void ShowEverySize(Play& game, const std::string& name) {
    game.Screenshot(name).Screenshot(name + "_tablet", 1024, 768).Screenshot(name + "_phone", 1707, 768);
}

}  // namespace

TEST(Places, WhatIsDoneInACloseUpStaysDone) {
    Play game("rm_quay");
    ShowEverySize(game, "quay");
    PressTwice(game, "into_crate");
    ASSERT_TRUE(game.IsShown("zz_crate"));
    ShowEverySize(game, "quay_crate");
    for (const char* fish : {"clk_fish_1", "clk_fish_2", "clk_fish_3"}) PressTwice(game, fish);
    game.Screenshot("quay_crate_key");
    EXPECT_TRUE(game.IsShown("zz_crate"));
    PressTwice(game, "get_key");
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("zz_crate")) << "nothing is left to do in it";
    EXPECT_FALSE(game.IsShown("into_crate")) << "nor a way into it";
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());

    GoThrough(game, "to_workshop", "rm_workshop");
    GoThrough(game, "buttons/back", "rm_quay");
    EXPECT_FALSE(game.IsShown("into_crate"));
    EXPECT_TRUE(game.IsShown("into_boat"));
    game.Restart();
    EXPECT_FALSE(game.IsShown("into_crate"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST(Places, CloseUpsCloseByTheirButtonAndBesideThem) {
    Play game("rm_quay");
    PressTwice(game, "into_boat");
    PressTwice(game, "zz_boat/close");
    game.Wait(0.6f);
    EXPECT_FALSE(game.IsShown("zz_boat"));
    game.Press("into_boat").Settle().Press({-640, 300}).Settle();
    EXPECT_FALSE(game.IsShown("zz_boat"));
    EXPECT_FALSE(game.IsShown("fader"));
    EXPECT_TRUE(game.IsShown("into_boat"));
}

TEST(Places, EachCanBeReachedAndLeft) {
    Play game("rm_quay");
    GoThrough(game, "to_workshop", "rm_workshop");
    GoThrough(game, "to_glasshouse", "rm_glasshouse");
    GoThrough(game, "to_lighthouse", "rm_lighthouse");
    OpenWays(game);
    PressTwice(game, "into_chart");
    game.Screenshot("lighthouse_chart");
    PressTwice(game, "zz_chart/close");
    game.Wait(0.6f).HearOut();
    EXPECT_TRUE(game.IsShown("into_chart")) << "it can be read again";
    GoThrough(game, "buttons/back", "rm_glasshouse");
}

TEST(Places, GamesOfTheirOwnLeadBackToWhereThePlayerCameFrom) {
    struct Game {
        const char *place, *gate, *scene;
    };
    for (const Game& one :
         {Game{"rm_glasshouse", "gmg_mosaic", "mg_mosaic"}, Game{"rm_glasshouse", "gmg_canal", "mg_canal"},
          Game{"rm_lighthouse", "gmg_tiles", "mg_tiles"}, Game{"rm_lighthouse", "gmg_bells", "mg_bells"},
          Game{"rm_workshop", "gmg_codewheels", "mg_codewheels"}, Game{"rm_glasshouse", "gmg_canal", "mg_canal"},
          Game{"rm_harbour_office", "gmg_jumpboard", "mg_jumpboard"},
          Game{"rm_quay", "gho_storehouse", "ho_storehouse"}}) {
        Play game(one.place);
        GoThrough(game, one.gate, one.scene);
        GoThrough(game, "buttons/back", one.place);
    }
}

TEST(Places, GamesLeadBackToARoomThatIsOnNoMap) {
    Play game("rm_evening");
    SceneTransition::SwitchToScene("mg_mosaic");
    game.ComeTo("mg_mosaic").Restart("mg_mosaic").HearOut();
    GoThrough(game, "buttons/back", "rm_evening");
}

// However the captain came back onto his board.
TEST(Places, NobodyIsCalledToABoardThatIsPlayed) {
    Play game("rm_harbour_office");
    for (const char* event : {"use_captain", "captain_given"}) PlayerInfo::Instance->SetEventDone(event);
    game.Restart();
    EXPECT_TRUE(game.IsShown("gmg_jumpboard"));
    game.Restart("mg_jumpboard");
    PlayerInfo::Instance->SetEventDone("win_mg_jumpboard");
    game.Restart("rm_harbour_office").Wait(2).HearOut();
    EXPECT_FALSE(game.IsShown("gmg_jumpboard"));
    game.Restart();
    EXPECT_FALSE(game.IsShown("gmg_jumpboard"));
}

TEST(Places, LeavingWhatIsPlayedAgainIsAskedFor) {
    Play game("rm_glasshouse");
    PlayerInfo::Instance->IsStoryMode = false;
    Replay::Begin("mg_mosaic");
    game.ComeTo("mg_mosaic").Wait(1).Press("buttons/back").Wait(0.5f).Screenshot("leave_replay");
    EXPECT_TRUE(TimeManager::Pause());
    game.Press("message/box/no").Wait(0.5f);
    EXPECT_FALSE(TimeManager::Pause());
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::replayMG);
    game.Press("buttons/back").Wait(0.5f).Press("message/box/yes").Wait(0.5f);
    EXPECT_FALSE(TimeManager::Pause());
    EXPECT_EQ(BonusRoomDoor::Mode, LevelMode::replayMG) << "so that it opens where the player came from";
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);
}

TEST(Places, TheMapLeadsToWhereThePlayerHasBeen) {
    Play game("rm_quay");
    GoThrough(game, "to_workshop", "rm_workshop");
    OpenWays(game);
    MapManager& map = *MapManager::Instance;
    game.Press("buttons/map");
    EXPECT_TRUE(TimeManager::Pause());
    game.Wait(0.6f);
    ShowEverySize(game, "map");
    const auto has = [&](const char* scene, LocationStatus status) {
        return map.GetMapLocation(scene)->IsStatusActive(status);
    };
    EXPECT_TRUE(has("rm_quay", LocationStatus::Uncompleted));
    EXPECT_TRUE(has("rm_glasshouse", LocationStatus::Unexplored));
    EXPECT_EQ(map.GetAvailableUnexploredUnblockedLocation(), "rm_glasshouse") << "a gate leads there";

    GoThrough(game, "kept/awards", "BonusRoom");
    EXPECT_FALSE(TimeManager::Pause());
    GoThrough(game, "way_out/back", "rm_workshop");
    game.Wait(0.6f);
    game.Screenshot("map_again");
    EXPECT_TRUE(map.View()->IsOpened()) << "from where the awards were opened";

    game.Press("island/lighthouse").Settle().Wait(0.4f);
    EXPECT_TRUE(InterfaceController::IsPopupShowing()) << "it says why not";
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop") << "not seen yet";
    GoThrough(game, "island/quay", "rm_quay");
    EXPECT_FALSE(map.View()->IsOpened());
    EXPECT_FALSE(TimeManager::Pause());
    EXPECT_EQ(map.CurrentLocation(), "rm_quay");

    map.BlockAllLocations();
    game.Restart("rm_quay");
    EXPECT_EQ(MapManager::Instance->GetBlockedLocations(), std::vector<std::string>{"rm_workshop"});
    MapManager::Instance->UnblockTemporarilyBlockedLocations();
    EXPECT_TRUE(MapManager::Instance->GetBlockedLocations().empty());
    MapManager::Instance->BlockAllLocations();
    SceneTransition::SwitchToScene("rm_workshop");
    game.Frames(2).Restart("rm_quay");
    EXPECT_TRUE(MapManager::Instance->GetBlockedLocations().empty()) << "the game was closed on the way out";
    MapManager::Instance->BlockAllLocations();
    MapManager::Instance->ChangeLocationBlockedStatus("rm_workshop", true);
    MapManager::Instance->UnblockTemporarilyBlockedLocations();
    EXPECT_EQ(MapManager::Instance->GetBlockedLocations().size(), 1u) << "the story has closed it meanwhile";

    const Image& glasshouse = game.Get<Image>("glasshouse/picture");
    for (const float alpha : {0.3f, 1.0f}) {
        game.Press("buttons/map").Wait(0.6f);
        EXPECT_EQ(glasshouse.GetColor().a, alpha);
        game.PressKey(Key::Escape).Settle();
        EXPECT_FALSE(MapManager::Instance->View()->IsOpened());
        MapManager::Instance->OpenAccessLocation("rm_glasshouse");
    }
    EXPECT_TRUE(game.Warned("any events in rm_glasshouse"));
}

TEST(Places, FindWhatWasDoneForThemBeforeThePlayerCame) {
    Play game("rm_quay");
    PlayerInfo::Instance->SetEventDone("use_seahorse", "rm_glasshouse");
    game.Restart("rm_glasshouse");
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_glasshouse", "use_seahorse"));
    EXPECT_FALSE(game.IsShown("use_seahorse"));
}

TEST(Places, AWindowAdvisesToGoElsewhere) {
    Play game("rm_quay");
    GoThrough(game, "to_workshop", "rm_workshop");
    game.HearOut();
    auto& window = game.Get<DialogGoToLocationController>("go_to_location");
    window.Init();
    window.ShowWindow("rm_quay");
    window.Hide();
    game.Wait(0.1f);
    EXPECT_FALSE(InputLock::Get().IsHeld()) << "nothing of it is left";
    window.ShowWindow("rm_quay");
    ShowEverySize(game.Settle(), "go_to_location");
    game.Press("go_to_location/sheet").Settle();
    EXPECT_FALSE(game.IsShown("go_to_location"));
    window.ShowWindow("rm_quay");
    InterfaceController::Bbt()->ShowBbt("storehouse_locked", "", false);
    const auto& sheet = CanvasGroup::Of(game.Settle().Find("go_to_location/sheet"));
    EXPECT_EQ(sheet.Alpha(), 0) << "what is said lies below it";
    InterfaceController::HideBbt();
    game.Wait(1);
    EXPECT_EQ(sheet.Alpha(), 1);
    GoThrough(game, "go_to_location/sheet/go", "rm_quay");
    EXPECT_FALSE(game.IsShown("go_to_location"));
}

TEST(Places, OptionsAreSetAndKept) {
    Play game("rm_quay");
    Settings::Instance->ShowOptions(true, false);
    game.Wait(0.5f);
    ShowEverySize(game, "options");
    game.Press("panel/music/way/handle");
    const Vec2 handle = game.Find("panel/music/way/handle").Position();
    game.Drag(handle, handle + Vec2{400, 0});
    EXPECT_EQ(AudioSystem::Instance->AudioMusicVolume, 1);
    game.Press("panel/mode").Wait(0.2f);
    game.Screenshot("options_modes");
    game.Press("modes/hardcore").Press("modes/ok").Settle();
    EXPECT_FALSE(Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::HINT]);
    game.Press("panel/close").Wait(0.5f);
    EXPECT_FALSE(game.IsShown("options"));
    EXPECT_FALSE(TimeManager::Pause());

    game.Restart();
    EXPECT_EQ(Settings::Instance->SoundSettingsCurrent()->MusicVolume, 100);
    EXPECT_EQ(Settings::Instance->CurrentGamemode, static_cast<int>(Gamemode::Hardcore));
}

TEST(Places, GoingBackAndForthLeavesNothingBehind) {
    Play game("rm_quay");
    const auto travel = [&](int times) {
        for (int i = 0; i < times; ++i) {
            GoThrough(game, "to_workshop", "rm_workshop");
            GoThrough(game, "buttons/back", "rm_quay");
        }
        return std::pair(World::Get().FindAll<Component>(Search::WithInactive).size(), Tweens::Get().Count());
    };
    const auto first = travel(3);  // as many labels as are ever shown at once stay in their pool
    EXPECT_EQ(travel(4), first);
}

TEST_F(AuthoredPlace, AMapMakesWayForStepsThatTakeTime) {
    AddAll(
        R"([ { "name": "map", "components": [ { "type": "MapManager", "_mapView": "view", "_levels": ["view/bay"],
               "_onUnexploredLocationClick": [ { "WAITFORSECONDS": 0.5 }, { "PUTONLOCATION": "/answer" } ] } ],
      "children": [ { "name": "view", "active": false, "components": [ { "type": "CanvasGroup" }, { "type": "MapView" } ],
                      "children": [ { "name": "bay", "components": [ { "type": "MapLevel", "_locations": ["reef"] } ],
                      "children": [ { "name": "reef", "components": [ { "type": "MapLocation", "_sceneID": "rm_reef" } ] } ] } ] } ] },
             { "name": "answer", "active": false } ])");
    Wake();
    auto& map = Get<MapManager>("map");
    map.Initialize();
    map.Load();
    map.OpenMap();
    Wait(1);
    Get<MapLocation>("reef").OnClick(Get<MapLocation>("reef"));
    Wait(1);
    EXPECT_TRUE(Find("answer").IsActive());
    EXPECT_FALSE(map.View()->IsOpened());
    map.Unload();
}

TEST_F(AuthoredPlace, AMapUnrollsWhileTheGameStandsStill) {
    AddAll(
        R"([ { "name": "map", "components": [ { "type": "MapManager", "_mapView": "view", "_levels": ["view/bay"] } ],
      "children": [ { "name": "view", "active": false, "components": [ { "type": "CanvasGroup" },
          { "type": "MapView", "_openCloseGraphic": "gull", "_openMapAnimation": "fly" } ], "children": [
        { "name": "gull", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/gull" } ] },
        { "name": "bay", "components": [ { "type": "MapLevel", "_locations": ["hall"] } ], "children": [
          { "name": "hall", "components": [ { "type": "MapLocation", "_sceneID": "rm_hall" } ] } ] } ] } ] } ])");
    Wake();
    auto& map = Get<MapManager>("map");
    map.Initialize();
    map.Load();
    map.OpenMap();
    Wait(0.3f);
    EXPECT_GT(Get<SkeletonAnimator>("gull").Current()->Time(), 0.2f);
    map.CloseMap();
    Wait(1);
    map.Unload();
}
