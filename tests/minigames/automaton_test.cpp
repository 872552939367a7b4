/*
 * Checks the board game against the computer, both as bare rules and as a played scene. The rule
 * tests run a Match directly; the scene tests play each step on the screen and repeat it in a
 * Match of their own, which tells them what the board looks like. That only works because
 * GetBestStep gives the same answer for the same board, and because the computer makes the first
 * step in both. GetResultGame takes the side that is to move next, but its result is told from the
 * player's view.
 */
#include "minigames/automaton/automaton.h"

#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <random>

using namespace MG::Battlewithtrickster;

namespace {

constexpr Grid Board{6, 6, Grid::ByRows};

Match NewMatch() {
    std::vector<int> cells(36);
    // Each side gets three cells in opposite corners: 0, 1 and 6 for the computer, and 35, 34 and
    // 29 for the player.
    for (const int cell : {0, 1, 6}) {
        cells[cell] = Computer;
        cells[35 - cell] = Player;
    }
    return {Board, cells};
}

// How the player stands after so many further rounds, played as well as can be.
int Outlook(const Match& match, int rounds) {
    const gameResult result = match.GetResultGame(Player);
    if (result != continueGame) return result == winGame ? 1000 : -1000;
    if (rounds == 0) return match.Count(Player) - match.Count(Computer);
    int best = -1000;
    for (const Step& step : match.Steps(Player)) {
        Match after = match;
        after.Make(step);
        if (after.GetResultGame(Computer) == continueGame) {
            after.Make(after.GetBestStep(Computer));
            best = std::max(best, Outlook(after, rounds - 1));
        } else if (after.GetResultGame(Computer) == winGame) {
            return 1000;
        }
    }
    return best;
}

Step Think(const Match& match) {
    Step best;
    // Lower than any outlook, so that a step is chosen even when all of them lose. Of equally good
    // steps the first is kept.
    int bestOutlook = -1001;
    for (const Step& step : match.Steps(Player)) {
        Match after = match;
        after.Make(step);
        int outlook = after.GetResultGame(Computer) == winGame ? 1000 : -1000;
        if (after.GetResultGame(Computer) == continueGame) {
            after.Make(after.GetBestStep(Computer));
            // With one further round, the choice rests on two steps of the player and the
            // computer's answers to them.
            outlook = Outlook(after, 1);
        }
        if (outlook <= bestOutlook) continue;
        best = step;
        bestOutlook = outlook;
    }
    return best;
}

// The middle of a cell on the screen, counted by rows from the top left: cell 34 is column 4 of
// row 5, so it lies at (-121 + 360, 273 - 450) = (239, -177).
Vec2 PlaceOf(int cell) { return Vec2{-121, 273} + Vec2{90, -90} * Vec2(cell % 6, cell / 6); }

}  // namespace

TEST(Automaton, BeatsWhoeverPlaysWithoutLooking) {
    // A fixed seed makes the 300 matches the same on each run, so the limit of 3 wins can't fail
    // by chance.
    std::mt19937 chance(1);
    int won = 0;
    for (int i = 0; i < 300; ++i) {
        Match match = NewMatch();
        for (Side next = Computer; match.GetResultGame(next) == continueGame;
             next = next == Player ? Computer : Player) {
            const std::vector<Step> steps = match.Steps(next);
            match.Make(next == Computer ? match.GetBestStep(Computer) : steps[chance() % steps.size()]);
        }
        won += match.Count(Player) > match.Count(Computer);
    }
    EXPECT_LE(won, 3);
}

TEST(Automaton, TakesMostAndWouldRatherDoubleThanLeap) {
    // The computer has only cell 0. With no moon in reach it doubles to 1. A moon on 3 is touched
    // from 2, which takes a leap. A moon on 2 is touched from 1, so doubling is enough. With moons
    // on 2 and 3, cell 1 would touch just one, while a leap to 8, below 2, touches both.
    const std::pair<std::vector<int>, int> cases[] = {{{}, 1}, {{3}, 2}, {{2}, 1}, {{2, 3}, 8}};
    for (const auto& [moons, expected] : cases) {
        std::vector<int> cells(36);
        cells[0] = Computer;
        for (const int moon : moons) cells[moon] = Player;
        EXPECT_EQ(Match(Board, cells).GetBestStep(Computer).to, expected);
    }
}

TEST(Automaton, LosesToSomebodyWhoLooksTwoMovesAhead) {
    MiniGame game("mg_automaton");
    game.Settle();
    Match match = NewMatch();
    // The computer has already made its first step on the screen during Settle, so the copy has to
    // make it too.
    match.Make(match.GetBestStep(Computer));
    for (int round = 0; match.GetResultGame(Player) == continueGame; ++round) {
        ASSERT_LT(round, 60);
        // The second press on the same cell takes back the choice made for the screenshot, so that
        // the round starts with nothing chosen.
        if (round == 0) game.Press(PlaceOf(34)).Wait(0.3f).Screenshot("automaton_1_start").Press(PlaceOf(34));
        const Step step = Think(match);
        // Rounds alternate between two presses and a drag, so both ways of making a step are
        // covered.
        if (round % 2 == 0)
            game.Press(PlaceOf(step.from)).Press(PlaceOf(step.to));
        else
            game.Drag(PlaceOf(step.from), PlaceOf(step.to));
        if (round == 4) game.Wait(0.8f).Screenshot("automaton_2_thinks");
        game.Settle();
        match.Make(step);
        // The player's step may have ended the match, and then the computer has no answer to make.
        if (match.GetResultGame(Computer) != continueGame) break;
        match.Make(match.GetBestStep(Computer));
        // The copy isn't reset here, so the game has to go on from exactly the board it had before
        // the restart.
        if (round == 9) game.Restart().Settle().Screenshot("automaton_3_half", 1600, 720);
    }
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("automaton_4_won");
}

TEST(Automaton, BeginsAnewWhenItHasWon) {
    MiniGame game("mg_automaton");
    game.Settle();
    // Taken after the computer's first step. The state at the end can equal it only if the board
    // was reset and the computer has begun again.
    const std::string start = game.Saved();
    // The seed has to lead to a match the player loses, which is checked after the loop.
    std::mt19937 chance(2);
    Match match = NewMatch();
    match.Make(match.GetBestStep(Computer));
    while (match.GetResultGame(Player) == continueGame) {
        const std::vector<Step> steps = match.Steps(Player);
        const Step step = steps[chance() % steps.size()];
        game.Press(PlaceOf(step.from)).Press(PlaceOf(step.to)).Settle();
        match.Make(step);
        match.Make(match.GetBestStep(Computer));
    }
    EXPECT_EQ(match.GetResultGame(Player), loseGame);
    game.Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(Automaton, BeginsInTheCornersUnlessItsSceneSaysOtherwise) {
    const State start = MmgBattlewithtricksterStage().GetDefaultState();
    EXPECT_EQ(start.CellsState[0].intArray[0], Computer);
    EXPECT_EQ(start.CellsState[5].intArray[5], Player);
}

namespace {

// Pieces and marks are copied into each cell, whose pattern waits switched off. The other side begins, and then has no
// way left.
std::string ShortMatch() {
    return Stage(
        R"({ "type": "MG::Battlewithtrickster::MmgBattlewithtricksterStage", "_fieldWidth": 5, "_fieldHeight": 1,
             "_defaultState": [[2, 0, 0, 0, 1]], "_cellRoot": "cell", "_playerIcon": "moon", "_enemyIcon": "cog",
             "_selectedIcon": "light", "_select1": "near", "_select2": "far", "_selectEnemy": "hand",
             "_playerScoreText": "score", "_enemyScoreText": "score" })",
        Off(Picture("cell", {-128, 0}, Listens)) + "," +
            Thing("moon", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })") + "," + Picture("cog", {}) +
            "," + Picture("light", {}) + "," + Picture("near", {}) + "," + Picture("far", {}) + "," +
            Picture("hand", {}) + "," + Thing("score", {0, 200}, R"({ "type": "UiRect" }, { "type": "Text" })"));
}

}  // namespace

// The computer doubles from column 0 to 1. The leap from 4 to 2 then takes column 1, which leaves
// the computer's only piece at 0 with 1 and 2 both occupied. Cells are named by column, then row.
TEST(AnyAutomaton, CanBeWonInAPlainScene) { SmallGame(ShortMatch()).WinBy({"cell_4_0", "cell_2_0"}); }

TEST(AnyAutomaton, KeepsWhatTheStepsOfAResetHaveShown) {
    std::string match = ShortMatch();
    const std::string field = R"("_fieldWidth": 5)";
    match.replace(match.find(field), field.size(),
                  field + R"(, "OnResetActionSteps": [ { "PUTONLOCATION": "flag" } ])");
    // Has to match the start of what Off writes, as the flag is inserted before the first object
    // that begins like this. If the text isn't found, insert throws.
    const std::string cell = R"({ "active": false, )";
    match.insert(match.find(cell), Off(Picture("flag", {0, 200})) + ",");
    SmallGame game(match);
    // The flag starts switched off, so only the reset's step can have made it visible.
    EXPECT_FALSE(game.Find("game/stage/flag").IsActive());
    EXPECT_TRUE(game.Reset().Find("game/stage/flag").IsActive());
}
