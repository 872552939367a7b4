#include "minigames/basin/basin.h"

#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn basin("mg_basin");

class Basin : public testing::Test {
public:
    using Pipes = std::vector<std::pair<int, int>>;

    Basin& Dive(int board) {
        game.Press("dive_" + std::to_string(board)).Settle();
        return *this;
    }
    Basin& Lay(const Pipes& pipes) {
        for (const auto& [a, b] : pipes)
            game.Press("valve_" + std::to_string(a + 1)).Settle().Press("valve_" + std::to_string(b + 1)).Settle();
        return *this;
    }
    void ComeUp() { game.Press("up").Settle(); }
    bool IsOpen(int board) { return game.Get<Button>("dive_" + std::to_string(board)).IsInteractable(); }
    int CountPipes(const char* name) {
        int count = 0;
        for (const Strand* pipe : World::Get().FindAll<Strand>()) count += pipe->Object().Name() == name;
        return count;
    }

    MiniGame game{"mg_basin"};
    const Pipes first{{0, 5}, {5, 2}, {2, 7}, {5, 9}, {9, 10}},
        second{{4, 1}, {1, 2}, {2, 7}, {7, 10}, {10, 9}, {9, 4}},
        third{{4, 9}, {9, 10}, {10, 7}, {7, 6}, {6, 5}, {5, 4}, {6, 2}, {2, 5}};
};

}  // namespace

TEST_F(Basin, IsPlumbedByHeartAndWonAbove) {
    game.Screenshot("basin_1_start");
    Dive(1).Lay({{0, 5}, {5, 2}, {0, 2}, {4, 5}, {2, 7}});
    EXPECT_EQ(CountPipes("pool_pipe"), 4) << "only neighbours can be joined";
    EXPECT_NEAR(World::Get().Find("pool_pipe")->Get<UiRect>()->Size().x, std::hypot(170, 140), 0.1);
    game.Screenshot("basin_2_below");
    ComeUp();
    EXPECT_EQ(CountPipes("plan_pipe_right"), 3);
    EXPECT_EQ(CountPipes("plan_pipe_wrong"), 1);
    game.Screenshot("basin_3_above");
    EXPECT_TRUE(IsOpen(1));

    game.Restart();
    Dive(1).Lay({{5, 4}, {5, 9}, {9, 10}}).ComeUp();
    EXPECT_EQ(CountPipes("plan_pipe_wrong"), 0) << "a pipe laid again is taken away";
    EXPECT_FALSE(IsOpen(1));
    Dive(2).Lay(second).ComeUp();
    Dive(3).Lay(third);
    EXPECT_FALSE(game.IsWon()) << "one has to come up";
    ComeUp();
    game.Screenshot("basin_4_won");
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Basin, BeginsAnewWithoutAirAndWhenItIsFull) {
    const std::string start = game.Saved();
    Dive(1).Lay({{0, 5}});
    game.Wait(42).Screenshot("basin_5_dark");
    EXPECT_NE(game.Saved(), start);
    game.Wait(42).Settle();
    EXPECT_EQ(CountPipes("plan_pipe_right"), 0);
    EXPECT_TRUE(IsOpen(1)) << "the player is above again";

    Dive(1).Lay(first).ComeUp();
    EXPECT_FALSE(IsOpen(1));
    for (int i = 0; i < 18; ++i) game.Wait(42);
    game.Settle();
    EXPECT_TRUE(IsOpen(1));
}

TEST_F(Basin, IsLightAgainAfterASkipFromBelow) {
    Dive(1);
    game.Wait(50);
    const auto& fader = game.Get<Image>("game/fader");
    EXPECT_GT(fader.GetColor().a, 0);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(fader.GetColor().a, 0);
}
