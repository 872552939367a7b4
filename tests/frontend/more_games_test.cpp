#include "frontend/menu/more_games.h"
#include "core/editions.h"
#include "core/scene_transition.h"
#include "engine/assets/assets.h"
#include "tests/driver/play.h"
#include "tests/engine/author.h"

#include <gtest/gtest.h>

TEST(MoreGames, GoByThemselvesWhereThereAreNone) {
    Play game("BonusRoom");
    const auto edition = Assets::Get().Load<EditionConfig>("EditionConfig");
    for (const bool isEnabled : {false, true}) {
        Author(*edition, "_isMoreGamesWindowEnabled", isEnabled);
        SceneTransition::SwitchToScene("MainMenuPort");
        game.ComeTo("MainMenuPort").Wait(1);
        const std::vector<MoreGamesController*> screens = World::Get().FindAll<MoreGamesController>();
        EXPECT_EQ(screens.size(), isEnabled ? 1u : 0u);
        EXPECT_TRUE(!isEnabled || !game.IsShown("more_games/open")) << "there is no link yet";
        SceneTransition::SwitchToScene("BonusRoom");
        game.ComeTo("BonusRoom").Wait(1);
    }
}

TEST(MoreGames, OnlyLeadToTheWeb) {
    for (const char* good : {"https://saltmere.example/tide", "http://saltmere.example"})
        EXPECT_TRUE(MoreGamesObjectController::IsURLCorrect(good)) << good;
    for (const char* bad :
         {"", "ftp://saltmere.example", "saltmere.example", "/tide", "https://", "https:///tide", "x y"})
        EXPECT_FALSE(MoreGamesObjectController::IsURLCorrect(bad)) << bad;
}
