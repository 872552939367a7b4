#include "engine/ui/canvas_group.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

// What a game shows as a reward gives nothing away before.
TEST(PayoffsOfGames, AreSeenFromTheWinOn) {
    for (const auto& [name, payoff] : std::map<std::string, std::string>{
             {"mg_frog", "full_marks"},
             {"mg_sledge", "snowmen"},
             {"mg_trays", "visitors"},
             {"mg_tin_knight", "free"},
             {"mg_toy_boats", "waits"},
             {"mg_mole", "snores"},
             {"mg_fallen_leaves", "snores"},
             {"mg_family", "flash"},
             {"mg_gull_duel", "sister"},
             {"mg_young_ghost", "parents"},
         }) {
        MiniGame game(name);
        EXPECT_FALSE(game.IsShown(payoff)) << name;
        while (!game.IsWon()) game.Skip();
        EXPECT_TRUE(game.IsShown(payoff)) << name;
    }
}
