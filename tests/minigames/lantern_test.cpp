#include "minigames/lantern/lantern.h"

#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

const GoesOn lantern("mg_lantern");

class Lantern : public testing::Test {
protected:
    int Passed() { return SavedState<MgHostageReleaseState>(game).TotalPassed; }
    int InBed() {
        return static_cast<int>(std::ranges::count_if(game.Find("light").Children(), &SceneObject::IsActive));
    }
    void Catch(bool good) {  // all of one sort that are on their way
        const auto circles = game.Find("swarm").Children();
        for (const Ref<SceneObject> circle : std::vector<Ref<SceneObject>>(circles.begin(), circles.end()))
            if (circle && circle->IsActive() && circle->Name().starts_with("firefly") == good)
                if (const auto place = game.PlaceToPress(*circle)) game.Press(*place);
    }

    MiniGame game{"mg_lantern"};
};

}  // namespace

TEST_F(Lantern, FillsWithFirefliesAndLosesThemToTheRain) {
    game.Wait(2).Screenshot("lantern_1_start");
    game.Until(
        "some light", [&] { return Catch(false), Passed() == 2; }, 90);
    game.Restart();
    EXPECT_EQ(Passed(), 2);
    game.Until(
        "a light less", [&] { return Catch(true), Passed() == 1; }, 60);
    game.Wait(1).Screenshot("lantern_2_rain");
    game.Until(
        "it is full", [&] { return Catch(false), game.IsWon(); }, 120);
    game.Wait(1).Screenshot("lantern_3_won");
}

TEST_F(Lantern, HasAsManySleepersAsFirefliesThatCameIn) {
    for (int passed = 1; passed <= 5; ++passed) {
        game.Until(
            "one more", [&] { return Catch(false), Passed() == passed; }, 90);
        EXPECT_EQ(InBed(), passed);
        if (passed == 2) game.Wait(1).Restart().Screenshot("lantern_5_two_in_bed");
        EXPECT_EQ(InBed(), passed) << "after coming back";
    }
}

TEST_F(Lantern, KeepsWhatIsOnItsWayWhenItIsReset) {
    game.Until(
        "a light", [&] { return Catch(false), Passed() == 1; }, 60);
    game.Until("another one comes", [&] { return game.Find("swarm").Children().size() > 6; });
    const Ref<SceneObject> circle = game.Find("swarm").Children().back();
    game.Manager().ResetMg();
    game.Wait(1.7f);
    EXPECT_TRUE(circle);
    EXPECT_EQ(Passed(), 0);
    EXPECT_EQ(InBed(), 0);
}

TEST_F(Lantern, GoesOnAfterItWasClosed) {
    game.Wait(3);
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("swarm").Children().size(), 6u) << "what was on its way is gone, the templates are there";
    game.Wait(2);
    EXPECT_GT(game.Find("swarm").Children().size(), 6u);
}

TEST_F(Lantern, IsReachedPastTheBarWithTheInstruction) {
    Ref<SceneObject> low;
    const auto isOverBar = [&] {
        const Box words{{-250, -360}, {250, -310}};
        for (SceneObject* circle : game.Find("swarm").Children())
            if (circle->IsActive() && words.Contains(circle->Position())) low = circle;
        return static_cast<bool>(low);
    };
    game.Until("something comes from below", isOverBar, 90);
    game.Screenshot("lantern_4_from_below");
    const auto place = game.PlaceToPress(*low);
    ASSERT_TRUE(place) << "it is hidden";
    game.Press(*place);
    EXPECT_FALSE(low);
}

// Wherever whoever sends them lies.
TEST(AnyLantern, IsFlownToFromAllSides) {
    SmallGame game(Stage(
        R"({ "type": "MgHostageReleaseManager", "_passIndicator": "light" })",
        Picture("light", {0, 300}) + "," + Thing("middle", {}, "") + "," +
            Thing("swarm", {300, -200},
                  R"({ "type": "HostageCircleManager", "_hostageReleaseManager": "..", "_innerCircle": "../middle",
                       "_maxRadius": 300, "_setCircles": ["../moth"] })") +
            "," + Picture("moth", {}, R"({ "type": "HostageCircle" })")));
    game.Until("one is sent", [&] { return !game.Find("swarm").Children().empty(); });
    EXPECT_NEAR(Vec2(game.Find("swarm").Children().front()->Position()).Length(), 300, 10);
}
