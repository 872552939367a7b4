#include "engine/ui/canvas_group.h"
#include "kits/chess_stage.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <map>

namespace {

void SendTo(MiniGame& game, const std::string& piece, const std::string& cell) {
    game.Press(piece).Press(cell).Settle();
}

// Who stands where, judged by the rules of chess.
class Match {
public:
    explicit Match(MiniGame& game) : _game(&game) {
        for (const char* figure : {"white_king", "white_queen", "white_rook", "white_knight", "white_pawn",
                                   "black_king", "black_bishop", "black_knight"}) {
            const Vec2 place = game.Find(std::string("board/") + figure).LocalPosition();
            _cells[figure] = {static_cast<int>(std::lround((place.x + 225) / 90)),
                              static_cast<int>(std::lround((225 - place.y) / 90))};
        }
    }
    bool IsInCheck(const std::string& side) const {
        return std::ranges::any_of(_cells, [&](const auto& figure) {
            return !figure.first.starts_with(side) && Attacks(figure.first, _cells.at(side + "_king"));
        });
    }
    bool HasMove(const std::string& side) const {
        for (const auto& [figure, from] : _cells)
            for (int cell = 0; figure.starts_with(side) && cell < Field.Count(); ++cell) {
                const Cell to = Field.CellAt(cell);
                const std::string there = At(to);
                if (there.starts_with(side) || !Attacks(figure, to)) continue;
                Match after = *this;
                after._cells.erase(there);
                after._cells[figure] = to;
                if (!after.IsInCheck(side)) return true;
            }
        return false;
    }

private:
    static constexpr Grid Field{6, 6};

    std::string At(Cell cell) const {
        for (const auto& [figure, place] : _cells)
            if (place == cell) return figure;
        return "";
    }
    bool Attacks(const std::string& figure, Cell target) const {
        const Cell from = _cells.at(figure);
        if (figure == "white_pawn") return std::abs(target.column - from.column) == 1 && target.row == from.row - 1;
        const auto isFree = [&](Cell cell) { return Field.Contains(cell) && (cell == target || At(cell).empty()); };
        const std::vector<int> reach = _game->Get<ChessFigure>("board/" + figure).Reach(Field, from, isFree);
        return std::ranges::find(reach, Field.IndexOf(target)) != reach.end();
    }

    MiniGame* _game;
    std::map<std::string, Cell> _cells;
};

}  // namespace

TEST(OldMatch, IsPlayedAsTheCandleBurnsDown) {
    MiniGame game("mg_old_match");
    game.Press("white_queen").Wait(0.4f).Screenshot("old_match_1_start").Press("white_queen");
    EXPECT_FALSE(Match(game).IsInCheck("black") || Match(game).IsInCheck("white"));
    const std::pair<const char*, const char*> moves[] = {{"white_knight", "cell_3_3"},
                                                         {"black_bishop", "cell_4_4"},
                                                         {"white_queen", "cell_1_5"},
                                                         {"black_knight", "cell_2_5"},
                                                         {"white_rook", "cell_0_1"}};
    for (const auto& [figure, cell] : moves) {
        EXPECT_FALSE(game.IsWon());
        SendTo(game, figure, cell);
        EXPECT_FALSE(Match(game).IsInCheck(std::string(figure).substr(0, 5))) << "after its own move, " << figure;
        const std::string half = game.Saved();
        if (figure == moves[1].first) game.Restart().Screenshot("old_match_2_half", 1600, 720);
        EXPECT_EQ(game.Saved(), half);
    }
    game.Screenshot("old_match_4_mate");
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(Match(game).IsInCheck("black"));
    EXPECT_FALSE(Match(game).HasMove("black")) << "it is mate";
}

TEST(OldMatch, BeginsAnewWithTheFirstMoveThatNeverWas) {
    MiniGame game("mg_old_match");
    const std::string start = game.Saved();
    SendTo(game, "white_knight", "cell_3_3");
    EXPECT_NE(game.Saved(), start);
    game.Press("black_knight").Press("cell_2_5").Wait(1.2f).Screenshot("old_match_3_no").Settle();
    EXPECT_EQ(game.Saved(), start) << "that was right, but two moves too early";
}

// The pattern of its squares stands beside the board, switched off, and is only a picture. The rook's picture covers
// all of them, but it is touched only inside its collider.
TEST(AnyOldMatch, CanBeWonInAPlainScene) {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)";
    SmallGame game(Stage(kind + R"(MgGameofgreatsController", "_board": "board", "_cell": "square",
                                   "_figurines": ["board/rook"] })",
                         R"({ "name": "square", "active": false, "components": [
                              { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" } ] }, )" +
                             Thing("board", {}, R"({ "type": "DrawnBoard", "_layout": ["a.A"] })",
                                   Thing("rook", {},
                                         R"({ "type": "UiRect", "_sizeDelta": [400, 60] }, { "type": "Image" },
                                              { "type": "BoxCollider2D", "_size": [60, 60] }, )" +
                                             kind + R"(Figurine" })"))));
    game.WinBy({"rook", "square_2_0"});
}

// Whoever waits switched off on one of them leaves it free.
TEST(AnyOldMatch, CanBeWonOnSquaresThatLieInTheScene) {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)";
    const auto cell = [&](const std::string& name, float x, const std::string& figure) {
        return Picture(name, {x, 0}, Area + "," + kind + R"(Cell" })", figure);
    };
    const std::string pawn = Picture("pawn", {},
                                     Area + "," + kind + R"(Figurine", "_startCell": "..", "_rightMove": "../../end",
                                                            "_move": [["../../end"]] })"),
                      queen = Picture("queen", {}, Area + "," + kind + R"(Figurine", "_startCell": ".." })");
    SmallGame game(
        Stage(kind + R"(MgGameofgreatsController", "_map": ["start", "end"], "_figurines": ["start/pawn", "end/queen"],
                        "_rightMoves": ["start/pawn"] })",
              cell("start", -100, pawn) + "," + cell("end", 100, Off(queen))));
    game.WinBy({"pawn", "end"});
}

TEST(AnyOldMatch, TakesBackWhatItsMovesHaveShown) {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)";
    const auto square = [&](const std::string& name, float x, const std::string& figure = "") {
        return Picture(name, {x, 0}, kind + R"(Cell" })", figure);
    };
    const auto figure = [&](const std::string& name, const std::string& to) {
        return Picture(name, {},
                       kind + R"(Figurine", "_startCell": "..", "_move": [["../../)" + to +
                           R"("]], "_rightMove": "../../)" + to +
                           R"(", "_onRightMove": [ { "PUTONLOCATION": "crown" } ] })",
                       Off(Picture("crown", {})));
    };
    SmallGame game(Stage(
        kind + R"(MgGameofgreatsController", "_map": ["a", "b", "c", "d"], "_figurines": ["a/pawn", "c/king"],
                  "_onReset": [ { "PUTONLOCATION": "flag" } ] })",
        square("a", -150, figure("pawn", "b")) + "," + square("b", -50) + "," + square("c", 50, figure("king", "d")) +
            "," + square("d", 150) + "," + Off(Picture("flag", {0, 200}))));
    game.Press("pawn").Settle().Press("b").Settle();
    EXPECT_TRUE(game.IsShown("pawn/crown"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("pawn/crown"));
    EXPECT_TRUE(game.IsShown("flag")) << "what the reset itself brings stays";

    game.Press("pawn").Settle().Press("b").Wait(0.5f);  // it is half gone
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("pawn").Need<CanvasGroup>().Alpha(), 1);
}
