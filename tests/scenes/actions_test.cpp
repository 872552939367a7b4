#include "core/scene_transition.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "hints/action_priority_comparator.h"
#include "hints/hint_controller.h"
#include "scenes/actions/late_steps.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/actions/on_timer_event.h"
#include "scenes/location_controller.h"
#include "scenes/zz_controller.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;

namespace {

class ActionsTest : public AuthoredPlace {
protected:
    ActionsTest() { Know({"e1", "e2", "e3", "done"}); }
    static void Know(const std::vector<std::string>& events) {
        Json::List names(events.begin(), events.end());
        SaverAdapter::CommonPlayerSetString("rm_hall_events", Json(names).ToText());
    }
    static void Mark(const std::string& event, bool isDone = true) {
        PlayerInfo::Instance->SetEventDone(event, "rm_hall", isDone);
    }
    StepList Steps(const std::string& json) {
        return Add(R"({ "name": "steps", "components": [ { "type": "ClickZone", "_actionSteps": )" + json + "} ] }")
            .Get<ActionList>()
            ->ActionSteps();
    }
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

TEST_F(ActionsTest, IsToldOfOnceForEachPress) {
    const StepList steps = Steps(R"([{ "SAVEACTION": "done" }])");
    SceneObject& bell = Add(R"({ "name": "clk_bell" })");
    Wake();
    std::string told;
    const auto begun = PlayerInfo::Instance->OnEventChanged.Listen([&](const std::string& e) { told += e + " "; });
    const auto saved = PlayerInfo::Instance->OnEventSaved.Listen([&](const std::string& e) { told += e + "! "; });
    Executor::Execute(steps, bell, {});
    EXPECT_EQ(told, "clk_bell done! ");
}

TEST_F(ActionsTest, RunsInstantStepsInsideTheCall) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    StepList steps = Steps(R"([{ "PUTONLOCATION": "/key" }, { "SAVEACTION": "done" }])");
    steps.insert(steps.begin(), 1000, ActionStep(steps.front()));
    Wake();
    int ends = 0;
    Executor::Execute(steps, nullptr, [&] { ++ends; });
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(key.IsActive());
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
}

TEST_F(ActionsTest, ATalkThatCantBeginYetIsNotHintedAt) {
    const SceneObject& mouse = Add(R"({ "name": "clk_mouse", "components": [ { "type": "OnClickEvent", "_actionSteps": [
        { "IF": "e1" }, { "STARTDIALOGUE": "mouse" }, "ELSE", { "SHOWBBT": "hides" } ] } ] })");
    const auto hints = [&] {
        return HintSystem::ActionPriorityComparator::Sorted({Ref<IHintable>(*mouse.Get<OnClickEvent>())});
    };
    EXPECT_TRUE(hints().empty());
    Mark("e1");
    EXPECT_EQ(hints().size(), 1u);
}

TEST_F(ActionsTest, WhatIsTakenByItselfTooEarlyCanStillBeTaken) {
    SceneObject& key = Add(R"({ "name": "key", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent",
        "_actionSteps": [{ "IF": "e1" }, { "SAVEACTION": "done" }, "ELSE", { "WAITFORSECONDS": 0.1 }] },
        { "type": "OnEnableEvent", "_actionSteps": [{ "WAITFORSECONDS": 0.1 }] } ] })");
    const StepList steps = Steps(R"([{ "AUTOGET": "/key" }])");
    Wake();
    for (const bool isReady : {false, true}) {
        Mark("e1", isReady);
        Executor::Execute(steps);
        Wait(0.3f);
        EXPECT_EQ(key.Get<OnClickEvent>()->IsInputActive(), !isReady);
    }
}

TEST_F(ActionsTest, ListsWaitBesideEachOther) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    const StepList slow = Steps(R"([{ "WAITFORSECONDS": 1, "locked": true }, { "PUTONLOCATION": "/key" }])");
    const StepList quick = Steps(R"([{ "WAITFORSECONDS": 0.3, "locked": true }])");
    Wake();
    std::vector<std::string> ends;
    Executor::Execute(slow, nullptr, [&] { ends.push_back("slow"); });
    Executor::Execute(quick, nullptr, [&] { ends.push_back("quick"); });
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Wait(0.8f);
    EXPECT_THAT(ends, ElementsAre("quick"));
    EXPECT_TRUE(Executor::Instance->IsExecuteInProgress());
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "by the slow one alone";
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
    SceneObject& why = Add(R"({ "name": "why", "active": false })");
    SceneObject& other = Add(R"({ "name": "e3", "tag": "Action", "components": [ { "type": "OnEnableEvent",
        "_actionSteps": [{ "IF": "e1" }, { "SAVEACTION": "e3" }, "ELSE", { "PUTONLOCATION": "/why" }] } ] })");
    Wake();
    EXPECT_FALSE(event.IsActive());
    EXPECT_TRUE(why.IsActive());
    EXPECT_FALSE(other.IsActive()) << "also if it has said why";
    Mark("e1");
    event.SetActive(true);
    EXPECT_TRUE(event.IsActive());
    EXPECT_TRUE(key.IsActive());

    key.SetActive(false);
    event.SetActive(false);
    event.SetActive(true);
    EXPECT_FALSE(key.IsActive()) << "done for good";
}

TEST_F(ActionsTest, AnEventIsSwitchedOnOnceWhereverItLies) {
    for (const bool isShut : {false, true}) {
        const std::string zone = isShut ? "shut" : "open";
        Add(R"({ "name": ")" + zone + R"(", "active": )" + (isShut ? "false" : "true") +
            R"(, "children": [ { "name": "early", "active": false, "components": [ { "type": "OnEnableEvent",
                "_actionSteps": [ { "IF": "e1" }, { "SAVEACTION": "e2" }, "ELSE", { "STOPSOUND": "Effects" } ] } ] } ] })");
        Wake();
        auto& event = *Find(zone).Children().front()->Get<OnEnableEvent>();
        int runs = 0;
        const auto run = event.OnEnableEventComplete.Listen([&] { ++runs; });
        event.SwitchOn();
        Wait(0.2f);
        EXPECT_EQ(runs, 1) << zone;
    }
}

// Its conditions may hold by the time the player comes back.
TEST_F(ActionsTest, WhatHappenedInOneWayDoesntHappenInAnother) {
    SaverAdapter::CommonPlayerDeleteKey("rm_hall_events");
    const std::string hall = R"([
        { "name": "gate", "active": false }, { "name": "wall", "active": false }, { "name": "e1", "components": [ { "type": "ActionList" } ] },
        { "name": "told", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
            { "IF": "e1" }, { "PUTONLOCATION": "/gate" }, { "SAVEACTION": "built" },
            "ELSE", { "PUTONLOCATION": "/wall" }, { "SAVEACTION": "walled" } ] } ] },
        { "name": "built", "components": [ { "type": "ActionList" } ] },
        { "name": "walled", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
            { "IF": "e1" }, { "PUTONLOCATION": "/gate" }, { "SAVEACTION": "built" },
            "ELSE", { "PUTONLOCATION": "/wall" }, { "SAVEACTION": "walled" } ] } ] },
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/e1", "/told", "/built", "/walled" ] } ] } ])";
    AddAll(hall);
    Wake();
    EXPECT_TRUE(LateSteps::IsOwed(&Find("told")));
    Find("told").SetActive(true);
    ASSERT_TRUE(PlayerInfo::IsEventDone("rm_hall", "walled"));

    Mark("e1");
    Enter("rm_hall");
    AddAll(hall);
    Wake();
    EXPECT_FALSE(LateSteps::IsOwed(&Find("told")));
    EXPECT_TRUE(Find("wall").IsActive());
    EXPECT_FALSE(Find("gate").IsActive());
}

TEST_F(ActionsTest, AThingThatIsEnabledTooEarlyStaysAndIsAskedAgain) {
    const SceneObject& lamp = Add(R"({ "name": "e2", "tag": "Action", "components": [ { "type": "SpriteRenderer" },
        { "type": "OnEnableEvent", "_actionSteps":
          [{ "IF": "e1" }, { "SAVEACTION": "e2" }, "ELSE", { "WAITFORSECONDS": 0.1 }] } ] })");
    const StepList power = Steps(R"([{ "SAVEACTION": "e1" }])");
    Wake();
    Wait(0.3f);
    EXPECT_TRUE(lamp.IsActive());
    EXPECT_FALSE(lamp.Get<OnEnableEvent>()->IsHintable());
    Executor::Execute(power);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "e2"));
}

TEST_F(ActionsTest, AnEventIsAskedAgainThoughItsTimeComesWhileItStillAnswers) {
    const auto event = [](const std::string& name, const std::string& more) {
        return R"({ "name": ")" + name + R"(", "tag": "Action", "active": false, "components": [ )" + more +
               R"({ "type": "OnEnableEvent", "_actionSteps": [
                 { "IF": "e1" }, { "SAVEACTION": ")" +
               name + R"(" }, "ELSE", { "WAITFORSECONDS": 0.3 } ] } ] })";
    };
    AddAll("[" + event("e2", R"({ "type": "SpriteRenderer" }, )") + "," + event("e3", "") + "]");
    const StepList power =
        Steps(R"([ { "PUTONLOCATION": "/e2" }, { "PUTONLOCATION": "/e3" }, { "SAVEACTION": "e1" } ])");
    Wake();
    Executor::Execute(power);
    Wait(1);
    for (const char* name : {"e2", "e3"}) EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", name)) << name;
}

// Two things are mixed, in any order, and each of them asks for the mixture before it is saved itself.
TEST_F(ActionsTest, AnEnabledEventIsAskedAgainOnceItsListHasSaved) {
    AddAll(R"([ { "name": "done", "tag": "Action", "active": false, "components": [ { "type": "OnEnableEvent",
                  "_actionSteps": [ { "IF": "e1" }, { "AND": "e2" }, { "SAVEACTION": "done" } ] } ] } ])");
    const StepList first = Steps(R"([ { "PUTONLOCATION": "/done" }, { "SAVEACTION": "e1" } ])");
    const StepList second = Steps(R"([ { "PUTONLOCATION": "/done" }, { "SAVEACTION": "e2" } ])");
    Wake();
    Executor::Execute(second);
    Wait(0.2f);
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "done"));
    EXPECT_FALSE(Find("done").IsActive());
    Executor::Execute(first);
    Wait(0.2f);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done"));
}

TEST_F(ActionsTest, APlaceHearsOfWhatIsDoneInSomethingCarried) {
    SaverAdapter::CommonPlayerSetString("inv_box_events", R"(["opened"])");
    Add(R"({ "name": "done", "tag": "Action", "components": [ { "type": "OnEnableEvent",
        "_actionSteps": [ { "IF": "opened", "location": "inv_box" }, { "SAVEACTION": "done" } ] } ] })");
    const StepList here = Steps(R"([ { "SAVEACTION": "e1" } ])");
    const StepList inItem = Steps(R"([ { "SAVEACTION": "opened", "location": "inv_box" } ])");
    Wake();
    Executor::Execute(here);
    Wait(0.2f);
    EXPECT_FALSE(Find("done").IsActive());
    Executor::Execute(inItem);
    Wait(0.2f);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done"));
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

// A lock that tells something when it is tried still wants its key.
TEST_F(ActionsTest, APressThatSavesLeavesAPlaceOpenForItsItem) {
    SceneObject& lock = Add(R"({ "name": "done", "components": [ { "type": "BoxCollider2D" }, { "type": "OnDropEvent" },
        { "type": "OnClickEvent", "_actionSteps": [ { "WAITFORSECONDS": 0.3 }, { "SAVEACTION": "e1" }, { "SAVEACTION": "e2" } ] } ] })");
    Mark("e1");  // by something else
    Wake();
    int ends = 0;
    const auto end = lock.Get<OnClickEvent>()->OnClickEventComplete.Listen([&] { ++ends; });
    for (int press = 0; press < 3; ++press) {
        lock.Get<OnClickEvent>()->OnPointerDown({});
        Wait(0.2f);
    }
    EXPECT_EQ(ends, 1) << "it happens once all the same";
    EXPECT_TRUE(lock.Get<OnDropEvent>()->IsInputActive());
}

TEST_F(ActionsTest, OfSeveralListsOnlyWhatWasDoneIsShownAgain) {
    Mark("done");
    AddAll(R"([ { "name": "done", "components": [
            { "type": "OnDropEvent", "_actionSteps": [ { "PUTONLOCATION": "/open" }, { "SAVEACTION": "done" } ] },
            { "type": "OnWrongDropEvent", "_actionSteps": [ { "PUTONLOCATION": "/stain" }, { "SAVEACTION": "e2" } ] } ] },
        { "name": "open", "active": false }, { "name": "stain", "active": false },
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": ["/done"] } ] } ])");
    Wake();
    EXPECT_TRUE(Find("open").IsActive());
    EXPECT_FALSE(Find("stain").IsActive());
}

TEST_F(ActionsTest, LeavingForTheMenuEndsEveryListUnheard) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    const StepList waiting = Steps(R"([{ "WAITFORSECONDS": 1, "locked": true }, { "PUTONLOCATION": "/key" }])");
    StepList leaving = Steps(R"([{ "BOUNDEVENT": [{ "target": ".", "method": "SetActive", "argument": true }] },
                                       { "SAVEACTION": "done", "location": "rm_hall" }])");
    Wake();
    int ends = 0;
    Executor::Execute(waiting, nullptr, [&] { ++ends; });
    const Subscription leave = leaving[0].Event.Listen([] { Executor::Instance->Unload(); });
    Executor::Execute(leaving);
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "done")) << "what comes in the same moment is not lost";
    Wait(2);
    EXPECT_EQ(ends, 0);
    EXPECT_FALSE(key.IsActive());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
}

TEST_F(ActionsTest, WhatIsMissingIsToldOnceAndTheListGoesOn) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({ "PUTONLOCATION": null })", "provide an object to show"},
        {R"({ "SETINPUT": null })", "provide an object and set true or false"},
        {R"({ "PLAYANIMATION": null, "clip": "opens" })", "provide an object with an animator"},
        {R"({ "PLAYANIMATION": "/lamp", "clip": "opens" })", "Animation clip opens not found!"},
        {R"({ "CHANGESTATICANIM": "/lamp", "parameter": "burns" })", "with ChangeStaticAnimationHelper"},
        {R"({ "WAITFORSECONDS": 31 })", "time must be > 0 and < 31"},
        {R"({ "SAVEACTION": "" })", "provide an event to save"},
        {R"({ "ADDTOINVENTORY": null })", "provide get-object"},
        {R"({ "SHOWBBT": "" })", "provide a bbt localization key"},
        {R"({ "SHOWTUTORIAL": "first" })", "does not contain tutorial with name first"},
        {R"({ "SHOWCUTSCENE": "/lamp" })", "provide an object with a cut-scene"},
        {R"({ "ZOOMCAMERA": [10, 0, 200] })", "Main Camera Missing"},
        {R"({ "GOTOLOCATION": "" })", "provide location name to go to"},
        {R"({ "AUTOGET": "/lamp" })", "provide a get-object"},
    };
    Add(R"({ "name": "lamp", "components": [ { "type": "Animator" } ] })");
    for (const auto& [step, complaint] : cases) {
        const StepList steps = Steps("[" + std::string(step) + "]");
        const Report::Capture reports;
        int ends = 0;
        Executor::Execute(steps, nullptr, [&] { ++ends; });
        EXPECT_EQ(ends, 1) << step;
        EXPECT_EQ(reports.Count(complaint), 1) << step << testing::PrintToString(reports.Lines());
    }
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(ActionsTest, LoadingShowsWhatIsLeftBehindWithoutEffects) {
    SceneObject& key = Add(R"({ "name": "key" })");
    StepList steps = Steps(R"([{ "IF": "e1" }, { "ADDTOINVENTORY": "/key" }, { "WAITFORSECONDS": 2, "locked": true },
                               { "SAVEACTION": "done" }, "ELSE", { "REMOVEFROMLOCATION": "/steps" }])");
    Wake();
    Mark("e1");
    Executor::Load(steps, key);
    EXPECT_FALSE(key.IsActive());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "done"));
    EXPECT_TRUE(World::Get().Find("steps"));

    Executor::ResetStep(steps[1]);
    EXPECT_TRUE(key.IsActive());
}

TEST_F(ActionsTest, StepsThatAreTakenBackLeaveThingsAsTheyFoundThem) {
    const SceneObject& lamp = Add(R"({ "name": "lamp" })");
    const SceneObject& ghost = Add(R"({ "name": "ghost", "active": false })");
    const StepList dark = Steps(R"([{ "REMOVEFROMLOCATION": "/lamp" }, { "REMOVEFROMLOCATION": "/ghost" }])");
    const StepList light = Steps(R"([{ "PUTONLOCATION": "/lamp" }, { "PUTONLOCATION": "/ghost" }])");
    const auto seen = [&] { return std::vector{lamp.IsActive(), ghost.IsActive()}; };
    Wake();
    dark.Undo();
    light.Undo();
    EXPECT_THAT(seen(), ElementsAre(true, false)) << "nothing has happened yet";
    dark.Run();
    light.Show();
    EXPECT_THAT(seen(), ElementsAre(true, true));
    dark.Undo();
    light.Undo();
    EXPECT_THAT(seen(), ElementsAre(true, false)) << "in whatever order";
}

TEST_F(ActionsTest, WhatAClipHasLeftIsTakenBackToo) {
    const SceneObject& lid = Add(
        R"({ "name": "lid", "scale": 0.5, "components": [ { "type": "CanvasGroup" }, { "type": "Animator", "_clips": ["clips/slips_away"] } ] })");
    const StepList opens = Steps(R"([{ "PLAYANIMATION": "/lid", "clip": "slips_away" }])");
    Wake();
    opens.Undo();
    EXPECT_EQ(lid.LocalAngle(), 0);
    opens.Show();
    EXPECT_EQ(lid.LocalAngle(), 24);
    opens.Undo();
    EXPECT_EQ(lid.LocalAngle(), 0);
    EXPECT_EQ(lid.LocalScale().x, 0.5f);
}

TEST_F(ActionsTest, AFigureStandsAsBeforeOnceItsStepIsTakenBack) {
    const auto figure = [&](const std::string& name, const std::string& plays) {
        return Add(R"({ "name": ")" + name + R"(", "components": [ { "type": "SkeletonAnimator",
                        "_skeleton": "skeletons/hen", "_animation": ")" +
                   plays + R"(" } ] })")
            .Get<SkeletonAnimator>();
    };
    SkeletonAnimator *still = figure("still", ""), *breathes = figure("breathes", "idle");
    const StepList jump = Steps(R"([{ "PLAYSPINEANIMATION": "/still", "animation": "jump" },
                                    { "PLAYSPINEANIMATION": "/breathes", "animation": "jump" }])");
    Wake();
    const Vec3 place = still->BonePosition("left");
    jump.Show();
    EXPECT_EQ(breathes->Current()->Name(), "jump");
    jump.Undo();
    EXPECT_EQ(still->BonePosition("left"), place);
    EXPECT_FALSE(still->Current());
    EXPECT_EQ(breathes->Current()->Name(), "idle");
}

TEST_F(ActionsTest, ATimerCountsOnlyWhileItsObjectIsOnAndGoesOnLater) {
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    SceneObject& timer = Add(
        R"({ "name": "e1", "tag": "Action", "children": [ { "name": "text", "components": [ { "type": "Text" } ] } ],
        "components": [ { "type": "OnTimerEvent", "_timerId": 7, "_durationSec": 90, "_timerTxt": "text",
                          "_actionSteps": [{ "PUTONLOCATION": "/key" }] } ] })");
    Wake();
    Wait(30);
    timer.SetActive(false);
    EXPECT_NEAR(SaverAdapter::GetFloat("timer_evt_7"), 60, 0.2f);
    Wait(100);
    timer.SetActive(true);
    EXPECT_EQ(timer.Children()[0]->Get<Text>()->GetText(), "01:00");
    Wait(59);
    EXPECT_FALSE(key.IsActive());
    Wait(2);
    EXPECT_TRUE(key.IsActive());

    const auto comesBack = [&] {
        key.SetActive(false);
        timer.SetActive(false);
        timer.SetActive(true);
        return key.IsActive();
    };
    EXPECT_TRUE(comesBack()) << "the player has left before it was saved";
    Mark("e1");
    EXPECT_FALSE(comesBack());

    Mark("e1", false);
    timer.SetActive(false);
    SaverAdapter::SetFloat("timer_evt_7", 1);
    timer.SetActive(true);
    Mark("e1");
    Wait(2);
    EXPECT_FALSE(key.IsActive()) << "it was done by a press meanwhile";
}

// It asks only now and then whether its time is up, and the map may have been opened since.
TEST_F(ActionsTest, ATimerEndsOnlyWhileTimePasses) {
    SaverAdapter::SetFloat("timer_evt_8", 0.7f);
    SceneObject& key = Add(R"({ "name": "key", "active": false })");
    Add(R"({ "name": "timer", "components": [ { "type": "OnTimerEvent", "_timerId": 8, "_durationSec": 9,
        "_actionSteps": [{ "PUTONLOCATION": "/key" }] } ] })");
    Wake();
    Wait(0.8f);
    Clock::Get().SetScale(0);
    Wait(2);
    EXPECT_FALSE(key.IsActive());
    Clock::Get().SetScale(1);
    Wait(1);
    EXPECT_TRUE(key.IsActive());
}

TEST_F(ActionsTest, ATimerIsSomethingToComeBackForButNothingToPress) {
    OnTimerEvent& timer =
        *Add(R"({ "name": "timer", "components": [ { "type": "OnTimerEvent", "_durationSec": 9 } ] })")
             .Get<OnTimerEvent>();
    Wake();
    EXPECT_TRUE(timer.IsHintable());
    EXPECT_FALSE(HintController::CanPointAt(timer));
}

TEST(CommonTimer, AsksMoreOftenTheNearerTheEnd) {
    constexpr double Hour = 3600;
    const std::pair<double, float> cases[] = {{25 * Hour, 3600}, {24.5 * Hour, 30}, {23 * Hour, 30},
                                              {Hour + 60, 30},   {Hour + 30, 0.5f}, {Hour - 60, 0.5f}};
    for (const auto& [left, interval] : cases) EXPECT_EQ(CommonTimer::CalcUpdateTime(left), interval) << left;
}

TEST_F(ActionsTest, ADropIsHintedAtOnceItsWayAndItemAreThere) {
    SceneObject& drop =
        Add(R"({ "name": "use_key_door", "components": [ { "type": "BoxCollider2D" }, { "type": "OnDropEvent" } ] })");
    SceneObject& press =
        Add(R"({ "name": "e1", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent" } ] })");
    SceneObject& lit = Add(R"({ "name": "e3", "components": [ { "type": "OnEnableEvent", "_isWaitingForLoad": true,
        "_actionSteps": [{ "IF": "use_key_door" }, { "AND": "e2" }, { "SAVEACTION": "e3" }] } ] })");
    Wake();
    EXPECT_FALSE(drop.Get<OnDropEvent>()->IsHintable()) << "nobody has the key";
    EXPECT_FALSE(lit.Get<OnEnableEvent>()->IsHintable());
    EXPECT_THAT(lit.Get<OnEnableEvent>()->GetObjectsBlockedByThis(), ElementsAre("use_key_door", "e2"));

    bool isItself = false;
    EXPECT_THAT(press.Get<OnClickEvent>()->GetHintTarget(isItself), ElementsAre(&press));
    EXPECT_TRUE(isItself);
    press.Get<OnClickEvent>()->TurnInputOff();
    EXPECT_FALSE(press.Get<OnClickEvent>()->IsHintable());
}

TEST_F(ActionsTest, APressAreaOfSeveralPartsClosesAsAWhole) {
    SceneObject& press = Add(R"({ "name": "get_oar", "components": [ { "type": "BoxCollider2D" },
        { "type": "BoxCollider2D", "_offset": [200, 0] },
        { "type": "OnClickEvent", "_actionSteps": [{ "SAVEACTION": "get_oar" }] } ] })");
    Wake();
    press.Get<OnClickEvent>()->OnPointerDown({});
    for (const auto* part : press.GetAll<Collider2D>()) EXPECT_FALSE(part->IsEnabled());
}

TEST_F(ActionsTest, HintsLeadThroughTheGateOfAClosedCloseUp) {
    SceneObject& gate = Add(R"({ "name": "gate" })");
    SceneObject& zone =
        Add(R"({ "name": "zz_box", "active": false, "components": [ { "type": "ZZController", "_gate": "/gate" } ],
        "children": [
            { "name": "click", "components": [ { "type": "BoxCollider2D" }, { "type": "OnClickEvent" } ] },
            { "name": "enable", "components": [ { "type": "OnEnableEvent", "_actionSteps": [{ "WAITFORSECONDS": 1 }] } ] },
            { "name": "awake", "components": [ { "type": "OnAwakeEvent" } ] } ] })");
    Wake();
    for (const SceneObject* child : zone.Children()) {
        auto* event = child->Get<ActionList>();
        gate.SetActive(false);
        EXPECT_FALSE(event->IsHintable()) << child->Name();
        gate.SetActive(true);
        EXPECT_TRUE(event->IsHintable()) << child->Name();
        bool isItself = false;
        EXPECT_THAT(event->GetHintTarget(isItself), ElementsAre(&gate)) << child->Name();
        EXPECT_FALSE(isItself);
    }
}

// Until its time has come, nobody is sent there again.
TEST_F(ActionsTest, HintsLeadOnlyOnceToAThingInACloseUpThatAnswersTooEarly) {
    AddAll(R"([ { "name": "gate" },
        { "name": "zz_box", "active": false, "components": [
            { "type": "ZZController", "_gate": "/gate", "_actionsInZone": ["lamp"] } ], "children": [
          { "name": "lamp", "tag": "Action", "components": [ { "type": "SpriteRenderer" }, { "type": "OnEnableEvent",
            "_actionSteps": [ { "IF": "e1" }, { "SAVEACTION": "e2" }, "ELSE", { "WAITFORSECONDS": 0.1 } ] } ] } ] } ])");
    Wake();
    auto& lamp = Get<OnEnableEvent>("lamp");
    auto& closeUp = Get<ZZController>("zz_box");
    EXPECT_TRUE(lamp.IsHintable()) << "nobody has looked in there";
    closeUp.OpenZone();
    Wait(1);
    closeUp.CloseZone();
    Wait(1);
    EXPECT_FALSE(lamp.IsHintable());
    Mark("e1");
    EXPECT_TRUE(lamp.IsHintable());
}

TEST_F(ActionsTest, WhatWaitsForThePlayerEndsBehindTheCoverOfASceneChange) {
    const StepWatch watch(OpenPaper::CountOpened());
    const StepInProgress step = watch.Step();
    Event<> click;
    step.LockInput();
    step.EndOn(click);
    step.EndWhenCovered();
    EXPECT_FALSE(watch.IsOver());
    SceneTransition::OnCovered();
    EXPECT_TRUE(watch.IsOver());
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "until the list goes on";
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
        {R"([{ "WAITFORSECONDS": 1 }, { "IF": "e1" }, { "PUTONLOCATION": "/steps" }])",
         "_actionSteps[1]: the list ends before this condition"},
    };
    for (const auto& [steps, complaint] : cases) {
        const Report::Capture reports;
        Steps(steps);
        EXPECT_TRUE(reports.Has(complaint)) << complaint << "\n" << testing::PrintToString(reports.Lines());
    }
}

}  // namespace
