#include "engine/animation/animator.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "scenes/gate_controllers.h"
#include "scenes/inv_zone_controller.h"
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
    EXPECT_EQ(Vec2(Find("inside").Position()), (Vec2{0, 45}));
    EXPECT_EQ(Find("inside").LocalScale().x, 1);

    Inside().CloseZone();
    Inside().CloseZone();
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
    Wait(0.7f);
    EXPECT_FALSE(Find("inside").IsActive());
    EXPECT_EQ(Vec2(Find("inside").Position()), (Vec2{100, 50}));
    EXPECT_FALSE(InputLock::Get().IsHeld());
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

TEST_F(ZonesTest, LeavesNoLockBehindWhenItIsSwitchedOff) {
    Build();
    Press("chest");
    Wait(0.2f);
    Find("inside").SetActive(false);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(Inside().IsTransitioning());
    Press("chest");
    World::Get().DestroyNow(Find("inside"));
    EXPECT_FALSE(InputLock::Get().IsHeld());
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
