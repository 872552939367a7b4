#include "core/player_info.h"
#include "engine/ui/canvas_group.h"
#include "hints/hint_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "inventory/inventory.h"
#include "story/companion/companion_controller.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_manager.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interactives/small_puzzle.h"

#include <gtest/gtest.h>

namespace {

class Cat : public testing::Test {
protected:
    void Trade() {
        game.Restart("rm_workshop").Wait(2).HearOut();
        PlayerInfo::Instance->SetEventDone("use_herring");
        game.Restart().Wait(4).HearOut();
    }
    bool IsWithInes() const { return game.IsShown("beside_panel/companion"); }

    Play game{"rm_workshop"};
};

}  // namespace

TEST_F(Cat, ComesAlongForAMackerel) {
    game.Wait(2).HearOut();
    Give(game, "inv_herring");
    EXPECT_FALSE(IsWithInes());
    game.Drag("items/inv_herring_slot", "use_herring").Wait(3).HearOut().Wait(1).Screenshot("cat_joins");
    game.Wait(1).HearOut();
    EXPECT_TRUE(IsWithInes());
    EXPECT_FALSE(game.IsShown("cat_by_times")) << "it can't be in two places";
    game.Press("beside_panel/companion").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("bubble")) << "it has nothing to say, and says so";
    game.Restart().Wait(2).HearOut();
    EXPECT_TRUE(IsWithInes());
    game.Restart("ho_storehouse").Wait(2).HearOut();
    EXPECT_FALSE(IsWithInes()) << "nothing lies over what is hidden";
}

TEST_F(Cat, SitsOnWhatMattersAndHasSomethingToSay) {
    Trade();
    for (const char* place : {"rm_glasshouse", "rm_lighthouse"}) {
        game.Restart(place).Wait(3).HearOut().Screenshot(std::string("cat_in_") + place);
        EXPECT_TRUE(game.IsShown("companion/offers"));
        game.Until(
            "there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); }, 200);
        game.Press("buttons/hint").Wait(0.5f).Screenshot(std::string("cat_hint_") + place);
        EXPECT_EQ(game.Find("hint_pointer").Parent()->Name(), "companion");
        game.Wait(4).Press("buttons/back").Wait(3).HearOut();
        EXPECT_FALSE(game.IsShown("companion/offers")) << "elsewhere it has forgotten what it was";
        EXPECT_TRUE(HintController::Instance->GetCustomHint().Scene.empty()) << "and nobody is sent back for it";
        game.Restart(place).Wait(3).HearOut().Press("beside_panel/companion").Wait(1.5f);
        EXPECT_TRUE(DialogueManager::IsDialogueActive());
        game.Screenshot(std::string("cat_talks_") + place).HearOut().Wait(1);
        game.Restart().Wait(3).HearOut();
        EXPECT_FALSE(game.IsShown("companion/offers")) << "it says nothing twice";
        game.Press("cat_speaks").Wait(0.5f);
        EXPECT_TRUE(game.IsShown("bubble")) << "it can be pressed where it sits";
    }
}

TEST_F(Cat, WatchesTheCaveUntilSomebodyElseDoes) {
    Trade();
    game.Restart("rm_harbour_office").Wait(4).HearOut().Press("cat_watches").Wait(1).Screenshot("cat_watches");
    EXPECT_TRUE(game.IsShown("bubble"));
    EXPECT_FALSE(game.IsShown("companion/offers"));
    PlayerInfo::Instance->SetEventDone("use_eyepiece");
    EXPECT_FALSE(game.Restart().Wait(3).HearOut().IsShown("cat_sits"));
}

TEST_F(Cat, GoesWithInesOnly) {
    Trade();
    Inventory::Instance->ChangeCurrentInventoryName("Finn");
    EXPECT_FALSE(game.Wait(0.5f).IsShown("beside_panel/companion"));
    Inventory::Instance->ChangeCurrentInventoryName("");
    EXPECT_TRUE(game.Wait(0.5f).IsShown("beside_panel/companion"));
    EXPECT_TRUE(game.Warned("does not contain character"));  // the first story has only one
}

// A talk never begins below the notebook.
TEST_F(Cat, IsHeardOverTheNotebook) {
    Trade();
    game.Restart("rm_glasshouse").Wait(3).HearOut();
    DiaryManager::Instance->AddNote(DiaryName::Janet, "win_organs");
    game.Wait(1).HearOut().Press("buttons/notebook").Wait(0.5f).HearOut().Press("beside_panel/companion").Wait(1.5f);
    EXPECT_TRUE(DialogueManager::IsDialogueActive());
    EXPECT_FALSE(DiaryManager::Instance->IsOpen());
    game.HearOut();
}

// Whose button nobody has named.
TEST(Companion, MayBeItsOwnButton) {
    const std::string animator = R"(, { "type": "CanvasGroup", "_alpha": 0 }, { "type": "Animator",
        "_clips": [ "clips/companion/rests", "clips/companion/GetCompanion", "clips/companion/offers" ], "_start": "rests",
        "_parameters": [ { "name": "Active", "isTrigger": true }, { "name": "Inactive", "isTrigger": true } ],
        "_transitions": [ { "to": "offers", "parameter": "Active" } ] })";
    const std::string dog = Patch("dog", {200, 0}, animator + R"(, { "type": "Companion::CompanionController",
        "_companionName": "Dog", "_namesWithThisCompanion": [ "" ], "_inactiveBbtKey": "companion_joins" })",
                                  R"({ "name": "offers", "components": [ { "type": "UiRect" },
                                       { "type": "Image", "_isRaycastTarget": false } ] })");
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "dog" } ] })",
                     R"({ "active": false, )" + dog.substr(1) + R"(, { "name": "barks", "active": false, "components": [
                         { "type": "Companion::CompanionActivator", "_type": "getCompanion" } ] }, { "name": "speaks", "active": false,
                         "components": [ { "type": "Companion::CompanionActivator", "_dialogueName": "woof" } ] })");
    game.Get<Companion::CompanionController>("game_systems/companion").Unload();
    auto& companion = game.Get<Companion::CompanionController>("dog");
    companion.Initialize();
    companion.Load();
    game.Find("barks").SetActive(true);
    game.HearOut().Wait(4).HearOut();
    EXPECT_TRUE(game.IsShown("dog"));
    EXPECT_EQ(game.Get<CanvasGroup>("dog").Alpha(), 1);
    game.Press(Vec2(200, 0)).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("bubble"));
    game.HearOut();

    Inventory::Instance->ChangeCurrentInventoryName("Finn");
    game.Wait(0.5f).Find("speaks").SetActive(true);
    Inventory::Instance->ChangeCurrentInventoryName("");
    EXPECT_TRUE(game.Wait(0.5f).IsShown("dog/offers")) << "though it had something to say while it wasn't there";
    EXPECT_TRUE(game.Warned("does not contain character"));
}
