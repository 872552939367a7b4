#include "core/player_info.h"
#include "core/settings.h"
#include "engine/assets/assets.h"
#include "engine/input/input_lock.h"
#include "engine/ui/raw_image.h"
#include "engine/video/video_player.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inv_zones_instances_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/hintable.h"
#include "tests/driver/give.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace {

bool Has(const std::string& item) { return Inventory::Instance->FindObjectInInventory(item); }

}  // namespace

TEST(ComplexItem, OpensIsUsedUpAndRemembersWhatWasDoneInIt) {
    Play game("rm_glasshouse");
    Give(game, "inv_musicbox");
    EXPECT_FALSE(game.IsShown("inv_musicbox/plus")) << "nothing can be done with it yet";
    Give(game, "inv_winder");
    EXPECT_TRUE(game.IsShown("inv_musicbox/plus"));
    game.Screenshot("music_box_carried");
    IHintable& wind = *InvZonesInstancesController::Instance->GetIHintables().front();
    bool isThingItself = false;
    EXPECT_TRUE(wind.IsHintable());
    EXPECT_EQ(wind.GetHintTarget(isThingItself),
              std::vector{Inventory::Instance->FindObjectInInventory("inv_musicbox")});

    game.Press("items/inv_musicbox_slot").Settle().Wait(0.6f).Screenshot("music_box_closed");
    ASSERT_TRUE(game.IsShown("inv_zones/inv_musicbox"));
    EXPECT_TRUE(game.IsShown("inv_winder/highlight")) << "it fits";
    game.Press("closed").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("bubble")) << "it says what it wants";
    game.Press("item_close_ups/close").Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("inv_zones/inv_musicbox"));
    EXPECT_FALSE(game.IsShown("inv_winder/highlight"));

    game.Drag("inv_winder", "items/inv_musicbox_slot").Wait(2).Screenshot("music_box_wound").Wait(3).HearOut();
    EXPECT_FALSE(Has("inv_winder")) << "it is wound up at once";
    game.Screenshot("music_box_open");

    game.Restart();
    EXPECT_FALSE(game.IsShown("inv_zones/inv_musicbox")) << "it stays shut until it's wanted";
    EXPECT_TRUE(game.IsShown("inv_musicbox/plus")) << "there is a song to be played";
    game.Press("items/inv_musicbox_slot").Settle().Wait(1);
    const auto play = [&](const char* picture) {
        game.Press(std::string("mmg_song/keys/") + picture).Wait(0.6f).Settle();
    };
    play("wave");
    play("gull");
    EXPECT_FALSE(game.IsShown("mmg_song/keys/wave/glow")) << "that was no song";
    play("wave");
    play("moon");
    game.Screenshot("music_box_song");
    EXPECT_FALSE(game.IsShown("get_eyepiece"));
    game.Press("item_close_ups/close").Settle().Wait(1).Press("items/inv_musicbox_slot").Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("mmg_song/keys/moon/glow")) << "it goes on where it was";
    play("gull");
    play("light");
    game.Wait(1).Settle().Screenshot("music_box_free").Press("get_eyepiece").Wait(4).Settle();
    EXPECT_TRUE(Has("inv_eyepiece"));
    EXPECT_FALSE(Has("inv_musicbox")) << "there is nothing left to do with it";
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    game.Restart();
    EXPECT_TRUE(Has("inv_eyepiece"));
    EXPECT_FALSE(Has("inv_musicbox"));
}

TEST(ComplexItem, IsPlayedAsSoonAsItsSongIsPutAway) {
    Play game("rm_glasshouse");
    game.Wait(3).HearOut();
    Give(game, "inv_musicbox");
    Give(game, "inv_winder");
    game.Drag("inv_winder", "items/inv_musicbox_slot").Wait(5).HearOut().Wait(1);
    game.Press("inv_zones/inv_musicbox/slip").Wait(1.5f);
    std::vector<Vec2> keys;
    for (const std::string key : {"wave", "moon", "gull", "light"})
        keys.emplace_back(game.Find("mmg_song/keys/" + key).Position());
    game.Press(Vec2(500, 330)).Wait(0.1f);
    for (const Vec2 key : keys) game.Press(key).Wait(0.05f);
    game.Wait(5).HearOut();
    EXPECT_TRUE(game.IsShown("get_eyepiece"));
}

TEST(ItemVideo, ALensShowsTheWorldUpsideDown) {
    Play game("rm_quay");
    Give(game, "inv_lens");
    game.Wait(0.5f).Screenshot("lens_carried");
    const auto& film = game.Get<VideoPlayer>("inv_lens/film");
    EXPECT_TRUE(film.IsPlaying());
    EXPECT_EQ(game.Get<RawImage>("inv_lens/film/glass/screen").NativeSize(), film.Output()->Size());
    game.Restart();
    EXPECT_TRUE(game.IsShown("inv_lens/film"));
}

TEST(ComplexItem, TakesThePlaceOfAnotherCloseUp) {
    Play game("rm_workshop");
    Give(game, "inv_musicbox");
    game.Press("into_stove").Settle().Wait(0.6f).Press("items/inv_musicbox_slot").Settle().Wait(1.2f);
    EXPECT_FALSE(game.IsShown("zz_stove"));
    EXPECT_TRUE(game.IsShown("inv_zones/inv_musicbox"));
    game.Press("items/inv_musicbox_slot").Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("inv_zones/inv_musicbox")) << "the icon shuts it, too";

    game.Press("items/inv_musicbox_slot").Settle().Wait(0.6f).Press("buttons/back").Settle().Wait(0.6f);
    EXPECT_FALSE(game.IsShown("inv_zones/inv_musicbox"));
    game.Press("buttons/back").ComeTo("rm_quay");
    game.Settle().Press("items/inv_musicbox_slot").Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsShown("inv_zones/inv_musicbox")) << "it goes where the player goes";
}

TEST(ComplexItem, LeavesNoCloseUpBehindWhenItGoesAtOnce) {
    Play game("rm_workshop");
    const auto item = Assets::Get().Load<InventoryObjectData>("items/inv_musicbox");
    Inventory::Instance->AddAndScaleItem(item, false, false, true);
    Inventory::Instance->DeleteItemFromInventory(item);
    game.Wait(1);
    EXPECT_TRUE(InvZonesInstancesController::Instance->InvZones().empty());
}

TEST(ComplexItem, KeepsALetterThatGivesSomethingUntilItHasBeenRead) {
    const auto folder = OwnFolder("item_with_letter");
    std::filesystem::create_directories(folder / "prefabs/inv_zones");
    std::ofstream(folder / "prefabs/inv_zones/inv_musicbox.json") << R"({ "name": "inv_musicbox", "active": false,
        "components": [ { "type": "UiRect", "_sizeDelta": [960, 580] }, { "type": "CanvasGroup" },
          { "type": "InvZoneController", "_actionsInZone": ["wish", "open_drawer"] } ], "children": [
        { "name": "wish", "tag": "Note", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
          { "type": "SmallUniversalNoteController", "_bigNote": "../open_wish" } ] },
        { "name": "open_drawer", "tag": "Action", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] },
          { "type": "Image" }, { "type": "OnClickEvent", "_actionSteps": [ { "REMOVEFROMLOCATION": "." },
            { "SAVEACTION": "open_drawer", "location": "inv_musicbox" } ] } ] },
        { "name": "open_wish", "prefab": "notes/sheet", "components": [ { "type": "BigUniversalNoteController",
          "_convertToGetAfterReading": true, "_onNoteGetAction": "taken" } ], "children": [
          { "name": "taken", "active": false, "components": [
            { "type": "OnEnableEvent", "_actionSteps": [ { "ADDTOINVENTORY": "..", "item": "items/inv_paperboat" } ] } ] } ] } ] })";
    {
        Play game("rm_workshop", Play::Player::Experienced, folder);
        Give(game, "inv_musicbox");
        const auto open = [&] { game.Press("items/inv_musicbox_slot").Settle().Wait(1); };
        const auto close = [&] { game.Press("item_close_ups/close").Settle().Wait(1); };
        open();
        game.Press("open_drawer").Settle().Wait(1);
        close();
        ASSERT_TRUE(Has("inv_musicbox"));
        EXPECT_TRUE(game.IsShown("inv_musicbox/plus"));
        open();
        game.Press("wish").Settle().Press("open_wish").Settle().Wait(2);
        EXPECT_TRUE(Has("inv_paperboat"));
        EXPECT_FALSE(game.IsShown("inv_musicbox/plus")) << "that was all";
        close();
        EXPECT_FALSE(Has("inv_musicbox"));
    }
    std::filesystem::remove_all(folder);
}

// However long that takes, and whoever closes the game meanwhile.
TEST(ComplexItem, GivesWhatIsInItThoughItGoesFirst) {
    const auto folder = OwnFolder("item_goes_first");
    std::filesystem::create_directories(folder / "prefabs/inv_zones");
    for (const auto& [isSavedFirst, press] : {std::pair(false, "get_boat"),
                                              {true, "get_boat"},
                                              {false, "item_close_ups/close"}}) {  // which takes what is left
        const std::string save = R"({ "SAVEACTION": "get_boat", "location": "inv_musicbox" },)";
        const std::string steps = R"({ "DELETEFROMINVENTORY": "items/inv_musicbox" }, { "WAITFORSECONDS": 2 },
            { "ADDTOINVENTORY": ".", "item": "items/inv_paperboat" })";
        std::ofstream(folder / "prefabs/inv_zones/inv_musicbox.json")
            << R"({ "name": "inv_musicbox", "active": false,
            "components": [ { "type": "UiRect", "_sizeDelta": [960, 580] }, { "type": "CanvasGroup" },
              { "type": "InvZoneController", "_actionsInZone": ["get_boat"] } ], "children": [
            { "name": "get_boat", "tag": "Action", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
              { "type": "OnClickEvent", "_actionSteps": [)"
            << (isSavedFirst ? save + steps : steps + "," + save.substr(0, save.size() - 1)) << "] } ] } ] }";
        for (const float killedAfter : {0.f, 0.3f, 1.f}) {
            Play game("rm_workshop", Play::Player::Experienced, folder);
            Give(game, "inv_musicbox");
            const auto take = [&] { game.Press("items/inv_musicbox_slot").Settle().Wait(1).Press(press); };
            take();
            if (killedAfter > 0) {
                game.Wait(killedAfter).Restart().Wait(1);
                if (!Has("inv_paperboat")) take();
            }
            game.Wait(5).Settle();
            EXPECT_TRUE(Has("inv_paperboat")) << killedAfter << isSavedFirst << press;
            EXPECT_FALSE(Has("inv_musicbox")) << killedAfter << isSavedFirst << press;
            EXPECT_FALSE(InputLock::Get().IsHeld());
        }
    }
    std::filesystem::remove_all(folder);
}

TEST(ComplexItem, CanBecomeAWayToAnotherScene) {
    Play game("rm_workshop");
    Give(game, "inv_musicbox");
    auto& icon = *Inventory::Instance->FindObjectInInventory("inv_musicbox")->Get<ComplexIconController>();
    icon.TransformIntoGate(true, "rm_quay");
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("inv_musicbox/loupe"));
    EXPECT_EQ(Inventory::Instance->IsThereAnyComplexInvWithGate(), &icon);
    game.Press("items/inv_musicbox_slot").ComeTo("rm_quay");
    icon.TransformIntoGate(false, "");
    game.Settle().Wait(0.5f);
    EXPECT_FALSE(game.IsShown("inv_musicbox/loupe"));
    EXPECT_TRUE(Has("inv_musicbox")) << "it can still be wound";
}

TEST(ComplexItem, ItsMarkFollowsTheWayOfPlaying) {
    Play game("rm_workshop");
    Give(game, "inv_musicbox");
    Give(game, "inv_winder");
    for (const bool isOn : {false, true}) {
        Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::PLUSITEMS] = isOn;
        Settings::Instance->GameModeSettingsChanged();
        game.Wait(0.5f);
        EXPECT_EQ(game.IsShown("inv_musicbox/plus"), isOn);
    }
}
