#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

const std::vector<Vec2> ToThree = {{-377, -130}, {-326, -44}, {-377, 44},  {-326, -44}, {-276, 44},
                                   {-226, 130},  {-126, 130}, {-176, 218}, {-276, 218}, {-176, 218},
                                   {-126, 130},  {-226, 130}, {-276, 44},  {-326, -44}},
                        ToAll = {{-377, -130}, {-326, -218}, {-226, -218}, {-176, -130}, {-75, -130}, {-25, -44},
                                 {75, -44},    {25, 44},     {75, -44},    {-25, -44},   {-75, -130}, {25, -130},
                                 {75, -218},   {176, -218},  {226, -130},  {276, -218},  {326, -130}, {377, -44},
                                 {326, -130},  {377, -218},  {326, -130}},
                        ToTheSlot = {{276, -44}, {326, 44}, {266, 44}};  // half on it is in it

class PennyBeetle : public testing::Test {
protected:
    // Through cells of the honeycomb.
    void Lead(const std::vector<Vec2>& cells) {
        game.Point(Beetle()).Hold();
        for (const Vec2 cell : cells) game.Point(cell + Vec2{0, 50}).Wait(0.5f);
        game.Release().Settle();
    }
    Vec2 Beetle() { return game.Find("beetle").Position(); }

    MiniGame game{"mg_penny_beetle"};
};

}  // namespace

TEST_F(PennyBeetle, PaysWithWhatHeFinds) {
    game.Screenshot("penny_beetle_1_start");
    Lead(ToThree);
    game.Restart().Screenshot("penny_beetle_2_half");
    Lead(ToAll);
    EXPECT_FALSE(game.IsWon());
    Lead(ToTheSlot);
    game.Wait(0.6f).Screenshot("penny_beetle_3_plays");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(PennyBeetle, WalksWhereOnePresses) {
    for (const auto* way : {&ToThree, &ToAll, &ToTheSlot})
        for (const Vec2 cell : *way) {
            EXPECT_FALSE(game.IsWon());
            game.Press(cell + Vec2{0, 50}).Wait(0.5f);
        }
    game.Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(PennyBeetle, IsStoppedByWallsHoweverHardHeIsPulled) {
    const Vec2 start = Beetle();
    game.Point(start).Hold();
    for (const Vec2 way : {Vec2{900, 0}, Vec2{-900, 300}, Vec2{0, -900}}) game.Point(start + way).Wait(0.5f);
    game.Release().Wait(0.5f);
    const Vec2 rest = Beetle();
    EXPECT_LT((rest - start).Length(), 120);
    game.Wait(1);
    EXPECT_EQ(Beetle(), rest) << "nobody pulls any more";
}

TEST(AnyPennyBeetle, IsSeenThoughItWaitsSwitchedOff) {
    const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
    SmallGame game(Stage(
        kind + R"(Stage", "_canvasGroup": ".", "_character": "beetle", "_startPoint": "start", "_winPoint": "end" })",
        Thing("start", {-100, 0}, "") + "," + Thing("end", {100, 0}, "") + "," +
            Off(Cutout("beetle", {}, R"({ "type": "Body2D", "_gravityScale": 0 }, )" + kind + R"(Character" })"))));
    game.Drag("beetle", "end").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Whoever runs into a wall is turned by it.
TEST(AnyPennyBeetle, StandsAtItsStartAsItWasDrawn) {
    const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
    SmallGame game(Stage(kind + R"(Stage", "_character": "beetle", "_startPoint": "start", "_winPoint": "end" })",
                         Thing("start", {-100, 0}, "") + "," + Thing("end", {400, 0}, "") + "," +
                             Thing("wall", {0, -60}, R"({ "type": "BoxCollider2D", "_size": [30, 100] })") + "," +
                             With(R"("angle": 10)", Cutout("beetle", {},
                                                           R"({ "type": "Body2D", "_gravityScale": 0 },
                                                                { "type": "CircleCollider2D", "_radius": 25 }, )" +
                                                               kind + R"(Character" })"))));
    game.Drag("beetle", "wall").Wait(0.5f);
    EXPECT_GT(std::abs(game.Find("beetle").Angle() - 10), 1);
    game.Reset();
    EXPECT_NEAR(game.Find("beetle").Angle(), 10, 0.1f);
}

// The second board waits to fade in at the same place, and the first one has faded out there.
TEST(AnyPennyBeetle, MeetsNoWallsOfOtherBoards) {
    const auto maze = [](const std::string& name, float wall, const std::string& tasks, const std::string& isVisible) {
        const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
        return Thing(name, {},
                     kind + R"(Stage", "_character": "beetle", "_startPoint": "start", "_winPoint": "end", ")" + tasks +
                         R"(": [ { "type": "MgStageTaskFade", "_canvasGroup": ".", "_isVisible": )" + isVisible +
                         R"(, "_duration": 0.2 } ] }, { "type": "CanvasGroup" })",
                     Thing("start", {-200, wall}, "") + "," + Thing("end", {200, wall}, "") + "," +
                         Thing("wall", {0, -wall}, R"({ "type": "BoxCollider2D", "_size": [30, 100] })") + "," +
                         Cutout("beetle", {},
                                R"({ "type": "Body2D", "_gravityScale": 0 },
                                     { "type": "CircleCollider2D", "_radius": 25 }, )" +
                                    kind + R"(Character" })"));
    };
    SmallGame game("[" + maze("first", 100, "_endTasks", "false") + "," + maze("second", -100, "_beginTasks", "true") +
                   "]");
    for (const std::string board : {"first", "second"}) game.Drag(board + "/beetle", board + "/end").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
}
