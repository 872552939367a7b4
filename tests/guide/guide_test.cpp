#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "guide/guide_book.h"
#include "guide/strategy_guide_controller.h"
#include "scenes/map/map_manager.h"
#include "tests/driver/play.h"
#include "tests/frontend/newcomer.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using StrategyGuide::BookChapter, StrategyGuide::GuideBook, StrategyGuide::Thought;

namespace {

std::string HeadLine(const Play& game) { return game.Get<Text>("page/headline").GetText(); }
std::string PageNumber(const Play& game) { return game.Get<Text>("page/number").GetText(); }

void OpenFromOptions(Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/guide").Wait(0.6f); }

}  // namespace

TEST(Guide, HasAPageForEveryPlaceAndAThoughtForEveryThing) {
    const Play game("rm_quay");
    const std::vector<BookChapter> chapters = GuideBook::Read();
    for (const int story : {0, 1})
        for (const std::string& place : MapManager::Instance->GetLocationsNameByLevel(story)) {
            if (!Scenes::Exists(place)) continue;
            const auto chapter = std::ranges::find(chapters, place, &BookChapter::place);
            EXPECT_TRUE(chapter != chapters.end() && !chapter->pages.empty())
                << place << " has no page: content/Guide.json";
        }
    for (const BookChapter& chapter : chapters)
        for (const Thought& thought : chapter.thoughts) {
            EXPECT_TRUE(Strings::Get().Has(chapter.table, thought.text))
                << "nothing helps with '" << thought.text << "' in " << chapter.place << ": strings/en/"
                << chapter.table;
            const bool isPicture = thought.picture.find('/') != std::string::npos;
            EXPECT_TRUE(!isPicture || Assets::Get().Exists(thought.picture)) << thought.picture;
        }
}

TEST(Guide, LeadsToWhereThePlayerIs) {
    Play game("rm_workshop");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
    EXPECT_TRUE(game.IsShown("guide/book/contents")) << "it was never read";
    game.Press("book/here").Frames(2);
    EXPECT_EQ(HeadLine(game), "Odile’s workshop");
    game.Press("guide/book/next").Frames(2);
    EXPECT_EQ(HeadLine(game), "Glasshouse");
    game.Press("guide/book/close").Wait(0.2f);
    EXPECT_TRUE(TimeManager::Pause()) << "the options are still open";
    game.Press("panel/close").Wait(1);
    EXPECT_FALSE(TimeManager::Pause());
    game.Press("buttons/guide").Wait(0.6f);
    EXPECT_EQ(HeadLine(game), "Glasshouse") << "where it was closed";

    game.Restart("mg_tiles").Wait(2);
    OpenFromOptions(game);
    EXPECT_EQ(HeadLine(game), "Lamp room") << "whoever is stuck in a game needn't look for it";
    game.Press("guide/book/next").Frames(2).Press("book/here").Frames(2);
    EXPECT_EQ(HeadLine(game), "Lamp room");
    game.Restart("rm_crooked_gallery").Wait(4).HearOut();
    OpenFromOptions(game);
    game.Press("book/here").Frames(2);
    EXPECT_EQ(HeadLine(game), "Crooked Gallery");

    game.Restart("MainMenuPort").Wait(1);  // while it is open
    EXPECT_FALSE(TimeManager::Pause());
    SkipTheIntro(game);
    game.Press("create/box/name").Type("Ines").Wait(0.2f).Press("create/box/ok").Wait(0.6f);
    game.Press("corners/guide").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("guide/book/contents")) << "another player has read nothing yet";
    game.Press("book/here").Frames(2);
    EXPECT_TRUE(game.IsShown("guide/book/contents")) << "nothing has been played yet";
    SaverAdapter::SetString(PlayerInfo::Instance->CurrentSceneKey(), "rm_glasshouse", LevelMode::standart);
    game.Press("book/here").Frames(2);
    EXPECT_EQ(HeadLine(game), "Glasshouse") << "where the story will go on";
    game.Press("guide/book/close").Wait(0.2f);
    EXPECT_FALSE(TimeManager::Pause());
}

TEST(Guide, TurnsItsPagesRoundAndRound) {
    Play game("rm_quay");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
    game.Press("book/here").Frames(2);
    game.Press("page/to_contents").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("guide/book/contents"));
    game.Press("guide/book/next").Frames(2);
    EXPECT_EQ(PageNumber(game), "2");
    game.Press("guide/book/previous").Frames(2).Press("guide/book/previous").Frames(2);
    EXPECT_FALSE(game.IsShown("guide/book/contents")) << "the last page";
    game.Press("guide/book/next").Frames(2);
    EXPECT_TRUE(game.IsShown("guide/book/contents"));
}

TEST(Guide, ShowsAPictureLargeWhileTheGameStandsStill) {
    Play game("rm_quay");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
    game.Press("book/here").Frames(2);
    const SceneObject& large = game.Find("zoom/picture");
    game.Press("thoughts/thought_1").Wait(0.2f).Press(Vec2{0, 0}).Wait(0.5f);
    EXPECT_TRUE(large.IsActive()) << "a press while it comes doesn't send it away";
    game.Press(Vec2{0, 0}).Wait(0.6f);
    EXPECT_FALSE(large.IsActive());

    game.Press("thoughts/thought_2").Wait(0.6f).PressKey(Key::Escape).Wait(0.6f);
    EXPECT_FALSE(large.IsActive());
    EXPECT_EQ(game.Get<Image>("thought_2/picture").GetColor().a, 1);
    EXPECT_TRUE(game.IsShown("guide/book/page"));
    game.PressKey(Key::Escape).Wait(0.1f);
    EXPECT_FALSE(game.IsShown("guide/book/page"));
}

TEST_F(AuthoredPlace, ALargePictureGoesWhenItIsPressed) {
    AddAll(
        R"([ { "name": "small", "components": [ { "type": "UiRect" }, { "type": "Image", "_sprite": "art/items/shell" },
                  { "type": "StrategyGuide::ImageController", "_setImage": ".", "_setBigImage": "/large" } ] },
                { "name": "shade", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" } ] },
                { "name": "large", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" },
                  { "type": "StrategyGuide::BigImage", "_setImage": ".", "_backImage": "/shade" } ] } ])");
    Wake();
    for (const char* pressed : {"small", "large"}) {
        Pointer::Send(Find(pressed), &IPointerDown::OnPointerDown, {});
        Wait(0.7f);
        EXPECT_EQ(Find("large").IsActive(), pressed == std::string("small"));
    }
}

// Another book, each page of which is an object. Its last chapter is still empty.
TEST_F(AuthoredPlace, AGuideOfObjectsOpensWhereItWasClosed) {
    const auto named = [](const std::string& name, const std::string& components, const std::string& children = "") {
        const bool isButton = components.find("Button") != components.npos;
        return R"({ "name": ")" + name + R"(", "active": )" + (isButton ? "true" : "false") + R"(, "components": [ )" +
               components + R"( ], "children": [ )" + children + " ] }";
    };
    const auto page = [&](const std::string& name) {
        return named(name, R"({ "type": "StrategyGuide::Page", "_setChapter": ".." })");
    };
    const std::string button = R"({ "type": "UiRect" }, { "type": "EmptyGraphic" }, { "type": "Button" })";
    Add(named("book",
              R"({ "type": "StrategyGuide::StrategyGuideController", "_startPanel": "contents", "_nextPage": "next",
                   "_previousPage": "previous", "_setHeadLines": [ "line_1", "line_2", "line_3" ], "_setChapters": [ "a", "b", "c" ] })",
              named("contents", "") + "," + named("next", button) + "," + named("previous", button) + "," +
                  named("line_1", button) + "," + named("line_2", button) + "," + named("line_3", button) + "," +
                  named("a", R"({ "type": "StrategyGuide::Chapter", "_pages": [ "a_1", "a_2" ] })",
                        page("a_1") + "," + page("a_2")) +
                  "," + named("b", R"({ "type": "StrategyGuide::Chapter", "_pages": [ "b_1" ] })", page("b_1")) + "," +
                  named("c", R"({ "type": "StrategyGuide::Chapter" })")));
    Wake();
    const Report::Capture reports;
    auto& guide = Get<StrategyGuide::StrategyGuideController>("book");
    guide.Initialize();
    const auto open = [&] {
        std::string names;
        for (const char* name : {"contents", "a", "a_1", "a_2", "b", "b_1"})
            if (Find(name).IsActive()) names += std::string(names.empty() ? "" : " ") + name;
        return names;
    };
    guide.Open();
    EXPECT_EQ(open(), "contents");
    Get<Button>("line_2").Click();
    EXPECT_EQ(open(), "b b_1");
    Get<Button>("previous").Click();
    EXPECT_EQ(open(), "a a_2");
    Get<Button>("line_3").Click();
    EXPECT_TRUE(reports.Has("but there are no pages!"));
    guide.Close();
    guide.Open();
    EXPECT_EQ(open(), "a a_2");
    PlayerInfo::Instance->LoadPlayer(1);
    guide.Close();
    guide.Open();
    EXPECT_EQ(open(), "contents") << "another player";
    guide.Close();
}
