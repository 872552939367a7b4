/*
 * Checks where a Strand and a Wire put themselves between the objects they join. Each test lays a
 * small scene from JSON, moves or replaces the ends, and compares the outcome with values worked
 * out by hand. After an end is moved with SetPosition a frame has to run before the result is
 * read.
 */
#include "kits/strand.h"

#include "engine/drawing/line_renderer.h"
#include "engine/ui/ui_rect.h"
#include "tests/kits/kit_test.h"

namespace {

class StrandTest : public KitTest {
protected:
    // Angles are compared as plain numbers from 0 to 360, so a strand pointing straight down has
    // to report 270, not -90.
    void ExpectLies(const char* name, Vec2 middle, float width, float angle) {
        EXPECT_NEAR((PlaceOf(name) - middle).Length(), 0, 0.01f);
        EXPECT_NEAR(The<UiRect>(name).Size().x, width, 0.01f);
        EXPECT_NEAR(World::Get().Find(name)->Angle(), angle, 0.01f);
    }
};

}  // namespace

TEST_F(StrandTest, ReachesFromOneThingToAnotherOrToThePointer) {
    Lay(R"([ { "name": "a", "at": [100, 50] }, { "name": "b", "at": [100, 250] }, { "name": "c", "at": [-300, 50] },
             { "name": "sky", "at": [40, 0], "children": [
               { "name": "strand", "components": [ { "type": "UiRect", "_sizeDelta": [10, 8] },
                 { "type": "Strand", "_from": "/a", "_to": "/b", "_gap": 20 } ] } ] } ])");
    // The ends lie 200 apart and the gap of 20 is taken off at both, which leaves 160. The
    // parent's offset of 40 must not shift the middle.
    ExpectLies("strand", {100, 150}, 160, 90);
    World::Get().Find("b")->SetPosition({100, -150});
    Frames(1);
    ExpectLies("strand", {100, -50}, 160, 270);

    auto& strand = The<Strand>("strand");
    strand.Tie(*World::Get().Find("a"), *World::Get().Find("c"));
    ExpectLies("strand", {-100, 50}, 360, 180);
    strand.TieToPointer(*World::Get().Find("a"));
    Point({200, 150});
    // Towards the pointer no gap is taken off: from (100, 50) to (200, 150) the strand covers the
    // whole 141.4.
    ExpectLies("strand", {150, 100}, 100 * std::sqrt(2.0f), 45);
    EXPECT_EQ(The<UiRect>("strand").Size().y, 8);

    strand.Untie();
    Point({0, 0});
    ExpectLies("strand", {150, 100}, 100 * std::sqrt(2.0f), 45);
}

TEST_F(StrandTest, AWireHangsThroughTheDeeperTheCloserItsEndsAre) {
    Lay(R"([ { "name": "a" }, { "name": "b", "at": [250, 0] }, { "name": "bell" },
             { "name": "wire", "components": [ { "type": "LineRenderer" },
               { "type": "Wire", "_point0": "/a", "_point1": "/bell", "_point2": "/b" } ] } ])");
    const auto& points = The<LineRenderer>("wire").Points();
    const auto lowest = [&] { return std::ranges::min(points, {}, &Vec2::y).y; };
    EXPECT_EQ(points.size(), 15U);
    EXPECT_EQ(points.front(), Vec2(0, 0));
    EXPECT_EQ(points.back(), Vec2(250, 0));
    EXPECT_EQ(PlaceOf("bell"), Vec2(125, -50));
    // The wire sags half as deep as the bell, like a quadratic curve with the bell as its control
    // point: 0.25 * 0 + 0.5 * -50 + 0.25 * 0 = -25.
    EXPECT_NEAR(lowest(), -25, 0.5f);

    World::Get().Find("b")->SetPosition({600, 0});
    Frames(1);
    EXPECT_EQ(lowest(), 0);

    World::Get().Find("b")->SetPosition({100, -30});  // it leans to its lower end
    Frames(1);
    // The middle between the ends is at 50, so the bell hangs 3 further towards b.
    EXPECT_EQ(PlaceOf("bell").x, 53);
}
