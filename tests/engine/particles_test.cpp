#include "engine/base/random.h"
#include "engine/drawing/particle_system.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace {

class Particles : public testing::Test {
protected:
    ParticleSystem& Add(SceneObject* parent = nullptr) {
        SceneObject& object = world.Create("particles", parent);
        auto& system = object.AddComponent<ParticleSystem>();
        system.SetDuration(1, false);
        return system;
    }
    void Frames(int count) {
        while (count-- > 0) engine.Frame(0.25f);
    }

    Engine engine;
    World& world = World::Get();
};

// Keeps the places of all corners.
class Dots : public Painter {
public:
    void Triangles(const Texture*, std::span<const Vertex> vertices, std::span<const int>, Blend) override {
        for (const Vertex& vertex : vertices) drawn.push_back(vertex.position);
    }
    const Affine& ToPixels() const override { return toPixels; }
    void PushClip(const Box&) override {}
    void PopClip() override {}

    Affine toPixels;
    std::vector<Vec2> drawn;
};

}  // namespace

TEST_F(Particles, ComeForAWhileAndLiveOutTheirTime) {
    ParticleSystem& system = Add();
    system.SetRate(8);
    system.SetBursts({{0.5f, 5}});
    std::vector<int> counts;
    for (int frame = 0; frame < 9; ++frame) {
        Frames(1);
        counts.push_back(system.Count());
    }
    EXPECT_EQ(counts, (std::vector{2, 4, 11, 13, 11, 9, 2, 0, 0}));
    EXPECT_FALSE(system.IsPlaying());
    system.Play();
    Frames(1);
    EXPECT_EQ(system.Count(), 2);
}

TEST_F(Particles, StopWithAllBelow) {
    ParticleSystem& system = Add();
    ParticleSystem& child = Add(&system.Object());
    system.SetDuration(1, true);
    Frames(8);
    system.Stop();
    Frames(1);
    EXPECT_TRUE(system.IsPlaying());
    EXPECT_GT(system.Count(), 0);
    system.StopAndClear();
    EXPECT_FALSE(system.IsPlaying());
    system.Play();
    Frames(1);
    EXPECT_GT(child.Count(), 0);
    child.Object().SetActive(false);
    EXPECT_EQ(child.Count(), 0);
}

TEST_F(Particles, SwitchOffOrDestroyTheirObjectAtTheEnd) {
    Ref<ParticleSystem> destroyed = Add(), off = Add(), waiting = Add();
    ParticleSystem& longer = Add(&waiting->Object());
    longer.SetDuration(4, false);
    destroyed->SetEnd(ParticleEnd::Destroy);
    off->SetEnd(ParticleEnd::Deactivate);
    waiting->SetEnd(ParticleEnd::Destroy);
    Frames(6);
    EXPECT_TRUE(destroyed && off->Object().IsActive());
    Frames(3);
    EXPECT_FALSE(destroyed);
    EXPECT_FALSE(off->Object().IsActive());
    EXPECT_TRUE(waiting);
    Frames(12);
    EXPECT_FALSE(waiting);
}

TEST_F(Particles, BeginWhereAPictureIsVisibleAndFlyAlikeForTheSameSeed) {
    std::vector<std::uint32_t> pixels(100 * 100);
    for (int y = 0; y < 50; ++y) std::fill_n(pixels.begin() + y * 100 + 50, 50, 0xffffffff);  // the upper right
    const auto sprite = Sprite::Make(std::make_shared<Texture>(100, 100, pixels));
    const auto fly = [&](int frames) {
        Random::Get().Seed(7);
        ParticleSystem& system = Add();
        system.SetShape(sprite);
        system.SetBursts({{0, 50}});
        Frames(frames);
        Dots sketch;
        system.Draw(sketch);
        world.DestroyNow(system.Object());
        return sketch.drawn;
    };
    for (Vec2 corner : fly(1)) EXPECT_TRUE((Box{{-9, -9}, {59, 59}}.Contains(corner))) << corner.x << " " << corner.y;
    EXPECT_EQ(fly(3), fly(3));
}
