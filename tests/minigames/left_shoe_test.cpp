#include "minigames/left_shoe/left_shoe.h"
#include "engine/ui/image.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <map>
#include <queue>

using namespace MG::Safebreaking;

namespace {

struct Standing {
    const MmgSafebreakingDot* dot;
    int looks;

    Standing Turned(int quarters) const { return {dot, (looks + quarters + 4) % 4}; }
    const MmgSafebreakingDot* Ahead() const { return dot->CanBeMovedToDirection(static_cast<Direction>(looks)); }
    auto operator<=>(const Standing&) const = default;
};

class LeftShoe : public testing::Test {
protected:
    const MmgSafebreakingDot* DotAt(const std::string& thing) {
        const Vec2 place = game.Find(thing).Position();
        for (const SceneObject* dot : game.Find("dots").Children())
            if ((Vec2(dot->Position()) - place).Length() < 1) return dot->Get<MmgSafebreakingDot>();
        throw std::runtime_error(thing + " is nowhere");
    }

    // The fewest presses to the shoe, or elsewhere: true is a turn to the left.
    std::vector<bool> WayFrom(const Standing& start) { return Way(start, shoe); }
    static std::vector<bool> Way(const Standing& start, const MmgSafebreakingDot* end) {
        std::map<Standing, std::vector<bool>> ways{{start, {}}};
        std::queue<Standing> open({start});
        for (; !open.empty(); open.pop()) {
            const Standing now = open.front();
            const std::vector<bool> before = ways[now];
            if (now.dot == end) return before;
            for (const bool isTurn : {false, true}) {
                const Standing next = isTurn ? now.Turned(1) : Standing{now.Ahead(), now.looks};
                if (!next.dot || ways.contains(next)) continue;
                ways[next] = before;
                ways[next].push_back(isTurn);
                open.push(next);
            }
        }
        return {};
    }

    // Of the four turns he always takes the first one behind which there is no wall.
    bool IsFoundBy(const std::vector<int>& turns) {
        Standing now = start;
        for (int i = 0; i < 500 && now.dot != shoe; ++i)
            for (const int turn : turns)
                if (const Standing next = now.Turned(turn); next.Ahead()) {
                    now = {next.Ahead(), next.looks};
                    break;
                }
        return now.dot == shoe;
    }

    MiniGame game{"mg_left_shoe"};
    const MmgSafebreakingDot* shoe = DotAt("shoe");
    const Standing start{DotAt("walker"), static_cast<int>(Direction::Up)};
};

}  // namespace

TEST_F(LeftShoe, IsFoundByTurningLeftOnly) {
    const std::vector<bool> way = WayFrom(start);
    EXPECT_GE(way.size(), 20u);
    EXPECT_LE(way.size(), 25u) << "or it drags on";
    game.Screenshot("left_shoe_1_start");
    for (std::size_t i = 0; i < way.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        game.Press(way[i] ? "stage/turn" : "stage/go");  // faster than he walks
        if (i % 6 == 5) game.Wait(3);
        if (i == way.size() / 2) game.Settle().Wait(3).Screenshot("left_shoe_2_half").Restart();
    }
    game.Wait(4).Screenshot("left_shoe_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(LeftShoe, IsFoundByThoughtAlone) {
    for (const SceneObject* dot : game.Find("dots").Children()) {
        const auto* from = dot->Get<MmgSafebreakingDot>();
        EXPECT_TRUE(from == shoe || !WayFrom({from, 0}).empty()) << dot->Name() << " is a trap";
    }
    EXPECT_FALSE(IsFoundBy({1, 0, -1, 2})) << "with a hand on the left wall";
    EXPECT_FALSE(IsFoundBy({-1, 0, 1, 2})) << "or on the right one";
    EXPECT_FALSE(IsFoundBy({0, 1, 2, 3})) << "straight on until there is a wall";
}

TEST_F(LeftShoe, IsNotTheOnlyThingHeComesUpon) {
    game.Press("stage/go").Wait(1);
    EXPECT_EQ(Vec2(game.Find("walker").Position()), Vec2(start.dot->Object().Position())) << "there is a wall";
    EXPECT_GT(game.Find("stars").Need<Image>().GetColor().a, 0.9f);
    game.Screenshot("left_shoe_4_wall");
    for (const bool isTurn : Way(start, game.Find("dots/dot_12").Get<MmgSafebreakingDot>()))
        game.Press(isTurn ? "stage/turn" : "stage/go").Wait(0.6f);
    game.Wait(0.5f).Screenshot("left_shoe_5_behind_the_wall");
    EXPECT_GT(game.Find("finds/wall").Need<Image>().GetColor().a, 0.9f);
}

// What else an author can do with such a dial: turns to the right, and something to listen with.
TEST(SafeDial, TurnsBothWaysAndLetsOneListen) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Safebreaking::MmgSafebreakingStage", "_movingObj": "mark", "_dots": ["dot_*"], "_winDotIndex": 1, "_buttons": ["right", "go"], "_stethoscope": "ear" } ], "children": [
        { "name": "dot_1", "components": [ { "type": "MG::Safebreaking::MmgSafebreakingDot", "_directions": ["Up"], "_dots": ["../dot_2"] } ] },
        { "name": "dot_2", "at": [0, 100], "components": [ { "type": "MG::Safebreaking::MmgSafebreakingDot" } ] },
        { "name": "mark", "components": [ { "type": "SpriteRenderer" } ] },
        { "name": "behind", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image" },
          { "type": "Button", "OnClick": [ { "target": "/game/stage/ear:MG::Safebreaking::MmgSafebreakingDragObjectController", "method": "StopDraggingObject" } ] } ] },
        { "name": "right", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Safebreaking::MmgSafebreakingStage", "method": "RotateDot", "argument": -1 } ] } ] },
        { "name": "go", "at": [350, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Safebreaking::MmgSafebreakingStage", "method": "MoveDot" } ] } ] },
        { "name": "ear", "at": [-300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Body2D", "_gravityScale": 0 }, { "type": "MG::Safebreaking::MmgSafebreakingDragObjectController", "_backscreen": "../behind" } ] }
    ] } ])");
    const std::string start = game.Saved();
    game.Press("stage/go").Settle();
    EXPECT_EQ(game.Saved(), start) << "it looks to the left, at a wall";

    game.Press("stage/ear").Point({-100, -200}).Wait(3);
    EXPECT_LT((Vec2(game.Find("stage/ear").Position()) - Vec2{-100, -200}).Length(), 30);
    EXPECT_TRUE(game.IsShown("stage/behind"));
    game.Press(Vec2{-100, -200}).Point({-300, 0}).Wait(1);
    EXPECT_LT((Vec2(game.Find("stage/ear").Position()) - Vec2{-100, -200}).Length(), 30) << "it was let go";

    game.Press("stage/right").Wait(1);
    game.Press("stage/go").Wait(1).Settle();
    EXPECT_FALSE(game.Find("stage/ear").IsActive());
    EXPECT_TRUE(game.IsWon());
}
