#include "core/hidden_pointer.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "kits/drag_object.h"
#include "scenes/actions/executor.h"
#include "tests/kits/kit_test.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// A shell and a net, and two bowls that wait for the shell and lie half over each other.
class DragTest : public KitTest {
protected:
    DragTest() {
        World::Get().Create("systems").AddComponent<Executor>();
        Lay(R"([
            { "name": "shell", "at": [-200, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "DragObject" } ] },
            { "name": "net", "at": [-200, 100], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "DragObject" } ] },
            { "name": "bowl_1", "at": [100, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true }, { "type": "DropZone", "_objectToWaitingFor": "/shell" } ] },
            { "name": "bowl_2", "at": [160, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true }, { "type": "DropZone", "_objectToWaitingFor": "/shell" } ] }
        ])");
        for (const char* name : {"bowl_1", "bowl_2"})
            _listening.push_back(The<DropZone>(name).OnSaveEvent.Listen(
                [this](DropZone& zone) { done.push_back(zone.Object().Name()); }));
    }

    void Press() {
        Input::Get().PressPointer();
        Frames(1);
    }
    void Release() {
        Input::Get().ReleasePointer();
        Frames(1);
    }

    std::vector<std::string> done;
    std::vector<Subscription> _listening;
};

}  // namespace

TEST_F(DragTest, AHeldPieceIsDroppedOnEveryZoneThatWaitsForIt) {
    Point({-200, 0});
    Press();
    Frames(3);
    Point({130, 0});
    Frames(3);
    EXPECT_EQ(PlaceOf("shell"), Vec2(130, 0));
    EXPECT_TRUE(HiddenPointer::IsWanted());
    Release();
    EXPECT_FALSE(HiddenPointer::IsWanted());
    Frames(1);
    EXPECT_THAT(done, ElementsAre("bowl_1", "bowl_2"));
    EXPECT_EQ(PlaceOf("shell"), Vec2(-200, 0));
}

TEST_F(DragTest, AZoneLeftAgainOrWaitingForAnotherDoesNothing) {
    Point({-200, 0});
    Press();
    Frames(3);
    Point({100, 0});
    Frames(2);
    Point({0, 200});
    Release();
    Frames(2);
    Point({-200, 100});
    Press();
    Frames(3);
    Point({100, 0});
    Release();
    Frames(2);
    EXPECT_TRUE(done.empty());
}

TEST_F(DragTest, ATapPicksUpAndTheNextPressSendsItThere) {
    Point({-200, 0});
    Press();
    Frames(1);
    Release();
    Frames(2);
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Point({60, 10});
    Frames(5);
    EXPECT_EQ(PlaceOf("shell"), Vec2(-200, 0)) << "it waits";
    Press();
    Release();
    Frames(2);
    const float x = PlaceOf("shell").x;
    EXPECT_TRUE(x > -200 && x < 60) << "on its way";
    Frames(10);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_THAT(done, ElementsAre("bowl_1"));
}

TEST_F(DragTest, APieceFollowsAHandThatMovedAtOnceAndThenHoldsStill) {
    Point({-200, 0});
    Press();
    Point({60, 10});
    Frames(2);
    EXPECT_GT(PlaceOf("shell").x, -200);
}

TEST_F(DragTest, WhereAThingIsSentCountsAndNotWhereThePointerGoesOnTo) {
    Vec2 dropped;
    const DragDropHelpMethods::Callback drop = [&](DRAGTYPE) { dropped = DragDropHelpMethods::GetPointerPosition(); };
    Point({0, -200});
    Press();
    The<DragObject>("net").StartRoutine(DragDropHelpMethods::DragCoroutine([](DRAGTYPE) {}, drop));
    Release();
    Frames(3);
    Point({200, -100});
    Press();
    Release();
    Point({-100, 100});
    Frames(10);
    EXPECT_LT((dropped - Vec2{200, -100}).Length(), 1);
}

TEST_F(DragTest, WhoeverTappedAThingInVainCanDragItAfterAll) {
    Point({-200, 0});
    Press();
    Release();
    Frames(8);
    const auto angle = [] { return World::Get().Find("shell")->LocalAngle(); };
    EXPECT_NE(angle(), 0) << "it is seen to wait";
    Point({-190, 5});
    Press();
    Frames(3);
    EXPECT_EQ(angle(), 0);
    Point({60, 10});
    Frames(2);
    EXPECT_EQ(PlaceOf("shell"), Vec2(60, 10));
    Release();
    Frames(2);
    EXPECT_THAT(done, ElementsAre("bowl_1"));
}

TEST_F(DragTest, WhoeverDragsAnotherThingAfterATapMeansThatOne) {
    Point({-200, 0});
    Press();
    Release();
    Frames(8);
    Point({-200, 100});
    Press();
    Point({60, 10});
    Frames(12);
    EXPECT_EQ(PlaceOf("shell"), Vec2(-200, 0));
    EXPECT_EQ(PlaceOf("net"), Vec2(60, 10));
    Release();
    Frames(2);
    EXPECT_TRUE(done.empty());
    EXPECT_EQ(PlaceOf("net"), Vec2(-200, 100));
}

TEST_F(DragTest, WhoeverTapsAnotherThingThatTheFirstIsOfNoUseToHasThatInHand) {
    const auto tap = [this](Vec2 place) {
        Point(place);
        Press();
        Release();
        Frames(12);
    };
    tap({-200, 0});
    tap({-200, 100});
    EXPECT_EQ(PlaceOf("shell"), Vec2(-200, 0));
    ASSERT_TRUE(BaseDragNDrop::IsDragging(The<DragObject>("net")));
    tap({-200, 0});
    ASSERT_TRUE(BaseDragNDrop::IsDragging(The<DragObject>("shell")));
    tap({60, 10});
    EXPECT_THAT(done, ElementsAre("bowl_1"));
}

TEST_F(DragTest, APressOfAnyLengthIsEitherATapOrADrop) {
    for (int frames = 1; frames < 9; ++frames) {
        Point({-200, 0});
        Press();
        Frames(frames - 1);
        Release();
        Frames(3);
        EXPECT_EQ(BaseDragNDrop::IsDragging(), InputLock::Get().IsHeld()) << frames << " frames";
        BaseDragNDrop::ForceDrop();
    }
}

// In a slow frame all of its way may come at once.
TEST_F(DragTest, AFlickIsADropHoweverQuick) {
    for (int frames = 1; frames < 6; ++frames) {
        done.clear();
        Point({-200, 0});
        Press();
        Frames(frames - 1);
        Input::Get().MovePointer(Input::Get().ToScreen({60, 10}));
        Release();
        Frames(3);
        EXPECT_THAT(done, ElementsAre("bowl_1")) << "after " << frames << " frames";
        EXPECT_FALSE(BaseDragNDrop::IsDragging());
    }
}

TEST_F(DragTest, AHeldDragHearsEveryRelease) {
    for (int frames = 1; frames < 6; ++frames) {
        int drops = 0;
        Point({-200, 0});
        Press();
        The<DragObject>("net").StartRoutine(
            DragDropHelpMethods::DragCoroutine([](DRAGTYPE) {}, [&](DRAGTYPE) { ++drops; }, DRAGTYPE::REALDRAG));
        Frames(frames - 1);
        Release();
        Frames(3);
        EXPECT_EQ(drops, 1) << "after " << frames << " frames";
    }
}

TEST_F(DragTest, ADeadPieceDoesNotKeepOthersFromBeingDragged) {
    Point({-200, 0});
    Press();
    Frames(3);
    Point({-200, 100});
    World::Get().Destroy(*World::Get().Find("shell"));
    Release();
    EXPECT_FALSE(BaseDragNDrop::IsDragging());
    Press();
    EXPECT_TRUE(BaseDragNDrop::IsDragging());
    Release();
}

TEST(DragDropHelpMethods, Geometry) {
    EXPECT_TRUE(DragDropHelpMethods::AreVectorsEqual({0, 0}, {0.99f, -0.99f}));
    EXPECT_FALSE(DragDropHelpMethods::AreVectorsEqual({0, 0}, {1, 0}));
    const Vec2 a{0, 0}, b{4, 0}, c{0, 4};
    for (const Vec2 inside : {a, b, c, Vec2{2, 0}, Vec2{0, 2}, Vec2{2, 2}, Vec2{1, 1}})
        EXPECT_TRUE(Vector2Extensions::PointInTriangle2D(inside, a, b, c) &&
                    Vector2Extensions::PointInTriangle2D(inside, a, c, b));
    EXPECT_FALSE(Vector2Extensions::PointInTriangle2D({3, 3}, a, b, c));
}
