#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "core/time_manager.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/camera.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/raw_image.h"
#include "interface/video_controller.h"
#include "scenes/location_events.h"
#include "story/choice_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/flashback_controller.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interactives/by_hand.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class Films : public testing::Test {
protected:
    // The player is taken there from the cave, as the last riddle does.
    Films() : _game("rm_sea_cave") { SeeTheEnd(); }

    void SeeTheEnd() {
        _game.HearOut();
        SceneTransition::SwitchToScene("rm_outro");
        _game.Until("the film begins", [] { return VideoController::Instance->IsPlaying(); });
    }

    Play _game;
};

bool IsCredits() { return SceneTransition::CurrentSceneName() == "rm_credits"; }

}  // namespace

TEST_F(Films, TheTideReturns) {
    _game.Wait(2).Screenshot("film_1").Wait(8).Screenshot("film_2").Screenshot("film_2_wide", 1707, 768);
    _game.Wait(7).Screenshot("film_3").Wait(7).Screenshot("film_4").Wait(8).Screenshot("film_5").Wait(10).Screenshot(
        "film_6");
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    _game.Until("the story ends", IsCredits);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    EXPECT_FALSE(VideoController::Instance->IsSkipClicked());
}

TEST_F(Films, CanBeSkippedAndSeenAgainAfterABreak) {
    _game.Wait(2).Restart();
    EXPECT_FALSE(PlayerInfo::IsEventDone("rm_sea_cave", "told"));
    SeeTheEnd();
    EXPECT_FALSE(_game.IsShown("story_film/screen/skip"));
    _game.Wait(3.2f).Press("story_film/screen/skip").Until("the story ends", IsCredits);
    EXPECT_TRUE(VideoController::Instance->IsSkipClicked());
    EXPECT_FALSE(VideoController::Instance->IsPlaying());
    EXPECT_EQ(VideoController::Instance->Picture()->NativeSize().x, 0) << "its last picture stays in the memory";
}

TEST_F(Films, LeaveNoButtonsInTheDark) {
    _game.Wait(3.2f).Press("story_film/screen/skip").Until("the story ends", [this] {
        EXPECT_FALSE(_game.IsShown("hud/menu") || _game.IsShown("buttons/map"));
        return IsCredits() || HasFailure();
    });
}

TEST_F(Films, StandStillWithTheirSoundInAPause) {
    const auto heard = [] { return AudioSystem::Instance->MusicSource().Position(); };
    _game.Wait(2);
    TimeManager::SetPause(true);
    const float before = heard();
    EXPECT_GT(before, 1);
    _game.Wait(1);
    EXPECT_EQ(heard(), before);
    TimeManager::SetPause(false);
    _game.Wait(1);
    EXPECT_NEAR(heard(), before + 1, 0.1f);
}

// The last bell has been rung by then, so nothing else would lead on.
TEST(LastFilm, ComesAgainToWhomeverItWasBrokenOffFor) {
    Play game("rm_sea_cave");
    for (const char* event : {"arrival", "use_clapper", "clk_ring_1", "clk_ring_2", "clk_ring_3"})
        PlayerInfo::Instance->SetEventDone(event);
    game.Restart("rm_quay");
    SceneTransition::SwitchToScene("rm_sea_cave");
    game.Until("the film begins", [] { return VideoController::Instance->IsPlaying(); });
    game.Wait(3.2f).Press("story_film/screen/skip").Until("the story ends", IsCredits);
    game.Restart().Wait(1);
    SceneTransition::SwitchToScene("rm_sea_cave");
    game.Wait(6);
    EXPECT_TRUE(PlayerInfo::IsBonusLevelAvailable()) << "the museum is open";
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_sea_cave") << "it isn't told to who comes back later";
}

TEST(LastFilm, MayLeadOnIntoAnotherChapter) {
    const std::filesystem::path content = OwnFolder("next_chapter");
    files::Write(content / "scenes/rm_outro.json", R"([ { "name": "story", "components": [
        { "type": "OnEnableEvent", "_actionSteps": [ { "SHOWVIDEO": "tide_returns" }, { "GOTOLOCATION": "rm_quay" } ] } ] } ])");
    Play game("rm_sea_cave", Play::Player::Experienced, content);
    SceneTransition::SwitchToScene("rm_outro");
    game.Until("the film begins", [] { return VideoController::Instance->IsPlaying(); });
    game.Wait(3.2f).Press("story_film/screen/skip").ComeTo("rm_quay").HearOut();
    for (const char* button : {"hud/menu", "buttons/map", "buttons/hint"}) EXPECT_TRUE(game.IsShown(button)) << button;
    std::filesystem::remove_all(content);
}

// After the credits of the museum; those that are opened from the options have none.
TEST(LastFilm, SomebodySeesTheLampsOfTheMuseum) {
    Play game("rm_museum_hall");
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonus);
    SceneTransition::SwitchToScene("rm_credits");
    game.ComeTo("rm_credits");
    game.Wait(1).Press("credits_roll/close").Until("the film begins", [] {
        return VideoController::Instance->IsPlaying();
    });
    const auto isAnythingWritten = [&] {
        return std::ranges::any_of(std::array{"subtitles/text", "subtitles/text_2"}, [&](const char* name) {
            const auto& text = game.Get<Text>(name);
            return !text.GetText().empty() && text.GetColor().a > 0.5f;
        });
    };
    game.Wait(5).Screenshot("lamps_1");
    EXPECT_TRUE(isAnythingWritten());
    game.Wait(3.4f);
    EXPECT_FALSE(isAnythingWritten()) << "for a moment nobody speaks";
    game.Wait(3.6f).Screenshot("lamps_2").Wait(8.5f).Screenshot("lamps_3");
    game.ComeTo("MainMenuPort");
}

// A film that is missing holds nothing up.
TEST(MissingFilms, AreOverAtOnce) {
    Play game("rm_quay");
    const Report::Capture told;
    int ends = 0;
    VideoController::Instance->PlayClipWithSubtitles("unheard_of", [&] { ++ends; });
    game.Wait(1);
    EXPECT_EQ(ends, 1);
    EXPECT_TRUE(told.Has("Video unheard_of not found!"));
    EXPECT_FALSE(game.IsShown("story_film/blocker"));
    game.Press("to_office");
}

// One that is still to be made says so on a dark screen, until it has been read.
TEST(MissingFilms, MayBeToldInWordsMeanwhile) {
    const std::filesystem::path content = OwnFolder("films");
    files::Write(content / "video/later.json",
                 R"({ "type": "VideoData", "PlaceholderText": "The sea comes in.", "IsSkippable": false })");
    Play game("rm_quay", Play::Player::Experienced, content);
    game.Find("screen/placeholder").SetActive(false);  // it may wait for this
    bool isOver = false;
    VideoController::Instance->PlayClipWithSubtitles("later", [&] { isOver = true; });
    game.Wait(5).Screenshot("film_to_be_made");
    EXPECT_EQ(game.Get<Text>("screen/placeholder").GetText(), "The sea comes in.");
    EXPECT_TRUE(game.IsShown("screen/placeholder") && game.IsShown("screen/subtitles"));
    EXPECT_EQ(game.Get<RawImage>("frame/picture").GetColor(), (Color{0, 0, 0, 1}));
    game.Press("story_film/screen/skip").Wait(1);
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(game.Find("screen/subtitles").IsActive());
    EXPECT_EQ(game.Get<RawImage>("frame/picture").GetColor(), Color{});
    std::filesystem::remove_all(content);
}

TEST(Flashbacks, TheMusicBoxRemembersOnce) {
    Play game("rm_glasshouse");
    Give(game, "inv_musicbox");
    Give(game, "inv_winder");
    game.HearOut().Press("items/inv_musicbox_slot").Wait(1).Drag("items/inv_winder_slot", "use_winder");
    game.Until("it remembers", [] { return VideoController::Instance->IsPlaying(); }).Wait(3).Screenshot("flashback_1");
    game.Wait(9).Screenshot("flashback_drifts");
    EXPECT_TRUE(FlashbackController::IsAnyShown()) << "the last picture waits for the player";
    game.Press(Vec2{0, 0}).Wait(3).Screenshot("flashback_2", 1707, 768);
    EXPECT_TRUE(FlashbackController::IsAnyShown());
    game.Press(Vec2{0, 0}).Wait(2).Screenshot("flashback_over");
    EXPECT_FALSE(FlashbackController::IsAnyShown());
    game.HearOut().Restart().HearOut().Press("items/inv_musicbox_slot").Wait(2);
    EXPECT_FALSE(FlashbackController::IsAnyShown());
}

TEST(Cutscenes, TheLensThrowsItsLightOnTheChart) {
    for (const bool isSkipped : {false, true}) {
        Play game("rm_lighthouse");
        Give(game, "inv_lens");
        game.HearOut().Drag("items/inv_lens_slot", "use_lens_lamp").Wait(2).HearOut();
        LeadLight(game);
        game.Until("it begins", [] { return CutsceneController::IsAnyShown(); }).Wait(2.5f).Screenshot("cutscene_1");
        game.Wait(4).Screenshot("cutscene_2").Screenshot("cutscene_2_wide", 1707, 768);
        if (isSkipped) game.Press("light_on_chart/skip");
        game.Until("it ends", [] { return !CutsceneController::IsAnyShown(); }).Wait(1).Screenshot("cutscene_over");
        EXPECT_EQ(Camera::Main()->Size(), 384);
        EXPECT_TRUE(game.IsShown("inventoryPanel"));
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "use_lens"));
        game.HearOut().Press("into_chart");
        const auto width = [&] { return game.Find("chart_light/spot").LocalScale().x; };
        const float spot = width();
        game.Restart().Frames(3);
        EXPECT_FLOAT_EQ(width(), spot) << "it lies there already for whoever comes back";
    }
}

static void AddFilm(const std::string& text) {
    std::string error;
    const Json film = Json::Parse(text, error);
    TreeBuilder builder(World::Get().ActiveScene(), "rm_quay");
    builder.Add(film);
    builder.ReadFields();
}

static void AddTwoLines(int seconds) {
    const std::string duration = R"(", "Duration": )" + std::to_string(seconds) + " }";
    AddFilm(R"({ "name": "film", "components": [ { "type": "CutsceneController", "_textOutput": "words",
                 "_stages": [ { "SubtitleKey": "lens_1)" +
            duration + R"(, { "SubtitleKey": "lens_2)" + duration + R"( ] } ],
               "children": [ { "name": "words", "components": [ { "type": "UiRect" }, { "type": "Text" } ] } ] })");
}

// An author may have left them on, or off.
TEST(Cutscenes, ShowOnePictureAfterTheOther) {
    Play game("rm_quay");
    game.HearOut();
    AddFilm(
        R"({ "name": "film", "active": false, "components": [ { "type": "CanvasGroup" }, { "type": "CutsceneController",
               "_stages": [ { "Picture": "early/a", "Duration": 1 }, { "Picture": "b", "Duration": 1 } ] } ], "children": [
             { "name": "early", "active": false, "children": [
               { "name": "a", "active": false, "components": [ { "type": "CanvasGroup" } ] } ] },
             { "name": "b", "components": [ { "type": "CanvasGroup" } ] } ] })");
    game.Get<CutsceneController>("film").Show({});
    for (const std::string seen : {"a", "b"}) {
        game.Wait(seen == "a" ? 0.7f : 1);
        for (const std::string picture : {"a", "b"})
            EXPECT_EQ(game.IsShown(picture) && game.Get<CanvasGroup>(picture).Alpha() == 1, picture == seen);
    }
}

TEST(Cutscenes, HaveTheirWordsAndTheSkipOverTheirPictures) {
    Play game("rm_quay");
    game.HearOut();
    AddFilm(
        R"({ "name": "film", "prefab": "story/cutscene", "components": [ { "type": "CutsceneController",
               "_stages": [ { "Picture": "early", "SubtitleKey": "lens_1", "Duration": 9 } ] } ], "children": [
             { "name": "early", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image" },
               { "type": "CanvasGroup" } ] } ] })");
    game.Get<CutsceneController>("film").Show({});
    const auto lies = [&](const char* part) { return game.Find(part).SiblingIndex(); };
    game.Wait(1);
    EXPECT_LT(lies("film/early"), lies("film/words"));
    EXPECT_LT(lies("words/shade"), lies("words/text"));
    game.Press("film/skip").Wait(1);
    EXPECT_FALSE(CutsceneController::IsAnyShown());
}

// What shines in the place would look switched off.
TEST(Cutscenes, AreDimmedOnlyBehindWords) {
    Play game("rm_quay");
    game.HearOut();
    AddFilm(
        R"({ "name": "film", "prefab": "story/cutscene", "components": [ { "type": "CutsceneController", "_stages": [
               { "Duration": 1 }, { "SubtitleKey": "lens_1", "Duration": 1 }, { "Duration": 1 } ] } ] })");
    game.Get<CutsceneController>("film").Show({});
    game.Wait(0.7f);
    for (const float shade : {0, 1, 0}) {
        EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("words/shade")), shade);
        game.Wait(1);
    }
}

TEST(Cutscenes, GoOnByAPressOnceALineIsSeen) {
    Play game("rm_quay");
    game.HearOut();
    AddTwoLines(30);
    game.Get<CutsceneController>("film").Show({});
    const auto said = [&] { return game.Get<Text>("film/words").GetText(); };
    const std::string first = (game.Wait(0.5f), said());
    EXPECT_EQ((game.Press(Vec2{0, 100}), said()), first) << "it has only just come up";
    EXPECT_NE((game.Wait(0.6f).Press(Vec2{0, 100}).Frames(2), said()), first);
    game.Wait(1).Press(Vec2{0, 100}).Wait(0.5f);
    EXPECT_FALSE(CutsceneController::IsAnyShown());
}

// They may show what is just being told.
TEST(Cutscenes, BringNothingBackThatATalkHasPutAway) {
    Play game("rm_quay");
    game.HearOut();
    AddTwoLines(1);
    DialogueManager::Instance->StartDialogue("lantern");
    game.Until("they talk", [] { return DialogueEvents::IsDialogueActive(); }).Wait(1);
    game.Get<CutsceneController>("film").Show({});
    game.Until("it ends", [] { return !CutsceneController::IsAnyShown(); }).Wait(1);
    EXPECT_TRUE(DialogueEvents::IsDialogueActive());
    EXPECT_FALSE(game.IsShown("hud/menu"));
    game.HearOut().Wait(2);
    EXPECT_TRUE(game.IsShown("hud/menu"));
}

// The talk is over by then, and shows the interface again.
TEST(Cutscenes, AreSeenAloneThoughTheLastLineOfATalkBeginsThem) {
    const auto folder = OwnFolder("film_after_talk");
    files::Write(folder / "dialogues/rm_quay/lantern.json", R"({ "people": { "tobias": -450 }, "lines": [
        { "tobias/worried": "up_here", "after": [ { "switchesOn": "told" } ] } ] })");
    files::Write(folder / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/told" ] } ] },
        { "name": "film", "components": [ { "type": "CutsceneController", "_stages": [ { "Duration": 4 } ] } ] },
        { "name": "told", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
            { "SHOWCUTSCENE": "/film" } ] } ] } ])");
    Play game("rm_quay", Play::Player::Experienced, folder);
    DialogueManager::Instance->StartDialogue("lantern");
    game.Until("they talk", [] { return DialogueEvents::IsDialogueActive(); }).Wait(1).TalkOn().Wait(2);
    EXPECT_TRUE(CutsceneController::IsAnyShown());
    EXPECT_FALSE(game.IsShown("hud/menu"));
    game.Wait(4);
    EXPECT_TRUE(game.IsShown("hud/menu"));
    std::filesystem::remove_all(folder);
}

TEST(Cutscenes, NeedOnlyOneLineForTheirWords) {
    Play game("rm_quay");
    game.HearOut();
    AddTwoLines(1);
    bool isOver = false;
    EXPECT_FALSE(game.IsShown("film")) << "it was left on";
    game.Get<CutsceneController>("film").Show([&] { isOver = true; });
    std::set<std::string> said;
    for (int i = 0; i < 2; ++i) {
        game.Wait(i == 0 ? 0.7f : 1);
        said.insert(game.Get<Text>("film/words").GetText());
        EXPECT_EQ(game.Get<Text>("film/words").GetColor().a, 1);
    }
    EXPECT_EQ(said.size(), 2u);
    EXPECT_FALSE(said.contains(""));
    game.Wait(1.5f);
    EXPECT_TRUE(isOver);
}

TEST(Comics, TobiasTellsOfTheNinthEvening) {
    Play game("rm_harbour_office");
    for (const char* again : {"ninth_evening", "ninth_evening/page"}) game.Find(again).SetActive(true);
    game.Wait(2).Screenshot("comic_1").Press(Vec2{0, 0}).Wait(1.5f).Press(Vec2{0, 0}).Wait(1.5f);
    game.Screenshot("comic_2").Screenshot("comic_2_wide", 1707, 768).Press(Vec2{0, 0}).Wait(1.5f);
    EXPECT_FALSE(game.IsShown("ninth_evening"));
}

TEST(Comics, BrokenOffInTheMiddleComesAgain) {
    Play game("rm_harbour_office");  // where the talk before it has been heard
    const auto isShown = [&] { return game.IsShown("ninth_evening/page"); };
    const auto comeBack = [&] {
        for (const char* place : {"rm_quay", "rm_harbour_office"}) {
            SceneTransition::SwitchToScene(place, {}, true);
            game.Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
        }
    };
    PlayerInfo::Instance->SetEventDone("tells", "rm_harbour_office", false);
    comeBack();
    game.Until("he tells it", isShown).Wait(1).Press(Vec2{0, 0}).Wait(1);
    comeBack();
    game.Until("he begins anew", isShown).HearOut();
    comeBack();
    game.Wait(2);
    EXPECT_FALSE(isShown());
}

// The map would lead away from it, and while the guide lies open the time stands still.
TEST(Comics, ComeThroughWhateverEndsTheLineBefore) {
    const std::filesystem::path content = OwnFolder("line_and_comic");
    files::Write(content / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController" } ] },
        { "name": "tried", "components": [ { "type": "BoxCollider2D", "_size": [150, 150] }, { "type": "OnClickEvent", "_actionSteps": [
          { "SHOWBBT": "bbt_default_wrong_drop", "waits": true }, { "PUTONLOCATION": "/comic" } ] } ] },
        { "name": "comic", "prefab": "story/ninth_evening_page", "active": false } ])");
    for (const char* button : {"buttons/map", "buttons/guide"}) {
        SCOPED_TRACE(button);
        Play game("rm_quay", Play::Player::Experienced, content);
        game.Press("tried").Wait(0.6f).Press(*game.PlaceToPress(game.Find(button))).Wait(1);
        EXPECT_FALSE(game.IsShown("map/view"));
        game.PressKey(Key::Escape).Wait(1);
        ASSERT_TRUE(game.IsShown("comic/page"));
        for (int frame = 0; frame < 4; ++frame) game.Press(Vec2{0, 0}).Wait(1.5f);
        EXPECT_FALSE(game.IsShown("comic/page"));
    }
    std::filesystem::remove_all(content);
}

// Whatever the player does when the sleeper stirs, the last stroke comes next.
TEST(Choices, LeadOn) {
    for (const char* choice : {"ring_at_once", "hold_my_breath", "cover_the_lamp", ""}) {
        Play game("rm_sea_cave");
        for (const char* done : {"use_clapper", "clk_ring_1", "clk_ring_2"}) PlayerInfo::Instance->SetEventDone(done);
        const auto isAsked = [] { return !World::Get().FindAll<ChoiceController>().empty(); };
        SceneTransition::SwitchToScene("rm_quay");
        game.Wait(3).HearOut();
        SceneTransition::SwitchToScene("rm_sea_cave");
        game.Until("she is asked", isAsked).Wait(7).Screenshot("choice").Screenshot("choice_wide", 1707, 768);
        if (*choice)
            game.Press(choice);
        else
            game.Wait(55);
        game.Wait(1.5f);
        EXPECT_FALSE(isAsked());
        EXPECT_TRUE(SaverAdapter::HasKey(*choice ? choice : "hold_my_breath"));
        game.HearOut().Restart().Wait(1).HearOut();
        EXPECT_FALSE(isAsked()) << "it has been chosen";
        EXPECT_TRUE(game.IsShown("clk_ring_3"));
    }
}

// What has asked, as a letter that was read, may not do so again.
TEST(Choices, ThatWereLeftOpenAreAskedOnceMore) {
    const std::filesystem::path content = OwnFolder("open_choice");
    files::Write(content / "scenes/rm_quay.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/asked" ] } ] },
        { "name": "asked", "prefab": "story/sleeper_stirs", "components": [
          { "type": "ChoiceController", "_choices": [ {}, {}, {} ] } ] } ])");
    Play game("rm_quay", Play::Player::Experienced, content);
    game.Find("asked").SetActive(true);
    game.Wait(2);
    ASSERT_FALSE(SaverAdapter::HasKey("ring_at_once"));
    SceneTransition::SwitchToScene("rm_workshop");  // by a press that was meant before it came up
    game.ComeTo("rm_workshop");
    EXPECT_TRUE(LocationEvents::IsWorthGoing("rm_quay")) << "hints lead back";
    game.Restart("rm_quay");
    EXPECT_TRUE(SaverAdapter::HasKey("ring_at_once")) << "whoever hears everybody out gives the first answer";
    std::filesystem::remove_all(content);
}

TEST(Choices, AreKeptOnAWallOfTheKeepsakeRoom) {
    Play game("rm_quay");
    SaverAdapter::SetInt("hold_my_breath", 1);
    SaverAdapter::SetInt("cover_the_lamp", 2, LevelMode::bonus);  // another story's
    SaverAdapter::Save();
    game.Restart("BonusRoom").Wait(1);
    PlayerInfo::SetCurrentLevelMode(LevelMode::none);  // as on the way from the menu
    for (int look = 0; look < 2; ++look) {
        game.Press("doors/choices").Wait(1).Screenshot("choices_wall");
        for (const char* shown : {"ring_at_once/seen", "hold_my_breath/chosen", "cover_the_lamp/seen"})
            EXPECT_TRUE(game.IsShown(shown)) << shown;
        game.Press("near_by/choices/box/close").Wait(0.5f);
    }
}

TEST(Choices, OfLaterStoriesAreDrawnUp) {
    Play game("BonusRoom");
    SceneObject& first = game.Find("list/sea_cave");
    const SceneObject& later = Instantiate(first, first.Parent());
    game.Wait(1).Press("doors/choices").Wait(1);
    const Vec3 middle = first.Position();
    game.Drag(Vec2{0, -150}, Vec2{0, 370}).Wait(1);
    EXPECT_NEAR(later.Position().y, middle.y, 30);
}

TEST(Choices, GiveNothingAwayBeforehand) {
    Play game("BonusRoom");
    game.Wait(1).Press("doors/choices").Wait(1);
    EXPECT_TRUE(game.IsShown("sea_cave/nothing_yet"));
    EXPECT_FALSE(game.IsShown("sea_cave/story/cave"));
}

// It stands on a canvas below the films, and has two of them.
class Flashback : public ::testing::Test {
protected:
    Flashback() {
        _game.HearOut();
        std::string error;
        const Json memory = Json::Parse(
            R"({ "name": "paper", "components": [ { "type": "UiRect" }, { "type": "Canvas", "_sortingOrder": 3 } ], "children": [
            { "name": "memory", "active": false, "components": [
              { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "EmptyGraphic" },
              { "type": "FlashbackController", "_videoKeys": [ "birthday_1", "birthday_2" ], "_skipButton": "away", "_winObject": "../lantern_told" } ], "children": [
              { "name": "away", "at": [300, 200], "active": false, "components": [
                { "type": "UiRect", "_sizeDelta": [100, 60] }, { "type": "Image" }, { "type": "Button" } ] } ] },
            { "name": "lantern_told", "active": false, "components": [ { "type": "OnEnableEvent", "_actionSteps": [
              { "WAITFORSECONDS": 30 }, { "SAVEACTION": "lantern_told" } ] } ] } ] })",
            error);
        TreeBuilder builder(World::Get().ActiveScene(), "rm_quay");
        builder.Add(memory);
        builder.ReadFields();
        _game.Find("memory").SetActive(true);
        _game.Until("the film begins", [] { return VideoController::Instance->IsPlaying(); }).Wait(1);
    }

    Play _game{"rm_quay"};
};

TEST_F(Flashback, GoesOnByAPressOnItsFilm) {
    for (const bool isLast : {false, true}) {
        _game.Press(Vec2{100, 50}).Wait(0.3f);
        EXPECT_EQ(_game.IsShown("story_film/blocker"), !isLast) << "the place isn't seen between two films";
        _game.Wait(2);
        EXPECT_EQ(FlashbackController::IsAnyShown(), !isLast);
    }
    const SceneObject* hit = Pointer::Get().HitAt({100, 50});
    EXPECT_FALSE(hit && hit->IsWithin(_game.Find("memory"))) << "the place is pressed again";
    EXPECT_FALSE(_game.IsShown("memory/away"));
}

TEST_F(Flashback, IsSkippedByAButtonThatIsSeenOverItsFilms) {
    _game.Press("memory/away").Wait(2);
    EXPECT_FALSE(FlashbackController::IsAnyShown());

    SceneObject &memory = _game.Find("memory"), &told = _game.Find("paper/lantern_told");
    EXPECT_TRUE(told.IsActive());
    told.SetActive(false);  // as in the place to which one comes back, where it hadn't saved anything yet
    memory.SetActive(false);
    memory.SetActive(true);
    EXPECT_TRUE(told.IsActive());
    EXPECT_FALSE(FlashbackController::IsAnyShown());
}
