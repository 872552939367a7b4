#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/content/scenes.h"
#include "engine/content/strings.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "guide/guide_book.h"
#include "scenes/map/map_manager.h"
#include "tests/driver/play.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using StrategyGuide::Chapter, StrategyGuide::GuideBook, StrategyGuide::Thought;

namespace {

std::string HeadLine(const Play& game) { return game.Get<Text>("page/headline").GetText(); }
std::string PageNumber(const Play& game) { return game.Get<Text>("page/number").GetText(); }

void OpenFromOptions(Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/guide").Wait(0.6f); }

}  // namespace

TEST(Guide, HasAPageForEveryPlaceAndAThoughtForEveryThing) {
    const Play game("rm_quay");
    const std::vector<Chapter> chapters = GuideBook::Read();
    for (const int story : {0, 1})
        for (const std::string& place : MapManager::Instance->GetLocationsNameByLevel(story)) {
            if (!Scenes::Exists(place)) continue;
            const auto chapter = std::ranges::find(chapters, place, &Chapter::place);
            EXPECT_TRUE(chapter != chapters.end() && !chapter->pages.empty())
                << place << " has no page: content/Guide.json";
        }
    for (const Chapter& chapter : chapters)
        for (const Thought& thought : chapter.thoughts) {
            EXPECT_TRUE(Strings::Get().Has(chapter.table, thought.text))
                << "nothing helps with '" << thought.text << "' in " << chapter.place << ": strings/en/"
                << chapter.table;
            const bool isPicture = thought.picture.find('/') != std::string::npos;
            EXPECT_TRUE(!isPicture || Assets::Get().Exists(thought.picture)) << thought.picture;
        }
}

TEST(Guide, OpensWhereThePlayerIs) {
    Play game("rm_workshop");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
    EXPECT_EQ(HeadLine(game), "Odile’s workshop");
    game.Press("guide/book/next").Frames(2);
    EXPECT_EQ(HeadLine(game), "Glasshouse");
    game.Press("guide/book/close").Wait(0.2f);
    EXPECT_TRUE(TimeManager::Pause()) << "the options are still open";
    game.Press("panel/close").Wait(1);
    EXPECT_FALSE(TimeManager::Pause());
    game.Press("buttons/guide").Wait(0.6f);
    EXPECT_EQ(HeadLine(game), "Odile’s workshop");

    game.Restart("mg_tiles").Wait(2);
    OpenFromOptions(game);
    EXPECT_EQ(HeadLine(game), "Lamp room");
    game.Restart("rm_crooked_gallery").Wait(4).HearOut();
    OpenFromOptions(game);
    EXPECT_EQ(HeadLine(game), "Crooked Gallery");

    game.Restart("MainMenuPort").Wait(1);  // while it is open
    EXPECT_FALSE(TimeManager::Pause());
    if (game.IsShown("film")) game.Press("film").Wait(1);
    game.Press("create/box/name").Type("Ines").Wait(0.2f).Press("create/box/ok").Wait(0.6f);
    game.Press("corners/guide").Wait(0.6f);
    EXPECT_TRUE(game.IsShown("guide/book/contents")) << "nothing has been played yet";
    SaverAdapter::SetString(PlayerInfo::Instance->CurrentSceneKey(), "rm_glasshouse", LevelMode::standart);
    game.Press("guide/book/close").Wait(0.2f).Press("corners/guide").Wait(0.6f);
    EXPECT_EQ(HeadLine(game), "Glasshouse") << "where the story will go on";
    game.Press("guide/book/close").Wait(0.2f);
    EXPECT_FALSE(TimeManager::Pause());
}

TEST(Guide, TurnsItsPagesRoundAndRound) {
    Play game("rm_quay");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
    game.Press("page/to_contents").Wait(0.2f);
    EXPECT_TRUE(game.IsShown("guide/book/contents"));
    game.Press("guide/book/next").Frames(2);
    EXPECT_EQ(PageNumber(game), "2");
    game.Press("guide/book/previous").Frames(2).Press("guide/book/previous").Frames(2);
    EXPECT_EQ(HeadLine(game), "Marit’s room") << "the last page";
    game.Press("guide/book/next").Frames(2);
    EXPECT_TRUE(game.IsShown("guide/book/contents"));
}

TEST(Guide, ShowsAPictureLargeWhileTheGameStandsStill) {
    Play game("rm_quay");
    game.Wait(4).HearOut();
    OpenFromOptions(game);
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
