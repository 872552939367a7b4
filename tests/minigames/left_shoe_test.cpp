#include "minigames/left_shoe/left_shoe.h"
#include "engine/ui/image.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <map>
#include <queue>

using namespace MG::Safebreaking;

namespace {

struct Standing {
    const MmgSafebreakingDot* dot;
    int looks;

    const MmgSafebreakingDot* Ahead(int turn = 0) const {
        return dot->CanBeMovedToDirection(static_cast<Direction>((looks + turn) % 4));
    }
    auto operator<=>(const Standing&) const = default;
};

class LeftShoe : public testing::Test {
protected:
    using Presses = std::vector<bool>;  // true: to the left

    const MmgSafebreakingDot* DotAt(const std::string& thing) {
        const Vec2 place = game.Find(thing).Position();
        for (const SceneObject* dot : game.Find("dots").Children())
            if ((Vec2(dot->Position()) - place).Length() < 1) return dot->Get<MmgSafebreakingDot>();
        throw std::runtime_error(thing + " is nowhere");
    }

    // He goes on until he has the choice.
    Standing After(Standing now, bool isLeft) const {
        now.looks = (now.looks + isLeft) % 4;
        do {
            while (!now.Ahead()) now.looks = (now.looks + 1) % 4;
            now.dot = now.Ahead();
        } while (now.dot != shoe && !(now.Ahead() && now.Ahead(1)));
        return now;
    }

    // The fewest presses to wherever he may come.
    std::map<Standing, Presses> WaysFrom(const Standing& from) const {
        std::map<Standing, Presses> ways{{from, {}}};
        for (std::queue<Standing> open({from}); !open.empty(); open.pop())
            for (const bool isLeft : {false, true}) {
                if (open.front().dot == shoe) break;
                Presses way = ways[open.front()];
                way.push_back(isLeft);
                const Standing next = After(open.front(), isLeft);
                if (ways.emplace(next, way).second) open.push(next);
            }
        return ways;
    }
    Presses WayToShoe(const Standing& from) const {
        for (const auto& [standing, way] : WaysFrom(from))
            if (standing.dot == shoe) return way;
        return {};
    }

    void Press(bool isLeft) {
        game.Press(isLeft ? "walker/turn" : "walker/go");
        game.Until("he stands still", [this] { return game.IsShown("walker/go") || game.IsWon(); });
    }

    MiniGame game{"mg_left_shoe"};
    const MmgSafebreakingDot* shoe = DotAt("shoe");
    const Standing start{DotAt("walker"), static_cast<int>(Direction::Left)};
};

}  // namespace

TEST_F(LeftShoe, IsFoundByNeverTurningRight) {
    const Presses way = WayToShoe(start);
    EXPECT_GE(way.size(), 6u);
    EXPECT_LE(way.size(), 9u) << "or it drags on";
    game.Screenshot("left_shoe_1_start").Screenshot("left_shoe_1_start_phone", 1707, 768);
    for (std::size_t i = 0; i < way.size(); ++i) {
        EXPECT_FALSE(game.IsWon());
        Press(way[i]);
        if (i == way.size() / 2) game.Screenshot("left_shoe_2_half").Restart();
    }
    game.Screenshot("left_shoe_3_won").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(LeftShoe, IsFoundByThoughtAlone) {
    for (const auto& [standing, way] : WaysFrom(start))
        EXPECT_TRUE(standing.dot == shoe || !WayToShoe(standing).empty()) << standing.dot->Object().Name();
    for (unsigned length = 1; length <= 4; ++length)
        for (unsigned habit = 0; habit < 1u << length; ++habit) {
            Standing now = start;
            for (unsigned i = 0; i < 80 && now.dot != shoe; ++i) now = After(now, habit >> i % length & 1);
            EXPECT_NE(now.dot, shoe) << "with always the same " << length << " presses";
        }
}

TEST_F(LeftShoe, IsNotTheOnlyThingHeComesUpon) {
    const auto isSeen = [this](const char* thing) { return game.Find(thing).Need<Tintable>().GetColor().a > 0.5f; };
    bool isHurt = false;
    for (const bool isLeft : WayToShoe(start)) {
        game.Press(isLeft ? "walker/turn" : "walker/go").Wait(0.1f);
        EXPECT_FALSE(game.IsShown("walker/go")) << "he is on his way";
        game.Until("he stands still or comes upon a clock", [&] {
            if (!std::exchange(isHurt, isHurt || isSeen("stars")) && isHurt) game.Screenshot("left_shoe_4_wall");
            return game.IsShown("walker/go") || isSeen("finds/clock");
        });
        if (isSeen("finds/clock")) break;
    }
    game.Wait(0.5f).Screenshot("left_shoe_5_behind_the_corner");
    EXPECT_TRUE(isHurt && isSeen("finds/clock"));
}

TEST_F(LeftShoe, IsLedByWhoeverPressesAhead) {
    const Presses way = WayToShoe(start);
    Press(way[0]);
    const Vec2 next = game.Find(way[1] ? "walker/turn" : "walker/go").Position();
    Press(way[1]);
    const std::string there = game.Saved();
    game.Reset();
    game.Press(way[0] ? "walker/turn" : "walker/go").Wait(0.3f);
    ASSERT_FALSE(game.IsShown("walker/go")) << "he is on his way";
    game.Press(next).Settle();
    EXPECT_EQ(game.Saved(), there);
}

// On the former board he could stand where there is only one way on.
TEST_F(LeftShoe, IsSoughtAnewWhereHeHasNoChoice) {
    const std::string saved = game.Saved();
    game.Load(R"({"ObjPositionIndex":14,"ObjDirection":3})");
    EXPECT_EQ(game.Saved(), saved);
}

// What else an author can do with such a dial: turns to the right, and something to listen with.
TEST(AnyLeftShoe, TurnsBothWaysAndLetsOneListen) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MG::Safebreaking::MmgSafebreakingStage", "_movingObj": "mark", "_dots": ["dot_*"], "_winDotIndex": 1, "_buttons": ["right", "go"], "_stethoscope": "ear" } ], "children": [
        { "name": "dot_1", "components": [ { "type": "MG::Safebreaking::MmgSafebreakingDot", "_directions": ["Up"], "_dots": ["../dot_2"] } ] },
        { "name": "dot_2", "at": [0, 100], "components": [ { "type": "MG::Safebreaking::MmgSafebreakingDot" } ] },
        { "name": "mark", "components": [ { "type": "SpriteRenderer" } ] },
        { "name": "behind", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image" },
          { "type": "Button", "OnClick": [ { "target": "/game/stage/ear:MG::Safebreaking::MmgSafebreakingDragObjectController", "method": "StopDraggingObject" } ] } ] },
        { "name": "right", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Safebreaking::MmgSafebreakingStage", "method": "RotateDot", "argument": -1 } ] } ] },
        { "name": "go", "at": [350, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Button", "OnClick": [ { "target": "/game/stage:MG::Safebreaking::MmgSafebreakingStage", "method": "MoveDot" } ] } ] },
        { "name": "ear", "at": [-300, 0], "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "Image" }, { "type": "Body2D", "_gravityScale": 0 }, { "type": "MG::Safebreaking::MmgSafebreakingDragObjectController", "_backscreen": "../behind" } ] }
    ] } ])");
    EXPECT_FALSE(game.IsShown("stage/behind")) << "though the scene has left it on";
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

TEST(AnyLeftShoe, LetsGoOfWhatListensWhenTheCloseUpIsShut) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    GameInCloseUp game(
        Stage(kind + R"(Stage", "_movingObj": "hand", "_dots": ["dot"], "_winDotIndex": 1, "_stethoscope": "ear" })",
              Thing("dot", {}, kind + R"(Dot" })") + "," + Picture("hand", {}) + "," +
                  Picture("ear", {-300, 0},
                          R"({ "type": "Body2D", "_gravityScale": 0 }, )" + kind + R"(DragObjectController" })")));
    game.Press("ear").Point({0, -200}).Wait(1);
    game.Shut().Open();
    EXPECT_TRUE(game.PlaceToPress(game.Find("ear")));
}

TEST(AnyLeftShoe, LeadsWhoeverLiesBesideTheBoard) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    SmallGame game(Stage(kind + R"(Stage", "_movingObj": "hand", "_dots": ["dial/dot"], "_winDotIndex": 1 })",
                         R"({ "name": "dial", "at": [50, 0], "scale": 0.6, "children": [)" +
                             Thing("dot", {100, 0}, kind + R"(Dot" })") + "] }, " + Picture("hand", {})));
    EXPECT_NEAR(game.Find("hand").Position().x, 110, 0.1f);
}

TEST(AnyLeftShoe, ShowsAgainWhatWasComeUpon) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    SmallGame game(
        Stage(kind + R"(Stage", "_movingObj": "walker", "_dots": ["home", "pond", "shoe"], "_winDotIndex": 2 })",
              Thing("home", {}, kind + R"(Dot" })") + "," +
                  Thing("pond", {100, 0}, kind + R"(Dot", "_onArrival": [ { "PUTONLOCATION": "../duck" } ] })") + "," +
                  Thing("shoe", {200, 0}, kind + R"(Dot" })") + "," + Picture("walker", {}) + "," +
                  Off(Picture("duck", {0, 200}))));
    LoadState(game, State{.ObjPositionIndex = 1});
    EXPECT_TRUE(game.IsShown("duck"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("duck"));
}

TEST(AnyLeftShoe, IsSoughtByWhoeverWaitedSwitchedOff) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    SmallGame game(
        Stage(kind + R"(Stage", "_movingObj": "walker", "_dots": ["dot"], "_winDotIndex": 1 })",
              Thing("dot", {}, kind + R"(Dot" })") + "," + Off(Picture("walker", {}, R"({ "type": "CanvasGroup" })"))));
    EXPECT_TRUE(game.IsShown("walker"));
}
