#include "core/settings.h"
#include "engine/assets/folders.h"
#include "engine/content/strings.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <fstream>
#include <regex>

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

TEST(MgPanel, TellsEveryGameInTwoLargeLines) {
    const Play game("mg_tiles");
    const auto& panel = game.Get<Text>("mgPanel/root/info");
    const Vec2 room = panel.Object().Get<UiRect>()->Size();
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "strings/en/games")) {
        std::ifstream texts(file.path());
        const std::string all(std::istreambuf_iterator<char>(texts), {}),
            table = "games/" + file.path().stem().string();
        const std::regex key("\"(info\\w*)\":");
        for (std::sregex_iterator found(all.begin(), all.end(), key), end; found != end; ++found) {
            game.Get<Text>("mgPanel/root/info").SetText(*Strings::Get().Find(table, (*found)[1]));
            EXPECT_LE(panel.PreferredSize(room.x).y, room.y) << table << " " << (*found)[1];
        }
    }
}
