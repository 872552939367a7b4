/*
 * Checks the sequence in which DrawOrder lists a world's objects from back to front. The fixture
 * builds a small tree of objects whose drawables paint nothing, and joins the listed names into
 * one string. The tests then change sorting, groups, positions or the tree and compare that string
 * again.
 */
#include "engine/drawing/draw_order.h"
#include "engine/drawing/drawable.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class Thing : public Drawable, public ISorted {
public:
    Sorting sorting;
    void Draw(Painter&) override {}
    Sorting GetSorting() const override { return sorting; }
};

class Root : public Component, public ISortingRoot {
public:
    Sorting sorting;
    Content content = Content::Sorted;
    bool isApart = false;
    Sorting GetSorting() const override { return sorting; }
    // A disabled root answers Loose whatever its content says, so what it held is sorted among its
    // surroundings.
    Content GetContent() const override { return IsEnabled() ? content : Content::Loose; }
    bool StandsApart() const override { return isApart; }
};

}  // namespace

class DrawingOrder : public testing::Test {
protected:
    SceneObject& Add(const char* name, Sorting sorting = {}, float z = 0, SceneObject* parent = nullptr) {
        SceneObject& object = world.Create(name, parent);
        object.SetLocalPosition({0, 0, z});
        object.AddComponent<Thing>().sorting = sorting;
        order.Refresh();
        return object;
    }
    // The object gets a Thing with default sorting from Add, so its own name is listed too. No
    // Refresh follows the changes made here; the tests rely on a later Add or call it themselves.
    Root& Group(const char* name, Sorting sorting, ISortingRoot::Content content, SceneObject* parent = nullptr) {
        Root& root = Add(name, {}, 0, parent).AddComponent<Root>();
        root.sorting = sorting;
        root.content = content;
        return root;
    }
    std::string Names() {
        std::string names;
        for (const SceneObject* object : order.BackToFront()) names += object->Name() + " ";
        return names;
    }

    Engine engine;
    World& world = World::Get();
    DrawOrder& order = DrawOrder::Get();
};

TEST_F(DrawingOrder, GoesByLayerThenOrderThenDepthThenTree) {
    Add("hud", {1, -5});
    Add("raised", {0, 2});
    SceneObject& parent = Add("parent");
    Add("child", {}, 0, &parent);
    Add("near", {}, -1);
    SceneObject& far = Add("far", {}, 10);
    Add("low", {0, -1}, -50);
    // Layer 1 puts hud last despite its order -5, and order -1 puts low first despite its near z.
    // The others share order 0 and go by falling z: 10, 0, 0, -1.
    EXPECT_EQ(Names(), "low far parent child near raised hud ");

    far.SetLocalPosition({0, 0, -2});
    EXPECT_EQ(Names(), "low parent child near far raised hud ");
    parent.SetAsLastSibling();
    parent.SetActive(false);
    EXPECT_EQ(Names(), "low near far raised hud ");
}

TEST_F(DrawingOrder, GroupsKeepTheirContentTogether) {
    using enum ISortingRoot::Content;
    Root& canvas = Group("canvas", {0, 10}, AsInTree);
    Add("panel", {}, 5, &canvas.Object());
    Add("label", {}, 50, &canvas.Object());
    Root& nested = Group("nested", {0, 3}, Loose, &canvas.Object());
    Add("button", {}, 0, &nested.Object());
    Add("last", {}, 0, &canvas.Object());
    Root& group = Group("group", {0, 5}, Sorted);
    Add("front", {0, 99}, 0, &group.Object());
    Add("back", {0, 1}, 0, &group.Object());
    Add("between", {0, 7});
    // Orders 99 and 1 count only inside group, whose own 5 comes before 7 and 10. In the canvas,
    // label's z of 50 changes nothing.
    EXPECT_EQ(Names(), "group back front between canvas panel label nested button last ");

    nested.content = AsInTree;  // a canvas of its own, in its place or wherever its order puts it
    order.Refresh();
    EXPECT_EQ(Names(), "group back front between canvas panel label last nested button ");
    // Standing apart, nested competes outside the canvas, where its 3 comes before group's 5.
    nested.isApart = true;
    order.Refresh();
    EXPECT_EQ(Names(), "nested button group back front between canvas panel label last ");
    canvas.content = Hidden;
    order.Refresh();
    // Hiding the canvas takes nested along, though it stands apart.
    EXPECT_EQ(Names(), "group back front between ");
    canvas.SetEnabled(false);
    group.SetEnabled(false);
    // With both roots Loose their content goes by its own values: label and panel by z, then back
    // 1, nested 3, between 7, front 99.
    EXPECT_EQ(Names(), "label panel canvas last group back nested button between front ");
}

TEST_F(DrawingOrder, HasWhatIsCarriedAboveItsBoard) {
    using enum ISortingRoot::Content;
    Root& canvas = Group("canvas", {0, 10}, AsInTree);
    SceneObject& tray = Group("tray", {}, Sorted, &canvas.Object()).Object();
    SceneObject& piece = Add("piece", {0, 3}, 0, &tray);
    Add("light", {}, 0, &piece);
    SceneObject& other = Add("other", {}, 0, &tray);
    Add("curtain", {0, 90}, 0, &canvas.Object());
    Add("hud", {0, 11});
    const std::string atRest = "canvas tray light other piece curtain hud ";
    EXPECT_EQ(Names(), atRest);
    {
        const OnTop carried(piece), flying(other);
        // What is carried rises above curtain but stays within the canvas, below hud. The light
        // goes along with piece, its parent.
        EXPECT_EQ(Names(), "canvas tray curtain light piece other hud ");
    }
    EXPECT_EQ(Names(), atRest);
}

TEST_F(DrawingOrder, MayGoByThePlaceOnTheScreen) {
    SceneObject& above = Add("above");
    SceneObject& below = Add("below");
    above.SetPosition({0, 50});
    EXPECT_EQ(Names(), "above below ");
    order.SetDepthAxis({0, 1, 0});
    below.SetPosition({0, 100});
    // The larger value along the axis is farther back, so y 100 is drawn before y 50.
    EXPECT_EQ(Names(), "below above ");
    engine.Frame(0.1f);
    below.SetPosition({0, 0});
    engine.Frame(0.1f);
    EXPECT_EQ(Names(), "above below ");
}
