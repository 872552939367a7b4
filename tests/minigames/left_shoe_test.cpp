#include "minigames/left_shoe/left_shoe.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <map>
#include <queue>

using namespace MG::Safebreaking;

namespace {

// The shortest way for somebody who goes on straight, or turns left and goes on: true is a turn.
std::vector<bool> WayHome(const MmgSafebreakingDot& start, Direction looks, const MmgSafebreakingDot& goal) {
    using Standing = std::pair<const MmgSafebreakingDot*, Direction>;
    std::map<Standing, std::vector<bool>> ways{{{&start, looks}, {}}};
    std::queue<Standing> open({{&start, looks}});
    for (; !open.empty(); open.pop()) {
        const auto [dot, way] = open.front();
        const std::vector<bool> before = ways[{dot, way}];
        if (dot == &goal) return before;
        for (const bool isTurn : {false, true}) {
            const auto next = static_cast<Direction>((static_cast<int>(way) + isTurn) % 4);
            const Standing there{dot->CanBeMovedToDirection(next), next};
            if (!there.first || ways.contains(there)) continue;
            ways[there] = before;
            ways[there].push_back(isTurn);
            open.push(there);
        }
    }
    return {};
}

}  // namespace

TEST(LeftShoe, IsFoundByTurningLeftOnly) {
    MiniGame game("mg_left_shoe");
    const auto dotAt = [&](const std::string& thing) -> const MmgSafebreakingDot& {
        const Vec2 place = game.Find(thing).Position();
        for (const SceneObject* dot : game.Find("dots").Children())
            if ((Vec2(dot->Position()) - place).Length() < 1) return *dot->Get<MmgSafebreakingDot>();
        throw std::runtime_error(thing + " is nowhere");
    };
    const std::vector<bool> way = WayHome(dotAt("walker"), Direction::Up, dotAt("shoe"));
    EXPECT_GE(way.size(), 25u);
    game.Screenshot("left_shoe_1_start");
    for (std::size_t i = 0; i < way.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        game.Press(way[i] ? "stage/turn" : "stage/go");
        if (i == way.size() / 2) game.Settle().Screenshot("left_shoe_2_half").Restart();
    }
    game.Wait(1).Screenshot("left_shoe_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}
