#include "engine/input/input.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(FlyingScenery, IsWonWhenNobodyHangsInFrontOfSomebodyElse) {
    MiniGame game("mg_flying_scenery");
    game.Screenshot("flying_scenery_1_start").Press("shore_small").Settle().Press("sky_small").Settle();
    game.Press("mountains_small").Settle().Screenshot("flying_scenery_2_wrong");

    const float strip = game.Find("strip").LocalPosition().y;
    game.Drag(game.Find("rope").Position(), game.Find("rope").Position() + Vec3{0, 900, 0}).Settle();
    EXPECT_LT(game.Find("strip").LocalPosition().y, strip);
    EXPECT_NEAR(game.Find("rope").LocalPosition().y, 180, 0.1f) << "no further than to its end";
    game.Press("wood_small").Settle().Press("sea_small").Settle();
    EXPECT_FALSE(game.IsWon()) << "all hang there, but the shore is behind the sky";

    game.Press("shore_small").Settle().Restart();
    EXPECT_NEAR(game.Find("rope").LocalPosition().y, 180, 0.1f);
    game.Press("shore_small").Settle().Wait(1);
    EXPECT_FALSE(game.IsWon());

    const auto pull = [&game](float way) {
        const Vec2 rope = game.Find("stage_2/rack/rope").Position();
        game.Drag(rope, rope + Vec2{0, way}).Settle();
    };
    game.Press("garden_small").Settle().Press("nursery_small").Settle();
    pull(900);
    game.Press("library_small").Settle();
    pull(-900);
    game.Press("front_small").Settle();
    pull(900);
    game.Screenshot("flying_scenery_3_second_act").Press("ivy_small").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("flying_scenery_4_won");
}

TEST(FlyingScenery, BringsUpMorePicturesByWheelAndByDrag) {
    MiniGame game("mg_flying_scenery");
    const auto strip = [&game] { return game.Find("strip").LocalPosition().y; };
    const Vec2 picture = game.Find("shore_small").Position();
    const float start = strip();
    game.Drag(picture, picture - Vec2{0, 100}).Settle();
    EXPECT_NEAR(strip(), start - 100, 12);
    EXPECT_FALSE(game.IsShown("shore_small/hangs"));
    game.Point(picture);
    Input::Get().TurnWheel(10);
    game.Settle();
    EXPECT_NEAR(strip(), -start, 1);
    EXPECT_NEAR(game.Find("rope").LocalPosition().y, 180, 1);
}

TEST(FlyingScenery, ComesDownWhereItsPictureIsDragged) {
    MiniGame game("mg_flying_scenery");
    const std::string start = game.Saved();
    const Vec3 picture = game.Find("shore_small").Position();
    game.Drag(picture, picture + Vec3{0, 60, 0}).Settle();
    EXPECT_EQ(game.Saved(), start) << "let go beside the stage";
    game.Drag(picture, game.Find("view").Position()).Settle();
    EXPECT_NE(game.Saved(), start);
    EXPECT_TRUE(game.IsShown("shore_small/hangs"));
    game.Drag(picture, game.Find("view").Position()).Settle();
    EXPECT_FALSE(game.IsShown("shore_small/hangs"));
}

namespace {

std::string Scenery() {
    const std::string button = R"({ "type": "Button" })";
    return Stage(
        R"({ "type": "MG::Newvision::MgNewvisionStage", "_partsYOffset": 400, "_rope": "rope", "_miniParts": "strip",
             "_yValues": { "MinRopeY": 0, "MaxRopeY": 100, "MinMiniPartsY": -50, "MaxMiniPartsY": 50 },
             "_partsInWinOrder": [ { "SmallPart": "strip/small_hill", "BigPart": "hill" },
                                   { "SmallPart": "strip/small_tree", "BigPart": "tree" } ] })",
        Picture("hill", {}) + "," + Off(Picture("tree", {})) + "," +
            Thing("strip", {300, 0}, "",
                  Picture("small_hill", {}, button) + "," + Picture("small_tree", {0, 100}, button)) +
            "," + Picture("rope", {-300, 0}, R"({ "type": "MG::Newvision::MgNewvisionRope" })"));
}

}  // namespace

TEST(AnyFlyingScenery, CanBeWonInAPlainScene) { SmallGame(Scenery()).WinBy({"small_hill", "small_tree"}); }

TEST(AnyFlyingScenery, IsSeenThoughItWaitsSwitchedOff) {
    SmallGame game(Scenery());
    game.Press("small_tree").Wait(1);
    EXPECT_TRUE(game.IsShown("stage/tree"));
}
