#include "minigames/falling_toys/falling_toys.h"

#include "engine/animation/tintable.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <random>

namespace {

const GoesOn fallingToys("mg_falling_toys");

class FallingToys : public testing::Test {
protected:
    int Caught() { return SavedState<MgSettingtrapState>(game).ClicksCounter; }
    int Wished() {
        for (int i = 1; i <= 4; ++i)
            if (game.Get<Tintable>("task_" + std::to_string(i)).GetColor().a > 0.95f) return i;
        return 0;
    }
    int Tied() {
        for (int i = 1; i <= 4; ++i)
            if (game.IsShown("strings_" + std::to_string(i))) return i;
        return 0;
    }
    // At the end of its string, as it is tied now.
    std::string RingOf(int toy) {
        static const char* const Toys[] = {"", "teddy", "duck", "robot", "yarn"};
        return "strings_" + std::to_string(Tied()) + "/ring_" + Toys[toy];
    }
    // Pulls the string of what is wished for, once one is far enough.
    void Catch(float wait = 0.7f, Vec2 pull = {}) {
        const int wished = Caught() < 8 ? Wished() : 0;
        for (const SceneObject* toy : game.Find("falling").Children())
            if (wished && toy->IsActive() && RingOf(wished).ends_with("_" + toy->Name()) &&
                toy->LocalPosition().y < 166) {
                const Vec2 ring = game.Find(RingOf(wished)).Position();
                pull == Vec2() ? game.Press(ring) : game.Drag(ring, ring + pull);
                game.Wait(wait);
                return;
            }
    }

    MiniGame game{"mg_falling_toys"};
};

}  // namespace

TEST_F(FallingToys, AreCaughtAsTheyAreWishedFor) {
    game.Wait(2.6f).Press(RingOf(Wished())).Wait(0.25f).Screenshot("falling_toys_1_too_early");
    EXPECT_EQ(Caught(), 0);
    game.Screenshot("falling_toys_1_start");
    game.Until(
        "some", [&] { return Catch(), Caught() >= 2; }, 120);
    EXPECT_TRUE(game.IsShown("bulb_1"));
    game.Wait(0.2f).Screenshot("falling_toys_2_tied").Wait(1.5f).Screenshot("falling_toys_2_half");
    const int before = Caught();
    game.Restart();
    EXPECT_EQ(Caught(), before);
    EXPECT_TRUE(game.IsShown("bulb_1"));
    EXPECT_EQ(Tied(), 2) << "they are still tied anew";
    game.Until(
        "all", [&] { return Catch(), game.IsWon(); }, 200);
    game.Wait(0.5f).Screenshot("falling_toys_3_won");
    EXPECT_EQ(Wished(), 0);
}

TEST_F(FallingToys, AreCaughtByWhoeverDrawsTheirRingDown) {
    game.Until(
        "the first",
        [&] {
            return Catch(0.7f, {20, -85}), Caught() > 0;
        },
        10);
}

// Somebody who has to look for long first finds one that can still be caught, or the next.
TEST_F(FallingToys, DontLetAWishWait) {
    for (const float look : {0.0f, 3.0f, 6.0f}) {
        for (int caught = 0, last = 0, lastBut1 = 0; caught < 6; caught = Caught()) {  // one pull may catch two
            game.Settle().Wait(0.7f);
            EXPECT_TRUE(Wished() != last && Wished() != lastBut1) << "whose string is known already";
            lastBut1 = std::exchange(last, Wished());
            game.Wait(look).Until(
                "the wished one", [&] { return Catch(), Caught() > caught; }, 4);
        }
        game.Reset().Settle().Wait(1);
    }
}

TEST_F(FallingToys, ChangeSidesWhileTheirStringsAreTied) {
    const auto side = [&] { return game.Find("falling").LocalScale().x; };
    const auto rings = [&] {
        const auto column = [&](const std::string& path) { return std::lround(game.Find(path).Position().x); };
        std::vector<long> found;
        for (int toy = 1; toy <= 4; ++toy) {
            found.push_back(column(RingOf(toy)));
            EXPECT_NE(found.back(), column("hatch_" + std::to_string(toy))) << "right below its toy";
        }
        return found;
    };
    auto before = rings();
    for (const auto& [caught, expected] : {std::pair(2, -1), {4, 1}, {6, -1}}) {
        game.Until(
            "some", [&] { return Catch(), Caught() >= caught; }, 120);
        game.Wait(2).Settle();
        EXPECT_EQ(side(), expected);
        const auto now = rings();
        for (int toy = 0; toy < 4; ++toy) EXPECT_NE(now[toy], before[toy]) << "it can be pulled from memory";
        before = now;
        game.Restart();
        EXPECT_EQ(side(), expected) << "they stay there";
    }
    game.Reset().Settle().Wait(1);
    EXPECT_EQ(side(), 1);
}

TEST_F(FallingToys, HaveOneWishAtATimeWhateverHappensBetween) {
    for (int i = 0; i < 4; ++i) {
        game.Until(
            "one", [&] { return Catch(0), Caught() > 0; }, 60);
        game.Reset().Wait(0.7f);
        int wishes = 0;
        for (int task = 1; task <= 4; ++task)
            wishes += game.Get<Tintable>("task_" + std::to_string(task)).GetColor().a > 0;
        EXPECT_EQ(wishes, 1);
    }
}

TEST_F(FallingToys, AreNotLostOnceAllAreThere) {
    game.Until(
        "all", [&] { return Catch(0), Caught() == 8; }, 200);
    for (int toy = 1; toy <= 4; ++toy) game.Press(RingOf(toy));
    EXPECT_EQ(Caught(), 8);
    game.Until("it is won", [&] { return game.IsWon(); });
}

TEST_F(FallingToys, AreLostByAWrongString) {
    game.Until(
        "some", [&] { return Catch(), Caught() >= 2; }, 120);
    game.Settle().Until("a wish", [&] { return Wished() != 0; });
    const int before = Caught();
    game.Press(RingOf(Wished() == 1 ? 2 : 1)).Wait(0.25f).Screenshot("falling_toys_2_wrong");
    game.Wait(0.3f).Screenshot("falling_toys_2_wrong_later");
    EXPECT_GT(game.Get<Tintable>("lost/parcel_" + std::to_string(before) + "/picture").GetColor().a, 0);
    game.Settle().Wait(1);
    EXPECT_EQ(Caught(), before - 1);
    EXPECT_EQ(game.IsShown("bulb_1"), before - 1 >= 2) << "what it had brought is undone";
    EXPECT_EQ(Tied(), before - 1 >= 2 ? 2 : 1);
    EXPECT_EQ(game.Find("falling").LocalScale().x, Tied() == 2 ? -1 : 1) << "toys hang on their strings";
}

TEST_F(FallingToys, WaitWhileNobodySeesTheirStrings) {
    game.Until(
        "some", [&] { return Catch(0), Caught() >= 2; }, 120);
    const auto heights = [&] {
        std::vector<float> found;
        for (const SceneObject* toy : game.Find("falling").Children())
            if (toy->IsActive() && CanvasGroup::AlphaOf(*toy) == 1) found.push_back(toy->LocalPosition().y);
        return found;
    };
    game.Wait(0.4f);
    const auto before = heights();
    game.Wait(0.6f).Screenshot("falling_toys_2_wait");
    EXPECT_EQ(heights(), before);
    game.Settle().Wait(0.5f);
    EXPECT_NE(heights(), before);
}

// Whoever pulls just any string loses more than they catch: by chance eight would take some thousand pulls.
TEST_F(FallingToys, ArentWonWithoutFollowingTheStrings) {
    std::mt19937 chance(7);
    for (int pulls = 0; pulls < 100; ++pulls) game.Press(RingOf(1 + static_cast<int>(chance() % 4))).Wait(0.8f);
    EXPECT_LT(Caught(), 8);
    EXPECT_FALSE(game.IsWon());
}

TEST(AnyFallingToys, HaveFlashesThatBeginDark) {
    SmallGame game(Stage(R"({ "type": "MgSettingtrapStage", "_taskImages": ["task"], "_clickCircles": ["net"],
                             "_progressBar": "bar", "_fallingObjectPrefabs": ["toy"], "_fallingObjectsParent": "sky" })",
                         Picture("task", {}) + "," + Thing("bar", {}, R"({ "type": "RectMask" })") + "," +
                             Thing("sky", {}, "") + "," +
                             Picture("toy", {}, R"({ "type": "MgSettingtrapFallingObject" })") + "," +
                             Picture("net", {}, R"({ "type": "MgSettingtrapClickObject",
                                                     "_correctClickFocusImages": ["flash"] })",
                                     Picture("flash", {}))));
    EXPECT_EQ(game.Get<Tintable>("flash").GetColor().a, 0);
}

TEST(AnyFallingToys, HideThePatternsThatWereLeftOn) {
    SmallGame game(Stage(R"({ "type": "MgSettingtrapStage", "_taskImages": ["task"], "_clickCircles": ["trap"],
                             "_progressBar": "bar", "_fallingObjectPrefabs": ["toy"], "_fallingObjectsParent": "air" })",
                         Picture("task", {}) + "," + Picture("trap", {}, R"({ "type": "MgSettingtrapClickObject" })") +
                             "," + Thing("bar", {}, R"({ "type": "UiRect" }, { "type": "RectMask" })") + "," +
                             Thing("air", {}, "") + "," +
                             Picture("toy", {}, R"({ "type": "MgSettingtrapFallingObject" })")));
    EXPECT_FALSE(game.IsShown("stage/toy"));
}

// The hen is wished for, but never far enough, and nobody wishes for the fox.
TEST(AnyFallingToys, FallOnWhateverIsPressed) {
    const std::string falls = R"({ "type": "MgSettingtrapFallingObject", "_endPosition": [0, -300], "_duration": 30,
                                   "_distanceFromStartToBecomeRemovable": )";
    const std::string net = R"({ "type": "MgSettingtrapClickObject" },
                               { "type": "Button",
                                 "OnClick": [ { "target": ".:MgSettingtrapClickObject", "method": "OnClick" } ] })";
    SmallGame game(
        Stage(R"({ "type": "MgSettingtrapStage", "_taskImages": ["task"], "_clickCircles": ["right", "wrong"],
                             "_progressBar": "bar", "_fallingObjectPrefabs": ["hen", "fox"],
                             "_fallingObjectsParent": "sky", "_minTimeBetweenSpawning": 0.2 })",
              Picture("task", {}) + "," + Thing("bar", {}, R"({ "type": "RectMask" })") + "," + Thing("sky", {}, "") +
                  "," + Picture("hen", {}, falls + "1000 }") + "," + Picture("fox", {}, falls + "0 }") + "," +
                  Picture("right", {-300, 0}, net) + "," + Picture("wrong", {300, 0}, net)));
    game.Wait(3).Press("right").Press("wrong").Wait(0.3f);
    ASSERT_EQ(SavedState<MgSettingtrapState>(game).WrongClicksCounter, 1);
    for (const SceneObject* each : game.Find("sky").Children()) {
        EXPECT_GT(each->LocalPosition().y, -50) << each->Name();
        EXPECT_EQ(each->LocalAngle(), 0) << each->Name();
    }
}
