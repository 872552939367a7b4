#include "core/game_systems_manager.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/text/text.h"
#include "scenes/scene_transition.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

void WaitFor(Play& game, const std::string& scene) {
    game.Until("the player is in " + scene,
               [&] { return SceneTransition::CurrentSceneName() == scene && !SceneTransition::IsLoadingInProgress(); });
    game.Settle();
}

}  // namespace

TEST(FrontDoor, LeadsFromAnEmptyFolderIntoTheFirstPlaceAndBack) {
    Play game("first_scene");
    game.Wait(1).Screenshot("logo");
    WaitFor(game, "MainMenuPort");
    game.Wait(1).Screenshot("menu_film").Press("film").Wait(0.5f).Screenshot("menu_new_player");

    game.Press("create/ok").Wait(0.6f).Screenshot("menu_no_name");
    game.Press("message/box/ok").Wait(0.6f);
    game.Press("create/name").Type("Ines Marlow").Press("create/name").Type("Ines").Wait(0.2f);
    game.Press("create/ok").Wait(0.6f).Screenshot("menu");
    EXPECT_EQ(PlayerInfo::Instance->PlayerName(), "Ines");

    game.Press("main_menu/play").Wait(1).Screenshot("menu_first_game");
    game.Press("modes/ok");
    WaitFor(game, "rm_quay");
    game.Screenshot("first_place");

    game.Press("hud/menu").Wait(0.6f).Screenshot("options_in_play").Press("panel/menu");
    WaitFor(game, "MainMenuPort");
    game.Wait(0.5f).Press("main_menu/play").Wait(0.6f).Screenshot("menu_go_on");
    game.Press("play_choice/continue");
    WaitFor(game, "rm_quay");

    game.Restart("first_scene");
    WaitFor(game, "MainMenuPort");
    EXPECT_EQ(PlayerInfo::Instance->PlayerName(), "Ines") << "who played last plays on";
}
