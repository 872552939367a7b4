#include "engine/input/input_lock.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

void Sing(MiniGame& game, std::initializer_list<const char*> ways) {
    for (const char* way : ways) game.Press(std::string("key_") + way).Settle();
}

}  // namespace

TEST(OwlChoir, SingsWhenEachIsFollowedByTheOneItLooksAt) {
    MiniGame game("mg_owl_choir");
    game.Screenshot("owl_choir_1_start");
    Sing(game, {"up", "right", "down", "right", "up"});
    game.Screenshot("owl_choir_2_half").Restart();
    Sing(game, {"right", "up", "left", "down"});
    EXPECT_FALSE(game.IsWon());
    game.Press("key_right").Wait(1);
    const std::string sung = game.Saved();
    game.Press("key_up").Wait(1);
    EXPECT_EQ(game.Saved(), sung) << "whoever sings along is heard, but not counted";
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_FALSE(game.IsWon()) << "first they sing it all";
    game.Wait(5).Screenshot("owl_choir_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(OwlChoir, ForgetsNothingAfterAWrongNote) {
    MiniGame game("mg_owl_choir");
    Sing(game, {"up"});
    const std::string one = game.Saved();
    game.Press("key_down").Frames(3).Screenshot("owl_choir_4_wrong");
    EXPECT_TRUE(game.IsShown("key_down/wrong"));
    game.Settle();
    EXPECT_EQ(game.Saved(), one);
    EXPECT_FALSE(game.IsShown("key_down/wrong"));
    Sing(game, {"right"});
    EXPECT_NE(game.Saved(), one) << "no remark takes the next press";
}

TEST(OwlChoir, WhoLeavesDuringTheSongHearsItAgain) {
    MiniGame game("mg_owl_choir");
    Sing(game, {"up", "right", "down", "right", "up", "right", "up", "left", "down"});
    game.Press("key_right").Wait(1);
    EXPECT_FALSE(game.IsWon());
    game.Restart();
    game.Wait(6).Settle();
    EXPECT_TRUE(game.IsWon());
}

// There is no clip of the whole melody.
TEST(AnyOwlChoir, CanBeWonInAPlainScene) {
    SmallGame game(Stage(R"({ "type": "MmgThereminPlayingStage", "_clickArrows": ["horn"], "_arrows": ["note"],
                   "_arrowSequence": ["Left"], "_clickArrowsGroup": "horn" })",
                         Picture("horn", {}, R"({ "type": "CanvasGroup" }, { "type": "MmgThereminPlayingArrow" })") +
                             "," + Picture("note", {0, 100})));
    game.WinBy({"horn"});
}
