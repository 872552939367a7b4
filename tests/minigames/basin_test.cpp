#include "minigames/basin/basin.h"

#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/small_game.h"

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

// Each begins while the pipe before it still grows, or while the board still comes up.
TEST_F(Basin, KeepsWhateverAQuickHandDraws) {
    const auto valve = [](int i) { return Vec2{-255.f + 170 * (i % 4), 190.f - 140 * (i / 4)}; };  // once it is there
    for (const float rest : {1.8f, 2.1f, 2.3f, 3.0f}) {
        game.Press("dive_3").Wait(rest);
        for (const auto& [a, b] : third) game.Drag(valve(a), valve(b));
        game.Wait(3).Settle();
        ComeUp();
        EXPECT_EQ(CountPipes("plan_pipe_right"), 8) << rest;
        game.Reset().Settle();
    }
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

namespace {

// Its circles tell of each press themselves, and the scene does, too. The first pipe lies on the last one.
std::string Pipes() {
    const auto circle = [](const std::string& name, float x, int index) {
        return Picture(name, {x, -344},
                       Listens + R"(, { "type": "PointerEnterHandler" }, )" +
                           Bound("MgGetoutofpoolStage", "OnCircleClick", std::to_string(index)),
                       Picture("light", {}));
    };
    return Stage(R"({ "type": "MgGetoutofpoolStage", "_columnsCounter": 3, "_underwaterCircles": ["circle_*"],
                 "_boards": [ { "BoardTransform": "plan", "ConnectedArrow": "dive", "Pairs": [ [[0, 1]], [[1, 2]] ] } ],
                 "_underwaterPipe": "pipe", "_rightPipe": "pipe", "_wrongPipe": "pipe",
                 "_underwaterGeneratedPipesParents": ["pipes"], "_oxygenBar": "air", "_goUpButton": "come_up",
                 "_waterAnimToMove": "water", "_fader": "fader" })",
                 Thing("plan", {0, 500}, "",
                       Picture("end_1", {}) + "," + Picture("end_2", {60, 0}) + "," + Picture("end_3", {120, 0})) +
                     "," + Picture("pipe", {0, 2000}, R"({ "type": "CanvasGroup" })") + "," +
                     Picture("air", {0, 2000}) + "," + Picture("water", {0, 2000}) + "," + Picture("fader", {0, 2000}) +
                     "," + circle("circle_1", -100, 0) + "," + circle("circle_2", 100, 1) + "," +
                     circle("circle_3", 0, 2) + "," + Thing("pipes", {0, -344}, "") + "," +
                     Picture("dive", {0, 344}, Bound("MgGetoutofpoolStage", "OnArrowClick", "0")) + "," +
                     Picture("come_up", {0, -244}, Bound("MgGetoutofpoolStage", "OnArrowUpClick")));
}

}  // namespace

TEST(AnyBasin, CanBeWonInAPlainScene) {
    SmallGame(Pipes()).WinBy({"dive", "circle_1", "circle_2", "circle_3", "circle_2", "come_up"});
}

TEST(AnyBasin, IsAsBeforeAfterALoss) {
    std::string stages = Pipes();
    const std::string first = R"("_columnsCounter": 3)";
    stages.replace(stages.find(first), first.size(),
                   first + R"(, "_poolTime": 2, "_stepsOnHighWater": [ { "REMOVEFROMLOCATION": "dive" } ])");
    SmallGame game(stages);
    game.Until(
            "the water has taken it", [&] { return !game.IsShown("dive"); }, 5)
        .Wait(2);
    EXPECT_TRUE(game.IsShown("dive"));
}
