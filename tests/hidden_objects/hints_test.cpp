#include "engine/physics/collider.h"
#include "hidden_objects/framework/item_click_events.h"
#include "scenes/zz_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

class HintsTest : public HiddenPlace {
protected:
    // A shell lies in the open, a coin in a closed chest.
    explicit HintsTest(const std::string& stage = R"("type": "HOStageWithTaskPanel", "TaskList": [
                           { "TaskName": "shell", "ListTaskGameObjects": [ "/shell" ] },
                           { "TaskName": "coin", "ListTaskGameObjects": [ "/inside/coin" ] } ])") {
        AddAll(R"([
            { "name": "chest", "at": [200, 0], "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
            { "name": "inside", "active": false,
              "components": [ { "type": "CanvasGroup" }, { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/win" ] } ],
              "children": [ { "name": "coin", "prefab": "hidden_objects/thing" } ] },
            { "name": "shell", "prefab": "hidden_objects/thing" },
            { "name": "win", "tag": "Action", "active": false, "components": [ { "type": "OnEnableEvent" } ] },
            { "name": "scene", "components": [ { "type": "HOController", "WinObject": "/win", "HOStages": [
                { "StageName": "one", )" +
               stage + " } ] } ] } ]");
        WakeWithPanels();
    }
    static std::string Hint(bool isSpent) {
        bool idResetHint = false;
        const SceneObjects targets = HOManager::GetHintInfo(idResetHint);
        EXPECT_EQ(idResetHint, isSpent);
        return targets.empty() ? "" : targets[0]->Name();
    }
};

}  // namespace

TEST_F(HintsTest, LeadOneStepTowardsWhatIsLeft) {
    Get<OnHOSpriteFoundClickEvent>("shell").TaskFound();
    Wait(1);
    EXPECT_EQ(Hint(false), "chest");
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_EQ(Hint(true), "coin");
}

TEST_F(HintsTest, CloseWhereNothingIsLeft) {
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    Get<OnHOSpriteFoundClickEvent>("coin").TaskFound();
    Wait(1);
    EXPECT_EQ(Hint(true), "shell");
    Wait(1);
    EXPECT_FALSE(Find("inside").IsActive());
}

TEST_F(HintsTest, TheListShowsWhatCannotBeReached) {
    EXPECT_FALSE(IsLocked("shell"));
    EXPECT_TRUE(IsLocked("coin"));
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_TRUE(IsLocked("shell"));
    EXPECT_FALSE(IsLocked("coin"));
    Get<ZZController>("inside").CloseZone();
    Wait(1);
    EXPECT_FALSE(IsLocked("shell"));
    EXPECT_TRUE(IsLocked("coin"));
}

namespace {

class PairHintsTest : public HintsTest {
protected:
    PairHintsTest()
        : HintsTest(R"("type": "HOStagePairSearch", "_selectionMode": "PlaySteps", "PairTaskList": [
              { "Name": "both", "Object1": "/shell", "Object2": "/inside/coin" } ])") {}
};

}  // namespace

TEST_F(PairHintsTest, LeadToTheHalfThatLiesInAChest) {
    EXPECT_EQ(Hint(false), "chest");
    Get<OnHOSpriteFoundClickEvent>("shell").TaskFound();
    Wait(1);
    EXPECT_EQ(Hint(false), "chest");
}

namespace {

// Something is carried into the chest, or out of it. What lets the tide in, nobody can point at.
class CarryHintsTest : public HintsTest, public testing::WithParamInterface<const char*> {
protected:
    CarryHintsTest() : HintsTest(GetParam()) {}
};

}  // namespace

TEST_P(CarryHintsTest, LeadIntoTheChestAndStayThere) {
    for (int i = 0; i < 9; ++i) EXPECT_EQ(Hint(false), "chest");
    Get<ZZController>("inside").OpenZone();
    Wait(1);
    EXPECT_NE(Hint(true), "chest");
    Wait(1);
    EXPECT_TRUE(Find("inside").IsActive());
}

INSTANTIATE_TEST_SUITE_P(
    Stages, CarryHintsTest,
    testing::Values(R"("type": "HOStageSlotsInPanel2", "TaskList": [
        { "ItemInPanelGameObjects": "/shell", "DropZoneForItemInPanelGameObjects": "/inside/coin" } ])",
                    R"("type": "HOStageSlotsInPanel", "TaskList": [
        { "ItemInSceneGameObjects": "/inside/coin", "DropZoneForItemInSceneGameObjects": "/shell" } ])",
                    R"("type": "HOStageWithTaskPanel", "TaskList": [ { "ListTaskGameObjects": [ "/scene" ] } ],
        "MarkList": [ { "MarkName": "pay", "MarkType": "DRAGDROP", "_dropItem": "/inside/coin", "_dropZone": "/shell",
                        "UnlockObjects": [ "/scene" ] } ])",
                    R"("type": "HOStageWithTaskPanel", "TaskList": [
        { "TaskName": "coin", "ListTaskGameObjects": [ "/inside/coin" ] } ], "MarkList": [ { "MarkName": "tide" },
        { "MarkName": "key", "MarkType": "DRAGDROP", "_dropItem": "/shell", "_dropZone": "/inside/coin",
          "UnlockObjects": [ "/inside/coin" ] } ])"));

namespace {

// A picture of two halves that can be gone into. What lies on the left is held by a lid on the right.
class ZoomHintsTest : public HiddenPlace {
protected:
    void Begin(bool isDisabling) {
        AddAll(
            R"([ { "name": "picture", "components": [ { "type": "HOPagesZoomPage", "Width": 1366, "Height": 768, "ChildPages": [ [ "left", "right" ] ] } ],
              "children": [
                { "name": "ring", "at": [-300, 0], "prefab": "hidden_objects/thing" }, { "name": "pearl", "at": [300, 0], "prefab": "hidden_objects/thing" },
                { "name": "lidClickZone", "at": [350, 0], "prefab": "hidden_objects/thing" },
                { "name": "left", "at": [-300, 0], "components": [ { "type": "HOPagesZoomPage", "Width": 600, "Height": 340, "GameObjects": [ "/picture/ring" ], "Button": "into_left" } ],
                  "children": [ { "name": "into_left", "at": [0, 100] } ] },
                { "name": "right", "at": [300, 0], "components": [ { "type": "HOPagesZoomPage", "Width": 600, "Height": 340,
                    "GameObjects": [ "/picture/pearl", "/picture/lidClickZone" ], "Button": "into_right" } ],
                  "children": [ { "name": "into_right", "at": [0, 100] } ] } ] },
            { "name": "out", "components": [ { "type": "Button" } ] }, { "name": "win", "tag": "Action", "active": false },
            { "name": "view", "components": [ { "type": "HOPagesZoom", "_zoomableObject": "/picture", "_mainPage": "/picture", "_returnButton": "/out",
                "_isDisableGameObjectsOnInactivePages": )" +
            std::string(isDisabling ? "true" : "false") + R"( } ] },
            { "name": "scene", "components": [ { "type": "HOController", "WinObject": "/win", "HOStages": [
                { "type": "HOStageWithTaskPanel", "StageName": "one", "PageComponent": "/view", "TaskList": [
                    { "TaskName": "ring", "ListTaskGameObjects": [ "/picture/ring" ] }, { "TaskName": "pearl", "ListTaskGameObjects": [ "/picture/pearl" ] } ],
                  "MarkList": [ { "MarkName": "lid", "UnlockObjects": [ "/picture/ring" ] } ] } ] } ] } ])");
        WakeWithPanels();
    }
    void GoInto(const char* page) {
        Find(page).Get<IPointerDown>()->OnPointerDown({});
        Wait(1.2f);
    }
    static std::string Hint() { return HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint.at(0)->Name(); }
};

}  // namespace

TEST_F(ZoomHintsTest, LeadOutOfAPartWhereEverythingIsHeld) {
    Begin(true);
    EXPECT_EQ(Hint(), "into_right") << "nothing can be done on the left";
    GoInto("into_left");
    EXPECT_EQ(Hint(), "out");
}

TEST_F(ZoomHintsTest, PointAtWhatCanBeSeenFromAfar) {
    Begin(false);
    EXPECT_TRUE(Get<Collider2D>("pearl").IsEnabled());
    const std::string hint = Hint();
    EXPECT_TRUE(hint == "pearl" || hint == "lidClickZone") << hint;
    GoInto("into_left");
    EXPECT_EQ(Hint(), "out") << "the rest lies beyond the edge of the screen";
}
