#include "engine/ui/image.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/screen.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/mask.h"
#include "engine/ui/ui_rect.h"

#include <gtest/gtest.h>

// What appears on a screen of 100 x 80, a unit to a pixel.
class Images : public testing::Test {
protected:
    Images() {
        camera.SetSize(40);
        camera.SetViewport({{0, 0}, {1, 1}});
        camera.SetBackground({0, 0, 0, 1});
    }
    Image& Add(Vec2 place, Vec2 size, SceneObject* parent = nullptr) {
        SceneObject& object = World::Get().Create("image", parent);
        object.AddComponent<UiRect>().SetSizeDelta(size);
        object.SetLocalPosition(place);
        return object.AddComponent<Image>();
    }
    int Brightness(Vec2 place) {
        const auto picture = renderer.Screenshot();
        const Vec2 pixel = camera.ToScreen(place);
        const auto row = picture->Height() - 1 - static_cast<std::size_t>(pixel.y);
        return picture->Pixels()[row * picture->Width() + static_cast<std::size_t>(pixel.x)] & 0xff;
    }

    Engine engine;
    Renderer renderer{ShowOn::Nothing, 100, 80};
    Camera& camera = World::Get().Create("camera").AddComponent<Camera>();
};

TEST_F(Images, AreFilledBitByBit) {
    struct Case {
        FillMethod method;
        int origin;
        float amount;
        bool isClockwise;
        const char* seen;  // near the corners of 40 x 40: lower left, upper left, upper right, lower right
    };
    using enum FillMethod;
    const Case cases[] = {
        {Horizontal, 0, 0.5f, true, "xx--"}, {Horizontal, 1, 0.5f, true, "--xx"}, {Vertical, 0, 0.5f, true, "x--x"},
        {Vertical, 1, 0.5f, true, "-xx-"},   {Radial360, 2, 0.25f, true, "--x-"}, {Radial360, 2, 0.25f, false, "-x--"},
        {Radial360, 2, 0.75f, true, "x-xx"}, {Radial360, 0, 0.5f, true, "xx--"},  {Radial360, 1, 0.25f, true, "---x"},
        {Radial180, 0, 0.5f, true, "xx--"},  {Radial180, 1, 0.5f, true, "-xx-"},  {Radial90, 0, 0.4f, true, "xx--"},
        {Radial90, 2, 0.4f, false, "-x--"},  {Horizontal, 0, 0, true, "----"},    {Radial360, 3, 1, true, "xxxx"},
    };
    Image& image = Add({0, 0}, {40, 40});
    for (const Case& c : cases) {
        SCOPED_TRACE(testing::Message() << static_cast<int>(c.method) << " " << c.origin << " " << c.amount);
        image.SetFill(c.method, c.origin, c.isClockwise);
        image.SetFillAmount(c.amount);
        std::string seen;
        for (Vec2 corner : {Vec2{-18, -16}, Vec2{-18, 16}, Vec2{18, 16}, Vec2{18, -16}})
            seen += Brightness(corner) > 128 ? 'x' : '-';
        EXPECT_EQ(seen, c.seen);
    }
}

TEST_F(Images, FadeWithTheirGroupsAndAreCutByMasks) {
    Image& window = Add({0, 0}, {60, 60});
    window.SetColor({0, 0, 0, 1});
    Image& inside = Add({20, 0}, {40, 40}, &window.Object());
    auto& group = window.Object().AddComponent<CanvasGroup>();
    EXPECT_EQ(Brightness({20, 0}), 255);
    group.SetAlpha(0.5f);
    EXPECT_NEAR(Brightness({20, 0}), 128, 1);
    group.SetAlpha(0);
    EXPECT_EQ(Brightness({20, 0}), 0);
    group.SetAlpha(1);

    EXPECT_EQ(Brightness({35, 0}), 255);
    auto& mask = window.Object().AddComponent<RectMask>();
    mask.SetPadding({0, 0, 10, 0});
    EXPECT_EQ(Brightness({25, 0}), 0);
    EXPECT_EQ(Brightness({15, 0}), 255);
    inside.SetMaskable(false);
    EXPECT_EQ(Brightness({25, 0}), 255);
    inside.SetMaskable(true);
    mask.SetEnabled(false);

    auto& shape = window.Object().AddComponent<Mask>();
    shape.SetShowMaskGraphic(false);
    EXPECT_EQ(Brightness({35, 0}), 0);
    EXPECT_EQ(Brightness({25, 0}), 255);
    window.SetColor({0, 0, 0, 0.4f});
    EXPECT_EQ(Brightness({25, 0}), 255) << "only its shape counts";
    window.SetEnabled(false);
    EXPECT_EQ(Brightness({25, 0}), 0) << "without its picture a mask shows nothing";
}

TEST_F(Images, OfOnePictureDontShineThroughEachOther) {
    Image& paper = Add({0, 0}, {60, 60});
    Image& ink = Add({0, 0}, {40, 40}, &paper.Object());
    ink.SetColor({0, 0, 0, 1});
    auto& group = paper.Object().AddComponent<CanvasGroup>();
    group.SetAlpha(0.5f);
    EXPECT_NEAR(Brightness({0, 0}), 64, 1);
    group.SetIsOnePicture(true);
    EXPECT_NEAR(Brightness({0, 0}), 0, 1);
    EXPECT_NEAR(Brightness({25, 0}), 128, 1);
}

TEST_F(Images, StayBeforeTheCameraOnACanvasOfTheScreen) {
    Image& image = Add({0, 0}, {0, 0});
    image.Object().AddComponent<Canvas>().SetMode(CanvasMode::Screen);
    Image& corner = Add({0, 0}, {40, 40}, &image.Object());
    corner.Object().Get<UiRect>()->SetAnchors({1, 1}, {1, 1});
    corner.Object().Get<UiRect>()->SetAnchoredPosition({-20, -20});

    for (float size : {384.0f, 100.0f}) {
        camera.SetSize(size);
        camera.Object().SetPosition({size, 30});
        engine.Frame(0.01f);
        const Box view = camera.GetView().World();
        EXPECT_LT((image.Object().Get<UiRect>()->Size() - Vec2{960, 768}).Length(), 0.01f);
        const float scale = size / 384;
        EXPECT_NEAR(corner.Object().Position().x, view.max.x - 20 * scale, 0.01f);
        EXPECT_NEAR(corner.Object().Position().y, view.max.y - 20 * scale, 0.01f);
    }
}

TEST_F(Images, AndTextsStayInPlaceOnWhatMovesWithTheCamera) {
    Text& text = World::Get().Create("text").AddComponent<Text>();
    text.SetRoom({100, 40});
    text.SetText("Ink");
    const auto before = renderer.Screenshot()->Pixels();
    for (SceneObject* object : {&camera.Object(), &text.Object()}) object->SetPosition(Vec2{30, 0});
    EXPECT_EQ(renderer.Screenshot()->Pixels(), before);
    text.SetText("");
    EXPECT_NE(renderer.Screenshot()->Pixels(), before) << "there was something to be seen";
}
