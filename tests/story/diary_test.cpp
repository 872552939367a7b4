#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/assets/folders.h"
#include "engine/content/strings.h"
#include "engine/drawing/screen.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "interface/skip_hint_timer_manager.h"
#include "kits/interactive_manager.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_conclusions.h"
#include "story/diary/diary_manager.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/interface/readable.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>

namespace {

// Of all puzzles: their steps name them.
std::set<std::string> LinesInContent() {
    static const std::regex Step(R"x("DIARYNOTE": "Janet", "note": "(\w+)")x");
    std::set<std::string> lines;
    for (const auto& file : std::filesystem::recursive_directory_iterator(Folders::Content())) {
        if (file.path().extension() != ".json") continue;
        std::stringstream text;
        text << std::ifstream(file.path()).rdbuf();
        const std::string steps = text.str();
        for (std::sregex_iterator step(steps.begin(), steps.end(), Step), end; step != end; ++step)
            lines.insert((*step)[1]);
    }
    return lines;
}

class Diary : public testing::Test {
protected:
    void Happen(const std::string& place, const std::vector<std::string>& events) {
        game.Restart(place).Wait(2).HearOut();
        for (const std::string& event : events) PlayerInfo::Instance->SetEventDone(event);
        game.Wait(0.5f).HearOut();
    }
    Play& Open() { return game.Press("buttons/notebook").Wait(0.5f).HearOut(); }
    static long LinesWritten() {
        return std::ranges::count_if(World::Get().FindAll<Text>(Search::WithInactive), [](const Text* text) {
            return text->Object().Name() == "line" && text->Object().IsActive() &&
                   text->Object().GetInParents<DiaryLines>(Search::WithInactive);
        });
    }

    Play game{"rm_quay"};
};

}  // namespace

TEST_F(Diary, BeginsWithOdilesLetterAndKnowsWhatWasBefore) {
    Happen("rm_quay", {"get_key"});
    EXPECT_FALSE(game.IsShown("buttons/notebook"));
    Happen("rm_workshop", {"get_letter"});
    game.Screenshot("diary_begins");
    Open();
    EXPECT_TRUE(game.IsShown("letters/page_1/stove")) << "it opens where there is news";
    game.Screenshot("diary_letters").Press("tabs/people").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("people/page_1/spare_key"));
    EXPECT_FALSE(game.IsShown("people/page_1/cat")) << "she hasn't traded yet";
    game.Press("tabs/letters_turned").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("letters/page_1/stove"));
    game.Press("buttons/back").Wait(0.5f);
    EXPECT_FALSE(DiaryManager::Instance->IsOpen()) << "the way back leads out of it first";

    game.Restart().Wait(1).HearOut();
    EXPECT_FALSE(game.IsShown("notebook/unread")) << "what was seen is no news";
    Open().Press("tabs/letters").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("letters/page_1/stove"));
}

// Their texts as well.
TEST_F(Diary, NotesComeWithEventsThatExist) {
    std::map<std::string, std::set<std::string>> events;
    for (const auto* layer : World::Get().FindAll<DiaryLayer>(Search::WithInactive))
        for (const auto& [note, own] : layer->SetObjects()) {
            EXPECT_TRUE(own.setObject) << note;
            EXPECT_TRUE(Strings::Get().Has(DiaryLines::Texts, note)) << note;
            for (const std::string& event : {own.event, own.unless})
                if (!event.empty()) events[event.substr(0, event.find('/'))].insert(event.substr(event.find('/') + 1));
        }
    EXPECT_GT(events.size(), 10u);
    for (const auto& [place, names] : events) {
        if (place.starts_with("inv_"))  // the close-up of something carried
            Give(game, place);
        else
            game.Restart(place).Wait(0.5f);
        const std::string known = SaverAdapter::CommonPlayerGetString(place + "_events");
        for (const std::string& name : names)
            EXPECT_NE(known.find('"' + name + '"'), std::string::npos) << place << '/' << name;
    }
}

// With all that can stand in it at the same time: the house has a story of its own.
TEST(DiaryPages, AreReadableOnEveryShape) {
    for (const bool isMuseum : {false, true}) {
        Play book(isMuseum ? "rm_museum_hall" : "rm_quay");
        book.Wait(1).HearOut();
        const auto isThere = [&](const DiaryLayer& layer) {
            return layer.SetName() == DiaryName::Janet || (layer.SetName() == DiaryName::GhostNotes) == isMuseum;
        };
        const std::set<std::string> lines = LinesInContent();
        EXPECT_GT(lines.size(), 20u);
        for (const std::string& line : lines) {
            EXPECT_TRUE(Strings::Get().Has(DiaryLines::Texts, line)) << line;
            if (isMuseum) DiaryManager::Instance->AddNote(DiaryName::Janet, line);
        }
        const auto layers = World::Get().FindAll<DiaryLayer>(Search::WithInactive);
        for (const DiaryLayer* layer : layers)
            for (const auto& [note, own] : layer->SetObjects())
                if (isThere(*layer)) DiaryManager::Instance->AddNote(layer->SetName(), note);
        book.Wait(1).HearOut().Wait(1).HearOut();
        if (!isMuseum)
            for (const char* right : {"lamp_is_finns", "same_evening", "sea_borrowed"}) book.Press(right).Wait(0.2f);
        DiaryManager::Instance->SetDiaryState(true);
        for (const Vec2 size : {Vec2{1366, 768}, {1024, 768}, {1707, 768}}) {
            Screen::Get().SetSize(size);
            for (DiaryLayer* layer : layers) {
                if (!isThere(*layer)) continue;
                SCOPED_TRACE(layer->Object().Name() + " " + std::to_string(size.x));
                DiaryManager::Instance->MoveTo(layer->SetName(), true);
                for (int page = 0; page < std::ssize(layer->DiaryPages()); ++page) {
                    ExpectReadable(book.Wait(0.1f).Find("window/book"));
                    layer->MovePage(1);
                }
                book.Screenshot("notebook_" + layer->Object().Name() + (size.x > 1500 ? "_wide" : ""),
                                static_cast<int>(size.x), static_cast<int>(size.y));
            }
        }
    }
}

TEST_F(Diary, LinesFillOnePageAfterAnother) {
    const std::vector<std::string> lines = {
        "win_heavy_light",  "win_organs", "win_dinner_party", "win_night_arrows", "win_one_horizon", "win_mirror_lock",
        "win_marble_discs", "win_hours",  "win_lemon_ink",    "win_mouse_scales", "win_organs"};
    for (const std::string& line : lines) DiaryManager::Instance->AddNote(DiaryName::Janet, line);
    game.Wait(1).HearOut();
    EXPECT_EQ(LinesWritten(), 10) << "none twice";
    Open().Screenshot("diary_lines");
    EXPECT_TRUE(game.IsShown("ines/page_2"));
    EXPECT_FALSE(game.IsShown("ines/next"));
    game.Press("ines/previous").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("ines/page_1"));
    EXPECT_FALSE(game.IsShown("ines/previous"));
    game.Restart().Wait(1);
    EXPECT_EQ(LinesWritten(), 10);
}

TEST_F(Diary, KeepsInesUntilSheKnowsWhereTheyAre) {
    const auto isChosen = [&](const std::string& answer) { return game.Get<DiaryInteractive>(answer).IsCompleted; };
    const auto comesBack = [&] {
        game.Restart().Wait(1).HearOut();
        return game.IsShown("conclusions/page_1");
    };
    Happen("rm_quay", {"use_lantern"});
    ASSERT_TRUE(game.IsShown("conclusions/page_1"));
    for (const char* way : {"buttons/notebook", "notebook/window/book/close", "buttons/map"})
        game.Press(way).Wait(0.3f).HearOut();
    game.PressKey(Key::Escape).Wait(0.3f).HearOut();
    EXPECT_TRUE(comesBack()) << "nothing leads past it";

    SceneObject& page = game.Find("conclusions/page_1");
    page.SetActive(false);
    page.SetActive(true);
    game.Frames(2).Press("took_ferry");
    EXPECT_FALSE(isChosen("took_ferry")) << "that was meant for what lay there before";
    game.Wait(0.6f);

    game.Press("took_ferry").Wait(0.3f).Screenshot("diary_wrong");
    EXPECT_EQ(game.Get<Text>("speech/bubble/text").GetText().substr(0, 3), "No.") << "the rest comes after it";
    game.HearOut();
    EXPECT_TRUE(comesBack() && isChosen("took_ferry"));
    for (const char* right : {"lamp_is_finns", "same_evening"}) {
        game.Until(
            "there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); }, 200);
        game.Press("buttons/hint").Wait(0.5f);
        EXPECT_EQ(game.Find("hint_pointer").Parent(), &game.Find(right)) << "one at a time";
        game.Press(right);
        EXPECT_TRUE(comesBack() && isChosen(right));
    }
    game.Press("sea_borrowed").Wait(0.3f).Screenshot("diary_concluded");
    EXPECT_TRUE(game.IsShown("concluded"));
    EXPECT_FALSE(comesBack()) << "once is enough";
}

// What is asked waits for a calm moment, and some leave before it comes.
TEST_F(Diary, AsksNothingInTheMenu) {
    Happen("rm_quay", {"use_boathook_aboard"});
    game.Restart().Wait(2).HearOut();
    Give(game, "inv_lantern");
    game.Wait(1).Drag("items/inv_lantern_slot", "use_lantern").Wait(0.3f).Press("hud/menu").Wait(0.8f);
    game.Press("panel/menu").ComeTo("MainMenuPort").Wait(2);
    EXPECT_FALSE(DiaryManager::Instance->IsOpen());
}

TEST_F(Diary, AsksWhoeverComesBack) {
    game.HearOut();
    DialogueManager::Instance->StartDialogue("lantern");
    game.Until("they talk", DialogueManager::IsDialogueActive);
    DiaryManager::Instance->AddNote(DiaryName::Conclusions, "where");
    game.Restart().Wait(1).HearOut();
    EXPECT_TRUE(game.IsShown("conclusions/page_1"));
}

TEST_F(Diary, SaysNothingOverWhatSheHasConcluded) {
    Screen::Get().SetSize({1600, 720});
    Happen("rm_quay", {"use_lantern"});
    for (const char* answer : {"lamp_is_finns", "same_evening", "sea_borrowed"})
        game.Press(*game.PlaceToPress(game.Find(answer))).Wait(0.6f);
    const Text& conclusion = game.Get<Text>("concluded/text");
    const Box ink = conclusion.Object().ToWorld().BoundsOf(conclusion.Bounds());
    EXPECT_FALSE(ink.Overlaps(game.Get<UiRect>("speech/bubble").WorldBox()));
    game.Screenshot("diary_concluded_wide", 1600, 720);
}

// Every press on a line of the page counts, though there is more to say of the one before.
TEST_F(Diary, IsAnsweredAsQuicklyAsSomebodyCanPress) {
    Happen("rm_quay", {"use_lantern"});
    for (const char* answer : {"took_ferry", "lamp_is_finns", "same_evening"}) {
        game.Press(*game.PlaceToPress(game.Find(answer))).Wait(0.6f);
        EXPECT_TRUE(game.Get<DiaryInteractive>(answer).IsCompleted) << answer;
    }
    EXPECT_EQ(game.Get<Text>("speech/bubble/text").GetText().substr(0, 3), "Yes") << "of the last one alone";
    game.Press(Vec2{0, 380}).Wait(1);
    EXPECT_FALSE(game.IsShown("speech/bubble"));
}

TEST_F(Diary, KnowsPuzzlesThatWereSolvedBeforeItExisted) {
    Happen("rm_carousel_room", {"win_organs"});
    EXPECT_EQ(LinesWritten(), 0);
    game.Restart().Wait(1);
    EXPECT_EQ(LinesWritten(), 1);
    game.Restart().Wait(1);
    EXPECT_EQ(LinesWritten(), 1);
}

// Players who have met the two needn't ask where they are.
TEST_F(Diary, AsksNobodyWhoKnows) {
    Happen("rm_sea_cave", {"arrival"});
    Happen("rm_quay", {"use_lantern"});
    EXPECT_FALSE(DiaryManager::Instance->IsOpen());
}

TEST_F(Diary, TakesTheChartAlong) {
    Happen("rm_workshop", {"get_letter"});
    Happen("rm_lighthouse", {"use_lens"});
    game.Restart().Wait(3).HearOut().Press("into_chart").Wait(2.4f).Screenshot("diary_flight").HearOut();
    Open();
    EXPECT_TRUE(game.IsShown("signs/page_2/chart"));
}

TEST_F(Diary, GivesBackWhatWasOpenAndWhatWasShut) {
    Happen("rm_workshop", {"get_letter"});
    game.Restart("rm_carousel_room").Wait(2).HearOut();
    DiaryManager::Instance->AddNote(DiaryName::Janet, "win_organs");
    game.Wait(1).HearOut().Press("into_organs").Settle().Wait(1);
    const Ref<InteractiveManager> puzzle = PlayerInfo::Instance->ActiveInteractive;
    ASSERT_TRUE(puzzle);
    game.Get<Button>("buttons/map").SetInteractable(false);
    Open();
    EXPECT_NE(PlayerInfo::Instance->ActiveInteractive, puzzle);
    game.Press("buttons/notebook").Wait(0.5f);
    EXPECT_EQ(PlayerInfo::Instance->ActiveInteractive, puzzle);
    EXPECT_FALSE(game.Get<Button>("buttons/map").IsInteractable());
}

// Whoever leaves before the first one is drawn is still asked both, one after the other.
TEST(SmallDiary, AsksOneThingAfterAnother) {
    const auto folder = OwnFolder("two_questions");
    const auto question = [](const std::string& name) {
        return R"({ "name": ")" + name + R"(_page", "components": [ { "type": "DiaryInteractivePage",
            "_setInteractives": [ "yes" ], "_pageKey": ")" +
               name + R"(" } ], "children": [ { "name": ")" + name + R"(" }, { "name": "yes", "components": [
                { "type": "UiRect", "_sizeDelta": [200, 80] }, { "type": "Image" },
                { "type": "DiaryInteractive", "_isCorrect": true } ] } ] })";
    };
    std::filesystem::create_directories(folder / "prefabs/diary");
    std::ofstream(folder / "prefabs/diary/diary.json") << R"({ "name": "diary", "components": [
        { "type": "DiaryManager", "_diaryLayers": [ "window/notes", "window/questions" ], "_diaryUI": "window" } ],
        "children": [ { "name": "window", "active": false, "components": [ { "type": "UiRect" }, { "type": "Canvas", "_mode": "Screen", "_sortingOrder": 93 } ], "children": [
            { "name": "notes", "components": [ { "type": "DiaryLayer" } ] },
            { "name": "questions", "active": false, "components": [ { "type": "DiaryLayer", "_setName": "Conclusions",
                "_diaryPages": [ "who_page", "why_page" ], "_setObjects": {
                    "who": { "setObject": "who_page/who" }, "why": { "setObject": "why_page/why", "setPage": 1 } } } ],
              "children": [ )" << question("who") << ", "
                                                       << question("why") << " ] } ] } ] }";
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        game.HearOut();
        DialogueManager::Instance->StartDialogue("lantern");
        game.Until("they talk", DialogueManager::IsDialogueActive);
        for (const char* question : {"who", "why"}) DiaryManager::Instance->AddNote(DiaryName::Conclusions, question);
        game.Frames(2).Restart().Wait(1).HearOut();
        for (const std::string question : {"who", "why"}) {
            game.Until(
                question + " is asked", [&] { return game.IsShown(question); }, 10);
            game.Wait(1).Press(question + "_page/yes").Wait(0.5f).HearOut();
            game.Press("buttons/notebook").Wait(1).HearOut();
        }
        EXPECT_FALSE(DiaryManager::Instance->IsOpen());
    }
    std::filesystem::remove_all(folder);
}

// Two pages, both left on, and neither tabs nor the sheets that were once planned.
TEST(SmallDiary, KeepsWhatIsWritten) {
    const auto folder = OwnFolder("small_diary");
    std::filesystem::create_directories(folder / "prefabs/diary");
    std::ofstream(folder / "prefabs/diary/diary.json") << R"({ "name": "diary", "components": [
        { "type": "DiaryManager", "_diaryLayers": [ "window/notes", "window/names", "window/planned" ], "_diaryUI": "window",
          "_diaryOpenSound": "sound/paper_opens", "_diaryClosedSound": "sound/paper_closes",
          "_initialBbt": "bbt_default_wrong_drop" } ],
        "children": [ { "name": "window", "active": false, "children": [
            { "name": "notes", "children": [ { "name": "socks" } ], "components": [
                { "type": "DiaryLayer", "_setObjects": { "socks": { "setObject": "socks" } } } ] },
            { "name": "names", "children": [ { "name": "odile" } ], "components": [
                { "type": "DiaryLayer", "_setName": "Mike", "_setObjects": { "odile": { "setObject": "odile" } } } ] }
        ] } ] })";
    Play game("rm_quay", Play::Player::Experienced, folder);
    EXPECT_TRUE(game.Warned("nothing lies at 'window/planned'"));
    const auto bound = game.Get<Button>("buttons/notebook").OnClick.Listen([] {
        DiaryManager::Instance->DiaryUIState();  // as a scene may do, too
    });
    DiaryManager::Instance->AddNote(DiaryName::Janet, "socks");
    DiaryManager::Instance->AddNote(DiaryName::Conclusions, "socks");
    game.Wait(1).Press("buttons/notebook").Wait(1);
    EXPECT_TRUE(game.Warned("has no tab Conclusions"));
    EXPECT_TRUE(game.IsShown("notes/socks"));
    DiaryManager::Instance->AddNote(DiaryName::Mike, "odile");
    game.Press("buttons/notebook").Wait(1).Press("buttons/notebook").Wait(1);
    EXPECT_TRUE(game.IsShown("names/odile"));
    game.Restart().Press("buttons/notebook").Wait(1);
    EXPECT_TRUE(game.IsShown("notes/socks"));
    EXPECT_FALSE(game.IsShown("names")) << "one lies open at a time";
    std::filesystem::remove_all(folder);
}
