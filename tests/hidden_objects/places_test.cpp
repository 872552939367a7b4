#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "interface/interface_controller.h"
#include "tests/hidden_objects/hidden_place.h"
#include "tests/hidden_objects/hidden_scene.h"

namespace {

// Searches in which things have to get to their places: a, b and c.
class HOPlacesTest : public HiddenPlace {
protected:
    // Each thing has its part of the scene.
    void Begin(const std::string& things, const std::string& controller) {
        AddAll("[" + things + R"(,
            { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
            { "name": "win", "tag": "Action", "active": false },
            { "name": "scene", "components": [ { "WinType": "WithoutDialogWindow", "WinObject": "/win", )" +
               controller + " ] } ]");
        WakeWithPanels();
    }
    static std::string Cell(char name, int x) {
        const std::string cell = std::string("cell_") + name;
        return R"({ "name": ")" + cell + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UniversalHOStageSwapCell", "_correctLights": ["/)" + cell +
               R"(_right"] } ] }, { "name": ")" + cell +
               R"(_right", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] },)";
    }
    static std::string Cells() { return Cell('a', 0) + Cell('b', 100) + Cell('c', 200); }
    static std::string Swapped(const std::string& name, const std::string& start) {
        return Prop(name, 0,
                    R"({ "type": "UniversalHOStageSwapObject", "_winCell": "/cell_)" + name + "\"" +
                        (start.empty() ? "" : R"(, "_startCell": "/cell_)" + start + "\"") + " }");
    }
    static constexpr const char* SwapStage =
        R"("type": "UniversalHOController", "_stages": ["."] }, { "type": "UniversalHOStageSwap",
           "_swapObjects": ["/a", "/b", "/c"], "_swapCells": ["/cell_a", "/cell_b", "/cell_c"] })";

    void Press(const SceneObject& thing) {
        Hold(thing.Position());
        Release();
    }
    bool IsWonByHints() {
        for (int i = 0; i < 5 && !Find("win").IsActive(); ++i) {
            const SceneObjects pair = HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint;
            if (pair.size() != 2) break;
            Hold(pair[0]->Position());
            Point(pair[1]->Position());
            Release();
            Press(*pair[1]);
            Wait(1);
        }
        return Find("win").IsActive();
    }
};

}  // namespace

// Mistakes of those who write scenes are told, and the search can be won all the same.
TEST_F(HOPlacesTest, TwoThingsMayBeginOnOnePlaceAndOthersOnNone) {
    Report::Capture told;
    Begin(Cells() + Swapped("a", "b") + "," + Swapped("b", "b") + "," + Swapped("c", ""), SwapStage);
    EXPECT_TRUE(told.Has("place of its own"));
    EXPECT_TRUE(IsWonByHints());
}

TEST_F(HOPlacesTest, AThingThatTradesPlacesMayBeMissing) {
    const std::string pressed = R"({ "type": "OnClickExecuteBoundEvent" })";
    Report::Capture told;
    Begin(Prop("a", 0, pressed) + "," + Prop("b", 100, pressed) + "," + Prop("c", 200, pressed),
          R"("type": "HOController", "HOStages": [ { "type": "HOStageSwap", "StageName": "one", "TaskList": [
               { "TaskName": "a", "DefaultPositionID": 2, "TaskGameObject": "/a" },
               { "TaskName": "b", "DefaultPositionID": 2, "TaskGameObject": "/b" },
               { "TaskName": "gone", "DefaultPositionID": 3 }, { "TaskName": "c", "TaskGameObject": "/c" } ] } ] })");
    EXPECT_TRUE(told.Has("'gone'") && told.Has("place of its own"));
    EXPECT_TRUE(IsWonByHints());
}

TEST_F(HOPlacesTest, MarksLeaveThePressesToTheThingsBelowThem) {
    const auto mark = [](const std::string& name, int x) {
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "active": false, "children": [ { "name": "cross", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] })";
    };
    const std::string marks = mark("wrong_a", 0) + "," + mark("wrong_b", 200) + "," + mark("picked_b", 200);
    const std::string pressed = R"({ "type": "OnClickExecuteBoundEvent" })";
    Begin(Prop("a", 0, pressed) + "," + Prop("b", 200, pressed) + "," + marks,
          R"("type": "HOController", "HOStages": [ { "type": "HOStageSwap", "StageName": "one", "TaskList": [
               { "TaskName": "a", "DefaultPositionID": 2, "TaskGameObject": "/a", "WrongGameObject": "/wrong_a" },
               { "TaskName": "b", "DefaultPositionID": 1, "TaskGameObject": "/b", "WrongGameObject": "/wrong_b",
                 "SelectGameObject": "/picked_b" } ] } ] })");
    EXPECT_TRUE(IsWonByHints());
}

TEST_F(HOPlacesTest, MarksLeaveThePressesToWhatWasDraggedBelowThem) {
    const std::string dragged = R"({ "type": "DraggableObjectForStageCorrelate" })";
    Begin(Prop("a", 0, dragged) + "," + Prop("place_a", 200, "") + "," + Prop("place_b", 400, "") + "," +
              Prop("b", 600, dragged) +
              R"(, { "name": "wrong_b", "at": [400, 0], "children": [ { "name": "cross", "components": [
                     { "type": "UiRect" }, { "type": "Image" } ] } ] })",
          R"("type": "HOController", "HOStages": [ { "type": "HOStageCorrelate", "StageName": "one", "TaskList": [
               { "TaskName": "a", "DropItemGameObjects": "/a", "DropZoneGameObjects": "/place_a" },
               { "TaskName": "b", "DropItemGameObjects": "/b", "DropZoneGameObjects": "/place_b",
                 "WrongGameObjects": "/wrong_b" } ] } ] })");
    const auto drag = [this](float from, float to) {
        Hold({from, 0});
        Point({to, 0});
        Release();
        Wait(1);
    };
    drag(0, 400);
    drag(400, 200);
    drag(600, 400);
    EXPECT_TRUE(Find("win").IsActive());
}

// When the player comes back, the chest is shut.
TEST_F(HOPlacesTest, AThingFromAChestIsSeenWhereItWasLaid) {
    struct Kind {
        std::string thing, place, home, controller;
    };
    const Kind kinds[] = {
        {"DraggableObjectForStageCorrelate", "", "",
         R"("type": "HOController", "HOStages": [ { "type": "HOStageCorrelate", "StageName": "one", "TaskList": [
               { "TaskName": "a", "DropItemGameObjects": "/a", "DropZoneGameObjects": "/place_a" },
               { "TaskName": "b", "DropItemGameObjects": "/b", "DropZoneGameObjects": "/place_b" } ] } ] })"},
        {"UniversalHOStageCorrelateDragObject", R"({ "type": "UniversalHOStageCorrelateDropZone" })",
         R"(, "_winDropZone": "/place_)",
         R"("type": "UniversalHOController", "_name": "other", "_stages": ["."] }, { "type": "UniversalHOStageCorrelate",
             "_dragObjects": ["/a", "/b"], "_dropZones": ["/place_a", "/place_b"] })"}};
    for (const auto& [thing, place, home, controller] : kinds) {
        const auto begin = [&] {
            Enter("rm_hall");
            const auto part = [&](char name) {
                return R"({ "type": ")" + thing + "\"" + (home.empty() ? "" : home + name + "\"") + " }";
            };
            Begin(Off(Prop("a", 0, part('a'))) + "," + Prop("b", 600, part('b')) + "," + Prop("place_a", 200, place) +
                      "," + Prop("place_b", 400, place),
                  controller);
        };
        begin();
        for (int i = 0; i < 20; ++i)
            EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint[0]->Name(), "b")
                << "the other one waits";
        Find("a").SetActive(true);
        Hold({0, 0});
        Point({200, 0});
        Release();
        Wait(1);
        Enter("rm_yard");
        begin();
        EXPECT_TRUE(Find("a").IsActive()) << thing;
        EXPECT_EQ(Find("a").Position().x, 200) << thing;
    }
}

TEST_F(HOPlacesTest, AThingThatIsDraggedBelongsToThePlaceWithItsNumber) {
    const std::string dragged = R"({ "type": "UniversalHOStageCorrelateDragObject" })";
    const std::string place = R"({ "type": "UniversalHOStageCorrelateDropZone" })";
    Report::Capture told;
    Begin(Prop("a", 0, dragged) + "," + Prop("b", 100, dragged) + "," + Prop("place_a", 200, place) + "," +
              Prop("place_b", 300, place),
          R"("type": "UniversalHOController", "_stages": ["."] }, { "type": "UniversalHOStageCorrelate",
             "_dragObjects": ["/a", "/b"], "_dropZones": ["/place_a", "/place_b"] })");
    EXPECT_TRUE(told.Has("must belong"));
    EXPECT_TRUE(IsWonByHints());
}

TEST_F(HOPlacesTest, WhatTradesPlacesArrivesThoughTheCloseUpIsShut) {
    Begin(Cells() + Swapped("a", "b") + "," + Swapped("b", "c") + "," + Swapped("c", "a"), SwapStage);
    Press(Find("a"));
    Press(Find("c"));
    Wait(0.3f);
    Find("scene").SetActive(false);
    Find("scene").SetActive(true);
    EXPECT_EQ(Find("a").Position(), Find("cell_a").Position());
    EXPECT_EQ(Get<Tintable>("cell_a_right").GetColor().a, 1);
    EXPECT_TRUE(IsWonByHints());
}

// A search in a close-up may need the panel at the edge of the screen, where the inventory lies.
TEST(SmallPlace, GetsItsInventoryBackWhenTheSearchIsLeft) {
    HiddenScene game("rm_quay");
    std::string error;
    const Json search = Json::Parse(R"({ "name": "search", "active": false, "components": [
        { "type": "UniversalHOController", "_hOType": "MiniHO", "_stages": ["."] },
        { "type": "UniversalHOStageTemplate", "_button": "button" } ], "children": [
            { "name": "button", "components": [ { "type": "UiRect" }, { "type": "Button" } ] } ] })",
                                    error);
    TreeBuilder builder(World::Get().ActiveScene(), "rm_quay");
    builder.Add(search);
    builder.ReadFields();
    game.Find("search").SetActive(true);
    game.Settle().Wait(1);
    EXPECT_EQ(InterfaceController::GetActivePanel(), "hoTaskPanel");
    game.Find("search").SetActive(false);
    game.Settle().Wait(1);
    EXPECT_EQ(InterfaceController::GetActivePanel(), "inventoryPanel");
    EXPECT_TRUE(game.Warned("lies in no close-up"));
    EXPECT_TRUE(game.Warned("'tsk_ho_name_' not found"));
}
