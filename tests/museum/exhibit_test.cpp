#include "museum/exhibit.h"

#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "interface/gives_way.h"
#include "interface/interface_controller.h"
#include "museum/lamps.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "tests/driver/scenes_with.h"
#include "tests/driver/wind_vanes.h"
#include "tests/hidden_objects/hidden_scene.h"
#include "tests/interface/screen_shapes.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <map>

TEST(Exhibits, WakeWhenTheirGameIsWonAndStayAwake) {
    Play game("rm_garden_of_steps");
    game.HearOut().Screenshot("exhibit_1_asleep").Press("gmg_wind_vanes").ComeTo("mg_wind_vanes").Settle();
    SolveWindVanes(game);
    game.ComeTo("rm_garden_of_steps");
    EXPECT_FALSE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake()) << "not before it can be seen";
    game.Until("it wakes", [&] { return game.Get<Exhibit>("gmg_wind_vanes").IsAwake(); }).Wait(0.1f);
    EXPECT_TRUE(game.Screenshot("exhibit_2_wakes").IsShown("gmg_wind_vanes/asleep")) << "its place is never empty";
    game.Wait(5);
    EXPECT_FALSE(game.IsShown("gmg_wind_vanes/asleep"));
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_FALSE(game.IsShown("find_messages/message_1")) << "it is read undisturbed";
    game.HearOut().Until("the award is told", [&] { return game.IsShown("find_messages/message_1"); });
    EXPECT_TRUE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake());
    game.Restart().Wait(1).Screenshot("exhibit_3_awake");
    EXPECT_TRUE(game.Get<Exhibit>("gmg_wind_vanes").IsAwake());
    game.Press("gmg_wind_vanes").Wait(1).Screenshot("exhibit_4_look");
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_garden_of_steps");
}

namespace {

class Room : private ErrorsFail, public Play {
public:
    using Play::Play;

    std::vector<std::string> Exhibits() const {
        std::vector<std::string> names;
        for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>()) names.push_back(exhibit->Object().Name());
        return names;
    }
};

class EveryRoom : public testing::TestWithParam<std::string> {};

INSTANTIATE_TEST_SUITE_P(Museum, EveryRoom, testing::ValuesIn(ScenesWith("museum/exhibit")),
                         [](const auto& room) { return room.param; });

}  // namespace

TEST(Exhibits, OfARoomAnswerWithTheirLampsWhenTheLastOneWakes) {
    HiddenScene game("rm_garden_of_steps");
    for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>())
        if (exhibit->Object().Name() != "gmg_wind_vanes") PlayerInfo::Instance->SetEventDone(exhibit->Object());
    game.GoTo("mg_wind_vanes");
    PlayerInfo::Instance->SetEventDone("win_mg_wind_vanes", "mg_wind_vanes");
    SceneTransition::SwitchToScene("rm_garden_of_steps", {}, true);
    game.Until("the last one wakes", [] { return Lamps::IsLit("gmg_wind_vanes"); });
    game.Wait(1.8f).Screenshot("exhibit_5_lamps").Until("it is told", [&] { return game.IsShown("bubble"); });
    game.Wait(1).PressOn().Wait(2).Screenshot("exhibit_6_room");
    EXPECT_TRUE(game.IsShown("bubble")) << "the room is spoken of, too";
}

// One press opens the next puzzle, the notebook or the menu: while the lamps still ring, just as the first line comes,
// or through that.
TEST(Exhibits, OfARoomAreSpokenOfOnceWhatIsOpenedMeanwhileIsClosed) {
    struct Case {
        const char* when;
        bool isSaid;
        float read;
        const char *table, *next;
        const char *way = "into_moths", *opened = "zz_moths", *cross = "zz_moths/close";
    };
    for (const Case& test : {Case{"lamps ring", false, 0, "games/wind_vanes", "awake"},
                             Case{"it is hardly said", true, 0.1f, "games/wind_vanes", "awake"},
                             Case{"it is read", true, 1.5f, "places/rm_garden_of_steps", "all_awake"},
                             Case{"notebook", true, 1.5f, "places/rm_garden_of_steps", "all_awake", "buttons/notebook",
                                  "notebook/window", "notebook/window/book/close"},
                             Case{"lamps ring", false, 0, "games/wind_vanes", "awake", "hud/menu", "options_by_finger",
                                  "options_by_finger/panel/close"}}) {
        SCOPED_TRACE(test.when);
        Play game("rm_garden_of_steps");
        game.HearOut();
        SaverAdapter::SetBool("diaryState", true);
        for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>())
            if (exhibit->Object().Name() != "gmg_wind_vanes") PlayerInfo::Instance->SetEventDone(exhibit->Object());
        game.Restart().Wait(1).HearOut();
        SavedLists::Add("mg_wind_vanes_events", {"win_mg_wind_vanes"});
        PlayerInfo::Instance->SetEventDone("win_mg_wind_vanes", "mg_wind_vanes");
        game.Get<Exhibit>("gmg_wind_vanes").WakeIfWon();
        game.Wait(1);
        if (test.isSaid) game.Until("it wakes", [&] { return game.IsShown("bubble"); }).Wait(test.read);
        game.Touch(game.Find(test.way).Position()).Wait(6);
        ASSERT_TRUE(game.IsShown(test.opened));
        EXPECT_FALSE(game.IsShown("bubble"));
        EXPECT_FALSE(PresentCloseUp() && InterfaceController::IsQuiet()) << "what is won there is told there";
        game.Press(test.cross).Until("it is said", [&] { return game.IsShown("bubble"); });
        EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
                  LocalizationController::GetLocalizedString(test.table, test.next));
    }
}

// Two lamps open a door. Whoever presses something else through the first line reads first what is said of that.
TEST(Exhibits, TellOfADoorOnceNothingElseIsSaid) {
    Play game("rm_garden_of_steps");
    game.HearOut();
    for (const auto& [place, event] : std::map<std::string, std::string>{{"rm_crooked_gallery", "gmg_photographs"},
                                                                         {"mg_wind_vanes", "win_mg_wind_vanes"}}) {
        SavedLists::Add(place + "_events", {event});
        PlayerInfo::Instance->SetEventDone(event, place);
    }
    ASSERT_EQ(Lamps::Burning(), 1);
    game.Get<Exhibit>("gmg_wind_vanes").WakeIfWon();
    const auto says = [&](const std::string& table, const std::string& key) {
        return game.IsShown("bubble") &&
               game.Get<Text>("bubble/text").GetText() == LocalizationController::GetLocalizedString(table, key);
    };
    game.Until("it wakes", [&] { return says("games/wind_vanes", "awake"); }).Wait(1);
    game.Press("looks/roses").Wait(1.5f);
    EXPECT_TRUE(says("places/rm_garden_of_steps", "roses")) << game.Get<Text>("bubble/text").GetText();
    game.PressOn().Wait(1.5f);
    EXPECT_TRUE(says("museum", "door_opens_" + std::to_string(Lamps::OpenPlaces() % 6)))
        << game.Get<Text>("bubble/text").GetText();
}

TEST(SolvedPuzzles, AreStillWorthALine) {
    const std::map<std::string, std::pair<std::string, std::string>> left = {
        {"rm_chart_room", {"cat_island", "cat_chart"}},       {"rm_wardrobe", {"cold_doll", "warm_doll"}},
        {"rm_crooked_gallery", {"gazes", "family"}},          {"rm_hall_of_switches", {"crossed_wires", "glad_bells"}},
        {"rm_fairground", {"shy_beast", "beast_about"}},      {"rm_telegraph_office", {"first_call", "telephone"}},
        {"rm_garden_of_steps", {"moths", "moth_lamp"}},       {"rm_observatory", {"late_comet", "comet"}},
        {"rm_penny_arcade", {"two_grabs", "grabs_awake"}},    {"rm_room_of_signs", {"lemon_ink", "sheet_read"}},
        {"rm_puppet_theatre", {"tall_shadows", "all_alike"}}, {"rm_toy_loft", {"sleepy_shelves", "toys_awake"}}};
    Play game("rm_chart_room");
    for (const auto& [room, puzzle] : left) {
        const auto& [name, thing] = puzzle;
        SavedLists::Add(room + "_events", {"win_" + name});
        PlayerInfo::Instance->SetEventDone("win_" + name, room);
        game.Restart(room).HearOut().Press(thing).Wait(1.5f);
        ASSERT_TRUE(game.IsShown("bubble")) << room;
        EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
                  LocalizationController::GetLocalizedString("places/" + room, thing));
    }
}

TEST_P(EveryRoom, ShowsItsThingsOfWonderAsleepAndAwake) {
    Room game(GetParam());
    EXPECT_FALSE(World::Get().FindAll<CollectiblesPuzzlesController>().empty())
        << "each room has its bottle: content/MUSEUM.md tells which line to add";
    std::vector<const SceneObject*> things;
    for (const auto* find : World::Get().FindAll<CollectiblesPuzzlesController>()) things.push_back(&find->Object());
    for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>()) things.push_back(&exhibit->Object());
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Turn(game, shape);
        for (const char* button : {"buttons/notebook", "buttons/tool", "buttons/task"})
            for (const SceneObject* thing : things)
                EXPECT_FALSE(game.Get<UiRect>(button).WorldBox().Contains(thing->Position()))
                    << thing->Name() << " lies under " << button << " on " << shape.name;
    }
    game.HearOut().Wait(0.5f).Screenshot(GetParam() + "_1_asleep").Screenshot(GetParam() + "_1_asleep_wide", 1707, 768);
    for (const std::string& exhibit : game.Exhibits()) {
        EXPECT_TRUE(game.PlaceToPress(game.Find(exhibit))) << exhibit << " is covered";
        PlayerInfo::Instance->SetEventDone(exhibit, GetParam());
    }
    game.Restart().Wait(1.5f).Screenshot(GetParam() + "_2_awake").Screenshot(GetParam() + "_2_awake_wide", 1707, 768);
    for (const SceneObject* look : game.Find("looks").Children())
        EXPECT_TRUE(game.PlaceToPress(*look)) << look->Name() << " is covered";
    for (const std::string& exhibit : game.Exhibits()) {
        EXPECT_TRUE(game.Get<Exhibit>(exhibit).IsAwake());
        game.Press(exhibit).HearOut();
        if (game.IsShown("interface/windows/message")) game.Press("interface/windows/message/box/no").Wait(0.6f);
        if (PlayerInfo::Instance->GetCurrentScene() != GetParam()) game.Restart(GetParam()).Wait(1.5f);  // it led away
    }
}
