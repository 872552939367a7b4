#include "engine/drawing/draw_order.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

TEST(LongBather, IsWholeOnceEachColumnAndRowIsBack) {
    MiniGame game("mg_long_bather");
    game.Point({-600, -300}).Screenshot("long_bather_1_start");
    const std::string start = game.Saved();
    const auto column = [](int place) { return Vec2{(static_cast<float>(place) - 2.5f) * 104, 100}; };
    const auto row = [](int place) { return Vec2{52, 48 + (1.5f - static_cast<float>(place)) * 104}; };
    game.Drag(column(3), column(0));
    EXPECT_NE(game.Saved(), start);
    game.Drag(column(0), column(3)).Settle();
    EXPECT_EQ(game.Saved(), start) << "led back, it leaves everything as it was";

    // Each line goes to its place, from the first on; `stand` tells where they are.
    const auto sort = [&](std::vector<int> stand, const auto& at) {
        for (int line = 0; line < static_cast<int>(stand.size()); ++line) {
            const int from = stand[line];
            if (from != line) game.Drag(at(from), at(line));
            for (int& other : stand) other += other >= line && other < from;
            stand[line] = line;
        }
        game.Settle();
    };
    sort({3, 0, 5, 1, 4, 2}, column);
    game.Screenshot("long_bather_2_half").Restart();
    EXPECT_FALSE(game.IsWon());
    sort({2, 0, 3, 1}, row);
    game.Screenshot("long_bather_3_won");
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(LongBather, IsOnlyLedByAFingerThatMoves) {
    const auto lead = [](bool isTappedBefore) {
        MiniGame game("mg_long_bather");
        if (isTappedBefore) game.Touch({156, 100}).Wait(0.5f);
        game.Drag({52, 100}, {-260, 100});
        return game.Saved();
    };
    EXPECT_EQ(lead(true), lead(false)) << "a tap holds nothing";
}

// They were told line by line once.
TEST(LongBather, GoesOnFromAnOlderSave) {
    MiniGame game("mg_long_bather");
    const auto in = [](const std::string& state) {
        return R"({"_serializedStageStates":["{)" + state + R"(}"],"CurrentStageIndex":0,"SkippingStageIndex":-1})";
    };
    game.Load(in(R"(\"Columns\":[1,0,2,3,4,5],\"Rows\":[0,1,2,3])"));
    EXPECT_FALSE(game.IsWon());
    game.Drag({-156, 100}, {-260, 100});
    game.Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(LongBather, MayBeMadeOfPiecesThatStandInTheScene) {
    const auto piece = [](const char* name, const char* at, const char* begins, const char* belongs) {
        return R"({ "name": ")" + std::string(name) + R"(", "at": )" + at +
               R"(, "components": [ { "type": "SpriteRenderer", "_sprite": "art/ui/glow" }, { "type": "BoxCollider2D", "_size": [90, 90], "_isTrigger": true },
               { "type": "MgVideoPiece", "_pieceImage": ".", "InitialPosition": )" +
               begins + R"(, "CorrectPosition": )" + belongs +
               R"( } ], "children": [ { "name": "mark", "components": [ { "type": "UiRect" } ] } ] })";
    };
    SmallGame game(R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" },
        { "type": "MgVideoStage", "_videoPieceManager": "../grid" } ] },
      { "name": "grid", "components": [ { "type": "MgVideoPieceManager", "_mgVideoStage": "../stage", "_sizeXScaler": 100, "_sizeYScaler": 100,
          "_rowPoints": [[0, -50, 0], [0, 50, 0]], "_columnPoints": [[-50, 0, 0], [50, 0, 0]], "VideoPieces": ["piece_*"] } ], "children": [ )" +
                   piece("piece_1", "[0, 0]", "[0, 0]", "[1, 1]") + "," +
                   piece("piece_2", "[0, 0]", "[1, 0]", "[0, 1]") + "," +
                   piece("piece_3", "[0, 0]", "[0, 1]", "[1, 0]") + "," +
                   piece("piece_4", "[0, 0]", "[1, 1]", "[0, 0]") + " ] } ]");
    game.Point({-50, 50}).Hold().Point({50, 50}).Frames(2);
    const std::vector<SceneObject*>& order = DrawOrder::Get().BackToFront();
    EXPECT_LT(std::ranges::find(order, &game.Find("piece_3")), std::ranges::find(order, &game.Find("piece_3/mark")));
    game.Release().Settle();
    EXPECT_FALSE(game.IsWon());
    game.Drag({-50, 50}, {-50, -50}).Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
    EXPECT_EQ(Vec2(game.Find("piece_1").Position()), (Vec2{50, 50}));
}

TEST(AnyLongBather, HidesThePatternsThatWereLeftOn) {
    SmallGame game(
        Stage(R"({ "type": "MgVideoStage", "_videoPieceManager": "grid" })",
              Thing("grid", {},
                    R"({ "type": "MgVideoPieceManager", "_mgVideoStage": "..", "_setPiecePrefab": "piece",
                         "_spawnTransform": "first", "_colomnCount": 2, "_rowCount": 1, "_sizeXScaler": 100,
                         "_sizeYScaler": 100, "_startColumns": [1, 0], "_columnSelection": "light" })",
                    Thing("first", {-50, 0}, "") + "," + Picture("piece", {}, R"({ "type": "MgVideoPiece" })") + "," +
                        Picture("light", {}))));
    EXPECT_FALSE(game.IsShown("grid/piece"));
    EXPECT_FALSE(game.IsShown("grid/light"));
    EXPECT_TRUE(game.IsShown("grid/piece_2"));
    game.Drag("piece_1", "piece_2").Settle();
    EXPECT_TRUE(game.IsWon());
}
