#include "minigames/mole/mole.h"

#include "engine/drawing/screen.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

enum Side { East, North, West, South };

// A grid of chambers, counted from the lower left.
struct Maze {
    Vec2 middle;
    int columns, rows;
    float far;  // from chamber to chamber

    Vec2 Chamber(int number) const {
        const Vec2 cell{static_cast<float>(number % columns), static_cast<float>(number / columns)};
        return middle + (cell - Vec2{static_cast<float>(columns - 1), static_cast<float>(rows - 1)} / 2) * far;
    }
    Vec2 Beside(int chamber, Side side) const {
        constexpr Vec2 ways[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
        return Chamber(chamber) + ways[side] * (far / 2);
    }
};
const Maze breakfast{{0, 50}, 4, 2, 192}, bed{{0, 50}, 3, 3, 150};

class Mole : public testing::Test {
protected:
    // Through these chambers, out at these sides.
    void Lead(const Maze& maze, const std::vector<std::pair<int, Side>>& ways) {
        game.Point(game.Find(stage + "/digger").Position()).Hold();
        for (const auto& [chamber, side] : ways)
            game.Point(maze.Chamber(chamber)).Wait(0.8f).Point(maze.Beside(chamber, side)).Wait(0.8f);
        game.Release().Settle();
    }
    float Door(int number) { return game.Find(stage + "/doors/door_" + std::to_string(number)).Angle(); }

    MiniGame game{"mg_mole"};
    std::string stage = "breakfast";
};

}  // namespace

TEST_F(Mole, HasBreakfastAndGoesToBed) {
    game.Screenshot("mole_1_start");
    Lead(breakfast, {{4, East}, {5, East}});
    game.Screenshot("mole_2_on_the_way").Restart();
    Lead(breakfast, {{6, East}, {7, South}, {7, East}});
    game.Wait(1).Settle().Screenshot("mole_3_to_bed");
    ASSERT_TRUE(game.IsShown("bed"));
    game.Restart();
    EXPECT_FALSE(game.IsShown("breakfast"));
    stage = "bed";
    game.Screenshot("mole_3_dark").Screenshot("mole_3_dark_phone", 1707, 768);
    Lead(bed, {{3, East}, {4, North}, {7, East}, {8, South}, {5, West}, {5, South}});
    EXPECT_FALSE(game.IsWon());
    Lead(bed, {{5, East}});
    game.Wait(0.5f).Screenshot("mole_4_sleeps").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Mole, DoorsTurnBehindThoseWhoHaveGoneThrough) {
    const float before = Door(4);
    Lead(breakfast, {{4, East}, {5, East}, {6, East}, {7, West}});
    EXPECT_EQ(Door(4), before) << "he has come out where he went in";
    Lead(breakfast, {{7, East}});
    EXPECT_EQ(Door(4), before) << "there is no way out at this side";
    Lead(breakfast, {{7, South}});
    EXPECT_EQ(Door(4), before + 90);
}

TEST_F(Mole, DoesNotLeanAgainstADoor) {
    Lead(breakfast, {{4, East}, {5, East}, {6, East}});
    const Vec2 disc = breakfast.Chamber(7);
    game.Press(game.Find("breakfast/goal").Position()).Wait(3).Settle();
    EXPECT_LT((Vec2(game.Find("breakfast/digger").Position()) - disc).Length(), 8);
}

TEST_F(Mole, GoesWhereTheGroundIsPressed) {
    const Vec2 chamber = breakfast.Chamber(5);
    game.Press(chamber).Wait(2).Settle();
    const auto place = [&] { return Vec2(game.Find("breakfast/digger").Position()); };
    EXPECT_LT((place() - chamber).Length(), 25);
    const Vec2 next = breakfast.Chamber(6);
    game.Press(next).Wait(0.1f).Press(chamber).Wait(2).Settle();
    EXPECT_LT((place() - chamber).Length(), 25) << "the last press counts";
}

TEST_F(Mole, StopsWhereItIsLetGo) {
    const auto place = [&] { return Vec2(game.Find("breakfast/digger").Position()); };
    game.Point(place()).Hold().Point(breakfast.Chamber(4)).Wait(0.1f).Release();
    const Vec2 stood = place();
    game.Wait(1);
    EXPECT_LT((place() - stood).Length(), 3);
}

// Whatever angle a scene gives it.
TEST_F(Mole, FindsADoorAsItWasLeft) {
    auto state = SavedState<MgToKoalasState>(game);
    state.CrossAngles[1].CurrentAngle = 135;
    LoadState(game, state);
    EXPECT_EQ(Door(2), 135);
}

TEST_F(Mole, StandsStillAfterABreak) {
    const auto place = [&] { return Vec2(game.Find("breakfast/digger").Position()); };
    game.Point(place()).Hold().Point(breakfast.Chamber(4)).Wait(0.1f);
    game.PressKey(Key::Escape).Wait(0.5f).Release();
    const Vec2 stood = place();
    game.Point(breakfast.Chamber(4)).PressKey(Key::Escape).Wait(1).Settle();
    EXPECT_LT((place() - stood).Length(), 1);
}

// Whoever goes through a maze may lie beside it, and wait out of sight for his turn.
static const char* const OneDoor =
    R"([ { "name": "maze", "components": [ { "type": "UiRect", "_sizeDelta": [800, 400] }, { "type": "CanvasGroup" },
        { "type": "MgToKoalasSecondStage", "_character": "../digger", "_mazeStart": "from", "_mazeEnd": "goal", "_crossesGroup": "doors", "_crosses": ["doors/door"] } ], "children": [
          { "name": "from", "at": [-200, 0] },
          { "name": "walls", "components": [ { "type": "EdgeCollider2D", "_points": [[-300, 30], [-300, -30], [300, -30], [300, 30], [-300, 30]] } ] },
          { "name": "doors", "components": [ { "type": "CanvasGroup" } ], "children": [
            { "name": "door", "active": false, "components": [ { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, { "type": "MgToKoalasCross", "_collider": "." } ] } ] },
          { "name": "goal", "at": [200, 0], "components": [ { "type": "CircleCollider2D", "_radius": 20, "_isTrigger": true }, { "type": "MgToKoalasMazeEnd" } ] } ] },
      { "name": "digger", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" },
          { "type": "Body2D", "_kind": "Dynamic", "_gravityScale": 0 }, { "type": "CircleCollider2D", "_radius": 20 },
          { "type": "MgToKoalasMovingCharacter", "_rigidbody": ".", "_image": ".", "_speed": 7 } ] } ])";

TEST(SmallMaze, BringsInWhoGoesThroughIt) {
    SmallGame game(OneDoor);
    game.Point({-200, 0}).Hold().Point({200, 0}).Wait(1).Release().Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_NEAR(game.Find("door").Angle(), 90, 0.1f) << "it turns behind him";
}

TEST(SmallMaze, KeepsItsDoorsStraightWhereverItLies) {
    SmallGame game(
        R"([ { "name": "maze", "angle": 30, "components": [ { "type": "CanvasGroup" },
        { "type": "MgToKoalasSecondStage", "_character": "digger", "_mazeStart": ".", "_mazeEnd": "goal", "_crossesGroup": "doors", "_crosses": ["doors/door"] } ], "children": [
          { "name": "doors", "components": [ { "type": "CanvasGroup" } ], "children": [
            { "name": "door", "at": [100, 0], "components": [ { "type": "BoxCollider2D", "_isTrigger": true }, { "type": "MgToKoalasCross", "_collider": "." } ] } ] },
          { "name": "goal", "at": [200, 0], "components": [ { "type": "MgToKoalasMazeEnd" } ] },
          { "name": "digger", "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Body2D", "_gravityScale": 0 },
            { "type": "MgToKoalasMovingCharacter", "_rigidbody": ".", "_image": "." } ] } ] } ])");
    EXPECT_NEAR(game.Find("door").Angle(), 30, 0.1f);
}

TEST(SmallMaze, IsGoneOnWithOnAnyScreen) {
    GameInCloseUp game(OneDoor);
    game.Shut();
    Screen::Get().SetSize({1600, 720});
    game.Open();
    EXPECT_LT((Vec2(game.Find("digger").Position()) - Vec2(game.Find("from").Position())).Length(), 1);
}
