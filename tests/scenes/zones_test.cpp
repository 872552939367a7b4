#include "core/editions.h"
#include "core/settings.h"
#include "engine/animation/animator.h"
#include "engine/drawing/screen.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/ui/canvas_group.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inv_zone_controller.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "scenes/gate_controllers.h"
#include "scenes/zz_controller.h"
#include "tests/scenes/authored_place.h"

namespace {

class ZonesTest : public AuthoredPlace {
protected:
    // A close-up with two things to do, a note, and another close-up inside it.
    void Build() {
        AddAll(R"([{ "name": "chest", "at": [100, 50], "children": [ { "name": "sparkles" } ],
                 "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
                 { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
                   { "type": "ZZController", "_gate": "/chest", "_nestedZones": ["box"],
                     "_actionsInZone": ["latch", "letter", "box/coin"] } ],
                 "children": [
                   { "name": "latch", "tag": "Action", "components": [ { "type": "OnClickEvent" } ] },
                   { "name": "letter", "tag": "Note" },
                   { "name": "box_gate" },
                   { "name": "box", "active": false, "components": [ { "type": "CanvasGroup" },
                       { "type": "NestedZoneController", "_gate": "../box_gate", "_actionsInZone": ["coin"] } ],
                     "children": [ { "name": "coin", "tag": "Action", "components": [ { "type": "OnClickEvent" } ] } ] }
                 ] }])");
        Wake();
    }
    static ZZController& Inside() { return Get<ZZController>("inside"); }
    static ZZController& Box() { return Get<ZZController>("box"); }
    static void Press(const std::string& gate) { Get<GateToZzController>(gate).OnPointerDown({}); }
};

// Keeps where it lies in the scene, as the pieces of a game do.
class Remembers final : public Component {
public:
    Vec2 place;

protected:
    void OnEnabled() override { place = Object().Position(); }
};

}  // namespace

TEST_F(ZonesTest, ComesOutOfItsGateAndGoesBack) {
    Build();
    Press("chest");
    EXPECT_TRUE(InputLock::Get().IsHeld());
    EXPECT_EQ(PlayerInfo::Instance->ActiveZone().Get(), &Inside());
    Wait(0.3f);
    Press("chest");  // does nothing meanwhile
    Wait(0.4f);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_EQ(Vec2(Find("inside").Position()), (Vec2{0, 4}));
    EXPECT_FLOAT_EQ(Find("inside").LocalScale().x, 0.93f);

    Inside().CloseZone();
    Inside().CloseZone();
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
    Wait(0.7f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_EQ(Vec2(Find("inside").Position()), (Vec2{100, 50}));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(ZonesTest, WakesWhatLiesInItWhereItWillLie) {
    Build();
    SceneObject& latch = Find("latch");
    latch.SetLocalPosition({200, 0});
    const auto& remembers = latch.AddComponent<Remembers>();
    for (const char* time : {"first", "second"}) {
        Press("chest");
        EXPECT_LT(Find("inside").LocalScale().x, 0.1f) << "it still comes out of its gate";
        Wait(0.7f);
        EXPECT_EQ(remembers.place, Vec2(latch.Position())) << time;
        Inside().CloseZone();
        Wait(0.7f);
    }
}

TEST_F(ZonesTest, FitsTheScreenWheneverThatChanges) {
    Screen::Get().SetSize({1366, 768});
    Build();
    Press("chest");
    Wait(0.2f);
    Screen::Get().SetSize({1707, 768});  // while it is still on its way
    Wait(0.5f);
    EXPECT_FLOAT_EQ(Find("inside").LocalScale().x, 1.22f);
    EXPECT_EQ(Vec2(Find("inside").Position()), Vec2());

    Box().OpenZone();
    Wait(0.7f);
    EXPECT_EQ(Vec2(Find("box").Position()), Vec2()) << "it lies upon the other";
    Screen::Get().SetSize({1366, 768});
    Wait(0.1f);
    EXPECT_FLOAT_EQ(Find("inside").LocalScale().x, 0.93f);
    EXPECT_EQ(Vec2(Find("box").Position()), Vec2(Find("inside").Position()));
}

TEST_F(ZonesTest, ClosesAfterItsLastAction) {
    Build();
    Press("chest");
    Wait(0.7f);
    Inside().RemoveActionFromList(Find("letter"));
    EXPECT_EQ(Inside().ActionsInZone().size(), 3u) << "notes stay";
    Inside().RemoveActionFromList(Find("latch"));
    EXPECT_FALSE(Inside().IsTransitioning());

    Box().OpenZone();
    Wait(0.7f);
    EXPECT_EQ(PlayerInfo::Instance->ActiveZone().Get(), &Inside()) << "the outer one stays the active one";
    Inside().RemoveActionFromList(Find("coin"));
    EXPECT_TRUE(Box().IsTransitioning());
    EXPECT_FALSE(Inside().IsTransitioning()) << "before the inner one has closed";
    Wait(0.6f);
    EXPECT_FALSE(Find("box").IsActive());
    EXPECT_TRUE(Inside().IsTransitioning());
    Wait(0.7f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_TRUE(Find("chest").IsActive()) << "the letter can still be read";
    EXPECT_FALSE(Find("sparkles").IsActive());

    Press("chest");
    Wait(0.7f);
    Inside().RemoveActionFromList(Find("letter"), true);
    Wait(0.7f);
    EXPECT_FALSE(Find("chest").IsActive());
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(ZonesTest, ClosesOnceItIsOpenIfAllIsDoneAtOnce) {
    AddAll(R"([{ "name": "chest" },
             { "name": "inside", "active": false, "components": [
                 { "type": "ZZController", "_gate": "/chest", "_actionsInZone": ["opened"] } ],
               "children": [ { "name": "opened", "tag": "Action", "components": [
                 { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "opened" } ] } ] } ] }])");
    Wake();
    Inside().OpenZone();
    Wait(0.4f);
    EXPECT_GT(Find("inside").LocalScale().x, 0.5f) << "the player sees it";
    Wait(0.9f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_FALSE(Find("chest").IsActive());
}

TEST_F(ZonesTest, WhatIsPressedTooEarlyIsStillToBeDone) {
    AddAll(
        R"([{ "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/oiled", "/inside/lid"] } ] },
             { "name": "oiled" }, { "name": "chest" },
             { "name": "inside", "active": false, "components": [
                 { "type": "ZZController", "_gate": "/chest", "_actionsInZone": ["lid"] } ],
               "children": [ { "name": "creaks", "active": false },
                 { "name": "lid", "tag": "Action", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent",
                   "_actionSteps": [ { "IF": "oiled" }, { "SAVEACTION": "lid" }, "ELSE", { "PUTONLOCATION": "../creaks" } ] } ] } ] }])");
    Wake();
    Inside().OpenZone();
    Wait(0.7f);
    const auto press = [] { Pointer::Get().Send(Find("lid"), &IPointerDown::OnPointerDown); };
    press();
    Wait(0.7f);
    EXPECT_TRUE(Find("creaks").IsActiveInHierarchy());
    EXPECT_TRUE(Get<OnClickEvent>("lid").IsInputActive());
    PlayerInfo::Instance->SetEventDone("oiled", "rm_hall");
    press();
    Wait(0.7f);
    EXPECT_FALSE(Find("chest").IsActive());
}

TEST_F(ZonesTest, AreNotOpenedForWhatWasDoneFromOutside) {
    AddAll(R"([{ "name": "pond" },
             { "name": "inside", "active": false, "components": [
                 { "type": "ZZController", "_gate": "/pond", "_actionsInZone": ["key"] } ],
               "children": [ { "name": "key", "tag": "Action", "components": [
                 { "type": "OnClickEvent", "_actionSteps": [ { "SAVEACTION": "key" } ] } ] } ] }])");
    Wake();
    Get<OnClickEvent>("key").ActionSteps().Run(Find("key"));
    EXPECT_FALSE(Find("pond").IsActive());
}

TEST_F(ZonesTest, ClosesAfterItsLastActionInAPrefabInsideAnother) {
    AddAll(R"([{ "name": "chest" },
             { "name": "inside", "prefab": "places/closeup", "components": [
                 { "type": "ZZController", "_gate": "/chest", "_nestedZones": ["box"], "_actionsInZone": ["box/coin"] } ],
               "children": [ { "name": "box_gate" },
                 { "name": "box", "prefab": "places/nested_closeup", "components": [
                     { "type": "NestedZoneController", "_gate": "../box_gate", "_actionsInZone": ["coin"] } ],
                   "children": [ { "name": "coin", "tag": "Action" } ] } ] }])");
    Wake();
    Inside().OpenZone();
    Wait(0.7f);
    Box().OpenZone();
    Wait(0.7f);
    Inside().RemoveActionFromList(Find("coin"));
    Wait(0.7f);
    EXPECT_FALSE(Find("box").IsActive());
    Wait(0.7f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
}

TEST_F(ZonesTest, MayHoldOneWithinAnotherWithinAnother) {
    AddAll(R"([{ "name": "chest" },
             { "name": "inside", "active": false, "components": [
                 { "type": "ZZController", "_gate": "/chest", "_nestedZones": ["box"] } ], "children": [
               { "name": "box_gate" },
               { "name": "box", "active": false, "components": [
                   { "type": "NestedZoneController", "_gate": "../box_gate", "_nestedZones": ["tin"] } ], "children": [
                 { "name": "tin_gate" },
                 { "name": "tin", "active": false, "components": [
                     { "type": "NestedZoneController", "_gate": "../tin_gate", "_actionsInZone": ["coin"] } ], "children": [
                   { "name": "coin", "tag": "Action", "components": [ { "type": "OnClickEvent" } ] } ] } ] } ] }])");
    Wake();
    const auto marked = [](const std::string& name) {
        bool isReset = false;
        return Get<OnClickEvent>(name).IsHintable() ? Get<OnClickEvent>(name).GetHintTarget(isReset).front()->Name()
                                                    : "";
    };
    const char* const ways[] = {"chest", "box_gate", "tin_gate", "coin"};
    const char* const closeUps[] = {"inside", "box", "tin"};
    for (int depth = 0; depth < 3; ++depth) {
        EXPECT_EQ(marked("coin"), ways[depth]);
        Get<ZZController>(closeUps[depth]).OpenZone();
        Wait(0.7f);
        EXPECT_EQ(ZZController::OnTop(), &Get<ZZController>(closeUps[depth]));
    }
    EXPECT_EQ(marked("coin"), "coin");
    Inside().CloseZone();
    Wait(0.7f);
    EXPECT_FALSE(Find("tin").IsActive());
}

TEST_F(ZonesTest, AFindAloneKeepsTheGatesUntilItIsTaken) {
    const auto build = [this] {
        Enter("rm_hall");
        AddAll(R"([{ "name": "chest", "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
                 { "name": "inside", "active": false, "components": [ { "type": "CanvasGroup" },
                   { "type": "ZZController", "_gate": "/chest", "_nestedZones": ["box"], "_actionsInZone": ["box/bottle"] } ],
                 "children": [
                   { "name": "box_gate", "components": [ { "type": "GateToZzController", "_zoomZone": "../box" } ] },
                   { "name": "box", "active": false, "components": [ { "type": "CanvasGroup" },
                       { "type": "NestedZoneController", "_gate": "../box_gate", "_actionsInZone": ["bottle"] } ],
                     "children": [ { "name": "bottle", "components": [
                       { "type": "CollectiblesPuzzlesController", "_id": 1, "_totalNumberOfItems": 2 } ] } ] }
                 ] }])");
        Wake();
    };
    build();
    Press("chest");
    Wait(0.7f);
    Press("box_gate");
    Wait(0.7f);
    Get<CollectiblesPuzzlesController>("bottle").OnPointerDown({});
    Box().CloseZone();
    Wait(0.7f);
    Inside().CloseZone();
    Wait(0.7f);
    EXPECT_FALSE(Find("box_gate").IsActive());
    EXPECT_FALSE(Find("chest").IsActive());
    build();
    EXPECT_FALSE(Find("chest").IsActive()) << "on the next visit, too";

    *Assets::Get().Load<EditionConfig>("EditionConfig") = EditionConfig();
    SaverAdapter::DeletePlayerFile();
    PlayerInfo::Instance->LoadPlayer(0);
    build();
    EXPECT_FALSE(Find("chest").IsActive()) << "where there is nothing to find";
}

TEST_F(ZonesTest, LeavesNoLockBehindWhenItIsSwitchedOff) {
    Build();
    Press("chest");
    Wait(0.2f);
    Find("inside").SetActive(false);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone()) << "the place can be pressed again";
    EXPECT_FALSE(Inside().IsTransitioning());
    Press("chest");
    World::Get().DestroyNow(Find("inside"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(ZonesTest, HiddenByAStepTakesTheOneWithinAlong) {
    Build();
    Press("chest");
    Wait(0.7f);
    Box().OpenZone();
    Wait(0.7f);
    Find("inside").SetActive(false);
    EXPECT_FALSE(Find("box").IsActive());
}

TEST_F(ZonesTest, AnItemsCloseUpTakesTheOthersPlace) {
    Build();
    Add(R"({ "name": "inv_locket", "components": [ { "type": "CanvasGroup" }, { "type": "InvZoneController" } ] })");
    Press("chest");
    Wait(0.7f);
    auto& locket = Get<InvZoneController>("inv_locket");
    locket.Init();
    PlayerInfo::Instance->SetActiveZone(&locket);
    Inside().CloseZone();
    EXPECT_TRUE(locket.IsTransitioning()) << "at once";
    Wait(0.7f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_EQ(Get<CanvasGroup>("inv_locket").Alpha(), 1);
    EXPECT_EQ(PlayerInfo::Instance->ActiveZone().Get(), &locket);
    PlayerInfo::Instance->ResetLocationVariables();
    EXPECT_FALSE(Find("inv_locket").IsActive());
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
}

TEST_F(ZonesTest, AnItemsIconShowsWhetherAnythingCanBeDone) {
    auto& settings = World::Get().Create("settings").AddComponent<Settings>();
    settings.Initialize();
    AddAll(R"([ { "name": "inv_locket", "components": [ { "type": "CanvasGroup" },
                    { "type": "InvZoneController", "_actionsInZone": ["lid", "photo"] } ],
                  "children": [
                    { "name": "lid", "tag": "Action", "components": [ { "type": "BoxCollider2D" },
                      { "type": "OnClickEvent", "_actionSteps": [ { "SAVEACTION": "lid" } ] } ] },
                    { "name": "photo", "tag": "Action", "active": false, "components": [ { "type": "OnClickEvent" } ] } ] },
                { "name": "icon", "components": [ { "type": "Animator", "_parameters": [
                    { "name": "activePlus", "isTrigger": true }, { "name": "inactivePlus", "isTrigger": true },
                    { "name": "activeLoupe", "isTrigger": true }, { "name": "inactiveLoupe", "isTrigger": true } ] } ] } ])");
    Wake();
    auto& locket = Get<InvZoneController>("inv_locket");
    locket.Init();
    locket.GetInvAnimatorAndCheckGate(Find("icon").AddComponent<ComplexIconController>());
    const auto mark = [&] {
        locket.UpdatePlusActivity();
        std::string shown;
        for (const char* trigger : {"activePlus", "inactivePlus", "activeLoupe", "inactiveLoupe"})
            if (Get<Animator>("icon").GetBool(trigger)) shown += trigger;
        return shown;
    };
    EXPECT_EQ(mark(), "activePlus");
    settings.BoolGamemodeOptions[BOOLOPTIONS::PLUSITEMS] = false;
    EXPECT_EQ(mark(), "inactivePlus");
    settings.BoolGamemodeOptions[BOOLOPTIONS::PLUSITEMS] = true;
    locket.RemoveActionFromList(Find("lid"));
    EXPECT_EQ(mark(), "inactivePlus") << "the photo can't be seen yet";
    locket.SetIsItCurrentlyGate(true);
    EXPECT_EQ(mark(), "activeLoupe");
}

TEST_F(ZonesTest, WhoClosesAnItemsCloseUpGetsWhatIsLeftInIt) {
    AddAll(
        R"([ { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/inv_box/get_coin", "/inv_box/get_pin"] } ] },
                { "name": "inv_box", "components": [ { "type": "CanvasGroup" },
                    { "type": "InvZoneController", "_actionsInZone": ["get_coin", "get_pin"] } ],
                  "children": [
                    { "name": "get_coin", "tag": "Action", "components": [ { "type": "OnClickEvent",
                      "_actionSteps": [ { "WAITFORSECONDS": 0.3 }, { "SAVEACTION": "get_coin" } ] } ] },
                    { "name": "get_pin", "tag": "Action", "components": [ { "type": "OnClickEvent",
                      "_actionSteps": [ { "SAVEACTION": "get_pin" } ] } ] } ] } ])");
    Wake();
    auto& box = Get<InvZoneController>("inv_box");
    box.Init();
    PlayerInfo::Instance->SetActiveZone(&box);
    box.OpenZone();
    Wait(0.7f);
    box.CloseZone();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "get_pin")) << "one after another";
    Wait(0.8f);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "get_coin"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "get_pin"));
    EXPECT_TRUE(box.ActionsInZone().empty());
}
