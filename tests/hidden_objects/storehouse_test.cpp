#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/screen.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/json.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

std::string LabelOf(const std::string& task) {
    const auto* text = World::Get().Find(task + "LabelText", Search::WithInactive)->Get<Text>();
    return text->GetText();
}

}  // namespace

TEST(Storehouse, CanBeWonInAnyOrder) {
    HiddenScene game("ho_storehouse");
    for (unsigned seed = 0; seed < 34; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle();
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_storehouse", "win_ho_storehouse"));
        EXPECT_TRUE(SaverAdapter::CommonPlayerGetBool("replay_unlocked_ho_storehouse"));
        game.BeginAnew("ho_storehouse");
    }
}

TEST(Storehouse, QuickFindsCountOnceEach) {
    HiddenScene game("ho_storehouse");
    const Vec2 candle = *game.PlaceToPress(game.Find("candle"));
    game.Screenshot("storehouse_1")
        .Screenshot("storehouse_1_phone", 1707, 768)
        .Press(candle)
        .Press("compass")
        .Press(candle)
        .Press(candle);
    EXPECT_EQ(game.CountFound(), 2);
    EXPECT_FALSE(InputLock::Get().IsHeld()) << "finds that win nothing never hold the player up";
    game.Wait(0.15f).Screenshot("storehouse_2_found").Wait(1);
    EXPECT_EQ(game.CountFound(), 2);
    EXPECT_EQ(game.Get<Text>("counter/number").GetText(), "2/16");
    EXPECT_EQ(game.Get<Text>("hoTaskPanel/title/text").GetText(), "To find");
    game.Press("pineapple").Wait(1);
    EXPECT_EQ(LabelOf("fruit"), "Fruit");
    EXPECT_EQ(LabelOf("tools"), "Tools x3");
}

TEST(Storehouse, WhatTheListHasNoRoomForCantBeFoundYet) {
    HiddenScene game("ho_storehouse");
    const auto canBeFound = [&] {
        const std::vector<SceneObject*> open = game.WhatCanBePressed();
        return std::find(open.begin(), open.end(), &game.Find("globe")) != open.end();
    };
    for (const Vec2 screen : {Vec2{1707, 768}, Vec2{1366, 768}}) {  // there the list is high, and shorter
        Screen::Get().SetSize(screen);
        game.Frames(3);
        EXPECT_EQ(canBeFound(), game.IsShown("globeLabelText")) << screen.x;
    }
    EXPECT_TRUE(canBeFound());
}

TEST(Storehouse, WhatIsCoveredMustBeUncovered) {
    HiddenScene game("ho_storehouse");
    EXPECT_FALSE(game.PlaceToPress(game.Find("crown")));
    EXPECT_TRUE(game.IsShown("crownLabelText/padlock"));
    EXPECT_FALSE(game.IsShown("compassLabelText/padlock"));
    game.Press(game.Find("crownLabelText").Position()).Wait(0.3f).Screenshot("storehouse_covered");
    EXPECT_TRUE(game.IsShown("popup")) << "it says why";
    const Color locked = World::Get().Find("crownLabelText")->Get<Text>()->GetColor();
    game.Press("open_chestClickZone").Settle().Screenshot("storehouse_3_chest");
    EXPECT_NE(World::Get().Find("crownLabelText")->Get<Text>()->GetColor(), locked);
    EXPECT_FALSE(game.IsShown("crownLabelText/padlock"));
    game.Press("crown").Restart();
    EXPECT_FALSE(game.IsShown("open_chestClickZone"));
    EXPECT_TRUE(game.IsShown("chest_front"));
    EXPECT_TRUE(game.PlaceToPress(game.Find("dagger")));
    EXPECT_FALSE(game.PlaceToPress(game.Find("crown")));
}

TEST(Storehouse, TheFirstSignOnTheListSaysWhatItMeans) {
    HiddenScene game("ho_storehouse");
    game.Until("it is explained", [] { return InterfaceController::IsPopupShowing(); }).Wait(4).Press("boot").Wait(1);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
    EXPECT_EQ(game.CountFound(), 1) << "nothing is in the way";
    game.Restart().Wait(15);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
}

TEST(Storehouse, NoSignOnItsListIsExplainedInTheMenu) {
    HiddenScene game("ho_storehouse");
    game.Wait(1).Press("hud/menu").Wait(0.6f).Press("panel/menu").ComeTo("MainMenuPort").Wait(15);
    EXPECT_FALSE(InterfaceController::IsPopupShowing());
}

// On a phone they are so large that they wait until what lies up there is found.
TEST(Storehouse, AwardsAreToldBesideWhatIsHidden) {
    for (const Vec2 screen : {Vec2{1366, 768}, Vec2{1600, 720}}) {
        HiddenScene game("ho_storehouse");
        Screen::Get().SetSize(screen);
        game.Wait(1);
        for (const char* thing : {"abacus", "book", "boot", "candle", "compass"}) game.Press(thing).Wait(0.4f);
        const SceneObject& message = game.Find("find_messages/message_1");
        const auto isTold = [&] { return message.IsActive() && CanvasGroup::AlphaOf(message) == 1; };
        for (int i = 0; i < 60 && !isTold(); ++i) game.Wait(0.1f);
        const Box award = message.Need<UiRect>().WorldBox();
        for (const char* thing : {"things/feather", "things/globe", "things/saw"})
            EXPECT_FALSE(isTold() && award.Contains(game.Find(thing).Position())) << thing << " at " << screen.x;
        game.Press("feather").Until("it is told", isTold);
    }
}

TEST(Storehouse, RemembersWhatWasFound) {
    HiddenScene game("ho_storehouse");
    game.Press("abacus").Wait(1);
    game.GoTo("rm_workshop").GoTo("ho_storehouse");
    EXPECT_EQ(game.CountFound(), 1);
    game.Press("melon").Press("saw").Restart("rm_quay").Restart("ho_storehouse");
    EXPECT_EQ(game.CountFound(), 3);
    EXPECT_EQ(LabelOf("fruit"), "Fruit");
    EXPECT_EQ(LabelOf("tools"), "Tools x2");
    EXPECT_FALSE(game.PlaceToPress(game.Find("melon")));
    ASSERT_TRUE(game.FindEverything(7));
    game.Restart().Wait(2);
    game.Press("win/box/ok").Settle();  // won, but not confirmed: the window comes again
    game.Restart("ho_storehouse");
    EXPECT_FALSE(HOManager::CurrentHO()) << "won for good";
    EXPECT_TRUE(game.WhatCanBePressed().empty());
}

TEST(Storehouse, MissesAreShownAndRemembered) {
    HiddenScene game("ho_storehouse");
    const Vec2 nothing{-100, -320 + 60};
    game.Press("feather");
    EXPECT_FALSE(SaverAdapter::GetBool("ho_storehouse_missclicked"));
    game.Press(nothing).Wait(0.15f).Screenshot("storehouse_4_miss");
    EXPECT_EQ(SaverAdapter::GetBool("ho_storehouse_missclicked"),
              EditionManager::CurrentEdition() != EditionType::StandardEdition)
        << "only the larger editions have an award for it";
    EXPECT_EQ(game.CountFound(), 1);
}

TEST(Storehouse, SpeaksInRiddlesToTheBold) {
    HiddenScene game("ho_storehouse");
    EXPECT_EQ(LabelOf("compass"), "Compass");
    Settings::Instance->CurrentGamemode = static_cast<int>(Gamemode::Hardcore);
    game.GoTo("rm_quay").HearOut().Wait(5);
    game.GoTo("ho_storehouse").Wait(1).Screenshot("storehouse_8_bold").Screenshot("storehouse_8_bold_phone", 1707, 768);
    EXPECT_EQ(LabelOf("compass"), "It knows north");
    EXPECT_EQ(LabelOf("book"), "Open book") << "others on the shelves would fit a riddle, too";
}

TEST(Storehouse, AFingerNeedNotMeetAThingExactly) {
    HiddenScene game("ho_storehouse");
    const Vec2 beside = Vec2(game.Find("abacus").Position()) + Vec2{0, -46};
    game.Press(beside);
    EXPECT_EQ(game.CountFound(), 0);
    game.Touch(beside);
    EXPECT_EQ(game.CountFound(), 1);
}

// A scene may say itself where presses in vain count.
TEST(Storehouse, IsPaidInFullIfEachPressFindsSomething) {
    HiddenScene game("ho_storehouse");
    Scene& scene = game.Find("abacus").GetScene();
    std::string error;
    const Json zone = Json::Parse(R"({ "name": "zone", "active": false, "components": [ { "type": "HOMissClicksZone" },
        { "type": "BoxCollider2D", "_size": [1366, 768] }, { "type": "SortingGroup", "_sortingOrder": -9999 } ] })",
                                  error);
    TreeBuilder builder(scene, scene.Name());
    builder.Add(zone);
    builder.ReadFields();
    game.Find("zone").SetActive(true);
    const auto misses = [] { return SaverAdapter::GetInt("ho_storehouse_missclickcount"); };
    const Vec2 beside = Vec2(game.Find("abacus").Position()) + Vec2{0, -46};
    game.Touch(beside);
    EXPECT_EQ(game.CountFound(), 1);
    EXPECT_EQ(misses(), 0);
    game.Wait(2).Press(beside);
    EXPECT_EQ(misses(), 1);
}

TEST(Storehouse, HintsPointAtWhatCanBePressed) {
    HiddenScene game("ho_storehouse");
    std::vector<std::string> seen;
    for (int i = 0; i < 300; ++i) {
        bool isSpent = false;
        const SceneObjects targets = HOManager::GetHintInfo(isSpent);
        ASSERT_EQ(targets.size(), 1u);
        EXPECT_TRUE(isSpent);
        EXPECT_TRUE(game.PlaceToPress(*targets[0])) << targets[0]->Name();
        seen.push_back(targets[0]->Name());
    }
    EXPECT_TRUE(std::find(seen.begin(), seen.end(), "open_chestClickZone") != seen.end());
}

// From the bonus room: nothing is kept but the time, and the story's finds are left alone.
TEST(Storehouse, CanBePlayedAgain) {
    HiddenScene game("ho_storehouse");
    game.Press("abacus").Wait(1);
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayHO);
    SceneTransition::SwitchToScene("rm_quay", {}, true);
    game.Until("the quay is there", [] { return !SceneTransition::IsLoadingInProgress(); });
    SceneTransition::SwitchToScene("ho_storehouse", {}, true);
    game.Until("the storehouse is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle();
    EXPECT_EQ(game.CountFound(), 0);

    ASSERT_TRUE(game.FindEverything(1, [] { return !HOManager::CurrentHO(); }));
    game.Settle().Screenshot("storehouse_6_again");
    EXPECT_TRUE(game.IsShown("message"));
    EXPECT_GT(SaverAdapter::CommonPlayerGetInt("replay_timer_ho_storehouse"), 0);
    EXPECT_FALSE(SaverAdapter::HasKey("ho_storehouse_0"));
    EXPECT_TRUE(SaverAdapter::HasKey("ho_storehouse_0", LevelMode::standart));
    EXPECT_FALSE(game.IsShown("win"));
}

TEST(Storehouse, ThePanelGivesWayToTheInventory) {
    HiddenScene game("ho_storehouse");
    EXPECT_TRUE(InterfaceController::IsPanelActive("hoTaskPanel"));
    game.Press("buttons/back").Settle().Wait(2).Screenshot("storehouse_7_left");
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay");
    EXPECT_TRUE(InterfaceController::IsPanelActive("inventoryPanel"));
    EXPECT_FALSE(HOManager::CurrentHO());
}
