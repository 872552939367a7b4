#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/ports/ports.h"
#include "engine/text/fonts.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/toggle.h"
#include "frontend/chapter_markers.h"
#include "frontend/menu/player_windows_controller.h"
#include "frontend/menu/pre_intro_player.h"
#include "interface/interface_controller.h"
#include "interface/video_controller.h"
#include "inventory/inventory.h"
#include "news/cp_controller.h"
#include "tests/driver/give.h"
#include "tests/engine/author.h"
#include "tests/frontend/newcomer.h"
#include "tests/interface/readable.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>
#include <set>

using testing::IsEmpty;

namespace {

std::set<std::string> FilesIn(const std::filesystem::path& folder) {
    files::FinishWriting();
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) names.insert(entry.path().filename());
    return names;
}

void OpenPersonalData(Play& game) { game.Press("main_menu/options").Wait(0.6f).Press("panel/data").Wait(0.2f); }

void EraseAll(Play& game) {
    OpenPersonalData(game);
    game.Press("personal_data/box/delete").Wait(0.2f).Press("sure/box/yes");
}

struct Silence : ports::RemoteConfiguration {
    void Fetch(std::function<void(bool)>) override {}
    std::string Text(const std::string&) override { return ""; }
};

struct Online : ports::Device {
    std::string Id() override { return "1"; }
    std::string Model() override { return ""; }
    std::string System() override { return ""; }
    bool IsOnline() override { return true; }
};

}  // namespace

TEST(Options, OneWayToPlayIsAlwaysChosen) {
    Play game("rm_quay");
    game.Press("hud/menu").Wait(0.6f).Press("panel/mode").Press("modes/advanced").Press("modes/advanced");
    EXPECT_TRUE(game.Get<Toggle>("modes/advanced").IsOn()) << "pressed twice";
    EXPECT_FALSE(game.Get<Toggle>("modes/casual").IsOn());
}

TEST(FrontDoor, LeadsFromAnEmptyFolderIntoTheFirstPlaceAndBack) {
    Newcomer game;
    game.Wait(0.5f).Screenshot("consent");
    ExpectReadable(game.Find("consent/box"));
    game.Press("consent/box/terms").Wait(0.2f).Screenshot("terms");
    game.Press("consent/terms_paper/paper/close").Wait(0.2f);
    game.Press("consent/box/privacy").Wait(0.2f).Screenshot("privacy");
    game.Press("consent/privacy_paper/paper/close").Wait(0.2f);
    game.Press("consent/box/accept").Wait(1.2f).Screenshot("logo");
    game.AwaitTheStory().Wait(3);
    for (int picture = 1; picture <= 4; ++picture) {
        const std::string name = "story_" + std::to_string(picture);
        game.Wait(picture == 2 ? 20 : 1.2f)
            .Screenshot(name + "_phone", 1707, 768)
            .Screenshot(name + "_tablet", 1024, 768)
            .Screenshot(name);
        EXPECT_TRUE(game.IsShown("logos/story")) << "it waits for a press";
        game.Press("story/page");
    }
    game.LeaveTheNews().ComeTo("MainMenuPort").Settle();
    game.Wait(0.6f).Screenshot("menu_film").Type("x").Frames(1);
    Input::Get().PressKey({Key::Enter});
    SkipTheIntro(game);
    game.Screenshot("menu_new_player");

    game.Press("create/box/ok").Wait(0.6f).Screenshot("menu_no_name");
    game.Press("message/box/ok").Wait(0.6f);
    game.Press("create/box/name").Type("Ines Marlow").Press("create/box/name").Type("Ines ").Wait(0.2f);
    game.Press("create/box/ok").Wait(0.6f).Screenshot("menu");
    EXPECT_EQ(PlayerInfo::Instance->PlayerName(), "Ines");

    game.Press("main_menu/play").Wait(1).Screenshot("menu_first_game");
    EXPECT_FALSE(game.IsShown("modes/close")) << "a way to play has to be chosen";
    game.Press("modes/ok").ComeTo(Newcomer::FirstPlace()).Settle();
    game.Screenshot("first_place");

    game.Press("hud/menu").Wait(0.6f).Screenshot("options_in_play").Press("panel/menu");
    game.ComeTo("MainMenuPort").Settle();
    game.Wait(0.5f).Press("main_menu/play").Wait(0.6f).Screenshot("menu_go_on");
    game.Press("play_choice/story/reset").Wait(0.5f).Screenshot("menu_begin_anew");
    ExpectReadable(game.Find("play_choice/accept/box"));
    game.PressKey(Key::Escape).Wait(0.5f).Press("play_choice/story/reset").Wait(0.5f);
    game.Press("play_choice/accept/box/no").Wait(0.5f);
    game.Press("play_choice/story/continue");
    game.ComeTo(Newcomer::FirstPlace()).Settle();

    game.StartAgain();
    EXPECT_EQ(PlayerInfo::Instance->PlayerName(), "Ines") << "who played last plays on";
    game.Screenshot("menu_phone", 1707, 768).Press("main_menu/options").Wait(0.6f).Screenshot("menu_options");
    game.Press("panel/close").Wait(0.6f);
    game.Press("corners/quit").Wait(0.5f).Screenshot("menu_quit").Press("message/box/no").Wait(0.5f);
    game.Press("corners/quit").Wait(0.5f).Press("message/box/yes").Frames(2);
    EXPECT_TRUE(Input::Get().IsQuitWanted());
}

TEST(FrontDoor, NothingIsKeptOrAskedForBeforeThePlayerAgrees) {
    Newcomer game;
    game.Wait(10);
    EXPECT_TRUE(game.IsShown("consent/box/accept"));
    for (const char* file : {"analytics.jsonl", "reminders.json", "device_id"})
        EXPECT_FALSE(FilesIn(game.SaveFolder()).contains(file)) << file;

    Ports::Get().configuration = std::make_unique<Silence>();
    Ports::Get().device = std::make_unique<Online>();
    game.Press("consent/box/accept").Wait(1).Screenshot("waiting");
    EXPECT_TRUE(game.IsShown("waiting/gear"));
    game.SkipTheStory();
    game.Until(
        "the menu comes although a service doesn't answer",
        [] { return SceneTransition::CurrentSceneName() == "MainMenuPort"; }, 5);
    EXPECT_TRUE(FilesIn(game.SaveFolder()).contains("reminders.json"));
}

TEST(FrontDoor, PlayersComeAndGo) {
    Newcomer game("Ines");

    game.Press("corners/player").Wait(0.5f).Screenshot("players");
    ExpectReadable(game.Find("choose/box"));
    game.Press("slots/slot_3").Wait(0.5f);
    game.AddPlayer("INES");
    EXPECT_TRUE(game.IsShown("message/box")) << "that name is taken";
    game.Press("message/box/ok").Wait(0.5f);
    for (int letter = 0; letter < 4; ++letter) Input::Get().PressKey({Key::Backspace}), game.Frames(1);
    game.Type("Ωδύλη").Wait(0.2f);
    game.Press("create/box/ok").Wait(0.6f).Screenshot("players_two");
    EXPECT_EQ(game.Get<Text>("corners/player/name").GetText(), "Ωδύλη");

    game.Press("slots/slot_5").Wait(0.5f).Screenshot("players_new").Press("create/box/close").Wait(0.5f);
    game.Press("slots/slot_5").Wait(0.5f);
    game.AddPlayer(std::string(200, 'W'));
    game.Screenshot("players_long_name");
    ExpectReadable(game.Find("choose/box"));
    game.Press("choose/box/delete").Wait(0.5f).Press("message/box/yes").Wait(0.5f);
    game.Press("slots/slot_3").Wait(0.5f);

    game.Press("choose/box/delete").Wait(0.5f).Press("message/box/yes").Wait(0.5f);
    EXPECT_EQ(game.Get<Text>("corners/player/name").GetText(), "Ines");
    EXPECT_FALSE(FilesIn(game.SaveFolder()).contains("save2.json"));
    game.Press("choose/box/delete").Wait(0.5f).Press("message/box/yes").Wait(0.5f);
    EXPECT_FALSE(SaverAdapter::CommonHasKey("currentPlayer"));
    game.Type("Odile").Frames(1);  // the field waits for it
    Input::Get().PressKey({Key::Enter});
    game.Wait(0.6f);
    EXPECT_EQ(game.Get<Text>("corners/player/name").GetText(), "Odile");
}

TEST(FrontDoor, TheFirstFilmIsSkippedAtOnePlace) {
    Newcomer game;
    Screen::Get().SetSize({1707, 768});
    game.Wait(0.5f).Press("consent/box/accept");
    game.SkipTheStory().ComeTo("MainMenuPort");
    const SceneObject &film = game.Find("story_film/screen/skip"), &title = game.Find("title/skip");
    if (!VideoController::Instance->IsPlaying()) {  // by itself it comes once in a run of the program
        auto& player = *title.GetInParents<PreIntroPlayer>(Search::WithInactive);
        player.Object().SetActive(true);
        player.PlayVideo([] {});
    }
    game.Until("the title comes", [&] { return title.IsActiveInHierarchy(); });
    EXPECT_LT((Vec2(film.Position()) - Vec2(title.Position())).Length(), 1);
}

TEST(FrontDoor, WhoPressesOptionsTwiceStaysInTheMenu) {
    Newcomer game("Ines");
    const Vec2 options = Vec2(game.Find("main_menu/options").Position());
    game.Press(options).Wait(0.6f).Press(options).Wait(1);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "MainMenuPort");
    EXPECT_FALSE(SceneTransition::IsLoadingInProgress());
}

TEST(FrontDoor, WhoPressesPlayTwiceChoosesNothingUnseen) {
    Newcomer game("Ines");
    const Vec2 play = Vec2(game.Find("main_menu/play").Position());
    game.Press(play).Wait(0.8f).Press(play).Wait(1);
    EXPECT_TRUE(game.Get<Toggle>("modes/casual").IsOn());
    game.Press(play);
    EXPECT_FALSE(game.Get<Toggle>("modes/casual").IsOn()) << "by now it can be seen";
}

TEST(FrontDoor, OnlyWhoIsThereHasAPicture) {
    Newcomer game("Ines");
    for (const std::string slot : {"slots/slot_1", "slots/slot_2"}) {
        World::Get().DestroyNow(game.Find(slot + "/face"));
        game.Find(slot).AddComponent<Image>();
    }
    game.Press("corners/player").Wait(0.5f).Press("slots/slot_2").Wait(0.5f);
    EXPECT_TRUE(game.Get<Image>("slots/slot_1").IsEnabled());
    EXPECT_FALSE(game.Get<Image>("slots/slot_2").IsEnabled());
}

TEST(FrontDoor, NamesAreOfLettersAndFiguresInAnyScript) {
    for (const char* name : {"Ines", "Zoë", "Ωδύλη", "Инес", "名前", "नमिता", "عائشة", "x_7"})
        EXPECT_TRUE(PlayerWindowsController::IsProfileNameValid(name)) << name;
    for (const char* name : {"", " ", "Ines Marlow", "a-b", "a.b", "<b>", "../save1", "\xff\xfe", "🐙"})
        EXPECT_FALSE(PlayerWindowsController::IsProfileNameValid(name)) << name;
}

TEST(FrontDoor, NamesInAnyScriptCanBeRead) {
    Newcomer game("Ines");
    game.Press("corners/player").Wait(0.5f);
    int slot = 1;
    for (const char32_t* name : {U"عائشة", U"नमिता", U"名前", U"서연", U"נועה", U"สมชาย"}) {
        for (const char32_t* letter = name; *letter; ++letter)
            EXPECT_TRUE(Fonts::Get().FindWith(*letter)) << static_cast<int>(*letter);
        game.Press("slots/slot_" + std::to_string(++slot)).Wait(0.5f);
        const std::string typed = std::filesystem::path(name).string();  // in UTF-8
        game.AddPlayer(typed);
        EXPECT_EQ(PlayerInfo::Instance->PlayerName(), typed);
    }
    game.Screenshot("players_of_all_countries");
    ExpectReadable(game.Find("choose/box"));
}

TEST(FrontDoor, ADamagedPlayerIsKeptAsideAndBeginsAnew) {
    Newcomer game("Ines");
    files::FinishWriting();
    std::filesystem::remove(game.SaveFolder() / "save0.json.copy");
    std::ofstream(game.SaveFolder() / "save0.json") << "{ half a fi";

    for (int start = 0; start < 2; ++start) {  // the first time the game is killed while it asks
        game.StartAgain();
        EXPECT_TRUE(game.IsShown("messages/box/ok"));
    }
    game.Screenshot("damaged").Press("messages/box/ok").Wait(1);
    EXPECT_TRUE(FilesIn(game.SaveFolder()).contains("save0.json.damaged"));
    EXPECT_EQ(game.Get<Text>("corners/player/name").GetText(), "Ines");
    game.BeginToPlay();
    EXPECT_TRUE(game.Warned("save0.json is damaged"));
    EXPECT_TRUE(game.Warned("Player save file was corrupted!"));
}

TEST(FrontDoor, ErasingForgetsEverythingAndNothingElse) {
    Newcomer game("Ines");
    std::ofstream(game.SaveFolder() / "letter.txt") << "not the game's";

    OpenPersonalData(game);
    game.Press("personal_data/box/show").Wait(0.2f).Screenshot("my_data");
    ExpectReadable(game.Find("personal_data/box"));
    game.Press("personal_data/box/delete").Wait(0.2f).Screenshot("my_data_sure");
    ExpectReadable(game.Find("sure/box"));
    game.PressKey(Key::Escape).Wait(0.2f);
    EXPECT_FALSE(game.IsShown("sure"));
    game.Press("personal_data/box/delete").Wait(0.2f).Press("sure/box/yes");
    game.Until("the game ends", [] { return Input::Get().IsQuitWanted(); }).Frames(10).Quit();
    EXPECT_EQ(FilesIn(game.SaveFolder()), std::set<std::string>{"letter.txt"});

    game.Restart("first_scene").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("consent/box/accept")) << "the next start is the first one";
}

TEST(FrontDoor, NothingIsWrittenAfterErasingInTheMiddleOfPlay) {
    Newcomer game("Ines");
    game.BeginToPlay();
    game.Press("hud/menu").Wait(0.6f).Press("panel/data").Wait(0.2f);
    game.Press("personal_data/box/delete").Wait(0.2f).Press("sure/box/yes");
    game.Until("the game ends", [] { return Input::Get().IsQuitWanted(); }).Frames(10).Quit();
    EXPECT_THAT(FilesIn(game.SaveFolder()), IsEmpty());
}

TEST(FrontDoor, WhatCannotBeErasedIsTold) {
    Newcomer game;
    game.ComeToTheMenu();
    std::filesystem::create_directories(game.SaveFolder() / "save5.json" / "stuck");
    game.AddPlayer("Ines");
    EraseAll(game);
    game.Until("the player is told", [&] { return game.IsShown("failure"); }).Screenshot("erase_failed");
    EXPECT_FALSE(Input::Get().IsQuitWanted());
    game.Press("failure/quit").Frames(2);
    EXPECT_TRUE(Input::Get().IsQuitWanted());
    EXPECT_TRUE(game.Warned("couldn't be deleted"));
}

TEST(FrontDoor, AStoreIsAskedForARatingWhereThereIsOne) {
    struct Store : ports::StoreReview {
        explicit Store(int& asked) : asked(asked) {}
        bool IsAvailable() override { return true; }
        void Ask(std::function<void(bool)> then) override {
            ++asked;
            then(true);
        }
        int& asked;
    };
    Play game("rm_quay");
    game.Press("hud/menu").Wait(0.6f);
    EXPECT_FALSE(game.IsShown("panel/rate")) << "there is none here";
    game.Press("panel/close").Wait(0.6f);

    game.Restart();
    int asked = 0;
    Ports::Get().review = std::make_unique<Store>(asked);
    game.Press("hud/menu").Wait(0.6f).Screenshot("options_rate").Press("panel/rate").Wait(1.5f);
    EXPECT_EQ(asked, 1);
}

TEST(FrontDoor, CreditsLeadBackToWhereThePlayerWas) {
    Play game("rm_quay");
    game.Press("hud/menu").Wait(0.6f).Press("panel/credits");
    game.ComeTo("rm_credits").Settle();
    game.Wait(12).Screenshot("credits").Press("credits_roll/licences").Wait(0.5f);
    const SceneObject& page = game.Find("licences_window/list/content/page");
    const Vec2 middle = game.Find("licences_window/list").Position();
    const float before = page.Position().y;
    for (int i = 0; i < 20; ++i) game.Drag(middle - Vec2{0, 180}, middle + Vec2{0, 180}).Wait(0.3f);
    game.Wait(1).Screenshot("licences_end");
    EXPECT_GT(page.Position().y, before + 400) << "it can be read to its end";
    game.Press("licences_window/close").Wait(0.5f).Press("credits_roll/close");
    game.ComeTo("rm_quay").Settle();
    game.Wait(1).Screenshot("after_credits");
    EXPECT_TRUE(game.IsShown("hud/menu"));
    EXPECT_EQ(PlayerInfo::Instance->GetCurrentScene(), "rm_quay");
}

TEST(FrontDoor, AStoryToldToItsEndIsBegunAnew) {
    Newcomer game("Ines");
    game.BeginToPlay();

    SaverAdapter::CommonPlayerSetString("rm_sea_cave_events", R"(["told"])");
    PlayerInfo::Instance->SetCurrentScene("rm_outro");  // as the last riddle does

    game.StartAgain();  // whoever was called away in the middle of the end hears it again
    game.Wait(1).Press("main_menu/play").Wait(1).Screenshot("menu_before_the_end").Press("play_choice/story/continue");
    game.ComeTo("rm_outro").Settle();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    const auto areCredits = [] {
        CPController::Instance->HidePromo();  // the news before them
        return SceneTransition::CurrentSceneName() == "rm_credits";
    };
    game.Until("the credits come", areCredits, 60).Wait(5).Screenshot("credits_at_the_end");
    game.Until(
        "they end by themselves", [&] { return game.IsShown("next_story"); }, 60);
    game.Wait(6).Screenshot("next_story").Press("next_story/ways/later");
    game.ComeTo("MainMenuPort").Settle();

    game.Press("main_menu/play").Wait(0.6f).Screenshot("menu_after_the_end");
    EXPECT_EQ(game.Get<Image>("play_choice/story/picture").GetSprite(),
              Assets::Get().Load<Sprite>("art/cards/rm_outro"));
    game.Press("play_choice/story/continue")
        .Wait(0.6f)
        .Screenshot("menu_once_more")
        .Press("play_choice/accept/box/yes")
        .Wait(1)
        .Press("modes/ok");
    game.ComeTo(Newcomer::FirstPlace()).Settle();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
}

TEST(FrontDoor, WhoeverLeavesWhileTheLastWordsAreToldComesBackToTheEnd) {
    Newcomer game("Ines");
    game.BeginToPlay();
    PlayerInfo::SetIsBonusLevelAvailable(true);
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonus);
    SceneTransition::SwitchToScene("rm_museum_bedroom");
    game.ComeTo("rm_museum_bedroom").HearOut();
    for (const char* event : {"win_last_door", "clk_lamp"}) PlayerInfo::Instance->SetEventDone(event, "");
    SaverAdapter::SetBool("FinishBG", true);  // there was another end before a new version came

    game.StartAgain().Wait(1).Press("main_menu/play").Wait(1).Press("play_choice/bonus/continue");
    game.ComeTo("rm_museum_bedroom").HearOut().Press("clk_tools").Wait(1);
    game.Press("hud/menu").Wait(0.6f).Press("panel/menu").ComeTo("MainMenuPort").Settle().Wait(1);
    if (game.IsShown("messages/box")) game.Press("messages/box/ok").Wait(1);
    EXPECT_TRUE(PlayerInfo::IsOver(LevelMode::bonus));
    game.Press("main_menu/play").Wait(1).Screenshot("menu_before_the_museums_end").Press("play_choice/bonus/continue");
    game.Until("the credits come", [] {
        CPController::Instance->HidePromo();  // the news before them
        return SceneTransition::CurrentSceneName() == "rm_credits";
    });
}

TEST(FrontDoor, AHouseThatHasBeenLeftForGoodIsNotOfferedAgain) {
    for (const bool isOver : {false, true}) {
        Play game("rm_credits");
        PlayerInfo& player = *PlayerInfo::Instance;
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        if (isOver)
            player.SetEventDone(player.LastEventInBonusProgress, player.LastLocationInBonusProgress, true,
                                LevelMode::bonus);
        game.Wait(1).Press("credits_roll/close").Wait(1);
        if (isOver)
            game.ComeTo("MainMenuPort");
        else
            EXPECT_TRUE(game.IsShown("next_story"));
    }
}

TEST(FrontDoor, TheHouseIsEnteredByItsDoor) {
    for (const char* way : {"next_story/ways/go_in", "next_story/ways/door"}) {
        Play game("rm_credits");
        game.Find("next_story").SetActive(true);
        game.Wait(6).Press(way).Wait(0.2f);
        EXPECT_TRUE(SceneTransition::IsLoadingInProgress()) << way;
    }
}

TEST(FrontDoor, GoingOnShowsTheGameThatWasLeft) {
    Newcomer game("Ines");
    game.BeginToPlay();
    SceneTransition::SwitchToScene("mg_tiles");
    game.ComeTo("mg_tiles").Settle();
    game.StartAgain().Wait(1).Press("main_menu/play").Wait(1);
    const Image& picture = game.Get<Image>("play_choice/story/picture");
    ASSERT_TRUE(picture.GetSprite());
    EXPECT_EQ(picture.GetSprite(), Assets::Get().Load<Sprite>("art/cards/mg_tiles"));
}

TEST(FrontDoor, TheKeepsakeRoomOpensFromTheMenuForEachPlayer) {
    Newcomer game("Ines");
    game.Screenshot("menu_keepsakes").Press("main_menu/keepsakes");
    game.ComeTo("BonusRoom").Settle();
    EXPECT_FALSE(game.IsShown("hud/menu"));
    game.Wait(0.5f).Screenshot("bonus_room_empty").Press("way_out/back");
    game.ComeTo("MainMenuPort").Settle();
    game.Wait(1).Press("main_menu/play").Wait(1).Press("modes/ok");
    game.ComeTo(Newcomer::FirstPlace()).Settle();
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::standart);
}

TEST(FrontDoor, CreditsFollowAnEndThatStandsWhereThePlayerArrives) {
    Play game("rm_quay");
    SceneTransition::SwitchToScene("rm_workshop");
    game.Until("it can be seen", [] { return SceneTransition::CurrentSceneName() == "rm_workshop"; });
    ASSERT_TRUE(SceneTransition::IsLoadingInProgress());
    World::Get().Create("the_end").AddComponent<SendEventEndGame>();
    game.Settle().HearOut().ComeTo("rm_credits").Settle();
}

// As after a game that ends the story with a last line, and leads back to its room meanwhile.
TEST(FrontDoor, CreditsFollowAnEndThatThePlayerHasLeft) {
    Play game("rm_quay");
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1);
    World::Get().Create("the_end").AddComponent<SendEventEndGame>();
    game.Wait(1);
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop").Settle().HearOut().ComeTo("rm_credits");
}

TEST(FrontDoor, CreditsWaitUntilTheMapIsClosed) {
    Play game("rm_quay");
    game.HearOut();
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    World::Get().Create("the_end").AddComponent<SendEventEndGame>();
    game.Wait(1).Press("buttons/map").Wait(5);
    EXPECT_TRUE(game.IsShown("map/view"));
    game.Press("map/view/close").HearOut().ComeTo("rm_credits");
}

TEST(FrontDoor, WhoHasEarnedTheLastChapterChoosesBetweenTwo) {
    Newcomer game;
    const auto edition = Assets::Get().Load<EditionConfig>("EditionConfig");
    Author(*edition, "_currentEdition", EditionType::Port);
    game.ComeToTheMenu();
    game.AddPlayer("Ines");
    PlayerInfo::SetIsBonusLevelAvailable(true);
    PlayerInfo::Instance->FirstSceneBonusLevel = "rm_glasshouse";
    game.Press("main_menu/play").Wait(0.6f).Screenshot("menu_two_chapters");
    ExpectReadable(game.Find("play_choice/story"));
    ExpectReadable(game.Find("play_choice/bonus"));
    EXPECT_FALSE(game.IsShown("play_choice/story/close")) << "one cross closes both";
    Screen::Get().SetSize({1024, 768});
    game.Wait(0.3f).Screenshot("menu_two_chapters_tablet", 1024, 768);
    EXPECT_TRUE(game.PlaceToPress(game.Find("play_choice/bonus/close")));
    game.Press("play_choice/bonus/continue");
    game.ComeTo("rm_glasshouse").Settle();
    EXPECT_EQ(PlayerInfo::CurrentLevelMode(), LevelMode::bonus);
}

TEST(FrontDoor, TheMenusPictureAnswersAndStaysAsItWasLeft) {
    Newcomer game("Ines");
    const bool wasLit = game.IsShown("beam");
    game.Press("lit_tower").Wait(0.2f).Press("lit_tower").Wait(1);  // the second one comes too soon
    EXPECT_EQ(game.IsShown("beam"), !wasLit);

    game.Press("main_menu/options").Wait(0.6f).Press("panel/credits");
    game.ComeTo("rm_credits").Settle();
    game.Press("credits_roll/close");
    game.ComeTo("MainMenuPort").Settle();
    EXPECT_EQ(game.IsShown("beam"), !wasLit);
    game.Press("lit_tower").Wait(1);
    EXPECT_EQ(game.IsShown("beam"), wasLit);
}

TEST(FrontDoor, WhoBeginsAnewCarriesNothing) {
    Newcomer game("Ines");
    game.BeginToPlay();
    Give(game, "inv_oil");
    const auto carries = [] { return !Inventory::Instance->InventoryList().empty(); };

    game.LeaveForTheMenu();
    game.Press("corners/player").Wait(0.5f).Press("slots/slot_2").Wait(0.5f);
    game.AddPlayer("Odile");
    game.Press("choose/box/accept").Wait(0.5f).Press("main_menu/play").Wait(1).Press("modes/ok");
    game.ComeTo(Newcomer::FirstPlace()).Settle();
    game.Screenshot("other_player");
    EXPECT_FALSE(carries()) << "it belongs to somebody else";

    game.LeaveForTheMenu();
    game.Press("corners/player").Wait(0.5f).Press("slots/slot_1").Wait(0.5f).Press("choose/box/accept").Wait(0.5f);
    game.GoOn();
    EXPECT_TRUE(carries());

    game.LeaveForTheMenu();
    game.Press("main_menu/play").Wait(0.6f).Press("play_choice/story/reset").Wait(0.5f);
    game.Press("play_choice/accept/box/yes").Wait(1).Press("modes/ok");
    game.ComeTo(Newcomer::FirstPlace()).Settle();
    game.Screenshot("begun_anew");
    EXPECT_FALSE(carries());
}
