#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

constexpr int FullAfter = 12;  // seconds
constexpr double AFewFrames = 0.15;

void SetRechargeTime() {
    for (const INTOPTIONS button : {INTOPTIONS::HINTTIME, INTOPTIONS::SKIPTIME})
        Settings::Instance->IntGamemodeOptions[button] = FullAfter;
}

double SecondsUntil(Play& game, bool (*isLoaded)()) {
    const double start = Clock::Get().Now();
    game.Until("it is charged", isLoaded, 3 * FullAfter);
    return Clock::Get().Now() - start;
}

}  // namespace

TEST(HintCharge, IsBackAfterTheTimeOfTheGameMode) {
    Play game("rm_quay");
    SetRechargeTime();
    EXPECT_TRUE(SkipHintTimerManager::IsHintLoaded()) << "a new player has one";
    game.Press("into_crate").Settle().Press("buttons/hint").Point({0, 380});
    EXPECT_EQ(SaverAdapter::CommonPlayerGetFloat("_hintPercent", -1), 0) << "a new start doesn't bring it back";

    const double start = Clock::Get().Now();
    game.Wait(0.2f).Screenshot("hint_spent").Wait(1).Screenshot("hint_empty");
    TimeManager::SetPause(true);
    game.Wait(2 * FullAfter);
    EXPECT_FALSE(SkipHintTimerManager::IsHintLoaded()) << "not in a pause";
    TimeManager::SetPause(false);
    game.Wait(FullAfter / 2 - 1).Screenshot("hint_half_full");
    SecondsUntil(game, &SkipHintTimerManager::IsHintLoaded);
    EXPECT_NEAR(Clock::Get().Now() - start, FullAfter, AFewFrames);
}

// A longer time, set in its last moment, doesn't throw it back.
TEST(HintCharge, IsFullInAMomentWhateverTheTimeIsThen) {
    Play game("rm_quay");
    SetRechargeTime();
    game.Press("into_crate").Settle().Press("buttons/hint").Wait(FullAfter - 0.5f);
    ASSERT_FALSE(SkipHintTimerManager::IsHintLoaded());
    Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 3 * FullAfter;
    Settings::Instance->GameModeSettingsChanged();
    EXPECT_LT(SecondsUntil(game, &SkipHintTimerManager::IsHintLoaded), 1);
    SkipHintTimerManager::PlayPressedButtonClip(false);
    game.Wait(0.1f);
    SkipHintTimerManager::InstantHintLoad();
    EXPECT_TRUE(SkipHintTimerManager::IsHintLoaded());
}

TEST(HintCharge, LosesLittleByANewStart) {
    Play game("rm_quay");
    SetRechargeTime();
    game.Press("into_crate").Settle().Press("buttons/hint").Wait(FullAfter / 2);
    game.Restart();
    SetRechargeTime();
    const double rest = SecondsUntil(game, &SkipHintTimerManager::IsHintLoaded);
    EXPECT_GT(rest, FullAfter / 2 - 2 * AFewFrames);
    EXPECT_LT(rest, FullAfter / 2 + 0.05 * FullAfter + AFewFrames);
}

TEST(HintCharge, WaitsWhileTheGameDoesWithoutHints) {
    Play game("rm_quay");
    SetRechargeTime();
    const auto allowHints = [](bool areAllowed) {
        Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::HINT] = areAllowed;
        Settings::Instance->GameModeSettingsChanged();
    };
    game.Press("into_crate").Settle().Press("buttons/hint").Wait(1);
    allowHints(false);
    EXPECT_TRUE(game.IsShown("hint/shut"));
    EXPECT_FALSE(game.IsShown("hint/charge"));
    game.Press("buttons/hint").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("hintDiasbledText"));
    game.Wait(FullAfter);
    allowHints(true);
    EXPECT_TRUE(game.IsShown("hint/charge"));
    EXPECT_GT(SecondsUntil(game, &SkipHintTimerManager::IsHintLoaded), FullAfter - 2);
}

// Whatever the button showed when the last game was won.
TEST(SkipCharge, BeginsAnewAfterEveryGameWon) {
    MiniGame game("mg_mosaic");
    SetRechargeTime();
    game.Wait(FullAfter / 2).Screenshot("skip_half_full");
    game.Skip().Wait(1);
    ASSERT_TRUE(game.IsWon());

    SceneTransition::SwitchToScene("mg_tiles");
    game.Until("there is the next one", [&] { return game.IsShown("buttons/skip") && !InputLock::Get().IsHeld(); });
    game.Screenshot("skip_empty");
    EXPECT_NEAR(SecondsUntil(game, &SkipHintTimerManager::IsSkipLoaded), FullAfter, 1) << "with the way there";
    game.Screenshot("skip_full").Press("buttons/skip").Point({0, 380}).Wait(0.2f).Screenshot("skip_spent");
}

TEST(SkipCharge, GoesOutWithTheLastMove) {
    MiniGame game("mg_bargain");
    SetRechargeTime();
    game.Until("it could be skipped", &SkipHintTimerManager::IsSkipLoaded);
    for (const char* answer : {"answer_1_3", "answer_2_3", "answer_3_2"}) game.Press(answer).Settle();
    EXPECT_TRUE(SkipHintTimerManager::IsSkipLoaded());
    game.Press("answer_4_2").Wait(1).Screenshot("skip_after_the_end", 1600, 720);
    EXPECT_FALSE(game.IsWon()) << "its end is still to be seen";
    EXPECT_FALSE(SkipHintTimerManager::IsSkipLoaded());
}
