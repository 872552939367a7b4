#include "minigames/windup/windup.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"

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
    game.Screenshot("windup_4_home").Press("last_word").Settle().Wait(0.5f);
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
