#include "minigames/coins_in_wind/coins_in_wind.h"

#include "engine/objects/scene_object.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

class CoinsInWind : public testing::Test {
protected:
    // The knob below the field doesn't get all the way: the slanting one does the rest, of both.
    void AimAt(Vec2 place) {
        constexpr float Farthest = 0.72f;
        const Vec2 share = (place - game.Find("field").Position()) / Vec2{700, 290} + Vec2{0.5f, 0.5f};
        const float both = std::max(0.0f, share.x - Farthest);
        Slide("slanting", Vec2{1, 1} * ((both - 0.5f) * 190 / std::sqrt(2.0f)));
        Slide("across", {((share.x - both) / Farthest - 0.5f) * 510, 0});
        Slide("upright", {0, (share.y - both - 0.5f) * 300});
    }
    void Slide(const std::string& slider, Vec2 way) {
        game.Drag(game.Find(slider + "/way/grip").Position(), game.Find(slider).Position() + way).Settle();
    }
    // To that many units beside the hat, from where the wind comes.
    void ThrowTo(const std::string& hat, float beside) {
        const bool isToTheRight = game.IsShown("sock_right");
        AimAt(game.Find(hat).Position() + Vec2{isToTheRight ? -beside : beside, 0});
        game.Press(game.Find("field").Position()).Settle();
    }
    bool HasCoin(const std::string& hat) { return game.IsShown(hat + "/thanks"); }

    MiniGame game{"mg_coins_in_wind"};
};

}  // namespace

TEST_F(CoinsInWind, AreForEverybodyAndTakenAlongByTheWind) {
    game.Screenshot("coins_in_wind_1_start");
    ThrowTo("hat_1", 0);
    EXPECT_FALSE(HasCoin("hat_1")) << "the wind has taken it along";
    ThrowTo("hat_1", 113);
    EXPECT_TRUE(HasCoin("hat_1"));
    ThrowTo("hat_3", 113);
    EXPECT_FALSE(HasCoin("hat_3")) << "it isn't her turn yet";
    Slide("slanting", {-100, -100});
    Slide("across", {255, 0});
    EXPECT_LT(game.Find("aim").Position().x, game.Find("hat_2").Position().x + 50) << "this knob alone isn't enough";
    ThrowTo("hat_2", 113);
    AimAt({0, 0});
    game.Press("field").Wait(0.5f).Screenshot("coins_in_wind_2_thrown").Settle().Restart();
    EXPECT_TRUE(HasCoin("hat_1") && HasCoin("hat_2"));
    EXPECT_FALSE(HasCoin("hat_3"));
    ThrowTo("hat_3", 113);
    ThrowTo("hat_4", 113);
    EXPECT_FALSE(game.IsWon());
    ThrowTo("hat_5", 113);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("coins_in_wind_3_won");
}

TEST_F(CoinsInWind, AreAimedWithinTheField) {
    const auto aim = [&] { return Vec2(game.Find("aim").Position() - game.Find("field").Position()); };
    EXPECT_EQ(aim(), (Vec2{-350, -145}));
    Slide("slanting", {0, 0});  // half of both ways
    EXPECT_NEAR(aim().x, 0, 3);
    EXPECT_NEAR(aim().y, 0, 3);
    Slide("across", {250, 0});  // one and a half ways end where the field does
    EXPECT_EQ(aim().x, 350);
    game.Restart();
    EXPECT_EQ(aim().x, 350);
    game.Reset().Settle();
    EXPECT_EQ(aim(), (Vec2{-350, -145}));

    game.Find("field").Parent()->SetLocalScale({0.5f, 0.5f, 1});
    game.Reset().Settle();
    EXPECT_EQ(aim(), (Vec2{-175, -72.5f})) << "however large that is";
}

TEST_F(CoinsInWind, LieInAllHatsAfterASkip) {
    game.Skip();
    EXPECT_TRUE(HasCoin("hat_1") && HasCoin("hat_5"));
}

// Each throw turns the wind, whether it hits or not. Nothing flies here, so a throw is judged at once.
TEST(CoinsInAnyWind, FlyTheOtherWayEachTime) {
    using MiniGames::mg_coindistribution::Scripts::State;
    SmallGame game(R"([ { "name": "yard", "components": [
        { "type": "UiRect", "_sizeDelta": [900, 600] },
        { "type": "CanvasGroup" },
        { "type": "MiniGames::mg_coindistribution::Scripts::MgCoinDistributionStage", "_aim": "aim", "_backInput": "field",
          "_windBarFill": "wind/fill", "_minWindValue": 1, "_maxWindValue": 1, "_maxTargetOffset": 100,
          "_targetGroups": [ { "Target": "right" }, { "Target": "left" }, { "Target": "left" } ] } ],
      "children": [
        { "name": "field", "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" }, { "type": "PointerEventsHandler" } ] },
        { "name": "aim", "active": false, "components": [ { "type": "MiniGames::mg_coindistribution::Scripts::MgCoinDistributionAim", "_image": "cross" } ],
          "children": [ { "name": "cross", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" } ] } ] },
        { "name": "wind", "children": [ { "name": "fill", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] },
        { "name": "right", "at": [50, -50] },
        { "name": "left", "at": [-150, -50] }
      ] } ])");
    EXPECT_TRUE(game.IsShown("aim/cross")) << "though it waited switched off";
    const auto throwOne = [&] {
        game.Press("field").Settle();
        return std::pair(game.Find("wind").LocalAngle(), SavedState<State>(game).CurrentTarget);
    };
    EXPECT_EQ(throwOne(), std::pair(0.0f, 1));
    EXPECT_EQ(throwOne(), std::pair(180.0f, 2));
    EXPECT_EQ(throwOne(), std::pair(0.0f, 2)) << "a miss";
    throwOne();
    EXPECT_TRUE(game.IsWon());
}
