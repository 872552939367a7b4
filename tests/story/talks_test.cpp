#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "inventory/inventory.h"
#include "story/characters_info_controller.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"

#include <gtest/gtest.h>

TEST(Talks, LookGood) {
    Play game("rm_harbour_office", Play::Player::New);
    game.Until("they talk", [] { return DialogueManager::IsDialogueActive(); }).Wait(1.5f).Screenshot("talk_1");
    game.Press(Vec2{0, 380}).Wait(1).Press(Vec2{0, 380}).Wait(2).Screenshot("talk_2_tutorial");
    game.Press("DialogueOptionsTutorial/box/accept").Wait(2).Screenshot("talk_3").Screenshot("talk_3_wide", 1707, 768);
    game.Press("Answer0").Wait(1).HearOut();
    EXPECT_EQ(CharactersInfoController::Instance->GetValue(CHARACTERNAMES::ADRIAN, CHARACTERRELATIONSHIPS::IRIS), 5);
    EXPECT_EQ(SaverAdapter::GetInt("promised_tobias"), 1);
}

TEST(Talks, X) {
    Play game("rm_harbour_office");
    game.HearOut();
    Give(game, "inv_captain");
    DialogueManager::Instance->StartDialogue("captain");
    game.Wait(4).Press(Vec2{0, 380}).Wait(1).Press("Answer0").Wait(3).Screenshot("x_wide", 1707, 768);
}
