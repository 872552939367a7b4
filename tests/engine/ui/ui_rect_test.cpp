#include "engine/ui/ui_rect.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

class UiRects : public testing::Test {
protected:
    UiRect& Add(const char* name, Vec2 size, SceneObject* parent = nullptr) {
        UiRect& rect = World::Get().Create(name, parent).AddComponent<UiRect>();
        rect.SetSizeDelta(size);
        return rect;
    }

    Engine engine;
};

TEST_F(UiRects, HangOnTheirParentsRectangle) {
    struct Case {
        const char* what;
        Vec2 anchorMin, anchorMax, pivot;
        Vec2 place, size;            // in a parent of 1000 x 600
        Vec2 placeAfter, sizeAfter;  // in one of 800 x 600 whose pivot is at its lower left
    };
    const Case cases[] = {
        {"in the middle", {.5f, .5f}, {.5f, .5f}, {.5f, .5f}, {10, 20}, {50, 40}, {410, 320}, {50, 40}},
        {"at the upper right", {1, 1}, {1, 1}, {1, 1}, {490, 290}, {50, 40}, {790, 590}, {50, 40}},
        {"along the lower edge", {0, 0}, {1, 0}, {.5f, 0}, {0, -300}, {980, 40}, {400, 0}, {780, 40}},
        {"filling all", {0, 0}, {1, 1}, {.5f, .5f}, {0, 0}, {1000, 600}, {400, 300}, {800, 600}},
        {"right half, held on the left", {.5f, 0}, {1, 1}, {0, 0}, {0, -300}, {500, 600}, {400, 0}, {400, 600}},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        UiRect& parent = Add("parent", {1000, 600});
        UiRect& rect = Add("rect", {}, &parent.Object());
        rect.SetAnchors(c.anchorMin, c.anchorMax);
        rect.SetPivot(c.pivot);
        rect.SetSize(c.size);
        rect.Object().SetLocalPosition({c.place, 7});
        const Vec2 anchored = rect.AnchoredPosition();
        EXPECT_EQ(rect.Size(), c.size);

        parent.SetPivot({0, 0});
        parent.SetWidth(800);
        EXPECT_EQ(rect.Size(), c.sizeAfter);
        EXPECT_EQ(rect.Object().LocalPosition(), Vec3(c.placeAfter, 7));
        EXPECT_EQ(rect.AnchoredPosition(), anchored);
    }
}

TEST_F(UiRects, CarryWhatHangsOnThemAtAnyDepth) {
    UiRect& window = Add("window", {400, 300});
    UiRect& panel = Add("panel", {}, &window.Object());
    panel.Stretch();
    UiRect& close = Add("close", {20, 20}, &panel.Object());
    close.SetAnchors({1, 1}, {1, 1});
    close.SetAnchoredPosition({-15, -15});
    EXPECT_EQ(Vec2(close.Object().Position()), (Vec2{185, 135}));

    window.SetSize({600, 300});
    EXPECT_EQ(Vec2(close.Object().Position()), (Vec2{285, 135}));
}

TEST_F(UiRects, KnowTheirPlaceInTheWorld) {
    UiRect& rect = Add("rect", {40, 20});
    rect.SetPivot({0, 0});
    rect.Object().SetPosition({100, 50});
    rect.Object().SetLocalAngle(90);
    rect.Object().SetLocalScale({2, 2, 1});

    const auto corners = rect.Corners();
    const Vec2 expected[] = {{100, 50}, {60, 50}, {60, 130}, {100, 130}};
    for (int i = 0; i < 4; ++i) {
        EXPECT_NEAR(corners[i].x, expected[i].x, 1e-3);
        EXPECT_NEAR(corners[i].y, expected[i].y, 1e-3);
    }
    EXPECT_TRUE(rect.Contains({61, 129}));
    EXPECT_FALSE(rect.Contains({101, 60}));
    EXPECT_NEAR(rect.ClosestPoint({200, 90}).x, 100, 1e-3);
}
