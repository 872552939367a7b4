#include "inventory/inventory.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "engine/assets/assets.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "inventory/inventory_item_highlighter.h"
#include "inventory/inventory_loader.h"
#include "inventory/item_events.h"
#include "inventory/special_complex_item.h"
#include "scenes/effects/levitation.h"
#include "tests/driver/give.h"
#include "tests/engine/author.h"

#include <gtest/gtest.h>

#include <functional>
#include <map>

namespace {

constexpr Vec2 Sky{-300, 200};

Asset<InventoryObjectData> Item(const std::string& name) {
    return Assets::Get().Load<InventoryObjectData>("items/" + name);
}

SceneObject* Carried(const std::string& item) { return Inventory::Instance->FindObjectInInventory(item); }

std::vector<std::string> Bar() {
    std::vector<std::string> names;
    for (const auto& icon : Inventory::Instance->InventoryList()) names.push_back(icon->Name());
    return names;
}

void GiveUses(const std::string& item, int uses) {
    auto& data = const_cast<InventoryObjectData&>(*Item(item));
    Author(dynamic_cast<DefaultInventoryObjectData&>(data), "_numberOfUses", uses);
}

// More things for the place that is played, written as authors write them.
void Lay(const std::string& objects) {
    std::string error;
    const Json json = Json::Parse("[" + objects + "]", error);
    ASSERT_EQ(error, "");
    Scene& scene = World::Get().ActiveScene();
    TreeBuilder builder(scene, "more");
    std::vector<SceneObject*> roots;
    for (const Json& object : *json.AsList()) roots.push_back(&builder.Add(object));
    builder.ReadFields();
    World::Get().Wake(scene);
}

std::string ThingToTake(const std::string& item, Vec2 at, const std::string& step = "ADDTOINVENTORY",
                        const std::string& more = "") {
    return R"({ "name": "take_)" + item + std::to_string(static_cast<int>(at.x)) + R"(", "at": [)" +
           std::to_string(at.x) + ", " + std::to_string(at.y) + R"(], "components": [
             { "type": "SpriteRenderer", "_sprite": "art/items/shell", "_sortingOrder": 30 },
             { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
             { "type": "OnClickEvent", "_actionSteps": [ { ")" +
           step + R"(": ".", "item": "items/)" + item + "\"" + more + " } ] } ] }";
}

std::string PlaceToUse(const std::string& name, const std::string& item, Vec2 at) {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(at.x) + ", " + std::to_string(at.y) +
           R"(], "components": [
             { "type": "SpriteRenderer", "_sprite": "art/items/moon_disc", "_sortingOrder": 30 },
             { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true },
             { "type": "OnDropEvent", "_invObj": "items/)" +
           item + R"(", "_actionSteps": [ { "WAITFORSECONDS": 0.5 } ] } ] })";
}

}  // namespace

// Seven things and one of two parts, taken, carried in every way, used, and there again after a new start.
TEST(InventoryBar, CarriesThingsThroughAnEvening) {
    Play game("rm_lighthouse");
    GiveUses("inv_lens", 2);
    const std::vector<std::string> items = {"inv_lens",     "inv_oil",         "inv_crank", "inv_chandlerykey",
                                            "inv_seahorse", "inv_workshopkey", "inv_can"};
    for (std::size_t i = 0; i < items.size(); ++i) {
        const Vec2 place{-360 + 120 * static_cast<float>(i), 40};
        Lay(ThingToTake(items[i], place));
        game.Frames(2).Press(place).Wait(0.85f);
        if (i == 0) game.Screenshot("inventory_flies_in");
    }
    game.Wait(2.5f).Settle().Screenshot("inventory_full");
    ASSERT_EQ(Bar(), items);
    EXPECT_FALSE(game.PlaceToPress(*Carried("inv_lens"))) << "the newest six are shown";
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_can")));
    EXPECT_FALSE(game.Get<Button>("inventoryPanel/right").IsInteractable());
    game.Press("inventoryPanel/left").Wait(0.5f);
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_lens")));
    EXPECT_FALSE(game.PlaceToPress(*Carried("inv_can")));
    EXPECT_FALSE(game.Get<Button>("inventoryPanel/left").IsInteractable());

    Lay(PlaceToUse("first_lamp", "inv_lens", {-200, 100}) + "," + PlaceToUse("second_lamp", "inv_lens", {200, 100}));
    game.Frames(2).Drag("inv_lens", "first_lamp").Wait(1);
    EXPECT_FALSE(game.IsShown("first_lamp"));
    ASSERT_TRUE(Carried("inv_lens")) << "it can be used once more";
    const Vec2 icon = *game.PlaceToPress(*Carried("inv_lens"));
    game.Point(icon).Hold().Frames(2).Release().Wait(0.3f);
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "carried from tap to tap";
    EXPECT_TRUE(game.IsShown("inv_lens/highlight"));
    game.Screenshot("inventory_picked_up");
    game.Press(game.Find("second_lamp").Position()).Wait(2).Settle();
    EXPECT_FALSE(game.IsShown("second_lamp"));
    EXPECT_FALSE(Carried("inv_lens"));

    game.Drag(*game.PlaceToPress(*Carried("inv_oil")), Sky).Frames(3);
    EXPECT_TRUE(game.IsShown("bubble"));
    game.Wait(1.5f).HearOut();
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_oil"))) << "it flew back";
    EXPECT_FALSE(game.IsShown("inv_oil/highlight"));

    Lay(ThingToTake("inv_gear", {-100, 40}, "ADDMULTITOINVENTORY", R"(, "part": 0)"));
    game.Frames(2).Press(Vec2{-100, 40}).Wait(3).Settle().Screenshot("inventory_one_part");
    EXPECT_FALSE(Inventory::Instance->FindCompleteObjectInInventory("inv_gear"));
    game.Drag(*game.PlaceToPress(*Carried("inv_gear")), Sky).Frames(2);
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_gear"))) << "half a gear stays where it is";
    Lay(ThingToTake("inv_gear", {100, 40}, "ADDMULTITOINVENTORY", R"(, "part": 1)"));
    game.Frames(2).Press(Vec2{100, 40}).Wait(3).Settle();
    EXPECT_TRUE(Inventory::Instance->FindCompleteObjectInInventory("inv_gear"));

    const auto before = Bar();
    game.Restart();
    EXPECT_EQ(before, Bar()) << "in the order in which it lay there";
    EXPECT_TRUE(Inventory::Instance->FindCompleteObjectInInventory("inv_gear"));
    EXPECT_TRUE(game.Get<Button>("inventoryPanel/right").IsInteractable()) << "it begins at its first";

    Lay(ThingToTake("inv_gear", {100, 40}, "ADDMULTITOINVENTORY", R"(, "part": 1)"));
    game.Frames(2).Press(Vec2{100, 40}).Wait(3).Settle();
    EXPECT_FALSE(game.IsShown("take_inv_gear100")) << "it is taken though its part came into the save before it did";
    EXPECT_EQ(before, Bar());

    game.Press("inventoryPanel/right").Wait(0.5f);
    Inventory::Instance->ChangeCurrentInventoryName("finn");
    EXPECT_FALSE(game.Get<Button>("inventoryPanel/left").IsInteractable()) << "another bag begins at its first, too";
}

TEST(InventoryBar, WhatIsFoundIsUsedWhereItBelongs) {
    Play game("rm_quay");
    game.Press("into_crate").Settle();
    for (const char* fish : {"clk_fish_1", "clk_fish_2", "clk_fish_3"}) game.Press(fish).Settle();
    game.Press("get_key").Wait(3).Settle();
    ASSERT_TRUE(Carried("inv_chandlerykey"));
    EXPECT_FALSE(game.IsShown("to_workshop"));
    game.Drag("inv_chandlerykey", "boat").Wait(1.5f).Settle().Screenshot("inventory_no_use");
    EXPECT_TRUE(Carried("inv_chandlerykey")) << "it flies back";

    game.Restart().Drag("inv_chandlerykey", "use_chandlerykey").Wait(1).Settle();
    EXPECT_FALSE(Carried("inv_chandlerykey"));
    EXPECT_TRUE(game.IsShown("to_workshop"));
    game.Restart();
    EXPECT_FALSE(Carried("inv_chandlerykey"));
    EXPECT_TRUE(game.IsShown("to_workshop"));
}

// Each wrong item may be answered differently, and everything else by the item's own words.
TEST(InventoryBar, WrongTriesAreAnswered) {
    Play game("rm_glasshouse");
    for (const auto& [item, words] : std::map<std::string, std::string>{
             {"inv_can", "fountain_not_can"}, {"inv_oil", "no_use_oil"}, {"inv_herring", "no_use_herring"}}) {
        Give(game, item);
        game.Drag(item, "use_seahorse").Wait(1).Settle();
        EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
                  LocalizationController::GetLocalizedString("bbt_features", words));
        EXPECT_TRUE(game.PlaceToPress(*Carried(item))) << "it flew back";
    }
}

// Two that don't belong together: that is said, and the second one stays in the hand, also while it is put away.
TEST(InventoryBar, OneItemAfterTheOtherIsTakenUp) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut();
    Give(game, "inv_oil");
    Give(game, "inv_lens");
    game.Wait(1);
    const Vec2 oil = *game.PlaceToPress(*Carried("inv_oil")), lens = *game.PlaceToPress(*Carried("inv_lens"));
    const Vec2 lamp = game.Find("use_lens_lamp").Position();
    const auto tap = [&](Vec2 place) { game.Point(place).Hold().Frames(2).Release().Wait(1.2f); };
    tap(lens);
    tap(oil);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_TRUE(game.IsShown("inv_oil/highlight"));
    tap(game.Find("bubble").Position());
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_TRUE(game.IsShown("inv_oil/highlight"));
    tap(lens);
    game.Screenshot("inventory_other_item");
    tap(lamp);
    game.Wait(1).Settle();
    EXPECT_FALSE(game.IsShown("use_lens_lamp"));
    EXPECT_FALSE(Carried("inv_lens"));
}

// Who drags another item than the one that waits has thought better of it.
TEST(InventoryBar, AnotherItemCanBeDraggedInstead) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut();
    Give(game, "inv_oil");
    Give(game, "inv_lens");
    game.Wait(1);
    const Vec2 lens = *game.PlaceToPress(*Carried("inv_lens")), lamp = game.Find("use_lens_lamp").Position();
    game.Point(*game.PlaceToPress(*Carried("inv_oil"))).Hold().Frames(2).Release().Wait(1);
    game.Point(lens).Hold().Frames(3).Point((lens + lamp) / 2).Frames(5).Point(lamp).Frames(3).Release().Wait(1);
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_FALSE(game.Settle().IsShown("use_lens_lamp"));
}

// Where nothing is saved yet, the item isn't used up.
TEST(InventoryBar, WhatComesTooEarlyIsKept) {
    Play game("rm_quay");
    Give(game, "inv_crank");
    Lay(R"({ "name": "rusty", "at": [-300, 200], "components": [
             { "type": "SpriteRenderer", "_sprite": "art/items/moon_disc", "_sortingOrder": 30 },
             { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true },
             { "type": "OnDropEvent", "_invObj": "items/inv_crank", "_actionSteps": [
               { "IF": "clk_lid" }, { "SAVEACTION": "use_crank" }, "ELSE", { "SHOWBBT": "boat_oar" } ] } ] })");
    game.Frames(2).Drag("inv_crank", "rusty").Wait(1);
    EXPECT_TRUE(game.IsShown("bubble"));
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("clk_lid");
    EXPECT_TRUE(game.IsShown("rusty"));
    game.Drag("inv_crank", "rusty").Wait(1);
    EXPECT_FALSE(Carried("inv_crank"));
}

// Of two that lie there, the one that was touched first answers.
TEST(InventoryBar, WhatIsTouchedFirstAnswersFirst) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    Lay(PlaceToUse("lamp", "inv_lens", {-200, 100}) + R"(, { "name": "guard", "at": [-150, 100], "components": [
        { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true },
        { "type": "OnWrongDropEvent", "_wrongInvObj": "items/inv_lens", "_actionSteps": [ { "SHOWBBT": "no_use_oil" } ] } ] })");
    const auto carry = [&](const std::vector<Vec2>& way) {
        game.Frames(2).Point(*game.PlaceToPress(*Carried("inv_lens"))).Hold().Frames(6);
        for (const Vec2 place : way) game.Point(place).Frames(3);
        game.Release().Wait(2).Settle();
    };
    carry({{0, 100}, {-80, 100}, {-175, 100}});
    ASSERT_TRUE(Carried("inv_lens")) << "it came from the guard's side";
    game.HearOut();
    carry({{-350, 100}, {-270, 100}, {-175, 100}});
    EXPECT_FALSE(Carried("inv_lens"));
}

// What counts is where it is in the frame of its release.
TEST(InventoryBar, AFlickIsADrop) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    const Vec2 lamp = game.Find("use_lens_lamp").Position();
    game.Point(*game.PlaceToPress(*Carried("inv_lens"))).Hold().Frames(3).Point(lamp).Release().Wait(2).Settle();
    EXPECT_FALSE(game.IsShown("use_lens_lamp"));
    EXPECT_FALSE(Carried("inv_lens"));
}

TEST(InventoryBar, ClosesUpWhereSomethingIsTakenOut) {
    Play game("rm_lighthouse");
    for (const char* item : {"inv_chandlerykey", "inv_crank", "inv_oil", "inv_workshopkey", "inv_lens", "inv_seahorse",
                             "inv_can", "inv_gear"})
        Give(game, item);
    const Vec2 last = Carried("inv_gear")->Position();
    Inventory::Instance->DeleteItemFromInventory(Item("inv_crank"));
    game.Wait(2);
    EXPECT_EQ(Vec2(Carried("inv_gear")->Position()), last);
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_oil"))) << "there is a place for one more";
    EXPECT_FALSE(game.PlaceToPress(*Carried("inv_chandlerykey")));

    Inventory::Instance->ReplaceInvItem(Item("inv_lens"), Item("inv_eyepiece"));
    game.Wait(1);
    EXPECT_EQ(Bar(), (std::vector<std::string>{"inv_chandlerykey", "inv_oil", "inv_workshopkey", "inv_eyepiece",
                                               "inv_seahorse", "inv_can", "inv_gear"}));
    EXPECT_LT(Carried("inv_workshopkey")->Position().x, Carried("inv_eyepiece")->Position().x);
    EXPECT_LT(Carried("inv_eyepiece")->Position().x, Carried("inv_seahorse")->Position().x);
    Inventory::Instance->ReplaceInvItem(Item("inv_oil"), Item("inv_can"));
    EXPECT_EQ(Bar().size(), 6u) << "what is there already stays where it is";
}

TEST(InventoryBar, AnItemMayBeASpecialOneForAWhile) {
    Play game("rm_lighthouse");
    Lay(R"({ "name": "special", "components": [ { "type": "SpecialComplexItemActivator" },
        { "type": "SpecialComplexItemController", "_specialComplexInv": "items/inv_musicbox", "_originalInv": "items/inv_winder",
          "_highlightPrefab": "prefab:interface/item_part" } ] })");
    for (const char* item : {"inv_chandlerykey", "inv_crank", "inv_oil", "inv_workshopkey", "inv_lens", "inv_seahorse",
                             "inv_can", "inv_winder"})
        Give(game, item);
    const auto isFirst = [&](const char* item) {
        game.Wait(2);
        return Carried(item)->Parent()->SiblingIndex() == 0 && game.PlaceToPress(*Carried(item));
    };
    EXPECT_TRUE(isFirst("inv_winder"));
    game.Find("special").Get<SpecialComplexItemActivator>()->Activate();
    EXPECT_TRUE(isFirst("inv_musicbox"));
    EXPECT_TRUE(game.IsShown("inv_musicbox/part"));
    EXPECT_FALSE(Carried("inv_winder"));
    EXPECT_EQ(Bar().back(), "inv_musicbox") << "for the list it is where it was";
    Inventory::Instance->ScrollForHint(*Carried("inv_musicbox"));
    EXPECT_TRUE(isFirst("inv_musicbox")) << "but a hint finds it where it lies";
    game.Find("special").Get<SpecialComplexItemActivator>()->Deactivate();
    EXPECT_TRUE(isFirst("inv_winder"));
    Inventory::Instance->EmptyInventory();
    game.Wait(1).Restart();
    EXPECT_TRUE(Bar().empty());
}

TEST(InventoryBar, EachCharacterHasTheirOwn) {
    Play game("rm_lighthouse");
    Give(game, "inv_musicbox");
    Give(game, "inv_oil");
    game.Press("items/inv_musicbox_slot").Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsShown("item_close_ups/fader"));
    Inventory::Instance->ChangeCurrentInventoryName("tobias");
    EXPECT_FALSE(game.IsShown("item_close_ups/fader")) << "an open item closes";
    EXPECT_TRUE(Bar().empty());
    EXPECT_TRUE(game.PlaceToPress(game.Find("moon"))) << "what was open is closed";
    Give(game, "inv_lens");
    game.Restart();
    EXPECT_EQ(Bar(), std::vector<std::string>{"inv_lens"});
    Inventory::Instance->ChangeCurrentInventoryName("");
    EXPECT_EQ(Bar(), (std::vector<std::string>{"inv_musicbox", "inv_oil"}));
    EXPECT_TRUE(game.Warned("does not contain character"));  // the first story has only one
}

// It belongs to the story, from which the player may have come.
TEST(InventoryBar, StaysAsItIsWhileAPartOfTheStoryIsPlayedAgain) {
    Play game("rm_glasshouse");
    Give(game, "inv_oil");
    Lay(R"({ "name": "cup", "at": [-300, 200], "components": [ { "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
        { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "OnClickEvent", "_actionSteps": [
          { "ADDTOINVENTORY": ".", "item": "items/inv_can" }, { "DELETEFROMINVENTORY": "items/inv_oil" } ] } ] })");
    PlayerInfo::Instance->IsStoryMode = false;
    game.Press("cup").Wait(2);
    EXPECT_FALSE(game.IsShown("cup")) << "it is taken all the same";
    EXPECT_EQ(Bar(), std::vector<std::string>{"inv_oil"});
}

TEST(InventoryBar, AnItemComesBackWhereItsUseIsBrokenOff) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    Lay(PlaceToUse("lamp_to_be", "inv_lens", {-200, 100}) + "," + PlaceToUse("other_lamp", "inv_lens", {200, 100}));
    game.Find("other_lamp").AddComponent<InventoryItemHighlighter>();
    game.Frames(2);
    EXPECT_TRUE(game.IsShown("inv_lens/highlight"));
    game.Drag("inv_lens", "lamp_to_be").Frames(2);
    EXPECT_FALSE(Carried("inv_lens"));
    World::Get().Destroy(game.Find("lamp_to_be"));
    game.Wait(1);
    ASSERT_TRUE(Carried("inv_lens"));
    EXPECT_TRUE(game.IsShown("inv_lens/highlight")) << "it still fits elsewhere";
    EXPECT_TRUE(game.Warned("does not contain 'other_lamp' event"));
}

TEST(InventoryBar, AUseThatIsBrokenOffDoesNotCount) {
    Play game("rm_lighthouse");
    GiveUses("inv_lens", 2);
    Give(game, "inv_lens");
    const auto use = [&](const char* lamp, bool isBrokenOff) {
        Lay(PlaceToUse(lamp, "inv_lens", {-200, 100}));
        game.Frames(2).Drag("inv_lens", lamp).Frames(2);
        if (isBrokenOff) World::Get().Destroy(game.Find(lamp));
        game.Wait(2);
    };
    use("first_try", true);
    use("first", false);
    EXPECT_TRUE(Carried("inv_lens"));
    use("second_try", true);
    EXPECT_TRUE(Carried("inv_lens"));
    use("second", false);
    EXPECT_FALSE(Carried("inv_lens"));
}

// Both parts fly out of one thing.
TEST(InventoryBar, WhatWasTakenIsAsLargeAsBeforeWhenItIsShownAgain) {
    Play game("rm_lighthouse");
    Lay(R"({ "name": "wheel", "at": [-200, 100], "scale": 0.5, "components": [
             { "type": "SpriteRenderer", "_sprite": "art/items/shell" }, { "type": "CanvasGroup" },
             { "type": "ReusableInvItemReturner" } ] })");
    SaverAdapter::SetInt("inv_gear_usecounter", 1);
    game.Get<ReusableInvItemReturner>("wheel").CheckNumberOfUsesAndReturnToInventory(Item("inv_gear"));
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("wheel"));
    EXPECT_EQ(Vec2(game.Find("wheel").LocalScale()), (Vec2{0.5f, 0.5f}));
    EXPECT_TRUE(game.Get<CanvasGroup>("wheel").BlocksRaycasts()) << "and can be taken again";
}

TEST(InventoryBar, WhatIsNeverStillIsTakenLikeOtherThings) {
    Play game("rm_lighthouse");
    Lay(ThingToTake("inv_oil", {-200, 100}));
    SceneObject& breathing = game.Find("take_inv_oil-200");
    breathing.AddComponent<AnimLevitationScale>();
    game.Frames(2).Press(Vec2{-200, 100}).Wait(1);
    EXPECT_FALSE(breathing.IsActive());
}

// Whatever becomes of an item in the player's hand, the bar goes on.
TEST(InventoryBar, LetsGoOfWhatIsGone) {
    const std::map<std::string, std::function<void()>> ends = {
        {"taken away", [] { Inventory::Instance->DeleteItemFromInventory(Item("inv_oil")); }},
        {"replaced", [] { Inventory::Instance->ReplaceInvItem(Item("inv_oil"), Item("inv_lens")); }},
        {"left with another character", [] { Inventory::Instance->ChangeCurrentInventoryName("tobias"); }}};
    for (const bool isTapped : {false, true})
        for (const auto& [end, happen] : ends) {
            SCOPED_TRACE(end);
            Play game("rm_lighthouse");
            Give(game, "inv_oil");
            game.Press("tuck_away").Point(*game.PlaceToPress(*Carried("inv_oil"))).Hold().Frames(2);
            if (isTapped) game.Release();
            game.Wait(0.3f).Point(Sky).Frames(2);
            happen();
            game.Wait(1).Warned("does not contain character");
            if (!isTapped) game.Release();
            EXPECT_TRUE(game.Find("Resizable").Children().empty());
            EXPECT_FALSE(InputLock::Get().IsHeld());
            EXPECT_LT(game.Find("inventoryPanel").Position().y, -450) << "nobody keeps the bar out";
            Give(game, "inv_crank");
            EXPECT_TRUE(game.Point({0, -375}).Wait(0.5f).PlaceToPress(*Carried("inv_crank")));
        }
}

// However quick it was, a tap carries the item to the next one, which does nothing else.
TEST(InventoryBar, ATapOnAnItemAndOneOnTheMapOpenNoMap) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    game.Press(*game.PlaceToPress(*Carried("inv_lens"))).Press("buttons/map").Wait(1);
    EXPECT_FALSE(game.IsShown("map/view"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_TRUE(game.PlaceToPress(*Carried("inv_lens"))) << "it is back in the bar";
    EXPECT_TRUE(game.Press("buttons/map").Wait(1).IsShown("map/view"));
}

// A close-up opens for what it waits for, in the place or within the open one.
TEST(InventoryBar, ItemsOpenTheWayToWhereTheyBelong) {
    Play game("rm_workshop");
    Give(game, "inv_lens");
    Give(game, "inv_oil");
    Lay(R"(
      { "name": "into_chest", "at": [0, 0], "components": [
        { "type": "SpriteRenderer", "_sprite": "art/items/shell", "_sortingOrder": 30 },
        { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true },
        { "type": "GateToZzController", "_zoomZone": "/zz_chest" } ] },
      { "name": "zz_chest", "prefab": "places/closeup", "components": [
          { "type": "ZZController", "_fader": "/fader", "_gate": "/into_chest", "_actionsInZone": [ "zz_box/use_it" ], "_nestedZones": [ "zz_box" ] } ],
        "children": [
          { "name": "into_box", "at": [0, 60], "components": [
            { "type": "UiRect", "_sizeDelta": [160, 120] }, { "type": "Image", "_sprite": "art/items/shell" },
            { "type": "BoxCollider2D", "_size": [160, 120], "_isTrigger": true },
            { "type": "GateToZzController", "_zoomZone": "../zz_box" } ] },
          { "name": "zz_box", "active": false, "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" },
              { "type": "NestedZoneController", "_gate": "../into_box", "_actionsInZone": [ "use_it" ] } ],
            "children": [ { "name": "use_it", "tag": "Action", "components": [
              { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image", "_sprite": "art/items/moon_disc" },
              { "type": "BoxCollider2D", "_size": [200, 200], "_isTrigger": true },
              { "type": "OnDropEvent", "_invObj": "items/inv_lens", "_isInZoneOrDialogue": true } ] } ] } ] })");
    const auto tapOnto = [&](const char* item, const char* target) {
        game.Point(*game.PlaceToPress(*Carried(item))).Hold().Frames(2).Release().Wait(0.3f);
        game.Press(game.Find(target).Position()).Wait(1.5f).Settle();
    };
    const auto isBack = [&](const char* item) { return game.PlaceToPress(*Carried(item)).has_value(); };
    game.Frames(2);
    tapOnto("inv_oil", "into_chest");
    EXPECT_TRUE(isBack("inv_oil"));
    EXPECT_FALSE(game.IsShown("zz_chest")) << "nobody waits for oil there";
    EXPECT_TRUE(game.IsShown("bubble")) << "and it says so";
    game.HearOut();
    tapOnto("inv_lens", "into_chest");
    ASSERT_TRUE(game.IsShown("zz_chest"));
    EXPECT_TRUE(isBack("inv_lens")) << "the box is still to be found";
    tapOnto("inv_oil", "into_box");
    EXPECT_TRUE(isBack("inv_oil"));
    EXPECT_FALSE(game.IsShown("zz_box")) << "nobody waits for oil there";
    game.HearOut();
    tapOnto("inv_lens", "into_box");
    ASSERT_TRUE(game.IsShown("zz_box"));
    game.Wait(1).Settle();
    EXPECT_FALSE(Carried("inv_lens")) << "it needn't be brought there again";
}

TEST(InventoryBar, ItemsOpenTheWayHoweverDeepItLies) {
    Play game("rm_workshop");
    Give(game, "inv_lens");
    const auto closeUp = [](const std::string& prefab, const std::string& type, const std::string& gate,
                            const std::string& way, const std::string& inside) {
        return R"({ "name": "within_)" + gate + R"(", "prefab": "places/)" + prefab +
               R"(", "components": [ { "type": ")" + type + R"(", "_gate": "../)" + gate +
               R"(", "_actionsInZone": [ ")" + way + R"(use_it" ] } ], "children": [ )" + inside + " ] }";
    };
    const auto gate = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UiRect", "_sizeDelta": [160, 120] }, { "type": "Image" },
            { "type": "BoxCollider2D", "_size": [160, 120], "_isTrigger": true },
            { "type": "GateToZzController", "_zoomZone": "../within_)" +
               name + R"(" } ] }, )";
    };
    Lay(R"({ "name": "deep", "components": [ { "type": "Canvas", "_sortingOrder": 38 } ], "children": [ )" +
        gate("chest") +
        closeUp("closeup", "ZZController", "chest", "within_box/within_tin/",
                gate("box") + closeUp("nested_closeup", "NestedZoneController", "box", "within_tin/",
                                      gate("tin") + closeUp("nested_closeup", "NestedZoneController", "tin", "",
                                                            R"({ "name": "use_it", "tag": "Action", "components": [
                  { "type": "UiRect" }, { "type": "BoxCollider2D", "_size": [200, 200], "_isTrigger": true },
                  { "type": "OnDropEvent", "_invObj": "items/inv_lens", "_isInZoneOrDialogue": true } ] })"))) +
        " ] }");
    game.Frames(2);
    for (const char* way : {"chest", "box", "tin"}) game.Drag("items/inv_lens_slot", way).Wait(2).Settle();
    EXPECT_FALSE(Carried("inv_lens"));
}

TEST(InventoryBar, ItsIconsSayWhatTheyAre) {
    Play game("rm_lighthouse");
    Give(game, "inv_oil");
    const Vec2 icon = *game.PlaceToPress(*Carried("inv_oil"));
    game.Point(icon).Wait(0.6f).Screenshot("inventory_name");
    EXPECT_TRUE(InterfaceController::IsPopupShowing());
    game.Wait(2);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
    game.Hold().Frames(2).Release().Wait(0.5f).Screenshot("inventory_tapped");
    EXPECT_TRUE(InterfaceController::IsPopupShowing()) << "and again after a tap";
    game.Wait(1);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());

    game.Press(Sky).Wait(1.5f).Settle().Point(icon).Wait(0.6f);
    EXPECT_TRUE(InterfaceController::IsPopupShowing());
    game.Hold().Wait(0.2f).Point(Sky);
    EXPECT_FALSE(InterfaceController::IsPopupShowing()) << "the name doesn't stay behind";
}

// Tucked away, the bar comes up for whoever needs it.
TEST(InventoryBar, SlidesOutOfTheWay) {
    Play game("rm_lighthouse");
    Give(game, "inv_oil");
    const auto height = [&] { return game.Find("inventoryPanel").Position().y; };
    const float out = height();
    game.Point(Sky).Wait(0.5f);
    EXPECT_EQ(height(), out);
    game.Press("tuck_away").Point(Sky).Wait(0.5f).Screenshot("inventory_tucked");
    const float tucked = height();
    EXPECT_LT(tucked, out - 50);

    game.Point({0, -375}).Wait(0.5f);
    EXPECT_EQ(height(), out) << "for the pointer";
    game.Point(*game.PlaceToPress(*Carried("inv_oil"))).Hold().Wait(0.2f).Point(Sky).Wait(0.5f);
    game.Screenshot("inventory_dragged");
    EXPECT_EQ(height(), out) << "until the item is back";
    game.Release().Wait(1.5f).HearOut();
    EXPECT_EQ(height(), tucked);

    Lay(ThingToTake("inv_lens", {-100, 40}));
    game.Frames(2).Press(Vec2{-100, 40}).Wait(0.6f);
    EXPECT_EQ(height(), out) << "for what flies into it";
    game.Wait(3);
    EXPECT_EQ(height(), tucked);
    game.Press("buttons/hint").Wait(0.7f).Screenshot("inventory_hint");
    EXPECT_EQ(height(), out) << "for a hint at something in it";

    game.Point({0, -375}).Point(Sky);
    InterfaceController::HidePanelRequest();
    game.Wait(0.5f);
    InterfaceController::ShowPanelRequest("inventoryPanel");
    game.Wait(0.5f);
    EXPECT_EQ(height(), tucked) << "it stays as the player wants it";
    game.Point({0, -375}).Wait(0.5f).Press("keep_out").Point(Sky).Wait(0.5f);
    EXPECT_EQ(height(), out);
}

// Beside the picture it covers nothing, and there is no pin to get it back with.
TEST(InventoryBar, StaysOutWhereItIsInNobodysWay) {
    Play game("rm_lighthouse");
    game.Press("tuck_away").Point(Sky).Wait(0.5f);
    const float tucked = game.Find("inventoryPanel").LocalPosition().y;
    Screen::Get().SetSize({1707, 768});
    game.Wait(0.5f);
    EXPECT_GT(game.Find("inventoryPanel").LocalPosition().y, tucked + 50);
    EXPECT_FALSE(game.PlaceToPress(game.Find("tuck_away")));
}

// A finger doesn't hover: the bar that it calls up waits for the next touch.
TEST(InventoryBar, WaitsForAFingerToComeBack) {
    Play game("rm_lighthouse");
    Give(game, "inv_oil");
    const auto height = [&] { return game.Find("inventoryPanel").Position().y; };
    const float out = height();
    Input& input = Input::Get();
    const auto touch = [&](Vec2 place) {
        input.BeginTouch(input.ToScreen(place));
        game.Frames(2);
        input.EndTouch();
        game.Wait(1);
    };
    touch(game.Find("tuck_away").Position());
    EXPECT_EQ(height(), out);
    game.Wait(2.5f);
    EXPECT_LT(height(), out - 50);
    touch({0, -375});
    EXPECT_EQ(height(), out);

    input.BeginTouch(input.ToScreen(*game.PlaceToPress(*Carried("inv_oil"))));
    game.Wait(0.3f);
    input.MoveTouch(input.ToScreen(Sky));
    game.Wait(4);
    EXPECT_EQ(height(), out) << "until the item is back";
    EXPECT_EQ(Vec2(Carried("inv_oil")->Position()), Sky);
    input.EndTouch();
    game.Wait(1.5f).Settle();
    EXPECT_LT(height(), out - 50);
}

TEST(Items, HaveNamesPicturesAndWordsOfTheirOwn) {
    const Play game("rm_lighthouse");
    for (const auto& item : InventorySaveSystem::InventoryLoader::Instance->Database().Items()) {
        SCOPED_TRACE(item->FileName());
        EXPECT_TRUE(LocalizationController::CheckLocalizedString("Inventory_items", item->FileName(), false));
        std::string words;
        if (const auto* simple = dynamic_cast<const DefaultInventoryObjectData*>(item.get())) {
            EXPECT_TRUE(simple->ItemSprite());
            words = simple->DropBbt();
        } else if (const auto* multi = dynamic_cast<const DefaultMultiInventoryObjectData*>(item.get())) {
            EXPECT_GT(multi->Icons().size(), 1u);
            words = multi->DropBbt();
        } else {
            continue;
        }
        EXPECT_TRUE(LocalizationController::CheckLocalizedString("bbt_features", words, false)) << words;
    }
}
