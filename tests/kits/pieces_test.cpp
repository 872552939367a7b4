#include "core/own_size.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/ui/image.h"
#include "kits/bezier.h"
#include "kits/board.h"
#include "kits/drag_drop_handler.h"
#include "kits/fade_look.h"
#include "kits/meter.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/puzzle_piece.h"
#include "kits/rail.h"
#include "kits/selection_controller.h"
#include "kits/sounds.h"
#include "scenes/pointer_events_handler.h"
#include "tests/kits/kit_test.h"

#include <gmock/gmock.h>

using MG::SelectionController;
using testing::ElementsAre;

namespace {
class PiecesTest : public KitTest {};
}  // namespace

TEST_F(PiecesTest, ABarFillsStepByStep) {
    Lay(R"([ { "name": "bar", "components": [ { "type": "Image" }, { "type": "MgProgressBar", "_marks": ["/one", "/two"] } ] },
             { "name": "one", "active": false }, { "name": "two" } ])");
    auto& bar = The<MgProgressBar>("bar");
    const auto& image = The<Image>("bar");
    int shown = 0;
    const auto count = [&] { ++shown; };
    bar.Init(4, 0.3f);
    bar.SetProgress(1, false, count);
    EXPECT_EQ(image.FillAmount(), 0.25f);
    EXPECT_EQ(shown, 1);
    EXPECT_TRUE(World::Get().Find("one"));
    EXPECT_FALSE(World::Get().Find("two"));
    bar.SetProgress(5, false, count);
    bar.SetProgress(-1, true, count);
    EXPECT_EQ(image.FillAmount(), 0.25f);
    bar.SetProgress(4, true, count);
    Frames(5);
    EXPECT_TRUE(image.FillAmount() > 0.25f && image.FillAmount() < 1);
    EXPECT_EQ(shown, 1);
    Frames(8);
    EXPECT_EQ(image.FillAmount(), 1);
    EXPECT_EQ(shown, 2);
}

TEST_F(PiecesTest, APuzzlePieceStaysOnlyInItsArea) {
    Lay(R"([ { "name": "hole", "at": [200, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true } ] },
             { "name": "piece", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CircleCollider2D", "_isTrigger": true },
                 { "type": "PuzzleImage", "_targetCollider": "/hole" } ] } ])");
    auto& piece = The<PuzzleImage>("piece");
    piece.Init();
    std::vector<bool> drops;
    const Subscription hears = piece.OnEndDrag.Listen([&](APuzzleBase&, bool isRight) { drops.push_back(isRight); });
    Drag({45, 45}, {200, 0});
    EXPECT_TRUE(drops.empty()) << "a corner of the picture, outside its shape";
    Drag({0, 0}, {149, 0});
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Frames(10);
    EXPECT_EQ(PlaceOf("piece"), Vec2(0, 0));
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(piece.IsPlaced());
    Drag({0, 0}, {150, 0});
    EXPECT_TRUE(piece.IsPlaced()) << "its edge counts";
    Drag({150, 0}, {0, 0});
    EXPECT_THAT(drops, ElementsAre(false, true));
    piece.MoveToTarget({}, 0.2f);
    Frames(8);
    EXPECT_EQ(PlaceOf("piece"), Vec2(200, 0));
}

TEST_F(PiecesTest, AHandlerSnapsItemsIntoSlots) {
    Lay(R"([ { "name": "slot_a", "at": [200, 0], "components": [ { "type": "UiRect" } ] },
             { "name": "slot_b", "at": [200, 200], "components": [ { "type": "UiRect" } ] },
             { "name": "a", "at": [-200, 0], "components": [ { "type": "UiRect" } ] },
             { "name": "b", "at": [-200, 200], "components": [ { "type": "UiRect" } ] } ])");
    Utilities::DragDropHandler<std::string> handler(true);
    std::vector<std::string> snapped;
    const Subscription hears = handler.OnItemSnappedToSlot.Listen(
        [&](UiRect& slot, const std::string& item) { snapped.push_back(item + " in " + slot.Object().Name()); });
    handler.AddItem("a", The<UiRect>("a"), &The<UiRect>("slot_a"), {-200, 0}, true);
    handler.AddItem("b", The<UiRect>("b"), &The<UiRect>("slot_b"), {-200, 200}, true);
    const auto drag = [&](Vec2 from, Vec2 to) {
        Press(from);
        handler.OnPointerDown({});
        Frames(5);
        Point(to);
        Release();
        Frames(10);
    };
    drag({-200, 0}, {200, 251});
    EXPECT_EQ(PlaceOf("a"), Vec2(-200, 0)) << "just out of reach";
    drag({-200, 0}, {200, 250});
    EXPECT_EQ(PlaceOf("a"), Vec2(200, 200));
    drag({-200, 200}, {200, 200});
    EXPECT_EQ(PlaceOf("b"), Vec2(-200, 200)) << "taken";
    drag({200, 200}, {200, 0});
    drag({200, 0}, {0, 0});
    EXPECT_EQ(PlaceOf("a"), Vec2(200, 0)) << "in its own slot it stays";
    handler.SnapAllToTargets(0);
    EXPECT_THAT(snapped, ElementsAre("a in slot_b", "a in slot_a", "a in slot_a", "b in slot_b"));

    handler.SnapItemToOriginalPosition("b", 0);
    Press({-200, 200});
    handler.OnPointerDown({});
    Frames(5);
    World::Get().Find("b")->SetActive(false);
    Release();
    handler.SnapItemToOriginalPosition("a", 0);
    Frames(2);
    drag({-200, 0}, {200, 0});
    EXPECT_EQ(PlaceOf("a"), Vec2(200, 0)) << "an item that went away holds back no other";
}

TEST_F(PiecesTest, WhatIsSelectedShinesOn) {
    Lay(R"([ { "name": "coin", "components": [ { "type": "CircleCollider2D" }, { "type": "SelectionController", "_selectionAdd": "/light" } ] },
             { "name": "light", "at": [0, 300], "components": [ { "type": "Image" } ] } ])");
    auto& coin = The<SelectionController>("coin");
    const auto isLit = [] { return World::Get().Find("light") != nullptr; };
    const auto over = [&](Vec2 place) {
        Point(place);
        Frames(20);
        return isLit();
    };
    Frames(20);
    EXPECT_FALSE(isLit());
    EXPECT_TRUE(over({0, 0}));
    EXPECT_FALSE(over({300, 0}));
    coin.SetSelected(true, false);
    EXPECT_TRUE(over({0, 0}) && over({300, 0}));
    coin.SetSelected(false, true);
    EXPECT_TRUE(isLit()) << "it fades first";
    Frames(20);
    EXPECT_FALSE(isLit());

    coin.Object().SetPosition({300, 0});  // it has traded places, and ends up under the pointer
    Frames(20);
    EXPECT_TRUE(isLit()) << "as if the pointer had come to it";
}

TEST_F(PiecesTest, CurvesAreDrawnByFourPointsEach) {
    using namespace MiniGames::mg_fightwithghosts::Scripts;
    std::vector<Ref<SceneObject>> points;
    for (const Vec2 place : {Vec2{0, 0}, {0, 100}, {100, 100}, {100, 0}, {200, 0}, {200, 50}, {300, 50}, {300, 0}}) {
        points.emplace_back(World::Get().Create("point"));
        points.back()->SetPosition(place);
    }
    const std::vector<Vec3> path = Bezier::GetBezierPath(points, 10);
    ASSERT_EQ(path.size(), 22u);
    EXPECT_EQ(path[5], Vec3(50, 75));
    EXPECT_EQ(path[10], Vec3(100, 0));
    EXPECT_EQ(path[11], Vec3(200, 0));
    points.pop_back();
    EXPECT_EQ(Bezier::GetBezierPath(points, 10).size(), 11u);
}

TEST_F(PiecesTest, PiecesTellTheirNumbers) {
    Lay(R"([ { "name": "a", "components": [ { "type": "CircleCollider2D" }, { "type": "PointerEventsHandler" } ] },
             { "name": "b", "at": [200, 0], "components": [ { "type": "CircleCollider2D" }, { "type": "PointerEventsHandler" } ] } ])");
    const std::vector<Ref<PointerEventsHandler>> pieces{The<PointerEventsHandler>("a"), The<PointerEventsHandler>("b")};
    std::vector<int> pressed;
    const auto presses = TellNumbers(pieces, &PointerEventsHandler::OnMouseClick, [&](int i) { pressed.push_back(i); });
    for (const Vec2 place : {Vec2{200, 0}, {0, 0}, {100, 0}}) {
        Press(place);
        Release();
    }
    EXPECT_THAT(pressed, ElementsAre(1, 0));
}

TEST_F(PiecesTest, ComeBackToTheSizeThatTheSceneGivesThem) {
    Lay(R"([ { "name": "snail", "scale": [0.5, -2] } ])");
    SceneObject& snail = *World::Get().Find("snail");
    snail.SetLocalScale(OwnSize(snail) * 3);
    for (SceneObject* each : {&snail, &Instantiate(snail)}) EXPECT_EQ(OwnSize(*each), Vec3(0.5f, -2, 1));
}

TEST_F(PiecesTest, ALookMayLieOnTheOneItReplaces) {
    Lay(R"([ { "name": "lamp", "children": [ { "name": "light", "active": false } ] }, { "name": "dark" } ])");
    const Ref<SceneObject> lamp = World::Get().Find("lamp"), light = lamp->FindChild("light");
    const Ref<SceneObject> dark = World::Get().Find("dark");
    ShowLook(light, lamp);
    EXPECT_TRUE(lamp->IsActive() && light->IsActive());
    ShowLook(lamp, light);
    EXPECT_TRUE(lamp->IsActive() && !light->IsActive());
    ShowLook(lamp, dark);
    EXPECT_FALSE(dark->IsActive());
}

TEST(Places, AreTheSameWhateverTheParents) {
    const Engine engine;
    SceneObject &table = World::Get().Create("table"), &cup = World::Get().Create("cup");
    SceneObject &wall = World::Get().Create("wall"), &hook = World::Get().Create("hook");
    cup.SetParent(&table);
    hook.SetParent(&wall);
    table.SetLocalPosition({100, 0});
    table.SetLocalAngle(90);
    wall.SetLocalScale({2, 2, 1});
    hook.SetLocalPosition({50, 20});
    hook.SetLocalAngle(30);
    PutOn(cup, hook);
    EXPECT_NEAR((Vec2(cup.Position()) - Vec2{100, 40}).Length(), 0, 0.001f);
    EXPECT_NEAR(cup.Angle(), 30, 0.001f);
    EXPECT_TRUE(IsArrangement({4, 0, 2}, 5)) << "a spare place is no fault";
    EXPECT_FALSE(IsArrangement({4, 0, 2}));
    EXPECT_FALSE(IsArrangement({1, 0, 1}, 5));
}

TEST(Board, IsReadRowByRow) {
    const Board board({"#.", "#.o"});
    EXPECT_EQ(board.Cells().Count(), 6);
    EXPECT_THAT(board.All('#'), ElementsAre(0, 3));
    EXPECT_EQ(board.At(Cell{2, 1}), 'o');
    EXPECT_EQ(board.At(Cell{2, 0}), ' ') << "a short line";
    EXPECT_EQ(board.At(Cell{0, 2}), ' ') << "outside";
}

TEST(Rail, LeadsAPieceFromStopToStop) {
    const Rail rail({{0, 0}, {100, 0}, {100, 100}});
    EXPECT_EQ(rail.PointNear({40, -30}), Vec2(40, 0));
    EXPECT_EQ(rail.PointNear({130, 70}), Vec2(100, 70));
    EXPECT_EQ(rail.PointNear({-50, 20}), Vec2(0, 0)) << "no farther than its end";
    EXPECT_EQ(rail.StopNear({100, 60}), 2);
}

TEST(SoundRound, EachComesOnceBeforeOneComesAgain) {
    const Engine engine;
    SoundRound round;
    for (int i = 0; i < 3; ++i) {
        const std::vector<int> heard{round.Next(3), round.Next(3), round.Next(3)};
        EXPECT_THAT(heard, testing::UnorderedElementsAre(0, 1, 2));
    }
    EXPECT_EQ(round.Next(0), -1);
}
