#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/settings.h"
#include "engine/content/tree_builder.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "hints/hint_animation_controller.h"
#include "hints/hint_controller.h"
#include "interface/interface_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "interface/tutorial_canvas.h"
#include "inventory/inventory.h"
#include "inventory/swith_character_window.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interface/readable.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {

bool HasInBag(const std::string& item) { return Inventory::Instance->FindObjectInInventory(item) != nullptr; }
bool IsDone(const std::string& event) { return PlayerInfo::IsEventDone("rm_evening", event); }

class Evening : public Play {
public:
    explicit Evening(const std::string& place, Player player = Player::Experienced) : Play(place, player) {
        if (player == Player::New) InterfaceController::Tutorials()->SkipAll();
        Wait(3).HearOut().Wait(1).HearOut();
    }

    // The next thing to do there, whoever has to do it.
    void DoNext() {
        if (SwithCharacterWindow::Instance->IsShown())
            Press("character_change/sheet/ok");
        else if (DialogueManager::IsDialogueActive())
            TalkOn();
        else if (IsShown("low") && !IsDone("get_string"))
            Press("get_string");
        else if (IsShown("low") && !IsDone("odiles_turn"))
            Press("clk_bell");
        else if (IsShown("high") && !IsDone("get_umbrella"))
            Press("get_umbrella");
        else if (HasInBag("inv_umbrella"))
            Use("inv_umbrella", "use_umbrella");
        else if (HasInBag("inv_kitestring") && IsShown("ties"))
            Use("inv_kitestring", "use_string");
    }

private:
    void Use(const std::string& item, std::string_view on) {
        const std::string slot = "items/" + item + "_slot";
        if (PlaceToPress(Find(slot))) Drag(slot, on);  // else it is still on its way into the bag
    }
};

}  // namespace

TEST(Evening, IsPlayedAsFinnAsOdileAndAsFinn) {
    Evening game("rm_museum_hall");
    game.Screenshot("evening_0_tail").Press("into_evening").Wait(1).HearOut().Press("follow_tail");
    int pictures = 0;
    std::string who;
    for (int steps = 0; !IsDone("told"); ++steps) {
        ASSERT_LT(steps, 40);
        game.Wait(3);
        if (who != Inventory::Instance->CurrentInventoryName()) {
            who = Inventory::Instance->CurrentInventoryName();
            const std::string picture = "evening_" + std::to_string(++pictures) + "_" + who;
            EXPECT_TRUE(SwithCharacterWindow::Instance->IsShown());
            game.Screenshot(picture).Screenshot(picture + "_phone", 1600, 720);
            game.DoNext();
            game.Wait(1).HearOut().Screenshot(picture + "_room").Screenshot(picture + "_room_phone", 1600, 720);
        }
        game.DoNext();
        game.Wait(0.5f).HearOut();
    }
    EXPECT_EQ(pictures, 3);
    game.ComeTo("rm_museum_hall").Wait(2);
    game.Screenshot("evening_4_told").HearOut().Wait(2).HearOut();
    EXPECT_EQ(Inventory::Instance->CurrentInventoryName(), "");
    EXPECT_FALSE(SwithCharacterWindow::Instance->IsShown());
    EXPECT_FALSE(game.IsShown("into_evening")) << "it is told once";
}

TEST(Evening, MayGoOnAsInesInTheSamePlace) {
    Evening game("rm_evening");
    game.DoNext();
    game.Wait(3).HearOut();
    EXPECT_EQ(Inventory::Instance->CurrentInventoryName(), "finn");
    std::string error;
    const Json back = Json::Parse(
        R"({ "name": "back", "components": [ { "type": "ClickZone", "_actionSteps": [ { "CHANGEINVENTORY": "ines" } ] } ] })",
        error);
    TreeBuilder builder(World::Get().ActiveScene(), "rm_evening");
    builder.Add(back);
    builder.ReadFields();
    Executor::Execute(game.Get<ActionList>("back").ActionSteps(), nullptr, {});
    game.Wait(3).Screenshot("evening_5_ines");
    EXPECT_EQ(Inventory::Instance->CurrentInventoryName(), "");
    EXPECT_EQ(game.Get<Text>("character_change/sheet/called").GetText(), "Ines");
    game.Press("character_change/sheet/ok").Wait(2);
    EXPECT_EQ(game.Get<CanvasGroup>("buttons/map").Alpha(), 1);
}

TEST(Evening, MayBePlayedAsSomebodyWithALongName) {
    const OwnHome home{"long_name"};
    std::filesystem::create_directories(home.path / "strings/en");
    std::ofstream(home.path / "strings/en/CharacterWindow.json") << R"({ "WindowHeader": "You go on as",
        "finn": "Harbourmaster Pell", "finn_can": "Knows every knot there is, and can undo none of them on Sundays." })";
    Play game("rm_evening", Play::Player::New, home.path);
    game.Until("he is told of", [&] { return game.IsShown("character_change/sheet/ok"); }).Wait(2);
    ExpectReadable(game.Find("character_change/sheet"));
}

TEST(Evening, GivesInesHerMapBackWhateverBagWasTakenUpBetween) {
    Evening game("rm_evening");
    game.DoNext();
    game.Wait(3);
    EXPECT_EQ(game.Get<CanvasGroup>("buttons/map").Alpha(), 0);
    for (const char* bag : {"basket", ""}) Inventory::Instance->ChangeCurrentInventoryName(bag);
    game.Wait(1);
    EXPECT_EQ(game.Get<CanvasGroup>("buttons/map").Alpha(), 1);
    EXPECT_TRUE(game.Warned("does not contain character basket"));
}

TEST(Evening, IsFollowedByHints) {
    Evening game("rm_evening");
    std::string pointedAt;
    for (int steps = 0; !IsDone("use_string") && steps < 40; ++steps) {
        if (!SwithCharacterWindow::Instance->IsShown() && !DialogueManager::IsDialogueActive()) {
            Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1;
            game.Until("there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); });
            game.Press("buttons/hint").Wait(0.5f);
            for (const auto* mark : World::Get().FindAll<HintAnimationController>())
                pointedAt += mark->Object().Parent()->Name() + " ";
            game.Wait(4);
        }
        game.DoNext();
        game.Wait(3).HearOut();
    }
    EXPECT_EQ(pointedAt, "clk_bell clk_bell get_umbrella inv_umbrella use_umbrella inv_kitestring use_string ");
}

TEST(Evening, GoesOnAfterEverySuddenDeath) {
    Evening game("rm_evening", Play::Player::New);
    for (int deaths = 0; !IsDone("told"); ++deaths) {
        ASSERT_LT(deaths, 60);
        for (int steps = 0; steps <= deaths / 4 && !IsDone("told"); ++steps) {
            if (game.IsShown("bubble"))
                game.Press(Vec2{0, 380});
            else
                game.DoNext();
            game.Wait(0.17f * static_cast<float>(deaths % 7));
        }
        if (SceneTransition::CurrentSceneName() != "rm_evening") break;
        game.Restart().Wait(3);
        const bool isOdile = IsDone("odiles_turn") && !IsDone("finns_turn");
        EXPECT_EQ(Inventory::Instance->CurrentInventoryName(), isOdile ? "odile" : "finn");
        EXPECT_FALSE(HasInBag("inv_kitestring") && HasInBag("inv_umbrella")) << "everybody has their own bag";
    }
    game.Wait(6).HearOut();
    EXPECT_TRUE(IsDone("told"));
}

TEST(Evening, HintsKnowFromElsewhereWhatSomebodyElseCarries) {
    Evening game("rm_evening");
    const auto waits = [] { return HintController::HasUncompletedStatus("rm_evening"); };
    for (int i = 0; i < 60 && !IsDone("get_umbrella"); ++i, game.Wait(1)) game.DoNext();
    game.Press("buttons/back").Wait(4).HearOut();
    EXPECT_FALSE(HasInBag("inv_umbrella"));
    EXPECT_TRUE(waits()) << "Odile has the umbrella for the kite";
    Inventory::Instance->ChangeCurrentInventoryName("odile");
    Inventory::Instance->DeleteItemFromInventory(Assets::Get().Load<InventoryObjectData>("items/inv_umbrella"));
    Inventory::Instance->ChangeCurrentInventoryName("");
    EXPECT_FALSE(waits()) << "without it there is nothing to do";
}

TEST(Evening, WhatSomebodyElseHasOnlyPartsOfIsOfNoUseYet) {
    Evening game("rm_museum_hall");
    for (const bool isWhole : {false, true}) {
        Inventory::Instance->ChangeCurrentInventoryName("odile");
        const auto gear = Assets::Get().Load<InventoryObjectData>("items/inv_gear");  // of two halves
        Inventory::Instance->AddAndScaleItem(gear, true, false, false);
        Inventory::Instance->ChangeCurrentInventoryName("");
        EXPECT_EQ(Inventory::Instance->IsWithOthersIn("rm_evening", "inv_gear"), isWhole);
    }
}

TEST(Evening, EverybodyKeepsTheirOwnThings) {
    Evening game("rm_museum_hall");
    Give(game, "inv_crank");
    game.Press("into_evening").Wait(1).HearOut().Press("follow_tail").Wait(6);
    EXPECT_FALSE(HasInBag("inv_crank"));
    game.DoNext();
    EXPECT_FALSE(game.PlaceToPress(game.Find("buttons/map"))) << "only Ines has a map";
    game.Wait(1).HearOut();
    game.DoNext();
    game.Wait(3).HearOut();
    EXPECT_TRUE(HasInBag("inv_kitestring"));

    game.Press("buttons/back").Wait(4).HearOut();  // in the middle of the evening
    EXPECT_TRUE(game.PlaceToPress(game.Find("buttons/map")));
    EXPECT_TRUE(HasInBag("inv_crank"));
    EXPECT_FALSE(HasInBag("inv_kitestring"));
    game.Press("into_evening").Wait(1).HearOut().Press("follow_tail").Wait(6);
    EXPECT_TRUE(HasInBag("inv_kitestring"));

    game.Restart("rm_museum_hall").Wait(3).HearOut();  // it had died on the way back
    EXPECT_TRUE(HasInBag("inv_crank"));
    EXPECT_FALSE(HasInBag("inv_kitestring"));
}
