#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(LongDogs, MakeWayForThePuppy) {
    MiniGame game("mg_long_dogs");
    constexpr float Cell = 90;
    const auto push = [&](const std::string& dog, Vec2 cells) {
        const Vec2 from = game.Find(dog).Position();
        game.Drag(from, from + cells * Cell).Wait(0.2f).Settle();
    };
    game.Screenshot("long_dogs_1_start");
    push("puppy", {3, 0});  // as everybody tries first
    EXPECT_FALSE(game.IsWon());
    push("puppy", {-3, 0});
    push("puppy", {1, 0});
    push("dog_3", {-3, 0});
    push("dog_4", {0, 1});
    push("dog_5", {0, -1});
    push("dog_8", {2, 0});
    push("dog_1", {0, -3});
    game.Screenshot("long_dogs_2_half").Restart();
    push("puppy", {1, 0});
    push("dog_2", {0, 3});
    push("puppy", {-1, 0});
    push("dog_1", {0, 3});
    push("dog_8", {-3, 0});
    push("dog_1", {0, -3});
    push("dog_4", {0, -3});
    EXPECT_FALSE(game.IsWon()) << game.Saved();
    push("puppy", {3, 0});
    game.Wait(1).Screenshot("long_dogs_3_won").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

namespace {

// Parts of a lock without cells: they stay where they are let go, and stop at walls and at each other.
class SlidingLock : public testing::Test {
protected:
    static std::string Stages() {
        const std::string body = R"({ "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "BoxCollider2D" }, )";
        const std::string looks =
            R"("children": [ { "name": "looks", "scale": 0.5, "components": [ { "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" } ] } ])";
        return R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgBreakinglockStage", "_objects": ["bar", "key"], "_target": "key", "_winPosition": "hole" } ], "children": [
        { "name": "hole", "at": [300, 0] }, { "name": "wall", "at": [0, 250], "components": [ { "type": "BoxCollider2D" } ] },
        { "name": "bar", "components": [ )" +
               body +
               R"( { "type": "Body2D", "_kind": "Static", "_gravityScale": 0, "_isXFrozen": true, "_isRotationFrozen": true },
          { "type": "MmgBreakinglockObject", "_dragDirection": "Vertical", "_startPosition": [0, 0], "_skipPosition": [0, 150] } ], )" +
               looks + R"( },
        { "name": "key", "components": [ )" +
               body +
               R"( { "type": "Body2D", "_kind": "Static", "_gravityScale": 0, "_isYFrozen": true, "_isRotationFrozen": true },
          { "type": "MmgBreakinglockObject", "_startPosition": [-200, 0], "_skipPosition": [300, 40] } ], )" +
               looks + " } ] } ]";
    }

    SmallGame game{Stages()};
};

}  // namespace

TEST_F(SlidingLock, StopsAtWhateverLiesThere) {
    const auto lead = [&](const std::string& part, Vec2 way, float seconds) {
        const Vec2 from = game.Find("stage/" + part).Position();
        game.Point(from).Hold().Frames(2).Point(from + way).Wait(seconds).Release().Wait(0.3f);
        return game.Find("stage/" + part).Position() - from;
    };
    EXPECT_NEAR(lead("key", {500, 60}, 2).x, 100, 3) << "the bar is in its way";
    EXPECT_NEAR(lead("bar", {0, 60}, 0.2f).y, 38, 8) << "it takes its time";
    game.CloseAndReopen();
    EXPECT_NEAR(game.Find("stage/bar").Position().y, 38, 8);
    lead("bar", {0, 400}, 3);
    EXPECT_NEAR(game.Find("stage/bar").Position().y, 150, 3) << "and here is the wall";
    EXPECT_EQ(game.Find("stage/bar/looks").LocalScale().x, 0.5f);
    lead("key", {400, 0}, 2);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SlidingLock, StaysAsASkipHasLeftIt) {
    game.Manager().SkipMg();
    game.Until("it is open", [&] { return game.IsWon(); });
    game.CloseAndReopen();
    EXPECT_EQ(Vec2(game.Find("stage/key").Position()), Vec2(300, 40)) << "the key has been taken out, off its way";
}

TEST(FullCells, AreLeftFreeByWhatHasBeenLedHome) {
    const std::string part =
        R"({ "type": "Image" }, { "type": "Body2D", "_kind": "Static" }, { "type": "MmgBreakinglockObject", )";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MmgBreakinglockStage", "_objects": ["bar", "key"], "_target": "key", "_winPosition": "hole" } ], "children": [
        { "name": "hole", "at": [190, 0] }, { "name": "wall", "at": [0, 300], "components": [ { "type": "BoxCollider2D" } ] },
        { "name": "bar", "components": [ { "type": "UiRect", "_sizeDelta": [100, 200] }, { "type": "BoxCollider2D", "_size": [100, 200] }, )" +
        part + R"( "_dragDirection": "Vertical", "_startPosition": [0, 50] } ] },
        { "name": "key", "components": [ { "type": "UiRect", "_sizeDelta": [100, 100] }, { "type": "BoxCollider2D" }, )" +
        part + R"( "_startPosition": [-100, 0] } ] } ] } ])");
    const auto lead = [&](const std::string& name, Vec2 way) {
        const Vec2 from = game.Find("stage/" + name).Position();
        game.Point(from).Hold().Frames(2).Point(from + way).Wait(2).Release().Wait(0.3f);
    };
    lead("key", {300, 0});
    EXPECT_NEAR(game.Find("stage/key").Position().x, -100, 1) << "the bar is in its way";
    lead("bar", {0, 300});
    lead("key", {300, 0});
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(AnyLongDogs, StayWhereTheyWereLedOnATurnedBoard) {
    SmallGame game(Stage(
        R"({ "type": "MmgBreakinglockStage", "_objects": ["board/dog"], "_target": "board/dog", "_winPosition": "end" })",
        R"({ "name": "board", "angle": 90, "children": [)" +
            Picture("dog", {}, R"({ "type": "BoxCollider2D", "_size": [50, 50] }, { "type": "MmgBreakinglockObject" },
                                    { "type": "Body2D", "_kind": "Static", "_gravityScale": 0 })") +
            "] }, " + Thing("end", {0, 900}, "")));
    game.Drag({0, 0}, {300, 0}).Wait(0.5f);
    const Vec2 place = game.Find("dog").Position();
    EXPECT_GT(place.x, 10);
    game.CloseAndReopen();
    EXPECT_LT((Vec2(game.Find("dog").Position()) - place).Length(), 0.1f);
}

TEST(AnyLongDogs, MayHaveTheirCollidersWithTheirLooks) {
    SmallGame game(
        Stage(R"({ "type": "MmgBreakinglockStage", "_objects": ["dog"], "_target": "dog", "_winPosition": "door" })",
              Thing("door", {200, 0}, "") + "," +
                  Thing("dog", {},
                        R"({ "type": "Body2D", "_kind": "Static", "_gravityScale": 0, "_isRotationFrozen": true },
                           { "type": "MmgBreakinglockObject", "_startPosition": [-200, 0], "_skipPosition": [200, 0] })",
                        Picture("looks", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })"))));
    game.Point({-200, 0}).Hold().Point({200, 0}).Wait(2).Release();
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

// Its body is as a scene has it that says nothing more.
TEST(AnyLongDogs, StayOnTheirWay) {
    const auto bolt = [](const std::string& name, const std::string& more) {
        return Thing(name, {},
                     R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "Body2D" },
                          { "type": "BoxCollider2D", "_size": [60, 60] }, )" +
                         more);
    };
    SmallGame game(Stage(
        R"({ "type": "MmgBreakinglockStage", "_objects": ["bolt", "bar"], "_target": "bolt", "_winPosition": "hole" })",
        bolt("bolt", R"({ "type": "MmgBreakinglockObject", "_startPosition": [-200, 0] })") + "," +
            bolt("bar",
                 R"({ "type": "MmgBreakinglockObject", "_startPosition": [0, 20], "_dragDirection": "Vertical" })") +
            "," + Thing("hole", {200, 0}, "")));
    game.Drag(Vec2(-200, 0), Vec2(100, 0)).Settle();
    const Vec2 place = game.Find("bolt").LocalPosition();
    EXPECT_GT(place.x, -100);
    EXPECT_EQ(place.y, 0);
    game.CloseAndReopen();
    EXPECT_NEAR(game.Find("bolt").LocalPosition().x, place.x, 0.1f);
}
