#include "minigames/bath_war/bath_war.h"

#include "engine/ui/canvas_group.h"
#include "tests/minigames/bursting_board.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(BathWar, IsWonByWhoLeavesTheColdDropsAlone) {
    MiniGame game("mg_bath_war");
    game.Screenshot("bath_war_1_start");
    PlayFor(game, FallDirection::Down, 3);
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("bath_war_2_won");
}

TEST(BathWar, ShowsThePenguinsVictoryAndBeginsAnew) {
    MiniGame game("mg_bath_war");
    const std::string start = game.Saved();
    LoadState(game, MG::GhostFight::GhostFightState{.Player = {0.5f, 1, 0}, .Enemy = {1, 0.9f}});
    const auto& frost = *game.Find("frost").Get<CanvasGroup>();
    for (int move = 0; move < 40 && frost.Alpha() < 1; ++move) {
        BeginBestSwap(game, FallDirection::Down, [](const PieceBoard&, const std::vector<int>& burst) {
            return static_cast<double>(std::ranges::count(burst, 5));
        });
        for (int i = 0; i < 30 && frost.Alpha() < 1; ++i) game.Wait(0.1f);
    }
    EXPECT_EQ(frost.Alpha(), 1);
    game.Screenshot("bath_war_3_lost").Settle();
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

TEST(BathWar, GrinsOnlyAfterALoss) {
    const std::string row =
        R"("components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "MG::GhostFight::GhostFightRow", "_row": "." },
                                               { "type": "MG::GhostFight::GhostFightPanel", "_rows": ["."] } ] })";
    std::string drops;
    for (const char* kind : {"1", "2", "3", "4"})
        drops +=
            std::string(drops.empty() ? "" : ",") + R"({ "name": "drop_)" + kind +
            R"(", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "GamePiece", "_setPieceType": )" +
            kind + " } ] }";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::GhostFight::MgGhostFightStage", "_match3Board": "drops", "_playerPanel": "own", "_enemyPanel": "other",
          "_stageFailedTasks": [ { "type": "MgStageTaskSetActive", "_target": "grin", "_isActive": true } ] } ], "children": [
        { "name": "grin", "active": false }, { "name": "own", )" +
        row + R"(, { "name": "other", )" + row +
        R"(, { "name": "drops", "components": [ { "type": "MG::GhostFight::ABoard",
            "_pieces": ["drop_*"], "_shares": [1, 1, 1, 1], "_layout": ["....", "....", "...."] } ], "children": [)" +
        drops + "] } ] } ]");
    EXPECT_FALSE(game.IsShown("grin"));
    game.Reset();
    EXPECT_TRUE(game.IsShown("grin"));
}
