#include "engine/ui/canvas_group.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "hidden_objects/universal/events/drag_drop_event.h"
#include "hidden_objects/universal/universal_ho_controller.h"
#include "hidden_objects/universal/universal_ho_stage.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

constexpr const char* HalfASecond =
    R"({ "_effectsList": [ { "type": "AdditionalHideEffectExecuteSteps", "_actionSteps": [ { "WAITFORSECONDS": 0.5 } ] } ] })";

// A search of three stages. Things stand in a row: a, b, c…
class HOEventsTest : public HiddenPlace {
protected:
    // Each event has its own part of the scene: what belongs to it, and the components of its object.
    void Begin(const std::string& things, const std::string& firstStage, const std::string& panel = "WithoutPanel") {
        AddAll("[" + things + R"(,
            { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
            { "name": "win", "tag": "Action", "active": false },
            { "name": "scene", "components": [ { "type": "UniversalHOController", "_name": "ho_test", "WinObject": "/win",
                "WinType": "WithoutDialogWindow", "_stages": ["one", "two", "three"] } ], "children": [
              { "name": "one", "components": [ { "type": "UniversalHOStageClassic", "_stageName": "one", "_panelMode": ")" +
               panel + R"(", )" + firstStage + R"( } ] },
              { "name": "two", "components": [ { "type": "UniversalHOStageTemplate", "_stageName": "two", "_button": "/button" } ] },
              { "name": "three", "components": [ { "type": "UniversalHOStageTemplate", "_stageName": "three", "_button": "/button" } ] }
            ] },
            { "name": "button", "at": [0, -300], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" } ] } ])");
        WakeWithPanels();
    }
    static std::string Pressed(const std::string& name, int x, const std::string& effects = "{}") {
        return Prop(name, x,
                    R"({ "type": "UniversalHOStageClassicEventClickObject" },
            { "type": "UniversalHOStageClassicEventClick", "_clickObject": ".", "_completeEffectsList": )" +
                        effects + " }");
    }
    static std::string Task(const std::string& name, const std::string& events, const std::string& effects = "{}") {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UniversalHOStageClassicTask", "_requiredEvents": )" + events +
               R"(, "_completeEffectsList": )" + effects + " } ] }";
    }
    static std::string Picked(const std::string& name, int x) {
        return Prop(name, x, R"({ "type": "UniversalHOStageClassicEventSequenceObject" })");
    }

    void Press(const std::string& name) {
        Hold(Find(name).Position());
        Release();
    }
    void Drag(const std::string& thing, const std::string& place) {
        Hold(Find(thing).Position());
        Point(Find(place).Position());
        Release();
        Wait(0.2f);
    }
    static bool TakesInput(const std::string& name) { return Get<CanvasGroup>(name).BlocksRaycasts(); }
    static std::string Stage() {
        const auto* stage = Get<UniversalHOController>("scene").GetCurrentStage();
        return stage ? stage->StageName() : "none";
    }
    static int CountDone() { return Get<UniversalHOController>("scene").GetCurrentValueForCounter(true); }
};

}  // namespace

TEST_F(HOEventsTest, TasksThatEndTogetherLeaveTheirStageOnce) {
    Begin(Pressed("a", 0) + "," + Pressed("b", 100) + "," + Task("first", R"(["/a"])", HalfASecond) + "," +
              Task("second", R"(["/a", "/b"])", HalfASecond) + "," + Task("third", R"(["/b"])", HalfASecond),
          R"("_tasks": ["/first", "/second", "/third"], "_winEffectsList": )" + std::string(HalfASecond));
    Press("a");
    Wait(1);
    Press("b");
    Wait(2);
    EXPECT_EQ(Stage(), "two");
}

// Whether the player starts anew or the scene only was away.
TEST_F(HOEventsTest, WhatIsDoneStaysDoneThoughItsEffectsAreBrokenOff) {
    const auto begin = [this] {
        Begin(Pressed("a", 0, HalfASecond) + "," + Pressed("b", 100) + "," + Task("first", R"(["/a", "/b"])"),
              R"("_tasks": ["/first"])");
    };
    for (const bool isNewStart : {false, true}) {
        SaverAdapter::DeleteKey("ho_test");
        Enter("rm_hall");
        begin();
        Press("a");
        if (isNewStart) {
            Enter("rm_hall");
            begin();
        } else {
            for (const char* part : {"a", "scene"}) Find(part).SetActive(false);
            Wait(1);
            for (const char* part : {"a", "scene"}) Find(part).SetActive(true);
        }
        EXPECT_EQ(CountDone(), 0) << "the task asks for both";
        Press("b");
        Wait(1);
        EXPECT_EQ(Stage(), "two");
    }
}

// By its own effects, or because the note that it lies in is closed.
TEST_F(HOEventsTest, AThingCountsThoughItIsPutAwayMeanwhile) {
    Begin(Pressed("a", 0, HalfASecond) + "," + Task("first", R"(["/a"])"), R"("_tasks": ["/first"])");
    Press("a");
    Find("a").SetActive(false);
    Wait(1);
    EXPECT_EQ(Stage(), "two");
}

TEST_F(HOEventsTest, AStageThatIsWonAsItBeginsLeavesNoListBehind) {
    Begin(Pressed("a", 0, HalfASecond) + "," + Task("first", R"(["/a"])"), R"("_tasks": ["/first"])", "TaskPanel");
    ASSERT_TRUE(HOManager::Instance->TaskPanel->HasTask("first"));
    Press("a");
    Find("a").SetActive(false);
    Find("scene").SetActive(false);
    Wait(1);
    Find("a").SetActive(true);
    Find("scene").SetActive(true);
    Wait(0.1f);
    EXPECT_EQ(Stage(), "two");
    EXPECT_FALSE(HOManager::Instance->TaskPanel->HasTask("first"));
}

TEST_F(HOEventsTest, AWinThatIsBrokenOffIsSeenAfterwards) {
    Begin(Pressed("a", 0) + "," + Task("first", R"(["/a"])") +
              R"(, { "name": "prize", "active": false, "components": [ { "type": "CanvasGroup", "_alpha": 0 } ] })",
          R"("_tasks": ["/first"], "_winEffectsList": { "_effectsList": [
               { "type": "AdditionalHideEffectExecuteSteps", "_actionSteps": [ { "WAITFORSECONDS": 0.5 } ] },
               { "type": "AdditionalHideEffectAlphaAnimation", "_mode": "Show", "_canvasGroups": ["/prize"] } ] })");
    Press("a");
    Wait(0.2f);
    Find("scene").SetActive(false);
    Wait(1);
    Find("scene").SetActive(true);
    EXPECT_EQ(Stage(), "two");
    EXPECT_TRUE(Find("prize").IsActive());
    EXPECT_EQ(Get<CanvasGroup>("prize").GetColor().a, 1);
}

// It may lie in the close-up that closes with the win.
TEST_F(HOEventsTest, AStageIsLeftThoughItIsPutAwayWithItsWin) {
    Begin(Pressed("a", 0) + "," + Task("first", R"(["/a"])"),
          R"("_tasks": ["/first"], "_winEffectsList": { "_effectsList": [ { "type": "AdditionalHideEffectExecuteSteps",
               "_actionSteps": [ { "REMOVEFROMLOCATION": "/scene/one" }, { "WAITFORSECONDS": 0.5 } ] } ] })");
    Press("a");
    Wait(1);
    EXPECT_EQ(Stage(), "two");
}

TEST_F(HOEventsTest, StagesMayShareTheirButton) {
    Begin(Pressed("a", 0) + "," + Task("first", R"(["/a"])"), R"("_tasks": ["/first"])");
    for (const std::string next : {"two", "three", "none"}) {
        Press(next == "two" ? "a" : "button");
        Wait(0.5f);
        EXPECT_EQ(Stage(), next);
    }
}

// What was saved is read by position, and the scene may have changed since.
TEST_F(HOEventsTest, ASaveOfAnotherVersionKeepsWhatFits) {
    SaverAdapter::SetString("ho_test",
                            R"({"SerializedStagesState":["{\"Bools\":[true,false,true,true]}","no state at all"]})");
    Begin(Pressed("a", 0) + "," + Pressed("b", 100) + "," + Task("first", R"(["/a"])") + "," +
              Task("second", R"(["/b"])"),
          R"("_tasks": ["/first", "/second"])");
    EXPECT_EQ(CountDone(), 1);
    EXPECT_FALSE(TakesInput("a"));
    Press("b");
    Wait(1);
    EXPECT_EQ(Stage(), "two");
}

TEST_F(HOEventsTest, AThingGoesWhenAllItsPlacesHaveIt) {
    const auto event = [](const std::string& zone, const std::string& more = "") {
        return R"({ "name": "to_)" + zone +
               R"(", "components": [ { "type": "UniversalHOStageClassicEventDragDrop", "_dragObject": "/oil", "_dropZone": "/)" +
               zone + "\"" + more + " } ] }";
    };
    const std::string place = R"({ "type": "UniversalHOStageClassicEventDragDropZone" })";
    Begin(Prop("oil", 0, R"({ "type": "UniversalHOStageClassicEventDragDropObject" })") + "," +
              Prop("lamp", 200, place) + "," + Prop("hinge", 400, place) + "," +
              event("lamp", R"(, "_lockedEvents": ["/hinge"])") + "," + event("hinge") + "," +
              Task("first", R"(["/to_lamp", "/to_hinge"])"),
          R"("_tasks": ["/first"])");
    Drag("oil", "hinge");
    EXPECT_EQ(Get<UniversalHOStageClassicEventDragDrop>("to_hinge").IsCompleted(), false) << "first the lamp";
    Drag("oil", "lamp");
    EXPECT_TRUE(TakesInput("oil")) << "the hinge needs it, too";
    EXPECT_EQ(Find("oil").Position().x, 0);
    Drag("oil", "lamp");
    Drag("oil", "hinge");
    EXPECT_FALSE(TakesInput("oil"));
    Wait(1);
    EXPECT_EQ(Stage(), "two");
}

TEST_F(HOEventsTest, HintsLeaveAloneWhatADoneTaskCouldDoWithout) {
    Begin(Pressed("duck", 0) + "," + Pressed("other_duck", 100) + "," + Pressed("hat", 200) + "," +
              Task("first", R"(["/duck", "/other_duck"], "_requiredEventsMode": "OneIsRequired")") + "," +
              Task("second", R"(["/hat"])"),
          R"("_tasks": ["/first", "/second"], "_isHintRandom": false)");
    Press("duck");
    Wait(0.2f);
    EXPECT_EQ(Get<UniversalHOController>("scene").GetHintInfo().GameObjectsForHint, SceneObjects{Find("hat")});
    Find("two").SetActive(false);
    Press("hat");
    Wait(1);
    EXPECT_TRUE(Find("two").IsActive()) << "a stage may wait switched off";
}

TEST_F(HOEventsTest, HintsHelpWhereADoneTaskHoldsThePlaceOfAnother) {
    const auto picture = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UniversalHOStageClassicTaskItemPanelObject" } ] },)";
    };
    Begin(
        Pressed("duck", 0) + "," + Pressed("other_duck", 100) + "," + Pressed("hat", 200) + "," + picture("ducks") +
            picture("hats") +
            Task("first",
                 R"(["/duck", "/other_duck"], "_requiredEventsMode": "OneIsRequired", "_itemPanelObject": "/ducks")") +
            "," + Task("second", R"(["/hat"], "_itemPanelObject": "/hats")"),
        R"("_tasks": ["/first", "/second"], "_miniItemPanelCellsCount": 1)", "MiniItemPanel");
    for (const bool isThere : {false, true}) Find("scene").SetActive(isThere);  // with its panel, which is ready now
    Press("duck");
    Wait(0.5f);
    EXPECT_EQ(Get<UniversalHOController>("scene").GetHintInfo().GameObjectsForHint, SceneObjects{Find("other_duck")});
}

// What lies behind it is there, but can't be pressed.
TEST_F(HOEventsTest, HintsLeadThroughAClosedDoor) {
    Begin(Prop("door", 0, "") + R"(, { "name": "cupboard", "children": [ )" + Pressed("a", 0) + R"( ] },
              { "name": "doors", "components": [ { "type": "HOPagesCovers", "_pages": [
                  { "PageGameObjects": ["/cupboard"], "Button": "/door" } ] } ] },)" +
              Task("first", R"(["/cupboard/a"])"),
          R"("_tasks": ["/first"], "_pageComponent": "/doors")");
    for (const char* next : {"door", "a"}) {
        EXPECT_EQ(Get<UniversalHOController>("scene").GetHintInfo().GameObjectsForHint, SceneObjects{Find(next)});
        Press(next);
        Wait(1);
    }
    EXPECT_EQ(Stage(), "two");
}

TEST_F(HOEventsTest, APanelOfItsOwnComesBackWithTheSearch) {
    AddAll("[" + Pressed("a", 0) + "," + Task("first", R"(["/a"])") + R"(, { "name": "win", "active": false },
        { "name": "panel", "children": [ { "name": "slot", "components": [ { "type": "UiRect" } ] } ] },
        { "name": "scene", "components": [
            { "type": "UniversalHOController", "_hOType": "MiniHO", "WinObject": "/win", "_stages": ["."] },
            { "type": "UniversalHOStageSlots", "_customPanelObject": "/panel", "_substagesLines": ["."] },
            { "type": "UniversalHOStageSlotsLine", "_lineName": "line", "_substages": ["."] },
            { "type": "UniversalHOStageSlotsSubstageClassic", "_substageName": "part", "_panelMode": "TaskSlot",
              "_panelSlot": "/panel/slot", "_tasks": ["/first"] } ] } ])");
    WakeWithPanels();
    for (const bool isThere : {false, true}) {
        Find("scene").SetActive(isThere);
        Wait(0.1f);
    }
    EXPECT_TRUE(HOManager::Instance->TaskPanel->HasTask("line_part_first"));
}

TEST_F(HOEventsTest, SequencesShareWhatIsPicked) {
    const auto sequence = [](const std::string& name, const std::string& mode, const std::string& things) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "UniversalHOStageClassicEventSequence", "_sequenceMode": ")" + mode +
               R"(", "_isShowDeselectionEffectsAfterComplete": false, "_objects": )" + things + " } ] }";
    };
    Begin(Picked("a", -400) + "," + Picked("b", -300) + "," + Picked("c", -200) + "," + Picked("d", 0) + "," +
              Picked("e", 100) + "," + Picked("decoy", 300) + "," +
              sequence("strict", "Strict", R"(["/a", "/b", "/c"])") + "," +
              sequence("any", "NonStrict", R"(["/d", "/e"])") + "," + sequence("fake", "Fake", R"(["/decoy"])") + "," +
              Task("first", R"(["/strict"])") + "," + Task("second", R"(["/any"])"),
          R"("_tasks": ["/first", "/second"], "_additionalEvents": ["/fake"], "_isHintRandom": false)");
    const auto hint = [] { return Get<UniversalHOController>("scene").GetHintInfo().GameObjectsForHint; };
    const auto press = [this](std::initializer_list<const char*> names) {
        for (const char* name : names) Press(name);
        Wait(0.2f);
    };
    press({"a", "c"});
    EXPECT_EQ(hint(), SceneObjects{Find("a")}) << "the wrong one after it let go of both";
    press({"a", "d", "a"});
    EXPECT_EQ(hint(), SceneObjects{Find("b")}) << "so did a foreign one";
    press({"b", "c"});
    EXPECT_EQ(CountDone(), 1);
    press({"decoy", "e"});
    EXPECT_EQ(hint(), (SceneObjects{Find("d"), Find("e")}));
    press({"e", "d"});
    Wait(1);
    EXPECT_EQ(Stage(), "two") << "what was picked before is forgotten";
}
