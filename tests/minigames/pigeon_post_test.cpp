#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <map>

const GoesOn pigeonPost("mg_pigeon_post");

namespace {

// Whether a pigeon that sets off now comes to its ship, by where the gulls will be as she passes them.
bool IsSafe(MiniGame& game, int row, const std::map<std::string, float>& before, float seconds) {
    constexpr float Speed = 650, Top = 300, Foot = -200;
    const float y = game.Find("loft_" + std::to_string(row)).Position().y;
    const float ship = std::map<int, float>{{1, -96}, {2, 352}, {3, 240}, {4, 128}, {5, 464}}.at(row);
    for (const auto& [gull, then] : before) {
        const Vec2 place = game.Find(gull).Position();
        const float pace = (place.y - then) / seconds;
        for (float x = -480; x < ship; x += 10) {
            float at = place.y + pace * (x + 480) / Speed;
            at = at > Top ? 2 * Top - at : at < Foot ? 2 * Foot - at : at;
            if ((Vec2{x, y} - Vec2{place.x, at}).Length() < 110) return false;
        }
    }
    return true;
}

}  // namespace

TEST(PigeonPost, GetsPastGullsIfSheSetsOffInTime) {
    MiniGame game("mg_pigeon_post");
    game.Screenshot("pigeon_post_1_start").Screenshot("pigeon_post_1_start_phone", 1707, 768);
    for (int row = 1; row <= 5; ++row) {
        for (bool isSent = false; !isSent;) {
            std::map<std::string, float> before;
            for (const std::string gull : {"gull_1", "gull_2", "gull_3"}) before[gull] = game.Find(gull).Position().y;
            game.Wait(0.1f);
            isSent = IsSafe(game, row, before, 0.1f);
        }
        game.Press("loft_" + std::to_string(row)).Wait(0.8f);
        if (row == 2) game.Screenshot("pigeon_post_2_under_way");
        game.Settle();
        if (row == 3) game.Restart().Screenshot("pigeon_post_3_half");
    }
    EXPECT_NE(game.Saved().find("\\\"Lost\\\":0"), std::string::npos) << game.Saved();
    EXPECT_TRUE(game.IsWon());
}

TEST(PigeonPost, EndsAfterTheThirdSandwich) {
    MiniGame game("mg_pigeon_post");
    const std::string start = game.Saved();
    int most = 0;
    for (int tries = 0; tries < 60 && (most < 2 || game.Saved() != start); ++tries) {
        game.Press("loft_" + std::to_string(tries % 2 ? 2 : 5)).Settle();
        const std::string saved = game.Saved();
        const int lost = saved[saved.find("Lost") + 7] - '0';
        most = std::max(most, lost);
        if (lost == 2) game.Screenshot("pigeon_post_4_lost");
    }
    EXPECT_EQ(game.Saved(), start);
    EXPECT_FALSE(game.IsWon());
}
