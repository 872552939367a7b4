#include "hidden_objects/framework/item_click_events.h"
#include "scenes/zz_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

class HintsTest : public HiddenPlace {
protected:
    // A shell lies in the open, a coin in a closed chest.
    HintsTest() {
        AddAll(R"([
            { "name": "chest", "at": [200, 0], "components": [ { "type": "GateToZzController", "_zoomZone": "/inside" } ] },
            { "name": "inside", "active": false,
              "components": [ { "type": "CanvasGroup" }, { "type": "ZZController", "_gate": "/chest", "_actionsInZone": [ "/win" ] } ],
              "children": [ { "name": "coin", "prefab": "hidden_objects/thing" } ] },
            { "name": "shell", "prefab": "hidden_objects/thing" },
            { "name": "win", "tag": "Action", "active": false, "components": [ { "type": "OnEnableEvent" } ] },
            { "name": "scene", "components": [ { "type": "HOController", "WinObject": "/win", "HOStages": [
                { "type": "HOStageWithTaskPanel", "StageName": "one", "TaskList": [
                    { "TaskName": "shell", "ListTaskGameObjects": [ "/shell" ] },
                    { "TaskName": "coin", "ListTaskGameObjects": [ "/inside/coin" ] } ] } ] } ] } ])");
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
