#include "tests/minigames/bursting_board.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

constexpr int Harbour = 2, Corner = 5;

Cell PlaceOfBoat(const PieceBoard& board) {
    constexpr int Boat = 9;
    return board.Cells.CellAt(static_cast<int>(std::ranges::find(board.Kinds, Boat) - board.Kinds.begin()));
}

int StageOf(const MiniGame& game) {
    MgStagedState state;
    FromJson(game.Saved(), state);
    return state.CurrentStageIndex;
}

void Sail(MiniGame& game, int harbour, const std::function<bool()>& hasArrived) {
    for (int move = 0; move < 200 && !hasArrived(); ++move)
        PlayBestSwap(game, FallDirection::Left, [harbour](const PieceBoard& board, const std::vector<int>&) {
            const Cell place = PlaceOfBoat(board);
            const int rows = std::abs(place.row - harbour);
            return rows == 0 ? -place.column : place.column == 0 ? -1000.0 : -20.0 * rows + place.column;
        });
}

}  // namespace

TEST(BathBoat, ArrivesIfItIsInTheRightRowBeforeItDrifts) {
    MiniGame game("mg_bath_boat");
    game.Screenshot("bath_boat_1_start");
    Sail(game, Harbour, [&] { return StageOf(game) == 1; });
    EXPECT_FALSE(game.IsWon());
    game.Wait(0.5f).Screenshot("bath_boat_2_corner");
    Sail(game, Corner, [&] { return game.IsWon(); });
    EXPECT_TRUE(game.IsWon());
    game.Screenshot("bath_boat_3_won").Restart();
    EXPECT_EQ(Vec2(game.Find("stage_2/boat").Position()), Vec2(game.Find("stage_2/harbour").Position()))
        << "it stays moored";
}

TEST(BathBoat, BeginsAnewOnceItIsGoneDownADrain) {
    MiniGame game("mg_bath_boat");
    const std::string start = game.Saved();
    for (int move = 0; move < 60 && (move == 0 || game.Saved() != start); ++move)
        PlayBestSwap(game, FallDirection::Left, [](const PieceBoard& board, const std::vector<int>&) {
            const Cell place = PlaceOfBoat(board);
            return place.row == Harbour ? -100.0 : -place.column;
        });
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}

namespace {

// A single move lets the one who is awaited fall onto the cell below. The third kind leans, and each has left its light
// on.
std::string FullRoad(const std::string& shares = "1, 1, 1, 1, 0", const std::string& lastRow = ".o..") {
    std::string pieces;
    for (const int kind : {1, 2, 3, 4, 9})
        pieces +=
            (kind == 1 ? "" : ",") +
            With(R"("angle": )" + std::string(kind == 3 ? "15" : "0"),
                 Picture("piece_" + std::to_string(kind), {0, 2000},
                         R"({ "type": "GamePiece", "_light": "light", "_setPieceType": )" + std::to_string(kind) + " }",
                         Picture("light", {})));
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    return Stage(kind + R"(MgDodgeCarStage", "_match3Board": "board", "_targetType": "Piece_9",
                           "_tiles": ["....", "....", "....", ")" +
                     lastRow + "\"] }",
                 Thing("board", {},
                       R"({ "type": "UiRect", "_sizeDelta": [400, 400] }, )" + kind +
                           R"(ABoard", "_layout": ["3434", "4343", "2922", "1131"], "_fallDirection": "Down",
                              "_pieces": ["piece_*"], "_shares": [)" +
                           shares + "] }",
                       pieces));
}

}  // namespace

// The boat begins on the cell that says so, and never comes anew.
TEST(AnyBathBoat, MaySailOverCellsThatLieInTheScene) {
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    std::string cells;
    for (int i = 0; i < 16; ++i)
        cells += Picture("cell_" + std::to_string(10 + i), {80.0f * (i / 4), 80.0f * (i % 4)},
                         kind + "Tile\"" + (i == 5 ? R"(, "_defaultPiece": "../car" })" : " }")) +
                 ",";
    const auto piece = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(type) + " }");
    };
    SmallGame game(
        Stage(kind + R"(MgDodgeCarStage", "_match3Board": "road", "_targetType": 9, "_targetTiles": ["road/cell_10"],
                        "_failTiles": ["road/cell_25"] })",
              Thing("road", {-300, -100}, kind + R"(BoardCustom", "_width": 4, "_height": 4, "_grid": ["cell_*"],
                                                    "_pieces": ["a", "b", "c", "d"] })",
                    cells + piece("a", 1) + "," + piece("b", 2) + "," + piece("c", 3) + "," + piece("d", 4) + "," +
                        piece("car", 9))));
    int cars = 0;
    for (const SceneObject* thing : game.Find("road").Children()) {
        if (!thing->Name().starts_with("car") || !thing->IsActive()) continue;
        ++cars;
        EXPECT_NEAR((Vec2(thing->Position()) - Vec2(game.Find("cell_15").Position())).Length(), 0, 0.1f);
    }
    EXPECT_EQ(cars, 1);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

// Their pictures lie over the pieces here.
TEST(AnyBathBoat, IsLedByPressesOnItsCells) {
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    const auto piece = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(type) + " }");
    };
    const std::vector<std::string> start = {"c", "a", "b", "a", "c", "car", "b", "a", "c"};  // column by column
    std::string cells;
    for (int i = 0; i < 9; ++i)
        cells += (i ? "," : "") + Picture("cell_" + std::to_string(i), {80.0f * (i / 3), 80.0f * (i % 3)},
                                          kind + R"(Tile", "_defaultPiece": "../../road/)" + start[i] + "\" }");
    SmallGame game(
        Stage(kind +
                  R"(MgDodgeCarStage", "_match3Board": "road", "_targetType": 9,
                     "_targetTiles": ["cells/cell_3", "cells/cell_4"] })",
              Thing("road", {}, kind + R"(BoardCustom", "_width": 3, "_height": 3, "_grid": ["../cells/cell_*"],
                                          "_pieces": ["a", "b", "c"] })",
                    piece("a", 1) + "," + piece("b", 2) + "," + piece("c", 3) + "," + piece("car", 9)) +
                  "," + Thing("cells", {}, "", cells)));
    game.Drag(game.Find("cell_3").Position(), game.Find("cell_4").Position()).Settle();
    EXPECT_TRUE(game.IsWon());
}

// The one who is awaited stands in the middle, and needs a single move of those around, just over the edge of a cell.
TEST(AnyBathBoat, BeginsAmongPiecesThatWereLaidOut) {
    const auto piece = [](int kind) {
        return Picture("piece_" + std::to_string(kind), {0, 2000},
                       R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(kind) + " }");
    };
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    SmallGame game(Stage(kind + R"(MgDodgeCarStage", "_match3Board": "board", "_targetType": "Piece_9",
                                   "_tiles": ["....", "....", "..o.", "x..."] })",
                         Thing("board", {},
                               R"({ "type": "UiRect", "_sizeDelta": [400, 400] }, )" + kind +
                                   R"(ABoard", "_layout": ["2312", "3293", "2312", "1123"], "_fallDirection": 1,
                                      "_pieces": ["piece_*"], "_shares": [1, 1, 1, 0] })",
                               piece(1) + "," + piece(2) + "," + piece(3) + "," + piece(9))));
    game.Drag(Vec2{50, -50}, Vec2{50, -105}).Wait(4);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBathBoat, PassesPiecesThatLeanAsTheirKind) {
    SmallGame game(FullRoad());
    game.Drag(Vec2{50, -150}, Vec2{150, -150}).Wait(1.5f);
    for (const SceneObject* thing : game.Find("board").Children())
        EXPECT_NEAR(thing->LocalAngle(), thing->Name().starts_with("piece_3") ? 15 : 0, 0.1f) << thing->Name();
}

TEST(AnyBathBoat, StaysWhereItIsAmongPiecesThatWereTheLastOfTheirKind) {
    SmallGame game(FullRoad("0, 1, 1, 1, 0", "o..."));
    const auto place = [&] {
        for (const SceneObject* thing : game.Find("board").Children())
            if (thing->IsActive() && thing->Name().starts_with("piece_9")) return Vec2(thing->Position());
        return Vec2();
    };
    const Vec2 start = place();
    game.Drag(Vec2{50, -150}, Vec2{150, -150}).Wait(4).Settle();
    const Vec2 below = place();
    EXPECT_NE(below, start);
    game.CloseAndReopen();
    EXPECT_EQ(place(), below);
}

TEST(AnyBathBoat, CanBeLedAnewAfterAWayThatLedNowhere) {
    for (const Vec2 first : {Vec2{50, -150}, Vec2{50, -50}}) {
        SmallGame game(FullRoad());
        game.Drag(first, first + Vec2{100, 100}).Drag(Vec2{50, -150}, Vec2{150, -150}).Wait(4);
        EXPECT_TRUE(game.IsWon());
    }
}

TEST(AnyBathBoat, IsLedAsTheDragShowsWhateverWasClickedBefore) {
    const Vec2 from{50, -150}, to{150, -150};
    for (const Vec2 before : {from, Vec2{50, -50}, Vec2{-50, -150}}) {
        SmallGame game(FullRoad());
        game.Press(before).Wait(0.5f).Drag(from, to).Wait(4);
        EXPECT_TRUE(game.IsWon()) << before.x << " " << before.y;
    }
}

TEST(AnyBathBoat, IsLedByTwoClicksUnlessTheFirstIsTakenBack) {
    const Vec2 from{50, -150}, to{150, -150};
    SmallGame game(FullRoad());
    game.Press(from).Wait(0.5f).Press(from).Wait(0.5f).Press(to).Wait(4);
    EXPECT_FALSE(game.IsWon());
    game.Press(from).Wait(4);
    EXPECT_TRUE(game.IsWon());
}

// They are copies, and their light was left on.
TEST(AnyBathBoat, PassesPiecesThatShineOnlyWhenTheyArePicked) {
    SmallGame game(FullRoad());
    for (const SceneObject* piece : game.Find("board").Children())
        EXPECT_FALSE(piece->Children().front()->IsActive()) << piece->Name();
}
