#include "minigames/trapdoors/trapdoors.h"

#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class Trapdoors : public testing::Test {
protected:
    int Floor() const { return game.Manager().State().CurrentStageIndex; }
    std::string Door(int door) const {
        return "stage_" + std::to_string(Floor() + 1) + "/door_" + std::to_string(door + 1);
    }

    // What one finds by following the chute upwards from the pillow.
    int DoorOfThePillow() const {
        for (int i = 0; i < 5; ++i)
            if (game.Get<MmgBypassTrapItem>(Door(i)).IsCorrect()) return i;
        return -1;
    }

    MiniGame game{"mg_trapdoors"};
};

}  // namespace

TEST_F(Trapdoors, LeadToBedFloorByFloor) {
    game.Screenshot("trapdoors_1_start").Press(Door(DoorOfThePillow())).Wait(1.3f).Screenshot("trapdoors_2_slides");
    game.Settle();
    ASSERT_EQ(Floor(), 1);
    game.Restart();
    ASSERT_EQ(Floor(), 1);
    game.Screenshot("trapdoors_3_second").Press(Door((DoorOfThePillow() + 1) % 5)).Wait(0.5f);
    game.Screenshot("trapdoors_4_boxed").Settle();
    EXPECT_EQ(Floor(), 0) << "who is boxed begins under the roof";
    for (int i = 0; i < 2; ++i) game.Press(Door(DoorOfThePillow())).Settle();
    game.Screenshot("trapdoors_5_third").Press(Door(DoorOfThePillow())).Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("trapdoors_6_won");
}

// No pillow lies below its own door, and its door is another one on each floor.
TEST_F(Trapdoors, HaveChutesToBeFollowed) {
    std::set<std::string> right;
    for (const auto& item : World::Get().FindAll<MmgBypassTrapItem>()) {
        if (!item->IsCorrect()) continue;
        right.insert(item->Object().Name());
        EXPECT_NE(item->Way().front().x, item->Way().back().x) << item->Object().Path();
    }
    EXPECT_EQ(right.size(), 3);
}

TEST_F(Trapdoors, DoNotOpenForThoseWhoTryOneAfterAnother) {
    for (int i = 0; i < 60 && !game.IsWon(); ++i) game.Press(Door(i % 5)).Settle();
    EXPECT_FALSE(game.IsWon());
}

// A floor of traps with nobody on it, and a picture behind that is called to its place.
TEST(TrappedFloor, SpringsAllItsTrapsAndMovesItsPictureOnce) {
    const auto tile = [](const std::string& name, int x, const std::string& more) {
        const std::string image =
            R"("components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] })";
        return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
               R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] },
            { "type": "EmptyGraphic" }, { "type": "MmgBypassTrapItem", "_spike": "spike", "_holeActive": "hole", "_spikeTopPosition": "top", "_emptyGraphic": ".")" +
               more + R"( } ], "children": [
            { "name": "spike", "active": false, )" +
               image + R"(, { "name": "hole", )" + image + R"(, { "name": "top", "at": [0, 80] } ] })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgBypassTrapStage", "_clickItems": ["trap", "safe"], "_dangerScreen": "danger", "_back": "scenery" } ], "children": [
        { "name": "scenery", "at": [0, 200], "components": [ { "type": "UiRect" }, { "type": "Image" } ] }, { "name": "moved", "at": [90, 200] },
        { "name": "danger", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },)" +
        tile("trap", -100, "") + "," + tile("safe", 100, R"(, "_isCorrect": true)") + R"(,
        { "name": "lever", "at": [0, -100], "components": [ { "type": "UiRect", "_sizeDelta": [100, 50] }, { "type": "EmptyGraphic" },
            { "type": "Button", "OnClick": [ { "target": "..:MmgBypassTrapStage", "method": "MoveBack", "argument": "../moved" } ] } ] }
    ] } ])");
    const auto back = [&] { return game.Find("scenery").LocalPosition().x; };
    game.Press("trap").Wait(0.55f);
    EXPECT_TRUE(game.IsShown("safe/spike"));
    EXPECT_GT(game.Find("safe/spike").LocalPosition().y, 70);
    EXPECT_FALSE(game.IsShown("safe/hole") || game.IsShown("danger"));
    game.Wait(0.75f);
    EXPECT_TRUE(game.IsShown("danger")) << "once the spikes are down";
    game.Settle();
    EXPECT_TRUE(game.IsShown("safe/hole")) << "another try";
    EXPECT_FALSE(game.IsShown("safe/spike"));

    game.Press("lever").Wait(0.2f);
    EXPECT_TRUE(back() > 0 && back() < 90);
    game.Settle();
    game.CloseAndReopen();
    game.Find("scenery").SetLocalPosition({0, 200});
    game.Press("lever").Frames(1);
    EXPECT_EQ(back(), 90) << "nobody has to see it move again";
    game.Press("safe").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyTrapdoors, MoveTheirWallThoughTheGameIsLeft) {
    SmallGame game(
        Stage(R"({ "type": "MmgBypassTrapStage", "_back": "wall" })",
              Picture("wall", {}) + "," + Thing("aside", {100, 0}, "") + "," +
                  Picture("push", {0, 200}, Bound("MmgBypassTrapStage", "MoveBack", R"("/game/stage/aside")"))));
    game.Press("push").Wait(0.2f);
    game.CloseAndReopen();
    game.Wait(1);
    EXPECT_NEAR(game.Find("stage/wall").Position().x, 100, 0.1f);
}

TEST(AnyTrapdoors, MayBeTheirOwnPictures) {
    const auto trap = [](const std::string& name, float x, const std::string& more) {
        return Picture(name, {x, 0},
                       R"({ "type": "MmgBypassTrapItem", "_holeActive": ".", "_spike": "spike", )" + more +
                           R"("_spikeTopPosition": "top" })",
                       Picture("spike", {}) + "," + Thing("top", {0, 80}, ""));
    };
    SmallGame game(Stage(
        R"({ "type": "MmgBypassTrapStage", "_clickItems": ["trap", "safe"], "_dangerScreen": "red" })",
        trap("trap", -100, "") + "," + trap("safe", 100, R"("_isCorrect": true, )") + "," + Picture("red", {0, 300})));
    game.Press("trap").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("safe/spike"));
    game.Settle().Press("safe").Settle();
    EXPECT_TRUE(game.IsWon());
}
