#include "core/camera_controller.h"
#include "core/components/bent_texts.h"
#include "core/components/graphics_container.h"
#include "core/components/nested_order_in_layer.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/sorting_group.h"
#include "engine/drawing/texture.h"
#include "engine/input/input.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "scenes/effects/anim_morphing.h"
#include "scenes/effects/option_effects.h"
#include "scenes/hit_shapes.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

namespace {

class EffectsTest : public AuthoredPlace {};

// What is drawn, instead of a picture of it.
struct Sketch final : Painter {
    void Triangles(const Texture*, std::span<const Vertex> drawn, std::span<const int> corners, Blend) override {
        vertices.assign(drawn.begin(), drawn.end());
        indices.assign(corners.begin(), corners.end());
    }
    const Affine& ToPixels() const override { return pixels; }
    void PushClip(const Box&) override {}
    void PopClip() override {}

    float Area(Vec2 Vertex::*place) const {
        float area = 0;
        for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
            const Vec2 a = vertices[indices[i]].*place, b = vertices[indices[i + 1]].*place - a,
                       c = vertices[indices[i + 2]].*place - a;
            area += std::abs(b.x * c.y - b.y * c.x) / 2;
        }
        return area;
    }

    Affine pixels;
    std::vector<Vertex> vertices;
    std::vector<int> indices;
};

}  // namespace

TEST_F(EffectsTest, LayersFollowThePointer) {
    AddAll(R"([ { "name": "near", "at": [10, 20] }, { "name": "far", "at": [0, 5] },
                { "name": "parallax", "components": [ { "type": "ParallaxBackground", "_changeDirection": "X", "_levels": [
                  { "_transform": "/near", "_factorScale": 0.1 }, { "_transform": "/far", "_factorScale": 0.01 } ] } ] } ])");
    Wake();
    Input::Get().MovePointer({783, 0});  // 100 pixels right of the middle
    Wait(0.2f);
    EXPECT_EQ(Vec2(Find("near").Position()), (Vec2{20, 20}));
    EXPECT_EQ(Vec2(Find("far").Position()), (Vec2{1, 5}));
}

TEST_F(EffectsTest, FloatingThingsSwingAboutWhereTheyStood) {
    Add(R"({ "name": "buoy", "at": [50, 0], "angle": 20, "components": [ { "type": "AnimLevitation",
             "MinRotationTime": 2, "MaxRotationTime": 2, "MinRotationAmplitude": 5, "MaxRotationAmplitude": 5,
             "MinMovementTime": 2, "MaxMovementTime": 2, "MinMovementAmplitude": 8, "MaxMovementAmplitude": 8 } ] })");
    Wake();
    const auto distance = [] { return (Vec2(Find("buoy").Position()) - Vec2{50, 0}).Length(); };
    EXPECT_NEAR(Find("buoy").Angle(), 15, 0.01f);
    EXPECT_NEAR(distance(), 8, 0.01f);
    for (int i = 0; i < 10; ++i) _engine.Frame(0.1f);
    EXPECT_NEAR(Find("buoy").Angle(), 25, 0.01f);
    EXPECT_NEAR(distance(), 0, 0.01f);

    Find("buoy").SetActive(false);
    EXPECT_NEAR(Find("buoy").Angle(), 20, 0.01f);
    Find("buoy").SetActive(true);
    for (int i = 0; i < 9; ++i) _engine.Frame(0.1f);
    EXPECT_NEAR(Find("buoy").Angle(), 25, 0.01f) << "whoever looks again sees it float again";
    EXPECT_NEAR(distance(), 0, 0.01f);
}

TEST_F(EffectsTest, TwoThingsTakeTurns) {
    AddAll(R"([ { "name": "moon", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": "cloud", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": "turns", "components": [ { "type": "AnimMorphing", "_mode": "Swap", "_gameObject1": "/moon",
                  "_gameObject2": "/cloud", "_startStateMode": "ShownFirst", "_minShowTime": 1, "_maxShowTime": 1,
                  "_minHideTime": 3, "_maxHideTime": 3, "_changeAnimTime": 0.5 } ] } ])");
    Wake();
    const auto alphas = [] {
        return std::pair(Get<SpriteRenderer>("moon").GetColor().a, Get<SpriteRenderer>("cloud").GetColor().a);
    };
    EXPECT_EQ(alphas(), std::pair(1.f, 0.f));
    Wait(2);
    EXPECT_EQ(alphas(), std::pair(0.f, 1.f));
    Find("turns").SetActive(false);
    Find("turns").SetActive(true);
    for (int i = 0; i < 40 && alphas().first < 1; ++i) Wait(0.1f);
    EXPECT_EQ(alphas(), std::pair(1.f, 0.f)) << "they go on after a rest";

    Get<AnimMorphing>("turns").StopAnimAndReset();
    Find("turns").SetActive(false);
    Find("turns").SetActive(true);
    Wait(5);
    EXPECT_EQ(alphas(), std::pair(1.f, 0.f));
}

TEST_F(EffectsTest, SparklesFollowTheGameMode) {
    auto& settings = World::Get().Create("settings").AddComponent<Settings>();
    settings.Initialize();
    Add(R"({ "name": "sparks", "components": [ { "type": "ParticleSystem", "_playsWhenEnabled": false },
             { "type": "GamePlayParticles" } ] })");
    Wake();
    Wait(0.3f);
    EXPECT_TRUE(Get<ParticleSystem>("sparks").IsPlaying());
    settings.BoolGamemodeOptions[BOOLOPTIONS::SPARKLES] = false;
    settings.GameModeSettingsChanged();
    EXPECT_FALSE(Get<ParticleSystem>("sparks").IsPlaying());
    PlayerInfo::Instance->IsStoryMode = false;
    settings.BoolGamemodeOptions[BOOLOPTIONS::SPARKLES] = true;
    settings.GameModeSettingsChanged();
    EXPECT_FALSE(Get<ParticleSystem>("sparks").IsPlaying()) << "only in the story";
}

TEST_F(EffectsTest, NestedCanvasesKeepTheirOrderRelativeToWhatIsAround) {
    AddAll(
        R"([ { "name": "outer", "components": [ { "type": "UiRect" }, { "type": "Canvas", "_sortingOrder": 10, "_sortingLayer": 2 } ],
                  "children": [ { "name": "inner", "components": [ { "type": "UiRect" }, { "type": "Canvas" },
                    { "type": "NestedOrderInLayer", "_relativeSortingOrder": 2 } ] } ] },
                { "name": "group", "components": [ { "type": "SortingGroup", "_sortingOrder": 5 } ],
                  "children": [ { "name": "part", "components": [ { "type": "SortingGroup" },
                    { "type": "NestedOrderInLayer", "_relativeSortingOrder": -1 } ] } ] } ])");
    Wake();
    const auto& inner = Get<Canvas>("inner");
    EXPECT_TRUE(inner.OverridesSorting());
    EXPECT_EQ(inner.SortingLayer(), 2);
    EXPECT_EQ(inner.SortingOrder(), 12);
    EXPECT_EQ(Get<SortingGroup>("part").SortingOrder(), 4);
    Get<NestedOrderInLayer>("inner").ChangeNestedOrder(7);
    EXPECT_EQ(inner.SortingOrder(), 17);
}

TEST_F(EffectsTest, WhatZoomsWithTheCameraLooksTheSame) {
    auto& camera = World::Get().Create("camera").AddComponent<Camera>();
    camera.Object().AddComponent<CameraController>().Init();
    Add(R"({ "name": "bubble", "at": [100, 40], "components": [ { "type": "OrthographicSizeScaler" } ] })");
    Wake();
    camera.SetSize(CameraController::DEFAULT_SIZE / 2);
    Wait(0.1f);
    EXPECT_EQ(Vec2(Find("bubble").Position()), (Vec2{50, 20}));
    EXPECT_EQ(Find("bubble").LocalScale().x, 0.5f);
}

TEST_F(EffectsTest, OddShapesAreTouchedWhereTheyAre) {
    Add(R"({ "name": "kite", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] },
             { "type": "PolygonCollider2D", "_points": [[-50, -50], [50, -50], [-50, 50]] },
             { "type": "UIRaycastHandlerCollider2D" } ] })");
    Wake();
    const auto& shape = Get<UIRaycastHandlerCollider2D>("kite");
    EXPECT_TRUE(shape.TakesHit({40, 40})) << "all of it until the shape is known";
    Wait(0.1f);
    EXPECT_TRUE(shape.TakesHit({-20, -20}));
    EXPECT_FALSE(shape.TakesHit({40, 40}));
    Find("kite").Get<UiRect>()->SetSize({200, 200});
    EXPECT_TRUE(shape.TakesHit({-90, 80})) << "it grows with the element";
    EXPECT_FALSE(shape.TakesHit({40, 40}));
}

TEST_F(EffectsTest, PicturesAreTouchedWhereTheirOutlinesSay) {
    const std::filesystem::path folder = OwnFolder("outlines");
    files::Use(nullptr);  // content lies on the real disk
    files::Write(folder / "sign.png", Texture(100, 50).ToPng());
    files::Write(folder / "sign.json", R"({ "pivot": [0, 0], "outlines": [
        [[0, 0], [50, 0], [50, 50], [0, 50]], [[70, 25], [90, 25], [80, 45]] ] })");
    Assets::Get().AddRoot(folder);
    Add(R"({ "name": "sign", "components": [ { "type": "UiRect", "_sizeDelta": [200, 100] },
             { "type": "Image", "_sprite": "sign" }, { "type": "UIRaycastHandler" } ] })");
    Wake();
    const auto& shape = Get<UIRaycastHandler>("sign");
    EXPECT_TRUE(shape.TakesHit({-90, 45})) << "they stretch with the element";
    EXPECT_TRUE(shape.TakesHit({60, 20}));
    EXPECT_FALSE(shape.TakesHit({10, 20}));
    EXPECT_FALSE(shape.TakesHit({90, -45}));
    Find("sign").Get<UiRect>()->SetSize({200, 200});
    Get<Image>("sign").SetPreserveAspect(true);
    EXPECT_TRUE(shape.TakesHit({-90, 45}));
    EXPECT_FALSE(shape.TakesHit({-90, 90})) << "above the picture";
    std::filesystem::remove_all(folder);
}

TEST_F(EffectsTest, ARoadRunsPastAndNarrowsInTheDistance) {
    Sketch sketch;
    Add(R"({ "name": "road", "components": [ { "type": "UiRect", "_sizeDelta": [100, 200] }, { "type": "Image" },
             { "type": "MovingRoadShaderController", "_mode": "Vertical", "_speed": 50, "_powBase": 20 } ] })");
    Wake();
    Get<Image>("road").SetSprite(Sprite::Make(std::make_shared<Texture>(100, 200)));
    Wait(1);
    Get<Image>("road").Draw(sketch);
    const double way = Clock::Get().Now() * 50 / 200;
    float farthest = 0, nearest = 0;
    for (const Vertex& vertex : sketch.vertices) {
        if (vertex.position.y > 99.9f) farthest = std::max(farthest, vertex.position.x);
        if (vertex.position.y > -99.9f) continue;
        nearest = std::max(nearest, vertex.position.x);
        EXPECT_NEAR(vertex.uv.y, 1 - (way - std::floor(way)), 0.01f) << "what was above has come down";
    }
    EXPECT_NEAR(nearest, 50, 0.01f);
    EXPECT_NEAR(farthest, 10, 0.01f);
}

TEST_F(EffectsTest, WavesAndRoadsRunOverAllThatIsSeenOfAPicture) {
    const auto draw = [&](const std::string& look, const std::string& effect) {
        Add(R"({ "name": "sea", "components": [ { "type": "UiRect", "_sizeDelta": [220, 130] }, { "type": "Image", )" +
            look + " }" + effect + " ] }");
        Wake();
        const auto sprite = Sprite::Make(std::make_shared<Texture>(50, 50));
        sprite->border = {10, 10, 10, 10};
        Get<Image>("sea").SetSprite(sprite);
        Wait(0.2f);
        Sketch sketch;
        Get<Image>("sea").Draw(sketch);
        World::Get().DestroyNow(Find("sea"));
        return std::pair(sketch.Area(&Vertex::position), sketch.Area(&Vertex::uv));
    };
    const std::string wave = R"(, { "type": "WaveShaderController", "_amplitude": 0 })",
                      road = R"(, { "type": "MovingRoadShaderController" })";
    const std::vector<std::pair<std::string, std::string>> cases = {
        {R"("_type": "Tiled")", wave},
        {R"("_type": "Tiled")", road},
        {R"("_type": "Sliced")", wave},
        {R"("_fillMethod": "Horizontal", "_fillAmount": 0)", wave},
        {R"("_fillMethod": "Vertical", "_fillAmount": 0.5)", wave},
        {R"("_fillMethod": "Radial360", "_fillAmount": 0.7)", wave}};
    for (const auto& [look, effect] : cases) {
        SCOPED_TRACE(look + effect);
        const auto [plainArea, plainPictures] = draw(look, "");
        const auto [area, pictures] = draw(look, effect);
        EXPECT_NEAR(area, plainArea, 1);
        EXPECT_NEAR(pictures, plainPictures, 0.01f);
    }
}

TEST_F(EffectsTest, TextsBendAndLean) {
    AddAll(R"([ { "name": "plain", "components": [ { "type": "Text", "_text": "SALTMERE" } ] },
                { "name": "bent", "components": [ { "type": "Text", "_text": "SALTMERE" }, { "type": "UITextWarp" } ] },
                { "name": "leaning", "components": [ { "type": "Text", "_text": "SALTMERE" },
                  { "type": "UITextSkewer", "skewDirection": [0.2, 0, 0] } ] } ])");
    Wake();
    Get<UITextWarp>("bent").CurveScale = 10;
    Wait(0.2f);
    const auto corners = [](const char* name) {
        auto& text = Get<Text>(name);
        text.Rebuild();
        return text.Corners();
    };
    const auto plain = corners("plain"), bent = corners("bent");
    ASSERT_EQ(plain.size(), 32u);
    float highest = 0;
    for (std::size_t i = 0; i < plain.size(); ++i) highest = std::max(highest, bent[i].y - plain[i].y);
    EXPECT_GT(highest, 15) << "a quarter of the way it is lifted by twice the scale";
    EXPECT_LT(highest, 25);
    const auto leaning = Get<Text>("leaning").Corners();
    EXPECT_NEAR(leaning[1].x, plain[1].x + 0.2f * plain[1].y, 0.01f);
    EXPECT_NEAR(leaning[1].y, plain[1].y, 0.01f);
}
