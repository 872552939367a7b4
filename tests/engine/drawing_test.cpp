/*
 * Draws small scenes without a window and compares the colours of single pixels with what should
 * be there. Put and the tests fill the world with sprites, masks and lines, and Seen takes a
 * screenshot, finds the pixel for each place through the camera and spells its colour as a letter.
 * One renderer serves the whole suite, while each test has its own engine, world and camera. The
 * last test needs none of these and checks how textures are coded and how failures are reported.
 */
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/packed_pixels.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite_mask.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

namespace {

constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1};

// White pixels let the renderer's colour come out unchanged.
Asset<Sprite> Square(int size) {
    const std::vector<std::uint32_t> white(static_cast<std::size_t>(size) * size, 0xffffffff);
    return Sprite::Make(std::make_shared<Texture>(size, size, white));
}

}  // namespace

// What really appears on a screen, which is small here: a unit is a pixel.
class Drawing : public testing::Test {
protected:
    static void SetUpTestSuite() {
        // This engine lives only while the renderer is made; the renderer outlasts it and is used
        // with the engine of each test.
        Engine engine;
        s_renderer = std::make_unique<Renderer>(ShowOn::Nothing, 100, 80);
    }
    static void TearDownTestSuite() { s_renderer.reset(); }

    Drawing() : camera(world.Create("camera").AddComponent<Camera>()) {
        // The renderer is shared, so a size set by an earlier test has to be undone. Size 40 is
        // half the height: 80 units on 80 pixels, with x from -50 to 50.
        s_renderer->Resize(100, 80);
        camera.SetSize(40);
        camera.SetViewport({{0, 0}, {1, 1}});
        camera.SetBackground({0, 0, 0, 1});
    }
    SpriteRenderer& Put(Vec2 place, const Color& color, int size = 20, SceneObject* parent = nullptr) {
        auto& sprite = world.Create("sprite", parent).AddComponent<SpriteRenderer>();
        sprite.SetSprite(Square(size));
        sprite.SetColor(color);
        sprite.Object().SetPosition(place);
        return sprite;
    }

    // The colours at these places of the world: black, red, green, blue, yellow, white or the numbers.
    static std::string Name(std::uint32_t pixel) {
        // Red is the lowest byte, then green and blue; alpha is masked off. So 0x00ffff is red
        // with green, which is yellow.
        switch (pixel & 0xffffff) {
            case 0x000000:
                return "k";
            case 0x0000ff:
                return "r";
            case 0x00ff00:
                return "g";
            case 0xff0000:
                return "b";
            case 0x00ffff:
                return "y";
            case 0xffffff:
                return "w";
        }
        std::string name = "(";
        for (int byte = 0; byte < 3; ++byte) name += std::to_string(pixel >> 8 * byte & 0xff) + (byte < 2 ? "," : ")");
        return name;
    }
    std::string Seen(const std::vector<Vec2>& places) {
        const auto picture = s_renderer->Screenshot();
        std::string seen;
        for (Vec2 place : places) {
            const Vec2 pixel = camera.ToScreen(place);
            // Screen y grows upwards while the picture's rows run downwards. Place (-5, -5) is at
            // (45, 35) on the screen and so in row 80 - 1 - 35 = 44. Places have to lie on the
            // screen, as the index is not checked.
            const int x = static_cast<int>(pixel.x), y = picture->Height() - 1 - static_cast<int>(pixel.y);
            seen += Name(picture->Pixels()[static_cast<std::size_t>(y) * picture->Width() + x]);
        }
        return seen;
    }

    static inline std::unique_ptr<Renderer> s_renderer;
    Engine engine;
    World& world = World::Get();
    Camera& camera;
};

TEST_F(Drawing, ShowsSpritesInTheirOrderAndPlace) {
    SpriteRenderer& red = Put({0, 0}, Red);
    Put({10, 10}, Green);
    // Red covers -10 to 10 and green 0 to 20 both ways. At (5, 5) they overlap and green, made
    // later, wins until red gets a higher order.
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}, {-15, 0}, {15, -5}}), "rggkk");
    red.SetSortingOrder(1);
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}}), "rrg");
    red.SetEnabled(false);
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}}), "kgg");
}

TEST_F(Drawing, BlendsColoursByTheirAlpha) {
    Put({-20, 0}, Red);
    Put({-20, 0}, Green.WithAlpha(0.5f));
    Put({20, 0}, Red);
    Put({20, 0}, Green).SetAdditive(true);
    // Half of 255 is 127.5, which ends as 127 of red and 128 of green. Adding keeps both in full,
    // hence yellow.
    EXPECT_EQ(Seen({{-20, 0}, {20, 0}}), "(127,128,0)y");
}

TEST_F(Drawing, StretchesSlicesAndTiles) {
    // Red border of one pixel around green.
    std::vector<std::uint32_t> pixels(36, 0xff0000ff);
    for (int y = 1; y < 5; ++y)
        for (int x = 1; x < 5; ++x) pixels[y * 6 + x] = 0xff00ff00;
    const auto sprite = Sprite::Make(std::make_shared<Texture>(6, 6, pixels));
    sprite->border = {2, 2, 2, 2};
    SpriteRenderer& renderer = Put({0, 0}, {});
    renderer.SetSprite(sprite);

    renderer.SetFill(SpriteFill::Stretched, {60, 60});
    // Six pixels on 60 units make each ten wide, so red reaches from -30 to -20.
    EXPECT_EQ(Seen({{-29, 0}, {-27, 0}, {0, 0}}), "rrg");
    renderer.SetFill(SpriteFill::Sliced, {60, 60});
    // Slicing keeps the border at its own size: red ends at -29 and -24 is green already.
    EXPECT_EQ(Seen({{-29.5f, 0}, {-24, 0}, {0, 0}, {29.5f, 29.5f}}), "rggr");
    renderer.SetFill(SpriteFill::Tiled, {60, 9});
    // The whole sprite repeats every 6 units, so red returns at -24. With a height of 9 it ends at
    // -4.5, above the last place.
    EXPECT_EQ(Seen({{-29.5f, 2}, {-26.5f, 2}, {-23.5f, 2}, {-20.5f, 2}, {-20.5f, -5.5f}}), "rgrgk");
}

// As pictures of the interface do.
TEST_F(Drawing, SpritesAreFilledBitByBit) {
    Fillable& bar = Put({0, 0}, Red, 40);
    bar.SetFill(FillMethod::Horizontal);
    bar.SetFillAmount(0.5f);
    EXPECT_EQ(Seen({{-18, 0}, {-2, 0}, {2, 0}, {18, 0}}), "rrkk");
    bar.SetFillAmount(1);
    EXPECT_EQ(Seen({{-18, 0}, {18, 0}}), "rr");
}

TEST_F(Drawing, EffectsBendWhatIsDrawn) {
    Put({0, 0}, Red, 40).SetEffect([](Mesh& mesh) {
        mesh.Divide(4, 1);
        for (Vertex& vertex : mesh.vertices) vertex.position.y += vertex.position.x;
        for (Vertex& vertex : mesh.vertices) vertex.uv.x *= 1.001f;  // a little too far does no harm
    });
    // Each column is shifted by its x: at -18 the square reaches from -38 to 2, so -35 is red and
    // 10 is empty.
    EXPECT_EQ(Seen({{-18, -35}, {18, 35}, {-18, 10}, {0, 0}}), "rrkr");
}

TEST_F(Drawing, MasksCutAndHolesLetThrough) {
    Put({0, 0}, Blue, 60);
    SpriteMask& mask = world.Create("mask").AddComponent<SpriteMask>();
    mask.SetSprite(Square(20));
    Put({0, 0}, Red, 40, &mask.Object());
    // Only the mask's child is cut, to -10 to 10; the blue one behind shows at 15.
    EXPECT_EQ(Seen({{0, 0}, {15, 0}}), "rb");
    mask.SetIsHole(true);
    // The hole turns this round: red is left between 10 and its own edge at 20.
    EXPECT_EQ(Seen({{0, 0}, {15, 0}, {25, 0}}), "brb");

    SceneObject& lamp = world.Create("lamp");  // the hole follows it, the darkness stays
    lamp.SetPosition({15, 0});
    mask.SetPlace(lamp);
    EXPECT_EQ(Seen({{0, 0}, {15, 0}}), "rb");
    Put({15, 0}, Green, 4);  // drawn behind the masked ones and not masked
    EXPECT_EQ(Seen({{0, 0}, {15, 0}}), "rg");
}

TEST_F(Drawing, LeavesTheRestOfTheScreenToTheFrame) {
    struct Case {
        int width, height;
        Box seen;
    };
    // The view follows the screen's shape between 1024 and 1366 wide at 768 high. Beyond these
    // limits it stays as it is and bars fill the rest.
    for (const auto& [width, height, seen] : {
             Case{1366, 768, {{-683, -384}, {683, 384}}},
             Case{1024, 768, {{-512, -384}, {512, 384}}},
             Case{1152, 768, {{-576, -384}, {576, 384}}},   // between the two
             Case{1707, 768, {{-683, -384}, {683, 384}}},   // bars at the sides
             Case{1024, 1000, {{-512, -384}, {512, 384}}},  // above and below
             Case{683, 384, {{-683, -384}, {683, 384}}},
         }) {
        s_renderer->Resize(width, height);
        camera.ResetViewport();
        camera.SetSize(384);
        s_renderer->DrawFrame();
        const Box world = camera.GetView().World();
        EXPECT_NEAR(world.min.x, seen.min.x, 0.1f) << width << "x" << height;
        EXPECT_NEAR(world.max.y, seen.max.y, 0.1f) << width << "x" << height;
        const Vec2 corner = camera.ToScreen(seen.max);
        EXPECT_NEAR(camera.ToWorld(corner).x, seen.max.x, 0.1f);
        camera.SetKeepsWidth(true);
        // Keeping the width, the view reaches 683 to the side for every shape, and the height
        // gives way.
        EXPECT_NEAR(camera.GetView().World().max.x, 683, 0.1f) << width << "x" << height;
        camera.SetKeepsWidth(false);
    }

    s_renderer->Resize(100, 50);
    // The viewport is 60 of 100 pixels wide, so the world shows from -30 to 30, and size 25 makes
    // a unit a pixel again.
    camera.SetViewport({{0.2f, 0}, {0.8f, 1}});
    camera.SetSize(25);
    Put({0, 0}, Red, 200);
    EXPECT_EQ(Seen({{-35, 0}, {-25, 0}, {25, 0}, {35, 0}}), "krrk");
    std::vector<std::uint32_t> edge(50 * 50, 0xffff0000);  // blue, its inner edge green
    for (int y = 0; y < 50; ++y) edge[y * 50 + 49] = 0xff00ff00;
    camera.SetFrame(Sprite::Make(std::make_shared<Texture>(50, 50, edge)));
    // The frame's right column, the green one, touches the view on both sides, so the right bar
    // shows the picture mirrored.
    EXPECT_EQ(Seen({{-35, 0}, {-30.5f, 0}, {-29.5f, 0}, {29.5f, 0}, {30.5f, 0}, {35, 0}}), "bgrrgb");
}

TEST_F(Drawing, CameraMovesAndZooms) {
    Put({100, 0}, Red);
    camera.Object().SetPosition({100, 0, -100});
    camera.SetSize(20);
    // Size 20 doubles the scale: the view is 50 by 40 units around x = 100, and red ends at 110.
    EXPECT_EQ(Seen({{95, 0}, {111, 0}}), "rk");
    EXPECT_EQ(camera.ToWorld({50, 40}), (Vec2{100, 0}));
    EXPECT_EQ(camera.ToWorld({100, 80}), (Vec2{125, 20}));
}

TEST_F(Drawing, TakesPicturesOfAPartOfTheWorld) {
    Put({200, 0}, Red, 50);
    const auto picture = s_renderer->TakePicture(Box::Around({200, 0}, {100, 100}), 10, 10);
    // Index 55 is row 5, column 5, near the middle; index 0 is a corner.
    EXPECT_EQ(Name(picture->Pixels()[55]) + Name(picture->Pixels()[0]), "rk");
    EXPECT_EQ(Seen({{0, 0}}), "k");
}

TEST_F(Drawing, LargePicturesAreLeftToTheCard) {
    const std::filesystem::path file = OwnFolder("left_to_card").concat(".pixels");
    const auto write = [&](std::uint32_t pixel) {
        files::Write(file, PackedPixels{800, 800, std::vector<std::uint32_t>(800 * 800, pixel)}.Pack());
    };
    write(0xff0000ff);
    const auto picture = Texture::Open("art/large", file);
    world.Create("sprite").AddComponent<SpriteRenderer>().SetSprite(Sprite::Make(picture));
    EXPECT_EQ(Seen({{0, 0}}), "r");
    // The new content differs in colour and alpha, which tells what was kept from what is read
    // again. Alpha and screen stay as they were, while Pixels() brings the file's new green.
    write(0x0000ff00);
    EXPECT_EQ(picture->AlphaAt({0.5f, 0.5f}), 1) << "touches need no file";
    EXPECT_EQ(Seen({{0, 0}}), "r");
    EXPECT_EQ(Name(picture->Pixels()[0]), "g") << "it was kept here, too";
    std::filesystem::remove(file);
}

TEST_F(Drawing, LinesTurnCorners) {
    LineRenderer& line = world.Create("line").AddComponent<LineRenderer>();
    // The repeated point gives a stretch without length, which must not spoil the corner. With
    // half the width being 5, the corner is filled out to (25, -25).
    line.SetPoints({{-20, -20}, {20, -20}, {20, -20}, {20, 20}});
    line.SetWidth(10);
    line.SetColors({{{0, Red}, {0.99f, Red}, {1, Red}}});
    EXPECT_EQ(Seen({{0, -20}, {20, 0}, {23, -23}, {0, 0}, {0, -27}}), "rrrkk");
    line.SetIsLoop(true);
    // The closing stretch from (20, 20) to (-20, -20) runs through the middle.
    EXPECT_EQ(Seen({{0, 0}}), "r");
}

TEST_F(Drawing, PicturesFollowALineRoundItsCorners) {
    std::vector<std::uint32_t> pixels;  // half red, half green, with a blue edge above
    for (int i = 0; i < 40; ++i) pixels.push_back(i < 10 ? 0xffff0000 : i % 10 < 5 ? 0xff0000ff : 0xff00ff00);
    LineRenderer& line = world.Create("line").AddComponent<LineRenderer>();
    line.SetSprite(Sprite::Make(std::make_shared<Texture>(10, 4, pixels)));
    line.SetPoints({{-30, 0}, {10, 0}, {10, 30}});
    line.SetWidth(8);
    // Four rows on a width of 8 make a pixel 2 units, so the picture repeats every 20 and changes
    // colour every 10. The count goes on round the corner at 40.
    EXPECT_EQ(Seen({{-25, 0}, {-15, 0}, {-5, 0}, {5, 0}, {10, 5}, {10, 15}, {10, 25}}), "rgrgrgr");
    // The upper edge is on the left of the line's direction, so after the turn upwards blue lies
    // at x 6 to 8.
    EXPECT_EQ(Seen({{-25, 3}, {6.5f, 15}, {-25, 6}, {16, 15}}), "bbkk");
}

TEST(Textures, AreReadWrittenAndChanged) {
    const Texture texture(2, 1, std::vector<std::uint32_t>{0x80ff0000, 0xff0000ff});
    const auto again = Texture::Decode(texture.ToPng(), "again");
    ASSERT_TRUE(again);
    EXPECT_EQ(again->Pixels(), texture.Pixels());
    // Blue weighs 0.114 and red 0.299: of 255 that is 29 (0x1d) and 76 (0x4c). Alpha is kept.
    EXPECT_EQ(again->Grey()->Pixels(), (std::vector<std::uint32_t>{0x801d1d1d, 0xff4c4c4c}));

    const PackedPixels packed{2, 1, texture.Pixels()};
    std::string bytes = packed.Pack();
    EXPECT_EQ(PackedPixels::Unpack(bytes).pixels, texture.Pixels());
    // Bytes that don't fit the stated size give no pixels at all, not a part of them.
    EXPECT_TRUE(PackedPixels::Unpack(bytes.substr(0, bytes.size() - 3)).pixels.empty());
    EXPECT_TRUE(PackedPixels::Unpack("no").pixels.empty());
    bytes[0] = 100;  // wider than what is there
    EXPECT_TRUE(PackedPixels::Unpack(bytes).pixels.empty());

    Report::Capture reports;
    EXPECT_FALSE(Texture::Decode("no picture", "art/broken"));
    EXPECT_FALSE(Texture::Decode("", "art/empty"));
    EXPECT_FALSE(Texture::Open("art/missing", "/nowhere/missing.png"));
    EXPECT_TRUE(reports.Has("art/broken"));
    EXPECT_TRUE(reports.Has("art/empty"));
    EXPECT_TRUE(reports.Has("art/missing"));
}
