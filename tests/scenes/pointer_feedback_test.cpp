#include "core/hidden_pointer.h"
#include "core/time_manager.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "interface/cursor_manager.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/pointer_events_handler.h"
#include "tests/engine/author.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

TEST(PointerEnterHandler, HighlightsWhatThePointerIsOver) {
    Engine engine;
    SceneObject& piece = World::Get().Create("piece");
    SceneObject& glow = World::Get().Create("glow", &piece);
    auto& picture = glow.AddComponent<SpriteRenderer>();
    auto& handler = piece.AddComponent<PointerEnterHandler>();
    handler.SetFocusObject(glow);
    glow.SetActive(false);

    handler.OnPointerEnter({});
    EXPECT_TRUE(glow.IsActive());
    EXPECT_EQ(picture.GetColor().a, 0);
    for (int i = 0; i < 5; ++i) engine.Frame(0.05f);
    EXPECT_EQ(picture.GetColor().a, 1);

    handler.OnPointerExit({});
    engine.Frame(0.1f);
    EXPECT_NEAR(picture.GetColor().a, 0.5f, 0.01f);
    for (int i = 0; i < 3; ++i) engine.Frame(0.05f);
    EXPECT_FALSE(glow.IsActive());

    handler.OnPointerEnter({});
    piece.SetActive(false);
    EXPECT_FALSE(glow.IsActive()) << "at once with its piece";
}

TEST(PointerEnterHandler, LeavesItsLightDarkUntilThePointerComes) {
    Engine engine;
    SceneObject& patterns = World::Get().Create("patterns");
    patterns.SetActive(false);
    SceneObject& piece = World::Get().Create("piece", &patterns);
    SceneObject& glow = World::Get().Create("glow", &piece);
    glow.AddComponent<SpriteRenderer>();
    piece.AddComponent<PointerEnterHandler>().SetFocusObject(glow);
    patterns.SetActive(true);
    EXPECT_FALSE(glow.IsActive());
}

TEST(CursorManager, BobsAnArrowAndStaysAlone) {
    Engine engine;
    auto& manager = World::Get().Create("cursor").AddComponent<CursorManager>();
    const auto arrow = std::make_shared<Sprite>();
    Author(manager, "_arrowCursors", std::map<CURSORTYPE, Asset<Sprite>>{{CURSORTYPE::DEFAULT, arrow}});
    Author(manager, "_cursorsHotspots", std::map<CURSORTYPE, Vec2>{{CURSORTYPE::DEFAULT, {20, 3}}});
    std::vector<float> places;
    for (int i = 0; i < 10; ++i) {
        engine.Frame(0.07f);
        places.push_back(Screen::Get().GetCursor().hotspot.x - 20);
    }
    EXPECT_THAT(places, ElementsAre(1, 3, 6, 10, 10, 9, 7, 4, 0, 0));
    EXPECT_EQ(Screen::Get().GetCursor().picture, arrow);

    manager.SetOSCursor(CURSORTYPE::GET, true);
    EXPECT_EQ(Screen::Get().GetCursor().picture, arrow) << "this system has no pointers of its own";

    const Ref<SceneObject> second = World::Get().Create("second");
    second->AddComponent<CursorManager>();
    engine.Frame(0.07f);
    EXPECT_FALSE(second);
    EXPECT_EQ(CursorManager::Instance, &manager);
}

TEST(CursorManager, HidesWhileSomethingIsCarried) {
    Engine engine;
    auto& manager = World::Get().Create("cursor").AddComponent<CursorManager>();
    const auto isHidden = [&engine] {
        engine.Frame(0.02f);
        return Screen::Get().IsCursorHidden();
    };
    EXPECT_FALSE(isHidden());
    {
        const HiddenPointer carried;
        EXPECT_TRUE(isHidden());
        manager.IsOverInterface = true;
        EXPECT_FALSE(isHidden());
        manager.IsOverInterface = false;
        TimeManager::SetPause(true);
        EXPECT_FALSE(isHidden());
        TimeManager::SetPause(false);
        EXPECT_TRUE(isHidden());
    }
    EXPECT_FALSE(isHidden());
}
