#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class DollsHouse : public testing::Test {
protected:
    void Go(const char* gate) { _game.Press(gate).Wait(1.1f); }
    void Bring(const char* thing, const char* to) { _game.Drag(thing, to).Wait(2); }

    MiniGame _game{"mg_dolls_house"};
};

}  // namespace

TEST_F(DollsHouse, EverybodyComesToSupper) {
    _game.Screenshot("dolls_house_1_front").Press("front/bell").Wait(0.5f);
    Go("gate_in");
    _game.Screenshot("dolls_house_2_hall");
    Go("gate_kitchen");
    EXPECT_FALSE(_game.PlaceToPress(_game.Find("kitchen/soup"))) << "nobody is there yet";
    Bring("kitchen/hat", "table");
    EXPECT_TRUE(_game.IsShown("kitchen/hat")) << "back on its hook";
    _game.Drag("kitchen/hat", "kitchen/lift").Wait(0.4f).Screenshot("dolls_house_3_lift").Wait(1);
    EXPECT_FALSE(_game.IsShown("kitchen/hat"));

    Go("way_back");
    Go("gate_bedroom");
    _game.Screenshot("dolls_house_4_bedroom", 1707, 768);
    Bring("hat_came", "captain_bare");
    _game.Restart();
    EXPECT_TRUE(_game.IsShown("bedroom")) << "where the player was";
    EXPECT_FALSE(_game.IsShown("captain_bare"));
    EXPECT_FALSE(_game.IsShown("hat_came"));

    _game.Press("wardrobe_shut").Wait(0.5f);
    const int depth = _game.Find("bedroom/teddy").SiblingIndex();
    Bring("bedroom/teddy", "gate_attic");
    EXPECT_EQ(_game.Find("bedroom/teddy").SiblingIndex(), depth) << "in the wardrobe, behind all that stands before it";
    Bring("bedroom/teddy", "bedroom/lift");
    Go("gate_attic");
    _game.Screenshot("dolls_house_5_attic");
    EXPECT_FALSE(_game.PlaceToPress(_game.Find("trunk_shut"))) << "she stands before it";
    Bring("teddy_came", "girl_sad");
    _game.Press("trunk_shut").Wait(0.5f);
    Bring("attic/clock", "attic/lift");
    Go("way_back");
    Bring("clock_came", "boy_asleep");
    Go("way_back");
    Go("gate_kitchen");
    _game.Screenshot("dolls_house_6_kitchen");
    EXPECT_FALSE(_game.IsWon());
    _game.Press("kitchen/soup").Wait(1).Settle().Screenshot("dolls_house_7_won");
    EXPECT_TRUE(_game.IsWon());
}

TEST_F(DollsHouse, LosesNothingThatWasOnItsWayWhenItWasShut) {
    _game.Press("front/bell").Wait(0.5f);
    Go("gate_in");
    Go("gate_kitchen");
    _game.Drag("kitchen/hat", "kitchen/lift").Wait(0.3f);
    _game.CloseAndReopen();
    EXPECT_TRUE(_game.IsShown("kitchen/hat"));
    Bring("kitchen/hat", "kitchen/lift");
    EXPECT_FALSE(_game.IsShown("kitchen/hat"));
}

TEST_F(DollsHouse, BeginsAnewAfterAReset) {
    _game.Press("front/bell").Wait(0.5f);
    Go("gate_in");
    Go("gate_kitchen");
    Bring("kitchen/hat", "kitchen/lift");
    _game.Reset().Settle();
    EXPECT_TRUE(_game.IsShown("door_shut"));
    EXPECT_FALSE(_game.IsShown("gate_in"));
    _game.Press("front/bell").Wait(0.5f);
    Go("gate_in");
    Go("gate_bedroom");
    EXPECT_FALSE(_game.IsShown("hat_came"));
}

TEST(AnyDollsHouse, HasThingsToBeDragged) {
    SmallGame game(
        Stage(R"({ "type": "MgLabyrinthStage", "_events": ["opens"] })",
              Thing("opens", {},
                    R"({ "type": "MgLabyrinthEventDragDrop", "_dragObject": "../key", "_dropZone": "../lock" })") +
                  "," + Picture("key", {-200, 0}, Area + R"(, { "type": "MgLabyrinthEventDragDropObject" })") + "," +
                  Thing("lock", {200, 0}, Area + R"(, { "type": "MgLabyrinthEventDragDropZone" })")));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyDollsHouse, HasEventsThatCanBeMadeAgain) {
    SmallGame game(Stage(R"({ "type": "MgLabyrinthStage", "_events": ["find"] })",
                         Picture("barrel", {}, R"({ "type": "MgLabyrinthEventClickObject" })") + "," +
                             Thing("find", {}, R"({ "type": "MgLabyrinthEventClick", "_clickObject": "../barrel",
                              "_completeSteps": [ { "WAITFORSECONDS": 0.5 }, { "REMOVEFROMLOCATION": "../barrel" } ] })")));
    game.Press("barrel").Wait(0.2f);
    game.CloseAndReopen().Wait(1);
    EXPECT_TRUE(game.IsShown("barrel"));
    game.Press("barrel").Wait(1);
    EXPECT_FALSE(game.IsShown("barrel"));
    EXPECT_TRUE(game.IsWon());
}
