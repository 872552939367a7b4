#include "minigames/cat_in_sun/cat_in_sun.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/saved_state.h"

#include <gtest/gtest.h>

TEST(CatInSun, IsHappyWhenTheSunComesRoundThreeCorners) {
    MiniGame game("mg_cat_in_sun");
    const auto slide = [&](const std::string& rail) {
        const Vec2 first = game.Find(rail + "/end_0").Position(), last = game.Find(rail + "/end_3").Position();
        const float part = game.Get<MirrorController>(rail + "/mirror").WinPositionT();
        game.Drag(game.Find(rail + "/mirror").Position(), first + (last - first) * part).Settle();
    };
    game.Screenshot("cat_in_sun_1_start");
    slide("rail_1");
    game.Screenshot("cat_in_sun_2_one").Restart();
    slide("rail_2");
    EXPECT_FALSE(game.IsWon());
    game.Screenshot("cat_in_sun_3_two");
    const Vec2 first = game.Find("rail_3/end_0").Position(), last = game.Find("rail_3/end_3").Position();
    game.Point(game.Find("rail_3/mirror").Position()).Hold().Frames(2);
    for (int i = 0; i <= 20 && !game.Get<MmgDirectray>("attic").CheckWin(); ++i)
        game.Point(first + (last - first) * (0.25f + 0.025f * static_cast<float>(i))).Frames(1);
    game.Release().Wait(0.6f).Screenshot("cat_in_sun_4_purrs");
    game.Until("it has turned over", [&] { return game.IsWon(); });
    const auto mirrors = SavedState<MmgDirectrayState>(game).MirrorCoordinates;
    for (int i = 0; i < 3; ++i) {
        const std::string mirror = "rail_" + std::to_string(i + 1) + "/mirror";
        EXPECT_NEAR(mirrors[i], game.Get<MirrorController>(mirror).WinPositionT(), 0.001f) << "it glides on to there";
    }
}
