#include "minigames/toadstool/toadstool.h"

#include "engine/drawing/draw_order.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace MG::Librarians;

namespace {

class Toadstool : public testing::Test {
protected:
    // Clockwise, by its hub's edge, where no rod is.
    void Turn(const std::string& wheel, int quarters) {
        const Vec2 middle = game.Find(wheel).Position();
        const auto at = [&](float degrees) {
            return middle + Vec2{std::cos(degrees * Pi / 180), std::sin(degrees * Pi / 180)} * 60;
        };
        game.Point(at(45)).Hold().Frames(2);
        for (int degrees = 15; degrees <= quarters * 90 + 8; degrees += 15)
            game.Point(at(45 - static_cast<float>(degrees)));
        game.Release().Settle();
    }
    void Pull(const std::string& rod, float way) {
        const Vec2 knob = Vec2(game.Find(rod).Position()) + Vec2{410, 0};
        game.Drag(knob, knob + Vec2{way, 7}).Settle();
    }

    MiniGame game{"mg_toadstool"};
};

}  // namespace

TEST_F(Toadstool, IsGladToHaveHisDotsBack) {
    game.Screenshot("toadstool_1_start");
    Turn("wheel_left", 1);
    Turn("wheel_right", 1);
    Pull("rod_bottom", -140);
    Turn("wheel_left", 2);
    game.Restart().Screenshot("toadstool_2_half");
    Turn("wheel_right", 2);
    Pull("rod_bottom", 210);  // nearly there: it comes to rest at 260
    EXPECT_FALSE(game.IsWon());
    Turn("wheel_left", 1);
    game.Wait(0.6f).Screenshot("toadstool_3_glad");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Toadstool, RodsComeToRestAtTheNearestOfTheirPlaces) {
    auto& rod = game.Get<StickController>("rod_top");
    for (const auto& [x, nearest] :
         std::map<float, float>{{-130, -130}, {-65, -130}, {-64, 0}, {60, 0}, {66, 130}, {130, 130}}) {
        rod.Show(x);
        EXPECT_EQ(rod.Nearest(), nearest) << x;
    }
}

TEST_F(Toadstool, APressMovesAWheelOrARodOnByOne) {
    const auto rod = [&] { return game.Find("rod_bottom").LocalPosition().x; };
    const Vec2 right = Vec2(game.Find("rod_bottom").Position()) + Vec2{410, 0};
    game.Press(right).Settle();
    EXPECT_EQ(rod(), 130);
    game.Press(right + Vec2{130, 0}).Settle();
    EXPECT_EQ(rod(), -130) << "from its end back to the other";
    game.Press(game.Find("wheel_left").Position()).Settle();
    EXPECT_EQ(std::lround(game.Find("wheel_left").Angle() + 360) % 360, 270);
}

TEST_F(Toadstool, WhatIsLedBackOrHeldWhenTimeStopsStaysWhereItWas) {
    const Vec2 middle = game.Find("wheel_left").Position();
    const float angle = game.Find("wheel_left").Angle();
    game.Point(middle + Vec2{60, 0}).Hold().Point(middle + Vec2{50, 30}).Point(middle + Vec2{60, 0}).Release().Settle();
    EXPECT_NEAR(game.Find("wheel_left").Angle(), angle, 0.1f);
    game.Hold().PressKey(Key::Escape).Wait(0.5f).Release().PressKey(Key::Escape).Wait(0.5f).Settle();
    EXPECT_NEAR(game.Find("wheel_left").Angle(), angle, 0.1f);
}

// What lies on it is farther from there than the screen is wide.
TEST(Wheels, MayCrossABoardThatBeginsAtTheEdge) {
    const std::string shape = R"("_isTrigger": true }, { "type": "MG::Librarians::)";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Librarians::MgLibrariansController",
            "_elementsRoot": "board", "_winPositions": [[583, 0]], "_circles": ["wheel"], "_elements": ["board/dot"] } ], "children": [
        { "name": "wheel", "components": [ { "type": "UiRect", "_sizeDelta": [300, 300] }, { "type": "Image" }, { "type": "CircleCollider2D", "_radius": 150, )" +
        shape +
        R"(CircleController", "NumberOfElements": 4, "_elementsParent": "rider" } ], "children": [ { "name": "rider" } ] },
        { "name": "board", "at": [-683, 0], "children": [ { "name": "dot", "at": [783, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, )" +
        shape + R"(ElementController" } ] } ] } ] } ])");
    game.Press("wheel").Settle();
    const std::string moved = game.Saved();
    EXPECT_EQ(game.CloseAndReopen().Saved(), moved);
    EXPECT_EQ(game.Reset().Find("dot").Angle(), 0) << "it was turned with the wheel";
    game.Press("wheel").Settle().Press("wheel").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Toadstool, RodsFollowTheHandOnASmallOneToo) {
    game.Find("toadstool").SetLocalScale({0.5f, 0.5f, 1});
    const SceneObject& rod = game.Find("rod_bottom");
    const Vec2 knob = Vec2(rod.Position()) + Vec2{205, 0};
    game.Drag(knob, knob + Vec2{60, 7}).Settle();
    EXPECT_EQ(rod.LocalPosition().x, 130);
}

TEST(ToadstoolWheels, ShowWhatTheyCarryThoughTheirHandWaitedSwitchedOff) {
    const std::string kind = R"({ "type": "MG::Librarians::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [100, 100], "_isTrigger": true })";
    SmallGame game(R"([ { "name": "stage", "components": [ )" + kind +
                   R"(MgLibrariansController", "_elementsRoot": "../board", "_winPositions": [[900, 0]],
                        "_circles": ["../wheel"], "_elements": ["../board/snail"] } ] },
        { "name": "wheel", "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" }, )" +
                   area + "," + kind + R"(CircleController", "_elementsParent": "hand" } ],
          "children": [ { "name": "hand", "active": false } ] },
        { "name": "bridge", "components": [ { "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false } ] },
        { "name": "board", "children": [ { "name": "snail", "components": [ { "type": "UiRect" }, )" +
                   area + "," + kind + R"(ElementController" } ] } ] } ])");
    game.Point({70, 0}).Hold().Frames(3);
    EXPECT_TRUE(game.IsShown("snail"));
    const std::vector<SceneObject*>& order = DrawOrder::Get().BackToFront();
    EXPECT_LT(std::ranges::find(order, &game.Find("bridge")), std::ranges::find(order, &game.Find("snail")));
    game.Release();
}

TEST(AnyToadstool, HasDotsThatArePressedForWhatCarriesThem) {
    SmallGame game(Stage(R"({ "type": "MG::Librarians::MgLibrariansController", "_elementsRoot": "board",
                              "_winPositions": [[100, 0]], "_sticks": ["rod"], "_elements": ["board/pearl"] })",
                         Picture("rod", {}, R"({ "type": "MG::Librarians::StickController", "NumberOfElements": 2,
                                                 "_minXpoint": 0, "_maxXpoint": 80, "_elementsParent": "load" })",
                                 R"({ "name": "load" }, )" + Picture("knob", {}, Area)) +
                             R"(, { "name": "board", "active": false, "children": [)" +
                             Picture("pearl", {20, 0}, R"({ "type": "MG::Librarians::ElementController" })",
                                     Picture("shine", {}, Area)) +
                             "] }"));
    game.Press("pearl").Settle();
    EXPECT_TRUE(game.IsWon());
}

// Those of the next stage lie at the same places.
TEST(AnyToadstool, LeavesAloneWhatLiesOnAnotherBoard) {
    const std::string kind = R"({ "type": "MG::Librarians::)";
    const auto area = [](const std::string& size) {
        return R"({ "type": "BoxCollider2D", "_isTrigger": true, "_size": )" + size + " }, ";
    };
    const auto stage = [&](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "CanvasGroup", "_blocksRaycasts": false }, )" +
               kind +
               R"(MgLibrariansController", "_elementsRoot": "board", "_winPositions": [[900, 0]], "_circles": ["wheel"],
                  "_elements": ["board/snail"] } ], "children": [ )" +
               Thing("wheel", {},
                     R"({ "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" }, )" + area("[200, 200]") +
                         kind + R"(CircleController", "_elementsParent": "." })") +
               "," + Thing("board", {}, "", Thing("snail", {}, area("[100, 100]") + kind + R"(ElementController" })")) +
               "] }";
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    game.Point({70, 0}).Hold().Frames(3);
    EXPECT_TRUE(game.IsShown("first/wheel/snail"));
    EXPECT_TRUE(game.IsShown("second/board/snail"));
    game.Release();
}
