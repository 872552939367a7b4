#include "minigames/rope_signs/signs.h"
#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

using namespace MG::Defense;

namespace {
const BeginsOtherwise swimmers("mg_rope_signs");  // they swim about until they are needed
const WinPositions Signs = WinPositions::Usual();
}  // namespace

TEST(RopeSigns, AreKnownWhereverTheyAreMade) {
    for (int sign = 0; sign < Signs.SignsCount(); ++sign) {
        std::vector<Spot> people;
        for (const int cell : Signs.SkipCellIndexes[sign]) people.push_back({cell % 11, cell / 11});
        EXPECT_EQ(Signs.RightRelations(sign, people), 20);
        EXPECT_LT(Signs.RightRelations((sign + 1) % Signs.SignsCount(), people), 20);
        std::swap(people[0], people[1]);
        EXPECT_LT(Signs.RightRelations(sign, people), 20) << "the rope lies another way";
    }
}

TEST(RopeSigns, ComeAlongWithTheMouseAfterAClick) {
    MiniGame game("mg_rope_signs");
    const Vec2 middle(Lerp(game.Find("corner_1").Position(), game.Find("corner_2").Position(), 0.5f));
    game.Press("penguin_1").Wait(0.3f).Point(middle).Frames(10);
    EXPECT_LT((Vec2(game.Find("penguin_1").Position()) - middle).Length(), 1);
}

TEST(RopeSigns, AreShownOneAfterAnother) {
    MiniGame game("mg_rope_signs");
    game.Screenshot("rope_signs_1_start").Screenshot("rope_signs_1_start_phone", 1707, 768);
    const Vec2 first = game.Find("corner_1").Position(), last = game.Find("corner_2").Position();
    for (int sign = 0; sign < Signs.SignsCount(); ++sign) {
        EXPECT_FALSE(game.IsWon());
        for (int i = 0; i < 5; ++i) {
            const int cell = Signs.SkipCellIndexes[sign][i];
            const Vec2 place(first.x + (last.x - first.x) * (static_cast<float>(cell % 11) + 0.5f) / 11,
                             first.y + (last.y - first.y) * (static_cast<float>(cell / 11) + 0.5f) / 7);
            const Vec2 from(game.Find("penguin_" + std::to_string(i + 1)).Position());
            if ((place - from).Length() > 1) game.Drag(from, place).Settle();
        }
        if (sign == 0) game.Wait(0.5f).Screenshot("rope_signs_2_first").Restart();
    }
    game.Screenshot("rope_signs_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
