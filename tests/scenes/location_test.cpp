#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/content/prefabs.h"
#include "engine/input/pointer.h"
#include "hints/hint_controller.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/carried_items.h"
#include "scenes/finds.h"
#include "scenes/location_controller.h"
#include "scenes/map/map_location.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class LocationTest : public AuthoredPlace {
protected:
    void Build(const std::string& events, const std::string& objects) {
        AddAll(R"([{ "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [)" + events +
               R"(] } ] }, { "name": "all", "children": [)" + objects + "] }]");
        Wake();
    }
    static std::string Event(const std::string& name, const std::string& type, const std::string& steps = "") {
        return R"({ "name": ")" + name + R"(", "tag": "Action", "components": [ { "type": ")" + type +
               R"(", "_actionSteps": [)" + steps + "] } ] }";
    }
};

struct Bag final : Component, ICarriedItems {
    SceneObject* FindObjectInInventory(const std::string& name) const override {
        return name == item ? &Object() : nullptr;
    }
    SceneObject* FindCompleteObjectInInventory(const std::string& name) const override {
        return FindObjectInInventory(name);
    }
    bool IsWithOthersIn(const std::string&, const std::string&) const override { return false; }
    std::string item;
};

}  // namespace

TEST_F(LocationTest, WritesDownItsEventsAndWhatDependsOnWhat) {
    const std::string when =
        R"({ "IF": "use_key_door", "location": "rm_hall" }, { "AND": "lit", "location": "rm_attic" },
           { "AND": "use_oil_hinge", "location": "rm_hall" }, { "SAVEACTION": "door_opens" })";
    Build(R"("/all/use_key_door", "/all/use_oil_hinge", "/all/door_opens", "/all/clk_bell")",
          Event("use_key_door", "OnDropEvent") + "," + Event("use_oil_hinge", "OnDropEvent") + "," +
              Event("door_opens", "OnEnableEvent", when) + "," + Event("clk_bell", "OnClickEvent"));
    const auto saved = [](const char* what) {
        return SaverAdapter::CommonPlayerGetString(std::string("rm_hall") + what);
    };
    EXPECT_EQ(saved("_events"), R"(["use_key_door","use_oil_hinge","door_opens","clk_bell"])");
    EXPECT_EQ(saved("_dependencies"), R"(["use_key_door","use_oil_hinge"])");
    EXPECT_EQ(saved("_dependenciesSize"), "[2]");
    EXPECT_FALSE(HintController::IsFirstVisitToLocation("rm_hall"));
    EXPECT_TRUE(HintController::IsFirstVisitToLocation("rm_attic"));

    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    EXPECT_THAT(HintController::GetActiveEvents("rm_hall"), testing::Contains("clk_bell"));
    EXPECT_THAT(HintController::GetAvailableEvents("rm_hall"), ElementsAre("clk_bell")) << "the items are missing";
    EXPECT_TRUE(HintController::HasUncompletedStatus("rm_hall"));
}

TEST_F(LocationTest, AwaitsItemsOfOneWordAndOfSeveral) {
    SaverAdapter::CommonPlayerSetString("rm_attic_events", R"(["use_rusty_key_door"])");
    SaverAdapter::SetInt("rm_attic_active_0", 1);
    Bag& bag = World::Get().Create("bag").AddComponent<Bag>();
    ICarriedItems::Current = bag;
    for (const auto& [item, fits] : std::map<std::string, bool>{
             {"inv_rusty_key", true}, {"inv_rusty", true}, {"inv_key", false}, {"inv_rusty_key_do", false}}) {
        bag.item = item;
        EXPECT_EQ(HintController::GetAvailableEvents("rm_attic").size(), fits) << item;
    }
}

TEST_F(LocationTest, WantsNoItemWhereItWasUsed) {
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["use_key_door","use_oil_hinge"])");
    SaverAdapter::SetInt("rm_hall0", 1);  // the key has been
    Build(R"("/all/use_key_door", "/all/use_oil_hinge")",
          Event("use_key_door", "OnDropEvent") + "," + Event("use_oil_hinge", "OnDropEvent"));
    EXPECT_FALSE(Find("use_key_door").IsActive());
    EXPECT_TRUE(Find("use_oil_hinge").IsActive());
}

TEST_F(LocationTest, MissesHintsOnlyForWhatThePlayerDoes) {
    const Report::Capture reports;
    Build(
        R"("/all/comic", "/all/stone")",
        R"({ "name": "comic", "active": false, "components": [ { "type": "ComicsController" } ] }, { "name": "stone" })");
    EXPECT_EQ(reports.Count("does not have IHintable"), 1);
}

TEST_F(LocationTest, HasNothingLeftToDoOnceAllIsDone) {
    Build(R"("/all/clk_bell")", Event("clk_bell", "OnClickEvent"));
    LocationController::Current->SaveActiveEvents();
    PlayerInfo::Instance->SetEventDone("clk_bell", "rm_hall");
    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    EXPECT_THAT(HintController::GetActiveEvents("rm_hall"), IsEmpty());
}

TEST_F(LocationTest, AwaitsWhoeverHasDoneElsewhereWhatItWants) {
    const std::string lift = Event("lift_comes", "OnEnableEvent", R"(
        { "IF": "brake", "location": "rm_attic" }, { "AND": "lever", "location": "rm_attic" },
        { "SAVEACTION": "lift_comes" }, "ELSE", { "PLAYSOUND": "Effects", "common": "hint" })");
    const auto leave = [&] {
        LocationController::Current->SaveActiveEvents();
        Enter("rm_attic");
        Build(R"("/all/brake", "/all/lever")", Event("brake", "OnClickEvent") + "," + Event("lever", "OnClickEvent"));
    };
    const auto whatIsLeft = [] { return HintController::GetAvailableEvents("rm_hall"); };
    Build(R"("/all/lift_comes")", lift);
    Wait(0.2f);
    leave();
    EXPECT_THAT(whatIsLeft(), IsEmpty());
    PlayerInfo::Instance->SetEventDone("brake", "rm_attic");
    EXPECT_THAT(whatIsLeft(), IsEmpty()) << "that is half of it";
    PlayerInfo::Instance->SetEventDone("lever", "rm_attic");
    EXPECT_THAT(whatIsLeft(), ElementsAre("lift_comes"));

    Enter("rm_hall");
    Build(R"("/all/lift_comes")", lift);
    Wait(0.2f);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "lift_comes"));
    leave();
    EXPECT_THAT(whatIsLeft(), IsEmpty());
}

TEST_F(LocationTest, HasAWayToASearchThatWantsWhatIsFoundLater) {
    SaverAdapter::SetBool("ho_cellar_firstVisit", true);
    SaverAdapter::CommonPlayerSetString("ho_cellar_events", R"(["use_lamp"])");
    SaverAdapter::SetInt("ho_cellar_active_0", 1);
    Build(R"("/all/gho_cellar")", R"({ "name": "gho_cellar", "components": [
        { "type": "GateToSceneController", "_sceneName": "ho_cellar" } ] })");
    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    EXPECT_THAT(HintController::GetAvailableEvents("rm_hall"), IsEmpty());
    Bag& bag = World::Get().Create("bag").AddComponent<Bag>();
    ICarriedItems::Current = bag;
    bag.item = "inv_lamp";
    EXPECT_THAT(HintController::GetAvailableEvents("rm_hall"), ElementsAre("gho_cellar"));
}

TEST_F(LocationTest, IsNotWorthGoingToWhileItOnlySaysWhatIsMissing) {
    const std::string untilBrake = R"({ "IF": "brake", "location": "rm_attic" }, )";
    const std::string missing = R"(, "ELSE", { "PLAYSOUND": "Effects", "common": "hint" })";
    Build(R"("/all/clk_bell", "/all/clk_guard", "/all/clk_dog")",
          Event("clk_bell", "OnClickEvent", untilBrake + R"({ "SAVEACTION": "clk_bell" })" + missing) + "," +
              Event("clk_guard", "OnClickEvent", untilBrake + R"({ "STARTDIALOGUE": "guard" })" + missing) + "," +
              Event("clk_dog", "OnClickEvent", R"({ "SAVEACTION": "clk_dog" })"));
    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    Build(R"("/all/brake")", Event("brake", "OnClickEvent"));
    EXPECT_THAT(HintController::GetAvailableEvents("rm_hall"), ElementsAre("clk_dog"));
    PlayerInfo::Instance->SetEventDone("brake", "rm_attic");
    EXPECT_THAT(HintController::GetAvailableEvents("rm_hall"), ElementsAre("clk_bell", "clk_guard", "clk_dog"));
}

TEST_F(LocationTest, KnowsOfMoreEventsThanOneNumberHolds) {
    std::string events, objects;
    for (int i = 0; i < 40; ++i) {
        const std::string name = "clk_" + std::to_string(i);
        events += (i ? ", \"/all/" : "\"/all/") + name + '"';
        objects += (i ? "," : "") + Event(name, "OnClickEvent");
    }
    Build(events, objects);
    PlayerInfo::Instance->SetEventDone("clk_3", "rm_hall");
    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    const auto left = HintController::GetActiveEvents("rm_hall");
    EXPECT_EQ(left.size(), 39u);
    EXPECT_THAT(left, testing::Not(testing::Contains("clk_3")));
    EXPECT_EQ(left.back(), "clk_39");
}

TEST_F(LocationTest, LearnsOfEventsThatCameWithALaterVersion) {
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["clk_gone","clk_bell"])");
    SaverAdapter::SetInt("rm_hall0", 2);  // the bell has been rung
    Build(R"("/all/clk_new", "/all/clk_bell")",
          Event("clk_new", "OnClickEvent") + "," + Event("clk_bell", "OnClickEvent"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "clk_bell"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "clk_new"));
    LocationController::Current->SaveActiveEvents();
    Enter("rm_attic");
    EXPECT_THAT(HintController::GetActiveEvents("rm_hall"), ElementsAre("clk_new"));
    PlayerInfo::Instance->SetEventDone("clk_new", "rm_hall");
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "clk_new"));
}

TEST_F(LocationTest, PlayedAgainItBeginsBeforeTheGame) {
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayMG);
    PlayerInfo::Instance->BonusRoomGate = Prefabs::Get().Find("places/back_to_bonus_room");
    Build(R"("/all/clk_cloth", "/all/win_mg_board", "/all/get_prize")", Event("clk_cloth", "OnClickEvent") + "," +
                                                                            Event("win_mg_board", "OnClickEvent") +
                                                                            "," + Event("get_prize", "OnClickEvent"));
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_hall", "clk_cloth"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "win_mg_board"));
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_hall", "clk_cloth", LevelMode::standart)) << "the story stays as it is";
    EXPECT_FALSE(LocationController::Current->IsLoading());
    EXPECT_EQ(&Find("grm_back_to_bonus_room").GetScene(), _scene) << "it goes with the place";
}

TEST_F(LocationTest, MissesNoFindInACloseUpThatWasFoundLongAgo) {
    Enter("rm_quay");
    Build("", R"({ "name": "drawer", "active": false, "children": [
        { "name": "bottle", "components": [ { "type": "CollectiblesPuzzlesController" } ] } ] })");
    EXPECT_TRUE(LocationController::Current->HasCollectibles());
    FoundList list("Collectibles");
    list.Set(list.FirstIn("rm_quay"), FoundList::Found);
    list.Keep();
    EXPECT_FALSE(LocationController::Current->HasCollectibles()) << "the drawer is still shut";
}

TEST_F(LocationTest, AnExpeditionLastsWhileItsStepsUncoverSomething) {
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::expedition);
    Enter("rm_quay");
    AddAll(R"([
        { "name": "location", "components": [ { "type": "LocationController", "_executeForExpedition": [ { "PUTONLOCATION": "/bottle" } ] } ] },
        { "name": "bottle", "active": false, "components": [ { "type": "CollectiblesPuzzlesController" } ] } ])");
    Wake();
    Wait(0.5f);
    EXPECT_TRUE(Find("bottle").IsActiveInHierarchy());
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::expedition) << "nobody was sent back";
}

TEST_F(LocationTest, IsPressedOnTheMapWhereItsGateIs) {
    Add(R"({ "name": "hall", "components": [ { "type": "MapLocation", "_sceneID": "rm_hall", "_gateToScene": "door" } ],
             "children": [ { "name": "door", "components": [ { "type": "PointerEventsHandler" },
                                                             { "type": "PointerEnterHandler" } ] } ] })");
    Wake();
    auto& location = Get<MapLocation>("hall");
    int clicks = 0;
    const auto heard = location.OnClick.Listen([&](MapLocation&) { ++clicks; });
    location.Load(0, 0);
    EXPECT_FALSE(Get<PointerEnterHandler>("door").IsEnabled()) << "nobody has been there yet";
    location.SetSymbolActive(LocationStatus::Unexplored, false);
    EXPECT_TRUE(Get<PointerEnterHandler>("door").IsEnabled());
    Pointer::Send(Find("door"), &IPointerClick::OnPointerClick, {});
    location.OnPointerClick({});
    EXPECT_EQ(clicks, 1) << "the rest of it is only to be looked at";
}

TEST(Hints, AUseWaitsForThoseItBelongsTo) {
    Engine engine;
    const std::vector<std::string> uses = {"use_a_x", "use_b_x", "use_c_y"};
    struct Case {
        const char* event;
        std::vector<int> lengths;
        bool isFree;
    };
    for (const Case& one : {Case{"use_d_z", {2, 1}, true}, Case{"use_a_x", {2, 1}, false},
                            Case{"use_c_y", {2, 0}, true}, Case{"use_a_x", {-5, 9}, true}})
        EXPECT_EQ(HintController::DependenciesFilter(one.event, "rm_hall", uses, one.lengths), one.isFree) << one.event;
}
