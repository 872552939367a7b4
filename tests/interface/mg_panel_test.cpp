#include "core/settings.h"
#include "engine/base/files.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "interface/mg_panel_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gmock/gmock.h>

TEST(MgPanel, BeginsAnewAndSkips) {
    MiniGame game("mg_mosaic");
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("mgPanel"));
    EXPECT_TRUE(game.IsShown("buttons/skip"));
    EXPECT_FALSE(game.IsShown("buttons/hint"));
    const std::string start = game.Saved();
    game.MakeAnyMove().Press("mgPanel/root/reset").Settle();
    EXPECT_EQ(game.Saved(), start);

    auto& options = Settings::Instance->BoolGamemodeOptions;
    options[BOOLOPTIONS::SKIP] = false;
    Settings::Instance->GameModeSettingsChanged();
    game.Press("buttons/skip").Wait(0.5f).Screenshot("panel_skip_disabled");
    EXPECT_TRUE(game.IsShown("skipDisabledText"));
    game.Press(Vec2{0, 370}).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("skipDisabledText"));
    EXPECT_FALSE(game.IsWon());

    options[BOOLOPTIONS::SKIP] = true;
    Settings::Instance->GameModeSettingsChanged();
    game.Press("buttons/skip").Settle().Wait(1.5f);
    EXPECT_FALSE(game.IsWon()) << "a new player's skip is empty";
    game.Until(
        "it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); }, 100);
    game.Press("buttons/skip").Settle().Wait(1.5f);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("mgPanel"));
    EXPECT_TRUE(game.IsShown("buttons/hint"));
    EXPECT_FALSE(game.IsShown("buttons/skip"));
}

TEST(MgPanel, BeginsAnewAsSoonAsAMoveIsOver) {
    MiniGame game("mg_tiles");
    game.Wait(1);
    const std::string start = game.Saved();
    const Vec2 reset = game.Find("mgPanel/root/reset").Position();
    game.Press("tile_1").Settle().Press("tile_2").Wait(0.1f);
    ASSERT_TRUE(InputLock::Get().IsHeld());
    game.Press(reset).Wait(1).Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(MgPanel, ChangesItsTextWhileThatIsUnseen) {
    MiniGame game("mg_tiles");
    game.Wait(1);
    const Text& info = game.Get<Text>("mgPanel/root/info");
    const std::string before = info.GetText();
    game.Get<MGPanelController>("mgPanel").ChangeMgInfo("mg_mosaic");
    game.Wait(0.2f);
    EXPECT_EQ(info.GetText(), before);
    game.Until(
        "the text changes", [&] { return info.GetText() != before; }, 0.3f);
    EXPECT_LT(info.GetColor().a, 0.1f);
    game.Wait(0.4f);
    EXPECT_THAT(info.GetText(), testing::StartsWith("Two streams"));
    EXPECT_EQ(info.GetColor().a, 1);
}

TEST(MgPanel, FindsTheTextOfAGameAboutStages) {
    const std::filesystem::path content = OwnFolder("stage_door");
    files::Write(content / "strings/en/games/stage_door.json", R"({ "info_stage_2": "Mind the step." })");
    Play game("mg_tiles", Play::Player::Experienced, content);
    game.Get<MGPanelController>("mgPanel").SetMgInfo("mg_stage_door_stage_2");
    EXPECT_EQ(game.Get<Text>("mgPanel/root/info").GetText(), "Mind the step.");
    std::filesystem::remove_all(content);
}
