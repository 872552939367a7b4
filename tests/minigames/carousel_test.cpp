#include "engine/objects/scene_object.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn carousel("mg_carousel");

class Carousel : public testing::Test {
protected:
    std::string Lap() { return "lap_" + std::string(game.IsShown("lap_3") ? "3" : game.IsShown("lap_2") ? "2" : "1"); }
    float Apart() {
        return std::abs(game.Find(Lap() + "/inner").LocalAngle() - game.Find(Lap() + "/outer").LocalAngle());
    }
    void Ride(int animal) {
        game.Until("they stand alike", [&] { return Apart() < 8; });
        game.Press(Lap() + "/outer/animal_" + std::to_string(animal)).Settle();
    }

    MiniGame game{"mg_carousel"};
};

}  // namespace

TEST_F(Carousel, GivesEverybodyARide) {
    game.Wait(0.5f).Screenshot("carousel_1_start");
    for (const int animal : {1, 2, 3}) Ride(animal);
    game.Wait(1);
    EXPECT_EQ(Lap(), "lap_2");
    Ride(4);
    Ride(1);
    game.Restart();
    EXPECT_FALSE(game.IsShown("lap_1"));
    EXPECT_FALSE(game.IsShown("lap_2/outer/animal_4"));
    game.Screenshot("carousel_2_half");
    Ride(2);
    Ride(3);
    game.Wait(1);
    for (const int animal : {1, 2, 3, 4, 5}) Ride(animal);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("carousel_3_won");
}

TEST_F(Carousel, LetsAllGetOffAfterAPressAtTheWrongTime) {
    Ride(1);
    EXPECT_FALSE(game.IsShown("lap_1/outer/animal_1"));
    game.Until("they stand apart", [&] { return Apart() > 60 && Apart() < 300; });
    game.Press("lap_1/outer/animal_2").Settle();
    EXPECT_TRUE(game.IsShown("lap_1/outer/animal_1"));
    EXPECT_FALSE(game.IsShown("lap_1/lamps/lamp_1"));
}

TEST_F(Carousel, IsFullAfterASkip) {
    game.Skip();
    EXPECT_TRUE(game.IsShown("lap_3/inner"));
    EXPECT_FALSE(game.IsShown("lap_3/outer/animal_1")) << "it rides";
}

// Its steps bring each lap back, but only the first one is to be seen then.
TEST(AnyCarousel, BeginsWithItsFirstLapAfterAReset) {
    const auto lap = [](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [
            { "type": "UiRect", "_sizeDelta": [600, 600] },
            { "type": "CanvasGroup" },
            { "type": "MgBattlewithghostsneararchLap", "_innerCircle": "inner", "_outerCircle": "outer",
              "_lapWinSteps": [ { "REMOVEFROMLOCATION": "." } ], "_lapResetSteps": [ { "PUTONLOCATION": "." } ] } ],
          "children": [
            { "name": "inner", "children": [ { "name": "rider", "children": [ { "name": "glow", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] } ] } ] },
            { "name": "outer", "children": [ { "name": "horse", "components": [
                { "type": "UiRect", "_sizeDelta": [100, 100] },
                { "type": "Image" },
                { "type": "Button", "OnClick": [ { "target": "../..:MgBattlewithghostsneararchLap", "method": "OnItemClick", "argument": ".:Image" } ] } ],
              "children": [ { "name": "shaft" }, { "name": "wrong", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] } ] } ] }
          ] })";
    };
    SmallGame game(R"([ { "name": "fair", "components": [
        { "type": "UiRect", "_sizeDelta": [900, 600] },
        { "type": "CanvasGroup" },
        { "type": "MgBattlewithghostsneararchStage", "_possibleGap": 360, "_laps": ["one", "two"] } ],
      "children": [)" +
                   lap("one") + "," + lap("two") + "] } ]");
    game.Press("fair/one/outer/horse").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsShown("fair/two") && !game.IsShown("fair/one"));
    game.Reset();
    EXPECT_TRUE(game.IsShown("fair/one") && !game.IsShown("fair/two"));
    game.Press("fair/one/outer/horse").Settle().Wait(0.5f);
    game.Press("fair/two/outer/horse").Settle();
    EXPECT_TRUE(game.IsWon());
}
