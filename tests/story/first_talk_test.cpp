#include "core/player_info.h"
#include "engine/objects/world.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"

#include <gtest/gtest.h>

namespace {

void Answer(Play& game, const char* answer) {
    while (!World::Get().Find("Answer0")) game.Press(Vec2{0, 380}).Wait(0.6f);
    game.Settle().Press(answer).Wait(0.8f);
}

}  // namespace

TEST(FirstTalk, BringsTeaToWhoeverCalmsTobias) {
    struct Way {
        const char *first, *second;
        bool isBroken, isTea;
    };
    for (const Way& way : {Way{"Answer2", "Answer0", false, false}, Way{"Answer0", "Answer2", false, false},
                           Way{"Answer1", "Answer0", true, true}, Way{"Answer0", "Answer0", false, true}}) {
        Play game("rm_harbour_office", Play::Player::New);
        InterfaceController::Tutorials()->SkipAll();
        game.Until("they talk", [] { return DialogueManager::IsDialogueActive(); });
        Answer(game, way.first);
        game.Screenshot("first_talk_1");
        if (way.isBroken) game.Restart().Until("they talk", [] { return DialogueManager::IsDialogueActive(); });
        Answer(game, way.second);
        game.Screenshot("first_talk_2").HearOut().Wait(1);
        EXPECT_FALSE(game.IsShown("weather_glass"));
        EXPECT_EQ(PlayerInfo::IsEventDone("rm_harbour_office", "tea_for_two"), way.isTea) << way.first << way.second;
        game.Restart("rm_harbour_office").Wait(1).HearOut();
        EXPECT_EQ(game.IsShown("second_mug"), way.isTea) << way.first << way.second;
    }
}

// The notebook's first line waits until the evening has been told in pictures.
TEST(FirstTalk, IsWrittenDownWhenTheEveningHasBeenTold) {
    Play game("rm_harbour_office", Play::Player::New);
    InterfaceController::Tutorials()->SkipAll();
    game.Until("they talk", [] { return DialogueManager::IsDialogueActive(); });
    Answer(game, "Answer0");
    Answer(game, "Answer0");
    while (DialogueManager::IsDialogueActive()) game.TalkOn();
    game.Until("the pictures come", [&] { return game.IsShown("ninth_evening/page"); });
    for (; game.IsShown("ninth_evening/page"); game.PressOn().Wait(0.5f))
        EXPECT_FALSE(InterfaceController::IsLineToBeRead());
    game.Until("she writes", [] { return InterfaceController::IsLineToBeRead(); });
    EXPECT_TRUE(game.IsShown("buttons/notebook"));
}

// Nobody says that it is to be taken: it shines, and hops for whoever presses anything else.
TEST(Talks, WhatIsHeldOutShowsIt) {
    Play game("rm_harbour_office");
    game.Wait(4).HearOut();
    DialogueManager::Instance->StartDialogue("prize");
    while (!World::Get().Find("receivable")) game.Press(Vec2{0, 380}).Wait(0.6f);
    game.Wait(2).Screenshot("talk_held_out").Screenshot("talk_held_out_phone", 1600, 720);
    const SceneObject& hand = game.Find("receivable");
    EXPECT_TRUE(game.IsShown("receivable/here"));
    const float size = hand.LocalScale().x;
    game.Touch({0, 380}).Wait(0.1f);
    EXPECT_GT(hand.LocalScale().x, size * 1.05f);
    game.Wait(1);
    EXPECT_NEAR(hand.LocalScale().x, size, 0.01f);
    game.Press("receivable").HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "get_clockhand"));
}

// Whoever brings the captain along on the first visit has one talk at a time.
TEST(FirstTalk, ComesBeforeThatAboutTheCaptain) {
    Play game("rm_workshop");
    game.HearOut();
    PlayerInfo::Instance->SetEventDone("get_captain");
    Give(game, "inv_captain");
    game.Restart("rm_harbour_office").Wait(1);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "arrival"));
    EXPECT_FALSE(DialogueManager::IsDialogueActive());
}
