#include "minigames/windup/windup.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

const GoesOn windup("mg_windup");

class Windup : public testing::Test {
protected:
    float X() const { return game.Find("penguin").Position().x; }
    void WaitFor(const std::string& what, const std::function<bool()>& condition) { game.Until(what, condition, 60); }
    bool HasFound(int marble) const { return !game.Find("marble_" + std::to_string(marble)).IsActive(); }
    void Trade(const std::string& room, const std::string& other) { game.Drag(room, other).Settle(); }

    MiniGame game{"mg_windup"};
};

}  // namespace

TEST_F(Windup, FindsHisMarblesWhenTheHouseMovesRoundHim) {
    game.Screenshot("windup_1_start").Wait(30);
    EXPECT_FALSE(HasFound(1) || HasFound(2) || HasFound(3)) << "he doesn't get anywhere by himself";

    Trade("hall", "bellows");  // he rides along
    EXPECT_GT(X(), 80);
    WaitFor("he has come from the other side", [&] { return HasFound(1); });
    WaitFor("he is in the hall again", [&] { return X() > 120; });
    Trade("divided", "bellows");
    WaitFor("he has flown", [&] { return HasFound(2); });
    game.Screenshot("windup_2_flies");
    WaitFor("he is in the hall again", [&] { return X() > 120; });
    Trade("hole", "bellows");
    Trade("pond", "divided");
    game.Restart();
    WaitFor("he has fallen", [&] { return HasFound(3); });
    game.Screenshot("windup_3_falls");
    EXPECT_FALSE(game.IsWon());
    WaitFor("he is at home", [&] { return game.Find("last_word").Get<CanvasGroup>()->Alpha() == 1; });
    game.Screenshot("windup_4_home").Press("last_word/anywhere").Settle().Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Windup, RustsInThePondAndBeginsAnew) {
    const std::string start = game.Saved();
    Trade("pond", "divided");
    EXPECT_NE(game.Saved(), start);
    WaitFor("he stands in the water", [&] { return InputLock::Get().IsHeld(); });
    game.Wait(0.4f).Screenshot("windup_5_rusts");
    WaitFor("he begins anew", [&] { return game.Saved() == start; });
}

TEST_F(Windup, LeavesARoomThatIsNailedDownOrHardlyMoved) {
    const auto places = [&] { return game.Find("hall").Position().x + game.Find("shelf").Position().x; };
    const float before = places();
    Trade("shelf", "hole");
    const Vec2 hall = game.Find("hall").Position();
    game.Drag(hall, hall + Vec2{90, 0}).Settle().Wait(0.5f);
    EXPECT_EQ(places(), before);
}

// Two rooms trade places for a moment, and so does one that was only tapped go home.
TEST_F(Windup, MovesEveryRoomThatAQuickHandDrags) {
    Input& input = Input::Get();
    const auto flick = [&](Vec2 from, Vec2 to, int frames) {
        input.BeginTouch(input.ToScreen(from));
        game.Frames(1);
        for (int i = 1; i <= frames; ++i) {
            input.MoveTouch(input.ToScreen(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames))));
            game.Frames(1);
        }
        input.EndTouch();
        game.Frames(1);
    };
    const auto rooms = [&] { return SavedState<MG::PastTwo::State>(game).MapIndexes; };
    const Vec2 hall = game.Find("hall").Position(), divided = game.Find("divided").Position(),
               bellows = game.Find("bellows").Position(), pond = game.Find("pond").Position(),
               hole = game.Find("hole").Position();
    for (const int frames : {3, 8, 16}) {
        flick(hall, bellows, 8);
        flick(hole, pond, frames);
        game.Wait(1).Settle();
        EXPECT_EQ(rooms(), (List<int>{2, 1, 0, 5, 4, 3})) << "during a move, in " << frames << " frames";
        game.Reset();
        game.Touch(hole).Frames(6);
        flick(pond, divided, frames);
        game.Wait(1).Settle();
        EXPECT_EQ(rooms(), (List<int>{0, 3, 2, 1, 4, 5})) << "after a tap, in " << frames << " frames";
        game.Reset();
    }
}

TEST_F(Windup, ForgetsItsLastWordWhenItBeginsAnew) {
    const std::string start = game.Saved();
    MG::PastTwo::State atHome = SavedState<MG::PastTwo::State>(game);
    atHome.X = 440, atHome.Y = -150, atHome.Loot = {true, true, true};
    LoadState(game, atHome);
    const auto& word = *game.Find("last_word").Get<CanvasGroup>();
    WaitFor("he is at home", [&] { return word.Alpha() == 1; });
    game.Reset();
    EXPECT_EQ(word.Alpha(), 0);
    EXPECT_EQ(game.Saved(), start);

    LoadState(game, atHome);
    WaitFor("he is at home", [&] { return word.Alpha() == 1; });
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

TEST_F(Windup, RemembersTheRoomsWhileHeWalksBesideTheHouse) {
    SceneObject& start = game.Find("start");
    start.SetPosition(start.Position() - Vec3{400, 0, 0});
    auto state = SavedState<MG::PastTwo::State>(game);
    state.X = static_cast<int>(start.Position().x);
    std::swap(state.MapIndexes[0], state.MapIndexes[1]);
    LoadState(game, state);
    EXPECT_EQ(SavedState<MG::PastTwo::State>(game).MapIndexes, state.MapIndexes);
    EXPECT_GT(game.Find("hall").Position().x, game.Find("divided").Position().x);
}

// On ordinary floors, which aren't slippery, and from one to the next.
TEST(AnyWindup, WalksAtItsSpeed) {
    const std::string room = Thing("room", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
    { "type": "BoxCollider2D", "_size": [400, 100], "_isTrigger": true }, { "type": "MapPiceController", "_sprites": ["."] })");
    SmallGame game(
        Stage(R"({ "type": "MgPastTwoController", "_player": "girl", "_spawn": "start", "_winObject": "end",
                   "_mapPices": ["left/room", "right/room"], "_slots": ["left", "right"] })",
              Thing("left", {-200, 0}, "", room) + "," + Thing("right", {200, 0}, "", room) + "," +
                  Thing("start", {-200, 0}, "") + "," +
                  Thing("floor", {-225, -30}, R"({ "type": "BoxCollider2D", "_size": [450, 20] })") + "," +
                  Thing("next_floor", {225, -30}, R"({ "type": "BoxCollider2D", "_size": [450, 20] })") + "," +
                  Thing("end", {400, 0}, R"({ "type": "BoxCollider2D", "_size": [20, 90], "_isTrigger": true },
                                              { "type": "Obstacle", "_type": "winTrigger" })") +
                  "," + Thing("girl", {}, R"({ "type": "BoxCollider2D", "_size": [40, 40] },
                           { "type": "MG::PastTwo::Figurine", "_direction": "right", "_walkSpeed": 100, "_gravity": 250,
                             "_windPower": 10 })")));
    const float start = game.Find("girl").Position().x;
    game.Wait(3);
    EXPECT_NEAR(game.Find("girl").Position().x, start + 300, 20);
}

// A box catches on the edge of the next floor, though all are level.
TEST(AnyWindup, WalksOverTheSeamsOfItsFloors) {
    const auto floor = [](const std::string& name, float x) {
        return Thing(name, {x, 0}, R"({ "type": "BoxCollider2D", "_size": [100, 20] })") + ",";
    };
    for (const float start : {-140.0f, -133.0f, -126.0f}) {
        SmallGame game(Stage(
            R"({ "type": "MG::PastTwo::MgPastTwoController", "_player": "toy", "_spawn": "start", "_winObject": "door", "_mapPices": ["slot/room"], "_slots": ["slot"] })",
            floor("floor_1", -100) + floor("floor_2", 0) + floor("floor_3", 100) +
                Thing("slot", {0, 300}, "",
                      Thing("room", {},
                            R"({ "type": "BoxCollider2D", "_isTrigger": true }, { "type": "MapPiceController" })")) +
                "," + Thing("start", {start, 40}, "") + "," +
                Thing("door", {130, 40}, R"({ "type": "BoxCollider2D", "_size": [20, 60], "_isTrigger": true },
                                              { "type": "MG::PastTwo::Obstacle", "_type": "winTrigger" })") +
                "," + Picture("toy", {start, 40}, R"({ "type": "BoxCollider2D", "_size": [30, 50] },
                              { "type": "MG::PastTwo::Figurine", "_walkSpeed": 60, "_gravity": 200, "_windPower": 10 })")));
        game.Wait(6);
        EXPECT_GT(game.Find("toy").Position().x, 90) << start;
    }
}

// Whoever goes on with it on a phone finds him where he stood.
TEST(AnyWindup, StandsInTheSameRoomOnAnyScreen) {
    GameInCloseUp game(Stage(
        R"({ "type": "MG::PastTwo::MgPastTwoController", "_player": "toy", "_spawn": "start", "_winObject": "door", "_mapPices": ["slot/room"], "_slots": ["slot"] })",
        Thing("floor", {}, R"({ "type": "BoxCollider2D", "_size": [800, 20] })") + "," +
            Thing("slot", {0, 100}, "",
                  Thing("room", {}, R"({ "type": "BoxCollider2D", "_size": [800, 200], "_isTrigger": true },
                                       { "type": "MapPiceController" })")) +
            "," + Thing("start", {300, 40}, "") + "," +
            Thing("door", {380, 40}, R"({ "type": "BoxCollider2D", "_size": [20, 60], "_isTrigger": true },
                                        { "type": "MG::PastTwo::Obstacle", "_type": "winTrigger" })") +
            "," + Picture("toy", {300, 40}, R"({ "type": "BoxCollider2D", "_size": [30, 50] },
                          { "type": "MG::PastTwo::Figurine", "_walkSpeed": 0, "_gravity": 200 })")));
    game.Wait(4);
    game.Shut();
    Screen::Get().SetSize({1600, 720});
    EXPECT_NEAR(game.Open().Find("toy").LocalPosition().x, 300, 3);
}
