#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(GrowingUp, IsWonWhenTheStonesLieInOrder) {
    MiniGame game("mg_growing_up");
    std::string saved = game.Saved();
    const std::size_t from = saved.find('[', saved.find("StonesPositions")), to = saved.find(']', from);
    saved.replace(from, to - from + 1, "[1,3,2,0,4,5]");
    game.Load(saved).Settle().Press("spawn").Wait(0.3f).Screenshot("growing_up_2_swims").Settle();
    EXPECT_FALSE(game.IsWon());
    game.Press("tadpole").Settle().Wait(1).Screenshot("growing_up_3_won").Wait(2);
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

namespace {

// Two cups on each other's places. At first the light of each lies over the other one.
std::string Cups(bool areLightsOn) {
    const std::string kind = R"({ "type": "MgBridgecrossingSt)";
    const auto cup = [&](const std::string& name, float x) {
        return Picture(
            name, {x, 0}, kind + R"(one", "_correctPositionAdd": "steam" })",
            R"({ "name": "steam", "active": )" + std::string(areLightsOn ? "true" : "false") + R"(, "at": [)" +
                std::to_string(2 * x) +
                R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" } ] })");
    };
    return Stage(kind + R"(age", "_stones": ["cup_*"], "_swapIndexes": [ { "SwapIndexes": [0, 1] },
                           { "SwapIndexes": [0, 1] } ] })",
                 cup("cup_1", -100) + "," + cup("cup_2", 100));
}

}  // namespace

TEST(AnyGrowingUp, HasLightsThatMayWaitSwitchedOff) {
    SmallGame game(Cups(false));
    EXPECT_FALSE(game.IsShown("cup_1/steam"));
    game.Press("cup_1").Wait(2);
    EXPECT_TRUE(game.IsShown("cup_1/steam"));
}

// They are there before they can be seen.
TEST(AnyGrowingUp, HasLightsThatTakeNoPresses) {
    SmallGame game(Cups(true));
    game.Press("cup_1").Wait(2);
    EXPECT_TRUE(game.IsWon());
}
