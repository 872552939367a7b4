#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(OneSpout, GivesSyrupToWhoeverSitsHighEnough) {
    MiniGame game("mg_one_spout");
    game.Screenshot("one_spout_1_start").Screenshot("one_spout_1_start_phone", 1707, 768);
    const float empty = game.Find("seat_2").Position().y;
    game.Drag("elephant", "seat_2").Settle().Wait(0.6f);
    EXPECT_LT(game.Find("seat_2").Position().y, empty - 150) << "it is the weakest spring";
    EXPECT_TRUE(game.IsShown("elephant/sticky"));
    game.Screenshot("one_spout_2_too_heavy");

    game.Drag("elephant", "seat_3").Settle().Wait(0.6f);
    EXPECT_TRUE(game.IsShown("elephant/glad"));
    EXPECT_NEAR(game.Find("seat_2").Position().y, empty, 1) << "it springs back";
    game.Drag("pig", "seat_5").Settle().Drag("dog", "seat_1").Settle();
    game.Drag("mouse", "seat_4").Settle().Drag("rabbit", "seat_2").Settle();
    EXPECT_FALSE(game.IsWon()) << "these two would have to change seats";
    game.Drag(game.Find("rabbit").Position(), {0, -172}).Settle();
    game.Drag("mouse", "seat_2").Settle().Drag("rabbit", "seat_4").Settle();
    game.Screenshot("one_spout_3_won");
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyOneSpout, HasPiecesThatLieInEverySlotAsTheyAreTurned) {
    SmallGame game(Stage(
        R"({ "type": "MmgFightingthedragonStage", "dragObjectFightingthedragons": ["tilted"],
             "dropZoneFightingthedragons": ["zone"], "startState": [-1], "winState": [0] })",
        With(R"("angle": 20)", Picture("tilted", {-200, 0}, Area + R"(, { "type": "DragObjectFightingthedragon" })")) +
            "," + Thing("zone", {200, 0}, Area + R"(, { "type": "DropZoneFightingthedragon" })")));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_NEAR(game.Find("tilted").Angle(), 20, 0.1f);
}

TEST(AnyOneSpout, HasPiecesThatCountWhereTheyWereLaidAtFirst) {
    const std::string zone = Area + R"(, { "type": "DropZoneFightingthedragon" })";
    SmallGame game(Stage(R"({ "type": "MmgFightingthedragonStage", "dragObjectFightingthedragons": ["frog"],
                              "dropZoneFightingthedragons": ["seat", "other"], "startState": [0], "winState": [1] })",
                         Picture("seat", {}, zone) + "," + Picture("other", {300, 0}, zone) + "," +
                             Picture("frog", {}, Area + R"(, { "type": "DragObjectFightingthedragon" })")));
    const std::string start = game.Saved();
    game.Drag(Vec2(game.Find("frog").Position()), {-200, 200}).Wait(1);
    EXPECT_EQ(game.Saved(), start);
}
