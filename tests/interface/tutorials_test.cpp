#include "core/scene_transition.h"
#include "engine/drawing/screen.h"
#include "engine/input/input_lock.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "museum/exhibit.h"
#include "tests/driver/play.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {

int CountWindows() { return static_cast<int>(World::Get().FindAll<TutorialController>().size()); }

void ExpectNone(Play& game, float seconds) {
    for (float time = 0; time < seconds; time += 0.1f) {
        game.Wait(0.1f);
        ASSERT_EQ(CountWindows(), 0) << "after " << time;
    }
}

bool IsOnScreen(const std::string& name) {
    const auto windows = World::Get().FindAll<TutorialController>();
    return windows.size() == 1 && windows.front()->Object().Name() == name;
}

}  // namespace

TEST(Tutorials, ShowOncePerProfile) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1).HearOut();
    InterfaceController::SwitchInterfaceButtonRequest("skip", true);  // else there is nothing to explain
    InterfaceController::ShowPanelRequest("mgPanel");
    ExpectNone(game, 8);  // the player looks around
    game.Until("they are helped", [] { return IsOnScreen("MGinfoTutorial"); });
    game.Wait(1).Press("accept").Wait(1);
    ExpectNone(game, 55);
    game.Press("mgPanel/bar").Wait(2).Press("mgPanel/bar");
    ExpectNone(game, 8);  // the player is at work
    game.Until("they rest", [] { return IsOnScreen("MGSkipResetTutorial"); });
    game.Wait(1).Press("accept").Wait(1);
    EXPECT_EQ(CountWindows(), 0);

    game.Restart().Wait(1);
    InterfaceController::ShowPanelRequest("mgPanel");
    ExpectNone(game, 1);
}

TEST(Tutorials, TellOfAwardsWhenOneIsSeen) {
    Play game("rm_lighthouse", Play::Player::New);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    game.Until("somebody speaks", [&] { return game.IsShown("bubble"); });
    ExpectNone(game, 3);
    game.HearOut().Until("it is explained", [] { return IsOnScreen("AchievementsTutorial"); });
    EXPECT_TRUE(game.IsShown("find_messages/message_1"));
    game.Wait(1).Press("mask").ComeTo("BonusRoom");
    EXPECT_EQ(CountWindows(), 0);
}

TEST(Tutorials, OfAwardsDontFollowWhoeverGoesOn) {
    const std::map<std::string, std::vector<float>> presses = {{"gmg_glass_balls", {0, 0.6f, 0.7f}},
                                                               {"into_sleepy_shelves", {0, 0.6f}}};
    for (const auto& [way, times] : presses)
        for (const float seconds : times) {
            Play game("rm_toy_loft", Play::Player::New);
            game.HearOut();
            AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
            game.Until("it shows", [&] { return game.IsShown("find_messages/message_1"); }).Wait(seconds).Press(way);
            for (float time = 0; time < 5; time += 0.1f) {
                game.Wait(0.1f);
                const bool hasGoneOn = SceneTransition::CurrentSceneName() != "rm_toy_loft" ||
                                       game.IsShown("zz_sleepy_shelves/intr_sleepy_shelves");
                ASSERT_FALSE(hasGoneOn && IsOnScreen("AchievementsTutorial")) << way << ", " << seconds;
            }
        }
}

// Of a solved game one is only asked whether to play it again.
TEST(Tutorials, OfAwardsLieUnderNoQuestion) {
    for (const float seconds : {0.0f, 0.3f, 0.6f, 0.7f, 0.9f, 1.2f}) {
        Play game("rm_toy_loft", Play::Player::New);
        game.HearOut();
        game.Get<Exhibit>("gmg_glass_balls").Load();
        AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
        game.Until("it shows", [&] { return game.IsShown("find_messages/message_1"); }).Wait(seconds);
        game.Touch(game.Find("gmg_glass_balls").Position());
        for (float time = 0; time < 5; time += 0.1f) {
            game.Wait(0.1f);
            ASSERT_FALSE(game.IsShown("message/box") && IsOnScreen("AchievementsTutorial")) << seconds;
        }
    }
}

TEST(Tutorials, LeaveTheWinAloneThatBroughtAnAward) {
    Play game("rm_workshop", Play::Player::New);
    game.HearOut();
    SceneTransition::SwitchToScene("mg_codewheels");
    game.ComeTo("mg_codewheels").Wait(2);
    while (CountWindows()) game.Press("accept").Wait(1);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::ONEMGNOSKIP);
    ExpectNone(game, 3);
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop").Until("it is explained", [] { return IsOnScreen("AchievementsTutorial"); });
}

TEST(Tutorials, LeaveAloneWhoeverWaitsForTheRightMoment) {
    for (const char* scene : {"mg_carousel", "mg_popcorn"}) {
        Play game(scene, Play::Player::New);
        ExpectNone(game, 40);
    }
}

// What is told of a game lies below its board, what is carried beside the picture.
TEST(Tutorials, PointAtThingsWhereTheyLieOnAPhone) {
    Play game("rm_lighthouse", Play::Player::New);
    Screen::Get().SetSize({1707, 768});
    game.Wait(1);
    const auto lit = [] {
        return World::Get().FindAll<TutorialController>().front()->Masks().front()->Object().Get<UiRect>()->WorldBox();
    };
    InterfaceController::ShowTutorialRequest("InventoryTutorial");
    game.Wait(2);
    ASSERT_TRUE(IsOnScreen("InventoryTutorial"));
    EXPECT_LT(lit().max.x, -1366 / 2.0f) << "nothing of the picture";
    game.Press("accept").Wait(1).HearOut();

    InterfaceController::ShowPanelRequest("mgPanel");
    game.Until(
        "the next tip comes", [] { return IsOnScreen("MGinfoTutorial"); }, 90);
    game.Wait(1);
    EXPECT_TRUE(lit().Contains(game.Find("mgPanel/root/info").Position()));
    EXPECT_LT(lit().max.y, -250) << "nothing of the board";
}

TEST(Tutorials, NeverShowOverOneAnother) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    const TutorialCanvas& tutorials = *InterfaceController::Tutorials();
    tutorials.FindTutorial("HintTutorial")->IgnorePause = true;  // comes at once, beside the queue
    for (const char* name : {"HintTutorial", "InsideMapTutorial"}) tutorials.FindTutorial(name)->CanWait = false;
    InterfaceController::ShowTutorialRequest("InventoryTutorial");
    InterfaceController::ShowTutorialRequest("HintTutorial");
    InterfaceController::ShowTutorialRequest("InsideMapTutorial");
    std::set<std::string> shown;
    for (int i = 0; i < 3; ++i) {
        game.Wait(1.2f);
        const auto windows = World::Get().FindAll<TutorialController>();
        ASSERT_EQ(windows.size(), 1);
        shown.insert(windows.front()->Object().Name());
        game.Press("accept").Wait(0.5f);
    }
    EXPECT_EQ(shown.size(), 3);
    game.Wait(1);
    EXPECT_EQ(CountWindows(), 0);
    EXPECT_FALSE(InterfaceController::IsRequestPerforming());
}

TEST(Tutorials, APressOnWhatIsExplainedReachesIt) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    int pressed = 0;
    const auto listening = InterfaceController::GetButton("hint")->Get<Button>()->OnClick.Listen([&] { ++pressed; });
    InterfaceController::ShowTutorialRequest("HintTutorial");
    game.Wait(1).Press("mask").Wait(1);
    EXPECT_EQ(pressed, 1);
    EXPECT_EQ(CountWindows(), 0);
}

// Steps lock it, and may wait for a tutorial's end.
TEST(Tutorials, LoseNoPressThatComesAsTheyGo) {
    for (const float pause : {0.3f, 0.5f, 0.7f}) {
        HiddenScene game("ho_storehouse", Play::Player::New);
        game.Until("it says what to do", [] { return IsOnScreen("HOTaskListTutorial"); }).Wait(1).Press("accept");
        game.Wait(pause).Press("things/boot").Wait(2);
        EXPECT_EQ(game.CountFound(), 1) << "pressed after " << pause;
    }
}

TEST(Tutorials, LieUnderNoLabel) {
    HiddenScene game("ho_storehouse", Play::Player::New);
    game.Until("a sign on the list says what it means", [] { return InterfaceController::IsPopupShowing(); });
    game.Until("it says what to do", [] { return IsOnScreen("HOTaskListTutorial"); });
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
}

TEST(Tutorials, TellTheRestOfASmallSearchInAQuietMoment) {
    Play game("rm_workshop", Play::Player::New);
    game.HearOut();
    game.Find("into_cabinet").SetActive(true);
    game.Press("into_cabinet").Until("it says what to do", [] { return IsOnScreen("HOTaskListTutorial"); });
    game.Wait(1).Press("accept").Wait(1).Press("egg");
    game.Until(
        "it tells of the hint", [] { return IsOnScreen("HOhintTutorial"); }, 90);
}

TEST(Tutorials, TellOfTheCompassWhoeverDoesNotKnowHowToGoOn) {
    Play game("rm_quay", Play::Player::New);
    game.Wait(2).HearOut();
    ExpectNone(game, 25);
    game.Until("it is told", [] { return IsOnScreen("HintTutorial"); });
}

TEST(Tutorials, LeaveAMinuteBetweenThemUnlessOneIsNeeded) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    for (const char* needed : {"HintTutorial", "InventoryTutorial"}) {
        InterfaceController::ShowTutorialRequest(needed);
        game.Until("it appears", [&] { return IsOnScreen(needed); }).Wait(1).Press("accept").Wait(1);
    }
    InterfaceController::ShowTutorialRequest("InsideDiarySystemTutorial");
    ExpectNone(game, 60);
    InterfaceController::ShowTutorialRequest("InsideDiarySystemTutorial");
    game.Until("it is told at the next occasion", [] { return IsOnScreen("InsideDiarySystemTutorial"); });
}

TEST(Tutorials, LeaveOutWhatThePlayerHasFoundOutAlone) {
    HiddenScene game("ho_storehouse", Play::Player::New);
    game.Wait(1).Press("things/boot");
    game.Until("a tip comes", [] { return CountWindows() > 0; });
    EXPECT_TRUE(IsOnScreen("HOhintTutorial"));
}

TEST(Tutorials, AnswerWhileTheInputIsLocked) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    const InputLock::Token lock = InputLock::Get().Take(&game);
    InterfaceController::ShowTutorialRequest("HintTutorial");
    game.Wait(1);
    EXPECT_TRUE(IsOnScreen("HintTutorial"));
    game.Press("accept").Wait(1);
    EXPECT_EQ(CountWindows(), 0);
}

TEST(Tutorials, AreSkippedAsThePlayerWishes) {
    struct Case {
        const char* choice;
        bool isSpecialLeft;
    };
    for (const Case& test : {Case{"skip", false}, Case{"special", true}}) {
        SCOPED_TRACE(test.choice);
        Play game("rm_lighthouse", Play::Player::New);
        game.Wait(1);
        InterfaceController::ShowTutorialRequest("HintTutorial");
        game.Wait(1).Press(std::string("box/") + test.choice).Wait(1);
        game.Restart().Wait(1);
        TutorialCanvas& tutorials = *InterfaceController::Tutorials();
        EXPECT_TRUE(tutorials.IsTutorialRead("InventoryTutorial"));
        EXPECT_EQ(tutorials.IsTutorialRead("AchievementsTutorial"), !test.isSpecialLeft);
    }
}

TEST(Tutorials, ExplainTheMapAlthoughItStopsTheTime) {
    Play game("rm_quay", Play::Player::New);
    game.Wait(3).HearOut().Press("buttons/map").Wait(2);
    EXPECT_TRUE(IsOnScreen("InsideMapTutorial"));
    game.Press("accept").Wait(1.5f);
    EXPECT_EQ(CountWindows(), 0);
    game.Settle();
}

TEST(Tutorials, SurroundWhatIsStillSlidingIn) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    SceneObject& hint = *InterfaceController::GetButton("hint");
    InterfaceController::ShowTutorialRequest("HintTutorial");
    game.Until("it appears", [] { return IsOnScreen("HintTutorial"); });
    hint.SetPosition(Vec2(hint.Position()) + Vec2{-200, 100});
    game.Wait(1);
    const auto& masks = World::Get().FindAll<TutorialController>().front()->Masks();
    ASSERT_EQ(masks.size(), 1);
    EXPECT_LT((Vec2(masks.front()->Object().Position()) - Vec2(hint.Position())).Length(), 1);
}

// What a tip speaks of may be over before it is asked for, while it appears, or once it is up.
TEST(Tutorials, GoWithWhatTheySpeakOf) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    SceneObject& hint = *InterfaceController::GetButton("hint");
    InterfaceController::Tutorials()->FindTutorial("HintTutorial")->CanWait = false;
    for (const float after : {0.0f, 0.2f, 1.5f}) {
        InterfaceController::ShowTutorialRequest("HintTutorial");
        game.Frames(1).Wait(after);
        EXPECT_TRUE(IsOnScreen("HintTutorial"));
        hint.SetActive(false);
        game.Frames(3);
        EXPECT_EQ(CountWindows(), 0) << "gone after " << after;
        hint.SetActive(true);
    }
    game.Settle();
    InterfaceController::ShowTutorialRequest("DialogueUseTutorial");
    ExpectNone(game, 1);
    EXPECT_FALSE(InterfaceController::Tutorials()->IsTutorialRead("DialogueUseTutorial")) << "nobody has seen it";
}

TEST(Tutorials, AreHeldBackForAWhile) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    TutorialCanvas& tutorials = *InterfaceController::Tutorials();
    tutorials.BlockTutorials(true);
    EXPECT_TRUE(tutorials.IsTutorialRead("HintTutorial"));
    tutorials.BlockTutorials(false);
    EXPECT_FALSE(tutorials.IsTutorialRead("HintTutorial"));
}

TEST(TutorialArrow, StandsJustOutsideTheMask) {
    struct Case {
        Vec2 back, target, place;
        float angle;
    };
    Engine engine;
    auto& arrow = World::Get().Create("arrow").AddComponent<TutorialArrowController>();
    auto& mask = World::Get().Create("mask").AddComponent<UiRect>();
    mask.SetSize({40, 40});
    for (const Case& test : {Case{{-100, 5}, {0, 5}, {-30, 5}, 180}, Case{{100, 5}, {0, 5}, {30, 5}, 0},
                             Case{{7, 5}, {7, 5}, {7, 5}, 0}, Case{{0, -195}, {0, 5}, {0, -25}, 270}}) {
        arrow.Init(mask, test.target, test.back);
        EXPECT_NEAR((Vec2(arrow.Object().Position()) - test.place).Length(), 0, 0.01f);
        EXPECT_NEAR(arrow.Object().Angle(), test.angle, 0.01f);
    }
}
