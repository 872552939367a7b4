#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

const std::vector<Vec2> ToThree = {{-377, -130}, {-326, -44}, {-377, 44},  {-326, -44}, {-276, 44},
                                   {-226, 130},  {-126, 130}, {-176, 218}, {-276, 218}, {-176, 218},
                                   {-126, 130},  {-226, 130}, {-276, 44},  {-326, -44}},
                        ToAll = {{-377, -130}, {-326, -218}, {-226, -218}, {-176, -130}, {-75, -130}, {-25, -44},
                                 {75, -44},    {25, 44},     {75, -44},    {-25, -44},   {-75, -130}, {25, -130},
                                 {75, -218},   {176, -218},  {226, -130},  {276, -218},  {326, -130}, {377, -44},
                                 {326, -130},  {377, -218},  {326, -130}},
                        ToTheSlot = {{276, -44}, {326, 44}, {226, 44}};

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
