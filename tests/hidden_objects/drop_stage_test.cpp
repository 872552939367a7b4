#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

// A cup belongs into the cupboard, a hat onto its hook. Each way of showing the tasks is tried.
class HODropStageTest : public HiddenPlace, public testing::WithParamInterface<const char*> {
protected:
    HODropStageTest() { Begin(); }

    void Begin() {
        std::string places, tasks;
        int height = 0;
        for (const std::string name : {"cup", "hat"}) {
            height += 200;
            const std::string y = std::to_string(height - 300), place = name + "_place";
            places += R"({ "name": ")" + name + R"(", "at": [-200, )" + y +
                      R"(], "components": [ { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "DraggableObject", "_dropZone": "/)" +
                      place + R"(", "DropEvent": [
                    { "target": "/)" +
                      place + R"(:OnHOSpriteFoundClickEvent", "method": "TaskFound" } ] } ] },
                { "name": ")" +
                      place + R"(", "at": [200, )" + y + R"(], "components": [ { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "OnHOSpriteFoundClickEvent", "_isClickAvailable": false } ] },
                { "name": ")" +
                      name + R"(_there", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": ")" +
                      name + R"(_picture", "prefab": "hidden_objects/small_picture" },)";
            tasks += (tasks.empty() ? "" : ",") + (R"({ "TaskName": ")" + name) + R"(", "DropItemGameObjects": "/)" +
                     name + R"(", "DropZoneGameObjects": "/)" + place + R"(", "CompletedGameObjects": "/)" + name +
                     R"(_there", "ItemPanelGameObjects": "/)" + name + R"(_picture" })";
        }
        AddAll("[" + places + R"(
            { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
            { "name": "win", "tag": "Action", "active": false },
            { "name": "scene", "components": [ { "type": "HOController", "WinType": "WithoutDialogWindow",
              "WinObject": "/win", "HOStages": [ { "type": "HOStageDragDrop", "StageName": "one",
                "_panelMode": ")" +
               GetParam() + R"(", "TaskList": [ )" + tasks + " ] } ] } ] } ]");
        WakeWithPanels();
    }
    void Drag(const char* thing, const char* place) {
        Hold(Find(thing).Position());
        Point(Find(place).Position());
        Release();
    }
    static bool IsVisible(const char* name) { return Get<SpriteRenderer>(name).IsEnabled(); }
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
    EXPECT_FALSE(Get<Collider2D>("cup").IsEnabled());
    const SceneObjects hint = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
    EXPECT_EQ(hint, (SceneObjects{Find("hat"), Find("hat_place")}));

    Drag("hat", "hat_place");
    EXPECT_FALSE(Find("win").IsActive()) << "it is still on its way out";
    Wait(1);
    EXPECT_TRUE(Find("win").IsActive());
}

// As long as a padlock hangs on a task, its thing stays where it is.
TEST_P(HODropStageTest, APadlockHoldsWhatItHangsOn) {
    if (GetParam() == std::string("BigTextCounter")) return;  // which shows none
    Find("cup_place").SetActive(false);
    HOManager::UpdateLockedTaskIndication();
    EXPECT_FALSE(Get<Collider2D>("cup").IsEnabled());
    EXPECT_TRUE(Get<Collider2D>("hat").IsEnabled());
    Find("cup_place").SetActive(true);
    HOManager::UpdateLockedTaskIndication();
    EXPECT_TRUE(Get<Collider2D>("cup").IsEnabled());
}

INSTANTIATE_TEST_SUITE_P(Panels, HODropStageTest, testing::Values("TaskPanel", "ItemPanel", "BigTextCounter"),
                         [](const auto& panel) { return std::string(panel.param); });
