#include "minigames/rainy_day/rainy_day.h"

#include "engine/animation/tintable.h"
#include "engine/ui/image.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

class RainyDay : public testing::Test {
public:
    std::vector<int> Tubs() { return SavedState<MgNegotiationState>(game).ScalesState; }
    float Water(int tub) { return game.Get<Fillable>("tub_" + std::to_string(tub) + "/water").FillAmount(); }
    void Wring(int thing) { game.Press("thing_" + std::to_string(thing)).Settle(); }

    MiniGame game{"mg_rainy_day"};
};

}  // namespace

TEST_F(RainyDay, IsWonWhenEverythingHasDripped) {
    game.Screenshot("rainy_day_1_start");
    const float place = game.Find("thing_5").Position().x;
    game.Drag("thing_1", "thing_2").Settle();
    EXPECT_EQ(Tubs(), (std::vector{6, 6})) << "whoever slides off it has thought better of it";
    game.Drag("thing_4", "tub_1").Settle();
    EXPECT_EQ(Tubs(), (std::vector{3, 8})) << "one is full to the brim, which isn't too much";
    Wring(3);
    EXPECT_EQ(game.Find("thing_5").Position().x, place) << "each stays where it was";
    game.Screenshot("rainy_day_2_half", 1707, 768);
    game.Restart();
    EXPECT_FALSE(game.IsShown("thing_3"));
    EXPECT_EQ(game.Find("thing_5").Position().x, place);
    EXPECT_FLOAT_EQ(Water(1), 4 / 8.0f);

    for (const int thing : {5, 2, 1}) Wring(thing);
    EXPECT_FALSE(game.IsWon());
    game.Press("thing_6").Wait(1.9f).Screenshot("rainy_day_4_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(RainyDay, BeginsAnewWhenATubRunsOver) {
    const std::string start = game.Saved();
    game.Press("thing_1").Wait(0.8f).Screenshot("rainy_day_3_lost");
    game.Restart();
    EXPECT_TRUE(game.IsShown("thing_1")) << "left in that moment";
    EXPECT_FLOAT_EQ(Water(1), 6 / 8.0f);
    game.Press("thing_1").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_TRUE(game.IsShown("thing_1"));
    EXPECT_FALSE(game.IsShown("runs_over"));
}

// What is too much for the second scale runs off.
TEST(AnyRainyDay, IsPushedAlongAsFarAsItsButtonsHang) {
    SmallGame game(Stage(
        R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "row/cloud", "Relations": [0, 2] }, { "Input": "row/sun", "Relations": [1, 0] } ],
             "_scales": ["sea", "pond"], "_beginState": [0, 0], "_scalesFillAmounts": [0, 1], "_maxScalesValue": 1, "_overflowingScales": [0],
             "_platform": "row", "_leftArrow": "left", "_rightArrow": "right", "_distanceBetweenButtons": 100, "_visibleButtons": 1,
             "_animationDuration": 0.2 })",
        R"({ "name": "row", "children": [)" + Picture("cloud", {}, Listens) + "," + Picture("sun", {}, Listens) +
            "] }, " + Picture("left", {-300, 0}, Listens) + "," + Picture("right", {300, 0}, Listens) + "," +
            Picture("sea", {-100, 200}) + "," + Picture("pond", {100, 200})));
    EXPECT_FALSE(game.Get<Image>("stage/left").IsRaycastTarget());
    game.Press("stage/right").Wait(0.5f);
    EXPECT_FALSE(game.Get<Image>("stage/right").IsRaycastTarget());
    game.Press("stage/left").Wait(0.5f).Press("cloud").Wait(0.5f);
    EXPECT_EQ(game.Get<Fillable>("pond").FillAmount(), 1);
    game.Press("sun").Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyRainyDay, ClosesItsRowWhateverTheButtonsHangOn) {
    SmallGame game(Stage(
        R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "cloud" }, { "Input": "small/sun" } ],
             "_platform": ".", "_leftArrow": "left", "_rightArrow": "right", "_distanceBetweenButtons": 100,
             "_animationDuration": 0.2, "_failSparcles": "thunder" })",
        Picture("cloud", {}, Listens) + R"(, { "name": "small", "scale": 0.5, "children": [)" +
            Picture("sun", {}, Listens) + "] }, " + Picture("left", {-300, 0}, Listens) + "," +
            Picture("right", {300, 0}, Listens) + "," + Picture("thunder", {0, 200})));
    EXPECT_FALSE(game.IsShown("thunder"));
    EXPECT_NEAR(game.Find("sun").Position().x, 100, 0.1f);
    game.Press("cloud").Wait(0.5f);
    EXPECT_NEAR(game.Find("sun").Position().x, 0, 0.1f);
}

TEST(AnyRainyDay, MovesItsRowByItsOwnSteps) {
    SmallGame game(
        Stage(R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "row/cloud" }, { "Input": "row/sun" } ],
                   "_platform": "row", "_leftArrow": "left", "_rightArrow": "right", "_distanceBetweenButtons": 100,
                   "_visibleButtons": 1, "_animationDuration": 0.2 })",
              R"({ "name": "row", "scale": 0.5, "children": [)" + Picture("cloud", {}, Listens) + "," +
                  Picture("sun", {}, Listens) + "] }, " + Picture("left", {-300, 0}, Listens) + "," +
                  Picture("right", {300, 0}, Listens)));
    game.Press("stage/right").Wait(0.5f);
    EXPECT_NEAR(game.Find("sun").Position().x, 0, 0.1f);
}

TEST(AnyRainyDay, LetsGoOfAButtonThatHangsAmongItsScales) {
    SmallGame game(
        Stage(R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "cloud" } ], "_platform": ".",
                              "_scales": ["sea", "pond"], "_beginState": [0, 0], "_scalesFillAmounts": [0] })",
              Picture("cloud", {}, Listens) + "," + Picture("sea", {-200, 0}) + "," + Picture("pond", {200, 0})));
    game.Drag(Vec2{}, Vec2{100, 0}).Settle();
    EXPECT_TRUE(game.IsShown("cloud")) << "whoever slides off it has thought better of it";
}

// The arrows may be painted on the board, with nothing to be seen over them.
TEST(AnyRainyDay, AddsNoPaintToItsArrowsAndShowsItsScales) {
    const std::string clear =
        R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image", "_color": "#ffffff00" }, )" + Listens;
    SmallGame game(Stage(R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "cloud" } ], "_platform": ".",
                              "_leftArrow": "left", "_rightArrow": "right", "_scales": ["water"], "_beginState": [1],
                              "_scalesFillAmounts": [0, 0.5], "_maxScalesValue": 1 })",
                         Picture("cloud", {}, Listens) + "," + Thing("left", {-300, 0}, clear) + "," +
                             Thing("right", {300, 0}, clear) +
                             R"(, { "name": "water", "active": false, "components": [ { "type": "Image" } ] })"));
    for (const std::string arrow : {"stage/left", "stage/right"})
        EXPECT_EQ(game.Find(arrow).Need<Tintable>().GetColor().a, 0) << arrow;
    EXPECT_TRUE(game.IsShown("stage/water"));
}
