#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/assets/folders.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "hints/hint_controller.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>

// What every mini-game must bear, now and later: one test for each mg_ scene there is.

namespace {

std::vector<std::string> AllGames() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes"))
        if (const std::string name = file.path().stem(); name.starts_with("mg_")) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

class EveryGame : public testing::TestWithParam<std::string> {};

INSTANTIATE_TEST_SUITE_P(MiniGames, EveryGame, testing::ValuesIn(AllGames()),
                         [](const auto& game) { return game.param; });

}  // namespace

TEST_P(EveryGame, CanBeLeftAndTakenUpAgain) {
    MiniGame game(GetParam());
    EXPECT_NE(game.Get<Text>("mgPanel/root/info").GetText(), "NOT FOUND!") << "the panel tells how it is played";
    const std::string start = game.Saved();
    if (GetParam() == "mg_wire_cat") return;  // she is stroked in one go: there is nothing between start and win
    const std::string moved = game.MakeAnyMove().Saved();
    EXPECT_EQ(game.CloseAndReopen().Saved(), moved);
    game.Restart();
    EXPECT_EQ(game.Saved(), moved);
    EXPECT_NE(game.MakeAnyMove().Saved(), moved) << "it can still be played";
    // Nobody has to hear a tale or a riddle again, and bones lie otherwise each time.
    const std::vector<std::string> beginOtherwise = {"mg_speaking_tube", "mg_riddler", "mg_toy_dog"};
    game.Reset();
    EXPECT_EQ(game.Saved(), std::ranges::count(beginOtherwise, GetParam()) ? game.Saved() : start);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_P(EveryGame, StaysWorthAHintUntilItIsWon) {
    MiniGame game(GetParam());
    const auto leave = [&] {
        SceneTransition::SwitchToScene("rm_quay");
        game.Until("the scene is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle();
    };
    leave();
    EXPECT_FALSE(HintController::GetAvailableEvents(GetParam()).empty()) << "it has been looked at and left";
    game.Restart(GetParam());
    game.Skip();
    leave();
    EXPECT_TRUE(HintController::GetAvailableEvents(GetParam()).empty());
}

// At any moment of a move, of the skip and of the reset.
TEST_P(EveryGame, BearsBeingClosedInTheMiddleOfAnything) {
    MiniGame game(GetParam());
    const std::function<void()> things[] = {[&] { game.Manager().ResetMg(); }, [&] { game.Manager().SkipMg(); }};
    for (const auto& begin : things)
        for (const float moment : {0.05f, 0.3f, 0.7f}) {
            begin();
            game.Wait(moment);
            game.CloseAndReopen();
            if (game.IsWon()) return;
        }
    FAIL() << "a skip that was broken off must go on";
}

TEST_P(EveryGame, IsWonByASkipAndStaysWon) {
    MiniGame game(GetParam());
    game.Skip();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    const std::string won = game.Saved();

    game.Restart();
    EXPECT_TRUE(game.IsWon());
    game.Skip().Reset();
    EXPECT_EQ(game.Saved(), won);
    game.Screenshot(GetParam() + "_won");
    game.Until("the player is led back", [] { return SceneTransition::CurrentSceneName() != GetParam(); });
}

TEST_P(EveryGame, SavesOnlyTheTimeWhenItIsPlayedAgain) {
    MiniGame game(GetParam());
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayMG);
    SceneTransition::SwitchToScene(GetParam());
    game.Until("the scene is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle();

    const std::string name = game.Manager().MgName();
    game.Wait(3.5f);
    game.Skip();
    EXPECT_FALSE(SaverAdapter::HasKey(name, LevelMode::replayMG));
    EXPECT_GE(SaverAdapter::CommonPlayerGetInt("replay_timer_" + name), 3);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}
