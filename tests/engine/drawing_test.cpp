#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/engine.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::HasSubstr;

namespace {

constexpr Color Red{1, 0, 0, 1}, Green{0, 1, 0, 1}, Blue{0, 0, 1, 1}, White{};

Asset<Sprite> Square(int size, std::uint32_t pixel = 0xffffffff) {
    return Sprite::Make(std::make_shared<Texture>(
        size, size, std::vector<std::uint32_t>(static_cast<std::size_t>(size) * size, pixel)));
}

}  // namespace

// What really appears, on a small screen: 136.6 x 76.8 units of ten would be the design, so one unit is
// one pixel with a camera of half the height.
class Drawing : public testing::Test {
protected:
    Drawing() { Look(100, 80); }

    void Look(int width, int height) {
        renderer.reset();
        renderer = std::make_unique<Renderer>(ShowOn::Nothing, width, height);
        if (!Camera::Main()) camera = &world.Create("camera").AddComponent<Camera>();
        camera->SetSize(height / 2.0f);
        camera->SetViewport({{0, 0}, {1, 1}});
        camera->SetBackground({0, 0, 0, 1});
    }
    SpriteRenderer& Put(Vec2 place, const Color& color, int size = 20, SceneObject* parent = nullptr) {
        auto& sprite = world.Create("sprite", parent).AddComponent<SpriteRenderer>();
        sprite.SetSprite(Square(size));
        sprite.SetColor(color);
        sprite.Object().SetPosition(place);
        return sprite;
    }
    // Colours on the screen by places in the world, a letter each: black, red, green, blue, white, other.
    std::string Seen(std::initializer_list<Vec2> places) {
        const auto picture = renderer->Screenshot();
        std::string seen;
        for (Vec2 place : places) {
            const Vec2 pixel = camera->ToScreen(place);
            const int x = static_cast<int>(pixel.x), y = picture->Height() - 1 - static_cast<int>(pixel.y);
            switch (picture->Pixels()[static_cast<std::size_t>(y) * picture->Width() + x]) {
                case 0xff000000:
                    seen += 'k';
                    break;
                case 0xff0000ff:
                    seen += 'r';
                    break;
                case 0xff00ff00:
                    seen += 'g';
                    break;
                case 0xffff0000:
                    seen += 'b';
                    break;
                case 0xffffffff:
                    seen += 'w';
                    break;
                default:
                    seen += '?';
            }
        }
        return seen;
    }

    Engine engine;
    World& world = World::Get();
    std::unique_ptr<Renderer> renderer;
    Camera* camera = nullptr;
};

TEST_F(Drawing, ShowsSpritesInTheirOrderAndPlace) {
    SpriteRenderer& red = Put({0, 0}, Red);
    Put({10, 10}, Green);
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}, {-15, 0}, {15, -5}}), "rggkk");
    red.SetSortingOrder(1);
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}}), "rrg");
    red.SetEnabled(false);
    EXPECT_EQ(Seen({{-5, -5}, {5, 5}, {15, 15}}), "kgg");
}
