#include "core/game_services.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "engine/ports/ports.h"
#include "engine/reflection/json.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "frontend/chapter_markers.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "news/cp_controller.h"
#include "news/promo_page.h"
#include "services/firebase_remote_config_initializer.h"
#include "story/dialogue_manager.h"
#include "tests/driver/play.h"
#include "tests/interface/readable.h"
#include "tests/news/web_server.h"

#include <SDL_image.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Opened : ports::Links {
    explicit Opened(std::vector<std::string>& links) : links(links) {}
    bool Open(const std::string& address) override {
        links.push_back(address);
        return true;
    }
    std::vector<std::string>& links;
};

const std::string Page = R"({ "name": "page", "components": [
    { "type": "UiRect", "_sizeDelta": [900, 500] },
    { "type": "TemplatePatternView", "_images": { "locations_main_image": "picture" },
      "_textFields": { "head_text": "headline" }, "_urlButtons": { "more_url": "more" } } ], "children": [
    { "name": "headline", "at": [0, 200], "components": [ { "type": "UiRect", "_sizeDelta": [800, 60] }, { "type": "Text" } ] },
    { "name": "picture", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },
    { "name": "more", "at": [0, -200], "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" } ] }
] })";

std::string PictureOf(int side) { return Texture(side, side).ToPng(); }

// A game whose news come from a server of the test's own.
class News : public testing::Test {
protected:
    News() { Ports::Get().links = std::make_unique<Opened>(links); }

    void Serve(const std::string& placement, const std::string& link = "https://saltmere.example/") {
        server.Serve("android/game/manifest.json",
                     R"({ "ads": { "one": { "placement": ")" + placement +
                         R"(", "template": "page", "name": "tide_clock_museum", "additional_data": {
                             "head_text": { "en": [ "A new room" ] }, "more_url": [ ")" +
                         link + R"(" ], "locations_main_image": [ ")" + server.Address() + R"(picture.png" ] } } } })");
        server.Serve("templates/android/page.json", Page);
        server.Serve("picture.png", PictureOf(8));
    }
    void Begin() {
        Loader().SetServer(server.Address(), "game", {.seconds = 0.2f, .bytes = 100'000, .scheme = "http"});
        GameServices::Construct();
        game.Wait(1);
    }
    void StartForTheFirstTime() {
        game.Restart("first_scene");
        Loader().SetServer(server.Address(), "game", {.seconds = 0.2f, .scheme = "http"});
        game.Wait(0.5f).Press("consent/box/accept");
        const SceneObject& story = game.Find("logos/story");
        game.Until("the story begins", [&] { return story.IsActiveInHierarchy() && story.FindChild("page"); });
        game.Wait(0.6f).Press("story/skip");
    }
    void AwaitMenu() {
        game.Until(
            "the menu opens", [] { return SceneTransition::CurrentSceneName() == "MainMenuPort"; }, 6);
    }
    static CPBundleLoader& Loader() { return *CPController::Instance->Object().Get<CPBundleLoader>(); }
    // A page of its own, with these fields.
    void ServePage(const std::string& page, const std::string& data) {
        Serve("after_outro_std");
        server.Serve("android/game/manifest.json",
                     R"([ { "placement": "after_outro_std", "template": "page", "additional_data": )" + data + " } ]");
        server.Serve("templates/android/page.json", page);
    }
    std::string Picture() const { return "\"" + server.Address() + "picture.png\""; }
    static bool Show(const std::string& placement) { return CPController::Instance->TryShowPromo(placement); }

    WebServer server;
    Play game{"rm_quay"};
    std::vector<std::string> links;
};

}  // namespace

TEST_F(News, ComeFromAServerAndOpenALink) {
    Serve("after_outro_std");
    game.Wait(1);
    EXPECT_EQ(server.Asked(), 0) << "the player hasn't agreed yet";
    Begin();
    EXPECT_FALSE(Show("after_outro_ext"));
    ASSERT_TRUE(Show("after_outro_std"));
    game.Wait(0.5f);
    EXPECT_EQ(game.Get<Text>("content/page/headline").GetText(), "A new room\n");
    EXPECT_EQ(game.Get<Image>("content/page/picture").GetSprite()->texture->Width(), 8);
    game.Press("content/page/more");
    EXPECT_THAT(links, ElementsAre("https://saltmere.example/"));
    game.Press("window/leave").Wait(0.2f);
    EXPECT_FALSE(CPController::Instance->IsShowing());
}

// An author may mark the end within the last talk, or while the last line is up.
TEST_F(News, OfAnEndWaitForTheLastWord) {
    for (void (*speak)() : {+[] { DialogueManager::Instance->StartDialogue("lantern"); },
                            +[] { InterfaceController::ShowBbtRequest("bbt_default_wrong_drop"); }}) {
        Serve("after_outro_std");
        game.Restart();
        Begin();
        speak();
        game.Wait(1.5f);
        World::Get().Create("the_end").AddComponent<SendEventEndGame>();
        game.Wait(1);
        EXPECT_FALSE(CPController::Instance->IsShowing());
        game.HearOut().Until("the news are there", [] { return CPController::Instance->IsShowing(); });
        game.Wait(0.5f).Press("window/leave").ComeTo("rm_credits");
    }
}

// It may have been earned by the last thing to do.
TEST_F(News, AreReadBeforeAnAwardIsTold) {
    Serve("after_outro_std");
    Begin();
    ASSERT_TRUE(Show("after_outro_std"));
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    game.Wait(2);
    EXPECT_FALSE(game.IsShown("find_messages/message_1"));
    game.Press("window/leave").Until("it is told", [&] { return game.IsShown("find_messages/message_1"); });
}

TEST_F(News, OpenNothingButTheWeb) {
    for (const std::string link : {"file:///etc/passwd", "mailto:a@b.example", "rm -rf /", "httpsx://a.example"}) {
        Serve("after_outro_std", link);
        game.Restart();
        Ports::Get().links = std::make_unique<Opened>(links);
        Begin();
        ASSERT_TRUE(Show("after_outro_std"));
        game.Wait(0.5f).Press("content/page/more");
    }
    EXPECT_THAT(links, IsEmpty());
    EXPECT_TRUE(game.Warned("a link that isn't opened"));
}

// Whatever the server does, nothing is shown, nothing breaks and nobody waits.
TEST_F(News, StayAwayIfAnythingIsWrong) {
    using Spoil = std::function<void()>;
    const std::string list = "android/game/manifest.json", page = "templates/android/page.json";
    const std::map<std::string, Spoil> faults = {
        {"a list without end", [&] { server.ServeEndless(list); }},
        {"a silent server", [&] { server.ServeNever(list); }},
        {"half a list", [&] { server.ServeCutOff(list); }},
        {"a list that is none", [&] { server.Serve(list, "<html>"); }},
        {"a list of nonsense", [&] { server.Serve(list, R"({ "ads": [ 1, [], { "placement": 3 }, null ] })"); }},
        {"a page that is none", [&] { server.Serve(page, PictureOf(8)); }},
        {"a page without end", [&] { server.ServeEndless(page); }},
        {"half a picture", [&] { server.Serve("picture.png", PictureOf(64).substr(0, 60)); }},
        {"a picture of another kind", [&] { server.Serve("picture.png", "GIF89a, or so it says to everybody"); }},
        {"a huge picture", [&] { server.Serve("picture.png", PictureOf(4096)); }},
    };
    for (const auto& [name, spoil] : faults) {
        Serve("after_outro_std");
        spoil();
        game.Restart();
        Begin();
        EXPECT_FALSE(Show("after_outro_std")) << name;
    }
    for (const char* told : {"errors during parsing of Manifest.json", "of the news can't be used", "can't be read"})
        EXPECT_TRUE(game.Warned(told));
}

TEST_F(News, ComeOnceTheServerIsBack) {
    Begin();
    EXPECT_FALSE(Show("after_outro_std"));
    Serve("after_outro_std");
    game.Wait(CPController::RETRY_AFTER_FAIL_DELAY);
    EXPECT_TRUE(Show("after_outro_std"));
}

TEST_F(News, WithoutAServerComeFromTheGameItself) {
    GameServices::Construct();
    game.Wait(1);
    World::Get().Create("the_end").AddComponent<SendEventFinishBG>();
    game.Wait(0.6f).Screenshot("news").Screenshot("news_wide", 1600, 720);
    ExpectReadable(game.Find("page/window"));
    game.PressKey(Key::Escape);
    game.ComeTo("rm_credits");
    EXPECT_EQ(server.Asked(), 0);
}

const std::string Carousel = R"({ "name": "page", "components": [
    { "type": "UiRect" }, { "type": "TemplateCarousel", "_featuringCarouselTemplateView": "row", "_gamebannersCarouselTemplateView": "games" } ], "children": [
    { "name": "row", "components": [ { "type": "UiRect", "_sizeDelta": [900, 200] }, { "type": "HorizontalLayout" }, { "type": "CarouselTemplateView", "_cell": "banner" } ], "children": [
        { "name": "banner", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" }, { "type": "CarouselCellView", "URLButton": "." } ] } ] },
    { "name": "games", "components": [ { "type": "UiRect" }, { "type": "CarouselTemplateView", "_cell": "game" } ], "children": [
        { "name": "game", "active": false, "components": [ { "type": "UiRect" }, { "type": "Image" }, { "type": "Button" }, { "type": "CarouselCellView", "URLButton": "." } ] } ] } ] })";

// A row without a first picture stays empty, whatever follows.
TEST_F(News, LeafThroughPicturesThatLeadToLinks) {
    const std::string three = "[ " + Picture() + "," + Picture() + "," + Picture() + " ]";
    ServePage(Carousel,
              R"({ "featuringbanners_url": [ "https://one.example", "https://one.example", "http://two.example" ],
                  "locations_featuringbanners_image": )" +
                  three + R"(,
                  "gamesbanners_url": [ "https://a.example", "https://b.example" ],
                  "locations_gamesbanners_image": [ "", )" +
                  Picture() + "] }");
    Begin();
    ASSERT_TRUE(Show("after_outro_std"));
    game.Wait(0.5f);
    const std::vector<SceneObject*> banners = game.Find("page/row").Children();
    ASSERT_EQ(banners.size(), 3u) << "the pattern and one for each link";
    EXPECT_EQ(game.Find("page/games").Children().size(), 1u);
    game.Press(*game.PlaceToPress(*banners[2])).Press(*game.PlaceToPress(*banners[1]));
    EXPECT_THAT(links, ElementsAre("http://two.example", "https://one.example"));
}

// However long a page wants to be looked at, and wherever it puts the button: it can be closed.
TEST_F(News, CanAlwaysBeClosed) {
    std::string page = Page;
    page.replace(page.find("\"_textFields\""), 0, R"("CloseButton": "more", "secondsToShowCloseButton": 3600, )");
    ServePage(page, "{}");
    files::Write(
        Ports::Get().DataFolder() / "remote_configuration.json",
        R"({ "after_outro_std_Prod": { "placement": "after_outro_std", "additional_data": { "head_text": { "en": [ "Today" ] } } },
                      "after_outro_std_Positions_Prod": { "CloseButton": { "position": { "x": 9000, "y": -9000 }, "size": { "x": 1, "y": 1 } } } })");
    FirebaseRemoteConfigInitializer::Initializer();
    Begin();
    ASSERT_TRUE(Show("after_outro_std"));
    game.Wait(1);
    EXPECT_EQ(game.Get<Text>("content/page/headline").GetText(), "Today\n") << "what the page says was changed today";
    EXPECT_FALSE(game.IsShown("content/page/more")) << "the window has a button of its own";
    EXPECT_FALSE(game.IsShown("window/leave"));
    game.Wait(ATemplateView::LatestCloseButton).Press("window/leave").Wait(0.2f);
    EXPECT_FALSE(CPController::Instance->IsShowing());
}

TEST_F(News, ShowPhotographsOfASensibleSize) {
    const auto photograph = [](int width) {
        const std::filesystem::path file = Ports::Get().DataFolder() / "photograph.jpg";
        SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, width, 8, 24, SDL_PIXELFORMAT_RGB24);
        IMG_SaveJPG(picture, file.c_str(), 80);
        SDL_FreeSurface(picture);
        return files::Read(file).value();
    };
    for (const int width : {16, 2100}) {
        Serve("after_outro_std");
        server.Serve("picture.png", photograph(width));
        game.Restart();
        Begin();
        EXPECT_EQ(Show("after_outro_std"), width == 16);
    }
    EXPECT_FALSE(game.Warned("can't be read")) << "it wasn't even unpacked";
}

TEST_F(News, OfTheStartAreReadBeforeTheMenuOpens) {
    Serve("start_game");
    StartForTheFirstTime();
    game.Until("there are news", [] { return CPController::Instance->IsShowing(); });
    game.Wait(3).Press("window/leave");
    AwaitMenu();
}

TEST_F(News, HoldUpNoStart) {
    server.ServeNever("android/game/manifest.json");
    StartForTheFirstTime();
    AwaitMenu();
    EXPECT_TRUE(game.Warned("Cross Promo Timeout"));
}

// A page may only hold what can be seen.
TEST(NewsPage, IsRefusedIfItCouldDoMore) {
    const auto isHarmless = [](const std::string& text) {
        std::string problem;
        const Json json = Json::Parse(text, problem);
        EXPECT_TRUE(problem.empty()) << text;
        return IsHarmlessPage(json, problem);
    };
    EXPECT_TRUE(isHarmless(Page));
    for (const char* bad : {
             R"({ "components": [ { "type": "Button", "OnClick": [ { "target": ".", "method": "SetActive" } ] } ] })",
             R"({ "components": [ { "type": "OnClickEvent", "_actionSteps": [] } ] })",
             R"({ "components": [ { "type": "UiRect" }, { "type": "PersonalDataWindow" } ] })",
             R"({ "prefab": "options/options" })",
             R"({ "children": [ { "children": [ { "overrides": {} } ] } ] })",
             R"({ "children": [ { "grid": [100, 100], "step": [1, 1] } ] })",
             R"({ "components": [ { "type": "CarouselCellView", "URLButton": "prefab:options/options" } ] })",
             R"({ "components": [ { "type": "TemplatePatternView", "_urlButtons": { "a_url": "../../close" } } ] })",
             R"({ "components": [ "Image", 3 ] })",
             R"({ "children": { "a": {} } })",
             R"([])",
         })
        EXPECT_FALSE(isHarmless(bad)) << bad;
    EXPECT_FALSE(
        isHarmless(R"({ "components": [ { "type": "Text", "_text": ")" + std::string(9000, 'a') + R"(" } ] })"));
    std::string deep = "{}";
    for (int i = 0; i < 20; ++i) deep = R"({ "children": [ )" + deep + " ] }";
    EXPECT_FALSE(isHarmless(deep));
}

TEST(NewsList, SaysAtWhichStartsSomethingIsShown) {
    std::vector<AdData> promos;
    ASSERT_TRUE(AdData::TryParseAdvertisementJson(R"({
        "a": { "placement": "always", "template": "t" },
        "b": { "placement": "later", "template": "t", "targets": [0] },
        "c": { "placement": "second", "template": "t", "targets": [0, 2] },
        "d": { "placement": "always", "template": "the first one counts" },
        "e": { "template": "without a moment" }, "f": { "placement": "x", "template": "t", "targets": "soon" } })",
                                                  promos));
    ASSERT_EQ(promos.size(), 3u);
    EXPECT_EQ(promos[0].Template, "t");
    const std::vector<std::vector<bool>> expected = {{true, true, true}, {false, true, true}, {false, true, false}};
    for (int i = 0; i < 3; ++i)
        for (int start = 1; start <= 3; ++start) EXPECT_EQ(promos[i].IsFor(start), expected[i][start - 1]);
    for (const auto& [name, part] :
         std::map<std::string, std::string>{{"a_b_c_d", "c"}, {"a_b_c", "c"}, {"a_b", "a_b"}})
        EXPECT_EQ(AdData{.CrossPromoName = name}.ShortName(), part);
}

TEST(NewsList, HasAMeasure) {
    std::string many = R"({ "placement": "endless", "template": "t", "additional_data": { "head_text": { "en": [ ")" +
                       std::string(9000, 'a') + "\" ] } } }";
    for (int i = 0; i < 500; ++i) many += R"(, { "template": "t", "placement": ")" + std::to_string(i) + "\" }";
    std::vector<AdData> promos;
    ASSERT_TRUE(AdData::TryParseAdvertisementJson("[" + many + "]", promos));
    EXPECT_EQ(promos.size(), 20u);
    EXPECT_EQ(promos[0].Placement, "0") << "nobody reads so much";
}
