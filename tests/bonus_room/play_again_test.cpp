#include "bonus_room/replays.h"
#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/assets/assets.h"
#include "engine/content/scenes.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"
#include "scenes/finds.h"
#include "scenes/map/map_manager.h"
#include "tests/driver/wind_vanes.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class KeepsakeRoom : private ErrorsFail, public Play {
public:
    KeepsakeRoom() : Play("first_scene") {}

    // As from the menu, where the story isn't played.
    // Leafs to a game of the list.
    KeepsakeRoom& Choose(const std::string& key, const std::string& list, const std::string& scene) {
        const auto& games = Assets::Get().Load<MgHoReplaysContainer>(list)->Previews();
        const auto game = std::ranges::find(games, scene, &MgHoReplaysContainer::ReplayPreview::Name);
        SaverAdapter::CommonPlayerSetInt("bonusroom_" + key + "_page", static_cast<int>(game - games.begin()));
        return *this;
    }
    KeepsakeRoom& Enter() {
        Restart("BonusRoom").Wait(1);
        PlayerInfo::Instance->IsStoryMode = false;
        PlayerInfo::SetCurrentLevelMode(LevelMode::none);
        return *this;
    }
};

}  // namespace

TEST(PlayAgain, APuzzleLeadsBackToWhereItWasChosen) {
    KeepsakeRoom game;
    game.Enter().Choose("PUZZLES", "MgReplaysContainer", "mg_wind_vanes");
    game.Press("play_again/puzzles").Wait(0.2f).Press("puzzles_shown/select").Wait(0.8f);
    EXPECT_TRUE(game.IsShown("interface/windows/message")) << "it hasn't been solved in the story";
    game.Press("interface/windows/message/box/ok").Wait(0.6f);
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_mg_wind_vanes", true);
    game.Press("play_again/chapter").Press("play_again/puzzles").Press("puzzles_shown/select");
    game.ComeTo("mg_wind_vanes").HearOut().Wait(1).Screenshot("again_1_puzzle");
    BonusRoomDoor::Open(BONUSROOMMODE::ACHIEVEMENTS);
    game.ComeTo("BonusRoom").HearOut().Wait(1).Press("way_out/back");
    game.ComeTo("mg_wind_vanes").HearOut().Wait(1);
    SolveWindVanes(game);
    game.Wait(3).Screenshot("again_2_times").Press("interface/windows/message/box/ok");
    game.ComeTo("BonusRoom").HearOut().Wait(0.5f).Screenshot("again_3_back");
    EXPECT_TRUE(game.IsShown("puzzles_shown/best"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("mg_wind_vanes", "win_mg_wind_vanes", LevelMode::standart));
}

// A game that isn't listed could never be played again.
TEST(PlayAgain, EveryGameAndSearchIsListed) {
    const KeepsakeRoom game;
    for (const auto& [list, beginning] : {std::pair{"MgReplaysContainer", "mg_"}, {"HoReplaysContainer", "ho_"}}) {
        std::set<std::string> listed, scenes;
        for (const auto& one : Assets::Get().Load<MgHoReplaysContainer>(list)->Previews())
            EXPECT_TRUE(listed.insert(one.Name).second) << one.Name << " twice";
        for (const std::string& scene : Assets::Get().KeysOf("scenes"))
            if (const std::string name = scene.substr(7); name.starts_with(beginning)) scenes.insert(name);
        EXPECT_EQ(listed, scenes) << "content/" << list << ".json";
    }
    std::vector<std::string> places;
    const auto expeditions = Assets::Get().Load<ExpeditionContainer>("ExpeditionContainer");
    for (const auto* part : {&expeditions->Backs(), &expeditions->BacksBonus()})
        for (const auto& place : *part) places.push_back(place.Name);
    for (const int story : {0, 1})
        for (const std::string& place : MapManager::Instance->GetLocationsNameByLevel(story))
            EXPECT_EQ(std::ranges::count(places, place), Scenes::Exists(place)) << place;
}

TEST(PlayAgain, AThingOfWonderThatIsAwakeLeadsBackToItsRoom) {
    Play game("rm_garden_of_steps");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("gmg_wind_vanes", "rm_garden_of_steps");
    game.Restart().HearOut().Press("gmg_wind_vanes").Wait(0.8f).Screenshot("again_8_asked");
    game.Press("interface/windows/message/box/no").Wait(0.6f);
    EXPECT_FALSE(game.IsShown("interface/windows/message"));

    game.Press("gmg_wind_vanes").Wait(0.8f).Press("interface/windows/message/box/yes");
    game.ComeTo("mg_wind_vanes").HearOut().Wait(1);
    game.Screenshot("again_9_from_room").Press("buttons/back").Wait(0.8f).Press("interface/windows/message/box/yes");
    game.ComeTo("rm_garden_of_steps").HearOut().Wait(1);
    game.Press("gmg_wind_vanes").Wait(0.8f).Press("interface/windows/message/box/yes");
    game.ComeTo("mg_wind_vanes").HearOut().Wait(1);
    SolveWindVanes(game);
    game.Wait(3).Press("interface/windows/message/box/ok");
    game.ComeTo("rm_garden_of_steps").HearOut().Wait(1);
    game.Screenshot("again_10_in_room");
    EXPECT_TRUE(PlayerInfo::Instance->IsStoryMode);
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::standart);
    EXPECT_TRUE(game.IsShown("hud/menu"));
    EXPECT_TRUE(game.IsShown("buttons/map"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("mg_wind_vanes", "win_mg_wind_vanes"));
}

TEST(PlayAgain, ThePuzzlesOpenWhereOneCanBePlayed) {
    KeepsakeRoom game;
    game.Enter();
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_mg_wind_vanes", true);
    game.Press("play_again/puzzles").Wait(0.2f).Screenshot("again_11_first_own");
    const std::string page = game.Get<Text>("puzzles_shown/select/label").GetText();
    game.Press("puzzles_shown/select").ComeTo("mg_wind_vanes").HearOut();
    game.Enter().Press("play_again/puzzles").Wait(0.2f).Press("puzzles_shown/right").Press("play_again/searches");
    game.Press("play_again/puzzles").Wait(0.2f);
    EXPECT_EQ(std::stoi(game.Get<Text>("puzzles_shown/select/label").GetText()), std::stoi(page) + 1)
        << "who has leafed finds the same page again";
}

TEST(PlayAgain, HundredsOfPuzzlesPassWhileTheArrowIsHeld) {
    KeepsakeRoom game;
    game.Enter().Press("play_again/puzzles").Wait(0.2f);
    const auto page = [&] { return std::stoi(game.Get<Text>("puzzles_shown/select/label").GetText()); };
    game.Press("puzzles_shown/right");
    EXPECT_EQ(page(), 2);
    game.Point(game.Find("puzzles_shown/right").Position()).Hold().Wait(4);
    const int reached = page();
    EXPECT_GT(reached, 50);
    game.Release().Wait(0.5f);
    EXPECT_EQ(page(), reached) << "letting go turns no more";
    game.Press("puzzles_shown/left");
    EXPECT_EQ(page(), reached - 1);
}

TEST(PlayAgain, APlaceIsSearchedForWhatStillLiesThere) {
    KeepsakeRoom game;
    game.Enter();
    PlayerInfo::SetIsBonusLevelAvailable(true);
    SaverAdapter::CommonPlayerSetInt("bonusroom_EXPEDITION_page", 2);
    game.Press("play_again/expeditions").Wait(0.2f).Screenshot("again_4_expeditions").Press("expeditions_shown/select");
    game.ComeTo("rm_workshop").HearOut().Wait(1).Screenshot("again_5_expedition").Press("into_stove").Wait(1);
    game.Press(Vec2{-633, 334}).Wait(1);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop") << "first out of the close-up";
    game.Press(Vec2{-633, 334});
    game.ComeTo("BonusRoom").HearOut().Wait(0.5f);
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::none);
    ASSERT_TRUE(game.IsShown("expeditions_shown")) << "where it was chosen";
    game.Press("expeditions_shown/select");
    game.ComeTo("rm_workshop").HearOut().Wait(1);
    game.Press("bottle_5").Wait(2.2f).Press("find_messages/message_1");
    game.ComeTo("BonusRoom").HearOut().Wait(0.5f).Press("way_out/back");
    game.ComeTo("rm_workshop").HearOut().Wait(1);
    for (const char* find : {"bottle_6", "piece_5"}) game.Press(find).Wait(1.2f);
    EXPECT_FALSE(game.IsShown("interface/windows/message"));
    game.Press("piece_6").Wait(2).Screenshot("again_6_all_found").Press("interface/windows/message/box/ok");
    game.ComeTo("BonusRoom").HearOut().Wait(0.5f);
    EXPECT_EQ(FoundList("Collectibles").CountFound(), 2);
    game.Press("expeditions_shown/select").Wait(0.8f).Screenshot("again_7_nothing_left");
    EXPECT_TRUE(game.IsShown("bubble")) << "there is nothing left, and it says so";
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "BonusRoom");
}

// No list of finds names the bedroom, so it is known to be empty only once somebody was there.
TEST(PlayAgain, APlaceWhereNobodyHasBeenIsWorthALook) {
    KeepsakeRoom game;
    game.Enter();
    PlayerInfo::SetIsBonusLevelComplete(true);
    const auto places = Assets::Get().Load<ExpeditionContainer>("ExpeditionContainer");
    const int bedroom = static_cast<int>(places->Backs().size() + places->BacksBonus().size()) - 1;
    SaverAdapter::CommonPlayerSetInt("bonusroom_EXPEDITION_page", bedroom);
    game.Press("play_again/expeditions").Wait(0.2f).Press("expeditions_shown/select");
    game.ComeTo("rm_museum_bedroom").Wait(2).Press("interface/windows/message/box/ok");
    game.ComeTo("BonusRoom").HearOut().Wait(0.5f).Press("expeditions_shown/select").Wait(0.8f);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "BonusRoom");
}

TEST(PlayAgain, TheBonusChapterBeginsFromTheRoom) {
    KeepsakeRoom game;
    game.Enter().Press("play_again/chapter").Press("chapter_shown/select").Wait(0.8f);
    game.Press("interface/windows/message/box/ok").Wait(0.6f);  // not before the story is told
    PlayerInfo::SetIsBonusLevelAvailable(true);
    game.Press("play_again/puzzles").Press("play_again/chapter").Press("chapter_shown/select");
    game.ComeTo("rm_museum_hall").HearOut();
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::bonus);
    EXPECT_TRUE(PlayerInfo::Instance->IsStoryMode);
    EXPECT_TRUE(game.IsShown("hud/menu"));

    SavedLists::Add("rm_museum_bedroom_events", {"told"});
    PlayerInfo::Instance->SetEventDone("told", "rm_museum_bedroom");
    game.Enter().Press("play_again/chapter").Press("chapter_shown/select");
    game.ComeTo("rm_museum_hall").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_museum_bedroom", "told")) << "whoever left before the credits goes on";

    PlayerInfo::SetAreCreditsSeen(true);
    game.Enter().Press("play_again/chapter").Press("chapter_shown/select").Wait(0.8f);
    game.Press("interface/windows/message/box/yes").ComeTo("rm_museum_hall");
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_museum_bedroom", "told")) << "whoever has seen its end begins anew";
}

TEST(PlayAgain, WhoeverHasNoPlaceToGoBackToComesToTheMenu) {
    KeepsakeRoom game;
    BonusRoomDoor::LoadingMode = BONUSROOMMODE::ACHIEVEMENTS;
    game.Enter();
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayMG);
    BonusRoomDoor::FormerScene = "";
    game.Press("way_out/back");
    game.ComeTo("MainMenuPort").HearOut();
}
