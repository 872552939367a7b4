#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/objects/world.h"
#include "engine/base/report.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/ports/ports.h"
#include "engine/reflection/json.h"
#include "engine/reflection/register.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/location_controller.h"
#include "tests/core/failing_disk.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {

// A location of small scenes, written as authors write them.
class ActionsTest : public testing::Test {
protected:
    ActionsTest() {
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
        World::Get().Create("systems").AddComponent<Executor>();
        World::Get().Create("player").AddComponent<PlayerInfo>().LoadPlayer(0);
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        Enter();
    }
    ~ActionsTest() override { SaverAdapter::Restart(); }

    void Enter() {
        _scene = &World::Get().AddScene("rm_hall");
        World::Get().SetActiveScene(*_scene);
        Know({"e1", "e2", "e3", "done"});
    }
    static void Know(const std::vector<std::string>& events) {
        Json::List names(events.begin(), events.end());
        SaverAdapter::CommonPlayerSetString("rm_hall_events", Json(names).ToText());
    }
    static void Mark(const std::string& event, bool isDone = true) {
        PlayerInfo::Instance->SetEventDone(event, "rm_hall", isDone);
    }

    SceneObject& Add(const std::string& json) {
        std::string error;
        const Json object = Json::Parse(json, error);
        EXPECT_EQ(error, "");
        TreeBuilder builder(*_scene, "rm_hall");
        SceneObject& added = builder.Add(object);
        builder.ReadFields();
        return added;
    }
    StepList Steps(const std::string& json) {
        return Add(R"({ "name": "steps", "components": [ { "type": "ClickZone", "_actionSteps": )" + json + "} ] }")
            .Get<ActionList>()
            ->ActionSteps();
    }
    void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.1f) _engine.Frame(0.1f);
    }
    void Wake() { World::Get().Wake(*_scene); }

    Engine _engine;
    FailingDisk _disk;
    Scene* _scene;
};

TEST_F(ActionsTest, ChoosesTheFirstBranchThatHolds) {
    const std::string x = R"({ "WAITFORSECONDS": 1 })";
    struct Case {
        std::string steps;
        std::vector<std::string> done;
        int first;
    };
    const std::string all =
        R"([{ "IF": "e1" }, { "AND": "e2" }, )" + x + R"(, { "ELSEIF": "e3" }, )" + x + R"(, "ELSE", )" + x + "]";
    const Case cases[] = {
        {"[" + x + "]", {}, 0},
        {"[]", {}, -1},
        {all, {"e1", "e2"}, 2},
        {all, {"e1", "e3"}, 4},
        {all, {"e2"}, 6},
        {all, {"e1"}, 6},
        {R"([{ "IF": "e1" }, "ELSE", )" + x + "]", {"e1"}, -1},
        {R"([{ "IF": "e1" }, )" + x + "]", {}, -1},
        {R"([{ "IF": "e1" }, )" + x + R"(, { "IF": "e2" }, )" + x + "]", {"e2"}, 3},
        {R"([{ "IF": "e1" }, )" + x + R"(, "ELSE"])", {}, -1},
        {R"([{ "IF": "e1" }, { "AND": "e2" }])", {"e1", "e2"}, -1},
        {R"([{ "IF": "e1", "location": "rm_cellar" }, )" + x + "]", {"e1"}, -1},
    };
    for (const Case& c : cases) {
        for (const char* event : {"e1", "e2", "e3"}) Mark(event, false);
        for (const std::string& event : c.done) Mark(event);
        EXPECT_EQ(Executor::GetIndexOfAvailableStep(Steps(c.steps)), c.first) << c.steps;
    }
}

TEST_F(ActionsTest, RunsInstantStepsInsideTheCall) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    const StepList steps = Steps(R"([{ "PUTONLOCATION": "/key" }, { "SAVEACTION": "done" }])");
    Wake();
    int ends = 0;
    Executor::Execute(steps, nullptr, [&] { ++ends; });
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(key.IsActive());
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
}

TEST_F(ActionsTest, ListsWaitBesideEachOther) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    const StepList slow = Steps(R"([{ "WAITFORSECONDS": 1, "locked": true }, { "PUTONLOCATION": "/key" }])");
    const StepList quick = Steps(R"([{ "WAITFORSECONDS": 0.3 }])");
    Wake();
    std::vector<std::string> ends;
    Executor::Execute(slow, nullptr, [&] { ends.push_back("slow"); });
    Executor::Execute(quick, nullptr, [&] { ends.push_back("quick"); });
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Wait(0.8f);
    EXPECT_THAT(ends, ElementsAre("quick"));
    EXPECT_TRUE(Executor::Instance->IsExecuteInProgress());
    Wait(0.4f);
    EXPECT_THAT(ends, ElementsAre("quick", "slow"));
    EXPECT_TRUE(key.IsActive());
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(ActionsTest, AListOutlivesTheSceneItCameFrom) {
    const StepList steps = Steps(
        R"([{ "WAITFORSECONDS": 0.5 }, { "PUTONLOCATION": "/steps" }, { "SAVEACTION": "done", "location": "rm_hall" }])");
    Wake();
    int ends = 0;
    Executor::Execute(steps, _scene->Roots().front(), [&] { ++ends; });
    const Report::Capture reports;
    World::Get().Unload(*_scene);
    Wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(reports.Count("provide an object to show"), 1);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
}

TEST_F(ActionsTest, AnEnabledEventWaitsForItsConditionSwitchedOff) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    SceneObject& event = Add(R"({ "name": "e2", "tag": "Action", "components": [ { "type": "OnEnableEvent",
        "_actionSteps": [{ "IF": "e1" }, { "PUTONLOCATION": "/key" }, { "SAVEACTION": "e2" }] } ] })");
    Wake();
    EXPECT_FALSE(event.IsActive());
    Mark("e1");
    event.SetActive(true);
    EXPECT_TRUE(event.IsActive());
    EXPECT_TRUE(key.IsActive());

    key.SetActive(false);
    event.SetActive(false);
    event.SetActive(true);
    EXPECT_FALSE(key.IsActive()) << "done for good";
}

TEST_F(ActionsTest, APressThatSavesHappensOnceAndIsShownAgainOnArrival) {
    const std::string scene = R"({ "name": "hall", "components": [
            { "type": "LocationController", "_areaEvents": ["/hall/drawer", "/hall/box"] } ], "children": [
        { "name": "key", "active": false },
        { "name": "drawer", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent", "_actionSteps":
            [{ "PUTONLOCATION": "/hall/key" }, { "SAVEACTION": "drawer" }] } ] },
        { "name": "box", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent", "_actionSteps":
            [{ "SETINPUT": "/hall/drawer", "on": false }] } ] } ] })";
    SaverAdapter::CommonPlayerDeleteKey("rm_hall_events");
    Add(scene);
    Wake();
    const auto press = [](const char* name) {
        SceneObject& object = *World::Get().Find(name);
        Pointer::Get().Send(object, &IPointerDown::OnPointerDown);
        return object.Get<OnClickEvent>()->IsInputActive();
    };
    EXPECT_TRUE(press("box"));
    EXPECT_FALSE(press("drawer"));
    EXPECT_TRUE(World::Get().Find("key"));

    World::Get().Unload(*_scene);
    _scene = &World::Get().AddScene("rm_hall");
    Add(scene);
    Wake();
    EXPECT_TRUE(World::Get().Find("key"));
    EXPECT_FALSE(World::Get().Find("drawer")->Get<OnClickEvent>()->IsInputActive());
    EXPECT_TRUE(World::Get().Find("box")->Get<OnClickEvent>()->IsInputActive());
}

TEST_F(ActionsTest, TellsWhatIsWrongWithAStep) {
    const std::pair<const char*, const char*> cases[] = {
        {R"([{ "PUTONLOCATON": "/key" }])", "'PUTONLOCATON' is no kind of step; did you mean 'PUTONLOCATION'?"},
        {R"([{ "PLAYANIMATION": "/steps", "clp": "opens" }])",
         "_actionSteps[0].clp: PLAYANIMATION knows no such word; did you mean 'clip'?"},
        {R"(["SAVEACTION"])", "a step needs more than that: { \"SAVEACTION\": its event }"},
        {R"([{ "ELSE": "e1" }])", "this step takes no values: write just \"ELSE\""},
        {R"([{ "PUTONLOCATION": "/nothing" }])", "_actionSteps[0].PUTONLOCATION"},
        {R"([3])", "this must be a step like"},
    };
    for (const auto& [steps, complaint] : cases) {
        const Report::Capture reports;
        Steps(steps);
        EXPECT_TRUE(reports.Has(complaint)) << complaint << "\n" << testing::PrintToString(reports.Lines());
    }
}

}  // namespace
