#include "minigames/snow_machine/snow_machine.h"

#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn snowMachine("mg_snow_machine");

class SnowMachine : public testing::Test {
protected:
    void Begin() { game.HearOut().Press(Vec2{0, 100}).Wait(1.7f); }
    bool IsBellInRing(const std::string& side) {
        return game.IsShown(side + "_bell") &&
               Vec2(game.Find(side + "_bell/bell").Position() - game.Find("thrower/ring").Position()).Length() < 30;
    }
    void Ring() {  // the one that is there; whoever was hit finds the other one
        const std::string before = game.Saved();
        game.Until("it misses him", [&] {
            const bool isReady = game.Get<Tintable>("thrower/ring").GetColor().a == 1;  // pressed earlier it rests on
            if (isReady && (IsBellInRing("right") || IsBellInRing("left"))) game.Press("shoot");
            return game.Saved() != before;
        });
    }
    float Dodged() { return game.Get<Fillable>("stage/bar").FillAmount(); }

    MiniGame game{"mg_snow_machine"};
};

}  // namespace

TEST_F(SnowMachine, BeginsWithWordsOfItsOwn) {
    const Report::Capture reports;
    game.Restart();
    for (const std::string& line : reports.Lines()) EXPECT_EQ(line.find("not found"), std::string::npos) << line;
}

TEST_F(SnowMachine, MissesWhoRingsTheBells) {
    game.Screenshot("snow_machine_1_start");
    Begin();
    game.Wait(1).Screenshot("snow_machine_2_throws");
    Ring();
    game.Wait(0.4f).Screenshot("snow_machine_3_dodged").Wait(1.2f);
    EXPECT_NEAR(Dodged(), 0.25f, 0.01f);
    Ring();
    game.Wait(1.7f).Restart();
    game.Wait(1.5f);
    EXPECT_NEAR(Dodged(), 0.5f, 0.01f);
    Begin();
    Ring();
    game.Wait(1.7f);
    Ring();
    game.Wait(3.5f).Screenshot("snow_machine_4_won").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SnowMachine, RingsFromSideToSideAfterAResetToo) {
    Begin();
    Ring();
    game.Wait(1.7f);
    game.Reset();
    Ring();
    game.Wait(0.2f);
    EXPECT_TRUE(game.IsShown("left_bell"));
}

TEST_F(SnowMachine, CountsNothingWithoutABallInTheAirOrABellInTheRing) {
    Begin();
    game.Until("the bell is out of the ring", [&] { return !IsBellInRing("right") && game.IsShown("right_bell"); });
    game.Until("it is far out", [&] { return game.Find("right_bell/bell").LocalPosition().y > 95; });
    game.Press("shoot").Wait(1.2f);
    EXPECT_EQ(Dodged(), 0);
    game.Until("the ball hits", [&] { return game.Get<Tintable>("stage/hit").GetColor().a > 0.8f; });
    game.Screenshot("snow_machine_5_hit");
    EXPECT_EQ(Dodged(), 0) << "and costs nothing else";
}

TEST_F(SnowMachine, ThrowsNothingMoreOnceItIsSkipped) {
    Begin();
    World::Get().FindAll<StoneSpawner>().front()->SpawnStone();
    game.Manager().SkipMg();
    game.Wait(0.8f);
    EXPECT_TRUE(World::Get().FindAll<StoneMovement>().empty());
}
