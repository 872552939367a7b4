#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/reflection/asset_key.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"

#include <gtest/gtest.h>

namespace {

enum class Mood { Calm, Cross = 5 };
BOOST_DESCRIBE_ENUM(Mood, Calm, Cross)

struct Slot {
    int number = 7;
    Vec2 place;
    std::vector<std::vector<int>> rows;
    std::optional<float> limit;
};
BOOST_DESCRIBE_STRUCT(Slot, (), (number, place, rows, limit))

struct Pile {  // nothing but a list
    std::vector<int> plates;
};
BOOST_DESCRIBE_STRUCT(Pile, (), (plates))

struct Effect : Record {
    BOOST_DESCRIBE_CLASS(Effect, (), (), (), ())
};
struct Fade : Effect {
    float time = 0.5f;
    BOOST_DESCRIBE_CLASS(Fade, (Effect), (time), (), ())
};
REGISTER_RECORD(Fade);

class Shelf : public Component {
    BOOST_DESCRIBE_CLASS(Shelf, (Component), (), (), (_name, _isOpen, _flags))
public:
    std::string _name = "oak";
    bool _isOpen = false;
    std::vector<bool> _flags;
};

class Cabinet : public Shelf {
    BOOST_DESCRIBE_CLASS(Cabinet, (Shelf), (), (),
                         (_mood, _slots, _tint, _effects, _neighbor, _door, _count, _spare, _columns, _piles, _poster))
public:
    Mood _mood = Mood::Calm;
    std::vector<Slot> _slots;
    Color _tint;
    std::vector<std::unique_ptr<Effect>> _effects;
    Ref<Shelf> _neighbor;
    Ref<SceneObject> _door;
    std::map<Mood, int> _count;
    std::array<int, 2> _spare{};
    AtLeastOne _columns = 3;
    std::vector<Pile> _piles;
    AssetKey _poster;
};
class Bell : public Component {
    BOOST_DESCRIBE_CLASS(Bell, (Component), (Ring, Take, Tune, Say, Wait), (), (_onRing, _onTurn))
public:
    void Ring() { heard += "ring "; }
    void Take(SceneObject* object) { heard += (object ? object->Name() : "none") + " "; }
    void Tune(float pitch) { heard += std::to_string(static_cast<int>(pitch * 10)) + " "; }
    void Say(const std::string& word) const { heard += word + " "; }
    void Wait(std::function<void()> onEnd) { heard += onEnd ? "" : "waited "; }

    static inline std::string heard;
    BoundEvent<> _onRing;
    BoundEvent<float> _onTurn;
};
REGISTER_COMPONENT(Bell);
REGISTER_COMPONENT(Shelf);
REGISTER_COMPONENT(Cabinet);

// Fields of every kind, as scenes set them.
class Reflection : public testing::Test {
protected:
    SceneObject& Build(const std::string& text) {
        std::string error;
        _json.push_back(std::make_unique<Json>(Json::Parse(text, error)));
        EXPECT_EQ(error, "");
        TreeBuilder builder(World::Get().AddScene("room"), "room.json");
        SceneObject& object = builder.Add(*_json.back());
        builder.ReadFields();
        return object;
    }

    Engine engine;
    std::vector<std::unique_ptr<Json>> _json;
};

TEST_F(Reflection, ReadsEveryKindOfField) {
    const Report::Capture reports;
    const SceneObject& room = Build(R"({"name": "room", "at": [1, 2], "scale": 2, "children": [
        {"name": "left", "components": [{"type": "Cabinet", "_name": "ash", "_isOpen": true, "_flags": [true, false],
            "_mood": "Cross", "_tint": "#ff000080", "_neighbor": "../right", "_door": "/room/right/door[1]",
            "_slots": [{"number": 1, "place": [3, 4], "rows": [[1, 2], {"_list": [3]}], "limit": 2}, {"place": {"y": 1}}],
            "_effects": [{"type": "Fade", "time": 2}], "_count": {"Calm": 3}, "_spare": [8, 9]}]},
        {"name": "right", "components": [{"type": "Shelf"}], "children": [{"name": "door"}, {"name": "door"}]}]})");
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
    const Cabinet& cabinet = *room.FindChild("left")->Get<Cabinet>();
    EXPECT_EQ(cabinet._name, "ash");
    EXPECT_TRUE(cabinet._isOpen);
    EXPECT_EQ(cabinet._flags, (std::vector<bool>{true, false}));
    EXPECT_EQ(cabinet._mood, Mood::Cross);
    EXPECT_NEAR(cabinet._tint.a, 0.5f, 0.01f);
    ASSERT_EQ(cabinet._slots.size(), 2u);
    EXPECT_EQ(cabinet._slots[0].rows, (std::vector<std::vector<int>>{{1, 2}, {3}}));
    EXPECT_EQ(cabinet._slots[0].limit, 2.0f);
    EXPECT_EQ(cabinet._slots[1].number, 7);
    EXPECT_EQ(cabinet._slots[1].place, (Vec2{0, 1}));
    EXPECT_EQ(dynamic_cast<Fade&>(*cabinet._effects.at(0)).time, 2);
    EXPECT_EQ(cabinet._neighbor, room.FindChild("right")->Get<Shelf>());
    EXPECT_EQ(cabinet._door, room.FindChild("right")->Children()[1]);
    EXPECT_EQ(cabinet._count.at(Mood::Calm), 3);
    EXPECT_EQ(cabinet._spare, (std::array<int, 2>{8, 9}));
}

TEST_F(Reflection, AnObjectMayBeNamedByWhatItHas) {
    const Report::Capture reports;
    const SceneObject& room = Build(R"({"name": "room", "components": [{"type": "Cabinet", "_door": "shelf:Shelf"}],
        "children": [{"name": "shelf", "components": [{"type": "Shelf"}]}]})");
    EXPECT_EQ(room.Get<Cabinet>()->_door, room.FindChild("shelf"));
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
}

TEST_F(Reflection, WhatIsNothingButAListMayBeWrittenAsOne) {
    const Report::Capture reports;
    const SceneObject& room = Build(R"({"name": "room", "components": [{"type": "Cabinet",
        "_piles": [{"plates": [1, 2]}, [[1, 2]], [1, 2], [3], []]}]})");
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
    std::vector<std::vector<int>> piles;
    for (const Pile& pile : room.Get<Cabinet>()->_piles) piles.push_back(pile.plates);
    EXPECT_EQ(piles, (std::vector<std::vector<int>>{{1, 2}, {1, 2}, {1, 2}, {3}, {}}));
}

TEST_F(Reflection, WhatIsDividedByIsNeverZero) {
    const Report::Capture reports;
    const auto columns = [&](const std::string& number) {
        return int(Build(R"({"name": "room", "components": [{"type": "Cabinet", "_columns": )" + number + "}]}")
                       .Get<Cabinet>()
                       ->_columns);
    };
    EXPECT_EQ(columns("5"), 5);
    EXPECT_TRUE(reports.Lines().empty());
    EXPECT_EQ(columns("0"), 3);
    EXPECT_TRUE(reports.Has("_columns") && reports.Has("1 or more"));
}

TEST_F(Reflection, WhatIsLoadedOnlyLaterIsMissedAtOnce) {
    const Report::Capture reports;
    for (const std::string poster : {"art/map/background", "art/map/backgruond"}) {
        EXPECT_TRUE(reports.Lines().empty());
        const SceneObject& room =
            Build(R"({"name": "room", "components": [{"type": "Cabinet", "_poster": ")" + poster + "\"}]}");
        EXPECT_EQ(room.Get<Cabinet>()->_poster, poster);
    }
    EXPECT_TRUE(reports.Has("_poster: there is no 'art/map/backgruond'"));
}

TEST_F(Reflection, BoundEventsCallWhatTheSceneSays) {
    const Report::Capture reports;
    const SceneObject& room = Build(R"({"name": "room", "children": [{"name": "door", "active": false}], "components": [
        {"type": "Bell", "_onTurn": [{"method": "Tune"}, {"method": "Tune", "argument": 2}, {"method": "Ring"}],
         "_onRing": [{"target": "door", "method": "SetActive", "argument": true}, {"method": "Say", "argument": "hm"},
                     {"target": "/room:Bell", "method": "Take", "argument": "door"}, {"method": "Wait"}]}]})");
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
    Bell& bell = *room.Get<Bell>();
    bell._onRing.Add(&bell, &Bell::Ring);
    Bell::heard.clear();
    bell._onRing();
    EXPECT_EQ(Bell::heard, "hm door waited ring ");
    EXPECT_TRUE(room.FindChild("door")->IsActive());
    EXPECT_EQ(bell._onRing.Calls()[0].Object(), room.FindChild("door"));

    Bell::heard.clear();
    bell._onRing.Clear();
    World::Get().DestroyNow(*room.FindChild("door"));
    bell._onRing();
    bell._onTurn(0.5f);
    EXPECT_EQ(Bell::heard, "hm none waited 5 20 ring ");
}

}  // namespace
