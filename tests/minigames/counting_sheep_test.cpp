#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Send(MiniGame& game, const std::string& sheep) {
    for (const char number : sheep) game.Press(std::string("sheep_") + number).Wait(1.1f);
}

}  // namespace

TEST(CountingSheep, AllLieUnderTheirOwnSigns) {
    MiniGame game("mg_counting_sheep");
    game.Screenshot("counting_sheep_1_start");
    Send(game, "43214321434");
    game.Screenshot("counting_sheep_2_half").Restart();
    Send(game, "3434342142142");
    EXPECT_FALSE(game.IsWon());
    Send(game, "1");
    game.Screenshot("counting_sheep_3_won").Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(CountingSheep, TakeTheOtherWayWhereTheFirstIsTaken) {
    MiniGame game("mg_counting_sheep");
    Send(game, "444");
    const Vec2 first = game.Find("sheep_4").Position();
    EXPECT_NEAR(first.x, game.Find("bed_2").Position().x, 1);
    Send(game, "333");  // up to the gate and into the first bed, then no way on
    EXPECT_NEAR(game.Find("sheep_3").Position().x, game.Find("bed_1").Position().x, 1);
    Send(game, "22");
    game.Press("sheep_2").Press("sheep_1").Wait(1.1f);  // both at once
    Send(game, "2");
    EXPECT_NEAR(game.Find("sheep_2").Position().x, game.Find("grass_1").Position().x, 1);
}

// Nothing says of the light that it waits for a pointer.
TEST(AnyCountingSheep, ShineOnlyUnderThePointer) {
    const std::string kind = R"({ "type": "MmgRoadToParis)";
    SmallGame game(Stage(kind + R"(Stage", "_slots": ["near", "far"], "_setPins": ["sheep"] })",
                         Thing("near", {-100, 0}, kind + R"(Slot", "_possiblePaths": ["../far"] })") + "," +
                             Thing("far", {100, 0}, kind + R"(Slot" })") + "," +
                             Picture("sheep", {}, kind + R"(Pin", "_initialPath": "../near",
                                                            "_correctPathPoint": "../far", "_highlight": "light" })",
                                     Picture("light", {}))));
    EXPECT_FALSE(game.IsShown("sheep/light"));
    game.Point({-100, 0}).Frames(2);
    EXPECT_TRUE(game.IsShown("sheep/light"));
    game.Point({0, 200}).Frames(2);
    EXPECT_FALSE(game.IsShown("sheep/light"));
}
