#include "engine/ui/canvas_group.h"
#include "kits/places.h"
#include "kits/stages/stage_controller_base.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(Bookshelf, IsWonWhenAllSignsAreWhole) {
    MiniGame game("mg_bookshelf");
    const auto trade = [&](int first, int second) {
        game.Press("book_" + std::to_string(first)).Settle().Press("book_" + std::to_string(second)).Settle();
    };
    game.Point({-600, 300}).Screenshot("bookshelf_1_start");
    const std::string start = game.Saved();
    trade(3, 3);
    EXPECT_EQ(game.Saved(), start) << "pressed again, it is let go";

    for (const auto& [first, second] : {std::pair{7, 1}, {4, 2}, {9, 3}, {7, 4}, {10, 5}}) trade(first, second);
    game.Press("book_9").Settle().Screenshot("bookshelf_2_picked").Press("book_6").Wait(0.5f);
    game.Screenshot("bookshelf_3_trading").Settle().Restart();
    EXPECT_FALSE(game.IsWon());
    trade(10, 8);
    EXPECT_TRUE(game.IsWon());
    game.Wait(0.3f).Screenshot("bookshelf_4_won");
}

TEST(Bookshelf, KnowsWhatHelpsWithoutTouchingIt) {
    MiniGame game("mg_bookshelf");
    auto& stage = *World::Get().FindAll<AMgStageControllerBase>().front();
    for (int trades = 0; trades < 9 && !game.IsWon(); ++trades) {
        const std::vector<SceneObject*> hint = stage.GetHintObject();
        ASSERT_EQ(hint.size(), 2U);
        for (SceneObject* book : hint) game.Press(*game.PlaceToPress(*book)).Settle();
    }
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBookshelf, HoldsBooksOfSeveralParents) {
    const auto shelf = [](const std::string& book, const std::string& place, const std::string& lies) {
        return "{ " + lies + R"(, "children": [)" +
               Picture(book, {},
                       R"({ "type": "MG::BookShelf::SwapObject", "_add": "mark", "_rightPosition": )" + place +
                           R"(, "_currentPosition": )" + place + " }",
                       Thing("mark", {}, "")) +
               "] }";
    };
    SmallGame game(Stage(R"({ "type": "MG::BookShelf::BookShelfController", "_objects": ["low/thin", "high/thick"],
                              "_startObjectsIndexes": [1, 0] })",
                         shelf("thin", "0", R"("name": "low", "at": [-200, 0], "scale": 0.5)") + "," +
                             shelf("thick", "1", R"("name": "high", "at": [200, 50], "scale": 2, "angle": 90)")));
    const Vec2 low{-200, 0}, high{200, 50};
    EXPECT_LT((Vec2(game.Find("thin").Position()) - high).Length(), 0.1f);
    EXPECT_LT((Vec2(game.Find("thick").Position()) - low).Length(), 0.1f);
    game.Press("thin").Settle().Press("thick").Settle();
    EXPECT_LT((Vec2(game.Find("thin").Position()) - low).Length(), 0.1f);
    EXPECT_TRUE(game.IsWon());
}

// Nothing says of them that they are no raycast targets.
TEST(AnyBookshelf, MayHaveItsLightsInALayerAboveAll) {
    const std::string kind = R"({ "type": "MG::BookShelf::)";
    const std::string wide = R"({ "type": "UiRect", "_sizeDelta": [400, 200] }, { "type": "Image" })";
    const auto book = [&](const std::string& place) {
        return Picture("book_" + place, {place == "0" ? 0.f : 100.f, 0},
                       kind + R"(SwapObject", "_add": "/game/stage/marks/mark_)" + place + R"(", "_rightPosition": )" +
                           place + R"(, "_currentPosition": )" + place + " }");
    };
    SmallGame game(Stage(kind + R"(BookShelfController", "_objects": ["shelf/book_*"], "_startObjectsIndexes": [1, 0],
                           "_endTasks": [ { "type": "MgStageTaskFade", "_canvasGroup": "end", "_isVisible": true } ] })",
                         Thing("shelf", {}, "", book("0") + "," + book("1")) + "," +
                             Thing("marks", {}, "", Thing("mark_0", {}, wide) + "," + Thing("mark_1", {}, wide)) + "," +
                             Thing("end", {}, wide + R"(, { "type": "CanvasGroup", "_alpha": 0 })")));
    game.Press(Vec2{0, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("mark_1"));
    game.Press(Vec2{100, 0}).Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(AnyBookshelf, HasBooksAsFaintAsTheSceneHasThem) {
    const auto ghost = [](int place) {
        const std::string number = std::to_string(place);
        return Picture("ghost_" + number, {place * 100.f, 0},
                       R"({ "type": "CanvasGroup", "_alpha": 0.5 }, { "type": "MG::BookShelf::SwapObject",
                            "_rightPosition": )" +
                           number + R"(, "_currentPosition": )" + number + " }");
    };
    SmallGame game(Stage(R"({ "type": "MG::BookShelf::BookShelfController", "_objects": ["ghost_*"],
                              "_startObjectsIndexes": [1, 2, 0] })",
                         ghost(0) + "," + ghost(1) + "," + ghost(2)));
    EXPECT_EQ(game.Get<CanvasGroup>("ghost_0").Alpha(), 0.5f);
    game.Press("ghost_0").Wait(0.5f).Press("ghost_1").Wait(0.5f).Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("ghost_0").Alpha(), 0.5f);
}

TEST(AnyBookshelf, KeepsItsRimBeforeAllBooks) {
    const auto book = [](const std::string& name, float x, int right, int now) {
        return Picture(name, {x, 0},
                       R"({ "type": "MG::BookShelf::SwapObject", "_rightPosition": )" + std::to_string(right) +
                           R"(, "_currentPosition": )" + std::to_string(now) + " }") +
               ",";
    };
    SmallGame game(
        Stage(R"({ "type": "MG::BookShelf::BookShelfController", "_objects": ["one", "two", "three"],
                   "_startObjectsIndexes": [2, 1, 0] })",
              book("one", -100, 2, 0) + book("two", 0, 1, 1) + book("three", 100, 0, 2) + Picture("rim", {})));
    game.Press("stage/one").Settle().Press("stage/two").Settle();
    EXPECT_EQ(game.Find("stage/one").LocalPosition().x, 0);
    for (const char* name : {"stage/one", "stage/two", "stage/three"})
        EXPECT_TRUE(IsOver(game.Find("stage/rim"), game.Find(name))) << name;
}
