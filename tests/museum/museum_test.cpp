#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "frontend/chapter_markers.h"
#include "museum/exhibit.h"
#include "museum/lamps.h"
#include "museum/museum_doors.h"
#include "scenes/map/map_location.h"
#include "scenes/map/map_manager.h"
#include "tests/own_folder.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

#include <fstream>
#include <map>
#include <regex>
#include <set>

namespace {

std::size_t Occurrences(const std::string& prefab, const std::string& scene) {
    std::ifstream file(Folders::Content() / "scenes" / (scene + ".json"));
    const std::string text(std::istreambuf_iterator<char>(file), {});
    std::size_t count = 0;
    for (auto at = text.find(prefab); at != text.npos; at = text.find(prefab, at + 1)) ++count;
    return count;
}

// As if so many things had been woken in a room, in games that may not be built yet.
void WakeSome(const std::string& room, int count) {
    std::vector<std::string> things;
    for (int i = 1; i <= count; ++i) things.push_back("gmg_thing_" + std::to_string(i));
    SavedLists::Add(room + "_events", things);
    for (const std::string& thing : things) PlayerInfo::Instance->SetEventDone(thing, room);
}

}  // namespace

TEST(Museum, OpensItsDoorsAsLampsAreLit) {
    Play game("rm_museum_hall");
    game.HearOut().Screenshot("museum_1_hall");
    game.Press("grm_toy_loft").HearOut();
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_museum_hall") << "two lamps are missing";
    game.Press("grm_crooked_gallery");
    game.ComeTo("rm_crooked_gallery").Wait(0.6f);

    WakeSome("rm_crooked_gallery", 2);
    EXPECT_EQ(Lamps::Burning(), 2);
    game.HearOut().Press("buttons/back");
    game.ComeTo("rm_museum_hall").Wait(0.6f);
    game.Screenshot("museum_2_two_lamps").Press("buttons/map").Wait(1);
    EXPECT_TRUE(game.IsShown("toy_loft/ajar")) << "its door has just opened";
    EXPECT_FALSE(game.IsShown("island/quay")) << "it would shine through while the plan appears";
    EXPECT_FALSE(game.IsShown("crooked_gallery/ajar") || game.IsShown("observatory/ajar"));
    game.PressKey(Key::Escape).Wait(1).Press("grm_toy_loft");
    game.ComeTo("rm_toy_loft").Wait(0.6f);
    game.HearOut().Press("buttons/map").Wait(1).Screenshot("museum_3_map");
}

TEST(Museum, LetsNobodyUpTheBackStairsInTheDark) {
    Play game("rm_museum_hall");
    game.HearOut().Press("grm_museum_landing").HearOut();
    for (int missing = 5; missing > 0; --missing) {  // they are counted down, each in a line of its own
        WakeSome("rm_crooked_gallery", 17 - missing);
        EXPECT_EQ(Lamps::MissingFor("rm_museum_landing"), missing);
        game.Press("grm_museum_landing").HearOut();
    }
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_museum_hall");
    WakeSome("rm_crooked_gallery", 17);
    game.Restart().Screenshot("museum_6_stairs_open").Press("grm_museum_landing");
    game.ComeTo("rm_museum_landing").Wait(0.6f);
    game.HearOut().Screenshot("museum_7_landing").Press("buttons/back");
    game.ComeTo("rm_museum_hall").Wait(0.6f);
}

TEST(Museum, HangsSheetsOverDoorsWhoseRoomsAreStillToBeBuilt) {
    Play game("rm_museum_landing");
    WakeSome("rm_crooked_gallery", 70);
    game.HearOut().Restart().Screenshot("museum_8_landing_lit").Press("grm_museum_upstairs");
    game.ComeTo("rm_museum_upstairs").Wait(0.6f);
    game.HearOut().Screenshot("museum_9_upstairs").Screenshot("museum_9_upstairs_wide", 1707, 768);
    for (const MuseumDoor* door : World::Get().FindAll<MuseumDoor>()) {
        const std::string room = door->SceneName();
        EXPECT_EQ(door->IsOpen(), Scenes::Exists(room)) << room;
        EXPECT_EQ(game.IsShown(door->Object().Name() + "/sheet"), !Scenes::Exists(room)) << room;
        ASSERT_TRUE(MapManager::Instance->GetMapLocation(room)) << room << " is missing on the plan";
        if (Scenes::Exists(room)) continue;
        game.Press(door->Object().Name()).HearOut();
        EXPECT_FALSE(MapManager::Instance->GetMapLocation(room)->IsOpenedByScenario()) << room;
    }
    game.Press("buttons/map").Wait(1).Screenshot("museum_9_map").Screenshot("museum_9_map_wide", 1707, 768);
    for (const MapLocation* location : World::Get().FindAll<MapLocation>())
        EXPECT_TRUE(Scenes::Exists(location->SceneID())) << location->SceneID();
}

TEST(Museum, KeepsTheLampOfWhatHasMovedToAnotherRoom) {
    Play game("rm_toy_loft");
    SavedLists::Add("rm_toy_loft_events", {"gmg_bookshelf"});
    PlayerInfo::Instance->SetEventDone("gmg_bookshelf", "rm_toy_loft");
    EXPECT_EQ(Lamps::Burning(), 1);
    game.HearOut().Restart("rm_crooked_gallery").HearOut();
    EXPECT_TRUE(game.Get<Exhibit>("gmg_bookshelf").IsAwake());
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_crooked_gallery", "gmg_bookshelf"));
    EXPECT_EQ(Lamps::Burning(), 1) << "it is the same lamp";
    EXPECT_EQ(Lamps::BurningIn("rm_crooked_gallery"), 1);
}

// Things of wonder may move from room to room.
TEST(Museum, AsksForNoMoreLampsThanCanBurnByThen) {
    Play game("rm_museum_hall");
    std::map<int, int> things;  // in all rooms that open with so many lamps
    for (const std::string& room : Lamps::Rooms()) {
        const int lamps = MapManager::Instance->GetMapLocation(room)->Object().Get<RoomOnPlan>()->Lamps();
        things[lamps] += static_cast<int>(Occurrences("museum/exhibit", room));
    }
    int all = 0;
    for (const auto& [lamps, more] : things) {
        EXPECT_LE(lamps, all) << "nobody would get into the rooms that open with so many";
        all += more;
    }
}

TEST(Museum, OpensItsLastDoorFromWithinWhenEveryRoomHasItsLight) {
    Play game("rm_museum_hall");
    game.HearOut();
    for (const std::string& room : Lamps::Rooms()) {
        const Report::Capture reports;
        game.Press("last_door");
        EXPECT_EQ(reports.Lines(), std::vector<std::string>()) << "it has something to say";
        game.HearOut();
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_museum_hall") << room << " is still dark";
        WakeSome(room, 5);
    }
    game.Restart().Screenshot("museum_4_all_lights").Press("last_door");
    game.ComeTo("rm_museum_bedroom").Wait(0.6f);
    EXPECT_TRUE(game.HearOut().IsShown("last_door/intr_last_door"));
    PlayerInfo::Instance->SetEventDone("win_last_door", "rm_museum_bedroom");
    game.Restart("rm_museum_bedroom").HearOut().Press("clk_lamp").Wait(1).Screenshot("museum_5_bedroom").HearOut();
    game.Restart("rm_museum_bedroom").Press("clk_tools").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_museum_bedroom", "told"));
    game.ComeTo("rm_credits").Wait(0.6f);

    game.Restart("rm_museum_bedroom").HearOut().Wait(2);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_museum_bedroom") << "who comes back may stay";
    World::Get().Create("end_of_a_later_chapter").AddComponent<SendEventFinishBG>();
    game.ComeTo("rm_credits");
}

// It would keep the last door shut, and nobody would see why.
TEST(Museum, TellsTheAuthorOfARoomWithoutALight) {
    const OwnHome home{"missing_light"};
    std::filesystem::create_directories(home.path / "scenes");
    const std::string hall = files::Read(Folders::Content() / "scenes/rm_museum_hall.json").value();
    const std::regex last(R"re(, "light_\d\d" \])re");  // no other list is as long
    std::ofstream(home.path / "scenes/rm_museum_hall.json") << std::regex_replace(hall, last, " ]");
    Play game("rm_museum_hall", Play::Player::Experienced, home.path);
    EXPECT_TRUE(game.Warned("last_door has fewer lights than there are rooms"));
}

TEST(Museum, LetsThoseInAgainWhoKnowMaritsRoomFromBefore) {
    Play game("rm_museum_bedroom");
    PlayerInfo::Instance->SetEventDone("arrival", "rm_museum_bedroom");
    game.Restart().HearOut();
    EXPECT_FALSE(game.IsShown("last_door/intr_last_door"));
    game.Press("clk_lamp").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_museum_bedroom", "clk_lamp"));
}

// The house has grown since then.
TEST(Museum, HasNewLightsForThoseWhoHaveSeenItsEnd) {
    Play game("rm_museum_bedroom");  // its events are known from the first visit on
    const std::set<std::string> newRooms = {"rm_card_room", "rm_penny_arcade"};
    for (const std::string& room : Lamps::Rooms())
        if (!newRooms.contains(room)) WakeSome(room, 70);
    for (const char* event : {"arrival", "win_last_door", "clk_lamp", "clk_tools", "told"})
        PlayerInfo::Instance->SetEventDone(event, "rm_museum_bedroom");
    game.Restart("rm_museum_hall").HearOut();
    SceneTransition::SwitchToScene("rm_museum_bedroom");
    game.ComeTo("rm_credits").Wait(0.6f);
    game.Restart("rm_museum_hall").HearOut().Press("last_door").HearOut();
    EXPECT_EQ(std::ranges::count(Lamps::Lights(), false), 2);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_museum_hall") << "two of its lights are dark";
    for (const std::string& room : newRooms) {
        game.Restart("rm_museum_upstairs").HearOut().Press("g" + room);
        game.ComeTo(room).Wait(0.6f);
        WakeSome(room, 5);
    }
    game.Restart("rm_museum_hall").HearOut().Press("last_door");
    game.ComeTo("rm_museum_bedroom").Wait(0.6f);
    game.HearOut().Press("buttons/back");
    game.ComeTo("rm_museum_hall").Wait(0.6f);
}

TEST(Museum, LeadsFromItsSearchesBackToTheirRooms) {
    Play game("rm_museum_hall");
    for (const std::string& room : Lamps::Rooms()) {
        game.Restart(room);
        std::vector<std::string> searches;
        for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>())
            if (exhibit->Object().Name().starts_with("gho_")) searches.push_back(exhibit->SceneName());
        for (const std::string& search : searches) {
            game.Restart(search).Press("buttons/back");
            game.ComeTo(room).Wait(0.6f);
        }
    }
}

TEST(Museum, IsWalkedFromTheDoorToItsEndByHintsAlone) {
    Beginner game(0, "rm_museum_hall", "rm_credits");
    game.FollowHintsToTheEnd();
    EXPECT_EQ(std::ranges::count(Lamps::Lights(), false), 0) << "of " << Lamps::Rooms().size() << " rooms";
}
