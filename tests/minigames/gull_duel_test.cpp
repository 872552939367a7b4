#include "minigames/gull_duel/gull_duel.h"

#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn gullDuel("mg_gull_duel");

class GullDuel : public testing::Test {
protected:
    MgFightWithRaccoonState State() { return SavedState<MgFightWithRaccoonState>(game); }
    std::string Turn() { return State().CurrentActionGroup == 0 ? "attack" : "defence"; }
    float Off() { return std::abs(game.Find(Turn() + "/arrow").LocalPosition().x); }
    void Strike() {  // when it is time
        game.Until("the arrow passes the star", [&] { return Off() < 20; });
        game.Press(Turn() + "/button").Settle();
    }

    MiniGame game{"mg_gull_duel"};
};

}  // namespace

TEST_F(GullDuel, IsWonByGoodTiming) {
    game.Wait(0.8f).Screenshot("gull_duel_1_start");
    Strike();
    EXPECT_EQ(State().Health, 5);
    EXPECT_EQ(Turn(), "defence");
    Strike();
    EXPECT_EQ(State().Health, 5) << "a defence holds what there is";
    game.Restart();
    EXPECT_EQ(State().Health, 5);
    game.Until("the arrow passes the star", [&] { return Off() < 20; });
    game.Press("attack/button").Wait(0.6f).Screenshot("gull_duel_2_shooed").Settle();
    for (int i = 0; i < 8 && !game.IsWon(); ++i) Strike();
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.5f).Screenshot("gull_duel_3_won");
}

TEST_F(GullDuel, TakesNothingFromThoseInAHurry) {
    game.Wait(0.8f).Until("the arrow passes the star", [&] { return Off() < 20; });
    game.Press("attack/button").Wait(0.3f).Press("attack/button").Settle();
    EXPECT_EQ(State().Health, 5);
}

TEST_F(GullDuel, BeginsAnewWhenTheGullHasEatenEverything) {
    for (int i = 3; i > 0; --i) {  // the right moment doesn't help whoever presses the wrong button
        game.Until("the arrow passes the star", [&] { return Off() < 20; });
        game.Press(Turn() == "attack" ? "defence/button" : "attack/button").Settle();
        EXPECT_EQ(State().Health, i);
    }
    game.Press(Turn() == "attack" ? "defence/button" : "attack/button").Wait(0.5f).Screenshot("gull_duel_4_eaten");
    game.Wait(3).Settle();
    EXPECT_EQ(State().Health, 4);
    EXPECT_EQ(Turn(), "attack");
    game.Until("its arrow sweeps again", [&] { return Off() > 150; });
    Strike();
    EXPECT_EQ(State().Health, 5);
}

TEST(AnyGullDuel, HasArrowsThatSetOutFromWhereTheyWaited) {
    SmallGame game(Stage(
        R"({ "type": "MgFightWithRaccoonStage", "_main": "gull", "_healthBar": "bar",
             "_actionGroups": [ { "_isAttack": true, "_button": "strike", "_arrow": "arrow" } ] })",
        Picture("bar", {0, 200}) + "," + Picture("strike", {0, -200}, R"({ "type": "Button" })") +
            R"(, { "name": "end", "at": [300, 0] },
               { "name": "gull", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/chip_gull" } ] },
               { "name": "arrow", "at": [-300, 0], "active": false, "components": [
                 { "type": "MgFightWithRaccoonArrow", "_target": "../end" } ] })"));
    game.Wait(0.1f);
    EXPECT_LT(game.Find("stage/arrow").Position().x, -200);
}
