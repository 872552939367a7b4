#include "engine/ui/canvas.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/whole_screen.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"

#include <gtest/gtest.h>

class Canvases : public testing::Test {
protected:
    SceneObject& Add(const char* name, SceneObject* parent = nullptr) {
        SceneObject& object = World::Get().Create(name, parent);
        object.AddComponent<CanvasGroup>();
        return object;
    }
    Canvas& AddCanvas(const char* name, int order, SceneObject* parent = nullptr) {
        Canvas& canvas = Add(name, parent).AddComponent<Canvas>();
        canvas.SetSortingOrder(order);
        return canvas;
    }
    std::string Names() {
        std::string names;
        for (const SceneObject* object : DrawOrder::Get().BackToFront()) names += object->Name() + " ";
        return names;
    }

    Engine engine;
};

TEST_F(Canvases, KeepTheirContentTogetherUnlessItSortsItself) {
    Canvas& overlay = AddCanvas("overlay", -5);
    overlay.SetMode(CanvasMode::Overlay);
    Canvas& hud = AddCanvas("hud", 10);
    Canvas& inner = AddCanvas("inner", 30, &hud.Object());
    Add("label", &hud.Object()).SetLocalPosition({0, 0, -100});
    AddCanvas("window", 20);
    EXPECT_EQ(Names(), "hud inner label window overlay ");

    inner.SetOverridesSorting(true);
    EXPECT_EQ(Names(), "hud label window inner overlay ");
}

TEST_F(Canvases, FillTheWholeScreenFromWhereverTheyLie) {
    Screen::Get().SetSize({1600, 720});
    SceneObject& closeUp = AddCanvas("close_up", 0).Object();
    closeUp.SetLocalPosition({100, 50});
    closeUp.SetLocalScale({1.25f, 1.25f, 1});
    Canvas& film = AddCanvas("film", 5, &closeUp);
    film.SetMode(CanvasMode::Screen);
    film.SetOverridesSorting(true);
    film.Object().AddComponent<WholeScreen>();
    const auto& area = film.Object().AddComponent<UiRect>();
    engine.Frame(0.1f);
    EXPECT_NEAR(area.WorldBox().Size().x, View::DesignHeight * 1600 / 720, 1);
    EXPECT_NEAR(area.WorldBox().min.y, -View::DesignHeight / 2, 1);
}

TEST_F(Canvases, GroupsAddUpUntilOneStandsAlone) {
    SceneObject& outer = Add("outer");
    SceneObject& inner = Add("inner", &outer);
    SceneObject& leaf = World::Get().Create("leaf", &inner);
    outer.Get<CanvasGroup>()->SetAlpha(0.5f);
    outer.Get<CanvasGroup>()->SetInteractable(false);
    inner.Get<CanvasGroup>()->SetAlpha(0.5f);
    EXPECT_EQ(CanvasGroup::AlphaOf(leaf), 0.25f);
    EXPECT_FALSE(CanvasGroup::IsInteractable(leaf));

    inner.Get<CanvasGroup>()->SetIgnoresParentGroups(true);
    EXPECT_EQ(CanvasGroup::AlphaOf(leaf), 0.5f);
    EXPECT_TRUE(CanvasGroup::IsInteractable(leaf));
}
