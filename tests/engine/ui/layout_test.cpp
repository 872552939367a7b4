#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/ui_rect.h"

#include <gtest/gtest.h>

class Layouts : public testing::Test {
protected:
    UiRect& Add(std::string name, Vec2 size, SceneObject* parent) {
        UiRect& rect = World::Get().Create(std::move(name), parent).AddComponent<UiRect>();
        rect.SetSizeDelta(size);
        return rect;
    }
    template <class T>
    T& Make(Vec2 size) {
        root = &World::Get().Create("root");
        root->AddComponent<UiRect>().SetSizeDelta(size);
        return root->AddComponent<T>();
    }
    void Frame() { engine.Frame(0.01f); }
    std::string Boxes() {  // left, lower edge, width and height of each
        std::string text;
        for (SceneObject* child : root->Children()) {
            const Box box = child->Get<UiRect>()->WorldBox();
            for (float value : {box.min.x, box.min.y, box.Size().x, box.Size().y})
                text += std::to_string(std::lround(value)) + " ";
            text.back() = ';';
        }
        return text;
    }

    Engine engine;
    SceneObject* root = nullptr;
};

TEST_F(Layouts, LinesPlaceTheirChildren) {
    struct Case {
        const char* what;
        std::function<void(LineLayout&)> set;
        const char *row, *column;  // of 40 x 20 and 20 x 60 in 200 x 100
    };
    const Case cases[] = {
        {"from the upper left", [](LineLayout&) {}, "-100 30 40 20;-60 -10 20 60;", "-100 30 40 20;-100 -30 20 60;"},
        {"spaced and padded",
         [](LineLayout& line) {
             line.SetSpacing(10);
             line.SetPadding({5, 5, 0, 0});
         },
         "-95 25 40 20;-45 -15 20 60;", "-95 25 40 20;-95 -45 20 60;"},
        {"in the middle", [](LineLayout& line) { line.SetAlign(Alignment::MiddleCenter); },
         "-30 -10 40 20;10 -30 20 60;", "-20 20 40 20;-10 -40 20 60;"},
        {"sharing the room",
         [](LineLayout& line) {
             line.SetControls(true, true);
             line.SetExpands(true, true);
         },
         "-100 -50 110 100;10 -50 90 100;", "-100 20 200 30;-100 -50 200 70;"},
        {"backwards", [](LineLayout& line) { line.SetReversed(true); }, "-80 30 40 20;-100 -10 20 60;",
         "-100 -30 40 20;-100 -10 20 60;"},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        for (bool isRow : {true, false}) {
            LineLayout& line =
                isRow ? static_cast<LineLayout&>(Make<HorizontalLayout>({200, 100})) : Make<VerticalLayout>({200, 100});
            c.set(line);
            Add("wide", {40, 20}, root);
            Add("high", {20, 60}, root);
            Frame();
            EXPECT_EQ(Boxes(), isRow ? c.row : c.column);
        }
    }
}

TEST_F(Layouts, AnswerToEveryChangeInTheSameFrame) {
    auto& row = Make<HorizontalLayout>({100, 20});
    auto& fitter = root->AddComponent<SizeFitter>();
    fitter.SetFits(true, false);
    UiRect& first = Add("first", {30, 20}, root);
    UiRect& second = Add("second", {30, 20}, root);
    Frame();
    EXPECT_EQ(Boxes(), "-30 -10 30 20;0 -10 30 20;");

    first.SetWidth(10);
    Frame();
    EXPECT_EQ(Boxes(), "-20 -10 10 20;-10 -10 30 20;");
    second.Object().SetAsFirstSibling();
    Frame();
    EXPECT_EQ(Boxes(), "-20 -10 30 20;10 -10 10 20;");

    row.SetUsesScale(true);
    second.Object().SetLocalScale({0, 0, 1});
    Frame();
    EXPECT_EQ(first.WorldBox().min.x, -5);

    // What nobody has changed stays where others have put it.
    first.Object().SetLocalPosition({77, 0});
    Frame();
    EXPECT_EQ(first.Object().LocalPosition().x, 77);
    row.SetEnabled(false);
    row.Rebuild();
    EXPECT_EQ(first.Object().LocalPosition().x, 0);
}

TEST_F(Layouts, GridsFillTheirWidthOrAGivenNumberOfColumns) {
    auto& grid = Make<GridLayout>({70, 100});
    grid.SetCellSize({20, 10});
    grid.SetSpacing({5, 2});
    for (int i = 0; i < 4; ++i) Add("cell", {1, 1}, root);
    Frame();
    EXPECT_EQ(Boxes(), "-35 40 20 10;-10 40 20 10;15 40 20 10;-35 28 20 10;");
    grid.SetColumns(2);
    grid.SetFillsColumns(true);
    Frame();
    EXPECT_EQ(Boxes(), "-35 40 20 10;-35 28 20 10;-10 40 20 10;-10 28 20 10;");
}

TEST_F(Layouts, KeepProportions) {
    struct Case {
        AspectMode mode;
        Vec2 size;  // from 50 x 40 in 300 x 100, twice as wide as high
    };
    const Case cases[] = {{AspectMode::WidthFollowsHeight, {80, 40}},
                          {AspectMode::HeightFollowsWidth, {50, 25}},
                          {AspectMode::FitInParent, {200, 100}},
                          {AspectMode::EnvelopeParent, {300, 150}}};
    for (const Case& c : cases) {
        Make<VerticalLayout>({300, 100}).SetEnabled(false);
        UiRect& picture = Add("picture", {50, 40}, root);
        picture.Object().AddComponent<AspectRatioFitter>().Set(c.mode, 2);
        Frame();
        EXPECT_EQ(picture.Size(), c.size);
    }
}
