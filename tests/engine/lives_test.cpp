#include "engine/objects/world.h"
#include "tests/engine/trace.h"

#include "engine/base/report.h"

#include <gtest/gtest.h>

// The order of births and deaths: everything in the game leans on it.
class Lives : public testing::Test {
protected:
    void SetUp() override { TakeTrace(); }

    SceneObject& Traced(const std::string& name, SceneObject* parent = nullptr) {
        SceneObject& object = world.Create(name, parent);
        object.AddComponent<Tracer>();
        return object;
    }
    SceneObject& SleepingTree() {  // a > b, c
        SceneObject& a = world.Create("a");
        a.SetActive(false);
        a.AddComponent<Tracer>();
        Traced("b", &a);
        Traced("c", &a);
        return a;
    }

    Engine engine;
    World& world = World::Get();
};

TEST_F(Lives, ATreeIsCreatedThenEnabledAndEndsChildrenFirst) {
    SceneObject& a = SleepingTree();
    EXPECT_EQ(TakeTrace(), "");
    a.SetActive(true);
    EXPECT_EQ(TakeTrace(), "a created; b created; c created; a enabled; b enabled; c enabled; ");
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "a started; b started; c started; ");
    a.SetActive(false);
    a.SetActive(true);
    EXPECT_EQ(TakeTrace(), "c disabled; b disabled; a disabled; a enabled; b enabled; c enabled; ");
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "");
    world.Destroy(a);
    EXPECT_EQ(TakeTrace(), "");
    EXPECT_EQ(world.Find("b")->Name(), "b") << "until the end of the frame it is still there";
    engine.Frame(0.1f);
    EXPECT_EQ(TakeTrace(), "c disabled; b disabled; a disabled; c destroyed; b destroyed; a destroyed; ");
}

TEST_F(Lives, ASceneSleepsUntilItIsWoken) {
    Scene& scene = world.AddScene("rm_quay");
    world.Create("a", scene).AddComponent<Tracer>();
    SceneObject& hidden = world.Create("b", scene);
    hidden.AddComponent<Tracer>();
    hidden.SetActive(false);
    EXPECT_EQ(world.Find("a"), nullptr);
    world.Wake(scene);
    EXPECT_EQ(TakeTrace(), "a created; a enabled; ");
    world.Unload(scene);
    EXPECT_EQ(TakeTrace(), "a disabled; a destroyed; ") << "what never was active never ends";
}

TEST_F(Lives, AnObjectMaySwitchItselfOffWhileItWakes) {
    SceneObject& a = SleepingTree();
    a.Get<Tracer>()->onEnabled = [&] { a.SetActive(false); };
    a.SetActive(true);
    EXPECT_EQ(TakeTrace(), "a created; b created; c created; a enabled; a disabled; ");
    a.Get<Tracer>()->onEnabled = {};
    a.SetActive(true);
    EXPECT_EQ(TakeTrace(), "a enabled; b enabled; c enabled; ");
}

TEST_F(Lives, AnObjectMayDestroyItselfOnTheSpot) {
    SceneObject& a = SleepingTree();
    const Ref<SceneObject> b = a.FindChild("b");
    a.FindChild("b")->Get<Tracer>()->onCreated = [&] { world.DestroyNow(*b); };
    a.SetActive(true);
    EXPECT_EQ(TakeTrace(), "a created; b created; b destroyed; c created; a enabled; c enabled; ");
    EXPECT_FALSE(b);
    EXPECT_TRUE(b == nullptr);
    EXPECT_EQ(a.Children().size(), 1u);
}

TEST_F(Lives, KeptObjectsOutliveTheirScene) {
    Scene& scene = world.AddScene("first");
    world.Wake(scene);
    SceneObject& root = world.Create("root", scene);
    const Ref<SceneObject> child = world.Create("child", &root);
    const Ref<SceneObject> other = world.Create("other", scene);
    world.KeepAlive(*child);
    world.Unload(scene);
    EXPECT_TRUE(child);
    EXPECT_FALSE(other);
}

TEST_F(Lives, ASceneMayBeUnloadedByWhatGoesWithIt) {
    Scene& scene = world.AddScene("rm_quay");
    world.Wake(scene);
    world.Create("a", scene).AddComponent<Tracer>().onDisabled = [&] { world.Unload(scene); };
    world.Unload(scene);
    EXPECT_EQ(world.FindScene("rm_quay"), nullptr);
}

TEST_F(Lives, AFailingComponentIsReportedAndTheOthersLiveOn) {
    Report::Capture reports;
    SceneObject& a = SleepingTree();
    a.Get<Tracer>()->onCreated = [] { throw std::runtime_error("no lamp oil"); };
    a.SetActive(true);
    EXPECT_TRUE(reports.Has("a failed while being created: no lamp oil"));
    EXPECT_EQ(TakeTrace(), "a created; b created; c created; a enabled; b enabled; c enabled; ");
}

TEST_F(Lives, ReferencesToInterfacesEndWithTheirComponent) {
    struct Speaks {
        virtual ~Speaks() = default;
    };
    class Parrot : public Component, public Speaks {};
    SceneObject& object = world.Create("parrot");
    const Ref<Speaks> parrot = &object.AddComponent<Parrot>();
    EXPECT_EQ(object.Get<Speaks>(), parrot.Get());
    world.DestroyNow(*object.Get<Parrot>());
    EXPECT_FALSE(parrot);
    EXPECT_EQ(object.Get<Speaks>(), nullptr);
}

TEST_F(Lives, PlacesFollowTheTree) {
    SceneObject& parent = world.Create("parent");
    SceneObject& child = world.Create("child", &parent);
    parent.SetLocalPosition({100, 0, 5});
    parent.SetLocalAngle(90);
    parent.SetLocalScale({2, 2, 0});
    child.SetLocalPosition({10, 0, 3});
    EXPECT_NEAR(child.Position().x, 100, 1e-4f);
    EXPECT_NEAR(child.Position().y, 20, 1e-4f);
    EXPECT_EQ(child.Position().z, 5) << "a flat parent has no depth";
    child.SetParent(nullptr);
    EXPECT_NEAR(child.LocalPosition().y, 20, 1e-4f);
    EXPECT_EQ(child.LocalAngle(), 90);
    child.SetParent(&parent, Keep::LocalPlace);
    EXPECT_EQ(child.LocalAngle(), 90);
    EXPECT_EQ(child.Angle(), 180);

    for (const auto& [set, read] : {std::pair{-90.f, 270.f}, {360.f, 0.f}, {725.f, 5.f}, {0.1f, 0.1f}, {-1e-9f, 0.f}}) {
        child.SetLocalAngle(set);
        EXPECT_EQ(child.LocalAngle(), read);
    }
}
