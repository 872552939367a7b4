#include "core/localization.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "interface/dialogue_events.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "scenes/actions/executor.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

ActionStep Step(STEPTYPE kind, const std::string& text, bool isWaiting = false) {
    ActionStep step;
    step.Steptype = kind;
    step.String1 = text;
    step.Bool = isWaiting;
    return step;
}

}  // namespace

// The player reads what the story tells, one thing after another, and play goes on.
TEST(StorySteps, WaitForThePlayer) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    bool isOver = false;
    Executor::Execute(
        {Step(STEPTYPE::SHOWBBT, "bbt_default_wrong_drop", true), Step(STEPTYPE::SHOWNEWGLOBALTASK, "find_odile", true),
         Step(STEPTYPE::SHOWTUTORIAL, "HintTutorial"), Step(STEPTYPE::SHOWVIDEO, "unheard_of")},
        nullptr, [&] { isOver = true; });
    game.Wait(2);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_FALSE(game.IsShown("task_banner"));
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "a press means the bubble and nothing else";

    game.Press(Vec2{-300, 300}).Wait(1.5f);
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_TRUE(game.IsShown("task_banner"));

    game.Wait(5);
    EXPECT_TRUE(game.IsShown("windows/HintTutorial"));
    EXPECT_FALSE(isOver);
    game.Press("accept").Wait(1);
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    EXPECT_EQ(InterfaceController::GetQueueSize(), 0);
    EXPECT_TRUE(game.Warned("unheard_of"));
}

// Bubbles go in other ways than by a press, and two people may speak at once.
TEST(StorySteps, EveryWaitingLineEndsAndNoneUnread) {
    Play game("rm_lighthouse");
    int over = 0;
    const auto say = [&](const char* key) {
        Executor::Execute({Step(STEPTYPE::SHOWBBT, key, true)}, nullptr, [&] { ++over; });
    };
    say("bbt_default_wrong_drop");
    game.Wait(1);
    InterfaceController::HideBbt();
    game.Wait(1);
    EXPECT_EQ(over, 1) << "hidden by something else";
    EXPECT_FALSE(InputLock::Get().IsHeld());

    say("bbt_default_wrong_drop");
    say("telescope_1");
    game.Wait(1);
    const std::string first = game.Get<Text>("bubble/text").GetText();
    game.Press(Vec2{-300, 300}).Wait(1);
    EXPECT_EQ(over, 2);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_NE(game.Get<Text>("bubble/text").GetText(), first);
    game.Press(Vec2{-300, 300}).Wait(1);
    EXPECT_EQ(over, 3);
    EXPECT_FALSE(game.IsShown("bubble"));
}

TEST(StorySteps, ATaskThatIsNotToldHoldsNobodyUp) {
    Play game("rm_lighthouse");
    PlayerInfo::Instance->IsStoryMode = false;
    bool isOver = false;
    Executor::Execute({Step(STEPTYPE::SHOWNEWGLOBALTASK, "find_odile", true)}, nullptr, [&] { isOver = true; });
    game.Wait(0.5f);
    EXPECT_TRUE(isOver);
}

// A new task keeps off boards, and comes once nothing is played any more; but steps may go on only after it.
TEST(StorySteps, DoNotWaitForATaskThatWaitsForThem) {
    for (const char* scene : {"rm_lighthouse", "mg_mosaic"}) {
        Play game(scene);
        game.Wait(2).HearOut().Wait(1);
        InputLock::Token lock = InputLock::Get().TakeToPlay(&game);
        Executor::Execute(
            {Step(STEPTYPE::SHOWNEWGLOBALTASK, "find_odile", true), Step(STEPTYPE::SHOWNEWGLOBALTASK, "row_out"),
             Step(STEPTYPE::SHOWBBT, "bbt_default_wrong_drop", true)},
            nullptr, [&lock] { lock.Release(); });
        game.Wait(2);
        EXPECT_TRUE(InterfaceController::GameTask()->IsSeen()) << scene;
        game.Until(
            "the line comes", [&] { return game.IsShown("bubble"); }, 4);
        EXPECT_FALSE(InterfaceController::GameTask()->IsSeen()) << scene;
        game.Wait(1)
            .Press(Vec2{-300, 300})
            .Until(
                "it is over", [] { return !InputLock::Get().IsHeld(); }, 1);
    }
}

TEST(StorySteps, AJourneyBeginsWhenTheTalkIsOver) {
    Play game("rm_lighthouse");
    Executor::Execute({Step(STEPTYPE::STARTDIALOGUE, "lamp_seen")});
    game.Wait(3);
    ASSERT_TRUE(DialogueEvents::IsDialogueActive());
    Executor::Execute({Step(STEPTYPE::GOTOLOCATION, "rm_quay")});
    game.Wait(2);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_lighthouse");
    game.HearOut().ComeTo("rm_quay");
}

// A line that waits for the task banner to go may come too late.
TEST(StorySteps, NothingIsToldOfAPlaceThatThePlayerHasLeft) {
    Play game("rm_lighthouse");
    InterfaceController::ShowNewTaskRequest("find_odile");
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1);
    SceneTransition::SwitchToScene("rm_museum_bedroom");
    const std::string late = LocalizationController::GetLocalizedString("bbt_features", "bbt_default_wrong_drop");
    game.Until("the banner has gone", [&] {
        EXPECT_NE(game.Get<Text>("bubble/text").GetText(), late);
        return InterfaceController::GetQueueSize() == 0;
    });
    EXPECT_NE(game.Get<Text>("bubble/text").GetText(), late);
}

TEST(StorySteps, ALineIsReadAlsoWhenItFollowsAnother) {
    Play game("rm_quay", Play::Player::New);
    game.Wait(8).Settle();
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1).Press(Vec2{-300, 300});
    Executor::Execute({Step(STEPTYPE::SHOWBBT, "door_locked", true), Step(STEPTYPE::SHOWTUTORIAL, "HintTutorial")});
    game.Wait(1.5f);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_FALSE(World::Get().Find("HintTutorial")) << "it would cover the line";
    game.Press(Vec2{-300, 300}).Wait(1.5f);
    EXPECT_TRUE(World::Get().Find("HintTutorial"));
}
