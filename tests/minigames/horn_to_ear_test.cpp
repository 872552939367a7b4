#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(HornToEar, PassesTheWordOnToAllWheelsAndGuests) {
    MiniGame game("mg_horn_to_ear");
    game.Screenshot("horn_to_ear_1_start").Screenshot("horn_to_ear_1_start_phone", 1707, 768);
    const Vec3 home = game.Find("rabbit").Position();
    game.Drag("rabbit", "perch_1").Settle();
    const Vec3 perch = game.Find("rabbit").Position();
    EXPECT_NE(perch, home);
    const auto turn = [&](const char* wheel, int times) {
        for (int i = 0; i < times; ++i) game.Press(wheel).Settle();
    };
    turn("wheel_1", 4);
    EXPECT_EQ(game.Find("rabbit").Position(), perch) << "it hops, and sits there again";
    game.Drag("parrot_1", "rabbit").Settle();
    EXPECT_EQ(game.Find("parrot_1").Position(), perch);
    EXPECT_EQ(game.Find("rabbit").Position(), home) << "they trade places";

    game.Drag("parrot_2", "perch_2").Settle().Drag("rabbit", "perch_3").Settle();
    turn("wheel_1", 2);
    EXPECT_TRUE(game.IsShown("parrot_1/glad"));
    turn("wheel_3", 3);
    game.Restart().Screenshot("horn_to_ear_2_half");
    EXPECT_TRUE(game.IsShown("parrot_2/glad"));
    EXPECT_FALSE(game.IsShown("rabbit/glad"));
    turn("wheel_4", 2);
    turn("wheel_5", 1);
    EXPECT_FALSE(game.IsWon());
    game.Press("wheel_5").Wait(1).Screenshot("horn_to_ear_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyHornToEar, HidesTheSparkThatWasLeftOn) {
    const std::string kind = R"({ "type": "MG::Doorbreaking::MmgDoorbreaking)";
    SmallGame game(
        Stage(kind + R"(Stage", "_beginSignObject": "begin", "_endSignObject": "end", "_connectionVfx": "spark" })",
              Thing("begin", {}, kind + R"(SignObject" })") + "," + Thing("end", {}, kind + R"(SignObject" })") + "," +
                  Picture("spark", {})));
    game.Warned("is solved before it is played");
    EXPECT_FALSE(game.IsShown("stage/spark"));
}
