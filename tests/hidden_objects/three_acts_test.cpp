#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/dialogue_events.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

bool Plays(HiddenScene& game, const std::string& thing) { return game.Get<Tintable>(thing).GetColor().a > 0.9f; }

}  // namespace

TEST(ThreeActs, AreSetOneAfterAnotherAndPlayed) {
    HiddenScene game("ho_three_acts");
    game.HearOut().Wait(1).Screenshot("three_acts_1_names").Screenshot("three_acts_1_phone", 1707, 768);

    EXPECT_EQ(game.Get<Text>("hoTaskPanel/title/text").GetText(), "First act: The Sea");
    EXPECT_TRUE(game.IsShown("hoTaskPanel/title"));

    game.Press("things/moon").Wait(1.5f);
    EXPECT_TRUE(Plays(game, "sea/moon")) << "each find changes the play";
    game.Press("trunk_lid").Wait(0.5f).Press("things/whale").Wait(0.2f);
    game.Restart().Wait(1);
    EXPECT_EQ(game.Controller().GetCurrentValueForCounter(true), 2) << "what was still on its way counts, too";
    EXPECT_TRUE(Plays(game, "sea/moon") && Plays(game, "sea/whale"));
    for (const std::string thing : {"boat", "octopus", "anchor"}) game.Press("things/" + thing);
    game.Wait(4).Screenshot("three_acts_2_pictures").Screenshot("three_acts_2_phone", 1707, 768);
    EXPECT_TRUE(game.IsShown("hoItemPanel/title"));

    for (const std::string thing : {"frog", "owl", "tree", "mushroom", "cape", "hedgehog"})
        game.Press("things/" + thing).Wait(0.4f);
    game.Wait(4).Screenshot("three_acts_3_text").Screenshot("three_acts_3_phone", 1707, 768);
    const auto does = [&] { return game.Get<SkeletonAnimator>("pim").Current()->Name(); };
    EXPECT_EQ(does(), "tells");
    game.Wait(6);
    EXPECT_EQ(does(), "static") << "he has told everything";

    for (const std::string thing : {"box_lid", "crown", "candle", "teapot", "trumpet", "rose"})
        game.Press("things/" + thing).Wait(0.4f);
    game.Wait(3).Screenshot("three_acts_4_rope");
    EXPECT_EQ(HOManager::CurrentHO()->GetHintInfo().GameObjectsForHint, SceneObjects{game.Find("things/rope")});
    game.Press("things/rope").Wait(2).Screenshot("three_acts_5_played").Wait(3).Press("win/box/ok").Settle();
    EXPECT_TRUE(PlayerInfo::IsEventDone("ho_three_acts", "win_ho_three_acts"));
}

TEST(ThreeActs, BeginWhenTheTalkIsOverHoweverItWasBroken) {
    HiddenScene game("rm_puppet_theatre");
    game.GoTo("ho_three_acts").Until("Pim talks", &DialogueEvents::IsDialogueActive).Wait(1);
    game.Screenshot("three_acts_0_talk").TalkOn().Restart("ho_three_acts").HearOut().Wait(1);
    EXPECT_TRUE(game.IsShown("moonLabelText"));
}

TEST(ThreeActs, CanBeWonInAnyOrder) {
    HiddenScene game("ho_three_acts");
    for (unsigned seed = 0; seed < 6; ++seed) {
        game.HearOut();
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle();
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_three_acts", "win_ho_three_acts"));
        game.BeginAnew("ho_three_acts");
    }
}

// From the bonus room: nobody talks, nothing is kept but the time, and the story's finds are left alone.
TEST(ThreeActs, CanBePlayedAgain) {
    HiddenScene game("ho_three_acts");
    game.HearOut().Wait(1).Press("things/moon").Wait(1);
    const std::string kept = SaverAdapter::GetString("ho_three_acts");
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayHO);
    game.GoTo("rm_quay").GoTo("ho_three_acts").Wait(1);
    EXPECT_EQ(game.Controller().GetCurrentValueForCounter(true), 0);
    EXPECT_FALSE(DialogueEvents::IsDialogueActive());

    const double begin = Clock::Get().Now();
    double lastFind = begin;
    ASSERT_TRUE(game.FindEverything(1, [&] {
        const HOControllerBase* scene = HOManager::CurrentHO();
        if (scene && scene->GetCurrentCorrectClicksCount() < scene->GetTotalCorrectClicksCount())
            lastFind = Clock::Get().Now();
        return !scene;
    }));
    game.Settle();
    EXPECT_TRUE(game.IsShown("message"));
    const int seconds = SaverAdapter::CommonPlayerGetInt("replay_timer_ho_three_acts");
    EXPECT_GT(seconds, 0);
    EXPECT_LE(seconds, lastFind - begin + 2.5) << "the applause doesn't count";
    EXPECT_FALSE(SaverAdapter::HasKey("ho_three_acts"));
    EXPECT_EQ(SaverAdapter::GetString("ho_three_acts", "", LevelMode::standart), kept);
}
