#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "interface/interface_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "inventory/inventory.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/zz_controller.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"
#include "tests/hidden_objects/hidden_scene.h"
#include "tests/interactives/by_hand.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

// Plays the first chapter from its first evening to the credits, as content/CHAPTER.md tells it, by pointer
// events alone. The mini-games have tests of their own and are skipped here, by the button for that.
class Chapter : public HiddenScene {
public:
    Chapter() : HiddenScene("rm_quay") {}

    Chapter& Arrive(const std::string& scene) {
        ComeTo(scene).Wait(0.5f).HearOut().Wait(0.5f).Screenshot("chapter_" + std::to_string(++_pictures) + "_" +
                                                                 scene);
        return *this;
    }
    Chapter& GoThrough(std::string_view gate, const std::string& scene) {
        Press(gate);
        return Arrive(scene);
    }
    Chapter& Take(std::string_view thing, const std::string& item) {
        Press(thing).Wait(3).HearOut();
        EXPECT_TRUE(Inventory::Instance->FindObjectInInventory(item)) << item;
        return *this;
    }
    Chapter& Use(const std::string& item, std::string_view on) {
        Drag("items/" + item + "_slot", on).Wait(1.5f).HearOut();
        EXPECT_FALSE(Inventory::Instance->FindObjectInInventory(item)) << item << " is used up";
        return *this;
    }
    Chapter& TalkFor(std::string_view with, const std::string& item) {
        Press(with).Wait(1).HearOut();
        EXPECT_TRUE(Inventory::Instance->FindObjectInInventory(item)) << item;
        return *this;
    }
    Chapter& SkipGame(std::string_view gate, const std::string& scene, const std::string& back) {
        GoThrough(gate, scene);
        Until(
            "it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); }, 100);
        Press("buttons/skip").Wait(1).Settle();
        Until(scene + " is won", [&] { return PlayerInfo::IsEventDone(scene, "win_" + scene); });
        Settle().Wait(0.5f).Screenshot("chapter_won_" + scene);
        return Arrive(back);  // by itself
    }
    Chapter& LookInto(std::string_view gate) {
        Press(gate).Settle().Wait(0.6f).Screenshot("chapter_" + std::to_string(++_pictures) + "_" +
                                                   std::string(gate.substr(gate.find('/') + 1)));
        return *this;
    }
    Chapter& GoOverMap(const std::string& place, const std::string& scene) {
        Press("buttons/map").Wait(1).Settle().Press("view/island/" + place);
        return Arrive(scene);
    }
    Chapter& LookIntoTheDark() {
        Press("cats_eye/open").Wait(3).Screenshot("chapter_sleeper").HearOut();
        return *this;
    }
    Chapter& LookAway(std::string_view zone) {
        if (IsShown(zone)) Press(std::string(zone) + "/close").Settle().Wait(0.6f);
        return *this;
    }

private:
    int _pictures = 0;
};

}  // namespace

// In the way to play that gives no hints: each thing is found out from what the story shows and says.
TEST(Chapter, IsPlayedToItsEnd) {
    Chapter game;
    Settings::Instance->CurrentGamemode = static_cast<int>(Gamemode::Hardcore);
    game.Screenshot("chapter_0_arrival");

    game.LookInto("into_crate");
    for (const char* fish : {"clk_fish_1", "clk_fish_2"}) game.Press(fish).Settle();
    game.Take("clk_fish_3", "inv_herring").Take("get_key", "inv_chandlerykey").LookAway("zz_crate");
    game.LookInto("into_boat").Press("clk_lid").Settle();
    game.Press("get_paperboat").Settle();
    game.Take("unfolded", "inv_paperboat").Take("get_crank", "inv_crank").LookAway("zz_boat");
    game.LookInto("into_gauge").Use("inv_crank", "use_crank_gauge");
    SetGauge(game);
    game.Take("get_gear", "inv_gear").LookAway("zz_gauge");

    game.GoThrough("to_office", "rm_harbour_office");
    for (int press = 0; press < 5; ++press) game.Press(press == 0 ? "log_book" : "open_log").Settle();
    game.LookInto("into_chest").LookAway("zz_chest").LookInto("into_telescope");
    game.LookAway("zz_telescope").LookInto("into_keys").Take("get_storekey", "inv_storekey").LookAway("zz_keys");
    game.GoThrough("buttons/back", "rm_quay").Use("inv_storekey", "use_storekey");
    game.GoThrough("gho_storehouse", "ho_storehouse");
    ASSERT_TRUE(game.FindEverything(7));
    game.Wait(2).Press("win/box/ok").Settle().Wait(1);
    if (SceneTransition::CurrentSceneName() == "ho_storehouse") game.Press("buttons/back");
    game.Arrive("rm_quay");
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_oil"));

    game.Use("inv_chandlerykey", "use_chandlerykey").GoThrough("to_workshop", "rm_workshop");
    game.TalkFor("use_herring", "inv_captain");
    game.Use("inv_oil", "use_oil").Press("drawer").Settle().Wait(1);
    game.Take("get_key", "inv_workshopkey");
    game.LookInto("into_stove").Press("get_letter").Settle().Press("letter").Settle().Wait(1);
    game.LookAway("zz_stove").SkipGame("gmg_codewheels", "mg_codewheels", "rm_workshop");
    game.LookInto("into_cabinet");
    ASSERT_TRUE(game.FindEverything(7));
    game.Wait(2).Press("win/box/ok").Settle().Wait(3);
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_lens"));

    game.GoThrough("buttons/back", "rm_quay").GoThrough("to_office", "rm_harbour_office");
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_captain")) << "Tobias wants his captain at once";
    game.Use("inv_paperboat", "use_paperboat").SkipGame("gmg_jumpboard", "mg_jumpboard", "rm_harbour_office");
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_clockhand"));
    game.GoThrough("buttons/back", "rm_quay").GoThrough("to_workshop", "rm_workshop");
    game.LookInto("into_cuckoo").Use("inv_clockhand", "use_clockhand_cuckoo");
    for (const char* hand : {"hour", "minute"}) TurnHand(game, hand);
    game.Wait(3).HearOut().Screenshot("chapter_cuckoo");
    game.Press("get_envelope").Settle();
    game.Take("get_winder", "inv_winder").LookAway("zz_cuckoo");

    game.Use("inv_workshopkey", "use_workshopkey").GoThrough("to_glasshouse", "rm_glasshouse");
    game.Take("get_musicbox", "inv_musicbox").LookInto("items/inv_musicbox_slot").Use("inv_winder", "use_winder");
    game.Wait(3).HearOut();
    for (const char* picture : {"wave", "moon", "gull", "light"})
        game.Press(std::string("mmg_song/keys/") + picture).Wait(0.5f);
    game.Wait(1);
    game.HearOut();
    game.Take("get_eyepiece", "inv_eyepiece");
    game.SkipGame("gmg_mosaic", "mg_mosaic", "rm_glasshouse").Take("get_seahorse", "inv_seahorse");
    game.Use("inv_seahorse", "use_seahorse").SkipGame("gmg_canal", "mg_canal", "rm_glasshouse");
    game.Take("get_can", "inv_can").LookInto("into_pots").Use("inv_can", "use_can");
    game.Take("get_gear", "inv_gear").LookAway("zz_pots");

    game.GoThrough("to_lighthouse", "rm_lighthouse").Use("inv_lens", "use_lens_lamp");
    LeadLight(game);
    game.Wait(4).HearOut().Wait(8).HearOut();
    game.LookInto("into_chart").LookAway("zz_chart");

    game.GoOverMap("harbour_office", "rm_harbour_office").LookInto("into_telescope");
    game.Drag("items/inv_eyepiece_slot", "use_eyepiece").Wait(4).Screenshot("chapter_light").HearOut();
    game.LookAway("zz_telescope").Take("get_rope", "inv_rope").Take("get_boathook", "inv_boathook");
    game.GoOverMap("lighthouse", "rm_lighthouse").Use("inv_rope", "use_rope_bells");
    game.LookInto("into_eel_knot");
    for (const std::string turn : {"turn_1", "turn_2", "turn_3"}) game.Drag(turn + "/eel", turn + "/place").Wait(1);
    game.Wait(4).HearOut();
    game.SkipGame("gmg_bells", "mg_bells", "rm_lighthouse");
    game.SkipGame("gmg_tiles", "mg_tiles", "rm_lighthouse").LookInto("into_heart");
    game.Drag("items/inv_gear_slot", "use_gear").Wait(1).Screenshot("chapter_heart").Wait(3).HearOut();
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_clapper")) << "the clock hands it over";

    game.GoOverMap("quay", "rm_quay").Use("inv_boathook", "use_boathook_aboard").GoThrough("gho_night", "ho_night");
    ASSERT_TRUE(game.FindEverything(7));
    game.Wait(2).Press("win/box/ok").Wait(1.5f).Screenshot("chapter_lantern");
    game.Arrive("rm_quay");
    game.Use("inv_lantern", "use_lantern").Wait(1).HearOut().Screenshot("chapter_conclusion");
    for (const char* known : {"lamp_is_finns", "same_evening", "sea_borrowed"}) game.Press(known).Wait(0.3f).HearOut();
    game.Press("buttons/notebook").Wait(0.5f);
    game.Until("the new task is told", [] { return !InterfaceController::IsTaskTold(); });
    game.GoThrough("to_cave", "rm_sea_cave").LookIntoTheDark();
    game.LookInto("into_boat").LookAway("zz_meeting").Use("inv_clapper", "use_clapper");
    game.Until("the boat sinks", [&] { return game.IsShown("clk_ring_1/not_yet"); });
    game.Press("clk_ring_1/not_yet").Wait(0.6f).Screenshot("chapter_not_yet");
    game.HearOut();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_1")) << "the boat lay too low";
    for (const char* ring : {"clk_ring_1", "clk_ring_2", "clk_ring_3"}) {
        game.Wait(1).Until("the boat is lifted", [&] { return !game.IsShown(std::string(ring) + "/not_yet"); });
        game.Press(ring).Wait(7).Screenshot("chapter_" + std::string(ring)).HearOut();
    }
    game.Arrive("rm_outro").Wait(9).Screenshot("chapter_end").Press("story_film/screen/skip");
    game.Arrive("rm_credits");
    game.Press("credits_roll/close").Wait(6).Screenshot("chapter_next_story");
    game.GoThrough("next_story/ways/go_in", "rm_museum_hall");
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::bonus);
    std::cout << "The slowest frames, without drawing, in processor time of the main thread:\n" << game.SlowestFrames();
}

TEST(Chapter, ARightStrokeCountsThoughALineIsStillToBeRead) {
    Chapter game;
    game.Restart("rm_sea_cave").Wait(10).HearOut();
    game.LookIntoTheDark();
    PlayerInfo::Instance->SetEventDone("use_clapper");
    game.Restart().Wait(2).HearOut().Until("the boat is lifted", [&] { return !game.IsShown("clk_ring_1/not_yet"); });
    game.Press("clk_ring_1").Wait(2).Until("the boat sinks", [&] { return game.IsShown("clk_ring_2/not_yet"); });
    game.Until("the boat is lifted again", [&] { return !game.IsShown("clk_ring_2/not_yet"); });
    ASSERT_TRUE(InterfaceController::IsLineToBeRead());
    game.Press("clk_ring_2").Wait(3).HearOut().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("clk_ring_3"));
}

TEST(Chapter, AWrongStrokeNeverCounts) {
    Chapter game;
    game.Restart("rm_sea_cave").Wait(10).HearOut();
    game.LookIntoTheDark();
    PlayerInfo::Instance->SetEventDone("use_clapper");
    game.Restart().Wait(2).HearOut().Until("the boat sinks", [&] { return game.IsShown("clk_ring_1/not_yet"); });
    const auto hasCounted = [] { return PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_1"); };
    game.Press("clk_ring_1/not_yet").Wait(7);
    EXPECT_FALSE(hasCounted()) << "a whole breath has passed since";
    game.Until("the boat is lifted", [&] { return !game.IsShown("clk_ring_1/not_yet"); });
    game.Press("clk_ring_1").Until("the right one counts", hasCounted);
}

// Everything in a place that can be pressed says or does something, and an item tried on it comes back.
TEST(Chapter, EverythingAnswers) {
    for (const char* place :
         {"rm_quay", "rm_harbour_office", "rm_workshop", "rm_glasshouse", "rm_lighthouse", "rm_sea_cave"}) {
        Chapter game;
        game.Restart(place);
        Give(game, "inv_crank");
        game.Wait(6).HearOut();
        if (game.IsShown("cats_eye/open")) game.LookIntoTheDark();
        int answers = 0;
        for (const OnClickEvent* event : World::Get().FindAll<OnClickEvent>()) {
            const Ref<SceneObject> object = event->Object();
            const auto there = game.PlaceToPress(*object);
            if (!there || object->Tag() == "Action") continue;
            ++answers;
            game.Press(*there).Wait(0.6f);
            EXPECT_TRUE(game.IsShown("bubble") || DialogueManager::IsDialogueActive())
                << object->Path() << " has nothing to say";
            game.Press(Vec2{0, 380}).Wait(1).HearOut();
            game.Drag(*game.PlaceToPress(game.Find("items/inv_crank_slot")), *there).Wait(2.5f).HearOut();
            EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_crank")) << object->Path();
            game.Press(Vec2{0, 380}).Wait(1).HearOut();
        }
        EXPECT_GT(answers, 1) << place;
    }
}

// Whoever brings the right thing needn't look first: what waits for it opens.
TEST(Chapter, CloseUpsOpenForWhatTheyWant) {
    int opened = 0;
    for (const char* place : {"rm_quay", "rm_harbour_office", "rm_workshop", "rm_glasshouse", "rm_lighthouse"}) {
        Chapter game;
        game.Restart(place).Wait(6).HearOut();
        if (std::string(place) == "rm_lighthouse") game.Find("into_heart").SetActive(true);
        for (ZZController* zone : World::Get().FindAll<ZZController>(Search::WithInactive))
            for (const auto& action : std::vector(zone->ActionsInZone())) {
                const auto* drop = action ? action->Get<OnDropEvent>() : nullptr;
                if (!drop || !zone->Gate() || !zone->Gate()->IsActiveInHierarchy()) continue;
                const std::string item = drop->InvObj()->FileName();
                Give(game, item);
                game.Drag("items/" + item + "_slot", zone->Gate()->Name()).Wait(1);
                EXPECT_TRUE(zone->Object().IsActive()) << item << " on " << zone->Gate()->Path();
                game.Wait(2).HearOut();
                EXPECT_FALSE(Inventory::Instance->FindObjectInInventory(item)) << "it is used there at once";
                game.LookAway(zone->Object().Name());
                ++opened;
            }
    }
    EXPECT_EQ(opened, 5) << "gauge, telescope, cuckoo, pots and the clock's heart";

    Chapter game;
    Give(game, "inv_musicbox");
    Give(game, "inv_winder");
    game.Drag("items/inv_winder_slot", "items/inv_musicbox_slot").Wait(2).HearOut();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_winder"));
}

// A conversation may be left in the middle, by a telephone call or a flat battery.
TEST(Chapter, WhatIsUsedWhileSomebodySpeaksIsNotLost) {
    struct Use {
        const char *place, *item, *gate, *on;
    };
    for (const Use& use : {Use{"rm_harbour_office", "inv_eyepiece", "into_telescope", "use_eyepiece"},
                           Use{"rm_sea_cave", "inv_clapper", "", "use_clapper"}}) {
        Chapter game;
        game.Restart(use.place);
        Give(game, use.item);
        game.Wait(6).HearOut();
        if (game.IsShown("cats_eye/open")) game.LookIntoTheDark();
        if (*use.gate) game.Press(use.gate).Settle().Wait(0.6f);
        game.Drag("items/" + std::string(use.item) + "_slot", use.on).Wait(4);
        game.Restart().Wait(1).HearOut();
        EXPECT_TRUE(Inventory::Instance->FindObjectInInventory(use.item) || PlayerInfo::IsEventDone(use.place, use.on))
            << use.item;
    }
}

// Who had taken the boat before it needed a lantern rows on without one.
TEST(Chapter, OldSavesNeedNoLantern) {
    Chapter game;
    PlayerInfo::Instance->SetEventDone("use_boathook", "rm_quay");
    game.Restart();
    for (const char* gone : {"gho_night", "use_lantern", "use_boathook_aboard"})
        EXPECT_FALSE(game.IsShown(gone)) << gone;
    game.GoThrough("to_cave", "rm_sea_cave").GoThrough("buttons/back", "rm_quay");
    EXPECT_TRUE(game.IsShown("to_cave"));
}

// What Tobias says last tells what he has heard of.
TEST(Chapter, TobiasKnowsWhatWasDone) {
    struct Deed {
        const char *place, *event, *said;
    };
    Chapter game;
    game.Restart("rm_harbour_office");
    PlayerInfo::Instance->SetEventDone("asked_tobias");
    for (const Deed& deed :
         {Deed{"rm_quay", "get_key", "spare key"}, Deed{"rm_workshop", "use_clockhand", "cuckoo"},
          Deed{"inv_musicbox", "get_eyepiece", "my eyepiece"},
          Deed{"rm_lighthouse", "after_mg_bells", "heard the bells"}, Deed{"ho_night", "win_ho_night", "hang her up"},
          Deed{"rm_sea_cave", "comes_in", "in your face"}, Deed{"rm_sea_cave", "arrival", "in your face"},
          Deed{"rm_quay", "use_lantern", "in your face"}, Deed{"rm_lighthouse", "use_gear", "heard it tick"}}) {
        if (std::string(deed.place).starts_with("inv_"))
            Give(game, deed.place);
        else
            game.Restart(deed.place);
        PlayerInfo::Instance->SetEventDone(deed.event, deed.place);
        game.Restart("rm_harbour_office").Wait(1).HearOut().Press("talk").Wait(0.6f);
        std::string said;
        for (int line = 0; line < 3 && game.IsShown("bubble"); ++line) {
            said += game.Get<Text>("bubble/text").GetText();
            game.Press(Vec2{0, 380}).Wait(0.6f);
        }
        EXPECT_NE(said.find(deed.said), std::string::npos) << deed.event << ": " << said;
        game.HearOut();
    }
}
