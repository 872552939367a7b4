#include "core/localization.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "interface/video_controller.h"
#include "interface/video_data.h"
#include "museum/exhibit.h"
#include "museum/remark.h"
#include "scenes/actions/action_list.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/zz_controller.h"
#include "story/comics_controller.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"
#include "tests/driver/scenes_with.h"
#include "tests/interface/readable.h"
#include "tests/interface/screen_shapes.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <map>

// Whatever both stories say and show lies whole on the screen, whichever shape that has: every remark, close-up, talk,
// tale and film. What there is, the content tells.

namespace {

constexpr ScreenShape Shapes[] = {Desktop, Tablet, Phone};

void ExpectWholeOnEveryShape(Play& game, const SceneObject& shown) {
    for (const ScreenShape& shape : Shapes) {
        SCOPED_TRACE(shape.name);
        Turn(game, shape);
        ExpectWhole(shown);
    }
}

std::vector<std::string> NamesIn(const std::string& folder) {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / folder))
        if (file.is_directory() || file.path().extension() == ".json") names.push_back(file.path().stem());
    std::ranges::sort(names);
    return names;
}

// With all buttons that a player has late in the story, and by finger: then what is said is larger.
class InPlace : public testing::TestWithParam<std::string> {
protected:
    InPlace() : game(GetParam()) {
        game.Wait(1).HearOut();
        for (const char* button : {"buttons/characterInfoButton", "buttons/notebook", "beside_panel/companion"})
            game.Find(button).SetActive(true);
        game.Touch({0, 380});
        InterfaceController::HideBbt();  // the place may have answered
        game.Wait(0.6f);
    }
    Play game;
};

struct Line {
    std::string key, table, face;
    Ref<SceneObject> about;
};

class EveryPlace : public InPlace {
protected:
    void SayAll(const std::vector<Line>& lines) {
        for (const ScreenShape& shape : Shapes) {
            SCOPED_TRACE(shape.name);
            Turn(game, shape);
            for (const Line& line : lines) Say(line);
        }
    }
    void Say(const Line& line) {
        SCOPED_TRACE(line.key + " of " + line.about->Path());
        BbtController& bubble = *InterfaceController::Bbt();
        bubble.ShowBbt(line.key, line.table, false, {}, line.face, line.about);
        game.Frames(3, 0.15f);
        EXPECT_TRUE(bubble.IsToBeRead());
        ExpectWhole(bubble.Object());
        bubble.Object().SetActive(false);
    }
};

std::vector<std::string> PlacesOfBothStories() {
    std::vector<std::string> places = NamesIn("scenes");
    std::erase_if(places, [](const std::string& scene) {
        const std::string text = files::Read(Folders::Content() / ("scenes/" + scene + ".json")).value();
        return !scene.starts_with("rm_") || text.find("LocationController") == text.npos;
    });
    return places;
}

}  // namespace

TEST_P(EveryPlace, SaysAndShowsNothingThatIsCut) {
    using Holder = const Component*;  // a letter, a close-up, or the place itself
    std::map<Holder, std::vector<Line>> lines;
    std::map<Holder, std::vector<BigUniversalNoteController*>> letters;
    const auto isOfPlace = [](const Component* part) { return !World::Get().IsKept(part->Object()); };
    const auto closeUpOf = [](const Component* part) {
        return part->Object().GetInParents<ZoneControllerBase>(Search::WithInactive);
    };
    for (auto* letter : World::Get().FindAll<BigUniversalNoteController>(Search::WithInactive))
        if (isOfPlace(letter)) letters[closeUpOf(letter)].push_back(letter);
    for (ActionList* event : World::Get().FindAll<ActionList>(Search::WithInactive)) {
        const auto* letter = event->Object().GetInParents<BigUniversalNoteController>(Search::WithInactive);
        for (const ActionStep& step : event->ActionSteps())
            if (step.Steptype == STEPTYPE::SHOWBBT && isOfPlace(event))
                lines[letter ? Holder(letter) : closeUpOf(event)].push_back(
                    {step.String1, "", step.String2, step.Obj ? step.Obj : Ref<SceneObject>(event->Object())});
    }
    for (Remark* remark : World::Get().FindAll<Remark>(Search::WithInactive))
        lines[closeUpOf(remark)].push_back({remark->Object().Name(), "", "", remark->Object()});
    for (Exhibit* exhibit : World::Get().FindAll<Exhibit>(Search::WithInactive)) {
        const std::string game = exhibit->Object().Name().substr(sizeof "gmg_" - 1);
        lines[closeUpOf(exhibit)].push_back({"awake", "games/" + game, "", exhibit->Object()});
    }
    const auto lookAt = [&](Holder holder) {
        SayAll(lines[holder]);
        for (BigUniversalNoteController* letter : letters[holder]) {
            SCOPED_TRACE(letter->Object().Path());
            letter->ChangeBigNoteState(true);
            game.Wait(0.7f);
            ExpectWholeOnEveryShape(game, letter->Object());
            SayAll(lines[letter]);
            letter->CloseNote();
            game.Wait(0.7f);
        }
    };
    lookAt(nullptr);
    for (ZZController* closeUp : World::Get().FindAll<ZZController>(Search::WithInactive)) {
        if (!isOfPlace(closeUp)) continue;
        SCOPED_TRACE(closeUp->Object().Path());
        closeUp->OpenZone();
        game.Wait(0.7f);
        ExpectWholeOnEveryShape(game, closeUp->Object());
        lookAt(closeUp);
        closeUp->CloseZone();
        game.Wait(0.7f);
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryPlace, testing::ValuesIn(PlacesOfBothStories()),
                         [](const auto& info) { return info.param; });

class EveryCutscene : public InPlace {};

TEST_P(EveryCutscene, CutsNoLine) {
    for (CutsceneController* tale : World::Get().FindAll<CutsceneController>(Search::WithInactive)) {
        SCOPED_TRACE(tale->Object().Path());
        for (const ScreenShape& shape : Shapes) {
            SCOPED_TRACE(shape.name);
            Turn(game, shape);
            tale->Show({});
            for (int looks = 0; CutsceneController::IsAnyShown() && looks < 60; ++looks) {
                game.Frames(5, 0.1f);
                ExpectWhole(tale->Object());
            }
        }
    }
    game.Warned("Animator gameobject is inactive");  // what they move comes with the story
}

INSTANTIATE_TEST_SUITE_P(, EveryCutscene, testing::ValuesIn(ScenesWith("story/cutscene")),
                         [](const auto& info) { return info.param; });

// Whoever is new hears what is said on arrival, too.
class EveryTalk : public testing::TestWithParam<std::string> {
protected:
    void Listen() {
        const SceneObject& paper = game.Find("talk_panel");
        for (int lines = 0; DialogueManager::IsDialogueActive() && lines < 40; ++lines) {
            for (Vec3 place; place != paper.Position(); game.Frames(2))
                place = paper.Position();  // it makes way for hands
            ExpectWholeOnEveryShape(game, game.Find("talk_view"));
            game.TalkOn().Wait(1);
        }
        game.HearOut().Wait(1);
    }
    Play game{GetParam(), Play::Player::New};
};

TEST_P(EveryTalk, CutsNobody) {
    InterfaceController::Tutorials()->SkipAll();
    game.Wait(5);
    Listen();
    for (const std::string& talk : NamesIn("dialogues/" + GetParam())) {
        if (DialogueManager::Instance->IsDialogueCompleted(talk, GetParam())) continue;
        SCOPED_TRACE(talk);
        const std::string text = *files::Read(Folders::Content() / ("dialogues/" + GetParam() + "/" + talk + ".json"));
        for (const std::string& item : NamesIn("items"))
            if (text.find("\"takes\": \"items/" + item + "\"") != text.npos) Give(game, item);
        DialogueManager::Instance->StartDialogue(talk);
        game.Until("they talk", [] { return DialogueManager::IsDialogueActive(); }).Wait(2);
        Listen();
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryTalk, testing::ValuesIn(NamesIn("dialogues")),
                         [](const auto& info) { return info.param; });

TEST(EveryComic, LiesWholeOnTheScreen) {
    Play game("rm_harbour_office");  // where one of them leaves its mark
    for (const std::string& name : NamesIn("prefabs/story")) {
        const SceneObject& pattern = *Prefabs::Get().Find("story/" + name);
        if (!pattern.Get<Canvas>() || !pattern.GetInChildren<ComicsController>(Search::WithInactive)) continue;
        for (const ScreenShape& shape : Shapes) {
            SCOPED_TRACE(name + std::string(" on a ") + shape.name);
            Turn(game, shape);
            SceneObject& page = Instantiate(pattern, game.Find("layers").GetScene());
            page.SetActive(true);
            auto& comic = *page.GetInChildren<ComicsController>(Search::WithInactive);
            for (game.Wait(1.8f); comic.Object().IsActiveInHierarchy(); game.Wait(1.2f)) {
                ExpectWhole(page);
                comic.OnPointerClick({});
            }
            World::Get().Destroy(page);
        }
    }
}

TEST(EveryTip, LiesWholeOnTheScreen) {
    Play game("rm_quay");
    game.Touch({0, 380});
    TutorialCanvas& tips = *InterfaceController::Tutorials();
    for (const auto& pattern : tips.Container().Data()) {
        SCOPED_TRACE(pattern->Name());
        SceneObject& tip = Instantiate(*pattern, &tips.Object());
        tip.Need<TutorialController>().SetEnabled(false);  // it would go at once: what it explains isn't there
        CanvasGroup::Of(tip).SetAlpha(1);
        game.Frames(2);
        ExpectWholeOnEveryShape(game, tip);
        World::Get().Destroy(tip);
        game.Frames(2);
    }
}

class EveryFilm : public testing::TestWithParam<std::string> {};

TEST_P(EveryFilm, HasItsLinesOnThePicture) {
    Play game("rm_quay");
    const auto film = Assets::Get().Load<VideoData>("video/" + GetParam());
    VideoController::Instance->PlayClipWithSubtitles(GetParam(), {});
    game.Until("it is shown", [] { return VideoController::Instance->IsPlaying(); });
    TimeManager::SetPause(true);  // one picture is enough
    game.Get<SubtitleDisplayer>("screen/subtitles").Clear();
    auto& text = game.Get<Text>("subtitles/text");
    text.SetColor({1, 1, 1, 1});
    for (const SubtitleData& line : film->Subtitles) {
        SCOPED_TRACE(line.StringKey);
        text.SetText(LocalizationController::GetLocalizedString("Voiceovers", line.StringKey));
        ExpectWholeOnEveryShape(game, game.Find("screen/subtitles"));
    }
}

INSTANTIATE_TEST_SUITE_P(, EveryFilm, testing::ValuesIn(NamesIn("video")), [](const auto& info) { return info.param; });
