#include "frontend/menu/more_games.h"
#include "core/editions.h"
#include "core/scene_transition.h"
#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/ui/button.h"
#include "tests/driver/play.h"
#include "tests/engine/author.h"
#include "tests/frontend/newcomer.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

#include <fstream>

TEST(MoreGames, GoByThemselvesWhereThereAreNone) {
    Play game("BonusRoom");
    const auto edition = Assets::Get().Load<EditionConfig>("EditionConfig");
    for (const bool isEnabled : {false, true}) {
        Author(*edition, "_isMoreGamesWindowEnabled", isEnabled);
        SceneTransition::SwitchToScene("MainMenuPort");
        game.ComeTo("MainMenuPort").Wait(1);
        SkipTheIntro(game);
        const std::vector<MoreGamesController*> screens = World::Get().FindAll<MoreGamesController>();
        EXPECT_EQ(screens.size(), isEnabled ? 1u : 0u);
        EXPECT_TRUE(!isEnabled || !game.IsShown("more_games/open")) << "there is no link yet";
        SceneTransition::SwitchToScene("BonusRoom");
        game.ComeTo("BonusRoom").Wait(1);
    }
}

TEST(MoreGames, OnlyLeadToTheWeb) {
    for (const char* good : {"https://saltmere.example/tide", "http://saltmere.example"})
        EXPECT_TRUE(MoreGamesObjectController::IsURLCorrect(good)) << good;
    for (const char* bad :
         {"", "ftp://saltmere.example", "saltmere.example", "/tide", "https://", "https:///tide", "x y"})
        EXPECT_FALSE(MoreGamesObjectController::IsURLCorrect(bad)) << bad;
}

// Two games, of which only the first one has a page on the web.
TEST_F(AuthoredPlace, MoreGamesAreLeafedThroughByArrows) {
    struct Opened : ports::Links {
        explicit Opened(std::vector<std::string>& links) : links(links) {}
        bool Open(const std::string& address) override {
            links.push_back(address);
            return true;
        }
        std::vector<std::string>& links;
    };
    std::vector<std::string> links;
    Ports::Get().links = std::make_unique<Opened>(links);
    const std::filesystem::path folder = OwnFolder("more_games");
    std::filesystem::create_directories(folder / "strings/en");
    Author(*Assets::Get().Load<EditionConfig>("EditionConfig"), "_isMoreGamesWindowEnabled", true);
    std::ofstream(folder / "strings/en/Pages.json") << R"({ "tide": "https://saltmere.example /tide" })";
    Assets::Get().AddRoot(folder);
    const Report::Capture reports;

    const std::string page = R"({ "table": "Pages", "entry": "tide" })";
    const auto game = [](const std::string& name, const std::string& fields) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "MoreGamesObjectController" )" + fields +
               " } ] }";
    };
    const std::string button =
        R"("components": [ { "type": "UiRect" }, { "type": "EmptyGraphic" }, { "type": "Button" } ] })";
    Add(R"({ "name": "more", "components": [ { "type": "MoreGamesWithArrowsController", "_objectsTransforms": [ "tide", "fog" ],
        "_leftArrowButton": "left", "_rightArrowButton": "right", "_playButton": "play", "_sideObjectsOffsets": 300 } ], "children": [)" +
        game("tide", R"(, "_seEditionURLWindows": )" + page + R"(, "_seEditionURLMac": )" + page +
                         R"(, "_ceEditionURLWindows": )" + page + R"(, "_ceEditionURLMac": )" + page) +
        "," + game("fog", "") + R"(, { "name": "left", )" + button + R"(, { "name": "right", )" + button +
        R"(, { "name": "play", )" + button + "] }");
    Wake();
    Wait(0.1f);
    EXPECT_EQ(reports.Count("is incorrect link!"), 4) << "all of the second game's";
    EXPECT_FALSE(Get<Button>("right").IsInteractable());
    Get<Button>("play").Click();
    EXPECT_EQ(links, std::vector<std::string>{"https://saltmere.example/tide"});

    Get<Button>("left").Click();
    Wait(MoreGamesController::ANIM_DURATION + 0.2f);
    EXPECT_FALSE(Get<Button>("left").IsInteractable());
    EXPECT_FALSE(Find("play").IsActive()) << "it has no page";
    EXPECT_NEAR(Find("fog").LocalPosition().x, 0, 0.1f);
    EXPECT_NEAR(std::abs(Find("tide").LocalPosition().x), 300, 0.1f);
    EXPECT_FLOAT_EQ(Find("tide").LocalScale().x, MoreGamesWithArrowsController::SCALE);
    std::filesystem::remove_all(folder);
}
