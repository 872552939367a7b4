#include "kits/strand.h"

#include "engine/drawing/line_renderer.h"
#include "engine/ui/ui_rect.h"
#include "tests/kits/kit_test.h"

namespace {

class StrandTest : public KitTest {
protected:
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
    ExpectLies("strand", {100, 150}, 160, 90);
    World::Get().Find("b")->SetPosition({100, -150});
    Frames(1);
    ExpectLies("strand", {100, -50}, 160, 270);

    auto& strand = The<Strand>("strand");
    strand.Tie(*World::Get().Find("a"), *World::Get().Find("c"));
    ExpectLies("strand", {-100, 50}, 360, 180);
    strand.TieToPointer(*World::Get().Find("a"));
    Point({200, 150});
    ExpectLies("strand", {150, 100}, 100 * std::sqrt(2.0f), 45);
    EXPECT_EQ(The<UiRect>("strand").Size().y, 8);

    strand.Untie();
    Point({0, 0});
    ExpectLies("strand", {150, 100}, 100 * std::sqrt(2.0f), 45);
}

TEST_F(StrandTest, AWireHangsThroughUntilItIsTaut) {
    Lay(R"([ { "name": "a" }, { "name": "b", "at": [300, 0] },
             { "name": "wire", "components": [ { "type": "LineRenderer" },
               { "type": "Wire", "_from": "/a", "_to": "/b", "_length": 400 } ] } ])");
    const auto& line = The<LineRenderer>("wire");
    const auto lowest = [&] {
        float y = 0;
        for (const Vec2 point : line.Points()) y = std::min(y, point.y);
        return y;
    };
    float length = 0;
    for (std::size_t i = 1; i < line.Points().size(); ++i) length += (line.Points()[i] - line.Points()[i - 1]).Length();
    EXPECT_NEAR(length, 400, 10);
    EXPECT_LT(lowest(), -100);
    World::Get().Find("b")->SetPosition({500, 0});
    Frames(1);
    EXPECT_EQ(lowest(), 0);
    EXPECT_EQ(line.Points().back(), Vec2(500, 0));
}
