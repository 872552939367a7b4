#include "engine/drawing/sprite_renderer.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

// A key belongs into a lock, which can't be pressed. A match lights a candle, in whose light a coin is seen.
// Whoever drags too fast wakes the cat.
class HODragTest : public HiddenPlace {
protected:
    HODragTest() { Begin(); }

    void Begin() {
        AddAll(R"([
            { "name": "carrier", "components": [ { "type": "DraggableObjectsController" } ] },
            { "name": "key", "at": [-200, 0, 3], "angle": 30, "components": [
                { "type": "SpriteRenderer", "_sortingOrder": 2 },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "DraggableObject", "_dropZone": "/lock", "_isChangeScaleAndRotationWhileDrag": true,
                  "disableWhileDraggingObjects": [ "/shadow" ],
                  "DropEvent": [ { "target": "/lock:OnHOSpriteFoundClickEvent", "method": "TaskFound" } ] } ] },
            { "name": "shadow", "components": [ { "type": "SpriteRenderer" } ] },
            { "name": "lock", "at": [200, 0], "components": [
                { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "OnHOSpriteFoundClickEvent", "_isClickAvailable": false } ] },
            { "name": "lightDropItem", "at": [-200, 200], "components": [
                { "type": "SpriteRenderer" },
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },
                { "type": "OnHOMarkForceExecuteClickEvent", "MarkName": "light" },
                { "type": "HOMarkActionSteps", "ActionSteps": [ { "PUTONLOCATION": "/coin" } ] },
                { "type": "DraggableObject", "_dropZone": "/lightDropZone", "DropEvent": [
                    { "target": "/lightDropItem:OnHOMarkForceExecuteClickEvent", "method": "MarkExecute" },
                    { "target": "/lightDropItem:HOMarkActionSteps", "method": "ExecuteActionSteps" } ] } ] },
            { "name": "lightDropZone", "at": [200, 200], "components": [
                { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true } ] },
            { "name": "coin", "active": false, "at": [0, 200], "prefab": "hidden_objects/thing" },
            { "name": "gauge", "at": [0, 300], "components": [
                { "type": "UiRect" }, { "type": "Image" },
                { "type": "HOFastDragDetectorController", "_valueIndicatorImage": ".",
                  "_onDetectSteps": [ { "PUTONLOCATION": "/cat" } ] } ] },
            { "name": "cat", "active": false },
            { "name": "shelf", "children": [
                { "name": "book", "components": [ { "type": "UiRect" }, { "type": "Image" } ] }, { "name": "board" } ] },
            { "name": "win", "tag": "Action", "active": false },
            { "name": "scene", "components": [ { "type": "HOController", "WinObject": "/win", "HOStages": [
                { "type": "HOStageWithTaskPanel", "StageName": "one", "TaskList": [
                    { "TaskName": "lock", "ListTaskGameObjects": [ "/lock" ] },
                    { "TaskName": "coin", "ListTaskGameObjects": [ "/coin" ] } ],
                  "MarkList": [ { "MarkName": "light", "MarkType": "DRAGDROP", "UnlockObjects": [ "/coin" ] } ] } ] } ] } ])");
        WakeWithPanels();
    }

    void Drag(Vec2 from, Vec2 to) {
        Hold(from);
        Point(to);
        Release();
    }
    static int CountFound() { return HOManager::CurrentHO()->GetCurrentCorrectClicksCount(); }
    static bool IsVisible(const char* name) { return Get<SpriteRenderer>(name).IsEnabled(); }
};

}  // namespace

TEST_F(HODragTest, WhatMissesItsPlaceGoesBack) {
    SceneObject& key = Find("key");
    Hold({-200, 0});
    Point({0, 100});
    EXPECT_EQ(key.Position(), (Vec3{0, 100, -50}));
    EXPECT_EQ(key.Angle(), 0);
    EXPECT_GT(Get<SpriteRenderer>("key").SortingOrder(), 100);
    EXPECT_FALSE(IsVisible("shadow"));
    Release();
    EXPECT_EQ(key.Position(), (Vec3{-200, 0, 3}));
    EXPECT_NEAR(key.Angle(), 30, 0.001f);
    EXPECT_EQ(Get<SpriteRenderer>("key").SortingOrder(), 2);
    EXPECT_TRUE(IsVisible("shadow"));
    EXPECT_EQ(CountFound(), 0);
}

TEST_F(HODragTest, APictureGoesBackBelowWhatLiesOverIt) {
    LiftedThing hand;
    hand.Lift(Find("book"), 1);
    hand.PutDown();
    EXPECT_EQ(Find("shelf").Children().front(), &Find("book"));
}

TEST_F(HODragTest, WhatReachesItsPlaceIsFound) {
    Hold({200, 0});
    Release();
    EXPECT_EQ(CountFound(), 0) << "a press on the place solves nothing";
    Drag({-200, 0}, {160, 0});  // the edges touch
    EXPECT_EQ(CountFound(), 1);
    EXPECT_FALSE(IsVisible("key"));
    EXPECT_FALSE(IsVisible("shadow"));
    EXPECT_FALSE(DraggableObjectsController::IsDraggingNow());

    Enter("rm_yard");
    Enter("rm_hall");
    Begin();
    EXPECT_FALSE(IsVisible("key")) << "it stays where it was dropped";
    EXPECT_FALSE(IsVisible("shadow"));
}

TEST_F(HODragTest, WhatHangsOnItsPlaceCanLeaveIt) {
    SceneObject &key = Find("key"), &lock = Find("lock");
    key.SetParent(&lock);
    EXPECT_FALSE(DraggableObjectsController::IsGameObjectsIntersects(&key, &lock));
    key.SetPosition(lock.Position());
    EXPECT_TRUE(DraggableObjectsController::IsGameObjectsIntersects(&key, &lock));
}

TEST_F(HODragTest, OneThingIsDraggedAtATime) {
    Hold({-200, 0});
    Get<DraggableObject>("lightDropItem").OnPointerDown({});
    Point({0, 0});
    EXPECT_EQ(Find("lightDropItem").Position().x, -200);
    DraggableObjectsController::Instance->ExecuteEarlyStopDrag();
    EXPECT_EQ(Find("key").Position().x, -200);
    Release();
}

TEST_F(HODragTest, AMarkCanBeDragged) {
    EXPECT_TRUE(IsLocked("coin"));
    Drag({-200, 200}, {200, 200});
    EXPECT_TRUE(Find("coin").IsActive());
    EXPECT_FALSE(IsLocked("coin"));
    EXPECT_FALSE(IsVisible("lightDropItem"));

    Enter("rm_yard");
    Enter("rm_hall");
    Begin();
    EXPECT_TRUE(Find("coin").IsActive());
    EXPECT_FALSE(IsLocked("coin"));
    EXPECT_FALSE(IsVisible("lightDropItem")) << "it was used";
}

TEST_F(HODragTest, HasteMakesThingsSlip) {
    Hold({-200, 0});
    for (int i = 0; i < 30; ++i) Point({-200.f + 10 * i, 0});
    EXPECT_GT(Get<Fillable>("gauge").FillAmount(), 0);
    EXPECT_FALSE(Find("cat").IsActive()) << "slowly is fine";
    for (int i = 0; i < 6; ++i) Point({i % 2 ? 300.f : -100.f, 100});
    EXPECT_TRUE(Find("cat").IsActive());
    EXPECT_EQ(Find("key").Position().x, -200);
    Release();
    EXPECT_LT(Get<Fillable>("gauge").FillAmount(), 0.1f);
}

// Who taps here and then there, instead of dragging, moves it no faster than it glides.
TEST_F(HODragTest, TwoTapsAreNoHaste) {
    for (const Vec2 place : {Vec2{-200, 0}, Vec2{200, 0}}) {
        Input::Get().BeginTouch(Input::Get().ToScreen(place));
        _engine.Frame(0.03f);
        Input::Get().EndTouch();
        for (int i = 0; i < 20; ++i) _engine.Frame(0.03f);
    }
    EXPECT_FALSE(Find("cat").IsActive());
    EXPECT_EQ(CountFound(), 1);
}

TEST_F(HODragTest, WhoeverDragsAnotherThingAfterATapMeansThatOne) {
    Point({-200, 0});
    Input::Get().PressPointer();
    _engine.Frame(0.03f);
    Release();
    for (int i = 0; i < 10; ++i) _engine.Frame(0.03f);
    EXPECT_TRUE(DraggableObjectsController::IsDraggingNow());
    Hold({-200, 200});
    Point({200, 200});
    for (int i = 0; i < 12; ++i) _engine.Frame(0.03f);
    Release();
    for (int i = 0; i < 5; ++i) _engine.Frame(0.03f);
    EXPECT_EQ(Find("key").Position().x, -200);
    EXPECT_TRUE(Find("coin").IsActive()) << "the match has lit the candle";
}
