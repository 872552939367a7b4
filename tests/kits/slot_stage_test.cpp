#include "kits/slot_stage.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "tests/kits/kit_test.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct JarShelfState {
    std::vector<int> slotOf;
};

class Jar final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(Jar, (SlotPiece), (), (), ())
};

// Three jars beside a shelf of two slots. Each test chooses how a jar finds its slot.
class JarShelf final : public SlotStage<JarShelfState, Jar, DropZoneBase, Table<JarShelfState>> {
    using Base = SlotStage<JarShelfState, Jar, DropZoneBase, Table<JarShelfState>>;
    BOOST_DESCRIBE_CLASS(JarShelf, (Base), (), (), (_jars, _boards))

public:
    bool CheckWin() override { return _state.slotOf == solution; }

    std::function<int(JarShelf&, int jar)> find = [](JarShelf& shelf, int jar) { return shelf.FirstTouched(jar); };
    std::function<void(JarShelf&)> follow;
    std::vector<int> solution{0, 1, -1};
    bool drivesOut = false, fixesRight = false;
    float flight = 0;

    using Base::Around, Base::FirstTouched, Base::Nearest, Base::UnderPointer;
    void Put(int jar, int slot) override { _state.slotOf[jar] = slot; }

protected:
    const List<Ref<Jar>>& Pieces() const override { return _jars; }
    const List<Ref<DropZoneBase>>& Slots() const override { return _boards; }
    int SlotOf(int jar) const override { return _state.slotOf[jar]; }
    int FindSlot(int jar) override { return find(*this, jar); }
    bool MayTake(int jar) const override { return !fixesRight || _state.slotOf[jar] != solution[jar]; }
    bool MayDriveOut(int, int) const override { return drivesOut; }
    void HasMoved() override {
        if (follow) follow(*this);
    }
    Routine Settle(Jar& jar, int slot) override { return Fly(jar, slot, flight); }

private:
    List<Ref<Jar>> _jars;
    List<Ref<DropZoneBase>> _boards;
};

REGISTER_COMPONENT(Jar);
REGISTER_COMPONENT(JarShelf);

// The slots lie below a shifted parent, so that their places aren't the jars' own.
class SlotStageTest : public KitTest {
protected:
    SlotStageTest() { shelf.Begin({{-1, -1, -1}}); }

    static constexpr const char* Kitchen = R"([
        { "name": "shelf", "components": [ { "type": "JarShelf", "_jars": ["/oil", "/salt", "/tea"], "_boards": ["/wall/left", "/wall/right"] } ] },
        { "name": "wall", "at": [0, 100], "components": [], "children": [
            { "name": "left", "at": [-50, 0], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "DropZoneBase" } ] },
            { "name": "right", "at": [50, 0], "angle": 90, "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "DropZoneBase" } ] } ] },
        { "name": "oil", "at": [-200, -100], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "salt", "at": [0, -100], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "tea", "at": [200, -100], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] }
    ])";
    JarShelf& shelf = (Lay(Kitchen), The<JarShelf>("shelf"));
    const Vec2 oil{-200, -100}, salt{0, -100}, tea{200, -100}, left{-50, 100}, right{50, 100};
};

}  // namespace

TEST_F(SlotStageTest, PiecesComeFromBesideTheSlotsAndGoBackThere) {
    Drag(oil, left);
    EXPECT_THAT(shelf.State().slotOf, ElementsAre(0, -1, -1));
    Drag(salt, left);
    EXPECT_THAT(shelf.State().slotOf, ElementsAre(0, -1, -1)) << "taken";
    EXPECT_EQ(PlaceOf("salt"), salt);
    Drag(salt, right + Vec2{20, 0});
    EXPECT_EQ(PlaceOf("salt"), right);
    EXPECT_EQ(World::Get().Find("salt")->Angle(), 0) << "only its slot lies on its side";
    EXPECT_EQ(shelf.wins, 1);
}

TEST_F(SlotStageTest, WhatLiesOverThePiecesInTheSceneDoesSoWhenTheyComeBack) {
    Lay(R"([ { "name": "box", "children": [
        { "name": "lid", "at": [0, 100], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "DropZoneBase" } ] },
        { "name": "honey", "at": [-100, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "label" },
        { "name": "jam", "at": [100, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "rim" },
        { "name": "board", "at": [0, 200], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "DropZoneBase" } ] } ] },
      { "name": "cellar", "components": [ { "type": "JarShelf", "_jars": ["/box/honey", "/box/jam"], "_boards": ["/box/lid", "/box/board"] } ] } ])");
    const auto order = [] {
        std::string all;
        for (const SceneObject* thing : World::Get().Find("box")->Children()) all += thing->Name() + " ";
        return all;
    };
    const std::string before = order();
    auto& cellar = The<JarShelf>("cellar");
    cellar.Begin({{-1, -1}});
    Drag({-100, 0}, {-300, 0});
    Drag({100, 0}, {0, 200});
    EXPECT_EQ(order(), "lid honey label rim board jam ");
    Drag({0, 200}, {300, 0});
    EXPECT_EQ(order(), "lid honey label rim board jam ") << "it is still in its slot";
    cellar.Begin({{-1, -1}});
    EXPECT_EQ(order(), before);
    cellar.Begin({{1, -1}});
    EXPECT_EQ(order(), "lid label jam rim board honey ") << "as if it had been dropped there";
}

TEST_F(SlotStageTest, APieceLiesAboveItsSlotWhenThatIsShownAgain) {
    Lay(R"([ { "name": "larder", "children": [
        { "name": "fig", "at": [-100, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "planks", "children": [ { "name": "plank", "at": [0, 200], "components": [ { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true }, { "type": "DropZoneBase" } ] } ] },
        { "name": "door" } ] },
      { "name": "pantry", "components": [ { "type": "JarShelf", "_jars": ["/larder/fig"], "_boards": ["/larder/planks/plank"] } ] } ])");
    The<JarShelf>("pantry").Begin({{0}});
    const SceneObject& fig = *World::Get().Find("fig");
    EXPECT_TRUE(IsOver(fig, *World::Get().Find("planks")));
    EXPECT_TRUE(IsOver(*World::Get().Find("door"), fig));
}

TEST_F(SlotStageTest, APieceLiesOnItsSlotWhereverTheSceneNamesThem) {
    Lay(R"([ { "name": "jars", "at": [20, 0], "children": [
        { "name": "honey", "at": [-120, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": "Jar" } ] },
        { "name": "label" } ] },
      { "name": "boards", "children": [
        { "name": "low", "at": [0, 0], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true }, { "type": "DropZoneBase" } ] },
        { "name": "high", "at": [0, 200], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, { "type": "BoxCollider2D", "_size": [80, 80], "_isTrigger": true }, { "type": "DropZoneBase" } ] },
        { "name": "glass" } ] },
      { "name": "cellar", "components": [ { "type": "JarShelf", "_jars": ["/jars/honey"], "_boards": ["/boards/low", "/boards/high"] } ] } ])");
    auto& cellar = The<JarShelf>("cellar");
    cellar.solution = {};
    cellar.Begin({{0}});
    Drag({0, 0}, {0, 200});
    EXPECT_THAT(cellar.State().slotOf, ElementsAre(1)) << "it could be taken from the first";
    Drag({0, 200}, {0, 0});
    EXPECT_THAT(cellar.State().slotOf, ElementsAre(0)) << "and from the second";
    EXPECT_EQ(PlaceOf("honey"), Vec2(0, 0));
    cellar.Begin({{-1}});
    EXPECT_EQ(PlaceOf("honey"), Vec2(-100, 0)) << "at home again";
    World::Get().Find("honey")->SetPosition({0, 0});  // some stand on a slot in the scene already
    cellar.Init();
    cellar.Begin({{0}});
    Drag({0, 0}, {0, 200});
    EXPECT_THAT(cellar.State().slotOf, ElementsAre(1));
}

TEST_F(SlotStageTest, WhoIsDrivenOutIsCarriedOn) {
    shelf.drivesOut = true;
    shelf.Begin({{-1, 1, -1}});
    Drag(oil, right);
    EXPECT_THAT(shelf.State().slotOf, ElementsAre(1, -1, -1));
    Frames(6);
    Point(left);
    Frames(2);
    EXPECT_EQ(PlaceOf("salt"), left) << "with no button held";
    Press(left);
    Release();
    EXPECT_THAT(shelf.State().slotOf, ElementsAre(1, 0, -1));
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(SlotStageTest, WhoIsDrivenOutToItsRightPlaceStaysThere) {
    shelf.drivesOut = shelf.fixesRight = true;
    shelf.Begin({{1, 0, -1}});
    Drag(right, left);
    EXPECT_EQ(PlaceOf("salt"), right);
    EXPECT_EQ(shelf.wins, 1);
    Drag(left, tea);
    EXPECT_EQ(PlaceOf("oil"), left) << "fixed";
}

TEST_F(SlotStageTest, ASlotIsFoundByWhateverWordTheGameChooses) {
    struct Case {
        const char* word;
        std::function<int(JarShelf&, int)> find;
        Vec2 drop;
        int slot;
    } cases[] = {
        {"touched, at its edge", [](JarShelf& s, int jar) { return s.FirstTouched(jar); }, left - Vec2{60, 0}, 0},
        {"nearest of two", [](JarShelf& s, int jar) { return s.Nearest(jar, 80); }, {10, 100}, 1},
        {"nearest, out of reach", [](JarShelf& s, int jar) { return s.Nearest(jar, 80); }, left - Vec2{81, 0}, -1},
        {"under the pointer", [](JarShelf& s, int jar) { return s.UnderPointer(jar); }, left + Vec2{40, 40}, 0},
        {"beside the pointer", [](JarShelf& s, int jar) { return s.UnderPointer(jar); }, left - Vec2{50, 0}, -1},
        {"in its box", [](JarShelf& s, int jar) { return s.Around(jar); }, right + Vec2{45, 45}, 1},
        {"half in its box", [](JarShelf& s, int jar) { return s.Around(jar); }, right + Vec2{50, 0}, -1},
    };
    for (const Case& one : cases) {
        shelf.Begin({{-1, -1, -1}});
        shelf.find = one.find;
        Drag(tea, one.drop);
        EXPECT_EQ(shelf.State().slotOf[2], one.slot) << one.word;
    }
}

TEST_F(SlotStageTest, AWinIsSeenBeforeOthersFollow) {
    shelf.follow = [](JarShelf& s) { s.Put(2, 0); };  // it would come out of the tray
    shelf.solution = {-1, 0, -1};
    Drag(salt, left);
    EXPECT_EQ(shelf.wins, 1);
}

TEST_F(SlotStageTest, NothingElseCanBeTakenWhileAPieceFlies) {
    shelf.flight = 0.3f;
    Drag(oil, {-200, 300});
    EXPECT_TRUE(InputLock::Get().IsHeld());
    EXPECT_NE(PlaceOf("oil"), oil);
    Frames(12);
    EXPECT_EQ(PlaceOf("oil"), oil);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}
