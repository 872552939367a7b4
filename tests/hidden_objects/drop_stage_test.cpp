#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "scenes/zz_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

constexpr auto Chest =
    R"({ "name": "chest", "at": [0, 300], "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
       { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
           { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/win" ] } ] })";

// A cup belongs into the cupboard, a hat onto its hook. Each way of showing the tasks is tried. There is a chest, too.
class HODropStageTest : public HiddenPlace, public testing::WithParamInterface<const char*> {
protected:
    HODropStageTest() { Begin(); }

    void Begin(bool isCupOnHook = false) {
        std::string places, tasks;
        int height = 0;
        for (const std::string name : {"cup", "hat"}) {
            height += 200;
            const std::string y = std::to_string(height - 300), place = name + "_place";
            places += R"({ "name": ")" + name + R"(", "at": [-200, )" + y +
                      R"(], "components": [ { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "DraggableObject", "disableWhileDraggingObjects": [ "/)" +
                      name + R"(_shadow" ], "_dropZone": "/)" + place + R"(", "DropEvent": [
                    { "target": "/)" +
                      place + R"(:OnHOSpriteFoundClickEvent", "method": "TaskFound" } ] } ] },
                { "name": ")" +
                      name + R"(_shadow", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": ")" +
                      place + R"(", "at": [200, )" + y + R"(], "components": [ { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "OnHOSpriteFoundClickEvent", "_isClickAvailable": false } ] },
                { "name": ")" +
                      name + R"(_there", "active": false, "components": [ { "type": "SpriteRenderer" } ] },
                { "name": ")" +
                      name + R"(_picture", "prefab": "hidden_objects/small_picture" },)";
            tasks += (tasks.empty() ? "" : ",") + (R"({ "TaskName": ")" + name) + R"(", "DropItemGameObjects": "/)" +
                     name + R"(", "DropZoneGameObjects": "/)" + place + R"(", "CompletedGameObjects": "/)" + name +
                     R"(_there", "ItemPanelGameObjects": "/)" + name + R"(_picture" })";
        }
        AddAll("[" + places + R"(
            { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
            { "name": "win", "tag": "Action", "active": false },)" +
               std::string(Chest) + R"(,
            { "name": "scene", "components": [ { "type": "HOController", "WinType": "WithoutDialogWindow",
              "WinObject": "/win", "HOStages": [ { "type": "HOStageDragDrop", "StageName": "one",
                "_panelMode": ")" +
               GetParam() + R"(", "TaskList": [ )" + tasks + " ] } ] } ] } ]");
        if (isCupOnHook) Root("cup").SetParent(&Root("hat_place"));
        WakeWithPanels();
    }
    SceneObject& Root(const std::string& name) const {  // also while it sleeps
        return **std::ranges::find(_scene->Roots(), name, &SceneObject::Name);
    }
    void Drag(const char* thing, const char* place) {
        Hold(Find(thing).Position());
        Point(Find(place).Position());
        Release();
    }
    static bool IsVisible(const char* name) { return Find(name).IsActive() && Get<SpriteRenderer>(name).IsEnabled(); }
};

}  // namespace

TEST_P(HODropStageTest, ThingsAreBroughtToTheirPlaces) {
    Drag("cup", "hat_place");
    EXPECT_TRUE(IsVisible("cup")) << "it belongs elsewhere";
    Drag("cup", "cup_place");
    EXPECT_TRUE(IsVisible("cup_there"));
    EXPECT_FALSE(IsVisible("hat_there"));

    Enter("rm_yard");
    Enter("rm_hall");
    Begin();
    EXPECT_FALSE(IsVisible("cup"));
    EXPECT_TRUE(IsVisible("cup_there"));
    EXPECT_FALSE(IsVisible("cup_shadow"));
    EXPECT_TRUE(IsVisible("hat_shadow"));
    EXPECT_FALSE(Get<Collider2D>("cup").IsEnabled());
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    EXPECT_EQ(hint, (SceneObjects{Find("hat"), Find("hat_place")}));

    Drag("hat", "hat_place");
    EXPECT_FALSE(Find("win").IsActive()) << "it is still on its way out";
    Wait(1);
    EXPECT_TRUE(Find("win").IsActive());
}

TEST_P(HODropStageTest, AThingMayHangOnAnothersPlace) {
    const auto beginAnew = [this] {
        Enter("rm_yard");
        Enter("rm_hall");
        Begin(true);
    };
    beginAnew();
    Drag("hat", "hat_place");
    Wait(1);
    EXPECT_TRUE(IsVisible("cup"));
    EXPECT_FALSE(IsVisible("hat_place"));
    beginAnew();
    EXPECT_TRUE(IsVisible("cup"));
    Drag("cup", "cup_place");
    Wait(1);
    EXPECT_TRUE(Find("win").IsActive());
}

// Its place may lie outside: the padlock says that only the place is elsewhere.
TEST_P(HODropStageTest, AThingIsCarriedOutOfACloseUp) {
    Find("cup").SetParent(&Find("inside"));
    const auto hint = [] { return HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint; };
    Drag("hat", "hat_place");
    Wait(1);
    EXPECT_EQ(hint(), SceneObjects{Find("chest")});
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_EQ(hint(), (SceneObjects{Find("cup"), Find("cup_place")}));
    Drag("cup", "cup_place");
    Wait(1);
    EXPECT_TRUE(Find("win").IsActive());
}

INSTANTIATE_TEST_SUITE_P(Panels, HODropStageTest, testing::Values("TaskPanel", "ItemPanel", "BigTextCounter"),
                         [](const auto& panel) { return std::string(panel.param); });

namespace {

// What is found goes to the panel, and from there to its place.
class HOFindAndDropTest : public HiddenPlace {
protected:
    HOFindAndDropTest() {
        AddAll(R"([ { "name": "cup", "prefab": "hidden_objects/thing" }, { "name": "there" },
            { "name": "light", "components": [ { "type": "SpriteRenderer", "_sortingOrder": 9 }, { "type": "BoxCollider2D" } ] },
            { "name": "place", "components": [ { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true } ] },
            { "name": "picture", "prefab": "hidden_objects/small_picture" },
            { "name": "win", "tag": "Action", "active": false },)" +
               std::string(Chest) + R"(,
            { "name": "scene", "components": [ { "type": "HOController", "WinObject": "/win", "HOStages": [
              { "type": "HOStageFindAndDropFromItemPanel", "StageName": "one", "TaskList": [ { "TaskName": "cup",
                "FindGameObjects": "/cup", "LightAfterFindGameObject": "/light", "TaskZoneGameObjects": "/place",
                "ItemPanelGameObjects": "/picture", "CompletedGameObjects": "/there" } ] } ] } ] } ])");
        WakeWithPanels();
    }
    static bool CanBeDragged() { return Get<Image>("picture").IsRaycastTarget(); }
};

}  // namespace

TEST_F(HOFindAndDropTest, APadlockHoldsThePictureUntilItsPlaceIsThere) {
    EXPECT_FALSE(CanBeDragged()) << "it was not found yet";
    Find("place").SetActive(false);
    Get<OnHOSpriteFoundClickEvent>("cup").TaskFound();
    Wait(1.5f);
    EXPECT_FALSE(CanBeDragged());
    Find("place").SetActive(true);
    HOManager::UpdateLockedTaskIndication();
    EXPECT_TRUE(CanBeDragged());
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_TRUE(CanBeDragged()) << "an open close-up keeps nothing back";
}

TEST_F(HOFindAndDropTest, WhatLightsUpLaterTakesNoPresses) { EXPECT_FALSE(Get<Collider2D>("light").IsEnabled()); }
