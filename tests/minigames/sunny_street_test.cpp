#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <array>
#include <cmath>

const BeginsOtherwise gear("mg_sunny_street");  // it has turned on its way

namespace {

constexpr float Step = 34;
constexpr std::array Lifts{3, -2, 2, 2, 2, 3};

void Pull(MiniGame& game, int house, float way) {
    const Vec2 wall{game.Find("house_" + std::to_string(house)).Position().x + 58, -60};
    game.Drag(wall, wall + Vec2{0, way}).Wait(0.7f);
}

}  // namespace

TEST(SunnyStreet, HasLightInEveryWindow) {
    MiniGame game("mg_sunny_street");
    game.Screenshot("sunny_street_1_start");
    for (int i = 0; i < Lifts[0]; ++i) game.Press("up");  // faster than it moves
    game.Wait(1.5f).Press("gear").Wait(0.5f);
    for (int i = 0; i < 8; ++i) game.Press("down");  // no farther than it goes
    game.Wait(4).Press("up").Wait(0.5f);
    for (int house = 3; house <= 6; ++house) {
        EXPECT_FALSE(game.IsWon());
        if (house == 5) game.Settle().Screenshot("sunny_street_2_half").Restart();
        Pull(game, house, Step * static_cast<float>(Lifts[house - 1]) + 9);  // it snaps
    }
    game.Wait(1).Screenshot("sunny_street_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(SunnyStreet, KeepsItsRoofsInSight) {
    MiniGame game("mg_sunny_street");
    const float start = game.Find("house_3").Position().y;
    Pull(game, 3, 190);
    EXPECT_NEAR(game.Find("house_3").Position().y, start + 3 * Step, 0.5f);
    game.Screenshot("sunny_street_4_high");
    Pull(game, 3, -250);
    EXPECT_NEAR(game.Find("house_3").Position().y, start - 3 * Step, 0.5f);
}

TEST(SunnyStreet, SlidesHomeOnAReset) {
    MiniGame game("mg_sunny_street");
    const std::string start = game.Saved();
    const Vec2 house = game.Find("house_2").Position(), gear = game.Find("gear").Position();
    game.Press("gear").Wait(0.5f).Press("up").Wait(0.5f);
    EXPECT_NEAR(game.Find("house_2").Position().y, house.y + Step, 0.5f);
    game.Reset();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_NEAR(game.Find("house_2").Position().y, house.y, 0.5f);
    EXPECT_NEAR(game.Find("gear").Position().x, gear.x, 0.5f);
}

TEST(SunnyStreet, FollowsTheHandInASmallPictureToo) {
    MiniGame game("mg_sunny_street");
    game.Find("stage").SetLocalScale({0.5f, 0.5f, 1});
    const SceneObject& house = game.Find("house_3");
    const float start = house.Position().y;
    const Vec2 wall = *game.PlaceToPress(house);
    game.Drag(wall, wall + Vec2{0, Step * 1.5f}).Wait(0.7f);
    EXPECT_NEAR(house.Position().y, start + Step, 0.5f) << "two of its steps";
}

// Whatever turns on from where it stands would stay askew.
TEST(AnySunnyStreet, HasAGearThatStandsStraightAfterABreak) {
    const std::string stage = "MG::Penetration::MmgPenetrationStage";
    SmallGame game(
        Stage(R"({ "type": ")" + stage + R"(", "_sticks": ["first", "last"], "_gear": "gear", "_step": 50 })",
              Thing("first", {-100, 0}, R"({ "type": "BoxCollider2D" })") + "," +
                  Thing("last", {100, 0}, R"({ "type": "BoxCollider2D" })") + R"(, { "name": "gear", "angle": 10 }, )" +
                  Picture("lever", {0, 100}, Bound(stage, "MoveGear"))),
        "MgStagedManagerResettable");
    game.Press("lever").Wait(0.2f);
    game.CloseAndReopen();
    EXPECT_NEAR(std::remainder(game.Find("gear").LocalAngle() - 10, 90.0f), 0, 0.1f);
    game.Press("lever").Settle();
    game.Reset();
    EXPECT_NEAR(game.Find("gear").LocalAngle(), 10, 0.1f);
}
