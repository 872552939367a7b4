#include "engine/assets/assets.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/drawing/texture.h"
#include "engine/engine.h"
#include "engine/input/pointer.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"

#include <gtest/gtest.h>

namespace {

class Lamp : public Component {
    BOOST_DESCRIBE_CLASS(Lamp, (Component), (Light), (), (_power, _switch, _others, _onLit, _wire, _pattern, _items))
public:
    void Light(int power) {
        _power = power;
        _onLit();
    }
    int _power = 1;
    Ref<SceneObject> _switch;
    std::vector<Ref<Lamp>> _others;
    BoundEvent<> _onLit;
    std::optional<std::vector<int>> _wire;
    Ref<SceneObject> _pattern;
    std::vector<Asset<Record>> _items;
    int awakePower = 0;

protected:
    void OnCreated() override { awakePower = _power; }
};
REGISTER_COMPONENT(Lamp);

namespace Cellar {
class Door : public Component {
    BOOST_DESCRIBE_CLASS(Door, (Component), (), (), (_steps, _bolt))
public:
    int _steps = 0, _bolt = 0;
};
REGISTER_COMPONENT(Door);
}  // namespace Cellar

namespace Attic {
class Door : public Component {
    BOOST_DESCRIBE_CLASS(Door, (Component), (), (), (_steps, _ladder))
public:
    int _steps = 0, _ladder = 0;
};
REGISTER_COMPONENT(Door);
}  // namespace Attic

struct Item : Record {
    BOOST_DESCRIBE_CLASS(Item, (), (weight), (), ())
    int weight = 1;
};
REGISTER_RECORD(Item);

// Scenes, prefabs and records in a content folder of their own.
class Content : public testing::Test {
protected:
    Content() { Assets::Get().AddRoot(_folder); }
    ~Content() override { std::filesystem::remove_all(_folder); }

    void Write(const std::string& file, const std::string& text) { files::Write(_folder / file, text); }
    SceneObject* Load(const std::string& scene) {
        Scene* loaded = Scenes::Get().Load(scene);
        return loaded && !loaded->Roots().empty() ? loaded->Roots()[0] : nullptr;
    }

    std::filesystem::path _folder = std::filesystem::temp_directory_path() / ("content" + std::to_string(getpid()));
    Engine engine;
    Report::Capture reports;
};

using Lines = std::vector<std::string>;

TEST_F(Content, PrefabsAreChangedByWhoUsesThem) {
    Write("prefabs/lamps/lamp.json", R"({"name": "lamp", "tag": "Light", "components": [{"type": "Lamp", "_power": 5,
        "_switch": "/base/switch"}], "children": [{"name": "base", "children": [{"name": "switch"}]}]})");
    Write("scenes/rm_hall.json", R"([{"name": "hall", "children": [
        {"prefab": "lamps/lamp"},
        {"name": "big", "prefab": "lamps/lamp", "at": [5, 0], "components": [{"type": "Lamp", "_power": 9},
            {"type": "Lamp", "_pattern": "prefab:lamps/lamp"}],
         "overrides": {"base/switch": {"active": false}}}]}])");
    SceneObject& hall = *Load("RM_Hall");
    EXPECT_EQ(reports.Lines(), Lines());
    const SceneObject &lamp = *hall.FindChild("lamp"), &big = *hall.FindChild("big");
    EXPECT_EQ(lamp.Get<Lamp>()->awakePower, 5);
    EXPECT_EQ(lamp.Get<Lamp>()->_switch, lamp.FindChild("base/switch"));
    EXPECT_EQ(big.Tag(), "Light");
    EXPECT_EQ(big.GetAll<Lamp>().size(), 2u);
    EXPECT_EQ(big.Get<Lamp>()->_power, 9);
    EXPECT_EQ(big.Get<Lamp>()->_switch, big.FindChild("base/switch"));
    EXPECT_FALSE(big.FindChild("base/switch")->IsActive());

    SceneObject& copy = Instantiate(*big.GetAll<Lamp>()[1]->_pattern, &hall, {7, 8});
    EXPECT_EQ(copy.Get<Lamp>()->awakePower, 5);
    EXPECT_EQ(copy.Get<Lamp>()->_switch, copy.FindChild("base/switch"));
    EXPECT_EQ(copy.Position(), Vec3(7, 8));
}

TEST_F(Content, NamesWhatIsMissingFromAnInstallation) {
    Write("items/inv_oil.json", "{}");
    Write("list", "art/quay/card.svg\nitems/inv_key.json\nitems/inv_oil.json\n");
    EXPECT_EQ(Folders::Missing(_folder / "list", _folder), Lines{"items/inv_key.json"});
}

TEST_F(Content, WhatIsAlikeIsSaidOnce) {
    Write("prefabs/frame.json", R"({"name": "frame", "components": [{"type": "Lamp", "_others": ["lamp_*/bulb"],
        "_switch": "way_out_of_{scene}"}], "children": [{"name": "way_out_of_{scene}"},
        {"name": "lamp_2", "children": [{"name": "bulb", "components": [{"type": "Lamp"}]}]},
        {"name": "lamp_1", "children": [{"name": "bulb", "components": [{"type": "Lamp"}]}]}]})");
    Write("scenes/hall.json", R"({"prefab": "frame"})");
    const SceneObject& frame = *Load("hall");
    EXPECT_EQ(reports.Lines(), Lines());
    const Lamp& lamp = *frame.Get<Lamp>();
    EXPECT_EQ(lamp._switch, frame.FindChild("way_out_of_hall"));
    ASSERT_EQ(lamp._others.size(), 2u);
    EXPECT_EQ(lamp._others[0], frame.FindChild("lamp_2/bulb")->Get<Lamp>());
}

TEST_F(Content, CopiesPointIntoThemselvesAndStayAsleep) {
    Write("scenes/hall.json", R"({"name": "hall", "children": [{"name": "outer", "components": [{"type": "Lamp"}]},
        {"name": "pair", "active": false, "components": [{"type": "Lamp", "_others": ["left", "../outer"],
            "_onLit": [{"target": "left", "method": "Light", "argument": 3}], "_wire": [1, 2]}],
         "children": [{"name": "left", "components": [{"type": "Lamp"}]}]}]})");
    SceneObject& hall = *Load("hall");
    Lamp& original = *hall.FindChild("pair")->Get<Lamp>();
    original._power = 4;
    Lamp& copy = Instantiate(original, &hall);
    Lamp& left = *copy.Object().FindChild("left")->Get<Lamp>();
    EXPECT_EQ(reports.Lines(), Lines());
    EXPECT_FALSE(copy.Object().IsActive());
    EXPECT_EQ(copy._power, 4);
    EXPECT_EQ(copy._wire, (std::vector<int>{1, 2}));
    EXPECT_EQ(copy._others[0], &left);
    EXPECT_EQ(copy._others[1], hall.FindChild("outer")->Get<Lamp>());
    copy._onLit();
    EXPECT_EQ(left._power, 3);
    EXPECT_EQ(original._others[0]->_power, 1);

    original.Object().AddComponent<CanvasGroup>();
    const SceneObject& looks = Instantiate(original.Object(), &hall, Copied::OnlyLooks);
    EXPECT_EQ(looks.Components().size(), 1u);
    EXPECT_NE(looks.Get<CanvasGroup>(), nullptr);
}

// A light was left as it was, a lid is meant to lie over the bell.
TEST_F(Content, APictureThatASceneCallsARaycastTargetCoversWhatLiesBelowItOnABoard) {
    Write("prefabs/light.json", R"({"name": "light", "components": [{"type": "UiRect"}, {"type": "Image"}]})");
    Write("scenes/hall.json", R"({"name": "hall", "components": [{"type": "PressedThrough"}], "children": [
        {"name": "bell", "components": [{"type": "UiRect"}, {"type": "Image"}, {"type": "Button"}]},
        {"prefab": "light"},
        {"prefab": "light", "name": "lid", "active": false, "components": [{"type": "Image", "_isRaycastTarget": true}]}]})");
    SceneObject& hall = *Load("hall");
    EXPECT_EQ(reports.Lines(), Lines());
    const SceneObject* bell = hall.FindChild("bell");
    EXPECT_EQ(Pointer::Get().HitAt({}), bell);

    SceneObject& lid = Instantiate(*hall.FindChild("lid"), &hall);
    lid.SetActive(true);
    EXPECT_EQ(Pointer::Get().HitAt({}), &lid);
    lid.Get<Image>()->SetRaycastTarget(false);
    EXPECT_EQ(Pointer::Get().HitAt({}), bell);
    lid.Get<Image>()->SetRaycastTarget(true);
    EXPECT_EQ(Pointer::Get().HitAt({}), &lid);
}

TEST_F(Content, AGridIsFilledWithWhatIsAlike) {
    Write("prefabs/lamp.json", R"({"name": "lamp", "components": [{"type": "Lamp", "_power": 5}]})");
    Write("scenes/hall.json", R"([{"name": "hall", "children": [
        {"grid": [3, 2], "step": [10, 20], "at": [100, 0], "names": "lamp_1", "prefab": "lamp",
         "components": [{"type": "Lamp", "_switch": "../lamp_6"}]},
        {"grid": [2, 2], "step": [1, 1], "names": "a1"}]}])");
    SceneObject& hall = *Load("hall");
    EXPECT_EQ(reports.Lines(), Lines());
    ASSERT_EQ(hall.Children().size(), 10u);
    EXPECT_EQ(hall.FindChild("lamp_1")->LocalPosition(), Vec3(90, 10));
    EXPECT_EQ(hall.FindChild("lamp_6")->LocalPosition(), Vec3(110, -10));
    EXPECT_EQ(hall.FindChild("lamp_2")->Get<Lamp>()->_power, 5);
    EXPECT_EQ(hall.FindChild("lamp_2")->Get<Lamp>()->_switch, hall.FindChild("lamp_6"));
    EXPECT_EQ(hall.FindChild("b1")->LocalPosition(), Vec3(0.5f, 0.5f));
}

TEST_F(Content, ATypeIsFoundWhateverItsNamespace) {
    Write("scenes/hall.json", R"([{"name": "hall", "components": [{"type": "House::Lamps::Lamp", "_power": 7}]}])");
    EXPECT_EQ(Load("hall")->Need<Lamp>()._power, 7);
    EXPECT_EQ(reports.Lines(), Lines());
}

TEST_F(Content, OfSeveralTypesOfANameTheOneIsMeantThatHasTheFields) {
    Write("scenes/hall.json", R"([{"name": "hall", "components": [{"type": "Door", "_steps": 3, "_ladder": 4},
        {"type": "Cellar.Door", "_bolt": 5}, {"type": "Door", "_steps": 6}]}])");
    const SceneObject& hall = *Load("hall");
    EXPECT_EQ(hall.Need<Attic::Door>()._ladder, 4);
    EXPECT_EQ(hall.Need<Cellar::Door>()._bolt, 5);
    ASSERT_EQ(reports.Lines().size(), 1u);
    EXPECT_NE(reports.Lines()[0].find("'Door' could be Attic::Door or Cellar::Door"), std::string::npos);
}

TEST_F(Content, EveryFaultIsToldOnceWithItsPlace) {
    struct Case {
        const char *object, *told;
    };
    const Case cases[] = {
        {R"("children": [{"name": "a", "tga": "x"}])", "room/a: tga: objects have no such member; did you mean 'tag'?"},
        {R"("components": [{"type": "Lmap"}])", "'Lmap' is no known type; did you mean 'Lamp'?"},
        {R"("components": [{"type": "Lamp", "_pwer": 1}])",
         "Lamp._pwer: there is no such field; did you mean '_power'?"},
        {R"("components": [{"type": "Lamp", "_power": "much"}])",
         "Lamp._power: this must be a whole number, not the text 'much'"},
        {R"("components": [{"type": "Lamp", "_power": 5000000000}])", "Lamp._power: 5000000000 is too large"},
        {R"("components": [{"type": "Lamp", "_switch": "../gone"}])", "Lamp._switch: nothing lies at '../gone'"},
        {R"("components": [{"type": "Lamp", "_others": ["."], "_others": ["a"]}], "children": [{"name": "a"}])",
         "Lamp._others[0]: 'a' has no such Lamp"},
        {R"("components": [{"type": "Lamp", "_onLit": [{"method": "Lihgt", "argument": 1}]}])",
         "Lamp._onLit[0].method: this object has no method 'Lihgt'; did you mean 'Light'?"},
        {R"("components": [{"type": "Lamp", "_onLit": [{"method": "Light"}]}])", "'Light' needs an \"argument\""},
        {R"("components": [{"type": "Lamp", "_items": ["items/none"]}])", "Lamp._items[0]: there is no 'items/none'"},
        {R"("components": [{"type": "Lamp", "_items": ["items/bad"]}])", "Lamp._items[0]: "},
        {R"("prefab": "none")", "prefab: there is no 'prefabs/none'"},
        {R"("prefab": "endless")", "'endless' holds itself"},
        {R"("at": "here")", "room: at: this must be"},
        {R"("children": [{"grid": [1000000, 2], "step": [1, 1]}])", "a grid has columns and rows, at most 100 of each"},
        {R"("scale": 1, "children": 5)", "room: children: this must be a list"},
    };
    Write("items/bad.json", R"({"type": "Item", "weight")");
    Write("prefabs/endless.json", R"({"children": [{"prefab": "endless"}]})");
    for (int number = 0; const Case& wrong : cases) {
        const std::string name = "wrong" + std::to_string(number++);
        Write("scenes/" + name + ".json", R"({"name": "room", )" + std::string(wrong.object) + "}");
        const Report::Capture told;
        EXPECT_NE(Load(name), nullptr) << wrong.object;
        EXPECT_EQ(told.Lines().size(), 1u) << wrong.object << testing::PrintToString(told.Lines());
        EXPECT_TRUE(told.Has(wrong.told)) << testing::PrintToString(told.Lines());
        EXPECT_TRUE(told.Has("scenes/" + name + ".json: ") || told.Has("prefabs/endless.json: ")) << wrong.object;
    }
}

TEST_F(Content, ScenesThatCannotBeReadAreTold) {
    Write("scenes/cut.json", "[{\"name\": \"a\",\n  \"at\": [1, ");
    EXPECT_EQ(Load("cut"), nullptr);
    EXPECT_TRUE(reports.Has("cut.json: line 2, column 13: the text ends too early")) << reports.Lines()[0];
    EXPECT_EQ(Load("cutt"), nullptr);
    EXPECT_TRUE(reports.Has("There is no scene 'cutt'; did you mean 'cut'?"));
}

TEST_F(Content, AHeldSceneSleepsUntilItIsActivated) {
    Write("scenes/hall.json", R"([{"name": "hall", "components": [{"type": "Lamp"}]}])");
    auto loading = Scenes::Get().LoadInBackground("hall");
    EXPECT_FALSE(loading->IsReady());
    EXPECT_EQ(Scenes::Get().LoadInBackground("Hall"), loading) << "it is on its way";
    for (int frame = 0; frame < 3; ++frame) engine.Frame(0.1f);
    EXPECT_TRUE(loading->IsReady());
    EXPECT_LT(loading->Progress(), 1);
    EXPECT_EQ(World::Get().Find("hall"), nullptr);
    Lamp& lamp = *loading->Activate()->Roots()[0]->Get<Lamp>();
    EXPECT_EQ(lamp.awakePower, 1);
    EXPECT_EQ(loading->Progress(), 1);

    loading = Scenes::Get().LoadInBackground("hall");
    engine.Frame(0.1f);
    engine.Frame(0.1f);
    loading.reset();
    EXPECT_EQ(World::Get().Scenes().size(), 1u);
}

TEST_F(Content, ALargePrefabIsPreparedBesideTheGame) {
    std::string children;
    for (int i = 0; i < 120; ++i) children += R"({"components": [{"type": "Lamp", "_power": 7}]},)";
    Write("prefabs/street.json", R"({"name": "street", "children": [)" + children + R"({"name": "end"}]})");
    const auto prepare = [] { return Prefabs::Get().Prepare("street"); };
    Lamp& host = World::Get().Create("host").AddComponent<Lamp>();
    host.StartRoutine(prepare());
    engine.Frame(0.1f);
    engine.Frame(0.1f);
    host.StopAllRoutines();
    EXPECT_TRUE(World::Get().Workshop().Roots().empty()) << "given up half built";

    host.StartRoutine(prepare());
    for (int frame = 0; frame < 6; ++frame) engine.Frame(0.1f);
    ASSERT_EQ(World::Get().Workshop().Roots().size(), 1u);
    const SceneObject* street = Prefabs::Get().Find("street");
    EXPECT_EQ(street, World::Get().Workshop().Roots()[0]);
    EXPECT_EQ(street->Children()[119]->Get<Lamp>()->_power, 7);
}

TEST_F(Content, WhatNobodyUsesIsForgottenOnceMemoryIsShort) {
    Write("goods/key.json", R"({"type": "Item", "weight": 3})");
    Write("goods/bag.json", R"({"type": "Item", "weight": 1})");
    const Texture picture(8, 8);
    const Asset<Item> bag = Assets::Get().Load<Item>("goods/bag");
    const auto weights = [&](const char* written) {
        Assets::Get().Load<Item>("goods/key");
        for (const char* item : {"key", "bag"})
            Write(std::string("goods/") + item + ".json",
                  std::string(R"({"type": "Item", "weight": )") + written + "}");
        for (int frame = 0; frame < 70; ++frame) engine.Frame(0.1f);  // what was asked for just now stays
        Assets::Get().ReleaseUnused();
        for (int frame = 0; frame < 5; ++frame) engine.Frame(0.1f);
        return std::pair(Assets::Get().Load<Item>("goods/key")->weight, Assets::Get().Load<Item>("goods/bag")->weight);
    };
    EXPECT_EQ(weights("4"), std::pair(3, 1)) << "there is room for both";
    Assets::Get().SetMemoryLimit(0);
    EXPECT_EQ(weights("5"), std::pair(5, 1)) << "the bag is held";

    Write("goods/key.json", R"({"type": "Item", "weight": 6})");
    Assets::Get().ReleaseUnused();
    engine.Frame(0.1f);
    EXPECT_EQ(Assets::Get().Load<Item>("goods/key")->weight, 5) << "it was asked for just now";
    for (int frame = 0; frame < 70; ++frame) engine.Frame(0.1f);
    EXPECT_EQ(Assets::Get().Load<Item>("goods/key")->weight, 6) << "it has waited long enough";
}

TEST(Assets, EndWhileOneThingStillLeadsToTheNext) {
    std::function<void()> goOn = [&goOn] { Assets::Get().DoInBackground(goOn); };
    for (int i = 0; i < 40; ++i) {
        Engine engine;
        for (int chain = 0; chain < 6; ++chain) goOn();
    }
}

TEST_F(Content, RecordsAndTextsComeFromTheCatalogue) {
    Write("goods/key.json", R"({"type": "Item", "weight": 3})");
    Write("goods/bag.json", R"({"type": "Item"})");
    Write("labels.json", R"({"heavy": ["goods/key"]})");
    Write("strings/en/menu.json", R"({"play": "Play"})");
    const auto loading = Assets::Get().LoadInBackground<Item>("goods/key");
    engine.Frame(0.1f);
    EXPECT_TRUE(loading.IsDone());
    const Asset<Item> key = Assets::Get().Load<Item>("goods/key");
    EXPECT_EQ(key->weight, 3);
    EXPECT_EQ(key->FileName(), "key");
    EXPECT_EQ(Assets::Get().KeyOf(key.get()), "goods/key");
    EXPECT_EQ(Assets::Get().KeysOf("goods"), (Lines{"goods/bag", "goods/key"}));
    EXPECT_EQ(Assets::Get().KeysOf("heavy"), Lines{"goods/key"});
    EXPECT_EQ(*Strings::Get().Find("menu", "play"), "Play");
    EXPECT_FALSE(Strings::Get().Has("menu", "quit"));
    EXPECT_EQ(reports.Lines(), Lines());
    EXPECT_EQ(Assets::Get().Load<Record>("../secret"), nullptr);
}

// ---- saved records

enum class Side { Left = 1, Right };
BOOST_DESCRIBE_ENUM(Side, Left, Right)

struct Saved {
    float time = 1;
    int steps = -3;
    Side side = Side::Right;
    std::map<Side, std::vector<bool>> open;
    std::string nested = "{\"a\":1}";
    std::vector<std::vector<double>> points;
};
BOOST_DESCRIBE_STRUCT(Saved, (), (time, steps, side, open, nested, points))

TEST(SavedRecords, ComeBackAsTheyWere) {
    Saved saved;
    saved.time = 0.1f;
    saved.open[Side::Left] = {true, false};
    saved.points = {{0.5, 1, 1e20}};
    const std::string text =
        R"({"time":0.1,"steps":-3,"side":2,"open":{"Left":[true,false]},"nested":"{\"a\":1}","points":[[0.5,1.0,1e+20]]})";
    EXPECT_EQ(ToJson(saved), text);
    Saved read;
    EXPECT_EQ(FromJson(text, read), Lines());
    EXPECT_EQ(ToJson(read), text);
}

TEST(SavedRecords, KeepWhatATextDoesNotFit) {
    Saved read;
    EXPECT_EQ(FromJson(R"({"surplus": 1, "time": null, "steps": 7, "points": [[1], "x"]})", read),
              (Lines{"time: this must be a number, not nothing", "points[1]: this must be a list, not the text 'x'"}));
    EXPECT_EQ(read.steps, 7);
    EXPECT_EQ(read.time, 1);
    EXPECT_EQ(FromJson("{\"steps\": 8,", read).size(), 1u);
    EXPECT_EQ(read.steps, 7);
}

}  // namespace
