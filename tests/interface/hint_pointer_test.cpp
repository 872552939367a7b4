#include "core/settings.h"
#include "engine/drawing/sprite_renderer.h"
#include "hints/hint_animation_controller.h"
#include "hints/hint_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "tests/driver/give.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>

#include <fstream>

namespace {

std::vector<std::string> Marked() {
    std::vector<std::string> names;
    for (const auto* pointer : World::Get().FindAll<HintAnimationController>(Search::WithInactive))
        names.push_back(pointer->Object().Parent()->Name());
    return names;
}

}  // namespace

TEST(HintPointer, LeadsOutOfACloseUpWhereNothingIsLeft) {
    Play game("rm_quay");
    game.Press("into_gauge").Settle().Wait(0.6f).Press("buttons/hint").Wait(0.5f).Screenshot("hint_close_up");
    EXPECT_EQ(Marked(), std::vector<std::string>{"close"});
    EXPECT_TRUE(SkipHintTimerManager::IsHintLoaded());
}

// The place knows of what lies in the inner close-up, the outer one doesn't. "won" is its event.
class HintPointerInCloseUps : public testing::Test {
protected:
    ~HintPointerInCloseUps() override { std::filesystem::remove_all(_folder); }

    std::filesystem::path Write(const std::string& list, const std::string& name, const std::string& inside) const {
        std::filesystem::create_directories(_folder / "scenes");
        std::ofstream(_folder / "scenes/rm_glasshouse.json") << R"([
        { "name": "location", "components": [ { "type": "LocationController", "_gatesRoot": "/gates",
          "_areaEvents": [ "/zz/inner/won" ], ")" + list + R"(": [ "/zz/inner/)" +
                                                                    name + R"(" ] } ] },
        { "name": "gates" }, { "name": "fader", "prefab": "places/fader" },
        { "name": "into", "prefab": "places/gate", "components": [ { "type": "GateToZzController", "_zoomZone": "/zz" } ] },
        { "name": "zz", "prefab": "places/closeup", "components": [ { "type": "ZZController", "_fader": "/fader",
            "_gate": "/into", "_nestedZones": [ "inner" ], "_actionsInZone": [ "inner/won" ] } ], "children": [
          { "name": "further", "components": [ { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image" },
            { "type": "GateToZzController", "_zoomZone": "../inner" } ] },
          { "name": "inner", "prefab": "places/nested_closeup", "components": [
              { "type": "NestedZoneController", "_gate": "../further", "_actionsInZone": [ "won" ] } ], "children": [
            { "name": ")" + name + "\", " + inside + R"( },
            { "name": "won", "tag": "Action", "active": false, "components": [
              { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] } ] } ] } ])";
        return _folder;
    }

private:
    const std::filesystem::path _folder = OwnFolder("hints_in_close_ups");
};

TEST_F(HintPointerInCloseUps, LeadsToTheSearch) {
    Play game("rm_glasshouse", Play::Player::Experienced, Write("_areaMhos", "search", R"("components": [
              { "type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
              { "type": "MiniHOController", "WinObject": "../won", "miniPanelRoot": ".", "Stages": [
                { "type": "MiniHOStageWithTaskPanel", "StageName": "shells",
                  "TaskList": [ { "TaskName": "shell", "ListTaskGameObjects": [ "shell" ] } ] } ] } ], "children": [
              { "name": "shell", "prefab": "hidden_objects/small_thing" } ])"));
    game.Press("into").Settle().Wait(0.6f).Press("buttons/hint").Wait(0.5f);
    EXPECT_EQ(Marked(), std::vector<std::string>{"further"});
}

TEST_F(HintPointerInCloseUps, LeadsToThePuzzleAndHelpsThere) {
    Play game("rm_glasshouse", Play::Player::Experienced, Write("_areaInteractives", "puzzle", R"("components": [
              { "type": "UiRect" }, { "type": "InteractiveWithState", "_winAction": "../won" },
              { "type": "InteractiveButterflies", "_objectsToClick": [ { "GameObject": "moth" } ] } ], "children": [
              { "name": "moth", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" } ] } ])"));
    for (const std::string next : {"into", "further", "moth"}) {
        Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1;
        game.Until("there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); });
        game.Press("buttons/hint").Wait(0.5f);
        EXPECT_EQ(Marked(), std::vector<std::string>{next});
        game.Press(next).Settle().Wait(5);
    }
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_glasshouse", "won"));
}

// Who has opened the close-up stands before it, and it hasn't begun.
TEST(HintPointer, LeadsToWhatBeginsASearch) {
    const auto folder = OwnFolder("search_begun_by_a_press");
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes/rm_glasshouse.json") << R"([
        { "name": "location", "components": [ { "type": "LocationController", "_gatesRoot": "/gates",
          "_areaEvents": [ "/zz/won" ], "_areaMhos": [ "/zz/search" ] } ] },
        { "name": "gates" }, { "name": "fader", "prefab": "places/fader" },
        { "name": "into", "prefab": "places/gate", "components": [ { "type": "GateToZzController", "_zoomZone": "/zz" } ] },
        { "name": "zz", "prefab": "places/closeup", "components": [ { "type": "ZZController", "_fader": "/fader",
            "_gate": "/into", "_actionsInZone": [ "won" ] } ], "children": [
          { "name": "search", "components": [
              { "type": "MiniHOController", "WinObject": "../won", "miniPanelRoot": ".", "Stages": [
                { "type": "MiniHOStageWithTaskPanel", "StageName": "shells",
                  "TaskList": [ { "TaskName": "shell", "ListTaskGameObjects": [ "shell" ] } ] } ] } ], "children": [
            { "name": "shell", "prefab": "hidden_objects/small_thing" } ] },
          { "name": "sand", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [120, 120] }, { "type": "Image" },
            { "type": "OnMiniHOLoadClickEvent", "MiniHOController": "../search" } ] },
          { "name": "won", "tag": "Action", "active": false, "components": [
            { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] } ] } ])";
    {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        const auto hint = [&] {
            game.Press("buttons/hint").Wait(0.5f);
            return Marked();
        };
        EXPECT_EQ(hint(), std::vector<std::string>{"into"});
        game.Press("into").Settle().Wait(0.6f);
        EXPECT_EQ(hint(), std::vector<std::string>{"sand"});
    }
    std::filesystem::remove_all(folder);
}

// The last thing lies under a lock that isn't the search's own. Until there is a key, the search can wait.
TEST(HintPointer, LeadsToWhatASearchWaitsFor) {
    const auto folder = OwnFolder("search_with_a_lock");
    std::filesystem::create_directories(folder / "scenes");
    std::ofstream(folder / "scenes/rm_glasshouse.json") << R"([
        { "name": "location", "components": [ { "type": "LocationController", "_gatesRoot": "/gates",
          "_areaEvents": [ "/zz/use_winder", "/zz/won", "/clk_bell" ], "_areaMhos": [ "/zz/ho_cabinet" ] } ] },
        { "name": "gates" }, { "name": "fader", "prefab": "places/fader" },
        { "name": "clk_bell", "at": [300, 0], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "OnClickEvent", "_actionSteps": [ { "SAVEACTION": "clk_bell" } ] } ] },
        { "name": "into", "prefab": "places/gate", "components": [ { "type": "GateToZzController", "_zoomZone": "/zz" } ] },
        { "name": "zz", "prefab": "places/closeup", "components": [ { "type": "ZZController", "_fader": "/fader",
            "_gate": "/into", "_actionsInZone": [ "use_winder", "won" ] } ], "children": [
          { "name": "ho_cabinet", "components": [ { "type": "OnMiniHOLoadOnEnableEvent", "MiniHOController": "." },
              { "type": "MiniHOController", "WinObject": "../won", "miniPanelRoot": ".", "Stages": [
                { "type": "MiniHOStageWithTaskPanel", "StageName": "one",
                  "TaskList": [ { "TaskName": "egg", "ListTaskGameObjects": [ "egg" ] } ] } ] } ], "children": [
            { "name": "egg", "prefab": "hidden_objects/small_thing", "active": false } ] },
          { "name": "use_winder", "tag": "Action", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "EmptyGraphic" },
            { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true },
            { "type": "OnDropEvent", "_invObj": "items/inv_winder", "_isInZoneOrDialogue": true, "_actionSteps": [
              { "PUTONLOCATION": "../ho_cabinet/egg" }, { "SAVEACTION": "use_winder" } ] } ] },
          { "name": "won", "tag": "Action", "active": false, "components": [
            { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] } ] } ])";
    {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        const auto hint = [&] {
            Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1;
            game.Wait(3).Press("buttons/hint").Wait(1);
            return Marked();
        };
        EXPECT_EQ(hint(), std::vector<std::string>{"into"});
        game.Press("into").Settle();
        EXPECT_EQ(hint(), std::vector<std::string>{"close"});
        game.Press("zz/close").Settle();
        EXPECT_EQ(hint(), std::vector<std::string>{"clk_bell"});
        game.Press("clk_bell").Settle();
        Give(game, "inv_winder");
        EXPECT_EQ(hint(), std::vector<std::string>{"into"});
        game.Press("into").Settle();
        EXPECT_EQ(hint(), (std::vector<std::string>{"inv_winder", "use_winder"}));
    }
    std::filesystem::remove_all(folder);
}

// An item may be the way into a place, by itself or by what lies in its close-up. In that place it has done its part.
TEST(HintPointer, LeadsThroughAnItemAndGoesOnBehindIt) {
    const auto folder = OwnFolder("way_through_item");
    std::filesystem::create_directories(folder / "prefabs/inv_zones");
    std::ofstream(folder / "prefabs/inv_zones/inv_musicbox.json") << R"({ "name": "inv_musicbox", "active": false,
        "components": [ { "type": "UiRect", "_sizeDelta": [960, 580] }, { "type": "CanvasGroup" },
          { "type": "InvZoneController", "_actionsInZone": [ "door" ] } ], "children": [
        { "name": "door", "tag": "Action", "components": [ { "type": "UiRect", "_sizeDelta": [90, 90] }, { "type": "Image" },
          { "type": "GateToSceneController", "_sceneName": "rm_quay" } ] } ] })";
    for (const bool isGateItself : {true, false}) {
        Play game("rm_glasshouse", Play::Player::Experienced, folder);
        const auto hint = [&] {
            game.Wait(4).Press("buttons/hint").Wait(1);
            return Marked();
        };
        Give(game, "inv_musicbox");
        game.Wait(1);
        if (isGateItself)
            Inventory::Instance->FindObjectInInventory("inv_musicbox")
                ->Need<ComplexIconController>()
                .TransformIntoGate(true, "rm_quay");
        EXPECT_EQ(hint(), std::vector<std::string>{"inv_musicbox"});
        game.Press("items/inv_musicbox_slot");
        if (!isGateItself) game.Settle().Wait(0.6f).Press("door");
        game.ComeTo("rm_quay").HearOut();
        EXPECT_EQ(hint(), std::vector<std::string>{"into_crate"});
    }
    std::filesystem::remove_all(folder);
}

// The bar takes a while to show the item, and the place may change meanwhile.
TEST(HintPointer, IsForgottenWithATargetThatIsHidden) {
    Play game("rm_lighthouse");
    for (const char* item : {"inv_lens", "inv_chandlerykey", "inv_crank", "inv_oil", "inv_workshopkey", "inv_seahorse",
                             "inv_can", "inv_gear", "inv_herring"})
        Give(game, item);
    game.Wait(2).Settle().Press("buttons/hint").Frames(2);
    EXPECT_EQ(Marked(), (std::vector<std::string>{"inv_lens", "use_lens_lamp"}));
    game.Find("use_lens_lamp").SetActive(false);
    game.Wait(1.2f).Screenshot("hint_target_hidden");
    EXPECT_EQ(Marked(), std::vector<std::string>{"inv_lens"});
}

TEST(HintPointer, DoesNotLieOverWhatItsTargetOpens) {
    Play game("rm_quay");
    game.Press("buttons/hint").Wait(0.3f);
    EXPECT_EQ(Marked(), std::vector<std::string>{"into_crate"});
    game.Press("into_crate").Frames(3);
    EXPECT_EQ(Marked(), std::vector<std::string>{});
}

// Whoever plays by what is told must hear of all there is, also of what is still seen from the hint before.
TEST(HintPointer, TellsWhatItPointsAt) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    game.Wait(2).Settle();
    std::vector<std::pair<std::string, std::string>> told;
    const Subscription listener = HintController::LogTarget.Listen(
        [&](const std::string& first, const std::string& second) { told.emplace_back(first, second); });
    game.Press("buttons/hint").Until("it points", [&] { return !told.empty(); });
    EXPECT_THAT(told, testing::ElementsAre(std::pair("inv_lens", "use_lens_lamp")));
    told.clear();
    HintController::Instance->ShowAnimation(&game.Find("use_lens_lamp"));
    game.Until("it points again", [&] { return !told.empty(); });
    EXPECT_THAT(told, testing::ElementsAre(std::pair("inv_lens", ""), std::pair("use_lens_lamp", "")));
    EXPECT_THAT(Marked(), testing::SizeIs(2));
}

TEST(HintPointer, PointsAtWhatIsLeftToFind) {
    Play game("rm_quay");
    EXPECT_TRUE(HintController::Instance->ShowExpeditionHint());
    EXPECT_THAT(Marked(), testing::ElementsAre("bottle_1"));
    game.Wait(1).Screenshot("hint_find");
}

class PlainHintPointer : public AuthoredPlace {};

TEST_F(PlainHintPointer, IsAnyAnimationAndNeedsNoCanvas) {
    Add(R"({ "name": "target", "children": [ { "name": "pointer", "active": false, "components": [
               { "type": "HintAnimationController", "vfxHint": "points", "vfxHintEnd": "sparks" } ], "children": [
             { "name": "points", "active": false, "components": [
               { "type": "SpriteRenderer" }, { "type": "Animator", "_clips": [ "clips/vfx_hint" ] } ] },
             { "name": "sparks", "active": false } ] } ] })");
    Wake();
    auto& pointer = Get<HintAnimationController>("pointer");
    pointer.TargetName = "target";
    pointer.SetLayer(12);
    EXPECT_EQ(Get<SpriteRenderer>("points").SortingOrder(), 12);
    Find("pointer").SetActive(true);
    Wait(0.3f);
    EXPECT_TRUE(Find("points").IsActive());
    Wait(5);
    EXPECT_TRUE(Find("sparks").IsActive());
}
