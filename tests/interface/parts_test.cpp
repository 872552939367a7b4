#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "core/time_manager.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/animate_fly_to_interface_button.h"
#include "interface/bbt_controller.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "interface/loupe_controller.h"
#include "interface/message_window_with_queue_controller.h"
#include "interface/on_popup_click_event.h"
#include "interface/popup_controller.h"
#include "tests/core/failing_disk.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/engine/author.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

const std::string& TextOf(Play& game, const std::string& object) { return game.Get<Text>(object).GetText(); }
constexpr Vec2 Elsewhere{-300, 300};

}  // namespace

// ---- the bubble

TEST(Bubble, GoesWithTheNextPressAlsoInAPause) {
    Play game("rm_lighthouse");
    TimeManager::SetPause(true);
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    EXPECT_TRUE(game.IsShown("bubble"));
    game.Press(Elsewhere).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("bubble")) << "it was still coming";
    game.Press(Elsewhere).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("bubble"));
}

TEST(Bubble, KeepsALineThatComesWithThePress) {
    Play game("rm_lighthouse");
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(0.5f).Point(Elsewhere);
    int heard = 0;
    const auto listening = InterfaceController::Bbt()->OnClickAfterShow.Listen([&] { ++heard; });
    InterfaceController::Bbt()->ShowBbt("bbt_default_wrong_drop", "", false);
    game.Hold().Release().Wait(0.5f);
    EXPECT_EQ(heard, 1);
    EXPECT_TRUE(game.IsShown("bubble"));
}

TEST(Bubble, ThePressThatClosesItCountsWhereItAimsAtSomethingElse) {
    Play game("rm_quay");
    const Vec2 crate = *game.PlaceToPress(game.Find("into_crate"));
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1).Press(Vec2(InterfaceController::Bbt()->Object().Position())).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("bubble"));
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1).Press(crate).Wait(1);
    EXPECT_TRUE(game.IsShown("zz_crate"));
    EXPECT_FALSE(game.IsShown("bubble"));
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1).Press(Elsewhere).Wait(1);
    EXPECT_TRUE(game.IsShown("zz_crate")) << "nobody meant to leave it";
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    const Vec2 back = *game.PlaceToPress(game.Find("buttons/back"));
    game.Wait(1).Press(back).Wait(1);
    EXPECT_FALSE(game.IsShown("zz_crate")) << "the interface's buttons always answer";
}

TEST(Bubble, StaysInThePlaceThatItTellsOf) {
    Play game("rm_quay");
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(0.1f);
    SceneTransition::SwitchToScene("mg_mosaic");
    game.Until("the game is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("bubble"));
}

TEST(Bubble, KeepsOutOfTheWayOfWhatItTalksAbout) {
    Play game("rm_quay");
    for (const float y : {-250.0f, 0.0f}) {
        game.Point({0, y});
        InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
        game.Wait(1).Screenshot(y < 0 ? "bubble_above" : "bubble_below").Wait(0.1f);
        const Box box = game.Get<UiRect>("bubble").WorldBox();
        EXPECT_EQ(box.Middle().y > 0, y < 0);
        EXPECT_TRUE(View::Current().World().Contains(box.min) && View::Current().World().Contains(box.max));
        game.Press(Elsewhere).Wait(1);
    }
}

TEST(Bubble, LeavesTheCatToBeSeen) {
    Play game("rm_glasshouse");
    const auto expectToSeeIt = [&](const std::string& name) {
        game.Until("there is a text", [&] { return game.IsShown("bubble"); }).Wait(1).Screenshot(name);
        const Box cat = game.Get<SpriteRenderer>("cat_by_times/cat").Bounds();
        EXPECT_FALSE(game.Get<UiRect>("bubble").WorldBox().Overlaps(cat)) << name;
    };
    game.HearOut().Press("buttons/back");
    expectToSeeIt("bubble_cat_arrival");
    game.HearOut().Wait(1).Press("use_herring");
    expectToSeeIt("bubble_cat");
}

TEST(Bubble, LeavesAnOpenBookToBeRead) {
    Play game("rm_quay");
    PlayerInfo::Instance->SetEventDone("use_boathook_aboard", "rm_quay");
    game.Restart().Wait(1).HearOut().Find("use_lantern").SetActive(true);
    Give(game, "inv_lantern");
    game.Wait(1).Drag("items/inv_lantern_slot", "use_lantern").Until("the book is open", [&] {
        return game.IsShown("same_evening") && game.IsShown("bubble");
    });
    game.Wait(1);
    const Box bubble = game.Get<UiRect>("bubble").WorldBox();
    for (const char* known : {"lamp_is_finns", "same_evening", "sea_borrowed"})
        EXPECT_FALSE(bubble.Overlaps(game.Get<UiRect>(known).WorldBox())) << known;
}

TEST(Bubble, SaysNothingWithoutTextsButWhatIsSpoken) {
    Play game("rm_lighthouse");
    game.Wait(1).Press(Elsewhere).Wait(1);  // what the place says at first
    Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::TEXTS] = false;
    bool isOver = false;
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop", "", false, [&isOver] { isOver = true; });
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_TRUE(isOver) << "somebody waits for it";
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop", "", true);
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_EQ(TextOf(game, "bubble/text"), "NOT FOUND!") << "no voice says that";
    EXPECT_TRUE(game.Warned("'bbt_default_wrong_drop' not found in tables: Voiceovers"));
}

TEST(Bubble, TellsWhatAGameNeedsAlsoWithoutTexts) {
    Play game("rm_workshop");
    Settings::Instance->BoolGamemodeOptions[BOOLOPTIONS::TEXTS] = false;
    game.Press("into_stove").Settle().Wait(1).Press("get_letter").Settle();
    EXPECT_TRUE(game.IsShown("zz_stove/letter/paper/text"));
    EXPECT_THAT(TextOf(game, "zz_stove/letter/paper/text"), testing::HasSubstr("first the sun"));
}

// ---- the task

TEST(Task, IsToldOnceAndRemembered) {
    Play game("rm_glasshouse");
    EXPECT_EQ(GameTaskController::GetCurrentTaskString(), "");
    EXPECT_FALSE(game.IsShown("buttons/task"));
    InterfaceController::ShowNewTaskRequest("find_odile");
    game.Wait(1.5f);
    const std::string title = TextOf(game, "task_banner/title");
    EXPECT_EQ(TextOf(game, "task_banner/text"), GameTaskController::GetCurrentTaskString());
    game.Press("skip_area").Wait(0.1f);
    EXPECT_FALSE(game.IsShown("task_banner")) << "cut short";

    int hidden = 0;
    const auto listening = InterfaceController::GameTask()->OnTaskHidden.Listen([&] { ++hidden; });
    InterfaceController::ShowNewTaskRequest("find_odile");
    game.Frames(3);
    EXPECT_EQ(hidden, 1);
    EXPECT_FALSE(game.IsShown("task_banner"));

    game.Restart().Press("buttons/task").Wait(1.5f);
    EXPECT_TRUE(game.IsShown("task_banner"));
    EXPECT_NE(TextOf(game, "task_banner/title"), title) << "it is no news any more";
}

TEST(Task, NobodyWaitsForOneThatIsOverBeforeItIsTold) {
    Play game("rm_lighthouse");
    int told = 0;
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    InterfaceController::ShowNewTaskRequest("find_odile", [&] { ++told; });
    game.Wait(1);
    EXPECT_EQ(told, 0) << "the line is to be read first";
    InterfaceController::ShowNewTaskRequest("search_workshop");
    game.Frames(3);
    EXPECT_EQ(told, 1);
    game.Press(Elsewhere).Wait(5);
    EXPECT_EQ(told, 1);
}

// The press that closes the line before it may open a letter.
TEST(Task, LiesOverNothingThatIsBeingRead) {
    Play game("rm_harbour_office");
    game.Wait(3).HearOut();
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    InterfaceController::ShowNewTaskRequest("find_odile");
    game.Wait(1.5f).Press("log_book").Wait(2);
    EXPECT_TRUE(game.IsShown("open_log"));
    EXPECT_FALSE(InterfaceController::GameTask()->IsSeen());
    game.PressKey(Key::Escape).Wait(2.5f);
    EXPECT_TRUE(InterfaceController::GameTask()->IsSeen());
}

TEST(Task, StaysWhileThePointerRestsOnIt) {
    Play game("rm_lighthouse");
    InterfaceController::ShowNewTaskRequest("find_odile");
    game.Wait(1.2f).Point(game.Find("task_banner/text").Position()).Wait(5);
    EXPECT_TRUE(game.IsShown("task_banner"));
    game.Point(Elsewhere).Wait(3.5f);
    EXPECT_FALSE(game.IsShown("task_banner"));
    EXPECT_FALSE(InterfaceController::IsRequestPerforming());
}

// ---- the inventory's tab

TEST(InventoryTab, SaysHowToKeepTheBarThatAPressHides) {
    Play game("rm_quay");
    game.Press("inventoryPanel/tuck_away").Wait(0.5f).Screenshot("bar_tucked_away");
    EXPECT_TRUE(InterfaceController::IsPopupShowing());
    game.Point(Elsewhere).Wait(1);
    EXPECT_TRUE(InterfaceController::InventoryPanel()->IsSliding());
    game.Press("inventoryPanel/keep_out").Wait(1);
    EXPECT_FALSE(InterfaceController::InventoryPanel()->IsSliding());
}

// ---- messages

TEST(Messages, AreAnsweredByTheirButtons) {
    struct Case {
        bool isOnlyOk, hasCallback;
        const char* button;
        bool isOpenAfter;
    };
    Play game("rm_lighthouse");
    for (const Case& test : {Case{true, false, "box/ok", false}, Case{true, true, "box/ok", true},
                             Case{false, false, "box/no", false}, Case{false, true, "box/yes", true}}) {
        SCOPED_TRACE(test.button);
        int answers = 0;
        InterfaceController::Callback answer;
        if (test.hasCallback) answer = [&] { ++answers; };
        InterfaceController::OpenMessageWindow("Shall we?", test.isOnlyOk, answer, answer);
        game.Settle().Press("message/" + std::string(test.button)).Wait(0.5f);
        EXPECT_EQ(answers, test.hasCallback);
        EXPECT_EQ(game.IsShown("message"), test.isOpenAfter);
        InterfaceController::CloseMessageWindow();
        game.Wait(0.5f);
        EXPECT_FALSE(game.IsShown("message"));
    }
}

TEST(Messages, WaitForTheirWindowAndForOneAnother) {
    Play game("rm_lighthouse");
    int answers = 0;
    MessageWindowWithQueueController::AddMessageInQueue("First", true, [&] { ++answers; });
    MessageWindowWithQueueController::AddMessageInQueue("Second", false);
    SceneObject& window = Instantiate(*Prefabs::Get().Find("interface/queued_message_window"), &game.Find("windows"));
    MessageWindowWithQueueController::AddMessageInQueue("Third", true);
    game.Wait(1);
    while (TextOf(game, "messages/box/text") != "First") game.Press("messages/box/ok").Wait(1);  // other tests' ones
    for (const auto& [text, button] : {std::pair("First", "ok"), {"Second", "no"}, {"Third", "ok"}}) {
        game.Wait(1);
        EXPECT_EQ(TextOf(game, "messages/box/text"), text);
        game.Press("messages/box/" + std::string(button));
    }
    game.Wait(1);
    EXPECT_FALSE(window.IsActive());
    EXPECT_EQ(answers, 1);
}

// ---- labels and clouds

TEST(Popup, StaysOnTheScreenForTwoSeconds) {
    Play game("rm_lighthouse");
    const Box screen = View::Current().World();
    for (const Vec2 corner : {Vec2{900, 500}, Vec2{-900, -500}, Vec2{0, 0}}) {
        InterfaceController::ShowPopup("The lighthouse", corner);
        game.Wait(0.3f);
        const auto views = World::Get().FindAll<PopupView>();
        ASSERT_EQ(views.size(), 1) << "the former one has gone";
        const Box box = views.front()->Object().Get<UiRect>()->WorldBox();
        EXPECT_TRUE(screen.Contains(box.min) && screen.Contains(box.max));
    }
    game.Wait(2);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
}

TEST(Cloud, RisesAndFades) {
    Play game("rm_lighthouse");
    SceneObject& object = World::Get().Create("shell");
    auto& shell = object.AddComponent<OnPopUpClickEvent>();
    Author(shell, "PopUpCloudPrefab", Ref<SceneObject>(Prefabs::Get().Find("interface/cloud")));
    shell.OnPointerDown({});
    const SceneObject& cloud = game.Find("cloud");
    const float start = cloud.Position().y;
    game.Wait(0.7f);
    EXPECT_EQ(cloud.Get<CanvasGroup>()->Alpha(), 1);
    game.Wait(4);
    EXPECT_GT(cloud.Position().y, start + 45);
    EXPECT_LT(cloud.Get<CanvasGroup>()->Alpha(), 1);
    game.Wait(0.6f);
    EXPECT_EQ(World::Get().Find("cloud"), nullptr);
    EXPECT_TRUE(game.Warned("PopUp"));
}

// ---- the rest

TEST(FlyToButton, ArrivesOrLetsGoOfTheInput) {
    Play game("rm_lighthouse");
    SceneObject& object = World::Get().Create("letter");
    object.SetActive(false);
    auto& flying = object.AddComponent<AnimateFlyToInterfaceButton>();
    Author(flying, "_targetButtonName", std::string("map"));
    Author(flying, "_needLock", true);
    object.SetActive(true);
    EXPECT_TRUE(InputLock::Get().IsHeld());
    game.Wait(0.6f);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    const Vec2 way = object.Position() - InterfaceController::GetButton("map")->Position();
    EXPECT_LT(way.Length(), 0.1f);

    object.SetPosition({});
    object.SetActive(false);
    object.SetActive(true);
    game.Wait(0.1f);
    object.SetActive(false);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST(PauseWindow, ComesAndGoesWithTheFocus) {
    for (const bool wasPaused : {false, true}) {
        Play game("rm_lighthouse");
        TimeManager::SetPause(wasPaused);
        Input::Get().SetFocus(false);
        game.Frames(2);
        EXPECT_TRUE(TimeManager::Pause());
        EXPECT_TRUE(game.IsShown("pause/shade"));
        Input::Get().SetFocus(true);
        game.Frames(3);
        EXPECT_EQ(TimeManager::Pause(), wasPaused);
        EXPECT_FALSE(game.IsShown("pause/shade"));
    }
}

TEST(Loupe, ShowsWhatLiesUnderItInItsPlace) {
    Play game("rm_lighthouse");
    World& world = World::Get();
    SceneObject& object = world.Create("loupe");
    object.SetActive(false);
    SceneObject &frame = world.Create("frame", &object), &mask = world.Create("glass", &object),
                &view = world.Create("view", &mask);
    view.SetLocalPosition({5, 6});
    auto& loupe = object.AddComponent<LoupeController>();
    Author(loupe, "_loupe", Ref(frame));
    Author(loupe, "_mask", Ref(mask));
    Author(loupe, "_underMaskRoot", Ref(view));
    object.SetActive(true);
    game.Point({120, 80}).Frames(1);
    EXPECT_LT((frame.Position() - Vec3(120, 80)).Length(), 1);
    EXPECT_EQ(mask.Position(), frame.Position());
    EXPECT_LT((view.Position() - Vec3(5, 6)).Length(), 0.01f);

    TimeManager::SetPause(true);
    game.Point({0, 0}).Frames(1);
    EXPECT_LT((frame.Position() - Vec3(120, 80)).Length(), 1) << "it rests in a pause";
    TimeManager::SetPause(false);
}

TEST(RoundButtons, GlowUnderThePointer) {
    Play game("rm_lighthouse");
    game.Point(game.Find("hint").Position()).Wait(0.3f);
    EXPECT_TRUE(game.IsShown("hint/glow"));
    game.Screenshot("interface_hover").Point(Elsewhere).Wait(0.3f);
    EXPECT_FALSE(game.IsShown("hint/glow"));
}

TEST(Saving, AFullDiskIsToldOnceAndForgetsNothing) {
    Play game("rm_quay");
    const auto saveOnFullDisk = [](int steps) {
        FailingDisk disk;
        disk.isFull = true;
        SaverAdapter::SetInt("steps", steps);
        return SaverAdapter::Save();
    };
    EXPECT_FALSE(saveOnFullDisk(1));
    game.Wait(0.6f).Screenshot("full_disk").Press("message/box/ok").Wait(0.6f);
    EXPECT_FALSE(saveOnFullDisk(2));
    game.Wait(0.6f);
    EXPECT_FALSE(game.IsShown("message"));
    game.Wait(6).Restart();  // there is room again, and the player does nothing more
    EXPECT_EQ(SaverAdapter::GetInt("steps"), 2);
    EXPECT_TRUE(game.Warned("No space left on device"));
}
