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
        constexpr float Farthest = 0.72f, FarthestOfBoth = 0.32f;
        const Vec2 share = (place - game.Find("field").Position()) / Vec2{700, 290} + Vec2{0.5f, 0.5f};
        const float both = std::max(0.0f, share.x - Farthest);
        Slide("slanting", Vec2{1, 1} * ((both / FarthestOfBoth - 0.5f) * 190 / std::sqrt(2.0f)));
        Slide("across", {((share.x - both) / Farthest - 0.5f) * 510, 0});
        Slide("upright", {0, (share.y - both - 0.5f) * 300});
    }
    void Slide(const std::string& slider, Vec2 way) {
        game.Drag(game.Find(slider + "/way/grip").Position(), game.Find(slider).Position() + way).Settle();
    }
    // To that many units to the right of somebody's hat.
    void ThrowTo(const std::string& who, float beside) {
        AimAt(game.Find(who + "/hat").Position() + Vec2{beside, 0});
        game.Press(game.Find("field").Position()).Settle();
    }
    bool HasCoin(const std::string& who) { return game.IsShown(who + "/thanks"); }

    MiniGame game{"mg_coins_in_wind"};
};

}  // namespace

TEST_F(CoinsInWind, BringFiveToPlayEachInTheirOwnWay) {
    game.Screenshot("coins_in_wind_1_start");
    ThrowTo("sailor", 0);
    EXPECT_FALSE(HasCoin("sailor")) << "the wind has taken it along";
    EXPECT_TRUE(game.IsShown("sailor/statue"));
    ThrowTo("sailor", -113);
    EXPECT_TRUE(HasCoin("sailor"));
    EXPECT_FALSE(game.IsShown("sailor/statue"));

    ThrowTo("captain", -113);
    EXPECT_FALSE(HasCoin("captain")) << "the gull was quicker";
    ThrowTo("captain", -113);
    EXPECT_FALSE(HasCoin("captain")) << "the wind has changed";
    ThrowTo("captain", 113);
    EXPECT_TRUE(HasCoin("captain"));

    ThrowTo("lady", -113);
    EXPECT_FALSE(HasCoin("lady")) << "her hat has flown as far as the coin";
    AimAt({100, 200});
    game.Press("field").Wait(0.5f).Screenshot("coins_in_wind_2_thrown").Settle().Restart();
    EXPECT_TRUE(HasCoin("sailor") && HasCoin("captain"));
    EXPECT_FALSE(HasCoin("lady"));
    ThrowTo("lady", 0);
    EXPECT_TRUE(HasCoin("lady"));

    EXPECT_TRUE(game.IsShown("sock_right") && game.IsShown("squeezed")) << "the accordion has shown both winds";
    ThrowTo("fisher", -113);
    EXPECT_FALSE(HasCoin("fisher")) << "nobody can stand that far to the left";
    ThrowTo("fisher", -113);
    EXPECT_FALSE(HasCoin("fisher"));
    ThrowTo("fisher", 113);
    EXPECT_TRUE(HasCoin("fisher")) << "it turns with the throw";

    Slide("slanting", {-100, -100});
    Slide("across", {255, 0});
    EXPECT_LT(game.Find("aim").Position().x, game.Find("lamplighter/hat").Position().x)
        << "this knob alone isn't enough";
    EXPECT_FALSE(game.IsWon());
    AimAt(game.Find("lamplighter/hat").Position() + Vec2{113, 0});
    game.Press("field").Wait(4).Screenshot("coins_in_wind_3_boom").Settle();
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("coins_in_wind_4_won");
}

TEST_F(CoinsInWind, AreAimedWithinTheField) {
    const auto aim = [&] { return Vec2(game.Find("aim").Position() - game.Find("field").Position()); };
    EXPECT_EQ(aim(), (Vec2{-350, -145}));
    Slide("slanting", {100, 100});  // a third of both ways
    EXPECT_NEAR(aim().x, -350 + 0.32f * 700, 3);
    EXPECT_NEAR(aim().y, -145 + 0.32f * 290, 3);
    Slide("across", {255, 0});  // together they would lead beyond the field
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
    game.Skip().Screenshot("coins_in_wind_5_skipped");
    EXPECT_TRUE(HasCoin("sailor") && HasCoin("lamplighter"));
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
