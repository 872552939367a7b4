#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "interface/dialogue_events.h"
#include "inventory/inventory.h"
#include "scenes/location_events.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/own_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>

// What brings such steps is saved before they run.

namespace {

const std::string Gives = R"([ { "WAITFORSECONDS": 0.5 }, { "ADDTOINVENTORY": "/rope", "item": "items/inv_rope" } ])";

struct Giver {
    std::string name, thing;
    void (*begins)(Play&);
    friend std::ostream& operator<<(std::ostream& out, const Giver& giver) { return out << giver.name; }
};

std::string Picture(const std::string& name, int x, const std::string& more, const std::string& children = "") {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) + R"(, 0], "components": [
        { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" })" +
           more + R"( ], "children": [ )" + children + " ] }";
}

const Giver Givers[] = {
    {"Choice",
     R"({ "name": "given", "active": false, "tag": "Action", "components": [ { "type": "UiRect" }, { "type": "Canvas" }, { "type": "CanvasGroup" },
          { "type": "ChoiceController", "_timeLimit": 9, "_canvasGroup": ".", "_progressBars": [ "go/time" ],
            "_choices": [ { "_actionSteps": )" +
         Gives + "} ] } ], \"children\": [ " + Picture("go", 0, R"(, { "type": "Button" })", Picture("time", 0, "")) +
         "] }",
     [](Play& game) {
         game.Find("given").SetActive(true);
         game.Wait(2).Press("go");
     }},

    {"OrderedClick",
     R"({ "name": "given", "components": [ { "type": "UiRect" }, { "type": "Canvas" },
          { "type": "InteractiveButterflies", "_winAction": "/won", "_objectsToClick": [
            { "GameObject": "a", "OnCorrectOrderClickSteps": )" +
         Gives + R"( }, { "GameObject": "b" } ] } ], "children": [ )" + Picture("a", -100, "") + ", " +
         Picture("b", 100, "") + "] }",
     [](Play& game) { game.Press("given/a"); }},

    {"Turn",
     R"({ "name": "given", "components": [ { "type": "UiRect" }, { "type": "Canvas" },
          { "type": "InteractiveDialogueDragDropWithSteps", "_winAction": "/won", "_turns": [ { "_items": [ "turn/item" ],
            "_slots": [ { "Slot": "turn/slot", "Item": "turn/item" } ], "_itemsGroup": "turn", "_actionSteps": )" +
         Gives +
         R"( } ] } ], "children": [ { "name": "turn", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" } ],
            "children": [ )" +
         Picture("slot", 200, "") + ", " +
         Picture("item", -200, R"(, { "type": "InteractiveDialogueDragDropItem", "_targetRect": "../slot" })") +
         "] } ] }",
     [](Play& game) { game.Drag("turn/item", "turn/slot"); }},

    {"Event",
     Picture("given", 0,
             R"(, { "type": "OnClickEvent", "_actionSteps": [ { "SAVEACTION": "given" }, )" + Gives.substr(1) + "}"),
     [](Play& game) { game.Press("given"); }},
};

int CountOf(const std::string& item) {
    return static_cast<int>(std::ranges::count_if(Inventory::Instance->InventoryList(),
                                                  [&](const auto& icon) { return icon && icon->Name() == item; }));
}

class LateSteps : public testing::TestWithParam<Giver> {};
INSTANTIATE_TEST_SUITE_P(Of, LateSteps, testing::ValuesIn(Givers), [](const auto& info) { return info.param.name; });

}  // namespace

TEST_P(LateSteps, GiveToWhoeverLeftBeforeThat) {
    const std::filesystem::path folder = OwnFolder("late_steps");
    std::filesystem::create_directories(folder / "scenes");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/given", "/won" ] } ] },
        { "name": "rope" }, { "name": "won", "active": false, "components": [ { "type": "OnEnableEvent" } ] }, )" +
                                                     GetParam().thing + "]");
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        GetParam().begins(game);
        game.Wait(0.3f);
        EXPECT_EQ(CountOf("inv_rope"), 0);
        for (int i = 0; i < 2; ++i) {
            game.Restart().Wait(2);
            EXPECT_EQ(CountOf("inv_rope"), 1);
        }
    }
    std::filesystem::remove_all(folder);
}

// Each is given once, whenever the player left, and who was about to speak does so.
TEST(LateStepsOfEvents, GoOnWhereTheyWereBrokenOff) {
    const std::filesystem::path folder = OwnFolder("late_steps_of_events");
    std::filesystem::create_directories(folder / "scenes");
    files::Write(folder / "scenes/rm_quay.json",
                 R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/given", "/next" ] } ] },
        { "name": "rope" }, { "name": "oil" }, )" +
                     Picture("given", 0, R"(, { "type": "OnClickEvent", "_actionSteps": [
            { "IF": "next" }, { "SHOWBBT": "nothing" }, "ELSE",
            { "SAVEACTION": "given" }, { "ADDTOINVENTORY": "/oil", "item": "items/inv_oil" }, { "WAITFORSECONDS": 0.5 },
            { "SAVEACTION": "next" }, { "WAITFORSECONDS": 0.5 }, { "ADDTOINVENTORY": "/rope", "item": "items/inv_rope" } ] },
            { "type": "ActionList", "_actionSteps": [ { "SAVEACTION": "given" } ] })") +
                     R"(, { "name": "next", "components": [ { "type": "ActionList" } ] } ])");
    for (const float broken : {0.2f, 0.7f, 1.5f}) {
        Play game("rm_quay", Play::Player::Experienced, folder);
        game.Press("given").Wait(broken).Restart().Wait(3).Restart().Wait(2);
        EXPECT_EQ(CountOf("inv_oil"), 1) << broken;
        EXPECT_EQ(CountOf("inv_rope"), 1) << broken;
    }
    std::filesystem::remove_all(folder);
}

TEST(LateStepsOfEvents, AreLedBackToWhenTheyAreATalk) {
    const std::filesystem::path folder = OwnFolder("late_talk");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/use_oil", "/lantern_told" ] } ] },
        { "name": "lantern_told", "components": [ { "type": "ActionList" } ] },
        { "name": "use_oil", "components": [ { "type": "BoxCollider2D", "_size": [90, 90] },
          { "type": "OnDropEvent", "_invObj": "items/inv_oil", "_actionSteps": [
            { "SAVEACTION": "use_oil" }, { "WAITFORSECONDS": 3 }, { "STARTDIALOGUE": "lantern" } ] } ] } ])");
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        const auto goTo = [&](const char* place) {
            SceneTransition::SwitchToScene(place);
            game.ComeTo(place).Settle();
        };
        Give(game, "inv_oil");
        game.Wait(1).Drag("items/inv_oil_slot", "use_oil").Wait(1);
        goTo("rm_workshop");
        EXPECT_THAT(LocationEvents::GetAvailableEvents("rm_quay"), testing::Contains("lantern"));
        goTo("rm_quay");
        game.Until("the talk begins", &DialogueEvents::IsDialogueActive).HearOut();
        goTo("rm_workshop");
        EXPECT_THAT(LocationEvents::GetAvailableEvents("rm_quay"), testing::Not(testing::Contains("lantern")));
    }
    std::filesystem::remove_all(folder);
}

TEST(LateStepsOfEvents, KeepNothingThatIsUsed) {
    const std::filesystem::path folder = OwnFolder("late_steps_of_uses");
    std::filesystem::create_directories(folder / "scenes");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/use_oil" ] } ] },
        { "name": "rope" }, { "name": "use_oil", "components": [ { "type": "BoxCollider2D", "_size": [90, 90] },
          { "type": "OnDropEvent", "_invObj": "items/inv_oil", "_actionSteps": [
            { "SAVEACTION": "use_oil" }, { "WAITFORSECONDS": 1 }, { "ADDTOINVENTORY": "/rope", "item": "items/inv_rope" }, { "WAITFORSECONDS": 1 } ] } ] } ])");
    for (const float broken : {0.5f, 1.7f, 3.0f}) {
        Play game("rm_quay", Play::Player::Experienced, folder);
        Give(game, "inv_oil");
        game.Wait(1).Drag("items/inv_oil_slot", "use_oil").Wait(broken).Restart().Wait(3);
        EXPECT_EQ(CountOf("inv_oil"), 0) << broken;
        EXPECT_EQ(CountOf("inv_rope"), 1) << broken;
    }
    std::filesystem::remove_all(folder);
}

// A key that opens a lock is handed back, before the lock is saved as open.
TEST(LateStepsOfEvents, KeepWhatAPlaceGivesBack) {
    const std::filesystem::path folder = OwnFolder("late_steps_of_returns");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/use_oil" ] } ] },
        { "name": "can" }, { "name": "use_oil", "components": [ { "type": "BoxCollider2D", "_size": [90, 90] },
          { "type": "OnDropEvent", "_invObj": "items/inv_oil", "_actionSteps": [
            { "ADDTOINVENTORY": "/can", "item": "items/inv_oil" }, { "WAITFORSECONDS": 0.5 }, { "SAVEACTION": "use_oil" } ] } ] } ])");
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        Give(game, "inv_oil");
        game.Wait(1).Drag("items/inv_oil_slot", "use_oil").Wait(2);
        EXPECT_EQ(CountOf("inv_oil"), 1);
        game.Restart().Wait(1);
        EXPECT_EQ(CountOf("inv_oil"), 1);
    }
    std::filesystem::remove_all(folder);
}

// It is to go and to come back, and is needed twice.
TEST(LateStepsOfEvents, CountNoUseThatWasBrokenOff) {
    const std::filesystem::path folder = OwnFolder("late_steps_of_two_uses");
    const auto place = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "BoxCollider2D", "_size": [90, 90] },
          { "type": "OnDropEvent", "_invObj": "items/inv_oil", "_doNotReturnInvToInventoryNow": true, "_actionSteps": [
            { "WAITFORSECONDS": 0.5 }, { "BOUNDEVENT": [ { "target": "/can:ReusableInvItemReturner",
              "method": "CheckNumberOfUsesAndReturnToInventory", "argument": "items/inv_oil" } ] },
            { "SAVEACTION": ")" +
               name + R"(" } ] } ] })";
    };
    files::Write(folder / "items/inv_oil.json",
                 R"({ "type": "DefaultInventoryObjectData", "_itemSprite": "art/items/oil_can", "_numberOfUses": 2 })");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/use_oil_1", "/use_oil_2" ] } ] },
        { "name": "can", "components": [ { "type": "ReusableInvItemReturner" } ] }, )" +
                                                     place("use_oil_1", -200) + ", " + place("use_oil_2", 200) + "]");
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        Give(game, "inv_oil");
        game.Wait(1).Drag("items/inv_oil_slot", "use_oil_1").Wait(0.2f);
        SaverAdapter::Save();  // as whatever else happens does
        game.Restart().Wait(1);
        for (const char* use : {"use_oil_1", "use_oil_2"}) {
            ASSERT_EQ(CountOf("inv_oil"), 1) << use;
            game.Drag("items/inv_oil_slot", use).Wait(3);
        }
        EXPECT_EQ(CountOf("inv_oil"), 0);
    }
    std::filesystem::remove_all(folder);
}
