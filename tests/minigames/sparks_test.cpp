#include "minigames/sparks/sparks.h"

#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"

#include <gtest/gtest.h>

namespace {

const GoesOn sparks("mg_sparks");

class Sparks : public testing::Test {
protected:
    MgArdentfightState State() { return SavedState<MgArdentfightState>(game); }
    void Catch(bool own) {
        const int wheel = State().CurrentCircleStage;
        if (wheel == 3) return;
        const auto& sparks = game.Find("wheel_" + std::to_string(wheel + 1)).Children();
        for (const Ref<SceneObject> spark : std::vector<Ref<SceneObject>>(sparks.begin(), sparks.end()))
            if (spark && spark->IsActive() && spark->Name().starts_with(own ? "spark_" : "stray_"))
                if (const auto place = game.PlaceToPress(*spark)) game.Press(*place);
    }

    MiniGame game{"mg_sparks"};
};

}  // namespace

TEST_F(Sparks, LightThreeWheels) {
    game.Wait(2.2f).Screenshot("sparks_1_start");
    game.Until(
        "the second wheel", [&] { return Catch(false), State().CurrentCircleStage == 1; }, 90);
    game.Settle().Restart();
    game.Until(
        "some light", [&] { return Catch(false), State().CurrentStageState == 2; }, 90);
    game.Screenshot("sparks_2_half");
    game.Until(
        "all wheels", [&] { return Catch(false), game.IsWon(); }, 200);
    game.Wait(0.5f).Screenshot("sparks_3_won");
    EXPECT_EQ(State().CurrentCircleStage, 3);
}

// Only wrong ones come through, so the candles go out; what was won before is kept.
TEST_F(Sparks, BeginTheWheelAnewWhenTheCandleIsOut) {
    game.Until(
        "the second wheel", [&] { return Catch(false), State().CurrentCircleStage == 1; }, 90);
    game.Settle();
    bool hasBurntLow = false;
    game.Until(
        "they went out",
        [&] {
            Catch(true);
            const float light = game.Get<Fillable>("our").FillAmount();
            hasBurntLow |= light < 0.4f;
            return hasBurntLow && light == 1;
        },
        120);
    EXPECT_EQ(State().CurrentCircleStage, 1);
    EXPECT_EQ(State().CurrentStageState, 0);
}

TEST_F(Sparks, ForgetTheWindWhenTheyAreReset) {
    game.Until(
        "the wind blows", [&] { return game.Find("wind").LocalPosition().x < -5; }, 60);
    game.Reset().Wait(1.5f);
    EXPECT_EQ(game.Get<Fillable>("our").FillAmount(), 1);
}

TEST(GamesThatGoOn, WaitUntilTheTipsAreRead) {
    Play game("mg_sparks", Play::Player::New);
    const auto countSparks = [&] { return game.Find("wheel_1").Children().size(); };
    game.Wait(3);
    InterfaceController::AddRequest(InterfaceController::Tutorials()->CheckForTutorial("mg"));
    game.Until("a tip is shown", TutorialCanvas::IsTipShown);
    const std::size_t before = countSparks();
    game.Wait(6);
    EXPECT_EQ(countSparks(), before);
    game.Press(Vec2{255, 8});  // OK
    game.Until("the next spark comes or goes", [&] { return countSparks() != before; });
}
