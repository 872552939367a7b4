#include "minigames/mooring/mooring.h"

#include "engine/animation/tintable.h"
#include "engine/drawing/screen.h"
#include "kits/track.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Mooring, RopesCrossWithinTheirLengthsOnly) {
    struct Case {
        Vec2 a0, a1, b0, b1;
        float tolerance;
        bool crosses;
    };
    for (const auto& [a0, a1, b0, b1, tolerance, crosses] : {
             Case{{0, 0}, {10, 10}, {0, 10}, {10, 0}, 0.2f, true},
             Case{{0, 0}, {10, 10}, {0, 0}, {10, 0}, 0.2f, false},  // a shared knot
             Case{{0, 0}, {10, 0}, {2, 0}, {8, 0}, 0.2f, false},    // one on the other
             Case{{0, 0}, {10, 0}, {5, 0}, {5, 5}, 0, true},        // just touching
             Case{{0, 0}, {10, 0}, {5, 0}, {5, 5}, 0.2f, false},
             Case{{0, 0}, {10, 0}, {5, -0.1f}, {5, 5}, 0.2f, false},
             Case{{0, 0}, {10, 0}, {12, -5}, {12, 5}, 0.2f, false},
         })
        EXPECT_EQ(LineIntersection(a0, a1, b0, b1, tolerance), crosses) << a0.x << " " << b0.x << " " << tolerance;
}

TEST(Mooring, IsUntangledBoatByBoat) {
    MiniGame game("mg_mooring");
    game.Screenshot("mooring_1_start");
    const std::string start = game.Saved();
    const Vec2 home = game.Find("boat_1").Position();

    game.Drag("boat_1", "rock_2").Frames(5);
    EXPECT_TRUE(game.Find("rock_2/splash").IsActive()) << "a rock tells that somebody has run onto it";
    game.Screenshot("mooring_1_rock").Wait(1);
    EXPECT_EQ(Vec2(game.Find("boat_1").Position()), home) << "rocks send boats home";
    EXPECT_EQ(game.Saved(), start);
    game.Drag("boat_1", "boat_2").Wait(1);
    EXPECT_EQ(Vec2(game.Find("boat_1").Position()), home) << "and so do other boats";

    game.Drag(home, {home.x, -2000}).Wait(0.5f);
    EXPECT_GT(game.Find("boat_1").Position().y, -200) << "boats stay in the basin";

    // By a hand so quick that it leaps over the rocks. Some boats have to wait until their berth is free.
    const auto row = [&](const std::string& boat) {
        SceneObject& object = game.Find(boat);
        const Vec2 to = object.Need<MysteriousKnot>().CorrectPoint();
        if ((Vec2(object.Position()) - to).Length() < 1) return;  // a mere press would pick it up
        const Vec2 from = *game.PlaceToPress(object), there = to + from - object.Position();
        game.Point(from).Hold().Frames(2).Point(from + Vec2(0, 9)).Point(there).Frames(4).Release().Wait(0.6f).Settle();
    };
    for (int turn = 0; turn < 18 && game.Find("basin").Need<MgMysteriousSystemsStage>().IsActiveStage(); ++turn) {
        if (turn == 3) game.Restart().Screenshot("mooring_2_half");
        row("basin/boat_" + std::to_string(turn % 6 + 1));
    }
    game.Settle().Screenshot("mooring_3_seal");

    const Vec2 shore = game.Find("open_water/boat_1").Position();
    game.Drag("open_water/boat_1", "reef").Wait(1).Settle();
    EXPECT_EQ(Vec2(game.Find("open_water/boat_1").Position()), shore) << "only the seal may lie there";
    row("seal");
    EXPECT_EQ(Vec2(game.Find("seal").Position()), Vec2(game.Find("reef").Position()));
    game.Screenshot("mooring_4_seal_at_home");
    for (int turn = 0; turn < 18 && !game.IsWon(); ++turn) row("open_water/boat_" + std::to_string(turn % 6 + 1));
    game.Wait(1).Screenshot("mooring_5_won");
    EXPECT_TRUE(game.IsWon());
}

namespace {

// Two ropes that cross.
std::string Tangle() {
    const std::string knot = R"({ "type": "MysteriousKnot", "_correctPoint": "." })";
    const auto rope = [](const std::string& name, const std::string& from, const std::string& to) {
        return Thing(name, {},
                     R"({ "type": "LineRenderer", "_color": "#ffffff80" }, { "type": "MysteriousLineLogic",
                          "_lineStart": "../knot_)" +
                         from + R"(", "_lineEnd": "../knot_)" + to + R"(" })");
    };
    return Stage(R"({ "type": "MgMysteriousSystemsStage", "_knots": ["knot_*"], "_lines": ["rope_*"] })",
                 Picture("knot_1", {-100, -100}, knot) + "," + Picture("knot_2", {100, 100}, knot) + "," +
                     Picture("knot_3", {-100, 100}, knot) + "," + Picture("knot_4", {100, -100}, knot) + "," +
                     rope("rope_1", "1", "2") + "," + rope("rope_2", "3", "4"));
}

}  // namespace

TEST(AnyMooring, HasRopesInTheColoursOfItsScene) {
    SmallGame game(Tangle());
    EXPECT_NEAR(game.Find("rope_1").Need<Tintable>().GetColor().a, 0.5f, 0.01f);
}

TEST(AnyMooring, LiesAsItWasLeftOnAnyScreen) {
    GameInCloseUp game(Tangle());
    game.Drag(game.Find("knot_1").Position(), {-250, -150}).Settle();
    const Vec2 left = game.Find("knot_1").LocalPosition();
    game.Shut();
    Screen::Get().SetSize({1600, 720});
    EXPECT_LT((Vec2(game.Open().Find("knot_1").LocalPosition()) - left).Length(), 1);
}
