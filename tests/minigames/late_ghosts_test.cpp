#include "minigames/late_ghosts/late_ghosts.h"

#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn lateGhosts("mg_late_ghosts");
const BeginsOtherwise sleepers("mg_late_ghosts");  // who sleeps stays asleep.

class LateGhosts : public testing::Test {
protected:
    int Asleep() { return SavedState<MgFightWithGhostsState>(game).CurrentTurn; }
    Vec2 Muzzle() const { return game.Find("gun").Position(); }

    const MgFightWithGhostsBall* Waiting() const { return game.Find("gun").GetInChildren<MgFightWithGhostsBall>(); }

    // Which marble a shot in some direction meets first; -1 for none.
    int Met(Vec2 way) const {
        const auto& balls = Chain().Balls();
        for (float far = 0; far < 600; far += 6)
            for (int i = 0; i < static_cast<int>(balls.size()); ++i)
                if ((Vec2(balls[i]->Object().Position()) - Muzzle() - way * far).Length() < balls[i]->BallSize)
                    return i;
        return -1;
    }

    // Looks for a pair of the waiting colour, aims at it and shoots a while later; without one, out of the way.
    void Shoot(float reaction) {
        const MgFightWithGhostsBall* waiting = Waiting();
        const auto& balls = Chain().Balls();
        if (!waiting) return;
        std::vector<BallColor> row;
        for (const auto& ball : balls) row.push_back(ball->GetColor());
        Vec2 free, best;
        int largest = 1;
        for (int i = 0; i < 120; ++i) {
            const float angle = static_cast<float>(i) * Pi / 60;
            const Vec2 way{std::cos(angle), std::sin(angle)};
            const int met = Met(way);
            if (met < 0) free = way;
            if (met < 0 || row[met] != waiting->GetColor()) continue;
            const auto [first, last] = GetConnectedBalls(row, met);
            if (last - first + 1 <= largest) continue;
            largest = last - first + 1;
            best = Vec2(balls[(first + last) / 2]->Object().Position()) - Muzzle();
            best = best * (1 / best.Length());
            if (Met(best) < first || Met(best) > last) best = way;
        }
        const Vec2 way = largest > 1 ? best : free;
        if (way.Length() == 0) return;
        game.Point(Muzzle() + way * 130).Wait(reaction).Press(Muzzle() + way * 130);
    }

    MgFightWithGhostsGameController& Chain() const { return game.Get<MgFightWithGhostsGameController>("balls_way"); }

    Vec2 WayTo(int ball) const {
        const Vec2 way = Vec2(Chain().Balls()[ball]->Object().Position()) - Muzzle();
        return way * (1 / way.Length());
    }
    int FirstThatCanBeHit() const {
        int ball = 2;
        while (Met(WayTo(ball)) != ball) ++ball;
        return ball;
    }

    // Of the waiting colour; those beside it will meet.
    void LayPairBetweenOthers(int pair) {
        const auto& balls = Chain().Balls();
        const int shot = static_cast<int>(Waiting()->GetColor());
        for (int i = 0; i < static_cast<int>(balls.size()); ++i) {
            const bool isPair = i == pair || i == pair + 1, isBeside = i >= pair - 2 && i <= pair + 3;
            const int other = isPair ? 0 : isBeside ? 1 : 1 + i % 2;
            balls[i]->SetBall(BallType::ChainBall, static_cast<BallColor>((shot + other) % 3));
        }
    }

    MiniGame game{"mg_late_ghosts"};
};

}  // namespace

TEST_F(LateGhosts, FallAsleepWhenTheirCandlesAreOut) {
    game.Wait(2.5f).Point(Muzzle() + Vec2{90, 90}).Wait(0.3f).Screenshot("late_ghosts_1_start");
    const auto shoot = [&] { return Shoot(0.2f), game.Wait(0.4f), Asleep() > 0; };
    game.Until("the first sleeps", shoot, 120).Wait(4);
    game.Screenshot("late_ghosts_2_second");
    game.Restart();
    EXPECT_EQ(Asleep(), 1) << "it isn't woken again";
    game.Reset();
    EXPECT_EQ(Asleep(), 1) << "nor by a reset";
    game.Until(
        "the second sleeps", [&] { return Shoot(0.2f), game.Wait(0.4f), Asleep() > 1; }, 300);
    game.Wait(4).Screenshot("late_ghosts_3_third");
    game.Until(
        "all sleep", [&] { return Shoot(0.2f), game.Wait(0.4f), game.IsWon(); }, 400);
    game.Screenshot("late_ghosts_4_won");
}

TEST_F(LateGhosts, WaitForSlowHands) {
    game.Until(
        "all sleep", [&] { return Shoot(1.2f), game.Wait(1), game.IsWon(); }, 900);
}

TEST_F(LateGhosts, AreWokenByTheBellIfNobodyHurries) {
    game.Wait(25);
    EXPECT_FALSE(game.IsShown("fright")) << "there is time to look round first";
    game.Until(
        "the marbles have come to the bell", [&] { return game.IsShown("fright"); }, 15);
    EXPECT_TRUE(game.IsShown("bell_rang"));
    game.Wait(0.9f).Screenshot("late_ghosts_5_bell");
}

TEST_F(LateGhosts, SayThatNoShotsAreLeft) {
    game.Wait(2.5f);
    while (game.IsShown("shot_1")) Chain().OnBallHit(false);
    game.Wait(0.5f).Screenshot("late_ghosts_6_spent");
    EXPECT_TRUE(game.IsShown("no_shots"));
    EXPECT_FALSE(game.IsShown("bell_rang"));
}

TEST_F(LateGhosts, AreHelpedByMarblesThatMeet) {
    game.Wait(2.5f);
    LayPairBetweenOthers(FirstThatCanBeHit());
    int meetings = 0;
    const Subscription heard = Chain().OnMeeting.Listen([&] { ++meetings; });
    Shoot(0.1f);
    game.Wait(1.5f);
    EXPECT_GT(meetings, 0);
}

TEST_F(LateGhosts, AreHelpedByAMarbleThatHitsAnotherColourAndComesToLieBesideItsOwn) {
    game.Wait(2.5f);
    const int ahead = FirstThatCanBeHit();
    LayPairBetweenOthers(ahead + 1);
    game.Press(Muzzle() + WayTo(ahead) * 130).Wait(1.5f);
    EXPECT_FALSE(game.IsShown("flame_1_3"));
}

TEST_F(LateGhosts, MakeRoomForAShotBehindTheLastMarble) {
    const auto& balls = Chain().Balls();
    game.Wait(2.5f).Until("the last one is out", [&] { return balls.back()->Way > 25 && balls.back()->Way < 35; });
    balls.back()->SetBall(BallType::ChainBall,
                          Waiting()->GetColor() == BallColor::Blue ? BallColor::Green : BallColor::Blue);
    game.Press(Muzzle() + WayTo(static_cast<int>(balls.size()) - 1) * 130).Wait(1);
    for (std::size_t i = 1; i < balls.size(); ++i) EXPECT_GT(balls[i - 1]->Way - balls[i]->Way, 50) << i;
}

TEST_F(LateGhosts, WaitForWhatTheLastMarbleSetsOff) {
    game.Wait(2.5f);
    while (game.IsShown("flame_1_3")) Chain().OnMeeting();
    while (game.IsShown("shot_2")) Chain().OnBallHit(false);
    game.Wait(1);
    LayPairBetweenOthers(FirstThatCanBeHit());
    Shoot(0.1f);
    game.Wait(1.5f);
    EXPECT_EQ(Asleep(), 1);
}

TEST_F(LateGhosts, AreShotAtOnlyByThoseWhoAim) {
    game.Wait(2.5f);
    const auto& gun = game.Get<MgFightWithGhostsBallShootingController>("gun");
    game.Press(Muzzle() + Vec2{5, 20}).Frames(2);
    EXPECT_FALSE(gun.Flying()) << "pressed itself";
    game.Press(Muzzle() + Vec2{0, 100}).Frames(2);
    EXPECT_TRUE(gun.Flying());
    while (Asleep() == 0) Chain().OnMeeting(), game.Frames(1);
    EXPECT_FALSE(gun.Flying()) << "it would hang there until the next turn";
}

// Whoever hammers on one place for five minutes puts no more than a small ghost to sleep.
TEST_F(LateGhosts, StayAwakeForThoseWhoDoNotLook) {
    for (int i = 0; i < 1500 && !game.IsWon(); ++i) {
        const float angle = static_cast<float>(i / 300) * 1.3f;
        game.Press(Muzzle() + Vec2{std::cos(angle), std::sin(angle)} * 120).Wait(0.2f);
    }
    EXPECT_FALSE(game.IsWon());
}

// Two turns, as plain as they can be: the first one has two ghosts, and one of them stays.
TEST(GhostTurns, AreWonLostAndSkippedOneByOne) {
    const auto picture = [](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },)";
    };
    const auto ghost = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/late_ghost" } ] })";
    };
    const auto names = [](const std::string& ghost) {
        return R"({ "Skeleton": ")" + ghost +
               R"(", "Static": "waits", "Attack": "boo", "EndAnimation": "falls_asleep" })";
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgFightWithGhostsStage", "_maxPlayerShotCount": 2, "_gameController": "chain", "_shootingController": "gun",
          "_balls": "balls", "_progressBarHpFills": ["hp_1", "hp_2"], "_dangerScreen": "danger",
          "_turns": [ { "CanvasGroup": "first", "SkeletonAnimations": [ { "Skeleton": "first/a" }, { "Skeleton": "first/b", "IsActiveAfterEnd": true } ] },
                      { "CanvasGroup": "second", "HealthPoints": 2, "SkeletonAnimations": [ { "Skeleton": "second/c" } ] } ],
          "_animations": [ )" +
        names("first/a") + "," + names("first/b") + "," + names("second/c") + R"( ] } ], "children": [ )" +
        R"({ "name": "first", "components": [ { "type": "CanvasGroup" } ], "children": [ )" + ghost("a") + "," +
        ghost("b") + R"( ] }, { "name": "second", "components": [ { "type": "CanvasGroup" } ], "children": [ )" +
        ghost("c") + R"( ] },
        { "name": "area", "components": [ { "type": "UiRect", "_sizeDelta": [900, 600] }, { "type": "EmptyGraphic" }, { "type": "PointerEventsHandler" } ] },
        { "name": "balls", "active": false, "components": [ { "type": "CanvasGroup" }, { "type": "MgFightWithGhostsSpawnController", "_ball": "ball" } ], "children": [
          { "name": "ball", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "CircleCollider2D", "_radius": 25 }, { "type": "MgFightWithGhostsBall", "BallSize": 50 } ] } ] },)" +
        picture("light") + picture("arrow") + picture("shine") + picture("hp_1") + picture("hp_2") + R"(
        { "name": "danger", "active": false }, { "name": "from", "at": [-300, 200] }, { "name": "to", "at": [300, 200] },
        { "name": "gun", "components": [ { "type": "MgFightWithGhostsBallShootingController", "_spawnController": "../balls", "_gundEndTransform": ".",
          "_inputArea": "../area", "_light": "../light", "_arrow": "../arrow", "_arrowLight": "../shine" } ] },
        { "name": "chain", "components": [
          { "type": "PathController", "_pathContainers": [ { "_controlPoints": ["../from", "../from", "../to", "../to"] }, { "_controlPoints": ["../from", "../from", "../to", "../to"] } ] },
          { "type": "MgFightWithGhostsGameController", "_pathController": ".", "_spawnController": "../balls", "_shootingController": "../gun", "_timeMoveToIndexPath": 0.01 } ] }
    ] } ])");
    const auto& chain = game.Get<MgFightWithGhostsGameController>("chain");
    EXPECT_TRUE(game.IsShown("first") && !game.IsShown("second") && game.IsShown("hp_2") && !game.IsShown("hp_1"));
    game.Wait(0.5f);
    EXPECT_EQ(game.Find("gun").Children().front()->LocalScale().x, 1) << "it waits in full size";
    game.Until(
            "the chain is at its end", [&] { return game.IsShown("danger"); }, 10)
        .Wait(2);
    EXPECT_LT(chain.Balls().size(), 6) << "and begins anew";
    chain.OnBallHit(false);
    EXPECT_TRUE(game.IsShown("danger"));
    chain.OnBallHit(true);
    game.Wait(1.6f);
    EXPECT_FALSE(game.IsShown("first/a")) << "defeated";
    EXPECT_TRUE(game.IsShown("first/b"));
    game.Settle().Wait(0.6f);
    EXPECT_TRUE(!game.IsShown("first") && game.IsShown("second") && game.IsShown("hp_1"));
    chain.OnBallHit(true);
    EXPECT_FALSE(game.IsShown("hp_1"));
    chain.OnBallHit(false);
    game.Wait(1.6f);
    EXPECT_TRUE(game.IsShown("hp_1")) << "too many shots";
    game.Reset();
    EXPECT_TRUE(game.IsShown("second"));
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

TEST(Marbles, BurstWithThoseOfTheirColourThatTouch) {
    using enum BallColor;
    const std::vector<BallColor> row = {Blue, Green, Green, Yellow, Green, Blue, Blue};
    EXPECT_EQ(GetConnectedBalls(row, 0), std::pair(0, 0));
    EXPECT_EQ(GetConnectedBalls(row, 2), std::pair(1, 2));
    EXPECT_EQ(GetConnectedBalls(row, 4), std::pair(4, 4));
    EXPECT_EQ(GetConnectedBalls(row, 5), std::pair(5, 6));
}
